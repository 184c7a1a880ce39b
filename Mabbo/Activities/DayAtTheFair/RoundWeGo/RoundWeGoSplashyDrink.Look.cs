/*
 * Builds a smoothie cup from a taste and a colour: RoundWeGoSet asks Of for one template per taste
 * and puts the cups into the machine's list. The template puts together the glass, the Drink with
 * its colours, the drops and the physics parts, which Awake then fetches with Get.
 * SpawnInSmoothieMachine fills the glass from the Drink's two colours.
 */
namespace Mabbo.DayAtTheFair;

// A glass in which one sees what is left.
public partial class RoundWeGoSplashyDrink
{
    private const int sips = 3;

    private static readonly Model drop = new("Drop", kit => kit.Paint(Palette.White, .8f).Tinted().At(0, 0, 0).Ball(.5f, 3));

    public static Template<RoundWeGoSplashyDrink> Of(string taste, uint colour) => new($"{taste} smoothie", (cup, parts) =>
    {
        cup.vessel = parts.Add(DrinkVessel.Glass, scale: 1.15f);
        cup.vessel.drink = parts.With<Drink>(drink =>
        {
            drink.color1 = Diorama.Colour.Hex(colour);
            drink.color2 = Diorama.Colour.Hex(Palette.Mix(colour, Palette.White, .6f));
            // NumDrinksTaken counts towards these three sips and goes back to 0 whenever the cup
            // is put on the counter.
            drink.numDrinksRequiredToConsume = sips;
        });
        cup.splashEffect = parts.Add(Drops("Splashes", colour, loops: true, rate: 14), new(0, .9f, 0));
        cup.spawnParticleSystem = parts.Add(Drops("Fresh", Palette.White, loops: false, rate: 40), new(0, .5f, 0));
        cup.fillingUpParticleSystem = parts.Add(Drops("Filling up", colour, loops: false, rate: 24), new(0, 1, 0));
        (cup.holdPosition, cup.armLiftAmount, cup.returnToOrigin) = (HoldPosition.RightHand, .3f, false);
        cup.roomOnGround = new(1.1f, 2.6f);
        // At full size it would cut into a child's cheek.
        parts.With<InHand>(hand => (hand.look, hand.size) = (cup.vessel, .78f));
        parts.SolidBox(new(0, .5f, 0), new(.8f, 1, .8f));
        // Wider than the solid box, 1.2 against .8, so a finger need not hit the glass exactly; as
        // a trigger it pushes nothing aside.
        parts.Add<BoxCollider>("Touch area").With(box => (box.Center, box.Size, box.IsTrigger) = (new(0, .6f, 0), new(1.2f, 1.5f, 1.2f), true));
        parts.With<Body>(body => (body.AngularDrag, body.Freeze) = (1.5f, Freeze.Z));
        parts.With<Physics>();
        parts.With<Clatter>();
        parts.With<UIBlockingProp>();
    });

    public DrinkVessel vessel;

    /// <summary>
    /// Awake fetches the Drink, so this can be read only after it.
    /// </summary>
    public Colour Colour => consumableDrink.color1;

    /// <summary>
    /// Nothing drips until Play is called. Without loop it ends after .4 seconds, so a rate of 40
    /// gives about 16 drops; with loop it goes on until Stop, as DeactivateSplash does.
    /// </summary>
    private static Template<ParticleSystem> Drops(string name, uint colour, bool loops, float rate) => new(name, (drops, _) =>
    {
        drops.Mesh = drop.Mesh;
        drops.PlaysAtOnce = false;
        drops.Loops = loops;
        drops.Duration = .4f;
        drops.RateOverTime = rate;
        drops.StartColour = Diorama.Colour.Hex(colour);
        drops.Size = (.08f, .18f);
        drops.Speed = (1.6f, 3);
        drops.Angle = 40;
        drops.Gravity = 9;
        drops.Lifetime = (.4f, .7f);
    });
}
