/*
 * Takes a figure from a tap to a flying snowball. GrabSnowball gets a ball from the controller,
 * reserves the hand and plays the scoop; ThrowSnowball picks a target, turns to it, plays the
 * throw and lets the ball go in the middle of the swing. Between these steps the figure may be
 * dragged off or busy, so they wait with WhenIdle and check again. The fields snowball and
 * IsHoldingSnowball are set together and cleared together.
 */
namespace Mabbo.SnowDay;

/// <summary>Lets a figure scoop up snow, pick somebody and throw. A tap does one after the other.</summary>
public class BuildASnowmanSnowballThrower : Component
{
    /// <summary>
    /// The first two belong to the clips: .3 s is when the hand is down in Pick-Up-Snowball, .65 s
    /// is half of the 1.3 s of Snowball-Throw.
    /// </summary>
    private const float scoopTime = .3f, swingTime = .65f, armLift = .55f, watchTime = 1.6f;

    /// <summary>At whom it may throw.</summary>
    public List<MabboTottle> targetTottles = [];
    /// <summary>After a throw one looks there again.</summary>
    public Transform turnToTarget;
    public BuildASnowmanSnowballingController snowballingController;

    private Collider throwerCollider;
    private MabboTottle throwingTottle;
    /// <summary>
    /// Set as soon as a ball is meant for this figure, even while it is still on its way to the
    /// hand.
    /// </summary>
    private BuildASnowmanSnowball? snowball;
    private Routine? watching;

    /// <summary>
    /// Must be set before Start, which listens to it.
    /// </summary>
    public SnowballAttachPoint SnowballAttachPoint { get; set; }
    /// <summary>From the moment when a snowball is meant for it until it is thrown.</summary>
    public bool IsHoldingSnowball { get; set; }

    protected override void Start()
    {
        (throwingTottle, throwerCollider) = (Get<MabboTottle>()!, Get<Collider>()!);
        throwingTottle.OnTap += HandleTottleTap;
        SnowballAttachPoint.OnItemAttached += HandleSnowballInHand;
        SnowballAttachPoint.OnItemDetached += HandleHandEmpty;
    }

    private void HandleSnowballInHand(IAttachable item, AttachPoint hand) => throwingTottle.animator.SetRightArmLiftAmount(armLift);
    private void HandleHandEmpty(IAttachable item, AttachPoint hand) => throwingTottle.animator.SetRightArmLiftAmount(0);

    private void HandleTottleTap(ITouchable touchable)
    {
        // On a brick with an empty hand the tap is left unhandled; on a brick with a ball it
        // throws.
        if (touchable is not MabboTottle tottle || tottle.IsAttached && !IsHoldingSnowball) return;
        tottle.IsTapHandled = true;
        if (IsHoldingSnowball) ThrowSnowball();
        else GrabSnowball();
    }

    public void AssignSnowball(BuildASnowmanSnowball newSnowball)
    {
        // Does nothing if a ball is already meant for the figure or the hand is taken. The
        // reservation keeps the hand free until the ball arrives.
        if (IsHoldingSnowball || !SnowballAttachPoint.IsAvailable) return;
        SnowballAttachPoint.ReserveFor(newSnowball);
        (snowball, IsHoldingSnowball) = (newSnowball, true);
    }

    public void GrabSnowball()
    {
        // Checked before GetSnowball, so that no ball leaves the pool in vain.
        if (!SnowballAttachPoint.IsAvailable || throwingTottle.IsHoldingProp || throwingTottle.CurrentState is BuildASnowmanPickUpSnowballState) return;
        var scooped = snowballingController.GetSnowball();
        AssignSnowball(scooped);
        throwingTottle.WhenIdle(() =>
        {
            // If the scoop is refused, only the reservation goes. The figure still counts as
            // holding the ball, and ThrowAt puts it into the hand later.
            if (throwingTottle.TrySetState(new BuildASnowmanPickUpSnowballState(new IdleState())))
                StartRoutine(Utils.DoAfter(scoopTime, () => TakeUp(scooped)));
            else SnowballAttachPoint.CancelReservationFor(scooped);
        });
    }

