/*
 * Checks when splash screens fade and what follows them. Two tests open the brand splash and watch
 * the scenes change, with and without a touch. The third builds the other SplashScreen class from
 * three bare panels and follows which one is active. Every game is made and disposed within its
 * test, or within one pass of the loop, so that Time.Now can be compared with fixed seconds.
 */
using Diorama;
using Mabbo.UI;
using Quillamar.Core;
using Quillamar.Inputs;

namespace Mabbo.Tests;

public sealed class SplashTests
{
    [Fact]
    public void A_splash_goes_on_by_itself_or_after_a_touch_once_it_can_be_seen()
    {
        // A touch at 100 s never comes within the 7 s of the loop, so the splash fades by itself
        // at 5. One at .3 s is too early and changes nothing, while one at 2 s starts the fade at
        // once.
        foreach (var (touchAt, fadesAt) in new[] { (100f, 5f), (.3f, 5f), (2f, 2f) })
        {
            using var game = TestGame.Open<BrandSplashSet>();
            float? fading = null;
            game.Find<SplashScreen>().OnFadeOut += _ => fading = Time.Now;
            for (float t = 0; t < 7 && Scene.Main.Name != SplashScreen.SceneName2; t += .1f)
            {
                // Adding .1 again and again is not exact, so the step nearest to touchAt is taken
                // instead of an equal one.
                if (MathF.Abs(t - touchAt) < .05f) game.Finger.Tap(new System.Numerics.Vector2(300, 300));
                else game.Run(seconds: .1f);
            }
            Assert.Equal(fadesAt, fading!.Value, tolerance: .15f);
            Assert.Equal(SplashScreen.SceneName2, Scene.Main.Name);
            // The next scene comes about 1.5 s after the fade begins: at 6.5 s, or at 3.5 s after
            // the touch.
            Assert.Equal(fadesAt + 1.5f, Time.Now, tolerance: .3f);
        }
    }

    [Fact]
    public void Left_alone_the_splashes_reach_the_menu_within_twelve_seconds()
    {
        using var game = TestGame.Open<BrandSplashSet>();
        game.RunUntil(() => Scene.Main.Name == MainMenu.SceneName, within: 12);
    }

    [Fact]
    public void Panels_follow_each_other_and_a_key_lets_one_fade_at_once()
    {
        using var game = TestGame.Empty();
        ServiceContainer.AddService<IHardwareButtonService>(NullHardwareButtonService.Instance);
        var canvas = Scene.Permanent.Create<Canvas>("canvas");
        bool isComplete = false;
        var splash = canvas.Transform.Add<Quillamar.UI.SplashScreen>(splash =>
            splash.splashGroups = [.. Enumerable.Range(0, 3).Select(i => canvas.Transform.Add($"{i}").Add<Group>())]);
        splash.Complete += () => isComplete = true;
        game.Run(seconds: 6);
        Assert.Equal([false, true, false], splash.splashGroups.Select(panel => panel.Transform.Active));
        // The key cuts the second panel short at 6 s, and by 7.6 s the third is active. At 11.4 s
        // that one is still fully visible, and by 13.4 s Complete has been raised.
        InputFeed.KeyDown("Return");
        game.Run(seconds: 1.6f);
        Assert.Equal([false, false, true], splash.splashGroups.Select(panel => panel.Transform.Active));
        game.Run(seconds: 3.8f);
        Assert.Equal(1, splash.splashGroups[2].Alpha);
        game.Run(seconds: 2);
        Assert.True(isComplete);
    }
}
