/*
 * Adds to a figure what the hunt needs: holding the shovel, flinging sand, and getting onto and
 * off the blanket. The controller calls HoldShovel, GotoBlanket and JumpFromBlanket and listens to
 * OnDirtFlung, which a word in the digging clip sets off. In return IsTaken asks the controller
 * where standing is allowed. TakeBody must run before HoldShovel, as it finds the hands' hold
 * point.
 */
namespace Mabbo.BoatTrip;

/// <summary>One of the two treasure hunters: digs with the shovel, or lies on the blanket and lets himself be covered with sand.</summary>
public class SeashellIslandTottle : HandyTottle
{
    private const float jumpTime = .4f, jumpHeight = 1.5f, jumpsFrom = 1.75f, jumpsOff = 1.25f;

    /// <summary>Takes the shovel.</summary>
    public PropHoldPoint shovelAttachPoint;

    /// <summary>The sand leaves the shovel.</summary>
    public event Action? OnDirtFlung;

    public bool IsHoldingShovel => HeldProps.Exists(prop => prop is SeashellIslandShovel);
    public override bool IsAvailableToHoldProp => !IsAttached && base.IsAvailableToHoldProp;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        shovelAttachPoint = body.BothHands.Get<PropHoldPoint>()!;
    }

    protected override void Awake()
    {
        base.Awake();
        animator.animator.OnEvent += HandleClipEvent;
    }

    public void HoldShovel(SeashellIslandShovel shovel)
    {
        if (!IsHoldingShovel) shovel.AttachToPoint(shovelAttachPoint);
    }

    public void FlingDirt()
    {
        Sounds.Play(SFX.gth_sand_dig, Transform);
        OnDirtFlung?.Invoke();
    }

    /// <summary>
    /// Lands 1.25 ahead, on the ground. If the jump is refused, the hunter stays attached and the
    /// result is false.
    /// </summary>
    public bool JumpFromBlanket()
    {
        var landing = (Transform.Position + Transform.Forward * jumpsOff) with { Y = GroundLevel };
        if (!JumpTo(landing, jumpTime, Utils.JumpCurve, jumpHeight)) return false;
        Detach();
        return true;
    }

    public void GotoBlanket(AttachPoint point)
    {
        if (point.IsAvailable) Do(LieDown(point));
    }

    private IEnumerator LieDown(AttachPoint point)
    {
        // Reserved before the wait and the walk, so that nobody else takes the place meanwhile;
        // the finally block frees it even when the walk fails.
        point.ReserveFor(this);
        try
        {
            yield return Wait.Until(() => IsIdle);
            var walk = this.SeekWithBuilder(point).SetStoppingDistance(jumpsFrom).DoRun(true);
            yield return walk;
            if (!walk.IsComplete) yield break;
        }
        finally
        {
            // The jump keeps the place for itself.
            point.CancelReservationFor(this);
        }
        yield return this.JumpToPointWithBuilder(point, jumpTime, Utils.JumpCurve).SetHeightMultiplier(jumpHeight);
    }

    /// <summary>
    /// Laughing, unlike waving or disgust, is allowed while sitting, and digging only with the
    /// shovel in hand.
    /// </summary>
    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        DiggingState => IsIdle && IsHoldingShovel,
        WavingState or WavingHoldingState or AmazedState or SeashellIslandTottleStates.DisgustedState => IsIdle && !IsSitting && !IsDragging,
        LaughingState => IsIdle && !IsDragging,
        _ => base.CanEnterState(state),
    };

    /// <summary>
    /// Without a controller the comparison yields false, so no place counts as taken.
    /// </summary>
    protected override bool IsTaken(Vector3 place) => SeashellIslandSceneController.Instance?.IsNoPlaceToStand(place) == true;

    private void HandleClipEvent(string word)
    {
        // The clip's word must equal the method's name: renaming FlingDirt changes the word
        // awaited here.
        if (word == nameof(FlingDirt)) FlingDirt();
    }
}
