/*
 * Gives a friend its behaviour on and around the sled: states for each stunt, a snowman costume,
 * and the hop to and from an attach point. Attaching to and detaching from the seat switch the
 * riding look, while StartSledding sets IsSledding, which decides whether Celebrate and Laugh use
 * their sled states. After a ride JumpOffSled leads, if the costume is on, through BeSnowman to
 * ShakeOffSnowmanEffect, and only then may the friend be touched again. CanEnterState decides
 * which of these states may begin.
 */
using Mabbo.Tottle.AI;
using static Mabbo.SnowDay.SledAndSlideSleddingStates;

namespace Mabbo.SnowDay;

public enum WhosThatTottle { None = 0, Harlo = 1, Zindle = 2, Lomira = 3 }

/// <summary>One of the friends on the hill. On the sled it rejoices at every stunt; whoever drove through the last heap of snow has to shake it off.</summary>
public class SledAndSlideTottle : MabboTottle
{
    /// <summary>
    /// The same name as the condition in SleddingClips; if the two differ, the riding clips are not
    /// chosen.
    /// </summary>
    private static readonly int isSledding = Animator.Id("IsSledding");

    private const float hopHeight = 1, hopSeconds = .5f;

    public WhosThatTottle tottleName;
    public SledAndSlideSlopeController slopeController;
    public DizzyHeadRings dizzyHeadRings;
    public List<Transform> snowmanObjects = [];
    public List<ParticleSystem> snowmanParticles = [];
    public SnowDayFootstepComponent footsteps;

    public bool IsSledding { get; private set; }
    public bool IsSnowmanEnabled { get; private set; }
    public WhosThatTottle TottleName => tottleName;

    private bool IsOnSled => AttachPoint is SledAttachPoint;
    private MeshRenderer Look => Get<MeshRenderer>()!;

