namespace Mabbo.SnowDay;

/// <summary>
/// A piece of the snowman in the cloud. Tapped, it flies onto the top of what stands there: taps alone build a snowman too. When he has
/// his hat on, it lands beside the family.
/// </summary>
public class SnowmanUIElement : BrickBuildingUIElement
{
    private const float flightTime = .7f, above = .2f, near = .5f, heightBeside = 6, fromEdge = .3f;
    /// <summary>Further away from the middle a piece would only hang by one stud.</summary>
    private const float farthest = 2;

    protected override void TransferClick(Finger finger, Transform element)
    {
        base.TransferClick(finger, element);
        if (element.Get<BrickBuildingProp>() is not { } brick || element.Get<BuildComponent>() is not { } component) return;
        brickBuildingController.SetComponentAttachPoints(component);
        if (Top(brick) is not { } place) Fly(brick, Beside(component), brick.Drop);
        else
        {
            place.ReserveFor(brick);
            Fly(brick, place.Transform.Position + above * Vector3.UnitY, () => SitDown(brick, place));
        }
    }

    /// <summary>The highest place that has room for it, and of those the one nearest to the middle.</summary>
    private AttachPoint? Top(BrickBuildingProp brick) => brick.AttachPoints
        .Where(place => place is BuildAttachPoint && place.IsAvailable && MathF.Abs(FromMiddle(place)) <= farthest && place.CanAttach(brick))
        .OrderByDescending(place => MathF.Round(place.Transform.Position.Y, 1)).ThenBy(place => MathF.Abs(FromMiddle(place))).FirstOrDefault();

    /// <summary>In the ring the scene stands far from the others.</summary>
    private float FromMiddle(IPart part) => part.Transform.Position.X - brickBuildingController.Transform.Position.X;

    /// <summary>Whole in the picture, on the side where less lies.</summary>
    private Vector3 Beside(BuildComponent piece)
    {
        var middle = brickBuildingController.Transform.Position;
        float edge = Utils.ScreenRightPosition(mainCam, middle).X - middle.X - fromEdge - piece.LocalOutline.Max(corner => corner.X);
        int side = -Math.Sign(brickBuildingController.LooseBricks.Where(other => other != piece).Sum(other => MathF.Sign(FromMiddle(other))));
        return middle + new Vector3((side == 0 ? 1 : side) * edge, heightBeside, 0);
    }

    private static void Fly(BrickBuildingProp brick, Vector3 to, Action land)
    {
        brick.IsTouchable = false;
        brick.RemoveRigidBody();
        brick.Transform.Position = brick.Transform.Position with { Z = to.Z };
        brick.MoveTo(Axis.X, to.X, flightTime, Ease.InSine);
        brick.MoveTo(Axis.Y, to.Y, flightTime, Ease.OutSine).OnComplete(() =>
        {
            brick.IsTouchable = true;
            land();
        });
    }

    private static void SitDown(BrickBuildingProp brick, AttachPoint place)
    {
        place.CancelReservationFor(brick);
        if (Vector3.Distance(brick.Transform.Position, place.Transform.Position) < near) brick.AttachToPoint(place);
        // Something else has been built there meanwhile, or the child has carried the place off.
        if (!brick.IsAttached) brick.Drop();
    }
}
