/*
 * Checks four independent effects: the laughing sun, the moon that follows the camera, splats on
 * the screen, and the thought bubble. Each test creates its own from a template, drives it by taps
 * or calls, and reads the state after a set time. Several switch the object off and on in the
 * middle, since an interrupted animation must not leave it stuck.
 */
using System.Numerics;
using Diorama;
using Mabbo.Effects;

namespace Mabbo.Tests;

public sealed class SkyAndScreenTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_sun_laughs_twice_round_and_rests_and_nobody_disturbs_it()
    {
        var sun = Scene.Main.Create(QVZSun.Template, at: new(0, 4, 0));
        game.Run(steps: 1);
        var seen = new List<int>();
        game.Finger.Tap(sun);
        for (int i = 0; i < 70; i++)
        {
            int frame = sun.spriteFrames.IndexOf(sun.sunRaySprite.Sprite!);
            // Only changes are noted, so a frame shown for many steps appears once.
            if (seen.Count == 0 || seen[^1] != frame) seen.Add(frame);
            // A tap during the laugh must change nothing; a restart would break the order expected
            // below.
            if (i == 10) game.Finger.Tap(sun);
            game.Run(steps: 1);
        }
        Assert.Equal([1, 2, 3, 0, 1, 2, 3, 0], seen);

        // Away in the middle, it rests when the child comes back.
        game.Finger.Tap(sun);
        sun.Transform.Active = false;
        sun.Transform.Active = true;
        Assert.Same(sun.spriteFrames[0], sun.sunRaySprite.Sprite);
        Assert.True(sun.IsTappable);
    }

    [Fact]
    public void The_moon_goes_along_but_keeps_its_height_and_bounces_once_at_a_time()
    {
        var moon = Scene.Main.Create(SpriteMoon2022.Template, at: new(3, 5, 9));
        int bounces = 0;
        moon.animator.OnClip += (_, _) => bounces++;
        game.Run(steps: 1);
        Camera.Main.Transform.Position += new Vector3(10, 1, 2);
        game.Run(steps: 1);
        // The camera moved by (10, 1, 2). The moon takes over 10 and 2 but not the 1, so it goes
        // from (3, 5, 9) to (13, 5, 11).
        Assert.Equal(new Vector3(13, 5, 11), moon.Transform.Position, (a, b) => Vector3.Distance(a, b) < 1e-3f);

        game.Finger.Tap(moon);
        game.Finger.Tap(moon);
        game.Run(seconds: 1);
        Assert.Equal(1, bounces);
        moon.Transform.Active = false;
        moon.Transform.Active = true;
        game.Finger.Tap(moon);
        game.Run(seconds: .1f);
        Assert.Equal(2, bounces);
    }

    /// <summary>
    /// The overlay keeps a shape of two to one and grows until it covers both sides. At 2400 x 1080
    /// the width decides and gives 1200 in height; at 1440 x 1080 the height decides and gives 2160
    /// in width.
    /// </summary>
    [Theory]
    [InlineData(2400, 1080, 2400, 1200)]
    [InlineData(1440, 1080, 2160, 1080)]
    public void A_splat_covers_any_screen_fades_and_makes_room_for_the_next(int width, int height, float overlayWidth, float overlayHeight)
    {
        // The constructor's game is closed before one with another screen size opens. Dispose runs
        // on it again after the test, so closing a game twice has to work.
        game.Dispose();
        using var other = TestGame.Empty(size: (width, height));
        var effect = Scene.Main.Create(ScreenSplatEffect.Template);
        Assert.Equal(new Vector2(overlayWidth, overlayHeight), effect.imageRect.Size);

        var cover = effect.imageRect.Get<Group>()!;
        effect.ShowSplat();
        other.Run(seconds: .75f);
        Assert.Equal(.75f, cover.Alpha, tolerance: .03f);
        effect.ShowSplat(); // one is enough
        other.Run(seconds: .8f);
        // It is gone 1.55 seconds after the first call, so the second call did not start the splat
        // again.
        Assert.False(effect.imageRect.Active);

        effect.ShowSplat();
        other.Run(seconds: .2f);
        effect.Transform.Active = false;
        effect.Transform.Active = true;
        effect.ShowSplat();
        other.Run(steps: 1);
        // Interrupted at 0.2 seconds, the next splat starts at full strength instead of going on
        // with the old fade.
        Assert.Equal(1, cover.Alpha, tolerance: .01f);
    }

    [Fact]
    public void What_splashes_out_of_something_lands_around_it()
    {
        var effect = Scene.Main.Create(ScreenSplatEffect.Template);
        effect.source = Scene.Main.Create("Bottle", new(3, 2, 0));
        effect.ShowSplat();
        Assert.True(effect.imageRect.FromScreen(Camera.Main.WorldToScreen(effect.source.Position).XY(), out var bottle));
        // A splat may lie up to a quarter of the overlay's height from the bottle: 300 for a
        // height of 1200.
        Assert.All(effect.imageRect.Children,
            splat => Assert.InRange(Vector2.Distance(bottle, splat.Get<Image>()!.Rect.AnchoredPosition), 0, .25f * effect.imageRect.Size.Y));
    }

    [Fact]
    public void A_second_thought_is_shown_to_its_own_end()
    {
        var bubble = Scene.Main.Create(ThoughtBubble.Template);
        var told = new List<string>();
        bubble.onSmallBubbleAppear += () => told.Add("small");
        bubble.onMainBubbleAppear += () => told.Add("large");
        bubble.onMainBubbleDisappear += () => told.Add("large goes");
        bubble.onSmallBubbleDisappear += () => told.Add("small goes");
        Sprite apple = new(new Picture(20, 10)), pear = new(new Picture(10, 20));

        bubble.Think(apple, displayDuration: 1);
        game.Run(seconds: 1.8f);
        // The first thought is still showing here. Its own end must not close the second, which is
        // still there 3.5 seconds later.
        bubble.Think(pear, displayDuration: 2);
        game.Run(seconds: 3.5f);
        Assert.True(bubble.group.Active);
        Assert.Same(pear, bubble.thoughtRenderer.Sprite);
        game.Run(seconds: .4f);
        Assert.False(bubble.group.Active);
        // The replaced thought leaves no "goes" words; only the second one is taken down step by
        // step.
        Assert.Equal(["small", "large", "small", "large", "large goes", "small goes"], told);

        bubble.Think(apple, displayDuration: 1);
        game.Run(seconds: 1.5f);
        bubble.HideImmediately();
        game.Run(seconds: 2);
        // Six words from before plus "small" and "large": hiding at once tells nothing, and
        // nothing follows later.
        Assert.Equal(8, told.Count);
        Assert.Equal(Vector3.Zero, bubble.main.LocalScale);
    }
}
