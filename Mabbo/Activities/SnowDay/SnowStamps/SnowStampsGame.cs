using Mabbo.Stickers;

namespace Mabbo.SnowDay;

/// <summary>A sticker game on snow: its button clears away the stamps, and snow covers all that they and the child's finger have left there.</summary>
public class SnowStampsGame : StickerGame
{
    public SnowStampsDrawOnSurface drawOnSurface;
    /// <summary>Snow that is blown over the field while it is cleared.</summary>
    public ParticleSystem snowParticles;

    private const float blowSeconds = 1;

    /// <summary>All that can be seen in the snow, the oldest first.</summary>
    private readonly List<ISnowStampsDecal> stampDecals = [];

    protected override string ClearAllStickersSFX => SFX.sno_hoover_snowy_oneshot;

    public override bool AnyStickersPlaced => base.AnyStickersPlaced || stampDecals.Count > 0;

    protected override void Awake()
    {
        base.Awake();
        drawOnSurface.OnDecalAdded += HandleDecalAdded;
        OnStickerAdded += HandleStickerAdded;
        OnStickersHoovered += HandleStickersHoovered;
    }

    public override void RemoveAllStickers()
    {
        base.RemoveAllStickers();
        RemoveAllDecals();
    }

    public void RemoveAllDecals()
    {
        foreach (var decal in stampDecals) decal.Transform.Destroy();
        stampDecals.Clear();
    }

    private void HandleStickerAdded(Sticker sticker)
    {
        if (sticker is not SnowStampsSticker stamp) return;
        stamp.OnSnowDecalAdded += HandleDecalAdded;
        stamp.OnVisibilityChanged += HandleStickerVisibilityChanged;
    }

    private void HandleStickerVisibilityChanged(SnowStampsSticker stamp, bool isVisible)
    {
        if (!isVisible) RemoveSticker(stamp);
    }

    private void HandleDecalAdded(ISnowStampsDecal decal)
    {
        hooverButton.IsUsable = true;
        stampDecals.Add(decal);
    }

    private void HandleStickersHoovered()
    {
        if (!snowParticles.IsPlaying)
        {
            snowParticles.Play();
            StartRoutine(Utils.DoAfter(blowSeconds, () => snowParticles.Stop()));
        }
        for (int i = stampDecals.Count - 1; i >= 0; i--) stampDecals[i].Remove();
        stampDecals.Clear();
    }
}
