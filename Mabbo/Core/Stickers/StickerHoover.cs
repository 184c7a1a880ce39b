namespace Mabbo.Stickers;

/// <summary>What the hoovers of the kit share: stickers leave with a turn and a tremble, each in its own time.</summary>
public abstract class StickerHoover : Component, IStickerHoover
{
    public Camera? uiCamera;
    public RectTransform stickerContainer;
    /// <summary>When the child leaves the scene, all are gone at once.</summary>
    public IActiveSceneCheck activeSceneCheckObject;

    public abstract void HooverStickers(List<Sticker> placedStickers, Action<Sticker> removeSticker);

    /// <summary>Those that are still to be taken; from now on no finger reaches them.</summary>
    protected static List<Sticker> Take(List<Sticker> placedStickers)
    {
        var taken = placedStickers.FindAll(sticker => !sticker.IsBeingHoovered && !sticker.IsBeingThrown);
        foreach (var sticker in taken)
        {
            sticker.IsBeingHoovered = true;
            sticker.Disable();
        }
        return taken;
    }

    /// <summary>How far up on the page something has left the picture.</summary>
    protected float AbovePicture => stickerContainer.FromScreen(new(0, Screen.Height + 500), out var point) ? point.Y : Screen.Height;

    protected void SendOff(Sticker sticker, Tween way, float mostTurn, Action<Sticker> removeSticker)
    {
        float seconds = way.Duration, tremble = Dice.Value > .5f ? 8 : -8;
        new Sequence(sticker)
            .Append(way)
            .Join(Turn(sticker, Dice.Range(-mostTurn, mostTurn), seconds / 2))
            .Join(sticker.BlendPunchRotation(new(0, 0, tremble), seconds * .75f, vibrato: 13, elasticity: .5f))
            .While(() => activeSceneCheckObject.IsActiveScene)
            .OnKill(() => removeSticker(sticker));
    }

    /// <summary>On top of the tremble.</summary>
    private static Tween Turn(Sticker sticker, float degrees, float seconds)
    {
        float last = 0;
        return Tweens.Run(0, degrees, seconds, now =>
        {
            sticker.Transform.LocalRotation *= Motion.Euler(0, 0, now - last);
            last = now;
        }, target: sticker);
    }
}
