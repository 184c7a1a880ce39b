using R3;
using SkiaSharp;

namespace Mabbo.UI;

/// <summary>A curtain over everything with a hole in it, the shape of a Hobbin's head, that grows until the new scene stands free.</summary>
public sealed class SceneRevealTransition : Graphic
{
    private const float MinAmount = -.25f, RevealTime = 1;

    // The largest circle that lies inside the head, as fractions of the picture.
    private const float inside = .24f, middle = .47f;
    private const int pixels = 1024;

    private static readonly Picture hole = Paint();

    private float amount = 1;

    protected override void Start()
    {
        if (Quality.Level == Quality.LOWEST) Enabled = false;
    }

    /// <summary>Without an effect the scene is shown as it is; else the curtain covers all.</summary>
    public void SetEffectMaterial(bool showEffect)
    {
        if (!showEffect || Quality.Level == Quality.LOWEST) Enabled = false;
        else Set(MinAmount);
    }

    /// <summary>Says true when the scene stands free; fails at once where there is no effect.</summary>
    public Observable<bool> RevealScene()
    {
        if (!Enabled) return Observable.Throw<bool>(new InvalidOperationException("There is no effect to wait for"));
        var revealed = new ReplaySubject<bool>(1);
        StartRoutine(Utils.DoActionForDuration(RevealTime, t => Set(MinAmount + t * (1 - MinAmount)), () =>
        {
            revealed.OnNext(true);
            revealed.OnCompleted();
        }));
        return revealed;
    }

    private void Set(float value)
    {
        amount = value;
        CatchesFingers = value < 1;
        MarkChanged();
    }

    protected override void Paint(PanePainter painter)
    {
        if (amount >= 1) return;
        var all = Rect.Area;
        // Slowly at first, so that the head is seen.
        float open = MathF.Pow(Math.Clamp((amount - MinAmount) / (1 - MinAmount), 0, 1), 2);
        float side = all.Size.Length() / 2 / inside * open;
        if (side < 1)
        {
            painter.Pane(null, all, default, Colour);
            return;
        }
        var picture = new Area(all.Middle - new Vector2(.5f, middle) * side, new(side));
        painter.Pane(hole, picture, new(Vector2.Zero, Vector2.One), Colour);
        // What the picture leaves free of the screen.
        Cover(all.Low, new(all.High.X, picture.Low.Y));
        Cover(new(all.Low.X, picture.High.Y), all.High);
        Cover(new(all.Low.X, picture.Low.Y), new(picture.Low.X, picture.High.Y));
        Cover(new(picture.High.X, picture.Low.Y), new(all.High.X, picture.High.Y));

        void Cover(Vector2 low, Vector2 high)
        {
            if (high.X > low.X && high.Y > low.Y) painter.Pane(null, new(low, high - low), default, Colour);
        }
    }

    private static Picture Paint()
    {
        var picture = new Picture(pixels, pixels) { Name = "head-shaped hole" };
        picture.Paint(canvas =>
        {
            canvas.Clear(SKColors.White);
            canvas.Scale(pixels);
            using var rim = new SKPaint { Color = new SKColor(0xFF, 0xDE, 0xB8), IsAntialias = true };
            using var clear = new SKPaint { BlendMode = SKBlendMode.Clear, IsAntialias = true };
            Head(canvas, .016f, rim);
            Head(canvas, 0, clear);
        });
        return picture;
    }

    /// <summary>Two round ears on a wide round head.</summary>
    private static void Head(SKCanvas canvas, float wider, SKPaint paint)
    {
        canvas.DrawCircle(.31f, .27f, .12f + wider, paint);
        canvas.DrawCircle(.69f, .27f, .12f + wider, paint);
        canvas.DrawOval(.5f, .53f, .28f + wider, .25f + wider, paint);
    }
}
