using System.Diagnostics;
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>What the graphics card keeps for one scene: its set, the set's shadows and, at low quality, the set's picture with depth.</summary>
internal sealed class SceneShow(Gpu gpu, Painter painter, Scene scene, StillSet set) : IDisposable
{
    private const ClearBufferMask colour = ClearBufferMask.ColorBufferBit, depth = ClearBufferMask.DepthBufferBit;

    /// <summary>The kept picture is a little larger than the screen, so that a shake shows no edge.</summary>
    private const float margin = .03f;

    /// <summary>So many pictures from other places are kept.</summary>
    private const int mostElsewhere = 2;

    private static readonly Viewpoint nowhere = new(new(float.NaN), default, 1);

    /// <summary>A kept picture: from where and in which light it shows the set.</summary>
    /// <param name="Gone">How many things had left the set by then.</param>
    /// <param name="IsSketch">Taken in a moment, until the proper one is finished.</param>
    private sealed record Print(Plate Plate, Viewpoint Eye, Mood Light, int Gone, bool IsSketch = false);

    private readonly CastList special = new(gpu);
    private Plate? setShadow;
    private Vector3 shadowCentre = new(float.NaN);
    private (Vector3 Sun, float Reach) shadowLight;
    private Print? film;
    private Viewpoint wantedEye = nowhere, shootingEye = nowhere;
    private IEnumerator<bool>? shooting;
    private Plate? nextFilm;
    private long quietSince;

    /// <summary>
    /// The same picture in the other lights that the scene knows, and those from where the eye has rested before: whoever lights a candle there
    /// or comes back waits for nothing.
    /// </summary>
    private readonly List<Print> others = [];
    private Mood? firstLight, shootingLight;
    private bool isShootingAhead;

    /// <summary>The eye has travelled away: until it stands where the picture was made, one would see near things jump against far ones.</summary>
    private bool hasLeft;

    public Scene Scene => scene;
    public RestingCast Resting => resting ??= new(gpu, painter, this);
    private RestingCast? resting;
    public StillSet Set => set;
    public Plate? KeptPicture => film?.Plate;

    /// <summary>Where the record of the set itself lies in this picture.</summary>
    public int Record { get; private set; }
    public Plate SetShadow => setShadow!;
    public int ShadowChanges { get; private set; }
    public bool IsShooting => shooting != null;
    /// <summary>Its picture is not only wanted, but begun.</summary>
    public bool IsAtWork { get; private set; }

    /// <summary>What is being photographed is not what is seen now: it can wait until the eye comes back, or rests elsewhere.</summary>
    public bool IsEyeAway { get; private set; }

    /// <summary>Nobody can rest in a picture that is soon replaced.</summary>
    public bool HasSketch => film is { IsSketch: true };

    public bool HasBegun => shooting != null || film != null;

    /// <summary>The special pieces of the set take part in each picture's records.</summary>
    public void Send()
    {
        special.Clear();
        foreach (var renderer in set.Special) special.Add(renderer);
        special.Send();
        Record = gpu.Things.Add(still);
    }

    private readonly List<Vector4> still =
        [new(1, 0, 0, 0), new(0, 1, 0, 0), new(0, 0, 1, 0), Vector4.One, new(1, 1, 0, 0), new(1, 1, 0, 0), default, new(1, 1, 1, 0)];

    public void HandleSetChanged()
    {
        shadowCentre = new(float.NaN);
        ForgetOthers();
        if (set.Mesh != null && gpu.Has(set.Mesh))
            foreach (var stretch in set.Emptied) gpu.MeshOf(set.Mesh).Replace(set.Mesh.Indices.AsSpan(stretch), at: stretch.Start.Value);
        set.Emptied.Clear();
    }

