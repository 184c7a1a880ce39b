using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>Water in which the far bank and all that floats can be seen.</summary>
internal sealed class WaterMirror(Painter painter, Easel easel)
{
    /// <summary>So much of the world behind the water is mirrored, and around what floats.</summary>
    private const float depthOfBank = 11, depthOfFloating = 3.5f;

    /// <summary>Reeds and landing stages stand so far out in the water.</summary>
    private const float shallows = 1.5f;

    /// <summary>How deep in the world the far bank begins; nowhere, if there is none.</summary>
    public static float BankIn(View view) => view.Mood.Water is { } water ? view.Scene.Origin.Z + water.Back - shallows : float.MaxValue;

    /// <summary>Mirrors all that was drawn so far: the set, and what stands or passes by on the bank.</summary>
    public void ShowBank(View view)
    {
        var (water, origin) = (view.Mood.Water!, view.Scene.Origin);
        painter.Mirror(view, Copy(Plate.COLOUR),
            new(origin.X + water.Left, origin.Z + water.Back, origin.X + water.Right, origin.Z + water.Back - depthOfBank), origin.Z + water.Back,
            onlyWhatStands: false);
    }

    public void Show(View view, List<MeshRenderer> floating)
    {
        if (floating.Count == 0) return;
        var seen = Copy(Plate.COLOUR | Plate.DEPTH_AND_STENCIL);
        foreach (var thing in floating)
        {
            var place = thing.Transform.Position;
            painter.Mirror(view, seen, new(place.X - thing.MirrorWidth, place.Z, place.X + thing.MirrorWidth, place.Z - depthOfFloating), place.Z,
                onlyWhatStands: true);
        }
    }

    private Underlay Copy(ClearBufferMask what)
    {
        easel.Canvas.CopyTo(easel.Sharp, what);
        easel.Canvas.Bind();
        return new(easel.Sharp);
    }
}
