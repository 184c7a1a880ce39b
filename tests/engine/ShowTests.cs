/*
 * Checks what can be seen without a window: renderer values, the visible part of a picture,
 * visibility calls, particles, trails, merged screen patches and the still set. Most tests put
 * things into the permanent scene, let the shared game run a number of steps and then read counts
 * or flags. A second is sixty steps, so the expected counts follow from rate, lifetime and steps
 * run. Where a count hangs on the exact step of a birth or death, a small range is accepted.
 */
using System.Numerics;
using Diorama;
using SkiaSharp;

namespace Mabbo.Tests;

/// <summary>What can be seen lives by the game's steps, with or without a window.</summary>
public sealed class ShowTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Writes down each call in order, so that one string shows both how often and in which order
    /// they came.
    /// </summary>
    private sealed class Lookout : Component
    {
        public string diary = "";
        protected internal override void OnBecameVisible() => diary += "seen ";
        protected internal override void OnBecameInvisible() => diary += "gone ";
    }

    [Fact]
    public void Values_read_back_and_begin_at_zero_unless_the_material_knows_better()
    {
        var thing = Scene.Permanent.Create<MeshRenderer>("brick");
        Assert.Equal(0, thing.GetFloat("_FillAmount"));
        Assert.Equal(Colour.White, thing.Colour);
        thing.Set("_FillAmount", .5f);
        thing.Colour = Colour.Clear;
        Assert.Equal((.5f, Colour.Clear), (thing.GetFloat("_FillAmount"), thing.Colour));
        Assert.Equal(Colour.White, Scene.Permanent.Create<MeshRenderer>("other").Colour);
    }

    [Fact]
    public void A_sprite_leaves_its_clear_edges_away_and_stays_in_its_place()
    {
        // The drawn part covers 22 to 48 across and 12 to 28 down; the expected bounds lie 2 dots
        // further out on each side.
        var picture = new Picture(100, 50, canvas => canvas.DrawRect(22, 12, 26, 16, new SKPaint { Color = SKColors.White }));
        Assert.Equal(new SKRectI(20, 10, 50, 30), picture.Seen);
        // The place is reckoned from the middle of the whole picture (50, 25), not of the seen
        // part: (20 - 50) / 10 = -3 and (50 - 50) / 10 = 0. Up is positive in the scene, so the
        // lower edge gives (25 - 30) / 10 = -.5 and the upper one 1.5.
        var (least, most) = new Sprite(picture, dotsPerUnit: 10).CornersOf(picture.Seen);
        Assert.Equal((new Vector2(-3, -.5f), new Vector2(0, 1.5f)), (least, most));

        // Painting anew has to renew the bounds as well, else the old ones would cut the white
        // off.
        picture.Paint(canvas => canvas.Clear(SKColors.White));
        Assert.Equal(new SKRectI(0, 0, 100, 50), picture.Seen);
    }

    [Fact]
    public void A_thing_hears_when_the_main_camera_sees_it()
    {
        // Two opposite corners without a triangle give the mesh an extent, though there is nothing
        // to draw.
        var brick = Scene.Permanent.Create<MeshRenderer>("brick",
            before: r => r.Mesh = new Mesh("dot", [new() { Position = -Vector3.One }, new() { Position = Vector3.One }], [], 0));
        var lookout = brick.Transform.Add<Lookout>();
        game.Run(steps: 2);
        brick.Transform.Position = new(40, 0, 0);
        game.Run(steps: 2);
        brick.Transform.Position = new(0, 0, -60); // behind the camera
        game.Run(steps: 2);
        brick.Transform.Position = Vector3.Zero;
        game.Run(steps: 1);
        // No step follows, so the last "gone" has to be written while the renderer is being
        // switched off.
        brick.Enabled = false;
        Assert.Equal("seen gone seen gone ", lookout.diary);
    }

    [Fact]
    public void Particles_come_live_and_go()
    {
        var puff = Scene.Permanent.Create<ParticleSystem>("puff", before: p =>
        {
            p.Duration = 1;
            p.Loops = false;
            p.RateOverTime = 10;
            p.Lifetime = .5f;
            p.RemovesItself = true;
            p.Bursts = [(0, 3)];
        });
        game.Run(steps: 1);
        Assert.Equal(3, puff.Count);
        // About .97 seconds have passed. The burst died at .5, and 10 a second that live half a
        // second leave about 5.
        game.Run(seconds: .95f);
        Assert.InRange(puff.Count, 4, 6);
        // Past its duration of 1 it brings forth nothing new, but the last particles still live.
        game.Run(seconds: .2f);
        Assert.True(puff is { IsPlaying: false, IsAlive: true });
        game.Run(seconds: .5f);
        Assert.False(puff.Exists());
    }

    [Fact]
    public void Particles_obey_orders_with_all_below_them()
    {
        // Only distance brings forth particles here: ten moves of .5 are 5 units, at 2 a unit 10
        // particles.
        var fire = Scene.Permanent.Create<ParticleSystem>("fire", before: p => (p.RateOverTime, p.RateOverDistance, p.Lifetime) = (0, 2, 9));
        var sparks = fire.Transform.Add("sparks").Add<ParticleSystem>(p => (p.PlaysAtOnce, p.RateOverTime, p.Lifetime) = (false, 60, 9));
        game.Run(seconds: 1);
        Assert.Equal((0, 0), (fire.Count, sparks.Count));
        for (int i = 0; i < 10; i++)
        {
            fire.Transform.Position += new Vector3(.5f, 0, 0);
            game.Run(steps: 1);
        }
        Assert.Equal(10, fire.Count);
        fire.Emit(5);
        Assert.Equal(15, fire.Count);

        sparks.Play();
        game.Run(seconds: .5f);
        Assert.InRange(sparks.Count, 29, 31);
        // The order given to the parent reaches the sparks: their count of about 30 stays, as
        // nothing new comes and a life of 9 seconds is not over.
        fire.Stop();
        game.Run(seconds: .5f);
        Assert.InRange(sparks.Count, 29, 31);
        fire.Stop(clear: true);
        Assert.Equal((0, 0, false), (fire.Count, sparks.Count, sparks.IsAlive));
    }

    [Fact]
    public void A_trail_follows_and_fades()
    {
        var star = Scene.Permanent.Create<TrailRenderer>("star", before: t => t.Seconds = .5f);
        for (int i = 0; i < 60; i++)
        {
            star.Transform.Position += new Vector3(.2f, 0, 0);
            game.Run(steps: 1);
        }
        // One point a step that lasts half a second makes about 30.
        Assert.InRange(star.Count, 28, 33);
        game.Run(seconds: 1);
        Assert.InRange(star.Count, 1, 2);
    }

    [Fact]
    public void Parts_of_the_picture_are_drawn_once_however_many_things_are_there()
    {
        var fields = new Fields();
        (Vector2 Least, Vector2 Most)[] things =
            [(new(.1f, .1f), new(.4f, .5f)), (new(.3f, .3f), new(.7f, .6f)), (new(.9f, .95f), new(1.5f, 2)), (new(-1, .2f), new(-.5f, .4f))];
        foreach (var (least, most) in things) fields.Add(least, most);
        var drawn = new List<(Vector2 Middle, Vector2 Half)>();
        fields.Gather(drawn);

        // The samples lie in the middle of a grid of 100 by 100, away from the edges of the
        // things, so rounding can't decide on which side one falls.
        for (float x = .005f; x < 1; x += .01f)
            for (float y = .005f; y < 1; y += .01f)
            {
                int times = drawn.Count(patch => MathF.Abs(x - patch.Middle.X) < patch.Half.X && MathF.Abs(y - patch.Middle.Y) < patch.Half.Y);
                bool isTaken = things.Any(thing => x > thing.Least.X && x < thing.Most.X && y > thing.Least.Y && y < thing.Most.Y);
                // A taken spot must be covered exactly once. A free one may be covered too, but
                // not twice, so patches may be larger than the things but may not overlap.
                Assert.InRange(times, isTaken ? 1 : 0, 1);
            }
    }

    [Fact]
    public void Only_what_never_moves_by_itself_belongs_to_the_still_set()
    {
        var dot = new Mesh("dot", [new(), new() { Position = Vector3.UnitX }, new() { Position = Vector3.UnitY }], [0, 1, 2], 3);
        MeshRenderer Place(string name, Action<MeshRenderer>? before = null) => Scene.Permanent.Create<MeshRenderer>(name, before: r =>
        {
            r.Mesh = dot;
            before?.Invoke(r);
        });
        // The flag is moved by its material and the screen shows a camera's changing picture, so
        // both stay out although their transforms rest.
        MeshRenderer stone = Place("stone"), stem = Place("stem", r => r.Material = Material.Fill(0, 1)),
            flag = Place("flag", r => r.Material = Material.Waves(Vector3.UnitZ, 1)), screen = Place("screen", r => r.Set("_MainTex", new CameraPicture(8, 8)));
        StillSet.Gather(Scene.Permanent);
        Assert.Equal([true, true, false, false], new[] { stone, stem, flag, screen }.Select(thing => thing.IsInSet));
    }
}
