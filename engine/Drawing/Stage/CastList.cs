using System.Runtime.InteropServices;

namespace Diorama;

/// <summary>Sorts what is to be drawn so that all things with one mesh and one material take one call.</summary>
internal sealed class CastList(Gpu gpu) : IRecorded
{
    /// <summary>All that has to be equal for being drawn together.</summary>
    private readonly record struct Key(Mesh Mesh, Material Material, Picture? Main, Picture? Second, bool IsMirrored, bool CastsShadow, Renderer? Alone);

    /// <summary>Parts of a figure, one after the other, that show the same pictures.</summary>
    public readonly record struct Run(Picture? Main, Picture? Second, int From, int To);

    public sealed class Batch(Mesh mesh, Material material, Picture? main, Picture? second, bool isMirrored, bool castsShadow, Renderer? alone)
    {
        public Mesh Mesh => mesh;
        public Material Material => material;
        public Picture? Main => main;
        public Picture? Second => second;
        public bool IsMirrored => isMirrored;
        public bool CastsShadow => castsShadow;
        /// <summary>The only thing in it, where things of this material have pictures of their own or must be drawn from far to near.</summary>
        public Renderer? Alone => alone;
        public List<Vector4> Records { get; } = [];
        /// <summary>Empty for things that are drawn whole.</summary>
        public List<Run> Runs { get; } = [];
        public int Count { get; set; }
        public int First { get; set; }
        /// <inheritdoc cref="Transform.SeenAt"/>
        public float SeenAt { get; set; } = 1;
        public long LastUsed { get; set; }
        /// <summary>It was drawn before, or its shadow was: all that this takes is there.</summary>
        public bool IsKnown { get; set; }
        public bool IsShadowKnown { get; set; }
    }

    public static bool DrawsOneByOne { get; set; }

    private readonly Dictionary<Key, Batch> batches = [];
    private readonly List<Batch> used = [];

    /// <summary>Those of this picture, in the order in which they came.</summary>
    public List<Batch> Batches => used;

    public void Clear()
    {
        foreach (var batch in used)
        {
            batch.Records.Clear();
            batch.Runs.Clear();
            batch.Count = 0;
        }
        used.Clear();
        if (gpu.Pictures % 300 != 0) return;
        foreach (var (key, _) in batches.Where(b => b.Value.LastUsed < gpu.Pictures - 300).ToList()) batches.Remove(key);
    }

    public void Add(MeshRenderer renderer)
    {
        if (renderer.Mesh is not { Indices.Length: > 0 } mesh) return;
        var text = gpu.TextOf(renderer.Material);
        if (renderer.Parts.Count == 0)
        {
            var place = renderer.Transform.ToWorldMatrix;
            var batch = BatchOf(renderer, mesh, renderer.Material, text, renderer.GetPicture("_MainTex"), renderer.GetPicture("_SecondaryTex"),
                place.GetDeterminant() < 0);
            for (int i = 0; i < mesh.PartCount; i++) Write(batch.Records, renderer, place, text);
            batch.Count++;
            return;
        }

        // A figure: parts that show the same pictures and follow each other take one call, those that are hidden none.
        var whole = BatchOf(renderer, mesh, renderer.Material, text, null, null, isMirrored: false, isFigure: true);
        whole.Count = 1;
        for (int i = 0; i < mesh.PartCount; i++)
        {
            Renderer part = i < renderer.Parts.Count ? renderer.Parts[i] : renderer;
            bool isHidden = !part.IsActiveAndEnabled;
            Write(whole.Records, part, isHidden ? default : part.Transform.ToWorldMatrix, text);
            if (isHidden) continue;
            var run = new Run(part.GetPicture("_MainTex"), part.GetPicture("_SecondaryTex"), i, i + 1);
            if (whole.Runs.Count > 0 && whole.Runs[^1] is var last && last.To == i && last.Main == run.Main && last.Second == run.Second)
                whole.Runs[^1] = last with { To = i + 1 };
            else whole.Runs.Add(run);
        }
    }

