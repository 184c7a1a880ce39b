using Mabbo.SequenceGame;
using Mabbo.UI;
using SkiaSharp;

namespace Mabbo.CampingAdventure;

/// <summary>A toy that throws a shadow: its card out of the cloud, and the soft dark shape on the cloth.</summary>
public sealed record ShadowShape(SequenceItemID ID, string Name, string Sound, Snapshot Portrait)
{
    /// <summary>How much larger the shadow is.</summary>
    public const float GROWTH = 1.6f;

    private const float dots = 150, softness = 5;
    private const byte darkness = 222;

    public Picture Picture => Portrait.Picture;
    public Sprite Card { get; } = new(Portrait.Picture, dotsPerUnit: dots);
    /// <summary>As large as its shadow.</summary>
    public Sprite Toy { get; } = new(Portrait.Picture, dotsPerUnit: dots / GROWTH);
    public Sprite Shadow { get; } = new(Soften(Portrait.Picture), dotsPerUnit: dots / GROWTH);

    public CloudDispenserUIElement.Spawnable AsToy => new(ShadowOptionProp.Of(this), Picture);

    /// <summary>White, so that its renderer can dye it, and a little blurred: no torch throws a sharp edge.</summary>
    private static Picture Soften(Picture toy)
    {
        const int margin = (int)(3 * softness);
        return new(toy.Width + 2 * margin, toy.Height + 2 * margin, canvas =>
        {
            using var image = SKImage.FromBitmap(toy.Pixels);
            using var shade = new SKPaint
            {
                ColorFilter = SKColorFilter.CreateBlendMode(new(255, 255, 255, darkness), SKBlendMode.SrcIn),
                    ImageFilter = SKImageFilter.CreateBlur(softness, softness),
            };
            canvas.DrawImage(image, margin, margin, new SKSamplingOptions(SKFilterMode.Linear), shade);
        });
    }
}
