using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>The single strokes of which a picture is made. Every call needs the plate that is drawn on to be bound.</summary>
internal sealed class Painter(Gpu gpu)
{
    private const int shadowUnit = 0, mainUnit = 1, secondUnit = 2, thingsUnit = 3, setShadowUnit = 4, freeUnit = 5;

    private readonly GL gl = gpu.Gl;
    private readonly HashSet<Shader> prepared = [];
    private readonly List<Vector4> spots = [];
    private readonly List<float> radii = [];
    private readonly List<(Vector2 Middle, Vector2 Half)> patches = [];

    /// <summary>The shadows that fall in the picture being drawn.</summary>
    public Plate? Shadow { get; set; }
    public Plate? SetShadow { get; set; }
    public int ShadowReads { get; set; } = 1;

    /// <summary>Dense models are lit at their corners only.</summary>
    public bool LightsCorners { get; set; }

    /// <summary>Pictures for other things are drawn with their first row below.</summary>
    public bool IsUpsideDown { get; set { field = value; Sided(null); } }

    /// <summary>Light, eye or shadows are others from here on.</summary>
    public void Turn() => prepared.Clear();

    public void FillWithSky(View view, Material? sky = null)
    {
        gl.Disable(EnableCap.DepthTest);
        gpu.Mix(Blending.None);
        gl.DepthMask(false);
        string turned = IsUpsideDown ? "#define UPSIDE_DOWN\n" : "";
        if (sky != null && gpu.CoverShader(sky, "ScreenVertex", turned) is { } own) Cover(own, sky, sky.Values, null, view.Aspect);
        else if (view.Mood.Backdrop is { } painting)
        {
            // As high as the picture, and cut off evenly at its sides.
            float width = Math.Min(1, view.Aspect * painting.Height / painting.Width) / view.Share.X, height = 1 / view.Share.Y;
            gpu.Shader("ScreenVertex", "Copy", turned).Use().Set("picture", mainUnit, gpu.TextureOf(painting)).Set("opacity", 1f)
                .Set("origin", new Vector2((1 - width) / 2 - view.Slide / 2 * width, .5f + height / 2)).Set("along", new Vector4(width, 0, 0, -height));
            gpu.DrawQuads();
        }
        else
        {
            var colours = view.Mood.Sky.Take(5).Select(c => (Vector4)c).ToArray();
            // The sky ends where the ground of the far distance begins.
            float horizon = .5f - view.Ahead.Y / MathF.Max(.2f, new Vector2(view.Ahead.X, view.Ahead.Z).Length()) / MathF.Tan(view.Eye.FieldOfView * Motion.DegreesToRadians / 2) / 2;
            Array.Resize(ref colours, 5);
            gpu.Shader("ScreenVertex", "Gradient", turned).Use().Set("colours", colours).Set("span", new Vector3(Math.Max(1, horizon + .1f), horizon - .12f, Math.Min(5, view.Mood.Sky.Count) - 1));
            gpu.DrawQuads();
        }
        gl.DepthMask(true);
        gl.Enable(EnableCap.DepthTest);
    }

    public void DrawModels(View view, CastList cast)
    {
        gpu.Mix(Blending.None);
        foreach (var batch in cast.Batches)
            if (batch.Material.Blending == Blending.None) DrawBatch(view, batch);
    }

    /// <summary>A thing that mixes with what is behind it.</summary>
    public void DrawBlended(View view, CastList.Batch batch) => DrawBatch(view, batch);

