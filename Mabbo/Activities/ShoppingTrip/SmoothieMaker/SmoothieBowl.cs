using Mabbo.Cooking;

namespace Mabbo.ShoppingTrip;

/// <summary>The bowl of the smoothie panel: in the end it hops over to the bottle and pours.</summary>
public sealed class SmoothieBowl : MixingDish
{
    public static readonly Template<SmoothieBowl> Template = new("Smoothie bowl", (bowl, parts) =>
    {
        bowl.group = parts.Spot("Bowl");
        bowl.mixture = Crockery.AddBowl(parts, under: bowl.group);
    });

    private const float pause = 2, pouring = 3, sizeWhilePouring = .77f;

    /// <summary>What falls into the bottle.</summary>
    public ParticleSystem pouringParticles;
    /// <summary>What one sees of it.</summary>
    public Transform group;
    public Mixture mixture;

    private Vector3 baseRotation;
    private Sequence? pourSequence;

    /// <summary>The first drops fall.</summary>
    public event Action? OnPouringSmoothieStarted;

    public bool IsPouring { get; private set; }

    protected override void Start() => baseRotation = group.LocalEulerAngles;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Sounds.Stop(SFX.sho_smoothie_pouringintobottle_loop);
    }

    /// <param name="keepAlive">At the first no the bowl stays as it is, until <see cref="Reset"/>.</param>
    public void PourLiquid(Transform point, float height, float duration, Func<bool> keepAlive, Action onComplete)
    {
        Tween.KillAll(this);
        CancelShake();
        IsPouring = true;
        IsTappable = false;
        // Whatever ends a wobble of the bowl must not end this.
        pourSequence = new Sequence(group);
        pourSequence.Interval(pause)
            .Append(group.JumpTo(point.Position, height, count: 1, duration))
            .Join(group.RotateTo(point.EulerAngles, duration))
            .Join(group.ScaleTo(sizeWhilePouring, duration / 2))
            .Append(() =>
            {
                group.SetPlace(point.Position, point.Rotation);
                pouringParticles.Play();
                Sounds.Play(SFX.sho_smoothie_pouringintobottle_loop);
                OnPouringSmoothieStarted?.Invoke();
            })
            .Interval(pouring)
            .Append(StopPouring)
            .Append(group.LocalJumpTo(Vector3.Zero, height, count: 1, duration))
            .Join(group.LocalRotateTo(baseRotation, duration))
            .Join(group.ScaleTo(1, duration / 2))
            .While(keepAlive)
            .OnComplete(() =>
            {
                onComplete();
                IsTappable = true;
                IsPouring = false;
            });
    }

    public void SetParticleColor(Colour colour) => pouringParticles.StartColour = colour;

    /// <summary>It stands in its place again.</summary>
    public void Reset()
    {
        pourSequence?.Kill();
        StopPouring();
        pouringParticles.Clear();
        group.LocalPosition = Vector3.Zero;
        group.LocalEulerAngles = baseRotation;
        group.LocalScale = Vector3.One;
        IsTappable = true;
        IsPouring = false;
    }

    public void StopPouring()
    {
        pouringParticles.Stop();
        Sounds.Stop(SFX.sho_smoothie_pouringintobottle_loop);
    }
}
