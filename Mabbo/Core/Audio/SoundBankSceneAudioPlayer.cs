namespace Mabbo.Audio;

/// <summary>Plays a scene's loops from the game's sounds. A loop that the next scene wants too goes on without a gap.</summary>
public class SoundBankSceneAudioPlayer : AbstractSceneAudioPlayer
{
    private const float ambientFadeOutDuration = 1;
    private const float backgroundMusicFadeOutDuration = .3f;
    private const string outdoorSceneEvent = "switchto_outdoor_mixer";
    private const string indoorSceneEvent = "switchto_indoor_mixer";

    public override void PlayBackgroundMusic(string id)
    {
        if (isBackgroundMusicAllowed) PlayAmbientLoop(id);
    }

    public override void PlayAmbientLoop(string id)
    {
        // The scene that was left has begun to fade the loop out: it comes back.
        if (id != "" && !Sounds.KeepPlaying(id)) Sounds.Play(id);
    }

    public override void StopAmbientLoop(string id) => Sounds.FadeOut(id, ambientFadeOutDuration);
    public override void StopBackgroundMusic(string id) => Sounds.FadeOut(id, backgroundMusicFadeOutDuration);

    public override void SetSceneEnvironment(SceneEnvironment env)
    {
        if (env == SceneEnvironment.Outdoors) Sounds.Announce(outdoorSceneEvent, Transform);
        if (env == SceneEnvironment.Indoors) Sounds.Announce(indoorSceneEvent, Transform);
    }
}
