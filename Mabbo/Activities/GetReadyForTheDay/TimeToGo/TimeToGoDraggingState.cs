namespace Mabbo.GetReadyForTheDay;

/// <summary>
/// The window, the door and the car lie behind the pavement. Whoever is carried past them stays in front, in the hand, and goes there when the
/// finger rests or lets go.
/// </summary>
public class TimeToGoDraggingState : DraggingState
{
    private const float restTime = .2f;
    /// <summary>A finger that rests moves so far, as a part of the height of the screen.</summary>
    private const float tremble = .02f;

    /// <summary>On its way there it stays on its way, also when the finger goes on a little.</summary>
    private AttachPoint? goal;
    private Vector2 restPoint;
    private float restingFor;

    protected override void HandleUpdate(float deltaTime)
    {
        restingFor += deltaTime;
        if (input.TouchData is { } finger && Vector2.Distance(finger.Position, restPoint) > tremble * Screen.Height)
            (restPoint, restingFor) = (finger.Position, 0);
        if (prevAttachPoint != goal) goal = null;
        base.HandleUpdate(deltaTime);
    }

    protected override bool IsMeant(AttachPoint place)
    {
        if (restingFor > restTime) goal = place;
        return place == goal || place == tottle.AttachPoint;
    }
}
