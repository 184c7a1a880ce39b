/*
 * Launches bubbles from a mouth, and handles their bursting. Awake hides the whole pool; after
 * that, three public methods start the same Spawn loop with different conditions for going on,
 * each stopping whatever ran before. The loop takes the first inactive bubble and Launch aims and
 * releases it. The bubble then lives by itself and calls back Pop, which announces it, creates the
 * spray and pushes the others. IsEmitting tells whether a loop is at work, not whether bubbles are
 * in the air.
 */
namespace Mabbo.Effects;

/// <summary>Blows soap bubbles out of a fixed pool: a hidden bubble is free.</summary>
public class PoppingBubbleController : Component
{
    /// <summary>
    /// The most bubbles that a blower from this template has in the air. With steps of 1/60 second
    /// one leaves every third step, so 24 are out after some 1.2 seconds; then the loop waits for
    /// one to pop or expire.
    /// </summary>
    private const int poolSize = 24;

    private static readonly Model spray = new("Bubble spray", kit => kit.Paint(0xDDF6FF, .9f).Ball(.5f, 2));

    public static readonly Template<ParticleSystem> Burst = new("Bubble Burst", (burst, _) =>
    {
        burst.Mesh = spray.Mesh;
        // Pop creates a new burst each time and keeps no hold on it, so it has to clear itself
        // away.
        burst.RemovesItself = true;
        burst.Loops = false;
        burst.Duration = .1f;
        burst.RateOverTime = 0;
        burst.Bursts = [(0, 9)];
        burst.Source = Source.Ball;
        burst.Reach = new(.4f);
        burst.Angle = 180;
        burst.Speed = (1.5f, 3);
        burst.Gravity = 5;
        burst.Size = (.05f, .11f);
        burst.Lifetime = (.25f, .45f);
    });

    /// <summary>Blows upwards; turn it to blow elsewhere.</summary>
    public static readonly Template<PoppingBubbleController> Template = Of(PoppingBubble.Template);

    /// <summary>Blows bubbles of another kind.</summary>
    public static Template<PoppingBubbleController> Of(ITemplate<PoppingBubble> kind) => new("Bubble blower", (controller, parts) =>
    {
        controller.emitterDirection = parts.Spot("Mouth");
        controller.emitterDirection.LocalEulerAngles = new(-90, 90, 0);
        // This and the next line replace the narrower, slower defaults of the fields, which hold
        // only for a controller built without this template.
        controller.spawnVelocityRotationOffsest = new(-65, 65);
        controller.spawnVelocity = new(5, 12);
        controller.burstPSystem = Burst;
        for (int i = 0; i < poolSize; i++) controller.bubbles.Add(parts.Add(kind));
    });

    /// <summary>Where they come out; they fly along its forward direction.</summary>
    public Transform emitterDirection;
    /// <summary>Seconds between two bubbles.</summary>
    public float spawnInterval = .04f;
    // From and to: studs a second, and degrees up and down.
    public Vector2 spawnVelocity = new(4, 8);
    public Vector2 spawnVelocityRotationOffsest = new(-25, 25);
    public List<PoppingBubble> bubbles = [];
    public ITemplate<ParticleSystem>? burstPSystem;

    private Vector3 baseEmitterRotation;
    private Routine? forDuration, continuous, byAmount;

    public event Action<Transform>? OnPop;

    public bool IsEmitting { get; private set; }
    public IReadOnlyList<PoppingBubble> Bubbles => bubbles;

    protected override void Awake()
    {
        // Launch overwrites the rotation of the mouth each time; without this copy the random
        // turns would add up.
        baseEmitterRotation = emitterDirection.LocalEulerAngles;
        var skins = bubbles.ConvertAll(bubble => bubble.Get<Collider>());
        for (int i = 0; i < bubbles.Count; i++)
        {
            // Bubbles must not pop one another by touching. With j below i each pair is met once,
            // 276 pairs for 24 bubbles; one without a collider is passed over.
            for (int j = 0; j < i; j++)
                if (skins[i] is { } one && skins[j] is { } other) PhysicsWorld.Ignore(one, other);
            bubbles[i].Transform.Active = true;
            // Hides the bubble again, which makes it free for the first launch.
            bubbles[i].Initialize(this);
        }
    }

