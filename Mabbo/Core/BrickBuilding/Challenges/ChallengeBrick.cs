namespace Mabbo;

/// <summary>Lets a brick count when the child copies a model.</summary>
public sealed class ChallengeBrick : Component, IChallengeBrick
{
    public string brickID = "";

    public string BrickID => brickID;
    public BuildComponent BuildComponent => Get<BuildComponent>()!;

    protected override bool MovesItsThing => false;
}
