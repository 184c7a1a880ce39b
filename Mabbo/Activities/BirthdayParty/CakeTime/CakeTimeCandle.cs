/*
 * Builds the candle and runs it from lighting to its return. Every change of light goes through
 * Show, which keeps IsLit, halo, flame and draggability in step and then raises OnLightingChanged.
 * BlowOut works only on a lit candle and starts LeanAndFly, which leans it, puts it out, lets it
 * fly and releases it. So listeners hear OnLightingChanged(false) before the flight and OnBlownOut
 * after it.
 */
using SkiaSharp;

namespace Mabbo.BirthdayParty;

/// <summary>The candle. A tap lights it, and whoever blows makes it lean over, go out and fly away, back to its place on the table.</summary>
public sealed class CakeTimeCandle : BaseProp
{
    /// <summary>
    /// Breath and flight are seconds, so a blow of 2 seconds raises OnBlownOut after about 3. Rise
    /// is a distance and mostLean is in degrees.
    /// </summary>
    private const float height = 1, breath = .5f, rise = 3.5f, flight = .5f, mostLean = 35;
    private static readonly Colour flameColor = new(1, .92156863f, .015686275f, 1);

    private static readonly Model stick = new("Candle", kit =>
    {
        kit.Paint(Palette.White, .6f).At(0, 0, 0).Cylinder(.15f, height, .05f, 20);
        for (int i = 0; i < 3; i++)
        {
            // The stripes start at .08, .36 and .64 and climb .26 in one full turn, so the last
            // ends at .9, below the top.
            float foot = .08f + i * .28f;
            kit.Paint(i % 2 == 0 ? Palette.Coral : Palette.Teal, .6f).At(0, 0, 0).Tube(ModelKit.Path(14, t => new(.135f * MathF.Cos(t * MathF.Tau), foot + t * .26f, .135f * MathF.Sin(t * MathF.Tau))), .05f, 6, 1);
        }
        kit.Paint(Palette.Cocoa).At(0, height - .02f, 0).Cylinder(.025f, .16f, .01f, 8);
    });

    /// <summary>
    /// White and tinted, so that the renderer's colour shows. The power .55 puts the widest place
    /// at about 28 percent of the height. Max guards the root: in floats the sine of pi comes out
    /// just below zero, which would give NaN.
    /// </summary>
    private static readonly Model flame = new("Candle flame", kit => kit.Paint(Palette.White, .4f, .7f).Tinted().At(0, 0, 0).Tube(ModelKit.Path(9, t => new(0, t * .5f, 0)), t => .005f + .17f * MathF.Sqrt(MathF.Max(0, MathF.Sin(MathF.PI * MathF.Pow(t, .55f)))), 12, 2));