    private void DrawBatch(View view, CastList.Batch batch)
    {
        if (batch.First < 0) return;
        var mesh = gpu.MeshOf(batch.Mesh);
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
            var shader = Plastic(view, batch.Material, prints: second != null ? 2 : main != null ? 1 : 0, isFaded: batch.Material.Blending != Blending.None, isDense: mesh.IsDense);
            if (main != null || second != null) shader.Set("_MainTex", mainUnit, gpu.TextureOf(main, orClear: true));
            if (second != null) shader.Set("_SecondaryTex", secondUnit, gpu.TextureOf(second, orClear: true));
            if (batch.Alone != null && gpu.TextOf(batch.Material) is { Pictures.Length: > 0 } text) BindPictures(shader, text, batch.Alone.GetPicture);
            shader.Set("first", batch.First).Set("parts", batch.Alone is ParticleSystem ? 1 : batch.Mesh.PartCount);
        }
    }

    /// <summary>The still set, or only what lies in some columns of the picture.</summary>
    public void DrawSet(View view, StillSet set, int record, int from = 0, int to = StillSet.COLUMNS + 1)
    {
        if (set.Mesh == null) return;
        gpu.Mix(Blending.None);
        Plastic(view, Material.Plastic, prints: 0, isFaded: false).Set("first", record).Set("parts", 1);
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

    public void DrawSetDepth(View view, StillSet set, int record)
    {
        if (set.Mesh == null) return;
        gl.FrontFace(FrontFaceDirection.CW);
        DepthShader(view, Material.Plastic).Set("first", record).Set("parts", 1);
        gpu.Draw(gpu.MeshOf(set.Mesh), details: false);
    }

    public void DrawDepths(View view, CastList cast)
    {
        foreach (var batch in cast.Batches)
        {
            if (!batch.CastsShadow || !batch.Material.CastsShadow || batch.Material.Blending != Blending.None || batch.First < 0) continue;
            DepthShader(view, batch.Material).Set("first", batch.First).Set("parts", batch.Mesh.PartCount);
            gl.FrontFace(batch.IsMirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
            gpu.Draw(gpu.MeshOf(batch.Mesh), batch.Count, details: false);
        }
        Sided(null);
    }

    /// <summary>Soft dark spots under what stands or hovers, and the shadows that it throws away from lamps.</summary>
    public void DrawContacts(View view, IReadOnlyList<MeshRenderer> standing)
    {
        spots.Clear();
        radii.Clear();
        foreach (var renderer in standing)
        {
            var place = renderer.Transform.Position;
            float ground = MathF.Max(view.GroundAt(place), renderer.ContactGround ?? float.NegativeInfinity), strength = 1 - .6f * MathF.Max(0, place.Y - ground + renderer.Lift);
            if (strength <= 0 || spots.Count == 16) continue;
            spots.Add(new(place.X, ground, place.Z, strength));
            radii.Add(renderer.ContactShade);
        }
        if (spots.Count == 0) return;
        var all = CollectionsMarshal.AsSpan(spots);
        gpu.Mix(Blending.Multiply);
        gpu.Shader("GroundVertex", "Contact").Use().Set("view", view.ToPicture).Set("slope", view.Mood.Slope).Set("spots", all)
            .Set("radii", CollectionsMarshal.AsSpan(radii));
        gpu.DrawQuads(all.Length);
        foreach (var lamp in view.Mood.Lamps)
        {
            gpu.Shader("LampShadowVertex", "LampShadow").Use().Set("view", view.ToPicture).Set("spots", all).Set("lamp", new Vector4(lamp.Place + view.Scene.Origin, lamp.Reach))
                .Set("colour", lamp.Colour).Set("others", view.Mood.GroundLight);
            gpu.DrawQuads(all.Length);
        }
    }

    /// <summary>Finds out where the cast throws its shadows on the kept picture of the set, which has none but its own. They are soft, so a small plate will do.</summary>
    public void FindShadows(View view, Film film, Fields where, Plate small, bool areSoft)
    {
        small.Bind();
        gl.ClearColor(1, 1, 1, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        if (!Take(where)) return;
        Matrix4x4 toShares = Matrix4x4.CreateScale(.5f) * Matrix4x4.CreateTranslation(.5f, .5f, .5f), toFilm = film.ToPicture * toShares;
        Matrix4x4.Invert(toFilm, out var toWorld);
        var ground = Plane.Transform(new(Vector3.UnitY, -view.Scene.Origin.Y), toFilm).Normal;
        gl.Disable(EnableCap.DepthTest);
        gpu.Mix(Blending.None);
        gpu.Shader("PatchVertex", "CastShadow").Use().Set("patches", CollectionsMarshal.AsSpan(spots)).Set("depth", secondUnit, film.Plate.Depth)
            .Set("toLight", toWorld * view.Light * toShares).Set("origin", film.Origin).Set("along", film.Along)
            .Set("reads", areSoft ? 4 : 1).Set("texel", 1f / Shadow!.Width).Set("fall", MathF.Abs(ground.Z / ground.Y) * small.Height / film.Along.W)
            .Set("shadows", shadowUnit, Shadow.Depth).Set("setShadows", setShadowUnit, SetShadow!.Depth).Set("onGround", view.Mood.ShadowOnGround).Set("onWalls", view.Mood.ShadowOnWalls);
        gpu.DrawQuads(spots.Count);
        gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>Lays the shadows that were found on the picture.</summary>
    public void DrawShadows(Plate found, Fields where)
    {
        if (!Take(where)) return;
        gl.Disable(EnableCap.DepthTest);
        gpu.Mix(Blending.Multiply);
        gpu.Shader("PatchVertex", "Picture").Use().Set("patches", CollectionsMarshal.AsSpan(spots)).Set("picture", mainUnit, found.Colour);
        gpu.DrawQuads(spots.Count);
        gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>Makes ready to draw only these parts of the picture; false if there are none.</summary>
    private bool Take(Fields where)
    {
        where.Gather(patches);
        spots.Clear();
        foreach (var (middle, half) in patches.Take(64)) spots.Add(new(middle, half.X, half.Y));
        return spots.Count > 0;
    }

    public void DrawHalos(View view)
    {
        if (!view.Mood.Lamps.Any(lamp => lamp.Halo > 0)) return;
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
    public void Mirror(View view, Plate picture, Vector4 area, float standing, bool onlyWhatStands)
    {
        gpu.Mix(Blending.Cover);
        gl.BlendFunc(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha);
        gpu.Shader("MirrorVertex", "Mirror", onlyWhatStands ? "#define MASKED\n" : "").Use().Set("view", view.ToPicture).Set("eye", view.Eye.Position)
            .Set("level", view.Mood.Water!.Level + view.Scene.Origin.Y).Set("time", Time.Now).Set("picture", mainUnit, picture.Colour).Set("depth", secondUnit, picture.Depth)
            .Set("area", area).Set("standing", standing);
        gpu.DrawQuads();
    }

    /// <summary>Fills the plate with a picture; origin and along say which part of it: x and y of its right side, x and y of its upper side.</summary>
    public void Copy(uint colour, uint depth, Vector2 origin, Vector4 along, float opacity = 1)
    {
        if (opacity < 1)
        {
            gpu.Mix(Blending.Cover);
            gl.BlendFunc(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha);
        }
        else gpu.Mix(Blending.None);
        if (depth == 0) gl.Disable(EnableCap.DepthTest);
        else gl.DepthFunc(DepthFunction.Always);
        var shader = gpu.Shader("ScreenVertex", "Copy", depth == 0 ? "" : "#define DEPTH\n").Use().Set("picture", mainUnit, colour).Set("opacity", opacity).Set("origin", origin).Set("along", along);
        if (depth != 0) shader.Set("depth", secondUnit, depth);
        gpu.DrawQuads();
        gl.Enable(EnableCap.DepthTest);
        gl.DepthFunc(DepthFunction.Lequal);
    }

    /// <summary>Draws a picture of the same shape once more where it may have steps along its edges, without them.</summary>
    public void Smooth(Plate picture, Fields where)
    {
        if (!Take(where)) return;
        gl.Disable(EnableCap.DepthTest);
        gpu.Mix(Blending.None);
        gpu.Shader("PatchVertex", "Smooth").Use().Set("picture", mainUnit, picture.Colour).Set("texel", new Vector2(1f / picture.Width, 1f / picture.Height)).Set("patches", CollectionsMarshal.AsSpan(spots));
        gpu.DrawQuads(spots.Count);
        gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>One of the two halves of a soft picture.</summary>
    public void Blur(View view, uint picture, uint depth, Vector2 step)
    {
        gl.Disable(EnableCap.DepthTest);
        gpu.Mix(Blending.None);
        gpu.Shader("ScreenVertex", "Blur").Use().Set("picture", mainUnit, picture).Set("depth", secondUnit, depth).Set("focus", view.SoftDepths).Set("step", step);
        gpu.DrawQuads();
        gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>The last touch: soft distance, haze, darker corners.</summary>
    /// <param name="part">Which part of the whole picture this is: lower left and size.</param>
    public void Develop(View view, Plate sharp, uint soft, Vector4 part)
    {
        gl.Disable(EnableCap.DepthTest);
        gpu.Mix(Blending.None);
        var shader = gpu.Shader("ScreenVertex", "Lens", soft == 0 ? "" : "#define SOFT\n").Use().Set("picture", mainUnit, sharp.Colour).Set("depth", secondUnit, sharp.Depth)
            .Set("focus", view.SoftDepths).Set("haze", view.Mood.Haze).Set("corners", view.Mood.Corners).Set("part", part);
        if (soft != 0) shader.Set("soft", freeUnit, soft);
        gpu.DrawQuads();
        gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>Covers the whole picture with a material.</summary>
    public void Cover(Shader shader, Material material, Values own, Func<string, Picture?>? pictures, float aspect)
    {
        var text = gpu.TextOf(material)!;
        shader.Use().Set("time", Time.Now).Set("aspect", aspect);
        SetValues(shader, text, material, own);
        BindPictures(shader, text, pictures ?? material.Values.GetPicture);
        gpu.DrawQuads();
    }

    public void SetValues(Shader shader, ShaderText text, Material material, Values own)
    {
        Span<Vector4> values = stackalloc Vector4[Math.Max(1, text.Values.Length)];
        for (int i = 0; i < text.Values.Length; i++) values[i] = own.TryGet(text.Values[i], out var value) ? value : material.Values.Get(text.Values[i]);
        shader.Set("values", values);
    }

    public void BindPictures(Shader shader, ShaderText text, Func<string, Picture?> pictures)
    {
        for (int i = 0; i < text.Pictures.Length; i++) shader.Set(text.Pictures[i], freeUnit + i, gpu.TextureOf(pictures(text.Pictures[i]), orClear: true));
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
            .Set("light", view.Light).Set("texel", 1f / Shadow!.Width).Set("shadows", shadowUnit, Shadow.Depth).Set("things", thingsUnit, gpu.Things.Texture, TextureTarget.TextureBuffer)
            .Set("key", mood.Key).Set("below", mood.Below).Set("above", mood.Above).Set("fill", mood.Fill).Set("mirrorLow", mood.MirrorLow).Set("mirrorHigh", mood.MirrorHigh)
            .Set("glowing", mood.Glow).Set("time", Time.Now);
        if (lamps > 0)
        {
            Span<Vector4> places = stackalloc Vector4[lamps], colours = stackalloc Vector4[lamps];
            for (int i = 0; i < lamps; i++) (places[i], colours[i]) = (new(mood.Lamps[i].Place + view.Scene.Origin, mood.Lamps[i].Reach), new(mood.Lamps[i].At(Time.Now), 0));
            shader.Set("lamps", places).Set("lampColours", colours);
        }
        if (mood.Beam is { } beam) shader.Set("beam", beam.ToWindow(view.Scene.Origin)).Set("beamColour", beam.Colour).Set("beamFrom", -Vector3.Normalize(beam.Towards))
            .Set("beamShape", new Vector3(2 / beam.Width, 2 / beam.Height, beam.Panes ? .05f : -9));
        return shader;
    }

    private Shader DepthShader(View view, Material material) =>
        gpu.ModelShader(material, "", onlyDepth: true).Use().Set("view", view.Light).Set("time", Time.Now).Set("things", thingsUnit, gpu.Things.Texture, TextureTarget.TextureBuffer);

    private void Sided(CastList.Batch? batch)
    {
        gl.FrontFace(batch is { IsMirrored: true } != IsUpsideDown ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        gpu.HidesBacks = batch is not { Material.IsTwoSided: true };
    }
}

/// <summary>The first lines of plastic shaders, made once for each kind.</summary>
internal static class ShaderKinds
{
    private static readonly Dictionary<(int, int, bool, int, bool, bool), string> known = [];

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
