using System.Runtime.InteropServices;

namespace Diorama;

/// <summary>A number that each particle draws for itself, both ends included.</summary>
public readonly record struct Spread(float From, float To)
{
    public static implicit operator Spread(float value) => new(value, value);
    public static implicit operator Spread((float From, float To) range) => new(range.From, range.To);
}

/// <summary>One of many small things. Places are in the world, or relative to the system where <see cref="ParticleSystem.MovesAlong"/> is set.</summary>
public record struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public float Size;
    /// <summary>Degrees in the picture, and by how many it turns in a second.</summary>
    public float Turn, Spin;
    public Colour Colour;
    /// <summary>Seconds it has lived and will live in all.</summary>
    public float Age, Lifetime;
}

/// <summary>Where particles start: somewhere within a shape around the thing.</summary>
public enum Source { Point, Ball, Disc, Box }

/// <summary>
/// A source of many small things: puffs, sparks, drops, confetti. They live by the game's steps, with or without a window.
/// They start with <see cref="Direction"/> of the thing, spread by <see cref="Angle"/>.
/// </summary>
public sealed class ParticleSystem : Renderer
{
    private readonly List<Particle> living = [];
    private Random chance = new(0);
    private Vector3 lastPlace;
    private float time, owed, owedByWay;
    private bool isTold;

    /// <summary>What one looks like: a small solid or, without one, <see cref="Picture"/>, which always faces the camera.</summary>
    public Mesh? Mesh { get; set; }
    public Picture? Picture { get; set; }

    /// <summary>For flat ones, among sprites.</summary>
    public int Order { get; set; }

    /// <summary>Begins by itself as soon as it wakes.</summary>
    public bool PlaysAtOnce { get; set; } = true;
    public bool Loops { get; set; } = true;
    /// <summary>Seconds for which it sends out particles, or of one round if it loops.</summary>
    public float Duration { get; set; } = 5;
    /// <summary>Seconds before the first ones.</summary>
    public float Delay { get; set; }
    /// <summary>Takes its thing off the stage when it has ended and the last particle is gone.</summary>
    public bool RemovesItself { get; set; }

    public float RateOverTime { get; set; } = 10;
    /// <summary>Particles for each unit that the thing travels.</summary>
    public float RateOverDistance { get; set; }
    /// <summary>Sent out at once, so many seconds into each round.</summary>
    public IReadOnlyList<(float Time, int Count)> Bursts { get; set; } = [];
    public int MostParticles { get; set; } = 300;

    public Spread Lifetime { get; set; } = 2;
    public Spread Speed { get; set; } = 1;
    public Spread Size { get; set; } = .3f;
    public Spread Turn { get; set; } = 0;
    public Spread Spin { get; set; } = 0;
    /// <summary>Each particle takes one of these, or something in between where <see cref="MixesColours"/> is set.</summary>
    public IReadOnlyList<Colour> Colours { get; set; } = [Colour.White];
    public bool MixesColours { get; set; }
    /// <summary>The first of <see cref="Colours"/>; setting it makes it the only one.</summary>
    public Colour StartColour { get => Colours[0]; set => Colours = [value]; }

    public Source Source { get; set; } = Source.Point;
    /// <summary>Half the width of the source.</summary>
    public Vector3 Reach { get; set; } = Vector3.One;
    public Vector3 Direction { get; set; } = Vector3.UnitY;
    /// <summary>Degrees by which they leave the direction; 180 sends them to all sides.</summary>
    public float Angle { get; set; } = 20;

    /// <summary>Units by which each second adds to their fall.</summary>
    public float Gravity { get; set; }
    /// <summary>The share of their speed that is gone after a second.</summary>
    public float Drag { get; set; }
    /// <summary>Their size over their life, from 0 to 1; without it they swell up and shrink away.</summary>
    public Curve? SizeOverLife { get; set; }
    /// <summary>The cover of flat ones over their life.</summary>
    public Curve? AlphaOverLife { get; set; }
    /// <summary>How fast time passes for all of it.</summary>
    public float SimulationSpeed { get; set; } = 1;
    /// <summary>Particles go where the thing goes; otherwise they stay behind.</summary>
    public bool MovesAlong { get; set; }

    /// <summary>Still sending out, or about to.</summary>
    public bool IsPlaying { get; private set; }
    public int Count => living.Count;
    /// <summary>Playing, or with particles left.</summary>
    public bool IsAlive => IsPlaying || living.Count > 0;

    public ReadOnlySpan<Particle> Particles => CollectionsMarshal.AsSpan(living);

    protected internal override bool MovesItsThing => true;
    internal override Picture? MainPicture => Picture;

    public override Bounds Bounds
    {
        get
        {
            var all = new Bounds(Transform.Position, Transform.Position);
            foreach (ref readonly var particle in Particles) all = all.With(BoundsOf(particle));
            return all;
        }
    }

    internal Bounds BoundsOf(in Particle particle)
    {
        var place = MovesAlong ? Transform.ToWorld(particle.Position) : particle.Position;
        return new(place - new Vector3(particle.Size), place + new Vector3(particle.Size));
    }

    protected internal override void Awake()
    {
        chance = new Random(Name.Aggregate(17, (sum, letter) => unchecked(sum * 31 + letter)) ^ (int)Time.Step);
        if (PlaysAtOnce && !isTold) IsPlaying = true;
        lastPlace = Transform.Position;
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        living.Clear();
    }

    public void Play(bool withChildren = true) => ForAll(withChildren, static system =>
    {
        system.isTold = true;
        if (system.IsPlaying) return;
        system.time = 0;
        system.owed = 0;
        system.owedByWay = 0;
        system.IsPlaying = true;
        system.lastPlace = system.Transform.Position;
    });

