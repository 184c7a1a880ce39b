namespace Mabbo.DayAtTheFair;

// A plump beaker with cream and a straw.
public partial class RoundWeGoSplashyDrink
{
    private const int sips = 3;

    private static readonly Model drop = new("Drop", kit => kit.Paint(Palette.White, .8f).Tinted().At(0, 0, 0).Ball(.5f, 3));

    public static Template<RoundWeGoSplashyDrink> Of(string taste, uint colour, uint straw) => new($"{taste} smoothie", (cup, parts) =>
    {
        parts.Add(new Model($"{taste} smoothie", kit =>
        {
            kit.Paint(colour, .7f).At(0, 0, 0).Lathe(26, new(0, 0), new(.30f, 0), new(.34f, .06f), new(.46f, .95f), new(0, .95f));
            kit.Paint(Palette.White, .7f).At(0, .92f, 0).Lathe(26, new(.44f, 0), new(.50f, .02f), new(.50f, .10f), new(.42f, .14f), new(.34f, .34f), new(0, .44f));
            kit.Paint(straw, .6f).At(0, 0, 0).Tube([new(.05f, 1.2f, 0), new(.14f, 1.72f, 0), new(.38f, 1.82f, 0)], .06f, 8);
        }));
        cup.splashEffect = parts.Add(Drops("Splashes", colour, loops: true, rate: 14), new(0, 1.2f, 0));
        cup.spawnParticleSystem = parts.Add(Drops("Fresh", Palette.White, loops: false, rate: 40), new(0, .6f, 0));
        cup.fillingUpParticleSystem = parts.Add(Drops("Filling up", colour, loops: false, rate: 24), new(0, 1.3f, 0));
        parts.With<Drink>(drink => (drink.color1, drink.color2, drink.numDrinksRequiredToConsume) = (Colour.Hex(colour), Colour.Hex(Palette.White), sips));
        (cup.holdPosition, cup.armLiftAmount, cup.returnToOrigin) = (HoldPosition.RightHand, .5f, false);
        parts.With<BoxCollider>(box => (box.Center, box.Size) = (new(0, .65f, 0), new(.9f, 1.3f, .9f)));
        parts.With<Body>(body => (body.AngularDrag, body.Freeze) = (1.5f, Freeze.Z));
        parts.With<Physics>();
    });

    private static Template<ParticleSystem> Drops(string name, uint colour, bool loops, float rate) => new(name, (drops, _) =>
    {
        (drops.Mesh, drops.PlaysAtOnce, drops.Loops, drops.Duration, drops.RateOverTime, drops.StartColour) = (drop.Mesh, false, loops, .4f, rate, Colour.Hex(colour));
        (drops.Size, drops.Speed, drops.Angle, drops.Gravity, drops.Lifetime) = ((.08f, .18f), (1.6f, 3), 40, 9, (.4f, .7f));
    });
}
