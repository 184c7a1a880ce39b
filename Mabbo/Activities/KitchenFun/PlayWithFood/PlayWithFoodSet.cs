/*
 * Builds the kitchen scene for laying faces: table, cover and plate in the back, and in front of
 * them the sticker game with its controller. Build fixes the order, first camera and light, then
 * Lay for the scenery and Play for what the child uses; a subclass can replace either step. Play
 * creates the controller first, since the game is built for it, and then hands it the game's
 * buttons, scroll area and eating hands. Scenery, landing spot and crumbs are all placed from
 * Middle, so they move together when it changes.
 */
using Mabbo.Audio;
using Mabbo.Stickers;
using Mabbo.UI;

namespace Mabbo.KitchenFun;

/// <summary>A plate on the kitchen table, seen from above, so that everything faces the child. The page of stickers lies over it.</summary>
public class PlayWithFoodSet : SceneSet
{
    /// <summary>From its middle to its rim.</summary>
    public const float PLATE = 3.7f * SIZE;

    /// <summary>All of it fits between the tray's button and the lower edge of the picture.</summary>
    protected const float SIZE = .92f;
    protected static readonly Vector3 Middle = new(0, 3.65f, 0);

    private static readonly Model table = new("Table top", kit =>
    {
        kit.Paint(0xB97B3E, .2f).At(0, 5, -.8f).Box(50, 16, .5f, .05f);
        uint[] woods = [0xE9B273, 0xE3A868, 0xEDBA7E, 0xE0A462];
        for (int row = 0; row < 9; row++)
            for (int i = -2; i <= 1; i++)
            {
                // The product is taken first, then the remainder: row 3 gives 12.9 % 9 = 3.9. Each
                // row is thus shifted differently and the joints do not line up. Planks are .1
                // shorter and .05 narrower than their grid, which leaves the dark board below
                // visible as seams.
                float x = (i + .5f) * 11.5f + row * 4.3f % 9, y = row * 1.45f - .9f;
                // i starts at -2, and a negative remainder would be no valid index. Adding 4, the
                // number of woods, prevents that without changing the choice. Neighbours in a row
                // differ, as i moves on by one.
                kit.Paint(woods[(row * 3 + i + 4) % woods.Length], .45f).At(x, y, -.4f).Box(11.4f, 1.4f, .6f, .09f, 3);
                foreach (float along in new[] { -3.4f, 1.8f }) kit.Paint(0xD79A58, .3f).At(x + along + row % 3, y + .2f - .4f * (row & 1), -.1f).Ball(.85f, .035f, .012f, 3);
            }
    });

