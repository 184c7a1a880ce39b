/*
 * Holds the particle templates for loose snow around stamps and fingers, and one for glints of
 * light. The snow templates first call Loose, directly or through Burst, for the shared mesh and
 * the default motion, and then overwrite what differs; so that call must stay on top. Apart from
 * Farewell, the snow systems wait until somebody plays them.
 */
using SkiaSharp;

namespace Mabbo.SnowDay;

/// <summary>Loose snow: it is squeezed out, thrown up, and blown away.</summary>
internal static class SnowStampsEffects
{
    private static readonly Model crumb = new("Crumb of snow", kit => kit.Paint(Palette.Snow, .2f).Ball(.5f, 2).At(.3f, -.2f, .1f).Ball(.34f, 2));

    /// <summary>Around a stamp that prints.</summary>
    public static readonly Template<ParticleSystem> Squeezed = new("Squeezed snow", (snow, _) =>
    {
        Loose(snow);
        (snow.RateOverTime, snow.Duration, snow.Loops) = (46, 1, true);
        (snow.Source, snow.Reach, snow.Speed) = (Source.Ball, new(.9f, .9f, .1f), (.8f, 2.2f));
    });

    /// <summary>Under a finger tip.</summary>
    public static readonly Template<ParticleSystem> Puff = new("Puff of snow", (snow, _) => Burst(snow));

    /// <summary>Around a stamp that goes back into the tray.</summary>
    public static readonly Template<ParticleSystem> Farewell = new("Farewell", (snow, _) =>
    {
        Burst(snow);
        (snow.PlaysAtOnce, snow.RemovesItself) = (true, true);
    });

    /// <summary>Sunlight on single crystals, here and there.</summary>
    public static readonly Template<ParticleSystem> Glints = new("Glints", (glints, _) =>
    {
        glints.Picture = glint;
        glints.Source = Source.Box;
        glints.Reach = new(8, 4.4f, 0);
        glints.Speed = 0;
        // Five a second, living 1.25 on average, make about six glints at a time.
        glints.RateOverTime = 5;
        glints.Lifetime = (.9f, 1.6f);
        glints.Size = (.28f, .7f);
        glints.Spin = (-50, 50);
        glints.SizeOverLife = new((0, 0), (.5f, 1), (1, 0));
    });

    private static readonly Picture glint = new(64, 64, canvas =>
    {
        using var light = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var star = new SKPathBuilder();
        for (int i = 0; i < 8; i++)
        {
            // Even corners reach out 31 dots and odd ones only 7, which gives a star of four
            // points; the edge is 32 away, so one dot is left for smoothing.
            var point = new Vector2(32) + Outline.Angle(i * MathF.PI / 4) * (i % 2 == 0 ? 31 : 7);
            if (i == 0) star.MoveTo(point.X, point.Y);
            else star.LineTo(point.X, point.Y);
        }
        using var shape = star.Detach();
        canvas.DrawPath(shape, light);
    });

    /// <summary>Beside a finger that draws.</summary>
    public static readonly Template<ParticleSystem> ThrownUp = new("Thrown up snow", (snow, _) =>
    {
        Loose(snow);
        snow.RateOverTime = 4;
        // Comes on top of the steady flow: a finger that moves 3 units throws up about 15 more
        // crumbs, one at rest only the 4 a second.
        snow.RateOverDistance = 5;
        snow.Size = (.07f, .17f);
        snow.Speed = (.8f, 2);
    });

    /// <summary>From the left over the whole field.</summary>
    public static readonly Template<ParticleSystem> Gust = new("Gust of snow", (snow, _) =>
    {
        Loose(snow);
        snow.Transform.Layer = Layers.OverInterface;
        snow.Source = Source.Box;
        snow.Reach = new(1, 4.6f, .4f);
        snow.Direction = Vector3.UnitX;
        snow.Angle = 9;
        snow.RateOverTime = 150;
        // With the lifetime below, a crumb covers about 15 * 1.1 = 16.5 to 24 * 1.5 = 36 units,
        // enough for the 16.1 of open snow in SnowField.
        snow.Speed = (15, 24);
        snow.Gravity = 1;
        snow.Size = (.1f, .5f);
        snow.Lifetime = (1.1f, 1.5f);
    });

    private static void Burst(ParticleSystem snow)
    {
        Loose(snow);
        snow.Loops = false;
        snow.Duration = .2f;
        snow.RateOverTime = 0;
        // All 14 crumbs come at time 0, as the steady rate is off.
        snow.Bursts = [(0, 14)];
        snow.Speed = (1.2f, 3);
    }

    private static void Loose(ParticleSystem snow)
    {
        snow.Mesh = crumb.Mesh;
        snow.PlaysAtOnce = false;
        // Half a turn to each side lets crumbs fly in all directions, until a template narrows it
        // as Gust does.
        snow.Angle = 180;
        snow.Gravity = 4;
        (snow.Size, snow.Lifetime, snow.Spin) = ((.08f, .22f), (.4f, .8f), (-200, 200));
    }
}
