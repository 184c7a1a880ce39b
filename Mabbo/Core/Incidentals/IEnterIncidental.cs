namespace Mabbo.Incidentals;

/// <summary>A small creature that a scene calls in and sends away again.</summary>
public interface IEnterIncidental
{
    void Enter();
    void Exit();
}
