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
        // On the arm it lies down.
        var look = parts.Spot("Look");
        parts.With<InHand>(held => (held.look, held.place, held.turn) = (look, new(.62f, -.3f, .25f), new(0, 0, 58)));
        parts.Add(bag, under: look);
        wrapper.seat = parts.Add<AttachPoint>("In the sleeping bag", new(0, .34f, -.04f), under: look);
        wrapper.seat.shouldTriggerSit = true;
        wrapper.mimbi = parts.Add(Hobbins.Mimbi.As<NaptimeMimbiTottle>((mimbi, body) =>
        {
            mimbi.wrapperProp = wrapper;
            mimbi.sleepingParticles = body.Add(SceneEffects.Dream, new(.5f, 1.9f, .2f));
            mimbi.sleepingParticles.PlaysAtOnce = false;
        }), under: wrapper.seat);
        wrapper.seat.attachedItem = wrapper.mimbi;
        (wrapper.holdPosition, wrapper.dragRotation, wrapper.draggingPlane) = (HoldPosition.BothHands, new(0, 180, 0), new(0, 0, NapTimeSet.FRONT));
        parts.TouchBox(new(0, 1.05f, 0), new(1.7f, 2, 1.5f));
        parts.With<NaptimeMimbiTapPlayBaseProp>();
        parts.With<BaseSeekTapAction>(way => (way.shouldReleaseCurrentProps, way.stoppingDistance) = (false, 2.2f));
        parts.With<NaptimeMimbiInteraction>();
    });

    public AttachPoint seat;
    public NaptimeMimbiTottle mimbi;
    /// <summary>Where it sits at the beginning.</summary>
    public NaptimeCribAttachPoint cribAttachPoint;

    protected override void Start()
    {
        base.Start();
        // Whoever needs his hands for something else puts it back there.
        SetOriginPoint(cribAttachPoint);
        AttachToPoint(cribAttachPoint);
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
