using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>
/// The kept picture of a set once more, with the toys that rest in it and their shadows. It changes part by part: each is made anew beside it,
/// a little with every picture of the play, and taken over when it is finished.
/// </summary>
internal sealed class RestingPicture(Gpu gpu, Painter painter, SceneShow show) : IDisposable
{
    /// <summary>What stays is drawn seldom: there is time for soft shadows.</summary>
    public const int SHADOW_READS = 3;

    /// <summary>So far, in pixels, an edge is looked along to smooth it.</summary>
    public const int RIM = 8;

    /// <summary>What one step may cost, in triangles, and what soft shadows all over the picture cost.</summary>
    private const int portion = 3500, costOfShadows = 50_000;

    private readonly Company company = new(gpu);

    public Plate? Plate { get; private set; }

    /// <summary>The shadows of all who rest now.</summary>
    public Plate? Shadow { get; private set; }

    /// <summary>The shadows that the picture shows: for a moment also those of toys that have left.</summary>
    public Plate? ShownShadow { get; private set; }

    /// <summary>Nobody rests there.</summary>
    public void Clear(Plate film, DrawingLevel level)
    {
        foreach (bool _ in TakeRoom(film, level)) { }
        film.CopyTo(Plate!, ClearBufferMask.ColorBufferBit | Plate.DEPTH_AND_STENCIL);
        show.SetShadow.CopyTo(Shadow!, ClearBufferMask.DepthBufferBit);
        show.SetShadow.CopyTo(ShownShadow!, ClearBufferMask.DepthBufferBit);
    }

    public void AddShadows(View view, List<Sleeper> newcomers)
    {
        company.Clear(view);
        foreach (var sleeper in newcomers) company.Shades.Add(sleeper.Model);
        DrawShadows(view, (0, 0, Shadow!.Width, Shadow.Height));
    }

    /// <summary>Whoever has left throws his shadow elsewhere.</summary>
    /// <param name="dark">Where it lay in the shadow map.</param>
    public void MendShadows(View view, Frame dark, IEnumerable<Sleeper> sleepers)
    {
        company.Clear(view);
        foreach (var sleeper in sleepers)
            if (sleeper.Dark.Meets(dark)) company.Shades.Add(sleeper.Model);
        var part = dark.On(Shadow!);
        show.SetShadow.CopyTo(Shadow!, ClearBufferMask.DepthBufferBit, part, part);
        DrawShadows(view, part);
    }

    private void DrawShadows(View view, (int X, int Y, int Width, int Height) part)
    {
        Send();
        Shadow!.Bind();
        gpu.Gl.Enable(EnableCap.DepthTest);
        gpu.KeepTo(part);
        painter.Turn();
        painter.DrawDepths(view, company.Shades);
        gpu.Gl.Disable(EnableCap.ScissorTest);
    }

    private void Send()
    {
        gpu.Things.Clear();
        company.Send();
        gpu.Things.Send();
    }

