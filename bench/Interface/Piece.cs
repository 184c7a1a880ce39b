using System.Numerics;
using Diorama;
using Mabbo.Tottle;
using SkiaSharp;

namespace Mabbo.Bench.Interface;

/// <summary>One picture of the interface: its name, its size on the screen and how it is made.</summary>
public sealed record Piece(string Name, float Width, float Height, Action<ModelKit> Build)
{
    /// <summary>Large boards have few vertices: baked shade would smear across them.</summary>
    public bool IsPlain { get; init; }

    /// <summary>False for what hangs in the air.</summary>
    public bool HasShadow { get; init; } = true;

    /// <summary>Heads that look out of it.</summary>
    public IReadOnlyList<Head> Heads { get; init; } = [];

    /// <summary>What is printed on it; the origin is its middle.</summary>
    public Action<SKCanvas>? Print { get; init; }
}

/// <summary>Pieces that belong together. A new subclass is photographed with the rest: nothing else has to know of it.</summary>
public abstract class PieceShelf
{
    public abstract IEnumerable<Piece> Pieces { get; }

    public static IEnumerable<Piece> All => typeof(PieceShelf).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(PieceShelf)) && !type.IsAbstract)
        .SelectMany(type => ((PieceShelf)Activator.CreateInstance(type)!).Pieces);
}

/// <summary>A figure's head: the middle of its neck in hundredths of the screen's units.</summary>
public sealed record Head(Figure Figure, Vector3 Expression, Vector3 At, float Size);

/// <summary>A piece in front of the camera.</summary>
public sealed class PieceSet(Piece piece) : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Light(new Mood { Reach = MathF.Max(piece.Width, piece.Height) / 200 + .3f });
        var kit = new ModelKit();
        piece.Build(kit);
        // It was built towards the viewer, who looks along z.
        var mesh = Mesh.Merge(piece.Name, [(kit.Finish(piece.Name), Matrix4x4.CreateScale(1, 1, -1))]);
        mesh.IsShaded = piece.IsPlain;
        if (mesh.Vertices.Length > 0) set.Place<MeshRenderer>(piece.Name).Mesh = mesh;
        foreach (var head in piece.Heads)
        {
            var bust = set.Figure<Bust>(head.Figure);
            (bust.expression, bust.neck, bust.size) = (head.Expression, head.At with { Z = -head.At.Z }, head.Size);
        }
    }
}
