/*
 * Counts sips against a limit; Sip only raises OnSip and leaves NumDrinksTaken to others, so
 * DrinkVessel adds one itself.
 */
namespace Mabbo.Props;

/// <summary>Makes a prop drinkable, sip by sip.</summary>
public class Drink : AbstractTreat
{
    public int numDrinksRequiredToConsume = 1;
    public int slurpForce = 5;

    public event Action<Transform>? OnSip;

    public int NumDrinksTaken { get; set; }
    public override bool IsConsumed => NumDrinksTaken >= numDrinksRequiredToConsume;

    public virtual void Sip() => OnSip?.Invoke(Transform);
}
