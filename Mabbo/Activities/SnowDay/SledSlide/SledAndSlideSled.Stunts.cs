/*
 * Reacts to what the sled meets: flags, ice, rails, ramps, tunnels and figures in its way. The
 * stunts animate sledAnimationRoot, while the sled's own Transform goes on following lane or
 * finger. Rails, ramps and tunnel exits end in ResumeSledding, which restores state, spray and
 * drift, and does nothing once the run is over. The trigger handlers collect figures that touch
 * the sled, and LetPass sends them aside while it waits.
 */
namespace Mabbo.SnowDay;

// What happens to it on the way.
public partial class SledAndSlideSled
{
    private static readonly int isBackwards = Animator.Id("IsBackwards"), isRailing = Animator.Id("IsRailing");

    private readonly List<MabboTottle> collidingTottles = [];

    public void TriggerFlag()
    {
        Driver?.SlowCelebration();
        slopeController.TriggerFlagBoost();
        this.PlayFlat(SFX.sno_sled_speedboost);
    }

    public void TriggerIceSpin()
    {
        Driver?.TriggerDizzyState();
        // A full turn ends where it began, so nothing has to be turned back.
        sledAnimationRoot.SpinBy(new(0, 360, 0), seconds: .5f, Ease.Linear);
    }

    public void TriggerRailAnimation()
    {
        StopParticles();
        Driver?.TriggerRailAnimation();
        sledAnimator.Set(isRailing, true);
        sledAnimator.Trigger("JumpOn");
        Sounds.Play(SFX.sno_sled_jump_railing, Transform);
        // The animator leaves the rail after 1.1 seconds; the root needs .3 up, 1 on top and .3
        // down, 1.6 in all. Spray must not start again if the great jump has begun meanwhile.
        StartRoutine(Utils.DoAfter(1.1f, () =>
        {
            if (!IsRunOver) PlayParticles();
            sledAnimator.Set(isRailing, false);
            sledAnimator.Trigger("JumpOff");
        }));
        new Sequence(sledAnimationRoot)
            .Append(Rise(1)).Interval(1).Append(Rise(-1))
            .OnComplete(() =>
            {
                ResumeSledding();
                Sounds.Play(SFX.sno_sled_jump_land, Transform);
            });
    }

    public void TriggerRampJumpAnimation(float jumpPower, float duration, float slopeAngle, Action onComplete)
    {
        StopParticles();
        // The boost gets 80 percent of the jump's power, so 1.6 for a power of 2, and comes after
        // .6 seconds whatever the duration.
        StartRoutine(Utils.DoAfter(.6f, () => slopeController.TriggerRampBoost(jumpPower * .8f)));
        new Sequence(sledAnimationRoot)
            .Append(sledAnimationRoot.LocalRotateTo(new Vector3(-slopeAngle, 0, 0), seconds: .2f))
            .Join(sledAnimationRoot.LocalJumpTo(sledAnimationRoot.LocalPosition, jumpPower, count: 1, duration, Ease.InSine))
            .Append(sledAnimationRoot.LocalRotateTo(Vector3.Zero, seconds: .1f))
            .OnComplete(() =>
            {
                // The caller's action runs before ResumeSledding, so a state that it sets is
                // replaced by Sledding.
                onComplete();
                Sounds.Play(SFX.sno_sled_jump_land, Transform);
                ResumeSledding();
            });
    }

    public void TriggerEnterTunnelObstacle()
    {
        // Override keeps finger and lane changes out. The backwards flag set below is what
        // TriggerExitTunnelSection looks for.
        DisableSled();
        StartRoutine(Utils.DoAfter(.5f, () => sledAnimator.Set(isBackwards, true)));
        string? fun = Driver?.TottleName switch
        {
            WhosThatTottle.Harlo => SFX.sno_harlo_tunnel_fun,
            WhosThatTottle.Zindle => SFX.sno_zindle_tunnel_fun,
            WhosThatTottle.Lomira => SFX.sno_lomira_tunnel_fun,
            _ => null,
        };
        // A sound was chosen only if there was a driver, so Driver is not null here.
        if (fun != null) Sounds.Play(fun, Driver!);
    }

    public void TriggerEnterTunnelSection()
    {
        if (IsRunOver) return;
        // InsideTunnel still lets the finger drag along the slope, but X stays at tunnelPosition
        // and lanes cannot be changed.
        sledState = SledStates.InsideTunnel;
        tunnelPosition = CurrentSlope is { } slope ? Hill.ToLocal(NearerPath(slope).GetClosestPoint(Transform.Position, resolution)) : Transform.LocalPosition;
        // During a drag the finger sets the position, and a glide would pull against it.
        if (!IsDragging) GlideTo(tunnelPosition, ReturnToIdle);
    }

    public void TriggerExitTunnelSection()
    {
        if (sledAnimator.Is(isBackwards))
        {
            Driver?.GoBackwards();
            StartRoutine(Utils.DoAfter(2.2f, () => sledAnimator.Set(isBackwards, false)));
        }
        ResumeSledding();
    }

    /// <summary>Up or down on top of whatever else moves it.</summary>
    private Tween Rise(float way)
    {
        // Adds only the change since the last step, so other movement of the root is kept. Values
        // of .25 and then .4 add .25 and .15; a rise of 1 and one of -1 cancel out.
        float last = 0;
        return Tweens.Run(0, way, .3f, now =>
        {
            sledAnimationRoot.LocalPosition += Vector3.UnitY * (now - last);
            last = now;
        }, target: sledAnimationRoot);
    }

    protected override void HandleTriggerEnter(Collider other)
    {
        // One entry per figure, however many of its colliders come in, so one Remove clears it.
        if (other.InParents<MabboTottle>() is { } tottle && !collidingTottles.Contains(tottle)) collidingTottles.Add(tottle);
    }

    protected override void HandleTriggerExit(Collider other)
    {
        if (other.InParents<MabboTottle>() is { } tottle) collidingTottles.Remove(tottle);
    }

    /// <summary>Whoever stands in the way of the waiting sled runs aside.</summary>
    private void LetPass()
    {
        // Sends off at most one figure per update, and only an idle one that is neither the driver
        // nor attached to anything.
        if (!IsWaiting || collidingTottles.Find(tottle => tottle != Driver && tottle.IsIdle && !tottle.IsAttached) is not { } inTheWay) return;
        collidingTottles.Remove(inTheWay);
        var danger = Scene.Create($"{inTheWay.Name} FleeTarget", Transform.Position + Transform.Forward);
        // The target is destroyed through the callback given to Flee, or right here if Flee
        // refuses, so that it does not stay in the scene.
        if (!inTheWay.Flee(danger, safeDistance: 4, doRun: true, () => inTheWay.WhenIdle(() => inTheWay.TurnTo(Camera.Main)), danger.Destroy)) danger.Destroy();
    }
}
