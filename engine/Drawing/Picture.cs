using System.IO.Compression;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Diorama;

/// <summary>
/// Pixels that can be drawn: from a file of the game's data, or painted. Colours are premultiplied, the first row is on top.
/// The pixels of a file are read when they are first needed, its size at once; what only the graphics card needs is kept only there.
/// </summary>
public class Picture
{
    private const int largestSide = 4096;

    private const int parcels = 8;

    private static readonly Dictionary<string, Picture> shelf = [];

    private readonly Lock gate = new();
    private readonly string? file;
    private readonly Action<SKCanvas>? paint;
    private readonly List<SKBitmap> smaller = [];
    private SKBitmap? pixels;
    private byte[][]? packed;
    private SKRectI? seen;
    private bool isShared;

    public Picture(int width, int height) => (Width, Height) = (width, height);

    /// <summary>A painting that is made when its pixels are first needed.</summary>
    public Picture(int width, int height, Action<SKCanvas> paint) : this(width, height) => this.paint = paint;

    private Picture(string name)
    {
        Name = name;
        file = GameData.At(name);
        using var codec = SKCodec.Create(file);
        if (codec == null)
        {
            Log.Warning($"There is no picture {name}");
            (Width, Height, file) = (1, 1, null);
        }
        else (Width, Height) = (codec.Info.Width, codec.Info.Height);
    }

    public string Name { get; init; } = "painted";
    public int Width { get; }
    public int Height { get; }
    public Vector2 Size => new(Width, Height);

    /// <summary>Grows with every change of the pixels.</summary>
    public int Changes { get; private set; }

    /// <summary>What has been painted since the drawing last took it.</summary>
    internal SKRectI Changed { get; set; }

    /// <summary>All around it is clear, and need not be drawn.</summary>
    internal SKRectI Seen
    {
        get
        {
            if (seen == null) _ = Developed;
            return seen!.Value;
        }
    }

    /// <summary>The graphics card has it.</summary>
    internal bool IsOnCard { get; set; }

    /// <summary>It is shown as it is, not wrapped round a thing.</summary>
    internal bool IsFlat { get; set; }

    /// <summary>What the drawing keeps for it.</summary>
    internal object? Texture { get; set; }

    /// <summary>Read or painted when they are first needed, on whichever thread that is. Whoever asks for them may keep them.</summary>
    public SKBitmap Pixels
    {
        get
        {
            lock (gate)
            {
                isShared = true;
                return Developed;
            }
        }
    }

    /// <summary>Shows its pixels to somebody who paints something else from them, and keeps none of them for that.</summary>
    public void Show(Action<SKBitmap> look)
    {
        lock (gate)
        {
            bool wasAway = pixels == null;
            look(Developed);
            if (wasAway) PutAway();
        }
    }

    /// <summary>The pixels for the drawing alone, which gives them back when it has taken them.</summary>
    internal SKBitmap Developed
    {
        get
        {
            lock (gate)
            {
                if (pixels != null) return pixels;
                var developed = Develop();
                seen ??= paint == null && file == null ? SKRectI.Create(Width, Height) : WithoutClearEdges(developed);
                return pixels = developed;
            }
        }
    }

    /// <summary>It will soon be seen: it is read on another thread.</summary>
    public void Prepare()
    {
        if (!IsOnCard) Task.Run(MakeReady);
    }

    /// <summary>What takes time is done before anybody waits for it.</summary>
    internal void MakeReady()
    {
        // A plain sheet is there for somebody to paint on.
        if (!IsOnCard && (file != null || paint != null)) _ = Smaller;
    }

    /// <summary>Half of it, a quarter and so on, as it is seen from further away.</summary>
    internal IReadOnlyList<SKBitmap> Smaller
    {
        get
        {
            lock (gate)
            {
                if (smaller.Count > 0) return smaller;
                for (var last = Developed; last.Width > 1 || last.Height > 1; smaller.Add(last)) last = Half(last);
                return smaller;
            }
        }
    }

    private static SKBitmap Half(SKBitmap whole)
    {
        var half = new SKBitmap(whole.Info.WithSize(Math.Max(1, whole.Width / 2), Math.Max(1, whole.Height / 2)));
        whole.ScalePixels(half, new SKSamplingOptions(SKFilterMode.Linear));
        return half;
    }

    private void DropSmaller()
    {
        lock (gate)
        {
            foreach (var one in smaller) one.Dispose();
            smaller.Clear();
        }
    }

