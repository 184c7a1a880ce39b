/*
 * Two glitter templates that share a star-shaped mesh, colours and drift through Twinkle. Trail
 * gives off glints as time passes and as it moves, while Burst throws out one handful. Neither
 * plays at once, so their holders have to start them.
 */
namespace Mabbo.BoatTrip;

/// <summary>Little lights that a finger or a shooting star leaves in the sky.</summary>
public static class SkyGlitter
{
    private static readonly Model glint = new("Glint", kit => kit.Paint(Palette.Butter, .6f, glow: .9f).Tinted().At(0, 0, 0).Extrude(Outline.Star(.5f), .12f, .04f, 1));

    /// <summary>Follows its thing.</summary>
    public static readonly Template<ParticleSystem> Trail = new("Glitter trail", (trail, _) =>
    {
        Twinkle(trail);
        // Time and distance add up: at 2 units a second it gives 8 + 2 * 7 = 22 glints a second.
        trail.RateOverTime = 8;
        trail.RateOverDistance = 7;
        trail.Speed = (.05f, .3f);
        trail.Angle = 180;
        (trail.Size, trail.Lifetime) = ((.06f, .14f), (.6f, 1.2f));
    });

    /// <summary>Bursts out of a star that has been joined.</summary>
    public static readonly Template<ParticleSystem> Burst = new("Glitter", (burst, _) =>
    {
        Twinkle(burst);
        burst.Bursts = [(0, 14)];
        // With no steady rate and no loop, the 14 glints of the burst are all that one Play gives.
        burst.RateOverTime = 0;
        burst.Loops = false;
        burst.Duration = .1f;
        burst.Speed = (.7f, 1.8f);
        burst.Angle = 180;
        burst.Drag = .8f;
        burst.Size = (.08f, .18f);
        burst.Lifetime = (.6f, 1.1f);
    });

    private static void Twinkle(ParticleSystem lights)
    {
        (lights.Mesh, lights.PlaysAtOnce, lights.Colours) = (glint.Mesh, false, [Palette.Butter, Palette.White, Palette.Pink, Palette.Sky]);
        (lights.Turn, lights.Spin, lights.Gravity) = ((0, 90), (-120, 120), .25f);
    }
}
