namespace Mabbo.KitchenFun;

/// <summary>Pops out of its bed and wants to go into the wheelbarrow, alone or on top of the others. In each round another one grows.</summary>
public class GrowYourOwnVegetable : BaseProp
{
    public static Template<GrowYourOwnVegetable> Of(params Model[] looks) => new(looks[0].Name, (vegetable, parts) =>
    {
        // Fingers find it where it is seen, also in a hand.
        var held = parts.Add<BoxCollider>("Look")
            .With(box => (box.Center, box.Size, box.IsTrigger) = (new(0, .75f, 0), new(1.5f, 1.6f, 1.2f), true)).Transform;
        vegetable.vegetableModels = [.. looks.Select(look => parts.Add(look, under: held))];
        vegetable.topAttachPoint = parts.Add<GrowYourOwnVegetableAttachPoint>("On top", new(0, Vegetables.Height - .12f, 0));
        vegetable.topAttachPoint.vegetable = vegetable;
        // It is large: so low it hides no face, and its leaves lean away from the head.
        (vegetable.holdPosition, vegetable.armLiftAmount) = (HoldPosition.LeftHand, .1f);
        parts.With<InHand>(hand => (hand.look, hand.place, hand.turn) = (held, new(-.25f, -.4f, .2f), new(0, 0, 26)));
        vegetable.draggingPlane = new(0, 0, -3);
        vegetable.dragRotation = new(0, 180, 0);
        vegetable.groundLevel = .1f;
        parts.With<GrowYourOwnVegetableSeekAction>(way => (way.stoppingDistance, way.shouldRun, way.shouldTurnToCameraAfter) = (1.7f, true, true));
        parts.With<GrowYourOwnVegetableInteraction>();
        parts.With<GrowYourOwnTapPlayVegetable>();
    });

    private const float hopHeight = 1.1f, hopTime = .35f;

    /// <summary>One of them is seen.</summary>
    public Transform[] vegetableModels = [];
    /// <summary>The seat in the wheelbarrow: whoever sits there makes room.</summary>
    public AttachPoint tottleSittingAttachPoint;
    public GrowYourOwnWheelBarrow wheelBarrow;
    /// <summary>Here the next one can stand; the other vegetables know it.</summary>
    public GrowYourOwnVegetableAttachPoint topAttachPoint;

    private GrowYourOwnTowerActivity? towerActivity;
    private int currentVegetableIndex;

    public MeshRenderer Look => vegetableModels[currentVegetableIndex].Get<MeshRenderer>()!;
    public bool IsLoadedInWheelbarrow { get; private set; }
    /// <summary>Somebody has it, or it is in the wheelbarrow or on its way there.</summary>
    public bool IsSpokenFor => IsAttached || attachPoints.Exists(place => place.IsReservedFor(this));

    /// <summary>Where it can lie in the wheelbarrow, be that on its way or not.</summary>
    public AttachPoint? FreePlace => attachPoints.Find(point => point is GrowYourOwnVegetableAttachPoint && point.CanAttach(this) && point.Transform.IsActive);

    /// <summary>A taken place would hide the free one above it.</summary>
    protected override IReadOnlyList<AttachPoint> PlacesForFinger =>
        attachPoints.FindAll(point => point is not GrowYourOwnVegetableAttachPoint || point.CanAttach(this));

    protected override void Awake()
    {
        base.Awake();
        for (int i = 0; i < vegetableModels.Length; i++) vegetableModels[i].Active = i == currentVegetableIndex;
        IsTouchable = false;
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        EmptySeat();
    }

    /// <summary>What is let go over the wheelbarrow hops in, whoever stands behind it.</summary>
    private bool FallsIn(Finger finger) => !IsAttached && FreePlace != null && wheelBarrow.IsUnder(finger, Transform.Position);

    protected override void HandleLettingGo(Finger finger)
    {
        if (!FallsIn(finger)) base.HandleLettingGo(finger);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        if (!FallsIn(finger) || !this.TryHopToAttachPoint(FreePlace!, hopHeight, hopTime)) base.HandleDragEnd(finger);
    }

    public override void AttachToPoint(AttachPoint? point)
    {
        base.AttachToPoint(point);
        if (point is PropHoldPoint) EmptySeat();
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        Sounds.Play(SFX.emb_brick_click, Transform);
        if (point is not GrowYourOwnVegetableAttachPoint) return;
        IsLoadedInWheelbarrow = true;
        wheelBarrow.VegetableAdded();
    }

    /// <summary>It is ripe.</summary>
    public void PopOut(float seconds)
    {
        IsTouchable = true;
        this.ScaleTo(1, seconds, Ease.OutBounce);
    }

    /// <summary>Back into the earth, as another one.</summary>
    public void ResetVegetable()
    {
        if (IsAttached) Release();
        Transform.LocalScale = Vector3.Zero;
        IsTouchable = false;
        PrepareNextVegetable();
    }

    public void SetTowerActivity(GrowYourOwnTowerActivity activity) => towerActivity = activity;
    public bool IsInWheelBarrowTower() => towerActivity?.IsInTower(this) == true;

    /// <summary>Where it can be thrown now. Nobody hits a wheelbarrow that moves.</summary>
    public AttachPoint? GetAvailableAttachPoint() => wheelBarrow.IsWaiting ? FreePlace : null;

    private void PrepareNextVegetable()
    {
        IsLoadedInWheelbarrow = false;
        vegetableModels[currentVegetableIndex].Active = false;
        currentVegetableIndex = (currentVegetableIndex + 1) % vegetableModels.Length;
        vegetableModels[currentVegetableIndex].Active = true;
    }

    private void EmptySeat()
    {
        if (tottleSittingAttachPoint.Attached is GrowYourOwnTottle rider) rider.JumpOutOfWheelBarrow();
    }
}

/// <summary>A place in the wheelbarrow: on its floor, or on top of a vegetable that is in there already.</summary>
public class GrowYourOwnVegetableAttachPoint : AttachPoint
{
    public bool firstWheelbarrowAttachPoint;
    /// <summary>The one below.</summary>
    public GrowYourOwnVegetable? vegetable;

    public override bool CanAttach(IAttachable item) =>
        base.CanAttach(item) && (firstWheelbarrowAttachPoint || vegetable.Exists() && vegetable.IsInWheelBarrowTower());
}
