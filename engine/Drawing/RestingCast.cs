using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>
/// Most toys of a scene wait until somebody touches them. As long as they do, they are kept in a second picture of the set, so that only
/// what moves has to be drawn. Whoever moves or changes leaves it at once; whoever has come to rest joins it after a while.
/// </summary>
internal sealed class RestingCast(Gpu gpu, Painter painter, SceneShow show) : IDisposable
{
    private const int patience = 30, mostPatience = 600, pause = 45, trianglesAtOnce = 12000;

    /// <summary>It is drawn seldom: there is time for soft shadows.</summary>
    private const int shadowReads = 3;

    private readonly List<MeshRenderer> ready = [], inside = [];
    private readonly Company company = new(gpu);
    private Plate? room, shadow, madeOf;
    private long madeAt;
    private int seen, wait, shadowChanges;
    private bool isOld, hasMore;

    /// <summary>The set with all that rests in it; null until something does.</summary>
    public Plate? Picture => inside.Count > 0 ? room : null;

    /// <summary>The shadows of all that.</summary>
    public Plate? Shadow => Picture == null ? null : shadow;

    /// <summary>Somebody was let in with this picture.</summary>
    public bool HasGrown => madeAt == gpu.Pictures;

    /// <param name="isHidden">Behind the curtain nobody waits: most of what has just come stays where it is.</param>
    public void Begin(bool isHidden)
    {
        ready.Clear();
        (seen, wait) = (0, isHidden ? 0 : patience);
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
        if (gpu.Pictures - model.LookSince > Math.Max(wait, model.RestsAfter) && CanRest(model)) ready.Add(model);
        return false;
    }

    private static bool CanRest(MeshRenderer model) => model is { Parts.Count: 0, MirrorWidth: 0, Material.Blending: Blending.None, MovesByItself: false };

    /// <summary>Makes the picture anew if somebody has left it; from time to time it lets others in, a few with each picture.</summary>
    /// <param name="spare">Room for the shadows that were there before.</param>
    public void Refresh(View seenFrom, Plate film, Plate stage, Plate small, Plate spare, DrawingLevel level, bool takesMore)
    {
        bool isLess = isOld || shadowChanges != show.ShadowChanges || seen != inside.Count || madeOf != film;
        if (isLess)
        {
            // Whoever is hidden leaves the picture, and must not be looked for there when he is shown again.
            foreach (var model in inside)
                if (!model.IsActiveAndEnabled) model.RestsIn = null;
            inside.RemoveAll(model => model.RestsIn != this);
            (isOld, madeOf, shadowChanges) = (false, film, show.ShadowChanges);
            if (inside.Count > 0) Draw(inside, isFirst: true, seenFrom, stage, small, spare, level);
        }
        else if (takesMore && ready.Count > 0 && (hasMore || wait == 0 || gpu.Pictures - madeAt > pause)) LetIn(seenFrom, stage, small, spare, level);
    }

    private void LetIn(View seenFrom, Plate stage, Plate small, Plate spare, DrawingLevel level)
    {
        int triangles = 0, count = 0;
        while (count < ready.Count && triangles < trianglesAtOnce) triangles += ready[count++].Mesh!.Indices.Length / 3;
        hasMore = count < ready.Count;
        var newcomers = ready.GetRange(0, count);
        foreach (var model in newcomers) model.RestsIn = this;
        Draw(newcomers, isFirst: inside.Count == 0, seenFrom, stage, small, spare, level);
        inside.AddRange(newcomers);
    }

    /// <summary>Draws them with their shadows on the set, or on what rests there already.</summary>
    private void Draw(List<MeshRenderer> models, bool isFirst, View seenFrom, Plate stage, Plate small, Plate spare, DrawingLevel level)
    {
        var film = madeOf!;
        var view = show.FilmView(seenFrom, stage);
        madeAt = gpu.Pictures;
        company.Clear(view);
        foreach (var model in models) company.Add(model);
        company.LineUp();
        gpu.Things.Clear();
        company.Send();
        show.Send();
        gpu.Things.Send();

        show.CastSetShadow(view, level.ShadowSize);
        if (isFirst) shadowChanges = show.ShadowChanges;
        foreach (bool _ in TakeRoom(film, level)) { }
        var (picture, shadow, before) = (room!, this.shadow!, isFirst ? show.SetShadow : spare);
        if (isFirst)
        {
            before.CopyTo(shadow, ClearBufferMask.DepthBufferBit);
            film.CopyTo(picture, ClearBufferMask.ColorBufferBit | Plate.DEPTH_AND_STENCIL);
        }
        else shadow.CopyTo(before, ClearBufferMask.DepthBufferBit);
        shadow.Bind();
        painter.Turn();
        painter.DrawDepths(view, company.Cast);
        painter.Shadow = shadow;
        painter.SetShadow = before;
        painter.ShadowReads = shadowReads;
        painter.LightsCorners = level.LightsCorners;
        painter.FindShadows(view, new(picture, view.ToPicture, default, new(1, 0, 0, 1)), company.Shaded, small, areSoft: true);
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
