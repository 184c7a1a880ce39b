/*
 * Checks the helpers that relate world positions to the screen: the right border of the view, the
 * nearest object, and the visible corners of interface elements. Each test places things through
 * Camera.Main in a small game of its own, which Dispose ends.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Tests;

public sealed class ScreenTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    /// <summary>
    /// With the camera unturned, going to the border changes X alone, so Y and Z can be compared
    /// exactly.
    /// </summary>
    public ScreenTests() => Camera.Main.Transform.Rotation = Quaternion.Identity;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_edges_of_the_picture_are_found()
    {
        var edge = Utils.ScreenRightPosition(Camera.Main, new Vector3(0, 1, 3));
        Assert.Equal(1, Camera.Main.WorldToViewport(edge).X, tolerance: 1e-4f);
        Assert.Equal((1, 3), (edge.Y, edge.Z));
        Assert.Equal(edge.X, GeometryClasses.ScreenRightPosition(new(0, 1, 3), Camera.Main).X, tolerance: 1e-3f);
        Assert.True(Camera.Main.IsPointInViewport(edge with { X = edge.X - .1f }));
        Assert.False(Camera.Main.IsPointInViewport(edge with { X = edge.X - .1f }, horizontalEdgeBuffer: .1f));
        Assert.Equal(1.2f, Utils.GetScreenRatioOffset(Camera.Main), tolerance: .01f);
    }

    [Fact]
    public void The_nearest_on_the_screen_may_be_far_away()
    {
        Transform At(float x, float depth) => Scene.Permanent.Create($"{x}", Camera.Main.ScreenToWorld(new Vector3(x, 500, depth)));
        // On the screen behind is 9 pixels from middle and beside 10, though behind lies 80 units
        // deeper. The destroyed one would be the nearest and must be passed over.
        Transform middle = At(500, 10), beside = At(510, 10), behind = At(491, 90), gone = At(501, 10);
        gone.Destroy();
        game.Run(steps: 1);
        Assert.Same(beside, DistanceUtils.GetNearestObject(middle.Position, [gone, behind, beside]));
        Assert.Same(behind, DistanceUtils.GetNearestObjectByScreenDistance(middle.Position, [beside, behind], Camera.Main, maxDistance: 99));
        // The limit applies to squared pixels: 9 * 9 = 81 is within 99, but 10 * 10 = 100 is not.
        Assert.Null(DistanceUtils.GetNearestObjectByScreenDistance(middle.Position, [beside], Camera.Main, maxDistance: 99));
    }

    /// <summary>
    /// Negative x moves the sticker inwards from the right border.
    /// </summary>
    [Theory]
    [InlineData(-100, 4)]
    [InlineData(0, 2)]
    [InlineData(200, 0)]
    public void A_picture_may_hang_over_the_border(float x, int corners)
    {
        var canvas = Scene.Permanent.Create<Canvas>("Canvas");
        var sticker = (RectTransform)canvas.Transform.Add("Sticker");
        sticker.Pin(Side.Right, x, 0, 100, 100);
        Assert.Equal(corners, sticker.NumCornersVisible());
        Assert.Equal(Vector2.Zero, canvas.ScreenToCanvasPoint(Screen.Size / 2));
    }
}
