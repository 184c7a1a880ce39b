using Mabbo.Audio;
using SkiaSharp;

namespace Mabbo.SnowDay;

/// <summary>Six kinds of snowflakes, each with a form, a colour and a note of its own.</summary>
internal static class Snowflakes
{
    private const float size = .43f, thickness = .1f;

    private static readonly Sprite halo = new(new(128, 128, canvas =>
    {
        SKColor[] outwards = [new(0x90FFFFFF), new(0x30FFFFFF), new(0x00FFFFFF)];
        using var light = new SKPaint { Shader = SKShader.CreateRadialGradient(new(64, 64), 64, outwards, [.15f, .55f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawCircle(64, 64, 64, light);
    }), dotsPerUnit: 92);

    public static readonly ITemplate<SnowflakeProp>[] All =
    [
        Of("Fern flake", 0xF4F8FF, SFX.sno_snowflake_01, kit =>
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
        Of("Sun flake", 0xFFD45C, SFX.sno_snowflake_04, kit =>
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

    /// <param name="arm">One of the six; it points up and is one unit long.</param>
    private static Template<SnowflakeProp> Of(string name, uint colour, string note, Action<ModelKit> arm)
    {
        var model = new Model(name, kit => kit.Group(Matrix4x4.CreateScale(size), () =>
        {
            kit.Paint(colour, .8f, glow: .34f);
            for (int i = 0; i < 6; i++) kit.Group(ModelKit.PlaceOf(Vector3.Zero, roll: i * 60), () => arm(kit));
            kit.Paint(Palette.Mix(colour, Palette.White, .6f), .9f, glow: .5f).At(0, 0, 0).Ball(.2f, .2f, .16f, 5);
        }));
        return new(name, (snowflake, parts) =>
        {
            snowflake.body = parts.Spot("Body");
            parts.Add(model, yaw: 180, under: snowflake.body);
            var light = parts.Add<SpriteRenderer>("Halo", new(0, 0, .16f));
            (light.Sprite, light.Colour) = (halo, Colour.Hex(colour, .5f));
            snowflake.highlightSound = parts.With<AudioPlayer>(player => player.oneshotSFX = note);
            snowflake.draggingPlane = new(0, 0, SnowflakeSequenceSet.RowsAt);
            snowflake.groundLevel = 1.6f;
            parts.With<SphereCollider>(round => (round.Radius, round.IsTrigger) = (.47f, true));
        });
    }

    private static ModelKit Bar(this ModelKit kit, float length) => kit.At(0, length / 2, 0).Box(thickness * 1.4f, length, thickness * 1.6f, thickness * .6f);

    /// <summary>Two that branch off at a height.</summary>
    private static void Twigs(this ModelKit kit, float at, float length)
    {
        foreach (int side in new[] { -1, 1 })
        {
            var way = new Vector2(side * .82f, .57f) * length / 2;
            kit.At(way.X, at + way.Y, 0, roll: -side * 55).Box(thickness * 1.2f, length, thickness * 1.4f, thickness * .5f);
        }
    }
}
