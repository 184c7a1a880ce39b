namespace Mabbo.CampingAdventure;

/// <summary>One of the family in the tent. It calls for the torch, and jumps up when the light goes out.</summary>
public sealed class ShadowGameTottle : MabboTottle
{
    public enum Minihobbins { None = 0, Zindle = 1, Tobble = 2, Mummy = 3, Daddy = 4 }

    private const float jumpDuration = .35f, jumpHeight = .6f;
    private const float cushionHeight = .55f, cushionEdge = 1.35f, step = .4f, stepSpeed = 5;

    /// <summary>The right hand, for the torch alone.</summary>
    public ShadowGameTorchPropHoldPoint cupHoldPoint;
    public Minihobbins minihobbin;
    /// <summary>Where it waits for the light when it has run about enough: there one sees everybody.</summary>
    public Transform placeInDark;

    private FigureBody body = null!;
    private float lift;

    public ShadowGameTorchPropHoldPoint CupPropHoldPoint => cupHoldPoint;
    public Minihobbins Minihobbin => minihobbin;
    private bool IsOnFoot => !IsAttached && !IsDragging && CurrentState is not (JumpingState or FallingState);

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        this.body = body;
        cupHoldPoint = body.RightHand.Add("Holds the torch").Add<ShadowGameTorchPropHoldPoint>(hand =>
            (hand.holdPosition, hand.alternateParent, hand.tottle) = (HoldPosition.RightHand, body.RightHand.Add("Torch in the hand"), this));
    }

    /// <summary>In the dark they run over the cushions, not through them.</summary>
    protected override void LateUpdate()
    {
        lift = Motion.MoveTowards(lift, IsOnFoot ? AttachPoints.Max(HeightOn) : 0, stepSpeed * Time.StepSeconds);
        body.Whole.LocalPosition = body.Whole.LocalPosition with { Y = lift };
    }

    public bool IsOn(AttachPoint cushion) => IsOnFoot && HeightOn(cushion) > 0;

    private float HeightOn(AttachPoint cushion) =>
        cushionHeight * Math.Clamp((cushionEdge - Vector2.Distance(cushion.Transform.Position.XZ(), Transform.Position.XZ())) / step, 0, 1);

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        JumpingState => !IsDragging,
        LaughingState => IsIdle && !IsDragging,
        ShadowGameConfusedSittingState => IsIdle && IsSitting && !IsHoldingProp && !IsDragging,
        _ => base.CanEnterState(state),
    };

    public bool SittingConfused() => TrySetState(new ShadowGameConfusedSittingState(new IdleState()));

    /// <summary>Off its seat, to the ground before it. If it cannot jump now, it stays seated.</summary>
    public void JumpFromAttachPoint(Action? onComplete = null)
    {
        var target = (Transform.Position + Transform.Forward) with { Y = GroundLevel };
        var seat = AttachPoint;
        Detach();
        if (!JumpTo(target, jumpDuration, Utils.JumpCurve, jumpHeight, onComplete) && seat != null) AttachToPoint(seat);
    }

    /// <summary>Calls whoever has the torch by name.</summary>
    public void Callout(Minihobbins currentPlayerMinihobbin)
    {
        string? line = (minihobbin, currentPlayerMinihobbin) switch
        {
            (Minihobbins.Mummy, Minihobbins.Zindle) => VO.rem_mummyhobbin_catchphrase_callout_zindle_a,
            (Minihobbins.Mummy, Minihobbins.Daddy) => VO.rem_mummyhobbin_catchphrase_callout_daddy_a,
            (Minihobbins.Mummy, Minihobbins.Tobble) => VO.rem_mummyhobbin_catchphrase_callout_tobble_a,
            (Minihobbins.Daddy, Minihobbins.Zindle) => VO.rem_daddyhobbin_catchphrase_callout_zindle_a,
            (Minihobbins.Daddy, Minihobbins.Mummy) => VO.rem_daddyhobbin_catchphrase_callout_mummy_a,
            (Minihobbins.Daddy, Minihobbins.Tobble) => VO.rem_daddyhobbin_catchphrase_callout_tobble_a,
            (Minihobbins.Zindle, Minihobbins.Tobble) => VO.emb_zindle_catchphrase_callout_tobble_a,
            _ => null,
        };
        if (line != null) this.Say(line);
    }
}

/// <summary>Scratches its head: that one does not fit.</summary>
public sealed class ShadowGameConfusedSittingState(ITottleState? nextState) : AbstractPlayThroughState(nextState)
{
    private static readonly int confused = Animator.Id("Confused");

    protected override void HandleEnter()
    {
        duration = DurationOf("Sitting-Confused");
        animator.IsIdle = false;
        animator.IsSitting = true;
        tottle.CanLookAround = false;
        animator.SetTrigger(confused);
    }

    protected override void HandleExit()
    {
        tottle.CanLookAround = true;
        base.HandleExit();
    }

    public override void HandleDragBegin(Finger? touchData) => returnState = tottle.NewDraggingState();
}
