/*
 * Checks meshes through what can be measured on them: enclosed volume, size and sides of
 * triangles, bounds, and the sky baked into their vertices. Shapes are described to a ModelKit,
 * and Finish turns them into a Mesh whose numbers are compared. Volume serves several tests and
 * means something for closed surfaces, whose triangles it reads through the index list.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Tests;

public sealed class ModelKitTests
{
    public static TheoryData<string, Action<ModelKit>> Solids => new()
    {
        { "box", kit => kit.Box(2, 1, 3, .1f) },
        { "ball", kit => kit.Ball(1, 2, 1) },
        { "drum", kit => kit.Drum(1, 2, .2f) },
        { "extruded star", kit => kit.Extrude(Outline.Star(1), .4f, .1f) },
        { "bent tube", kit => kit.Tube(ModelKit.Curve(default, new(0, 2, 0), new(2, 2, 1)), .3f) },
        { "bent ball", kit => kit.Deform(p => new(p.X, p.Y + p.X * p.X * .2f, p.Z), () => kit.Ball(1)) },
    };

    [Theory, MemberData(nameof(Solids))]
    public void A_closed_solid_has_its_front_outside(string name, Action<ModelKit> build)
    {
        var kit = new ModelKit().At(3, 1, -2, yaw: 40, pitch: 20);
        build(kit);
        var mesh = kit.Finish(name);

        // The triangles of a closed surface whose fronts are outside enclose a positive volume.
        Assert.True(Volume(mesh) > .1f);
        Assert.All(mesh.Vertices, v => Assert.Equal(1, v.Normal.Length(), .001f));
    }

    [Fact]
    public void Flat_shapes_with_corners_and_bays_are_filled_exactly()
    {
        Vector2[] bridge = [new(-2, 0), new(-1, 0), .. Enumerable.Range(1, 9)
            .Select(i => new Vector2(-1, .8f) * Outline.Angle(MathF.PI * i / 10)), new(1, 0), new(2, 0), new(2, 1.2f), new(-2, 1.2f)];
        // The outline runs anticlockwise, so the halved cross products add up to a positive area;
        // with a depth of 1 the volume must be nearly the same number.
        float area = 0;
        for (int i = 0; i < bridge.Length; i++) area += Outline.Cross(bridge[i], bridge[(i + 1) % bridge.Length]) / 2;
        Assert.Equal(area, Volume(new ModelKit().Extrude(bridge, 1, .01f).Finish("bridge")), .1f);
    }

    [Fact]
    public void Merged_pieces_keep_details_last_and_fronts_outside_also_when_mirrored()
    {
        var ball = new ModelKit().Ball(1).AsDetail().At(0, 1, 0).Ball(.5f).Finish("ball");
        // Mirroring turns triangles inside out. If Merge left them so, the second ball's volume
        // would be negative and the sum about 0 instead of twice the ball.
        var both = Mesh.Merge("both", [(ball, Matrix4x4.Identity), (ball, Matrix4x4.CreateScale(-1, 1, 1) * Matrix4x4.CreateTranslation(5, 0, 0))]);

        Assert.Equal(2 * ball.BodyCount, both.BodyCount);
        Assert.Equal(2 * Volume(ball), Volume(both), .01f);
        Assert.Equal(6, both.Bounds.Most.X, .01f);
    }

    [Fact]
    public void A_divided_shape_is_the_same_without_gaps()
    {
        var box = new ModelKit().Box(5, 3, 1, .1f).AsDetail().At(0, 2, 0).Cylinder(1, .5f, .1f).Finish("box");
        var divided = box.Divided(.45f);

        Assert.True(divided.TriangleCount > box.TriangleCount);
        Assert.Equal(Volume(box), Volume(divided), .001f);
        // The cross product is twice the triangle's area, so a limit of .45 allows .9, plus a
        // little for rounding.
        for (int i = 0; i < divided.Indices.Length; i += 3)
            Assert.True(Vector3.Cross(At(i + 1) - At(i), At(i + 2) - At(i)).Length() <= .901f);
        // Each side of a triangle is also one of a neighbour.
        var sides = Enumerable.Range(0, divided.BodyCount).Select(i => (At(i), At(i % 3 == 2 ? i - 2 : i + 1))).ToHashSet();
        // Sides are directed, so a neighbour has the same one backwards. Positions are compared
        // exactly: two triangles must divide a common side at the very same point. Details are
        // left out, as the range ends at BodyCount.
        Assert.All(sides, side => Assert.Contains((side.Item2, side.Item1), sides));

        Vector3 At(int i) => divided.Vertices[divided.Indices[i]].Position;
    }

    [Fact]
    public void Wide_ground_is_flat_enough_for_light_at_its_corners()
    {
        var ground = new ModelKit().Sheet(42, 12, 2.4f).Finish("ground");
        var dome = new ModelKit().Ball(12, 4).Finish("dome");

        Assert.Same(ground, ground.Divided(.45f));
        Assert.True(ground.IsFine(.45f));
        Assert.False(dome.IsFine(.45f));
    }

    [Fact]
    public void A_wall_whose_corners_are_hidden_can_be_seen_between_them()
    {
        var wall = new ModelKit().Box(5, 3, 1, .1f).Finish("wall");
        foreach (ref var corner in wall.Vertices.AsSpan()) corner.Sky = SkyBake.NONE;

        // The old corners come first in the divided wall; those behind them are new and must not
        // inherit the darkness of the hidden ends.
        Assert.All(wall.Divided(.45f).Vertices[wall.Vertices.Length..], static corner => Assert.True(corner.Sky > SkyBake.NONE));
    }

    [Fact]
    public void Ground_under_a_table_sees_less_sky()
    {
        var mesh = new ModelKit().Sheet(12, 12, .5f).At(0, 1.5f, 0).Box(4, .3f, 4, .1f).Finish("table");
        SkyBake.Bake([(mesh, [Matrix4x4.Identity])], default, reach: 9);

        Assert.True(Sky(0, 0) < Sky(5, 5) - 60, $"{Sky(0, 0)} under it, {Sky(5, 5)} in the open");
        // Finds the corner by its exact position, so the sheet must have one there; otherwise
        // First throws.
        int Sky(float x, float z) => mesh.Vertices.First(v => v.Position == new Vector3(x, 0, z)).Sky;
    }

    [Fact]
    public void Two_recipes_of_one_name_keep_their_own_looks()
    {
        Assert.Same(Small(), Small());
        Assert.NotEqual(Small().Mesh.Bounds, Large().Mesh.Bounds);

        // Name and number are the same in both, so the recipe has to tell the two apart.
        static Model Small() => Model.Shared("Cloud", 1, kit => kit.Ball(1));
        static Model Large() => Model.Shared("Cloud", 1, kit => kit.Ball(2));
    }

    /// <summary>
    /// Adds up the signed tetrahedra between the origin and each triangle, a sixth of the triple
    /// product. Triangles facing away from the origin add and those facing it subtract, so a closed
    /// solid may stand anywhere.
    /// </summary>
    private static float Volume(Mesh mesh)
    {
        float volume = 0;
        for (int i = 0; i < mesh.Indices.Length; i += 3) volume += Vector3.Dot(At(i), Vector3.Cross(At(i + 1), At(i + 2))) / 6;
        return volume;
        Vector3 At(int i) => mesh.Vertices[mesh.Indices[i]].Position;
    }
}
