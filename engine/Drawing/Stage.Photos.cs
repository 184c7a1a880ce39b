/*
 * Photographs a scene off screen and hands it back as a bitmap. Renderers are sorted into two
 * lists, what shows and what only hides, and their records go to the card before anything is
 * drawn. Then come a shadow plate, the picture with several samples per pixel, and a plain copy of
 * it. From there it ends either with the lens passes or with the flat things, and Read fetches the
 * pixels. It works with the same gpu and painter as the running pictures.
 */
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Diorama;

// Photographs beside the running pictures.
internal sealed partial class Stage
{
    private const int photoSamples = 4, photoShadow = 2048, photoShadowReads = 5;

    public SKBitmap Take(Photo photo)
    {
        var gl = gpu.Gl;
        var scene = photo.Scene ?? Scene.Main;
        var eye = photo.From ?? scene.Viewpoint;
        if (photo.Flat is { } flat) eye = eye with { Position = flat.Place, Rotation = Motion.LookRotation(flat.Middle - flat.Place) };
        var view = new View(scene, eye, Camera.Main.Near, Camera.Main.Far, photo.Width / (float)photo.Height, Layers.All,
            mood: photo.Light) { Reach = photo.Reach ?? (photo.Light ?? scene.Mood).Reach };
        view.ShadowCentre = photo.Flat?.Middle ?? view.Focus;
        if (photo.Flat != null) view.ToPicture = photo.Flat.ToPicture;

        CastList shown = new(gpu), hiding = new(gpu);
        shows.TryGetValue(scene, out var show);
        // The kept set can only be drawn whole. With a Shows filter its models therefore go
        // through the lists one by one; without one they are skipped below, or they would be drawn
        // twice.
        bool takesSet = show is { Set.IsEmpty: false } && photo.Shows == null;
        var standing = new List<MeshRenderer>();
        foreach (var renderer in Game.Module<Sight>().Renderers)
        {
            if (renderer.Scene != scene && renderer.Scene != Scene.Permanent) continue;
            bool isHiding = photo.Hides?.Invoke(renderer) == true;
            // What hides stays even if Shows refuses it. Without a filter the comparison is null
            // == false, which does not hold, so nothing is dropped.
            if (!isHiding && photo.Shows?.Invoke(renderer) == false) continue;
            if (renderer is ParticleSystem system && !isHiding) shown.Add(system);
            if (renderer is not MeshRenderer model || (takesSet && model.IsInSet)) continue;
            if (model.Mesh is { IsShaded: false, PartCount: 1, Vertices.Length: > 0 } mesh)
            {
                // Baking changes the mesh, so the card's copy is forgotten and made anew with the
                // shading.
                SkyBake.Bake(mesh);
                gpu.Forget(mesh);
            }
            (isHiding ? hiding : shown).Add(model);
            if (model.ContactShade > 0 && !isHiding) standing.Add(model);
        }
        gpu.Things.Clear();
        shown.Send();
        hiding.Send();
        show?.Send();
        gpu.Things.Send();

        using var shadows = new Plate(gl, photoShadow, photoShadow, colour: false, compare: true);
        using var raw = new Plate(gl, photo.Width, photo.Height, photoSamples);
        gpu.Mix(Blending.None);
        gl.Enable(EnableCap.DepthTest);
        shadows.Bind();
        gl.Clear(depth);
        if (takesSet) painter.DrawSetShadow(view, show!.Set, show.Record);
        painter.DrawDepths(view, hiding);
        painter.DrawDepths(view, shown);
        painter.Shadow = shadows;
        painter.SetShadow = shadows;
        painter.ShadowReads = photoShadowReads;
        painter.LightsCorners = false;
        painter.Turn();

        raw.Bind();
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(colour | depth);
        bool hasSky = !photo.IsClear && !photo.ShowsOnlyCast;
        if (hasSky) painter.FillWithSky(view);
        // With colour switched off these leave only depth: what is shown behind them fails the
        // depth test, and the sky or the clear ground remains there. For ShowsOnlyCast the set
        // hides in the same way.
        gl.ColorMask(false, false, false, false);
        painter.DrawModels(view, hiding);
        if (takesSet && photo.ShowsOnlyCast) show!.DrawSet(view);
        gl.ColorMask(true, true, true, true);
        if (takesSet && !photo.ShowsOnlyCast) show!.DrawSet(view);
        if (hasSky) painter.DrawContacts(view, standing);
        painter.DrawModels(view, shown);
        if (hasSky) painter.DrawHalos(view);

        using var sharp = new Plate(gl, photo.Width, photo.Height);
        // Merges the samples into one per pixel. Depth comes along because both blur passes read
        // it.
        raw.CopyTo(sharp, colour | depth);
        if (hasSky && photo is { HasLens: true, Flat: null })
        {
            using Plate half = new(gl, photo.Width / 2, photo.Height / 2, depth: false), soft = new(gl, photo.Width / 2, photo.Height / 2, depth: false),
                film = new(gl, photo.Width, photo.Height);
            half.Bind();
            // First across, then down, in steps of 1.6 pixels of the half plate: a photo 800 wide
            // has a half of 400, so the step is .004.
            painter.Blur(view, sharp.Colour, sharp.Depth, new(1.6f / half.Width, 0));
            soft.Bind();
            painter.Blur(view, half.Colour, sharp.Depth, new(0, 1.6f / half.Height));
            film.Bind();
            painter.Develop(view, sharp, soft.Colour);
            return Read(film, isClear: false);
        }
        sharp.Bind();
        flats ??= new(gpu, painter);
        flats.Draw(view, Game.Module<Sight>().Renderers, shown, renderer => renderer.Scene == scene && photo.Shows?.Invoke(renderer) != false);
        return Read(sharp, isClear: !hasSky);
    }
}
