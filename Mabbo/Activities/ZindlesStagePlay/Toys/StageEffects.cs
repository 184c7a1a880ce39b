namespace Mabbo.ZindlesStagePlay;

/// <summary>What flies out of toys.</summary>
internal static class StageEffects
{
    private static readonly Model ball = new("Soft ball", kit => kit.Tinted().At(0, 0, 0).Ball(.5f, 3));
    private static readonly Model paper = new("Scrap of paper", kit => kit.Tinted().At(0, 0, 0).Box(1, .7f, .1f, .03f));

    private static readonly Colour[] party = [Palette.Sunflower, Palette.Coral, Palette.Teal, Palette.Berry, Palette.Sky];

    /// <summary>Something is put away.</summary>
    public static readonly Template<ParticleSystem> Puff = new("Puff", (puff, _) =>
    {
        Burst(puff, ball, 9, speed: 2.4f, size: (.3f, .7f), gravity: 0, angle: 180);
        (puff.Colours, puff.Drag, puff.Lifetime, puff.PlaysAtOnce, puff.RemovesItself) = ([Palette.White, Palette.Butter], .9f, (.4f, .7f), true, true);
    });

    public static readonly Template<ParticleSystem> Confetti = new("Confetti", (scraps, _) =>
    {
        Burst(scraps, paper, 34, speed: 8, size: (.14f, .26f), gravity: 7, angle: 26);
        (scraps.Colours, scraps.Drag, scraps.Lifetime, scraps.Turn, scraps.Spin) = (party, .6f, (1.4f, 2.2f), (0, 360), (-400, 400));
    });

    /// <summary>Light stuff that hangs in the air: flour, snow.</summary>
    public static Template<ParticleSystem> Cloud(uint colour) => new("Cloud", (cloud, _) =>
    {
        Burst(cloud, ball, 12, speed: 2.6f, size: (.16f, .5f), gravity: 1.6f, angle: 70);
        (cloud.StartColour, cloud.Drag, cloud.Lifetime) = (colour, .8f, (.7f, 1.3f));
    });

    /// <summary>Heavy stuff that falls back: paint, earth, water, cream.</summary>
    public static Template<ParticleSystem> Drops(uint colour, float speed = 5, float angle = 34) => new("Drops", (drops, _) =>
    {
        Burst(drops, ball, 16, speed, size: (.10f, .26f), gravity: 12, angle);
        (drops.StartColour, drops.Lifetime) = (colour, (.6f, 1));
    });

    private static void Burst(ParticleSystem system, Model one, int count, float speed, Spread size, float gravity, float angle)
    {
        (system.Mesh, system.PlaysAtOnce, system.Loops, system.Duration, system.RateOverTime) = (one.Mesh, false, false, .3f, 0);
        system.Bursts = [(0, count / 2), (.1f, count / 2)];
        (system.Source, system.Reach, system.Speed, system.Angle, system.Size, system.Gravity) = (Source.Ball, new(.15f), (speed * .5f, speed), angle, size, gravity);
    }
}
