namespace Mabbo;

/// <summary>The sounds of a thing that keeps still while the child plays in another scene of the carousel.</summary>
public class MabboEventSounds : EventSounds
{
    protected override bool AllowSoundsToPlay => IsHeard(this);

    internal static bool IsHeard(Component thing) => !TransitionSystem.Instance.Exists() || TransitionSystem.Instance.IsInTheActiveScene(thing);
}
