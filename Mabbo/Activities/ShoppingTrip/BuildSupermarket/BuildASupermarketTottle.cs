using Mabbo.Tottle.AI;

namespace Mabbo.ShoppingTrip;

/// <summary>One of the children in their own shop. It carries bricks and pushes a trolley.</summary>
public class BuildASupermarketTottle : BrickBuildingTottle
{
    private const float strollTime = 5, moment = 1;
    /// <summary>Just before the plate and all that is built on it.</summary>
    private const float beforeShop = -BuildingBrick.DEPTH / 2f - .1f;
    /// <summary>Any nearer, the lower edge of the picture would cut off its shoes.</summary>
    private const float nearest = -4.4f;

    /// <summary>For a brick.</summary>
    public PropHoldPoint brickHoldPoint;
    public PropHoldPoint trolleyHoldPoint;
    /// <summary>Far before the square, to both sides of the child.</summary>
    public Transform halfLeft, halfRight;
    /// <summary>Heard when it is flicked away.</summary>
    public string flickAudio = "";

    protected TottleCollisionHandler tottleCollisionHandler;

    public PropHoldPoint BrickHoldPoint => brickHoldPoint;
    public PropHoldPoint TrolleyHoldPoint => trolleyHoldPoint;

    /// <summary>It turns round before the shop, and its trolley is seen before that, too, not in it.</summary>
    public override float FarthestSeen => trolleyHoldPoint.Attached is BuildASuperMarketTrolley trolley
        ? MathF.Min(base.FarthestSeen, beforeShop - MathF.Max(0, trolley.Back - Transform.Position.Z)) : base.FarthestSeen;

