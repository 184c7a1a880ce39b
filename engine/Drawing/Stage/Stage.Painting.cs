/*
 * Makes one picture, from the world at the back to the overlays in front. Furnish builds the
 * helpers once; after that Paint runs for each picture. It has PaintWorld draw the scenes on the
 * easel and LayWorld bring them into the target, then draws overlays, interface and foreground
 * straight on the target, and spends what time is left in the darkroom. While the rehearsal does
 * not call for the world, only the flat layers are drawn. Both halves share the easel's canvas and
 * the list of edges, which PaintWorld fills and LayWorld uses up.
 */
using Silk.NET.OpenGL;

namespace Diorama;

// The way of a picture, from "what is there to see?" to the window.
internal sealed partial class Stage
{
    private readonly List<Overlay> overlays = [];

    /// <summary>Where toys are seen, and their edges may have steps.</summary>
    private readonly Fields edges = new();

    /// <summary>
    /// Null until Furnish has run, which Open sees to as soon as there is a gpu. Nothing here
    /// checks for it.
    /// </summary>
    private Leisure leisure = null!;
    private Rehearsal rehearsal = null!;
    private Easel easel = null!;
    private Outlook outlook = null!;
    private FlatList flats = null!;
    private Tableau tableau = null!;
    private Night night = null!;
    private OldLight oldLight = null!;
    private Foreground foreground = null!;
    private InterfaceDrawing panels = null!;
    private CameraPictures cameraPictures = null!;
    private PhotoStudio studio = null!;
    private Darkroom darkroom = null!;
    private Wings wings = null!;

    /// <summary>
    /// The order matters, as each helper is handed those made before it: one that is built too
    /// early would keep a null. So rehearsal comes before painter, oldLight before tableau, and
    /// tableau before cameraPictures.
    /// </summary>
    private void Furnish()
    {
        leisure = new(isUnlimited: !gpu.IsSoftware);
        rehearsal = new(gpu);
        painter = new(gpu, rehearsal);
        easel = new(gpu);
        darkroom = new(gpu, painter, easel);
        sets.OnLeft += darkroom.HandleSetChanged;
        outlook = new(sets, darkroom);
        flats = new(gpu, painter, rehearsal);
        oldLight = new(gpu, painter, easel);
        tableau = new(gpu, painter, easel, sets, darkroom, oldLight, flats, rehearsal, leisure);
        night = new(gpu, painter);
        foreground = new(gpu, painter, easel, sets, oldLight, flats, leisure);
        panels = new(gpu);
        cameraPictures = new(gpu, tableau, sets, night);
        studio = new(gpu, painter, sets, flats);
        wings = new(gpu, painter, sets, darkroom, leisure);
    }

    /// <summary>Draws all that there is to see into a part of a plate.</summary>
    private void Paint(Plate target, PixelArea where)
    {
        // oldLight is used again in the same picture, by PaintWorld, so it has to stay usable
        // after Dispose.
        if (easel.Prepare(where.Width, where.Height, DrawingLevel.Now)) oldLight.Dispose();
        sets.LetGo();

        bool isPlayed = rehearsal.IsCalled();
        if (isPlayed)
        {
            cameraPictures.Draw();
            PictureCost.Tell("cameras");
            PaintWorld();
            LayWorld(target, where);
            rehearsal.HandlePlayed(darkroom.IsSettled);
        }
        else target.Bind(where);
        PictureCost.Tell("laying");

        // What follows is flat and lies in the order in which it is drawn, so depth must not
        // decide, and mirrored panes must not vanish as backs. Both are put back below for the
        // next picture's models.
        gpu.Gl.Disable(EnableCap.DepthTest);
        gpu.HidesBacks = false;
        DrawOverlays(overInterface: false);
        panels.Draw(Game.Module<Interfaces>(), where);
        PaintForeground(target, where, isPlayed);
        DrawOverlays(overInterface: true);
        gpu.HidesBacks = true;
        gpu.Gl.Enable(EnableCap.DepthTest);
        gpu.Gl.Disable(EnableCap.ScissorTest);
        PictureCost.Tell("interface");

        // The budget is what remains since begun, which DrawAtOnce sets. It is negative after a
        // picture that took longer than BEARABLE.
        if (darkroom.Work(Leisure.BEARABLE - (clock.Elapsed.TotalMilliseconds - begun))) PictureCost.Tell("keeping");
    }

