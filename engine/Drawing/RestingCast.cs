using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>
/// Most toys of a scene wait until somebody touches them. As long as they do, they are kept in a second picture of the set, so that only
/// what moves has to be drawn. Whoever moves or changes leaves it at once; whoever has come to rest joins it after a while.
/// </summary>
internal sealed class RestingCast(Gpu gpu, Painter painter, SceneShow show) : IDisposable
{
    private const int patience = 30, mostPatience = 600, pause = 45;

    /// <summary>It is drawn seldom: there is time for soft shadows.</summary>
    private const int shadowReads = 3;

    private readonly List<MeshRenderer> ready = [], inside = [];
    private readonly Company company = new(gpu);
    private Plate? room, shadow, madeOf;
    private long madeAt;
    private int seen, shadowChanges;
    private bool isOld;

    /// <summary>The set with all that rests in it; null until something does.</summary>
    public Plate? Picture => inside.Count > 0 ? room : null;

    /// <summary>The shadows of all that.</summary>
    public Plate? Shadow => Picture == null ? null : shadow;

    public void Begin()
    {
        ready.Clear();
        seen = 0;
    }

    /// <summary>Whether the picture already shows this thing.</summary>
    public bool Shows(MeshRenderer model)
    {
        int look = model.Look;
        bool isInside = model.RestsIn == this;
        if (look != model.LookThen)
        {
            // Whoever comes and goes with the beat of a song costs more in the picture than beside it.
            if (isInside) (isOld, model.RestsAfter) = (true, Math.Min(mostPatience, Math.Max(patience, model.RestsAfter) * 2));
            (model.LookThen, model.LookSince) = (look, gpu.Pictures);
            model.RestsIn = null;
            return false;
        }
        if (isInside)
        {
            seen++;
            return true;
        }
        if (gpu.Pictures - model.LookSince > Math.Max(patience, model.RestsAfter) && CanRest(model)) ready.Add(model);
        return false;
    }

    private static bool CanRest(MeshRenderer model) => model is { Parts.Count: 0, MirrorWidth: 0, Material.Blending: Blending.None, MovesByItself: false };

    /// <summary>Makes the picture anew if somebody has left it, or if enough time has passed to let others in.</summary>
    public void Refresh(View seenFrom, Plate film, Plate stage, Plate small, DrawingLevel level, bool takesMore)
    {
        bool isLess = isOld || shadowChanges != show.ShadowChanges || seen != inside.Count, isMore = takesMore && ready.Count > 0 && gpu.Pictures - madeAt > pause;
        if (!isLess && !isMore && madeOf == film) return;
        if (inside.Count == 0 && (ready.Count == 0 || !takesMore)) return;
        isOld = false;
        (madeOf, madeAt) = (film, gpu.Pictures);

        var view = show.FilmView(seenFrom, stage);
        foreach (var model in ready) model.RestsIn = this;
        // Whoever is hidden leaves the picture, and must not be looked for there when he is shown again.
        foreach (var model in inside.Where(model => !model.IsActiveAndEnabled)) model.RestsIn = null;
        var before = inside.Concat(ready).Where(model => model.RestsIn == this && model.IsActiveAndEnabled).ToList();
        inside.Clear();
        inside.AddRange(before);
        if (inside.Count == 0) return;
        company.Clear(view);
        foreach (var model in inside) company.Add(model);
        company.LineUp();
        gpu.Things.Clear();
        company.Send();
        show.Send();
        gpu.Things.Send();

        show.CastSetShadow(view, level.ShadowSize);
        shadowChanges = show.ShadowChanges;
        foreach (bool _ in TakeRoom(film, level)) { }
        var (picture, shadow) = (room!, this.shadow!);
        show.SetShadow.CopyTo(shadow, ClearBufferMask.DepthBufferBit);
        shadow.Bind();
        painter.Turn();
        painter.DrawDepths(view, company.Cast);
        (painter.Shadow, painter.SetShadow, painter.ShadowReads, painter.LightsCorners) = (shadow, show.SetShadow, shadowReads, level.LightsCorners);
        film.CopyTo(picture, ClearBufferMask.ColorBufferBit | Plate.DEPTH_AND_STENCIL);
        painter.FindShadows(view, new(film, view.ToPicture, default, new(1, 0, 0, 1)), company.Shaded, small, areSoft: true);
        picture.BindFlat();
        painter.Lay(small, company.Shaded, Blending.Multiply);
        picture.Bind();
        painter.DrawContacts(view, company.Standing);
        painter.DrawModels(view, company.Cast);
        if (!level.SmoothsEdges) return;
        using var raw = gpu.Plates.Lend(film.Width, film.Height, depth: false);
        picture.CopyTo(raw, ClearBufferMask.ColorBufferBit);
        picture.BindFlat();
        painter.Smooth(raw, company.Covered);
    }

    /// <summary>Large plates take long to make: whoever has time does so beforehand, one after the other.</summary>
    public IEnumerable<bool> TakeRoom(Plate film, DrawingLevel level)
    {
        if (shadow?.Width != level.ShadowSize)
        {
            shadow?.Dispose();
            shadow = new(gpu.Gl, level.ShadowSize, level.ShadowSize, colour: false, compare: true);
            yield return false;
        }
        if (room?.Width == film.Width && room.Height == film.Height) yield break;
        room?.Dispose();
        room = new(gpu.Gl, film.Width, film.Height);
        yield return false;
        if (!level.SmoothsEdges) yield break;
        using var raw = gpu.Plates.Lend(film.Width, film.Height, depth: false);
        yield return false;
    }

    public void Dispose()
    {
        room?.Dispose();
        shadow?.Dispose();
        foreach (var model in inside) model.RestsIn = null;
    }
}
