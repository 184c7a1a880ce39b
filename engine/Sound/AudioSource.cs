namespace Diorama;

/// <summary>Plays the sound that its set has chosen, at its own thing, with a volume of its own.</summary>
public sealed class AudioSource : Component
{
    public string clip = "";
    public bool playOnAwake;

    private readonly List<Voice> voices = [];
    private float volume = 1;

    /// <summary>Holds for what plays already, too.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            foreach (var voice in voices) voice.Volume = value;
        }
    }

    public bool IsPlaying => voices.Exists(static voice => voice.IsPlaying);

    /// <summary>Begins its clip anew.</summary>
    public Voice Play()
    {
        Stop();
        return PlayOneShot(clip);
    }

    /// <summary>Plays a sound beside what it plays already.</summary>
    public Voice PlayOneShot(string id)
    {
        var voice = Sounds.Play(id, Transform);
        voices.RemoveAll(static old => !old.IsPlaying);
        if (!voice.IsPlaying) return voice;
        voice.Volume = volume;
        voices.Add(voice);
        return voice;
    }

    public void Stop()
    {
        foreach (var voice in voices) voice.Stop();
        voices.Clear();
    }

    protected internal override void Start()
    {
        if (playOnAwake) Play();
    }

    protected internal override void OnDisable() => Stop();
}
