namespace Mabbo.BirthdayParty;

/// <summary>What may be in it? Shakes the present beside the ear, until somebody takes it away.</summary>
public sealed class ShakePresentState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("ShakingPresent", "ShakePresent") { EndsIdling = true }, nextState, doOnComplete, doAlways)
{
    protected override void HandleEnter()
    {
        base.HandleEnter();
        Sounds.Play(SFX.ywj_present_shaking, tottle);
    }

    protected override void HandleItemDraggedOff(Finger? touchData, float eventValue)
    {
        if (!tottle.IsDragging && !tottle.IsInAir) BreakOff();
        base.HandleItemDraggedOff(touchData, eventValue);
    }
}
