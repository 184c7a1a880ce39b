/*
 * Draws the things of the layer over the interface onto the target, view by view. Paint picks the
 * renderers once, and Gather fills the company with those that the view sees. If all are flat they
 * go straight onto the target; otherwise their shadows are drawn, then everything on a borrowed,
 * transparent plate, which is laid over the target where the company has marks. Views share the
 * company and the easel's shadow map, so each has to be finished before the next begins.
 */
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>What the player sees before all buttons and panels.</summary>
internal sealed class Foreground(Gpu gpu, Painter painter, Easel easel, StageSets sets, OldLight oldLight, FlatList flats, Leisure leisure)
{
    private readonly GL gl = gpu.Gl;
    private readonly Company company = new(gpu);
    private readonly List<Renderer> things = [];

    public static bool Holds(Renderer thing) => thing.Transform.Layer == Layers.OverInterface;

    /// <param name="target">Its part <paramref name="where"/> is bound, before and afterwards.</param>
    public void Paint(Outlook outlook, Plate target, PixelArea where)
    {
        things.Clear();
        foreach (var renderer in Game.Current.Module<Sight>().Renderers)
            if (Holds(renderer) && renderer is not (PartRenderer or Overlay or ParticleSystem { Count: 0 })) things.Add(renderer);
        if (things.Count == 0) return;
        foreach (var view in outlook.Views) Paint(oldLight.LightOn(view), target, where);
        if (outlook.Shared is { } shared) Paint(shared, target, where);
        gpu.HidesBacks = false;
        gl.Disable(EnableCap.DepthTest);
    }

    private void Paint(View view, Plate target, PixelArea where)
    {
        Gather(view);
        // Without marks the frame is all zeros: nothing is in sight.
        if (company.Covered.Frame.Most == Vector2.Zero) return;
        bool isHidden = Rehearsal.IsCurtainClosed;
        if (company.Cast.Batches.Count == 0 && !company.Flat.Exists(static thing => thing is SpriteMask))
        {
            // Only flat things, which have neither depth nor hard edges.
            gl.Disable(EnableCap.DepthTest);
            // Behind a closed curtain the drawing still runs, but is kept to an empty area.
            if (isHidden) gpu.KeepTo(default);
            else gpu.KeepTo(view.PartOf(where));
            flats.Draw(view, default, company.Flat, company.Cast);
            target.Bind(where);
            return;
        }
        var level = DrawingLevel.Now;
        var light = DrawShadows(view, level);
        // Several samples for each pixel take much room: there is only ever a strip of them.
        var (width, height) = (easel.Canvas.Width, easel.Canvas.Height);
        // An eighth, rounded up: 1285 gives 161, so eight strips are always enough. With one
        // sample the strip is the full width and the loop runs once.
        int strip = level.Samples > 1 ? (width + 7) / 8 : width;
        using var raw = gpu.Plates.Lend(strip, height, level.Samples);
        using var clean = level.Samples > 1 ? gpu.Plates.Lend(width, height, depth: false) : null;
        var area = isHidden ? new(0, 0, 4, 4) : company.Covered.Frame.On(easel.Canvas);
        gl.ClearColor(0, 0, 0, 0);
        for (int left = clean == null ? 0 : area.X; left < area.X + area.Width; left += strip)
        {
            var part = area with { X = 0, Width = Math.Min(strip, area.X + area.Width - left) };
            raw.Bind();
            // Shifts the picture so that its column left falls on column 0 of the strip. At width
            // 1280, an area 400 wide from 300 on is drawn at 300, 460 and 620, the last part 80
            // wide.
            gl.Viewport(-left, 0, (uint)width, (uint)height);
            gpu.KeepTo(part);
            gl.Clear(Plate.COLOUR | Plate.DEPTH_AND_STENCIL);
            painter.DrawModels(view, light, company.Cast);
            flats.Draw(view, light, company.Flat, company.Cast);
            // The scissor would also cut the copy, which lands at left and not at 0.
            gl.Disable(EnableCap.ScissorTest);
            if (clean != null) raw.CopyTo(clean, Plate.COLOUR, part, part with { X = left });
        }
        target.Bind(where);
        if (isHidden) return;
        gpu.KeepTo(view.PartOf(where));
        // SmoothsEdges implies one sample, so here raw holds the full width and clean is null.
        if (level.SmoothsEdges && leisure.HasTime) painter.Smooth(raw, company.Covered, isClear: true);
        else painter.Lay(clean ?? raw, company.Covered, Blending.Cover);
        target.Bind(where);
    }

    private void Gather(View view)
    {
        company.Clear(view);
        foreach (var renderer in things)
        {
            if (!sets.IsIn(view, renderer) || !view.Sees(renderer.Bounds, around: 0)) continue;
            if (renderer is MeshRenderer model) company.Add(model);
            else if (renderer is ParticleSystem snippets)
                // Between them there is nothing to lay over the picture.
                foreach (ref readonly var one in snippets.Particles) company.Mark(snippets.BoundsOf(one));
            else company.Mark(renderer.Bounds);
            // Particles with a mesh join the cast and so throw shadows as models do; what is flat
            // throws none.
            if (renderer is ParticleSystem { Mesh: not null } system) company.Cast.Add(system);
            else if (renderer is not MeshRenderer) company.Flat.Add(renderer);
        }
        company.LineUp();
    }

    /// <summary>It is nearer than the world: no shadow falls on it but its own.</summary>
    private Lighting DrawShadows(View view, DrawingLevel level)
    {
        gpu.Things.Send(company);
        var (map, toMap) = (easel.Shadow, view.KeyLight.ToMap);
        map.Bind();
        gl.Enable(EnableCap.DepthTest);
        gpu.HidesBacks = true;
        gpu.Mix(Blending.None);
        // Clearing heeds the scissor: old depths would stay outside it.
        gl.Disable(EnableCap.ScissorTest);
        gl.Clear(Plate.DEPTH);
        painter.DrawShadows(toMap, company.Cast);
        return new(toMap, map, map, level.ShadowReads, level.LightsCorners);
    }
}
