namespace Diorama;

/// <summary>Does something when it is tapped.</summary>
public class Button : Pressable
{
    public event Action? OnClick;

    public override void Press()
    {
        Log.Note("button", Name);
        OnClick?.Invoke();
    }

    /// <summary>Nobody is told of its taps any more.</summary>
    public void ForgetListeners() => OnClick = null;
}
