using Mabbo.Audio;
using Mabbo.Stickers;

namespace Mabbo.GardenTreehouse;

/// <summary>
/// A whole sticker page. Pull a sticker down, scroll the tray sideways, flick one away. The page is cleared another way each time: by the wind,
/// by magic, by hungry hands. The first flower and the first leaf are stamps: there is only one of each, and on the tray it goes back in.
/// </summary>
public sealed class StickersExhibit : Exhibit
{
    private sealed class Play : Component, IActiveSceneCheck
    {
        public StickerGame game;

        public bool IsActiveScene => true;

        protected override void Start()
        {
            game.InitGame(0);
            game.ForceOutFirstSticker();
        }
    }

    private sealed class InTurn : StickerHoover
    {
        public StickerHoover[] hoovers;

        private int next;

        public override void HooverStickers(List<Sticker> placedStickers, Action<Sticker> removeSticker) =>
            hoovers[next++ % hoovers.Length].HooverStickers(placedStickers, removeSticker);
    }

    private static readonly Template<InTurn> hoover = new("Hoovers", (all, parts) =>
        all.hoovers = [parts.Add(OriginalStickerHoover.Template), parts.Add(ShrinkStickerHoover.Template), parts.Add(EatingStickerHoover.Template)]);

    public override void Build(SetBuilder set)
    {
        var play = set.Place<Play>();
        IEnumerable<ITemplate<StickerUIElement>> buttons =
            [Stamp("flower", SFX.gth_sticker_flower), Stamp("leaf", SFX.gth_stcker_leaf), .. BugStickers.All.Select(StickerUIElement.Of<StickerUIElement>)];
        play.game = set.StickerGame<StickerGame, StickerScrollViewController>(play, hoover, buttons, GardenPictures.BugHotel.Picture, null);
        var all = (InTurn)play.game.stickerHooverObject;
        foreach (var one in all.hoovers) (one.uiCamera, one.stickerContainer, one.activeSceneCheckObject) = (all.uiCamera, all.stickerContainer, play);
    }

    private static ITemplate<StickerUIElement> Stamp(string picture, string sound) =>
        SnowStampsStickerUIElement.Of(Sticker.Of<BugHotelSticker>($"{picture} stamp",
            Picture.Load($"pictures/GardenTreehouse/stickers/{picture}.webp"), stamp =>
    {
        stamp.soundGroup = sound;
        var player = stamp.Transform.Add<AudioPlayer>();
        player.oneshotSFX = SFX.emb_item_transition;
        stamp.Transform.Add<SnowStampsReturnable>(back => (back.returnAudioPlayer, back.returnParticle) = (player, SceneEffects.BalloonBurst));
    }));
}
