namespace Mabbo.KitchenFun;

/// <summary>Somebody of the family: serves, eats, and gets a messy mouth in the colour of the dish.</summary>
public class MakeAndBakeTottle : MabboTottle
{
    private const float firstBite = .4f;
    /// <summary>As far as the dish in the right hand reaches into others, to the side and in depth.</summary>
    private const float besideDish = 2.5f, beforeDish = 1.2f;
    /// <summary>The parents have large heads, and look at each other.</summary>
    private const float besideHead = 1.85f, beforeHead = 1.8f, tail = 1.4f;

    /// <summary>What stands there is as high as a child's face.</summary>
    public AttachPoint[] placesOnTable = [];

    /// <summary>Behind the table is room for the parents alone: children are carried past before it.</summary>
    public bool isChild;

    /// <summary>Whoever serves takes the thing while he bows to it.</summary>
    public override bool IsAvailableToHoldProp => base.IsAvailableToHoldProp || CurrentState is ServingPropState;

    /// <summary>Before the table a parent would stand below the cooking table without a head.</summary>
    public override bool CanStandAt(Vector3 place) => (isChild || place.Z > MakeAndBakeSet.TABLE_BACK) && base.CanStandAt(place);

    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => base.CanBeSeenAt(place, face)
        && !placesOnTable.Any(point => point.Attached?.Transform.AllInChildren<MeshRenderer>().Exists(thing => IsHiddenBy(thing, place, face)) == true);

    /// <summary>At the end of the table a child's tail hangs behind it: seen before somebody with a dish, it would come up through the table top.</summary>
    public override float NearestSeen => isChild && Transform.Position.Z > MakeAndBakeSet.TABLE_BACK ? Transform.Position.Z : base.NearestSeen;

    /// <summary>Seen farther from the table than his tail needs, a parent would pass through the other one instead of before her.</summary>
    public override float FarthestSeen => isChild ? base.FarthestSeen : MathF.Max(Transform.Position.Z, MakeAndBakeSet.TABLE_BACK + tail);

    /// <summary>Between the table and the edge of the picture there may be no place from where one sees what bakes.</summary>
    public override bool TryGoToSeat() => !Get<TottleManners>()!.HasPlaceInSight
        && MakeAndBakeSceneController.Instance?.childrensPlaces.Any(home => home.tottle == this && home.TryCallTottle()) == true;

    protected override Plane CreateDraggingPlane() =>
        isChild ? GeometryClasses.PlaneFacingViewer(new(0, 0, MakeAndBakeSet.FRONT)) : base.CreateDraggingPlane();

    /// <summary>One would see the dish in somebody's cheek, or two cheeks in each other. Whoever shows a dish stays.</summary>
    protected override bool IsTaken(Vector3 place) => MakeAndBakeSceneController.Instance?.Tottles.Any(other => other != this
        && other.Transform.Position - place is var way && (HasDish ? IsInDish(way) : IsInHeadOf(other, way))) == true;

    private bool HasDish => HeldProps.Exists(held => held is MakeAndBakeFoodProp);
    private bool IsInHeadOf(MabboTottle other, Vector3 way) => !isChild && other is MakeAndBakeTottle { isChild: false }
        && MathF.Abs(way.X) < besideHead && MathF.Abs(way.Z) < beforeHead && other.Get<TottleManners>()!.IsStandingAround;
    private static bool IsInDish(Vector3 way) => way.X is > -besideDish and < 0 && MathF.Abs(way.Z) < beforeDish;

    protected override bool CanEnterState(ITottleState? state)
    {
        switch (state)
        {
            case ServingPropState: return !IsHoldingProp;
            case DraggingState: return CurrentState is not ServingPropState;
            case WavingState: return IsIdle && !IsDragging;
            case EatingState or DrinkingState:
                if (IsInAir || IsDragging) return false;
                SetMessyMouth();
                return true;
            default: return base.CanEnterState(state);
        }
    }

    public void SetMessyMouth()
    {
        var held = HeldProps.FirstOrDefault();
        var treat = held?.Transform.Get<Food>() ?? (AbstractTreat?)held?.Transform.Get<Drink>();
        if (treat == null) return;
        var colour = treat.color1;
        StartRoutine(Utils.DoAfter(firstBite, () => (face as MessyMouthFace)?.SetMessyFace(colour)));
    }
}
