using Mabbo.Effects;

namespace Mabbo.ShoppingTrip;

/// <summary>Drops of the smoothie on the lens.</summary>
public sealed class SmoothieSplats : ScreenSplatEffect
{
    public static new readonly Template<SmoothieSplats> Template = new("Smoothie on the lens", Furnish);

    /// <summary>Their picture has shade of its own, in which a smoothie would look like mud.</summary>
    private const float brighter = 1.3f;
    /// <summary>One still sees the bowl.</summary>
    private const float smaller = .45f;

    protected override void Awake()
    {
        base.Awake();
        foreach (var splat in imageRect.AllInChildren<Image>(withInactive: true)) splat.Rect.Size *= smaller;
    }

    public void ChangeSplatsColor(Colour colour) => splatColor = new(colour.R * brighter, colour.G * brighter, colour.B * brighter);
}
