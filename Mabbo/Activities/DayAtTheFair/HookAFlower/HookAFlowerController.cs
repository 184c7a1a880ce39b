namespace Mabbo.DayAtTheFair;

/// <summary>Flowers float past a stall of the fair, and one after the other is hooked with a rod.</summary>
public sealed class HookAFlowerController : AbstractSceneController<HookAFlowerController>
{
    public override void HandleTimeOut() { }
}
