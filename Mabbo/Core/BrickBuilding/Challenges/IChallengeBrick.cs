namespace Mabbo;

/// <summary>A brick that counts when the child copies a model.</summary>
public interface IChallengeBrick
{
    /// <summary>The same for all that can take each other's place.</summary>
    string BrickID { get; }
    BuildComponent BuildComponent { get; }
}

/// <summary>Shows the child the model.</summary>
public interface IInspirationPrompt
{
    void ShowLarge();
    void ShowSmall();
    void ChangePrompt(VantroChallengeBuildDefinition challengeBuildDefinition);
}
