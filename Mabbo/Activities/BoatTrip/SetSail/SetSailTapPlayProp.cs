namespace Mabbo.BoatTrip;

/// <summary>A tap calls somebody from the quay to fetch it; if nobody is there, Zindle jumps ashore. From a full boat nobody comes.</summary>
public class SetSailTapPlayProp : BaseTapPlayObject
{
    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() =>
        Nearest(PresentTottles.Where(player => player.IsActionableState && !player.Tottle.IsAttached))
        ?? SetSailSceneController.Instance?.GetTottleForPier().Get<TapPlayTottleBehaviour>();

    protected override void HandleThisTapped(ITouchable tapped)
    {
        if (tapped.IsTouchable && SetSailSceneController.Instance is { AllItemsAboard: false }) base.HandleThisTapped(tapped);
    }
}

/// <summary>Whoever stands aboard jumps onto the quay first.</summary>
public class SetSailSeekAction : BaseSeekTapAction
{
    private const float height = 2;

    /// <summary>Where he lands.</summary>
    public Transform jumpTarget;

    public override void PerformTapAction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (tappedObject.Touchable is not SetSailProp { IsBehindPier: true }) base.PerformTapAction(tappedObject, tottle);
    }

    // The place that is handed out lasts for one jump.
    protected override (Transform Target, float Height) GetJumpTargetAndHeight(TapPlayTottleBehaviour tottle) =>
        (Scene.Create("Landing place", jumpTarget.Position), height);
}