    public void Add(ParticleSystem system)
    {
        if (system.Mesh is not { Indices.Length: > 0 } mesh || system.Count == 0) return;
        var text = gpu.TextOf(system.Material);
        var batch = BatchOf(system, mesh, system.Material, text, system.GetPicture("_MainTex"), null, isMirrored: false);
        foreach (ref readonly var particle in system.Particles)
        {
            var place = system.PlaceOf(particle);
            int at = batch.Records.Count;
            Write(batch.Records, system, place, text);
            batch.Records[at + 3] = particle.Colour;
            batch.Records[at + 7] = batch.Records[at + 7] with { W = 1 };
            batch.Count++;
        }
    }

    public void WriteDown(ThingBuffer things)
    {
        foreach (var batch in used) batch.First = things.Add(batch.Records);
    }

    private Batch BatchOf(Renderer renderer, Mesh mesh, Material material, ShaderText? text, Picture? main, Picture? second, bool isMirrored,
        bool isFigure = false)
    {
        float seenAt = renderer.Transform.WhollySeenAt;
        bool isAlone = isFigure || seenAt != 1 || DrawsOneByOne || material.Blending != Blending.None || text is { Pictures.Length: > 0 };
        var key = new Key(mesh, material, main, second, isMirrored, renderer is MeshRenderer { CastsShadow: true }, isAlone ? renderer : null);
        ref var batch = ref CollectionsMarshal.GetValueRefOrAddDefault(batches, key, out _);
        batch ??= new(mesh, material, main, second, isMirrored, key.CastsShadow, key.Alone);
        if (batch.Count == 0) used.Add(batch);
        (batch.LastUsed, batch.SeenAt) = (gpu.Pictures, seenAt);
        return batch;
    }

    /// <summary>One record, as ModelVertex.glsl reads it.</summary>
    private static void Write(List<Vector4> to, Renderer thing, in Matrix4x4 place, ShaderText? text)
    {
        to.Add(new(place.M11, place.M21, place.M31, place.M41));
        to.Add(new(place.M12, place.M22, place.M32, place.M42));
        to.Add(new(place.M13, place.M23, place.M33, place.M43));

        // Where neither thing nor material names a colour it is zero; where only the material does, the mesh's own paint shows.
        bool hasOwn = thing.Values.TryGet("_Color", out var colour), isPainted = !hasOwn && thing.Material.Values.TryGet("_Color", out colour);
        to.Add(colour);
        // A part without a print shares the call with those that have one: no scale, no print.
        to.Add(thing.GetPicture("_MainTex") == null ? default : PrintOf("_MainTex_Scale", "_MainTex_Offset"));
        to.Add(PrintOf("_SecondaryTex_Scale", "_SecondaryTex_Offset"));
        to.Add(thing.GetVector("_SecondaryTexColor"));

        // The values that plastic is usually given count as one.
        var spot = thing.GetVector("_SpecularColor");
        float shine = thing.GetFloat("_Smoothness") / .7f * MathF.Max(spot.X, MathF.Max(spot.Y, spot.Z)) * spot.W;
        float rim = thing.GetFloat("_Smoothness2") / .35f * thing.GetVector("_SpecularColor2").W / .078f;
        float shade = MathF.Min(1, thing.GetFloat("_BakeMultiplier") / .33f) * MathF.Min(1, thing.GetFloat("_Depth") / .7f);
        to.Add(new(MathF.Min(2, shine), .35f + .65f * MathF.Min(2, rim), shade, isPainted ? 0 : 1));
        if (text == null) return;
        foreach (string value in text.OwnValues) to.Add(thing.GetVector(value));

        Vector4 PrintOf(string scale, string offset)
        {
            Vector4 size = thing.GetVector(scale), way = thing.GetVector(offset);
            return new(size.X, size.Y, way.X, way.Y);
        }
    }
}
