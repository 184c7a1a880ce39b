using Mabbo.Composable;
using Mabbo.SequenceGame;

namespace Mabbo.SnowDay;

/// <summary>A place in the row. A dot shows that it is empty; the one that comes next shines and beats like a heart.</summary>
public class SnowflakeSequenceAttachPoint : AttachPoint
{
    private const float appearTime = .33f, disappearTime = .25f;

    public Transform dot;
    public SpriteRenderer dotSprite;
    public Sprite white, highlighted;
    public Vector3 disabledScale, highlightedScale = Vector3.One;
    public PingPongScale pingPongScale;

    private MabboTouchInput touchInput;

    /// <summary>The empty place was tapped.</summary>
    public event Action? OnTap;

    /// <summary>What the pattern wants here.</summary>
    public SequenceItemID ID { get; private set; }
    /// <summary>The child fills it, which is celebrated.</summary>
    public bool IsAcceptanceResponder { get; private set; }
    /// <summary>Only then it takes what is dragged here.</summary>
    public bool IsEnabled { get; private set; } = true;

    protected override void Awake()
    {
        base.Awake();
        touchInput = Get<MabboTouchInput>()!;
        touchInput.OnTouch += HandleTapped;
        OnItemAttached += HandleItemAttached;
        OnItemDetached += HandleItemDetached;
    }

    protected override void OnEnable() => ToggleVisible(false);

    public void ToggleVisible(bool shouldBecomeVisible)
    {
        dot.Active = shouldBecomeVisible;
        if (!shouldBecomeVisible) return;
        dot.LocalScale = Vector3.Zero;
        dot.ScaleTo(1, appearTime);
    }

    public void ToggleEnabled(bool shouldEnable)
    {
        IsEnabled = shouldEnable;
        // Where a snowflake is, it rings itself.
        touchInput.IsTappable = shouldEnable && IsAvailable;
        pingPongScale.Cancel();
        (dotSprite.Sprite, dotSprite.Transform.LocalScale) = shouldEnable ? (highlighted, highlightedScale) : (white, disabledScale);
        if (shouldEnable) pingPongScale.Perform();
    }

    public void SetID(SequenceItemID newID) => ID = newID;
    public void SetAcceptanceRepsonder(bool value) => IsAcceptanceResponder = value;

    public override bool CanAttach(IAttachable item) => IsEnabled && base.CanAttach(item);

    private void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        touchInput.IsTappable = false;
        Tween.CompleteAll(dot);
        dot.ScaleTo(0, disappearTime);
    }

    private void HandleItemDetached(IAttachable item, AttachPoint point)
    {
        touchInput.IsTappable = true;
        Tween.CompleteAll(dot);
        dot.ScaleTo(1, appearTime);
    }

    private void HandleTapped(Finger? finger, float value, MabboTouchInputType kind)
    {
        if (kind == MabboTouchInputType.Tap && IsAvailable) OnTap?.Invoke();
    }
}
