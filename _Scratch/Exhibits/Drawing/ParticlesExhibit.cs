/*
 * Build places five particle systems side by side and sets each one up by its properties. Smoke,
 * fountain and ring throw the meshes of small models, the glitter a drawn picture, and the
 * confetti comes from a ready template. Nothing here runs per frame.
 */
using Mabbo.Effects;
using SkiaSharp;

namespace Mabbo.Scratch;

/// <summary>Particles, from left to right: smoke, a fountain, confetti, flat sparkles, a ring that goes round.</summary>
public sealed class ParticlesExhibit : Exhibit
{
    /// <summary>
    /// Three overlapping balls make one lumpy mesh; the model itself is not placed, only its mesh
    /// is used.
    /// </summary>
    private static readonly Model puff = new("Puff", kit => kit.Tinted().Ball(.5f, 3).At(.3f, -.2f, .1f).Ball(.33f, 3).At(-.33f, -.18f, 0).Ball(.35f, 3));
    private static readonly Model drop = new("Drop", kit => kit.Tinted().Ball(.5f, 3));

    private static readonly Picture sparkle = new(64, 64, canvas =>
    {
        using var ink = new SKPaint { IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(new(32, 32), 30, [SKColors.White, SKColors.Transparent], SKShaderTileMode.Clamp) };
        // Two narrow ovals cross into a star, and the gradient of radius 30 lets their points, 31
        // from the middle, fade out completely.
        canvas.DrawOval(32, 32, 31, 5, ink);
        canvas.DrawOval(32, 32, 5, 31, ink);
    });

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);

        var smoke = set.Place<ParticleSystem>("Smoke", new(-7, .3f, 0));
        smoke.Mesh = puff.Mesh;
        // At 3 per second and 3 seconds of life, about nine puffs are in the air at once.
        smoke.RateOverTime = 3;
        smoke.Lifetime = 3;
        smoke.Speed = 1.4f;
        smoke.Size = (.6f, 1.1f);
        smoke.StartColour = 0xD8D4EC;

        var fountain = set.Place<ParticleSystem>("Fountain", new(-3, .3f, 0));
        fountain.Mesh = drop.Mesh;
        fountain.RateOverTime = 60;
        fountain.Lifetime = 1.4f;
        fountain.Speed = (6, 7);
        fountain.Size = (.15f, .3f);
        // A drop thrown straight up at 6 to 7 rises about 1.8 to 2.5 and is back at its starting
        // height after 1.2 to 1.4 seconds, which the lifetime of 1.4 matches. Change speed,
        // gravity and lifetime together.
        fountain.Gravity = 9.8f;
        (fountain.Angle, fountain.Colours, fountain.MixesColours) = (14, [0x62BFF0, 0x9FD8F2], true);

        var confetti = set.Place(SceneEffects.Confetti, new(1, 3, 0));
        (confetti.PlaysAtOnce, confetti.Loops, confetti.Duration) = (true, true, 2.5f);

        var glitter = set.Place<ParticleSystem>("Glitter", new(4.5f, 2, 0));
        glitter.Picture = sparkle;
        glitter.RateOverTime = 12;
        glitter.Lifetime = .9f;
        glitter.Speed = .2f;
        glitter.Size = (.5f, 1.2f);
        glitter.Source = Source.Ball;
        glitter.Spin = 60;

        var ring = set.Place<ParticleSystem>("Ring", new(7.6f, .4f, 0));
        ring.Mesh = drop.Mesh;
        ring.RateOverTime = 14;
        ring.Lifetime = 1.6f;
        ring.Speed = 1;
        ring.Size = .22f;
        ring.Source = Source.Disc;
        // The 0 for y keeps the disc flat above the ground.
        ring.Reach = new(1, 0, 1);
        ring.Colours = [Palette.Pink];
    }
}
