using Mabbo.Effects;

namespace Mabbo.ShoppingTrip;

/// <summary>Drops of the smoothie on the lens.</summary>
public sealed class SmoothieSplats : ScreenSplatEffect
{
    public static new readonly Template<SmoothieSplats> Template = new("Smoothie on the lens", Furnish);

    public void ChangeSplatsColor(Colour colour) => splatColor = colour;
}
