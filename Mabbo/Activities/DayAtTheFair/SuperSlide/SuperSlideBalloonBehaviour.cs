/*
 * Turns the number of balloons a rider holds into movement: two lift him, one slows a free fall,
 * none lets him drop. UpdateStateBasedOnBalloonCount picks the state and keeps the
 * clippingManager's list in step with it. A drop from high up starts the delayed Rescue, which
 * hands over to GiveBalloon. There the balloon is attached, coloured and inflated before
 * OnBalloonGiven is raised, so listeners get it finished.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>Two balloons lift a rider up to the top of the tower. Who falls from high up is given a new one on the way.</summary>
public sealed class SuperSlideBalloonBehaviour : BalloonHoldingBehavior
{
    private const float giveBalloonHeightThreshold = 8, surprise = .4f, sinking = -2;

    public SuperSlideBalloonFloatClippingManager clippingManager;
    public ITemplate<Balloon> balloonPropTemplate;
    public List<Colour> randomColors = [];
    public string ascendVO = "", spinVO = "";

    private SuperSlideTottle superSlideTottle = null!;

    /// <summary>Whoever may take it must be told of it.</summary>
    public event Action<SuperSlideBalloon>? OnBalloonGiven;

    private bool IsFallingFree => superSlideTottle.IsInAir && !superSlideTottle.IsAttached;

    protected override void Awake()
    {
        superSlideTottle = Get<SuperSlideTottle>()!;
        superSlideTottle.OnDragEnd += HandlePutDown;
        base.Awake();
        superSlideTottle.OnBalloonSpin += HandleSpin;
    }

    /// <summary>Whoever the child has put onto the tower stays there, and his balloons fly away.</summary>
    private void HandlePutDown(ITouchable _, Finger finger)
    {
        // Only a height above 8 counts as on the tower: put down at 10 with both hands full he
        // lets go, at 5 he keeps his balloons.
        if (superSlideTottle is { IsAttached: true, HasBothHandsFull: true } && Transform.Position.Y > giveBalloonHeightThreshold) superSlideTottle.LetGoOfAll();
    }

    protected override void UpdateStateBasedOnBalloonCount(int balloonCount)
    {
        var towardsChild = Motion.LookRotation(-Vector3.UnitZ);
        switch (balloonCount)
        {
            case 2:
                // He must be loose from his place before he can float. In the child's hand, or if
                // the state is refused, he is not registered and no sound is played.
                tottle.Detach();
                if (tottle.IsDragging || !tottle.TrySetState(new FloatWithBalloonState())) return;
                TriggerOnFloatBegin(tottle);
                clippingManager.RegisterBehaviour(superSlideTottle);
                Sounds.Play(SFX.daf_ascend_fast, Transform);
                Sounds.Play(ascendVO, Transform);
                break;
            case 1:
                // Taken out before the state is tried, so the manager stops moving him even when
                // he is held or standing and no fall begins.
                clippingManager.Unregister(superSlideTottle);
                if (IsFallingFree && !tottle.IsDragging && tottle.TrySetState(new FallingWithBalloonState(towardsChild, sinking)))
                    Sounds.Play(SFX.daf_falling_slow, Transform);
                break;
            case 0:
                clippingManager.Unregister(superSlideTottle);
                if (!IsFallingFree || tottle.IsDragging) return;
                tottle.TrySetState(new FallingState(towardsChild));
                // The height is measured when the last balloon goes, not after the pause: lost at
                // 9, he is still given one if he has sunk below 8 meanwhile.
                if (Transform.Position.Y > giveBalloonHeightThreshold) StartRoutine(Utils.DoAfter(surprise, Rescue));
                break;
        }
    }

    private void Rescue()
    {
        // In the .4 seconds since the loss he may have landed, been attached or been caught by a
        // finger, so both conditions are asked again.
        if (IsFallingFree && !tottle.IsDragging) GiveBalloon();
    }

    public void GiveBalloon()
    {
        var prop = (SuperSlideBalloon)Create(balloonPropTemplate, at: Transform.Position).Prop;
        prop.AddHandsOf([tottle]);
        // A free hand comes first; only if there is none is a hand that is already in use
        // considered.
        if ((tottle.GetHoldPointFor(prop, onlyIfAvailable: true) ?? tottle.GetHoldPointFor(prop, onlyIfAvailable: false)) is not { } hand) return;
        prop.AttachToPoint(hand);
        superSlideTottle.RaiseHandForBalloon(hand.HoldPosition);
        prop.randomColors = randomColors;
        prop.RandomiseColor();
        prop.Inflate();
        OnBalloonGiven?.Invoke(prop);
    }

    public void HandleSpin()
    {
        Spin();
        Sounds.Play(SFX.rem_balloon_spin, Transform);
        Sounds.Play(spinVO, Transform);
    }
}
