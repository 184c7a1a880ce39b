using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>Lays the interface over the picture, and the white post between two scenes that slide past.</summary>
internal sealed class InterfaceDrawing(Gpu gpu)
{
    private readonly Dictionary<CanvasDrawing, GpuPanes> canvases = [];
    private readonly GpuPanes post = new(gpu);
    private readonly PaneVertex[] postCorners = new PaneVertex[16];

    /// <summary>What the interface has laid over the picture.</summary>
    /// <param name="where">The part of the bound plate that shows the picture.</param>
    public void Draw(Interfaces interfaces, PixelArea where)
    {
        foreach (var (drawing, gone) in canvases)
            if (drawing.IsGone && canvases.Remove(drawing)) gone.Dispose();
        gpu.Mix(Blending.Cover);
        var overScreen = Matrix4x4.CreateScale(2 / Screen.Width, 2 / Screen.Height, 0) * Matrix4x4.CreateTranslation(-1, -1, 0);
        var drawings = interfaces.Drawings;
        for (int d = 0; d < drawings.Count; d++)
        {
            var drawing = drawings[d];
            float slide = drawing.Scene.Slide;
            if (drawing.Camera is { Target: not null } || MathF.Abs(slide) >= 1) continue;
            gpu.KeepTo(where.Under(slide));
            if (!canvases.TryGetValue(drawing, out var own)) canvases[drawing] = own = new(gpu);
            if (own.Changes != drawing.Changes) own.Send(drawing.Corners, drawing.Changes);
            var view = drawing.Camera is { } eye
                ? View.PictureFrom(eye.ViewOf(drawing.Scene), eye.Near, eye.Far, Screen.Aspect) * Matrix4x4.CreateTranslation(2 * slide, 0, 0)
                : overScreen;
            // Counted, since walking through an interface leaves garbage behind.
            for (int i = 0; i < drawing.Batches.Count; i++)
            {
                var (picture, first, count, isPlain) = drawing.Batches[i];
                picture?.IsFlat = true;
                own.Draw(view, picture, first, count, isShrunk: drawing.Camera != null
                    || IsShrunk(picture, drawing.Corners[first * 4], drawing.Corners[first * 4 + 2]), isPlain: isPlain);
            }
        }
        gpu.KeepTo(where);
        gpu.Mix(Blending.None);
    }

    /// <summary>Whether several pixels of a picture share one of the window, from two corners of a pane that lie opposite on the screen.</summary>
    public static bool IsShrunk(Picture? picture, PaneVertex one, PaneVertex other) => picture != null
        && ((other.Texture - one.Texture) * new Vector2(picture.Width, picture.Height)).Length() > 1.8f * GlyphPages.Fineness * (other.Place
            - one.Place).Length();

    /// <summary>The white post between two scenes that slide past.</summary>
    /// <param name="place">Its middle, from 0 at the left edge of the picture to 1 at the right.</param>
    public void DrawPost(float place)
    {
        // It grows out of the edge and back into it: none of it is left to vanish on arrival.
        float grown = Math.Clamp(MathF.Min(place, 1 - place) / .06f, 0, 1), half = .011f * grown, shade = .03f * grown;
        Vector4 dark = new(0, 0, 0, .28f), white = new(1, .975f, .93f, 1), edge = new(.86f, .78f, .74f, 1);
        Band(0, place - half - shade, place - half, default, dark);
        Band(1, place + half, place + half + shade, dark, default);
        Band(2, place - half, place - half * .3f, edge, white);
        Band(3, place - half * .3f, place + half, white, edge);
        post.Send(postCorners);
        gpu.Gl.Disable(EnableCap.DepthTest);
        gpu.HidesBacks = false;
        gpu.Mix(Blending.Cover);
        post.Draw(Matrix4x4.CreateScale(2, 2, 0) * Matrix4x4.CreateTranslation(-1, -1, 0), null, 0, 4);
        gpu.HidesBacks = true;
        gpu.Gl.Enable(EnableCap.DepthTest);

        void Band(int number, float left, float right, Vector4 from, Vector4 to)
        {
            var band = postCorners.AsSpan(number * 4, 4);
            band[0] = new(new(left, 0, 0), default, from);
            band[1] = new(new(right, 0, 0), default, to);
            band[2] = new(new(right, 1, 0), default, to);
            band[3] = new(new(left, 1, 0), default, from);
        }
    }
}
