/*
 * Each flat thing is set up once in Build from the pictures and the model drawn above it. Two
 * small components, Circling and Skipping, then move the star and the rope in every frame, while
 * the second camera films the scene into a texture that the screen shows.
 */
using SkiaSharp;

namespace Mabbo.Scratch;

/// <summary>
/// Flat things, from left to right: sprites inside and outside of a mask, a rope, a star with a tail, a screen that shows the scene from the
/// side.
/// </summary>
public sealed class FlatThingsExhibit : Exhibit
{
    private static readonly Sprite stripes = new(new(300, 300, canvas =>
    {
        using var ink = new SKPaint { IsAntialias = true };
        // Six bands of 50 fill the height of 300 exactly.
        for (int i = 0; i < 6; i++)
        {
            ink.Color = i % 2 == 0 ? new(0xFFF45D48) : new(0xFFFFE28C);
            canvas.DrawRect(0, i * 50, 300, 50, ink);
        }
    }));

    private static readonly Sprite disc = new(new(200, 200, canvas =>
    {
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.DrawCircle(100, 100, 95, ink);
    }));

    private static readonly Model screen = new("Screen", kit =>
    {
        kit.Paint(0x3A5BA8).At(0, 1.5f, -.1f).Box(4, 2.6f, .3f, .12f);
        // Maps the front of the box to the whole picture: y from .4 to 2.6 becomes 0 to 1, and x
        // from -1.8 to 1.8 becomes 1 to 0. The x runs backwards because the screen is placed with
        // a yaw of 170, which turns its positive x to the viewer's left.
        kit.Paint(0xFFFFFF, 0).Printed((place, _) => new(.5f - place.X / 3.6f, (place.Y - 1.5f) / 2.2f + .5f)).At(0, 1.5f, .06f).Box(3.6f, 2.2f, .02f, .01f);
        kit.Printed(null);
    });

    private sealed class Circling : Component
    {
        /// <summary>
        /// An ellipse around (2.2, 3), 1.3 wide to each side and 1 high; a round takes 2π / 4,
        /// about 1.6 seconds.
        /// </summary>
        protected override void Update() => Transform.LocalPosition = new(2.2f + 1.3f * MathF.Sin(Time.Now * 4), 3 + MathF.Cos(Time.Now * 4), -1);
    }

    private sealed class Skipping : Component
    {
        protected override void Update()
        {
            var rope = Get<LineRenderer>()!;
            for (int i = 0; i < rope.Count; i++)
            {
                // t goes from 0 at the first point to 1 at the last, so the rope needs at least
                // two points; a single one would give 0 / 0.
                float t = i / (rope.Count - 1f), turn = Time.Now * 5;
                // The sine of t * π is 0 at both ends, which holds them still at y = 1.6, and 1 in
                // the middle, which swings the farthest.
                rope[i] = new(-2.4f + 3 * t, 1.6f + MathF.Sin(t * MathF.PI) * 1.3f * MathF.Cos(turn), MathF.Sin(t * MathF.PI) * MathF.Sin(turn));
            }
        }
    }

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(Plants.Sunflower(), new(1.5f, 0, 3), yaw: 120);

        var mask = set.Place<SpriteMask>("Hole", new(-6, 2.2f, 0));
        mask.Sprite = disc;
        var inside = set.Place<SpriteRenderer>("Inside", new(-6, 2.2f, 0));
        (inside.Sprite, inside.Masking) = (stripes, Masking.InsideMasks);
        var outside = set.Place<SpriteRenderer>("Outside", new(-4.6f, 3.4f, .5f), yaw: 20);
        (outside.Sprite, outside.Masking, outside.Colour) = (stripes, Masking.OutsideMasks, new(1, 1, 1, .85f));

        var rope = set.Place<LineRenderer>();
        (rope.Count, rope.Width, rope.Colours) = (24, Curve.Constant(.14f), [0xD8487A, 0xFFC52B, 0x19B3A6]);
        // Skipping looks for the LineRenderer on its own object, so it has to be added to the rope
        // itself.
        rope.Transform.Add<Skipping>();

        var star = set.Place<TrailRenderer>();
        (star.Seconds, star.Width, star.Colours) = (.8f, new Curve((0, .5f), (1, 0)), [0xFFC52B, Colour.Hex(0xF45D48, 0)]);
        star.Transform.Add<Circling>();

        var eye = set.Place<Camera>("Side Camera", new(14, 4, -6));
        eye.Transform.LookAt(new(0, 1, 0));
        // The target must exist before the next line hands it to the screen's material.
        eye.Target = new(512, 320);
        set.Place(screen, new(6, 0, -1), yaw: 170).Get<MeshRenderer>()!.Set("_MainTex", eye.Target);
    }
}
