using Mabbo.Audio;

namespace Mabbo.ZindlesStagePlay;

/// <summary>What a toy does when it is tapped. One toy can have several of these.</summary>
public abstract class StagePlayAbstractTappableBrick : Component
{
    private const float atRest = .1f;

    protected BaseProp baseProp;

    /// <summary>It lies about and does not move.</summary>
    protected bool IsLooseAndStill => !baseProp.IsAttached && baseProp is BrickBuildingProp brick && brick.Velocity.Length() <= atRest;
    /// <summary>A figure plays with it in another way, and in flight nobody hits it on purpose.</summary>
    protected bool IsBuiltInOrStill => baseProp.IsAttached ? baseProp.AttachPoint is not PropHoldPoint : IsLooseAndStill;

    protected override bool MovesItsThing => false;

    protected override void Awake()
    {
        baseProp = Get<BaseProp>()!;
        baseProp.OnTap += HandleTapped;
    }

    protected abstract void HandleTapped(ITouchable touchable);
}

public class StagePlayAudioOnTap : StagePlayAbstractTappableBrick
{
    public List<AudioPlayer> tapPlayers = [];
    public bool onlyPlayAudioIfAttached;

    public virtual void PlayAudio()
    {
        foreach (var player in tapPlayers) player.PlayAudio3D();
    }

    protected override void HandleTapped(ITouchable touchable)
    {
        if (!onlyPlayAudioIfAttached || baseProp.IsAttached) PlayAudio();
    }
}

public class StagePlayPropAudioOnTap : StagePlayAudioOnTap
{
    protected override void HandleTapped(ITouchable touchable)
    {
        if (IsBuiltInOrStill) base.HandleTapped(touchable);
    }
}

public class StagePlayParticlesOnTap : StagePlayAbstractTappableBrick
{
    public List<ParticleSystem> particleSystems = [];
    public bool onlyPlayParticlesIfAttached;

    public virtual void PlayParticles()
    {
        foreach (var particles in particleSystems) particles.Play();
    }

    protected override void HandleTapped(ITouchable touchable)
    {
        if (!onlyPlayParticlesIfAttached || baseProp.IsAttached) PlayParticles();
    }
}

public class StagePlayPropParticlesOnTap : StagePlayParticlesOnTap
{
    protected override void HandleTapped(ITouchable touchable)
    {
        if (IsBuiltInOrStill) base.HandleTapped(touchable);
    }
}

/// <summary>Whirls, slower and slower. Every tap gives it new speed.</summary>
public class StagePlayFreeSpinOnTap : StagePlayAbstractTappableBrick
{
    public Transform spinGroup;
    public bool reverseDirection;
    /// <summary>Degrees a second as it begins.</summary>
    public float rotationMultiplier = -680;
    public float rotationDuration = 2.4f;

    private Routine? spin;

    protected override void HandleTapped(ITouchable touchable) => Spin();

    public virtual void Spin()
    {
        if (baseProp.IsAttached)
            StartRoutine(ref spin, BuildPropSpinningFlower.Whirl(spinGroup, rotationDuration, rotationMultiplier * (reverseDirection ? 1 : -1)));
    }
}

/// <summary>Turns round once.</summary>
public class StagePlaySingleSpinOnTap : StagePlayAbstractTappableBrick
{
    private const float duration = 1.4f;

    public Transform spinGroup;

    private Vector3 baseRotation;
    private Routine? spin;

    protected override void Start() => baseRotation = spinGroup.LocalEulerAngles;
    protected override void HandleTapped(ITouchable touchable) => SingleSpin();

    public virtual void SingleSpin()
    {
        if (baseProp.IsAttached) StartRoutine(ref spin, Utils.DoActionForDuration(duration, Turn, () => Turn(0)));
    }

    private void Turn(float t) => spinGroup.LocalEulerAngles = baseRotation - new Vector3(0, 360 * Easing.Quadratic.Out(t), 0);
}

/// <summary>Swings to and fro about its post.</summary>
public class StagePlayPunchRotationOnTap : StagePlayAbstractTappableBrick
{
    public Transform spinGroup;
    public float rotationDuration = 2.4f, distance = 90;
    public int vibrato = 2;

    private Quaternion baseRotation;

    protected override void Start() => baseRotation = spinGroup.LocalRotation;
    protected override void HandleTapped(ITouchable touchable) => PunchRotation();

    public virtual void PunchRotation()
    {
        if (!baseProp.IsAttached) return;
        Tween.KillAll(spinGroup);
        spinGroup.LocalRotation = baseRotation;
        spinGroup.PunchRotation(new(0, -distance, 0), rotationDuration, vibrato, elasticity: 1);
    }
}

