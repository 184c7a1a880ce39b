using Mabbo.Props.AddOns;

namespace Mabbo.CampingAdventure;

/// <summary>One of the children. It carries sticks in its arms and throws them into the fire.</summary>
public class CozyCampfireCollectingTottle : CozyCampfireTottle
{
    public enum Minihobbins { None = 0, Zindle = 1, Tobble = 2 }

    private const float flight = .65f, arc = 2.1f, swing = .4f;

    public Minihobbins minihobbin;
    public CozyCampfireTowerActivity towerActivity;
    public CozyCampfireLogHoldPoint logHoldPoint;

    public Minihobbins Minihobbin => minihobbin;
    public bool IsHoldingStick => HeldSticks.Any();
    public string ThrowVO => minihobbin switch
    {
        Minihobbins.Tobble => VO.emb_tobble_snort_after_fun,
        Minihobbins.Zindle => VO.emb_zindle_catchphrase_ohgoody,
        _ => "",
    };

    private IEnumerable<CozyCampfireStick> HeldSticks => HeldProps.OfType<CozyCampfireStick>();

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        logHoldPoint = body.BothHands.Add("Firewood").Add<CozyCampfireLogHoldPoint>();
        logHoldPoint.holdPosition = HoldPosition.BothHands;
        towerActivity = logHoldPoint.Transform.Add<CozyCampfireTowerActivity>();
        (towerActivity.baseAttachPoint, logHoldPoint.towerActivity) = (logHoldPoint, towerActivity);
    }

    protected override void Start()
    {
        base.Start();
        towerActivity.OnPropAdded += HandlePropAdded;
        towerActivity.OnPropRemoved += HandlePropRemoved;
    }

    protected override void AddPropHolderComponents()
    {
        base.AddPropHolderComponents();
        propHolderFactory.AddPropHolderComponent(new CozyCampfireLogHolder());
    }

    // The lowest one is in its arms, and answers for itself.
    private void HandlePropAdded(CozyCampfireStick stick)
    {
        if (towerActivity.WobblingPropsCount > 1) stick.OnTap += HandleStickTap;
    }

    private void HandlePropRemoved(CozyCampfireStick stick) => stick.OnTap -= HandleStickTap;

    private void HandleStickTap(ITouchable touchable) => ThrowLog((CozyCampfireStick)touchable);

    /// <summary>What it holds goes into the fire, from the top of the tower down.</summary>
    public void ThrowHeldLog()
    {
        if (HeldSticks.FirstOrDefault() is { } stick) ThrowLog(stick);
    }

    /// <summary>All that it carries goes back to where it was hidden.</summary>
    public void DropSticks()
    {
        foreach (var stick in HeldSticks.ToArray()) stick.Release();
    }

    public void ThrowLog(CozyCampfireStick wanted, Action? doOnComplete = null) => WhenIdle(() =>
    {
        // Others may lie on it by now.
        var log = Uppermost(wanted);
        bool hasIt = log.AttachPoint == logHoldPoint || towerActivity.ContainsLog(log);
        if (!hasIt && !TryPickUp(log)) return;
        var place = log.CampfireAttachPoint;
        if (!place.IsAvailable) return;
        place.ReserveFor(log);
        if (IsSitting || !TurnTo(place, doAlways: () => HasTurned(log, place, doOnComplete))) HasTurned(log, place, doOnComplete);
    });

    private void HasTurned(CozyCampfireStick log, AttachPoint place, Action? doOnComplete)
    {
        place.CancelReservationFor(log);
        Throw(log, place, doOnComplete);
    }

    public void Throw(CozyCampfireStick log, AttachPoint place, Action? doOnComplete = null) => WhenIdle(() =>
    {
        // The child may have taken it away meanwhile.
        if (log.IsDragging || !towerActivity.ContainsLog(log) || !place.IsAvailable) return;
        if (TrySetState(new ThrowingState(new IdleState()))) Toss(log, place, doOnComplete);
    });

    private void Toss(CozyCampfireStick log, AttachPoint place, Action? doOnComplete)
    {
        Sounds.Play(SFX.emb_item_transition, log);
        log.ThrowToAttachPoint(place, flight, arc, swing, doOnComplete: () =>
        {
            if (ThrowVO != "") GlobalAudio.PlayCatchphrase(ThrowVO, Transform);
            if (doOnComplete != null) doOnComplete();
            else WhenIdle(() => TurnTo(Camera.Main));
        });
    }

    private static CozyCampfireStick Uppermost(CozyCampfireStick stick) => stick.TowerActivity?.TopStackable as CozyCampfireStick ?? stick;
}

/// <summary>A tap on a stick, or on the child that holds it, sends it into the fire.</summary>
public class CozyCampfireLogHolder : AbstractPropHolder
{
    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject is CozyCampfireStick;

    public override void HandlePropHeld() => prop?.OnTap += HandleTap;
    public override void HandlePropReleased() => prop?.OnTap -= HandleTap;

    // One that is on its way already needs no second throw.
    public override bool DidPerformTapReaction() => prop is CozyCampfireStick stick && (!stick.IsTouchable || ThrowLog(stick));

    public bool ThrowLog(CozyCampfireStick log)
    {
        if (tottle is not CozyCampfireCollectingTottle child) return false;
        child.ThrowLog(log);
        return true;
    }

    private void HandleTap(ITouchable touchable) => ThrowLog((CozyCampfireStick)touchable);
}