    /// <summary>The light falls from where it did, unless the eye has wandered off; then the set's shadows are drawn anew.</summary>
    public void CastSetShadow(View view, int size)
    {
        bool isNear = Vector3.Distance(shadowCentre, view.Focus) < view.Reach * .25f;
        if (isNear && setShadow!.Width == size && shadowLight == (view.Sun, view.Reach))
        {
            view.ShadowCentre = shadowCentre;
            return;
        }
        if (setShadow?.Width != size)
        {
            setShadow?.Dispose();
            setShadow = new(gpu.Gl, size, size, colour: false, compare: true);
        }
        view.ShadowCentre = shadowCentre = view.Focus;
        shadowLight = (view.Sun, view.Reach);
        ShadowChanges++;
        DrawSetShadow(view, setShadow);
    }

    private void DrawSetShadow(View view, Plate plate, int portion = 0, int portions = 1)
    {
        plate.Bind();
        gpu.Mix(Blending.None);
        gpu.Gl.Enable(EnableCap.DepthTest);
        if (portion == 0) gpu.Gl.Clear(depth);
        painter.DrawSetShadow(view, set, Record, portion, portions);
        if (portion == portions - 1) painter.DrawDepths(view, special);
    }

    public void DrawSet(View view, int from = 0, int to = StillSet.COLUMNS + 1)
    {
        painter.DrawSet(view, set, Record, from, to);
        if (special.Batches.Count > 0) painter.DrawModels(view, special);
    }

    /// <summary>Whether the kept picture can stand for the set, seen from here; if not, a new one is begun as soon as the eye rests.</summary>
    public bool HasFilm(View view, Plate stage)
    {
        Return(view.Eye);
        bool isQuiet = gpu.Pictures - quietSince > 3 && IsSame(view.Eye, wantedEye);
        if (isQuiet && (film == null || hasLeft && !IsSame(view.Eye, film.Eye))) Sketch(view, stage);
        bool isRight = film is { IsSketch: false } && film.Gone == set.Gone.Count && film.Light == scene.Mood && IsAsLarge(film.Plate, FilmSize(stage));
        bool isSame = film != null && IsSame(view.Eye, film.Eye);
        if (!IsSame(view.Eye, wantedEye)) (wantedEye, quietSince) = (view.Eye, gpu.Pictures);
        IsEyeAway = shooting != null && film != null && !IsSame(view.Eye, shootingEye);
        if (IsEyeAway && gpu.Pictures - quietSince > 20) GiveUpShooting();
        // A shake comes back: only an eye that has come to rest elsewhere is worth another picture.
        if ((!isRight || !isSame) && (film == null || !isRight && isSame || gpu.Pictures - quietSince > 20)) Begin(view, stage);
        else if (isRight && isSame && shooting == null && NextLight() is { } light) Begin(view, stage, light);
        hasLeft = !isSame && (hasLeft || !IsNear(view.Eye));
        return film != null && film.Plate.Width == FilmSize(stage).Width && !hasLeft;
    }

    private static bool IsAsLarge(Plate plate, (int Width, int Height) size) => (plate.Width, plate.Height) == size;

    /// <summary>Before anything is drawn: figures and scenery change together.</summary>
    public void FollowLight()
    {
        if (film == null || film.Light == scene.Mood || others.Find(print => print.Light == scene.Mood && IsSame(print.Eye, film.Eye)) is not { } other) return;
        others.Remove(other);
        Keep(other);
    }

    /// <summary>Where the eye has rested before there may still be a picture.</summary>
    private void Return(Viewpoint eye)
    {
        if (film == null || IsSame(eye, film.Eye)) return;
        // Counted, since it is asked for every picture and must leave no garbage behind.
        for (int i = 0; i < others.Count; i++)
        {
            var other = others[i];
            if (!IsSame(other.Eye, eye) || other.Light != scene.Mood) continue;
            others.RemoveAt(i);
            Keep(other);
            return;
        }
    }

