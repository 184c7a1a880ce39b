/*
 * Views builds each world under one spot and shrinks that spot, so the scenery keeps its
 * proportions; Of then cuts a postcard from the view of one stage.
 */
using SkiaSharp;

namespace Mabbo.ZindlesStagePlay;

/// <summary>Postcards of all stages.</summary>
internal static class StageCards
{
    private const int width = 232, height = 168, rim = 10;

    public static readonly IReadOnlyList<Snapshot> Views = [.. World.All.Select(world => Snapshot.CutOut($"ZindlesStagePlay/Stage {world.Name}", set =>
    {
        set.Light(world.Light);
        var view = set.Spot(world.Name);
        world.Build(new(set, view));
        // The photographer stands no further back than that.
        view.LocalScale = new(.3f);
    }, size: 1024))];

    /// <summary>The middle of its view in a white rim.</summary>
    public static Picture Of(string stage)
    {
        // Matches the end of the name and takes the first hit; a stage without a view makes First
        // throw.
        var view = Views.First(view => view.Name.EndsWith(stage)).Picture;
        return new(width, height, canvas =>
        {
            using var paper = new SKPaint { IsAntialias = true, Color = new(Palette.White | 0xff000000) };
            canvas.DrawRoundRect(0, 0, width, height, 22, 22, paper);
            canvas.ClipRoundRect(new(SKRect.Create(rim, rim, width - 2 * rim, height - 2 * rim), 14), antialias: true);
            // The cut has the proportions of the window inside the rim, 212 to 148, so nothing is
            // stretched. It is centred and reaches up from the bottom edge, leaving out the top 18
            // percent.
            float share = view.Height * .82f, wide = share * (width - 2 * rim) / (height - 2 * rim);
            view.Show(pixels => canvas.DrawBitmap(pixels, SKRect.Create((view.Width - wide) / 2, view.Height - share, wide, share),
                SKRect.Create(rim, rim, width - 2 * rim, height - 2 * rim), new SKSamplingOptions(SKFilterMode.Linear)));
        }) { Name = stage };
    }
}
