/*
 * Checks the flat interface: where sheets lie, what a finger finds, how text breaks, when a canvas
 * is painted anew, and how scrolling, typing and colliders behave. Each test hangs its things on
 * one canvas, mostly through Sheet, and then reads positions or drawings at once or steps the game
 * first. Positions are expected on a canvas of 1920 by 1080, whose middle is at 960, 540. Dispose
 * ends the game and fails the test if an unexpected error was logged.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Tests;

public sealed class InterfaceTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty(size: (1600, 900));
    private readonly Canvas canvas = Scene.Permanent.Create<Canvas>("canvas");

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Hangs an image on the given thing, or straight on the canvas if none is given.
    /// </summary>
    private Image Sheet(string name, Transform? on = null) => (on ?? canvas.Transform).Add(name).Add<Image>();

    [Fact]
    public void Things_hold_on_to_edges_that_move()
    {
        var board = Sheet("board").Rect.Pin(Side.Middle, 0, 0, 400, 200);
        var corner = Sheet("corner", board).Rect.Pin(Side.UpperRight, -10, -20, 50, 30);
        var strip = Sheet("strip", board).Rect.Fill(left: 10, bottom: 20, right: 30, top: 40);
        // The board reaches 200 to the right and 100 up from its middle; less the 10 and 20 of the
        // pin, that leaves 190 and 80.
        Assert.Equal(new Vector2(1920 / 2 + 190, 540 + 80), corner.Position.XY());

        board.Size = new(600, 400);
        Assert.Equal(new Vector2(290, 180), corner.LocalPosition.XY());
        // 600 less 10 and 30 is 560, and 400 less 20 and 40 is 340. The lower left corner follows
        // as -300 + 10 and -200 + 20.
        Assert.Equal(new Vector2(560, 340), strip.Size);
        Assert.Equal(new Vector2(-290, -180), strip.LocalPosition.XY() + strip.Area.Low);

        // A new parent must change neither size nor place, though the corner was pinned to the
        // board's edge before.
        corner.SetParent(canvas.Transform);
        Assert.Equal(new Vector2(50, 30), corner.Size);
        Assert.Equal(new Vector2(960 + 290, 540 + 180), corner.Position.XY());
    }

    [Fact]
    public void A_finger_finds_what_lies_on_top_and_is_neither_clipped_nor_asleep()
    {
        var below = Sheet("below").Rect.Pin(Side.Middle, 0, 0, 400, 400);
        var above = Sheet("above", below).Rect.Pin(Side.Middle, 0, 0, 600, 100);
        var middle = Screen.Size / 2;
        Assert.Same(above, Interfaces.At(middle));
        // 250 from the middle is beyond the lower sheet's half width of 200 but within the upper
        // one's 300, so clipping to the lower sheet empties this spot.
        Assert.Same(above, Interfaces.At(middle + new Vector2(250, 0)));

        below.Add<ClipArea>();
        Assert.Null(Interfaces.At(middle + new Vector2(250, 0)));

        // Shrunk to nothing, the upper sheet covers no point, and the finger finds the one below.
        above.LocalScale = Vector3.Zero;
        Assert.Same(below, Interfaces.At(middle));
        above.LocalScale = Vector3.One;
        var group = above.Add<Group>();
        group.CatchesFingers = false;
        Assert.Same(below, Interfaces.At(middle));
        Assert.Null(Interfaces.At(new Vector2(5, 5)));
    }

    /// <summary>
    /// The same words take one line or two depending on a line break within them. Japanese has no
    /// spaces to break at, and the Thai words are parted by zero-width spaces. Tags such as the b
    /// around red are not counted as text.
    /// </summary>
    [Theory]
    [InlineData("Find the duck", false, 1)]
    [InlineData("Find\n the duck", false, 2)]
    [InlineData("Find the <b>red</b> duck that hides behind the house", false, 4)]
    [InlineData("ابحث عن البطة الحمراء خلف المنزل", true, 3)]
    [InlineData("大きなあひるをさがして", false, 2)]
    [InlineData("หา\u200bเป็ด\u200bสี\u200bแดง\u200bหลัง\u200bบ้าน", false, 2)]
    public void Text_breaks_into_lines_in_any_script(string words, bool isRightToLeft, int lines)
    {
        var text = canvas.Transform.Add("text").Add<Text>();
        text.Rect.Size = new(290, 500);
        (text.Size, text.Content, text.IsRightToLeft) = (40, words, isRightToLeft);
        Assert.Equal(lines, text.Lines.Length);
        Assert.InRange(text.NeededWidth, 100, 290);
        Assert.DoesNotContain('<', string.Concat(text.Lines));
    }

    [Fact]
    public void No_word_stands_alone_below_a_centred_text()
    {
        var text = canvas.Transform.Add("text").Add<Text>();
        text.Rect.Size = new(700, 500);
        (text.Size, text.Content) = (40, "The boat has a new flag! Come and see it");
        // Filling the first line as far as it goes would leave only "see it" below, as it does at
        // Start. Centred lines are evened out instead.
        Assert.Equal(["The boat has a new ", "flag! Come and see it"], text.Lines);
        text.Side = TextSide.Start;
        Assert.Equal("see it", text.Lines[^1]);
    }

    [Fact]
    public void A_canvas_is_painted_again_only_when_something_changes()
    {
        var sheet = Sheet("sheet");
        // The drawing is fetched anew for each comparison. No step passes between a change and the
        // next look, so asking for the drawings must be enough to count it.
        var drawing = Game.Current.Module<Interfaces>().Drawings.Single();
        int changes = drawing.Changes;
        game.Run(steps: 3);
        Assert.Equal(changes, Game.Current.Module<Interfaces>().Drawings.Single().Changes);
        sheet.Transform.LocalPosition += new Vector3(5, 0, 0);
        Assert.Equal(changes + 1, Game.Current.Module<Interfaces>().Drawings.Single().Changes);
        sheet.Alpha = .5f;
        Assert.Equal(changes + 2, Game.Current.Module<Interfaces>().Drawings.Single().Changes);
    }

    [Fact]
    public void A_scroll_view_glides_on_until_a_finger_holds_it_and_springs_back_from_its_end()
    {
        var view = Sheet("view").Transform.Add<ScrollView>(view =>
        {
            view.Rect.Pin(Side.Middle, 0, 0, 400, 400);
            view.content = Sheet("content", view).Rect.Pin(Side.Upper, 0, 0, 400, 3000);
            // A button on the content takes presses too, and must not keep the view from
            // scrolling.
            view.content.Add<Button>();
        });
        game.Run(steps: 1);
        var middle = Screen.Size / 2;
        // How far the content has moved up: its top rests 200 above the middle of a view 400 high,
        // so 0 is the start and less than 0 is pulled beyond it.
        float Scrolled() => view.content.LocalPosition.Y - 200;

        // Quick enough to leave speed behind: the content must glide more than 50 further after
        // the finger is gone.
        game.Finger.Drag(view, to: middle + new Vector2(0, 150), seconds: .15f);
        float let = Scrolled();
        game.Run(seconds: .3f);
        Assert.True(Scrolled() > let + 50);
        game.Finger.Press(middle);
        game.Run(steps: 1);
        float held = Scrolled();
        game.Run(seconds: .5f);
        // Compared without tolerance, since held content must stand quite still.
        Assert.Equal(held, Scrolled());
        game.Finger.Lift();

        view.Place = Side.Upper;
        game.Finger.Press(middle);
        game.Finger.MoveTo(middle - new Vector2(0, 180), seconds: .3f);
        // The finger went 180 down from the start, but the content gives way by 150 at most, and
        // by at least 30 so that the pull is seen.
        Assert.InRange(Scrolled(), -150, -30);
        game.Finger.Lift();
        game.Run(seconds: 1.5f);
        Assert.Equal(0, Scrolled(), tolerance: .5f);
    }

    [Fact]
    public void A_canvas_before_a_camera_is_touched_where_it_is_seen()
    {
        var sheet = Sheet("corner").Rect.Pin(Side.UpperRight, -40, -60, 100, 80);
        var seen = sheet.ScreenMiddle;
        // The camera is moved and turned, so the sheet keeps its place on the screen only if the
        // canvas goes along with it.
        Camera.Main.Viewpoint = new(new(7, 3, -20), Motion.Euler(12, 33, 0), 40);
        canvas.Camera = Camera.Main;
        game.Run(steps: 1);
        Assert.True(System.Numerics.Vector2.Distance(seen, sheet.ScreenMiddle) < 1);
        // Half the sheet is 50 by 40, so 45 and 35 is just inside its corner, and 55 to the side
        // is outside.
        Assert.Same(sheet, Interfaces.At(seen + new Vector2(45, 35)));
        Assert.Null(Interfaces.At(seen + new Vector2(55, 0)));
        Assert.Equal(10, Vector3.Distance(Camera.Main.Transform.Position, canvas.Transform.Position), tolerance: .01f);
    }

    [Fact]
    public void Letters_are_right_when_new_ones_have_taken_the_place_of_old_ones()
    {
        var text = canvas.Transform.Add("text").Add<Text>();
        text.Size = 200;
        for (int page = 0; page < 4; page++)
        {
            // Each page has 100 signs that no other page has, so room must be found for new
            // letters every time.
            text.Content = Signs(page * 100, 100);
            var painted = Paint();
            // Painting the same page again must give the same corners; a difference would mean
            // that the first painting pointed at letters which moved while it was made.
            text.MarkChanged();
            Assert.Equal(painted, Paint());
        }
        // Many more than there is room for: the game goes on.
        text.Content = Signs(0, 800);
        Paint();

        // The corners are copied, so the first painting is not overwritten by the second before
        // they are compared.
        PaneVertex[] Paint() => Game.Current.Module<Interfaces>().Drawings.Single().Corners.ToArray();
        static string Signs(int from, int count) => string.Concat(Enumerable.Range(0x4e00 + from, count).Select(sign => (char)sign));
    }

    [Fact]
    public void Words_are_shaped_again_only_when_they_change()
    {
        var text = canvas.Transform.Add("text").Add<Text>();
        text.Content = "Find the duck";
        var shaped = text.Layout;
        (text.Colour, text.Height) = (0xF45D48, TextHeight.Lower);
        text.Rect.AnchoredPosition += new Vector2(10, 0);
        Assert.Same(shaped, text.Layout);
        text.Content = "Find the cat";
        Assert.NotSame(shaped, text.Layout);
    }

    [Fact]
    public void A_line_is_written_where_the_caret_stands_and_slides_when_it_grows_long()
    {
        var line = Sheet("line").Rect.Pin(Side.Middle, 0, 0, 300, 80);
        var input = line.Add<TextInput>(input =>
        {
            input.label = line.Add("label").Add<Text>();
            input.label.Rect.Fill();
            input.label.Side = TextSide.Start;
            input.caretImage = Sheet("caret", line);
        });
        game.Finger.Tap(line);
        InputFeed.Write("Tble");
        game.Run(steps: 1);
        // Three steps left from the end of "Tble" put the caret after the T, where "ob" makes it
        // "Tobble".
        for (int i = 0; i < 3; i++) game.Press("Left");
        InputFeed.Write("ob");
        game.Run(steps: 1);
        Assert.Equal("Tobble", input.Content);

        game.Press("End");
        float before = input.label.Rect.LocalPosition.X;
        InputFeed.Write(" jumps into every puddle");
        game.Run(steps: 1);
        // The line's right edge is 150 from its middle. The caret must stay just within it, while
        // the label slides left by more than 100.
        Assert.InRange(input.caretImage!.Rect.LocalPosition.X, 100, 150.1f);
        Assert.True(input.label.Rect.LocalPosition.X < before - 100);
        game.Press("Home");
        Assert.Equal(before, input.label.Rect.LocalPosition.X);
    }

    private sealed class Sensor : Component
    {
        public int met;
        protected internal override void HandleTriggerEnter(Collider other) => met++;
    }

    [Fact]
    public void Interface_things_with_colliders_meet_each_other_but_not_the_world()
    {
        var still = Sheet("still").Rect;
        var moving = Sheet("moving").Rect;
        moving.AnchoredPosition = new(400, 0);
        foreach (var thing in new[] { still, moving }) thing.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(100, 100, 10), true));
        // Stands where the still sheet is, so their boxes overlap from the start and the count of
        // 0 shows that the world is left out.
        var toy = Scene.Permanent.Create("toy", still.Position);
        toy.Add<BoxCollider>(box => box.Size = new(100, 100, 100));
        var sensor = still.Add<Sensor>();
        game.Run(steps: 3);
        Assert.Equal(0, sensor.met);
        // Boxes 100 wide at a distance of 90 overlap by 10. Entering is told once, however many
        // steps they stay together.
        moving.AnchoredPosition = new(90, 0);
        game.Run(steps: 3);
        Assert.Equal(1, sensor.met);
    }
}