    /// <summary>
    /// Where the eye comes to rest the set is drawn once as it was drawn on the way: until the proper picture is finished, that one is copied.
    /// </summary>
    private void Sketch(View seen, Plate stage)
    {
        var level = DrawingLevel.Of(Quality.Level);
        var (width, height) = FilmSize(stage);
        var plate = new Plate(gpu.Gl, width, height);
        var view = FilmView(seen, seen.Eye, stage, scene.Mood);
        gpu.Things.Clear();
        Send();
        gpu.Things.Send();
        CastSetShadow(view, level.ShadowSize);
        (painter.Shadow, painter.SetShadow, painter.ShadowReads) = (setShadow, setShadow, level.ShadowReads);
        (painter.LightsCorners, painter.IsForKeeping) = (level.LightsCorners, true);
        painter.Turn();
        plate.Bind();
        gpu.Mix(Blending.None);
        gpu.Gl.Clear(Plate.DEPTH_AND_STENCIL);
        painter.FillWithSky(view);
        DrawSet(view);
        painter.IsForKeeping = false;
        Keep(new(plate, seen.Eye, scene.Mood, set.Gone.Count, IsSketch: true));
    }

    /// <summary>Of the lights that the scene is known to have, the first that there is no picture in.</summary>
    private Mood? NextLight()
    {
        if (scene.LaterMoods.Count == 0) return null;
        foreach (var light in scene.LaterMoods)
            if (IsMissing(light)) return light;
        return IsMissing(firstLight!) ? firstLight : null;

        bool IsMissing(Mood light) => light != film!.Light && !others.Exists(print => print.Light == light && IsSame(print.Eye, film.Eye));
    }

    /// <summary>Puts another picture in the place of the film, which may soon be wanted again.</summary>
    private void Keep(Print print)
    {
        var last = film;
        film = print;
        firstLight ??= print.Light;
        if (last != null) others.Add(last);
        // What was seen last is the most likely to be wanted again.
        int elsewhere = 0;
        for (int i = others.Count - 1; i >= 0; i--)
        {
            var other = others[i];
            bool isHere = IsSame(other.Eye, print.Eye), isInThisLight = other.Light == print.Light;
            bool isUseful = !other.IsSketch && other.Gone == set.Gone.Count && IsAsLarge(other.Plate, (print.Plate.Width, print.Plate.Height))
                && (isHere ? !isInThisLight && (other.Light == firstLight || scene.LaterMoods.Contains(other.Light))
                    : isInThisLight && ++elsewhere <= mostElsewhere);
            if (isUseful) continue;
            other.Plate.Dispose();
            others.RemoveAt(i);
        }
    }

    private void ForgetOthers()
    {
        foreach (var print in others) print.Plate.Dispose();
        others.Clear();
        if (isShootingAhead) GiveUpShooting();
    }

    private void GiveUpShooting()
    {
        shooting?.Dispose();
        nextFilm?.Dispose();
        (shooting, nextFilm, IsAtWork, IsEyeAway, isShootingAhead) = (null, null, false, false, false);
    }

    /// <summary>The light in which the set is seen from there.</summary>
    public Mood MoodFrom(Viewpoint eye) => film != null && (IsSame(eye, film.Eye) || !hasLeft && IsNear(eye)) ? film.Light : scene.Mood;

    /// <summary>How the film sees the scene: a little beyond the edges of the screen.</summary>
    public View FilmView(View seen, Plate stage) => FilmView(seen, film!.Eye, stage, film.Light);

    private View FilmView(View seen, Viewpoint eye, Plate stage, Mood light)
    {
        var (width, height) = FilmSize(stage);
        var view = new View(scene, eye, seen.Near, seen.Far, seen.Aspect, seen.Mask,
            mood: light) { Share = new(stage.Width / (float)width, stage.Height / (float)height) };
        view.ToPicture *= Matrix4x4.CreateScale(view.Share.X, view.Share.Y, 1);
        return view;
    }

    /// <summary>Lets what rests into the picture, and out of it what has moved.</summary>
    public void RefreshResting(View view, Plate stage, Plate small, Plate fresh, DrawingLevel level) =>
        Resting.Refresh(view, stage, small, fresh, level);

