using Silk.NET.OpenGL;

namespace Diorama;

// From the back to the front: sky, set, cast, flat things, darkness, overlays, interface, and what stands before that.
internal sealed partial class Stage
{
    private const ClearBufferMask colour = ClearBufferMask.ColorBufferBit, depth = ClearBufferMask.DepthBufferBit;

    /// <summary>What a picture may take, in milliseconds, before it is late; and the work on kept pictures that goes on even then.</summary>
    private const double bearable = 13, leastWork = 1;

    /// <summary>How much of its width and height a picture keeps that is drawn in haste.</summary>
    private const float hasty = .75f;

    private readonly List<Overlay> overlays = [];
    private readonly List<Camera> photographers = [];
    private readonly Fields edges = new();
    private bool hasMasks;
    private long nextRehearsal, lastRehearsal;
    private int rehearsalsLeft;
    private Scene? waking;
    private Company company = null!;
    private FlatList flats = null!;
    private Plate? stage, sharp, soft, softer, fresh, shadow;

    /// <summary>Draws all that there is to see into a part of a plate.</summary>
    private void Paint(Plate target, (int X, int Y, int Width, int Height) where)
    {
        var level = DrawingLevel.Of(Quality.Level);
        PrepareStage(where.Width, where.Height);
        WatchSets();
        edges.Clear();
        bool isCovered = IsCovered, isRehearsal = false, isWaking = waking != null;
        // To wake takes a scene as long as a picture may: only the next one shows it.
        if (waking is { IsAwake: true }) (waking, rehearsalsLeft, lastRehearsal) = (null, 2, gpu.Pictures + 40);
        // What nobody sees is drawn now and then, so that it is ready when the curtain opens.
        if (isCovered && (isWaking || IsRehearsed && gpu.Pictures < nextRehearsal)) DrawOn(target, where);
        else
        {
            ShowStage(target, where, level);
            nextRehearsal = gpu.Pictures + 5;
            if (rehearsalsLeft > 0 && !painter.HasLeftOut && !shows.Values.Any(static show => show.Resting.HasGrown)) rehearsalsLeft--;
            isRehearsal = isCovered && !painter.HasLeftOut;
        }

        PictureCost.Tell("laying");
        gpu.Gl.Disable(EnableCap.DepthTest);
        gpu.HidesBacks = false;
        DrawOverlays(overInterface: false);
        flats.DrawInterface(Game.Module<Interfaces>());
        if (!isCovered) PaintOverInterface(target, where, level);
        else if (isRehearsal)
        {
            painter.Rehearse(milliseconds: 15);
            PaintOverInterface(target, where, level);
            painter.Play();
            DrawOn(target, where);
        }
        DrawOverlays(overInterface: true);
        gpu.HidesBacks = true;
        gpu.Gl.Enable(EnableCap.DepthTest);
        gpu.Gl.Disable(EnableCap.ScissorTest);

        PictureCost.Tell("interface");

        if (NextToShoot() is not { Scene.IsAwake: true } show) return;
        double left = bearable - (clock.Elapsed.TotalMilliseconds - begun);
        show.Work(Math.Max(leastWork, left));
        PictureCost.Tell("keeping");
    }

    /// <summary>Whose kept picture is being made, or else is wanted. Scenes that have not woken yet are worked on while they are prepared.</summary>
    private SceneShow? NextToShoot()
    {
        SceneShow? next = null;
        foreach (var show in shows.Values)
        {
            if (show.IsEyeAway) continue;
            if (show.IsAtWork) return show;
            if (show.IsShooting && show.Scene.IsAwake) next ??= show;
        }
        return next;
    }

    private static bool IsCovered => Interfaces.CoverAll;

    /// <summary>Behind the curtain all is drawn as if it were seen, so that it is ready, but hardly a pixel of it.</summary>
    private void KeepToCorner()
    {
        gpu.Gl.Enable(EnableCap.ScissorTest);
        gpu.Gl.Scissor(0, 0, 4, 4);
    }

