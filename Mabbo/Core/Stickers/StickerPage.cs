using Mabbo.UI;

namespace Mabbo.Stickers;

/// <summary>Puts up a whole sticker game.</summary>
public static class StickerPage
{
    /// <summary>The usual game. It is hidden until the scene begins it.</summary>
    /// <param name="hoover">What clears the page: the template of a hoover of the kit, or of the scene's own.</param>
    /// <param name="stickers">In the order in which they lie in the tray; see <see cref="Sticker.Of"/>.</param>
    public static StickerGame StickerGame(this SetBuilder set, IActiveSceneCheck scene, ITemplate<StickerHoover> hoover,
        IEnumerable<ITemplate<Sticker>> stickers, params Picture?[] backgrounds) =>
        set.StickerGame<StickerGame, StickerScrollViewController>(scene, hoover, stickers.Select(StickerUIElement.Of<StickerUIElement>), backgrounds);

    /// <summary>With a game, a tray and buttons of the playset's own.</summary>
    public static TGame StickerGame<TGame,
        TTray>(this SetBuilder set, IActiveSceneCheck scene, ITemplate<StickerHoover> hoover, IEnumerable<ITemplate<StickerUIElement>> buttons,
        params Picture?[] backgrounds)
        where TGame : StickerGame, new() where TTray : StickerScrollViewController, new()
    {
        var canvas = set.Place<Canvas>("Stickers");
        var page = canvas.Transform;
        page.Active = false;
        var game = page.Add<TGame>();
        (game.gameCanvas, game.uiCamera, game.backgrounds) = (canvas, Camera.Main, backgrounds);
        game.canvasGroup = page.Add<Group>();

        game.backgroundImage = page.Add("Background").Add<Image>();
        (game.backgroundImage.Colour, game.backgroundImage.CatchesFingers) = (game.transparent, false);
        game.backgroundImage.Rect.Size = new(MathF.Max(canvas.Rect.Width, canvas.Rect.Height * 21 / 9), canvas.Rect.Height);
        game.stickerContainer = ((RectTransform)page.Add("Page")).Fill();

        var (sliding, view, row, cap, arrow) = CloudTray.Hang(canvas);
        game.dispenserGroup = sliding;
        game.uiRect = sliding;
        game.arrowImage = arrow.Rect;
        game.toggleButton = cap.Transform.Add<Button>();
        game.scrollView = view.Transform.Add<TTray>();
        game.scrollView.game = game;
        game.scrollView.scrollRect = view;
        game.scrollView.parentRect = view.Rect;
        game.scrollView.content = row;
        foreach (var template in buttons)
        {
            var button = set.Place(template, under: row);
            button.game = game;
            button.Rect.Size *= CloudTray.ScaleOf(sliding);
        }
        view.Get<ShrinkingEnds>()!.Space(row);

        game.hooverButton = page.Button("button-clear", new(Style.SMALL), Side.UpperRight, new(-Style.EDGE, -Style.EDGE));
        game.swapBGButton = page.Button("button-background", new(Style.SMALL), Side.UpperRight, new(-Style.EDGE, -Style.EDGE - Style.SMALL - Style.GAP));
        game.stickerDragContainer = ((RectTransform)page.Add("Held")).Fill();

        var sweeper = set.Place(hoover, under: page);
        (sweeper.uiCamera, sweeper.stickerContainer, sweeper.activeSceneCheckObject) = (game.uiCamera, game.stickerContainer, scene);
        game.stickerHooverObject = sweeper;
        return game;
    }
}
