using static Mabbo.BuildComponent;

namespace Mabbo;

/// <summary>Large bricks that open: somebody can look out of the window or stand in the door.</summary>
public static class OpeningBrick
{
    private const float width = 4, height = 3 * Bricks.Height, post = .55f, lintel = .5f, opening = width - 2 * post, leafDepth = .18f;

    public static Template<BrickBuildingProp> Window(uint colour, uint leaf = Palette.Teal) => Of("Window brick", colour, leaf, sill: 1);
    public static Template<BrickBuildingProp> Door(uint colour, uint leaf = Palette.Coral) => Of("Door brick", colour, leaf, sill: .12f);

    private static Template<BrickBuildingProp> Of(string name, uint colour, uint leafColour, float sill) => new(name, (prop, parts) =>
    {
        prop.returnToOrigin = false;
        (prop.disapperParticleSystem, prop.disapperTrail) = (BrickEffects.Stars, BrickEffects.Trail);
        var shape = new BrickShape((int)width, BuildingBrick.DEPTH, height);
        float hole = height - lintel - sill, front = -BuildingBrick.DEPTH / 2f;

        var frame = parts.Add(Frame(sill), yaw: 180).Get<MeshRenderer>()!;
        frame.Colour = colour;
        foreach (var (middle, size) in Beams(sill)) frame.Transform.Add<BoxCollider>(box => (box.Center, box.Size) = (middle, size));
        var back = frame.Transform.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, sill + hole / 2, -front - BuildingBrick.DEPTH + .05f), new(opening, hole, .1f), true));

        var hinge = parts.Spot("Hinge", new(-opening / 2, sill, front + leafDepth));
        var leaf = parts.Add(Leaf(hole), new(opening / 2, hole / 2, 0), under: hinge);
        leaf.Get<MeshRenderer>()!.Colour = leafColour;
        leaf.Add<BoxCollider>(box => box.Size = new(opening, hole, leafDepth));
        // The brick hears the finger: this one has no place of its own to be touched.
        var door = parts.Add<DoorOpener>("Door opener");
        (door.pivot, door.openRotation) = (hinge, new(0, 115, 0));
        door.Transform.Add<BoxCollider>(box => box.Enabled = false);

        var behind = parts.Add<AttachPoint>("Behind the door", new(0, .05f, .1f), yaw: 180);
        parts.With<AdditionalAttachPointVariations>(more => more.AdditionAttachPoints.Add(new() { Name = "Figures", BaseTypeID = BaseType.Tottle, AttachPoints = [behind] }));
        parts.With<BuildComponentProp>(component =>
        {
            (component.visibilityRenderer, component.baseTypeID, component.polygonCollider2D) = (frame, BaseType.Four, shape.Front);
            component.OfferStuds(parts, BuildingPlaces.ON_BRICK, [.. shape.Studs.Select(stud => stud.X).Distinct().Order()], height);
        });
        parts.With<BrickBuildingWindowOpener>(opener => (opener.attachPoint, opener.doorOpener, opener.windowCollider) = (behind, door, back));
    });

    private static (Vector3 Middle, Vector3 Size)[] Beams(float sill)
    {
        const float depth = BuildingBrick.DEPTH - Bricks.Gap;
        return
        [
            (new(-(width - post) / 2, height / 2, 0), new(post, height, depth)), (new((width - post) / 2, height / 2, 0), new(post, height, depth)),
            (new(0, height - lintel / 2, 0), new(opening + .1f, lintel, depth)), (new(0, sill / 2, 0), new(opening + .1f, sill, depth)),
        ];
    }

    private static Model Frame(float sill) => Model.Shared("Frame", sill, kit =>
    {
        kit.Paint(Palette.White).Tinted();
        foreach (var (middle, size) in Beams(sill)) kit.At(middle).Box(size.X, size.Y, size.Z, MathF.Min(Bricks.Edge, size.Y / 2));
        foreach (var stud in new BrickShape((int)width, BuildingBrick.DEPTH, height).Studs) kit.Stud(stud.X, stud.Y, stud.Z);
    });

    private static Model Leaf(float hole) => Model.Shared("Leaf", hole, kit =>
    {
        kit.Paint(Palette.White).Tinted().At(0, 0, 0).Box(opening - .06f, hole - .06f, leafDepth, .07f, 2).Tinted(false);
        foreach (int x in new[] { -1, 1 })
            foreach (int y in new[] { -1, 1 }) kit.Paint(Palette.Sky, .8f).At(x * opening * .22f, y * hole * .22f, 0).Box(opening * .36f, hole * .36f, leafDepth + .08f, .05f, 2);
        kit.Paint(Palette.Sunflower).At(opening * .42f, 0, -leafDepth / 2).Ball(.11f, 3);
    });
}
