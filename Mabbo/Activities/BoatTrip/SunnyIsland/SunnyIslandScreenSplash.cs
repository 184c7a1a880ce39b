using SkiaSharp;

namespace Mabbo.BoatTrip;

/// <summary>Water on the lens: it slaps on, stays a moment and is gone.</summary>
public class SunnyIslandScreenSplash : Component
{
    private const int width = 1024, height = 640;

    /// <summary>Another seed gives another splash.</summary>
    public static Template<SunnyIslandScreenSplash> Of(int seed) => new($"Splash on the lens {seed}", (splash, parts) =>
    {
        splash.screenSplash = parts.With<SpriteRenderer>(sprite => (sprite.Sprite, sprite.Order) = (new(Paint(seed)), 100));
    });

    /// <summary>How far from the eye it lies.</summary>
    private const float distance = 3;

    public SpriteRenderer screenSplash;
    public float appearanceDuration = .12f, showDuration = 1.2f, fadeDuration = 1.2f;

    private Routine? splashRoutine;

    protected override void Awake() => Init();

    public void Init()
    {
        StopRoutine(ref splashRoutine);
        Fade(0);
    }

    public void Splash(Action? onComplete = null) => StartRoutine(ref splashRoutine, Come(onComplete));

    private IEnumerator Come(Action? onComplete)
    {
        Fade(1);
        yield return Utils.DoActionForDuration(appearanceDuration, t => Transform.LocalScale = new(FullSize * (.9f + .1f * t)));
        yield return Wait.Seconds(showDuration);
        yield return Utils.DoActionForDuration(fadeDuration, t => Fade(1 - Easing.Quadratic.Out(t)));
        onComplete?.Invoke();
    }

    private void Fade(float alpha)
    {
        screenSplash.Alpha = alpha;
        screenSplash.Enabled = alpha > 0;
    }

    // It stays on the lens, wherever the camera is shaken.
    protected override void LateUpdate()
    {
        if (!screenSplash.Enabled) return;
        var eye = Camera.Main.ViewOf(Scene);
        Transform.SetPlace(eye.Ahead(distance), eye.Rotation);
    }

    /// <summary>A little wider than the picture of the camera.</summary>
    private float FullSize
    {
        get
        {
            float high = 2 * distance * MathF.Tan(Camera.Main.FieldOfView * Motion.DegreesToRadians / 2);
            var size = screenSplash.Sprite!.Size;
            return 1.15f * MathF.Max(high / size.Y, high * Screen.Aspect / size.X);
        }
    }

    /// <summary>
    /// A ragged sheet of water around the picture's edge with tongues that reach inwards, and drops that were flung ahead. The middle stays
    /// free.
    /// </summary>
    private static Picture Paint(int seed) => new(width, height, canvas =>
    {
        var dice = new Random(seed);
        Vector2 middle = new(width / 2f, height / 2f);
        float Reach(float turn) =>
            .80f + .07f * MathF.Sin(turn * 3 + seed) + .10f * MathF.Sin(turn * 7 + seed * 2.3f) + .07f * MathF.Sin(turn * 13 + seed * 1.7f)
            + .04f * MathF.Sin(turn * 23 + seed);
        using var water = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        water.AddRect(SKRect.Create(-60, -60, width + 120, height + 120));
        water.AddPoly([.. Enumerable.Range(0, 360).Select(i => i * MathF.Tau / 360)
            .Select(turn => middle + middle * Outline.Angle(turn) * Reach(turn) * Corner(turn)).Select(p => new SKPoint(p.X, p.Y))], close: true);
        for (int i = 0; i < 26; i++)
        {
            float turn = i * 2.4f + seed, size = 5 + 20 * dice.NextSingle() * dice.NextSingle();
            var at = middle + middle * Outline.Angle(turn) * Reach(turn) * Corner(turn) * (.62f + .27f * dice.NextSingle());
            // Flung drops are long, and point to where they came from.
            using var drop = new SKPathBuilder();
            drop.AddOval(SKRect.Create(-size * 1.5f, -size * .8f, size * 3, size * 1.6f));
            using var turned = drop.Detach();
            turned.Transform(SKMatrix.CreateRotation(MathF.Atan2(at.Y - middle.Y, at.X - middle.X)).PostConcat(SKMatrix.CreateTranslation(at.X, at.Y)));
            water.AddPath(turned);
        }
        using var whole = water.Detach();
        using var body = new SKPaint { IsAntialias = true, Color = new(0x9C, 0xE2, 0xF6, 0xA0) };
        using var shade = new SKPaint { IsAntialias = true, Color = new(0x2C, 0x98, 0xD0, 0xB0), Style = SKPaintStyle.Stroke, StrokeWidth = 26,
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9) };
        using var rim = new SKPaint { IsAntialias = true, Color = new(0xFF, 0xFF, 0xFF, 0xF0), Style = SKPaintStyle.Stroke, StrokeWidth = 6 };
        canvas.DrawPath(whole, body);
        canvas.Save();
        canvas.ClipPath(whole, antialias: true);
        canvas.DrawPath(whole, shade);
        canvas.Restore();
        canvas.Save();
        canvas.Translate(-2, -3);
        canvas.DrawPath(whole, rim);
        canvas.Restore();
    })
    { Name = "splash on the lens" };

    /// <summary>Lets an oval fill the corners of a picture.</summary>
    private static float Corner(float turn) => 1 + .22f * MathF.Pow(MathF.Sin(turn * 2), 2);
}
