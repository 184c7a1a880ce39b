namespace Mabbo;

/// <summary>Everything that grows. Each stands on its place and shows its best side to +z: turn it by 180 to face the viewer.</summary>
public static partial class Plants;
