namespace Mabbo;

/// <summary>One step of a model: a brick, and the studs on which it stands.</summary>
public sealed class ConnectionDefinition(string brickID)
{
    /// <param name="BrickID">Whose stud it is; "" for the base plate.</param>
    /// <param name="AttachPointIndex">Which of its studs, from the left; -1 if any will do.</param>
    public readonly record struct BaseBrickInfo(string BrickID, int AttachPointIndex)
    {
        public override string ToString() => $"brickID: {BrickID}, attachPointIndex: {AttachPointIndex}";
    }

    private readonly List<BaseBrickInfo> brickInfos = [];

    public string BrickID => brickID;
    public IReadOnlyList<BaseBrickInfo> BrickInfos => brickInfos;

    public void AddConnection(string baseBrickID, int attachPointIndex) => brickInfos.Add(new(baseBrickID, attachPointIndex));

    public override string ToString() => $"\t{brickID}\n^____^\n{string.Concat(brickInfos)}";
}
