namespace Mabbo.GetReadyForTheDay;

/// <summary>Somebody of the family in the morning: hops from one foot to the other when it needs the toilet.</summary>
public class BusyBathroomTottle : MabboTottle
{
    /// <summary>Who somebody is: decides whose voice is heard and whose teeth are brushed.</summary>
    public enum TottleNames { Zindle = 0, Tobble = 1, Mummy = 2, Daddy = 3 }

    private const float roomForJump = 1.5f, jumpOnSeconds = .3f, jumpOffSeconds = .35f, jumpOffHeight = .6f;

    public TottleNames tottleName;

    private FigureBody body = null!;

    /// <summary>As dirty as where they are washed.</summary>
    public bool AreHandsDirty
    {
        get;
        set
        {
            field = value;
            foreach (var hand in new[] { BodyPart.HandLeft, BodyPart.HandRight }) body.Stain(hand, WashingModels.FingerPaint, Colour.White, value ? 1 : 0);
        }
    }

    public bool IsNeedingToiletAnimationPlaying => CurrentState is NeedingToUseToiletState;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        this.body = body;
    }

    /// <summary>As soon as it has time, and with the face to the child.</summary>
    public void NeedingToUseToiletAnimation() => WhenIdle(() => TurnTo(Camera.Main, doOnComplete: () => WhenIdle(NeedToilet)));

    /// <summary>Walks up to a free place and jumps on it.</summary>
    public void SeekAndJumpToAttachPoint(AttachPoint attachPointToSeek)
    {
        if (!attachPointToSeek.IsAvailable) return;
        attachPointToSeek.ReserveFor(this);
        bool doesGo = Seek(attachPointToSeek, roomForJump,
            doOnComplete: () => WhenIdle(() =>
            {
                attachPointToSeek.CancelReservationFor(this);
                JumpToAttachPoint(attachPointToSeek, jumpOnSeconds, Utils.JumpCurve);
            }),
            doAlways: () => attachPointToSeek.CancelReservationFor(this));
        // Whoever has no time to go keeps no place either.
        if (!doesGo) attachPointToSeek.CancelReservationFor(this);
    }

    /// <summary>Jumps from its place to the floor before it; whoever cannot stays where it is.</summary>
    public bool JumpFromAttachPoint(Action? onComplete = null)
    {
        var (place, floor) = (AttachPoint, (Transform.Position + Transform.Forward) with { Y = groundLevel });
        Detach();
        if (JumpTo(floor, jumpOffSeconds, Utils.JumpCurve, jumpOffHeight, onComplete)) return true;
        AttachToPoint(place);
        return false;
    }

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        JumpingState => !IsDragging,
        NeedingToUseToiletState => !IsSitting && !IsDragging && !IsAttached && !IsInAir,
        _ => base.CanEnterState(state),
    };

    private void NeedToilet()
    {
        if (!TrySetState(new NeedingToUseToiletState(new IdleState()))) return;
        Sounds.Play(tottleName switch
        {
            TottleNames.Zindle => VO.emb_zindle_effort_struggling,
            TottleNames.Tobble => VO.emb_tobble_wantstopee,
            TottleNames.Mummy => VO.rem_mummyhobbin_effort_struggling,
            _ => VO.rem_daddyhobbin_effort_struggling,
        }, Transform);
    }
}

/// <summary>It is urgent!</summary>
public class NeedingToUseToiletState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Needing-Toilet", "NeedToilet", LooksAround: false) { EndsIdling = true }, nextState, doOnComplete, doAlways);
