namespace Mabbo;

/// <summary>Flies when the child lets go of it in a swing.</summary>
public interface ITossable
{
    void Toss();
    /// <summary>Out of the picture, never to return.</summary>
    void ThrowAway();
    void LetGo();
}
