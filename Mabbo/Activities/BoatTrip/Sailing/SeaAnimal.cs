namespace Mabbo.BoatTrip;

/// <summary>Swims along with the boat. Now and then, and whenever it is tapped, it shows its trick: a leap, or a fountain.</summary>
public class SeaAnimal : AbstractTappable
{
    /// <summary>How it comes out of the water: how high, how far, how steeply, and for how long.</summary>
    public readonly record struct Leap(float Height, float Way, float Steepness, float Seconds);

    /// <param name="look">Swims along +z; the water is at 0.</param>
    public static Template<SeaAnimal> Of(Model look, Leap leap, string sound, bool spouts = false) => new(look.Name, (animal, parts) =>
    {
        animal.group = parts.Spot("Swims");
        parts.Add(look, under: animal.group);
        (animal.leap, animal.sound) = (leap, sound);
        animal.splash = parts.Add(SceneEffects.Splash(0xC9F3F8), new(0, .1f, 0));
        if (spouts) animal.spout = parts.Add(Spout, new(0, 1.2f, .5f), under: animal.group);
        parts.With<BoxCollider>(area => area.IsTrigger = true).Fit();
    });

    private static readonly Model drop = new("Fountain drop", kit => kit.Paint(0xBFEFFA, .8f).Ball(.5f, 3));

    private static readonly Template<ParticleSystem> Spout = new("Fountain", (drops, _) =>
    {
        drops.Mesh = drop.Mesh;
        drops.PlaysAtOnce = false;
        drops.Loops = false;
        drops.Duration = .9f;
        drops.RateOverTime = 46;
        drops.Direction = Vector3.UnitY;
        drops.Angle = 9;
        drops.Speed = (4.2f, 5.6f);
        drops.Gravity = 9;
        drops.Lifetime = (.9f, 1.2f);
        drops.Size = (.16f, .36f);
    });

    private const float back = 2.4f;
    /// <summary>Whoever stays up afterwards leaps only this share of its way: it would slide back on the water, tail first.</summary>
    private const float hop = .3f;
    private const float wayRound = 40;

    public Transform group;
    public Leap leap;
    public string sound = "";
    public ParticleSystem splash;
    public ParticleSystem? spout;
    /// <summary>So far it swims ahead of its place and falls behind it, by turns.</summary>
    public float roams;
    /// <summary>It shows its trick by itself after a time between these.</summary>
    public Vector2 patience = new(3, 7);
    /// <summary>Those who swim beside it: one of them always stays up.</summary>
    public IReadOnlyList<SeaAnimal> school = [];

    private Routine? trick;
    private bool isWantedAgain;
    private float phase;
    private Vector3 middle;

    private bool IsBusy => trick is { IsRunning: true };

    protected override void Start()
    {
        phase = Dice.Range(0, MathF.Tau);
        middle = Transform.LocalPosition;
        StartRoutine(PlayNowAndThen());
    }

    /// <summary>In the middle of its trick it splashes, and soon shows it once more.</summary>
    protected override void HandleTap()
    {
        isWantedAgain = IsBusy;
        if (isWantedAgain)
        {
            Sounds.Play(SFX.emb_water_splash_small, Transform);
            Splash();
        }
        ShowTrick();
    }

    protected override void Update()
    {
        Transform.LocalPosition = middle.Add(x: Utils.Sin(Time.Now, 2 / wayRound, roams));
        if (IsBusy) return;
        float turn = Time.Now * 1.4f + phase;
        group.LocalPosition = new(0, .12f * MathF.Sin(turn), 0);
        group.LocalEulerAngles = new(-5 * MathF.Cos(turn), 0, 3 * MathF.Sin(turn * .7f));
    }

    private IEnumerator PlayNowAndThen()
    {
        while (true)
        {
            yield return Wait.Seconds(Dice.Range(patience.X, patience.Y));
            while (school.Any() && school.All(other => other == this || other.IsBusy)) yield return Wait.NextStep;
            ShowTrick();
        }
    }

    private void ShowTrick()
    {
        if (IsBusy) return;
        if (this.IsShown) Sounds.Play(sound, Transform);
        spout?.Play();
        StartRoutine(ref trick, Jump());
    }

    private void Splash()
    {
        splash.Transform.LocalPosition = group.LocalPosition with { Y = .1f };
        splash.Play();
    }

    private IEnumerator Jump()
    {
        Splash();
        // It dives, and comes up where it was. The last one that is up stays there.
        bool dives = school.Any(other => other != this && !other.IsBusy);
        float way = dives ? leap.Way : leap.Way * hop, depth = dives ? 1.6f : 0;
        yield return Utils.DoActionForDuration(leap.Seconds, t =>
        {
            group.LocalPosition = new(0, leap.Height * MathF.Sin(MathF.PI * t), way * t);
            group.LocalEulerAngles = new(-leap.Steepness * MathF.Cos(MathF.PI * t), 0, 0);
        });
        Splash();
        var (place, turn) = (group.LocalPosition, group.LocalRotation);
        if (leap.Way != 0) yield return Utils.DoActionForDuration(back, t =>
        {
            group.LocalPosition = new(0, -depth * MathF.Sin(MathF.PI * t), place.Z * (1 - Easing.Sinusoidal.InOut(t)));
            group.LocalRotation = Quaternion.Slerp(turn, Quaternion.Identity, Math.Clamp(t * 2, 0, 1));
        });
        if (!isWantedAgain) yield break;
        isWantedAgain = false;
        trick = null;
        ShowTrick();
    }
}
