namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Something that helps a baby to fall asleep.</summary>
public interface INaptimeInteractable
{
    /// <summary>It has just done so.</summary>
    event Action? OnTapReactionStarted;
    /// <summary>It has undone it.</summary>
    event Action? OnTapReactionCancelled;

    /// <summary>It may be offered to the child now.</summary>
    bool CanBeUsed { get; }

    /// <summary>As at the beginning: the baby has woken up.</summary>
    void Reset();

    /// <summary>Use me!</summary>
    void TimeOut();
}
