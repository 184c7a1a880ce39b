/*
 * Ties the sticker game to the coming and going of the scene and to its idle time. The game is
 * taken up or begun as the scene comes in, offers its first sticker once the scene has arrived,
 * and is closed as the scene leaves. Its events stop the idle time when a drag begins and start it
 * afresh after a drag or a tap.
 */
using Mabbo.Stickers;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>The child plants a garden of stickers.</summary>
public class StickerSceneController : AbstractSceneController<StickerSceneController>
{
    public StickerGame stickerGame;
    /// <summary>The bed in which the first sticker grows.</summary>
    public Transform firstBed;

    protected override void Listen()
    {
        stickerGame.OnStickerDragBegin += HandleStickerDragBegin;
        stickerGame.OnStickerDragEnd += HandleStickerDragEnd;
        stickerGame.OnStickerTap += HandleStickerTap;
        stickerGame.OnUIDragBegin += HandleUIDragBegin;
        stickerGame.OnUIDragEnd += HandleUIDragEnd;
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        // A game that can be continued is left as it is; a new one begins only if TryGoOn returns
        // false.
        if (!stickerGame.TryGoOn()) stickerGame.InitGameNoBackground();
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        stickerGame.ForceOutFirstSticker(firstBed.Position);
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        stickerGame.DeinitGame();
    }

    public override void HandleTimeOut() => stickerGame.HandleTimeOut();

    // As long as something is dragged, the idle time stands still.
    private void HandleStickerDragBegin(ITouchable sticker, Finger finger) => CancelTimeout();
    private void HandleStickerDragEnd(ITouchable sticker, Finger finger) => ResetTimeout();
    private void HandleStickerTap(ITouchable sticker) => ResetTimeout();
    private void HandleUIDragBegin(Finger finger) => CancelTimeout();
    private void HandleUIDragEnd(Finger finger) => ResetTimeout();
}
