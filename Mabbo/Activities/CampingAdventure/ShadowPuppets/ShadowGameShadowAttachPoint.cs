using Mabbo.SequenceGame;

namespace Mabbo.CampingAdventure;

/// <summary>
/// The shadow on the cloth. It floats in from the upper right and sways; the card that fits makes it swell, and it carries that card off to
/// the upper left, in that toy's colours.
/// </summary>
public sealed class ShadowGameShadowAttachPoint : AttachPoint
{
    public static readonly Template<ShadowGameShadowAttachPoint> Template = new("Shadow", (shadow, parts) =>
    {
        var sways = parts.Spot("Sways");
        shadow.swayingAnimation = sways.Add<ShadowSway>();
        shadow.shadowSpriteRenderer = sways.Add<SpriteRenderer>();
        parts.With<ShadowGameShadow>();
        parts.TouchBox(default, new(3.4f, 3.4f, .4f));
    });

    private const float swell = 1.5f, swellTime = .3f, flight = 1, beyond = 1;
    /// <summary>So far from the middle of the light it is black, and there it is gone.</summary>
    private const float lit = 1.4f, dark = 3;

    public SpriteRenderer shadowSpriteRenderer;
    /// <summary>The cloth: the shadow comes and goes beside its upper corners.</summary>
    public Renderer boundsSpriteRenderer;
    /// <summary>The light on the cloth. Outside of it there is no shadow.</summary>
    public Transform pool;
    public ShadowSway swayingAnimation;
    public ShadowOptionProp? attachedProp;
    public string soundGroupName = "";

    private Vector3 lightRightPosition, lightLeftPosition, basePosition, baseScale;
    private bool isOnCloth;
    private Tween? flyInSequence, flyAwaySequence;

    /// <summary>The shape that throws it.</summary>
    public SequenceItemID ID { get; private set; }
    /// <summary>Not while a card is on its way to it.</summary>
    public bool CanFlyIn { get; set; } = true;
    /// <summary>Where it floats on the cloth.</summary>
    public Vector3 BasePosition => basePosition;

    /// <summary>Not while it is hidden, or carries a card off.</summary>
    public override bool IsAvailable => base.IsAvailable && Transform.IsActive && isOnCloth;

    private bool ShowsToy => attachedProp is { } card && shadowSpriteRenderer.Sprite == card.toy;

    protected override void Awake()
    {
        base.Awake();
        Transform.Active = false;
        (basePosition, baseScale) = (Transform.Position, Transform.LocalScale);
        var cloth = boundsSpriteRenderer.Bounds;
        float aside = cloth.Size.X / 2 + beyond, top = cloth.Middle.Y + cloth.Size.Y / 2;
        lightRightPosition = new(cloth.Middle.X + aside, top, basePosition.Z);
        lightLeftPosition = new(cloth.Middle.X - aside, top, basePosition.Z);
    }

    protected override void LateUpdate()
    {
        float way = (pool.Position - Transform.Position).XY().Length();
        shadowSpriteRenderer.Colour = ShowsToy ? Colour.White : Colour.Black with { A = Math.Clamp((dark - way) / (dark - lit), 0, 1) };
    }

    public void SetID(SequenceItemID id) => ID = id;
    public void SetImage(Sprite? sprite) => shadowSpriteRenderer.Sprite = sprite;
    public void SetAudioSFX(string id) => soundGroupName = id;

    public void HandleTap() => this.PlayFlat(soundGroupName);

    public void ToggleVisible(bool shouldBecomeVisible)
    {
        Transform.Active = shouldBecomeVisible;
        if (shouldBecomeVisible && flyAwaySequence is not { IsPlaying: true }) FlyIn();
    }

    public void FlyIn()
    {
        if (!CanFlyIn) return;
        isOnCloth = true;
        swayingAnimation.Stop();
        flyInSequence?.Kill();
        flyAwaySequence?.Kill();
        Transform.LocalScale = baseScale;
        Transform.Position = lightRightPosition;
        Sounds.Play(SFX.emb_swish_small, Transform);
        flyInSequence = Float(to: basePosition, Ease.InSine, Ease.OutSine).OnComplete(swayingAnimation.Play);
    }

    public void AcceptElement(ISequenceItem item)
    {
        if (item is not ShadowOptionProp card) return;
        attachedProp = card;
        card.Transform.SetParent(Transform);
        FlyAway();
    }

    public void FlyAway()
    {
        isOnCloth = false;
        swayingAnimation.Stop();
        flyInSequence?.Kill();
        flyAwaySequence?.Kill();
        flyAwaySequence = new Sequence(this)
            .Append(this.ScaleTo(baseScale * swell, swellTime))
            .Interval(swellTime)
            .Append(SwallowCard)
            .Append(this.ScaleTo(baseScale, swellTime))
            .Append(() => { if (Transform.IsActive) Sounds.Play(SFX.emb_swish_small, Transform); })
            .Append(Float(to: lightLeftPosition, Ease.OutSine, Ease.InSine))
            .OnComplete(() => attachedProp = null);
    }

    /// <summary>What was found stays in sight, instead of being a riddle once more.</summary>
    private void SwallowCard()
    {
        if (attachedProp is not { } card) return;
        SetImage(card.toy);
        card.FadeOut();
    }

    private Sequence Float(Vector3 to, Ease across, Ease up) =>
        new Sequence(this).Append(this.MoveTo(Axis.X, to.X, flight, across)).Join(this.MoveTo(Axis.Y, to.Y, flight, up));
}

/// <summary>A tapped shadow sounds like what it is.</summary>
public sealed class ShadowGameShadow : AbstractTappable
{
    private ShadowGameShadowAttachPoint attachPoint = null!;

    protected override void Start() => attachPoint = Get<ShadowGameShadowAttachPoint>()!;

    protected override void HandleTap()
    {
        attachPoint.HandleTap();
        attachPoint.swayingAnimation.BlendPunchRotation(new(0, 0, 16), seconds: .7f, vibrato: 5);
    }
}

/// <summary>Whoever holds a torch never holds it quite still.</summary>
public sealed class ShadowSway : Component
{
    private const float lean = 4, drift = .09f, pace = 1.7f;

    private float time, strength;
    private bool isPlaying;

    public void Play() => isPlaying = true;
    public void Stop() => isPlaying = false;

    protected override void Update()
    {
        time += Time.StepSeconds;
        strength = Motion.MoveTowards(strength, isPlaying ? 1 : 0, Time.StepSeconds * 2);
        Transform.LocalPosition = strength * drift * new Vector3(MathF.Sin(time * pace * .7f), MathF.Sin(time * pace * 1.3f), 0);
        Transform.LocalScale = new(1 + strength * .025f * MathF.Sin(time * pace));
    }
}
