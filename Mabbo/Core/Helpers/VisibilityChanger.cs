namespace Mabbo;

public interface IVisibilityChangeHandler
{
    void HandleVisibilityChanged(bool isVisible);
}

/// <summary>Tells somebody else when the thing it is on comes into view or leaves it.</summary>
public sealed class VisibilityChanger : Component
{
    public IVisibilityChangeHandler? target;

    public void SetTarget(IVisibilityChangeHandler handler) => target = handler;

    protected override void OnBecameVisible() => target?.HandleVisibilityChanged(true);
    protected override void OnBecameInvisible() => target?.HandleVisibilityChanged(false);
}