/// <summary>Hops, when it only lies about. It hears of a tap last: whoever sounds only while it lies still has sounded by then.</summary>
[Order(10)]
public class StagePlayKnockEffectOnTap : StagePlayAbstractTappableBrick
{
    public float tapMultiplier = 3.6f;

    protected override void HandleTapped(ITouchable touchable) => TapInteraction();

    public virtual void TapInteraction()
    {
        if (IsLooseAndStill) (baseProp as BrickBuildingProp)?.RBody?.AddImpulse(new(Utils.SignedRandomValue * Dice.Range(.5f, .8f), tapMultiplier, 0));
    }
}

/// <summary>Nobody has to lie on his nose, lean askew or show the child his back: what has fallen over or been turned round gets up by itself.</summary>
public class StagePlayGetsUp : StagePlayAbstractTappableBrick
{
    private const float patience = 1.2f, upright = .998f, facing = .5f, hop = 3.2f, turnTime = .4f;
    private const float sameSpot = 1;

    private float lyingTime;
    /// <summary>Where it got up last, unless a child has touched it since.</summary>
    private Vector3? gotUpAt;

    private bool IsTurnedAway => Vector3.Dot(Transform.Forward, Vector3.Transform(Vector3.UnitZ, baseProp.DragRotation)) < facing;

    protected override void Update()
    {
        bool isLying = (Transform.Up.Y < upright || IsTurnedAway) && !baseProp.IsDragging && IsLooseAndStill;
        lyingTime = isLying ? lyingTime + Time.StepSeconds : 0;
        if (lyingTime > patience) GetUp();
    }

    protected override void HandleTapped(ITouchable touchable)
    {
        gotUpAt = null;
        if (lyingTime > 0) GetUp();
    }

    private void GetUp()
    {
        lyingTime = 0;
        bool isBadPlace = gotUpAt is { } before && Vector3.Distance(before, Transform.Position) < sameSpot;
        gotUpAt = Transform.Position;
        if (Get<BuildComponent>() is { BuildingController: StagePlayBrickBuildingController board } component && (isBadPlace || board.IsOnSomebody(component)))
        {
            // Hopping, it would only frighten the same head, or fall over, again.
            Get<StagePlayPassingThrough>()?.LeapAside();
            return;
        }
        ((BrickBuildingProp)baseProp).RBody?.AddImpulse(Vector3.UnitY * hop);
        Transform.RotateTo(baseProp.DragRotation, turnTime, Ease.OutQuad).While(() => !baseProp.IsDragging && !baseProp.IsAttached);
    }
}

/// <summary>Says its number.</summary>
public class StagePlayNumberReadOnTap : StagePlayAbstractTappableBrick
{
    public AudioSource audioSource;
    public int number;

    private NumberReader numberReader;

    protected override void Awake()
    {
        base.Awake();
        numberReader = new(audioSource);
    }

    protected override void HandleTapped(ITouchable touchable) => numberReader.Read(number);
}

/// <summary>Plays the movement that its animator has for a tap.</summary>
public abstract class StagePlayAnimatedOnTap : StagePlayAbstractTappableBrick
{
    protected static readonly int tapTrigger = Animator.Id("Tap");

    public Animator animator;

    protected override void HandleTapped(ITouchable touchable) => animator.Trigger(tapTrigger);
}

/// <summary>Its flower goes round, and nods.</summary>
public class StagePlayTappableSunflower : StagePlayAnimatedOnTap;

/// <summary>Lifts its hat, and winks.</summary>
public class StagePlayTappableSnowman : StagePlayAnimatedOnTap
{
    private const float winkDelay = .3f;

    public AudioPlayer winkPlayer;

    protected override void HandleTapped(ITouchable touchable) => Tapped();

    public void Tapped()
    {
        animator.Trigger(tapTrigger);
        StartRoutine(Utils.DoAfter(winkDelay, PlayWinkingSound));
    }

    public void PlayWinkingSound() => winkPlayer.PlayAudio3D();
}

/// <summary>Every toy is of soft plastic: it gives way to a finger, and swings back.</summary>
public class StagePlayJellyOnTap : StagePlayAnimatedOnTap
{
    public static readonly Repertoire Movements = new();

    static StagePlayJellyOnTap() => Movements.Add(new("Toy-Jelly", .7f, (thing, t) =>
    {
        float swing = MathF.Sin(t * MathF.Tau * 2.5f) * (1 - t) * (1 - t);
        thing.LocalScale = new(1 + .20f * swing, 1 - .22f * swing, 1 + .20f * swing);
    }, on: "Tap"));
}
