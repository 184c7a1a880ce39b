namespace Mabbo;

public static partial class Toys
{
    /// <summary>The rubber of a balloon with its knot, which is its lowest point. It takes its colour from the thing that shows it.</summary>
    public static readonly Model Balloon = new("Balloon", kit =>
    {
        // Round above, drawn out towards the knot.
        kit.Tinted().Paint(Palette.White, .75f).Tinted().At(0, .74f, 0).Lathe(32, [.. Enumerable.Range(0, 21).Select(i =>
        {
            float turn = MathF.PI * (i / 20f - .5f), y = MathF.Sin(turn);
            return new Vector2(.64f * MathF.Cos(turn) * (1 + .14f * y), .72f * y * (y < 0 ? 1 : .94f));
        })]);
        kit.At(0, .01f, 0).Lathe(12, [new(.03f, .05f), new(.10f, -.06f), new(.04f, -.07f)]);
    });
}
