/*
 * Draws the renderers on the layer over the interface, once the interface itself is on the target.
 * The outer method lists them once in inFront, then runs the inner one for each scene view and for
 * the shared view. Flat things alone go straight onto the target; anything else is drawn on a lent
 * plate and laid over it. Behind the curtain the same steps run, but the target gets no pixels.
 */
using Silk.NET.OpenGL;

namespace Diorama;

// What the player sees before all buttons and panels.
internal sealed partial class Stage
{
    private readonly List<Renderer> inFront = [];

    private void PaintOverInterface(Plate target, (int X, int Y, int Width, int Height) where, DrawingLevel level)
    {
        inFront.Clear();
        foreach (var renderer in Game.Module<Sight>().Renderers)
            if (IsOverInterface(renderer) && renderer is not (PartRenderer or Overlay or ParticleSystem { Count: 0 })) inFront.Add(renderer);
        if (inFront.Count == 0) return;
        foreach (var view in views) PaintOverInterface(view, target, where, level);
        if (shared != null) PaintOverInterface(shared, target, where, level);
        gpu.HidesBacks = false;
        gpu.Gl.Disable(EnableCap.DepthTest);
    }

    /// <summary>On a clear plate of its own, so that it has depth and smooth edges whatever lies below.</summary>
    private void PaintOverInterface(View view, Plate target, (int X, int Y, int Width, int Height) where, DrawingLevel level)
    {
        var gl = gpu.Gl;
        Watch(view);
        company.Clear(view);
        foreach (var renderer in inFront)
        {
            // Unlike the cast in Gather, nothing outside the view is kept for its shadow, hence no
            // margin.
            if (!isIn(renderer) || !view.Sees(renderer.Bounds, around: 0)) continue;
            if (renderer is MeshRenderer model) company.Add(model);
            else company.Mark(renderer.Bounds);
            if (renderer is ParticleSystem { Mesh: not null } system) company.Cast.Add(system);
        }
        // A frame that ends at zero means nothing was gathered for this view, so no plate is lent.
        var (least, most) = company.Covered.Frame;
        if (most == Vector2.Zero) return;
        company.LineUp();
        gpu.Things.Clear();
        company.Send();
        gpu.Things.Send();
        painter.Turn();
        // One mask anywhere in the list, even outside this view, forces the longer way, where the
        // plate's stencil is cleared first.
        if (company.Cast.Batches.Count == 0 && !inFront.Exists(static thing => thing is SpriteMask))
        {
            // Only flat things, which have neither depth nor hard edges.
            gl.Disable(EnableCap.DepthTest);
            DrawOn(target, where);
            KeepToPart(view, where);
            // An empty scissor lets the draw calls run without touching a pixel.
            if (IsCovered) gl.Scissor(0, 0, 0, 0);
            flats.Draw(view, inFront, company.Cast, isIn);
            DrawOn(target, where);
            return;
        }
        // It is nearer than the world: no shadow falls on it but its own.
        shadow!.Bind();
        gl.Enable(EnableCap.DepthTest);
        gpu.Mix(Blending.None);
        // A scissor left from drawing on the target would also limit the clearing of the shadow
        // plate.
        gl.Disable(EnableCap.ScissorTest);
        gl.Clear(depth);
        painter.DrawDepths(view, company.Cast);

        int width = stage!.Width, height = stage.Height, samples = level.Samples;
        (int X, int Y, int Width, int Height) area = ((int)(least.X * width), (int)(least.Y * height), 0, 0);
        (area.Width, area.Height) = ((int)MathF.Ceiling(most.X * width) - area.X, (int)MathF.Ceiling(most.Y * height) - area.Y);
        if (IsCovered) (area.Width, area.Height) = (4, 4);
        // Several samples for each pixel take much room: there is only ever a strip of them.
        int strip = samples > 1 ? (width + 7) / 8 : width;
        using var raw = gpu.Plates.Lend(strip, height, samples);
        using var clean = samples > 1 ? gpu.Plates.Lend(width, height, depth: false) : null;
        gl.ClearColor(0, 0, 0, 0);
        for (int left = clean == null ? 0 : area.X; left < area.X + area.Width; left += strip)
        {
            int across = Math.Min(strip, area.X + area.Width - left);
            raw.Bind();
            // Moves the picture so that column left falls on the strip's column 0; with left 480,
            // column 500 lands on 20.
            gl.Viewport(-left, 0, (uint)width, (uint)height);
            gl.Enable(EnableCap.ScissorTest);
            gl.Scissor(0, area.Y, (uint)across, (uint)area.Height);
            gl.Clear(colour | depth | ClearBufferMask.StencilBufferBit);
            painter.DrawModels(view, company.Cast);
            flats.Draw(view, inFront, company.Cast, isIn);
            gl.Disable(EnableCap.ScissorTest);
            if (clean != null) raw.CopyTo(clean, colour, (0, area.Y, across, area.Height), (left, area.Y, across, area.Height));
        }
        if (IsCovered) return;
        DrawOn(target, where);
        KeepToPart(view, where);
        if (level.SmoothsEdges && hasTime) painter.Smooth(raw, company.Covered, isClear: true);
        else painter.Lay(clean ?? raw, company.Covered, Blending.Cover);
        // KeepToPart may have narrowed the scissor; the next view and the overlays need the whole
        // part again.
        DrawOn(target, where);
    }
}