    private void TakeUp(BuildASnowmanSnowball scooped)
    {
        Sounds.Play(SFX.sno_snow_ball_pick_up, Transform);
        // AppearIn sets full size, so growing from zero has to come after it.
        scooped.AppearIn(SnowballAttachPoint);
        scooped.GrowSnowball();
    }

    public void ThrowSnowball()
    {
        if (throwingTottle.CurrentState is not BuildASnowmanThrowSnowballState) throwingTottle.WhenIdle(TurnAndThrow);
    }

    private void TurnAndThrow()
    {
        // Without a target the ball stays, and a later tap can try again.
        if (!throwingTottle.IsVisible || GetTarget() is not { } target) return;
        throwingTottle.TurnTo(target.Transform, () => throwingTottle.WhenIdle(() => ThrowAt(target)));
    }

    private void ThrowAt(MabboTottle target)
    {
        // Asked again because the turn took time. TrySetState stands last, since it starts the
        // clip.
        if (!IsHoldingSnowball || snowball == null || !throwingTottle.TrySetState(new BuildASnowmanThrowSnowballState(new IdleState(), TurnBackAfterThrow)))
            return;
        // Taken as the swing begins: whoever walks on during the .65 s may be missed.
        var targetPosition = target.Transform.Position;
        StartRoutine(Utils.DoAfter(swingTime, () =>
        {
            // Both fields are cleared before the ball flies, so the figure can take up the next
            // one meanwhile; flying keeps this one for its return to the pool.
            if (snowball is not { } flying) return;
            (snowball, IsHoldingSnowball) = (null, false);
            // Somebody who was carried off while he scooped has it all the same.
            if (!flying.IsAttached) flying.AppearIn(SnowballAttachPoint);
            flying.Throw(targetPosition, throwerCollider, HitTottleReaction, () => snowballingController.ReturnSnowball(flying));
        }));
    }

    /// <summary>From a brick at the nearest one, from the ground at anybody; never at somebody who hangs from a finger.</summary>
    public MabboTottle? GetTarget()
    {
        // Somebody who is dragged but still on the ground remains a target.
        var candidates = targetTottles.Where(tottle => !(tottle.IsDragging && tottle.IsInAir));
        return throwingTottle.IsAttached ? candidates.MinBy(tottle => Vector3.Distance(tottle.Transform.Position, Transform.Position))
            : candidates.RandomElement();
    }

    /// <summary>Whoever stands on the ground first sees what becomes of the one who was hit.</summary>
    private void TurnBackAfterThrow() =>
        StartRoutine(ref watching, Utils.DoAfter(throwingTottle.IsAttached ? 0 : watchTime, () => throwingTottle.WhenIdle(LookAhead)));

    private void LookAhead()
    {
        // A new ball may have come while the figure was watching; then it doesn't turn away.
        if (IsHoldingSnowball) return;
        // Moved to the figure's own X, so that it looks straight ahead and not aslant.
        turnToTarget.Position = turnToTarget.Position with { X = Transform.Position.X };
        throwingTottle.TurnTo(turnToTarget);
    }

    private void HitTottleReaction(Collider hitCollider)
    {
        // Anything but a figure of this scene only makes a sound. Half of the hits make it shiver
        // and then laugh, as does any hit on a single peg; the others knock it over, and standing
        // up is chained behind the fall. A figure that is dragged or in the air refuses both.
        if (!hitCollider.TryGetComponent<BuildASnowmanTottle>(out var hit)) Sounds.Play(SFX.sno_snow_ball_hit_impact, hitCollider.Transform);
        else if (Dice.Value < .5f || hit.AttachPoint is BuildASnowmanSinglePegAttachPoint)
            hit.TrySetState(new BuildASnowmanShiverState(new IdleState(), () => hit.WhenIdle(() => hit.Laugh())));
        else hit.TrySetState(new BuildASnowmanHitFallOverState(new BuildASnowmanStandUpAfterFall(new IdleState())));
    }
}
