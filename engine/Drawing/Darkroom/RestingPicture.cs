using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>
/// The kept picture of a set once more, with the toys that rest in it and their shadows. It changes part by part: each is made anew beside it,
/// a little with every picture of the play, and taken over when it is finished.
/// </summary>
internal sealed class RestingPicture(Gpu gpu, Painter painter, Easel easel, Tray tray, StageSet set) : IDisposable
{
    /// <summary>What stays is drawn seldom: there is time for soft shadows.</summary>
    public const int SHADOW_READS = 3;

    /// <summary>So far, in pixels, an edge is looked along to smooth it.</summary>
    public const int RIM = 8;

    /// <summary>What one step may cost, in triangles, and what soft shadows all over the picture cost.</summary>
    private const int portion = 3500, costOfShadows = 50_000;

    private readonly CastList toys = new(gpu);
    private readonly List<MeshRenderer> standing = [];
    private Plate? plate, shadow, shownShadow;

    public Plate Plate => plate!;

    /// <summary>The shadows of all who rest now.</summary>
    public Plate Shadow => shadow!;

    /// <summary>The shadows that the picture shows: for a moment also those of toys that have left.</summary>
    public Plate ShownShadow => shownShadow!;

    /// <summary>The light in which toys come to rest.</summary>
    public Lighting Light(in Matrix4x4 toMap) => new(toMap, Shadow, set.Shadow.Map, SHADOW_READS, DrawingLevel.Now.LightsCorners, IsSteady: true);

    /// <summary>The light that the picture shows.</summary>
    public Lighting ShownLight(in Matrix4x4 toMap) => Light(toMap) with { Shadows = ShownShadow, Reads = DrawingLevel.Now.ShadowReads };

    /// <summary>Nobody rests there.</summary>
    public void Clear(Plate film)
    {
        foreach (bool _ in TakeRoom(film)) { }
        film.CopyTo(Plate, Plate.COLOUR | Plate.DEPTH_AND_STENCIL);
        set.Shadow.Map.CopyTo(Shadow, Plate.DEPTH);
        set.Shadow.Map.CopyTo(ShownShadow, Plate.DEPTH);
    }

    public void AddShadows(in Matrix4x4 toMap, List<Sleeper> newcomers)
    {
        toys.Clear();
        foreach (var sleeper in newcomers) toys.Add(sleeper.Model);
        DrawShadows(toMap, Shadow.Whole);
    }

    /// <summary>Whoever has left throws his shadow elsewhere.</summary>
    /// <param name="dark">Where it lay in the shadow map.</param>
    public void MendShadows(in Matrix4x4 toMap, Frame dark, IEnumerable<Sleeper> sleepers)
    {
        toys.Clear();
        foreach (var sleeper in sleepers)
            if (sleeper.Place.Dark.Meets(dark)) toys.Add(sleeper.Model);
        var part = dark.On(Shadow);
        set.Shadow.Map.CopyTo(Shadow, Plate.DEPTH, part);
        DrawShadows(toMap, part);
    }

