using Mabbo.SequenceGame;

namespace Mabbo.DayAtTheFair;

/// <summary>The child's tower: the right flower spins, another one shakes its head and swims back.</summary>
public class HookAFlowerReceiver : AttachPointSequenceItemReceiver
{
    public override void AcceptItem(ISequenceItem item)
    {
        if (item is not HookAFlowerFlowerProp flower) return;
        flower.IsTouchable = true;
        flower.IsDraggable = false;
        flower.Spin(playAudio: true);
    }

    public override void RejectItem(ISequenceItem item)
    {
        this.PlayFlat(SFX.rem_itemontap_notyet);
        (item as HookAFlowerFlowerProp)?.Wobble();
    }
}
