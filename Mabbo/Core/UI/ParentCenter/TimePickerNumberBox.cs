namespace Mabbo.UI;

/// <summary>A number in a window: the next one pushes it out, from below for plus and from above for minus.</summary>
public abstract class BaseTimePickerNumberBox : InterfacePart
{
    public Button plusButton;
    public Button minusButton;
    public Text displayText;
    public Text animationText;
    public float animationDuration = .1f;

    private bool isAnimating;
    private int animationDirection;
    private int valueInternal;

    public int Value
    {
        get => valueInternal;
        set
        {
            if (isAnimating) return;
            valueInternal = value;
            if (Transform.IsActive) Scroll();
        }
    }

    protected override void OnEnable()
    {
        plusButton.OnClick += Increase;
        minusButton.OnClick += Decrease;
    }

    protected override void OnDisable()
    {
        plusButton.OnClick -= Increase;
        minusButton.OnClick -= Decrease;
        if (!isAnimating) return;
        // Closed on the way: the new number is simply there next time.
        Tween.KillAll(this);
        Settle(Vector2.Zero);
    }

    public virtual void OnChange(int direction) => animationDirection = direction;

    protected abstract string GetDisplayValue(int value);

    private void Increase() => OnChange(1);
    private void Decrease() => OnChange(-1);

    private void Scroll()
    {
        isAnimating = true;
        Vector2 home = displayText.Rect.AnchoredPosition, way = new(0, animationDirection * displayText.Rect.Height);
        animationText.Content = GetDisplayValue(valueInternal);
        animationText.Rect.AnchoredPosition = home - way;
        if (animationDirection == 0) Settle(home);
        else
            Tweens.Run(0, 1, animationDuration, part =>
            {
                displayText.Rect.AnchoredPosition = home + way * part;
                animationText.Rect.AnchoredPosition = home + way * (part - 1);
            }, Ease.Linear, this).OnComplete(() => Settle(home));
    }

    private void Settle(Vector2 home)
    {
        displayText.Rect.AnchoredPosition = home;
        displayText.Content = GetDisplayValue(valueInternal);
        animationText.Content = "";
        isAnimating = false;
    }
}

/// <summary>An hour of the day, as the language of the moment writes it.</summary>
public sealed class BedtimeModeTimePickerNumberBox : BaseTimePickerNumberBox
{
    public string DisplayValue => GetDisplayValue(Value);

    public override void OnChange(int direction)
    {
        base.OnChange(direction);
        Value = Utils.Mod(Value + direction, 24);
    }

    protected override string GetDisplayValue(int value)
    {
        // One form counts to 24. Several share the day among them and count to twelve.
        string[] forms = ScriptLocalization.UI.hour_of_day.Split('|');
        return string.Format(forms[value * forms.Length / 24], forms.Length == 1 ? value : (value + 11) % 12 + 1);
    }
}
