/*
 * Builds doors and windows as bricks four studs wide, from code alone. As puts together what they
 * share: a frame with solid beams, a leaf on a hinge, a place behind the opening for a figure, and
 * studs on top. It then hands hinge, place and back to a callback, through which Template adds the
 * parts that open the brick by touch. Colliders, drawn frame and leaf all derive from the same few
 * measures and the sill, so a change to one of these moves them together.
 */
using static Mabbo.BuildComponent;

namespace Mabbo;

/// <summary>A large brick that opens: somebody can look out of the window or stand in the door.</summary>
/// <param name="Sill">How high the opening begins.</param>
/// <param name="Leaf">The colour of what swings open.</param>
public sealed record OpeningBrick(string Name, float Sill, uint Colour, uint Leaf)
{
    /// <summary>
    /// The opening is 4 - 2 * .55 = 2.9 wide, from -1.45 to 1.45 about the middle of the brick.
    /// </summary>
    private const float width = 4, height = 3 * Bricks.Height, post = .55f, lintel = .5f, opening = width - 2 * post, leafDepth = .18f;
    private const int pictureSize = 240;

    /// <summary>How far its leaf swings.</summary>
    public static readonly Vector3 openRotation = new(0, 115, 0);

    public static readonly IReadOnlyList<OpeningBrick> Doors = [Door(Palette.Sky, Palette.Coral), Door(Palette.Sunflower, Palette.Teal)];
    public static readonly IReadOnlyList<OpeningBrick> Windows = [Window(Palette.Coral, Palette.Butter), Window(Palette.Teal, Palette.Lavender)];
    /// <summary>
    /// Must stay below Doors and Windows: static fields are set in the order of the text, and
    /// further up both would still be null.
    /// </summary>
    public static readonly IReadOnlyList<Snapshot> Portraits = [.. Doors.Concat(Windows).Select(brick => brick.portrait)];

    /// <summary>
    /// An initializer cannot reach the instance being made, so the callback makes an equal brick.
    /// It must run later, not during construction: that brick has a portrait of its own, and making
    /// one at once would never end.
    /// </summary>
    private readonly Snapshot portrait =
        BuildingBrick.PortraitOf($"Bricks/{Name}-{Colour:x6}", () => new OpeningBrick(Name, Sill, Colour, Leaf).Template, pictureSize);

    private static OpeningBrick Door(uint colour, uint leaf) => new("Door", Sill: .12f, colour, leaf);
    private static OpeningBrick Window(uint colour, uint leaf) => new("Window", Sill: 1, colour, leaf);

    /// <summary>What lies in a tray for it.</summary>
    public Picture Picture => portrait.Picture;

    /// <summary>
    /// Made at the first reading and kept, whereas As gives a new template at each call.
    /// </summary>
    public Template<BrickBuildingProp> Template => field ??= As<BrickBuildingProp, BuildComponentProp>((prop, parts, hinge, behind, back) =>
    {
        // The brick hears the finger: this one has no place of its own to be touched.
        var door = parts.Add<DoorOpener>("Door opener");
        (door.pivot, door.openRotation, door.lookout) = (hinge, openRotation, behind);
        door.Transform.Add<BoxCollider>(box => box.Enabled = false);
        parts.With<BrickBuildingWindowOpener>(opener => (opener.attachPoint, opener.doorOpener, opener.windowCollider) = (behind, door, back));
    });

    /// <summary>The same brick without anybody who opens it.</summary>
    /// <param name="more">Is told its hinge, the place behind it, and the back of its opening.</param>
    public Template<TProp> As<TProp, TComponent>(Action<TProp, Parts, Transform, AttachPoint, Collider> more) where TProp : BrickBuildingProp, new()
        where TComponent : BuildComponentProp, new() => new($"{Name} brick", (prop, parts) =>
    {
        prop.returnToOrigin = false;
        (prop.disapperParticleSystem, prop.disapperTrail) = (BrickEffects.Stars, BrickEffects.Trail);
        var shape = new BrickShape((int)width, BuildingBrick.DEPTH, height);
        // What is left between sill and lintel: height - .62 for a door, height - 1.5 for a
        // window.
        float hole = height - lintel - Sill, front = -BuildingBrick.DEPTH / 2f;

        // The frame is turned round, so for the colliders added to it the front lies at positive
        // Z. The back of the opening therefore has a negative Z there, while hinge and leaf, which
        // hang outside the frame, have the front at negative Z.
        var frame = parts.Add(Frame(Sill), yaw: 180).Get<MeshRenderer>()!;
        frame.Colour = Colour;
        foreach (var (middle, size) in Beams(Sill)) frame.Transform.Add<BoxCollider>(box => (box.Center, box.Size) = (middle, size));
        var back = frame.Transform.Add<BoxCollider>(box =>
            (box.Center, box.Size, box.IsTrigger) = (new(0, Sill + hole / 2, -front - BuildingBrick.DEPTH + .05f), new(opening, hole, .1f), true));

        var hinge = parts.Spot("Hinge", new(-opening / 2, Sill, front + leafDepth));
        // The leaf's middle lies half the opening away from the hinge, so that it swings about its
        // edge. DoorLeaf relies on this: it takes the parent as its hinge and twice the way to the
        // middle as the leaf's whole width.
        var leaf = parts.Add(LeafModel(hole), new(opening / 2, hole / 2, 0), under: hinge);
        leaf.Get<MeshRenderer>()!.Colour = Leaf;
        leaf.Add<DoorLeaf>();
        // Open, it carries nothing: what fell onto it would hang in the air.
        leaf.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(opening, hole, leafDepth), true));

