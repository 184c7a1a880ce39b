/*
 * Feeds made-up finger and key events into the input services and compares what is heard, and in
 * which order. The constructor registers an InputService and the gesture service built on it with
 * ServiceUpdater, and lets each gesture write a word into the diary. Told runs the game, returns
 * these words and empties the diary, so each assertion sees just what came since the last one.
 * Bell stands for a thing in the scene that can be touched, Listener for a receiver of the back
 * key.
 */
using System.Numerics;
using Diorama;
using Quillamar.Core;
using Quillamar.Inputs;
using Quillamar.Inputs.Services;

namespace Mabbo.Tests;

public sealed class GestureTests : IDisposable
{
    private sealed class Bell : Component, IRaycastTarget
    {
        public event Action? Pressed, Released, Tapped;
        public event Action<TouchInfo>? Drag;
        public void OnPressed() => Pressed?.Invoke();
        public void OnReleased() => Released?.Invoke();
        public void OnTapped() => Tapped?.Invoke();
        public void OnDrag(TouchInfo touch) => Drag?.Invoke(touch);
    }

    private sealed class Listener(Action hear) : IHardwareButtonListener
    {
        public void BackButton() => hear();
    }

    private readonly TestGame game = TestGame.Empty();
    private readonly InputGestureService gestures;
    private readonly List<string> diary = [];

    public GestureTests()
    {
        var input = new InputService();
        gestures = new(input, new InputGestureSettings());
        ServiceUpdater.Instance.Add(input);
        ServiceUpdater.Instance.Add(gestures);
        gestures.Pressed.AddListener(_ => diary.Add("pressed"));
        gestures.Released.AddListener(_ => diary.Add("released"));
        gestures.Tapped.AddListener(_ => diary.Add("tapped"));
        gestures.LongPressed.AddListener(_ => diary.Add("held"));
        gestures.DragBegan.AddListener(_ => diary.Add("drag"));
        gestures.PinchBegan.AddListener(_ => diary.Add("pinch"));
        gestures.OnPinchEnded.AddListener(() => diary.Add("pinched"));
    }

    public void Dispose() => game.Dispose();

    private string Told()
    {
        // Events wait for the services' next update, so the game has to run before the diary is
        // read.
        game.Run(steps: 3);
        string told = string.Join(" ", diary);
        diary.Clear();
        return told;
    }

    [Fact]
    public void A_finger_taps_holds_drags_and_two_pinch()
    {
        var middle = Screen.Size / 2;
        game.Finger.Tap(middle);
        Assert.Equal("pressed released tapped", Told());

        InputFeed.Down(middle);
        // Long enough to count as holding, after which lifting the finger is no longer a tap.
        game.Run(seconds: 1.5f);
        InputFeed.Up(middle);
        Assert.Equal("pressed held released", Told());

        InputFeed.Down(middle);
        // Twenty small moves with a step after each, 200 in all. The diary gets one "drag" because
        // it listens to the beginning alone, and the release brings no tap.
        for (int i = 1; i <= 20; i++)
        {
            InputFeed.Move(middle + new Vector2(i * 10, 0));
            game.Run(steps: 1);
        }
        InputFeed.Up(middle);
        Assert.Equal("pressed drag released", Told());

        InputFeed.Down(middle, finger: 1);
        InputFeed.Down(middle + new Vector2(200, 0), finger: 2);
        game.Run(steps: 2);
        InputFeed.Move(middle + new Vector2(300, 0), finger: 2);
        game.Run(steps: 1);
        // The pinch starts from the distance at which it is recognised. Measured from the first
        // 200 the value would already be 1.5.
        Assert.Equal(1, gestures.GetPinchValue());
        InputFeed.Move(middle + new Vector2(300 + 108, 0), finger: 2);
        game.Run(steps: 1);
        // The value follows the way travelled and not the ratio: 108 more adds .1, whereas 408 /
        // 300 would be 1.36.
        Assert.Equal(1.1f, gestures.GetPinchValue(), tolerance: 1e-4f);
        // Lifting one finger is enough to end the pinch. This one did not move, so it still counts
        // as a tap.
        InputFeed.Up(middle, finger: 1);
        Assert.Equal("pressed pressed drag pinch released tapped pinched", Told());
    }

    [Fact]
    public void Only_what_lies_under_the_finger_hears_of_it()
    {
        var rays = new InputRaycastService(gestures);
        rays.RaycastTapped.AddListener(thing => diary.Add(thing.Name));
        // Placed 10 in front of the camera at the middle of the screen, where the first tap goes;
        // the second tap misses it.
        var bell = Scene.Permanent.Create<Bell>("bell", Camera.Main.ScreenToWorld(new Vector3(Screen.Size / 2, 10)));
        bell.Transform.Add<BoxCollider>();
        bell.Pressed += () => diary.Add("ring");
        bell.Released += () => diary.Add("still");
        bell.Tapped += () => diary.Add("thanks");
        game.Finger.Tap(Screen.Size / 2);
        // The service's own event, which writes "bell", comes before the target's OnTapped.
        Assert.Equal("pressed ring released still tapped bell thanks", Told());
        game.Finger.Tap(new Vector2(100, 100));
        Assert.Equal("pressed released tapped", Told());
    }

    [Fact]
    public void The_back_key_is_for_the_topmost_listener()
    {
        var buttons = HardwareButtonService.Instance;
        Listener below = new(() => diary.Add("below")), top = new(() => diary.Add("top"));
        buttons.PushListener(below);
        buttons.PushListener(top);
        InputFeed.KeyDown("Escape");
        Assert.Equal("top", Told());
        // The refused call has still taken the topmost listener off. That is why the same call
        // succeeds next, and the third one finds the stack empty.
        Assert.Contains("is not the same parameter object", Assert.Throws<InvalidOperationException>(() => buttons.PopListener(below)).Message);
        buttons.PopListener(below);
        Assert.Contains("No listeners reside in the stack", Assert.Throws<InvalidOperationException>(() => buttons.PopListener(below)).Message);
    }
}
