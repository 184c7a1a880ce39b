namespace Mabbo.Scratch;

/// <summary>Says that it was tapped.</summary>
public sealed class ScratchAbstractTappable : AbstractTappable
{
    protected override void HandleTap() => Log.Info("Tapped");
}

/// <summary>Hears of drags too.</summary>
public sealed class ScratchAbstractTouchable : AbstractTouchable
{
    protected override void HandleTap() => Log.Info("Touchable Tapped");
    protected override void HandleDragBegin(Finger finger) => Log.Info("Touchable Begin Dragged");
}

/// <summary>Catches fingers, and that is all.</summary>
public sealed class EmptyTappable : AbstractTappable
{
    protected override void HandleTap() { }
}
