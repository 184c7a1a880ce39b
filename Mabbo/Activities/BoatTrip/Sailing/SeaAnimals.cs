/*
 * Shapes the three animals and pairs each with its leap and its sound. The models are built from
 * balls and tubes around the water line at 0, with the head at +z, and a loop over side -1 and 1
 * mirrors fins, eyes and cheeks. SeaAnimal.Of turns a model into a template, which the sets place,
 * and SeaAnimal plays the trick with the numbers given here.
 */
namespace Mabbo.BoatTrip;

/// <summary>Who lives in the sea. All of them swim along +z, half in the water.</summary>
public static class SeaAnimals
{
    private static readonly Model dolphin = new("Dolphin", kit =>
    {
        // The body is thin at the tail, about .19, thickest in the middle at .54, and .22 at the
        // head. The sine is taken from .06 to .92 of a half turn, so it stays above zero: a power
        // of .85 of a negative number would be NaN.
        kit.Paint(0x5C93D6, .6f).At(0, 0, 0).Tube(ModelKit.Path(14, t => new(0, .10f + .34f * MathF.Sin(MathF.PI * t), -1.35f + 2.6f * t)), t => .08f + .46f * MathF.Pow(MathF.Sin(MathF.PI * (.06f + .86f * t)), .85f), 16, 4);
        kit.Paint(0xEAF4FB, .5f).At(0, -.05f, .28f).Ball(.36f, .30f, .85f, 5);
        kit.Paint(0x5C93D6, .6f).At(0, .16f, 1.40f).Ball(.15f, .11f, .34f, 4);
        // No new paint: the back fin keeps the blue of the snout.
        kit.At(0, .78f, -.12f, pitch: -34).Ball(.08f, .34f, .20f, 4);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(0x5C93D6, .6f).At(side * .52f, .02f, .35f, yaw: side * 28, roll: -side * 32).Ball(.34f, .06f, .16f, 4).At(side * .24f, .12f, -1.5f, yaw: -side * 32).Ball(.30f, .06f, .16f, 4)
                .Paint(Palette.Cocoa).At(side * .37f, .36f, .95f).Ball(.05f, .07f, .06f, 3).Paint(Palette.Rose, .2f).At(side * .40f, .22f, .86f).Ball(.04f, .05f, .07f, 2);
    });

    private static readonly Model whale = new("Whale", kit =>
    {
        // At z .5 this back is about 1.2 high, just where SeaAnimal.Of puts the fountain. Whoever
        // changes the body must look at that place too.
        kit.Paint(0x4A78C4, .5f).At(0, .2f, 0).Ball(1.15f, 1.05f, 1.7f, 8);
        kit.Paint(0xEAF4FB, .4f).At(0, -.12f, .42f).Ball(1.04f, .86f, 1.42f, 7);
        kit.Paint(0x4A78C4, .5f).At(0, 0, 0).Tube(ModelKit.Curve(new(0, .3f, -1.2f), new(0, .2f, -2.2f), new(0, 1.3f, -2.5f), 8), t => .6f - .42f * t, 12, 3);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(0x4A78C4, .5f).At(side * .40f, 1.42f, -2.5f, roll: side * 24).Ball(.50f, .12f, .26f, 4).At(side * 1.2f, -.1f, .3f, roll: -side * 30).Ball(.5f, .1f, .26f, 4)
                .Paint(Palette.Cocoa).At(side * .90f, .54f, .90f, yaw: side * 65).Ball(.10f, .13f, .05f, 3).Paint(Palette.Rose, .2f).At(side * 1.03f, .26f, .74f, yaw: side * 70).Ball(.12f, .08f, .05f, 3);
        kit.Paint(Palette.Cocoa).At(0, .12f, 1.64f).Tube(ModelKit.Curve(new(-.35f, .10f, -.08f), new(0, -.14f, .12f), new(.35f, .10f, -.08f), 8), .035f, 6);
    });

    private static readonly Model turtle = new("Turtle", kit =>
    {
        kit.Paint(Palette.Fern, .5f).At(0, .16f, 0).Ball(.78f, .52f, .92f, 7).Paint(Palette.Butter, .3f).At(0, .06f, 0).Ball(.84f, .22f, .98f, 6);
        kit.Paint(Palette.Leaf, .5f);
        foreach (var (x, z) in new[] { (0, 0), (.38f, .28f), (-.38f, .28f), (.38f, -.32f), (-.38f, -.32f), (0, .58f), (0, -.6f) }) kit.At(x * .95f, .58f - .32f * (x * x + z * z), z * .95f).Ball(.19f, .08f, .19f, 3);
        kit.Paint(0x9CCB7A, .4f).At(0, .36f, 1.18f).Ball(.33f, .31f, .36f, 6);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(0x9CCB7A, .4f).At(side * .86f, .04f, .5f, yaw: side * 26, roll: -side * 14).Ball(.46f, .07f, .22f, 4).At(side * .62f, .02f, -.86f, yaw: -side * 34).Ball(.28f, .06f, .18f, 4)
                .Paint(Palette.Cocoa).At(side * .17f, .46f, 1.46f).Ball(.05f, .07f, .04f, 3).Paint(Palette.Rose, .2f).At(side * .26f, .32f, 1.40f).Ball(.06f, .05f, .05f, 2);
    });

    /// <summary>
    /// The templates must stay below the models: static fields are filled from top to bottom, and
    /// Of reads the model's name at once.
    /// </summary>
    public static readonly Template<SeaAnimal> Dolphin =
        SeaAnimal.Of(dolphin, new(Height: 2.3f, Way: 3.6f, Steepness: 52, Seconds: 1.15f), SFX.emb_water_splash_medium);
    /// <summary>
    /// With no way to go it rises and sinks on the spot, and SeaAnimal leaves out the swim back.
    /// </summary>
    public static readonly Template<SeaAnimal> Whale =
        SeaAnimal.Of(whale, new(Height: .55f, Way: 0, Steepness: 9, Seconds: 2.2f), SFX.emb_water_splash_big, spouts: true);
    public static readonly Template<SeaAnimal> Turtle =
        SeaAnimal.Of(turtle, new(Height: .9f, Way: 1.6f, Steepness: 30, Seconds: 1.1f), SFX.emb_water_splash_small);
}
