/*
 * Checks the sunscreen game, from the tap that sends a figure for the bottle to the panel where
 * portraits are rubbed with a finger. The panel opens once the bottle is in a hand, and its tabs
 * and buttons choose which painting screen is shown. OpenPanel takes the way through zindle and
 * Rub covers a screen stroke by stroke, so most tests start with the one and go on with the other.
 * Coverage, the check mark and the lotion on the figures are then compared. One test drives the
 * painter alone with a made-up mask.
 */
using System.Numerics;
using Diorama;
using Mabbo.BoatTrip;

namespace Mabbo.Tests;

public sealed class SunscreenTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<SunnyIslandSet>(seed: 4);
    private readonly SunnyIslandSceneController scene;
    private SunnyIslandPanel Panel => scene.sunscreenpanel;

    public SunscreenTests()
    {
        scene = game.Find<SunnyIslandSceneController>();
        game.Run(seconds: 4);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Tapped_for_the_first_time_she_fetches_the_bottle_and_the_panel_opens()
    {
        OpenPanel();
        // The attach point belongs to her own branch of the scene, which shows that she holds the
        // bottle and not he.
        Assert.True(scene.sunscreen.AttachPoint!.Transform.IsBelow(scene.zindle.fig));
        Assert.True(scene.zindle.screenHead.Transform.IsActive);

        // Closed too early, the bottle stays in her hand for a while, and reopened it stays on.
        game.Finger.Tap(Button("button-close"));
        game.Run(seconds: 4);
        Assert.True(scene.sunscreen.IsAttached);
        game.Finger.Tap(scene.sunscreen);
        game.Run(seconds: 5);
        // Nine seconds after the first closing the bottle would have been put away, had reopening
        // not stopped that.
        Assert.True(Panel.Transform.IsActive && scene.sunscreen.IsAttached);
        game.Finger.Tap(Button("button-close"));
        game.RunUntil(() => !scene.sunscreen.IsAttached, within: 5);
    }

    [Fact]
    public void Whoever_plays_with_something_else_meanwhile_is_not_interrupted_by_the_panel()
    {
        game.Finger.Tap(scene.zindle.fig);
        // She is on her way to the bottle by now, so the next tap interrupts an errand that has
        // begun.
        game.Run(seconds: 1.5f);
        game.Finger.Tap(scene.parasol);
        game.Run(seconds: 8);
        Assert.False(Panel.Transform.IsActive);
        // Asking for the bottle itself opens the panel after all: the errand was dropped, not
        // blocked.
        game.Finger.Tap(scene.sunscreen);
        game.RunUntil(() => Panel.Transform.IsActive, within: 5);
    }

    [Fact]
    public void All_four_portraits_rubbed_bring_the_check_mark_and_white_noses_for_a_moment()
    {
        OpenPanel();
        Rub(scene.zindle.screenHead);
        // Head and torso have screens of their own, so the button must bring up the torso before
        // it can be rubbed.
        game.Finger.Tap(Panel.zindle.buttonTorso);
        Rub(scene.zindle.screenTorso);
        // Two of four are done; her pages alone must not bring the check mark.
        Assert.False(Panel.checkmark.IsActive);
        game.Finger.Tap(Button("Tab 2"));
        Rub(scene.grandpa.screenHead);
        game.Finger.Tap(Panel.grandpa.buttonTorso);
        Rub(scene.grandpa.screenTorso);
        Assert.True(Panel.checkmark.IsActive, $"{Panel.ContentCompletePercentage:P0}");

        game.Finger.Tap(Panel.checkmark);
        game.Run(seconds: .5f);
        Assert.True(scene.confetti.confettiLeft.IsAlive);
        Assert.True(scene.zindle.fig.lotionNose.LocalScale.X > .9f);
        // The white nose lasts only a moment: full at half a second, gone four seconds later, when
        // the paint has been cleared as well.
        game.Run(seconds: 4);
        Assert.Equal(0, scene.zindle.fig.lotionNose.LocalScale.X);
        Assert.Equal(0, scene.zindle.screenHead.GetPercentCovered());
        Assert.Equal(0, scene.grandpa.screenTorso.GetPercentCovered());
    }

    [Fact]
    public void Whoever_has_sunscreen_only_on_the_chest_has_none_on_the_feet()
    {
        OpenPanel();
        game.Finger.Tap(Button("Tab 2"));
        game.Finger.Tap(Panel.grandpa.buttonTorso);
        // Starting at .4 of the height leaves the lower part bare, which is where the feet are.
        Rub(scene.grandpa.screenTorso, from: .4f);
        game.Finger.Tap(Button("button-close"));
        game.Run(seconds: .5f);
        var grandpa = scene.grandpa.fig;
        // Chest and legs take their pictures from separate levels: the chest has reached the last
        // one while the legs stay at the first.
        Assert.Equal(grandpa.lotionLevels[^1].Chest, grandpa.lotionChest[0].GetPicture("_SecondaryTex"));
        Assert.All(grandpa.lotionLegs, part => Assert.Equal(grandpa.lotionLevels[0].Legs, part.GetPicture("_SecondaryTex")));
    }

    [Fact]
    public void Whoever_misses_the_face_sees_it_nod()
    {
        OpenPanel();
        // The portrait may still be moving from the opening, which would look like a nod.
        game.Run(seconds: 1);
        var portrait = scene.zindle.screenHead.Transform.Parent!;
        Assert.False(Tween.IsMoving(portrait));
        game.Finger.Tap(new Vector2(100, 600));
        Assert.True(Tween.IsMoving(portrait));

        game.Run(seconds: 1);
        game.Finger.Tap(scene.zindle.screenHead);
        // A tap that hits paints instead of nodding; the second before it lets the first nod run
        // out.
        Assert.False(Tween.IsMoving(portrait));
        Assert.True(scene.zindle.screenHead.GetPercentCovered() > 0);
    }

    [Fact]
    public void The_small_face_above_the_body_takes_sunscreen_too()
    {
        OpenPanel();
        game.Finger.Tap(Panel.zindle.buttonTorso);
        var face = scene.zindle.screenHead.mirror!.Rect;
        // One stroke across the small picture from .2 to .8 of its width. It must count on the
        // large screen, but a single stroke may not cover more than half.
        game.Finger.Press(face.ToScreen(face.Area.At(new(.2f, .3f))));
        game.Finger.MoveTo(face.ToScreen(face.Area.At(new(.8f, .3f))), seconds: .3f);
        game.Finger.Lift();
        Assert.InRange(scene.zindle.screenHead.GetPercentCovered(), .05f, .5f);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void Whoever_stands_beside_the_bottle_leaves_its_taps_to_it(int side)
    {
        int taps = 0;
        scene.sunscreen.OnTap += _ => taps++;
        // She stands .9 to one side, and the tap goes .25 towards her from the bottle's middle,
        // where the two compete for it.
        scene.zindle.fig.Transform.Position = scene.sunscreen.Transform.Position + new Vector3(side * .9f, 0, -.2f);
        game.Run(seconds: .1f);
        game.Finger.Tap(Camera.Main.WorldToScreen(scene.sunscreen.Transform.Position + new Vector3(side * .25f, .6f, 0)).XY());
        Assert.Equal(1, taps);
    }

    [Fact]
    public void Nobody_takes_the_bottle_out_of_the_childs_hand()
    {
        game.Finger.Tap(scene.zindle.fig);
        game.Run(seconds: .2f);
        game.Finger.Press(scene.sunscreen);
        game.Finger.MoveTo(new Vector2(300, 900), seconds: .4f);
        // Long enough for her to arrive and take the bottle, had the finger not kept it.
        game.Run(seconds: 8);
        Assert.True(scene.sunscreen.IsDragging);
        Assert.False(Panel.Transform.IsActive);
        game.Finger.Lift();
    }

    [Fact]
    public void Put_into_a_hand_the_bottle_leaves_the_finger_and_opens_his_pages()
    {
        game.Finger.Press(scene.sunscreen);
        // Aims for the first of his hold points that the bottle accepts.
        game.Finger.MoveTo(scene.grandpa.fig.AllInChildren<Mabbo.AttachPoints.PropHoldPoint>().First(scene.sunscreen.Contains), seconds: .6f);
        game.RunUntil(() => Panel.Transform.IsActive, within: 2);
        // The finger is still down here: the hand has taken the bottle from it.
        Assert.False(scene.sunscreen.IsDragging);
        Assert.True(scene.grandpa.screenHead.Transform.IsActive);
        game.Finger.Lift();
    }

    [Fact]
    public void Whoever_leaves_with_half_a_face_painted_finds_it_clean()
    {
        OpenPanel();
        Rub(scene.zindle.screenHead);
        // The three calls stand for a full round trip and must come in this order; the panel is
        // closed and the paint wiped by the end.
        scene.HandleTransitionAway();
        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        Assert.False(Panel.Transform.IsActive);
        Assert.Equal(0, scene.zindle.screenHead.GetPercentCovered());
    }

    /// <summary>
    /// Grey 0 takes paint and counts it, 19 and 100 take paint that does not count, and the others
    /// refuse it. Of the covered value it matters only whether it is above 0.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(19, 0, true)]
    [InlineData(20, 0, false)]
    [InlineData(80, 0, false)]
    [InlineData(100, 0, true)]
    [InlineData(120, 0, false)]
    [InlineData(255, 0, false)]
    public void The_mask_says_where_paint_stays_and_what_of_it_counts(byte grey, float covered, bool takesPaint)
    {
        // Its other half is never painted, so that something is left to count.
        var mask = Enumerable.Range(0, 64 * 64).Select(i => i % 64 < 32 ? new Pixel(grey, grey, grey, 255) : new Pixel(0, 0, 0, 255)).ToArray();
        var painter = new SunnyIslandSunscreenPainter(new Picture(64, 64), Colour.White.Fade(0));
        painter.SetTexture(mask);
        float before = painter.GetPercentCovered();
        // The middle of the left half. A brush of 10 around column 16 stays clear of the black
        // half, which begins at column 32, so a gain can come only from the grey under test.
        painter.SetBrushPosition(new(16, 32));
        Assert.Equal(takesPaint, painter.TryApplyBrush(Colour.White, 10));
        Assert.Equal(covered > 0, painter.GetPercentCovered() > before);

        // Setting the mask again must wipe the paint, back to the share measured before the
        // stroke.
        painter.SetTexture(mask);
        Assert.Equal(before, painter.GetPercentCovered());
    }

    private void OpenPanel()
    {
        game.Finger.Tap(scene.zindle.fig);
        // She has to walk to the bottle and bring it, so the panel may take up to ten seconds; the
        // short run after it lets it settle.
        game.RunUntil(() => Panel.Transform.IsActive, within: 10);
        game.Run(seconds: .3f);
    }

    /// <summary>
    /// Inactive buttons are searched too, as those of a closed page or panel would otherwise be
    /// missed. A wrong name gives null and fails at the tap.
    /// </summary>
    private IPart Button(string name) => Panel.AllInChildren<Button>(withInactive: true).Find(button => button.Name == name)!;

    /// <param name="from">So high in the picture the hand begins.</param>
    private void Rub(SunnyIslandPaintingScreen screen, float from = .04f)
    {
        var rect = (RectTransform)screen.Transform;
        // Strokes lie .07 of the height apart: from .04 there are fourteen, the last at .95; from
        // .4 there are nine. Each runs nearly from edge to edge and lifts before the next, so that
        // no paint falls between rows.
        for (float y = from; y < 1; y += .07f)
        {
            game.Finger.Press(rect.ToScreen(rect.Area.At(new(.02f, y))));
            game.Finger.MoveTo(rect.ToScreen(rect.Area.At(new(.98f, y))), seconds: .2f);
            game.Finger.Lift();
        }
    }
}