    /// <summary>Sends out no more; those that fly live on unless it also clears.</summary>
    public void Stop(bool withChildren = true, bool clear = false) => ForAll(withChildren, system =>
    {
        system.isTold = true; // also if it has not yet woken
        system.IsPlaying = false;
        if (clear) system.living.Clear();
    });

    public void Clear(bool withChildren = true) => ForAll(withChildren, static system => system.living.Clear());

    /// <summary>Sends out so many at once, playing or not.</summary>
    public void Emit(int count)
    {
        for (int i = 0; i < count; i++) Emit();
    }

    /// <summary>Puts particles of somebody else's making in the place of those that live; they go on by themselves.</summary>
    public void SetParticles(ReadOnlySpan<Particle> particles)
    {
        living.Clear();
        living.AddRange(particles);
    }

    protected internal override void Update()
    {
        float seconds = Time.StepSeconds * SimulationSpeed;
        Fly(seconds);
        if (IsPlaying) SendOut(seconds);
        else if (RemovesItself && living.Count == 0 && time > 0) Transform.Destroy();
        lastPlace = Transform.Position;
    }

    private void SendOut(float seconds)
    {
        float before = time - Delay, now = (time += seconds) - Delay;
        if (now <= 0) return;
        owed += RateOverTime * Math.Min(seconds, now);
        owedByWay += RateOverDistance * Vector3.Distance(lastPlace, Transform.Position);
        int due = (int)owed + (int)owedByWay;
        owed -= (int)owed;
        owedByWay -= (int)owedByWay;
        Emit(due);
        foreach (var (at, count) in Bursts)
            if (at >= before && at < now) Emit(count);
        if (now < Duration) return;
        if (Loops) time = Delay;
        else IsPlaying = false;
    }

    private void Fly(float seconds)
    {
        float kept = MathF.Pow(1 - Math.Clamp(Drag, 0, 1), seconds);
        var particles = CollectionsMarshal.AsSpan(living);
        int left = 0;
        for (int i = 0; i < particles.Length; i++)
        {
            var p = particles[i];
            p.Age += seconds;
            if (p.Age >= p.Lifetime) continue;
            p.Velocity = p.Velocity * kept - new Vector3(0, Gravity * seconds, 0);
            p.Position += p.Velocity * seconds;
            p.Turn += p.Spin * seconds;
            particles[left++] = p;
        }
        living.RemoveRange(left, living.Count - left);
    }

    private void Emit()
    {
        if (living.Count >= MostParticles) return;
        var place = Source switch
        {
            Source.Ball => Around(180) * MathF.Cbrt(chance.NextSingle()) * Reach,
            Source.Disc => Disc() * Reach,
            Source.Box => new Vector3(Side(), Side(), Side()) * Reach,
            _ => Vector3.Zero,
        };
        var way = Around(Angle);
        if (!MovesAlong) (place, way) = (Transform.ToWorld(place), Transform.ToWorldDirection(way));
        float mix = chance.NextSingle() * Colours.Count;
        int first = Math.Min((int)mix, Colours.Count - 1);
        living.Add(new()
        {
            Position = place,
            Velocity = way * Draw(Speed),
            Size = Draw(Size),
            Turn = Draw(Turn),
            Spin = Draw(Spin),
            Colour = MixesColours ? Colour.Mix(Colours[first], Colours[(first + 1) % Colours.Count], mix - first) : Colours[first],
            Lifetime = Draw(Lifetime),
        });
    }

    /// <summary>Where one is now, as large as it is at its age.</summary>
    internal Matrix4x4 PlaceOf(in Particle particle)
    {
        float life = particle.Age / particle.Lifetime;
        float size = particle.Size * (SizeOverLife?.At(life) ?? MathF.Min(1, MathF.Min(.4f + life * 5, (1 - life) * 5)));
        var place = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationZ(particle.Turn * Motion.DegreesToRadians);
        place.Translation = MovesAlong ? Transform.ToWorld(particle.Position) : particle.Position;
        return place;
    }

    private float Draw(Spread spread) => spread.From + (spread.To - spread.From) * chance.NextSingle();

    private float Side() => chance.NextSingle() * 2 - 1;

    private Vector3 Disc()
    {
        float turn = chance.NextSingle() * MathF.Tau, far = MathF.Sqrt(chance.NextSingle());
        return new(far * MathF.Cos(turn), 0, far * MathF.Sin(turn));
    }

    /// <summary>A way that leaves <see cref="Direction"/> by at most so many degrees.</summary>
    private Vector3 Around(float degrees)
    {
        float cosine = 1 - chance.NextSingle() * (1 - MathF.Cos(degrees * Motion.DegreesToRadians)), sine = MathF.Sqrt(MathF.Max(0, 1 - cosine * cosine));
        float turn = chance.NextSingle() * MathF.Tau;
        Vector3 ahead = Direction.Normalised(), side = Vector3.Cross(ahead, MathF.Abs(ahead.Y) < .9f ? Vector3.UnitY : Vector3.UnitX).Normalised();
        return ahead * cosine + (side * MathF.Cos(turn) + Vector3.Cross(ahead, side) * MathF.Sin(turn)) * sine;
    }

    private void ForAll(bool withChildren, Action<ParticleSystem> order)
    {
        order(this);
        if (!withChildren) return;
        foreach (var below in Transform.AllInChildren<ParticleSystem>(withInactive: true))
            if (below != this) order(below);
    }
}
