namespace Mabbo.Props;

/// <summary>Tells a figure that it can play on this prop.</summary>
public sealed class Guitar : Component;
