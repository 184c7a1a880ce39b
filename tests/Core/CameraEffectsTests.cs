/*
 * Checks that the camera effects move the main camera as asked and bring it back to its resting
 * pose. Each test runs in an empty game and compares the camera with the position and rotation
 * noted before any effect began.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Tests;

public sealed class CameraEffectsTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly Transform eye = Camera.Main.Transform;
    /// <summary>
    /// Position and rotation are read while the fields are initialised, in the order they are
    /// written: the game must stand above them, and no effect has run yet.
    /// </summary>
    private readonly Vector3 start = Camera.Main.Transform.Position;
    private readonly Quaternion ahead = Camera.Main.Transform.Rotation;

    private static CameraEffects Effects => CameraEffects.Instance;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The offset is turned by the resting rotation, so it counts along the camera's own axes and
    /// not the world's.
    /// </summary>
    private void AssertAtRest(Vector3 offset = default)
    {
        Assert.True(Vector3.Distance(start + Vector3.Transform(offset, ahead), eye.Position) < .02f, $"{eye.Position} instead of {start}");
        Assert.True(Motion.Angle(eye.Rotation, ahead) < .1f);
    }

    [Fact]
    public void A_shake_ends_where_it_began_also_when_another_one_takes_over()
    {
        Effects.ShakeCamera();
        float furthest = 0;
        for (int i = 0; i < 30; i++)
        {
            game.Run(steps: 1);
            furthest = MathF.Max(furthest, Vector3.Distance(start, eye.Position));
        }
        Assert.InRange(furthest, .1f, .5f);
        // The second shake must return to the first resting place, not to wherever the camera is
        // when it starts.
        Effects.ShakeCamera();
        game.Run(seconds: 2.1f);
        AssertAtRest();
    }

    [Fact]
    public void A_look_at_something_returns_by_itself_and_the_rest_can_be_moved()
    {
        Effects.ZoomFocus(new(0, 1, 0), distance: 8, duration: 1.5f);
        // Measured at 1.4 of 1.5 seconds, before the look may end; five more seconds leave time
        // for the return.
        game.Run(seconds: 1.4f);
        Assert.Equal(8, Vector3.Distance(eye.Position, new(0, 1, 0)), tolerance: .5f);
        game.Run(seconds: 5);
        AssertAtRest();

        Effects.SetCameraOffset(new(0, 0, -2), duration: .5f);
        game.Run(seconds: .6f);
        AssertAtRest(offset: new(0, 0, -2));
    }

    [Fact]
    public void Whoever_leads_the_camera_himself_finds_it_between_its_rig_and_his_place()
    {
        var place = Scene.Permanent.Create("boat", start + new Vector3(4, 0, 0));
        // The place is 4 to the side, so .5 gives 2, while -1 and 2 are held to the ends 0 and 4.
        foreach (var (t, expected) in new[] { (-1f, 0f), (.5f, 2f), (2f, 4f) })
        {
            Effects.OverrideCameraCoordinates(place, t);
            Assert.Equal(start.X + expected, eye.Position.X, tolerance: .001f);
        }
    }
}