    /// <summary>The interface lies on the target itself, so that it is as fine as the window.</summary>
    private void DrawOn(Plate target, (int X, int Y, int Width, int Height) where)
    {
        target.Bind();
        gpu.Gl.Viewport(where.X, where.Y, (uint)where.Width, (uint)where.Height);
        gpu.Gl.Enable(EnableCap.ScissorTest);
        gpu.Gl.Scissor(where.X, where.Y, (uint)where.Width, (uint)where.Height);
    }

    private void ShowStage(Plate target, (int X, int Y, int Width, int Height) where, DrawingLevel level)
    {
        DrawForOthers(level);
        PictureCost.Tell("cameras");
        Views();
        KeepOldLight();
        foreach (var view in views)
        {
            PaintView(view, level, stage!, Camera.Main.Sky);
            edges.Add(company.Covered);
        }
        if (shared != null)
        {
            PaintShared(shared);
            edges.Add(company.Covered);
        }
        foreach (var view in views) Darken(view, stage!);
        TakeNewTone(views[0]);
        DissolveOldLight();
        if (!level.KeepsSet) edges.Add(Vector2.Zero, Vector2.One);
        if (views.Count > 1) flats.DrawPost(views[1].Slide / 2);
        gpu.Mix(Blending.None);
        bool isSameSize = (where.Width, where.Height) == (stage!.Width, stage.Height);
        if (stage.Samples > 1 && isSameSize)
        {
            stage.CopyTo(target, colour, (0, 0, stage.Width, stage.Height), where);
            DrawOn(target, where);
        }
        else
        {
            // Several samples for each pixel cannot be enlarged.
            if (stage.Samples > 1) stage.CopyTo(Sharp, colour);
            DrawOn(target, where);
            if (IsCovered) KeepToCorner();
            if (stage.Share < 1) painter.Enlarge(stage);
            else painter.Lay(stage.Samples > 1 ? Sharp : stage, isSameSize);
        }
        if (level.SmoothsEdges && hasTime && stage.Share == 1) painter.Smooth(stage, edges);
        if (IsCovered) DrawOn(target, where);
    }

    private void PrepareStage(int width, int height)
    {
        var level = DrawingLevel.Of(Quality.Level);
        // Without a graphics card a large window shows a smaller picture, enlarged.
        float scale = gpu.IsSoftware && level.KeepsSet ? Math.Min(1, 720f / height) : 1;
        (width, height) = (Math.Max(16, (int)MathF.Round(width * scale)), Math.Max(16, (int)MathF.Round(height * scale)));
        if (stage?.Width == width && stage.Height == height && stage.Samples == level.Samples && shadow!.Width == level.ShadowSize) return;
        DisposePlates();
        stage = new(gpu.Gl, width, height, level.Samples);
        shadow = new(gpu.Gl, level.ShadowSize, level.ShadowSize, colour: false, compare: true);
    }

    /// <summary>Copies of the picture for passes that read it; many scenes never need them.</summary>
    private Plate Sharp => sharp ??= new(gpu.Gl, stage!.Width, stage.Height);

    private Plate Soft => soft ??= new(gpu.Gl, stage!.Width / 2, stage.Height / 2, depth: false);

    /// <summary>Room to mend the kept pictures of all scenes.</summary>
    private Plate Fresh
    {
        get
        {
            var (width, height) = SceneShow.FilmSize(stage!);
            return fresh ??= new(gpu.Gl, width, height);
        }
    }

    private void DisposePlates()
    {
        StopDissolving();
        foreach (var plate in new[] { stage, sharp, soft, softer, fresh, shadow }) plate?.Dispose();
        stage = sharp = soft = softer = fresh = shadow = null;
    }

