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
        protected internal override void OnPointerUp(Finger finger) => diary.Add($"{Name} up{(finger.IsDragging ? " from drag" : "")}");
        protected internal override void OnPointerClick(Finger finger) => diary.Add($"{Name} click");
    }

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
        diary.Clear();

        if (isDestroyed) toy.Transform.Destroy();
        else toy.Transform.Active = false;
        game.Run(steps: 1);
        Assert.Equal(["toy up from drag", "toy end"], diary);

        game.Finger.Lift();
        Assert.Equal(2, diary.Count);
    }

    [Fact]
    public void A_tray_puts_a_new_toy_into_the_same_hand()
    {
        var tray = Place<DraggableToy>("tray", new(0, 2, 0));
        DraggableToy? sticker = null;
        Finger? hand = null;
        tray.onDrag = finger =>
        {
            sticker = Place<DraggableToy>("sticker", new(-4, 2, 0));
            sticker.onDrag = f => f.Dragged!.Position = f.Point with { Z = 0 };
            hand = finger;
            finger.HandTo(sticker);
        };
        game.Finger.Press(tray);
        game.Finger.MoveTo(new Vector2(600, 700), seconds: .2f);
        Assert.Equal(["tray down", "tray begin", "tray up from drag", "tray end", "sticker down", "sticker begin"], diary);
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
        var front = Scene.Permanent.Create<BoxCollider>("front", Vector3.Lerp(toy.Transform.Position, Camera.Main.Transform.Position, .5f),
            box => box.IsTrigger = true);
        game.Finger.Tap(point);
        Assert.Equal(3, diary.Count);

        // Nor is what somebody sees with a part of him.
        var watcher = Place<Toy>("watcher", new(-3, 2, 0));
        front.Transform.Add<Watching>();
        front.Transform.SetParent(watcher.Transform);
        diary.Clear();
        game.Finger.Tap(point);
        Assert.Equal(["toy down", "toy up", "toy click"], diary);

        front.IsTrigger = false;
        game.Finger.Tap(point);
        Assert.DoesNotContain("toy down", diary[3..]);
        diary.RemoveRange(3, diary.Count - 3);

        // A small finger may land a little beside it.
        front.Transform.Active = false;
        var edge = Camera.Main.WorldToScreen(toy.Transform.Position + new Vector3(.5f, 0, 0)).XY();
        game.Finger.Tap(edge + new Vector2(20, 0));
        Assert.Equal(6, diary.Count);
        game.Finger.Tap(edge + new Vector2(60, 0));
        Assert.Equal(6, diary.Count);
    }

    [Fact]
    public void Keys_are_pressed_for_one_step_and_belong_to_the_first_who_asks()
    {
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
