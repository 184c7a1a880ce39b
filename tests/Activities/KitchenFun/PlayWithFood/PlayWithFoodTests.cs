/*
 * Checks that the face on the eating button tells who will be heard eating the stickers, and that
 * it stays the same when the scene is left and entered again. The games are opened inside the
 * tests because the first one needs several seeds.
 */
using Diorama;
using Mabbo.Audio;
using Mabbo.KitchenFun;
using Mabbo.Stickers;

namespace Mabbo.Tests;

public sealed class PlayWithFoodTests
{
    [Fact]
    public void Whoever_the_button_shows_eats_the_whole_page()
    {
        var eaters = new HashSet<bool>();
        // Seeds are tried until both faces have turned up; if twelve of them show the same one,
        // the count at the end fails.
        for (int seed = 1; seed <= 12 && eaters.Count < 2; seed++)
        {
            using var game = TestGame.Open<PlayWithFoodSet>(seed);
            var scene = game.Find<PlayWithFoodSceneController>();
            game.Run(seconds: 3);
            Assert.Single(scene.stickerGame.AllInChildren<Sticker>());

            // Read before the tap, which might change the picture.
            bool isZindle = scene.hooverImage.Picture == scene.hooverButtonFaces[0];
            eaters.Add(isZindle);
            game.Finger.Tap(scene.hooverButton);
            // The voice is checked early, while it can still be heard, and the empty page after
            // three more seconds.
            game.Run(seconds: .3f);
            Assert.Equal(isZindle, Sounds.IsPlaying("vo_ffn_zindle_eating_yumyum_ui"));
            Assert.Equal(!isZindle, Sounds.IsPlaying("vo_ffn_tobble_eating_yumyum_ui"));
            game.Run(seconds: 3);
            Assert.Empty(scene.stickerGame.AllInChildren<Sticker>());
        }
        Assert.Equal(2, eaters.Count);
    }

    [Fact]
    public void Whoever_was_hungry_still_is_when_the_child_is_back_at_once()
    {
        using var game = TestGame.Open<PlayWithFoodSet>(seed: 1);
        var scene = game.Find<PlayWithFoodSceneController>();
        var face = scene.hooverImage.Picture;
        // One match could be luck: with two equally likely faces, eight in a row would come by
        // chance once in 256 times.
        for (int i = 0; i < 8; i++)
        {
            scene.HandleTransitionAway();
            game.Run(seconds: 1);
            scene.HandleTransitionIn();
            Assert.Equal(face, scene.hooverImage.Picture);
        }
    }
}
