/*
 * Runs the round in which a face is laid from food and eaten up. PlayWithFoodSet fills the public
 * fields; Awake hides the game, and on the way in the scene either goes on with a game or draws
 * one of two eaters and starts a new one. Once the transition is complete, the first sticker is
 * put on the plate. After that, events drive everything: the button brings voice and crumbs, while
 * drags and clicks stop or restart the idle time.
 */
using Mabbo.Stickers;
using Mabbo.UI;

namespace Mabbo.KitchenFun;

public enum NomNomHobbinlings { Zindle, Tobble }

/// <summary>The child lays a face on the plate, and one of the children, whose face the button shows, eats it all up.</summary>
public class PlayWithFoodSceneController : AbstractSceneController<PlayWithFoodSceneController>
{
    public StickerGame stickerGame;
    /// <summary>The first sticker lies on it.</summary>
    public Transform plate;
    public MultiEventMultiTouchScrollRect scrollRect;
    /// <summary>Whose clicks count as play too.</summary>
    public List<Button> uiElements = [];
    public Image hooverImage;
    public Button hooverButton;
    public EatingStickerHoover hands;
    public ParticleSystem crumbsParticleSystem;
    /// <summary>Zindle's first, Tobble's last.</summary>
    public List<Picture> hooverButtonFaces = [];

    /// <summary>
    /// Drawn together with the button's face and the hands, and read again when the button is
    /// clicked. The three must change together, or the voice would not fit the picture.
    /// </summary>
    private NomNomHobbinlings nomNomHobbinling;

    protected override void Awake()
    {
        base.Awake();
        // Needs stickerGame to be assigned before Awake runs.
        stickerGame.Transform.Active = false;
    }

    protected override void Listen()
    {
        stickerGame.OnStickerDragBegin += HandleStickerDragBegin;
        stickerGame.OnStickerDragEnd += HandleStickerDragEnd;
        hooverButton.OnClick += HooverStickers;
        foreach (var button in uiElements) button.OnClick += HandleUIClicked;
        scrollRect.onBeginDrag += HandleScrollViewDragBegin;
        scrollRect.onEndDrag += HandleScrollViewDragEnd;
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        // A game that can go on keeps its eater: nothing is drawn anew and nothing is set up a
        // second time.
        if (stickerGame.TryGoOn()) return;
        bool isZindle = Dice.Value >= .5f;
        nomNomHobbinling = isZindle ? NomNomHobbinlings.Zindle : NomNomHobbinlings.Tobble;
        // First and last entry, so the list must not be empty, and the order in which it is filled
        // decides whose face appears.
        hooverImage.Picture = isZindle ? hooverButtonFaces[0] : hooverButtonFaces[^1];
        (hands.openTexture, hands.closedTexture) = isZindle ? HandPictures.Zindle : HandPictures.Tobble;
        stickerGame.InitGameNoBackground();
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        stickerGame.ForceOutFirstSticker(plate.Position);
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        // The counterpart of InitGameNoBackground on the way in.
        stickerGame.DeinitGameNoBackground();
    }

    public override void HandleTimeOut()
    {
        this.PlayFlat(SFX.emb_prompt);
        stickerGame.HandleTimeOut();
    }

    /// <summary>Whoever the button shows is glad, and eats.</summary>
    private void HooverStickers()
    {
        string[] lines = nomNomHobbinling == NomNomHobbinlings.Tobble
            ? [VO.emb_zindle_catchphrase_callout_tobble_c_ui, VO.ffn_tobble_eating_yumyum_ui]
            : [VO.emb_zindle_catchphrase_ohgoody_ui, VO.ffn_zindle_eating_yumyum_ui];
        foreach (string line in lines) this.PlayFlat(line);
        // The crumbs are set not to play by themselves, so this call is what starts each shower.
        crumbsParticleSystem.Play();
    }

    // As long as something is dragged, the idle time stands still.
    private void HandleStickerDragBegin(ITouchable sticker, Finger finger) => CancelTimeout();

    private void HandleStickerDragEnd(ITouchable sticker, Finger finger)
    {
        // Several fingers can drag at once. Letting go of one sticker while another is still held
        // must not start the idle time; only the last one does.
        if (!stickerGame.AnyStickersIsDragging) ResetTimeout();
    }

    private void HandleScrollViewDragBegin(Finger finger) => CancelTimeout();
    private void HandleScrollViewDragEnd(Finger finger) => ResetTimeout();
    private void HandleUIClicked() => ResetTimeout();
}
