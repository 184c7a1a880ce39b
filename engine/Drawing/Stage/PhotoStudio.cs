/*
 * Draws one scene into plates of its own and brings the result back as a bitmap, so the window
 * keeps its picture. Take sorts the renderers into lists and sends them to the card, draws a
 * shadow map, then draws the scene by ViewFor's view and LightFor's light, and hands the finished
 * plate to Read. The lists have to be sent before the first drawing. The plates last for one call;
 * the bitmap belongs to whoever asked for it.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Diorama;

/// <summary>Takes photographs beside the running pictures.</summary>
internal sealed class PhotoStudio(Gpu gpu, Painter painter, StageSets sets, FlatList flats)
{
    private const int samples = 4, shadowSize = 2048, shadowReads = 5;

    private readonly GL gl = gpu.Gl;

    public SKBitmap Take(Photo photo)
    {
        var scene = photo.Scene ?? Scene.Main;
        var view = ViewFor(photo, scene);
        // With a Shows filter the merged set is not used, since single things could not be picked
        // from it. Its models then go through the lists below like the others.
        var set = photo.Shows == null ? sets.Of(scene) : null;
        CastList shown = new(gpu), hiding = new(gpu);
        var flat = new List<Renderer>();
        var standing = new List<MeshRenderer>();
        foreach (var renderer in Game.Current.Module<Sight>().Renderers)
        {
            if (renderer.Scene != scene && renderer.Scene != Scene.Permanent) continue;
            // Hides is asked before Shows, so a renderer that Hides accepts is kept even where
            // Shows would refuse it: it still throws its shadow and covers what stands behind it.
            bool isHiding = photo.Hides?.Invoke(renderer) == true;
            if (!isHiding && photo.Shows?.Invoke(renderer) == false) continue;
            if (renderer is ParticleSystem { Mesh: not null } system && !isHiding) shown.Add(system);
            if (renderer is not (MeshRenderer or PartRenderer or Overlay) && renderer.Scene == scene && !isHiding) flat.Add(renderer);
            if (renderer is not MeshRenderer model || set != null && model.IsInSet) continue;
            if (model.Mesh is { IsShaded: false, PartCount: 1, Vertices.Length: > 0 } mesh)
            {
                // Forgotten after the bake, or a copy already on the card could go on being drawn
                // without it.
                SkyBake.Bake(mesh);
                gpu.Forget(mesh);
            }
            (isHiding ? hiding : shown).Add(model);
            if (model.ContactShade > 0 && !isHiding) standing.Add(model);
        }
        gpu.Things.Send(shown, hiding, set);

        using var shadows = new Plate(gl, shadowSize, shadowSize, colour: false, compare: true);
        var light = LightFor(photo, view, shadows);
        gpu.Mix(Blending.None);
        gl.Enable(EnableCap.DepthTest);
        shadows.Bind();
        gl.Clear(Plate.DEPTH);
        set?.DrawShadow(light.ToMap);
        painter.DrawShadows(light.ToMap, hiding);
        painter.DrawShadows(light.ToMap, shown);

        using var raw = new Plate(gl, photo.Width, photo.Height, samples);
        raw.Bind();
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(Plate.COLOUR | Plate.DEPTH);
        bool hasSky = !photo.IsClear && !photo.ShowsOnlyCast;
        if (hasSky) painter.FillWithSky(view);
        // With the colours masked only depth is written. What is shown later fails the depth test
        // behind these things, and the sky or the clear ground stays there.
        gl.ColorMask(false, false, false, false);
        painter.DrawModels(view, light, hiding);
        if (photo.ShowsOnlyCast) set?.Draw(view, light);
        gl.ColorMask(true, true, true, true);
        if (!photo.ShowsOnlyCast) set?.Draw(view, light);
        if (hasSky) painter.DrawContacts(view, standing);
        painter.DrawModels(view, light, shown);
        if (hasSky) painter.DrawHalos(view);

        using Plate sharp = new(gl, photo.Width, photo.Height), print = new(gl, photo.Width, photo.Height);
        // Samples are merged here, since raw cannot be read back as it is. print gets the plain
        // copy too, so it is complete even when Develop is skipped.
        raw.CopyTo(sharp, Plate.COLOUR | Plate.DEPTH);
        raw.CopyTo(print, Plate.COLOUR | Plate.DEPTH);
        if (hasSky && photo is { HasLens: true, Flat: null }) painter.Develop(view, sharp, print, hasLens: true);
        print.Bind();
        flats.Draw(view, light, flat, shown);
        return Read(print, isClear: !hasSky);
    }

    private static View ViewFor(Photo photo, Scene scene)
    {
        var eye = photo.From ?? scene.Viewpoint;
        if (photo.Flat is { } flat) eye = eye with { Position = flat.Place, Rotation = Motion.LookRotation(flat.Middle - flat.Place) };
        var view = new View(scene, eye, Camera.Main.Near, Camera.Main.Far, photo.Width / (float)photo.Height, Layers.All, mood: photo.Light);
        // Set after the view is made, so that it replaces the view's own matrix.
        if (photo.Flat != null) view.ToPicture = photo.Flat.ToPicture;
        return view;
    }

    private static Lighting LightFor(Photo photo, View view, Plate shadows)
    {
        var light = view.KeyLight;
        // Changed before ToMap is asked: Take draws the shadow map with the same matrix by which
        // it is read later.
        light = light with { Middle = photo.Flat?.Middle ?? light.Middle, Reach = photo.Reach ?? light.Reach };
        return new(light.ToMap, shadows, shadows, shadowReads, IsAtCorners: false);
    }

    /// <summary>Brings a plate back from the card; never in play, since everything waits for it.</summary>
    public unsafe SKBitmap Read(Plate plate, bool isClear)
    {
        // The plate must have one sample for each pixel, for ReadPixels refuses any other.
        plate.Bind();
        var picture = new SKBitmap(new SKImageInfo(plate.Width, plate.Height, SKColorType.Rgba8888, isClear ? SKAlphaType.Premul : SKAlphaType.Opaque));
        byte[] pixels = new byte[plate.Width * plate.Height * 4];
        fixed (byte* first = pixels) gl.ReadPixels(0, 0, (uint)plate.Width, (uint)plate.Height, PixelFormat.Rgba, PixelType.UnsignedByte, first);
        // OpenGL counts rows from the bottom, the bitmap from the top. At a height of 3, row 0 is
        // filled from row 2 of the pixels. RowBytes is used for the target because its rows may be
        // longer than their pixels.
        for (int row = 0; row < plate.Height; row++)
            Marshal.Copy(pixels, (plate.Height - 1 - row) * plate.Width * 4, picture.GetPixels() + row * picture.RowBytes, plate.Width * 4);
        return picture;
    }
}
