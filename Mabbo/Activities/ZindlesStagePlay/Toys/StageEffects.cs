/*
 * Holds the recipes for the particles that toys throw: puffs, confetti, clouds and drops. Each
 * recipe first calls Burst, which sets the shape and timing they share, and then lays its own
 * colours, drag and lifetimes over that. Cloud and Drops build a new template for the colour they
 * are given.
 */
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
        puff.Colours = [Palette.White, Palette.Butter];
        puff.Drag = .9f;
        puff.Lifetime = (.4f, .7f);
        // Burst has just set this to false, so it must come after that call. Puff alone starts by
        // itself; the others wait until something plays them.
        puff.PlaysAtOnce = true;
        puff.RemovesItself = true;
    });

    public static readonly Template<ParticleSystem> Confetti = new("Confetti", (scraps, _) =>
    {
        Burst(scraps, paper, 34, speed: 8, size: (.14f, .26f), gravity: 7, angle: 26);
        scraps.Colours = party;
        scraps.Drag = .6f;
        scraps.Lifetime = (1.4f, 2.2f);
        scraps.Turn = (0, 360);
        scraps.Spin = (-400, 400);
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
        system.Mesh = one.Mesh;
        system.PlaysAtOnce = false;
        system.Loops = false;
        system.Duration = .3f;
        // Nothing trickles out between the bursts: the two below give all the particles.
        system.RateOverTime = 0;
        // The halves are whole numbers: 34 scraps come as 17 and 17, a count of 9 as 4 and 4. The
        // second burst, at .1, has to lie within the Duration of .3.
        system.Bursts = [(0, count / 2), (.1f, count / 2)];
        system.Source = Source.Ball;
        system.Reach = new(.15f);
        // The given speed is the upper end: Confetti's 8 gives speeds from 4 to 8.
        system.Speed = (speed * .5f, speed);
        system.Angle = angle;
        system.Size = size;
        system.Gravity = gravity;
    }
}
