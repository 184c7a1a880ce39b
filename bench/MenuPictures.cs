/*
 * Shows one set after another in a single game, photographs it and writes it as a WebP picture.
 * Tiles give two pictures of equal size: Mount puts the whole set behind a frame, and Develop
 * keeps only what leans out of it, with a shadow. Land strips are photographed once for each kind
 * that suits them, and balloon and heaven once. Tiles and strips are photographed at twice their
 * size and drawn at half, which smooths their edges. Run chooses by name, and its Save writes and
 * disposes of each finished picture.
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
    /// How many of a strip's units go into one dot: 90 units per stud would give 60 dots per stud.
    /// </summary>
    private const float dotsPerStrip = 1.5f;

    /// <summary>
    /// Mipmaps matter here because the photographs are drawn smaller than they are.
    /// </summary>
    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public override string About => "photographs the menu's tiles and its land into data/menu: [FOLDER] [part of a name]";

    public override int Run(string[] arguments)
    {
        string folder = arguments.Length > 0 ? arguments[0] : "data/menu", wanted = arguments.Length > 1 ? arguments[1] : "";
        Directory.CreateDirectory(folder);
        using var game = OpenStudio();
        SKBitmap? frame = null;
        foreach (var type in Sets<PlaysetTile>().Where(type => IsWanted(type.Name)))
        {
            // One frame serves all tiles and is made only when a tile is wanted. Frame shows a set
            // of its own, so it has to come before the tile is shown.
            frame ??= Frame(game);
            // The file is named after the class without its ending, which every tile class
            // therefore needs: PondTile would become Pond.
            string product = type.Name[..^"Tile".Length];
            game.Show((SceneSet)Activator.CreateInstance(type)!);
            // The set gets time to settle before it is photographed.
            Play(game, Snapshot.SETTLING_SECONDS);

            // Rounded first and doubled afterwards, the sides are even, so half of them is a whole
            // number of dots.
            var photo = new Photo((int)(MainMenuCoverFlowCell.TileWidth * dots * bleed) * 2, (int)(MainMenuCoverFlowCell.TileHeight * dots * bleed) * 2);
            using var whole = photo.Take();
            Save(Mount(whole, frame), $"{product}.webp");
            // The same photograph with a clear background and only the leaning things. Its size is
            // unchanged, so it fits exactly over the mounted picture.
            using var heroes = (photo with { IsClear = true, Shows = IsLeaning, Hides = thing => !IsLeaning(thing) }).Take();
            Save(Develop(heroes), $"{product}-heroes.webp");
        }
        foreach (var type in Sets<LandStrip>())
            foreach (var season in LandStrip.Kinds)
            {
                string name = season.Prefix + type.Name[..^"Strip".Length].ToLowerInvariant() + season.Suffix;
                if (!IsWanted(name)) continue;
                // Each kind gets a new strip, and the kind is set before the strip is shown, since
                // the set may be built from it.
                var strip = (LandStrip)Activator.CreateInstance(type)!;
                if (season.IsWinter && !strip.HasSeasons) continue;
                strip.Kind = season;
                Save(Photograph(game, strip), name + ".webp");
            }
        // These two are taken at their final size: the balloon has 190 by 300 dots, the heaven
        // about 1680 by 240.
        if (IsWanted("balloon")) Save(Photograph(game, new BalloonSet(), 1.9f, 3, dots: 100), "balloon.webp");
        if (IsWanted("heaven")) Save(Photograph(game, new HeavenSet(), HeavenSet.Width, HeavenSet.Height, 100 / dotsPerStrip), "heaven.webp");
        frame?.Dispose();
        return 0;

        static bool IsLeaning(Renderer thing) => thing.Transform.Layer == PlaysetTile.Leaning;

        bool IsWanted(string name) => name.Contains(wanted, StringComparison.OrdinalIgnoreCase);

        // Takes over the picture and disposes of it once it is written. A file of the same name is
        // replaced.
        void Save(SKBitmap picture, string name)
        {
            using (picture)
            using (var file = File.Create(Path.Combine(folder, name)))
                picture.Encode(file, SKEncodedImageFormat.Webp, 90);
            Console.WriteLine(name);
        }
    }

    /// <summary>
    /// New tiles and strips are found by their base class and need no list, but Run creates them
    /// without arguments. Sorting by name keeps the order the same from run to run.
    /// </summary>
    private static IEnumerable<Type> Sets<T>() =>
        typeof(T).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract).OrderBy(type => type.Name);

    /// <summary>What leans out of the frame, with its shadow.</summary>
    private static SKBitmap Develop(SKBitmap photograph)
    {
        var picture = new SKBitmap(new SKImageInfo(photograph.Width / 2, photograph.Height / 2, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        // Draw centres the photograph on the origin, so the origin has to be moved to the middle
        // of the picture.
        canvas.Translate(picture.Width / 2f, picture.Height / 2f);
        Draw(canvas, photograph, withShadow: true);
        return picture;
    }

    private static void Draw(SKCanvas canvas, SKBitmap photograph, bool withShadow = false)
    {
        // A quarter of the size to each side of the origin is half the size in all: 1200 dots are
        // drawn from -300 to 300.
        var where = SKRect.Create(-photograph.Width / 4f, -photograph.Height / 4f, photograph.Width / 2f, photograph.Height / 2f);
        using var image = SKImage.FromBitmap(photograph);
        if (withShadow)
        {
            // This paint yields only the shadow, so the photograph itself is drawn over it
            // afterwards.
            using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadowOnly(2, 10, 9, 9, new(0x2E, 0x2A, 0x4A, 0x66)) };
            canvas.DrawImage(image, where, smooth, soft);
        }
        canvas.DrawImage(image, where, smooth);
    }

    /// <summary>A set behind its frame, with the frame's shade on it.</summary>
    private static SKBitmap Mount(SKBitmap photograph, SKBitmap frame)
    {
        float width = MainMenuCoverFlowCell.TileWidth * dots, height = MainMenuCoverFlowCell.TileHeight * dots, round = corner * dots;
        // The picture is larger than the window by the bleed, which leaves room for the shadow and
        // the outer half of the frame.
        var picture = new SKBitmap(new SKImageInfo((int)(width * bleed), (int)(height * bleed), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(picture.Width / 2f, picture.Height / 2f);
        var window = SKRect.Create(-width / 2, -height / 2, width, height);
        using var under = new SKPaint { IsAntialias = true, Color = new(0x2E, 0x2A, 0x4A, 0x5A), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 12) };
        canvas.DrawRoundRect(SKRect.Create(window.Left - 12, window.Top, window.Width + 24, window.Height + 26), round, round, under);
        canvas.Save();
        // The photograph reaches beyond the window too and is cut off at its round corners.
        canvas.ClipRoundRect(new SKRoundRect(window, round), antialias: true);
        Draw(canvas, photograph);
        using var shade = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 60, Color = new(0x2E, 0x2A, 0x4A, 0x66),
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 10) };
        // Only the inner half of the broad stroke falls into the window. Being off centre, it
        // reaches 20 dots in from the top and 14 from the left, but 6 from the right and none from
        // the bottom, before it is blurred.
        canvas.DrawRoundRect(SKRect.Create(window.Left - 16, window.Top - 10, window.Width + 40, window.Height + 40), round, round, shade);
        // The clip must be gone before the frame is drawn, or its outer half would be missing.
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
            // The first point is added again at the end, so that the tube closes. It runs along
            // the window's edge with the same corner as in Mount.
            set.Place(new Model("Frame", kit => kit.Paint(Palette.Snow).At(0, 0, 0).Tube([.. outline.Append(outline[0]).Select(p => new Vector3(p, 0))], .042f, 16, 0)), yaw: 180);
        }
    }

    private static SKBitmap Frame(Game game)
    {
        game.Show(new FrameSet());
        float width = MainMenuCoverFlowCell.TileWidth * bleed, height = MainMenuCoverFlowCell.TileHeight * bleed;
        // The view covers the tile with its bleed, as the tile's photograph does, so Draw brings
        // both to the same scale.
        return new Photo((int)(width * dots) * 2, (int)(height * dots) * 2) { IsClear = true, Flat = new FlatEye(width, height, Slant: .1f) }.Take();
    }

    private static SKBitmap Photograph(Game game, LandStrip strip)
    {
        game.Show(strip);
        float height = strip.Above + strip.Below, dotsPerStud = strip.UnitsPerStud / dotsPerStrip;
        // The view is centred between top and bottom: 3 above and 1 below give a height of 4
        // around 1, which covers -1 to 3.
        using var photograph = new Photo((int)(strip.Width * dotsPerStud) * 2, (int)(height * dotsPerStud) * 2)
        {
            IsClear = true, Flat = new FlatEye(strip.Width, height, -LandStrip.SLANT, new(0, (strip.Above - strip.Below) / 2, 0)), Reach = strip.Width / 2 + 4,
        }.Take();
        var picture = new SKBitmap(new SKImageInfo(photograph.Width / 2, photograph.Height / 2, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        using var image = SKImage.FromBitmap(photograph);
        // Without softness there is no filter. Clamp carries the colours of the edge on outwards,
        // so that a blurred strip does not fade at its ends.
        using var soft = new SKPaint { ImageFilter = strip.Softness > 0
            ? SKImageFilter.CreateBlur(strip.Softness, strip.Softness, SKShaderTileMode.Clamp) : null };
        canvas.DrawImage(image, SKRect.Create(picture.Width, picture.Height), smooth, soft);
        return picture;
    }

    private sealed class BalloonSet : SceneSet
    {
        private static readonly uint[] stripes = [Palette.Coral, Palette.Butter, Palette.Teal, Palette.Butter, Palette.Coral];

        protected override void Build(SetBuilder set)
        {
            set.Light(Moods.Garden with { Reach = 4 });
            set.Place(new Model("Balloon", kit =>
            {
                // Each stripe has seven points, and its last is the next one's first, so no gap
                // opens. The angle counts from the bottom and starts at .42, which leaves a mouth;
                // below the middle the width shrinks by up to 16 percent of the cosine, which
                // makes the pear shape.
                for (int i = 0; i < stripes.Length; i++)
                    kit.Paint(stripes[i]).At(0, .45f, 0).Lathe(32, [.. Enumerable.Range(0, 7).Select(k => .42f + (i + k / 6f) / stripes.Length * 1.02f * (MathF.PI - .42f))
                        .Select(a => new Vector2(.92f * MathF.Sin(a) * (a < 1.57f ? 1 - .16f * MathF.Cos(a) : 1), -MathF.Cos(a)))]);
                kit.Paint(Palette.Wood).At(0, -1.22f, 0).Box(.46f, .36f, .40f, .08f, 3).Paint(Palette.Chestnut).At(0, -1.05f, 0).Box(.52f, .10f, .46f, .05f, 2);
                // The ropes end at -.46, the height of the balloon's mouth: .45 - cos(.42) = -.46.
                foreach (int side in new[] { -1, 1 }) kit.At(0, 0, 0).Tube([new(side * .21f, -1.05f, .1f), new(side * .34f, -.46f, .1f)], .02f, 6, 1);
            }), yaw: 180);
        }
    }

    /// <summary>The moon and its stars, over the whole width of the widest screen.</summary>
    private sealed class HeavenSet : SceneSet
    {
        public const float Width = 25.2f, Height = 3.6f;

        protected override void Build(SetBuilder set)
        {
            set.Light(new Mood { Reach = Width / 2 });
            Vector2 moon = new(-5.4f, .55f);
            set.Place(NightSky.Moon, new(moon, 0), yaw: 180, scale: .8f);
            for (int i = 0; i < 34; i++)
            {
                // The remainders of such multiples spread evenly without chance, so the sky is the
                // same each time. Star 1 stands at (.7549 - .5) * 25.2 = 6.42 and (.5698 - .5) *
                // 3.6 = .25.
                Vector2 at = new((i * .7549f % 1 - .5f) * Width, (i * .5698f % 1 - .5f) * Height);
                // Stars within 1.3 of the moon are left out, so there may be fewer than 34. Their
                // scale lies between .05 and .16.
                if (Vector2.Distance(at, moon) > 1.3f) set.Place(NightSky.Star(), new(at, 0), yaw: 180, scale: .05f + .11f * (i * .382f % 1));
            }
        }
    }

    private static SKBitmap Photograph(Game game, SceneSet set, float width, float height, float dots)
    {
        game.Show(set);
        return new Photo((int)(width * dots), (int)(height * dots)) { IsClear = true, Flat = new FlatEye(width, height, Slant: .24f) }.Take();
    }
}
