/*
 * Four drinks stand in a row, bottles and glasses in turn. Each is a Sipping component that owns a
 * vessel and the Drink inside it: Start fills the vessel, and taps sip from it until the drink
 * reports that it is consumed.
 */
namespace Mabbo.Scratch;

/// <summary>Each tap takes a sip; an empty glass or bottle is filled again.</summary>
public sealed class DrinksExhibit : Exhibit
{
    private sealed class Sipping : AbstractTappable
    {
        public DrinkVessel vessel;
        public Colour colour, froth;

        protected override void Start() => vessel.Fill(colour, froth, seconds: 2);

        protected override void HandleTap()
        {
            var drink = vessel.drink!;
            if (drink.IsConsumed)
            {
                // The count goes back to 0 before the refill, or the next tap would find the drink
                // consumed still. This tap only fills and takes no sip. Start doubles as the
                // refill, so whatever is added to it runs here too.
                drink.NumDrinksTaken = 0;
                Start();
                return;
            }
            drink.Sip();
            drink.NumDrinksTaken++;
        }
    }

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 3.2f, -9), lookAt: new(0, 1, 0), fieldOfView: 32);
        set.Place(Meadow.Ground);
        uint[] colours = [0xFF8FAE, 0xFFB33E, 0x9B7FE0, 0x7CCB5F];
        for (int i = 0; i < colours.Length; i++)
        {
            var (vessel, colour) = (i % 2 == 0 ? DrinkVessel.Bottle : DrinkVessel.Glass, colours[i]);
            set.Place(new Template<Sipping>($"Drink {i + 1}", (sipping, parts) =>
            {
                // HandleTap and Start count on the vessel and its drink being joined here.
                sipping.vessel = parts.Add(vessel);
                sipping.vessel.drink = parts.With<Drink>(drink => drink.numDrinksRequiredToConsume = 3);
                (sipping.colour, sipping.froth) = (Colour.Hex(colour), Colour.Hex(Palette.Mix(colour, Palette.White, .6f)));
                parts.SolidBox(new(0, .7f, 0), new(.9f, 1.4f, .9f));
            }), new(i * 1.3f - 1.95f, 0, 0), yaw: 180);
        }
    }
}
