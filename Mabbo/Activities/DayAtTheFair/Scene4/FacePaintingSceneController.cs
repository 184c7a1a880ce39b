namespace Mabbo.DayAtTheFair;

/// <summary>
/// Three come to the face painter's stall. One after the other takes a seat, is painted by the child and celebrates as whoever it is now; when
/// all are painted they chase each other, laugh, and leave. Then the next three come.
/// </summary>
public sealed partial class FacePaintingSceneController : AbstractSceneController<FacePaintingSceneController>
{
    private const float jumpTime = .25f, betweenArrivals = .5f, longestPause = .5f, patience = 3, armLength = 1.6f;

    public FacePaintingPanel facePaintingPanel;
    public TottleQueue tottleQueue;
    public FacePaintingChair chair;
    public List<PaintyFaceCharacterMapping> facePaintingCharacterMappings = [];
    /// <summary>For each of the three: how deep a finger drags it, and whom it follows as a fairy.</summary>
    public List<Transform> dragPlanes = [], fairyChasePoints = [];
    public FacePaintingVodoRiderController vodoRiderController;
    public PhotographerTottle missPimble;
    public BaseProp cameraProp;
    public RenderTexturePhotoEffect photoEffect;

    private readonly List<FacePaintingTottle> activeTottles = [];
    private Routine? gathering, fetching;

    /// <summary>The first one is the first on the chair.</summary>
    public IReadOnlyList<FacePaintingTottle> ActiveTottles => activeTottles;


    protected override void Listen()
    {
        AddTimeoutHandlers([.. Scene.FindAll<FacePaintingTottle>(withInactive: true), missPimble, chair, .. facePaintingPanel.Touchables]);
        facePaintingPanel.OnClose += HandleTottlePainted;
        missPimble.OnTap += HandleMissPimbleTap;
        // Any deeper her ears would go through the awning.
        missPimble.DraggingPlane = GeometryClasses.PlaneFacingViewer(dragPlanes[^1].Position);
    }

    public override void HandleTransitionInComplete()
    {
        SetTheScene();
        // The last one may have been painted just when the child left.
        EndRoundIfAllArePainted();
        StartRoutine(ref gathering, GatherStrays());
        base.HandleTransitionInComplete();
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        WhenOutOfSight(() =>
        {
            facePaintingPanel.Close();
            photoEffect.ClearPhotos();
        });
        gathering?.Stop();
    }

    /// <summary>Brings in the next three, unless somebody is here.</summary>
    public void SetTheScene()
    {
        if (activeTottles.Count > 0) return;
        isEnding = false;
        var mapping = Dice.Pick(facePaintingCharacterMappings);
        activeTottles.AddRange([mapping.KeyTottle, .. mapping.TakeTwo]);
        for (int i = 0; i < activeTottles.Count; i++)
        {
            var tottle = activeTottles[i].Transform;
            tottle.Position = Utils.RightOfPicture(tottle, dragPlanes[i].Position) + Vector3.UnitX * i;
            tottle.Active = true;
            activeTottles[i].OverrideDraggingPlane(dragPlanes[i]);
        }
        vodoRiderController.TargetCameraSet(activeTottles.Select(tottle => tottle.Transform), FacePaintStyle.None);
        StartRoutine(TakeSeat(activeTottles[0]));
        StartRoutine(StandInLine([.. activeTottles.Skip(1)]));
        ResetTimeout();
    }

    private IEnumerator TakeSeat(FacePaintingTottle first)
    {
        // From the front: the way to the chair itself leads through the brick and behind the seat.
        var way = first.SeekWithBuilder(chair.standingLocation).SetStoppingDistance(1).DoRun(true).AsErrand();
        yield return way;
        if (way.IsComplete) first.WhenIdle(() => first.JumpToAttachPoint(chair.SeatAttachPoint, jumpTime, Utils.JumpCurve));
    }

    private IEnumerator StandInLine(FacePaintingTottle[] others)
    {
        foreach (var tottle in others)
        {
            yield return Wait.Seconds(betweenArrivals);
            tottleQueue.EnterQueue(tottle, shouldRun: true);
        }
    }

    /// <summary>Whoever was carried off before its turn comes back and waits.</summary>
    private IEnumerator GatherStrays()
    {
        while (true)
        {
            yield return Wait.Seconds(patience);
            foreach (var tottle in activeTottles)
                if (tottle is { IsIdle: true, IsAttached: false, IsFacePainted: false }) tottleQueue.EnterQueue(tottle, shouldRun: true);
        }
    }

    public void HandleTottlePainted()
    {
        // Whoever leaves the scene closes the mirror too; that is no moment for photos.
        if (SceneChangeObservable.Value == SceneChangeState.Out) return;
        if (!missPimble.TryTakePhoto())
        {
            vodoRiderController.AimAt(chair.SeatedTransform);
            missPimble.WhenIdle(() => missPimble.Cheer());
        }
        var waiting = activeTottles.FindAll(tottle => !tottle.IsFacePainted);
        foreach (var tottle in waiting) StartRoutine(Utils.DoAfter(Dice.Value * longestPause, () => tottle.Celebrate()));
        EndRoundIfAllArePainted();
    }

    public void HandleMissPimbleTap(ITouchable touchable)
    {
        if (missPimble.IsAttached) missPimble.Detach();
        else if (!missPimble.HasCamera) StartRoutine(ref fetching, FetchCamera());
    }

    private IEnumerator FetchCamera()
    {
        yield return Wait.Until(() => missPimble.IsIdle);
        var way = missPimble.SeekWithBuilder(cameraProp.Transform).SetStoppingDistance(armLength).DoRun(true);
        yield return way;
        if (!way.IsComplete) yield break;
        yield return Wait.Until(() => missPimble.IsIdle);
        if (!cameraProp.IsDragging && missPimble.TryPickUp(cameraProp)) yield return missPimble.TurnToWithBuilder(chair.Transform).AsErrand();
    }

    public override void HandleTimeOut()
    {
        foreach (var tottle in activeTottles) HandleTottleTimeout(tottle);
        if (facePaintingPanel.IsOpen)
        {
            facePaintingPanel.InviteToPlay();
            return;
        }
        chair.TryTriggerCallToAction();
        missPimble.Invite();
    }

    private void HandleTottleTimeout(FacePaintingTottle tottle)
    {
        if (!tottle.IsIdle) return;
        if (tottle.IsFacePainted) tottle.Wander(duration: 1, doOnComplete: () => tottle.WhenIdle(() => tottle.StartRoutine(tottle.ShowItself())));
        else if (tottle.IsAttached) tottle.Excite(delay: Dice.Value);
        else tottleQueue.EnterQueue(tottle, shouldRun: true);
    }
}
