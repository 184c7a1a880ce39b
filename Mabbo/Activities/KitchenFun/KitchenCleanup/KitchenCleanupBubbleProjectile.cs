/*
 * Throws soap bubbles and lets them pop. The controller creates a bubble at scale zero and calls
 * Throw, either to a spot on the ground or to a target such as a cheek. From then on two routines
 * run side by side in the bubble: one flies and grows it, the other counts its lifetime. A tap or
 * the end of that time leads to Pop, which stops both, hides the film and destroys the object a
 * little later.
 */
using Mabbo.Audio;

namespace Mabbo.KitchenFun;

/// <summary>A soap bubble that flies in an arc, stays where it lands, and pops at a tap or when its time is over.</summary>
public class KitchenCleanupBubbleProjectile : AbstractTappable
{
    private static readonly Model drop = new("Soap", kit => kit.Paint(0xE6F8FF, .9f).Ball(.5f, 2));

    public static readonly Template<KitchenCleanupBubbleProjectile> Template = new("Soap bubble", (bubble, parts) =>
    {
        bubble.bubbleGroup = parts.Spot("Bubble");
        parts.Add<SpriteRenderer>("Film", under: bubble.bubbleGroup).Sprite = new(PoppingBubble.Film, dotsPerUnit: 118);
        parts.With<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.65f, true));
        var trail = parts.Add<ParticleSystem>("Trail");
        trail.Mesh = drop.Mesh;
        trail.RateOverTime = 1;
        trail.RateOverDistance = 3;
        trail.Speed = (.1f, .4f);
        trail.Size = (.05f, .1f);
        trail.Lifetime = (.3f, .6f);
        trail.Gravity = 2;
        bubble.bubbleLifetimeParticles = [trail];
        bubble.bubblePopParticles = [parts.Add(PoppingBubbleController.Burst)];
        bubble.popSound = parts.With<AudioPlayer>();
        bubble.popSound.oneshotSFX = SFX.rem_bubble_pop;
    });

    /// <summary>
    /// Time between the pop and the end of the object. Sound and burst belong to it, so this has to
    /// outlast them.
    /// </summary>
    private const float remains = 1.4f;

    public float lifetime = 5;
    public Transform bubbleGroup;
    public List<ParticleSystem> bubbleLifetimeParticles = [], bubblePopParticles = [];
    public AudioPlayer popSound;

    private Routine? lifetimeRoutine, throwRoutine;
    private Collider bubbleCollider = null!;

    protected override void Start()
    {
        // Pop switches this off, so it relies on Start having run.
        bubbleCollider = Get<Collider>()!;
        Show(bubbleLifetimeParticles, true);
        // The burst sleeps until Pop wakes it.
        foreach (var particles in bubblePopParticles) particles.Transform.Active = false;
        bubbleGroup.LocalEulerAngles = new(0, 0, Dice.Range(0, 360f));
        StartRoutine(ref lifetimeRoutine, LifetimeRoutine());
    }

    // It faces the child wherever it sticks.
    protected override void LateUpdate() => bubbleGroup.Rotation = Motion.LookRotation(-Vector3.UnitZ, bubbleGroup.Up);

    protected override void HandleTap() => Pop();

    public void Throw(Vector3 target) => StartRoutine(ref throwRoutine, ThrowRoutine(target, null));

    /// <summary>There it sticks.</summary>
    public void Throw(Transform target) => StartRoutine(ref throwRoutine, ThrowRoutine(target.Position, () =>
    {
        // The place was read when the throw began, so the target may have moved or gone since. If
        // it is gone, the bubble stays where it landed; otherwise it jumps onto the target and
        // moves along with it.
        if (!target.Exists()) return;
        Transform.SetParent(target);
        Transform.LocalPosition = Vector3.Zero;
    }));

    public void Pop()
    {
        // Both must end here, or the flight would go on moving the burst and the lifetime would
        // pop the bubble again.
        lifetimeRoutine?.Stop();
        throwRoutine?.Stop();
        bubbleCollider.Enabled = false;
        // Only the film is hidden. The object itself stays active, since it carries the sound and
        // the burst.
        bubbleGroup.Active = false;
        Tweens.After(remains, Transform.Destroy, this);
        popSound.PlayAudio3D();
        Show(bubbleLifetimeParticles, false);
        Show(bubblePopParticles, true);
    }

    private IEnumerator ThrowRoutine(Vector3 target, Action? then)
    {
        Vector3 start = Transform.Position, scale = Transform.LocalScale;
        // Farther throws take longer, within limits: a distance of 2.8 takes .7, below 2.4 it is
        // .6 and above 3.2 it is .8. The arc rises between 2.1 and 3.3.
        float duration = Math.Clamp(.25f * Vector3.Distance(start, target), .6f, .8f), height = duration + Dice.Range(1.5f, 2.5f);
        return Utils.DoActionForDuration(duration, t =>
        {
            // The sine is zero at both ends, so the arc adds nothing at start and landing, and its
            // full height half way.
            Transform.Position = Vector3.Lerp(start, target, t).Add(y: MathF.Sin(MathF.PI * t) * height);
            Transform.LocalScale = Vector3.Lerp(scale, Vector3.One, t);
        }, then);
    }

    private IEnumerator LifetimeRoutine()
    {
        // Two soft swings of 5 percent over the whole lifetime. The flight counts as part of that
        // time.
        yield return Utils.DoActionForDuration(lifetime, t => bubbleGroup.LocalScale = new(1 + .05f * MathF.Sin(4 * MathF.PI * t)));
        Pop();
    }

    private static void Show(List<ParticleSystem> all, bool on)
    {
        foreach (var particles in all)
        {
            // Active comes first, since a sleeping system could not play.
            particles.Transform.Active = on;
            if (on) particles.Play();
        }
    }
}

/// <summary>Throws soap bubbles about the kitchen; some stick to a cheek.</summary>
public class KitchenCleanupBubbleProjectileController : Component
{
    private const float groundChance = .7f;

    public Transform projectileStartPosition;
    public List<ITemplate<KitchenCleanupBubbleProjectile>> projectiles = [KitchenCleanupBubbleProjectile.Template];
    /// <summary>Where they land, around this thing.</summary>
    public float width = 5, depth = 5;
    public List<Transform> additionalTargets = [];

    public event Action<Transform>? OnSpawnProjectile;

    public void SpawnProjectile()
    {
        // Scale zero is where ThrowRoutine starts to grow the bubble, so it must be set before the
        // throw.
        var bubble = Create(Dice.Pick(projectiles), at: projectileStartPosition.Position, before: bubble => bubble.Transform.LocalScale = Vector3.Zero);
        // About three in ten aim at a target. Without an active one they go to the ground like the
        // rest.
        if (Dice.Value > groundChance && GetProjectileTargetTransform() is { } target) bubble.Throw(target);
        else bubble.Throw(GetProjectileTargetPosition());
        OnSpawnProjectile?.Invoke(bubble.Transform);
    }

    /// <summary>
    /// A rectangle around this thing, at its own height: a width of 5 reaches 2.5 to either side.
    /// </summary>
    private Vector3 GetProjectileTargetPosition() => Transform.Position.Add(x: Dice.Range(-width / 2, width / 2), z: Dice.Range(-depth / 2, depth / 2));

    /// <summary>Nobody sees a bubble on somebody who is not there.</summary>
    private Transform? GetProjectileTargetTransform() => additionalTargets.Where(target => target.IsActive).RandomElement();
}