    /// <summary>
    /// Fills the lists that the costume code works on. The pieces hang on torso and head and so
    /// follow the body's movements.
    /// </summary>
    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        dizzyHeadRings = FigureEffects.DizzyRings.Furnish(body.Crown.Add("Dizzy rings"));
        foreach (var (model, part) in new[] { (SnowmanCostume.Belly(body.Figure), body.Torso), (SnowmanCostume.Head, body.Head) })
            snowmanObjects.Add(model.Furnish(part.Add(model.Name)));
        snowmanParticles.Add(SnowEffects.Burst.Furnish(body.Torso.Add("Snow from the costume")));
    }

    protected override void Awake()
    {
        base.Awake();
        // Reaches just the pieces already in the list, so TakeBody has to come before Awake, or
        // the costume would be visible from the start.
        ShowCostume(false);
    }

    /// <summary>Who rides or is carried along with the ground leaves no prints.</summary>
    protected override void Update()
    {
        base.Update();
        // Written anew at each update, so a value set elsewhere does not last.
        footsteps.IsEnabled = !IsAttached && slopeController.sled.IsWaiting;
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        if (point is not SledAttachPoint) return;
        Sounds.Play(SFX.emb_brick_click, Transform);
        Look.IsOffGround = true;
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        // The base class goes first; the new parent is set after it for every kind of point, while
        // the riding look is undone for the seat alone.
        base.HandleDetachedFromPoint(point);
        // It travels with the ground on which it stands.
        Transform.SetParent(slopeController.FirstSlope);
        if (point is not SledAttachPoint) return;
        IsSledding = false;
        animator.SetBool(isSledding, false);
        Look.IsOffGround = false;
    }

    /// <summary>Where it begins to go down one would stand in the air.</summary>
    protected override bool IsTaken(Vector3 place) =>
        slopeController.FirstSlope.EndPoint is var end && Vector3.Dot(place - end.Position, end.Forward) > 0;

    /// <summary>
    /// Takes a height in the world, as JumpOutDriver passes it. The agent, the figure and its
    /// footprints each keep their own copy, and the three have to change together, or it would walk
    /// at one height and print at another.
    /// </summary>
    public void StandOn(float height)
    {
        if (Get<SteeredAiAgent>() is { } agent) agent.GroundY = height;
        groundLevel = footsteps.targetFloorLevel = height;
    }

    /// <summary>Onto ground that may be moving already.</summary>
    public void HopTo(AttachPoint place)
    {
        var start = Transform.Position;
        TrySetState(new IdleState());
        AttachToPoint(place);
        // Attaching may have moved it to the place, so it is put back where it stood. The jump
        // then ends at the local zero of its parent and thereby follows ground that is moving.
        Transform.Position = start;
        Transform.LocalJumpTo(Vector3.Zero, hopHeight, count: 1, hopSeconds);
    }

    public void StartSledding()
    {
        Sounds.Play(SFX.emb_item_transition, Transform);
        // Set before the celebration, so that whatever asks during it already finds a rider.
        IsSledding = true;
        animator.SetBool(isSledding, true);
        TrySetState(new SleddingCelebratingState(new SleddingIdleState()));
    }

    public void TapResponse()
    {
        // About two taps in three give a celebration. The results are ignored: a tap during a
        // stunt that lets neither in simply passes.
        if (Dice.Value <= .65f) Celebrate();
        else Laugh();
    }

    public override bool Celebrate(Action? doOnComplete = null, Action? doAlways = null) =>
        IsSledding ? TrySetState(new SleddingCelebratingState(new SleddingIdleState(), doOnComplete, doAlways)) : base.Celebrate(doOnComplete, doAlways);

    public override bool Laugh(Action? doOnComplete = null, Action? doAlways = null) =>
        IsSledding ? TrySetState(new SleddingLaughingState(new SleddingIdleState(), doOnComplete, doAlways)) : base.Laugh(doOnComplete, doAlways);

    /// <summary>
    /// This one and the next few don't look at IsSledding, so the caller has to know that the
    /// friend is riding. They end in SleddingIdleState.
    /// </summary>
    public bool SlowCelebration(Action? doOnComplete = null, Action? doAlways = null) =>
        TrySetState(new SleddingSlowCelebrationState(new SleddingIdleState(), doOnComplete, doAlways));
    public bool SleddingImpactState(Action? doOnComplete = null, Action? doAlways = null) =>
        TrySetState(new SleddingImpactState(new SleddingIdleState(), doOnComplete, doAlways));
    public bool GoBackwards(Action? doOnComplete = null, Action? doAlways = null) =>
        TrySetState(new SleddingBackwardsState(new SleddingIdleState(), doOnComplete, doAlways));
    /// <summary>
    /// The snowman states end in the ordinary IdleState, because they are played after the friend
    /// has left the seat.
    /// </summary>
    public bool SnowmanState(Action? doOnComplete = null, Action? doAlways = null) =>
        TrySetState(new SleddingSnowmanState(new IdleState(), doOnComplete, doAlways));
    public bool SnowmanShakeOffState(Action? doOnComplete = null, Action? doAlways = null) =>
        TrySetState(new SleddingSnowmanShackOffState(new IdleState(), doOnComplete, doAlways));

    /// <summary>
    /// Choice 2 spins and 1 crouches; any other number, 0 or -1 as well, gives the hop, so no
    /// choice is left without a jump.
    /// </summary>
    public bool FinalJump(int animationChoice, Action? doOnComplete = null, Action? doAlways = null) => TrySetState(animationChoice switch
    {
        2 => new SleddingFinalJumpSpinState(new SleddingIdleState(), doOnComplete, doAlways),
        1 => new SleddingFinalJumpCrouchState(new SleddingIdleState(), doOnComplete, doAlways),
        _ => new SleddingFinalJumpHopState(new SleddingIdleState(), doOnComplete, doAlways),
    });

    public void SledJump() => TrySetState(new SleddingRampJumpState(new IdleState()));
    public void SledLargeJump() => TrySetState(new SleddingRampLargeJumpState(new IdleState()));
    /// <summary>
    /// The jump off the rail is handed over as the state that follows the jump onto it, so one call
    /// covers the whole ride on the bars.
    /// </summary>
    public void TriggerRailAnimation() => TrySetState(new SleddingJumpOnRailState(1, new SleddingJumpOffRailState(new IdleState())));
    // Waits for its first user.
    public void HandleFinalJumpEnd() => Laugh();

    public void TriggerDizzyState()
    {
        dizzyHeadRings.Show(delay: 0, duration: 1);
        Sounds.Play(SFX.sno_sled_spin_dizzy, Transform);
        // A routine of its own hides the rings, so they go away even when the dizzy state is
        // refused or cut short.
        StartRoutine(Utils.DoAfter(1.5f, dizzyHeadRings.Hide));
        TrySetState(new SleddingDizzyState(new IdleState()));
    }

    /// <summary>The ride is over.</summary>
    public void JumpOffSled(AttachPoint point)
    {
        // Nobody may grab the friend between seat and ground. Each way out has to give the touch
        // back: the landing, the end of the snowman scene, or the refused jump below.
        IsTouchable = false;
        Detach();
        bool doesJump = JumpToAttachPoint(point, .5f, Utils.JumpCurve, doAlways: () =>
        {
            if (IsSnowmanEnabled) WhenIdle(BeSnowman);
            else IsTouchable = true;
        });
        // Without a jump there may be no landing to call the action above, and the friend would
        // stay untouchable.
        if (!doesJump) IsTouchable = true;
    }

    public void StartSnowmanEffect()
    {
        IsTouchable = false;
        // Read again in JumpOffSled, and in JumpOutDriver, where it makes the other friends laugh.
        IsSnowmanEnabled = true;
        ShowCostume(true);
    }

    public void ShakeOffSnowmanEffect()
    {
        IsSnowmanEnabled = false;
        WhenIdle(() => SnowmanShakeOffState());
        // The .6 seconds count from this call, not from the start of the shaking, which may still
        // be waiting for the friend to be idle. Touch returns together with the puff of snow.
        StartRoutine(Utils.DoAfter(.6f, () =>
        {
            IsTouchable = true;
            foreach (var snow in snowmanParticles) snow.Play();
            Sounds.Play(SFX.sno_snow_puff, Transform);
            ShowCostume(false);
        }));
    }

    /// <summary>
    /// The first arm that fits decides alone, so the base class is not asked about jumps or about
    /// sled celebrations and laughter. Those two need an IdleState, which keeps a tap from breaking
    /// into a stunt.
    /// </summary>
    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        JumpingState => !IsHoldingProp && !IsDragging,
        SleddingCelebratingState or SleddingLaughingState => CurrentState is IdleState,
        _ => base.CanEnterState(state),
    };

    private void BeSnowman()
    {
        // When the state is refused its doAlways can't be relied on, so the costume is taken off
        // directly; otherwise the friend would keep it and stay untouchable.
        if (!SnowmanState(doAlways: ShakeOffSnowmanEffect)) ShakeOffSnowmanEffect();
    }

    private void ShowCostume(bool isOn)
    {
        foreach (var piece in snowmanObjects) piece.Active = isOn;
    }
}
