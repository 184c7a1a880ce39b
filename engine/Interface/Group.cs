namespace Diorama;

/// <summary>Fades all that lies below it, and can make it untouchable.</summary>
public sealed class Group : InterfacePart
{
    public float Alpha { get; set; } = 1;

    /// <summary>If not, fingers go through to what lies beneath.</summary>
    public bool CatchesFingers { get; set; } = true;

    /// <summary>If not, its buttons are there and look unavailable.</summary>
    public bool IsUsable { get; set; } = true;
}

/// <summary>What lies below it is seen and touched only inside its rectangle.</summary>
public sealed class ClipArea : InterfacePart;
