namespace Mabbo.GardenTreehouse;

/// <summary>A brick in the cloud. Tapped, it falls straight onto studs: between two floors it would stay on its edge.</summary>
public class TreehouseBrickUIElement : BrickBuildingUIElement
{
    private const float farthest = 8, slack = .1f;
    /// <summary>So many studs aside are better than one up: a tower would soon end behind the cloud.</summary>
    private const float studsPerHeight = 2;

    protected override void TransferClick(Finger finger, Transform element)
    {
        base.TransferClick(finger, element);
        if (element.Get<BrickBuildingProp>() is not { } brick || element.Get<BuildComponent>() is not { } component) return;
        brickBuildingController.SetComponentAttachPoints(component);
        var start = element.Position;
        var place = brick.AttachPoints.OfType<BuildAttachPoint>().Select(place => (Point: place, At: place.Transform.Position))
            .Where(place => place.At.Y < start.Y && MathF.Abs(place.At.X - start.X) < farthest)
            .OrderBy(place => MathF.Abs(place.At.X - start.X) + studsPerHeight * place.At.Y)
            .FirstOrDefault(place => IsSteady(place.Point) && place.Point.CanAttach(brick) && IsOpenAbove(place.At, component));
        if (place.Point == null) return;
        element.Position = start with { X = place.At.X };
        brick.Drop();
    }

    /// <summary>With studs on both sides of its middle it does not tip over before it clicks into place.</summary>
    private static bool IsSteady(BuildAttachPoint place)
    {
        float x = place.Transform.Position.X;
        var studs = place.InParents<BuildComponent>()?.AttachPointVariations.FirstOrDefault(places => places.BaseTypeID == BuildComponent.BaseType.One)?
            .BuildAttachPoints;
        return studs != null && studs.Exists(stud => stud.Transform.Position.X < x + slack) && studs.Exists(stud => stud.Transform.Position.X > x - slack);
    }

    /// <summary>On its way down it touches nothing.</summary>
    private bool IsOpenAbove(Vector3 place, BuildComponent brick)
    {
        float least = place.X + brick.LocalOutline.Min(corner => corner.X), most = place.X + brick.LocalOutline.Max(corner => corner.X);
        return !brickBuildingController.AnchoredBricks.Concat(brickBuildingController.LooseBricks).Where(other => other != brick).Any(other =>
        {
            Vector2[] outline = [.. other.OutlineAsItLies];
            return outline.Length > 0 && outline.Max(corner => corner.Y) > place.Y + slack && outline.Min(corner => corner.X) < most
                && outline.Max(corner => corner.X) > least;
        });
    }
}
