namespace Mabbo.BoatTrip;

/// <summary>Something to take along. It can be stacked, carried, thrown and dragged aboard; wherever it gets lost, it comes back from above.</summary>
public class SetSailProp : WobblingTowerProp, IVisibilityChangeHandler, IResetable, IRespawnable
{
    private const float spawnOffset = 3.1f, spawnHeight = 3, spawnImpulse = 3, slow = 1;
    private const float lowArms = .2f;
    private const float reach = 2.6f;
    private const float flightTime = .6f, flightHeight = 1.5f, hopHeight = .5f, growing = .35f;
    /// <summary>A port hole's opening, and how long a thing takes to make itself that small.</summary>
    private const float opening = .95f, shrinking = .25f;
    /// <summary>Deeper than this below the quay it lies in the water.</summary>
    private const float sunk = .4f;
    /// <summary>Farther before or behind the middle of what carries it, it slips off, in studs a second.</summary>
    private const float steady = .45f, slipping = 4;
    /// <summary>So long it leans on something; then it hops so far aside, and farther the next times if it does not stand yet.</summary>
    private const float toppledFor = 2, aside = .9f, drop = .3f, upright = .95f;
    private const int mostHops = 3, mostTries = 20;

    public static void Furnish(SetSailProp prop, Parts parts, Model look, float height, float width, HoldPosition hands)
    {
        prop.visibilityRenderer = Furnish(prop, parts, look, height, width, hands, reach).Get<MeshRenderer>()!;
        prop.armLiftAmount = lowArms;
        prop.draggingPlane = new(0, 0, Harbour.PlayDepth);
        parts.With<UIBlockingProp>();
    }

    public MeshRenderer visibilityRenderer;
    /// <summary>How large the soft spot below it is.</summary>
    public float shadow = .7f;
    /// <summary>The edge of the quay, towards the water.</summary>
    public Transform pierEdgePosition;

    private UIBlockingProp blockingProp;
    private ConvexCollider skin;
    private Routine? flight, comingBack;
    private float toppled;
    private int hops;

    public event Action<SetSailProp, bool>? OnVisibilityChanged;

    /// <summary>Hands take it high up on its sides: above it one sees the smile of whoever carries it.</summary>
    private Vector3 Grip => towerAttachPoint.Transform.LocalPosition * .85f;

    public bool IsVisible => visibilityRenderer.IsVisible;
    public bool IsLyingStill => !rBody.IsKinematic && rBody.Velocity.Length() <= slow;
    public bool IsBehindPier => Transform.Position.Z > pierEdgePosition.Position.Z;
    /// <summary>Somebody has it, or it is on its way; or the camera is, and what has left the picture is not lost yet.</summary>
    public bool IsBusy => IsDragging || IsAttached || flight is { IsRunning: true } || !IsTouchable || SetSailSceneController.Instance is { IsZooming: true };

    protected override void Awake()
    {
        base.Awake();
        visibilityRenderer.Transform.Add<VisibilityChanger>(changer => changer.SetTarget(this));
        (blockingProp, skin) = (Get<UIBlockingProp>()!, Get<ConvexCollider>()!);
        blockingProp.OnBlocked += HandleBlocked;
    }

    protected override void Update()
    {
        ShowShadow(!IsBehindPier && !IsAttached);
        bool isToppled = Transform.Up.Y < upright && IsLyingStill && !IsBusy && !IsBehindPier;
        toppled = isToppled ? toppled + Time.StepSeconds : 0;
        if (toppled > toppledFor && hops < mostHops)
            StartRoutine(ref flight, LeapTo(Transform.Position + new Vector3(MathF.CopySign(aside * ++hops, Transform.Up.X), drop, 0), hopHeight));
    }

    /// <summary>Drops back onto the quay from above. What one still sees leaps there: it does not vanish before the child's eyes.</summary>
    public void Respawn()
    {
        bool isSeen = Transform.IsActive && IsVisible;
        Transform.Active = true;
        physics.ResetPhysics();
        rBody.IsKinematic = false;
        rBody.Velocity = rBody.AngularVelocity = Vector3.Zero;
        var scene = SetSailSceneController.Instance!;
        Vector3 AnyPlace() =>
            new(Dice.Range(scene.ScreenLeftPosition.X + spawnOffset, scene.ScreenRightPosition.X - spawnOffset), GroundLevel + spawnHeight, draggingPlane.Z);
        // On somebody's head it would be hurled out of the picture again.
        var place = AnyPlace();
        for (int i = 0; i < mostTries && scene.IsTaken(place); i++) place = AnyPlace();
        this.PlayFlat(SFX.emb_item_spawn);
        if (isSeen)
        {
            StartRoutine(ref flight, LeapTo(place, flightHeight));
            return;
        }
        Transform.SetPlace(place, DragRotation);
        Tween.KillAll(group);
        (group.LocalRotation, group.LocalScale) = (baseGroupLocalRotation, Vector3.Zero);
        group.ScaleTo(1, growing, Ease.OutBack).OnKill(() => group.LocalScale = Vector3.One);
        rBody.AddImpulse(Vector3.UnitY * spawnImpulse);
    }

