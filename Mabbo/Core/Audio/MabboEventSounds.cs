namespace Mabbo;

/// <summary>The sounds of a thing that keeps still while the child plays in another scene of the carousel.</summary>
public class MabboEventSounds : EventSounds
{
    protected override bool AllowSoundsToPlay => this.IsShown;
}
