/*
 * Listens to the drags of the pram and lets the baby react while it lies in there: after each
 * stretch of way it laughs, cheers or is surprised, at about equal odds, and the first of these in
 * a ride also makes its heart grow. Taking the baby out makes the next ride count anew.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby loves to be pushed about in its pram.</summary>
public sealed class EntertainingMimbiPramDragHelper : Component
{
    private const float leastWay = .75f;

    public AbstractTouchable pramTouchable;
    public EntertainingMimbiMimbi mimbi;
    public AttachPoint mimbiPramAttachPoint;
    public EntertainingMimbiHeartController heartController;

    private Vector3 previousPosition;
    /// <summary>Once in each ride.</summary>
    private bool hasMimbiHeartGrown;

    protected override void Awake()
    {
        previousPosition = Transform.Position;
        pramTouchable.OnDragUpdate += HandlePramDragUpdate;
        mimbiPramAttachPoint.OnItemDetached += HandleItemDetached;
    }

    private void HandleItemDetached(IAttachable item, AttachPoint point)
    {
        if (item == mimbi.wrapperProp) hasMimbiHeartGrown = false;
    }

    private void HandlePramDragUpdate(ITouchable touchable, Finger finger)
    {
        // The distance is straight from where it last reacted, not the way summed up: .5 to the
        // right and back again counts as 0.
        if (!mimbiPramAttachPoint.IsOccupiedBy(mimbi.wrapperProp) || Vector3.Distance(Transform.Position, previousPosition) < leastWay) return;
        previousPosition = Transform.Position;
        switch (Dice.Value)
        {
            case < .33f: mimbi.Laugh(); break;
            case < .66f: mimbi.Cheer(); break;
            default: mimbi.TrySetState(new SurpriseState(new IdleState())); break;
        }
        if (!hasMimbiHeartGrown) heartController.GrowHeart();
        hasMimbiHeartGrown = true;
    }
}
