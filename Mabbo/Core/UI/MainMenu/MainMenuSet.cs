/*
 * Builds the main menu scene in code: camera and light, the row of tiles, the menu with its corner
 * buttons, and the land behind. The tile view is placed before MainMenu and MainMenuScenery
 * because both are handed it, and the camera's distance is used again to size the land. Land,
 * Strip and Picture nest: a background holds four strips, a strip three tiles, and a tile one
 * sprite. ForParents adds the corner buttons and the screens they lead to.
 */
using Mabbo.Commercial;
using Mabbo.InAppReview;
using Mabbo.Paths;
using Quillamar.InAppReview;

namespace Mabbo.UI;

/// <summary>The toy shelf in a green land. Everything for grown-ups is small, dark blue and in the upper right corner.</summary>
[SceneName(MainMenu.SceneName)]
public sealed class MainMenuSet : SceneSet
{
    // The land lies on a sheet behind the tiles; its units are a hundred dots of the screen.
    private const float landDepth = 8, dots = 100, fieldOfView = 38;
    /// <summary>Far away, fewer dots do.</summary>
    private const float pictureScale = 1.5f;

    private static readonly SkyColors sky = new(0x68C6F6, 0xFFF6DE, 0x1E2666, 0x7C7FC6);

    protected override void Build(SetBuilder set)
    {
        // Squarer screens see the tiles from a little further away.
        float away = 5.25f + .35f * Math.Clamp((16 / 9f - Screen.Aspect) / (4 / 9f), 0, 1);
        // At 16:9 or wider the distance is 5.25; at 4:3 it is 5.25 + .35 = 5.6, and squarer
        // screens stay there because of the clamp.
        set.Camera(at: new(0, 0, -away), lookAt: Vector3.Zero, fieldOfView);
        set.Light(new Mood { Sky = [sky.TopColorDay, sky.BottomColorDay], Corners = 0 });

        var tiles = set.Place<CoverFlowLayout>("Tiles", new(0, .13f, 0));
        tiles.sideGaps = 1.26f;
        tiles.sideDepth = -.75f;
        tiles.centralDepth = -2;
        tiles.sideAngles = 30;
        tiles.pool = set.Place<CoverFlowCellPool>();

        var view = set.Place<CoverFlowView>();
        view.layout = tiles;
        view.coverFlowCellPrefab = MainMenuCoverFlowCell.Template;
        view.inputCamera = Camera.Main;
        view.inputDragLayer = Layers.Mask("Drag area");
        view.data = [.. Playset.All.Select(one => one.Entry)];
        set.Place<TileInTheMiddle>().view = view;
        // This box catches the drags. Its layer must bear the same name as the view's
        // inputDragLayer, or the view would look for it in vain. It has to be larger than what the
        // camera sees there: at distance 6.25 that is 2 * 6.25 * tan 19° = 4.3 high, and 7.7 wide
        // at 16:9.
        var area = set.Place<BoxCollider>("Drag area", new(0, 0, 1));
        area.Transform.Layer = Layers.Named("Drag area");
        area.Size = new(12, 6, .1f);

        var menu = set.Place<MainMenu>();
        menu.coverFlowView = view;
        menu.coverFlowLayout = tiles;
        var canvas = set.Place<Canvas>("Menu Canvas").Transform;
        ComingSoonButton.Place(canvas);
        if (InAppReviewStoreController.Store != null) menu.inAppReview = set.Place<InAppReviewController>();
        ForParents(set, menu, canvas);

        var land = set.Spot("Land", new(0, 0, landDepth));
        // Scales the land so that Screen.Height / dots of its units fill the height of the view.
        // With a screen 1080 high and the camera at 5.25, the view is 2 * 13.25 * tan 19° = 9.12
        // high at this depth, so the scale is 9.12 / 10.8 = .84. If depth, distance or angle
        // changes, this keeps the land fitting.
        land.LocalScale = new(2 * (landDepth + away) * MathF.Tan(fieldOfView / 2 * Motion.DegreesToRadians) / (Screen.Height / dots));
        var scenery = set.Place<MainMenuScenery>();
        scenery.menuView = view;
        scenery.overallSpeedMultiplier = .22f;
        scenery.defaultBackground = Land<MainMenuBackgroundElementsDefault>(set, land, "");
        // MainMenuScenery asks for the same setting in Awake. Without it the field stays null and
        // the winter pictures are not loaded.
        if (ServiceContainer.GetService<Settings.SettingsService>()?.GetSetting(PlayerPrefKeys.ShouldShowSeasonalMainMenu) is true)
            scenery.seasonalBackground = Land<MainMenuBackgroundElementsWinter>(set, land, "winter-");

        var balloon = set.Place<MainMenuDriftingBalloon>("Balloon", new(0, 3.2f, .1f), under: land);
        // Order -25 puts the balloon between the hills at -30 and the village at -20.
        balloon.visibleModel = Picture(set, "balloon", balloon, order: -25).Transform;
        balloon.visibleModel.LocalScale = new(.75f);
        balloon.path = set.Place<WayPath>("Balloon's way", under: land);
        // The way begins and ends 1.5 units beyond the sides of the screen: 1920 dots give 9.6 +
        // 1.5 = 11.1.
        float edge = Screen.Width / dots / 2 + 1.5f;
        balloon.path.points = [new(-edge, 2.3f, 0), new(-edge / 3, 2.6f, 0), new(edge / 3, 2.1f, 0), new(edge, 2.5f, 0)];
        // These hang under the land itself and not under one background, so they serve the default
        // and the winter land alike. The scenery switches them by the hour.
        scenery.dayTimeSharedElements = [balloon];
        scenery.nightTimeSharedElements = [Picture(set, "heaven", set.Spot("Heaven", new(0, 1.8f, 0), under: land), order: -50).Transform];
    }

