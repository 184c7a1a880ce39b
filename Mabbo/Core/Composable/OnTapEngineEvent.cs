namespace Mabbo.Composable;

/// <summary>Sets something off at a tap.</summary>
public class OnTapEngineEvent : AbstractTappable
{
    public Action? onTap;

    protected override void HandleTap() => onTap?.Invoke();
}
