using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Diorama;

// What lies over the whole picture, or over parts of it: found shadows, old light, the last touch.
internal sealed partial class Painter
{
    private readonly List<(Vector2 Middle, Vector2 Half)> patches = [];

    /// <summary>Lays parts of one picture over another: shadows that were found, what stands before the interface.</summary>
    public void Lay(Plate picture, Fields where, Blending blending)
    {
        if (!Take(where)) return;
        DrawPatches(gpu.Shader("PatchVertex", "Picture").Use().Set("picture", mainUnit, picture.Colour), blending);
    }

    /// <summary>Fills all that is drawn on with a picture.</summary>
    public void Lay(Plate picture, bool isSameSize)
    {
        gpu.Shader("ScreenVertex", "Picture").Use().Set("picture", mainUnit, picture.Colour);
        picture.MixesPixels = !isSameSize;
        DrawFlat();
        picture.MixesPixels = true;
    }

    /// <summary>Fills all that is drawn on with the part of a picture that has something on it.</summary>
    public void Enlarge(Plate picture)
    {
        // Between its last pixels and what lies beyond them nothing is mixed.
        var (_, _, width, height) = picture.Filled;
        Lay(new Underlay(picture, default, Vector2.Zero, new((width - .5f) / picture.Width, 0, 0, (height - .5f) / picture.Height)));
    }

    /// <summary>Makes ready to draw only these parts of the picture; false if there are none.</summary>
    private bool Take(Fields where)
    {
        where.Gather(patches);
        spots.Clear();
        for (int i = 0; i < patches.Count; i++) spots.Add(new(patches[i].Middle, patches[i].Half.X, patches[i].Half.Y));
        return spots.Count > 0;
    }

    public void Darken(Colour colour, List<Vector4> glows, float aspect)
    {
        gpu.Shader("ScreenVertex", "Darkness").Use().Set("colour", (Vector4)colour).Set("count", glows.Count).Set("aspect", aspect);
        if (glows.Count > 0) gpu.Shader("ScreenVertex", "Darkness").Set("glows", CollectionsMarshal.AsSpan(glows));
        DrawFlat();
    }

    /// <summary>Lays a picture with clear parts over the whole of this one.</summary>
    public void Cover(Plate picture)
    {
        gpu.Shader("ScreenVertex", "Picture").Use().Set("picture", mainUnit, picture.Colour);
        DrawFlat(blending: Blending.Cover);
        gpu.Mix(Blending.None);
    }

    /// <summary>Fills all that is drawn on with the part of a kept picture that lies under it.</summary>
    public void Lay(Underlay picture)
    {
        gpu.Shader("ScreenVertex", "Picture", "#define PART\n").Use().Set("picture", mainUnit, picture.Plate.Colour)
            .Set("origin", picture.Origin).Set("along", picture.Along);
        DrawFlat();
    }

    /// <summary>Lays a picture of the same shape over this one, as far as it is left.</summary>
    public void Dissolve(Plate picture, float left)
    {
        gpu.Shader("ScreenVertex", "Dissolve").Use().Set("picture", mainUnit, picture.Colour).Set("left", left);
        DrawFlat(blending: Blending.Cover);
        gpu.Mix(Blending.None);
    }

    /// <summary>The same with the part of a kept picture that lies there.</summary>
    public void Dissolve(Underlay picture, float left)
    {
        gpu.Shader("ScreenVertex", "Dissolve", "#define PART\n").Use().Set("picture", mainUnit, picture.Plate.Colour)
            .Set("origin", picture.Origin).Set("along", picture.Along).Set("left", left);
        DrawFlat(blending: Blending.Cover);
        gpu.Mix(Blending.None);
    }

