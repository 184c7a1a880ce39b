using Mabbo.Effects;

namespace Mabbo.ShoppingTrip;

/// <summary>Drops of the smoothie on the lens.</summary>
public sealed class SmoothieSplats : ScreenSplatEffect
{
    public static new readonly Template<SmoothieSplats> Template = new("Smoothie on the lens", Furnish);

    /// <summary>Their picture has shade of its own, in which a smoothie would look like mud.</summary>
    private const float brighter = 1.3f;
    /// <summary>One still sees the bowl: so far from the middle they are beside it, as a part of the overlay's width.</summary>
    private const float smaller = .45f, besideBowl = .25f;

    protected override void Awake()
    {
        base.Awake();
        foreach (var splat in splats) splat.Rect.Size *= smaller;
    }

    public override void ShowSplat()
    {
        base.ShowSplat();
        foreach (var splat in splats)
        {
            var place = splat.Rect.AnchoredPosition;
            float aside = MathF.Max(MathF.Abs(place.X), besideBowl * imageRect.Size.X);
            splat.Rect.AnchoredPosition = place with { X = MathF.CopySign(aside, place.X) };
        }
    }

    public void ChangeSplatsColor(Colour colour) => splatColor = new(colour.R * brighter, colour.G * brighter, colour.B * brighter);
}
