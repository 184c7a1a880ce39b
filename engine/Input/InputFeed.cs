using System.Collections.Concurrent;

namespace Diorama;

internal enum InputKind { FingerDown, FingerMove, FingerUp, KeyDown, KeyUp, Text, Wheel }

/// <summary>One thing that a hand did: a finger at a point of the logical screen, a key by name, written text.</summary>
internal readonly record struct InputEvent(InputKind Kind, int Finger = 0, Vector2 Point = default, string Text = "", float Amount = 0);

/// <summary>Where the window, scripts and tests put what hands do; the next step takes it from here.</summary>
public static class InputFeed
{
    /// <summary>The mouse's finger; those of a touch screen have other numbers.</summary>
    public const int MOUSE = 0;

    private static readonly ConcurrentQueue<InputEvent> waiting = new();

    public static void Down(Vector2 point, int finger = MOUSE) => waiting.Enqueue(new(InputKind.FingerDown, finger, point));
    public static void Move(Vector2 point, int finger = MOUSE) => waiting.Enqueue(new(InputKind.FingerMove, finger, point));
    public static void Up(Vector2 point, int finger = MOUSE) => waiting.Enqueue(new(InputKind.FingerUp, finger, point));

    /// <param name="key">Its English name: "Escape", "Left", "Return", "F11", "A".</param>
    public static void KeyDown(string key) => waiting.Enqueue(new(InputKind.KeyDown, Text: key));
    public static void KeyUp(string key) => waiting.Enqueue(new(InputKind.KeyUp, Text: key));
    public static void Write(string text) => waiting.Enqueue(new(InputKind.Text, Text: text));
    public static void Wheel(Vector2 point, float amount) => waiting.Enqueue(new(InputKind.Wheel, MOUSE, point, Amount: amount));

    internal static bool TryTake(out InputEvent next) => waiting.TryDequeue(out next);
    internal static bool TryPeek(out InputEvent next) => waiting.TryPeek(out next);

    internal static void Clear() => waiting.Clear();
}
