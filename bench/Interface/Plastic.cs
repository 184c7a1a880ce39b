using System.Numerics;
using Diorama;
using SkiaSharp;
using static System.Numerics.Matrix4x4;

namespace Mabbo.Bench.Interface;

/// <summary>
/// The few shapes that everything touchable is made of: caps, rims, slabs and raised signs. They are given in the screen's units, built in
/// hundredths of them around their middle, x to the right, and face the viewer along z.
/// </summary>
public static class Plastic
{
    public const uint MILK = 0xFFFFFF, PAPER = 0xFFEFDC, GO = Palette.Coral, HOME = Palette.Sunflower, TOOL = Palette.Teal;
    /// <summary>Dark enough for white letters.</summary>
    public const uint YES = 0x0B7E77, NO = 0xE24934, ADULT = 0x1D2C6A;
    public const float CORNER = 56;

    private const float rim = .085f, bulge = .38f, up = .12f, down = -.14f;

    /// <summary>A round cap in a white rim, with a sign on it. When pressed, the cap sinks into the rim.</summary>
    public static void RoundButton(ModelKit kit, float size, uint colour, bool isPressed, Action<ModelKit> sign)
    {
        float radius = size / 200 - rim, cap = radius - rim * .35f, lift = isPressed ? down : up;
        Bed(kit, Outline.Circle(radius, 48));
        Vector2[] profile = [new(cap, -.25f), .. Enumerable.Range(0, 13).Select(i => Outline.Angle(i / 12f * MathF.PI / 2) * new Vector2(cap, bulge * cap))];
        kit.Paint(colour).At(CreateRotationX(MathF.PI / 2) * CreateTranslation(0, 0, lift)).Lathe(48, profile);
        kit.At(0, 0, 0).Deform(p => p with { Z = p.Z + lift + Crown(p.XY().Length()) }, () => sign(kit));

        float Crown(float distance) => bulge * cap * MathF.Sqrt(MathF.Max(0, 1 - distance * distance / cap / cap));
    }

    /// <summary>The same for longer buttons, such as answers.</summary>
    public static void LongButton(ModelKit kit, float width, float height, uint colour, bool isPressed)
    {
        float corner = MathF.Min(height, width) / 200 - rim;
        Bed(kit, Outline.RoundRect(width / 100 - 2 * rim, height / 100 - 2 * rim, corner, 12));
        Cap(kit, width - 230 * rim, height - 230 * rim, colour, isPressed ? down : up);
    }

    /// <summary>The knob lies on the side of the colour that counts.</summary>
    public static void Switch(ModelKit kit, float width, float height, bool isOn)
    {
        const float edge = .06f;
        float knob = height / 200 - edge, travel = width / 200 - edge - knob;
        var outline = Outline.RoundRect(width / 100 - 2 * edge, height / 100 - 2 * edge, knob, 12);
        kit.Paint(MILK).At(0, 0, 0).Hoop(outline, edge);
        kit.Paint(isOn ? TOOL : Palette.Sand).At(0, 0, -.1f).Extrude(outline, .10f, .02f);
        kit.Paint(MILK).At(CreateRotationX(MathF.PI / 2) * CreateTranslation(isOn ? travel : -travel, 0, .02f))
            .Lathe(36, [new(knob * .96f, -.1f), .. Enumerable.Range(0, 9).Select(i => Outline.Angle(i / 8f * MathF.PI / 2) * new Vector2(knob * .96f, .26f))]);
    }

    /// <summary>A soft cap without a rim.</summary>
    public static void Cap(ModelKit kit, float width, float height, uint colour, float lift, float corner = 1)
    {
        float round = MathF.Min(width, height) / 200 * corner;
        kit.Paint(colour, .35f).At(CreateScale(1, 1, .62f) * CreateTranslation(0, 0, lift))
            .Extrude(Outline.RoundRect(width / 100, height / 100, round, 12), .70f, MathF.Min(.30f, round * .9f), 8, back: false);
    }

    public static void Key(ModelKit kit, float size, bool isPressed) =>
        Cap(kit, size * (isPressed ? .95f : 1), size * (isPressed ? .95f : 1), isPressed ? Palette.Butter : MILK, isPressed ? -.16f : .12f, corner: .62f);

    /// <summary>A thick board with soft edges.</summary>
    public static void Slab(ModelKit kit, float width, float height, uint colour, float corner = CORNER, float x = 0, float y = 0, float z = 0) =>
        kit.Paint(colour, .18f).At(x / 100, y / 100, z).Extrude(Outline.RoundRect(width / 100, height / 100, corner / 100, 10), .30f, .10f, 4);

    private static void Bed(ModelKit kit, Vector2[] outline) => kit.Paint(MILK).At(0, 0, 0).Hoop(outline, rim).At(0, 0, -.1f).Extrude(outline, .05f, .01f);

    /// <summary>The tray: a cloud whose upper part lies beyond the edge of the screen.</summary>
    public static void Cloud(ModelKit kit, float width, float height)
    {
        using var shape = new SKPathBuilder();
        float w = width / 2, h = height / 2, end = h * .62f;
        shape.AddRoundRect(SKRect.Create(-w, h - 2 * end, width, 2 * end - 14), end, end);
        foreach (var (x, y, r) in new[] { (-.74f, -.25f, .86f), (.76f, -.30f, .80f), (-.40f, -.5f, 1f), (.40f, -.5f, 1f) }) shape.AddCircle(x * w, y * h, r * h);
        shape.AddRect(SKRect.Create(-w * .74f, -h, width * .74f, h));
        foreach (var (x, r) in new[] { (-.70f, .20f), (-.33f, .24f), (.08f, .26f), (.46f, .23f), (.76f, .17f) }) shape.AddOval(SKRect.Create(x * w - r * w, h - 70, 2 * r * w, 70));
        using var drawn = shape.Detach();
        using var whole = drawn.Simplify();
        kit.Paint(MILK, .4f).At(0, 0, 0).Extrude(Trace(whole, 9), .34f, .15f, 5);
    }

    /// <summary>Turns a painted outline into one that can be built.</summary>
    private static Vector2[] Trace(SKPath path, float step)
    {
        using var measure = new SKPathMeasure(path);
        int count = (int)(measure.Length / step);
        var line = Enumerable.Range(0, count).Select(i => measure.GetPosition(i * measure.Length / count)).Select(p => new Vector2(p.X, -p.Y) / 100).ToArray();
        float area = Enumerable.Range(0, count).Sum(i => Outline.Cross(line[i], line[(i + 1) % count]));
        return area > 0 ? line : [.. line.Reverse()];
    }
}
