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
        var eye = Camera.Main.Transform;
        Transform.SetPlace(eye.Position + eye.Forward * distance, eye.Rotation);
    }

    /// <summary>A little wider than the picture of the camera.</summary>
    private float FullSize
    {
        get
        {
            float high = 2 * distance * MathF.Tan(Camera.Main.FieldOfView * Motion.DegreesToRadians / 2);
            var size = screenSplash.Sprite!.Size;
            return 1.04f * MathF.Max(high / size.Y, high * Screen.Aspect / size.X);
        }
    }

    /// <summary>Blobs that have run together: clear in their middles, bright along their rims, with a gleam. The middle of the picture stays free.</summary>
    private static Picture Paint(int seed) => new(width, height, canvas =>
    {
        var dice = new Random(seed);
        using var water = new SKPathBuilder();
        for (int i = 0; i < 34; i++)
        {
            float turn = i * 2.4f + seed, out_ = .62f + .5f * dice.NextSingle();
            Vector2 at = new Vector2(width, height) / 2 + new Vector2(width, height) / 2 * Outline.Angle(turn) * out_;
            float radius = (18 + 74 * dice.NextSingle() * dice.NextSingle()) * (out_ + .2f);
            water.AddOval(SKRect.Create(at.X - radius, at.Y - radius * 1.05f, radius * 2, radius * 2.1f));
            // Drops that were flung inwards.
            Vector2 drop = at - Outline.Angle(turn) * radius * 1.9f;
            water.AddOval(SKRect.Create(drop.X - radius * .2f, drop.Y - radius * .24f, radius * .4f, radius * .5f));
        }
        using var shape = water.Detach();
        using var whole = shape.Simplify() ?? new SKPath(shape);
        using var body = new SKPaint { IsAntialias = true, Color = new(0xB4, 0xEC, 0xF8, 0x78) };
        using var shade = new SKPaint { IsAntialias = true, Color = new(0x3C, 0xA8, 0xD8, 0x90), Style = SKPaintStyle.Stroke, StrokeWidth = 16, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6) };
        using var rim = new SKPaint { IsAntialias = true, Color = new(0xFF, 0xFF, 0xFF, 0xE0), Style = SKPaintStyle.Stroke, StrokeWidth = 5 };
        canvas.DrawPath(whole, body);
        canvas.Save();
        canvas.ClipPath(whole, antialias: true);
        canvas.Translate(-4, -6);
        canvas.DrawPath(whole, shade);
        canvas.Restore();
        canvas.DrawPath(whole, rim);
    })
    { Name = "splash on the lens" };
}
