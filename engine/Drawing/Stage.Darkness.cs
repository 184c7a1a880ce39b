using Silk.NET.OpenGL;

namespace Diorama;

// Night, in each scene by itself.
internal sealed partial class Stage
{
    private readonly List<Vector4> glows = [];

    /// <summary>Darkens the part of the picture that shows this view's scene.</summary>
    private void Darken(View view, Plate canvas)
    {
        foreach (var renderer in Game.Module<Sight>().Renderers)
        {
            if (renderer is not Darkness { Alpha: > 0 } night || night.Scene != view.Scene) continue;
            glows.Clear();
            foreach (var glow in Game.Module<Sight>().Glows)
            {
                if (glow.Scene != view.Scene || glows.Count == 16) continue;
                var p = Vector4.Transform(glow.Transform.Position, view.ToPicture);
                if (p.W < view.Near) continue;
                float radius = glow.RadiusNow / (2 * p.W * MathF.Tan(view.Eye.FieldOfView * Motion.DegreesToRadians / 2));
                if (radius > 0) glows.Add(new(p.X / p.W / 2 + .5f, p.Y / p.W / 2 + .5f, radius, glow.Strength));
            }
            // It has no edges: a small picture of it will do.
            using var small = gpu.Plates.Lend(canvas.Width / 8, canvas.Height / 8, depth: false);
            small.Bind();
            painter.Darken(night.Colour, glows, view.Aspect);
            canvas.BindFlat();
            KeepToPart(view, canvas);
            painter.Cover(small);
            gpu.Gl.Disable(EnableCap.ScissorTest);
        }
    }

    /// <summary>Of two scenes that slide past each other, each keeps to its own part.</summary>
    private void KeepToPart(View view, Plate canvas) => KeepToPart(view, (0, 0, canvas.Width, canvas.Height));

    private void KeepToPart(View view, (int X, int Y, int Width, int Height) where)
    {
        if (view.Slide == 0 || IsCovered) return;
        int edge = (int)MathF.Round(where.Width * MathF.Abs(view.Slide) / 2);
        gpu.Gl.Enable(EnableCap.ScissorTest);
        gpu.Gl.Scissor(where.X + (view.Slide > 0 ? edge : 0), where.Y, (uint)Math.Max(1, where.Width - edge), (uint)where.Height);
    }

    /// <summary>What belongs to no scene, such as a moon that goes with the eye, stays in its place while the scenes slide past below it.</summary>
    private void PaintShared(View view)
    {
        Watch(view);
        company.Clear(view);
        foreach (var renderer in Game.Module<Sight>().Renderers)
        {
            if (renderer is not (MeshRenderer or ParticleSystem { Mesh: not null }) || IsOverInterface(renderer) || !isIn(renderer)) continue;
            if (renderer is ParticleSystem system) company.Cast.Add(system);
            else company.Add((MeshRenderer)renderer);
        }
        company.LineUp();
        gpu.Things.Clear();
        company.Send();
        gpu.Things.Send();
        painter.Turn();
        stage!.Bind();
        painter.DrawModels(view, company.Cast);
        flats.Draw(view, Game.Module<Sight>().Renderers, company.Cast, isBehindInterface);
    }
}