    /// <summary>Works on the kept picture for so long; true when there is nothing left to do.</summary>
    public bool Work(double milliseconds)
    {
        if (shooting == null) return true;
        var clock = Stopwatch.StartNew();
        int taps = painter.ShadowReads;
        var (shadow, before) = (painter.Shadow, painter.SetShadow);
        bool isOver = false;
        IsAtWork = painter.IsForKeeping = true;
        while (!isOver && clock.Elapsed.TotalMilliseconds < milliseconds)
        {
            isOver = !shooting.MoveNext();
            if (gpu.IsSoftware) gpu.Gl.Finish();
        }
        if (isOver) (shooting, IsAtWork, isShootingAhead) = (null, false, false);
        painter.IsForKeeping = false;
        gpu.Gl.Disable(EnableCap.ScissorTest);
        (painter.Shadow, painter.SetShadow, painter.ShadowReads) = (shadow, before, taps);
        painter.Turn();
        return isOver;
    }

    /// <summary>Begins the kept picture, unless it is being made. One that is made ahead in another light gives way to it.</summary>
    public void Begin(View view, Plate stage) => Begin(view, stage, null);

    private void Begin(View view, Plate stage, Mood? ahead)
    {
        var light = ahead ?? scene.Mood;
        if (isShootingAhead && ahead == null)
        {
            if (shootingLight == light) isShootingAhead = false;
            else GiveUpShooting();
        }
        if (shooting != null) return;
        (isShootingAhead, shootingLight) = (ahead != null, light);
        shooting = Shoot(view.Copy(), stage, light).GetEnumerator();
    }

    /// <summary>How the kept picture lies under the present one, shifted and scaled as the eye has moved since.</summary>
    public Film FilmUnder(View view, Plate stage)
    {
        var (film, filmEye) = ((HasSketch ? null : resting?.Picture) ?? this.film!.Plate, this.film!.Eye);
        Vector2 size = new(stage.Width / (float)film.Width, stage.Height / (float)film.Height), corner = (Vector2.One - size) / 2;
        var toPicture = View.PictureFrom(filmEye, view.Near, view.Far, view.Aspect) * Matrix4x4.CreateScale(size.X, size.Y, 1);
        if (view.Slide == 0 && IsSame(view.Eye, filmEye)) return new(film, toPicture, corner, new(size.X, 0, 0, size.Y));

        // Three corners of what the film shows, as deep as the middle of the scene, and where they are seen now.
        float distance = Vector3.Distance(filmEye.Position, filmEye.FocusNear(scene.Origin)),
            half = MathF.Tan(filmEye.FieldOfView * Motion.DegreesToRadians / 2) * distance;
        Vector2 a = Seen(-1, -1), b = Seen(1, -1), c = Seen(-1, 1), ab = b - a, ac = c - a;
        float area = MathF.Max(1e-4f, ab.X * ac.Y - ab.Y * ac.X);
        // From the screen (-1 to 1) to shares of the screen's part of the film, then of the film.
        Vector2 overX = new Vector2(ac.Y, -ab.Y) / area, overY = new Vector2(-ac.X, ab.X) / area;
        return new(film, toPicture, corner + (overX * (-1 - a.X) + overY * (-1 - a.Y)) * size,
            new(overX * 2 * size, overY.X * 2 * size.X, overY.Y * 2 * size.Y));

        Vector2 Seen(float x, float y)
        {
            var world = filmEye.Position + Vector3.Transform(new Vector3(x * half * view.Aspect, y * half, distance), filmEye.Rotation);
            var p = Vector4.Transform(world, view.ToPicture);
            return new Vector2(p.X, p.Y) / MathF.Max(p.W, .01f);
        }
    }

