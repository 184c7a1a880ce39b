using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>
/// One kept picture while it is being made: the set at its best, a column at a time, as if it were photographed. Where only something has left the
/// set since the last one, the rest of that picture stays.
/// </summary>
internal sealed class Exposure : IDisposable
{
    private readonly Gpu gpu;
    private readonly Painter painter;
    private readonly StageSet set;
    private readonly View view;
    private readonly DrawingLevel level;
    private readonly bool isSketch;
    private readonly int gone, width, height, canvasWidth;

    /// <summary>So many columns are drawn in so many rows, one after the other.</summary>
    private readonly (int Columns, int Rows) pieces;
    private readonly List<Plate> lent = [];
    private (int First, int Last) columns = (0, StillSet.COLUMNS - 1);
    private Plate? picture;

    public Exposure(Gpu gpu, Painter painter, StageSet set, View seen, Mood light, Plate canvas, bool isSketch = false)
    {
        (this.gpu, this.painter, this.set, this.isSketch) = (gpu, painter, set, isSketch);
        (level, pieces) = isSketch ? (DrawingLevel.Sketched, (4, 1)) : (DrawingLevel.Kept, (1, 4));
        if (Quality.Level == 0) level = level with { HasLens = false, ShadowReads = Math.Min(level.ShadowReads, 3) };
        view = Film.ViewFrom(seen.Eye, light, seen, canvas);
        gone = set.Still.Gone.Count;
        (width, height) = Film.SizeFor(canvas);
        canvasWidth = canvas.Width;
    }

    public View View => view;

    /// <summary>Does a little with each step; the last one gives the picture to <paramref name="onFinished"/>.</summary>
    /// <param name="album">Where the last one may lie.</param>
    public IEnumerable<bool> Make(Album album, Action<Print> onFinished)
    {
        var shadows = Lend(level.ShadowSize, level.ShadowSize, colour: false, compare: true);
        yield return false;
        // Several samples for each pixel take much room: there is only ever a strip of them.
        var strip = Lend(Math.Max(PixelOf(pieces.Columns), width - PixelOf(StillSet.COLUMNS - pieces.Columns)), height, level.Samples);
        yield return false;
        var sharp = Lend(width, height);
        yield return false;
        picture = new(gpu.Gl, width, height);
        if (!isSketch && album.Top is { IsSketch: false } last && last.Gone < gone && last.Light == view.Mood && last.IsFrom(view.Eye)
            && (last.Plate.Width, last.Plate.Height) == (width, height))
        {
            last.Plate.CopyTo(picture, Plate.COLOUR | Plate.DEPTH_AND_STENCIL);
            columns = ColumnsOf(set.Still.Gone.GetRange(last.Gone, gone - last.Gone));
        }
        yield return false;

        foreach (bool _ in Arrange()) yield return false;
        for (int portion = 0; portion < SetShadow.PORTIONS; portion++)
        {
            gpu.Things.Send(set);
            set.Shadow.Draw(view.KeyLight, shadows, portion, SetShadow.PORTIONS);
            yield return false;
        }
        // A wall has no corner near a lamp: in a sketch, all lamps would seem to go out.
        bool isAtCorners = isSketch && view.Mood.Lamps.Count == 0;
        var light = new Lighting(view.KeyLight.ToMap, shadows, shadows, level.ShadowReads, isAtCorners, IsSteady: true);
        foreach (bool _ in Expose(light, strip, sharp)) yield return false;
        foreach (bool _ in Develop(sharp)) yield return false;
        sharp.CopyTo(picture, Plate.DEPTH_AND_STENCIL, Taken);
        onFinished(new(picture, view.Eye, view.Mood, gone, isSketch));
        picture = null;
    }

    private IEnumerable<bool> Arrange()
    {
        if (set.Still.Mesh != null)
        {
            var mesh = gpu.MeshOf(set.Still.Mesh);
            yield return false;
            if (set.Still.ArrangeFor(view.Eye, view.Aspect)) mesh.Replace(set.Still.Mesh.Indices);
        }
        yield return false;
    }

