using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>
/// Most toys of a scene wait until somebody touches them. As long as they do, they are kept in a second picture of the set, so that only
/// what moves has to be drawn. Whoever moves or changes leaves it at once; whoever has come to rest joins it after a while.
/// Either way only that part of the picture is made anew, and it looks as if all of it had been.
/// </summary>
internal sealed class RestingCast(Gpu gpu, Painter painter, SceneShow show) : IDisposable
{
    private const int patience = 30, mostPatience = 600, pause = 45;

    /// <summary>So many come in with one picture behind the curtain.</summary>
    private const int trianglesAtOnce = 12000;

    /// <summary>And so many before the eyes of the child, when all have to come in anew.</summary>
    private const int trianglesInPlay = 1500;

    /// <summary>It is drawn seldom: there is time for soft shadows.</summary>
    private const int shadowReads = 3;

    /// <summary>So far, in pixels, an edge is looked along to smooth it.</summary>
    private const int rim = 6;

    /// <param name="Covered">Where in the picture it is.</param>
    /// <param name="Seen">Where it is, or its shadow.</param>
    /// <param name="Dark">Where it is in the shadow map.</param>
    private sealed record Sleeper(MeshRenderer Model, Fields Covered, Fields Seen, Fields Dark);

    private readonly List<MeshRenderer> ready = [];
    private readonly List<Sleeper> inside = [];
    private readonly Fields hole = new(), dark = new();
    private readonly Company company = new(gpu);
    private Plate? room, shadow, madeOf;
    private long madeAt;
    private int seen, wait, shadowChanges;
    private bool isOld, isNew, hasMore;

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
        isNew = madeOf != show.KeptPicture || shadowChanges != show.ShadowChanges;
        if (!isNew) return;
        // Before another picture or in another light they come in anew, a few at a time; until then they are drawn as if they moved.
        foreach (var sleeper in inside) sleeper.Model.RestsIn = null;
        inside.Clear();
        (madeOf, shadowChanges, hasMore) = (show.KeptPicture, show.ShadowChanges, true);
    }

    /// <summary>Whether the picture already shows this thing.</summary>
    public bool Shows(MeshRenderer model)
    {
        int look = model.Look;
        bool isInside = model.RestsIn == this;
        if (look != model.LookThen)
        {
            // Whoever comes and goes with the beat of a song costs more in the picture than beside it.
            if (isInside)
            {
                isOld = true;
                bool hasRested = gpu.Pictures - model.LookSince > mostPatience;
                model.RestsAfter = hasRested ? 0 : Math.Min(mostPatience, Math.Max(patience, model.RestsAfter) * 2);
            }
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

    /// <summary>Closes the holes that others have left; from time to time it lets others in, a few with each picture.</summary>
    /// <param name="fresh">As large as the kept picture: room to work.</param>
    public void Refresh(View seenFrom, Plate stage, Plate small, Plate fresh, DrawingLevel level)
    {
        bool hasHole = isOld || seen != inside.Count;
        // The first picture in another light has enough to do.
        bool letsIn = !hasHole && ready.Count > 0 && (wait == 0 || !isNew) && (hasMore || wait == 0 || gpu.Pictures - madeAt > pause);
        if (!hasHole && !letsIn) return;
        var view = show.FilmView(seenFrom, stage);
        show.CastSetShadow(view, level.ShadowSize);
        hole.Clear();
        dark.Clear();
        if (inside.Count == 0)
        {
            foreach (bool _ in TakeRoom(madeOf!, level)) { }
            shadowChanges = show.ShadowChanges;
            show.SetShadow.CopyTo(shadow!, ClearBufferMask.DepthBufferBit);
            madeOf!.CopyTo(room!, ClearBufferMask.ColorBufferBit | Plate.DEPTH_AND_STENCIL);
        }
        LetGo();
        if (letsIn) LetIn(view);
        isOld = false;
        if (inside.Count > 0) Draw(view, small, fresh, level);
    }

    private void LetGo() => inside.RemoveAll(sleeper =>
    {
        // Whoever is hidden leaves the picture, and must not be looked for there when he is shown again.
        if (!sleeper.Model.IsActiveAndEnabled) sleeper.Model.RestsIn = null;
        if (sleeper.Model.RestsIn == this) return false;
        // The more of the picture has to be made anew for somebody, the longer he stays out: who is touched once is soon touched again.
        if (wait > 0) sleeper.Model.RestsAfter = Math.Max(sleeper.Model.RestsAfter, (int)(sleeper.Seen.Share * mostPatience));
        hole.Add(sleeper.Seen);
        dark.Add(sleeper.Dark);
        return true;
    });

    /// <summary>The first who waits comes in, and with him all whose place is made anew for him anyway. Behind the curtain many come at once.</summary>
    private void LetIn(View view)
    {
        madeAt = gpu.Pictures;
        int triangles = 0, most = wait == 0 ? trianglesAtOnce : hasMore ? trianglesInPlay : 0;
        hasMore = false;
        foreach (var model in ready)
        {
            var newcomer = Lay(model, view);
            if (triangles > most && !hole.Holds(newcomer.Seen))
            {
                hasMore = true;
                continue;
            }
            triangles += model.Mesh!.Indices.Length / 3;
            inside.Add(newcomer);
            model.RestsIn = this;
            hole.Add(newcomer.Seen);
            hole.FillFrame();
            dark.Add(newcomer.Dark);
        }
    }

    private Sleeper Lay(MeshRenderer model, View view)
    {
        var sleeper = new Sleeper(model, new(), new(), new());
        company.Clear(view);
        company.Add(model);
        sleeper.Covered.Add(company.Covered);
        sleeper.Covered.Grow();
        sleeper.Seen.Add(company.Covered);
        sleeper.Seen.Add(company.Shaded);
        if (model.ContactShade > 0)
        {
            var foot = model.Transform.Position with { Y = view.GroundAt(model.Transform.Position) };
            Shade(foot, model.ContactShade);
            // Lamps draw the shade under it out into a long shadow, which grows wider.
            const float longest = 5, widest = 1.5f;
            const int pieces = 5;
            foreach (var lamp in view.Mood.Lamps)
            {
                var away = Vector3.Normalize((foot - lamp.Place - view.Scene.Origin + new Vector3(.001f, 0, 0)) with { Y = 0 });
                for (int i = 0; i <= pieces; i++) Shade(foot + away * longest * i / pieces, widest);
            }
        }
        // Shadows and smoothed edges reach a little farther than what they belong to.
        sleeper.Seen.Grow();
        var (least, most) = view.PlaceInLight(model.Bounds);
        sleeper.Dark.Add(least, most);
        sleeper.Dark.Grow();
        return sleeper;

        void Shade(Vector3 middle, float radius)
        {
            var around = new Vector3(radius, radius / 4, radius);
            var (low, high) = view.PlaceOf(new(middle - around, middle + around));
            sleeper.Seen.Add(low, high);
        }
    }

    /// <summary>Makes the frame around the hole anew: the set, and on it all who are there or throw a shadow there.</summary>
    private void Draw(View view, Plate small, Plate fresh, DrawingLevel level)
    {
        var film = madeOf!;
        hole.FillFrame();
        dark.FillFrame();
        company.Clear(view);
        foreach (var sleeper in inside)
        {
            if (sleeper.Covered.Meets(hole)) company.Add(sleeper.Model);
            if (sleeper.Dark.Meets(dark)) company.AddShade(sleeper.Model);
            else if (sleeper.Seen.Meets(hole)) company.Shaded.Add(sleeper.Seen);
        }
        company.LineUp();
        company.Standing.Clear();
        foreach (var sleeper in inside)
            if (sleeper.Model.ContactShade > 0) company.Standing.Add(sleeper.Model);
        gpu.Things.Clear();
        company.Send();
        show.Send();
        gpu.Things.Send();

        var (picture, shadow) = (room!, this.shadow!);
        var (changed, around, unlit) = (hole.On(picture), hole.On(picture, rim), dark.On(shadow));
        show.SetShadow.CopyTo(shadow, ClearBufferMask.DepthBufferBit, unlit, unlit);
        shadow.Bind();
        gpu.KeepTo(unlit);
        painter.Turn();
        painter.DrawDepths(view, company.Shades);
        gpu.Gl.Disable(EnableCap.ScissorTest);

        film.CopyTo(fresh, ClearBufferMask.ColorBufferBit | Plate.DEPTH_AND_STENCIL, around, around);
        painter.Shadow = shadow;
        painter.SetShadow = show.SetShadow;
        painter.ShadowReads = shadowReads;
        painter.LightsCorners = level.LightsCorners;
        painter.IsForKeeping = true;
        gpu.KeepTo(hole.On(small, rim));
        painter.FindShadows(view, new(fresh, view.ToPicture, default, new(1, 0, 0, 1)), company.Shaded, small, areSoft: true);
        fresh.BindFlat();
        gpu.KeepTo(around);
        painter.Lay(small, company.Shaded, Blending.Multiply);
        fresh.Bind();
        painter.DrawContacts(view, company.Standing);
        painter.DrawModels(view, company.Cast);
        painter.IsForKeeping = false;
        gpu.Gl.Disable(EnableCap.ScissorTest);

        fresh.CopyTo(picture, ClearBufferMask.ColorBufferBit | Plate.DEPTH_AND_STENCIL, changed, changed);
        if (!level.SmoothsEdges) return;
        picture.BindFlat();
        gpu.KeepTo(changed);
        painter.Smooth(fresh, company.Covered);
        gpu.Gl.Disable(EnableCap.ScissorTest);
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
    }

    public void Dispose()
    {
        room?.Dispose();
        shadow?.Dispose();
        foreach (var sleeper in inside) sleeper.Model.RestsIn = null;
    }
}
