/*
 * Plays the snowflake pattern game, in which gaps in a row are filled with matching flakes from a
 * choice. The first class opens the scene alone and waits until play has begun, then taps, drags
 * or throws right and wrong flakes. The second opens the scene in two screen sizes and measures
 * the row. The third puts the scene into a carousel with a neighbour, because it needs real
 * transitions to leave and return.
 */
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.SequenceGame;
using Mabbo.SnowDay;
using static Mabbo.SnowDay.SnowflakeSequenceSceneController;

namespace Mabbo.Tests;

public sealed class SnowflakeSequenceTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<SnowflakeSequenceSet>(seed: 3);
    private readonly SnowflakeSequenceSceneController scene;

    public SnowflakeSequenceTests()
    {
        scene = game.Find<SnowflakeSequenceSceneController>();
        game.RunUntil(() => scene.gameplayState == GameplayState.PLayingSequence, within: 8);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The first gap that is both open and shown, or null when the row is full. It moves on as soon
    /// as a gap is filled, so tests keep it in a variable before they act.
    /// </summary>
    private SnowflakeSequenceAttachPoint? Next => scene.sequenceAttachPoints.Find(slot => slot.IsAvailable && slot.Transform.IsActive);
    /// <summary>
    /// Evaluated anew at each use. OfType also drops empty places, whose Attached is null.
    /// </summary>
    private IEnumerable<SnowflakeProp> Choice => scene.optionAttachPoints.Select(place => place.Attached).OfType<SnowflakeProp>();
    /// <summary>
    /// Needs an open gap: with Next null this throws.
    /// </summary>
    private SnowflakeProp Right => Choice.First(flake => flake.ID == Next!.ID);
    private SnowflakeProp Wrong => Choice.First(flake => flake.ID != Next!.ID);

    [Theory]
    [InlineData("tapped")]
    [InlineData("dragged")]
    [InlineData("thrown")]
    public void The_right_snowflakes_fill_the_row_which_drifts_away_and_a_new_pattern_falls(string how)
    {
        var first = scene.sequenceAttachPoints[0].Attached;
        while (Next is { } next)
        {
            // Taken before the move, because Right means another flake once this gap is filled.
            var flake = Right;
            if (how == "tapped") game.Finger.Tap(flake);
            else if (how == "thrown") game.Finger.Drag(flake, onto: next, seconds: .15f);
            else
            {
                game.Finger.Press(flake);
                game.Finger.MoveTo(next, seconds: .4f);
                // The flake rests over the gap before it is let go, in contrast to the throw,
                // which ends after .15 seconds without a pause.
                game.Run(seconds: .5f);
                game.Finger.Lift();
            }
            game.Run(seconds: .8f);
            Assert.Equal(flake, next.Attached);
            Assert.False(flake.IsDraggable);
        }
        Assert.Equal(GameplayState.ClosingDown, scene.gameplayState);
        game.RunUntil(() => scene.gameplayState == GameplayState.PLayingSequence, within: 22);
        // This flake was noted before any gap was filled, so it belongs to the old pattern and
        // must be gone when the new one is in play.
        Assert.False(first.Exists());
        Assert.NotNull(Next);
        Assert.True(Choice.Count() >= 3);
    }

    [Fact]
    public void A_wrong_snowflake_hops_back_and_can_be_taken_again()
    {
        var (flake, next) = (Wrong, Next!);
        var home = flake.AttachPoint;
        game.Finger.Tap(flake);
        game.Run(seconds: .6f);
        Assert.Equal(home, flake.AttachPoint);

        int rejected = 0;
        // Subscribed after the tap, so the expected count of 1 stands for the drag alone.
        scene.sequenceController.OnItemRejected += _ => rejected++;
        game.Finger.Press(flake);
        game.Finger.MoveTo(next, seconds: .4f);
        game.Run(seconds: .5f);
        game.Finger.Lift();
        game.Run(seconds: .1f);
        // On its way home the flake cannot be touched. A second later it can, and the gap is still
        // open.
        Assert.False(flake.IsTouchable);
        game.Run(seconds: 1);
        Assert.Equal((1, home, true, true), (rejected, flake.AttachPoint, flake.IsTouchable, next.IsAvailable));
    }

    [Fact]
    public void A_flake_that_lands_while_the_child_is_away_opens_the_next_gap()
    {
        game.Finger.Tap(Right);
        // Too short for the flake to land: the other tests allow .8 seconds for that. It arrives
        // after the scene was left.
        game.Run(seconds: .1f);
        scene.HandleTransitionAway();
        game.Run(seconds: 2);
        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        var next = Next!;
        game.Finger.Tap(Right);
        game.Run(seconds: .8f);
        Assert.NotNull(next.Attached);
    }

    [Fact]
    public void A_wrong_snowflake_tapped_on_its_way_into_the_row_comes_out_again()
    {
        var (flake, next) = (Wrong, Next!);
        game.Finger.Drag(flake, onto: next, seconds: .15f);
        // The throw has ended but the flake has not settled, which is the moment this test is
        // about.
        game.Run(seconds: .03f);
        game.Finger.Tap(flake);
        game.Run(seconds: 1.5f);
        Assert.Null(next.Attached);
        Assert.True(flake.IsTouchable);
    }
}

