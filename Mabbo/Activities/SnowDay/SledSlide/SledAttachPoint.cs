namespace Mabbo.SnowDay;

/// <summary>The seat of the sled.</summary>
public class SledAttachPoint : AttachPoint;
