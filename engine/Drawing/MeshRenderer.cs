namespace Diorama;

/// <summary>
/// Shows a mesh. All things with the same mesh and material are drawn in one call, each with its own place and values.
/// A mesh of several rigid parts moves each with a <see cref="PartRenderer"/> of its own.
/// </summary>
public sealed class MeshRenderer : Renderer
{
    private Mesh? mesh;
    private PartRenderer[] parts = [];

    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            Changes++;
        }
    }

    /// <summary>One for each rigid part of the mesh, in the order of their numbers; empty: all stand where the thing stands.</summary>
    public IReadOnlyList<PartRenderer> Parts
    {
        get => parts;
        set
        {
            parts = [.. value];
            for (int i = 0; i < parts.Length; i++) (parts[i].Whole, parts[i].Number) = (this, i);
            Changes++;
        }
    }

    /// <summary>It belongs to the still set, which is drawn as one.</summary>
    internal bool IsInSet { get; set; }

    /// <summary>What the <see cref="Darkroom"/> knows of it; null until it has asked.</summary>
    internal Repose? Repose { get; set; }

    /// <summary>A soft dark spot on the ground below it, with this radius; 0 for none.</summary>
    public float ContactShade { get => IsOffGround ? 0 : field; set; }

    /// <summary>It stands or sits on something, as in a car: the spot would lie far below.</summary>
    public bool IsOffGround { get; set; }

    /// <summary>How far its feet are above its place, as in a jump: the spot grows fainter.</summary>
    public float Lift { get; set; }

    /// <summary>Half the width of its image on a scene's water; 0 for none. It holds all that rides on the thing too.</summary>
    public float MirrorWidth { get; set; }

    /// <summary>Whether it throws a shadow; things that mix with what is behind them never do.</summary>
    public bool CastsShadow { get; set; } = true;

    public override Bounds Bounds
    {
        get
        {
            if (mesh == null) return new(Transform.Position, Transform.Position);
            if (parts.Length == 0) return mesh.Bounds.Moved(Transform.ToWorldMatrix);
            var all = Bounds.None;
            foreach (var part in parts) all = all.With(part.Bounds);
            return all;
        }
    }
}

/// <summary>One rigid part of a mesh that <see cref="Whole"/> draws: it gives the part its place, its colour and its prints.</summary>
public sealed class PartRenderer : Renderer
{
    public MeshRenderer? Whole { get; internal set; }
    internal int Number { get; set; }

    /// <summary>Of this part alone, relative to its thing; set by whoever builds the figure, else that of the whole mesh.</summary>
    public Bounds? Extent { get; set; }

    /// <summary>That of the whole figure, or one of its own for its values and pictures; the shader is always the figure's.</summary>
    public override Material Material { get => own ?? Whole?.Material ?? base.Material; set => base.Material = own = value; }
    private Material? own;

    public override Bounds Bounds => (Extent ?? Whole?.Mesh?.Bounds ?? new(default, default)).Moved(Transform.ToWorldMatrix);
}
