/*
 * Keeps how much sand lies on the blanket, from 0 to 1, and shows it as a heap that grows.
 * PileOnSand raises the amount by a quarter and lets the shown height swing towards it, while
 * ClearSand bursts the heap and sets both back to 0. The amount that counts and the amount shown
 * are kept apart, so that the heap can lag behind and bounce.
 */
namespace Mabbo.BoatTrip;

/// <summary>Sand on whoever lies on the blanket: four shovels full reach up to the neck. It bursts when he jumps out.</summary>
public class SeashellIslandSandPile : Component
{
    private static readonly Model heap = new("Sand pile", kit =>
    {
        kit.Paint(0xF2CE92, .15f).Dye = p => Palette.Mix(0xDDA96A, 0xF9DDA6, p.Y * 1.1f);
        kit.At(0, 0, .25f).Ball(1.12f, 1, 1.42f, 9).At(.62f, 0, .95f).Ball(.56f, .52f, .66f, 6).At(-.64f, 0, .85f).Ball(.58f, .58f, .62f, 6).At(.1f, 0, 1.35f).Ball(.6f, .44f, .5f, 5);
        kit.Dye = null;
    });

    private static readonly Model crumb = new("Sand", kit => kit.Paint(0xEDC384, .15f).At(0, 0, 0).Ball(.5f, 2));

    /// <summary>Its +z points along the legs.</summary>
    public static readonly Template<SeashellIslandSandPile> Template = new("Sand pile", (pile, parts) =>
    {
        pile.group = parts.Add(heap);
        pile.pileParticles = parts.Add<ParticleSystem>("Bursting sand", new(0, .3f, .3f)).With(sand =>
        {
            sand.Mesh = crumb.Mesh;
            sand.PlaysAtOnce = false;
            sand.Loops = false;
            sand.RateOverTime = 0;
            sand.Duration = .3f;
            sand.Source = Source.Box;
            sand.Size = (.14f, .36f);
            sand.Speed = (3, 6);
            sand.Angle = 55;
            sand.Gravity = 10;
            sand.Lifetime = (.7f, 1.1f);
        });
    });

    private const float increaseAmount = .25f, settling = .5f, bounce = .0625f, burstCount = 50;
    /// <summary>Up to the neck.</summary>
    private const float fullHeight = 1.18f;

    public Transform group;
    public ParticleSystem pileParticles;

    private float sandPileAmount, shownAmount;
    private Routine? pileRoutine;

    public bool HasSand => sandPileAmount > 0;
    public float SandPileAmount => sandPileAmount;

    protected override void Start() => group.Active = false;

    public void PileOnSand()
    {
        // A full pile grows no more. It is pressed down to .9375 and springs back to 1, so that
        // one still sees the sand land.
        if (sandPileAmount >= 1) shownAmount = 1 - bounce;
        else
        {
            // Turned at the first shovelful alone, or the heap would jerk round under the later
            // ones.
            if (sandPileAmount == 0) group.LocalEulerAngles = new(0, Dice.Range(-14f, 14), 0);
            group.Active = true;
            sandPileAmount += increaseAmount;
        }
        // It starts from what is shown now, so a shovelful that comes before the last has settled
        // causes no jump.
        float from = shownAmount;
        StartRoutine(ref pileRoutine, Utils.DoActionForDuration(settling, t => Show(from + (sandPileAmount - from) * Easing.Elastic.Out(t))));
    }

    public void ClearSand()
    {
        // The burst and the sound read the amount, so both must come before it is set to 0. An
        // empty pile bursts with 0 crumbs and makes no sound.
        BurstSand();
        if (HasSand) Sounds.Play(SFX.gth_sand_character_jumpout, Transform);
        pileRoutine?.Stop();
        group.Active = false;
        sandPileAmount = shownAmount = 0;
    }

    public void BurstSand()
    {
        pileParticles.Reach = new(.9f, .2f, sandPileAmount);
        // The fraction is cut off: a quarter gives 12 crumbs, a full pile 50.
        pileParticles.Bursts = [(0, (int)(sandPileAmount * burstCount))];
        pileParticles.Play();
    }

    /// <summary>First it covers the legs, then it climbs.</summary>
    private void Show(float amount)
    {
        shownAmount = amount;
        float wide = .72f + .28f * amount;
        // The easing overshoots, so amount may pass its goal for a moment. The lower bound keeps
        // the height above zero when it starts from nothing.
        group.LocalScale = new(wide, MathF.Max(.01f, fullHeight * amount), wide);
    }
}