public sealed class SnowflakeRowTests
{
    /// <summary>
    /// 960 by 720 is a 4:3 screen, where the places move together to .833. At 1680 by 720 they
    /// stand 1 apart. An average X of 0 means that the row is centred in both.
    /// </summary>
    [Theory]
    [InlineData(960, 720, .833f)]
    [InlineData(1680, 720, 1)]
    public void The_row_hangs_in_the_middle_of_every_screen(int width, int height, float spacing)
    {
        using var game = TestGame.Open<SnowflakeSequenceSet>(size: (width, height));
        game.Run(seconds: .1f);
        float[] places = [.. game.Find<SnowflakeSequenceSetup>().sequenceAttachPoints.Select(slot => slot.Transform.Position.X)];
        Assert.Equal(spacing, places[1] - places[0], tolerance: .01f);
        Assert.Equal(0, places.Average(), tolerance: .01f);
    }
}

public sealed class SnowflakeVisitTests
{
    private sealed class Ring : SceneSet
    {
        protected override void Build(SetBuilder set) => set.Carousel("SnowDay/SnowflakeSequence", "SnowDay/SnowStamps");
    }

    [Fact]
    public void Whoever_leaves_during_the_tune_finds_the_game_in_play_again()
    {
        using var game = TestGame.Show(new Ring(), seed: 3);
        game.RunUntil(() => TransitionSystem.Instance!.IsReady, within: 20);
        var scene = game.Find<SnowflakeSequenceSceneController>();
        game.RunUntil(() => scene.gameplayState == GameplayState.PLayingSequence, within: 10);
        while (scene.gameplayState == GameplayState.PLayingSequence) PlaceNext();

        // The loop above ends once the last flake has taken the state out of play, so the scene is
        // left before a new pattern has come.
        TransitionSystem.Instance!.TransitionRight();
        game.Run(seconds: 14);
        Assert.False(scene.sequenceController.IsInProgress);
        TransitionSystem.Instance!.TransitionLeft();
        game.RunUntil(() => scene.gameplayState == GameplayState.PLayingSequence, within: 12);
        var next = PlaceNext();
        Assert.NotNull(next.Attached);

        // Fills the first open gap and returns it, since a later search would find another one.
        // The wait of .8 seconds lets the flake land and the state change before the caller looks.
        // Without an open gap this throws.
        SnowflakeSequenceAttachPoint PlaceNext()
        {
            var gap = scene.sequenceAttachPoints.Find(slot => slot.IsAvailable && slot.Transform.IsActive)!;
            game.Finger.Tap(scene.optionAttachPoints.Select(place => place.Attached).OfType<SnowflakeProp>().First(flake => flake.ID == gap.ID));
            game.Run(seconds: .8f);
            return gap;
        }
    }
}
