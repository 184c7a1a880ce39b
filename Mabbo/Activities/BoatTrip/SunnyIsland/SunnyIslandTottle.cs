namespace Mabbo.BoatTrip;

/// <summary>Somebody at the beach: wears flippers, has sunscreen on the fur for a moment, dozes off and wakes with a start.</summary>
public partial class SunnyIslandTottle : MabboTottle
{
    /// <summary>The highest seat from which one can still walk off.</summary>
    private const float lowSeat = .095f;
    private const float tooNear = .5f, stepBack = 1.25f, halfStep = .4f;
    /// <summary>Farther than a foot a flipper reaches to the side when he lifts it.</summary>
    private static readonly Vector3 fin = new(.6f, 0, 0);

    /// <summary>Rises while it sleeps.</summary>
    public ParticleSystem SleepingZzz;
    /// <summary>Between the feet.</summary>
    public AttachPoint flippersAttachPoint;
    /// <summary>It only moves with the figure as a whole: where it meets the sea, somebody has fallen in.</summary>
    public Collider splashCollider;
    public Collider rightFoot, leftFoot;
    /// <summary>Under the feet, and as large as these.</summary>
    public Transform rightSole, leftSole;
    /// <summary>Where sand becomes sea.</summary>
    public Transform shore;

    public AttachPoint FlippersAttachPoint => flippersAttachPoint;
    public bool HasFlippersOn => flippersAttachPoint.Attached is SunnyIslandFlippers;
    public bool IsSleeping => CurrentState is SleepingState;
    public override bool IsInAir => base.IsInAir && Transform.Position.Y > GroundLevel + lowSeat;

    public override bool IsWithinSomething(Vector3 place) => base.IsWithinSomething(place)
        || HasFlippersOn && (base.IsWithinSomething(place - fin) || base.IsWithinSomething(place + fin));

    /// <summary>Nobody steps aside into the surf, where one foot would be in the sea.</summary>
    public override bool CanStandAt(Vector3 place) =>
        base.CanStandAt(place) && !IsWithinSomething(place) && (IsOnSand(place) || !IsOnSand(Transform.Position));

    private bool IsOnSand(Vector3 place) => place.X < Beach.ShoreAt(shore.Position.X, place.Z) - halfStep;

    public override void TakeBody(FigureBody body)
    {
        body.TakeFace<SunnyIslandTottleFace>();
        base.TakeBody(body);
        (rightFoot, leftFoot, _) = body.AddFeelers();
        (rightSole, leftSole) = (Sole(body.FootRight), Sole(body.FootLeft));
        splashCollider = Transform.Add("Feels the sea", new(0, .1f, 0)).Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.1f, true));
        flippersAttachPoint = Transform.Add("Place for flippers").Add<AttachPoint>();
        SleepingZzz = SceneEffects.Dream.Furnish(body.Crown.Add("Zzz"));
        SleepingZzz.PlaysAtOnce = false;
        TakeLotion(body);

        Transform Sole(Transform foot)
        {
            var sole = foot.Add("Sole", new(0, -body.Figure.Size.Ankle, 0));
            sole.LocalScale = new(body.Figure.Size.Girth);
            return sole;
        }
    }

    protected override void Start()
    {
        base.Start();
        flippersAttachPoint.OnItemAttached += HandleItemAttached;
        flippersAttachPoint.OnItemDetached += HandleItemDetached;
        SetLotionLevel(0, isHead: true, isTorso: true);
        ResetLotionAbsorbing();
    }

    public bool Sleep() => TrySetState(new SleepingState(SleepingZzz));
    public bool WakeUp(Action? onComplete = null) => TrySetState(new WakeUpStartledState(new IdleState(), onComplete));
    public bool Hop() => TrySetState(new HoppingState(new IdleState(), null, duration: .25f));

    public bool StandUp(Action? onComplete = null)
    {
        Detach();
        onComplete?.Invoke();
        return TrySetState(new IdleState());
    }

    /// <summary>Jumps about in the water.</summary>
    public bool JumpInWater(PuddleJumpingStates.PuddleJumpState.JumpSize size)
    {
        if (!TrySetState(new PuddleJumpingStates.PuddleJumpState(new IdleState(), size))) return false;
        PushExpression(HumanExpression.Laughing, 2.2f, overwritePreviousExpressions: true);
        return true;
    }

    public void PutOnFlippers(SunnyIslandFlippers? flippers)
    {
        if (flippers == null) return;
        Sounds.Play(SFX.emb_brick_click, Transform);
        flippers.AttachToPoint(flippersAttachPoint);
    }

    public void TakeOffFlippers()
    {
        if (flippersAttachPoint.Attached is not SunnyIslandFlippers flippers) return;
        Sounds.Play(SFX.emb_brick_un_click, Transform);
        flippers.Release();
    }

    /// <summary>Nobody stands where the flippers land; whoever is walking away need not hop.</summary>
    public void BackOffFlippers(IAttachable item)
    {
        if (CurrentState is AbstractWalkingState || item is not SunnyIslandFlippers flippers
            || Vector3.Distance(Transform.Position, flippers.JumpToPoint.Position) >= tooNear) return;
        var back = (Transform.Position - Transform.Forward * stepBack) with { Y = GroundLevel };
        flippers.IsTouchable = false;
        if (!JumpTo(back, .4f, Utils.JumpCurve, doAlways: () => flippers.IsTouchable = true)) flippers.IsTouchable = true;
    }

    public void DropSunscreen()
    {
        foreach (var bottle in HeldProps.OfType<SunnyIslandSunscreen>()) bottle.Release();
    }

    public override ITottleState NewDraggingState() => new ZDraggingState();

    protected override void HandleDragBegin(Finger finger)
    {
        // A sleeper hears nothing of it, but the child wants to carry him.
        if (IsSleeping) TrySetState(NewDraggingState());
    }

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        WakeUpStartledState => IsSleeping,
        SleepingState => IsAttached && base.CanEnterState(state),
        HoppingState => !IsSitting && !IsAttached && !IsDragging && !IsInAir,
        // One jump after the other.
        PuddleJumpingStates.PuddleJumpState => !IsDragging && !IsInAir && !IsSitting && CurrentState is not PuddleJumpingStates.PuddleJumpState,
        _ => base.CanEnterState(state),
    };

    private void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        // In the sea one sees them only when she jumps.
        if (Hop()) WhenIdle(() => TurnTo(Camera.Main));
        else JumpInWater(PuddleJumpingStates.PuddleJumpState.JumpSize.small);
        SetTemporaryObjectOfInterest(Camera.Main, timeOut: .6f, overrideCurrent: true);
        PushExpression(HumanExpression.Happy, .5f, overwritePreviousExpressions: true);
    }

    private void HandleItemDetached(IAttachable item, AttachPoint point) => Hop();
}
