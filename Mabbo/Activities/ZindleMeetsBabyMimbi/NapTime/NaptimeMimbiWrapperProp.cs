namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby in its sleeping bag, by which it is carried about.</summary>
public sealed class NaptimeMimbiWrapperProp : BaseMimbiWrapperProp
{
    private static readonly Model bag = new("Sleeping bag", kit =>
    {
        const uint cloth = 0xB9A2EC;
        kit.Paint(cloth, .2f).At(0, .44f, .1f).Ball(.74f, .46f, .6f, 8);
        kit.Paint(Palette.White, .15f).At(0, .68f, .02f).Tube(ModelKit.Ring(.56f, .42f, 0, 30), .13f, 10, 0);
        foreach (var (x, y) in new[] { (-.42f, .47f), (0, .38f), (.42f, .47f) })
            kit.Paint(Palette.Butter, .3f).At(x, y, .1f + .6f * MathF.Sqrt(MathF.Max(0, 1 - x * x / .55f - (y - .44f) * (y - .44f) / .212f)), yaw: x * 60).Extrude(Outline.Star(.1f), .07f, .03f, 1);
    });

    public static readonly Template<NaptimeMimbiWrapperProp> Template = new("Mimbi", (wrapper, parts) =>
    {
        var look = parts.Spot("Look");
        wrapper.inArms = parts.With<InHand>(held => (held.look, held.size) = (look, .8f));
        parts.Add(bag, under: look);
        wrapper.seat = parts.Add<AttachPoint>("In the sleeping bag", new(0, .34f, -.04f), under: look);
        wrapper.seat.BecomeSeat();
        wrapper.mimbi = parts.Add(Hobbins.Mimbi.As<NaptimeMimbiTottle>((mimbi, body) =>
        {
            mimbi.wrapperProp = wrapper;
            mimbi.sleepingParticles = body.Add(SceneEffects.Dream, new(.5f, 1.9f, .2f));
            mimbi.sleepingParticles.PlaysAtOnce = false;
        }), under: wrapper.seat);
        wrapper.seat.attachedItem = wrapper.mimbi;
        (wrapper.holdPosition, wrapper.dragRotation, wrapper.draggingPlane) = (HoldPosition.BothHands, new(0, 180, 0), new(0, 0, NapTimeSet.FRONT));
        wrapper.embrace = new(.28f, -.12f, .5f);
        // Gently out of somebody's arms into its cradle.
        (wrapper.returnDuration, wrapper.returnHeight) = (.9f, .3f);
        parts.TouchBox(new(0, 1.05f, 0), new(1.7f, 2, 1.5f));
        parts.With<NaptimeMimbiTapPlayBaseProp>();
        parts.With<BaseSeekTapAction>(way => (way.shouldReleaseCurrentProps, way.stoppingDistance) = (false, 2.2f));
        parts.With<NaptimeMimbiInteraction>();
    });

    private const float beforeFace = 1.1f, beforeJumper = 1.1f, swing = 6;
    /// <summary>
    /// It lies before the chest, between both hands, its head beside the face. A child is smaller: there its head is lower, and away from the
    /// cradle.
    /// </summary>
    private static readonly (Vector3 Place, Vector3 Turn) withDaddy = (new(.32f, -.55f, -.25f), new(0, 0, 48)),
        rightOfCradle = (new(.36f, -.15f, -.2f), new(0, 0, 58)), leftOfCradle = (new(-.36f, -.15f, -.2f), new(0, 0, -58));

    public InHand inArms;
    public AttachPoint seat;
    public NaptimeMimbiTottle mimbi;
    /// <summary>Where it sits at the beginning.</summary>
    public NaptimeCribAttachPoint cribAttachPoint;

    private float ahead;

    protected override void Start()
    {
        base.Start();
        // Whoever needs his hands for something else puts it back there.
        SetOriginPoint(cribAttachPoint);
        AttachToPoint(cribAttachPoint);
    }

    /// <summary>Arms fly apart in a jump: meanwhile it is before the jumper, not in him.</summary>
    protected override void Update()
    {
        base.Update();
        bool isLeaping = AttachPoint is PropHoldPoint hand && hand.TryGetTarget<NaptimeTottle>(out var holder) && holder.CurrentState is JumpingState;
        if (!isLeaping && ahead == 0) return;
        ahead = Motion.MoveTowards(ahead, isLeaping ? beforeJumper : 0, swing * Time.StepSeconds);
        if (AttachPoint is PropHoldPoint) inArms.look.LocalPosition = inArms.place + ahead * Vector3.UnitZ;
    }

    /// <summary>Into somebody's arms it sinks from before him; upright it would go through his face.</summary>
    public override void HandleAttachedToPoint(AttachPoint point)
    {
        if (point is PropHoldPoint hand)
        {
            bool isDaddy = hand.TryGetTarget<NaptimeTottle>(out var holder) && holder.TottleName == NaptimeTottle.TottleNames.DaddyHobbin;
            bool isOnLeft = hand.Transform.Position.X < cribAttachPoint.Transform.Position.X;
            (inArms.place, inArms.turn) = isDaddy ? withDaddy : isOnLeft ? leftOfCradle : rightOfCradle;
            (inArms.look.LocalPosition, inArms.look.LocalEulerAngles) = (new(0, 0, beforeFace), inArms.turn);
            // Whoever looked into the cradle would have the baby before his face.
            if (holder is { IsAttached: false }) holder.WhenIdle(() => holder.TurnExactlyTo(Camera.Main));
        }
        base.HandleAttachedToPoint(point);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        mimbi.TrySetState(new IdleState());
    }
}

/// <summary>The place in the cradle: for the baby, and for its big cousin, who finds that very funny.</summary>
public sealed class NaptimeCribAttachPoint : AttachPoint
{
    protected override void Awake() => OnItemAttached += HandleAttachedToPram;

    public override bool CanAttach(IAttachable item) => item is not NaptimeTottle { TottleName: not NaptimeTottle.TottleNames.Zindle } && base.CanAttach(item);

    private void HandleAttachedToPram(IAttachable item, AttachPoint point)
    {
        if (item is NaptimeTottle cousin) cousin.StartRoutine(PlayBaby(cousin));
    }

    private IEnumerator PlayBaby(NaptimeTottle cousin)
    {
        yield return Wait.Until(() => cousin.IsIdle && !cousin.IsDragging);
        yield return cousin.CheerWithBuilder();
        yield return Wait.Until(() => cousin.IsIdle);
        if (!IsOccupiedBy(cousin)) yield break;
        yield return cousin.JumpFromAttachPoint();
        yield return cousin.LaughWithBuilder();
    }
}
