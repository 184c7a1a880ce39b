namespace Diorama;

/// <summary>
/// Most toys of a scene wait until somebody touches them. As long as they do, they are kept in a second picture of the set, so that only
/// what moves has to be drawn. Whoever moves or changes leaves it at once; whoever has come to rest joins it after a while.
/// Either way only that part of the picture is made anew, and it looks as if all of it had been.
/// </summary>
internal sealed class RestingCast(Gpu gpu, Painter painter, SceneShow show) : IDisposable
{
    private const int patience = 30, mostPatience = 600, pause = 45;

    /// <summary>So many triangles come in at once when all have to come in anew: behind the curtain, and before the eyes of the child.</summary>
    private const int trianglesAtOnce = 12000, trianglesInPlay = 6000;

    /// <summary>What may be drawn for it with one picture of the play, in triangles.</summary>
    private const int bearable = 5000;

    private readonly List<MeshRenderer> ready = [];
    private readonly List<Sleeper> inside = [];

    /// <summary>Those whom the next picture will show. Until it is finished they are drawn as if they moved.</summary>
    private readonly List<Sleeper> coming = [];

    /// <summary>Those who have left and are still seen where they stood.</summary>
    private readonly List<Sleeper> ghosts = [];

    /// <summary>Where the picture still shows the shadows of those who have left, and where it is being made anew; then the same in the shadow map.</summary>
    private Frame old = Frame.None, oldDark = Frame.None, hole = Frame.None, dark = Frame.None;
    private readonly RestingPicture picture = new(gpu, painter, show);
    private IEnumerator<int>? work;
    private Plate? madeOf;
    private long madeAt;
    private int seen, wait, shadowChanges;
    private bool isOld, isNew, hasMore;

    /// <summary>The set with all that rests in it; null until something does.</summary>
    public Plate? Picture => inside.Count > 0 ? picture.Plate : null;

