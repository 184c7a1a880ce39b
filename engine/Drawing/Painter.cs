using System.Collections.Concurrent;
using System.Diagnostics;
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>The single strokes of which a picture is made. Every call needs the plate that is drawn on to be bound.</summary>
internal sealed partial class Painter(Gpu gpu)
{
    /// <summary>So many triangles are worth beginning with.</summary>
    private const int portion = 8000;

    private const int shadowUnit = 0, mainUnit = 1, secondUnit = 2, thingsUnit = 3, setShadowUnit = 4, freeUnit = 5;

    private readonly GL gl = gpu.Gl;
    private readonly HashSet<Shader> prepared = [];

    /// <summary>The shadows that fall in the picture being drawn.</summary>
    public Plate? Shadow { get; set; }
    public Plate? SetShadow { get; set; }
    public int ShadowReads { get; set; } = 1;

    /// <summary>Dense models are lit at their corners only, and so is the set while the eye travels.</summary>
    public bool LightsCorners { get; set; }

    /// <summary>What is kept is drawn piece by piece: there lamps do not flicker, or each piece would have another light.</summary>
    public bool IsForKeeping { get; set; }

    /// <summary>Pictures for other things are drawn with their first row below.</summary>
    public bool IsUpsideDown { get; set { field = value; Sided(null); } }

    /// <summary>The last rehearsal did not get through.</summary>
    public bool HasLeftOut { get; private set; }

    private long end;
    private bool isRehearsing, hasDrawn;

    /// <summary>Until it is told to play, it only draws what it has never drawn, at least one thing, and leaves the rest out when time is up.</summary>
    public void Rehearse(int milliseconds)
    {
        (isRehearsing, hasDrawn, HasLeftOut) = (true, false, false);
        end = Stopwatch.GetTimestamp() + milliseconds * Stopwatch.Frequency / 1000;
    }

    public void Play() => isRehearsing = false;

    /// <summary>Whether something is left out of a rehearsal, since it was drawn before or there is no more time.</summary>
    public bool Skips(bool isKnown)
    {
        if (!isRehearsing) return false;
        if (isKnown) return true;
        if (hasDrawn && Stopwatch.GetTimestamp() > end) return HasLeftOut = true;
        hasDrawn = true;
        return false;
    }

    /// <summary>Light, eye or shadows are others from here on.</summary>
    public void Turn() => prepared.Clear();

    public void DrawModels(View view, CastList cast)
    {
        gpu.Mix(Blending.None);
        int begun = gpu.Triangles;
        foreach (var batch in cast.Batches)
        {
            if (batch.Material.Blending != Blending.None) continue;
            DrawBatch(view, batch);
            // Without a card the other processors fill these with colour, while this one places the next.
            if (!gpu.IsSoftware || gpu.Triangles - begun < portion) continue;
            begun = gpu.Triangles;
            gl.Flush();
        }
    }

    public void DrawBatch(View view, CastList.Batch batch)
    {
        if (batch.First < 0 || Skips(batch.IsKnown)) return;
        batch.IsKnown = true;
        var mesh = gpu.MeshOf(batch.Mesh);
        if (batch.Material is not { Blending: Blending.None, IsTwoSided: false }) mesh.KeepOrder();
        Sided(batch);
        if (batch.Runs.Count == 0)
        {
            Take(batch.Main, batch.Second);
            gpu.Draw(mesh, batch.Count);
        }
        foreach (var run in batch.Runs)
        {
            Take(run.Main, run.Second);
            gpu.Draw(mesh, from: mesh.Parts[run.From], indices: mesh.Parts[run.To] - mesh.Parts[run.From]);
        }
        Sided(null);

        void Take(Picture? main, Picture? second)
        {
            var shader = Plastic(view, batch.Material, prints: second != null ? 2 : main != null ? 1
                : 0, isFaded: batch.Material.Blending != Blending.None, isDense: mesh.IsDense);
            if (main != null || second != null) shader.Set("_MainTex", mainUnit, gpu.TextureOf(main, orClear: true));
            if (second != null) shader.Set("_SecondaryTex", secondUnit, gpu.TextureOf(second, orClear: true));
            if (batch.Alone != null && gpu.TextOf(batch.Material) is { Pictures.Length: > 0 } text) BindPictures(shader, text, batch.Alone);
            shader.Set("first", batch.First).Set("parts", batch.Alone is ParticleSystem ? 1 : batch.Mesh.PartCount);
        }
    }

    /// <summary>A tiny toy of each kind in this light: with so many prints and less, lit at its corners and at every pixel, clear.</summary>
    public IEnumerable<bool> TryPlastic(View view, int shadowReads, int mostPrints, bool withClear)
    {
        ShadowReads = shadowReads;
        Turn();
        Sided(null);
        var corner = new Vertex { Paint = uint.MaxValue };
        var mesh = gpu.MeshOf(new("tiny", [corner, corner, corner], [0, 1, 2], bodyCount: 3));
        uint print = gpu.TextureOf(new Picture(64, 64));
        for (int prints = 0; prints <= mostPrints; prints++)
            foreach (var (isDense, isClear) in new[] { (true, false), (false, false), (false, true) })
            {
                if (isClear && !withClear) continue;
                gpu.Mix(isClear ? Blending.Cover : Blending.None);
                var shader = Plastic(view, Material.Plastic, prints, isFaded: isClear, isDense).Set("first", 0).Set("parts", 1);
                if (prints > 0) shader.Set("_MainTex", mainUnit, print);
                if (prints > 1) shader.Set("_SecondaryTex", secondUnit, print);
                gpu.Draw(mesh);
                yield return true;
            }
        gpu.Mix(Blending.None);
    }

