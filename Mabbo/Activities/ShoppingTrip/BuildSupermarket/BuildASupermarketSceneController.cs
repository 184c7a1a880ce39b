using Mabbo.UI;

namespace Mabbo.ShoppingTrip;

/// <summary>
/// The children build a shop of their own. Zindle shows how: she fetches the first piece from the cloud and carries it to the plate. Whoever has
/// time comes when a trolley is tapped, and pushes it about.
/// </summary>
public sealed class BuildASupermarketSceneController : AbstractSceneController<BuildASupermarketSceneController>
{
    private const float spawnDelay = 1, fallTime = .7f, carryDelay = .3f, promptDelay = 1.5f, joyTime = 3;
    private const float hopHeight = 1.5f, hopTime = .25f, beforePiece = 2.3f, beforeTrolley = .66f, nearEnough = .3f;

    public BuildASupermarketTottle zindle, tobble;
    public BrickBuildingDispenserController brickBuildingDispenser;
    /// <summary>What Zindle fetches.</summary>
    public BrickBuildingUIElement firstElementToSpawn;
    public BrickBuildingUIElement trolleyElement;
    /// <summary>Where she puts it, or as near as she can.</summary>
    public BuildAttachPoint middleAttachPoint;
    /// <summary>From where she does it, and where she does not hide the shop afterwards.</summary>
    public Transform beforePlate, besidePlate;

    private Transform mainCamera;
    private BuildASupermarketTottle[] tottles = [];
    private bool isInitialized, isInvitationRunning;

    public bool ShouldTriggerInvitationToPlay => !isInitialized && !isInvitationRunning;

    protected override void Awake()
    {
        base.Awake();
        mainCamera = Camera.Main.Transform;
        tottles = [zindle, tobble];
        trolleyElement.OnItemSpawned += HandleTrolleySpawned;
    }

