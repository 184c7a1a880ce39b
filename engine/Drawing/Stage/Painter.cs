using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>
/// The single strokes of which a picture is made. Each is told from where one looks and in which light; the plate that it is drawn on has to be
/// bound.
/// </summary>
internal sealed partial class Painter(Gpu gpu, Rehearsal rehearsal)
{
    /// <summary>So many triangles are worth beginning with.</summary>
    private const int portion = 8000;

    private const int shadowUnit = 0, mainUnit = 1, secondUnit = 2, thingsUnit = 3, setShadowUnit = 4, freeUnit = 5;

    private readonly GL gl = gpu.Gl;

    /// <summary>The shaders that know the present view and light already.</summary>
    private readonly HashSet<Shader> told = [];
    private (Matrix4x4 ToPicture, Viewpoint Eye, Scene Scene, Mood Mood, Lighting Light, long Picture, float Now) last;

    public void DrawModels(View view, in Lighting light, CastList cast)
    {
        gpu.Mix(Blending.None);
        int begun = gpu.Triangles;
        foreach (var batch in cast.Batches)
        {
            if (batch.Material.Blending != Blending.None) continue;
            DrawBatch(view, light, batch);
            // Without a card the other processors fill these with colour, while this one places the next.
            if (!gpu.IsSoftware || gpu.Triangles - begun < portion) continue;
            begun = gpu.Triangles;
            gl.Flush();
        }
    }

    public void DrawBatch(View view, in Lighting light, CastList.Batch batch)
    {
        if (batch.First < 0 || rehearsal.Skips(batch.IsKnown)) return;
        batch.IsKnown = true;
        var mesh = gpu.MeshOf(batch.Mesh);
        if (batch.Material is not { Blending: Blending.None, IsTwoSided: false }) mesh.KeepOrder();
        Face(isTurned: batch.IsMirrored != view.IsUpsideDown);
        gpu.HidesBacks = !batch.Material.IsTwoSided;
        if (batch.Runs.Count == 0)
        {
            Take(view, light, batch, mesh, batch.Main, batch.Second);
            gpu.Draw(mesh, batch.Count);
        }
        foreach (var run in batch.Runs)
        {
            Take(view, light, batch, mesh, run.Main, run.Second);
            gpu.Draw(mesh, from: mesh.Parts[run.From], indices: mesh.Parts[run.To] - mesh.Parts[run.From]);
        }
        gpu.HidesBacks = true;
    }

    private void Take(View view, in Lighting light, CastList.Batch batch, GpuMesh mesh, Picture? main, Picture? second)
    {
        var shader = Plastic(view, light, batch.Material, prints: second != null ? 2 : main != null ? 1 : 0,
            isFaded: batch.Material.Blending != Blending.None, isDense: mesh.IsDense, batch.SeenAt);
        if (main != null || second != null) shader.Set("_MainTex", mainUnit, gpu.TextureOf(main, orClear: true));
        if (second != null) shader.Set("_SecondaryTex", secondUnit, gpu.TextureOf(second, orClear: true));
        if (batch.Alone != null && gpu.TextOf(batch.Material) is { Pictures.Length: > 0 } text) BindPictures(shader, text, batch.Alone);
        shader.Set("first", batch.First).Set("parts", batch.Alone is ParticleSystem ? 1 : batch.Mesh.PartCount);
    }

    /// <summary>A tiny toy of each kind in this light: with so many prints and less, lit at its corners and at every pixel, clear.</summary>
    public IEnumerable<bool> TryPlastic(View view, Lighting light, int mostPrints, bool withClear)
    {
        Face(isTurned: false);
        var corner = new Vertex { Paint = uint.MaxValue };
        var mesh = gpu.MeshOf(new("tiny", [corner, corner, corner], [0, 1, 2], bodyCount: 3));
        uint print = gpu.TextureOf(new Picture(64, 64));
        for (int prints = 0; prints <= mostPrints; prints++)
            foreach (var (isDense, isClear) in new[] { (true, false), (false, false), (false, true) })
            {
                if (isClear && !withClear) continue;
                gpu.Mix(isClear ? Blending.Cover : Blending.None);
                var shader = Plastic(view, light, Material.Plastic, prints, isFaded: isClear, isDense).Set("first", 0).Set("parts", 1);
                if (prints > 0) shader.Set("_MainTex", mainUnit, print);
                if (prints > 1) shader.Set("_SecondaryTex", secondUnit, print);
                gpu.Draw(mesh);
                yield return true;
            }
        gpu.Mix(Blending.None);
    }

