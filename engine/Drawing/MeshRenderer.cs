namespace Diorama;

/// <summary>Shows a mesh where its thing is.</summary>
public sealed partial class MeshRenderer : Component
{
    public Mesh? Mesh { get; set; }
}
