namespace Mabbo.Effects;

/// <summary>A piece of land that passes again and again, each time a little different.</summary>
public class ParallaxingElement : Component
{
    private const float chanceToShow = .65f;

    /// <summary>Off: its group is seen only the first time it passes.</summary>
    public bool isRepeating = true;
    public Transform? group;
    /// <summary>Each of them is there or not, whenever the piece starts anew.</summary>
    public Transform[] randomElements = [];

    public event Action? OnLoopUp;
    public event Action? OnLoopDown;

    public bool IsRepeating => isRepeating;
    public Transform[] RandomElements => randomElements;
    /// <summary>How many widths it has been moved on: less than 0 towards the right end.</summary>
    public int RepeatingLoopIndex { get; private set; }

    public void ResetElement()
    {
        SetGroupVisible(true);
        RepeatingLoopIndex = 0;
    }

    public void SetGroupVisible(bool isVisible)
    {
        if (group != null) group.Active = isVisible;
    }

    public void IterateLoopUp()
    {
        RepeatingLoopIndex++;
        OnLoopUp?.Invoke();
    }

    public void IterateLoopDown()
    {
        RepeatingLoopIndex--;
        OnLoopDown?.Invoke();
    }

    internal void ShowRandomElements()
    {
        foreach (var element in randomElements) element.Active = Dice.Value <= chanceToShow;
    }
}
