using static Mabbo.BuildComponent;

namespace Mabbo.SnowDay;

/// <summary>
/// A piece of the snowman in the cloud. Tapped, it flies onto the top of what stands there: taps alone build a snowman too. When he has
/// his hat on, that lets it in, as long as there is room for both. Whoever stands up there jumps down into the snow.
/// </summary>
public class SnowmanUIElement : BrickBuildingUIElement
{
    private const float studsPerHeight = 10;

    // In the ring the scene stands far from the others.
    protected override Func<Vector3, float> WayToStuds =>
        place => MathF.Abs(place.X - brickBuildingController.Transform.Position.X) - studsPerHeight * place.Y;

    protected override void PutDown(BrickBuildingProp brick, BuildComponent component) =>
        component.StartRoutine(brick.Land(WayToStuds, makeRoom: MakeRoom(component)));

    private IEnumerator MakeRoom(BuildComponent piece)
    {
        LiftHat(piece);
        var inTheWay = FindWhoeverIsInTheWay(piece);
        foreach (var figure in inTheWay) figure.KickOff(BuildComponentTottle.HOP);
        yield return Wait.Until(() => inTheWay.TrueForAll(figure => !figure.IsInAir || figure.IsDragging));
    }

    private List<BuildASnowmanTottle> FindWhoeverIsInTheWay(BuildComponent piece)
    {
        var built = brickBuildingController.AnchoredBricks.Where(brick => !brick.IsDragging).ToLookup(brick => brick is BuildComponentTottle);
        var top = built[false].SelectMany(brick => brick.AttachPointVariations).Where(places => places.BaseTypeID == piece.BaseTypeID)
            .SelectMany(places => places.BuildAttachPoints)
            .Where(place => brickBuildingController.IsBelowCloud(place.Transform.Position.Add(y: piece.HeightToBeSeen)) && !InTheWay(place, built[false]).Any())
            .MinBy(place => WayToStuds(place.Transform.Position));
        return top == null ? [] : [.. InTheWay(top, built[true]).Select(figure => figure.Get<BuildASnowmanTottle>()!)];

        IEnumerable<BuildComponent> InTheWay(BuildAttachPoint place, IEnumerable<BuildComponent> others) =>
            others.Where(other => GeometryClasses.DoOutlinesCollide(piece.GetCollisionWorldOutline(place), other.WorldOutline));
    }

    private void LiftHat(BuildComponent piece)
    {
        // No hat sits on another one, nor on an icicle.
        if (piece.BaseTypeID is BaseType.CenterOnePeg or BaseType.One) return;
        var hats = brickBuildingController.AnchoredBricks.Select(brick => brick.Get<LooksForHead>()).OfType<LooksForHead>();
        // When the tallest snowman reaches up to the cloud, the next one gets it.
        foreach (var hat in hats.OrderBy(hat => WayToStuds(hat.Transform.Position)))
            if (hat.TryLetIn(piece)) return;
    }
}