    /// <summary>Draws the kept picture with its depth.</summary>
    public void ShowFilm(View view, Film film, Plate stage)
    {
        var plate = film.Plate;
        if (IsSame(view.Eye, this.film!.Eye))
        {
            int slide = (int)MathF.Round(view.Slide / 2 * stage.Width), left = Math.Max(0, slide), width = stage.Width - Math.Abs(slide);
            plate.CopyTo(stage, colour | Plate.DEPTH_AND_STENCIL,
                ((plate.Width - stage.Width) / 2 + left - slide, (plate.Height - stage.Height) / 2, width, stage.Height), (left, 0, width, stage.Height));
            stage.Bind();
            return;
        }
        CopyDepth(film, stage);
        view.MeasureFrom(this.film.Eye);
        stage.BindFlat();
        painter.Lay(film);
        stage.Bind();
    }

    /// <summary>
    /// Without a card to write depth takes longer than all else. Piece by piece it can be copied as it lies, and no edge is a whole pixel off.
    /// </summary>
    private static void CopyDepth(Film film, Plate stage)
    {
        const int pieces = 16;
        var plate = film.Plate;
        for (int row = 0; row < pieces; row++)
        {
            for (int column = 0; column < pieces; column++)
            {
                int left = stage.Width * column / pieces, low = stage.Height * row / pieces,
                    width = stage.Width * (column + 1) / pieces - left, height = stage.Height * (row + 1) / pieces - low;
                float x = (left + width / 2f) / stage.Width, y = (low + height / 2f) / stage.Height;
                var middle = (film.Origin + new Vector2(film.Along.X, film.Along.Y) * x + new Vector2(film.Along.Z, film.Along.W) * y)
                    * new Vector2(plate.Width, plate.Height);
                int fromLeft = Math.Clamp((int)MathF.Round(middle.X - width / 2f), 0, plate.Width - width),
                    fromLow = Math.Clamp((int)MathF.Round(middle.Y - height / 2f), 0, plate.Height - height);
                plate.CopyTo(stage, Plate.DEPTH_AND_STENCIL, (fromLeft, fromLow, width, height), (left, low, width, height));
            }
        }
    }

    private bool IsNear(Viewpoint eye) => film is { Eye: var filmEye } && Vector3.Distance(eye.Position, filmEye.Position) < 3
        && Motion.Angle(eye.Rotation, filmEye.Rotation) < 8 && eye.FieldOfView / filmEye.FieldOfView is > .5f and < 1.05f && IsWithinFilm(eye, filmEye);

    /// <summary>A shake and a zoom stay within the kept picture; an eye that travels would soon see its edge.</summary>
    private bool IsWithinFilm(Viewpoint eye, Viewpoint filmEye)
    {
        const float unseen = .04f;
        var way = Vector3.Transform(eye.Position - filmEye.Position, Quaternion.Inverse(filmEye.Rotation));
        float distance = Vector3.Distance(filmEye.Position, filmEye.FocusNear(scene.Origin));
        float room = HalfHeight(filmEye, distance) * (1 + 2 * margin + unseen) - HalfHeight(eye, distance - way.Z);
        return MathF.Abs(way.X) <= room * Screen.Aspect && MathF.Abs(way.Y) <= room;

        static float HalfHeight(Viewpoint eye, float distance) => distance * MathF.Tan(eye.FieldOfView * Motion.DegreesToRadians / 2);
    }

    private static bool IsSame(Viewpoint a, Viewpoint b) =>
        Vector3.Distance(a.Position, b.Position) < .001f && MathF.Abs(Quaternion.Dot(a.Rotation, b.Rotation)) > .999999f
        && MathF.Abs(a.FieldOfView - b.FieldOfView) < .005f;

    public static (int Width, int Height) FilmSize(Plate stage) =>
        (stage.Width + 2 * (int)(stage.Width * margin), stage.Height + 2 * (int)(stage.Height * margin));