    /// <summary>The bell, the bricks and the padlock lead to the studio's pages: they are there if somebody has said where those lie.</summary>
    private static void ForParents(SetBuilder set, MainMenu menu, Transform canvas)
    {
        menu.parentCenterButton = canvas.Button("button-parents", new(230, Style.SMALL), Side.UpperRight, new(-Style.EDGE, -Style.EDGE));
        // Distance from the right edge to the next small button. Small moves it on with each call,
        // so the buttons line up leftwards in the order of the calls, and one that is left out
        // leaves no gap.
        float place = Style.EDGE + 230 + Style.GAP;
        if (Feeds.Address != "")
        {
            menu.announcementButton = Small("button-announcements");
            menu.announcementCanvas = NewsBoard.Place(set, canvas);
            MoreAppsButton.Furnish(menu.crossPromoButton = Small("button-more"));
            menu.crossPromoScreen = MoreApps.Place(set, out menu.crossPromoCloseButton);
        }
        if (BuildUtils.Configured("App.StudioSite") != "") menu.privacyPolicyButton = Small("button-privacy");

        Button Small(string piece)
        {
            // Half the difference in height brings the small button level with the middle of the
            // larger one.
            var button = canvas.Button(piece, new(Style.TINY), Side.UpperRight, new(-place, -Style.EDGE - (Style.SMALL - Style.TINY) / 2));
            place += Style.TINY + Style.GAP;
            return button;
        }
    }

    private static T Land<T>(SetBuilder set, Transform under, string season) where T : AbstractMainMenuBackgroundElements, new()
    {
        // From back to front both speed and order rise, which gives the depth. The clouds are the
        // same in each season; the other names take the prefix, so "winter-" loads
        // menu/winter-hills.webp and menu/winter-hills-night.webp.
        var land = set.Place<T>(typeof(T).Name, under: under);
        land.skyColors = sky;
        land.layers =
        [
            Strip(set, land, "clouds", "clouds", speed: .25f, height: 6.5f, order: -40),
            Strip(set, land, "hills", season + "hills", speed: .4f, height: 1.75f, order: -30),
            Strip(set, land, "village", season + "village", speed: .7f, height: 1.56f, order: -20),
            Strip(set, land, "meadow", season + "meadow", speed: 1, height: 0, order: -10),
        ];
        return land;
    }

    private static MainMenuSceneryLayer Strip(SetBuilder set, Transform under, string name, string picture, float speed, float height, int order)
    {
        // Height counts from the lower edge of the screen: with 1080 dots the meadow's 0 becomes
        // -5.4 and the clouds' 6.5 becomes 1.1.
        var strip = set.Place<MainMenuSceneryLayer>(name, new(0, height - Screen.Height / dots / 2, 0), under: under);
        strip.speed = speed;
        // Three tiles at -1, 0 and 1 widths. As Move wraps them at one and a half widths, they are
        // sure to cover one width to either side of the middle, so a tile must be at least half as
        // wide as the screen.
        for (int i = -1; i <= 1; i++)
        {
            var element = set.Place<MainMenuSceneryLayerElement>($"{name} {i + 2}", under: strip);
            element.backgroundSpriteRenderer = Picture(set, picture, element, order);
            element.dayTime = element.backgroundSpriteRenderer.Sprite!;
            element.nightTime = new Sprite(Diorama.Picture.Load($"menu/{picture}-night.webp"), dotsPerUnit: dots / pictureScale, pivot: new(.5f, 0));
            element.Transform.LocalPosition = new(i * element.dayTime.Size.X, 0, 0);
            strip.parallaxingElements.Add(element);
        }
        return strip;
    }

    private static SpriteRenderer Picture(SetBuilder set, string name, Transform under, int order)
    {
        var picture = set.Place<SpriteRenderer>("Picture", under: under);
        // 100 / 1.5 gives 66.7 dots per unit, so a picture 1200 dots wide covers 18 units. The
        // pivot lies in the middle of the lower edge, so positions say where a picture stands.
        picture.Sprite = new Sprite(Diorama.Picture.Load($"menu/{name}.webp"), dotsPerUnit: dots / pictureScale, pivot: new(.5f, 0));
        picture.Order = order;
        return picture;
    }
}
