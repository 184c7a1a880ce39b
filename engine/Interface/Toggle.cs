namespace Diorama;

/// <summary>A switch that stays as a tap leaves it. In a group only one is on.</summary>
public class Toggle : Pressable
{
    private bool isOn;

    /// <summary>Shown while it is on.</summary>
    public Graphic? mark;

    /// <summary>What its face shows while it is on or off, where that differs.</summary>
    public Picture? onPicture, offPicture;

    public event Action<bool>? OnChanged;

    public bool IsOn { get => isOn; set => Set(value, tells: true); }

    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.toggles.Remove(this);
            field = value;
            field?.toggles.Add(this);
            if (isOn) field?.HandleOn(this);
        }
    }

    protected internal override void Awake() => Show();
    protected internal override void OnDestroy() => Group = null;

    public override void Press()
    {
        if (!isOn || Group == null) IsOn = !isOn;
    }

    public void SetWithoutTelling(bool value) => Set(value, tells: false);

    internal void Set(bool value, bool tells)
    {
        if (isOn == value) return;
        isOn = value;
        Show();
        if (isOn) Group?.HandleOn(this);
        if (tells) OnChanged?.Invoke(isOn);
    }

    protected virtual void Show()
    {
        if (mark != null) mark.Transform.Active = isOn;
        if ((isOn ? onPicture : offPicture) is { } picture && Face != null) Face.Picture = picture;
    }
}

/// <summary>Toggles of which one at most is on. A tap on that one changes nothing.</summary>
public sealed class ToggleGroup : InterfacePart
{
    internal readonly List<Toggle> toggles = [];

    internal void HandleOn(Toggle chosen)
    {
        foreach (var other in toggles.ToArray())
            if (other != chosen) other.Set(false, tells: true);
    }
}