        // It starts at the near distance; its own Update then moves it with the angle of the
        // hinge, which must therefore be set before anybody is attached.
        var behind = parts.Add<OpeningAttachPoint>("Behind the door", new(0, .05f, OpeningAttachPoint.near), yaw: 180);
        (behind.hinge, behind.headroom) = (hinge, height - lintel);
        // Frames would hang in each other like the links of a chain: only whoever stands there makes room in this one.
        var filling = frame.Transform.Add<BoxCollider>(box =>
            (box.Center, box.Size) = (new(0, Sill + hole / 2, 0), new(opening, hole, BuildingBrick.DEPTH - Bricks.Gap)));
        behind.OnItemAttached += (_, _) => filling.Enabled = false;
        behind.OnItemDetached += (_, _) => filling.Enabled = true;
        parts.With<AdditionalAttachPointVariations>(more =>
            more.AdditionAttachPoints.Add(new() { Name = "Figures", BaseTypeID = BaseType.Tottle, AttachPoints = [behind] }));
        parts.With<TComponent>(component =>
        {
            (component.visibilityRenderer, component.baseTypeID, component.polygonCollider2D) = (frame, BaseType.Four, shape.Front);
            // Studs one behind the other share an X and become one place. Sorted, they run from
            // left to right, as the stud numbers in models do.
            component.OfferStuds(parts, BuildingPlaces.ON_BRICK, [.. shape.Studs.Select(stud => stud.X).Distinct().Order()], height);
        });
        // The colour is not in the name, so a door of either colour will do where a model asks for
        // "Door brick".
        ChallengeBrick.Mark(parts, $"{Name} brick");
        more(prop, parts, hinge, behind, back);
    });

    /// <summary>
    /// Serves both the colliders and the drawn frame, so that what is touched matches what is seen.
    /// Lintel and sill are .1 wider than the opening and reach .05 into each post, which leaves no
    /// gap at the joints.
    /// </summary>
    private static (Vector3 Middle, Vector3 Size)[] Beams(float sill)
    {
        const float depth = BuildingBrick.DEPTH - Bricks.Gap;
        return
        [
            (new(-(width - post) / 2, height / 2, 0), new(post, height, depth)), (new((width - post) / 2, height / 2, 0), new(post, height, depth)),
            (new(0, height - lintel / 2, 0), new(opening + .1f, lintel, depth)), (new(0, sill / 2, 0), new(opening + .1f, sill, depth)),
        ];
    }

    /// <summary>
    /// Only the sill changes the shape, so it goes to Shared along with the name. The paint is
    /// white and tinted because each brick sets its own colour on the renderer.
    /// </summary>
    private static Model Frame(float sill) => Model.Shared("Frame", sill, kit =>
    {
        kit.Paint(Palette.White).Tinted();
        // The edge is at most half the beam's height: for a door's sill of .12 no more than .06.
        foreach (var (middle, size) in Beams(sill)) kit.At(middle).Box(size.X, size.Y, size.Z, MathF.Min(Bricks.Edge, size.Y / 2));
        foreach (var stud in new BrickShape((int)width, BuildingBrick.DEPTH, height).Studs) kit.Stud(stud.X, stud.Y, stud.Z);
    });

    private static Model LeafModel(float hole) => Model.Shared("Leaf", hole, kit =>
    {
        // Drawn about its own middle and .06 smaller than the hole, which leaves .03 free on each
        // side. Tinting ends here, so that panes and knob keep their own colours whatever the
        // leaf's.
        kit.Paint(Palette.White).Tinted().At(0, 0, 0).Box(opening - .06f, hole - .06f, leafDepth, .07f, 2).Tinted(false);
        foreach (int x in new[] { -1, 1 })
            foreach (int y in new[] { -1, 1 }) kit.Paint(Palette.Sky, .8f).At(x * opening * .22f, y * hole * .22f, 0).Box(opening * .36f, hole * .36f, leafDepth + .08f, .05f, 2);
        // On the front, at 2.9 * .42 = 1.218 from the middle, on the side away from the hinge.
        kit.Paint(Palette.Sunflower).At(opening * .42f, 0, -leafDepth / 2).Ball(.11f, 3);
    });
}
