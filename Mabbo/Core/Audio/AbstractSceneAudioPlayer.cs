namespace Mabbo.Audio;

/// <summary>Plays what is heard all the while in a scene: its music and the sounds of its surroundings.</summary>
public abstract class AbstractSceneAudioPlayer : Component
{
    public enum SceneEnvironment { None, Indoors, Outdoors }

    // Decided once for as long as the scene is loaded: music does not set in or break off in mid-play.
    protected bool isBackgroundMusicAllowed;

    protected override void Awake() => isBackgroundMusicAllowed = GlobalAudio.ShouldPlayBackgroundMusic;

    public abstract void PlayBackgroundMusic(string id);
    public abstract void StopBackgroundMusic(string id);
    public abstract void PlayAmbientLoop(string id);
    public abstract void StopAmbientLoop(string id);
    public abstract void SetSceneEnvironment(SceneEnvironment env);
}
