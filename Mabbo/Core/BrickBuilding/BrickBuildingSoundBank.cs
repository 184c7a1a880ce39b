namespace Mabbo;

public interface IBrickBuildingAudioPlayer
{
    void HandleTransition();
    void HandleTimeout();
}

/// <summary>What is heard as a building scene begins, and when it invites the child.</summary>
public class BrickBuildingSoundBank : Component, IBrickBuildingAudioPlayer
{
    public string timeoutClip = SFX.emb_prompt, transitionClip = SFX.emb_item_appear;

    public void HandleTransition() => Sounds.Play(transitionClip);
    public void HandleTimeout() => Sounds.Play(timeoutClip);
}
