using Mabbo.SequenceGame;
using Mabbo.UI;

namespace Mabbo.CampingAdventure;

/// <summary>A shape in the cloud. It is there again when the one that was taken is gone.</summary>
public sealed class ShadowGameOptionUIElement : CloudDispenserUIElement, ISequenceItem
{
    public ShadowGameShadowAttachPoint shadowAttachPoint;
    public SequenceItemID id;
    public string soundGroupName = "";
    /// <summary>What it throws on the wall.</summary>
    public Sprite? shadow;

    public SequenceItemID ID => id;
    public string SoundGroupName => soundGroupName;
    public Sprite? Shadow => shadow;

    protected override Transform? CreateNewElement(Vector2 screenPosition)
    {
        var item = base.CreateNewElement(screenPosition);
        if (item?.Get<ShadowOptionProp>() is not { } card) return item;
        card.home = Rect;
        card.SetAttachPoint(shadowAttachPoint);
        card.OnPropDestroyed += HandleOnPropDestroyed;
        PlayAudio();
        DisableUI();
        return item;
    }

    private void HandleOnPropDestroyed(ShadowOptionProp card)
    {
        card.OnPropDestroyed -= HandleOnPropDestroyed;
        if (!this.Exists()) return;
        // The toy itself lay there until now.
        image.Alpha = 1;
        EnableUI();
    }

    public override void HandleTimeout()
    {
        if (IsUIEnabled) base.HandleTimeout();
    }

    public void PlayAudio() => this.PlayFlat(soundGroupName);
}
