using Mabbo.AI;
using Mabbo.Tottle.States.Builder;

namespace Mabbo.Input;

/// <summary>
/// Somebody who works in the garden. He tends the beds that the child has tapped, one after the other: first he goes there, and only then does he
/// do what the bed needs. Carried off on his way, he comes back, as long as he has the tool.
/// </summary>
public class Gardener : TapPlayTottleBehaviour
{
    private const float atPlace = .2f, inBed = 1.5f, elbowroom = 3, courtesy = 3, roomWithTool = 2.3f;

    /// <summary>He need not go there first when he is wanted; without one he stays where he is.</summary>
    public TottleStandPoint? home;
    public bool shouldRun;

    private readonly List<GardenBed> wishes = [];
    /// <summary>Where he works or goes just now.</summary>
    private GardenBed? tended;
    private Routine? watch;

    /// <summary>Some bed still waits for him.</summary>
    public bool IsExpected => wishes.Count > 0;

    protected override void Awake() => Tottle.OnDragEnd += (_, _) => TendBedBelow();

    protected override void OnDisable() => wishes.Clear();

    /// <summary>Whom the child has carried to a bed with what that needs shall use it there.</summary>
    private void TendBedBelow()
    {
        if (!Tottle.IsAttached && DistanceUtils.GetNearestObject(Tottle.Transform.Position, Scene.FindAll<GardenBed>()) is { } bed && bed.IsFor(this)
            && Vector2.Distance(bed.Transform.Position.XZ(), Tottle.Transform.Position.XZ()) < inBed) Tend(bed);
    }

    /// <summary>He has fetched a tool: the beds that were tapped call him, or else he looks for one that needs it.</summary>
    public IEnumerator GoToWork()
    {
        yield return Wait.Until(() => Tottle.HasNothingToDo);
        yield return Wait.NextStep;
        if (IsExpected) yield break;
        if (DistanceUtils.GetNearestObject(Tottle.Transform.Position, Scene.FindAll<GardenBed>().Where(bed => bed.IsFor(this))) is { } bed) Tend(bed);
        else home?.CallTottle();
    }

    public void Tend(GardenBed bed)
    {
        if (!wishes.Contains(bed)) wishes.Add(bed);
        home?.LetTottleGo();
        // That one stays on his list.
        if (tended is { CanWait: true } && !bed.CanWait)
        {
            Tottle.StopDoing();
            Tottle.TrySetState(new IdleState());
        }
        if (watch is not { IsRunning: true }) StartRoutine(ref watch, GoOnAndOn());
    }

    /// <summary>A child may end his round at any moment: then he begins another one.</summary>
    private IEnumerator GoOnAndOn()
    {
        while (true)
        {
            while (!Tottle.HasNothingToDo) yield return Wait.NextStep;
            if (!IsExpected) yield break;
            Tottle.Do(MakeRound());
        }
    }

    private IEnumerator MakeRound()
    {
        var neighbours = Get<TottleCollisionHandler>();
        // Whoever aims is not pushed aside.
        neighbours?.ShouldIgnoreCollisions = true;
        try
        {
            while (IsExpected)
            {
                // Side by side around the same corner, two would look like one with two tails.
                for (float waited = 0; waited < courtesy && IsSomebodyPassing; waited += Time.StepSeconds) yield return Wait.NextStep;
                var bed = tended = wishes.MinBy(wish => wish.CanWait)!;
                ClearWayTo(bed);
                AskForRoomBefore(bed);
                var way = Tottle.SeekWithBuilder(bed.Place).SetStoppingDistance(atPlace).DoRun(shouldRun).SetCancelCondition(() => !bed.IsFor(this)).AsErrand();
                yield return way;
                if (way.IsComplete)
                {
                    // In the meantime somebody else may have come to work there.
                    AskForRoomBefore(bed);
                    yield return Wait.Until(() => Tottle.IsIdle);
                    // Roughly there is not enough: the water would miss.
                    bool isFacing = false;
                    Tottle.TurnExactlyTo(bed.Aim, () => isFacing = true);
                    yield return Wait.Until(() => isFacing || Tottle.IsIdle);
                    // Something has come between.
                    if (!isFacing || !Tottle.IsIdle) continue;
                    if (bed.IsFor(this)) bed.PerformInteraction(this);
                }
                wishes.Remove(bed);
                yield return Wait.Until(() => Tottle.IsIdle);
            }
            Tottle.TurnTo(Camera.Main);
        }
        finally
        {
            tended = null;
            neighbours?.ShouldIgnoreCollisions = false;
        }
    }

