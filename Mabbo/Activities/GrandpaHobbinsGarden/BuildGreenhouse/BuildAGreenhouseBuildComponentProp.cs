namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>The building side of a brick that counts when the child copies a model.</summary>
public class BuildAGreenhouseBuildComponentProp : BuildComponentProp, IChallengeBrick
{
    public string brickID = "m35114";

    public string BrickID => brickID;
    public BuildComponent BuildComponent => this;

    // What still waits beside the picture has not left it.
    protected override void HandleOffScreen()
    {
        if (Enabled) base.HandleOffScreen();
    }
}
