/*
 * Lets foam rise from one place by using a fixed pool of sprites in turn. Init fills the pool with
 * hidden heaps and StartEmitting lets Update run: it lifts the heaps, hides those too old or too
 * high, and brings in the next one after each stretch of spacing. Bob moves the whole emitter up
 * and down in a routine of its own until emitting stops. Suds drives all this and hands over both
 * speeds as it updates.
 */
using SkiaSharp;

namespace Mabbo.Effects;

/// <summary>One place where foam bubbles up: small heaps of bubbles that drift upwards and are gone.</summary>
public class SudsEmitter : Component
{
    /// <summary>A handful of bubbles, each with its shine.</summary>
    private static Sprite Foam(int seed) => new(new Picture(96, 96, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true };
        for (int i = 0; i < 7; i++)
        {
            // Bubble 0 sits in the middle; the others lie 17 to 21 dots away and get smaller: with
            // seed 0 from 22 down to 9.4.
            float angle = (i + seed * .37f) * 2.4f, away = i == 0 ? 0 : 17 + 4 * (i * .618f % 1), size = 22 - 2.1f * i + 3 * (seed * .618f % 1);
            SKPoint middle = new(48 + away * MathF.Cos(angle), 50 + away * MathF.Sin(angle) * .8f);
            paint.Shader = SKShader.CreateRadialGradient(middle, size, [new(255, 255, 255, 235), new(240, 250, 255, 235), new(188, 224, 246, 245)],
                [0, .7f, 1], SKShaderTileMode.Clamp);
            canvas.DrawCircle(middle, size, paint);
            // A shader goes before the plain colour, so it must be off for the white shine.
            paint.Shader = null;
            paint.Color = SKColors.White;
            canvas.DrawCircle(middle.X - size * .35f, middle.Y - size * .4f, size * .2f, paint);
        }
    })
    { Name = "foam" }, dotsPerUnit: 300);

    private static readonly Sprite[] foams = [.. Enumerable.Range(0, 4).Select(Foam)];

    private static readonly Template<SpriteRenderer> oneSud = new("Foam", (_, _) => { });

    public static readonly Template<SudsEmitter> Template = new("Suds", (suds, _) => (suds.sudTemplate, suds.sudSprites) = (oneSud, foams));

    public int particlePoolSize = 10;
    public ITemplate<SpriteRenderer> sudTemplate;
    public Sprite[] sudSprites = [];
    public float emissionBaseWidth = .2f;
    public float lifeTime = 5;
    /// <summary>Higher up they are gone.</summary>
    public float maxHeight = .5f;
    /// <summary>How far they rise before the next one follows.</summary>
    public float spacing = .1f;
    public float bobHeight = .2f;

    private readonly List<SudParticle> particles = [];
    /// <summary>
    /// The height risen since the last heap appeared.
    /// </summary>
    private float raiseSum;
    /// <summary>
    /// The heap whose turn is next, the one that has waited longest. With the default spacing and
    /// maxHeight about five show at once, so a pool of ten has hidden ones ready.
    /// </summary>
    private int pointer;
    private Routine? bobbing;
    private bool isEmitting;

    public float RaiseSpeed { get; set; }
    /// <summary>Half a bob takes one second at 1.</summary>
    public float BobSpeed { get; set; } = 1;

    /// <summary>
    /// Can be called again, as the old heaps go first. Needs at least one picture in sudSprites.
    /// </summary>
    public void Init()
    {
        StopEmitting(disposeSuds: true);
        // Shuffles a copy, because Template gives the same array to all its emitters.
        var pictures = sudSprites.ToList().Shuffle();
        for (int i = 0; i < particlePoolSize; i++) particles.Add(new(Create(sudTemplate, under: Transform), pictures[i % pictures.Count], emissionBaseWidth));
    }

    public void StartEmitting() => isEmitting = true;

    /// <summary>
    /// Without disposeSuds the heaps stay where they are, and StartEmitting moves them on; with it,
    /// Init must come first.
    /// </summary>
    public void StopEmitting(bool disposeSuds)
    {
        isEmitting = false;
        if (!disposeSuds) return;
        foreach (var particle in particles) particle.Dispose();
        particles.Clear();
    }

    public void Bob(float delay) => StartRoutine(ref bobbing, BobUpAndDown(delay));

    protected override void Update()
    {
        // With no speed, heaps neither rise nor age, and none appear.
        if (!isEmitting || RaiseSpeed <= 0) return;
        if (particles.Count == 0)
        {
            Log.Warning("No particles in SudsEmitter! Did you Init()?", this);
            return;
        }
        foreach (var particle in particles)
        {
            particle.Rise(RaiseSpeed, Time.StepSeconds);
            if (particle.Age > lifeTime || particle.Height > maxHeight) particle.Enabled = false;
        }
        raiseSum += RaiseSpeed * Time.StepSeconds;
        if (raiseSum <= spacing) return;
        particles[pointer].Initialize();
        pointer = (pointer + 1) % particles.Count;
        // Starts a little above or below 0, so the gaps are not all alike.
        raiseSum = Utils.SignedRandomValue * spacing * .1f;
    }

    private IEnumerator BobUpAndDown(float delay)
    {
        // The delay is spent easing from the present height to 0, which also takes up a bob that
        // was cut short. Local height belongs to this routine: set the emitter's height through
        // its parent.
        float from = Transform.LocalPosition.Y;
        yield return Move(delay, from, 0);
        // Checked only between whole bobs, so a stop lets the foam settle at 0 first.
        while (isEmitting)
        {
            // Read anew for each bob: a speed of 2 gives half a second each way. The floor keeps 0
            // from dividing and limits a half to 100 seconds.
            float half = 1 / MathF.Max(BobSpeed, .01f);
            yield return Move(half, 0, bobHeight);
            yield return Move(half, bobHeight, 0);
        }

        IEnumerator Move(float seconds, float low, float high) => Utils.DoActionForDuration(seconds, t =>
            Transform.LocalPosition = Transform.LocalPosition with { Y = Motion.Lerp(low, high, Easing.Quadratic.InOut(t)) });
    }

    /// <summary>One heap of foam, used again and again.</summary>
    private sealed class SudParticle
    {
        private readonly SpriteRenderer rend;
        private readonly float emissionBaseWidth;
        /// <summary>
        /// Each heap keeps its own sideways drift. Y must stay 1, so that heaps rise as fast as
        /// raiseSum counts.
        /// </summary>
        private readonly Vector3 raiseVector = new(Dice.Range(-.3f, .3f), 1, .1f);

        public SudParticle(SpriteRenderer rend, Sprite sprite, float emissionBaseWidth)
        {
            (this.rend, this.emissionBaseWidth) = (rend, emissionBaseWidth);
            rend.Sprite = sprite;
            Enabled = false;
        }

        public float Age { get; private set; }
        public float Height => rend.Transform.LocalPosition.Y;
        public bool Enabled { get => rend.Enabled; set => rend.Enabled = value; }

        public void Initialize()
        {
            rend.Transform.LocalPosition = new(Utils.SignedRandomValue * emissionBaseWidth / 2, 0, 0);
            (Age, Enabled) = (0, true);
        }

        public void Rise(float amount, float deltaTime)
        {
            // Hidden heaps wait at rest until Initialize puts them back at the bottom.
            if (!Enabled) return;
            rend.Transform.LocalPosition += raiseVector * amount * deltaTime;
            Age += deltaTime;
        }

        public void Dispose() => rend.Transform.Destroy();
    }
}
