namespace Mabbo.DayAtTheFair;

/// <summary>What flies about when something vanishes at the stall.</summary>
public static class FlowerEffects
{
    private static readonly Model petal = new("Petal", kit => kit.Paint(Palette.White, .4f).Tinted().At(0, 0, 0).Ball(.5f, .12f, .34f, 2));

    /// <summary>Petals in one colour.</summary>
    public static Template<ParticleSystem> Petals(uint colour) => new("Petals", (petals, _) => Burst(petals, 9, [Colour.Hex(colour)]));

    /// <summary>A colourful puff, for prizes.</summary>
    public static readonly Template<ParticleSystem> Puff = new("Puff", (puff, _) =>
        Burst(puff, 26, [Colour.Hex(Palette.Sunflower), Colour.Hex(Palette.Coral), Colour.Hex(Palette.Sky), Colour.Hex(Palette.Pink), Colour.Hex(Palette.White)]));

    private static void Burst(ParticleSystem pieces, int count, Colour[] colours)
    {
        (pieces.Mesh, pieces.PlaysAtOnce, pieces.Loops, pieces.Duration, pieces.RateOverTime, pieces.Bursts) = (petal.Mesh, false, false, .3f, 0, [(0, count)]);
        (pieces.Source, pieces.Reach, pieces.Angle, pieces.Speed, pieces.Size) = (Source.Ball, new(.3f), 90, (1.4f, 3.6f), (.18f, .34f));
        (pieces.Gravity, pieces.Lifetime, pieces.Spin, pieces.SizeOverLife, pieces.Colours) = (5, (.6f, 1), (-300, 300), new Curve((0, 1), (.7f, 1), (1, 0)), colours);
    }
}
