namespace Mabbo.CampingAdventure;

// Daddy parks backwards, and jumps out to his place: on foot he would get among the children who run for their toys.
public sealed partial class SetUpCampSceneController
{
    private const float driveTime = 2.2f, driveLength = 18, jumpTime = .85f, jumpHeight = 1.6f;

    private IEnumerator Arrive()
    {
        var parked = car.Transform.Position;
        car.IsBusy = true;
        car.Transform.Position += car.Transform.Forward * driveLength;
        car.Honk();
        yield return car.MoveTo(parked, driveTime).With(Ease.OutSine);
        car.IsBusy = false;
        car.Honk();
        yield return GetOut();
    }

    /// <summary>However often a child interrupts him; carried off, he is out already.</summary>
    private IEnumerator GetOut()
    {
        while (daddy.AttachPoint is { } seat && car.seats.Contains(seat))
        {
            yield return Wait.Until(() => daddy.IsIdle || daddy.IsDragging);
            if (daddy.IsDragging) yield break;
            daddy.Detach();
            var jump = daddy.JumpToWithBuilder(daddy.home, jumpTime, Utils.JumpCurve).SetHeightMultiplier(jumpHeight);
            yield return jump;
            if (!jump.IsComplete) yield break;
            daddy.Do(daddy.GoHome());
        }
    }
}