    private View ViewFrom(Scene scene, Viewpoint eye, float slide = 0, bool hasOwn = true, bool hasShared = true)
    {
        // By whole pixels: then the kept picture can be copied as it is.
        slide = MathF.Round(slide / 2 * stage!.Width) / stage.Width * 2;
        var view = viewStore.Lend(scene, eye, Camera.Main.Near, Camera.Main.Far, Screen.Aspect, Camera.Main.Mask, slide, MoodOf(scene, eye));
        (view.HasOwn, view.HasShared) = (hasOwn, hasShared);
        return view;
    }

    /// <summary>
    /// While the set's picture is made anew in another light, all keep the old one: figures and scenery change together. Before a sky of the
    /// camera's own no picture is kept.
    /// </summary>
    private Mood MoodOf(Scene scene, Viewpoint eye) =>
        DrawingLevel.Of(Quality.Level).KeepsSet && Camera.Main.Sky == null && shows.TryGetValue(scene, out var show) ? show.MoodFrom(eye) : scene.Mood;

    private void WatchSets()
    {
        foreach (var show in shows.Values)
        {
            if (!show.Scene.IsAwake) continue;
            if (show.Set.LetGo()) show.HandleSetChanged();
            show.FollowLight();
        }
    }

    /// <summary>While the eye travels, and no kept picture can stand for the set, nobody counts pixels; but everybody sees it stutter.</summary>
    private bool MayHurry(View view, DrawingLevel level) =>
        hurries && gpu.IsSoftware && level is { KeepsSet: true, Samples: 1 } && views.Count == 1 && !IsCovered && view.Mood.Water == null;

