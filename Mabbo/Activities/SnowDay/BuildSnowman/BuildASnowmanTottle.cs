namespace Mabbo.SnowDay;

/// <summary>
/// One of the family in the snow. It throws snowballs, marvels at what grows there, and whoever falls off the snowman lands head first
/// in a mound.
/// </summary>
public class BuildASnowmanTottle : BrickBuildingTottle
{
    private const float fright = .25f, flightTime = .6f, timeInMound = 2.2f, nearHome = 1, chinToNose = .4f, headRoom = 1.1f;

    public BuildASnowmanSnowMound snowMound;
    public ParticleSystem shakeOffParticleSystem, snowParticleSystem;
    public BuildASnowmanSnowballThrower Thrower;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        Thrower = Transform.Add<BuildASnowmanSnowballThrower>();
        Thrower.SnowballAttachPoint = body.RightHand.Add("Snowball").Add<SnowballAttachPoint>();
        shakeOffParticleSystem = SnowPuffs.Burst.Furnish(body.Head.Add("Snow on its head"));
        snowParticleSystem = SnowPuffs.Burst.Furnish(Transform.Add("Snow around it"));
    }

    /// <summary>Each has a place of its own beside the snowman; the nearest free one may be right in a neighbour. But the child may build before it.</summary>
    public override bool TryGoToSeat()
    {
        var home = buildComponent.home!.Position;
        if (Vector3.Distance(Transform.Position, home) < nearHome || !Get<TottleManners>()!.IsSeenAt(home)) return false;
        buildComponent.RunBackOnScreen();
        return true;
    }

    /// <summary>With the face in a snowball that somebody beside it holds.</summary>
    protected override bool IsTaken(Vector3 place)
    {
        var nose = (place + HeadTransform.Position - Transform.Position).Add(y: chinToNose);
        return Thrower.targetTottles.Exists(other => other is BuildASnowmanTottle { Thrower.SnowballAttachPoint: { Attached: not null } hand }
            && Vector3.Distance(hand.Transform.Position, nose) < headRoom);
    }

    protected override BuildComponentTottle CreateBuildComponent() => Transform.Add<BesideTheBuilding>();

    protected override void Start()
    {
        base.Start();
        OnDragBegin += HandleOnDragBegin;
    }

    private void HandleOnDragBegin(ITouchable touchable, Finger finger) => snowMound.Hide();

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        ImpressedState => IsIdle && !IsDragging && !IsHoldingTwoHandedProp,
        TurnToObjectState or BuildASnowmanThrowSnowballState => !IsSitting && !IsDragging && !IsInAir,
        // Nothing takes it out of the child's hand, and whoever falls must land first.
        BuildASnowmanShiverState or BuildASnowmanHitFallOverState or BuildASnowmanPickUpSnowballState => !IsDragging && !IsInAir,
        _ => base.CanEnterState(state),
    };

    public bool Impressed() => TrySetState(new ImpressedState(new IdleState()));
    public virtual bool AmazedState() => TrySetState(new AmazedState(new IdleState()));

    protected override IEnumerator JumpOff(float heightMultiplier)
    {
        yield return Wait.Seconds(fright);
        Sounds.Play(SFX.sno_sled_spin_dizzy, Transform);
        TrySetState(new BuildASnowmanKickOffState(new IdleState()));
        IsTouchable = true;
        yield return FlyDown(heightMultiplier, flightTime);
        snowParticleSystem.Play();
        snowMound.Create(Transform.Position);
        StandUpFromSnowMound();
    }

    private void StandUpFromSnowMound()
    {
        TrySetState(new IdleState());
        WhenIdle(() =>
        {
            Tweens.After(timeInMound, snowMound.Hide, this);
            TrySetState(new BuildASnowmanFacePlantState(new IdleState(), () => WhenIdle(ShakeOffSnow)));
        });
    }

    private void ShakeOffSnow()
    {
        shakeOffParticleSystem.Play();
        TrySetState(new BuildASnowmanShakeOffSnowState(new IdleState(), () => WhenIdle(() => Laugh(() => WhenIdle(buildComponent.RunBackOnScreen)))));
    }
}