    /// <summary>
    /// Fades to nothing at radius 126, just inside the half width of 128, so the square's edge
    /// never shows.
    /// </summary>
    private static readonly Picture shine = new(256, 256, canvas =>
    {
        using var paint = new SKPaint { Shader = SKShader.CreateRadialGradient(new(128, 128), 126,
            [new(255, 226, 130, 150), new(255, 200, 90, 60), new(255, 190, 80, 0)], [0, .35f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawPaint(paint);
    });

    public static readonly Template<CakeTimeCandle> Template = new("Candle", (candle, parts) =>
    {
        parts.Add(stick);
        candle.lightSource = parts.Add(flame, new(0, height + .08f, 0));
        candle.lightSource.Get<MeshRenderer>()!.Colour = flameColor;
        candle.glow = parts.Add<Glow>("Light", new(0, height + .3f, 0));
        // It reaches whoever plays the guitar beside the rug.
        (candle.glow.Radius, candle.glow.Flicker) = (12.5f, .03f);
        var halo = parts.Add<SpriteRenderer>("Halo", new(0, height + .3f, 0));
        halo.Sprite = new(shine, dotsPerUnit: 110);
        candle.halo = halo.Transform;
        parts.TouchBox(new(0, .75f, 0), new(.8f, 1.6f, .8f));
    });

    /// <summary>Around the flame, towards the viewer.</summary>
    public Transform halo;
    /// <summary>What guests look at.</summary>
    public Transform lightSource;
    public Glow glow;

    public event Action<bool>? OnLightingChanged;
    public event Action? OnBlownOut;

    public bool IsLit { get; private set; }
    public bool IsBlowingOut { get; private set; }
    public Transform LightSource => lightSource;

    /// <summary>It always comes back to where the set has placed it, also if it stands on a cake by now.</summary>
    protected override void Awake()
    {
        base.Awake();
        SetOrigin(Transform.Position, Transform.EulerAngles);
    }

    protected override void Start() => SetUnlit();

    protected override void LateUpdate()
    {
        if (!IsLit) return;
        // Turned anew each frame, since both the candle and the camera may have moved.
        halo.Rotation = Motion.LookRotation(halo.Position - Camera.Main.Transform.Position);
        // Two sines of unrelated speed hide the repetition. Their sum stays within -2 and 2, so
        // the height runs from .84 to 1.16 while the width shrinks as it grows.
        float flicker = MathF.Sin(Time.Now * 11) + MathF.Sin(Time.Now * 7.3f + 1);
        lightSource.LocalScale = new(1 - .04f * flicker, 1 + .08f * flicker, 1);
    }

    public void Light()
    {
        // A candle that already burns makes no second sound; SetLit lights it without any.
        if (IsLit) return;
        Sounds.Play(SFX.ywj_candle_light);
        SetLit();
    }

    public void Extinguish()
    {
        if (IsLit) SetUnlit();
    }

    // Waits for its first user.
    public void ToggleLit()
    {
        if (IsLit) SetUnlit();
        else Light();
    }

    public void SetLit() => Show(isLit: true);
    public void SetUnlit() => Show(isLit: false);

    private void Show(bool isLit)
    {
        // Set before the event, so a listener that reads IsLit sees the new state.
        IsLit = halo.Active = isLit;
        IsDraggable = !isLit;
        lightSource.Get<MeshRenderer>()!.Enabled = isLit;
        OnLightingChanged?.Invoke(isLit);
    }

    /// <param name="direction">In which the breath goes.</param>
    public void BlowOut(Vector3 direction, float duration)
    {
        if (!IsLit || IsBlowingOut) return;
        IsBlowingOut = true;
        // No finger may take hold of it until the flight is over and it has been released.
        IsTouchable = false;
        StartRoutine(LeanAndFly(direction, duration));
    }

    private IEnumerator LeanAndFly(Vector3 direction, float duration)
    {
        yield return Wait.Seconds(breath);
        var upright = Transform.Rotation;
        // The axis lies flat and square to the breath, so the top tips the way the breath goes:
        // along +z it turns about +x. A direction straight up or down would leave no axis.
        var axis = Vector3.Cross(Vector3.UnitY, direction with { Y = 0 }).Normalised();
        // Lean first gives a nudge of .4, about 14 degrees, lets go, and then bends it fully. Each
        // step starts from upright, so the angles don't add up.
        yield return Utils.DoActionForDuration(duration,
            t => Transform.Rotation = Quaternion.CreateFromAxisAngle(axis, mostLean * Lean(t) * Motion.DegreesToRadians) * upright);
        // Does nothing if somebody has put it out meanwhile, so the change is not announced twice.
        Extinguish();
        Sounds.Play(SFX.ywj_candle_fly_away, Transform);

        // Taken once, because the flight below sets the pose from its start each time. After one
        // whole turn it leans as before.
        var (start, leaning) = (Transform.Position, Transform.LocalRotation);
        yield return Utils.DoActionForDuration(flight, t =>
        {
            Transform.Position = start + Vector3.UnitY * rise * t;
            Transform.LocalRotation = leaning * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, t * MathF.Tau);
        });
        // Ends the hold of a cake it may stand on and sends it back to its origin. The flags
        // follow, so that listeners of OnBlownOut find it ready for use.
        Release();
        IsTouchable = true;
        IsBlowingOut = false;
        OnBlownOut?.Invoke();
    }

    /// <summary>It gives way to the small blow and comes back; the large one bends it over.</summary>
    private static float Lean(float t) => .4f * Beat.Stay(t, .02f, .16f, .22f, .36f) + Beat.Rise(t, .48f, .96f) * (1 + .06f * Beat.Swing(t, 12));
}
