/*
 * Tests single interface components on a bare canvas: gestures, carousels, scrolling, video,
 * pop-ups, fades and layouts. Most tests use Sheet to put one component on an image in the middle
 * of the screen, then move the finger or step the game and read positions, sizes or noted events.
 * Finger targets are given from the middle of a screen of 1920 by 1080, with Y growing downwards.
 */
using System.Numerics;
using Diorama;
using Mabbo.UI;

namespace Mabbo.Tests;

public sealed class ComponentTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    /// <summary>
    /// Field initialisers run from top to bottom, so the game is there before the canvas is created
    /// in its scene.
    /// </summary>
    private readonly Canvas canvas = Scene.Permanent.Create<Canvas>("canvas");
    private static readonly Vector2 middle = new(960, 540);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Makes the image first and adds the component to it afterwards, so that the before callback
    /// can already use the image and its size. Without a parent the sheet goes on the canvas.
    /// </summary>
    private T Sheet<T>(Vector2 size, Transform? on = null, Action<T>? before = null) where T : Component, new()
    {
        var image = (on ?? canvas.Transform).Add(typeof(T).Name).Add<Image>();
        image.Rect.Pin(Side.Middle, default, size);
        return image.Transform.Add(before);
    }

    [Fact]
    public void A_stroke_is_a_swipe_if_it_is_long_and_quick()
    {
        var said = new List<string>();
        var area = Sheet<SwipeGesture>(new(1000, 500), before: area => area.uiRaycaster = canvas);
        var spot = area.Transform.Add("spot").Add<Image>();
        area.Swiped += direction => said.Add($"{direction}");
        area.CancelledSwipe += () => said.Add("cancelled");
        area.Clicked += hit => said.Add(hit?.Name ?? "nothing");
        game.Run(steps: 1);

        game.Finger.Swipe(area, new(1, 0));
        game.Finger.Swipe(area, new(-1, 0));
        // Quick but only 15 units long, so it is no swipe. The next stroke is 100 units long but
        // takes a second, which is too slow.
        game.Finger.Drag(area, to: middle + new Vector2(15, 0), seconds: .1f);
        game.Finger.Drag(area, to: middle + new Vector2(100, 0), seconds: 1);
        // Strokes can report a click as well, so the words for clicks are left out here. The tap
        // below is compared in full: first the swipe is cancelled, then the spot is clicked.
        Assert.Equal(["Right", "Left", "cancelled", "cancelled"], said.Where(word => word != "spot" && word != "nothing"));
        said.Clear();
        game.Finger.Tap(spot);
        Assert.Equal(["cancelled", "spot"], said);
    }

    [Fact]
    public void A_carousel_of_panels_is_flicked_dragged_tapped_and_stepped_through()
    {
        var settled = new List<int>();
        int pressed = 0;
        var flick = Sheet<FlickNavigation>(new(1900, 800), before: flick =>
        {
            flick.wraperRect = flick.Rect;
            flick.defaultCanvasHeight = 1080;
            // The var pattern matches whatever it is given, so the arrow is always created. The
            // pattern is there to give the template a name within the expression.
            flick.rightArrow = new Template<Button>("right", (_, _) => { }) is var arrow ? Scene.Permanent.Create(arrow, under: flick.Transform) : null;
            for (int i = 0; i < 4; i++)
            {
                var panel = (RectTransform)flick.Transform.Add($"panel {i}");
                panel.Size = new(1000, 700);
                panel.Add<FlickMenuPanel>(menu => menu.interactiveElements.Add(panel.Add("button").Add<Button>(button => button.OnClick += () => pressed++)));
                flick.panels.Add(panel);
            }
        });
        flick.onPanelsSettle += settled.Add;
        game.Run(steps: 2);

        // A stroke to the left brings up the panel on the right, so the carousel goes from 0 to 1
        // and panel 1 stands in the middle, at 960.
        game.Finger.Swipe(flick, new(-1, 0));
        game.Run(seconds: 1);
        Assert.Equal(1, settled[^1]);
        Assert.Equal(960, flick.panels[1].Position.X, tolerance: 1);

        // A slow pull of 200 units is not enough to leave panel 1, which slides back. The tap in
        // the middle then reaches its button, and the count of 1 shows that the swipe and the drag
        // pressed nothing.
        game.Finger.Drag(flick, to: middle + new Vector2(-200, 0), seconds: 1.5f);
        game.Run(seconds: 1);
        game.Finger.Tap(middle);
        game.Run(seconds: 1);
        Assert.Equal(1, settled[^1]);
        Assert.Equal(1, pressed);

        flick.rightArrow!.Press();
        // The second press comes before the first move has begun, and must count on from panel 2
        // and not from 1. The carousel ends at 3, the last panel, where the right arrow is hidden.
        flick.rightArrow!.Press();
        game.Run(seconds: 2);
        Assert.Equal(3, settled[^1]);
        Assert.False(flick.rightArrow.Transform.Active);
        Assert.Equal(3, settled.Count(index => index == 1));
    }

    [Fact]
    public void A_tray_scrolls_and_hands_the_live_finger_to_an_item_that_is_pulled_out()
    {
        var view = Sheet<MultiEventMultiTouchScrollRect>(new(800, 200), before: view =>
        {
            (view.scrollsHorizontally, view.scrollsVertically) = (true, false);
            view.content = (RectTransform)view.Transform.Add("content");
            view.content.Pin(Side.Left, 0, 0, 3000, 200);
        });
        Dragged? item = null;
        view.onDrag += finger =>
        {
            // Lets go of nothing twice, and waits until the finger is 80 units above where it went
            // down. Pressed at 540 it must reach 460, so the sideways drag below never pulls an
            // item out.
            if (item != null || finger.Position.Y > finger.PressPosition.Y - 80) return;
            item = Scene.Permanent.Create<Dragged>("item");
            // The tray is stopped and its drag ended before the finger moves on to the item.
            // Otherwise the tray could glide on or go on following a finger that is no longer its
            // own.
            view.Velocity = Vector2.Zero;
            view.EndDrag(finger);
            finger.HandTo(item);
        };
        game.Run(steps: 1);
        float start = view.content.LocalPosition.X;

        game.Finger.Drag(view, to: middle + new Vector2(-200, 0), seconds: .3f);
        game.Run(seconds: 2);
        float scrolled = view.content.LocalPosition.X;
        // The tray follows the finger for about 200 units and may glide on after the lift, but by
        // no more than 900 in all.
        Assert.InRange(scrolled, start - 900, start - 190);
        Assert.Null(item);

        game.Finger.Drag(view, to: middle + new Vector2(10, -300), seconds: .3f);
        Assert.NotNull(item);
        // The item gets a whole drag of its own, begin and end, although the finger went down on
        // the tray. Its last position is where the finger was lifted.
        Assert.Equal(["begin", "end"], item.diary);
        Assert.Equal(middle + new Vector2(10, -300), item.last);
        game.Run(seconds: .5f);
        Assert.Equal(scrolled, view.content.LocalPosition.X, tolerance: 12);
        Assert.False(view.IsDragging);
    }

    [Fact]
    public void The_first_movement_decides_which_of_two_nested_views_scrolls()
    {
        var outer = Sheet<ScrollView>(new(800, 400), before: view =>
        {
            (view.scrollsHorizontally, view.scrollsVertically) = (true, false);
            view.content = ((RectTransform)view.Transform.Add("wide")).Pin(Side.Left, 0, 0, 3000, 400);
        });
        // The inner view covers the content of the outer one, so it is the inner one that meets
        // the finger and has to pass sideways movement on to its parent.
        var inner = Sheet<ScrollRectNested>(new(3000, 400), outer.content, view =>
        {
            view.parentScrollRect = outer;
            view.content = ((RectTransform)view.Transform.Add("high")).Pin(Side.Upper, 0, 0, 3000, 2000);
        });
        game.Run(steps: 1);
        var (wide, high) = (outer.content.LocalPosition.X, inner.content.LocalPosition.Y);

        // Goes 200 units sideways and 20 down: the outer view takes it all and the inner one does
        // not move by even a fraction. The second drag, 20 by 180, is the reverse.
        game.Finger.Drag(outer, to: middle + new Vector2(-200, 20), seconds: .3f);
        Assert.True(outer.content.LocalPosition.X < wide - 150 && inner.content.LocalPosition.Y == high);
        // The glide has to die out before the new start is noted, because the outer position is
        // compared exactly afterwards.
        game.Run(seconds: 3);
        wide = outer.content.LocalPosition.X;
        game.Finger.Drag(outer, to: middle + new Vector2(20, 180), seconds: .3f);
        Assert.True(outer.content.LocalPosition.X == wide && inner.content.LocalPosition.Y > high + 130);
    }

    [Fact]
    public void A_video_begins_when_it_is_ready_and_ends_with_its_last_frame()
    {
        // One pixel: red for a tenth of a second, then blue.
        string file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.gif");
        File.WriteAllBytes(file, Convert.FromHexString("474946383961" + "01000100800000" + "FF0000" + "0000FF"
            + "21F904000A000000" + "2C0000000001000100000202440100" + "21F904000A000000" + "2C00000000010001000002024C0100" + "3B"));
        int started = 0;
        var image = Sheet<VideoPlayer>(new(100, 100)).Get<Image>()!;
        var player = image.Get<VideoPlayer>()!;
        image.Transform.Add<StreamVideo>(video =>
        {
            (video.videoPlayer, video.videoFile) = (player, file);
            video.OnVideoStarted += () => started++;
        });
        game.Run(steps: 4);
        Assert.Equal((1, true, 0xFF0000u), (started, player.IsPlaying, Shown()));
        game.Run(seconds: .15f);
        Assert.Equal((1, 0x0000FFu), (player.Frame, Shown()));
        game.Run(seconds: .1f);
        Assert.False(player.IsPlaying);
        // Setting the frame on a player that has stopped must still change the picture, back to
        // red.
        player.Frame = 0;
        Assert.Equal(0xFF0000u, Shown());

        // A picture that does not move is over at once.
        using (var still = new SkiaSharp.SKBitmap(1, 1))
        using (var stream = File.Create(file)) still.Encode(stream, SkiaSharp.SKEncodedImageFormat.Png, 100);
        // The still picture was written over the same path, so the player has to prepare again to
        // read it. Both using statements end with that line, so the file is closed by now.
        player.Prepare();
        player.Play();
        game.Run(steps: 2);
        Assert.False(player.IsPlaying);
        File.Delete(file);

        // Cuts off the alpha byte, so that an opaque red reads as 0xFF0000.
        uint Shown() => (uint)image.Picture!.Pixels.GetPixel(0, 0) & 0xFFFFFF;
    }

    private sealed class Dragged : Component
    {
        public readonly List<string> diary = [];
        public Vector2 last;
        protected override void OnBeginDrag(Finger finger) => diary.Add("begin");
        protected override void OnDrag(Finger finger) => last = finger.Position;
        protected override void OnEndDrag(Finger finger) => diary.Add("end");
    }

    [Fact]
    public void Panels_pop_up_past_their_size_each_time_they_are_shown()
    {
        var above = Sheet<Group>(new(100, 100));
        // The parent is at half size, so the panel settles at a local scale of 2 to look full
        // size. It starts at 1.34, which is .67 of that, overshoots 2 by .25 seconds and stands at
        // exactly 2 by .35.
        above.Transform.LocalScale = new(.5f);
        var panel = Sheet<AnimateIn>(new(100, 100), above, before: panel => panel.localScaleAffector = above.Rect);
        for (int round = 0; round < 2; round++)
        {
            Assert.Equal(1.34f, panel.Transform.LocalScale.X, tolerance: .01f);
            game.Run(seconds: .25f);
            Assert.True(panel.Transform.LocalScale.X > 2);
            game.Run(seconds: .1f);
            Assert.Equal(2, panel.Transform.LocalScale.X);
            // Switching off and on again must start the animation afresh, so the second round
            // begins at 1.34 once more.
            panel.Transform.Active = false;
            panel.Transform.Active = true;
        }
    }

    [Fact]
    public void Sheets_take_as_much_of_the_screen_as_their_shape_and_content_allow()
    {
        // The sheet keeps its shape and grows or shrinks until one side meets the screen. For 2000
        // by 2000 the height decides, with a factor of .54; for 480 by 120 the width does, with a
        // factor of 4.
        foreach (var (shape, size) in new[] { (new Vector2(2000, 2000), new Vector2(1080, 1080)), (new(480, 120), new(1920, 480)) })
        {
            var sheet = Sheet<MaintainSizeForAspectRatio>(default, before: sheet => sheet.targetResolution = shape);
            game.Run(steps: 1);
            Assert.Equal(size, sheet.Rect.Size);
        }
        // Content of 900 fits and sets the height; content of 1600 is held at 1000. The sheet's
        // own height of 100 plays no part.
        foreach (var (content, height) in new[] { (900, 900), (1600, 1000) })
        {
            var sheet = Sheet<UIMaxSize>(new(300, 100),
                before: sheet => (sheet.canvasScaler, sheet.contentRect) = (canvas, Sheet<Group>(new(300, content)).Rect));
            game.Run(steps: 1);
            Assert.Equal(new Vector2(300, height), sheet.Rect.Size);
        }
    }

    [Fact]
    public void A_picture_fades_after_its_delay_and_is_put_away()
    {
        var fade = Sheet<FadeUIElement>(new(100, 100), before: fade => (fade.fadeImage, fade.withDelay, fade.delay) = (fade.Get<Image>()!, true, 1));
        // The three looks fall at .9, 1.3 and 1.7 seconds: before the delay of 1 second is over,
        // during the fade and after it.
        game.Run(seconds: .9f);
        Assert.Equal(1, fade.fadeImage.Alpha);
        game.Run(seconds: .4f);
        Assert.InRange(fade.fadeImage.Alpha, .01f, .9f);
        game.Run(seconds: .4f);
        Assert.False(fade.Transform.Active);
    }

    [Fact]
    public void Layouts_keep_clear_of_a_notch_and_do_not_creep()
    {
        var frame = Sheet<Quillamar.UI.SafeAreaBoundsSetter>(default);
        frame.Rect.Fill();
        var row = Sheet<RowLayout>(new(800, 100), before: row => row.padding = new(20, 20, 0, 0));
        row.Transform.Add<SafeAreaScrollPadding>();
        Assert.Equal(Screen.Size, frame.Rect.Size);
        // The notch comes, goes and comes back. Padding must be worked out from the original 20
        // each time; if it were added to the last value, the third round would be too wide.
        foreach (float notch in new[] { 80f, 0, 80 })
        {
            SafeZone.Report(new(new(notch, 0), Screen.Size - new Vector2(80, 0)));
            game.Run(steps: 1);
            Assert.Equal(notch / Screen.Width, frame.Rect.AnchorMin.X, tolerance: .001f);
            // The safe zone is 80 narrower than the screen, so what the left side does not lose
            // the right side does: a notch of 80 gives 100 and 20, none gives 20 and 100.
            Assert.Equal(new Padding(20 + notch, 100 - notch, 0, 0), row.padding);
        }
        var adjuster = new CanvasSizeAdjuster();
        // A second argument of zero must still give a usable height, here the same 1536 as for
        // 200.
        Assert.Equal([1000, 1536, 2048, 1536],
            [adjuster.HeightFor(1000, 400), adjuster.HeightFor(1000, 200), adjuster.HeightFor(2000, 250), adjuster.HeightFor(1000, 0)]);
    }
}