    protected override void Listen() => AddTimeoutHandlers(tottles);

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (ShouldTriggerInvitationToPlay) InviteToPlay();
        else if (!isInvitationRunning) WelcomeBack();
    }

    public override void HandleTransitionAway()
    {
        foreach (var child in tottles) child.StopRolling();
        base.HandleTransitionAway();
    }

    public override void HandleTimeOut()
    {
        var child = Dice.Value > .5f ? zindle : tobble;
        child.WhenIdle(() => child.WaveAt(mainCamera));
    }

    /// <summary>Whoever has looked after the child when it went on turns round to it.</summary>
    private void WelcomeBack()
    {
        foreach (var child in tottles.Where(child => child.IsIdle && !child.IsHoldingProp)) child.TurnTo(mainCamera);
    }

    public void InviteToPlay()
    {
        if (isInvitationRunning) return;
        isInvitationRunning = true;
        StartRoutine(Invitation());
    }

    private IEnumerator Invitation()
    {
        zindle.WhenIdle(() => zindle.WaveAt(mainCamera));
        zindle.IsTouchable = false;
        zindle.MakesRoom = false;
        CancelTimeout();
        yield return Wait.Seconds(spawnDelay);

        if (!IsActiveScene || brickBuildingDispenser.ForceSpawnElement(firstElementToSpawn)?.Get<BrickBuildingProp>() is not { } piece)
        {
            // The next visit begins with another invitation.
            zindle.IsTouchable = zindle.MakesRoom = true;
            isInvitationRunning = false;
            yield break;
        }
        piece.IsTouchable = false;
        // No finger has told the board about it, and it may find no place on the plate.
        var component = piece.Get<BuildComponent>()!;
        component.BuildingController.AddLooseBrick(component);
        yield return Wait.Seconds(fallTime);
        yield return zindle.SeekWithBuilder(piece).SetStoppingDistance(beforePiece).AsErrand(withFreeHands: true);
        yield return Carry(piece);
        TottleCelebrate(zindle, piece);
        var place = zindle.Transform.Position.XZ();
        yield return Wait.Seconds(joyTime);
        yield return Wait.Until(() => zindle.IsIdle);
        // A trolley or the child may have called her away.
        if (Vector2.Distance(zindle.Transform.Position.XZ(), place) > nearEnough) yield break;
        yield return zindle.SeekWithBuilder(besidePlate).SetStoppingDistance(nearEnough);
        zindle.WhenIdle(() => zindle.TurnTo(mainCamera));
    }

    /// <summary>From where it lies to the middle of the plate, unless the child or the hoover is quicker.</summary>
    private IEnumerator Carry(BrickBuildingProp piece)
    {
        if (!piece.Exists()) yield break;
        piece.PickUp();
        yield return AnimatePropToAttachPoint(piece, zindle.BrickHoldPoint, isBasePlate: false);
        yield return Wait.Seconds(carryDelay);
        if (!zindle.BrickHoldPoint.IsOccupiedBy(piece)) yield break;
        yield return zindle.SeekWithBuilder(beforePlate).SetStoppingDistance(nearEnough).AsErrand();
        if (zindle.BrickHoldPoint.IsOccupiedBy(piece)) yield return piece.InTurn(PutDown(piece));
    }

    /// <summary>If the child has built in the middle meanwhile, it comes on top of that.</summary>
    private IEnumerator PutDown(BrickBuildingProp piece)
    {
        if (!zindle.BrickHoldPoint.IsOccupiedBy(piece)) yield break;
        var component = piece.Get<BuildComponent>()!;
        component.BuildingController.SetComponentAttachPoints(component);
        var place = piece.AttachPoints.Where(place => place.CanAttach(piece))
            .MinBy(place => Vector3.Distance(place.Transform.Position, middleAttachPoint.Transform.Position)) ?? middleAttachPoint;
        yield return AnimatePropToAttachPoint(piece, place, isBasePlate: true);
    }

    /// <summary>It hops there. What finds no room on the plate falls down.</summary>
    private static IEnumerator AnimatePropToAttachPoint(BrickBuildingProp prop, AttachPoint attachPoint, bool isBasePlate)
    {
        if (isBasePlate && !attachPoint.CanAttach(prop))
        {
            prop.Detach();
            prop.IsTouchable = true;
            prop.Drop();
            yield break;
        }
        attachPoint.ReserveFor(prop);
        prop.Detach();
        prop.IsTouchable = false;
        prop.RotateTo(attachPoint.Transform.EulerAngles, hopTime);
        yield return prop.JumpTo(attachPoint.Transform.Position, hopHeight, count: 1, hopTime);
        attachPoint.CancelReservationFor(prop);
        if (!prop.Exists()) yield break;
        prop.AttachToPoint(attachPoint);
        prop.IsTouchable = true;
        prop.Drop();
    }

    private void TottleCelebrate(BuildASupermarketTottle child, BrickBuildingProp piece)
    {
        child.IsTouchable = child.MakesRoom = true;
        if (piece.Exists() && child.BrickHoldPoint.IsOccupiedBy(piece)) piece.Release();
        child.WhenIdle(() => child.TurnTo(mainCamera));
        TottlesCelebrate();
        Tweens.After(promptDelay, brickBuildingDispenser.HandleTimeout, this);
        (isInitialized, isInvitationRunning) = (true, false);
        if (IsActiveScene) ResetTimeout();
    }

    /// <summary>One a moment after the other.</summary>
    public void TottlesCelebrate()
    {
        float delay = 0;
        foreach (var child in tottles)
        {
            Tweens.After(delay, () => child.WhenIdle(() => child.Celebrate()), child);
            delay += Dice.Range(.1f, .3f);
        }
    }

    private void HandleTrolleySpawned(Transform spawned)
    {
        if (!spawned.TryGetComponent<BuildASuperMarketTrolley>(out var trolley)) return;
        Sounds.Play(SFX.sho_trolley_wiggle, spawned);
        trolley.OnTap += HandleTrolleyTapped;
    }

    /// <summary>Whoever is nearest and has free hands comes to push it.</summary>
    private void HandleTrolleyTapped(ITouchable touchable)
    {
        if (touchable is not BuildASuperMarketTrolley { IsAttached: false, isOnAir: false } trolley) return;
        var handle = trolley.ApproachPoint;
        tottles.Where(child => child.IsIdle && !child.IsAttached && !child.IsHoldingProp)
            .MinBy(child => Vector3.Distance(child.Transform.Position, handle.Transform.Position))
            ?.SeekPointWithBuilder(handle).SetStoppingDistance(beforeTrolley).Play();
    }
}