    /// <summary>The shadows of all that, and those that the picture shows.</summary>
    public Plate? Shadow => Picture == null ? null : picture.Shadow;
    public Plate? ShownShadow => Picture == null ? null : picture.ShownShadow;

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
        StopWork();
        foreach (var sleeper in inside.Concat(coming)) sleeper.Model.RestsIn = null;
        inside.Clear();
        coming.Clear();
        ghosts.Clear();
        (old, oldDark) = (Frame.None, Frame.None);
        (madeOf, shadowChanges, hasMore) = (show.KeptPicture, show.ShadowChanges, true);
    }

    /// <summary>Whether the picture already shows this thing.</summary>
    public bool Shows(MeshRenderer model)
    {
        int look = model.Look;
        bool isInside = model.RestsIn == this, isComing = model.RestsIn == coming;
        if (look != model.LookThen)
        {
            isOld |= isInside || isComing;
            // Whoever comes and goes with the beat of a song costs more in the picture than beside it.
            if (isInside)
            {
                bool hasRested = gpu.Pictures - model.LookSince > mostPatience;
                model.RestsAfter = hasRested ? 0 : Math.Min(mostPatience, Math.Max(patience, model.RestsAfter) * 2);
            }
            (model.LookThen, model.LookSince) = (look, gpu.Pictures);
            model.RestsIn = null;
            return false;
        }
        if (isInside || isComing) seen++;
        else if (gpu.Pictures - model.LookSince > Math.Max(wait, model.RestsAfter) && CanRest(model)) ready.Add(model);
        return isInside;
    }

    private static bool CanRest(MeshRenderer model) => model is { Parts.Count: 0, MirrorWidth: 0, Material.Blending: Blending.None, MovesByItself: false };

    /// <summary>Paints over those who have left. Then it takes their shadows away, and from time to time lets others in, a little with each picture.</summary>
    /// <param name="fresh">As large as the kept picture: room to work.</param>
    public void Refresh(View seenFrom, Plate stage, Plate small, Plate fresh, DrawingLevel level)
    {
        if (fresh.User != this) StopWork();
        bool hasLost = isOld || seen != inside.Count + coming.Count;
        // The first picture in another light has enough to do.
        bool letsIn = ready.Count > 0 && (wait == 0 || !isNew) && (hasMore || wait == 0 || gpu.Pictures - madeAt > pause);
        if (!hasLost && ghosts.Count == 0 && coming.Count == 0 && work == null && old.IsEmpty && !letsIn) return;
        var view = show.FilmView(seenFrom, stage);
        show.CastSetShadow(view, level.ShadowSize);
        if (hasLost) LetGo(view);
        int left = PaintOver(view, small, fresh, level);
        // While two scenes slide past each other, only the one that is seen better has the room.
        if (hasLost && wait > 0 || MathF.Abs(seenFrom.Slide) >= 1) return;
        if (work == null && ghosts.Count == 0) BeginWork(view, letsIn, small, fresh, level);
        while (work != null && (left > 0 || wait == 0))
        {
            if (work.MoveNext()) left -= work.Current;
            else EndWork();
        }
    }

    private void LetGo(View view)
    {
        isOld = false;
        var lost = Frame.None;
        coming.RemoveAll(sleeper => LetsGo(sleeper, coming));
        inside.RemoveAll(sleeper =>
        {
            if (!LetsGo(sleeper, this)) return false;
            // The more of the picture has to be made anew for somebody, the longer he stays out: who is touched once is soon touched again.
            if (wait > 0) sleeper.Model.RestsAfter = Math.Max(sleeper.Model.RestsAfter, (int)(sleeper.Seen.Share * mostPatience));
            ghosts.Add(sleeper);
            return true;
        });
        if (inside.Count > 0)
        {
            picture.MendShadows(view, lost, inside.Concat(coming));
            return;
        }
        // The picture is seen no more, and is emptied before the next ones come in.
        StopWork();
        ghosts.Clear();
        (old, oldDark) = (Frame.None, Frame.None);

        bool LetsGo(Sleeper sleeper, object place)
        {
            // Whoever is hidden leaves the picture, and must not be looked for there when he is shown again.
            if (!sleeper.Model.IsActiveAndEnabled) sleeper.Model.RestsIn = null;
            if (sleeper.Model.RestsIn == place) return false;
            if (place == coming || IsAtWorkNear(sleeper.Seen)) StopWork();
            old = old.With(sleeper.Seen);
            oldDark = oldDark.With(sleeper.Dark);
            lost = lost.With(sleeper.Dark);
            return true;
        }
    }

    /// <summary>Where somebody stood there is at once what was behind him; for a moment his shadow stays.</summary>
    private int PaintOver(View view, Plate small, Plate fresh, DrawingLevel level)
    {
        int left = bearable;
        if (wait == 0) ghosts.Clear();
        if (ghosts.Count > 0 && fresh.User != this) fresh.User = null;
        while (ghosts.Count > 0 && left > 0)
        {
            var place = ghosts[0].Covered;
            foreach (var ghost in ghosts)
                if (ghost.Covered.Meets(place)) place = place.With(ghost.Covered);
            if (IsAtWorkNear(place)) StopWork();
            foreach (int cost in picture.Draw(view, madeOf!, place, inside, picture.ShownShadow!, small, fresh, level)) left -= cost;
            ghosts.RemoveAll(ghost => place.Holds(ghost.Covered));
        }
        return left;
    }

    private bool IsAtWorkNear(Frame place) => work != null && place.Grown(madeOf!, 2 * RestingPicture.RIM).Meets(hole);

    private void BeginWork(View view, bool letsIn, Plate small, Plate fresh, DrawingLevel level)
    {
        if (inside.Count == 0)
        {
            shadowChanges = show.ShadowChanges;
            picture.Clear(madeOf!, level);
            picture.AddShadows(view, coming);
        }
        (hole, dark, old, oldDark) = (old, oldDark, Frame.None, Frame.None);
        foreach (var sleeper in coming) MakeRoomFor(sleeper);
        // Those who have left come first.
        if (letsIn && hole.IsEmpty) LetIn(view);
        if (hole.IsEmpty) return;
        fresh.User = this;
        work = picture.Draw(view, madeOf!, hole, [.. inside, .. coming], picture.Shadow!, small, fresh, level).GetEnumerator();
    }

    private void MakeRoomFor(Sleeper sleeper)
    {
        hole = hole.With(sleeper.Seen);
        dark = dark.With(sleeper.Dark);
    }

    private void EndWork()
    {
        picture.TakeShadows(dark);
        work = null;
        if (coming.Count == 0) return;
        foreach (var sleeper in coming) sleeper.Model.RestsIn = this;
        inside.AddRange(coming);
        coming.Clear();
        madeAt = gpu.Pictures;
    }

    private void StopWork()
    {
        if (work == null) return;
        work = null;
        old = old.With(hole);
        oldDark = oldDark.With(dark);
    }

    /// <summary>The first who waits comes in, and with him all whose place is made anew for him anyway. Behind the curtain many come at once.</summary>
    private void LetIn(View view)
    {
        int triangles = 0, most = wait == 0 ? trianglesAtOnce : hasMore ? trianglesInPlay : 0, before = coming.Count;
        hasMore = false;
        foreach (var model in ready)
        {
            var newcomer = Sleeper.Lay(model, view, madeOf!, picture.Shadow!);
            if (triangles > most && !hole.Holds(newcomer.Seen))
            {
                hasMore = true;
                continue;
            }
            triangles += model.Mesh!.Indices.Length / 3;
            coming.Add(newcomer);
            model.RestsIn = coming;
            MakeRoomFor(newcomer);
        }
        picture.AddShadows(view, coming[before..]);
    }

    /// <summary>Large plates take long to make: whoever has time does so beforehand, one after the other.</summary>
    public IEnumerable<bool> TakeRoom(Plate film, DrawingLevel level) => picture.TakeRoom(film, level);

    public void Dispose()
    {
        picture.Dispose();
        foreach (var sleeper in inside.Concat(coming)) sleeper.Model.RestsIn = null;
    }
}
