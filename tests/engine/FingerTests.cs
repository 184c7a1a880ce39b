/*
 * Checks whom a finger touches and what that thing is told, from press to click, drag and release.
 * Place and Show put toys on the stage that all write into the test's one diary, so the order of
 * calls between different toys can be compared. The first tests play whole movements through the
 * game and read the diary. Those with MeantAt ask only which thing a point on the screen means,
 * without any press. The last one does the same kind of check for keys.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Tests;

public sealed class FingerTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly List<string> diary = [];

    public void Dispose() => game.Dispose();

    private class Toy : Component
    {
        public List<string> diary = [];
        public Action<Finger>? onDrag;
        protected internal override void OnPointerDown(Finger finger) => diary.Add($"{Name} down");
        /// <summary>
        /// Tells a release during a drag from a plain one, since only the plain one may be followed
        /// by a click.
        /// </summary>
        protected internal override void OnPointerUp(Finger finger) => diary.Add($"{Name} up{(finger.IsDragging ? " from drag" : "")}");
        protected internal override void OnPointerClick(Finger finger) => diary.Add($"{Name} click");
    }

    /// <summary>
    /// The empty override is the point: it makes this a listener for colliders, but not for
    /// fingers.
    /// </summary>
    private sealed class Watching : Component
    {
        protected internal override void HandleTriggerEnter(Collider other) { }
    }

    private sealed class DraggableToy : Toy
    {
        protected internal override void OnBeginDrag(Finger finger) => diary.Add($"{Name} begin");
        protected internal override void OnDrag(Finger finger) => onDrag?.Invoke(finger);
        protected internal override void OnEndDrag(Finger finger) => diary.Add($"{Name} end");
    }

    /// <summary>
    /// The toy's own list is replaced by the test's, and the box gives a finger something to hit. A
    /// toy from here shows nothing; Show adds a look.
    /// </summary>
    private T Place<T>(string name, Vector3 at, Transform? under = null) where T : Toy, new() =>
        Scene.Permanent.Create(new Template<T>(name, (toy, parts) =>
        {
            toy.diary = diary;
            parts.With<BoxCollider>();
        }), under, at);

    [Fact]
    public void A_tap_is_a_press_and_a_click_and_a_drag_is_neither_for_a_button_in_a_tray()
    {
        var tray = Place<DraggableToy>("tray", new(0, 2, 0));
        var button = Place<Toy>("button", new(3, 2, 0), under: tray);

        game.Finger.Tap(button);
        Assert.Equal(["button down", "button up", "button click"], diary);

        diary.Clear();
        // The button has no use for drags, so the drag goes to the tray above it. The button is
        // let go before the tray begins, and no click follows.
        game.Finger.Drag(button, to: new Vector2(300, 300));
        Assert.Equal(["button down", "button up from drag", "tray begin", "tray end"], diary);

        diary.Clear();
        game.Finger.Drag(tray, onto: button);
        Assert.Equal(["tray down", "tray begin", "tray up from drag", "tray end"], diary);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_leaves_the_stage_is_let_go_first(bool isDestroyed)
    {
        var toy = Place<DraggableToy>("toy", new(0, 2, 0));
        game.Finger.Press(toy);
        game.Finger.MoveTo(new Vector2(500, 500), seconds: .1f);
        // The press and the beginning of the drag are dropped here; only the letting go is of
        // interest.
        diary.Clear();

        if (isDestroyed) toy.Transform.Destroy();
        else toy.Transform.Active = false;
        game.Run(steps: 1);
        Assert.Equal(["toy up from drag", "toy end"], diary);

        // The finger is still down on the screen, but it holds nothing any more, so lifting it
        // must add no third entry.
        game.Finger.Lift();
        Assert.Equal(2, diary.Count);
    }

    [Fact]
    public void A_tray_puts_a_new_toy_into_the_same_hand()
    {
        var tray = Place<DraggableToy>("tray", new(0, 2, 0));
        DraggableToy? sticker = null;
        Finger? hand = null;
        // Runs at the tray's first drag and passes the finger on. From then on the sticker is the
        // one dragged, so this is not called again and only one sticker appears.
        tray.onDrag = finger =>
        {
            sticker = Place<DraggableToy>("sticker", new(-4, 2, 0));
            // Keeps the sticker under the finger but in the plane of depth 0.
            sticker.onDrag = f => f.Dragged!.Position = f.Point with { Z = 0 };
            hand = finger;
            finger.HandTo(sticker);
        };
        game.Finger.Press(tray);
        game.Finger.MoveTo(new Vector2(600, 700), seconds: .2f);
        Assert.Equal(["tray down", "tray begin", "tray up from drag", "tray end", "sticker down", "sticker begin"], diary);
        // The hand-over keeps the same Finger object instead of lifting one and pressing another.
        Assert.Equal(hand, Assert.Single(Finger.All));
        Assert.True(Vector2.Distance(Aim.At(sticker!), new(600, 700)) < 60);

        game.Finger.Lift();
        Assert.Equal(["sticker up from drag", "sticker end"], diary[6..]);
        Assert.Empty(Finger.All);
    }

    [Fact]
    public void Two_fingers_hold_two_things_and_a_short_press_lasts_a_step()
    {
        var left = Place<Toy>("left", new(-3, 2, 0));
        var right = Place<Toy>("right", new(3, 2, 0));
        // All three are fed in before any step. The release of finger 7 waits for the second step,
        // otherwise the thing on the right would never be seen pressed.
        InputFeed.Down(Aim.At(left), finger: 5);
        InputFeed.Down(Aim.At(right), finger: 7);
        InputFeed.Up(Aim.At(right), finger: 7);
        game.Run(steps: 1);
        Assert.Equal(["left down", "right down"], diary);
        Assert.Equal(2, Finger.All.Count);
        game.Run(steps: 1);
        Assert.Equal(["right up", "right click"], diary[2..]);
        Assert.Equal(left, Assert.Single(Finger.All).Pressed);
    }

    [Fact]
    public void The_nearest_thing_is_touched_but_a_zone_that_nobody_listens_to_is_air()
    {
        var toy = Place<Toy>("toy", new(0, 2, 0));
        var point = Aim.At(toy);
        // Half way from the toy to the camera, so it lies before the toy on the finger's path.
        var front = Scene.Permanent.Create<BoxCollider>("front", Vector3.Lerp(toy.Transform.Position, Camera.Main.Transform.Position, .5f),
            box => box.IsTrigger = true);
        game.Finger.Tap(point);
        Assert.Equal(3, diary.Count);

        // Nor is what somebody sees with a part of him.
        var watcher = Place<Toy>("watcher", new(-3, 2, 0));
        // The zone now has a listener and belongs to a toy that hears fingers, yet the tap must
        // still go through to the toy behind.
        front.Transform.Add<Watching>();
        front.Transform.SetParent(watcher.Transform);
        diary.Clear();
        game.Finger.Tap(point);
        Assert.Equal(["toy down", "toy up", "toy click"], diary);

        // Once solid, the box stops the finger. Whatever this tap wrote is then removed, so the
        // counts below start from three again.
        front.IsTrigger = false;
        game.Finger.Tap(point);
        Assert.DoesNotContain("toy down", diary[3..]);
        diary.RemoveRange(3, diary.Count - 3);

        // A small finger may land a little beside it.
        front.Transform.Active = false;
        // Half a unit to the right of the toy's middle. From there 20 pixels further still touches
        // it and adds three entries, while 60 pixels further adds none.
        var edge = Camera.Main.WorldToScreen(toy.Transform.Position + new Vector3(.5f, 0, 0)).XY();
        game.Finger.Tap(edge + new Vector2(20, 0));
        Assert.Equal(6, diary.Count);
        game.Finger.Tap(edge + new Vector2(60, 0));
        Assert.Equal(6, diary.Count);
    }

    /// <summary>
    /// The gate is two posts and a beam with an open middle, so a box around it covers much that
    /// the eye sees through.
    /// </summary>
    private static readonly Model gate = new("Gate", kit => kit.At(-2, 0, 0).Box(.4f, 4, .3f, .05f).At(2, 0, 0).Box(.4f, 4, .3f, .05f).At(0, 2, 0).Box(4, .4f, .3f, .05f)),
        wall = new("Wall", kit => kit.Box(4, 4, .2f, .05f)), pea = new("Pea", kit => kit.Ball(.2f));

    private sealed class DreamingToy : Toy, IFeelsFingers
    {
        public bool FeelsFingers { get; set; }
    }

    /// <summary>
    /// The look goes on before the box is fitted, so that the box can take the size of what is
    /// shown.
    /// </summary>
    private T Show<T>(string name, Model look, Vector3 at) where T : Toy, new()
    {
        var toy = Place<T>(name, at);
        look.Furnish(toy.Transform);
        toy.Get<BoxCollider>()!.Fit();
        return toy;
    }

    /// <summary>
    /// Gives the name of what is meant at a place in the world, moved by some pixels on the screen,
    /// or null where nothing is.
    /// </summary>
    private string? MeantAt(Vector3 place, Vector2 beside = default) => Aim.MeantAt(Camera.Main.WorldToScreen(place).XY() + beside)?.Name;

    [Fact]
    public void A_finger_means_what_it_sees_whatever_box_is_before_it()
    {
        Show<Toy>("gate", gate, new(0, 3, -1));
        Show<Toy>("wall", wall, new(0, 3, 0));
        // The gate's box is nearer, but the finger looks through its opening at the wall; at the
        // post it means the gate.
        Assert.Equal("wall", MeantAt(new(0, 3, 0)));
        Assert.Equal("gate", MeantAt(new(-2, 3, -1)));

        // What shows nothing and listens keeps fingers from all behind it.
        var veil = Place<Toy>("veil", new(0, 3, -2));
        Assert.Equal("veil", MeantAt(new(0, 3, 0)));
        veil.Transform.Active = false;

        // What has put its touch area away is as good as gone.
        Show<Toy>("closed", wall, new(0, 3, -2)).Get<BoxCollider>()!.Enabled = false;
        Assert.Equal("wall", MeantAt(new(0, 3, 0)));
    }

    [Fact]
    public void Right_beside_something_small_the_small_thing_is_meant_unless_somebody_holds_it()
    {
        var holder = Show<Toy>("wall", wall, new(0, 3, 0));
        var place = new Vector3(.3f, 3, -.5f);
        var small = Show<Toy>("pea", pea, place);
        // The pea's radius of .2 as it appears on the screen, so the distances below count from
        // its edge and not its middle.
        float radius = Vector3.Distance(Camera.Main.WorldToScreen(place), Camera.Main.WorldToScreen(place + new Vector3(.2f, 0, 0)));
        Assert.Equal("pea", MeantAt(place, new(radius + 15, 0)));
        Assert.Equal("wall", MeantAt(place, new(radius + 45, 0)));

        // Held by the wall, the pea loses the margin around it: 15 pixels beside it now means the
        // wall, and only a direct hit means the pea.
        small.Transform.SetParent(holder.Transform);
        Assert.Equal("wall", MeantAt(place, new(radius + 15, 0)));
        Assert.Equal("pea", MeantAt(place));
    }

    [Fact]
    public void What_feels_no_finger_leaves_it_to_whoever_is_behind()
    {
        Show<Toy>("wall", wall, new(0, 3, 0));
        var dreamer = Show<DreamingToy>("dreamer", wall, new(0, 3, -1));
        Assert.Equal("wall", MeantAt(new(0, 3, -1)));
        dreamer.FeelsFingers = true;
        Assert.Equal("dreamer", MeantAt(new(0, 3, -1)));
    }

    [Fact]
    public void Keys_are_pressed_for_one_step_and_belong_to_the_first_who_asks()
    {
        // The key is never let go, so it counts as held in both steps, while Consume gives true
        // once: to the first who asks in the first step.
        InputFeed.KeyDown("Escape");
        string seen = "";
        Scene.Permanent.Create<Reader>("reader",
            before: reader => reader.onUpdate = () => seen += $"{Keys.Consume("Escape")} {Keys.Consume("Escape")} {Keys.IsHeld("Escape")};");
        game.Run(steps: 2);
        Assert.Equal("True False True;False False True;", seen);
    }

    private sealed class Reader : Component
    {
        public Action? onUpdate;
        protected internal override void Update() => onUpdate?.Invoke();
    }
}
