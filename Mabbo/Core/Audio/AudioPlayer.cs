namespace Mabbo.Audio;

/// <summary>Plays the sound that its set has given it, or another by id. Without a thing to play at, it plays at its own.</summary>
public class AudioPlayer : Component
{
    public string oneshotSFX = "";

    public void PlayAudio2D(string? sound = null) => Sounds.Play(GetSFXString(sound));
    public void StopAudio2D(string? sound = null) => Sounds.Stop(GetSFXString(sound));

    /// <summary>The sound stays where it began.</summary>
    public void PlayAudio3D(Transform? target = null, string? sound = null) => Sounds.Play(GetSFXString(sound), GetTargetTransform(target), follow: false);
    public void StopAudio3D(Transform? target = null, string? sound = null) => Sounds.Stop(GetSFXString(sound), GetTargetTransform(target));

    public bool IsPlaying2D(string? sound = null) => Sounds.IsPlaying(GetSFXString(sound));
    // Waits for its first user.
    public bool IsPlaying3D(Transform? target = null, string? sound = null) => Sounds.IsPlaying(GetSFXString(sound), GetTargetTransform(target));

    public string GetSFXString(string? sound) => string.IsNullOrEmpty(sound) ? oneshotSFX : sound;
    public Transform GetTargetTransform(Transform? target) => target ?? Transform;
}
