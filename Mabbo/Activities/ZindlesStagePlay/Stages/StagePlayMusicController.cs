namespace Mabbo.ZindlesStagePlay;

/// <summary>Plays what belongs to a stage: its music, if the parents want any, and the sounds of its surroundings.</summary>
public class StagePlayMusicController : Component
{
    public void PlayStageSounds(string stageMusic, string stageAmbience)
    {
        if (GlobalAudio.ShouldPlayBackgroundMusic) Sounds.Play(stageMusic);
        Sounds.Play(stageAmbience);
    }

    public void StopMusic(string stageMusic) => Sounds.Stop(stageMusic);
}
