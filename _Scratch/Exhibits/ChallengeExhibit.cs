/*
 * Sets up a game of building after a model. Build makes the board with all models, then Tobble,
 * the cloud of bricks, the confetti and the sign, and links them. When the board reports a
 * finished build, Workshop celebrates, waits, clears the bricks and asks the board for the next
 * build. The board knows the sign only as an IInspirationPrompt, through which the picture and the
 * size can be changed; a tap changes the size as well.
 */
using Mabbo.UI;
using static Mabbo.BuildingBrick;

namespace Mabbo.Scratch;

/// <summary>A sign shows a model: build it, and there is a party. Then comes the next one. A tap makes the sign large or small.</summary>
public sealed class ChallengeExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6, -21), lookAt: new(0, 4.6f, 0));
        set.Place(Meadow.Ground);
        set.Place<BoxCollider>("Floor").With(floor => (floor.Center, floor.Size) = (new(0, -1, 0), new(60, 2, 20)));

        var scene = set.Place<Workshop>();
        var board = scene.board = set.Place<ChallengeBrickBuildingController>("Board");
        board.basePlates = [set.Place(BuildingPlate.Of(12), new(1, 0, 0))];
        // Must be filled before the sign is made, which takes the first definition as its picture.
        // An empty list would fail there.
        board.challengeBuildDefinitions = [.. BuildingModels.All.Select(model => model.Definition)];
        scene.tobble = set.Figure<BrickBuildingTottle>(Hobbins.Tobble, new(8.6f, 0, 0), yaw: 190);
        board.permenentTottles.Add(scene.tobble.Get<BuildComponentTottle>()!);
        board.looseBricks.Add(scene.tobble.Get<BuildComponentTottle>()!);

        // The control for clearing and the sign both hang on this cloud's canvas, so the cloud has
        // to come before them.
        var cloud = set.Cloud<BrickBuildingDispenserController, BrickBuildingUIElement>(scene, Toys());
        (cloud.brickBuildingController, cloud.zSpawnPlane) = (board, 0);
        board.brickBuildingClearBricksUI = BrickBuildingClearBricksUI.In(cloud.canvasScaler);
        (board.brickBuildingClearBricksUI.sceneCheckObject, board.brickBuildingClearBricksUI.brickBuildingController) = (scene, board);
        scene.cloud = cloud;
        // Celebrate uses the confetti and Tobble without asking whether they are there, so both
        // are set here.
        scene.confetti = set.Place(ConfettiCelebration.Template);
        board.inspirationPrompt = Sign.In(cloud.canvasScaler, board.challengeBuildDefinitions[0]);
    }

    /// <summary>What the models need, in their colours.</summary>
    private static IEnumerable<CloudDispenserUIElement.Spawnable[]> Toys()
    {
        BuildingBrick[] kinds =
        [
            Six(Palette.Teal), Four(Palette.Sunflower), Two(Palette.Coral), One(Palette.Sky), Arch(Palette.Sky),
            SmallRoof(Palette.Coral, isLeft: true), SmallRoof(Palette.Coral, isLeft: false), Turret(Palette.Coral),
        ];
        // Gives nine arrays of one toy each: eight bricks in a fixed colour and the second door,
        // so there must be at least two doors.
        return [.. kinds.Select(brick => new[] { new CloudDispenserUIElement.Spawnable(brick.Template, brick.Picture) }),
            [new(OpeningBrick.Doors[1].Template, OpeningBrick.Doors[1].Picture)]];
    }

    private sealed class Workshop : AbstractSceneController<Workshop>
    {
        private const float timeToAdmire = 4;

        public ChallengeBrickBuildingController board;
        public BrickBuildingDispenserController cloud;
        public BrickBuildingTottle tobble;
        public ConfettiCelebration confetti;

        public override void HandleTransitionIn()
        {
            base.HandleTransitionIn();
            // Build must have set the board by the time the scene comes in.
            board.OnBuildCompleted += () => StartRoutine(Celebrate());
        }

        public override void HandleTimeOut() => cloud.HandleTimeout();

        /// <summary>
        /// The bricks stay for timeToAdmire seconds, so that the finished model can be looked at.
        /// They are cleared before the board is refreshed, so that the next build does not begin
        /// among the old bricks.
        /// </summary>
        private IEnumerator Celebrate()
        {
            confetti.PlayAllConfetti();
            tobble.TrySetState(new CelebratingState(new IdleState(), null, null));
            yield return Wait.Seconds(timeToAdmire);
            board.ClearBricks();
            board.RefreshBuild();
        }
    }

    /// <summary>Hangs in the corner.</summary>
    private sealed class Sign : Button, IInspirationPrompt
    {
        private const float size = 270, largeScale = 2, growTime = .25f;

        private Image picture;
        private bool isLarge;

        /// <summary>
        /// Use this rather than adding a Sign by itself: only here does it get its picture and its
        /// answer to a tap.
        /// </summary>
        public static Sign In(Canvas canvas, VantroChallengeBuildDefinition first)
        {
            var board = canvas.Transform.Field(Style.Light, new(size));
            board.Rect.Pin(Side.UpperLeft, new(Style.EDGE, -Style.EDGE), new(size));
            var sign = board.Transform.Add<Sign>().Clicking();
            // The picture lies over the sign but catches no fingers, so a tap on it reaches the
            // button.
            sign.picture = board.Transform.Add("Picture").Add<Image>();
            (sign.picture.KeepsShape, sign.picture.CatchesFingers) = (true, false);
            sign.picture.Rect.Fill(30);
            // Goes by isLarge and not by a count of taps, because ShowLarge and ShowSmall can also
            // be called from outside.
            sign.OnClick += () =>
            {
                if (sign.isLarge) sign.ShowSmall();
                else sign.ShowLarge();
            };
            // Writes to the picture, so that must exist by now.
            sign.ChangePrompt(first);
            return sign;
        }

        /// <summary>
        /// The assignment stores the new state and passes the same value on to Grow.
        /// </summary>
        public void ShowLarge() => Grow(isLarge = true);
        public void ShowSmall() => Grow(isLarge = false);
        public void ChangePrompt(VantroChallengeBuildDefinition model) => picture.Picture = model.InspirationImage;

        /// <summary>
        /// Scales to a fixed size and not by a factor, so showing it large twice leaves it at 2.
        /// </summary>
        private void Grow(bool toLarge) => this.ScaleTo(toLarge ? largeScale : 1, growTime);
    }
}
