namespace Mabbo;

/// <summary>Lets a brick count when the child copies a model.</summary>
public sealed class ChallengeBrick : Component, IChallengeBrick
{
    /// <summary>Gives a brick its name in models, unless it has one of its own.</summary>
    internal static void Mark(Parts parts, string brickID)
    {
        if (parts.Thing.Get<IChallengeBrick>() == null) parts.With<ChallengeBrick>(part => part.brickID = brickID);
    }

    public string brickID = "";

    public string BrickID => brickID;
    public BuildComponent BuildComponent => Get<BuildComponent>()!;

    protected override bool MovesItsThing => false;
}
