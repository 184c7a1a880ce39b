using Mabbo.Stickers;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A gust of wind full of leaves carries the stickers off to the left.</summary>
public class YourGardenHoover : StickerHoover
{
    private static readonly Model leaf = new("Leaf in the wind", kit => kit.Paint(Palette.Leaf, .4f).At(0, 0, 0).Ball(.5f, .08f, .3f, 2));

    /// <summary>In points of the screen.</summary>
    private const float beyondPicture = 500;
    /// <summary>Seconds of one gust.</summary>
    private const float gustTime = 2.5f;

    public static readonly Template<YourGardenHoover> Template = new("Wind", (_, _) => { }) { IsFlat = true };

    /// <summary>It blows over the whole picture, from a place to its right.</summary>
    public static readonly Template<ParticleSystem> Wind = new("Gust", (wind, _) =>
    {
        wind.Mesh = leaf.Mesh;
        wind.PlaysAtOnce = false;
        wind.RateOverTime = 26;
        wind.Source = Source.Box;
        wind.Reach = new(.5f, 4.5f, 1);
        wind.Direction = -Vector3.UnitX;
        wind.Angle = 9;
        wind.Speed = (11, 17);
        wind.Gravity = 0;
        (wind.Lifetime, wind.Size, wind.Spin) = ((2, 2.6f), (.3f, .62f), (-420, 420));
    });

    public ParticleSystem wind;

    private Tween? gust;

    /// <summary>Begins with the newest. Those below one that is already on its way stay where they are.</summary>
    public override void HooverStickers(List<Sticker> placedStickers, Action<Sticker> removeSticker)
    {
        wind.Play();
        // Also if there is nothing to carry off.
        gust?.Kill();
        gust = Tweens.After(gustTime, () => wind.Stop(), wind);
        this.PlayFlat(SFX.tqw_hoover_windy_oneshot);
        foreach (var sticker in Take([.. Enumerable.Reverse(placedStickers).TakeWhile(sticker => !sticker.IsBeingHoovered && !sticker.IsBeingThrown)]))
        {
            float height = Dice.Range(.25f, .75f) * Screen.Height;
            var target = stickerContainer.FromScreen(new(-beyondPicture, height), out var point) ? point : new(-Screen.Width, height);
            SendOff(sticker, sticker.LocalMoveTo(new(target, 0), Dice.Range(2f, 3), Ease.InExpo), mostTurn: 90, removeSticker);
        }
    }
}
