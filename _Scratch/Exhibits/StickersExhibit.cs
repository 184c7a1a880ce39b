using Mabbo.Stickers;
using Mabbo.UI;

namespace Mabbo.Scratch;

/// <summary>
/// A whole sticker game: pull a sticker down, scroll the tray sideways, flick a sticker away, clear the page. The button below the hoover brings
/// another background.
/// </summary>
public sealed class StickersExhibit : Exhibit
{
    private sealed class Play : Component, IActiveSceneCheck
    {
        public StickerGame game;

        public bool IsActiveScene => true;

        protected override void Start()
        {
            game.InitGameNoBackground();
            game.ForceOutFirstSticker();
        }
    }

    private sealed class Head : Sticker
    {
        public string sound = "sfx_emb_item_spawn";
        protected override string SoundGroup => sound;
    }

    private static readonly string[] pieces = ["letter-1", "letter-2", "letter-3", "letter-4", "letter-5", "new-star", "head-smile", "head-tobble", "head-joy"];

    public override void Build(SetBuilder set)
    {
        var play = set.Place<Play>();
        play.game = set.StickerGame(play, OriginalStickerHoover.Template, pieces.Select(piece => Sticker.Of<Head>(piece, Pieces.Picture(piece), _ => { })),
            Pieces.Picture("quiet-landscape"), Pieces.Picture("quiet-landscape"));
    }
}
