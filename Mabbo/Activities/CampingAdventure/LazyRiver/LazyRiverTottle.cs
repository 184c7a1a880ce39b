using Mabbo.Outfits;

namespace Mabbo.CampingAdventure;

public enum FamilyMemberEnum { Zindle = 0, Tobble = 1, Mummy = 2, Daddy = 3 }

/// <summary>One of the family: waits on the landing stage, and sits in a canoe wherever a finger or a tap has sent them.</summary>
public class LazyRiverTottle : MabboTottle
{
    private const float waterHeight = -.05f;

    public FamilyMemberEnum familyMember;
    /// <summary>Its place on the bank.</summary>
    public AttachPoint portStandPoint;
    /// <summary>What it says when it takes a photo.</summary>
    public string cheeseID = "";

    public FamilyMemberEnum FamilyMember => familyMember;

    // It may reach for the camera while it laughs.
    public override bool IsAvailableToHoldProp => !IsDragging && CurrentState is not JumpingState;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        body.Torso.Add("Life vest").Add<MeshRenderer>().Mesh = LifeVest.For(body.Figure).Mesh;
    }

    protected override void Awake()
    {
        base.Awake();
        // Over the water it dangles, however low it is.
        (groundLevel, dragHangHeight) = (waterHeight, -1);
        // However much there is to see behind them, the child sees their faces.
        head.maxLookAngles = new(10, 30);
        OnAttached += HandleOnAttached;
    }

    /// <summary>As soon as no finger holds it any more; a seat over which it is only carried feels nothing.</summary>
    public void WhenLetGo(Action act)
    {
        if (IsDragging) StartRoutine(LetGo(act));
        else act();
    }

    private IEnumerator LetGo(Action act)
    {
        yield return Wait.While(() => IsDragging);
        act();
    }

    /// <summary>Nobody else is there; nor, if it is its place on the bank, sits in a canoe before it and hides it.</summary>
    public bool HasRoomAt(AttachPoint place) =>
        place.CanAttach(this) && (place != portStandPoint || Get<TottleManners>()!.IsSeenAt(place.Transform.Position));

    protected override bool SitsDownInHaste(AttachPoint place) => HasRoomAt(place);

    public void GoHome() => AttachToPoint(portStandPoint);

    public void SayCheese()
    {
        if (cheeseID != "") this.Say(cheeseID);
    }

    public override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation) =>
        (position with { Y = MathF.Max(position.Y, waterHeight) }, rotation);

    protected override void AddPropHolderComponents()
    {
        base.AddPropHolderComponents();
        propHolderFactory.AddPropHolderComponent(new LazyRiverCameraPropHolder());
    }

    // From a wobbling canoe, and with the camera in its hands, it jumps all the same. Quick fingers don't make it crouch for a new jump again and again.
    protected override bool CanEnterState(ITottleState? state) => state is JumpingState ? CurrentState is not JumpingState : base.CanEnterState(state);

    protected override Plane CreateDraggingPlane() => GeometryClasses.PlaneFacingViewer(new(0, 0, River.MIDDLE));

    // A shadow would lie on the water.
    private void HandleOnAttached(IAttachable item, AttachPoint point) => ((MeshRenderer)visibilityRenderer).ContactShade = 0;
}
