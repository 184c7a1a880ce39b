namespace Mabbo.DayAtTheFair;

// A striped counter with a fat glass mixer on it.
public partial class RoundWeGoSmoothieMachine
{
    private const float counterHeight = 1.7f;

    private static readonly Model look = new("Smoothie stand", kit =>
    {
        for (int i = 0; i < 7; i++) kit.Paint(i % 2 == 0 ? Palette.Coral : Palette.White, .5f).At(-1.5f + i * .5f, counterHeight / 2, 0).Box(.5f, counterHeight, 1.8f, .1f, 2);
        kit.Paint(Palette.Wood, .5f).At(0, counterHeight, 0).Box(3.9f, .22f, 2.2f, .1f, 3);
        // The mixer.
        kit.Paint(Palette.Teal, .6f).At(.75f, counterHeight + .1f, -.2f).Lathe(28, new(.85f, 0), new(.85f, .5f), new(.7f, .7f), new(0, .72f));
        kit.Paint(Palette.Ice, .9f).At(.75f, counterHeight + .8f, -.2f).Lathe(28, new(.55f, 0), new(.85f, .25f), new(.9f, 1.3f), new(.86f, 1.35f), new(0, 1.3f));
        kit.Paint(Palette.Coral, .6f).At(.75f, counterHeight + 2.1f, -.2f).Lathe(28, new(.92f, 0), new(.92f, .16f), new(.5f, .36f), new(0, .4f)).At(.75f, counterHeight + 2.62f, -.2f).Ball(.18f, 4);
    });

    public static readonly Template<RoundWeGoSmoothieMachine> Template = new("Smoothie stand", (machine, parts) =>
    {
        parts.Add(look);
        parts.With<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, 2.2f, -.2f), new(3.9f, 4.4f, 1.6f), true));
        machine.drinkSpawnAttachPoint = parts.Add<AttachPoint>("Cup's place", new(-.85f, counterHeight + .11f, .3f));
        machine.tapPlay = parts.With<RoundWeGoTapPlayDrink>();
        parts.With<BaseSeekTapAction>(way => (way.stoppingDistance, way.shouldRun, way.shouldTurnToCameraAfter) = (2.2f, true, true));
        parts.With<RoundWeGoSmoothieHoldableInteraction>();
    });

    public RoundWeGoTapPlayDrink tapPlay;
}
