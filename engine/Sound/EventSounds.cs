namespace Diorama;

/// <summary>Plays the sounds that its set has chosen when something happens to its thing: each event has its sound.</summary>
public class EventSounds : Component
{
    public Dictionary<string, string> sounds = [];

    protected virtual bool AllowSoundsToPlay => true;

    public void Receive(string happening)
    {
        if (sounds.TryGetValue(happening, out string? id) && AllowSoundsToPlay) Sounds.Play(id, Transform);
    }
}
