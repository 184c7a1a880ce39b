using System.Text;

namespace Diorama;

/// <summary>The keyboard, by the English names of its keys: "Escape", "Left", "Return", "F11", "A".</summary>
public static class Keys
{
    private static readonly HashSet<string> held = [];
    private static readonly HashSet<string> pressed = [];
    private static readonly StringBuilder written = new();

    public static bool IsHeld(string key) => held.Contains(key);

    /// <summary>It went down in this step, and nobody has taken it for himself.</summary>
    public static bool Pressed(string key) => pressed.Contains(key);

    /// <summary>Any key went down in this step.</summary>
    public static bool AnyPressed => pressed.Count > 0;

    /// <summary>Takes a press: true for the first who asks in this step, and nobody after him sees it.</summary>
    public static bool Consume(string key) => pressed.Remove(key);

    /// <summary>The text that was typed in this step.</summary>
    public static string Written => written.ToString();

    internal static void Handle(in InputEvent next)
    {
        switch (next.Kind)
        {
            case InputKind.KeyDown:
                held.Add(next.Text);
                pressed.Add(next.Text);
                break;
            case InputKind.KeyUp: held.Remove(next.Text); break;
            case InputKind.Text: written.Append(next.Text); break;
        }
    }

    internal static void EndStep()
    {
        pressed.Clear();
        written.Clear();
    }

    internal static void Clear()
    {
        EndStep();
        held.Clear();
    }
}