    /// <summary>
    /// Draws the set at its best, a column at a time, as if it were photographed. Where only something has left it, the rest of the picture stays.
    /// </summary>
    private IEnumerable<bool> Shoot(View seen, Plate stage, Mood light)
    {
        var gl = gpu.Gl;
        shootingEye = seen.Eye;
        int gone = set.Gone.Count, first = 0, last = StillSet.COLUMNS - 1;
        var level = Quality.Level == 0 ? DrawingLevel.Film with { HasLens = false, ShadowReads = 3 } : DrawingLevel.Film;
        var (width, height) = FilmSize(stage);
        var view = FilmView(seen, seen.Eye, stage, light);
        view.ShadowCentre = view.Focus;
        const int portions = 8, parts = 4;
        using var shadow = gpu.Plates.Lend(level.ShadowSize, level.ShadowSize, colour: false, compare: true);
        yield return false;
        // Several samples for each pixel take much room: there is only ever a strip of them.
        using var raw = gpu.Plates.Lend(Math.Max(PixelOf(1), width - PixelOf(StillSet.COLUMNS - 1)), height, level.Samples);
        yield return false;
        using var sharp = gpu.Plates.Lend(width, height);
        yield return false;
        nextFilm = new(gl, width, height);
        if (film is { IsSketch: false } old && old.Gone < gone && old.Light == light && IsSame(old.Eye, seen.Eye) && IsAsLarge(old.Plate, (width, height)))
        {
            old.Plate.CopyTo(nextFilm, colour | Plate.DEPTH_AND_STENCIL);
            (first, last) = ColumnsOf(set.Gone.GetRange(old.Gone, gone - old.Gone));
        }
        yield return false;

        if (set.Mesh != null)
        {
            var mesh = gpu.MeshOf(set.Mesh);
            yield return false;
            if (set.ArrangeFor(seen.Eye, seen.Aspect)) mesh.Replace(set.Mesh.Indices);
        }
        yield return false;

        for (int portion = 0; portion < portions; portion++)
        {
            Take();
            DrawSetShadow(view, shadow, portion, portions);
            yield return false;
        }

        // Each shader is made when it is first drawn with: one after the other.
        Aim(0);
        painter.FillWithSky(view);
        yield return false;
        Aim(0);
        painter.DrawSet(view, set, Record, 0, 0);
        yield return false;

        // What is soft takes some of its colour from beside it.
        for (int column = Math.Max(0, first - 1); column <= Math.Min(last + 1, StillSet.COLUMNS - 1); column++)
        {
            int from = PixelOf(column), to = PixelOf(column + 1);
            // From the lowest part of it to the highest.
            for (int part = 0; part < parts; part++)
            {
                Aim(from);
                gpu.KeepTo((0, height * part / parts, to - from, height * (part + 1) / parts - height * part / parts));
                gl.Clear(depth);
                painter.FillWithSky(view);
                // A triangle lies in the column where it begins and reaches into the next one at most.
                painter.DrawSet(view, set, Record, Math.Max(0, column - 1), Math.Min(column + 1, StillSet.COLUMNS - 1));
                if (special.Batches.Count > 0) painter.DrawModels(view, special);
                gl.Disable(EnableCap.ScissorTest);
                yield return false;
            }
            raw.CopyTo(sharp, colour, (0, 0, to - from, height), (from, 0, to - from, height));
            yield return false;
            raw.CopyTo(sharp, depth, (0, 0, to - from, height), (from, 0, to - from, height));
            yield return false;
        }

        if (level.HasLens)
        {
            using Plate soft = gpu.Plates.Lend(width / 2, height / 2, depth: false), softer = gpu.Plates.Lend(width / 2, height / 2, depth: false);
            soft.Bind();
            painter.Blur(view, sharp.Colour, sharp.Depth, new(1.6f / soft.Width, 0));
            yield return false;
            // This way takes longer: first the lower half, then the upper.
            for (int half = 0; half < 2; half++)
            {
                softer.Bind();
                gl.Enable(EnableCap.ScissorTest);
                gl.Scissor(0, half * softer.Height / 2, (uint)softer.Width, (uint)(softer.Height + 1) / 2);
                painter.Blur(view, soft.Colour, sharp.Depth, new(0, 1.6f / soft.Height));
                gl.Disable(EnableCap.ScissorTest);
                yield return false;
            }
            Develop(softer.Colour);
        }
        else Develop(0);
        sharp.CopyTo(nextFilm, Plate.DEPTH_AND_STENCIL, Taken(), Taken());
        var print = new Print(nextFilm, seen.Eye, light, gone);
        nextFilm = null;
        if (isShootingAhead) others.Add(print);
        else Keep(print);
        if (setShadow != null) yield break;

        // Whoever comes here next needs the set's shadows at once.
        yield return false;
        var playing = DrawingLevel.Of(Quality.Level);
        setShadow = new(gl, playing.ShadowSize, playing.ShadowSize, colour: false, compare: true);
        yield return false;
        for (int portion = 0; portion < portions; portion++)
        {
            Take();
            DrawSetShadow(view, setShadow, portion, portions);
            yield return false;
        }
        (shadowCentre, shadowLight) = (view.Focus, (view.Sun, view.Reach));
        if (playing.Samples > 1) yield break;
        foreach (bool _ in Resting.TakeRoom(print.Plate, playing)) yield return false;

        // Columns count over the screen; the film has a little more at both sides, which goes with the outer ones. Many edges lie exactly in the
        // middle of a scene; where a column ends there too, some drivers lose a line of samples.
        int PixelOf(int column) => column == 0 ? 0 : column == StillSet.COLUMNS ? width
            : (width - stage.Width) / 2 + stage.Width * column / StillSet.COLUMNS + 5;

        (int X, int Y, int Width, int Height) Taken() => (PixelOf(first), 0, PixelOf(last + 1) - PixelOf(first), height);

        void Develop(uint soft)
        {
            nextFilm!.Bind();
            gpu.KeepTo(Taken());
            painter.Develop(view, sharp, soft);
            gl.Disable(EnableCap.ScissorTest);
        }

        // Those that show these things or their shadows, which are soft at their edges.
        (int First, int Last) ColumnsOf(List<Bounds> things)
        {
            var frame = Frame.None;
            foreach (var thing in things)
            {
                frame = frame.With(view.PlaceOf(thing));
                for (int i = 0; i < View.SHADOWS; i++) frame = frame.With(view.PlaceOf(view.ShadowOf(thing, i)));
            }
            return (Math.Max(0, ColumnAt(frame.Least.X) - 1), Math.Min(ColumnAt(frame.Most.X) + 1, StillSet.COLUMNS - 1));
        }

        int ColumnAt(float x) => (int)(Math.Clamp((x - .5f) / view.Share.X + .5f, 0, .999f) * StillSet.COLUMNS);

        void Aim(int from)
        {
            Take();
            raw.Bind();
            gl.Viewport(-from, 0, (uint)width, (uint)height);
        }

        void Take()
        {
            gpu.Things.Clear();
            Send();
            gpu.Things.Send();
            painter.Shadow = shadow;
            painter.SetShadow = shadow;
            painter.ShadowReads = level.ShadowReads;
            painter.LightsCorners = false;
            painter.Turn();
            // What was drawn since the last column may have left the depth locked, and then it would not be cleared.
            gpu.Mix(Blending.None);
        }
    }

    public void Dispose()
    {
        shooting?.Dispose();
        resting?.Dispose();
        setShadow?.Dispose();
        film?.Plate.Dispose();
        nextFilm?.Dispose();
        foreach (var print in others) print.Plate.Dispose();
        if (set.Mesh != null) gpu.Forget(set.Mesh);
    }
}

/// <summary>
/// A kept picture, how it saw the world, and which part of it lies under the present one: its lower left and the ways along the lower and the
/// left side.
/// </summary>
internal readonly record struct Film(Plate Plate, Matrix4x4 ToPicture, Vector2 Origin, Vector4 Along);
