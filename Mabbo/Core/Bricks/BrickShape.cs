namespace Mabbo;

public enum BrickForm
{
    Block,
    /// <summary>Smooth on top.</summary>
    Tile,
    Round,
    /// <summary>Falls from its full height at the back to the front (+z).</summary>
    Slope,
    /// <summary>Half a roof: falls along x, from its full height at the low end to the high one.</summary>
    Roof,
    /// <summary>A bridge along x with one stud of foot on each side.</summary>
    Arch,
}

/// <summary>
/// One kind of brick. Everything about it follows from this description: its model, what it collides with, its outline from the front
/// and where its studs are. It stands on its place; its colour belongs to each brick.
/// </summary>
public sealed record BrickShape(int Width, int Depth = 1, float Height = Bricks.Height, BrickForm Form = BrickForm.Block)
{
    /// <summary>All bricks of a kind share it, whatever their colour. Those with a flat front can show one of the <see cref="Decals"/>.</summary>
    public Model Model => Model.Shared($"Brick {Width}x{Depth}", this, kit => AddLabel(Build(kit.Paint(Palette.White).Tinted())));

    /// <summary>What it takes up, without studs.</summary>
    public Bounds Box => new(new(-Width / 2f, 0, -Depth / 2f), new(Width / 2f, Height, Depth / 2f));

    /// <summary>The middle of the upper face of each stud's foot, row by row from the corner with the smallest x and z.</summary>
    public IReadOnlyList<Vector3> Studs => Form switch
    {
        BrickForm.Tile => [],
        BrickForm.Slope => [.. Grid(Height).Where(stud => stud.Z < 1 - Depth / 2f)],
        BrickForm.Roof => [.. Grid(Height).Where(stud => stud.X < 1 - Width / 2f)],
        _ => Grid(Height),
    };

    /// <summary>Where studs of bricks below hold it, in the same order.</summary>
    public IReadOnlyList<Vector3> Sockets => Form == BrickForm.Arch ? [.. Grid(0).Where(socket => MathF.Abs(socket.X) > Width / 2f - 1)] : Grid(0);

    /// <summary>Its corners, for a convex collider; an arch counts as solid, see <see cref="ArchBeams"/>.</summary>
    public Vector3[] Corners
    {
        get
        {
            var (low, high) = (Box.Least, Box.Most);
            if (Form == BrickForm.Round)
                return [.. Outline.Circle(MathF.Min(Width, Depth) / 2f, 12).SelectMany(p => new Vector3[] { new(p.X, 0, p.Y), new(p.X, Height, p.Y) })];
            if (Form == BrickForm.Roof) return [.. Front.SelectMany(p => new Vector3[] { new(p, low.Z), new(p, high.Z) })];
            float edge = Form == BrickForm.Slope ? low.Z + 1 : high.Z, front = Form == BrickForm.Slope ? slopeFoot : high.Y;
            return
            [
                new(low.X, 0, low.Z), new(high.X, 0, low.Z), new(low.X, 0, high.Z), new(high.X, 0, high.Z),
                new(low.X, high.Y, low.Z), new(high.X, high.Y, low.Z), new(low.X, high.Y, edge), new(high.X, high.Y, edge), new(low.X, front, high.Z),
                new(high.X, front, high.Z),
            ];
        }
    }

    /// <summary>What is solid of an arch: its feet and the bridge between them.</summary>
    public Bounds[] ArchBeams
    {
        get
        {
            var (low, high) = (Box.Least, Box.Most);
            return
            [
                new(low, high with { X = low.X + 1 }), new(low with { X = high.X - 1 }, high),
                new(new(low.X + 1, ArchRise, low.Z), high with { X = high.X - 1 }),
            ];
        }
    }

