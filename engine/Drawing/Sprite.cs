using SkiaSharp;

namespace Diorama;

/// <summary>A picture, or a part of one, that can stand in the world.</summary>
/// <param name="picture">Its pixels.</param>
/// <param name="part">In pixels from the upper left; all of it where nothing is said.</param>
/// <param name="dotsPerUnit">How many pixels make one unit of the world.</param>
public sealed class Sprite(Picture picture, SKRectI? part = null, float dotsPerUnit = 100, Vector2? pivot = null)
{
    public Picture Picture => picture;
    public SKRectI Part => part ?? new(0, 0, picture.Width, picture.Height);

    internal bool ShowsAll => Part.Width == picture.Width && Part.Height == picture.Height;

    /// <summary>Where it is held: 0, 0 is its lower left, 1, 1 its upper right.</summary>
    public Vector2 Pivot { get; } = pivot ?? new(.5f);

    /// <summary>In units of the world.</summary>
    public Vector2 Size => new Vector2(Part.Width, Part.Height) / dotsPerUnit;

    /// <summary>Its rectangle around the pivot.</summary>
    internal (Vector2 Least, Vector2 Most) Corners => CornersOf(Part);

    internal (Vector2 Least, Vector2 Most) CornersOf(SKRectI piece)
    {
        Vector2 low = new(piece.Left - Part.Left, Part.Bottom - piece.Bottom), high = new(piece.Right - Part.Left, Part.Bottom - piece.Top);
        return (low / dotsPerUnit - Pivot * Size, high / dotsPerUnit - Pivot * Size);
    }
}

/// <summary>Where a sprite shows when masks lie over it.</summary>
public enum Masking { None, InsideMasks, OutsideMasks }

/// <summary>Shows a flat picture. Those with a higher order lie over those with a lower one, whatever their distance; solid things can hide them.</summary>
public sealed class SpriteRenderer : Renderer
{
    public SpriteRenderer() => Material = Material.Sprite;

    public Sprite? Sprite { get; set; }
    public int Order { get; set; }
    public Masking Masking { get; set; }
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }

    /// <summary>It stays right before the main camera, and only what has a higher order stands before it: that is quick to draw.</summary>
    public bool LiesOnLens { get; set; }

    public float Alpha { get => Colour.A; set => Colour = Colour with { A = value }; }

    public override Bounds Bounds => Surround(Sprite, Transform);
    internal override Picture? MainPicture => Sprite?.Picture;

    internal static Bounds Surround(Sprite? sprite, Transform thing)
    {
        var (least, most) = sprite?.Corners ?? default;
        return new Bounds(new(least, 0), new(most, 0)).Moved(thing.ToWorldMatrix);
    }
}

/// <summary>Cuts sprites to its shape: those that ask for it show only inside, or only outside.</summary>
public sealed class SpriteMask : Renderer
{
    public Sprite? Sprite { get; set; }

    /// <summary>Pixels with less cover than this do not count.</summary>
    public float Threshold { get; set; } = .2f;

    public override Bounds Bounds => SpriteRenderer.Surround(Sprite, Transform);
    internal override Picture? MainPicture => Sprite?.Picture;
}
