using Mabbo.Materials;
using Mabbo.Touchables;
using Mabbo.Touchables.Decorators;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A fat knob in a slot. The screen is the measure of its strategies, the slot that of the eye: this keeps both together.</summary>
[Order(-10)]
public sealed class SoundBoardSlider : Component
{
    /// <summary>From the middle of the slot to where the knob stops.</summary>
    public const float REACH = 1.25f;

    private static readonly Model knob = new("Slider", kit =>
    {
        kit.Paint(Palette.White, .75f).Tinted().At(0, 0, -.34f).Box(1.25f, .72f, .6f, .28f, 5);
        kit.Paint(Palette.White, .6f).AsDetail();
        foreach (int row in new[] { -1, 0, 1 }) kit.At(0, row * .15f, -.64f).Box(.62f, .07f, .06f, .03f, 2);
    });

    /// <summary>Its place is the middle of the slot.</summary>
    public static Template<StrategyTouchable> Of(string name, uint colour) => new(name, (slider, parts) =>
    {
        parts.Add(knob).Add<VantroPlasticMaterial>(plastic => plastic.color = colour);
        parts.SolidBox(new(0, 0, -.4f), new(1.5f, 1.1f, .9f));
        slider.tappingStrategy = parts.With<SillySoundsSliderTapStrategy>();
        slider.draggingStrategy = parts.With<SillySoundsSliderDraggingStrategy>();
        slider.touchStrategy = slider.longPressStrategy = parts.With<NullTouchStrategy>();
        slider.swipeStrategy = parts.With<NullSwipeStrategy>();
        parts.With<SlideOnDragDecorator>();
        parts.With<SoundBoardSlider>();
    });

    private Vector3 middle;

    /// <summary>0 at the bottom, 1 at the top.</summary>
    public float Value => (Transform.Position.Y - middle.Y) / (2 * REACH) + .5f;

    protected override void Awake() => middle = Transform.Position;
    protected override void Start() => Measure();
    protected override void Update() => Measure();

    private void Measure()
    {
        float lower = Camera.Main.WorldToViewport(middle - Vector3.UnitY * REACH).Y, upper = Camera.Main.WorldToViewport(middle + Vector3.UnitY * REACH).Y;
        var (drag, tap) = (Get<SlideOnDragDecorator>()!, Get<SillySoundsSliderTapStrategy>()!);
        drag.viewPortLowerBound = tap.viewPortLowerBound = lower;
        drag.viewPortUpperBound = tap.viewPortUpperBound = upper;
    }
}
