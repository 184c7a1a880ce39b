using Mabbo.Stickers;

namespace Mabbo.SnowDay;

/// <summary>A gust of snow that blows all stamps off to the right.</summary>
public class SnowStampsHoover : StickerHoover
{
    public static readonly Template<SnowStampsHoover> Template = new("Gust of snow", (_, _) => { });

    private const float beyond = 500;

    public ParticleSystem snowParticles;

    public override void HooverStickers(List<Sticker> placedStickers, Action<Sticker> removeSticker)
    {
        if (placedStickers.Count == 0) return;
        var taken = Take(placedStickers);
        if (taken.Count > 0) snowParticles.Play();
        foreach (var stamp in taken)
        {
            stickerContainer.FromScreen(new(Screen.Width + beyond, Dice.Range(.25f, .75f) * Screen.Height), out var target);
            SendOff(stamp, stamp.LocalMoveTo(new(target, 0), Dice.Range(2f, 3), Ease.InExpo), mostTurn: 90, gone =>
            {
                // The first that has left takes the wind along.
                snowParticles.Stop();
                removeSticker(gone);
            });
        }
    }
}