    /// <summary>The graphics card has it now: pixels that can be read or painted again are let go.</summary>
    internal void HandOver()
    {
        lock (gate)
        {
            IsOnCard = true;
            PutAway();
        }
    }

    /// <summary>Nobody looks at it now: its pixels are let go if they can be read or painted again.</summary>
    internal void PutAway()
    {
        lock (gate)
        {
            DropSmaller();
            if (isShared || (file == null && paint == null)) return;
            pixels?.Dispose();
            pixels = null;
        }
    }

    /// <summary>
    /// For one that is seldom looked at, but then at once: its pixels take little room until somebody asks for them again. Nobody may have kept
    /// them.
    /// </summary>
    public void Pack()
    {
        lock (gate)
        {
            if (packed == null)
            {
                var whole = Developed;
                packed = [.. Enumerable.Range(0, parcels).Select(i => Press(whole.GetPixelSpan()[Parcel(i)]))];
            }
            pixels?.Dispose();
            pixels = null;
        }
    }

    /// <summary>Somebody waits for it: all of the processor takes part.</summary>
    private SKBitmap Unpack(byte[][] packed)
    {
        var unpacked = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Parallel.For(0, parcels, i =>
        {
            using var press = new DeflateStream(new MemoryStream(packed[i]), CompressionMode.Decompress);
            press.ReadExactly(unpacked.GetPixelSpan()[Parcel(i)]);
        });
        return unpacked;
    }

    private static byte[] Press(ReadOnlySpan<byte> pixels)
    {
        using var room = new MemoryStream();
        using (var press = new DeflateStream(room, CompressionLevel.Fastest)) press.Write(pixels);
        return room.ToArray();
    }

    private Range Parcel(int i) => (Width * Height * i / parcels * 4)..(Width * Height * (i + 1) / parcels * 4);

    private SKBitmap Develop()
    {
        if (packed != null) return Unpack(packed);
        if (!IsOnCard) Changed = SKRectI.Create(Width, Height);
        var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        if (file != null)
        {
            if (SKBitmap.Decode(file, info) is { } read) return read;
            Log.Warning($"The picture {Name} cannot be read");
        }
        var painted = new SKBitmap(info);
        painted.Erase(SKColors.Transparent);
        if (paint == null) return painted;
        using var canvas = new SKCanvas(painted);
        paint(canvas);
        return painted;
    }

    /// <summary>A thin clear rim remains, into which the outermost colours can fade.</summary>
    private static SKRectI WithoutClearEdges(SKBitmap picture)
    {
        const int rim = 2;
        var all = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        int width = picture.Width, first = all.IndexOfAnyExcept(0u), last = all.LastIndexOfAnyExcept(0u), left = width, right = 0;
        if (first < 0) return default;
        for (int y = first / width; y <= last / width; y++)
        {
            var row = all.Slice(y * width, width);
            int from = row.IndexOfAnyExcept(0u);
            if (from < 0) continue;
            left = Math.Min(left, from);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
        }
        return SKRectI.Intersect(new(left - rim, first / width - rim, right + rim, last / width + 1 + rim), picture.Info.Rect);
    }

    /// <summary>A file of the game's data, such as "interface/home.webp"; the same one is read once.</summary>
    public static Picture Load(string name)
    {
        lock (shelf)
        {
            if (!shelf.TryGetValue(name, out var picture)) shelf[name] = picture = new Picture(name);
            return picture;
        }
    }

    /// <summary>A picture that came from elsewhere as the bytes of its file; null if they are none, or one that no screen could show.</summary>
    public static Picture? Of(byte[] file)
    {
        using var codec = SKCodec.Create(new MemoryStream(file));
        if (codec == null || Math.Max(codec.Info.Width, codec.Info.Height) > largestSide) return null;
        return new(codec.Info.Width, codec.Info.Height, canvas =>
        {
            using var read = SKImage.FromEncodedData(file);
            if (read != null) canvas.DrawImage(read, 0, 0, SKSamplingOptions.Default);
        });
    }

    /// <summary>Paints on it; only the rectangle, where one is given, counts as changed.</summary>
    public void Paint(Action<SKCanvas> paint, SKRectI? where = null)
    {
        using (var canvas = new SKCanvas(Pixels)) paint(canvas);
        MarkChanged(where ?? SKRectI.Create(Width, Height));
    }

    public void MarkChanged(SKRectI where)
    {
        DropSmaller();
        packed = null;
        Changed = Changed.IsEmpty ? where : SKRectI.Union(Changed, where);
        seen = SKRectI.Create(Width, Height);
        Changes++;
    }
}
