using Mabbo.Paths;

namespace Mabbo.SnowDay;

public enum SlopeTypes { None = 0, Basic = 1, Basic_Steep = 2, Ice = 3, Tunnel = 4, Rail = 5, SnowMound = 6, Ramp_Small = 7, Ramp_Medium = 8, Ramp_Large = 9,
    Flag = 10, Flag_Steep = 11 }

/// <summary>A piece of the hill with two lanes. It stands at its upper end; the next piece begins where it ends.</summary>
public abstract class AbstractSledAndSlideSlope : Component
{
    /// <summary>How far above the picture its end must be before it is cleared away.</summary>
    private const float topAdditionalOffset = 20;

    public SlopeTypes slopeType;
    public Transform startPoint, endPoint;
    public SledAndSlideLaneTappable leftLane, rightLane;
    /// <summary>All that can be seen or touched of it; away while the piece is far from the picture.</summary>
    public Transform body;

    public event Action? OnLeftLaneTapped;
    public event Action? OnRightLaneTapped;
    public event Action<AbstractSledAndSlideSlope>? OnCleared;

    public bool IsActive { get; protected set; }
    public bool HasPassed => IsActive && endPoint.Position.Y > Utils.ScreenTopPosition(Camera.Main, endPoint).Y + topAdditionalOffset;
    public SlopeTypes SlopeType => slopeType;
    public Transform StartPoint => startPoint;
    public Transform EndPoint => endPoint;
    public WayPath PathLeft => leftLane.Path;
    public WayPath PathRight => rightLane.Path;

    protected override void Awake()
    {
        leftLane.OnTap += HandleLeftLaneTapped;
        rightLane.OnTap += HandleRightLaneTapped;
    }

    public virtual void SetStartPosition(Vector3 position) => Transform.Position = position;

    /// <summary>From now on it is cleared away as soon as it has passed.</summary>
    public virtual void Begin() => IsActive = true;

    public virtual void Clear()
    {
        IsActive = false;
        CallOnCleared();
        Transform.Destroy();
    }

    public void CallOnCleared() => OnCleared?.Invoke(this);

    private void HandleLeftLaneTapped(ITouchable lane) => OnLeftLaneTapped?.Invoke();
    private void HandleRightLaneTapped(ITouchable lane) => OnRightLaneTapped?.Invoke();
}