    /// <summary>On the easel: one scene or two, then night.</summary>
    private void PaintWorld()
    {
        outlook.Turn(easel.Canvas.Width);
        if (oldLight.Follow(outlook.Views) is { } before) tableau.KeepSet(before, Camera.Main.Sky);
        edges.Clear();
        foreach (var view in outlook.Views)
        {
            tableau.Paint(view, Camera.Main.Sky);
            // Covered is fetched after each painting, before the next view is painted.
            edges.Add(tableau.Covered);
        }
        if (outlook.Shared is { } shared)
        {
            tableau.PaintShared(shared);
            edges.Add(tableau.Covered);
        }
        // Only after all views and the shared part are on the canvas, so that it works on the
        // whole of them.
        foreach (var view in outlook.Views) night.Fall(view, easel.Canvas);
        if (outlook.Views.Count > 1) panels.DrawPost(outlook.Views[1].Slide / 2);
    }

    /// <summary>From the easel into the window, which may be larger.</summary>
    private void LayWorld(Plate target, PixelArea where)
    {
        var canvas = easel.Canvas;
        var level = DrawingLevel.Now;
        gpu.Mix(Blending.None);
        bool isSameSize = (where.Width, where.Height) == (canvas.Width, canvas.Height);
        // Three ways lead to the target. Several samples at the same size are merged straight into
        // it, and nothing else is needed. At another size they are merged into Sharp first and
        // laid from there. A canvas with single samples is laid directly, or enlarged if its Share
        // is below 1.
        if (canvas.Samples > 1 && isSameSize) canvas.CopyTo(target, Plate.COLOUR, canvas.Whole, where);
        // Several samples for each pixel cannot be enlarged.
        else if (canvas.Samples > 1) canvas.CopyTo(easel.Sharp, Plate.COLOUR);
        target.Bind(where);
        if (canvas.Samples > 1 && isSameSize) return;
        // Behind a closed curtain this holds for the laying and smoothing below; binding the same
        // area again at the end makes room for the layers that follow.
        if (Rehearsal.IsCurtainClosed) rehearsal.KeepToCorner();
        if (canvas.Share < 1) painter.Enlarge(canvas);
        else painter.Lay(canvas.Samples > 1 ? easel.Sharp : canvas, isSameSize);
        // What has passed the lens has edges everywhere.
        if (!level.KeepsSet) edges.Add(Vector2.Zero, Vector2.One);
        // Only at full Share, and only while there is time: this is the first thing to go when
        // pictures take too long.
        if (level.SmoothsEdges && leisure.HasTime && canvas.Share == 1) painter.Smooth(canvas, edges);
        if (Rehearsal.IsCurtainClosed) target.Bind(where);
    }

    /// <summary>
    /// With the curtain open the foreground is painted each time. Behind it, it is painted only as
    /// part of the rehearsal: when the world was played in this picture and nothing was left out.
    /// </summary>
    private void PaintForeground(Plate target, PixelArea where, bool isPlayed)
    {
        if (!Rehearsal.IsCurtainClosed)
        {
            foreground.Paint(outlook, target, where);
            return;
        }
        if (!isPlayed || rehearsal.HasLeftOut) return;
        rehearsal.Begin();
        foreground.Paint(outlook, target, where);
        rehearsal.End();
    }

    private void DrawOverlays(bool overInterface)
    {
        overlays.Clear();
        foreach (var renderer in Game.Module<Sight>().Renderers)
            if (renderer is Overlay overlay && overlay.IsOverInterface == overInterface) overlays.Add(overlay);
        if (overlays.Count == 0) return;
        // Lower orders are drawn first and so lie beneath. The sort is not stable: overlays with
        // equal Order may come in either order.
        overlays.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        foreach (var overlay in overlays)
        {
            // An overlay without a shader is passed over, and the others are still drawn.
            if (gpu.CoverShader(overlay.Material, "ScreenVertex") is not { } shader) continue;
            gpu.Mix(overlay.Material.Blending);
            painter.Cover(shader, overlay.Material, overlay.Values, overlay.GetPicture, Screen.Aspect);
        }
    }
}
