/*
 * Each piece pairs the size of an ordinary BuildingBrick with a Look that paints its own mesh.
 * Template lets that brick set up the prop first, then swaps in the mesh and adapts outline,
 * footprint and attach points. Model and Template are made on first use and kept, while Portraits
 * takes a snapshot for each entry of All, where Picture finds its own by index. The names of Hat
 * and Chest also switch behaviour in Template, so no other piece may bear them.
 */
using Mabbo.AI;
using static Mabbo.BuildComponent;

namespace Mabbo.SnowDay;

/// <summary>
/// A chunky brick of snow, or something that a snowman wears. It takes up as much room on the board as a brick of its size, and is softer.
/// </summary>
public sealed record SnowmanBrick(string Name, BaseType Foot, int Width, float Height, Action<ModelKit> Look)
{
    /// <summary>
    /// The crown is both the radius of the painted hat and half the width of its outline above the
    /// brim, so one number keeps the two together.
    /// </summary>
    private const float front = BuildingBrick.DEPTH / 2f, crown = 1.15f;

    public static readonly SnowmanBrick Belly = new("Belly", BaseType.Six, 6, 5 * Bricks.Plate, kit => Buttons(kit.Snow(6, 5 * Bricks.Plate), .5f, 1.45f));
    public static readonly SnowmanBrick Chest = new("Chest", BaseType.Four, 4, 4 * Bricks.Plate, kit =>
    {
        Buttons(kit.Snow(4, 4 * Bricks.Plate), .8f);
        // The arms start at 1.7, inside the half width of 2, so that they grow out of the snow,
        // and reach out to 3.2.
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Bark, .3f).At(0, 0, 0).Tube([new(side * 1.7f, .8f, 0), new(side * 2.5f, 1.25f, .1f), new(side * 3.1f, 2.0f, .1f)], .13f, 8)
                .Tube([new(side * 2.55f, 1.3f, .1f), new(side * 3.2f, 1.35f, .1f)], .09f, 7);
    });
    public static readonly SnowmanBrick Head = new("Head", BaseType.Four, 4, 5 * Bricks.Plate, kit =>
    {
        kit.Snow(4, 5 * Bricks.Plate);
        // The white glint is shifted by .06 without the side, so it sits on the same side of both
        // eyes.
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Cocoa).At(side * .72f, 1.34f, front).Ball(.20f, .27f, .12f, 4).Paint(Palette.White, .6f).At(side * .72f + .06f, 1.44f, front + .10f).Ball(.06f, 2)
                .Paint(Palette.Pink, .2f).At(side * 1.24f, .82f, front - .02f).Ball(.26f, .18f, .05f, 3);
        // The square lifts the ends of the mouth into a smile: the middle dot is at .36, the outer
        // ones at .36 + .045 * 4 = .54.
        for (int i = -2; i <= 2; i++) kit.Paint(Palette.Cocoa).At(i * .27f, .36f + .045f * i * i, front).Ball(.09f, .09f, .07f, 3);
        // The nose tapers from a radius of .24 at the face to .05 at its tip.
        kit.Paint(Palette.Tangerine).At(0, .98f, front - .05f).Tube([new(0, 0, 0), new(-.05f, -.04f, 1.05f)], t => .24f - .19f * t, 10, 2);
    });
    /// <summary>
    /// The loose end hangs below the foot of the scarf, over the front of whatever it sits on.
    /// </summary>
    public static readonly SnowmanBrick Scarf = new("Scarf", BaseType.Four, 4, 1.5f * Bricks.Plate, kit => kit
        .Paint(Palette.Coral, .25f).At(0, 1.5f * Bricks.Plate / 2, 0).Box(4.2f, 1.5f * Bricks.Plate, 2.3f, .28f, 3)
        .At(-.95f, -.40f, front + .14f, roll: 5).Box(.85f, 1.7f, .3f, .14f, 2).Paint(Palette.White, .25f).At(-.89f, -.95f, front + .16f, roll: 5).Box(.88f, .24f, .32f, .1f, 2)
        .Studs(4, 1.5f * Bricks.Plate, Palette.Coral));
    public static readonly SnowmanBrick Hat = new("Hat", BaseType.CenterOnePeg, 4, 4 * Bricks.Plate, kit => kit
        .Paint(Palette.Navy).At(0, 0, 0).Cylinder(1.75f, .3f, .12f, 28, 2).At(0, .25f, 0).Cylinder(crown, 1.35f, .16f, 28, 2)
        .Paint(Palette.Sunflower).At(0, .3f, 0).Cylinder(1.19f, .42f, .08f, 28, 2));

    public static SnowmanBrick Block(string name, BaseType foot, int width, uint colour = Palette.Snow) => new(name, foot, width, Bricks.Height, kit => kit.Snow(width, Bricks.Height, colour));

    /// <summary>
    /// Static fields are set from top to bottom: this has to stay below the pieces it lists and
    /// above Portraits, which reads it at once.
    /// </summary>
    public static readonly SnowmanBrick[] All = [Belly, Chest, Head, Hat, Scarf, Block("Snow", BaseType.Four, 4), Block("Ice", BaseType.Two, 2, Palette.Ice),
        Block("Icicle", BaseType.One, 1, Palette.Sky)];

    /// <summary>What lies in the cloud for them.</summary>
    public static readonly IReadOnlyList<Snapshot> Portraits =
        [.. All.Select(brick => Snapshot.CutOut($"SnowDay/Bricks/{brick.Name}", brick.Model, size: 60 * Math.Max(brick.Width, 3)))];

    /// <summary>
    /// Only a piece listed in All has a portrait. For another one, such as a fresh Block, the index
    /// is -1 and this throws.
    /// </summary>
    public Picture Picture => Portraits[Array.IndexOf(All, this)].Picture;

    public Model Model => field ??= new(Name, Look);

    /// <summary>A hat is not flat enough to build on.</summary>
    private bool HasStuds => Name != Hat.Name;

    public Template<BrickBuildingProp> Template => field ??= new(Name, (prop, parts) =>
    {
        // The plain brick comes first: the child, the component and the attach points changed
        // below are looked up on what it has built.
        new BuildingBrick(Foot, new(Width, BuildingBrick.DEPTH, Height), Palette.Snow).Template.Begin(prop, parts);
        var look = prop.Transform.Children[0].Get<MeshRenderer>()!;
        (look.Mesh, look.Colour) = (Model.Mesh, Colour.White);
        // A head on its ear would turn its face away.
        prop.landsUpright = true;
        // Both ends move inwards by .1, so a corner at 2 comes to 1.9 and one at -2 to -1.9.
        var component = prop.Get<BuildComponentProp>()!;
        // Its soft edges leave room for somebody beside it.
        component.polygonCollider2D = [.. component.polygonCollider2D.Select(p => p with { X = p.X - MathF.Sign(p.X) * .1f })];
        component.hasArms = Name == Chest.Name;
        // Pieces one or two studs wide, the ice and the icicle, get no footprint to walk around.
        if (Width > 2) parts.Add<WalkObstacle>("Footprint").size = new(Width, BuildingBrick.DEPTH);
        var places = component.attachPointVariations;
        if (!HasStuds)
        {
            // Nothing can be attached to a hat without these rows. The return below belongs to
            // this: PlacesFor would find no row any more and fail.
            places.Clear();
            // Above its brim it is too narrow for a head that comes out of the cloud, and a second hat would hang in the air beside it.
            component.polygonCollider2D = [.. component.polygonCollider2D.Select(p => p.Y > 0 ? p with { X = MathF.Sign(p.X) * crown } : p)];
            // The collider is the flat outline pulled from back to front: each corner gives two
            // points. It is rebuilt here because the outline has just become narrower.
            look.Get<ConvexCollider>()!.points = [.. component.polygonCollider2D.SelectMany(p => new Vector3[] { new(p, -front), new(p, front) })];
            parts.With<LooksForHead>();
            return;
        }
        // A hat sits in the middle of a head, and not on one stud.
        PlacesFor(BaseType.CenterOnePeg).BuildAttachPoints = [.. PlacesFor(BaseType.One).BuildAttachPoints.Concat(PlacesFor(BaseType.Two).BuildAttachPoints)
            .Where(place => MathF.Abs(place.Transform.LocalPosition.X) < .1f).Distinct()];
        // On the icicle a figure gets just this one place, of a type of its own, by which it can
        // be told from the others.
        if (Width == 1)
            PlacesFor(BaseType.Tottle).BuildAttachPoints =
                [parts.Add<BuildASnowmanSinglePegAttachPoint>("Single peg", new(0, Height + Bricks.StudHeight, -.5f), yaw: 180)];

        // The row must exist: a foot without one gives null, and its use fails.
        AttachPointVariation PlacesFor(BaseType foot) => places.Find(row => row.BaseTypeID == foot)!;
    });

    private static void Buttons(ModelKit kit, params float[] heights)
    {
        foreach (float y in heights) kit.Paint(Palette.Cocoa).At(0, y, front).Ball(.19f, .19f, .12f, 4);
    }
}

/// <summary>Whoever balances here only shivers when a snowball hits.</summary>
public class BuildASnowmanSinglePegAttachPoint : BuildAttachPoint;

file static class SnowWords
{
    private const float softness = .42f;

    public static ModelKit Snow(this ModelKit kit, int width, float height, uint colour = Palette.Snow) => kit
        .Paint(colour, .3f).At(0, height / 2, 0).Box(width - Bricks.Gap, height, BuildingBrick.DEPTH, softness, 4).Studs(width, height, colour);

    public static ModelKit Studs(this ModelKit kit, int width, float height, uint colour)
    {
        // The studs are sunk by .02 so that no gap shows between them and the snow.
        kit.Paint(colour, .3f);
        foreach (var stud in new BrickShape(width, BuildingBrick.DEPTH, height).Studs) kit.Stud(stud.X, stud.Y - .02f, stud.Z);
        return kit;
    }
}
