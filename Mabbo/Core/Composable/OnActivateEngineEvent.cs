namespace Mabbo.Composable;

/// <summary>Sets something off each time its thing comes onto the stage.</summary>
public class OnActivateEngineEvent : Component
{
    public Action? onActivate;

    protected override void OnEnable() => onActivate?.Invoke();
}
