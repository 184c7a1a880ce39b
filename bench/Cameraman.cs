using System.Diagnostics;
using Diorama;
using SkiaSharp;

namespace Mabbo.Bench;

/// <summary>Sits before the window while somebody plays, takes a picture at every beat and lays them on contact sheets with their times.</summary>
internal sealed class Cameraman(string folder, string name) : IDisposable
{
    private const int columns = 3, cellWidth = 400, line = 17, highest = 1000, longestTitle = 58;
    /// <summary>A film needs fewer pictures than a child.</summary>
    private const float drawnEvery = 3 / 60f;

    /// <summary>Half a thing's height to the height of a picture from close by.</summary>
    private const float around = 2.9f;

    private readonly List<(string Title, SKBitmap Picture)> taken = [];
    private readonly string negative = Path.GetTempFileName();
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private float next, late;
    private int sheets;

    /// <summary>Seconds between two pictures.</summary>
    public float Beat { get; set; } = 1;
    /// <summary>Faster than in life, and without a window: only what is taken is drawn.</summary>
    public bool IsInHurry
    {
        get;
        init
        {
            field = value;
            // He waits for each picture anyway, and the driver now and then frees what a helper still holds: then the film breaks off.
            if (value) Machine.SetDrawingHelpers(0);
        }
    }
    /// <summary>When the first picture is taken.</summary>
    public float From { init => next = value; }
    /// <summary>What the fingers have done since the last picture, for the title of the next one.</summary>
    public List<string> Touches { get; } = [];
    /// <summary>What is shown from close by, instead of the whole picture.</summary>
    public Transform? Subject { get; set; }
    /// <summary>Instead of the time and what happens.</summary>
    public string? Title { get; set; }
    /// <summary>Nobody looks: time flies.</summary>
    public bool IsAway { get; set; }

    public void Run(Game game, Func<bool> isOver)
    {
        while (!game.IsQuitting && !isOver())
        {
            if (IsAway)
            {
                next = MathF.Max(next, Time.RealNow);
                Touches.Clear();
            }
            if (IsAway || IsInHurry && Time.RealNow < next)
            {
                game.Tick();
                // Else a photo would show what happens a second later.
                if (IsInHurry && game.IsPictureAwaited) game.Draw();
                continue;
            }
            double begun = clock.Elapsed.TotalSeconds;
            float start = Time.RealNow;
            game.Advance(drawnEvery, isOver);
            if (Time.RealNow >= next) TakePicture(game);
            // After a slow picture the next ones hurry, but no step is left out.
            late = Math.Clamp(late + (float)(clock.Elapsed.TotalSeconds - begun) - (Time.RealNow - start), -1, 1);
            if (IsInHurry || late >= 0) continue;
            Thread.Sleep(TimeSpan.FromSeconds(-late));
            late = 0;
        }
    }

    private void TakePicture(Game game)
    {
        next = MathF.Max(next + Beat, Time.RealNow + Beat / 2);
        // In a hurry hardly anything is drawn between two pictures.
        if (IsInHurry) game.DrawAllAtOnce();
        if (!game.Photograph(negative)) return;
        using var whole = SKBitmap.Decode(negative);
        int height = cellWidth * whole.Height / whole.Width;
        if (Subject is { } subject) whole.ExtractSubset(whole, CloseTo(subject, whole));
        taken.Add((Title ?? FormattableString.Invariant($"{(int)Time.RealNow / 60}:{Time.RealNow % 60:00.0}  {string.Join(" / ", Touches.TakeLast(2))}"),
            whole.Resize(new SKImageInfo(cellWidth, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear))));
        Touches.Clear();
        if (taken.Count == highest / (height + line) * columns) LayOut();
    }

    /// <summary>As much of the picture as has the thing in its middle, with what is around it.</summary>
    private static SKRectI CloseTo(Transform thing, SKBitmap whole)
    {
        var room = thing.AllInChildren<MeshRenderer>().Aggregate(Bounds.None, (all, look) => all.With(look.Bounds));
        var (middle, top) = (Camera.Main.WorldToViewport(room.Middle), Camera.Main.WorldToViewport(room.Middle with { Y = room.Most.Y }));
        int high = Math.Clamp((int)((top.Y - middle.Y) * whole.Height * around), whole.Height / 5, whole.Height), wide = high * whole.Width / whole.Height;
        return SKRectI.Create(Math.Clamp((int)(middle.X * whole.Width) - wide / 2, 0, whole.Width - wide),
            Math.Clamp((int)((1 - middle.Y) * whole.Height) - high / 2, 0, whole.Height - high), wide, high);
    }

    private void LayOut()
    {
        if (taken.Count == 0) return;
        int height = taken[0].Picture.Height + line;
        using var sheet = new SKBitmap(columns * cellWidth, (taken.Count + columns - 1) / columns * height);
        using (var canvas = new SKCanvas(sheet))
        {
            canvas.Clear(SKColors.White);
            for (int i = 0; i < taken.Count; i++)
            {
                int x = i % columns * cellWidth, y = i / columns * height;
                string title = taken[i].Title;
                FigureSheets.Label(canvas, title.Length > longestTitle ? title[..longestTitle] : title, x + 4, y + line - 5);
                canvas.DrawBitmap(taken[i].Picture, x, y + line, SKSamplingOptions.Default);
                taken[i].Picture.Dispose();
            }
        }
        taken.Clear();
        Directory.CreateDirectory(folder);
        FigureSheets.Save(sheet, Path.Combine(folder, $"{name.Replace('/', '-')}-{sheets++:00}.png"));
    }

    public void Dispose()
    {
        LayOut();
        File.Delete(negative);
    }
}
