namespace Mabbo;

/// <summary>
/// Something for children to copy, brick by brick. A playset names it in a static field; the workbench's command "building-models" builds it
/// as a child would, writes down its build order and photographs it.
/// </summary>
/// <param name="Name">With its playset in front: "GrandpaHobbinsGarden/gate".</param>
/// <param name="Bricks">Each with its middle, in studs, and its row, from the bottom up.</param>
public sealed record BuildingModel(string Name, params IReadOnlyList<(ITemplate<BrickBuildingProp> Brick, float X, int Row)> Bricks)
{
    private const int pictureSize = 420;

    /// <summary>What the sign shows.</summary>
    public Snapshot Picture { get; } = Snapshot.CutOut(Name, set => PutUp(set, Bricks, shift: 0), pictureSize);

    public string File => $"models/{Name}.tsv";

    /// <summary>What a board compares with.</summary>
    public VantroChallengeBuildDefinition Definition =>
        new() { inspirationImage = Picture.Picture, buildOrder = VantroChallengeBuildDefinition.Read(GameData.At(File)) };

    /// <summary>A board on which it stands already.</summary>
    /// <param name="shift">So many studs to the right of its place.</param>
    public ChallengeBrickBuildingController PutUp(SetBuilder set, int shift = 0) => PutUp(set, Bricks, shift);

    private static ChallengeBrickBuildingController PutUp(SetBuilder set,
        IReadOnlyList<(ITemplate<BrickBuildingProp> Brick, float X, int Row)> bricks, int shift)
    {
        set.Camera(at: new(0, 6, -24), lookAt: new(0, 4.5f, 0));
        var board = set.Place<ChallengeBrickBuildingController>("Board");
        float reach = bricks.Max(part => MathF.Abs(part.X) + part.Brick.Sample.Get<BuildComponent>()!.polygonCollider2D.Max(corner => corner.X));
        board.basePlates = [set.Place(BuildingPlate.Of(2 * (int)MathF.Ceiling(reach + shift) + 2))];
        foreach (var (brick, x, row) in bricks)
            board.anchoredBricks.Add(set.Place(brick, new(x + shift, Mabbo.Bricks.Plate + row * Mabbo.Bricks.Height, 0)).Get<BuildComponent>()!);
        return board;
    }
}