    private void DrawShadows(in Matrix4x4 toMap, PixelArea part)
    {
        gpu.Things.Send(toys);
        Shadow.Bind();
        gpu.Gl.Enable(EnableCap.DepthTest);
        gpu.KeepTo(part);
        painter.DrawShadows(toMap, toys);
        gpu.Gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>The picture shows the shadows that there are now.</summary>
    public void TakeShadows(Frame dark) => Shadow.CopyTo(ShownShadow, Plate.DEPTH, dark.On(Shadow));

    /// <summary>
    /// Makes part of it anew: the set, and on it all who are there or throw a shadow there. After each step it tells what that cost, in triangles;
    /// with the last one the picture shows it. Until then nobody else may use that part of the tray.
    /// </summary>
    public IEnumerable<int> Draw(View view, Lighting light, Plate film, Frame hole, List<Sleeper> sleepers)
    {
        var fresh = tray.Plate;
        PixelArea changed = hole.On(fresh), around = hole.Grown(fresh, RIM).On(fresh);
        film.CopyTo(fresh, Plate.COLOUR | Plate.DEPTH_AND_STENCIL, around);
        foreach (int cost in DrawShades(view, light, film, hole, sleepers, around)) yield return cost;

        var edges = new Fields();
        var line = new List<(float Distance, MeshRenderer Model)>();
        foreach (var sleeper in sleepers)
        {
            if (!sleeper.Covered.Meets(hole)) continue;
            edges.Add(sleeper.Covered);
            line.Add((Vector3.Dot(sleeper.Model.Bounds.Middle - view.Eye.Position, view.Ahead), sleeper.Model));
        }
        // What is near is drawn first, so that what it hides costs little.
        line.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        for (int next = 0; next < line.Count;)
        {
            int triangles = 0;
            toys.Clear();
            for (; next < line.Count && triangles < portion; next++)
            {
                toys.Add(line[next].Model);
                triangles += line[next].Model.Mesh!.Indices.Length / 3;
            }
            gpu.Things.Send(toys);
            fresh.Bind();
            gpu.Gl.Enable(EnableCap.DepthTest);
            gpu.KeepTo(around);
            painter.DrawModels(view, light, toys);
            gpu.Gl.Disable(EnableCap.ScissorTest);
            yield return triangles;
        }

        fresh.CopyTo(Plate, Plate.COLOUR | Plate.DEPTH_AND_STENCIL, changed);
        if (!DrawingLevel.Now.SmoothsEdges) yield break;
        Plate.BindFlat();
        gpu.KeepTo(changed);
        painter.Smooth(fresh, edges);
        gpu.Gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>The dark spots below them, then their shadows, strip by strip.</summary>
    private IEnumerable<int> DrawShades(View view, Lighting light, Plate film, Frame hole, List<Sleeper> sleepers, PixelArea around)
    {
        var shaded = new Fields();
        // Shadows of those who have just left are still there, and reach under whoever left with them.
        if (light.Shadows == ShownShadow) shaded.Add(hole);
        standing.Clear();
        foreach (var sleeper in sleepers)
        {
            if (sleeper.Place.Seen.Meets(hole)) shaded.Add(sleeper.Shaded);
            if (sleeper.Model.ContactShade > 0) standing.Add(sleeper.Model);
        }
        tray.Plate.Bind();
        gpu.Gl.Enable(EnableCap.DepthTest);
        gpu.KeepTo(around);
        painter.DrawContacts(view, standing);

        int cost = (int)(hole.Share * costOfShadows), strips = 1 + cost / portion;
        for (int strip = 0; strip < strips; strip++)
        {
            int low = around.Height * strip / strips, high = around.Height * (strip + 1) / strips;
            var part = around with { Y = around.Y + low, Height = high - low };
            gpu.KeepTo(OnSoft(part));
            painter.FindShadows(view, light, new(film, view.ToPicture), shaded, easel.Soft, areSoft: true);
            tray.Plate.BindFlat();
            gpu.KeepTo(part);
            painter.Lay(easel.Soft, shaded, Blending.Multiply);
            gpu.Gl.Disable(EnableCap.ScissorTest);
            yield return cost / strips;
        }
    }

    /// <summary>The same part of the smaller plate, and a little more: it is read between its pixels.</summary>
    private PixelArea OnSoft(PixelArea part)
    {
        Vector2 scale = new(easel.Soft.Width / (float)Plate.Width, easel.Soft.Height / (float)Plate.Height);
        int left = (int)(part.X * scale.X) - 2, low = (int)(part.Y * scale.Y) - 2;
        return new(Math.Max(0, left), Math.Max(0, low), (int)(part.Width * scale.X) + 5, (int)(part.Height * scale.Y) + 5);
    }

    /// <summary>Large plates take long to make: whoever has time does so beforehand, one after the other.</summary>
    public IEnumerable<bool> TakeRoom(Plate film)
    {
        int size = DrawingLevel.Now.ShadowSize;
        if (shadow?.Width != size)
        {
            shadow?.Dispose();
            shownShadow?.Dispose();
            shadow = new(gpu.Gl, size, size, colour: false, compare: true);
            shownShadow = new(gpu.Gl, size, size, colour: false, compare: true);
            yield return false;
        }
        if (plate?.Width == film.Width && plate.Height == film.Height) yield break;
        plate?.Dispose();
        plate = new(gpu.Gl, film.Width, film.Height);
        yield return false;
    }

    public void Dispose()
    {
        plate?.Dispose();
        shadow?.Dispose();
        shownShadow?.Dispose();
    }
}
