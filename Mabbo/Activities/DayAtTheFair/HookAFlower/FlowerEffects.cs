/*
 * Builds one-shot particle bursts from a single small mesh. Both templates go through one helper,
 * which gives them the same motion and lifetime, and differ only in the number of pieces and the
 * colours.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>What flies about when something vanishes at the stall.</summary>
public static class FlowerEffects
{
    private static readonly Model petal = new("Petal", kit => kit.Paint(Palette.White, .4f).Tinted().At(0, 0, 0).Ball(.5f, .12f, .34f, 2));

    /// <summary>Petals in one colour.</summary>
    public static Template<ParticleSystem> Petals(uint colour) => new("Petals", (petals, _) => Burst(petals, 9, [Colour.Hex(colour)]));

    /// <summary>A colourful puff, for prizes.</summary>
    public static readonly Template<ParticleSystem> Puff = new("Puff", (puff, _) =>
        Burst(puff, 26, [Colour.Hex(Palette.Sunflower), Colour.Hex(Palette.Coral), Colour.Hex(Palette.Sky), Colour.Hex(Palette.Pink),
            Colour.Hex(Palette.White)]));

    private static void Burst(ParticleSystem pieces, int count, Colour[] colours)
    {
        pieces.Mesh = petal.Mesh;
        pieces.PlaysAtOnce = false;
        pieces.Loops = false;
        pieces.Duration = .3f;
        // With no steady rate, all the pieces come from the one burst at time 0, once the system
        // is told to play.
        pieces.RateOverTime = 0;
        pieces.Bursts = [(0, count)];
        pieces.Source = Source.Ball;
        pieces.Reach = new(.3f);
        pieces.Angle = 90;
        pieces.Speed = (1.4f, 3.6f);
        pieces.Size = (.18f, .34f);
        pieces.Gravity = 5;
        pieces.Lifetime = (.6f, 1);
        pieces.Spin = (-300, 300);
        // A piece keeps its full size for 70% of its life and then shrinks to nothing, so that it
        // doesn't pop out of sight.
        pieces.SizeOverLife = new Curve((0, 1), (.7f, 1), (1, 0));
        pieces.Colours = colours;
    }
}
