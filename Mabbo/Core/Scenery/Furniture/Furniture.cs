namespace Mabbo;

/// <summary>What stands in a room. Each stands on its place and looks along +z: turn it by 180 to face the viewer.</summary>
public static partial class Furniture;
