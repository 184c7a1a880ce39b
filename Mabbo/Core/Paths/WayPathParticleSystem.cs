using System.Runtime.InteropServices;

namespace Mabbo.Paths;

/// <summary>Lets the particles of its thing travel along its path, each from the start to the end in its lifetime.</summary>
public class WayPathParticleSystem : Component
{
    /// <summary>Particles in a second.</summary>
    public float emissionRate = 25;
    /// <summary>They fly all around the path; otherwise beside it.</summary>
    public bool shouldOrbitPath = true;
    /// <summary>How far from the path they may fly.</summary>
    public float pathWidth;
    /// <summary>The path is full of travellers from the beginning.</summary>
    public bool isPrewarmed;

    private readonly List<Particle> particles = [];
    private WayPathParticle[] wayPathParticles = [];
    private float emission;
    private WayPath path = null!;
    private ParticleSystem partSystem = null!;

    /// <summary>One traveller: how far from the path, and where around it.</summary>
    private struct WayPathParticle
    {
        public Particle Particle;
        public float Distance, Rotation;
        public bool HasSpawned;

        public readonly bool IsAlive => Particle.Age < Particle.Lifetime;
    }

    public bool IsPlaying { get; private set; }

    protected override void OnEnable()
    {
        path = Get<WayPath>()!;
        partSystem = Get<ParticleSystem>()!;
        partSystem.RateOverTime = 0;
        wayPathParticles = new WayPathParticle[partSystem.MostParticles];
        if (isPrewarmed) Prewarm();
        emission = 1 / emissionRate;
        IsPlaying = partSystem.PlaysAtOnce;
    }

    public void Play()
    {
        Array.Clear(wayPathParticles);
        emission = 1 / emissionRate;
        IsPlaying = true;
    }

    /// <param name="clear">Those that are under way vanish too.</param>
    public void Stop(bool clear = false)
    {
        IsPlaying = false;
        partSystem.Stop(withChildren: true, clear);
    }

    protected override void LateUpdate()
    {
        if (!IsPlaying) return;
        if (emission <= 0)
        {
            emission += 1 / emissionRate;
            int free = Array.FindIndex(wayPathParticles, traveller => !traveller.IsAlive);
            if (free >= 0) Spawn(ref wayPathParticles[free]);
        }
        emission -= Time.StepSeconds;

        particles.Clear();
        foreach (ref var traveller in wayPathParticles.AsSpan())
        {
            traveller.Particle.Age += Time.StepSeconds;
            if (!traveller.IsAlive) continue;
            Move(ref traveller);
            particles.Add(traveller.Particle);
        }
        partSystem.SetParticles(CollectionsMarshal.AsSpan(particles));
    }

    private void Prewarm()
    {
        int count = Math.Min((int)(emissionRate * partSystem.Lifetime.From), wayPathParticles.Length);
        for (int i = 0; i < count; i++)
        {
            Spawn(ref wayPathParticles[i]);
            wayPathParticles[i].Particle.Age = wayPathParticles[i].Particle.Lifetime * (1 - i / (float)count);
        }
    }

    private void Spawn(ref WayPathParticle traveller)
    {
        // What does not loop sends out each of its particles once.
        if (!partSystem.Loops && traveller.HasSpawned) return;
        traveller = new()
        {
            HasSpawned = true,
            Distance = Dice.Value,
            Rotation = Dice.Value * 360,
            Particle = new()
            {
                Lifetime = partSystem.Lifetime.From,
                Colour = partSystem.StartColour,
                Size = partSystem.Size.From,
                Turn = partSystem.Turn.From,
            },
        };
    }

    private void Move(ref WayPathParticle traveller)
    {
        float t = traveller.Particle.Age / traveller.Particle.Lifetime;
        var direction = path.GetDirection(t);
        var side = new Vector3(direction.Z, direction.Y, -direction.X).Normalised();
        var offset = shouldOrbitPath ? Vector3.Transform(side, Motion.Around(direction, traveller.Rotation)) : Vector3.One;
        traveller.Particle.Position = path.GetPoint(t) + offset * pathWidth * traveller.Distance;
        traveller.Particle.Velocity = direction;
    }
}
