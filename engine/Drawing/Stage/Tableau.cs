using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>One scene as one eye sees it: the shadows first, then the set, the toys on it, and what is flat or seen through.</summary>
internal sealed class Tableau(Gpu gpu, Painter painter, Easel easel, StageSets sets, Darkroom darkroom, OldLight oldLight, FlatList flats,
    Rehearsal rehearsal, Leisure leisure)
{
    /// <summary>How much of its width and height a picture keeps that is drawn in haste.</summary>
    private const float hasty = .75f;

    private readonly GL gl = gpu.Gl;
    private readonly Company company = new(gpu);
    private readonly WaterMirror mirror = new(painter, easel);

    /// <summary>Which parts of the last picture toys take up.</summary>
    public Fields Covered => company.Covered;

    /// <summary>For the player, on the easel.</summary>
    public void Paint(View view, Material? sky)
    {
        var level = DrawingLevel.Now;
        var canvas = easel.Canvas;
        bool isHidden = Rehearsal.IsCurtainClosed;
        var set = sets.In(view);
        var kept = set != null && sky == null ? darkroom.Enter(view, set) : null;
        // While the eye travels nobody counts pixels; but everybody sees it stutter.
        bool isHasty = leisure.IsShort && set != null && kept == null && level is { KeepsSet: true, Samples: 1 } && view is { HasShared: true, Mood.Water: null };
        canvas.Share = isHasty && !isHidden ? hasty : 1;

        // Whoever is seen in the kept picture would fade in with it.
        var resting = isHidden && rehearsal.HasLeftOut || oldLight.IsFading(view) ? null : kept?.Resting;
        var toMap = FallOfLight(view, set).ToMap;
        Gather(view, resting, isForPlayer: true);
        if (view.Slide == 0 && !isHidden) leisure.HandleMoving(company.Covered.Share);
        resting?.Refresh(view);
        PictureCost.Tell("resting cast");
        gpu.Things.Send(company, set);
        if (isHidden) rehearsal.Begin();
        var light = DrawShadows(toMap, set, resting, isHidden);
        PictureCost.Tell("shadows");

        var under = kept?.Under(view, withResting: resting != null) ?? default;
        if (kept != null) painter.FindShadows(view, light, under, company.Shaded, easel.Soft, areSoft: leisure.HasTime);
        canvas.Bind();
        KeepToPart(view, canvas);
        if (kept == null)
        {
            DrawSet(view, light, set, sky);
            if (set != null && sky == null && !isHidden) darkroom.FadeOut(view, set, light, company.Shaded);
            oldLight.Fade(view);
            canvas.Bind();
        }
        else
        {
            if (!isHidden) kept.Lay(under, view);
            oldLight.Fade(view);
            canvas.BindFlat();
            painter.Lay(easel.Soft, company.Shaded, Blending.Multiply);
            canvas.Bind();
        }
        PictureCost.Tell(kept != null ? "kept set" : "set");

        view = oldLight.LightOn(view);
        DrawCast(view, light, mirrorsBank: view.Mood.Water != null);
        if (view.Mood.Water != null) mirror.Show(view, company.Floating);
        painter.DrawHalos(view);
        if (!level.KeepsSet)
        {
            canvas.CopyTo(easel.Sharp, Plate.COLOUR | Plate.DEPTH);
            painter.Develop(view, easel.Sharp, canvas, level.HasLens);
        }
        DrawFlat(view, light, canvas, set, lens: canvas.Samples == 1 ? canvas : null);
        rehearsal.End();
        gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>Keeps the set as it looked until now, to fade away over the new light.</summary>
    public void KeepSet(View before, Material? sky)
    {
        if (sky != null || !darkroom.Remember(before)) PaintSet(before, easel.Canvas, sky, isForPlayer: true);
        oldLight.Keep(before);
    }

    private Lighting PaintSet(View view, Plate canvas, Material? sky, bool isForPlayer)
    {
        var set = sets.In(view);
        var toMap = FallOfLight(view, set).ToMap;
        Gather(view, resting: null, isForPlayer);
        gpu.Things.Send(company, set);
        var light = DrawShadows(toMap, set, resting: null, isHidden: false);
        canvas.Bind();
        DrawSet(view, light, set, sky);
        return light;
    }

    /// <summary>For other things to show: with the real set.</summary>
    public void PaintFor(View view, Plate canvas, Material? sky)
    {
        var light = PaintSet(view, canvas, sky, isForPlayer: false);
        DrawCast(view, light);
        painter.DrawHalos(view);
        DrawFlat(view, light, canvas, sets.In(view), lens: null);
    }

    /// <summary>What belongs to no scene, such as a moon that goes with the eye, stays in its place while the scenes slide past below it.</summary>
    public void PaintShared(View view)
    {
        Gather(view, resting: null, isForPlayer: true);
        gpu.Things.Send(company);
        easel.Canvas.Bind();
        var light = Lighting.WithoutShadows(easel.Shadow, DrawingLevel.Now);
        painter.DrawModels(view, light, company.Cast);
        flats.Draw(view, light, company.Flat, company.Cast);
    }

    private static KeyLight FallOfLight(View view, StageSet? set) => set?.Shadow.Follow(view, DrawingLevel.Now.ShadowSize) ?? view.KeyLight;

    /// <summary>Sorts all that moves and lies in this view.</summary>
    private void Gather(View view, RestingCast? resting, bool isForPlayer)
    {
        company.Clear(view);
        resting?.Begin(isHidden: Rehearsal.IsCurtainClosed);
        foreach (var renderer in Game.Current.Module<Sight>().Renderers)
        {
            if (renderer is PartRenderer or Overlay or Darkness or MeshRenderer { IsInSet: true } || !sets.IsIn(view, renderer)) continue;
            bool isLater = isForPlayer && Foreground.Holds(renderer);
            if (renderer is MeshRenderer model)
            {
                if (isLater) company.AddShade(model);
                else if (resting?.Shows(model) == true || !view.Sees(model.Bounds, around: 4)) continue;
                // Behind a curtain all are tried that will soon be seen.
                else if (Rehearsal.IsCurtainClosed || view.Holds(model.Bounds)) company.Add(model);
                else company.AddShade(model);
            }
            else if (isLater) continue;
            else if (renderer is ParticleSystem { Mesh: not null } system) company.Cast.Add(system);
            else company.Flat.Add(renderer);
        }
        company.LineUp(WaterMirror.BankIn(view));
        PictureCost.Tell("sorting");
    }

    /// <summary>Those of the set, then of all that moves.</summary>
    private Lighting DrawShadows(in Matrix4x4 toMap, StageSet? set, RestingCast? resting, bool isHidden)
    {
        var level = DrawingLevel.Now;
        var map = easel.Shadow;
        gl.Enable(EnableCap.DepthTest);
        gpu.Mix(Blending.None);
        if (set != null && !isHidden) (resting?.Shadow ?? set.Shadow.Map).CopyTo(map, Plate.DEPTH);
        map.Bind();
        if (set == null) gl.Clear(Plate.DEPTH);
        if (isHidden) rehearsal.KeepToCorner();
        painter.DrawShadows(toMap, company.Cast);
        painter.DrawShadows(toMap, company.Bank);
        painter.DrawShadows(toMap, company.Shades);
        return new(toMap, map, resting?.ShownShadow ?? set?.Shadow.Map ?? map, level.ShadowReads, level.LightsCorners);
    }

    private void DrawSet(View view, in Lighting light, StageSet? set, Material? sky)
    {
        gl.Clear(Plate.DEPTH_AND_STENCIL);
        painter.FillWithSky(view, sky);
        if (set == null) return;
        // Where the processor lights every pixel, light falls only on what is seen: first it is found out how far away that is.
        if (gpu.IsSoftware && !light.IsAtCorners) set.DrawDepth(view);
        set.Draw(view, light);
    }

    private void DrawCast(View view, in Lighting light, bool mirrorsBank = false)
    {
        painter.DrawContacts(view, company.Standing);
        painter.DrawModels(view, light, company.Bank);
        if (mirrorsBank) mirror.ShowBank(view);
        painter.DrawModels(view, light, company.Cast);
        PictureCost.Tell("cast");
    }

    private void DrawFlat(View view, in Lighting light, Plate canvas, StageSet? set, Plate? lens)
    {
        bool hasMasks = company.Flat.Exists(static thing => thing is SpriteMask or SpriteRenderer { Masking: not Masking.None });
        // Only flat things, from back to front: nobody asks how deep they lie.
        if (set == null && company.Cast.Batches.Count == 0 && !hasMasks && canvas.Samples == 1) canvas.BindFlat();
        flats.Draw(view, light, company.Flat, company.Cast, lens);
        PictureCost.Tell("flat things");
    }

    private void KeepToPart(View view, Plate canvas)
    {
        if (view.Slide != 0 && !Rehearsal.IsCurtainClosed) gpu.KeepTo(view.PartOf(canvas.Whole));
    }
}
