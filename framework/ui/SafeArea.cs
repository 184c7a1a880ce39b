namespace Quillamar.UI;

/// <summary>Something that keeps clear of notches and rounded corners. It looks again in every step: a device may be turned over.</summary>
public class SafeArea : InterfacePart
{
    public enum AffectedDimension { Horizontal, Vertical, All }

    public AffectedDimension dimension = AffectedDimension.All;

    protected Area lastSafeArea;

    protected bool IsHorizontal => dimension != AffectedDimension.Vertical;
    protected bool IsVertical => dimension != AffectedDimension.Horizontal;

    protected override void OnEnable() => ApplySafeArea(SafeZone.Area);
    protected override void Update() => ApplySafeArea(SafeZone.Area);

    protected virtual void ApplySafeArea(Area safeArea) { }
}

/// <summary>Covers exactly the safe area, if its parent covers the screen.</summary>
public class SafeAreaBoundsSetter : SafeArea
{
    private RectTransform rTransform;

    protected override void Awake()
    {
        rTransform = Rect;
        ApplySafeArea(SafeZone.Area);
    }

    protected override void ApplySafeArea(Area safeArea)
    {
        if (safeArea == lastSafeArea) return;
        lastSafeArea = safeArea;
        Vector2 low = safeArea.Low / Screen.Size, high = safeArea.High / Screen.Size;
        rTransform.AnchorMin = new(IsHorizontal ? low.X : rTransform.AnchorMin.X, IsVertical ? low.Y : rTransform.AnchorMin.Y);
        rTransform.AnchorMax = new(IsHorizontal ? high.X : rTransform.AnchorMax.X, IsVertical ? high.Y : rTransform.AnchorMax.Y);
    }
}
