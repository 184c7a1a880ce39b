namespace Mabbo;

/// <summary>Things to hold, ride and play with. Each is built around the point where it is held or stands and looks along +z.</summary>
public static partial class Toys;
