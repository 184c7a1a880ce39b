namespace Diorama;

/// <summary>Something that takes its time. A routine that yields it goes on when it is done, whether it succeeded or not.</summary>
public interface IProceeding
{
    bool IsDone { get; }
}
