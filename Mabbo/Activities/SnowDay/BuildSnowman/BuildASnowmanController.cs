using Mabbo.UI;

namespace Mabbo.SnowDay;

/// <summary>
/// A snowman grows in the garden. The first brick flies down by itself to show how it is done; after every few bricks of the child the
/// family marvels, and meanwhile there is snow enough for a fight.
/// </summary>
public sealed class BuildASnowmanController : AbstractSceneController<BuildASnowmanController>
{
    private const float introDelay = 1, flightTime = .7f, heightAbovePlate = .2f, lookTime = .3f, mostReactionDelay = .24f;
    private const float inviteByFigure = .4f, smileTime = 1.4f;

    public List<BuildASnowmanTottle> tottles = [];
    public BrickBuildingDispenserController dispenserController;
    public BrickBuildingController brickBuildingController;
    /// <summary>What flies down first.</summary>
    public CloudDispenserUIElement firstElementToSpawn;
    public Transform basePlate;
    /// <summary>Kept free until it has landed.</summary>
    public List<AttachPoint> basePlateAttachPointsToReserve = [];
    public AttachPoint basePlateAttachPoint;
    /// <summary>They are kept free in its name.</summary>
    public BaseProp propToReserveAttachPointsFor;
    public BuildASnowmanSnowpile snowballPile;

    private bool introPlayed;
    private readonly BrickWatchers watchers = new();
    private Routine? introRoutine;

    protected override void Listen()
    {
        brickBuildingController.OnBrickAnchored += HandleBrickAnchored;
        AddTimeoutHandlers([.. tottles, snowballPile]);
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (!introPlayed) InviteToPlaySequence();
    }

    public override void HandleTransitionAway()
    {
        StopRoutine(ref introRoutine);
        base.HandleTransitionAway();
    }

    /// <summary>Somebody waves, or snow puffs up from the pile, or the bricks in the cloud wiggle.</summary>
    public override void HandleTimeOut()
    {
        var figure = Dice.Value < inviteByFigure ? tottles.Where(tottle => tottle.IsIdle && !tottle.IsDragging).RandomElement() : null;
        if (figure == null) TrayTimeout();
        else if (!figure.IsAttached || figure.Thrower.IsHoldingSnowball) figure.WaveAt();
        else
        {
            Sounds.Play(SFX.emb_prompt);
            snowballPile.Prompt();
        }
    }

    private void TrayTimeout()
    {
        Sounds.Play(SFX.emb_prompt);
        dispenserController.HandleTimeout();
    }

    private void InviteToPlaySequence()
    {
        foreach (var point in basePlateAttachPointsToReserve) point.ReserveFor(propToReserveAttachPointsFor);
        StartRoutine(ref introRoutine, Utils.DoAfter(introDelay, IntroSpawnBrick));
    }

    private void IntroSpawnBrick()
    {
        if (dispenserController.ForceSpawnElement(firstElementToSpawn) is not { } brick) return;
        brick.Position = brick.Position with { Z = basePlate.Position.Z };
        var brickProp = brick.Get<BrickBuildingProp>()!;
        brickProp.IsTouchable = false;
        brickProp.RemoveRigidBody();
        AttachBrickToPlate(brickProp, basePlate.Position);
    }

    /// <summary>In an arc from the cloud, and everybody looks after it.</summary>
    private void AttachBrickToPlate(BrickBuildingProp brick, Vector3 place)
    {
        EverybodyLooksAt(brick, flightTime);
        brick.MoveTo(Axis.X, place.X, flightTime, Ease.InSine);
        brick.MoveTo(Axis.Y, place.Y + heightAbovePlate, flightTime, Ease.OutSine).OnComplete(() =>
        {
            foreach (var point in basePlateAttachPointsToReserve) point.CancelReservationFor(propToReserveAttachPointsFor);
            brick.AttachToPoint(basePlateAttachPoint);
            brick.IsTouchable = true;
            EverybodyLooksAt(Camera.Main, lookTime);
            Tweens.After(lookTime, TottleImpressed, this);
            introPlayed = true;
        });
    }

    private void EverybodyLooksAt(IPart what, float seconds)
    {
        foreach (var tottle in tottles) tottle.SetTemporaryObjectOfInterest(what.Transform, seconds, overrideCurrent: false);
    }

    private void HandleBrickAnchored(BuildComponent buildComponent)
    {
        // The first brick may land while the child is elsewhere.
        if (!IsActiveScene) return;
        if (watchers.IsTimeToMarvel(buildComponent)) PickImpressedAnimation();
        else if (buildComponent is not BasePlate) EverybodySmilesAt(buildComponent);
    }

    /// <summary>The snowman gets another piece: who stands around likes it.</summary>
    private void EverybodySmilesAt(IPart what)
    {
        EverybodyLooksAt(what, smileTime);
        foreach (var tottle in tottles) tottle.PushExpression(HumanExpression.Laughing, smileTime, overwritePreviousExpressions: false);
    }

    private void PickImpressedAnimation()
    {
        if (Dice.Value < .5f) TottleImpressed();
        else TottleAmazed();
    }

    private void TottleImpressed() => EachAfterAMoment(tottle => tottle.Impressed());
    private void TottleAmazed() => EachAfterAMoment(tottle => tottle.AmazedState());

    private void EachAfterAMoment(Action<BuildASnowmanTottle> react)
    {
        foreach (var tottle in tottles)
            Tweens.After(Dice.Range(0, mostReactionDelay), () =>
            {
                // Whoever is on his way would stop right before the snowman.
                if (!tottle.Get<TottleManners>()!.IsWalking) react(tottle);
            }, tottle);
    }
}
