namespace Mabbo;

/// <summary>Things to eat, and what one eats them from.</summary>
public static partial class Foods;
