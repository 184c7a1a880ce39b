/*
 * Photographs every tile set and land strip whose name contains the wanted part and saves them as
 * WebP. A tile gives two pictures: Mount puts the photograph behind the frame, and Develop
 * prepares the cut-out heroes with a shadow. Both are centred and scaled by Draw, so the heroes
 * lie exactly over the framed picture. Strips go through Photograph, which joins several shots.
 * One Studio serves them all and shows one set at a time, so each picture must be taken before the
 * next Show.
 */
using System.Numerics;
using Diorama;
using Mabbo.Bench.Tiles;
using Mabbo.UI;
using SkiaSharp;

namespace Mabbo.Bench;

/// <summary>Photographs the playsets' little sets and the land behind them for the menu.</summary>
public sealed class MenuPictures : Command
{
    /// <summary>Dots of a tile for one of its units, and how far its photograph reaches beyond the frame.</summary>
    private const float dots = 480, bleed = 1.25f, corner = .2f;
    /// <summary>
    /// Divides a strip's UnitsPerStud to give its dots: a larger value makes a smaller picture.
    /// </summary>
    private const float dotsPerStrip = 1.5f;

    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public override string About => "photographs the menu's tiles and its land into data/menu: [FOLDER] [part of a name]";

    public override int Run(string[] arguments)
    {
        string folder = arguments.Length > 0 ? arguments[0] : "data/menu", wanted = arguments.Length > 1 ? arguments[1] : "";
        Directory.CreateDirectory(folder);
        using var studio = new Studio();
        // The frame is photographed once and shared by all tiles; it stays null when no tile is
        // wanted, and then the loop below, with the same test, never uses it.
        using var frame = wanted == "" || Sets<PlaysetTile>().Any(type => IsWanted(type.Name)) ? Frame(studio) : null;
        foreach (var type in Sets<PlaysetTile>().Where(type => IsWanted(type.Name)))
        {
            string product = type.Name[..^"Tile".Length];
            studio.Show(type, PlaysetTile.PhotographAfter);
            using var whole = studio.Photograph();
            Save(Mount(whole, frame!), $"{product}.webp");
            // The same set at the same moment, now with only its heroes, so that they stand where
            // the first photograph has them.
            studio.Show(type, PlaysetTile.PhotographAfter, set => ((PlaysetTile)set).IsOnlyHeroes = true);
            using var heroes = studio.CutOut();
            Save(Develop(heroes, bleed, withShadow: true), $"{product}-heroes.webp");
        }
        foreach (var type in Sets<LandStrip>())
            foreach (var season in LandStrip.Kinds)
            {
                string name = season.Prefix + type.Name[..^"Strip".Length].ToLowerInvariant() + season.Suffix;
                if (!IsWanted(name)) continue;
                // The season is set through the callback of Show, and the returned strip holds the
                // measures that Photograph needs.
                var strip = (LandStrip)studio.Show(type, change: set => ((LandStrip)set).Kind = season);
                Save(Photograph(studio, strip), name + ".webp");
            }
        return 0;

        bool IsWanted(string name) => name.Contains(wanted, StringComparison.OrdinalIgnoreCase);

        // Takes over the picture and disposes it once it is written.
        void Save(SKBitmap picture, string name)
        {
            using (picture)
            using (var file = File.Create(Path.Combine(folder, name)))
                picture.Encode(file, SKEncodedImageFormat.Webp, 90);
            Console.WriteLine(name);
        }
    }

