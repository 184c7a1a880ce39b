using Mabbo.Cooking;

namespace Mabbo.ShoppingTrip;

/// <summary>Stirs a smoothie, and leaves upwards when all is mixed.</summary>
public sealed class SmoothieSpoon : MixingSpoon
{
    public static readonly Template<SmoothieSpoon> Template = new("Smoothie spoon", Crockery.AddSpoon);

    private const float wayOut = 3, leaving = 1;

    /// <summary>It comes back into the bowl.</summary>
    public void Reset()
    {
        Transform.Active = true;
        Tween.KillAll(this);
        Release();
    }

    public void Hide() => this.LocalMoveTo(Axis.Y, wayOut, leaving);
}