    /// <summary>The program for a material in this light; lamps and beams are only in it where the mood has them.</summary>
    public Shader Plastic(View view, in Lighting light, Material material, int prints, bool isFaded, bool isDense, float seenAt = 1)
    {
        isDense &= light.IsAtCorners && !isFaded && gpu.TextOf(material) == null;
        var mood = view.Mood;
        int lamps = Math.Min(8, mood.Lamps.Count);
        string defines = ShaderKinds.Of(light.Reads, lamps, mood.Beam != null, prints, isFaded, isDense);
        var shader = gpu.ModelShader(material, defines, onlyDepth: false, isDense).Use().Set("view", view.ToPictureAt(seenAt));
        LookFrom(view, light);
        if (!told.Add(shader)) return shader;

        Vector3 side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, view.Sun));
        shader.Set("eye", view.Eye.Position).Set("sun", view.Sun).Set("sunSide", side).Set("sunUp", Vector3.Cross(view.Sun, side))
            .Set("light", light.ToMap).Set("texel", 1f / light.Shadows.Width).Set("shadows", shadowUnit, light.Shadows.Depth)
            .Set("things", thingsUnit, gpu.Things.Texture, TextureTarget.TextureBuffer)
            .Set("key", mood.Key).Set("below", mood.Below).Set("above", mood.Above).Set("fill", mood.Fill).Set("mirrorLow", mood.MirrorLow)
            .Set("mirrorHigh", mood.MirrorHigh)
            .Set("glowing", mood.Glow).Set("time", Time.Now);
        if (lamps > 0)
        {
            Span<Vector4> places = stackalloc Vector4[lamps], colours = stackalloc Vector4[lamps];
            float? now = light.IsSteady ? null : Time.Now;
            for (int i = 0; i < lamps; i++)
                (places[i], colours[i]) = (new(mood.Lamps[i].Place + view.Scene.Origin, mood.Lamps[i].Reach), new(mood.Lamps[i].At(now), 0));
            shader.Set("lamps", places).Set("lampColours", colours);
        }
        if (mood.Beam is { } beam)
            shader.Set("beam", beam.ToWindow(view.Scene.Origin)).Set("beamColour", beam.Colour).Set("beamFrom", -Vector3.Normalize(beam.Towards))
            .Set("beamShape", new Vector3(2 / beam.Width, 2 / beam.Height, beam.Panes ? .05f : -9));
        return shader;
    }

    /// <summary>What shaders were told holds only as long as eye and light stay the same.</summary>
    private void LookFrom(View view, in Lighting light)
    {
        var now = (view.ToPicture, view.Eye, view.Scene, view.Mood, light, gpu.Pictures, Time.Now);
        if (now == last) return;
        last = now;
        told.Clear();
    }

    public Shader OnlyDepth(in Matrix4x4 from, Material material) =>
        gpu.ModelShader(material, "", onlyDepth: true).Use().Set("view", from).Set("time", Time.Now)
        .Set("things", thingsUnit, gpu.Things.Texture, TextureTarget.TextureBuffer);

    /// <summary>In a picture that is turned, front faces look like backs.</summary>
    public void Face(bool isTurned) => gl.FrontFace(isTurned ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
}

/// <summary>The first lines of plastic shaders, made once for each kind.</summary>
internal static class ShaderKinds
{
    private static readonly ConcurrentDictionary<(int, int, bool, int, bool, bool), string> known = [];

    public static string Of(int reads, int lamps, bool hasBeam, int prints, bool isFaded, bool isDense)
    {
        if (known.TryGetValue((reads, lamps, hasBeam, prints, isFaded, isDense), out var text)) return text;
        text = $"#define TAPS {reads}\n#define LAMPS {lamps}\n";
        if (hasBeam) text += "#define BEAM\n";
        if (prints > 0) text += "#define PRINTED\n";
        if (prints > 1) text += "#define SECOND\n";
        if (isDense) text += "#define CORNERS\n";
        if (isFaded) text += "#define FADED\n";
        return known[(reads, lamps, hasBeam, prints, isFaded, isDense)] = text;
    }
}
