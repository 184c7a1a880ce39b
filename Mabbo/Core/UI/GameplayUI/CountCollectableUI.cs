/*
 * Shows one place in two states: the template lays two images over the same rect, InitializeUI
 * shows the empty one, and EnableUI swaps in the found one and starts its pop. The template turns
 * neither image off, so InitializeUI must run before a new place is seen.
 */
using SkiaSharp;

namespace Mabbo.UI;

/// <summary>One place in a row of things to find: its outline, and the thing itself once it has been found.</summary>
public class CountCollectableUI : InterfacePart
{
    public static readonly Template<CountCollectableUI> Template = new("Counter", (counter, parts) =>
    {
        counter.ImageEmptyUI = Fitting("Empty");
        counter.ImageUI = Fitting("Found");

        Image Fitting(string name)
        {
            var image = parts.Add<Image>(name);
            (image.KeepsShape, image.CatchesFingers) = (true, false);
            image.Rect.Fill();
            return image;
        }
    });

    private const float popSeconds = .6f, popSize = .2f;

    public Image ImageUI;
    public Image ImageEmptyUI;

    private Routine? popping;

    public virtual void InitializeUI()
    {
        // A pop still running would go on writing the scale after the reset below.
        StopRoutine(ref popping);
        ImageUI.Transform.LocalScale = ImageEmptyUI.Transform.LocalScale = Vector3.One;
        ImageEmptyUI.Transform.Active = true;
        ImageUI.Transform.Active = false;
    }

    public virtual void EnableUI()
    {
        ImageEmptyUI.Transform.Active = false;
        ImageUI.Transform.Active = true;
        StartRoutine(ref popping, EnableCoroutine());
    }

    /// <summary>
    /// The eased sine starts and ends at scale 1 and peaks at 1.2 half-way.
    /// </summary>
    protected virtual IEnumerator EnableCoroutine() =>
        Utils.DoActionForDuration(popSeconds, t => ImageUI.Transform.LocalScale = new(1 + popSize * MathF.Sin(MathF.PI * Easing.Sinusoidal.InOut(t))),
            () => ImageUI.Transform.LocalScale = Vector3.One);

    /// <summary>What shows where a thing is still to be found: its shape, without itself.</summary>
    public static Picture Outlined(Picture thing) => new(thing.Width, thing.Height, canvas =>
    {
        const float rim = .045f;
        float width = thing.Width * rim;
        // A picture 200 wide gets a rim of 9 on all sides, so the inner shape is 182 wide.
        var inner = SKRect.Create(width, width, thing.Width - 2 * width, thing.Height - 2 * width);
        // SrcIn keeps the alpha of the shape and replaces its colours with this single one.
        using var filter = SKColorFilter.CreateBlendMode(new(0xFFF0D3B0), SKBlendMode.SrcIn);
        using var hole = new SKPaint { ColorFilter = filter };
        thing.Show(shape =>
        {
            canvas.DrawGrown(shape, inner, SKColors.White, width);
            canvas.DrawBitmap(shape, inner, new SKSamplingOptions(SKFilterMode.Linear), hole);
        });
    });
}
