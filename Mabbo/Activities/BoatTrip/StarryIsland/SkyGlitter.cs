namespace Mabbo.BoatTrip;

/// <summary>Little lights that a finger or a shooting star leaves in the sky.</summary>
public static class SkyGlitter
{
    private static readonly Model glint = new("Glint", kit => kit.Paint(Palette.Butter, .6f, glow: .9f).Tinted().At(0, 0, 0).Extrude(Outline.Star(.5f), .12f, .04f, 1));

    /// <summary>Follows its thing.</summary>
    public static readonly Template<ParticleSystem> Trail = new("Glitter trail", (trail, _) =>
    {
        Twinkle(trail);
        (trail.RateOverTime, trail.RateOverDistance, trail.Speed, trail.Angle) = (8, 7, (.05f, .3f), 180);
        (trail.Size, trail.Lifetime) = ((.06f, .14f), (.6f, 1.2f));
    });

    /// <summary>Bursts out of a star that has been joined.</summary>
    public static readonly Template<ParticleSystem> Burst = new("Glitter", (burst, _) =>
    {
        Twinkle(burst);
        (burst.Bursts, burst.RateOverTime, burst.Loops, burst.Duration) = ([(0, 14)], 0, false, .1f);
        (burst.Speed, burst.Angle, burst.Drag, burst.Size, burst.Lifetime) = ((.7f, 1.8f), 180, .8f, (.08f, .18f), (.6f, 1.1f));
    });

    private static void Twinkle(ParticleSystem lights)
    {
        (lights.Mesh, lights.PlaysAtOnce, lights.Colours) = (glint.Mesh, false, [Palette.Butter, Palette.White, Palette.Pink, Palette.Sky]);
        (lights.Turn, lights.Spin, lights.Gravity) = ((0, 90), (-120, 120), .25f);
    }
}
