/*
 * Checks that an errand, a walk to a seat that a story can wait for, ends properly whatever
 * disturbs it. The constructor seats Tobble, gives him the apple and prepares the errand without
 * starting it; the tests play it, or yield it from a story, and then interfere by finger, by
 * another state or by removing what it needs. The shared list heard tells the outcomes apart:
 * "there" and then "end" for an arrival, "end" alone for an errand broken off. Afterwards bench,
 * apple and figure must be in order again.
 */
using System.Collections;
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.Tottle.States;
using Mabbo.Tottle.States.Builder;

namespace Mabbo.Tests;

/// <summary>Tobble sits on a chair with an apple in his hand and is called to a bench.</summary>
public sealed class ErrandTests : IDisposable
{
    private sealed class RoomSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.4f, 0));
            var tobble = set.Figure<MabboTottle>(Hobbins.Tobble, new(-5, 0, 0));
            tobble.AddAttachPoints([Seat(set, "chair", -5), Seat(set, "bench", 5)]);
            // The apple starts at -7, and the drag test expects it back there once his hands are
            // free.
            var apple = set.Place<BaseProp>("apple", new(-7, 0, 0));
            apple.holdPosition = HoldPosition.EitherHand;
            apple.AddHandsOf(tobble);
        }

        private static AttachPoint Seat(SetBuilder set, string name, float x)
        {
            var seat = set.Place<AttachPoint>(name, new(x, 1.2f, 1), yaw: 180);
            seat.shouldTriggerSit = true;
            return seat;
        }
    }

    private readonly TestGame game = TestGame.Open<RoomSet>();
    private readonly List<string> heard = [];
    private readonly MabboTottle tobble;
    private readonly AttachPoint chair, bench;
    private readonly BaseProp apple;
    private readonly Errand errand;

    /// <summary>
    /// He has to be seated and two steps must pass before he takes the apple, so each errand begins
    /// with a sitting figure and a full hand.
    /// </summary>
    public ErrandTests()
    {
        tobble = game.Find<MabboTottle>();
        chair = game.Scene.FindAll<AttachPoint>().First(seat => seat.Name == "chair");
        bench = game.Scene.FindAll<AttachPoint>().First(seat => seat.Name == "bench");
        apple = game.Find<BaseProp>();
        tobble.AttachToPoint(chair);
        game.Run(steps: 2);
        Assert.True(tobble.TryPickUp(apple));
        errand = tobble.SeekPointWithBuilder(bench).DoRun(true).AsErrand(withFreeHands: true).DoOnComplete(() => heard.Add("there"))
            .DoAlways(() => heard.Add("end"));
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The laugh delays the wave, as WhenIdle waits for it to end. The drag comes at once, while he
    /// still laughs, or .7 seconds later; without a drag the test waits for the wave itself to
    /// begin.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(0, true)]
    [InlineData(.7f, true)]
    public void A_story_with_a_wave_in_it_goes_on_whatever_comes_of_the_wave(float after, bool isDraggedOff)
    {
        // He laughs at first, and has no time to wave.
        tobble.Laugh();
        tobble.StartRoutine(Story());
        Assert.Empty(heard);
        game.Run(after);
        if (isDraggedOff) game.Finger.Drag(tobble, to: new Vector2(960, 700), seconds: .3f);
        else game.RunUntil(() => tobble.CurrentState is AbstractJoyState and not LaughingState || heard.Count > 0, within: 5);
        // A drag has already let the story go on by now. Without one the wave has only just begun,
        // so the story must still be waiting.
        Assert.Equal(isDraggedOff, heard.Count > 0);
        game.RunUntil(() => heard.Count > 0, within: 5);

        IEnumerator Story()
        {
            yield return tobble.WaveAtWithBuilder().WhenIdle();
            heard.Add("on");
        }
    }

    /// <summary>
    /// The delays spread the first drag over different moments of the errand, from its very start
    /// to 3.4 seconds into it.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(.1f)]
    [InlineData(.7f)]
    [InlineData(1.2f)]
    [InlineData(1.8f)]
    [InlineData(2.6f)]
    [InlineData(3.4f)]
    public void Whoever_is_dragged_off_still_comes(float after)
    {
        errand.Play();
        game.Run(after);
        // He is dragged off up to twice, to 960 and then to 660 across the screen, but not again
        // once the errand has been heard to end.
        for (int i = 0; i < 2 && heard.Count == 0; i++)
        {
            game.Finger.Drag(tobble, to: new Vector2(960 - 300 * i, 700), seconds: .3f);
            game.Run(seconds: .6f);
        }
        game.RunUntil(() => heard.Count > 0, within: 20);
        Assert.Equal(["there", "end"], heard);
        Assert.True(bench.IsOccupiedBy(tobble));
        Assert.False(tobble.IsHoldingProp);
        // The apple must have been let go and be within .1 of the place at -7 where it lay at
        // first.
        game.RunUntil(() => !apple.IsAttached && apple.Transform.Position.X < -6.9f, within: 1);
    }

    /// <summary>
    /// The errand may not cut the celebration short, so he is still celebrating after .3 seconds
    /// and walks only later. Being carried to the bench then counts as arriving.
    /// </summary>
    [Fact]
    public void Whoever_is_busy_comes_afterwards_and_whoever_is_put_there_has_arrived()
    {
        tobble.TrySetState(new CelebratingState(new IdleState()));
        errand.Play();
        game.Run(seconds: .3f);
        Assert.IsType<CelebratingState>(tobble.CurrentState);
        game.RunUntil(() => tobble.CurrentState is AbstractWalkingState, within: 10);
        game.Finger.Press(tobble);
        game.Finger.MoveTo(bench, seconds: .5f);
        game.RunUntil(() => bench.IsOccupiedBy(tobble), within: 1);
        // He already sits on the bench, but while the finger holds him the errand is not over;
        // only lifting it brings the callbacks.
        Assert.Empty(heard);
        game.Finger.Lift();
        game.Run(seconds: .5f);
        Assert.Equal(["there", "end"], heard);
        Assert.True(bench.IsOccupiedBy(tobble));
    }

    [Theory]
    [InlineData("called off")]
    [InlineData("hidden")]
    [InlineData("goal gone")]
    [InlineData("story over")]
    public void In_every_ending_place_and_figure_are_free_again(string ending)
    {
        // The story runs on the camera, which none of the endings touches, so hiding the figure
        // can't stop the story by itself.
        var story = Camera.Main.StartRoutine(Story());
        game.RunUntil(() => tobble.CurrentState is AbstractWalkingState, within: 10);
        // The bench is reserved while he is still on his way, which is what the endings must undo.
        Assert.False(bench.IsAvailable);
        if (ending == "called off") errand.CallOff();
        if (ending == "hidden") tobble.Transform.Active = false;
        if (ending == "goal gone") bench.Transform.Destroy();
        if (ending == "story over") story.Stop();
        game.Run(seconds: .5f);
        Assert.Equal(["end"], heard);
        Assert.True(errand.IsBrokenOff && story.IsDone);
        // A destroyed bench can't be asked whether it is free, so that case is let off.
        Assert.True(bench.IsAvailable || ending == "goal gone");

        // This changes something only for the hidden figure. The tap then shows that nothing left
        // of the errand keeps him from answering.
        tobble.Transform.Active = true;
        game.RunUntil(() => tobble.IsIdle, within: 2);
        game.Finger.Tap(tobble);
        game.Run(steps: 2);
        Assert.False(tobble.IsIdle);

        IEnumerator Story() { yield return errand; }
    }
}
