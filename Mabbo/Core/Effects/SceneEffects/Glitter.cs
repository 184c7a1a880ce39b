/*
 * Makes the stars around rewards: Glitter bursts and goes on, GlitterTrail sheds stars along a
 * path. Both call Twinkle first for mesh, colours and layer, then set their own amounts.
 */
namespace Mabbo.Effects;

public static partial class SceneEffects
{
    /// <summary>
    /// Eight corners, 45 degrees apart, with radii .5 and .2 in turn, give a star of four points.
    /// </summary>
    private static readonly Model glint = new("Glint", kit => kit.Paint(Palette.Butter, .6f, glow: .7f).Tinted()
        .Extrude([.. Enumerable.Range(0, 8).Select(i => (i % 2 == 0 ? .5f : .2f) * Outline.Angle(i * MathF.PI / 4))], .12f, .04f, 1));

    /// <summary>Little stars that burst out around a reward and go on twinkling, seen before all buttons.</summary>
    public static readonly Template<ParticleSystem> Glitter = new("Glitter", (glitter, _) =>
    {
        Twinkle(glitter);
        glitter.Bursts = [(0, 26)];
        // Keeps new stars coming after the 26 of the burst.
        glitter.RateOverTime = 9;
        glitter.Speed = (2.2f, 5);
        glitter.Angle = 180;
        glitter.Drag = .8f;
        (glitter.Size, glitter.Lifetime) = ((.18f, .42f), (.9f, 1.6f));
    });

    /// <summary>What a reward leaves behind on its way.</summary>
    public static readonly Template<ParticleSystem> GlitterTrail = new("Glitter trail", (trail, _) =>
    {
        Twinkle(trail);
        // Only movement makes stars: 10 units of way give about 22, and standing still gives none.
        trail.RateOverTime = 0;
        trail.RateOverDistance = 2.2f;
        trail.Speed = (.2f, .7f);
        trail.Angle = 180;
        (trail.Size, trail.Lifetime) = ((.14f, .3f), (.6f, 1.1f));
    });

    private static void Twinkle(ParticleSystem stars)
    {
        stars.Transform.Layer = Layers.OverInterface;
        (stars.Mesh, stars.Colours) = (glint.Mesh, [Palette.Butter, Palette.White, Palette.Pink, Palette.Sky]);
        (stars.Turn, stars.Spin, stars.Gravity) = ((0, 90), (-120, 120), .6f);
    }
}