    public virtual void SpawnBubblesForDuration(float duration)
    {
        StopSpawning();
        IsEmitting = true;
        float time = 0;
        // The condition itself adds up the time, so Spawn must ask it exactly once a step.
        StartRoutine(ref forDuration, Spawn(() => (time += Time.StepSeconds) <= duration));
    }

    public virtual void SpawnBubblesContinuously()
    {
        StopSpawning();
        IsEmitting = true;
        StartRoutine(ref continuous, Spawn(() => true));
    }

    public virtual void SpawnBubblesAmount(int amount)
    {
        StopSpawning();
        IsEmitting = true;
        // Counted down only after a launch, so waiting for a free bubble loses none of the amount;
        // with 0 or less the loop ends at once.
        StartRoutine(ref byAmount, Spawn(() => amount > 0, () => amount--));
    }

    public void StopSpawning()
    {
        StopRoutine(ref forDuration);
        StopRoutine(ref byAmount);
        StopRoutine(ref continuous);
        // A stopped routine never reaches the last line of Spawn, so the flag is cleared here. The
        // callers above therefore set it only after this call.
        IsEmitting = false;
    }

    /// <summary>A puff for a duration, or of a number, goes on.</summary>
    public void StopContinuouslySpawning()
    {
        // Leaves early so that IsEmitting stays true while a puff of another kind is running.
        if (continuous is not { IsRunning: true }) return;
        StopRoutine(ref continuous);
        IsEmitting = false;
    }

    /// <summary>A bubble bursts and pushes its neighbours away, the near ones most.</summary>
    public virtual void Pop(Transform bubble, Vector3 position, Vector3 size)
    {
        OnPop?.Invoke(bubble);
        if (burstPSystem != null)
            Create(burstPSystem, at: position, before: burst =>
            {
                burst.Name = "Bubble Burst";
                burst.Transform.LocalScale = size;
            });
        foreach (var other in bubbles)
        {
            var way = other.Transform.Position - position;
            // The push falls with the square of the distance: a bubble of scale 1 has a length of
            // 1.73, giving .87 studs a second at a distance of 1 and .22 at 2. The lower limit
            // leaves out the popped bubble itself, still active at distance 0, and prevents a
            // division by zero.
            if (other.Transform.Active && way.LengthSquared() > 1e-6f) other.Velocity += way.Normalised() * (size.Length() * .5f / way.LengthSquared());
        }
    }

    /// <summary>Without a free bubble it waits for one.</summary>
    private IEnumerator Spawn(Func<bool> goesOn, Action? count = null)
    {
        float waited = 0;
        while (goesOn())
        {
            waited += Time.StepSeconds;
            // The time goes on adding up while no bubble is free, so the next launch follows as
            // soon as one is.
            if (waited > spawnInterval && bubbles.Find(bubble => !bubble.Transform.Active) is { } free)
            {
                waited = 0;
                Launch(free);
                count?.Invoke();
            }
            yield return Wait.NextStep;
        }
        IsEmitting = false;
    }

    private void Launch(PoppingBubble bubble)
    {
        // Aimed first, since the velocity is read from the forward direction of the turned mouth.
        emitterDirection.LocalEulerAngles = baseEmitterRotation.Add(x: Dice.Range(spawnVelocityRotationOffsest.X, spawnVelocityRotationOffsest.Y));
        bubble.Velocity = emitterDirection.Forward * Dice.Range(spawnVelocity.X, spawnVelocity.Y);
        bubble.Spawn(emitterDirection.Position);
    }
}
