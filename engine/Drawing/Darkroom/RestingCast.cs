namespace Diorama;

/// <summary>
/// Most toys of a scene wait until somebody touches them. As long as they do, they are kept in a second picture of the set, so that only
/// what moves has to be drawn. Whoever moves or changes leaves it at once; whoever has come to rest joins it after a while.
/// Either way only that part of the picture is made anew, and it looks as if all of it had been.
/// </summary>
internal sealed class RestingCast(Gpu gpu, Painter painter, Easel easel, Tray tray, StageSet set, Album album) : IDisposable
{
    /// <summary>So many pictures pass before somebody else is let in.</summary>
    private const int pause = 45;

    /// <summary>So many triangles come in at once when all have to come in anew: behind the curtain, and before the eyes of the child.</summary>
    private const int trianglesAtOnce = 12000, trianglesInPlay = 6000;

    /// <summary>What may be drawn for it with one picture of the play, in triangles.</summary>
    private const int bearable = 5000;

    /// <summary>A part of the picture that is being made anew, a little with each picture of the play.</summary>
    private sealed record Mending(Place Place, IEnumerator<int> Steps);

    private readonly RestingPicture picture = new(gpu, painter, easel, tray, set);
    private readonly List<Sleeper> inside = [];

    /// <summary>Those whom the next picture will show. Until it is finished they are drawn as if they moved.</summary>
    private readonly List<Sleeper> coming = [];

    /// <summary>Those who have left and are still seen where they stood.</summary>
    private readonly List<Sleeper> ghosts = [];

    /// <summary>Those who may come in, as this picture has found them.</summary>
    private readonly List<MeshRenderer> ready = [];

    /// <summary>Where the shadows of those who have left are still seen.</summary>
    private Place outdated = Place.None;
    private Mending? mending;
    private Plate? madeOf;
    private long madeAt, seenAt;
    private int found, shadowChanges;
    private bool isHidden, isNew, hasMore;

    /// <summary>The set with all that rests in it; null until something does.</summary>
    public Plate? Picture => inside.Count > 0 ? picture.Plate : null;

    /// <summary>The shadows of the set and of all who rest.</summary>
    public Plate Shadow => Picture == null ? set.Shadow.Map : picture.Shadow;

    /// <summary>Those that the picture shows: for a moment also those of toys that have left.</summary>
    public Plate ShownShadow => Picture == null ? set.Shadow.Map : picture.ShownShadow;

    /// <summary>Somebody was let in with this picture.</summary>
    public bool HasGrown => madeAt == gpu.Pictures;

    /// <summary>The last picture still showed somebody who has left, or his shadow.</summary>
    public bool IsOutdated => seenAt == gpu.Pictures && (mending != null || ghosts.Count > 0 || !outdated.IsEmpty);

    /// <summary>Before the toys of a picture are asked.</summary>
    public void Begin(bool isHidden)
    {
        seenAt = gpu.Pictures;
        ready.Clear();
        (this.isHidden, found) = (isHidden, 0);
        isNew = madeOf != album.Top?.Plate || shadowChanges != set.Shadow.Changes;
        if (!isNew) return;
        // Before another picture or in another light they come in anew, a few at a time; until then they are drawn as if they moved.
        Wake();
        (madeOf, shadowChanges, hasMore) = (album.Top?.Plate, set.Shadow.Changes, true);
    }

    private void Wake()
    {
        foreach (var sleeper in inside) sleeper.Model.Repose!.Leave();
        foreach (var sleeper in coming) sleeper.Model.Repose!.Leave();
        inside.Clear();
        coming.Clear();
        Forget();
    }

    /// <summary>The picture is seen no more, and is emptied before the next ones come in.</summary>
    private void Forget()
    {
        ghosts.Clear();
        (mending, outdated) = (null, Place.None);
    }

    /// <summary>Whether the picture already shows this thing.</summary>
    public bool Shows(MeshRenderer model)
    {
        var repose = model.Repose ??= new();
        var rest = repose.With(this);
        if (repose.HasStirred(model.Look, gpu.Pictures, isSeenThere: rest == Rest.IsSeen))
        {
            repose.Leave();
            return false;
        }
        if (rest != Rest.None) found++;
        else if (repose.IsCalm(gpu.Pictures, isHidden) && CanRest(model)) ready.Add(model);
        return rest == Rest.IsSeen;
    }

    private static bool CanRest(MeshRenderer model) => model is { Parts.Count: 0, MirrorWidth: 0, Material.Blending: Blending.None, MovesByItself: false };

    /// <summary>Paints over those who have left. Then it takes their shadows away, and from time to time lets others in, a little with each picture.</summary>
    public void Refresh(View seenFrom)
    {
        if (!tray.IsUsedBy(this)) StopMending();
        // Not all who rest were found there.
        bool hasLost = found != inside.Count + coming.Count;
        // The first picture in another light has enough to do.
        bool letsIn = ready.Count > 0 && (isHidden || !isNew && (hasMore || gpu.Pictures - madeAt > pause));
        if (!hasLost && ghosts.Count == 0 && coming.Count == 0 && mending == null && outdated.IsEmpty && !letsIn) return;
        var view = Film.ViewFrom(album.Top!.Eye, album.Top.Light, seenFrom, easel.Canvas);
        var toMap = set.Shadow.Follow(view, DrawingLevel.Now.ShadowSize).ToMap;
        if (hasLost) LetGo(toMap);
        int left = PaintOver(view, toMap);
        // While two scenes slide past each other, only the one that is seen better has the room.
        if (hasLost && !isHidden || MathF.Abs(seenFrom.Slide) >= 1) return;
        if (mending == null && ghosts.Count == 0) BeginMending(view, toMap, letsIn);
        while (mending != null && (left > 0 || isHidden))
        {
            if (mending.Steps.MoveNext()) left -= mending.Steps.Current;
            else EndMending(mending.Place);
        }
    }

