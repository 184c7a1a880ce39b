using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>Lets it grow dark, in each scene by itself.</summary>
internal sealed class Night(Gpu gpu, Painter painter)
{
    private const int mostGlows = 16;

    private readonly List<Vector4> glows = [];

    /// <summary>Darkens the part of the picture that shows this view's scene.</summary>
    public void Fall(View view, Plate canvas)
    {
        foreach (var renderer in Game.Current.Module<Sight>().Renderers)
        {
            if (renderer is not Darkness { Alpha: > 0 } night || night.Scene != view.Scene) continue;
            FindGlows(view);
            // It has no edges: a small picture of it will do.
            using var small = gpu.Plates.Lend(canvas.Width / 8, canvas.Height / 8, depth: false);
            small.Bind();
            painter.Darken(night.Colour, glows, view.Aspect);
            canvas.BindFlat();
            if (view.Slide != 0 && !Rehearsal.IsCurtainClosed) gpu.KeepTo(view.PartOf(canvas.Whole));
            painter.Cover(small);
            gpu.Gl.Disable(EnableCap.ScissorTest);
        }
    }

    private void FindGlows(View view)
    {
        glows.Clear();
        foreach (var glow in Game.Current.Module<Sight>().Glows)
        {
            if (glow.Scene != view.Scene || glows.Count == mostGlows) continue;
            var p = Vector4.Transform(glow.Transform.Position, view.ToPicture);
            if (p.W < view.Near) continue;
            float radius = glow.RadiusNow / (2 * p.W * MathF.Tan(view.Eye.FieldOfView * Motion.DegreesToRadians / 2));
            if (radius > 0) glows.Add(new(p.X / p.W / 2 + .5f, p.Y / p.W / 2 + .5f, radius, glow.Strength));
        }
    }
}
