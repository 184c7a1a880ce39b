namespace Mabbo.Audio;

/// <summary>Says whether its scene lies indoors or outdoors; the set hears the scene's arrival with <see cref="HandleTransitionIn"/>.</summary>
public class SceneEnvironmentAudioSwitcher : Component
{
    public AbstractSceneAudioPlayer.SceneEnvironment environment;
    public AbstractSceneAudioPlayer audioPlayer;

    public void HandleTransitionIn() => audioPlayer.SetSceneEnvironment(environment);
}
