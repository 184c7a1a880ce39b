using Mabbo.Incidentals;

namespace Mabbo.GardenTreehouse;

/// <summary>
/// A house grows in the tree, and the family watches. The first brick flies up by itself to show how it is done; after every few bricks
/// of the child everybody marvels, and the spider makes them laugh.
/// </summary>
public sealed class TeeehouseBuildingSceneController : AbstractSceneController<TeeehouseBuildingSceneController>
{
    private const float introDelay = 1, flightTime = .7f, admirationDelay = .3f, mostReactionDelay = .24f;
    private const float laughDelay = .5f, laughInterval = .25f, laughPause = 2;
    private const float swingingTime = .8f;
    /// <summary>So much higher the spider hangs when one looks from farther away: its thread begins behind the cloud.</summary>
    private const float threadLength = 3.6f;
    /// <summary>So far from somebody's head it hides none of that, and so far from its first place it may come down.</summary>
    private const float besideHead = 2;
    /// <summary>In the middle the cloud's arrow would hide it.</summary>
    private static readonly float[] spiderPlaces = [0, -.5f, .5f, -1, 1, -1.5f, 1.5f, -2, 2, 6, 8];

    public BrickBuildingDispenserController brickDispenserController;
    public BrickBuildingController brickBuildingController;
    public List<TreehouseBuildingTottle> tottles = [];
    /// <summary>Where the first brick lands.</summary>
    public AttachPoint treeAttachPoint;
    /// <summary>Kept free until it has landed.</summary>
    public List<AttachPoint> treeAttachPointsToReserve = [];
    public BrickBuildingUIElement brickToSpawn;
    /// <summary>They are kept free in its name.</summary>
    public BaseProp propForReservingAttachPoints;
    public IncidentalSpider incidentalSpider;
    public StepsBack view;

    private bool introSequencePlayed, isLaughing;
    private Routine? introRoutine;
    private readonly BrickWatchers watchers = new();
    private Vector3 spiderPlace;

    protected override void Listen()
    {
        spiderPlace = incidentalSpider.Transform.Position;
        AddTimeoutHandlers(tottles);
        brickBuildingController.OnBrickAnchored += HandleBrickAnchored;
        view.OnStep += way => incidentalSpider.MoveTo(Axis.Y, spiderPlace.Y + threadLength * way, StepsBack.STEPPING_TIME);
        incidentalSpider.OnTap += IncidentalSpiderTapped;
        incidentalSpider.OnAppear += HandleOnSpiderAppear;
        foreach (var tottle in tottles) tottle.OnDragEnd += HandleTottlePutDown;
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        incidentalSpider.Enter();
        if (introSequencePlayed) return;
        ReserveAttachPoints();
        StartRoutine(ref introRoutine, Utils.DoAfter(introDelay, IntroSpawnBrick));
        EnableDragTottles(false);
    }

    public override void HandleTransitionAway()
    {
        StopRoutine(ref introRoutine);
        incidentalSpider.Exit();
        base.HandleTransitionAway();
    }

    public override void HandleTimeOut()
    {
        Sounds.Play(SFX.emb_prompt);
        brickDispenserController.HandleTimeout();
    }

    private void IntroSpawnBrick()
    {
        if (brickDispenserController.ForceSpawnElement(brickToSpawn) is not { } brick) return;
        brick.Position = brick.Position with { Z = treeAttachPoint.Transform.Position.Z };
        var buildingProp = brick.Get<BrickBuildingProp>()!;
        buildingProp.IsTouchable = false;
        buildingProp.RemoveRigidBody();
        AttachBrickToTree(buildingProp, treeAttachPoint.Transform.Position);
    }

    /// <summary>In an arc from the cloud onto the tree.</summary>
    private void AttachBrickToTree(BrickBuildingProp brick, Vector3 place)
    {
        brick.MoveTo(Axis.X, place.X, flightTime, Ease.InSine);
        brick.MoveTo(Axis.Y, place.Y, flightTime, Ease.OutSine).OnComplete(() =>
        {
            CancelReserveAttachPoints();
            brick.AttachToPoint(treeAttachPoint);
            brick.IsTouchable = true;
            EnableDragTottles(true);
            Tweens.After(admirationDelay, TottleImpressed, this);
            introSequencePlayed = true;
        });
    }

    private void ReserveAttachPoints()
    {
        foreach (var point in treeAttachPointsToReserve) point.ReserveFor(propForReservingAttachPoints);
    }

    private void CancelReserveAttachPoints()
    {
        foreach (var point in treeAttachPointsToReserve) point.CancelReservationFor(propForReservingAttachPoints);
    }

    private void EnableDragTottles(bool canBeDragged)
    {
        foreach (var tottle in tottles) tottle.IsTouchable = canBeDragged;
    }

    private void HandleBrickAnchored(BuildComponent buildComponent)
    {
        if (IsActiveScene && watchers.IsTimeToMarvel(buildComponent)) PickImpressedAnimation();
    }

    private void PickImpressedAnimation()
    {
        if (Dice.Value < .5f) TottleImpressed();
        else TottleAmazed();
    }

    private void TottleImpressed() => EachAfterAMoment(tottle => tottle.ImpressedState());
    private void TottleAmazed() => EachAfterAMoment(tottle => tottle.AmazedState());

    private void EachAfterAMoment(Action<TreehouseBuildingTottle> react)
    {
        foreach (var tottle in tottles) Tweens.After(Dice.Range(0, mostReactionDelay), () => react(tottle), tottle);
    }

    /// <summary>It comes down beside those who are up in the tree, as near to its place as it can.</summary>
    private void HandleOnSpiderAppear() => incidentalSpider.Transform.Position = incidentalSpider.Transform.Position with { X = FindPlaceForSpider() };

    /// <summary>Whom the child has put right behind it one wants to see, too.</summary>
    private void HandleTottlePutDown(ITouchable touchable, Finger finger)
    {
        if (RoomForSpider(incidentalSpider.Transform.Position.X) < besideHead) incidentalSpider.MoveTo(Axis.X, FindPlaceForSpider(), swingingTime);
    }

    private float FindPlaceForSpider() => spiderPlaces.Select(way => spiderPlace.X + way).MaxBy(RoomForSpider);

    private float RoomForSpider(float x) => tottles.Where(tottle => tottle.IsAttached || tottle.IsDragging)
        .Select(tottle => MathF.Abs(Utils.InSightLine(tottle.HeadTransform.Position, spiderPlace.Z).X - x)).Append(besideHead).Min();

    private void IncidentalSpiderTapped(ITouchable touchable)
    {
        if (!isLaughing) StartRoutine(TottleLaugh());
    }

    /// <summary>One after the other, each time in another order.</summary>
    private IEnumerator TottleLaugh()
    {
        isLaughing = true;
        try
        {
            tottles.Shuffle();
            yield return Wait.Seconds(laughDelay);
            for (int i = 0; i < tottles.Count; i++)
            {
                if (i > 0) yield return Wait.Seconds(laughInterval);
                tottles[i].Laugh();
            }
            yield return Wait.Seconds(laughPause);
        }
        finally
        {
            isLaughing = false;
        }
    }
}