    /// <summary>Off: it is busy, and whoever stands in its way has to go.</summary>
    public bool MakesRoom
    {
        get => Get<TottleManners>()!.makesRoom;
        set
        {
            Get<TottleManners>()!.makesRoom = value;
            tottleCollisionHandler.ShouldIgnoreCollisions = !value;
        }
    }

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        // When it turns round, its trolley would fling a shelf out of the picture.
        Get<Body>()!.IsGentle = true;
        // Lengthwise before it, with its front to the child: across it would hide who carries it.
        brickHoldPoint = body.BothHands.Add("Brick").Add<PropHoldPoint>(hands => hands.holdPosition = HoldPosition.BothHands);
        (brickHoldPoint.Transform.LocalPosition, brickHoldPoint.Transform.LocalEulerAngles) = (new(0, -.6f, 2), new(0, -90, 0));
        body.Handlebar.LocalPosition = body.Handlebar.LocalPosition with { Y = BuildASuperMarketTrolley.HANDLE_HEIGHT };
        trolleyHoldPoint = body.Handlebar.Add("Trolley").Add<PushingHoldPoint>(hands => hands.holdPosition = HoldPosition.BothHands);
        trolleyHoldPoint.Transform.LocalPosition = new(0, -BuildASuperMarketTrolley.HANDLE_HEIGHT, BuildASuperMarketTrolley.HANDLE);
        Transform.Add<TottleCollisionHandler>();
    }

    protected override BuildComponentTottle CreateBuildComponent() => Transform.Add<BesideTheBuilding>();

    // Whatever falls down beside it would push it into the shop.
    protected override bool IsSolid => false;

    public override bool CanStandAt(Vector3 place) => place.Z > nearest && base.CanStandAt(place);

    /// <summary>Behind a trolley, also one that a friend pushes, one sees but its head.</summary>
    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => base.CanBeSeenAt(place, face)
        && (trolleyHoldPoint.Attached != null || !buildComponent.BuildingController.LooseBricks.OfType<TrolleySeenFromAside>()
            .Any(trolley => !trolley.IsDragging && IsHiddenBy(trolley.visibilityRenderer!, place, Vector3.Lerp(place, face, .5f))));

    protected override void Awake()
    {
        base.Awake();
        tottleCollisionHandler = Get<TottleCollisionHandler>()!;
        // From the first step on: it would push the trolley away on its way to the handle.
        Get<Collider>()!.IsTrigger = !IsSolid;
        OnPropHeld += HandlePropHeld;
        OnPropReleased += HandlePropReleased;
        OnTap += HandleTap;
        OnAttached += HandleAttached;
        OnDetached += HandleDetached;
    }

    protected override void AddPropHolderComponents()
    {
        base.AddPropHolderComponents();
        propHolderFactory.AddPropHolderComponent(new BuildASupermarketTrolleyHolder());
    }

    public void SetArmLift(float amount)
    {
        animator.SetLeftArmLiftAmount(amount);
        animator.SetRightArmLiftAmount(amount);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        if (trolleyHoldPoint.Attached is BuildASuperMarketTrolley trolley) trolley.LetGoOfHands();
        // The stroll that would have ended with silence never begins.
        StopRolling();
    }

    public override void ThrowAway()
    {
        base.ThrowAway();
        if (flickAudio != "") Sounds.Play(flickAudio, Transform);
    }

    private void HandlePropHeld(MabboTottle child, IAttachable prop, PropHoldPoint hand)
    {
        tottleCollisionHandler.ShouldIgnoreCollisions |= prop is BuildASuperMarketTrolley;
        SetSolid(prop, false);
    }

    private void HandlePropReleased(MabboTottle child, IAttachable prop, PropHoldPoint hand)
    {
        tottleCollisionHandler.ShouldIgnoreCollisions &= prop is not BuildASuperMarketTrolley;
        SetSolid(prop, true);
    }

    /// <summary>In a hand nothing is: whatever fell onto it, or was pushed out by it, would be flung off at the next step.</summary>
    private static void SetSolid(IAttachable prop, bool isSolid)
    {
        if (prop.Transform.Children[0].Get<Collider>() is { } body) body.IsTrigger = !isSolid;
    }

    private void HandleTap(ITouchable touchable)
    {
        if (trolleyHoldPoint.Attached == null) return;
        Sounds.Play(SFX.sho_trolley_roll_loop, Transform);
        WhenIdle(() => Stroll(strollTime, doAlways: StopRolling));
    }

    public void Stroll(float seconds, Action? doAlways = null) => Wander(seconds, doAlways: doAlways, doOnComplete: () => WhenIdle(() =>
    {
        if (IsHoldingProp) ShowTrolley();
        // The hoover has taken it on the way: it goes where it hides nobody.
        else Get<BuildComponentTottle>()!.RunBackOnScreen();
    }));

    /// <summary>The handle of a trolley at the edge is beside the picture: nobody stays there with it.</summary>
    public void ComeIntoPicture()
    {
        float x = Transform.Position.X;
        if (Get<SteeredAiAgent>()?.Bounds is { } square && (x < square.XMin || x > square.XMax)) Stroll(strollTime);
        else ShowTrolley();
    }

    /// <summary>
    /// One sees who it is, and the trolley beside. If it looked roughly there, it would soon turn round, and the trolley out of the picture.
    /// Where that would be in somebody or something it goes on.
    /// </summary>
    private void ShowTrolley()
    {
        var open = new[] { halfLeft, halfRight }.Where(side =>
            Get<TottleManners>()!.HasRoomForLoad(Transform.Position, (side.Position - Transform.Position).Normalised()));
        if (open.MaxBy(side => side.Position.X * Transform.Forward.X) is { } side) TurnExactlyTo(side);
        else Stroll(moment);
    }

    /// <summary>Nobody hears the trolley any more.</summary>
    public void StopRolling() => Sounds.Stop(SFX.sho_trolley_roll_loop, Transform);

    private void HandleAttached(IAttachable child, AttachPoint point)
    {
        tottleCollisionHandler.ShouldIgnoreCollisions = true;
        if (point is BuildASuperMarketWheelbarrowAttachPoint) Sounds.Play(SFX.sho_trolley_wiggle, Transform);
    }

    private void HandleDetached(IAttachable child, AttachPoint point) => tottleCollisionHandler.ShouldIgnoreCollisions = false;
}
