using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Diorama;

// What lies over the whole picture, or over parts of it: sky, shade, mirrors, the last touch.
internal sealed partial class Painter
{
    private readonly List<Vector4> spots = [];
    private readonly List<float> radii = [];
    private readonly List<(Vector2 Middle, Vector2 Half)> patches = [];

    public void FillWithSky(View view, Material? sky = null)
    {
        gl.Disable(EnableCap.DepthTest);
        gpu.Mix(Blending.None);
        string turned = IsUpsideDown ? "#define UPSIDE_DOWN\n" : "";
        if (sky != null && gpu.CoverShader(sky, "ScreenVertex", turned) is { } own) Cover(own, sky, sky.Values, null, view.Aspect);
        else if (view.Mood.Backdrop is { } painting)
        {
            // As high as the picture, and cut off evenly at its sides.
            float width = Math.Min(1, view.Aspect * painting.Height / painting.Width) / view.Share.X, height = 1 / view.Share.Y;
            gpu.Shader("ScreenVertex", "Copy", turned).Use().Set("picture", mainUnit, gpu.TextureOf(painting))
                .Set("origin", new Vector2((1 - width) / 2 - view.Slide / 2 * width, .5f + height / 2)).Set("along", new Vector4(width, 0, 0, -height));
            gpu.DrawQuads();
        }
        else
        {
            Span<Vector4> colours = stackalloc Vector4[5];
            int last = Math.Min(colours.Length, view.Mood.Sky.Count) - 1;
            for (int i = 0; i <= last; i++) colours[i] = view.Mood.Sky[i];
            // The sky ends where the ground of the far distance begins.
            float horizon = .5f - view.Ahead.Y / MathF.Max(.2f,
                new Vector2(view.Ahead.X, view.Ahead.Z).Length()) / MathF.Tan(view.Eye.FieldOfView * Motion.DegreesToRadians / 2) / 2;
            gpu.Shader("GradientVertex", "Gradient", turned).Use().Set("colours", colours).Set("last", last)
                .Set("span", new Vector2(Math.Max(1, horizon + .1f), horizon - .12f));
            gpu.DrawQuads(last + 2);
        }
        gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>Soft dark spots under what stands or hovers, and the shadows that it throws away from lamps.</summary>
    public void DrawContacts(View view, List<MeshRenderer> standing)
    {
        spots.Clear();
        radii.Clear();
        foreach (var renderer in standing)
        {
            var place = renderer.Transform.Position;
            float ground = MathF.Max(view.GroundAt(place), renderer.ContactGround ?? float.NegativeInfinity),
                strength = 1 - .6f * MathF.Max(0, place.Y - ground + renderer.Lift);
            if (strength <= 0 || spots.Count == 16) continue;
            spots.Add(new(place.X, ground, place.Z, strength));
            radii.Add(renderer.ContactShade);
        }
        if (spots.Count > 0) DrawSpots(view);
    }

    /// <summary>One of them.</summary>
    public void DrawContact(View view, Vector3 place, float radius)
    {
        spots.Clear();
        radii.Clear();
        spots.Add(new(place, 1));
        radii.Add(radius);
        DrawSpots(view);
    }

    private void DrawSpots(View view)
    {
        var all = CollectionsMarshal.AsSpan(spots);
        gpu.Mix(Blending.Multiply);
        gpu.Shader("GroundVertex", "Contact").Use().Set("view", view.ToPicture).Set("slope", view.Mood.Slope).Set("spots", all)
            .Set("radii", CollectionsMarshal.AsSpan(radii));
        gpu.DrawQuads(all.Length);
        foreach (var lamp in view.Mood.Lamps)
        {
            gpu.Shader("LampShadowVertex", "LampShadow").Use().Set("view", view.ToPicture).Set("spots", all)
                .Set("lamp", new Vector4(lamp.Place + view.Scene.Origin, lamp.Reach))
                .Set("colour", lamp.Colour).Set("others", view.Mood.GroundLight);
            gpu.DrawQuads(all.Length);
        }
    }

    /// <summary>
    /// Finds out where the cast throws its shadows on the kept picture of the set, which has none but its own. They are soft, so a small plate
    /// will do.
    /// </summary>
    public void FindShadows(View view, Film film, Fields where, Plate small, bool areSoft)
    {
        small.Bind();
        gl.ClearColor(1, 1, 1, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        if (!Take(where)) return;
        Matrix4x4 toShares = Matrix4x4.CreateScale(.5f) * Matrix4x4.CreateTranslation(.5f, .5f, .5f), toFilm = film.ToPicture * toShares;
        Matrix4x4.Invert(toFilm, out var toWorld);
        var ground = Plane.Transform(new(Vector3.UnitY, -view.Scene.Origin.Y), toFilm).Normal;
        var shader = gpu.Shader("PatchVertex", "CastShadow", areSoft ? "#define SOFT\n" : "").Use().Set("depth", secondUnit, film.Plate.Depth)
            .Set("toLight", toWorld * view.Light * toShares).Set("origin", film.Origin).Set("along", film.Along)
            .Set("unit", StudOnMap(view.Light)).Set("texel", 1f / Shadow!.Width)
            .Set("fall", MathF.Abs(ground.Z / ground.Y) * small.Height / film.Along.W)
            .Set("shadows", shadowUnit, Shadow.Depth).Set("setShadows", setShadowUnit, SetShadow!.Depth).Set("onGround", view.Mood.ShadowOnGround)
            .Set("onWalls", view.Mood.ShadowOnWalls);
        DrawPatches(shader);
    }

    /// <summary>A stud's share of the shadow map, across and in depth.</summary>
    private static Vector2 StudOnMap(Matrix4x4 light) =>
        new Vector2(new Vector3(light.M11, light.M21, light.M31).Length(), new Vector3(light.M13, light.M23, light.M33).Length()) / 2;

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
        Lay(new Film(picture, default, Vector2.Zero, new((width - .5f) / picture.Width, 0, 0, (height - .5f) / picture.Height)));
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

    public void DrawHalos(View view)
    {
        if (view.Mood.Lamps.Count == 0) return;
        gl.Disable(EnableCap.DepthTest);
        gpu.Mix(Blending.Add);
        Vector3 right = Vector3.Transform(Vector3.UnitX, view.Eye.Rotation), up = Vector3.Transform(Vector3.UnitY, view.Eye.Rotation);
        foreach (var lamp in view.Mood.Lamps)
        {
            if (lamp.Halo <= 0) continue;
            gpu.Shader("HaloVertex", "Halo").Use().Set("view", view.ToPicture).Set("right", right).Set("up", up)
                .Set("lamp", new Vector4(lamp.Place + view.Scene.Origin, lamp.Halo)).Set("colour", lamp.At(Time.Now) * .14f * view.Mood.Glow);
            gpu.DrawQuads();
        }
        gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>Mirrors a picture in a stretch of water, as if it all stood upright at one depth.</summary>
    public void Mirror(View view, Film picture, Vector4 area, float standing, bool onlyWhatStands)
    {
        gpu.Mix(Blending.Cover);
        gl.BlendFunc(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha);
        gpu.Shader("MirrorVertex", "Mirror", onlyWhatStands ? "#define MASKED\n" : "").Use().Set("view", view.ToPicture).Set("eye", view.Eye.Position)
            .Set("level", view.Mood.Water!.Level + view.Scene.Origin.Y).Set("time", Time.Now).Set("area", area).Set("standing", standing)
            .Set("origin", picture.Origin).Set("along", picture.Along)
            .Set("depth", secondUnit, picture.Plate.Depth).Set("picture", mainUnit, picture.Plate.Colour);
        // Among waves nobody sees single pixels.
        picture.Plate.MixesPixels = false;
        gpu.DrawQuads();
        picture.Plate.MixesPixels = true;
    }

    /// <summary>Fills all that is drawn on with the part of a kept picture that lies under it.</summary>
    public void Lay(Film film)
    {
        gpu.Shader("ScreenVertex", "Picture", "#define PART\n").Use().Set("picture", mainUnit, film.Plate.Colour)
            .Set("origin", film.Origin).Set("along", film.Along);
        DrawFlat();
    }

    /// <summary>Lays a picture of the same shape over this one, as far as it is left.</summary>
    public void Dissolve(Plate picture, float left)
    {
        gpu.Shader("ScreenVertex", "Dissolve").Use().Set("picture", mainUnit, picture.Colour).Set("left", left);
        DrawFlat(blending: Blending.Cover);
        gpu.Mix(Blending.None);
    }

    /// <summary>Makes the whole picture darker or lighter, up to twice as light.</summary>
    public void Tone(Vector3 tone)
    {
        gpu.Shader("ScreenVertex", "Tone").Use().Set("tone", tone);
        DrawFlat(blending: Blending.MultiplyTwice);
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

    /// <summary>The last touch: soft distance, haze, darker corners.</summary>
    public void Develop(View view, Plate sharp, uint soft)
    {
        var shader = gpu.Shader("ScreenVertex", "Lens", soft == 0 ? "" : "#define SOFT\n").Use().Set("picture", mainUnit, sharp.Colour)
            .Set("depth", secondUnit, sharp.Depth)
            .Set("focus", view.SoftDepths).Set("haze", view.Mood.Haze).Set("corners", view.Mood.Corners);
        if (soft != 0) shader.Set("soft", freeUnit, soft);
        DrawFlat();
    }

    /// <summary>Covers the whole picture with a material.</summary>
    public void Cover(Shader shader, Material material, Values own, Func<string, Picture?>? pictures, float aspect)
    {
        Take(shader, material, own, pictures, aspect);
        gpu.DrawQuads();
    }

    /// <summary>Makes ready to draw something flat with a material's own shader.</summary>
    public void Take(Shader shader, Material material, Values own, Func<string, Picture?>? pictures, float aspect)
    {
        var text = gpu.TextOf(material)!;
        shader.Use().Set("time", Time.Now).Set("aspect", aspect);
        SetValues(shader, text, material, own);
        BindPictures(shader, text, pictures ?? material.Values.GetPicture);
    }

    public void SetValues(Shader shader, ShaderText text, Material material, Values own)
    {
        Span<Vector4> values = stackalloc Vector4[Math.Max(1, text.Values.Length)];
        for (int i = 0; i < text.Values.Length; i++) values[i] = own.TryGet(text.Values[i], out var value) ? value : material.Values.Get(text.Values[i]);
        shader.Set("values", values);
    }

    /// <summary>Those of one thing; what flat things show is their main picture.</summary>
    public void BindPictures(Shader shader, ShaderText text, Renderer thing, Picture? main = null)
    {
        for (int i = 0; i < text.Pictures.Length; i++)
        {
            string name = text.Pictures[i];
            shader.Set(name, freeUnit + i, gpu.TextureOf(thing.GetPicture(name) ?? (name == "_MainTex" ? main : null), orClear: true));
        }
    }

    private void BindPictures(Shader shader, ShaderText text, Func<string, Picture?> pictures)
    {
        for (int i = 0; i < text.Pictures.Length; i++) shader.Set(text.Pictures[i], freeUnit + i, gpu.TextureOf(pictures(text.Pictures[i]), orClear: true));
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
