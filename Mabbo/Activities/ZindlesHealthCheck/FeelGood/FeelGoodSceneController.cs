using Mabbo.Stickers;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>Zindle or Tobble lies in bed, in turns, and the child makes them feel better with plasters, teddies and the like.</summary>
public sealed class FeelGoodSceneController : AbstractSceneController<FeelGoodSceneController>
{
    private const int backgrounds = 2;
    private const float cabinetFadeIn = .75f, cabinetFadeOut = .5f, untilHidden = .2f, untilClear = .35f;
    private static readonly Vector2 firstPlace = new(50, -200);

    public StickerGame stickerGame;
    public Image cabinetImage;
    /// <summary>The same picture on the wall of the room: while the page comes and goes, the cabinet has been there all the time.</summary>
    public SpriteRenderer cabinetOnWall;
    public FeelGoodDragOverObject stickerCharacter;
    /// <summary>In the room, in the order of the pictures: whoever is in bed is there before the page comes and after it has gone.</summary>
    public Transform[] beds = [];
    /// <summary>Hides for a moment who changes places there.</summary>
    public ParticleSystem cloud;
    /// <summary>All stickers on the page: they are in the cloud, too.</summary>
    public Group remedies;

    private int bgIndex;
    private bool goesOn, isFirstSticker;
    private Tween? cabinetFade;
    private Routine? changing;

    protected override void Awake()
    {
        base.Awake();
        stickerGame.Transform.Active = false;
        bgIndex = Dice.Range(0, backgrounds);
    }

    protected override void Listen()
    {
        stickerGame.OnStickerAdded += HandleStickerAdded;
        stickerGame.OnStickerDragBegin += HandleStickerDragBegin;
        stickerGame.OnStickerDragEnd += HandleStickerDragEnd;
        stickerGame.OnStickerTap += HandleStickerTap;
        stickerGame.OnStickerLongPressBegin += HandleStickerLongPressBegin;
        stickerGame.OnStickerTouchBegin += HandleStickerTouchBegin;
        stickerGame.OnUIElementTapped += HandleStickerGameUIElementTap;
        stickerGame.OnUIDragBegin += HandleUIDragBegin;
        stickerGame.OnUIDragEnd += HandleUIDragEnd;
        stickerGame.OnStickersHoovered += HandleStickersHoovered;
        stickerGame.OnBackgroundCycled += HandleBackgroundCycled;
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        goesOn = stickerGame.TryGoOn();
        if (!goesOn) ShowBed(bgIndex);
        HangCabinet();
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        FadeCabinet(1, cabinetFadeIn);
        if (goesOn) return;
        isFirstSticker = true;
        stickerGame.InitGame(bgIndex);
        stickerCharacter.SetCharacter(bgIndex);
        bgIndex = (bgIndex + 1) % backgrounds;
        stickerGame.ForceOutFirstSticker();
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        stickerGame.DeinitGame();
        FadeCabinet(0, cabinetFadeOut);
    }

    public override void HandleTimeOut()
    {
        stickerGame.HandleTimeOut();
        Sounds.Play(SFX.zuk_medbottle_ontap, Transform);
        this.PlayFlat(SFX.emb_prompt);
    }

    private void ShowBed(int index)
    {
        for (int i = 0; i < beds.Length; i++) beds[i].Active = i == index;
    }

    /// <summary>Right behind its place at the left edge of the page, which is not there yet.</summary>
    private void HangCabinet()
    {
        const float away = 12;
        var (view, rect, height) = (transitionData!.View, cabinetImage.Rect, stickerGame.Scaler.ReferenceHeight);
        float point = 2 * away * MathF.Tan(view.FieldOfView / 2 * Motion.DegreesToRadians) / height;
        var aside = rect.AnchoredPosition + new Vector2((rect.Size.X - height * Screen.Aspect) / 2, 0);
        cabinetOnWall.Transform.SetPlace(view.Position + Vector3.Transform(new(aside * point, away), view.Rotation), view.Rotation);
        cabinetOnWall.Transform.LocalScale = new(rect.Size.X * point);
    }

    private void FadeCabinet(float alpha, float seconds)
    {
        cabinetFade?.Kill();
        cabinetFade = cabinetImage.FadeTo(alpha, seconds);
    }

    /// <summary>The first one lies where nobody can miss it; all others stay where the child puts them.</summary>
    private void HandleStickerAdded(Sticker sticker)
    {
        if (!isFirstSticker) return;
        isFirstSticker = false;
        sticker.Transform.Active = false;
        StartRoutine(Utils.DoNextFrame(() =>
        {
            if (!sticker.Exists()) return;
            sticker.Transform.Active = true;
            ((RectTransform)sticker.Transform).AnchoredPosition = firstPlace;
        }));
    }

    // As long as something is dragged, the idle time stands still.
    private void HandleStickerDragBegin(ITouchable sticker, Finger finger) => CancelTimeout();
    private void HandleUIDragBegin(Finger finger) => CancelTimeout();

    private void HandleStickerDragEnd(ITouchable sticker, Finger finger)
    {
        if (!stickerGame.AnyStickersIsDragging) ResetTimeout();
    }

    private void HandleStickerTap(ITouchable sticker) => ResetTimeout();
    private void HandleStickerLongPressBegin(ITouchable sticker) => ResetTimeout();
    private void HandleStickerTouchBegin(ITouchable sticker, Finger finger) => ResetTimeout();
    private void HandleStickerGameUIElementTap(StickerUIElement uiElement) => ResetTimeout();
    private void HandleUIDragEnd(Finger finger) => ResetTimeout();
    private void HandleStickersHoovered() => ResetTimeout();

    /// <summary>With the picture changes who lies in bed.</summary>
    private void HandleBackgroundCycled(int bgIndex)
    {
        cloud.Play();
        Sounds.Play(SFX.emb_cloud_puff, cloud);
        StartRoutine(ref changing, ChangePlaces(bgIndex));
        stickerCharacter.SetCharacter(bgIndex);
        ResetTimeout();
    }

    private IEnumerator ChangePlaces(int bgIndex)
    {
        remedies.FadeTo(0, untilHidden);
        yield return Wait.Seconds(untilHidden);
        ShowBed(bgIndex);
        yield return Wait.Seconds(untilClear);
        remedies.FadeTo(1, untilHidden);
    }
}
