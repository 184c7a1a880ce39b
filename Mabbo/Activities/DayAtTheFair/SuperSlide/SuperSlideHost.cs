namespace Mabbo.DayAtTheFair;

/// <summary>Waits for everybody at the end of the slide. Put into the line, where nobody would see her, she runs back there.</summary>
public sealed class SuperSlideHost : HandyTottle
{
    private const float nearEnough = 2;

    public Transform home;

    public override bool TryGoToSeat()
    {
        if (Vector3.Distance(Transform.Position, home.Position) < nearEnough) return false;
        // First she turns to the child.
        WhenIdle(() => Seek(home, stoppingDistance: .3f, doRun: true, doOnComplete: () => WhenIdle(() => TurnTo(Camera.Main))));
        return true;
    }
}
