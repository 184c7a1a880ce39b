/*
 * Plays the face painting scene in a simulated game and checks the round of guests, the staging
 * and the painting itself. The field initializer opens a new game with a fixed seed for each test
 * case, and the constructor then looks up the controller through which the tests reach chair,
 * queue, panel and guests. Tests move time on with Run and RunUntil, so a result that needs frames
 * to appear is read only after such a step. Input comes either from the simulated finger or from
 * direct calls on the panel.
 */
using System.Numerics;
using Diorama;
using Mabbo.DayAtTheFair;
using Mabbo.Tottle;

namespace Mabbo.Tests.DayAtTheFair;

public sealed class FacePaintingTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<FacePaintingSet>(seed: 5);
    private readonly FacePaintingSceneController scene;

    public FacePaintingTests() => scene = game.Find<FacePaintingSceneController>();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(FacePaintStyle.Tiger)]
    [InlineData(FacePaintStyle.FairyPrincess)]
    public void All_three_are_painted_run_wild_and_leave_and_the_next_three_come(FacePaintStyle style)
    {
        // With one style left, whichever design a guest gets is known, and the check for the
        // seeking state further down depends on that.
        scene.facePaintingPanel.facePaints.RemoveAll(paint => paint.style != style);
        // Copied to an array because ActiveTottles empties as the guests leave, while the later
        // checks still need the same three.
        var guests = scene.ActiveTottles.ToArray();
        for (int i = 0; i < guests.Length; i++)
        {
            // The first guest takes the chair without a tap. The other two are called by a tap on
            // the chair, which must wait until the seat is free and the head of the queue is idle.
            if (i > 0)
            {
                // The one before has hopped aside, its photo is gone, and the next is waiting.
                game.Run(seconds: 8);
                game.RunUntil(() => scene.chair.SeatAttachPoint.IsAvailable && scene.tottleQueue.FirstInQueue is { IsIdle: true }, within: 12);
                game.Finger.Tap(scene.chair);
            }
            game.RunUntil(() => scene.chair.SeatedTransform != null, within: 8);
            // The second guest is tapped himself, the first and third by way of the brick, so both
            // ways to open the panel are covered.
            game.Finger.Tap(i == 1 ? scene.chair.SeatedTransform! : scene.chair.facePaintingBrick);
            Assert.True(scene.facePaintingPanel.IsOpen);
            // Whoever has a camera can take a portrait now.
            Assert.Equal(i > 0, scene.missPimble.TryTakePhoto());
            // Picking up the camera in the first round is what lets the photo succeed for i = 1
            // and 2, after it had to fail for i = 0.
            if (i == 0) scene.missPimble.TryPickUp(scene.cameraProp);
            scene.facePaintingPanel.Close();
        }
        // No stroke was made, so opening and closing the panel is already enough to count as
        // painted.
        Assert.All(guests, guest => Assert.True(guest.IsFacePainted));
        if (style == FacePaintStyle.FairyPrincess)
            game.RunUntil(() => guests.All(guest => guest.CurrentState is PaintedFaceAnimations.PaintedFaceSeekingState), within: 6);
        game.RunUntil(() => scene.ActiveTottles.Count == 0, within: 45);
        Assert.All(guests, guest => Assert.False(guest.IsFacePainted || guest.Transform.Active));
        game.RunUntil(() => scene.ActiveTottles.Count == 3, within: 3);
    }

    [Fact]
    public void Nobody_celebrates_before_the_chair_the_paint_box_or_the_toy_camera()
    {
        // Where the others wait matters only as long as they do, and a grown-up hides most.
        foreach (var other in scene.ActiveTottles) other.Transform.Active = false;
        // The adult may have been switched off by the loop above, so the search has to include
        // inactive guests.
        var guest = game.Scene.FindAll<FacePaintingTottle>(withInactive: true).Find(tottle => tottle.isAdult)!;
        guest.Transform.Active = true;
        game.Run(seconds: .5f);
        Assert.All(scene.chair.celebrationPlaces, place => Assert.True(guest.Get<TottleManners>()!.IsSeenAt(place.Transform.Position), place.Name));
    }

    [Fact]
    public void Miss_Pimble_stays_at_the_stall_when_it_lies_beside_other_scenes()
    {
        // The game from the field initializer is closed before a second one opens. Dispose runs
        // again after the test, so TestGame must bear being disposed twice.
        game.Dispose();
        using var fair = TestGame.Open<DayAtTheFairSet>(seed: 5);
        var ring = fair.Find<TransitionSystem>();
        fair.RunUntil(() => ring.IsReady, within: 20);
        ring.TransitionRight();
        // This second lets the transition begin. Otherwise the next wait could be met at once by
        // the ready state from before it.
        fair.Run(seconds: 1);
        fair.RunUntil(() => ring.IsReady, within: 20);
        var photographer = fair.Find<FacePaintingSceneController>().missPimble;
        Assert.True(Vector3.Distance(photographer.Transform.Position, photographer.ownPlace.Position) < .1f);
    }

    [Fact]
    public void Everybody_sees_his_face_in_the_middle_of_the_mirror()
    {
        var middle = new Vector2(Screen.Width * .5f, Screen.Height * .56f);
        foreach (var (guest, portrait) in scene.facePaintingPanel.portraits)
        {
            scene.facePaintingPanel.Open(guest);
            game.Run(steps: 2);
            // X is a fraction of the portrait's width, so the face may be off by a twentieth to
            // either side. The height is not checked.
            Assert.InRange(portrait.PointUnder(middle).X, .45f, .55f);
        }
    }

    [Fact]
    public void A_finger_that_slides_from_a_paint_to_the_face_paints_with_it()
    {
        game.RunUntil(() => scene.chair.SeatedTransform != null, within: 8);
        scene.facePaintingPanel.Open(scene.ActiveTottles[0]);
        var screen = scene.facePaintingPanel.facePaintingScreen;
        game.Run(steps: 2);
        var (button, cake) = screen.colourPalette.colourButtons[3];
        game.Finger.Drag(button, to: new Vector2(Screen.Width / 2, Screen.Height * .56f), seconds: .4f);
        // The index counts in rows of 512 pixels: 512 * 272 + 256 is row 272, column 256, the
        // middle of the row.
        Assert.Equal((Pixel)cake.Colour, TexturePainter.Read(screen.Painting!)[512 * 272 + 256]);
    }

    [Fact]
    public void Paint_sticks_to_the_face_and_to_the_lids_and_each_design_keeps_its_own()
    {
        game.RunUntil(() => scene.chair.SeatedTransform != null, within: 8);
        var sitter = scene.ActiveTottles[0];
        scene.facePaintingPanel.Open(sitter);
        var screen = scene.facePaintingPanel.facePaintingScreen;
        game.Run(steps: 2);
        // From ear to ear, over both eyes.
        float height = Screen.Height * .56f;
        game.Finger.Press(new Vector2(Screen.Width / 2 - 230, height));
        game.Finger.MoveTo(new Vector2(Screen.Width / 2 + 230, height));
        game.Finger.Lift();
        var painted = Shown();
        Pixel paint = screen.colourPalette.ActiveBrushColor;
        int row = 512 * 272;
        // Two spots of the same row are compared, columns 256 and 256 + 102 = 358, so the stroke
        // must have covered both the middle and a place well to its side.
        Assert.Equal((paint, paint), (painted[row + 256], painted[row + 256 + 102]));

        // Three steps lead round to the design that was painted, and its pixels must be the same
        // as before.
        for (int i = 0; i < 3; i++) scene.facePaintingPanel.NextConfiguration();
        Assert.Equal(painted, Shown());
        scene.facePaintingPanel.Close();
        scene.facePaintingPanel.Open(sitter);
        // Closing has ended the old painting, so after reopening none of the three designs may
        // show the paint at that spot.
        for (int i = 0; i < 3; i++)
        {
            Assert.NotEqual(paint, Shown()[row + 256]);
            scene.facePaintingPanel.NextConfiguration();
        }

        // Asks the screen for its painting on each call, so it follows a change of design or a
        // reopened panel.
        Pixel[] Shown() => TexturePainter.Read(screen.Painting!);
    }
}
