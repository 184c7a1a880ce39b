namespace Mabbo.KitchenFun;

/// <summary>Food as it lies on a plate, seen from above: it faces +z. Faces can be made of it.</summary>
public static partial class FlatFoods
{
    private const uint bread = 0xFFE7B8, crust = 0xC98443, cream = 0xFFF4DC;

    /// <summary>A round flat thing on top of what lies there already.</summary>
    private static ModelKit Disc(this ModelKit kit, float radius, float depth, float x = 0, float y = 0, float z = 0, float bevel = .06f) =>
        kit.At(x, y, z).Extrude(Outline.Circle(radius, 44), depth, bevel, 4);

    /// <summary>What light does to something wet.</summary>
    private static ModelKit Gleam(this ModelKit kit, float x, float y, float z, float size, float roll = 30) => kit.Paint(Palette.White, 1).At(x, y, z, roll: roll).Ball(size, size * .4f, .03f, 4);

    private static IEnumerable<(Vector2 Way, float Turn)> Round(int count, float start = 0) =>
        Enumerable.Range(0, count).Select(i => (Outline.Angle(i * MathF.Tau / count + start), i * 360f / count + start * Motion.RadiansToDegrees));
}