    /// <summary>The same with a kept picture that was taken from another place.</summary>
    /// <param name="distance">Of most that it shows.</param>
    /// <param name="shade">Lies on it.</param>
    public void Dissolve(Plate kept, in Parallax parallax, View view, float distance, Plate shade, float left)
    {
        float range = 1 / view.Near - 1 / view.Far;
        gpu.Shader("ScreenVertex", "Parallax").Use().Set("picture", mainUnit, kept.Colour).Set("depth", secondUnit, kept.Depth)
            .Set("shade", freeUnit, shade.Colour).Set("left", left).Set("nearness", new Vector3(1 / distance, 1 / view.Near + range, 2 * range))
            .Set("corner", parallax.Corner).Set("right", parallax.Right).Set("up", parallax.Up).Set("way", parallax.Way).Set("sky", parallax.Sky);
        DrawFlat(blending: Blending.Cover);
        gpu.Mix(Blending.None);
    }

    /// <summary>Draws a picture of the same shape once more where it may have steps along its edges, without them.</summary>
    /// <param name="isClear">Where there is nothing on it, what lies below can be seen.</param>
    public void Smooth(Plate picture, Fields where, bool isClear = false)
    {
        if (!Take(where)) return;
        DrawPatches(gpu.Shader("PatchVertex", "Smooth", isClear ? "#define CLEAR\n" : "").Use().Set("picture", mainUnit, picture.Colour)
            .Set("texel", new Vector2(1f / picture.Width, 1f / picture.Height)), isClear ? Blending.Cover : Blending.None);
    }

    /// <summary>One of the two halves of a soft picture.</summary>
    public void Blur(View view, uint picture, uint depth, Vector2 step)
    {
        gpu.Shader("ScreenVertex", "Blur").Use().Set("picture", mainUnit, picture).Set("depth", secondUnit, depth).Set("focus", view.SoftDepths)
            .Set("step", step);
        DrawFlat();
    }

    /// <summary>The last touch for a whole picture: soft distance, haze, darker corners.</summary>
    /// <param name="onto">A plate of the same size.</param>
    public void Develop(View view, Plate sharp, Plate onto, bool hasLens)
    {
        gl.Disable(EnableCap.ScissorTest);
        int width = sharp.Width / 2, height = sharp.Height / 2;
        using Plate? half = hasLens ? gpu.Plates.Lend(width, height, depth: false) : null, soft = hasLens ? gpu.Plates.Lend(width, height, depth: false) : null;
        half?.Bind();
        if (half != null) Blur(view, sharp.Colour, sharp.Depth, new(1.6f / width, 0));
        soft?.Bind();
        if (half != null) Blur(view, half.Colour, sharp.Depth, new(0, 1.6f / height));
        onto.Bind();
        if (view.Slide != 0) gpu.KeepTo(view.PartOf(onto.Whole));
        Develop(view, sharp, soft?.Colour ?? 0);
    }

    /// <param name="soft">The same picture, blurred; 0 if all is sharp.</param>
    public void Develop(View view, Plate sharp, uint soft)
    {
        var shader = gpu.Shader("ScreenVertex", "Lens", soft == 0 ? "" : "#define SOFT\n").Use().Set("picture", mainUnit, sharp.Colour)
            .Set("depth", secondUnit, sharp.Depth)
            .Set("focus", view.SoftDepths).Set("haze", view.Mood.Haze).Set("corners", view.Mood.Corners);
        if (soft != 0) shader.Set("soft", freeUnit, soft);
        DrawFlat();
    }

    /// <summary>Draws on the parts that were taken, as many at once as the shader knows.</summary>
    private void DrawPatches(Shader shader, Blending blending = Blending.None)
    {
        const int most = 64;
        var all = CollectionsMarshal.AsSpan(spots);
        for (int from = 0; from < all.Length; from += most)
        {
            var some = all[from..Math.Min(all.Length, from + most)];
            shader.Set("patches", some);
            DrawFlat(some.Length, blending);
        }
    }

    /// <summary>Draws with the present program, whatever is already there.</summary>
    private void DrawFlat(int quads = 1, Blending blending = Blending.None)
    {
        gl.Disable(EnableCap.DepthTest);
        gpu.Mix(blending);
        gpu.DrawQuads(quads);
        gl.Enable(EnableCap.DepthTest);
    }
}