    /// <summary>The still set, or only what lies in some columns of the picture.</summary>
    public void DrawSet(View view, StillSet set, int record, int from = 0, int to = StillSet.COLUMNS + 1)
    {
        if (set.Mesh == null) return;
        gpu.Mix(Blending.None);
        Plastic(view, Material.Plastic, prints: 0, isFaded: false, isDense: true).Set("first", record).Set("parts", 1);
        var mesh = gpu.MeshOf(set.Mesh);
        if (from == 0 && to == StillSet.COLUMNS + 1)
        {
            gpu.Draw(mesh);
            return;
        }
        foreach (var ranges in new[] { set.Bodies, set.Details })
        {
            int start = ranges[from].First, end = ranges[to].First + ranges[to].Count;
            if (end > start) gpu.Draw(mesh, from: start, indices: end - start);
            var wide = ranges[StillSet.COLUMNS];
            if (wide.Count > 0 && to < StillSet.COLUMNS) gpu.Draw(mesh, from: wide.First, indices: wide.Count);
        }
    }

    /// <summary>How far away the set is from the eye, and a little more, so that it can still be drawn there.</summary>
    public void DrawSetDepth(View view, StillSet set, int record)
    {
        if (set.Mesh == null) return;
        gl.Enable(EnableCap.PolygonOffsetFill);
        gl.PolygonOffset(1, 4);
        DepthShader(view.ToPicture, Material.Plastic).Set("first", record).Set("parts", 1);
        gpu.Draw(gpu.MeshOf(set.Mesh));
        gl.Disable(EnableCap.PolygonOffsetFill);
    }

    /// <summary>Only the bodies as the light sees them, or one of several portions of them.</summary>
    public void DrawSetShadow(View view, StillSet set, int record, int portion = 0, int portions = 1)
    {
        if (set.Mesh == null) return;
        gl.FrontFace(FrontFaceDirection.CW);
        DepthShader(view.Light, Material.Plastic).Set("first", record).Set("parts", 1);
        var mesh = gpu.MeshOf(set.Mesh);
        int start = Start(portion);
        gpu.Draw(mesh, from: start, indices: Start(portion + 1) - start);

        int Start(int portion) => mesh.ShadowCount / 3 * portion / portions * 3;
    }

    public void DrawDepths(View view, CastList cast)
    {
        // What was drawn before may have left the depth locked: then nothing would throw a shadow.
        gpu.Mix(Blending.None);
        foreach (var batch in cast.Batches)
        {
            if (!batch.CastsShadow || batch.Material.Blending != Blending.None || batch.First < 0 || Skips(batch.IsShadowKnown)) continue;
            batch.IsShadowKnown = true;
            DepthShader(view.Light, batch.Material).Set("first", batch.First).Set("parts", batch.Mesh.PartCount);
            gl.FrontFace(batch.IsMirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
            gpu.Draw(gpu.MeshOf(batch.Mesh), batch.Count, details: false);
        }
        Sided(null);
    }

    /// <summary>The program for a material in this light; lamps and beams are only in it where the mood has them.</summary>
    private Shader Plastic(View view, Material material, int prints, bool isFaded, bool isDense = false)
    {
        isDense &= LightsCorners && !isFaded && gpu.TextOf(material) == null;
        var mood = view.Mood;
        int lamps = Math.Min(8, mood.Lamps.Count);
        string defines = ShaderKinds.Of(ShadowReads, lamps, mood.Beam != null, prints, isFaded, isDense);
        var shader = gpu.ModelShader(material, defines, onlyDepth: false, isDense).Use();
        if (!prepared.Add(shader)) return shader;

        Vector3 side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, view.Sun));
        shader.Set("view", view.ToPicture).Set("eye", view.Eye.Position).Set("sun", view.Sun).Set("sunSide", side).Set("sunUp", Vector3.Cross(view.Sun, side))
            .Set("light", view.Light).Set("texel", 1f / Shadow!.Width).Set("shadows", shadowUnit, Shadow.Depth)
            .Set("things", thingsUnit, gpu.Things.Texture, TextureTarget.TextureBuffer)
            .Set("key", mood.Key).Set("below", mood.Below).Set("above", mood.Above).Set("fill", mood.Fill).Set("mirrorLow", mood.MirrorLow)
            .Set("mirrorHigh", mood.MirrorHigh)
            .Set("glowing", mood.Glow).Set("time", Time.Now);
        if (lamps > 0)
        {
            Span<Vector4> places = stackalloc Vector4[lamps], colours = stackalloc Vector4[lamps];
            float? now = IsForKeeping ? null : Time.Now;
            for (int i = 0; i < lamps; i++)
                (places[i], colours[i]) = (new(mood.Lamps[i].Place + view.Scene.Origin, mood.Lamps[i].Reach), new(mood.Lamps[i].At(now), 0));
            shader.Set("lamps", places).Set("lampColours", colours);
        }
        if (mood.Beam is { } beam)
            shader.Set("beam", beam.ToWindow(view.Scene.Origin)).Set("beamColour", beam.Colour).Set("beamFrom", -Vector3.Normalize(beam.Towards))
            .Set("beamShape", new Vector3(2 / beam.Width, 2 / beam.Height, beam.Panes ? .05f : -9));
        return shader;
    }

    private Shader DepthShader(in Matrix4x4 from, Material material) =>
        gpu.ModelShader(material, "", onlyDepth: true).Use().Set("view", from).Set("time", Time.Now)
        .Set("things", thingsUnit, gpu.Things.Texture, TextureTarget.TextureBuffer);

    private void Sided(CastList.Batch? batch)
    {
        gl.FrontFace(batch is { IsMirrored: true } != IsUpsideDown ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        gpu.HidesBacks = batch is not { Material.IsTwoSided: true };
    }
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
