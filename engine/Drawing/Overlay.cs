namespace Diorama;

/// <summary>
/// Covers the whole picture of the main camera with its material: a fade, a wipe, mud on the lens. It lies over the world and below the interface.
/// Its shader gets the place in the picture and, if it asks for it, the picture itself.
/// </summary>
public sealed class Overlay : Renderer
{
    public Overlay() => Material = Material.Veil;

    /// <summary>Higher ones lie over lower ones.</summary>
    public int Order { get; set; }

    /// <summary>It covers the interface too.</summary>
    public bool IsOverInterface { get; set; }

    public override Bounds Bounds => new(Camera.Main.Transform.Position, Camera.Main.Transform.Position);
}
