using R3;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>A toy syringe that squirts: filled in the medicine, it has another colour each time.</summary>
public class SyringeProp : WateringCan, IAuscultative, IWeighable, IMeasurable
{
    private const float length = 1.6f, wobbling = .5f;
    /// <summary>In degrees: how far its nose may point past whoever it squirts at.</summary>
    private const float aim = 12;

    /// <summary>From the plunger at z = 0 to the nose.</summary>
    private static readonly Model look = new("Syringe", kit =>
    {
        void Disc(float z, float radius, float thick) => kit.At(0, 0, z, pitch: 90).Drum(radius, thick, thick * .4f, 22, 2);
        kit.Paint(Palette.Coral);
        Disc(.07f, .24f, .12f);
        kit.At(0, 0, .25f, pitch: 90).Drum(.07f, .4f, .02f, 12);
        kit.Paint(Palette.White);
        Disc(.44f, .36f, .1f);
        Disc(1.18f, .27f, .12f);
        kit.At(0, 0, 1.36f, pitch: 90).Drum(.1f, .3f, .04f, 16, 2);
        kit.Paint(Palette.Sunflower).At(0, 0, length - .06f).Ball(.1f, 4);
        // The barrel shows how much is in it.
        kit.Paint(Palette.Navy, .3f);
        for (int i = 0; i < 3; i++) kit.At(0, .255f, .65f + i * .17f).Box(.2f, .03f, .035f, .01f, 1);
    });

    private static readonly Model barrel = new("Liquid", kit => kit.Paint(Palette.White, 1).Tinted().At(0, 0, .81f, pitch: 90).Drum(.25f, .72f, .05f, 26, 3));

    public static new readonly Template<SyringeProp> Template = new("Syringe", (syringe, parts) =>
    {
        var held = parts.Spot("Held");
        // By the barrel: held by the plunger, it would hide a cheek.
        parts.With<InHand>(hand => (hand.look, hand.place) = (held, new(0, -.6f, 0)));
        syringe.pose = parts.Spot("Stands or points", under: held);
        syringe.wateringGroup = parts.Spot("Tips", under: syringe.pose);
        parts.Add(look, under: syringe.wateringGroup);
        syringe.liquid = parts.Add(barrel, under: syringe.wateringGroup).Get<Renderer>()!;
        var nose = parts.Spot("Nose", new(0, 0, length), under: syringe.wateringGroup);
        syringe.waterStreams.Add(parts.Add(SyringeStream.Template).With(stream => stream.startPosition = nose));
        syringe.colors = [Palette.Berry, Palette.Sky, Palette.Sunflower, Palette.Teal, Palette.Lavender, Palette.Tangerine];
        (syringe.holdPosition, syringe.dragRotation) = (HoldPosition.EitherHand, new(0, 90, 0));
        // A can leans over, a syringe points straight at its friend.
        syringe.rotationOffsetMultiplier = Vector3.Zero;
        parts.TouchBox(new(0, length / 2, 0), new(1, length + .1f, 1));
    });

    /// <summary>At rest it stands with its nose up, in the child's hand it points ahead.</summary>
    public Transform pose;
    public Renderer liquid;
    public Colour[] colors = [];

    private readonly ReactiveProperty<float> mass = new(.25f);

    public float Height => 1;
    public ReadOnlyReactiveProperty<float> Mass => mass;
    public string AudioID => SFX.zuk_heartbeat_loop;

    protected override string pouringSFX => SFX.zuk_syringe_hold_dripping_loop;
    protected override string pickUpSFX => SFX.zuk_syringe_ontap;

    /// <summary>While it still turns it would squirt across the room.</summary>
    protected override bool CanFlow => this.IsAimedAt(CurrentPouringTarget, MathF.Cos(float.DegreesToRadians(aim)));

    protected override void Start()
    {
        base.Start();
        Stand(true);
        Refill();
    }

    public void AddPouringTarget(PouringTarget target)
    {
        if (!pouringWaterTargets.Contains(target)) pouringWaterTargets = [.. pouringWaterTargets, target];
    }

    // Waits for its first user.
    public void RemovePouringTarget(PouringTarget target) => pouringWaterTargets = [.. pouringWaterTargets.Where(other => other != target)];

    public void Refill()
    {
        var colour = colors.Length == 0 ? Colour.White : colors[Dice.Range(0, colors.Length)];
        liquid.Colour = colour;
        foreach (var stream in waterStreams.OfType<SyringeStream>()) stream.SetColor(colour);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        Stand(false);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        Stand(true);
    }

    protected override void HandleOnAttached(IAttachable item, AttachPoint point)
    {
        base.HandleOnAttached(item, point);
        Stand(true);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        base.HandleDragUpdate(finger);
        if (!IsAttached) Stand(false);
    }

    private void Stand(bool isStanding) => pose.LocalEulerAngles = new(isStanding ? -90 : 0, 0, 0);

    public void HandleMeasured()
    {
        IsTouchable = false;
        this.Wobble(Transform.Up);
        StartRoutine(Utils.DoAfter(wobbling, () => IsTouchable = true));
    }

    public void PrepareForAuscultation() { }
    public void StartWeighing(Action<float> onTapAction) { }
    public void StopWeighing() { }
}

/// <summary>A jet of any colour, faster than that of a can: it flies straight.</summary>
public class SyringeStream : WaterStream
{
    private static readonly Model drop = new("Drop from the syringe", kit => kit.Paint(Palette.White, .8f).Tinted().Ball(.5f, 2));

    public static new readonly Template<SyringeStream> Template = new("Jet", (stream, parts) =>
    {
        WaterStream.Template.Begin(stream, parts);
        (stream.flowSpeedMultiplier, stream.maxLifeTime) = (5, .4f);
        foreach (var splash in stream.hitParticleSystems) splash.Mesh = drop.Mesh;
    });

    public void SetColor(Colour colour)
    {
        Get<LineRenderer>()!.Colour = colour;
        foreach (var splash in hitParticleSystems) splash.Colours = [colour];
    }
}