    private bool IsSomebodyPassing => Cast.Of(Scene).Figures.Exists(other => other.Transform != Tottle.Transform && other.IsWalking
        && Vector3.Distance(other.Transform.Position, Tottle.Transform.Position) < elbowroom);

    /// <summary>Whoever stands in his way would have the can in his back, and run before him. Who is busy would set out only as he comes by.</summary>
    private void ClearWayTo(GardenBed bed)
    {
        var (here, place) = (Tottle.Transform.Position, bed.Place.Position);
        List<Vector3> way = [here, .. Scene.Find<WalkableGround>()?.FindWay(here, place, bodies: []) ?? [place], bed.Aim.Position];
        foreach (var other in WhoIsOn(way))
            if (other.Get<Gardener>() is not { home: { } itsHome } neighbour) other.MakeWay(spot => !IsOn(way, spot));
            else if (neighbour.Tottle.HasNothingToDo) itsHome.CallTottle();
    }

    /// <summary>Whoever stands between him and the bed, or close beside, would get the water.</summary>
    private void AskForRoomBefore(GardenBed bed)
    {
        List<Vector3> jet = [bed.Place.Position, bed.Aim.Position];
        foreach (var other in WhoIsOn(jet))
            if (other.Get<Gardener>()?.home is { } itsHome) itsHome.CallTottle();
            else other.MakeWay(spot => !IsOn(jet, spot));
    }

    private IEnumerable<TottleManners> WhoIsOn(List<Vector3> way) => Cast.Of(Scene).Figures.Where(other =>
        other.Transform != Tottle.Transform && IsOn(way, other.Transform.Position, other.HasHandsFull ? roomWithTool : StandingPlace.TOUCHING_ROOM));

    private static bool IsOn(List<Vector3> way, Vector3 spot, float room = StandingPlace.TOUCHING_ROOM) =>
        way.Zip(way.Skip(1), (from, to) => DistanceTo(from.XZ(), to.XZ() - from.XZ(), spot.XZ())).Any(distance => distance < room);

    private static float DistanceTo(Vector2 from, Vector2 way, Vector2 spot) =>
        Vector2.Distance(spot, from + way * Math.Clamp(Vector2.Dot(spot - from, way) / way.LengthSquared(), 0, 1));
}

/// <summary>Whoever is called to it, or to a bed that needs it, takes it and goes to work at once.</summary>
public class GardenTool : TapPlayBaseProp
{
    protected override void Awake()
    {
        base.Awake();
        OnTapPlayInteraction += (figure, _) => figure.StartRoutine(figure.Get<Gardener>()!.GoToWork());
    }

    public bool IsFor(GardenBed bed) => bed.Needs(prop);

    /// <summary>Nobody else need come while somebody is on his way to it.</summary>
    public void CallSomebody()
    {
        if (touchable is { IsTouchable: true, IsInHand: false }) touchable.ForceTap();
    }
}

/// <summary>A tap on a bed calls the first gardener who holds what it needs now, however busy he is. If nobody does, somebody fetches it.</summary>
public abstract class GardenBed : BaseTapPlayObject
{
    /// <summary>Where one stands who works here.</summary>
    public abstract Transform Place { get; }
    /// <summary>What he turns to.</summary>
    public virtual Transform Aim => Transform;

    /// <summary>Until the tool is there.</summary>
    protected override float Patience => 12;

    public abstract bool Needs(IAttachable tool);

    /// <summary>Care does it good, but nothing more will grow: the others come first.</summary>
    public virtual bool CanWait => false;

    public bool IsFor(TapPlayTottleBehaviour gardener) => gardener.Tottle.HeldProps.Exists(Needs);

    protected override void Awake()
    {
        Transform.Add<CallGardener>();
        base.Awake();
    }

    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() => PresentTottles.FirstOrDefault(IsFor);

    protected override void HandleThisTapped(ITouchable tapped)
    {
        base.HandleThisTapped(tapped);
        Scene.FindAll<GardenTool>().Find(tool => tool.IsFor(this))?.CallSomebody();
    }

    private sealed class CallGardener : AbstractTapAction
    {
        public override void PerformTapAction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle) =>
            ((Gardener)tottle).Tend((GardenBed)tappedObject);
    }
}
