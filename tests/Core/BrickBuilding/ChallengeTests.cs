/*
 * Checks when a challenge build counts as complete, and the order in which the graph searches
 * visit their nodes. The first test takes finished models from BuildingModels, removes the highest
 * brick and puts it back; the second lays bricks itself, takes a snapshot of them as the
 * definition and builds the same again elsewhere. In both a brick is attached by
 * SetComponentAttachPoints followed by TransferAttach, and the controller's BuildCompleted is read
 * afterwards. Sign stands in for the prompt and keeps the definition it was last given.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Tests;

public sealed class ChallengeTests
{
    private sealed class Sign : Component, IInspirationPrompt
    {
        public VantroChallengeBuildDefinition? Shown { get; private set; }
        public void ShowLarge() { }
        public void ShowSmall() { }
        public void ChangePrompt(VantroChallengeBuildDefinition definition) => Shown = definition;
    }

    /// <summary>
    /// Each model gives two cases, 1920 and 1440 wide, which at a height of 1080 are screens of
    /// 16:9 and 4:3. Only the name is passed on and the test takes the first model that bears it,
    /// so names must be unique or a namesake goes untested.
    /// </summary>
    public static TheoryData<string, int> ModelsOnScreens => [.. BuildingModels.All.SelectMany(model => new[] { (model.Name, 1920), (model.Name, 1440) })];

    private sealed class Workshop(BuildingModel model) : SceneSet
    {
        /// <summary>
        /// The shift moves the whole model aside, so it can't be recognised by its absolute place.
        /// </summary>
        protected override void Build(SetBuilder set) => model.PutUp(set, shift: 2);
    }

    [Theory]
    [MemberData(nameof(ModelsOnScreens))]
    public void Each_model_of_the_game_is_recognised_on_every_screen_wherever_it_stands(string name, int width)
    {
        var model = BuildingModels.All.First(model => model.Name == name);
        using var game = TestGame.Show(new Workshop(model), size: (width, 1080));
        var board = game.Find<ChallengeBrickBuildingController>();
        board.challengeBuildDefinitions = [model.Definition];
        // Nothing stands on the highest brick, so it can be taken off and put back without
        // disturbing the others.
        var top = board.AnchoredBricks.MaxBy(brick => brick.Transform.Position.Y)!;
        top.Attachable.Detach();
        Assert.False(board.BuildCompleted);
        board.SetComponentAttachPoints(top);
        top.TransferAttach();
        Assert.True(board.BuildCompleted);
    }

    [Theory]
    [InlineData(1920)]
    [InlineData(1440)]
    public void A_model_is_complete_with_its_last_brick_wherever_it_stands_and_not_on_a_wrong_stud(int width)
    {
        using var game = TestGame.Empty(size: (width, 1080));
        var plate = Scene.Permanent.Create(BuildingPlate.Of(12));
        var sign = Scene.Permanent.Create<Sign>("sign");
        var board = Scene.Permanent.Create<ChallengeBrickBuildingController>("board",
            before: board => (board.basePlates, board.inspirationPrompt) = ([plate], sign));
        int completed = 0;
        // Completions are counted, so that a second report for the same build would be noticed
        // too.
        board.OnBuildCompleted += () => completed++;
        game.Run(steps: 2);

        BuildComponent[] first = [Put(BuildingBrick.Four(0), -3, 0), Put(BuildingBrick.Two(0), -4, 1), Put(BuildingBrick.One(0), -1.5f, 1)];
        var model = new VantroChallengeBuildDefinition();
        board.SnapshotBuild(model);
        Assert.Equal(3, model.buildOrder.Count);
        // The plate must be empty again, or the bricks of the snapshot would mix with those laid
        // next. The empty second definition gives RefreshBuild something to go on to.
        foreach (var brick in first) brick.AttemptDestroyBuildComponent();
        game.Run(steps: 2);
        board.challengeBuildDefinitions = [model, new()];

        // The same, three studs further.
        Put(BuildingBrick.Four(0), 0, 0);
        // Three studs further, the brick from -4 belongs at -1. At 0 all three kinds are there but
        // one is a stud off, so nothing may be reported until it is replaced.
        var wrong = Put(BuildingBrick.Two(0), 0, 1);
        Put(BuildingBrick.One(0), 1.5f, 1);
        Assert.Equal(0, completed);
        wrong.AttemptDestroyBuildComponent();
        game.Run(steps: 2);
        Put(BuildingBrick.Two(0), -1, 1);
        Assert.Equal((1, true), (completed, board.BuildCompleted));

        board.RefreshBuild();
        Assert.Same(board.challengeBuildDefinitions[1], sign.Shown);
        Assert.False(board.BuildCompleted);

        // Row 0 rests on the plate and each further row lies one brick height above it. The brick
        // needs its board and its attach points before TransferAttach, and the check for anchoring
        // makes a misplaced brick fail here and not later as an incomplete build.
        BuildComponent Put(BuildingBrick kind, float x, int row)
        {
            var brick = Scene.Permanent.Create(kind.Template, at: new Vector3(x, Bricks.Plate + row * Bricks.Height, 0)).Get<BuildComponent>()!;
            brick.SetData(board);
            board.SetComponentAttachPoints(brick);
            brick.TransferAttach();
            Assert.True(brick.IsAnchored);
            return brick;
        }
    }

    [Fact]
    public void Searches_meet_each_brick_once_in_the_order_of_its_neighbours()
    {
        var graph = new Graph<char>(isDirected: false);
        // The edge ab is added twice and must not bring b up twice. Breadth first takes b and c
        // before d; depth first goes from a by b to d, whose next unvisited neighbour is c, and
        // then to e. An unknown start gives an empty result.
        foreach (string edge in new[] { "ab", "ac", "ab", "bd", "cd", "de" }) graph.AddEdge(edge[0], edge[1]);
        Assert.Equal("abcde", string.Concat(graph.BreadthFirstSearch('a')));
        Assert.Equal("abdce", string.Concat(graph.DepthFirstSearchIterative('a')));
        Assert.Empty(graph.DepthFirstSearchIterative('x'));
    }
}
