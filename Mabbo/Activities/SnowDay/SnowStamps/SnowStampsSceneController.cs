namespace Mabbo.SnowDay;

/// <summary>Fresh snow for the child to stamp and draw on. Whatever it does there counts as play; when it does nothing, the stamps invite it.</summary>
public class SnowStampsSceneController : AbstractSceneController<SnowStampsSceneController>
{
    public SnowStampsGame stampsGame;
    public SnowStampsDrawOnSurface drawOnSurface;

    /// <summary>Then the first stamp prints by itself: one sees what a tap does.</summary>
    private const float firstLookSeconds = 1.2f;

    protected override void Listen()
    {
        drawOnSurface.OnDecalAdded += HandleStampInteraction;
        drawOnSurface.OnDragBegin += HandleDragBegin;
        drawOnSurface.OnDragEnd += HandleDragEnd;
        stampsGame.OnStickerDragBegin += HandleDragBegin;
        stampsGame.OnStickerDragEnd += HandleDragEnd;
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        if (!stampsGame.TryGoOn()) stampsGame.InitGameNoBackground();
        drawOnSurface.PrepareDrawingSurface();
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (stampsGame.AnyStickersPlaced) return;
        stampsGame.ForceOutFirstSticker();
        if (stampsGame.StickerContainer.InChildren<SnowStampsSticker>() is { } first) Tweens.After(firstLookSeconds, first.ForceTap, first);
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        stampsGame.DeinitGameNoBackground();
        drawOnSurface.DisableDrawingSurface();
    }

    public override void HandleTimeOut()
    {
        this.PlayFlat(SFX.emb_prompt);
        stampsGame.HandleTimeOut();
    }

    private void HandleDragBegin(ITouchable touchable, Finger finger) => CancelTimeout();

    private void HandleDragEnd(ITouchable touchable, Finger finger)
    {
        if (!stampsGame.AnyStickersIsDragging && !drawOnSurface.IsDrawing) ResetTimeout();
    }

    private void HandleStampInteraction(ISnowStampsDecal decal) => ResetTimeout();
}
