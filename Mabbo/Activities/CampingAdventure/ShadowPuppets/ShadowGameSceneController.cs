using Mabbo.Props.AddOns;
using Mabbo.SequenceGame;
using Mabbo.UI;

namespace Mabbo.CampingAdventure;

/// <summary>
/// The family sits in the dark tent. Whoever has the torch throws a shadow on the cloth, and the child finds the shape that belongs to it.
/// Then the torch flies on to the next one. Who puts it out makes everybody run about, until it shines again.
/// </summary>
public sealed partial class ShadowGameSceneController : AbstractSceneController<ShadowGameSceneController>
{
    private const float reactionInterval = .25f, near = 1, standsAbout = 2;

    public SequenceController sequenceController;
    public CloudDispenserController cloudDispenserController;
    public List<ShadowGameTottle> tottles = [];
    public List<AttachPoint> sittingAttachPoints = [];
    public ShadowGameTorch torch;
    /// <summary>How the tent looks while the torch is out. Everybody turns to it then.</summary>
    public Transform darknessCamera;
    /// <summary>Lights the torch again.</summary>
    public Transform torchButton;
    public ShadowGameShadowAttachPoint shadowAttachPoint;

    private ShadowGameTottle zindle = null!, tobble = null!, daddy = null!, mummy = null!;
    /// <summary>The seat whose turn is next.</summary>
    private int sequenceSittingIndex;
    private ShadowGameTottle? currentPlayer, previousPlayer;
    private Routine? clearingTheView;

    public bool IsSequenceClosingDown { get; private set; }

    private IEnumerable<ITouchable> Touchables => [.. tottles, torch];
    /// <summary>Somebody sits and shines at the cloth.</summary>
    private bool IsTorchInPlace => torch.IsAttached && currentPlayer is { IsAttached: true };
    /// <summary>While there is a shadow to guess, nobody is called away from it.</summary>
    private bool IsGuessing => sequenceController.IsInProgress && IsTorchInPlace;

    protected override void Awake()
    {
        base.Awake();
        (zindle, tobble) = (Find(ShadowGameTottle.Minihobbins.Zindle), Find(ShadowGameTottle.Minihobbins.Tobble));
        (daddy, mummy) = (Find(ShadowGameTottle.Minihobbins.Daddy), Find(ShadowGameTottle.Minihobbins.Mummy));
    }

    protected override void Listen()
    {
        sequenceController.OnCloseDownComplete += HandleSequenceCloseDown;
        sequenceController.OnSequenceComplete += HandleSequenceComplete;
        sequenceController.OnItemRejected += HandleItemRejected;
        torch.OnTorchLightToggle += HandleTorchLightToggled;
        torch.OnAttached += HandleTorchAttached;
        torch.OnDetached += HandleTorchDetached;
        shadowAttachPoint.Get<ShadowGameShadow>()!.OnTap += _ => UnfoldCloud();
        foreach (var tottle in tottles) tottle.OnTap += HandleTottleTap;
        foreach (var seat in sittingAttachPoints)
        {
            seat.OnItemAttached += HandleOnItemAttached;
            seat.OnItemDetached += HandleOnItemDetached;
        }
        AddTimeoutHandlers(Touchables);
    }