    private void PaintView(View view, DrawingLevel level, Plate canvas, Material? sky)
    {
        var gl = gpu.Gl;
        shows.TryGetValue(view.Scene, out var show);
        if (show?.Set.IsEmpty == true || (view.Mask & 1 << Layers.Default) == 0) show = null;
        bool hasFilm = show != null && canvas == stage && level.KeepsSet && sky == null && show.HasFilm(view, canvas);
        bool isHidden = canvas == stage && IsCovered;
        if (canvas == stage) stage!.Share = show != null && !hasFilm && MayHurry(view, level) ? hasty : 1;
        var resting = hasFilm && level.Samples == 1 && !show!.HasSketch && !(isHidden && painter.HasLeftOut) ? show!.Resting : null;
        Gather(view, show, resting, level, isForPlayer: canvas == stage);
        var cast = company.Cast;

        // The set's shadows, then those of all that moves.
        painter.Turn();
        gl.Enable(EnableCap.DepthTest);
        gpu.Mix(Blending.None);
        if (show != null)
        {
            show.CastSetShadow(view, shadow!.Width);
            if (!isHidden) (resting?.Shadow ?? show.SetShadow).CopyTo(shadow, depth);
            shadow.Bind();
        }
        else
        {
            view.ShadowCentre = view.Focus;
            shadow!.Bind();
            gl.Clear(depth);
        }
        if (isHidden)
        {
            // Many shaders are made when they are first drawn with: behind the curtain only a few for each picture.
            KeepToCorner();
            painter.Rehearse(milliseconds: 15);
        }
        painter.DrawDepths(view, cast);
        painter.DrawDepths(view, company.Shades);
        PictureCost.Tell("shadows");
        (painter.Shadow, painter.SetShadow, painter.ShadowReads) = (shadow, resting?.ShownShadow ?? show?.SetShadow ?? shadow, level.ShadowReads);

        painter.LightsCorners = level.LightsCorners;

        var film = hasFilm ? show!.FilmUnder(view, canvas) : default;
        if (hasFilm) painter.FindShadows(view, film, company.Shaded, Soft, hasTime);

        canvas.Bind();
        KeepToPart(view, canvas);
        if (hasFilm)
        {
            if (!isHidden) show!.ShowFilm(view, film, canvas);
            canvas.BindFlat();
            painter.Lay(Soft, company.Shaded, Blending.Multiply);
            canvas.Bind();
        }
        else
        {
            gl.Clear(depth | ClearBufferMask.StencilBufferBit);
            painter.FillWithSky(view, sky);
            // Where the processor lights every pixel, light falls only on what is seen: first it is found out how far away that is.
            if (show != null && gpu.IsSoftware && !level.LightsCorners) painter.DrawSetDepth(view, show.Set, show.Record);
            show?.DrawSet(view);
        }
        PictureCost.Tell(hasFilm ? "kept set" : "set");
        if (view.Mood.Water != null && canvas == stage) MirrorBank(view, film);
        painter.DrawContacts(view, company.Standing);
        painter.DrawModels(view, cast);
        PictureCost.Tell("cast");
        if (view.Mood.Water != null && canvas == stage) MirrorCast(view);
        painter.DrawHalos(view);
        if (!level.KeepsSet && canvas == stage) Develop(view, level);
        if (show == null && cast.Batches.Count == 0 && !hasMasks && canvas.Samples == 1)
        {
            // Only flat things, from back to front: nobody asks how deep they lie.
            canvas.BindFlat();
            KeepToPart(view, canvas);
        }
        flats.Draw(view, Game.Module<Sight>().Renderers, cast, canvas == stage ? isBehindInterface : isIn,
            lens: canvas == stage && canvas.Samples == 1 ? canvas : null);
        PictureCost.Tell("flat things");
        painter.Play();
        gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>Sorts all that moves and lies in this view.</summary>
    private void Gather(View view, SceneShow? show, RestingCast? resting, DrawingLevel level, bool isForPlayer)
    {
        hasMasks = false;
        company.Clear(view);
        Watch(view);
        resting?.Begin(isForPlayer && IsCovered);
        foreach (var renderer in Game.Module<Sight>().Renderers)
        {
            if (renderer is MeshRenderer { IsInSet: false } model)
            {
                if (!isIn(model)) continue;
                if (isForPlayer && IsOverInterface(model))
                {
                    model.RestsIn = null;
                    company.AddShade(model);
                }
                else if (resting?.Shows(model) != true && view.Sees(model.Bounds, around: 4)) company.Add(model);
            }
            else if (renderer is SpriteMask or SpriteRenderer { Masking: not Masking.None }) hasMasks = true;
            else if (renderer is ParticleSystem { Mesh: not null } system && isIn(system) && !(isForPlayer && IsOverInterface(system)))
                company.Cast.Add(system);
        }
        company.LineUp();
        PictureCost.Tell("sorting");
        if (resting != null) show!.RefreshResting(view, stage!, Soft, Fresh, level);
        PictureCost.Tell("resting cast");
        gpu.Things.Clear();
        company.Send();
        show?.Send();
        gpu.Things.Send();
    }

    // The same two questions for every picture, about the view that is being painted.
    private readonly Func<Renderer, bool> isIn, isBehindInterface;
    private View? watched;

    public Stage()
    {
        isIn = thing => IsIn(watched!, thing);
        isBehindInterface = thing => !IsOverInterface(thing) && IsIn(watched!, thing);
    }

    private void Watch(View view) => watched = view;

    /// <summary>What stands in the scene that is seen, or in one that has no set of its own, such as the permanent one.</summary>
    private bool IsIn(View view, Renderer renderer) =>
        (view.Mask & 1 << renderer.Transform.Layer) != 0
        && (!shows.TryGetValue(renderer.Scene, out var other) || other.Set.IsEmpty ? view.HasShared || renderer.Scene == view.Scene
            : view.HasOwn && renderer.Scene == view.Scene);

    private static bool IsOverInterface(Renderer thing) => thing.Transform.Layer == Layers.OverInterface;

    /// <param name="film">The kept picture under this one; without it what was drawn so far is mirrored.</param>
    private void MirrorBank(View view, Film film)
    {
        var (water, origin) = (view.Mood.Water!, view.Scene.Origin);
        if (film.Plate == null) film = CopyOfStage(colour);
        painter.Mirror(view, film, new(origin.X + water.Left, origin.Z + water.Back, origin.X + water.Right, origin.Z + water.Back - 11),
            origin.Z + water.Back, onlyWhatStands: false);
    }

    private void MirrorCast(View view)
    {
        if (company.Floating.Count == 0) return;
        var seen = CopyOfStage(colour | Plate.DEPTH_AND_STENCIL);
        foreach (var thing in company.Floating)
        {
            var place = thing.Transform.Position;
            painter.Mirror(view, seen, new(place.X - thing.MirrorWidth, place.Z, place.X + thing.MirrorWidth, place.Z - 3.5f), place.Z, onlyWhatStands: true);
        }
    }

    private Film CopyOfStage(ClearBufferMask what)
    {
        stage!.CopyTo(Sharp, what);
        stage.Bind();
        return new(Sharp, default, Vector2.Zero, new(1, 0, 0, 1));
    }

    private void Develop(View view, DrawingLevel level)
    {
        stage!.CopyTo(Sharp, colour | depth);
        if (level.HasLens)
        {
            softer ??= new(gpu.Gl, stage.Width / 2, stage.Height / 2, depth: false);
            gpu.Gl.Disable(EnableCap.ScissorTest);
            Soft.Bind();
            painter.Blur(view, Sharp.Colour, Sharp.Depth, new(1.6f / Soft.Width, 0));
            softer.Bind();
            painter.Blur(view, Soft.Colour, Sharp.Depth, new(0, 1.6f / Soft.Height));
        }
        stage.Bind();
        if (view.Slide != 0) gpu.Gl.Enable(EnableCap.ScissorTest);
        painter.Develop(view, Sharp, level.HasLens ? softer!.Colour : 0);
    }

    /// <summary>Cameras that draw pictures for other things to show, in their order. They see the real set.</summary>
    private void DrawForOthers(DrawingLevel level)
    {
        var sight = Game.Module<Sight>();
        photographers.Clear();
        foreach (var camera in sight.Asked)
            if (camera.Exists()) photographers.Add(camera);
        sight.Asked.Clear();
        foreach (var camera in sight.Cameras)
            if (camera is { Target: not null, IsOnDemand: false, IsAsked: false }) photographers.Add(camera);
        if (photographers.Count > 1) photographers.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.number.CompareTo(b.number));
        foreach (var camera in photographers)
        {
            camera.TellDrawn();
            var target = camera.Target!;
            // Without a graphics card it is no finer than the window can show it.
            float scale = gpu.IsSoftware ? Math.Min(1, GlyphPages.Fineness) : 1;
            if (target.Texture is not Plate plate)
                target.Texture = plate = new(gpu.Gl, (int)(target.Width * scale), (int)(target.Height * scale), depth: false);
            var scene = shows.ContainsKey(camera.Scene) ? camera.Scene : SceneBefore(camera.Viewpoint);
            var view = new View(scene, camera.Viewpoint, camera.Near, camera.Far, target.Width / (float)target.Height, camera.Mask);
            // The first row of a picture is on top, but the card begins below: draw it upside down.
            view.ToPicture *= Matrix4x4.CreateScale(1, -1, 1);
            // It may see itself in what shows its last picture.
            using var fresh = gpu.Plates.Lend(plate.Width, plate.Height);
            painter.IsUpsideDown = true;
            PaintView(view, level, fresh, camera.Sky);
            Darken(view, fresh);
            painter.IsUpsideDown = false;
            fresh.CopyTo(plate, colour);
        }
    }

    private void DrawOverlays(bool overInterface)
    {
        overlays.Clear();
        foreach (var renderer in Game.Module<Sight>().Renderers)
            if (renderer is Overlay overlay && overlay.IsOverInterface == overInterface) overlays.Add(overlay);
        if (overlays.Count == 0) return;
        overlays.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        foreach (var overlay in overlays)
        {
            if (gpu.CoverShader(overlay.Material, "ScreenVertex") is not { } shader) continue;
            gpu.Mix(overlay.Material.Blending);
            painter.Cover(shader, overlay.Material, overlay.Values, overlay.GetPicture, Screen.Aspect);
        }
    }
}
