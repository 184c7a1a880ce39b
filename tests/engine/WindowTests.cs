/*
 * Checks drawn pictures by their pixels, so it needs a graphics card and is skipped where there is
 * no screen. Small sets build the scenes; a test shows one, lets it play, takes a photo and looks
 * at single pixels or counts how many differ between two runs. The runs with many pictures go
 * through PlayWith, which calls the test before each picture and once more before the photo. Many
 * of them ask whether a kept picture is mended properly: a run with a disturbance must end like
 * one without.
 */
using System.Numerics;
using Diorama;
using SkiaSharp;

namespace Mabbo.Tests;

/// <summary>What only a graphics card can tell, real or not.</summary>
public sealed class WindowTests
{
    /// <summary>
    /// Only Linux is asked, by the variables of its two window systems; elsewhere a screen is taken
    /// for granted.
    /// </summary>
    private static bool HasNoScreen =>
        OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") == null && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") == null;

    /// <summary>
    /// Three balls with one fault each: two shaders and a picture that can't be used. All have the
    /// same red mesh, so whatever takes the place of the faulty part must still show red.
    /// </summary>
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

    /// <summary>A row of balls that stand close together and may move, and a stone behind them that belongs to the set.</summary>
    private sealed class RowSet : SceneSet
    {
        /// <summary>
        /// Has no behaviour; it marks the things that a test gets in its list and may move.
        /// </summary>
        public sealed class Rolling : Component;

        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5, -14), lookAt: new(0, 1, 0));
            var ground = set.Place<MeshRenderer>("ground", new(0, -.5f, 0));
            ground.Mesh = new ModelKit().Paint(0x84C462).Box(16, 1, 8, .1f).Finish("ground");
            set.Place<MeshRenderer>("stone", new(-2, 1, 3)).Mesh = new ModelKit().Paint(0x8090A0).Box(1.5f, 3, 1, .1f).Finish("stone");
            // The balls stand 1.3 apart from -3.3 to 3.2, each second one .9 further back. The
            // third, balls[2], is at x = -.7, a little left of the middle.
            for (int i = 0; i < 6; i++)
            {
                var ball = set.Place<Rolling>($"ball {i}", new(i * 1.3f - 3.3f, 1, i % 2 * .9f)).Transform.Add<MeshRenderer>();
                // As fine as a large toy: the kept picture takes several steps to mend.
                ball.Mesh = new ModelKit().Paint(0xF45D48).Ball(1, arc: 24).Finish("ball");
            }
        }
    }

    /// <summary>Through a gate one sees the shadow that it throws.</summary>
    private sealed class GateSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            // The ground's upper side lies at height 0, where the posts of the gate and the ball
            // stand.
            set.Camera(at: new(0, 5, -14), lookAt: new(0, 1, 0));
            set.Place<MeshRenderer>("ground", new(0, -.5f, 0)).Mesh = new ModelKit().Paint(0x84C462).Box(16, 1, 12, .1f).Finish("ground");
            // Placed first, so the gate is things[0] in the test that moves it.
            Place("gate", -3, new ModelKit().Paint(0xF45D48).At(-2, 2, 0).Box(.5f, 4, .5f, .1f).At(2, 2, 0).Box(.5f, 4, .5f, .1f)
                .At(0, 4, 0).Box(4.5f, 1, .5f, .1f));
            Place("ball", 5, new ModelKit().Paint(0xF45D48).At(0, 1, 0).Ball(1));

            void Place(string name, float x, ModelKit kit) =>
                set.Place<RowSet.Rolling>(name, new(x, 0, 0)).Transform.Add<MeshRenderer>().Mesh = kit.Finish(name);
        }
    }

    /// <summary>A white wall that stands in daylight and knows a red lamp.</summary>
    private sealed class LampSet : SceneSet
    {
        public static readonly Mood RedLight = new() { Key = default, Above = new(.6f, 0, 0), Below = new(.6f, 0, 0), Fill = new(.6f, 0, 0) };

        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 0, -10), lookAt: Vector3.Zero);
            set.Place<MeshRenderer>("wall").Mesh = new ModelKit().Paint(0xFFFFFF).Box(20, 12, 1, .1f).Finish("wall");
            // Announces the light while the set is built, long before the scene's mood is changed
            // to it.
            set.LightLater(RedLight);
        }
    }

    /// <summary>A red ball behind a white wall.</summary>
    private sealed class HiddenSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 0, -10), lookAt: Vector3.Zero);
            set.Place<MeshRenderer>("wall").Mesh = new ModelKit().Paint(0xFFFFFF).Box(20, 12, 1, .1f).Finish("wall");
            // The camera looks from z = -10, so the wall at 0 covers the ball at 4.
            set.Place<RowSet.Rolling>("ball", new(0, 0, 4)).Transform.Add<MeshRenderer>().Mesh = new ModelKit().Paint(0xFF0000).Ball(2).Finish("ball");
        }
    }

    private sealed class PhotoSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 0, -10), lookAt: Vector3.Zero);
            // Far to the side, where only the second camera looks, so red can come into the main
            // view by the photo alone.
            var ball = set.Place<MeshRenderer>("ball", new(100, 0, 0));
            ball.Mesh = new ModelKit().Paint(0xFF0000).Ball(3).Finish("ball");
            // Takes a picture only when told to, and its transform is inactive from the start.
            var camera = set.Place<Camera>("photographer", new(100, 0, -10));
            (camera.Target, camera.IsOnDemand, camera.Transform.Active) = (new CameraPicture(64, 64), true, false);
            set.Place<SpriteRenderer>("frame");
        }
    }

    [Fact]
    public void A_camera_that_is_switched_off_still_takes_photos()
    {
        // Comes before the game is made, as opening a window would fail here.
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        using var game = new Game(new() { HidesWindow = true, IsFresh = true, Size = (320, 180), Quality = 6 });
        var scene = game.Show(new PhotoSet());
        game.Tick();
        var camera = scene.Find<Camera>(withInactive: true)!;
        // Only asks for the photo; it is taken when the next picture is drawn, which the call of
        // Photograph below brings about. That file itself isn't needed.
        camera.Shoot();
        // A hidden window draws only when it is photographed.
        string file = Path.GetTempFileName();
        game.Photograph(file);
        File.Delete(file);
        // The kept photo of 64 dots at 16 a unit fills 4 units in the middle of the main view.
        scene.Find<SpriteRenderer>()!.Sprite = new(((CameraPicture)camera.Target!).Keep(), dotsPerUnit: 16);
        using var photo = new Photo(320, 180) { HasLens = false }.Take();
        var colour = photo.GetPixel(160, 90);
        Assert.True(colour.Red > 2 * colour.Green && colour.Red > 2 * colour.Blue, $"{colour}");
    }

    private sealed class SpriteSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 0, -10), lookAt: Vector3.Zero);
            // The picture is empty, so any colour that is seen comes from the material.
            var sprite = set.Place<SpriteRenderer>("painted by its material");
            (sprite.Sprite, sprite.Material) = (new(new Picture(8, 8), dotsPerUnit: 2), new Material("Veil") { Blending = Blending.Cover });
        }
    }

    [Fact]
    public void A_sprite_that_its_material_paints_takes_on_each_new_colour()
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        using var game = new Game(new() { HidesWindow = true, IsFresh = true, Size = (320, 180), Quality = 1 });
        var sprite = game.Show(new SpriteSet()).Find<SpriteRenderer>()!;
        // The second colour shows that the first one isn't held on to after it was drawn.
        foreach (var colour in new Colour[] { 0xFF0000, 0x0000FF })
        {
            sprite.Colour = colour;
            game.Tick();
            using var photo = new Photo(320, 180) { HasLens = false, IsClear = true }.Take();
            var seen = photo.GetPixel(160, 90);
            // Compared exactly: neither light nor lens may change the colour.
            Assert.Equal(colour.ToHex(), (uint)(seen.Red << 16 | seen.Green << 8 | seen.Blue));
        }
    }

    [Fact]
    public void What_a_shader_or_picture_lacks_is_told_and_the_thing_stays_plain_plastic()
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        using var game = new Game(new() { HidesWindow = true, IsFresh = true, Size = (320, 180), Quality = 6 });
        var warnings = new List<string>();
        // Set before the scene is shown, so that warnings given while it loads are caught too.
        Log.OnLine += line => { if (line.Kind == Log.WARNING) warnings.Add(line.What); };
        game.Show(new FaultySet());
        game.Tick();
        using var photo = new Photo(320, 180).Take();
        // The balls at -2, 0 and 2 appear 70 dots apart.
        foreach (int x in new[] { 90, 160, 230 })
        {
            var colour = photo.GetPixel(x, 90);
            Assert.True(colour.Red > 2 * colour.Green && colour.Red > 2 * colour.Blue, $"{colour} at {x}");
        }
        // Each fault is told exactly once, not with every picture.
        foreach (string fault in new[] { "no shader Missing.glsl", "shader Broken", "missing.webp" }) Assert.Single(warnings, line => line.Contains(fault));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(.5f, true)]
    public void What_is_seen_before_a_wall_hides_it_wherever_it_stands(float seenAt, bool isSeen)
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        using var game = new Game(new() { HidesWindow = true, IsFresh = true, Size = (320, 180), Quality = 6 });
        // With 1 the ball is seen where it stands, behind the wall; with .5 it is drawn as if it
        // were nearer and comes out in front.
        game.Show(new HiddenSet()).Find<RowSet.Rolling>()!.Transform.SeenAt = seenAt;
        game.Tick();
        using var photo = new Photo(320, 180) { HasLens = false }.Take();
        var colour = photo.GetPixel(160, 90);
        // The white wall has about as much green as red, so the comparison tells it from the ball.
        Assert.Equal(isSeen, colour.Red > 2 * colour.Green);
    }

    [Fact]
    public void A_lamp_that_the_scene_knows_lights_it_with_the_next_picture()
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        using var game = new Game(new() { IsFresh = true, Size = (320, 180), Quality = 1 });
        var scene = game.Show(new LampSet());
        // Leaves time to prepare the announced light bit by bit; the window isn't hidden, since a
        // hidden one would draw none of these.
        for (int picture = 0; picture < 900; picture++) game.DrawAtOnce();
        scene.Mood = LampSet.RedLight;
        game.DrawAtOnce();
        string file = Path.GetTempFileName();
        game.Photograph(file);
        using var photo = SKBitmap.Decode(file);
        File.Delete(file);
        var colour = photo.GetPixel(160, 90);
        Assert.True(colour.Red > 2 * colour.Green, $"{colour}");
    }

    [Fact]
    public void Where_a_toy_has_stood_the_picture_is_as_if_it_never_had()
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        // The ball is there for pictures 0 to 149 and gone for the last five and the photo. So few
        // must be enough to remove its trace.
        using var left = PlayWithRow(pictures: 155, (picture, balls) => balls[2].Transform.Active = picture < 150);
        using var never = PlayWithRow(pictures: 155, (_, balls) => balls[2].Transform.Active = false);
        // Out of 230,400 pixels five may differ.
        Assert.InRange(Others(left, never), 0, 5);
    }

    [Fact]
    public void Toys_that_come_and_go_while_the_picture_is_mended_leave_no_trace()
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        using var touched = PlayWithRow(pictures: 700, (picture, balls) =>
        {
            for (int i = 0; i < balls.Count; i++)
            {
                // Each ball is lifted at another time and for another span: the first from 60 to
                // 74, the last from 65 to 99. So new damage comes while older damage is still
                // being mended.
                float height = picture >= 60 + i && picture < 75 + i * i ? 2.5f : 1;
                // Written only when it changes, so that setting the same place again can't pass
                // for a movement.
                if (balls[i].Transform.Position.Y != height) balls[i].Transform.Position = balls[i].Transform.Position with { Y = height };
            }
            // Gone for the three pictures 62 to 64, the last two of which fall into its own time
            // in the air.
            balls[3].Transform.Active = picture is < 62 or > 64;
        });
        using var untouched = PlayWithRow(pictures: 700, static (_, _) => { });
        Assert.InRange(Others(touched, untouched), 0, 5);
    }

    [Theory]
    [InlineData(Layers.Default), InlineData(Layers.OverInterface)]
    public void A_toy_that_is_carried_off_is_seen_only_where_it_is_now(int layer)
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        using var photo = PlayWithRow(pictures: 101, (picture, balls) =>
        {
            // Picture 100 is the last before the photo, so there is hardly time to mend the spot
            // the ball has left.
            if (picture != 100) return;
            balls[2].Transform.Position += new Vector3(0, 4, 3);
            balls[2].Transform.Layer = layer;
        });
        // Between its neighbours one sees the green ground.
        var colour = photo.GetPixel(290, 190);
        Assert.True(colour.Green > colour.Red, $"{colour}");
    }

    [Theory]
    [InlineData(1), InlineData(4)]
    public void While_the_light_changes_a_toy_is_seen_only_where_it_is_now(int quality)
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        using var photo = PlayWith<RowSet>(pictures: 301, static (picture, balls) =>
        {
            // The change takes 20 seconds, or 1200 steps, so at picture 301 the light is still on
            // its way.
            if (picture == 60) balls[0].Scene.Dissolve(new() { Key = new(.5f) }, seconds: 20);
            if (picture == 300) balls[2].Transform.Position += new Vector3(0, 4, 3);
        }, quality);
        var colour = photo.GetPixel(290, 190);
        Assert.True(colour.Green > colour.Red, $"{colour}");
    }

    [Fact]
    public void A_toy_that_begins_to_tremble_keeps_its_shadow()
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        using var trembling = PlayWith<GateSet>(pictures: 150, static (picture, things) =>
        {
            // Number 150 is the photo itself. The shift is too small to see, yet from now on the
            // gate counts as moving and is drawn in another way.
            if (picture == 150) things[0].Transform.Position += new Vector3(0, .0001f, 0);
        });
        using var still = PlayWith<GateSet>(pictures: 150, static (_, _) => { });
        // Its edges may be drawn another way, and so may those of its shadow.
        Assert.InRange(Others(trembling, still, more: 60), 0, 150);
    }

    [Fact]
    public void What_leaves_the_set_leaves_neither_a_shadow_nor_an_edge()
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        // After 400 pictures with the stone, 500 more have to wipe out its shadow and edges as if
        // it had been gone from the start.
        using var left = PlayWithRow(pictures: 900, static (picture, balls) => HideStone(balls, from: 400, picture));
        using var never = PlayWithRow(pictures: 900, static (picture, balls) => HideStone(balls, from: 0, picture));
        Assert.InRange(Others(left, never), 0, 5);

        static void HideStone(List<RowSet.Rolling> balls, int from, int picture)
        {
            // The stone carries no marker and isn't in the list, so it is looked for by name among
            // the scene's roots.
            if (picture == from) balls[0].Scene.Roots.First(static thing => thing.Name == "stone").Active = false;
        }
    }

    [Fact]
    public void An_eye_that_has_been_elsewhere_sees_the_scene_as_it_was()
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        var rest = default(Viewpoint);
        using var returned = PlayWithRow(pictures: 700, (picture, _) =>
        {
            if (picture == 0) rest = Camera.Main.Viewpoint;
            // Set from the first viewpoint each time, not from the current one, so nothing adds
            // up. The eye is 5 aside for pictures 401 to 479 and then has 220 to recover.
            Camera.Main.Viewpoint = rest with { Position = rest.Position + new Vector3(picture is > 400 and < 480 ? 5 : 0, 0, 0) };
        });
        using var stayed = PlayWithRow(pictures: 700, static (_, _) => { });
        Assert.InRange(Others(returned, stayed), 0, 5);
    }

    [Fact]
    public void What_lies_behind_glides_along_with_the_eye()
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        // Reaches its last place just with the photo, while the other run has rested there for 100
        // pictures. Both look from the same spot, so a difference comes from the gliding alone.
        using var gliding = LookFromNearer(since: 160);
        using var resting = LookFromNearer(since: 60);
        Assert.InRange(Others(gliding, resting, more: 150), 0, 200);

        static SKBitmap LookFromNearer(int since)
        {
            var rest = default(Viewpoint);
            return PlayWithRow(pictures: 160, (picture, _) =>
            {
                if (picture == 0) rest = Camera.Main.Viewpoint;
                // Moves 1/24 forward a picture, beginning 60 pictures before "since" and ending at
                // 2.5 exactly there: 60 / 24 = 2.5.
                Camera.Main.Viewpoint = rest with { Position = rest.Position + new Vector3(0, 0, Math.Clamp((picture - since + 60) / 24f, 0, 2.5f)) };
            });
        }
    }

    [Fact]
    public void Where_nothing_happens_steps_and_pictures_leave_no_garbage()
    {
        Assert.SkipWhen(HasNoScreen, "There is no screen");
        long last = 0;
        int clean = 0;
        using var photo = PlayWithRow(pictures: 500, (picture, _) =>
        {
            long now = GC.GetAllocatedBytesForCurrentThread();
            // Between two calls lie one step and one picture. The first 400 may allocate while
            // things settle; of the 100 that are compared after them, ten may still do so.
            if (picture > 400 && now == last) clean++;
            last = now;
        });
        Assert.InRange(clean, 90, 100);
    }

    private static SKBitmap PlayWithRow(int pictures, Action<int, List<RowSet.Rolling>> play) => PlayWith<RowSet>(pictures, play);

    /// <summary>
    /// Plays a fresh game with the set and returns its last picture, which the caller must dispose.
    /// The action gets the number of the picture and the marked things before each step, with
    /// numbers from 0 up to and including "pictures", the last one being the photo.
    /// </summary>
    private static SKBitmap PlayWith<T>(int pictures, Action<int, List<RowSet.Rolling>> play, int quality = 1) where T : SceneSet, new()
    {
        // The game is closed before this returns, so two runs that are compared don't exist side
        // by side.
        using var game = new Game(new() { IsFresh = true, Size = (640, 360), Quality = quality });
        List<RowSet.Rolling> balls = [.. game.Show(new T()).FindAll<RowSet.Rolling>()];
        for (int picture = 0; picture < pictures; picture++)
        {
            play(picture, balls);
            game.Tick();
            // Draws now instead of waiting for the screen, so each step has exactly one picture
            // and runs can be compared.
            game.DrawAtOnce();
        }
        // The photo is one more picture.
        play(pictures, balls);
        string file = Path.GetTempFileName();
        game.Photograph(file);
        // The bitmap is decoded into memory, so the file can be deleted before it is returned.
        var photo = SKBitmap.Decode(file);
        File.Delete(file);
        return photo;
    }

    /// <summary>So many pixels look different.</summary>
    /// <param name="more">Than by this, in all colours together.</param>
    private static int Others(SKBitmap one, SKBitmap other, int more = 12)
    {
        int others = 0;
        for (int x = 0; x < one.Width; x++)
            for (int y = 0; y < one.Height; y++)
            {
                var (a, b) = (one.GetPixel(x, y), other.GetPixel(x, y));
                // The differences of red, green and blue are added: 5, 4 and 3 make 12, which by
                // default still counts as equal.
                if (Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue) > more) others++;
            }
        return others;
    }
}