    /// <summary>
    /// Makes part of it anew: the set, and on it all who are there or throw a shadow there. After each step it tells what that cost, in triangles;
    /// with the last one the picture shows it.
    /// </summary>
    /// <param name="fresh">As large as the kept picture: room to work, which nobody else may use there until all is done.</param>
    /// <param name="shadow">In this light the toys stand.</param>
    public IEnumerable<int> Draw(View view, Plate film, Frame hole, List<Sleeper> sleepers, Plate shadow, Plate small, Plate fresh, DrawingLevel level)
    {
        var (changed, around) = (hole.On(fresh), hole.Grown(fresh, RIM).On(fresh));
        Fields shaded = new(), edges = new();
        var line = new List<(float Distance, MeshRenderer Model)>();
        foreach (var sleeper in sleepers)
        {
            if (sleeper.Seen.Meets(hole)) shaded.Add(sleeper.Shaded);
            if (!sleeper.Covered.Meets(hole)) continue;
            edges.Add(sleeper.Covered);
            line.Add((Vector3.Dot(sleeper.Model.Bounds.Middle - view.Eye.Position, view.Ahead), sleeper.Model));
        }
        // What is near is drawn first, so that what it hides costs little.
        line.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        film.CopyTo(fresh, ClearBufferMask.ColorBufferBit | Plate.DEPTH_AND_STENCIL, around, around);

        company.Clear(view);
        foreach (var sleeper in sleepers)
            if (sleeper.Model.ContactShade > 0) company.Standing.Add(sleeper.Model);
        Begin(shadow, level);
        fresh.Bind();
        gpu.KeepTo(around);
        painter.DrawContacts(view, company.Standing);
        End();

        int cost = (int)(hole.Share * costOfShadows), strips = 1 + cost / portion;
        for (int strip = 0; strip < strips; strip++)
        {
            int low = around.Height * strip / strips, high = around.Height * (strip + 1) / strips;
            var part = (around.X, around.Y + low, around.Width, high - low);
            Begin(shadow, level);
            gpu.KeepTo(On(small, part));
            painter.FindShadows(view, new(film, view.ToPicture, default, new(1, 0, 0, 1)), shaded, small, areSoft: true);
            fresh.BindFlat();
            gpu.KeepTo(part);
            painter.Lay(small, shaded, Blending.Multiply);
            End();
            yield return cost / strips;
        }

        for (int next = 0; next < line.Count;)
        {
            int triangles = 0;
            company.Clear(view);
            for (; next < line.Count && triangles < portion; next++)
            {
                var model = line[next].Model;
                company.Cast.Add(model);
                triangles += model.Mesh!.Indices.Length / 3;
            }
            Send();
            Begin(shadow, level);
            fresh.Bind();
            gpu.KeepTo(around);
            painter.DrawModels(view, company.Cast);
            End();
            yield return triangles;
        }

        fresh.CopyTo(Plate!, ClearBufferMask.ColorBufferBit | Plate.DEPTH_AND_STENCIL, changed, changed);
        if (!level.SmoothsEdges) yield break;
        Plate!.BindFlat();
        gpu.KeepTo(changed);
        painter.Smooth(fresh, edges);
        End();
    }

    /// <summary>The same part of a smaller plate, and a little more: it is read between its pixels.</summary>
    private (int X, int Y, int Width, int Height) On(Plate small, (int X, int Y, int Width, int Height) part)
    {
        Vector2 scale = new(small.Width / (float)Plate!.Width, small.Height / (float)Plate.Height);
        int left = (int)(part.X * scale.X) - 2, low = (int)(part.Y * scale.Y) - 2;
        return (Math.Max(0, left), Math.Max(0, low), (int)(part.Width * scale.X) + 5, (int)(part.Height * scale.Y) + 5);
    }

    private void Begin(Plate shadow, DrawingLevel level)
    {
        painter.Shadow = shadow;
        painter.SetShadow = show.SetShadow;
        painter.ShadowReads = shadow == Shadow ? SHADOW_READS : level.ShadowReads;
        painter.LightsCorners = level.LightsCorners;
        painter.IsForKeeping = true;
        painter.Turn();
        gpu.Gl.Enable(EnableCap.DepthTest);
    }

    private void End()
    {
        painter.IsForKeeping = false;
        gpu.Gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>The picture shows the shadows that there are now.</summary>
    public void TakeShadows(Frame dark)
    {
        var part = dark.On(Shadow!);
        Shadow!.CopyTo(ShownShadow!, ClearBufferMask.DepthBufferBit, part, part);
    }

    /// <summary>Large plates take long to make: whoever has time does so beforehand, one after the other.</summary>
    public IEnumerable<bool> TakeRoom(Plate film, DrawingLevel level)
    {
        if (Shadow?.Width != level.ShadowSize)
        {
            Shadow?.Dispose();
            ShownShadow?.Dispose();
            Shadow = new(gpu.Gl, level.ShadowSize, level.ShadowSize, colour: false, compare: true);
            ShownShadow = new(gpu.Gl, level.ShadowSize, level.ShadowSize, colour: false, compare: true);
            yield return false;
        }
        if (Plate?.Width == film.Width && Plate.Height == film.Height) yield break;
        Plate?.Dispose();
        Plate = new(gpu.Gl, film.Width, film.Height);
        yield return false;
    }

    public void Dispose()
    {
        Plate?.Dispose();
        Shadow?.Dispose();
        ShownShadow?.Dispose();
    }
}
