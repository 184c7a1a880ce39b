namespace Mabbo.DayAtTheFair;

/// <summary>Waits for everybody at the end of the slide. Put into the line, where nobody would see her, she walks back there.</summary>
public sealed class SuperSlideHost : HandyTottle
{
    private const float nearEnough = 2;

    public Transform home;

    public override bool TryGoToSeat() => Vector3.Distance(Transform.Position, home.Position) > nearEnough
        && Seek(home, stoppingDistance: .3f, doOnComplete: () => WhenIdle(() => TurnTo(Camera.Main)));
}
