/*
 * Lays a second, tinted texture over face and head renderer to show a mess. SetMessyFace stores
 * the colour, shows it and starts a routine that waits and then fades the tint through SetAlpha.
 * All changes go through Show, which also keeps isMessy, and that decides whether the smear has to
 * follow the face's offset.
 */
using SkiaSharp;

namespace Mabbo.Tottle;

/// <summary>A face that shows what was eaten: a smear around the mouth and crumbs on the clothes, for ten seconds.</summary>
public class MessyMouthFace : TottleHumanFace
{
    private const string tint = "_SecondaryTexColor";
    private const int cells = 4, cell = 128;
    private const float fadeDuration = 2;

    private static readonly object fadeDelay = Wait.Seconds(8);

    /// <summary>The same smear for each expression: it lies on the sheet as the faces do.</summary>
    private static readonly Picture smear = new(cells * cell, cells * cell, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        for (int i = 0; i < cells * cells; i++)
        {
            // Seeded anew for each cell, so that all 16 smears are equal and nothing jumps when
            // the expression changes.
            var dice = new Random(5);
            canvas.Save();
            canvas.Translate((i % cells + .5f) * cell, (i / cells + .5f) * cell);
            canvas.Scale(cell / 2f);
            for (int blob = 0; blob < 34; blob++)
            {
                // Steps of 2.4 radians spread the blobs around an oval without lining them up; the
                // dice vary its size from .85 to 1.25.
                var away = Outline.Angle(blob * 2.4f) * new Vector2(.29f, .20f) * (.85f + .4f * dice.NextSingle());
                float size = .035f + .055f * dice.NextSingle();
                canvas.DrawOval(away.X, .47f + away.Y, size * 1.2f, size, paint);
            }
            canvas.Restore();
        }
    });

    /// <summary>What else gets dirty.</summary>
    public Renderer? headRenderer;

    private Colour messyMouthColor = Colour.White;
    private Vector2 faceOffset;
    private Routine? fade;
    private bool isMessy;

    public event Action<Transform>? OnFaceMessedUp;

    protected override void OnEnable()
    {
        base.OnEnable();
        // Whoever was away has washed.
        if (isMessy) SetAlpha(0);
    }

    public void SetMessyFace(Colour messyMouthColor)
    {
        // Comes before the routine, which fades the colour stored here.
        SetColor(messyMouthColor);
        if (IsActiveAndEnabled) StartRoutine(ref fade, Fade());
        OnFaceMessedUp?.Invoke(Transform);
    }

    public void SetColor(Colour color)
    {
        messyMouthColor = color;
        Show(color);
    }

    /// <summary>
    /// Leaves the stored colour alone, so each step of the fade starts from the full one.
    /// </summary>
    public void SetAlpha(float alpha) => Show(messyMouthColor.Fade(alpha));

    protected override void UpdateFaceDecalOffset(Vector2 offset)
    {
        base.UpdateFaceDecalOffset(offset);
        // Kept even while clean, because Show needs the current offset when a mess begins.
        faceOffset = offset;
        if (isMessy) faceRenderer.Set("_SecondaryTex_Offset", offset);
    }

    private void Show(Colour colour)
    {
        // At alpha 0 only the tint is set: that hides the textures, which can stay.
        isMessy = colour.A > 0;
        if (isMessy)
        {
            faceRenderer.Set("_SecondaryTex", smear);
            faceRenderer.Set("_SecondaryTex_Scale", new Vector2(1f / cells));
            faceRenderer.Set("_SecondaryTex_Offset", faceOffset);
            headRenderer?.Set("_SecondaryTex", Outfits.Prints.Crumbs);
            headRenderer?.Set("_SecondaryTex_Scale", Vector2.One);
        }
        faceRenderer.Set(tint, colour);
        headRenderer?.Set(tint, colour);
    }

    private IEnumerator Fade()
    {
        yield return fadeDelay;
        yield return Utils.DoActionForDuration(fadeDuration, t => SetAlpha(1 - Easing.Quadratic.Out(t)));
    }
}
