/*
 * Builds the oven's model and, from it, a template that rocks when tapped and calls a character
 * over. The seek action remembers who was called, so that its choice between running and walking
 * can depend on what he holds.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>The oven beside the cook. Tapped, it calls him back to his place.</summary>
public static class BreakfastTimeOven
{
    /// <summary>
    /// Height of the hob: the dark disc sits .03 below it, at 1.59, and the ring right on it.
    /// </summary>
    public const float Top = 1.62f;

    private static readonly Model model = new("Oven", kit =>
    {
        kit.Paint(Palette.White).At(0, .76f, 0).Box(2.5f, 1.5f, 2.1f, .14f, 2).Paint(Palette.Silver).At(0, 1.53f, 0).Box(2.6f, .14f, 2.2f, .06f, 2);
        kit.Paint(0x4A4560).At(0, Top - .03f, 0).Cylinder(.72f, .07f, .03f, 26);
        kit.Paint(Palette.Tangerine, .6f, .5f).At(0, Top, 0).Tube(ModelKit.Ring(.5f, .5f), .045f, 6);
        kit.Paint(Palette.Coral).At(0, .60f, 1.03f).Extrude(Outline.RoundRect(2.1f, .95f, .2f), .14f, .06f);
        kit.Paint(0xFFB04A, .6f, .7f).At(0, .58f, 1.11f).Extrude(Outline.RoundRect(1.45f, .5f, .16f), .06f, .02f, 1);
        kit.Paint(Palette.Silver).At(0, .96f, 1.22f).Box(1.7f, .11f, .11f, .05f, 2);
        // Three knobs at x -.6, 0 and .6, the middle one in its own colour.
        for (int i = -1; i <= 1; i++) kit.Paint(i == 0 ? Palette.Sunflower : Palette.Coral).At(i * .6f, 1.27f, 1.05f, pitch: 90).Cylinder(.15f, .18f, .05f, 14, 2);
    });

    public static readonly Template<BaseTapPlayObject> Template = model.As<BaseTapPlayObject>((_, parts) =>
    {
        parts.With<RockingThing>(thing => (thing.tapSound, thing.lean) = (SFX.emb_clickselect_02, 2));
        parts.With<BreakfastTimeOvenSeekTapAction>(way => way.stoppingDistance = 2.4f);
        parts.With<BaseAttachPointInteraction>();
    });
}

/// <summary>Whoever is called runs, unless he has the pan in his hand.</summary>
public class BreakfastTimeOvenSeekTapAction : BaseSeekTapAction
{
    private TapPlayTottleBehaviour? seekingTottle;

    public override void PerformTapAction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        // Set before the base call, because ShouldRun gets no argument and would otherwise judge
        // by whoever was called before.
        seekingTottle = tottle;
        base.PerformTapAction(tappedObject, tottle);
    }

    /// <summary>
    /// Before the first call the base decides; after it, false only for a BreakfastTimeTottle with
    /// the pan in hand.
    /// </summary>
    public override bool ShouldRun() => seekingTottle == null ? base.ShouldRun() : seekingTottle.Tottle is not BreakfastTimeTottle { IsHoldingFryingPan: true };
}
