namespace Mabbo.Effects;

/// <summary>
/// A jet of water: it leaves the nozzle, falls, and splashes on the first thing it meets. Whoever owns it calls <see cref="UpdateStream"/>
/// once in each step.
/// </summary>
public class WaterStream : Component
{
    public enum WaterState { Idle, Active, Stopping }

    public struct WaterProjectile
    {
        public Vector3 position, velocity;
        public float aliveTime;
    }

    /// <summary>What water meets: triggers too, so it has a layer of its own.</summary>
    public const string LAYER = "Water";

    /// <summary>What running water looks like on a line.</summary>
    public static readonly Material Jet = new Material("WaterJet") { Blending = Blending.Cover }.With("_Color", new Vector4(.29f, .68f, .94f, 1));

    private static readonly Model drop = new("Water drop", kit => kit.Paint(0xA9E2FF, .8f).Ball(.5f, 2));

    public static readonly Template<WaterStream> Template = new("Water", (stream, parts) =>
    {
        parts.With<LineRenderer>(line => (line.Material, line.Width) = (Jet, Curve.Linear(0, .10f, 1, .17f)));
        stream.waterCollisionLayer = Layers.Mask(LAYER);
        stream.hitParticleSystems =
        [
            parts.Add<ParticleSystem>("Splash").With(splash =>
            {
                splash.Mesh = drop.Mesh;
                splash.PlaysAtOnce = false;
                splash.Direction = Vector3.UnitZ;
                splash.Angle = 50;
                splash.Speed = (1.6f, 3.6f);
                splash.Gravity = 10;
                splash.Lifetime = (.3f, .6f);
                splash.Size = (.07f, .18f);
            }),
        ];
    });

    private const int mostProjectiles = 64;
    private const float minProjectileGap = .4f;
    /// <summary>Of the picture, for each stud that the water flows.</summary>
    private const float pictureSpeed = 1.1f;

    public float flowSpeed = 2;
    /// <summary>Only for the speed at which water leaves the nozzle.</summary>
    public float flowSpeedMultiplier = 3;
    public float gravity = 9.81f;
    public float maxLifeTime = .75f;
    /// <summary>Drops a second where it hits.</summary>
    public float splashParticleEmission = 10;
    /// <summary>The nozzle; water leaves it forwards.</summary>
    public Transform startPosition;
    public int waterCollisionLayer;
    public ParticleSystem[] hitParticleSystems = [];

    private LineRenderer? waterRenderer;
    /// <summary>The newest first.</summary>
    private NonAllocCollection<WaterProjectile> projectiles = new(mostProjectiles);
    private WaterState state;
    private float waterOffset;

    /// <summary>Tells what is hit, in every step.</summary>
    public event Action<Transform>? OnStreamHit;

    public bool IsActive => state == WaterState.Active;

    protected override void Awake() => waterRenderer = Get<LineRenderer>();

    public virtual void SetActive(bool value) => state = value ? WaterState.Active : WaterState.Stopping;
    public virtual void SetStartPosition(Transform newStartPosition) => startPosition = newStartPosition;
    // Waits for its first user.
    public void SetFlowSpeedMultiplier(float multiplier) => flowSpeedMultiplier = multiplier;

    // Waits for its first user.
    public void StopImmediately()
    {
        state = WaterState.Stopping;
        projectiles.Clear();
    }

    public void UpdateStream()
    {
        if (waterRenderer == null) return;
        if (IsActive) Emit();
        else if (projectiles.Count == 0) Rest();
        Fall();
        bool hasHit = Collide(out var hit);
        Draw(hasHit ? hit.Point : null);
        if (hasHit) Splash(hit);
    }

    private void Emit()
    {
        bool isFree = projectiles.Count == 0 || projectiles.Count < mostProjectiles
            && Vector3.Distance(projectiles.Last.position, startPosition.Position) > minProjectileGap;
        if (isFree) projectiles.Unshift(new() { position = startPosition.Position, velocity = startPosition.Forward * (flowSpeed * flowSpeedMultiplier) });
    }

    private void Rest() => (state, waterOffset) = (WaterState.Idle, 0);

    private void Fall()
    {
        for (int i = 0; i < projectiles.Count; i++)
        {
            ref var projectile = ref projectiles[i];
            projectile.aliveTime += Time.StepSeconds;
            projectile.position += projectile.velocity * Time.StepSeconds;
            projectile.velocity.Y -= gravity * Time.StepSeconds;
        }
        // One alone makes no line.
        if (IsActive || projectiles.Count != 1) return;
        projectiles.Clear();
        waterOffset = 0;
    }

    /// <summary>Water ends where it meets something, or when it is too old.</summary>
    private bool Collide(out RayHit hit)
    {
        for (int i = 0; i < projectiles.Count; i++)
        {
            if (projectiles[i].aliveTime > maxLifeTime) projectiles.PopFrom(i);
            if (i == 0 || !PhysicsWorld.LineCast(projectiles[i - 1].position, projectiles[i].position, out hit, waterCollisionLayer)) continue;
            projectiles.PopFrom(i - 1);
            OnStreamHit?.Invoke(hit.Collider.Transform);
            return true;
        }
        hit = default;
        return false;
    }

    private void Draw(Vector3? end)
    {
        int first = IsActive ? 1 : 0;
        waterRenderer!.Count = first + projectiles.Count + (end != null ? 1 : 0);
        if (IsActive)
        {
            waterOffset -= flowSpeed * Time.StepSeconds;
            waterRenderer.Set("_MainTex_Offset", new Vector2(waterOffset * pictureSpeed, 0));
            waterRenderer[0] = startPosition.Position;
        }
        for (int i = 0; i < projectiles.Count; i++) waterRenderer[first + i] = projectiles[i].position;
        if (end is { } last) waterRenderer[waterRenderer.Count - 1] = last;

        float length = 0;
        for (int i = 1; i < waterRenderer.Count; i++) length += Vector3.Distance(waterRenderer[i], waterRenderer[i - 1]);
        waterRenderer.Set("_Length", length);
    }

    private void Splash(RayHit hit)
    {
        float due = splashParticleEmission * Time.StepSeconds;
        foreach (var splash in hitParticleSystems)
        {
            splash.Transform.Position = hit.Point;
            splash.Transform.Rotation = Motion.LookRotation(hit.Normal);
            splash.Emit(float.IsFinite(due) ? Math.Max(1, (int)due) : 1);
        }
    }
}
