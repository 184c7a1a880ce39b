/*
 * Floating is checked once, at the tap, before the base class frees his hands or starts a walk;
 * nothing here stops one already begun.
 */
namespace Mabbo.Input;

/// <summary>Nobody runs after a balloon that flies away.</summary>
public class BalloonSeekTapAction : BaseSeekTapAction
{
    private Balloon balloon = null!;

    protected override void Awake() => balloon = Get<Balloon>()!;

    public override void PerformTapAction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (!balloon.IsFloating) base.PerformTapAction(tappedObject, tottle);
    }
}
