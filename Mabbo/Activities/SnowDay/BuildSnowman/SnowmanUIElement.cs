namespace Mabbo.SnowDay;

/// <summary>A piece of the snowman in the cloud. Tapped, it flies onto the top of what stands there: taps alone build a snowman too.</summary>
public class SnowmanUIElement : BrickBuildingUIElement
{
    private const float flightTime = .7f, above = .2f;
    /// <summary>Further away from the middle a piece would only hang by one stud.</summary>
    private const float farthest = 2;

    protected override void TransferClick(Finger finger, Transform element)
    {
        base.TransferClick(finger, element);
        if (element.Get<BrickBuildingProp>() is not { } brick || element.Get<BuildComponent>() is not { } component) return;
        brickBuildingController.SetComponentAttachPoints(component);
        if (Top(brick) is { } place) StartFlight(brick, place);
    }

    /// <summary>The highest place that has room for it, and of those the one nearest to the middle.</summary>
    private static AttachPoint? Top(BrickBuildingProp brick) => brick.AttachPoints
        .Where(place => place is BuildAttachPoint && place.IsAvailable && MathF.Abs(place.Transform.Position.X) <= farthest && place.CanAttach(brick))
        .OrderByDescending(place => MathF.Round(place.Transform.Position.Y, 1)).ThenBy(place => MathF.Abs(place.Transform.Position.X)).FirstOrDefault();

    private static void StartFlight(BrickBuildingProp brick, AttachPoint place)
    {
        var to = place.Transform.Position;
        brick.IsTouchable = false;
        brick.RemoveRigidBody();
        place.ReserveFor(brick);
        brick.Transform.Position = brick.Transform.Position with { Z = to.Z };
        brick.MoveTo(Axis.X, to.X, flightTime, Ease.InSine);
        brick.MoveTo(Axis.Y, to.Y + above, flightTime, Ease.OutSine).OnComplete(() =>
        {
            brick.IsTouchable = true;
            place.CancelReservationFor(brick);
            brick.AttachToPoint(place);
            // Something else has been built there meanwhile.
            if (!brick.IsAttached) brick.Drop();
        });
    }
}
