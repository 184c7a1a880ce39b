/*
 * Keeps about ten strokes on the water, since 1.6 appear each second and live for 6.
 */
namespace Mabbo.Effects;

public static partial class SceneEffects
{
    private static readonly Model stroke = new("Stroke", kit => kit.Paint(0xC8F4FA, .6f).At(0, 0, 0).Ball(.5f, .035f, .09f, 3).At(-.58f, 0, .2f).Ball(.2f, .025f, .06f, 2));

    /// <summary>Light strokes that drift along +x on a stretch of water.</summary>
    public static Template<ParticleSystem> Ripples(float width, float depth, float speed = 1) => new("Ripples", (strokes, _) =>
    {
        strokes.Mesh = stroke.Mesh;
        strokes.RateOverTime = 1.6f;
        strokes.Source = Source.Box;
        // Reach counts from the middle to each side, hence the halves.
        strokes.Reach = new(width / 2, 0, depth / 2);
        strokes.Direction = Vector3.UnitX;
        strokes.Angle = 0;
        strokes.Speed = speed;
        strokes.Lifetime = 6;
        strokes.Size = (.9f, 1.5f);
        // Zero at both ends: a stroke grows out of the water and shrinks back, and does not pop in
        // or out.
        strokes.SizeOverLife = new Curve((0, 0), (.5f, 1), (1, 0));
    });
}
