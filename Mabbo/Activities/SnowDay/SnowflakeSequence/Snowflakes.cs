/*
 * Holds the models and effects of the snowflake game, all drawn in code. Of turns a name, a
 * colour, a note and the drawing of one arm into a flake template, repeating the arm six times
 * around the middle; Bar and Twigs draw the straight strokes. Beside the flakes stand the falling
 * snow, the glints, the burst for an accepted flake and the mark of an empty place. Static fields
 * are filled from top to bottom, so what a template draws on is declared above it.
 */
using Mabbo.Audio;
using SkiaSharp;

namespace Mabbo.SnowDay;

/// <summary>Six kinds of snowflakes, each with a form, a colour and a note of its own.</summary>
internal static class Snowflakes
{
    /// <summary>
    /// Arms are drawn one unit long and then scaled by size, so a full arm reaches .43 from the
    /// middle; thickness is measured before scaling.
    /// </summary>
    private const float size = .43f, thickness = .1f;

    /// <summary>
    /// 128 dots at 92 per unit are about 1.39 units across, so the light reaches some .27 beyond a
    /// full arm.
    /// </summary>
    private static readonly Sprite halo = new(new(128, 128, canvas =>
    {
        SKColor[] outwards = [new(0x90FFFFFF), new(0x30FFFFFF), new(0x00FFFFFF)];
        using var light = new SKPaint { Shader = SKShader.CreateRadialGradient(new(64, 64), 64, outwards, [.15f, .55f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawCircle(64, 64, 64, light);
    }), dotsPerUnit: 92);

    public static readonly ITemplate<SnowflakeProp>[] All =
    [
        Of("Fern flake", 0xFF9E5E, SFX.sno_snowflake_01, kit =>
        {
            kit.Bar(1);
            kit.Twigs(.42f, .30f);
            kit.Twigs(.68f, .22f);
        }),
        Of("Star flake", 0x4FC8FF, SFX.sno_snowflake_02, kit =>
        {
            kit.Bar(.8f);
            kit.At(0, .55f, 0).Extrude(Outline.Fillet([new(-.2f, 0), new(0, -.34f), new(.2f, 0), new(0, .45f)], .06f, 2, closed: true), .2f, .06f, 1);
        }),
        Of("Heart flake", 0xFF8FB8, SFX.sno_snowflake_03, kit =>
        {
            kit.Bar(.7f);
            kit.At(0, .76f, 0).Extrude(Outline.Heart(.25f), .22f, .06f, 1);
        }),
        Of("Sun flake", 0xFFCB3D, SFX.sno_snowflake_04, kit =>
        {
            kit.Bar(.86f);
            kit.Twigs(.46f, .22f);
            kit.At(0, .88f, 0).Ball(.16f, .16f, .12f, 4);
        }),
        Of("Ring flake", 0x6FE3BE, SFX.sno_snowflake_05, kit =>
        {
            kit.Bar(.5f);
            kit.At(0, .74f, 0).Hoop(Outline.Circle(.2f, 16), .075f, 6);
        }),
        Of("Petal flake", 0xB79BFF, SFX.sno_snowflake_06, kit =>
        {
            kit.Bar(.4f);
            kit.At(0, .62f, 0).Extrude(Outline.Oval(.19f, .38f, 16), .2f, .07f, 1);
        }),
    ];

    private static readonly Model speck = new("Little snowflake", kit =>
    {
        kit.Paint(Palette.Snow, .4f, glow: .25f);
        // Three bars through the middle, at 0, 60 and 120 degrees, make six points.
        for (int i = 0; i < 3; i++) kit.At(0, 0, 0, roll: i * 60).Box(.2f, 1, .2f, .08f);
    });

    /// <summary>The many little ones that fall all evening.</summary>
    public static readonly Template<ParticleSystem> Flurry = new("Flurry", (flurry, parts) =>
    {
        SceneEffects.Snowfall(width: 15, depth: 7).Begin(flurry, parts);
        flurry.Mesh = speck.Mesh;
        flurry.Size = (.16f, .34f);
        flurry.Spin = (-50, 50);
        flurry.Turn = (0, 60);
    });

    /// <summary>
    /// The eight corners lie 45 degrees apart, by turns .5 and .1 from the middle: a star with four
    /// points.
    /// </summary>
    private static readonly Model glint = new("Glint", kit => kit.Paint(Palette.White, .6f, glow: .95f).Tinted()
        .Extrude([.. Enumerable.Range(0, 8).Select(i => (i % 2 == 0 ? .5f : .1f) * Outline.Angle(i * MathF.PI / 4))], .06f, .02f, 1));

    /// <summary>Points of light that flash up here and there on the plastic.</summary>
    public static readonly Template<ParticleSystem> Glints = new("Glints", (glints, _) =>
    {
        (glints.Mesh, glints.Colours, glints.RateOverTime) = (glint.Mesh, [Palette.White, Palette.Butter, Palette.Ice], 7);
        (glints.Source, glints.Reach, glints.Speed) = (Source.Box, new(2.9f, 1, 0), 0);
        (glints.Size, glints.Lifetime, glints.Spin) = ((.16f, .34f), (.5f, .9f), (-90, 90));
        // Each grows to full size at 40 percent of its life and shrinks again. Seven a second,
        // living about .7 seconds, keep some five alight at a time.
        glints.SizeOverLife = new Curve((0, 0), (.4f, 1), (1, 0));
    });

    /// <summary>Bursts out of a flake that has found its place.</summary>
    public static readonly Template<ParticleSystem> Burst = new("Burst of glints", (glints, _) =>
    {
        glints.Mesh = glint.Mesh;
        glints.Colours = [Palette.White, Palette.Butter, Palette.Pink, Palette.Ice];
        // All 22 come at once and nothing after. The burst does not loop, waits to be played and
        // removes itself, so that used ones do not pile up.
        glints.Bursts = [(0, 22)];
        glints.RateOverTime = 0;
        glints.Loops = false;
        glints.Duration = .1f;
        glints.RemovesItself = true;
        glints.PlaysAtOnce = false;
        glints.Speed = (.8f, 2.4f);
        glints.Angle = 180;
        glints.Drag = .7f;
        glints.Gravity = .4f;
        (glints.Size, glints.Lifetime, glints.Spin) = ((.12f, .32f), (.6f, 1.3f), (-120, 120));
        glints.SizeOverLife = new Curve((0, 1), (.6f, 1), (1, 0));
    });

    /// <summary>A ring of light, and in it a dim dot: it shall not look like any of the flakes, for that would be an answer.</summary>
    public static Sprite Gap(uint colour, float strength) => new(new(160, 160, canvas =>
    {
        canvas.Translate(80, 80);
        // A wide soft pass at 60 percent lies under a sharp one. At strength .45 the sharp ring
        // gets alpha 114, and its dot 40 percent of that, 45.
        foreach (var (blur, width, dot, alpha) in new[] { (7f, 13f, 26f, .6f), (.6f, 6f, 15f, 1f) })
        {
            using var pen = new SKPaint
            {
                IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width,
                Color = new SKColor(colour | 0xFF000000).WithAlpha((byte)(255 * strength * alpha)),
                MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur),
            };
            // Radius 62 at 150 dots per unit is .41, close to the .4 of the slot's collider, so
            // the ring shows where a tap counts.
            canvas.DrawCircle(0, 0, 62, pen);
            (pen.Style, pen.Color) = (SKPaintStyle.Fill, pen.Color.WithAlpha((byte)(pen.Color.Alpha * .4f)));
            canvas.DrawCircle(0, 0, dot, pen);
        }
    }), dotsPerUnit: 150);

    /// <param name="arm">One of the six; it points up and is one unit long.</param>
    private static Template<SnowflakeProp> Of(string name, uint colour, string note, Action<ModelKit> arm)
    {
        var model = new Model(name, kit => kit.Group(Matrix4x4.CreateScale(size), () =>
        {
            // So high above the ground its shadow would be a riddle.
            kit.AsDetail().Paint(colour, .8f, glow: .34f);
            for (int i = 0; i < 6; i++) kit.Group(ModelKit.PlaceOf(Vector3.Zero, roll: i * 60), () => arm(kit));
            kit.Paint(Palette.Mix(colour, Palette.White, .6f), .9f, glow: .5f).At(0, 0, 0).Ball(.2f, .2f, .16f, 5);
        }));
        return new(name, (snowflake, parts) =>
        {
            snowflake.body = parts.Spot("Body");
            snowflake.look = parts.Add(model, yaw: 180, under: snowflake.body);
            var light = parts.Add<SpriteRenderer>("Halo", new(0, 0, .16f));
            (light.Sprite, light.Colour) = (halo, Colour.Hex(colour, .5f));
            snowflake.highlightSound = parts.With<AudioPlayer>(player => player.oneshotSFX = note);
            // A dragged flake keeps the depth of the slots; both take it from RowsAt.
            snowflake.draggingPlane = new(0, 0, SnowflakeSequenceSet.RowsAt);
            (snowflake.groundLevel, snowflake.returnDuration) = (1.6f, .5f);
            parts.With<SphereCollider>(round => (round.Radius, round.IsTrigger) = (.47f, true));
        });
    }

    /// <summary>
    /// Raised by half its length, so that it starts at the middle: Bar(.8) goes from 0 to .8.
    /// </summary>
    private static ModelKit Bar(this ModelKit kit, float length) => kit.At(0, length / 2, 0).Box(thickness * 1.4f, length, thickness * 1.6f, thickness * .6f);

    /// <summary>Two that branch off at a height.</summary>
    private static void Twigs(this ModelKit kit, float at, float length)
    {
        foreach (int side in new[] { -1, 1 })
        {
            // These are the sine and cosine of the 55 degrees below and must change with them.
            // Half the length along this way sets the twig's foot on the bar: length .30 at .42
            // has its middle at (.12, .51) and its tip at (.25, .59).
            var way = new Vector2(side * .82f, .57f) * length / 2;
            kit.At(way.X, at + way.Y, 0, roll: -side * 55).Box(thickness * 1.2f, length, thickness * 1.4f, thickness * .5f);
        }
    }
}
