namespace Mabbo.BoatTrip;

/// <summary>Portraits to put sunscreen on: for each of the two his head and his body. What is covered well enough is rewarded with a check mark.</summary>
public class SunnyIslandPanel : InterfacePart
{
    /// <summary>The pages of one figure.</summary>
    public sealed class Hobbin
    {
        public Transform contentHobbin, contentHead, contentTorso;
        public Button buttonHead, buttonTorso;
        /// <summary>Show which of the two is chosen.</summary>
        public Transform buttonHeadSelect, buttonTorsoSelect;
        /// <summary>The white rims around the pictures.</summary>
        public Transform linesHead, linesTorso;
        public BlinkBehaviour blinkHobbinTab, blinkHeadSelect, blinkTorsoSelect;
    }

    public const int ZINDLE = 1, GRANDPA = 2, HEAD = 1, TORSO = 2;

    public Hobbin zindle, grandpa;
    public RectTransform checkmark;
    public float contentCompleteThreshold = .8f;

    private float contentCompletePercentage;
    private Hobbin selected = null!;

    public event Action? OnClose;
    /// <summary>Whose page, and which part of him.</summary>
    public event Action<int, int>? OnSelect;

    public float ContentCompleteThreshold => contentCompleteThreshold;
    public float ContentCompletePercentage => contentCompletePercentage;

    private Hobbin[] Hobbins => [zindle, grandpa];

    public void SetContent(int tab, int content)
    {
        selected = tab == ZINDLE ? zindle : grandpa;
        foreach (var hobbin in Hobbins)
        {
            bool isHead = hobbin == selected && content == HEAD, isTorso = hobbin == selected && content == TORSO;
            hobbin.contentHobbin.Active = hobbin == selected;
            hobbin.contentHead.Active = hobbin.linesHead.Active = hobbin.buttonHeadSelect.Active = isHead;
            hobbin.contentTorso.Active = hobbin.linesTorso.Active = hobbin.buttonTorsoSelect.Active = isTorso;
        }
        OnSelect?.Invoke(tab, content);
    }

    public void SetContentCompletePercentage(float value) => contentCompletePercentage = Math.Clamp(value, 0, 100);
    public bool IsComplete() => contentCompleteThreshold <= contentCompletePercentage;

    public void UpdateCheckmark()
    {
        bool isNew = IsComplete() && !checkmark.Active;
        checkmark.Active = IsComplete();
        if (isNew) WobbleCheckmark();
    }

    public void WobbleCheckmark() => checkmark.Wobble();

    /// <summary>Points to what is not yet done; false if that is the picture that is shown.</summary>
    public bool Prompt(bool headCovered, bool torsoCovered, Action onComplete)
    {
        bool headShown = selected.buttonHeadSelect.IsActive;
        if (IsComplete()) WobbleCheckmark();
        else if (headCovered && torsoCovered) (selected == zindle ? grandpa : zindle).blinkHobbinTab.Blink(onComplete);
        else if (headCovered && headShown) selected.blinkTorsoSelect.Blink(onComplete);
        else if (torsoCovered && !headShown) selected.blinkHeadSelect.Blink(onComplete);
        else return false;
        return true;
    }

    public void Close()
    {
        OnClose?.Invoke();
        Transform.Active = false;
    }
}
