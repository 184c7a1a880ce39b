/*
 * Holds the shared models and templates for crumbs at a mouth and star rings over a head. The
 * templates only set things up: crumbs wait until FoodParticles gives them colours and a speed and
 * plays them, and the rings hang under one spot that DizzyHeadRings receives.
 */
namespace Mabbo.Effects;

/// <summary>Small things that fly around figures.</summary>
public static class FigureEffects
{
    private static readonly Model crumb = new("Crumb", kit => kit.Tinted().Box(1, .8f, .9f, .25f));

    private static readonly Model dizzyRing = new("Dizzy ring", kit =>
    {
        const int stars = 4;
        kit.Paint(Palette.Butter, gloss: .6f, glow: .25f).Tube(ModelKit.Ring(.72f, .72f, steps: 24), .035f, sides: 6);
        for (int i = 0; i < stars; i++)
        {
            float turn = i * MathF.Tau / stars;
            // Yaw runs against the turn so that a star faces outwards: star 0 at +x has yaw 90,
            // star 1 at +z has 0. An odd number of stars would put two Sunflower ones side by
            // side.
            kit.At(MathF.Cos(turn) * .72f, 0, MathF.Sin(turn) * .72f, yaw: 90 - turn * Motion.RadiansToDegrees)
                .Paint(i % 2 == 0 ? Palette.Sunflower : Palette.Tangerine, gloss: .7f, glow: .3f).Extrude(Outline.Star(.2f), .09f, .03f);
        }
    });

    /// <summary>At the mouth of whoever eats or drinks.</summary>
    public static readonly Template<FoodParticles> Crumbs = new("Crumbs", (_, parts) => parts.With<ParticleSystem>(crumbs =>
    {
        crumbs.Mesh = crumb.Mesh;
        crumbs.PlaysAtOnce = false;
        crumbs.Loops = false;
        crumbs.Duration = .1f;
        // No steady stream: the one burst of 12 at time 0 is all that a play gives.
        crumbs.RateOverTime = 0;
        crumbs.Bursts = [(0, 12)];
        crumbs.Lifetime = (.45f, .8f);
        crumbs.Size = (.07f, .15f);
        crumbs.Spin = (-400, 400);
        (crumbs.Direction, crumbs.Angle, crumbs.Gravity) = (new(0, .35f, 1), 45, 14);
    }));

    /// <summary>Two rings of stars that wheel over a head.</summary>
    public static readonly Template<DizzyHeadRings> DizzyRings = new("Dizzy rings", (rings, parts) =>
    {
        rings.effectObject = parts.Spot("Rings");
        parts.Add(dizzyRing, under: rings.effectObject);
        parts.Add(dizzyRing, new(0, .22f, 0), yaw: 45, scale: .7f, under: rings.effectObject);
    });
}
