using Diorama;
using Mabbo.BoatTrip;
using Mabbo.Input;
using Mabbo.Tottle.States;
using static Mabbo.BoatTrip.SeashellIslandSceneController;
using Type = Mabbo.BoatTrip.SeashellIslandDirtMound.Type;

namespace Mabbo.Tests;

/// <summary>
/// Plays the seashell hunt with Zindle and Grandpa, one digging and one mostly on the blanket. The
/// constructor gives the scene five seconds to settle, after which the tests expect one of them to
/// hold the shovel. Digger, Other and Standing are worked out from the scene at each use, so they
/// change with the shovel and the mounds. A test that follows one tottle through such a change
/// keeps him in a variable first.
/// </summary>
public sealed class SeashellIslandTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<SeashellIslandSet>(seed: 4);
    private readonly SeashellIslandSceneController scene;

    public SeashellIslandTests()
    {
        scene = game.Find<SeashellIslandSceneController>();
        game.Run(seconds: 5);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Grandpa is also the answer when nobody holds the shovel, so this tells the digger only while
    /// one of the two has it.
    /// </summary>
    private SeashellIslandTottle Digger => scene.zindle.IsHoldingShovel ? scene.zindle : scene.grandpa;
    private SeashellIslandTottle Other => scene.zindle.IsHoldingShovel ? scene.grandpa : scene.zindle;
    private List<SeashellIslandDirtMound> Standing => [.. scene.dirtMoundsLeft.Concat(scene.dirtMoundsRight).Where(mound => mound.IsAvailable)];

    [Fact]
    public void Five_shells_bring_the_wave_and_a_new_hunt()
    {
        // The second hunt shows that the wave has really reset the beach: again seven mounds, five
        // of them with shells.
        for (int hunt = 0; hunt < 2; hunt++)
        {
            Assert.Equal(7, Standing.Count);
            Assert.Equal(5, Standing.Count(mound => mound.DirtMoundType == Type.Shell));
            while (scene.State == CollectionState.Collecting)
            {
                int before = Standing.Count;
                game.Finger.Tap(Digger);
                // The fifth shell ends the collecting, so a change of state also ends the wait.
                // The pause that follows leaves time for the find to be collected before the next
                // tap.
                game.RunUntil(() => Standing.Count < before || scene.State != CollectionState.Collecting, within: 12);
                game.Run(seconds: 6);
            }
            float beach = scene.water.Transform.Position.Z;
            // The water must run more than ten units past its resting place and afterwards return
            // to it within .01.
            game.RunUntil(() => scene.water.Transform.Position.Z > beach + 10, within: 12);
            game.RunUntil(() => scene.State == CollectionState.Collecting && Standing.Count == 7, within: 8);
            game.Run(seconds: 3);
            Assert.Equal(beach, scene.water.Transform.Position.Z, tolerance: .01f);
        }
    }

    [Theory]
    [InlineData(1.5f)]
    [InlineData(5.8f)]
    public void The_shovel_digs_by_itself_once_the_child_has_put_it_on_a_mound(float secondsHeld)
    {
        // Nobody must take it back.
        var mound = Standing[^1];
        game.Finger.Press(scene.shovel);
        game.Finger.MoveTo(mound.diggingPoint, seconds: .6f);
        game.RunUntil(() => scene.shovel.IsDigging, within: 2);
        // The finger stays on the shovel for a short or a long time after the digging has begun.
        // Either way the mound must be finished after it lifts, and one digging adds .5 to the
        // sand pile.
        game.Run(secondsHeld);
        game.Finger.Lift();
        game.RunUntil(() => !mound.IsAvailable, within: 5);
        game.Run(seconds: 1);
        Assert.True(scene.shovel.IsLyingAbout);
        Assert.Equal(.5f, scene.sandPile.SandPileAmount);
    }

    [Fact]
    public void Whoever_loses_his_shovel_stops_digging_at_once()
    {
        // Kept in a variable, because after the release Digger would name Grandpa whoever had been
        // digging.
        var digger = Digger;
        game.Finger.Tap(digger);
        game.RunUntil(() => digger.CurrentState is DiggingState, within: 10);
        game.Run(seconds: .5f);
        Assert.Equal("Digging-Holding", digger.animator.animator.Playing()?.Name);
        scene.shovel.Release();
        game.Run(steps: 3);
        Assert.NotEqual("Digging-Holding", digger.animator.animator.Playing()?.Name);
    }

    [Fact]
    public void A_tap_on_a_mound_sends_somebody_for_the_shovel_that_lies_there()
    {
        scene.shovel.Release();
        game.Run(seconds: 1);
        var mound = Standing[0];
        game.Finger.Tap(mound);
        game.RunUntil(() => !mound.IsAvailable, within: 15);
    }

    [Fact]
    public void Whoever_has_fetched_the_shovel_from_the_front_steps_back_and_hides_nobody()
    {
        scene.shovel.Release();
        game.Run(seconds: 1);
        game.Finger.Tap(scene.shovel);
        game.RunUntil(() => scene.shovel.IsAttached, within: 10);
        var digger = Digger;
        // Makes sure that the fetching has led to a spot where nobody may stay; otherwise the step
        // back below would prove nothing.
        Assert.True(scene.IsNoPlaceToStand(digger.Transform.Position));
        game.RunUntil(() => digger.IsIdle && !scene.IsNoPlaceToStand(digger.Transform.Position), within: 5);
    }

    [Fact]
    public void Whoever_stands_behind_the_digger_gets_past_him_around_the_blanket()
    {
        var (digger, other) = (Digger, Other);
        other.JumpFromBlanket();
        game.Run(seconds: 1);
        digger.Transform.Position = new(-2.8f, 0, 1.4f);
        other.Transform.Position = new(-6, 0, .3f);
        // This mound need not be part of the present hunt, so it is made touchable and revealed by
        // hand.
        var mound = scene.dirtMoundsRight[0];
        mound.IsTouchable = true;
        mound.Reveal();
        game.Run(seconds: 1);
        game.Finger.Tap(mound);
        game.RunUntil(() => digger.CurrentState is DiggingState, within: 8);
        // Start and goal lie on the same line at depth 1.65, four units apart. Coming below x = 0
        // within the time shows that he has found a way past the digger.
        other.Transform.Position = new(2, 0, 1.65f);
        Assert.True(other.StepAside(new(-2, 0, 1.65f)));
        game.RunUntil(() => other.Transform.Position.X < 0, within: 4);
    }

    [Fact]
    public void Whoever_lies_on_the_blanket_gets_up_for_the_shovel_that_the_child_holds_out()
    {
        // As soon as he takes the shovel, Other would mean the former digger, so the sitter is
        // remembered.
        var sitter = Other;
        game.Finger.Drag(scene.shovel, onto: sitter, seconds: .7f);
        game.RunUntil(() => sitter.IsHoldingShovel && !sitter.IsAttached, within: 6);
    }

    [Fact]
    public void Sand_piles_up_on_whoever_lies_on_the_blanket_and_bursts_when_he_jumps_off()
    {
        var sitter = Other;
        Assert.True(scene.blanketAttachPoint.IsOccupiedBy(sitter));
        game.Finger.Tap(Digger);
        game.RunUntil(() => scene.sandPile.SandPileAmount == .5f, within: 12);
        // The first digging has put .5 on the pile. The sitter is tapped only after a pause, and
        // then sand, attachment and flight must all be over two seconds later.
        game.Run(seconds: 8);
        game.Finger.Tap(sitter);
        game.Run(seconds: 2);
        Assert.False(scene.sandPile.HasSand || sitter.IsAttached || sitter.IsInAir);
    }

    [Fact]
    public void Whoever_is_carried_off_before_he_sets_out_leaves_the_blanket_free()
    {
        var sitter = Other;
        game.Finger.Drag(sitter, to: new(1300, 330), seconds: 1);
        game.RunUntil(() => sitter.IsIdle, within: 5);
        // Laughing keeps him busy, so he has reserved the blanket but not yet set out when the
        // finger takes him away. That reservation must be given up, or the tap on the blanket
        // could not bring him back.
        sitter.Laugh();
        sitter.GotoBlanket(scene.blanketAttachPoint);
        Assert.False(scene.blanketAttachPoint.IsAvailable);
        game.Finger.Drag(sitter, to: new(1500, 330), seconds: 1);
        game.Run(seconds: 5);
        Assert.True(scene.blanketAttachPoint.IsAvailable);
        game.Finger.Tap(scene.blanket);
        game.RunUntil(() => scene.blanketAttachPoint.IsOccupiedBy(sitter), within: 8);
    }

    [Fact]
    public void No_surprise_comes_twice_before_all_have_been_found()
    {
        var mound = Standing[0];
        List<Type> drawn = [];
        // Surprises come in bags of eight, and the first bag may be partly used. Skipping up to 7
        // of the 23 draws still leaves 16, enough for two whole bags; with nothing skipped, the
        // chunks are 8, 8 and 7, and the short one is ignored.
        for (int i = 0; i < 23; i++)
        {
            mound.SetSurpriseType();
            drawn.Add(mound.DirtMoundType);
        }
        // Other hunts may have begun the bag.
        Assert.Contains(Enumerable.Range(0, 8), begun => drawn.Skip(begun).Chunk(8).Where(bag => bag.Length == 8).All(bag => bag.Distinct().Count() == 8));
    }

    [Fact]
    public void A_find_flies_to_the_bucket_before_the_next_digging_hides_it()
    {
        // The left mounds in the back row, from right to left, so that back[0] and back[1] are
        // neighbours there.
        SeashellIslandDirtMound[] back =
            [.. scene.dirtMoundsLeft.Where(mound => mound.Transform.Position.Z > 0).OrderByDescending(mound => mound.Transform.Position.X)];
        foreach (var mound in back)
        {
            mound.ResetType();
            mound.IsTouchable = true;
            mound.Reveal();
        }
        game.Run(seconds: 1);
        game.Finger.Tap(back[0]);
        game.RunUntil(() => !back[0].IsAvailable, within: 12);
        var shell = game.Find<SeashellIslandAppearingItem>();
        game.Run(seconds: .5f);
        // The second mound is tapped through its behaviour, on behalf of the digger, while the
        // first find is still on show. The shell must rise above height 1 soon afterwards instead
        // of waiting for the new digging.
        back[1].tapPlay.PerformTapAction(Digger.Get<TapPlayTottleBehaviour>()!);
        game.RunUntil(() => shell.Transform.Position.Y > 1, within: 1.5f);
    }
}