    private IEnumerable<bool> Expose(Lighting light, Plate strip, Plate sharp)
    {
        // Each shader is made when it is first drawn with: one after the other.
        Aim(strip, 0);
        painter.FillWithSky(view);
        yield return false;
        Aim(strip, 0);
        set.DrawMerged(view, light, 0, 0);
        yield return false;

        // What is soft takes some of its colour from beside it.
        for (int column = Math.Max(0, columns.First - 1); column <= Math.Min(columns.Last + 1, StillSet.COLUMNS - 1); column += pieces.Columns)
        {
            int from = PixelOf(column), across = PixelOf(column + pieces.Columns) - from;
            for (int row = 0; row < pieces.Rows; row++)
            {
                Aim(strip, from);
                gpu.KeepTo((0, height * row / pieces.Rows, across, height * (row + 1) / pieces.Rows - height * row / pieces.Rows));
                gpu.Gl.Clear(Plate.DEPTH);
                painter.FillWithSky(view);
                // A triangle lies in the column where it begins and reaches into the next one at most.
                set.Draw(view, light, Math.Max(0, column - 1), Math.Min(column + pieces.Columns, StillSet.COLUMNS - 1));
                gpu.Gl.Disable(EnableCap.ScissorTest);
                yield return false;
            }
            strip.CopyTo(sharp, Plate.COLOUR, (0, 0, across, height), (from, 0, across, height));
            yield return false;
            strip.CopyTo(sharp, Plate.DEPTH, (0, 0, across, height), (from, 0, across, height));
            yield return false;
        }
    }

    private IEnumerable<bool> Develop(Plate sharp)
    {
        uint soft = 0;
        if (level.HasLens)
        {
            Plate wide = Lend(width / 2, height / 2, depth: false), softer = Lend(width / 2, height / 2, depth: false);
            wide.Bind();
            painter.Blur(view, sharp.Colour, sharp.Depth, new(1.6f / wide.Width, 0));
            yield return false;
            // This way takes longer: first the lower half, then the upper.
            for (int half = 0; half < 2; half++)
            {
                softer.Bind();
                gpu.KeepTo((0, half * softer.Height / 2, softer.Width, (softer.Height + 1) / 2));
                painter.Blur(view, wide.Colour, sharp.Depth, new(0, 1.6f / wide.Height));
                gpu.Gl.Disable(EnableCap.ScissorTest);
                yield return false;
            }
            soft = softer.Colour;
        }
        picture!.Bind();
        gpu.KeepTo(Taken);
        painter.Develop(view, sharp, soft);
        gpu.Gl.Disable(EnableCap.ScissorTest);
    }

    private Plate Lend(int width, int height, int samples = 1, bool colour = true, bool depth = true, bool compare = false)
    {
        var plate = gpu.Plates.Lend(width, height, samples, colour, depth, compare);
        lent.Add(plate);
        return plate;
    }

    private void Aim(Plate strip, int from)
    {
        gpu.Things.Send(set);
        // What was drawn since the last column may have left the depth locked, and then it would not be cleared.
        gpu.Mix(Blending.None);
        strip.Bind();
        gpu.Gl.Viewport(-from, 0, (uint)width, (uint)height);
    }

    /// <summary>
    /// Columns count over the screen; the picture has a little more at both sides, which goes with the outer ones. Many edges lie exactly in the
    /// middle of a scene; where a column ends there too, some drivers lose a line of samples.
    /// </summary>
    private int PixelOf(int column) => column == 0 ? 0 : column == StillSet.COLUMNS ? width
        : (width - canvasWidth) / 2 + canvasWidth * column / StillSet.COLUMNS + 5;

    private PixelArea Taken => new(PixelOf(columns.First), 0, PixelOf(columns.Last + 1) - PixelOf(columns.First), height);

    /// <summary>Those that show these things or their shadows, which are soft at their edges.</summary>
    private (int First, int Last) ColumnsOf(List<Bounds> things)
    {
        var frame = Frame.None;
        foreach (var thing in things)
        {
            frame = frame.With(view.PlaceOf(thing));
            for (int i = 0; i < View.SHADOWS; i++) frame = frame.With(view.PlaceOf(view.ShadowOf(thing, i)));
        }
        return (Math.Max(0, ColumnAt(frame.Least.X) - 1), Math.Min(ColumnAt(frame.Most.X) + 1, StillSet.COLUMNS - 1));

        int ColumnAt(float x) => (int)(Math.Clamp((x - .5f) / view.Share.X + .5f, 0, .999f) * StillSet.COLUMNS);
    }

    public void Dispose()
    {
        foreach (var plate in lent) plate.Dispose();
        lent.Clear();
        picture?.Dispose();
    }
}
