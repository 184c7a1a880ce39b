/*
 * Renders the pictures that playsets name and saves them as WebP. Run picks them by name and hands
 * each to Take, which renders it in a game of its own, either as a whole scene through Photograph
 * or as a single thing on a transparent ground through CutOut. Both render larger than asked and
 * let Shrink bring the picture down, which smooths its edges. For a sticker, PaperAround then adds
 * a white rim and a shadow within the size asked for.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Diorama;
using SkiaSharp;

namespace Mabbo.Bench;

/// <summary>Photographs what playsets name: scenes for jigsaws, things for stickers and trays.</summary>
public sealed class Snapshots : Command
{
    /// <summary>A long lens, from a little above, as things are seen in the middle of a scene.</summary>
    private const float lens = 16, pitch = 13;

    public override string About => "photographs the pictures that playsets name into data/pictures: [part of a name] [FOLDER]";

    public override int Run(string[] arguments)
    {
        // The folder is the second argument, so it can only be given after a part of a name.
        string wanted = arguments.Length > 0 ? arguments[0] : "", folder = arguments.Length > 1 ? arguments[1] : GameData.Folder;
        var all = NamedByPlaysets<Snapshot>().Distinct().Where(picture => picture.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase)).ToList();
        foreach (var picture in all) Take(picture, folder);
        if (all.Count == 0) Console.WriteLine($"No playset names a picture \"{wanted}\"");
        return all.Count > 0 ? 0 : 1;
    }

    /// <summary>Puts a picture into the game's data.</summary>
    internal static void Take(Snapshot picture, string folder)
    {
        // Each in a game of its own, so that a new one changes no other.
        using var game = OpenStudio();
        // A viewpoint alone is enough to make it a photograph with its surroundings. Only a
        // picture with neither set nor viewpoint is cut out, and that one needs a recipe.
        using var photo = picture.Set != null || picture.From != null ? Photograph(game, picture) : CutOut(game, picture);
        string file = Path.Combine(folder, picture.File);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using (var stream = File.Create(file)) photo.Encode(stream, SKEncodedImageFormat.Webp, 90);
        Console.WriteLine($"{picture.File} {photo.Width} x {photo.Height}");
    }

    private static SKBitmap Photograph(Game game, Snapshot picture)
    {
        // Without a set there must be a recipe. A set is made by its type, so it needs a
        // constructor without parameters.
        var scene = game.Show(picture.Set == null ? new Studio(picture.Recipe!) : (SceneSet)Activator.CreateInstance(picture.Set)!);
        Play(game, picture.After);
        // The cast keeps the fraction: 4 to 3 would otherwise become 1.
        var from = picture.From ?? scene.Viewpoint.AsWideIn(picture.Width / (float)picture.Height);
        using var large = new Photo(picture.Width * 2, picture.Height * 2) { From = from }.Take();
        return Shrink(large, large.Info.Rect, picture.Width, picture.Height);
    }

    /// <summary>
    /// The result fits into the picture's width and height, but fills both only if the thing has
    /// the same proportions.
    /// </summary>
    private static SKBitmap CutOut(Game game, Snapshot picture)
    {
        var scene = game.Show(new Studio(picture.Recipe!));
        Play(game, picture.After);
        // Measured after Play, so the bounds fit the pose that is photographed. Renderers that are
        // switched off would only make the thing smaller in its frame.
        var bounds = scene.FindAll<MeshRenderer>().Where(thing => thing.Enabled).Aggregate(Bounds.None, (all, thing) => all.With(thing.Bounds));
        // Half the diagonal of the box, so a ball of this radius holds all of it: 2 x 1 x 2 gives
        // 1.5.
        float radius = bounds.Size.Length() / 2;
        var towards = Motion.Euler(pitch, 0, 0);
        // Steps back from the middle until that ball just touches the edges of the lens. Half of
        // 16 degrees has a sine of about .139, so a radius of 1.5 needs a distance of about 10.8.
        // A tangent would come too near, since the edge of the view touches a ball before its
        // middle.
        var from = new Viewpoint(bounds.Middle - Vector3.Transform(Vector3.UnitZ, towards) * radius / MathF.Sin(lens / 2 * Motion.DegreesToRadians),
            towards, lens);
        // Outline tells the thing from its ground by dots that are entirely zero, so the ground
        // has to stay clear.
        using var large = new Photo(picture.Width * 3, picture.Height * 3) { From = from, IsClear = true, Reach = radius }.Take();
        if (!picture.IsSticker) return Shrink(large, Outline(large), picture.Width, picture.Height);
        // A width of 480 gives a rim of 20 and a margin of 30. The 10 left outside the paper are
        // room for the shadow.
        int rim = picture.Width / 24, margin = rim + picture.Width / 48;
        // PaperAround adds the margins again, so the finished sticker stays within the size asked
        // for.
        using var toy = Shrink(large, Outline(large), picture.Width - 2 * margin, picture.Height - 2 * margin);
        return PaperAround(toy, rim, margin);
    }

    /// <summary>Lays it on white paper, which is cut round at a distance and casts a little shadow.</summary>
    private static SKBitmap PaperAround(SKBitmap toy, int rim, int margin)
    {
        // At a rim of 20 the copies lie about 2 dots apart, close enough for an even edge.
        const int cuts = 64;
        var sticker = new SKBitmap(new SKImageInfo(toy.Width + 2 * margin, toy.Height + 2 * margin, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(sticker);
        using var image = SKImage.FromBitmap(toy);
        using var shadow = new SKPaint { ImageFilter =
            SKImageFilter.CreateDropShadow(0, (margin - rim) * .45f, (margin - rim) * .2f, (margin - rim) * .2f, new(46, 42, 74, 110)) };
        // Keeps the toy's shape and soft edges but replaces its colours with white.
        using var white = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn) };
        var sampling = new SKSamplingOptions(SKFilterMode.Linear);
        canvas.Clear(SKColors.Transparent);
        // The copies gather in one layer, so the shadow falls once from the whole paper at Restore
        // and not from each copy.
        canvas.SaveLayer(shadow);
        for (int i = 0; i < cuts; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / cuts);
            canvas.DrawImage(image, margin + rim * sin, margin + rim * cos, sampling, white);
        }
        // Where the toy is thinner than the rim, the ring of copies leaves a gap in the middle.
        // This one fills it.
        canvas.DrawImage(image, margin, margin, sampling, white);
        canvas.Restore();
        canvas.DrawImage(image, margin, margin, sampling);
        return sticker;
    }

    /// <summary>The part of a photograph in which there is anything.</summary>
    private static SKRectI Outline(SKBitmap photo)
    {
        // Relies on four bytes a dot and on rows that follow each other without padding.
        var dots = MemoryMarshal.Cast<byte, uint>(photo.GetPixelSpan());
        var seen = SKRectI.Empty;
        for (int y = 0; y < photo.Height; y++)
        {
            var row = dots.Slice(y * photo.Width, photo.Width);
            int left = row.IndexOfAnyExcept(0u);
            if (left < 0) continue;
            // Right and bottom lie one past the last dot: dots 3 to 7 give 3 and 8, a width of 5.
            var part = new SKRectI(left, y, row.LastIndexOfAnyExcept(0u) + 1, y + 1);
            // A union with the empty rectangle would pull in the corner at 0, 0.
            seen = seen.IsEmpty ? part : SKRectI.Union(seen, part);
        }
        return seen;
    }

    /// <summary>
    /// Keeps proportions by taking the smaller scale: 900 x 600 into 300 x 300 becomes 300 x 200.
    /// The caller has to dispose of the result.
    /// </summary>
    private static SKBitmap Shrink(SKBitmap photo, SKRectI part, int width, int height)
    {
        float scale = MathF.Min(width / (float)part.Width, height / (float)part.Height);
        var small = new SKBitmap(new SKImageInfo((int)MathF.Round(part.Width * scale), (int)MathF.Round(part.Height * scale), SKColorType.Rgba8888,
            SKAlphaType.Premul));
        using var canvas = new SKCanvas(small);
        using var image = SKImage.FromBitmap(photo);
        // Linear sampling alone looks at four neighbouring dots and would skip some when shrinking
        // to a third. The mipmaps average them first.
        canvas.DrawImage(image, part, small.Info.Rect, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return small;
    }

    private sealed class Studio(Action<SetBuilder> recipe) : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Light(Moods.Garden);
            recipe(set);
        }
    }
}