    private ShadowGameTottle Find(ShadowGameTottle.Minihobbins name) => tottles.Find(tottle => tottle.Minihobbin == name)!;

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        torch.Light();
        SitAllTottlesRandomly();
        var first = sittingAttachPoints.Find(seat => seat.Attached != null)?.Attached;
        if (!torch.IsAttached && first is ShadowGameTottle player)
        {
            currentPlayer = player;
            player.TryPickUp(torch);
        }
        OpenRiddle();
    }

    private void OpenRiddle()
    {
        if (!IsTorchInPlace || !torch.IsTurnedOn || IsSequenceClosingDown) return;
        SetUpSequence();
        shadowAttachPoint.ToggleVisible(true);
        cloudDispenserController.Reveal(minimizedState: false);
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        // The joy over the last one may have ended on the way here.
        if (!sequenceController.IsInProgress) OpenRiddle();
        InTurn(tottle => tottle.WaveAt());
        StartRoutine(ref clearingTheView, ClearTheView());
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        cloudDispenserController.Hide(minimizedState: false);
        WhenOutOfSight(() =>
        {
            torchButton.Active = false;
            SetDarkness(false);
        });
        StopRoutine(ref lightsOutRoutine);
        StopRoutine(ref clearingTheView);
    }

    private void SitAllTottlesRandomly()
    {
        // Somebody may have been running about in the dark as the child left.
        var standing = tottles.FindAll(tottle => !tottle.IsAttached);
        foreach (var tottle in standing)
        {
            tottle.ClearWhenIdleActions();
            tottle.TrySetState(new IdleState());
        }
        var seats = sittingAttachPoints.FindAll(seat => seat.IsAvailable).Shuffle();
        foreach (var (tottle, seat) in standing.OrderBy(IsTall).Zip(seats.OrderBy(IsBehind))) tottle.AttachToPoint(seat);
    }

    // The small ones sit in front, or one would not see their faces.
    private bool IsTall(ShadowGameTottle tottle) => tottle == mummy || tottle == daddy;
    private bool IsBehind(AttachPoint seat) => seat.Transform.Position.Z > Transform.Position.Z;

    /// <summary>Whoever was put down beside the cushions would hide the shadow: after a while he sits down again.</summary>
    private IEnumerator ClearTheView()
    {
        List<ShadowGameTottle> stoodBefore = [];
        while (true)
        {
            yield return Wait.Seconds(standsAbout);
            // Whoever waves meanwhile hides it no less.
            var standing = tottles.FindAll(tottle =>
                torch.IsTurnedOn && !tottle.IsAttached && !tottle.IsDragging && tottle.CurrentState is not (AbstractWalkingState or JumpingState));
            foreach (var tottle in standing.Intersect(stoodBefore)) SitTottle(tottle);
            stoodBefore = standing;
        }
    }

    private void SetUpSequence()
    {
        if (sequenceController.IsInProgress) return;
        sequenceController.Setup();
        // While the torch lies about nobody throws a shadow.
        if (!IsTorchInPlace) shadowAttachPoint.ToggleVisible(false);
    }

    /// <summary>Without light there is nothing to guess.</summary>
    private void ShowRiddle()
    {
        if (IsSequenceClosingDown || !IsActiveScene || !torch.IsTurnedOn) return;
        cloudDispenserController.Reveal(minimizedState: false);
        shadowAttachPoint.ToggleVisible(true);
    }

    private void HandleOnItemAttached(IAttachable item, AttachPoint seat)
    {
        SetUpSequence();
        if (item is not ShadowGameTottle player || !HasTorch(player) || !sequenceController.IsInProgress) return;
        currentPlayer = player;
        ShowRiddle();
    }

    private void HandleOnItemDetached(IAttachable item, AttachPoint seat)
    {
        if (item is ShadowGameTottle player && HasTorch(player)) cloudDispenserController.Hide(minimizedState: false);
    }

    private void HandleTorchAttached(IAttachable item, AttachPoint point)
    {
        currentPlayer = tottles.Find(HasTorch);
        SetUpSequence();
        if (currentPlayer is { IsAttached: true }) ShowRiddle();
    }

    private void HandleTorchDetached(IAttachable item, AttachPoint point)
    {
        cloudDispenserController.Hide(minimizedState: false);
        shadowAttachPoint.Transform.Active = false;
    }

    private void HandleTottleTap(ITouchable touchable)
    {
        // On its way to somebody nobody can touch it.
        if (IsGuessing || !torch.IsTouchable || touchable is not ShadowGameTottle tottle) return;
        if (tottle.IsAttached && torch.IsAttached)
        {
            tottle.IsTapHandled = ThrowTorchToNextPlayer(tottle);
            return;
        }
        tottle.IsTapHandled = true;
        tottle.WhenIdle(() =>
        {
            if (!tottle.IsAttached || torch.IsAttached) SeekTorchAndSit(tottle);
            else tottle.JumpFromAttachPoint(() => SeekTorchAndSit(tottle));
        });
    }

    private bool ThrowTorchToNextPlayer(ShadowGameTottle target)
    {
        if (target.IsHoldingProp || torch.IsDragging || !torch.IsTouchable || currentPlayer is not { IsHoldingProp: true } || !torch.IsAttached) return false;
        Sounds.Play(SFX.emb_item_transition, torch);
        torch.ThrowToTottle(target.CupPropHoldPoint, duration: .65f, arcMultiplier: 2.1f, throwDelay: .4f);
        return true;
    }

    private void SeekTorchAndSit(ShadowGameTottle tottle) => tottle.WhenIdle(() =>
    {
        // Nobody gets nearer to what he holds himself.
        if (HasTorch(tottle)) SitTottle(tottle);
        else tottle.Seek(torch.Transform, near, doOnComplete: () => tottle.WhenIdle(() =>
        {
            if (HasTorch(tottle) || tottle.TryPickUp(torch)) SitTottle(tottle);
        }), doAlways: () =>
        {
            // Somebody else was faster.
            if (IsGuessing) SitTottle(tottle);
        }, cancelCondition: () => IsGuessing);
    });

    private bool HasTorch(ShadowGameTottle tottle) => tottle.CupPropHoldPoint.Attached == torch;

    private void SitTottle(ShadowGameTottle tottle, Action? doOnComplete = null) => tottle.WhenIdle(() =>
    {
        if (tottle.IsAttached) return;
        // Whoever stands on a cushion will sit down there himself.
        var seat = sittingAttachPoints.Where(seat => seat.IsAvailable)
            .OrderBy(seat => IsBehind(seat) != IsTall(tottle))
            .ThenBy(seat => tottles.Exists(other => other != tottle && other.IsOn(seat)))
            .ThenBy(seat => Vector3.DistanceSquared(seat.Transform.Position, tottle.Transform.Position))
            .FirstOrDefault();
        if (seat != null) tottle.SeekAttachPoint(seat, near, doOnComplete: doOnComplete);
    });

    private void HandleSequenceComplete()
    {
        ResetTimeout();
        IsSequenceClosingDown = true;
        previousPlayer = currentPlayer;
        InTurn(tottle => tottle.Celebrate());
    }

    private void HandleItemRejected(ISequenceItem item)
    {
        ResetTimeout();
        InTurn(tottle => tottle.SittingConfused());
    }

    private void HandleSequenceCloseDown()
    {
        ResetTimeout();
        IsSequenceClosingDown = false;
        sequenceController.Next();
        if (!IsActiveScene || sequenceController.IsInProgress) return;
        if (currentPlayer != null && previousPlayer != null && currentPlayer != previousPlayer)
        {
            // The torch has gone on already.
            OpenRiddle();
            return;
        }
        sequenceSittingIndex = (sequenceSittingIndex + 1) % sittingAttachPoints.Count;
        if (SignalPlayer() is not { } next) OpenRiddle();
        else if (currentPlayer is { } former) StartRoutine(PassOnTorch(former, next));
    }

    /// <summary>When he has waved; or, if a child has carried him off meanwhile, as soon as he has time.</summary>
    private IEnumerator PassOnTorch(ShadowGameTottle former, ShadowGameTottle next)
    {
        yield return Wait.Until(() => next.IsIdle);
        if (currentPlayer == former) ThrowTorchToNextPlayer(next);
    }

    /// <summary>The next one calls for the torch and waves; none if it is nobody's turn.</summary>
    private ShadowGameTottle? SignalPlayer()
    {
        if (previousPlayer != null && previousPlayer != currentPlayer || sittingAttachPoints.TrueForAll(seat => seat.IsAvailable)) return null;
        if (currentPlayer?.AttachPoint is { } own && sittingAttachPoints.IndexOf(own) == sequenceSittingIndex)
            sequenceSittingIndex = (sequenceSittingIndex + 1) % sittingAttachPoints.Count;
        var seat = sittingAttachPoints[sequenceSittingIndex];
        var next = seat.IsAvailable ? tottles.Find(tottle => !tottle.IsAttached) : seat.Attached as ShadowGameTottle;
        if (next == null) return null;
        if (!seat.IsAvailable && torch.IsAttached && currentPlayer != null) next.Callout(currentPlayer.Minihobbin);
        // It may still rejoice, or answer the child.
        next.WhenIdle(() => next.WaveAt());
        return next;
    }

    public override void HandleTimeOut()
    {
        if (!IsTorchInPlace || !torch.IsTurnedOn || !sequenceController.IsInProgress)
        {
            if (SignalPlayer() == null) Dice.Pick(tottles).WaveAt();
            return;
        }
        this.PlayFlat(SFX.emb_prompt);
        UnfoldCloud();
        cloudDispenserController.HandleTimeout();
    }

    /// <summary>While it is folded away nobody can answer the shadow.</summary>
    private void UnfoldCloud()
    {
        if (cloudDispenserController.IsMinimized) cloudDispenserController.Reveal(minimizedState: false);
    }

    /// <summary>Everybody does it, one shortly after the other.</summary>
    private void InTurn(Action<ShadowGameTottle> react) => StartRoutine(React(react, Dice.Range(0, reactionInterval)));

    private IEnumerator React(Action<ShadowGameTottle> react, float interval)
    {
        foreach (var tottle in tottles)
        {
            react(tottle);
            yield return Wait.Seconds(interval);
        }
    }
}