    private static readonly Model cover = new("Cover", kit =>
    {
        // Three rounded sheets, each smaller and a little higher than the one before, so that the
        // lower ones show as borders.
        kit.Paint(Palette.Teal, .2f).At(0, 0, 0).Extrude(Outline.RoundRect(11.6f, 8.3f, .9f, 7), .14f, .06f, 3).Paint(0x7FDDD0, .2f).At(0, 0, .04f).Extrude(Outline.RoundRect(10.9f, 7.6f, .7f, 7), .12f, .04f, 2)
            .Paint(0xC9F2EA, .2f).At(0, 0, .07f).Extrude(Outline.RoundRect(10.5f, 7.2f, .6f, 7), .12f, .04f, 2);
        // Fork and spoon stand 4.62 to either side. The spoon, .56 wide to each side, reaches in
        // to 4.06 and stays clear of the plate's rim at 3.7; both are scaled alike when placed.
        kit.Paint(Palette.Silver, .9f);
        // A fork and a spoon, both for small hands.
        kit.At(4.62f, -.9f, .28f).Capsule(.13f, 3, 5).At(4.62f, .85f, .28f).Extrude(Outline.RoundRect(.86f, .7f, .3f, 5), .2f, .08f, 3);
        foreach (float x in new[] { -.32f, 0, .32f }) kit.At(4.62f + x, 1.5f, .28f).Capsule(.10f, 1.3f, 4);
        kit.At(-4.62f, -.7f, .28f).Capsule(.13f, 3.2f, 5).At(-4.62f, 1.4f, .28f).Ball(.56f, .86f, .17f, 7).Paint(0xC9CBDA, .9f).At(-4.62f, 1.42f, .38f).Ball(.42f, .68f, .10f, 6);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Coral, .6f).At(side * 4.62f, -1.75f, .28f).Capsule(.21f, 1.6f, 5);
    });

    protected override void Build(SetBuilder set)
    {
        // Camera and target share x and y, so the view is straight along +z and flat things are
        // not distorted by a slant.
        set.Camera(at: new(0, 5, -18.6f), lookAt: new(0, 5, 0));
        set.Light(new() { Sun = new(-.40f, .55f, -.73f), Reach = 15, Corners = .2f });
        Lay(set);
        Play(set);
    }

    /// <summary>What lies there before the child comes.</summary>
    protected virtual void Lay(SetBuilder set)
    {
        set.Place(table, yaw: 180);
        set.Place(cover, Middle, yaw: 180, scale: SIZE);
        // A smaller z is nearer to the camera: the plate lies .2 in front of the cover.
        set.Place(Plate(Palette.Sky), Middle - new Vector3(0, 0, .2f), yaw: 180, scale: SIZE);
    }

    /// <summary>
    /// The rings are not painted on but are what a smaller disc leaves uncovered: the coloured one
    /// runs from 3.24 to 3.44. With half the depth to each side, the fronts lie at .31, .32, .33,
    /// .335 and .34. Keep them rising, or a ring disappears or flickers.
    /// </summary>
    protected static Model Plate(uint rim) => Model.Shared("Big plate", rim, kit => kit
        .Paint(Palette.White, .7f).At(0, 0, .14f).Extrude(Outline.Circle(3.7f, 90), .34f, .16f, 6).Paint(rim, .7f).At(0, 0, .17f).Extrude(Outline.Circle(3.44f, 90), .30f, .04f, 2)
        .Paint(Palette.White, .7f).At(0, 0, .18f).Extrude(Outline.Circle(3.24f, 90), .30f, .04f, 2).Paint(0xF4EADB, .7f).At(0, 0, .19f).Extrude(Outline.Circle(2.74f, 90), .29f, .03f, 2)
        .Paint(0xFFFAF0, .6f).At(0, 0, .20f).Extrude(Outline.Circle(2.66f, 90), .28f, .03f, 2));

    protected virtual void Play(SetBuilder set)
    {
        set.Title("FoodFun/PWF_header");
        set.Loops(ambience: SFX.ffn_ambience_kitchen_loop_02, music: Music.ffn_09_picnic_time,
            AbstractSceneAudioPlayer.SceneEnvironment.Indoors).fourToThreeScreenCamOffset = 0;
        var scene = set.Place<PlayWithFoodSceneController>();
        var game = set.StickerGame<StickerGameWithSerializedSounds, StickerScrollViewController>(scene, EatingStickerHoover.Template,
            FoodStickers.All.Select(StickerUIElement.Of<PlayWithFoodStickerUIElement>),
            KitchenPictures.Table.Picture, KitchenPictures.Picnic.Picture);
        (game.openPanelSFX, game.clickSFX, game.clearStickersSFX) = (SFX.ffn_swish_small_ui, SFX.ffn_ui_pop, SFX.ffn_hoover_eating);
        (scene.stickerGame, scene.plate) = (game, set.Spot("On the plate", Middle));
        // The cast holds because EatingStickerHoover.Template was given to the game above; a
        // template of another type would make it throw.
        scene.hands = (EatingStickerHoover)game.stickerHooverObject;
        scene.scrollRect = game.scrollView.scrollRect;
        scene.hooverButton = game.hooverButton;
        // Only these restart the idle time by a click. The eating button is handed over separately
        // and has its own handler.
        scene.uiElements = [game.toggleButton, game.swapBGButton];
        // Whoever is hungry looks out of it.
        (scene.hooverImage, game.hooverButton.pressedPicture) = (game.hooverButton.Get<Image>()!, null);
        // The controller takes the first for Zindle and the last for Tobble, so the order matters.
        scene.hooverButtonFaces = [Pieces.Picture("button-zindle"), Pieces.Picture("button-tobble")];
        // One unit below the plate's middle and three nearer to the camera, so the crumbs fly in
        // front of the food.
        scene.crumbsParticleSystem = set.Place(crumbs, Middle - new Vector3(0, 1, 3));
    }

    /// <summary>
    /// Tinted instead of painted: the colour comes from the particle system's list, so one mesh
    /// serves for crumbs of all five colours.
    /// </summary>
    private static readonly Model crumb = new("Crumb", kit => kit.Tinted().Ball(.5f, .38f, .42f, 2));

    private static readonly Template<ParticleSystem> crumbs = new("Crumbs", (crumbs, _) =>
    {
        crumbs.Transform.Layer = Layers.OverInterface;
        (crumbs.Mesh, crumbs.PlaysAtOnce, crumbs.Colours) = (crumb.Mesh, false, [0xE9B668, 0xC98443, 0xFFE7B8, 0xE8503A, Palette.Sunflower]);
        // The only source of crumbs, as the steady rate is 0: 70 in three bites. The last bite, at
        // .95 seconds, must come before the Duration of 1.4 ends; its crumbs can still be seen
        // until about 2.65.
        crumbs.Bursts = [(0, 26), (.5f, 22), (.95f, 22)];
        crumbs.Loops = false;
        crumbs.Duration = 1.4f;
        crumbs.RateOverTime = 0;
        crumbs.Speed = (3, 8);
        crumbs.Angle = 180;
        crumbs.Gravity = 11;
        crumbs.Lifetime = (1.1f, 1.7f);
        crumbs.Size = (.12f, .30f);
        (crumbs.Turn, crumbs.Spin) = ((0, 360), (-260, 260));
    });
}
