/*
 * Plays the snow-stamp scene in a simulated game and checks stamps, finger trails, the clearing
 * gust and leaving the scene. The test framework builds a new object for each test case, so the
 * constructor opens a fresh game with a fixed seed, waits for the opening print and clears it.
 * Tests therefore start with an idle stamp and no marks. They move the simulated finger, let game
 * time run and then look at what lies in the scene. The helper properties search the scene anew at
 * each use, because stamps and marks come and go.
 */
using System.Numerics;
using Diorama;
using Mabbo.SnowDay;
using Mabbo.Stickers;

namespace Mabbo.Tests.SnowDay;

public sealed class SnowStampsTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<SnowStampsSet>(seed: 5);
    private readonly SnowStampsGame stamps;
    private readonly SnowStampsSceneController scene;

    public SnowStampsTests()
    {
        stamps = game.Find<SnowStampsGame>();
        scene = game.Find<SnowStampsSceneController>();
        // The first one shows what stamps are for.
        game.RunUntil(() => Marks == 1 && !Stamp.IsStamping, within: 6);
        stamps.RemoveAllDecals();
    }

    public void Dispose() => game.Dispose();

    private SnowStampsSticker Stamp => game.Find<SnowStampsSticker>();
    private SnowStampsStickerUIElement PlaceInTray => game.Find<SnowStampsStickerUIElement>();
    /// <summary>
    /// Counts finger trails and tap marks alike: one Draw and one tap on the snow make 2.
    /// </summary>
    private int Marks => game.Scene.FindAll<SnowMark>().Count;

    /// <summary>Where no stamp lies: chance puts the first one into the snow.</summary>
    private float FreeHeight => game.Scene.FindAll<SnowStampsSticker>().Exists(stamp => Aim.At(stamp).Y < 500) ? 700 : 300;

    /// <summary>
    /// FreeHeight is read for the press and again for the move, so the stroke is level as long as
    /// no stamp crosses height 500 in between.
    /// </summary>
    private void Draw()
    {
        game.Finger.Press(new Vector2(500, FreeHeight));
        game.Finger.MoveTo(new Vector2(900, FreeHeight), seconds: .5f);
        game.Finger.Lift();
    }

    [Fact]
    public void A_stamp_prints_once_however_often_it_is_tapped_and_steps_towards_the_middle()
    {
        game.Finger.Drag(Stamp, to: new(1400, 700), seconds: .6f);
        game.Run(seconds: 1);
        var before = Stamp.Transform.Position;
        game.Finger.Tap(Stamp);
        // After .2 seconds the first print is still under way, so the second tap has to count for
        // nothing.
        game.Run(seconds: .2f);
        game.Finger.Tap(Stamp);
        game.Run(seconds: 2.5f);

        var print = Assert.Single(game.Scene.FindAll<SnowStampsDecal>());
        Assert.Equal(0, Vector3.Distance(before, print.Transform.Position), tolerance: .05f);
        // The step is measured from where the stamp printed: 1.5 to the left and 1.5 down.
        Assert.Equal(0, Vector3.Distance(before + new Vector3(-1.5f, -1.5f, 0), Stamp.Transform.Position), tolerance: .05f);
        Assert.False(Stamp.IsStamping);
        Assert.True(Stamp.IsTouchable);
    }

    [Fact]
    public void A_stamp_that_is_pressed_again_and_again_hides_none_of_its_prints()
    {
        game.Finger.Drag(Stamp, to: new(900, 480), seconds: .6f);
        game.Run(seconds: 1);
        for (int i = 0; i < 3; i++)
        {
            game.Finger.Tap(Stamp);
            game.Run(seconds: 2.6f);
        }
        var prints = game.Scene.FindAll<SnowStampsDecal>();
        Assert.Equal(3, prints.Count);
        // One step of 1.5 both ways is about 2.12 units long, so even the newest print passes the
        // limit of 2.
        Assert.All(prints, print => Assert.True(Vector3.Distance(print.Transform.Position, Stamp.Transform.Position) > 2));

        // At the side it turns back.
        for (int i = 0; i < 5; i++)
        {
            // Looked at before each further tap. The limit is lower than above, since a stamp that
            // turns back comes nearer to older prints.
            Assert.All(game.Scene.FindAll<SnowStampsDecal>(),
                print => Assert.True(Vector3.Distance(print.Transform.Position, Stamp.Transform.Position) > 1.4f));
            game.Finger.Tap(Stamp);
            game.Run(seconds: 2.6f);
        }
    }

    [Fact]
    public void The_gust_takes_away_a_stamp_that_prints_and_covers_trails_and_marks()
    {
        Draw();
        game.Finger.Tap(new Vector2(1400, FreeHeight));
        Assert.Equal(2, Marks);
        game.Finger.Tap(Stamp);
        // Short enough that the gust meets the stamp in the middle of its print.
        game.Run(seconds: .3f);
        game.Finger.Tap(stamps.hooverButton);
        game.Run(seconds: 3.5f);

        Assert.Equal(0, Marks);
        Assert.Empty(game.Scene.FindAll<SnowStampsSticker>());
        Assert.True(PlaceInTray.IsInteractable);
        Assert.False(stamps.hooverButton.IsUsable);

        // Marks alone are worth clearing too.
        game.Finger.Tap(new Vector2(1400, FreeHeight));
        Assert.True(stamps.hooverButton.IsUsable);
    }

    [Fact]
    public void Whoever_leaves_with_a_finger_in_the_snow_finds_its_trail_and_later_untouched_snow()
    {
        game.Finger.Press(new Vector2(500, FreeHeight));
        game.Finger.MoveTo(new Vector2(900, FreeHeight), seconds: .5f);
        Assert.True(scene.drawOnSurface.IsDrawing);
        scene.HandleTransitionAway();
        // The finger is still down after the scene was left. What it does from here on must
        // neither sound nor add a second trail.
        game.Finger.MoveTo(new Vector2(1200, 250), seconds: .5f);
        game.Finger.Lift();
        Assert.False(Sounds.IsPlaying(scene.drawOnSurface.drawingSoundGroup));

        ComeBack();
        Assert.Equal(1, Marks);
        Draw();
        Assert.Equal(2, Marks);

        scene.HandleTransitionAway();
        // One second longer than the scene is remembered, so the two marks have to be gone on
        // return.
        game.Run(seconds: TransitionData.REMEMBERED_SECONDS + 1);
        ComeBack();
        Assert.Equal(0, Marks);

        void ComeBack()
        {
            scene.HandleTransitionIn();
            scene.HandleTransitionInComplete();
            game.Run(seconds: .5f);
            Assert.Single(game.Scene.FindAll<SnowStampsSticker>());
        }
    }

    [Fact]
    public void A_stamp_that_is_left_where_no_snow_is_goes_back_into_the_tray()
    {
        game.Finger.Drag(Stamp, to: new(1500, 960), seconds: 1);
        game.Run(seconds: 2.2f);
        Assert.Empty(game.Scene.FindAll<SnowStampsSticker>());
        Assert.True(PlaceInTray.IsInteractable);
    }

    [Fact]
    public void A_stamp_that_is_put_onto_the_frame_slides_back_onto_the_snow()
    {
        game.Finger.Drag(Stamp, to: new(1850, 500), seconds: 1);
        game.Run(seconds: 1);
        // The finger let go at 1850, so anything up to 1650 shows that the stamp moved back by
        // itself.
        Assert.InRange(Aim.At(Stamp).X, 1500, 1650);
    }

    /// <summary>
    /// The pair 1.86 and 1.87 pins the border between Normal and Wide. An empty list of settings
    /// has to give the plain scale of 1.
    /// </summary>
    [Theory]
    [InlineData(4 / 3f, AspectRatios.Small)]
    [InlineData(1.86f, AspectRatios.Normal)]
    [InlineData(1.87f, AspectRatios.Wide)]
    [InlineData(2.8f, AspectRatios.ExtraWide)]
    public void Things_are_as_large_as_the_shape_of_the_screen_asks_for(float aspect, AspectRatios expected)
    {
        var frame = game.Find<SnowStampsScaleByAspectRatioComponent>();
        frame.scaleSettings = [new(expected, new(3))];
        Assert.Equal(new Vector3(3), frame.GetScale(aspect));
        frame.scaleSettings = [];
        Assert.Equal(Vector3.One, frame.GetScale(aspect));
    }
}
