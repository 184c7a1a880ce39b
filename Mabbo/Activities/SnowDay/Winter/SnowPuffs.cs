/*
 * Makes one burst of snow from code alone: 14 copies of a soft ball fly out at once, spin and
 * fall. Burst takes its mesh from Lump, which other snow things in this namespace use as well, so
 * a new shape for Lump shows there too.
 */
namespace Mabbo.SnowDay;

/// <summary>Snow that flies about.</summary>
public static class SnowPuffs
{
    public static readonly Model Lump = new("Lump of snow", kit => kit.Paint(Palette.Snow, .3f).At(0, 0, 0).Ball(.5f, .42f, .5f, 2));

    /// <summary>Lumps and crumbs in all directions, once for each time it is played.</summary>
    public static readonly Template<ParticleSystem> Burst = new("Burst of snow", (snow, _) =>
    {
        snow.Mesh = Lump.Mesh;
        snow.PlaysAtOnce = false;
        snow.Loops = false;
        snow.Duration = .3f;
        snow.RateOverTime = 0;
        snow.Bursts = [(0, 14)];
        snow.Source = Source.Ball;
        snow.Reach = new(.35f);
        snow.Angle = 70;
        snow.Speed = (1.6f, 4);
        snow.Size = (.12f, .32f);
        snow.Gravity = 9;
        snow.Lifetime = (.5f, .9f);
        snow.Spin = (-300, 300);
        // Full size for the first 70% of a life, then down to nothing, so no lump vanishes
        // suddenly.
        snow.SizeOverLife = new Curve((0, 1), (.7f, 1), (1, 0));
    });
}