    private void LetGo(in Matrix4x4 toMap)
    {
        var lost = Place.None;
        foreach (var sleeper in coming)
        {
            if (!HasLeft(sleeper)) continue;
            StopMending();
            Lose(sleeper);
        }
        foreach (var sleeper in inside)
        {
            if (!HasLeft(sleeper)) continue;
            if (IsMendingNear(sleeper.Place.Seen)) StopMending();
            Lose(sleeper);
            if (!isHidden) sleeper.Model.Repose!.StayOut(sleeper.Place.Seen.Share);
            ghosts.Add(sleeper);
        }
        coming.RemoveAll(HasLeft);
        inside.RemoveAll(HasLeft);
        if (inside.Count > 0) picture.MendShadows(toMap, lost.Dark, inside.Concat(coming));
        else Forget();

        void Lose(Sleeper sleeper) => (outdated, lost) = (outdated.With(sleeper.Place), lost.With(sleeper.Place));
    }

    private bool HasLeft(Sleeper sleeper)
    {
        var repose = sleeper.Model.Repose!;
        // Whoever is hidden or drawn before the interface leaves the picture, and must not be looked for there when he is back.
        if (!sleeper.Model.IsActiveAndEnabled || Foreground.Holds(sleeper.Model)) repose.Leave();
        return repose.With(this) == Rest.None;
    }

    /// <summary>Where somebody stood there is at once what was behind him; for a moment his shadow stays.</summary>
    private int PaintOver(View view, in Matrix4x4 toMap)
    {
        int left = bearable;
        if (isHidden) ghosts.Clear();
        if (ghosts.Count > 0 && !tray.IsUsedBy(this)) tray.Take(null);
        while (ghosts.Count > 0 && left > 0)
        {
            var place = ghosts[0].Covered;
            foreach (var ghost in ghosts)
                if (ghost.Covered.Meets(place)) place = place.With(ghost.Covered);
            if (IsMendingNear(place)) StopMending();
            foreach (int cost in picture.Draw(view, picture.ShownLight(toMap), madeOf!, place, inside)) left -= cost;
            ghosts.RemoveAll(ghost => place.Holds(ghost.Covered));
        }
        return left;
    }

    private bool IsMendingNear(Frame place) => mending != null && place.Grown(madeOf!, 2 * RestingPicture.RIM).Meets(mending.Place.Seen);

    private void BeginMending(View view, in Matrix4x4 toMap, bool letsIn)
    {
        if (inside.Count == 0)
        {
            shadowChanges = set.Shadow.Changes;
            picture.Clear(madeOf!);
            picture.AddShadows(toMap, coming);
        }
        var place = outdated;
        foreach (var sleeper in coming) place = place.With(sleeper.Place);
        outdated = Place.None;
        // Those who have left come first.
        if (letsIn && place.IsEmpty) place = LetIn(view, toMap);
        if (place.IsEmpty) return;
        tray.Take(this);
        mending = new(place, picture.Draw(view, picture.Light(toMap), madeOf!, place.Seen, [.. inside, .. coming]).GetEnumerator());
    }

    private void EndMending(Place place)
    {
        picture.TakeShadows(place.Dark);
        mending = null;
        if (coming.Count == 0) return;
        foreach (var sleeper in coming) sleeper.Model.Repose!.Enter(this, Rest.IsSeen);
        inside.AddRange(coming);
        coming.Clear();
        madeAt = gpu.Pictures;
    }

    private void StopMending()
    {
        if (mending == null) return;
        outdated = outdated.With(mending.Place);
        mending = null;
    }

    /// <summary>The first who waits comes in, and with him all whose place is made anew for him anyway. Behind the curtain many come at once.</summary>
    private Place LetIn(View view, in Matrix4x4 toMap)
    {
        int triangles = 0, most = isHidden ? trianglesAtOnce : hasMore ? trianglesInPlay : 0, before = coming.Count;
        var place = Place.None;
        hasMore = false;
        foreach (var model in ready)
        {
            var newcomer = Sleeper.Lay(model, view, toMap, madeOf!, picture.Shadow);
            if (triangles > most && !place.Seen.Holds(newcomer.Place.Seen))
            {
                hasMore = true;
                continue;
            }
            triangles += model.Mesh!.Indices.Length / 3;
            coming.Add(newcomer);
            model.Repose!.Enter(this, Rest.Begins);
            place = place.With(newcomer.Place);
        }
        picture.AddShadows(toMap, coming[before..]);
        return place;
    }

    /// <summary>Large plates take long to make: whoever has time does so beforehand, one after the other.</summary>
    public IEnumerable<bool> TakeRoom() => picture.TakeRoom(album.Top!.Plate);

    public void Dispose()
    {
        Wake();
        picture.Dispose();
    }
}
