/*
 * Turns an attachment at the shadow into an OnReceive event, and passes the verdict that comes
 * back through AcceptItem or RejectItem on to the card.
 */
using Mabbo.SequenceGame;
using Mabbo.UI;

namespace Mabbo.CampingAdventure;

/// <summary>Hears which card has reached the shadow.</summary>
public sealed class ShadowGameReceiver : Component, ISequenceItemReceiver
{
    public ShadowGameShadowAttachPoint shadowAttachPoint;
    public CloudDispenserController cloudDispenserController;

    public event Action<ISequenceItem, int>? OnReceive;

    protected override void Start() => shadowAttachPoint.OnItemAttached += HandleOnItemAttached;

    public void AcceptItem(ISequenceItem item)
    {
        if (item is ShadowOptionProp card) card.AcceptElement(item);
    }

    /// <summary>The others wiggle: one of us!</summary>
    public void RejectItem(ISequenceItem item)
    {
        if (item is not ShadowOptionProp card) return;
        // Called while the rejected card still exists: its button in the cloud is disabled until
        // the card is destroyed, and a disabled button skips its timeout reaction.
        cloudDispenserController.HandleTimeout();
        card.RejectElement();
    }

    private void HandleOnItemAttached(IAttachable item, AttachPoint point)
    {
        if (item is BaseProp prop && prop.TryGetComponent<ISequenceItem>(out var shape)) OnReceive?.Invoke(shape, 0);
    }
}
