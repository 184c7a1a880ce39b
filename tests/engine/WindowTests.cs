using System.Numerics;
using Diorama;

namespace Mabbo.Tests;

/// <summary>What only a graphics card can tell, real or not.</summary>
public sealed class WindowTests
{
    private static bool HasNoScreen =>
        OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") == null && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") == null;

    private sealed class FaultySet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 0, -10), lookAt: Vector3.Zero);
            Ball(-2).Material = new Material("Missing").LikePlastic();
            Ball(0).Material = new Material("Broken").LikePlastic();
            Ball(2).Set("_MainTex", Picture.Load("missing.webp"));

            MeshRenderer Ball(float x)
            {
                var ball = set.Place<MeshRenderer>("ball", new(x, 0, 0));
                ball.Mesh = new ModelKit().Paint(0xFF0000).Ball(.8f).Finish("ball");
                return ball;
            }
        }
    }

    private sealed class PhotoSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 0, -10), lookAt: Vector3.Zero);
            var ball = set.Place<MeshRenderer>("ball", new(100, 0, 0));
            ball.Mesh = new ModelKit().Paint(0xFF0000).Ball(3).Finish("ball");
            var camera = set.Place<Camera>("photographer", new(100, 0, -10));
            (camera.Target, camera.IsOnDemand, camera.Transform.Active) = (new CameraPicture(64, 64), true, false);
            set.Place<SpriteRenderer>("frame");
        }
    }

    [Fact]
    public void A_camera_that_is_switched_off_still_takes_photos()
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        using var game = new Game(new() { HidesWindow = true, IsFresh = true, Size = (320, 180), Quality = 6 });
        var scene = game.Show(new PhotoSet());
        game.Tick();
        var camera = scene.Find<Camera>(withInactive: true)!;
        camera.Shoot();
        // A hidden window draws only when it is photographed.
        string file = Path.GetTempFileName();
        game.Photograph(file);
        File.Delete(file);
        scene.Find<SpriteRenderer>()!.Sprite = new(((CameraPicture)camera.Target!).Keep(), dotsPerUnit: 16);
        using var photo = new Photo(320, 180) { HasLens = false }.Take();
        var colour = photo.GetPixel(160, 90);
        Assert.True(colour.Red > 2 * colour.Green && colour.Red > 2 * colour.Blue, $"{colour}");
    }

    [Fact]
    public void What_a_shader_or_picture_lacks_is_told_and_the_thing_stays_plain_plastic()
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        using var game = new Game(new() { HidesWindow = true, IsFresh = true, Size = (320, 180), Quality = 6 });
        var warnings = new List<string>();
        Log.OnLine += line => { if (line.Kind == Log.WARNING) warnings.Add(line.What); };
        game.Show(new FaultySet());
        game.Tick();
        using var photo = new Photo(320, 180).Take();
        foreach (int x in new[] { 90, 160, 230 })
        {
            var colour = photo.GetPixel(x, 90);
            Assert.True(colour.Red > 2 * colour.Green && colour.Red > 2 * colour.Blue, $"{colour} at {x}");
        }
        foreach (string fault in new[] { "no shader Missing.glsl", "shader Broken", "missing.webp" }) Assert.Single(warnings, line => line.Contains(fault));
    }
}