    private static IEnumerable<Type> Sets<T>() => typeof(T).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract).OrderBy(type => type.Name);

    /// <summary>The middle of a photograph at the size of a tile, or a little more than that.</summary>
    private static SKBitmap Develop(SKBitmap photograph, float size, bool withShadow = false)
    {
        int width = (int)(MainMenuCoverFlowCell.TileWidth * dots * size), height = (int)(MainMenuCoverFlowCell.TileHeight * dots * size);
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        // Draw centres on the origin, so the origin has to be moved to the middle first.
        canvas.Translate(width / 2f, height / 2f);
        Draw(canvas, photograph, withShadow);
        return picture;
    }

    private static void Draw(SKCanvas canvas, SKBitmap photograph, bool withShadow = false)
    {
        // The height includes the bleed whatever the canvas, so a canvas of size 1 cuts the outer
        // part off; the width follows from the photograph's proportions.
        float height = MainMenuCoverFlowCell.TileHeight * dots * bleed, width = height * photograph.Width / photograph.Height;
        var where = SKRect.Create(-width / 2, -height / 2, width, height);
        using var image = SKImage.FromBitmap(photograph);
        if (withShadow)
        {
            // This filter leaves only the shadow, so the image itself is drawn once more on top.
            using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadowOnly(2, 10, 9, 9, new(0x2E, 0x2A, 0x4A, 0x66)) };
            canvas.DrawImage(image, where, smooth, soft);
        }
        canvas.DrawImage(image, where, smooth);
    }

    /// <summary>A set behind its frame, with the frame's shade on it.</summary>
    private static SKBitmap Mount(SKBitmap photograph, SKBitmap frame)
    {
        float width = MainMenuCoverFlowCell.TileWidth * dots, height = MainMenuCoverFlowCell.TileHeight * dots, round = corner * dots;
        var picture = new SKBitmap(new SKImageInfo((int)(width * bleed), (int)(height * bleed), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(picture.Width / 2f, picture.Height / 2f);
        var window = SKRect.Create(-width / 2, -height / 2, width, height);
        using var under = new SKPaint { IsAntialias = true, Color = new(0x2E, 0x2A, 0x4A, 0x5A), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 12) };
        // The shadow sticks out 12 dots at either side and 26 below, none above, as if light fell
        // from the top.
        canvas.DrawRoundRect(SKRect.Create(window.Left - 12, window.Top, window.Width + 24, window.Height + 26), round, round, under);
        canvas.Save();
        // Keeps the photograph and the shade inside the rounded window; Restore lifts this before
        // the frame, which reaches beyond it.
        canvas.ClipRoundRect(new SKRoundRect(window, round), antialias: true);
        Draw(canvas, photograph);
        using var shade = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 60, Color = new(0x2E, 0x2A, 0x4A, 0x66), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 10) };
        // Half of the 60 dot stroke lies inwards of its line. The line runs 16 dots outside the
        // window at the left, 10 at the top, 24 at the right and 30 at the bottom, so before the
        // blur the shade enters by 14, 20, 6 and 0 dots.
        canvas.DrawRoundRect(SKRect.Create(window.Left - 16, window.Top - 10, window.Width + 40, window.Height + 40), round, round, shade);
        canvas.Restore();
        Draw(canvas, frame);
        return picture;
    }

    private sealed class FrameSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Light(new Mood { Reach = 4 });
            var outline = Outline.RoundRect(MainMenuCoverFlowCell.TileWidth, MainMenuCoverFlowCell.TileHeight, corner, 8);
            // The first point is appended again to close the tube into a ring.
            set.Place(new Model("Frame", kit => kit.Paint(Palette.Snow).At(0, 0, 0).Tube([.. outline.Append(outline[0]).Select(p => new Vector3(p, 0))], .042f, 16, 0)), yaw: 180);
        }
    }

    private static SKBitmap Frame(Studio studio)
    {
        studio.Show(typeof(FrameSet));
        // The view is as high as the height to which Draw scales, so the ring falls on the edge of
        // the window in Mount.
        studio.LookFlat(Vector3.Zero, MainMenuCoverFlowCell.TileHeight * bleed, slant: .1f);
        return studio.CutOut();
    }

    /// <summary>A strip is wider than any screen: it is taken in pieces that join without a seam.</summary>
    private static SKBitmap Photograph(Studio studio, LandStrip strip)
    {
        float height = strip.Above + strip.Below, piece = height * 4 / 3, dotsPerStud = strip.UnitsPerStud / dotsPerStrip;
        // Rounded up so that the last piece covers the right end: a strip 20 wide and 6 high has
        // pieces of 8, so 3 of them, starting at -10, -2 and 6. What the last has beyond 10 falls
        // outside the canvas.
        int count = (int)MathF.Ceiling(strip.Width / piece);
        var picture = new SKBitmap(new SKImageInfo((int)(strip.Width * dotsPerStud), (int)(height * dotsPerStud), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        for (int i = 0; i < count; i++)
        {
            float left = -strip.Width / 2 + i * piece;
            // Looks at the middle between top and bottom: with 5 above and 1 below that is a
            // height of 2.
            studio.LookFlat(new(left + piece / 2, (strip.Above - strip.Below) / 2, 0), height, LandStrip.SLANT);
            using var shot = studio.CutOut();
            using var image = SKImage.FromBitmap(shot);
            // Clamp repeats the border dots for the blur; with transparent surroundings each piece
            // would fade at its edges and show the joins.
            using var soft = new SKPaint { ImageFilter = strip.Softness > 0 ? SKImageFilter.CreateBlur(strip.Softness, strip.Softness, SKShaderTileMode.Clamp) : null };
            canvas.DrawImage(image, SKRect.Create((left + strip.Width / 2) * dotsPerStud, 0, piece * dotsPerStud, picture.Height), smooth, soft);
        }
        return picture;
    }
}
