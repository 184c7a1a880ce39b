/*
 * Checks which touch events a thing gets for each gesture, and in which order. Toy writes a word
 * in each of its hooks, Place gives it the test's own diary so that listeners can write in the
 * same list, and Diary reads the list out and empties it, so a comparison sees just what came
 * since the last one. The rule behind the tests is that a begun touch, drag or long press is
 * closed again, also when the toy is hidden, locked or changed halfway.
 */
using System.Numerics;
using Diorama;
using Mabbo.Input;

namespace Mabbo.Tests;

public sealed class TouchTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly List<string> diary = [];

    public void Dispose() => game.Dispose();

    /// <summary>Writes down what reaches its hooks, and what its listeners hear before.</summary>
    private sealed class Toy : AbstractTouchable
    {
        public List<string> diary = [];
        protected override void HandleTouchBegin(Finger finger) => diary.Add("begin");
        protected override void HandleTouchEnd(Finger finger) => diary.Add("end");
        protected override void HandleTap() => diary.Add("tap");
        protected override void HandleDragBegin(Finger finger) => diary.Add("drag begin");
        protected override void HandleDragEnd(Finger finger) => diary.Add("drag end");
        /// <summary>
        /// Claims a long hold as a long press. Drum does not override this, and there a long hold
        /// ends as a tap.
        /// </summary>
        protected override bool HearsLongPress => true;
        protected override void HandleLongPressBegin() => diary.Add("long press");
        protected override void HandleLongPressEnd(float duration) => diary.Add("long press end");
        protected override void HandleSwipe(float distance, MabboTouchInputType kind) => diary.Add(kind.ToString());
    }

    private Toy Place(Action<Toy>? before = null) => Scene.Permanent.Create<Toy>("toy", new(0, 3, 0), toy =>
    {
        toy.diary = diary;
        toy.Transform.Add<BoxCollider>();
        before?.Invoke(toy);
    });

    private string Diary()
    {
        string text = string.Join(", ", diary);
        diary.Clear();
        return text;
    }

    [Fact]
    public void A_thing_gives_way_under_a_finger_and_gets_its_shape_back()
    {
        var toy = Place();
        toy.Transform.LocalScale = new(1.3f);
        game.Finger.Press(toy);
        game.Run(seconds: .1f);
        // The squeeze is relative to the toy's own size: of 1.3 it leaves about 88 to 98 percent.
        Assert.InRange(toy.Transform.LocalScale.Y, 1.15f, 1.28f);
        toy.Transform.LocalScale = new(.7f); // somebody else changes it meanwhile
        game.Run(seconds: .5f);
        game.Finger.Lift();
        game.Run(seconds: 1);
        // Back to the .7 set from outside during the press, not to the 1.3 from before it.
        Assert.Equal(new(.7f), toy.Transform.LocalScale);
    }

    [Fact]
    public void Whatever_has_no_answer_of_its_own_is_still_seen_to_feel_a_quick_tap()
    {
        var toy = Place();
        game.Finger.Tap(toy);
        // Starts at full size, so a toy that does not give way stays at 1 and misses the range.
        // The tap is over by now; the twelve samples watch the fifth of a second after it.
        float lowest = 1;
        for (int step = 0; step < 12; step++)
        {
            game.Run(seconds: 1 / 60f);
            lowest = MathF.Min(lowest, toy.Transform.LocalScale.Y);
        }
        Assert.InRange(lowest, .75f, .88f);
        game.Run(seconds: 2);
        Assert.Equal(Vector3.One, toy.Transform.LocalScale);
    }

    [Fact]
    public void Every_gesture_is_told_in_order_and_whatever_begins_ends()
    {
        var toy = Place();
        toy.OnTap += _ => diary.Add("listener");
        game.Finger.Tap(toy);
        Assert.Equal("begin, listener, tap, end", Diary());

        game.Finger.Hold(toy, seconds: .6f);
        // A long press replaces the tap: neither the listener nor the tap hook writes.
        Assert.Equal("begin, long press, long press end, end", Diary());

        game.Finger.Drag(toy, to: new Vector2(200, 200));
        Assert.Equal("begin, drag begin, drag end, end", Diary());

        // A long press that slides away on something that cannot be dragged.
        toy.IsDraggable = false;
        game.Finger.Press(toy);
        game.Run(seconds: .5f);
        game.Finger.MoveTo(new Vector2(200, 200));
        game.Finger.Lift();
        Assert.Equal("begin, long press, long press end, end", Diary());

        toy.IsSwipeable = true;
        game.Finger.Swipe(toy, -Vector2.UnitX);
        Assert.Equal("begin, SwipeLeft, end", Diary());

        // What knows no long press takes a long tap, but not the end of a wipe across the picture.
        toy.IsSwipeable = toy.IsLongPressable = false;
        game.Finger.Hold(toy, seconds: 1);
        game.Finger.Press(toy);
        game.Run(seconds: .5f);
        game.Finger.MoveTo(new Vector2(200, 200));
        game.Finger.Lift();
        // Two gestures in one line: the still hold counts as a tap, the hold that slid away just
        // begins and ends.
        Assert.Equal("begin, listener, tap, end, begin, end", Diary());

        // The first tap makes it deaf.
        toy.OnTap += _ => toy.IsTouchable = false;
        game.Finger.Tap(toy);
        game.Finger.Tap(toy);
        Assert.Equal("begin, listener, tap, end", Diary());
    }

    private sealed class Drum : AbstractTouchable
    {
        public int Beats { get; private set; }
        protected override void HandleTap() => Beats++;
    }

    [Fact]
    public void A_long_press_on_what_has_no_answer_of_its_own_to_it_is_a_tap()
    {
        var drum = Scene.Permanent.Create<Drum>("drum", new(0, 3, 0), drum => drum.Transform.Add<BoxCollider>());
        game.Finger.Hold(drum, seconds: 1.2f);
        Assert.Equal(1, drum.Beats);
        game.Finger.Press(drum);
        game.Run(seconds: 1);
        game.Finger.MoveTo(new Vector2(200, 200));
        game.Finger.Lift();
        Assert.Equal(1, drum.Beats);
    }

    [Theory]
    [InlineData("hidden")]
    [InlineData("made untouchable")]
    [InlineData("taken away")]
    public void A_touch_that_is_cut_short_ends_and_the_next_one_counts(string how)
    {
        var toy = Place();
        game.Finger.Press(toy);
        game.Finger.MoveTo(new Vector2(500, 500), seconds: .1f);
        Assert.Equal("begin, drag begin", Diary());

        // Each way must close drag and touch at once, without waiting for a step.
        if (how == "hidden") toy.Transform.Active = false;
        else if (how == "made untouchable") toy.IsTouchable = false;
        else toy.CancelDrag();
        Assert.Equal("drag end, end", Diary());

        // The toy is restored while the finger is still down. That must not revive the old touch,
        // so the later lift writes nothing.
        toy.Transform.Active = true;
        toy.IsTouchable = true;
        game.Run(steps: 2);
        game.Finger.Lift();
        Assert.Equal("", Diary());
        game.Finger.Tap(toy);
        Assert.Equal("begin, tap, end", Diary());
    }

    [Fact]
    public void A_toy_that_is_hidden_under_a_short_touch_was_not_tapped()
    {
        var toy = Place();
        game.Finger.Press(toy);
        toy.Transform.Active = false;
        // The touch was as short as a tap, but one that ends by hiding counts as none.
        Assert.Equal("begin, end", Diary());
    }

    [Fact]
    public void A_drag_ends_although_the_toy_has_become_undraggable()
    {
        var toy = Place();
        // The flag falls in the middle of the drag; if it were asked again at the end, "drag end"
        // would be lost.
        toy.OnDragBegin += (_, _) => toy.IsDraggable = false;
        game.Finger.Drag(toy, to: new Vector2(200, 200));
        Assert.Equal("begin, drag begin, drag end, end", Diary());
    }

    private sealed class Bell : AbstractTappable
    {
        public int Rings { get; private set; }
        protected override void HandleTap() => Rings++;
    }

    [Fact]
    public void What_was_made_untouchable_in_its_sleep_wakes_untouchable_and_can_be_freed()
    {
        // C# assigns the tuple from left to right, so the bell is already asleep when it is
        // locked. Waking it must not undo the lock.
        var bell = Scene.Permanent.Create<Bell>("bell", new(0, 3, 0), bell =>
        {
            bell.Transform.Add<BoxCollider>();
            (bell.Transform.Active, bell.IsTouchable) = (false, false);
        });
        bell.Transform.Active = true;
        game.Finger.Tap(bell);
        Assert.Equal(0, bell.Rings);
        bell.IsTouchable = true;
        game.Finger.Tap(bell);
        Assert.Equal(1, bell.Rings);
    }

    [Fact]
    public void A_second_finger_on_the_same_toy_changes_nothing()
    {
        var toy = Place();
        var other = new TestFinger(game, number: 3);
        game.Finger.Press(toy);
        // The other finger presses, drags and lifts without a trace; the touch belongs to the
        // first finger until that is lifted.
        other.Drag(toy, to: new Vector2(100, 100), seconds: .1f);
        Assert.Equal("begin", Diary());
        game.Finger.Lift();
        Assert.Equal("tap, end", Diary());
    }
}
