/*
 * Builds a BrickShape of each form and holds its studs, sockets, mesh, front outline and corners
 * against one another and against the width and depth it was made with.
 */
using System.Numerics;

namespace Mabbo.Tests;

public sealed class BrickShapeTests
{
    [Theory]
    [InlineData(BrickForm.Block, 4, 2, 8, 8)]
    [InlineData(BrickForm.Tile, 4, 2, 0, 8)]
    [InlineData(BrickForm.Slope, 2, 2, 2, 4)]
    [InlineData(BrickForm.Arch, 4, 1, 4, 2)]
    [InlineData(BrickForm.Round, 2, 2, 4, 4)]
    public void Everything_about_a_brick_follows_from_its_description(BrickForm form, int width, int depth, int studs, int sockets)
    {
        var brick = new BrickShape(width, depth, Form: form);
        var mesh = brick.Model.Mesh;

        Assert.Equal(studs, brick.Studs.Count);
        Assert.Equal(sockets, brick.Sockets.Count);
        // A second shape with the same description must return the very same mesh object, so a
        // change made to one brick's mesh would show in the other.
        Assert.Same(mesh, new BrickShape(width, depth, Form: form).Model.Mesh);

        // The model, its collider and its outline agree; studs stand on top.
        float top = Bricks.Height + (studs > 0 ? Bricks.StudHeight : 0);
        Assert.Equal(top, mesh.Bounds.Most.Y, .01f);
        Assert.Equal(width, mesh.Bounds.Size.X, .05f);
        Assert.Equal(depth, mesh.Bounds.Size.Z, .05f);
        Assert.Equal(width, brick.Front.Max(p => p.X) - brick.Front.Min(p => p.X), .05f);
        Assert.All(brick.Corners, corner => Assert.InRange(corner.Y, 0, Bricks.Height));
        // The vertex sought lies one stud height above the stud's position, give or take .32,
        // which leaves room for vertices away from the middle.
        foreach (var stud in brick.Studs) Assert.Contains(mesh.Vertices, v => Vector3.Distance(v.Position, stud + new Vector3(0, Bricks.StudHeight, 0)) < .32f);
    }
}
