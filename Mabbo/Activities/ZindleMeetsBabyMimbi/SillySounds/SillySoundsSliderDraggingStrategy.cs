using Mabbo.Touchables;
using Mabbo.Touchables.Decorators;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A slider in the child's hand: it rattles along its slot and rings once at either end.</summary>
public class SillySoundsSliderDraggingStrategy : AbstractDraggingStrategy
{
    private SlideOnDragDecorator slideOnDragDecorator = null!;
    private bool hasQuePlayed;

    /// <summary>Where the slider is: 0 at the bottom, 1 at the top.</summary>
    public new event Action<float>? OnDrag;

    protected override void Awake() => slideOnDragDecorator = Get<SlideOnDragDecorator>()!;

    public override void Begin(Finger finger)
    {
        Get<SillySoundsSliderTapStrategy>()?.StopGliding();
        Sounds.Play(SFX.vyb_soundboard_fader_drag_loop);
    }

    public override void End(Finger finger) => Sounds.Stop(SFX.vyb_soundboard_fader_drag_loop);

    public override void Execute(Finger finger)
    {
        float value = slideOnDragDecorator.Value;
        OnDrag?.Invoke(value);
        bool isAtTop = MathF.Abs(1 - value) < 1e-6f, isAtBottom = MathF.Abs(value) < 1e-6f;
        if ((isAtTop || isAtBottom) && !hasQuePlayed) Sounds.Play(isAtTop ? SFX.vyb_soundboard_fader_reach_top : SFX.vyb_soundboard_fader_reach_bot);
        hasQuePlayed = isAtTop || isAtBottom;
    }
}