    private IEnumerator LeapTo(Vector3 place, float height)
    {
        IsTouchable = false;
        yield return FlyTo(place, height);
        IsTouchable = true;
        Release();
    }

    /// <summary>As soon as nobody holds it or has caught it, and if it is still lost then.</summary>
    public void ComeBack() => StartRoutine(ref comingBack, ComeBackWhenFree());

    private IEnumerator ComeBackWhenFree()
    {
        while (IsBusy) yield return Wait.NextStep;
        bool isLost = !IsVisible || Transform.Position.Y < GroundLevel - sunk;
        if (isLost && SetSailSceneController.Instance?.ActiveProps.Contains(this) == true) Respawn();
    }

    /// <summary>Flies into a free hand, if there is one.</summary>
    public void GoToTottle(MabboTottle tottle)
    {
        var hand = tottle.GetHoldPointFor(this, onlyIfAvailable: true);
        if (hand is not { IsAvailable: true }) return;
        hand.ReserveFor(this);
        IsTouchable = false;
        Detach();
        StartRoutine(ref flight, FlyInto(hand, tottle));
    }

    private IEnumerator FlyTo(Vector3 end, float height)
    {
        rBody.IsKinematic = true;
        var (start, turn) = (Transform.Position, Transform.Rotation);
        return Utils.DoActionForDuration(flightTime, t =>
        {
            float way = Easing.Quadratic.Out(t);
            Transform.SetPlace(Vector3.Lerp(start, end, Math.Clamp(way, 0, 1)).Add(y: Utils.Sin(t, 1, height)), Quaternion.Lerp(turn, DragRotation, way));
        });
    }

    private IEnumerator FlyInto(PropHoldPoint hand, MabboTottle tottle)
    {
        yield return FlyTo(hand.Transform.Position - Grip, flightHeight);
        IsTouchable = true;
        hand.CancelReservationFor(this);
        if (tottle.IsIdle && hand.CanHoldProp(this)) AttachToPoint(hand);
        if (IsAttached) SetSailSceneController.Instance?.GrandpaWave();
        else Release();
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        if (IsLyingStill && IsBehindPier && !IsDragging && !IsAttached) Respawn();
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        if (IsAttached || !IsBehindPier) return;
        physics.ResetPhysics();
        Respawn();
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        // Caught in flight it is there, and flies no farther.
        if (flight is { IsRunning: true })
        {
            StopRoutine(ref flight);
            IsTouchable = true;
        }
        base.HandleAttachedToPoint(point);
        hops = 0;
        ShowShadow(false);
        if (point is not PropHoldPoint) return;
        Transform.LocalPosition -= Grip;
        // On its way into the hand it would hurl away whatever has just left it.
        skin.IsTrigger = true;
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        ShowShadow(true);
        skin.IsTrigger = false;
    }

    /// <summary>Small enough for a port hole, or as large as ever.</summary>
    public void FitIntoPortHole(bool fits) => this.ScaleTo(fits ? MathF.Min(1, opening / touchArea.Size.X) : 1, shrinking);

    /// <summary>Falls where it is.</summary>
    public override void Release()
    {
        if (IsDragging) return;
        Detach();
        physics.ResetPhysics();
        rBody.IsKinematic = IsAttached;
    }

    public override void Fall()
    {
        base.Fall();
        if (!IsDragging) rBody.AddImpulse(new(Dice.Range(-1.6f, -1), Dice.Range(.6f, 1), 0));
    }

    /// <summary>People push things to any depth, and it never tips towards the viewer: on the rim of another thing it would hang in the air.</summary>
    protected override void HandleContactStay(Contact contact)
    {
        if (rBody.IsKinematic || contact.Other.Get<SetSailProp>() == null || MathF.Abs(contact.Normal.Y) < .5f) return;
        Bounds room = skin.Bounds, below = contact.Other.Bounds;
        var apart = room.Middle - below.Middle;
        if (apart.Y <= 0 || MathF.Abs(apart.Z) <= steady) return;
        // Where the edge of the picture would cut it off on the ground, it slips back onto the other thing.
        var front = new Vector3(room.Middle.X, GroundLevel, below.Least.Z - room.Size.Z);
        bool hasRoom = apart.Z > 0 || Camera.Main.WorldToScreen(front).Y > 0;
        Transform.Position += Vector3.UnitZ * MathF.CopySign(slipping * Time.StepSeconds, hasRoom ? apart.Z : -apart.Z);
    }

    public void HandleVisibilityChanged(bool isVisible) => OnVisibilityChanged?.Invoke(this, isVisible);

    public virtual void SetResetElement() { }

    public virtual void ResetElement()
    {
        IsTouchable = true;
        rBody.IsKinematic = IsAttached;
    }

    protected void ShowShadow(bool isShown) => visibilityRenderer.ContactShade = isShown ? shadow : 0;

    private void HandleBlocked(Transform thing)
    {
        if (!IsBusy) Respawn();
    }
}