    /// <summary>What one sees of it from the front, without studs, counter-clockwise.</summary>
    public Vector2[] Front => Form switch
    {
        BrickForm.Arch => ArchOutline(),
        BrickForm.Roof => RoofOutline(Width / 2f),
        _ => [new(-Width / 2f, 0), new(Width / 2f, 0), new(Width / 2f, Height), new(-Width / 2f, Height)],
    };

    private const float slopeFoot = .25f, sheen = .5f;

    /// <summary>Builds it into a larger model, in the kit's present paint, on the current group's place.</summary>
    public ModelKit Build(ModelKit kit)
    {
        // Studs stand at half numbers of the shade's grid.
        if (Form != BrickForm.Tile) kit.Print = (p, _) => new(p.X + Width / 2f, p.Z + Depth / 2f);
        kit.At(0, 0, 0).Domed(Box, Form == BrickForm.Round ? 0 : sheen, () => BuildBody(kit));
        kit.Print = null;
        foreach (var stud in Studs) kit.Stud(stud.X, stud.Y, stud.Z);
        return kit;
    }

    private void BuildBody(ModelKit kit)
    {
        kit.At(0, Height / 2, 0);
        switch (Form)
        {
            case BrickForm.Round:
                kit.Drum(MathF.Min(Width, Depth) / 2f - Bricks.Gap / 2, Height, Bricks.Edge, 24);
                break;
            case BrickForm.Slope:
                float depth = Depth - Bricks.Gap, back = -depth / 2;
                Vector2[] side = [new(back, 0), new(-back, 0), new(-back, slopeFoot), new(back + 1, Height), new(back, Height)];
                // The outline lies in z and y, so it is turned to stand across.
                kit.At(0, 0, 0, yaw: -90).Extrude(side, Width - Bricks.Gap, Bricks.Edge, 1);
                break;
            case BrickForm.Roof:
                kit.At(0, 0, 0).Extrude(RoofOutline((Width - Bricks.Gap) / 2), Depth - Bricks.Gap, Bricks.Edge, 1);
                break;
            case BrickForm.Arch:
                kit.At(0, 0, 0).Extrude(ArchOutline(), Depth - Bricks.Gap, Bricks.Edge, 1);
                break;
            default:
                kit.Box(Width - Bricks.Gap, Height, Depth - Bricks.Gap, Bricks.Edge);
                break;
        }
    }

    /// <summary>The square on the front that shows a brick's decal.</summary>
    private ModelKit AddLabel(ModelKit kit)
    {
        if (Form is not (BrickForm.Block or BrickForm.Tile)) return kit;
        float side = MathF.Min(Width, Height) * .86f;
        // Seen from the front, +x is on the left.
        kit.AsDetail().Printed((p, _) => new(.5f - p.X / side, .5f + (p.Y - Height / 2) / side));
        kit.At(0, 0, 0).Domed(Box, sheen, () => kit.At(0, Height / 2, (Depth - Bricks.Gap) / 2 + .004f, pitch: 90).Sheet(side, side, side));
        return kit.Printed(null).AsDetail(false);
    }

    private Vector2[] RoofOutline(float half) => [new(-half, 0), new(half, 0), new(half, slopeFoot), new(1 - half, Height), new(-half, Height)];

    /// <summary>How high its opening is in the middle.</summary>
    private float ArchRise => MathF.Min(Width / 2f - 1, Height - Bricks.Plate);

    private Vector2[] ArchOutline()
    {
        float half = Width / 2f - Bricks.Gap / 2, hole = Width / 2f - 1, rise = ArchRise;
        return
        [
            new(-half, 0), new(-hole, 0), .. Enumerable.Range(1, 9).Select(i => new Vector2(-hole, rise) * Outline.Angle(MathF.PI * i / 10)),
            new(hole, 0), new(half, 0), new(half, Height), new(-half, Height),
        ];
    }

    private Vector3[] Grid(float y) =>
        [.. Enumerable.Range(0, Width * Depth).Select(i => new Vector3(i % Width + .5f - Width / 2f, y, i / Width + .5f - Depth / 2f))];
}
