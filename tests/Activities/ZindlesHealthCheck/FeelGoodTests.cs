/*
 * Plays the feel-good scene with a simulated finger and simulated time, and checks which child
 * lies in bed and what makes that child glad. The constructor opens the game with a fixed seed,
 * finds the controller and lets two seconds pass, so a test starts from a scene that has come to
 * rest. Gladness is read from sound alone: IsGlad holds while either of the two sounds of the
 * sticker character plays. Dispose closes the game that the fields share.
 */
using System.Numerics;
using Diorama;
using Mabbo.Stickers;
using Mabbo.ZindlesHealthCheck;

namespace Mabbo.Tests.ZindlesHealthCheck;

public sealed class FeelGoodTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<FeelGoodSet>(seed: 3);
    private readonly FeelGoodSceneController scene;

    public FeelGoodTests()
    {
        scene = game.Find<FeelGoodSceneController>();
        game.Run(seconds: 2);
    }

    public void Dispose() => game.Dispose();

    private StickerGame Page => scene.stickerGame;
    private Sticker First => Page.StickerContainer.AllInChildren<Sticker>().First();
    private bool IsGlad => Sounds.IsPlaying(scene.stickerCharacter.zindleSound) || Sounds.IsPlaying(scene.stickerCharacter.tobbleSound);

    [Fact]
    public void Each_visit_finds_the_other_child_in_bed_and_one_sticker_on_the_blanket_but_whoever_is_back_at_once_the_same()
    {
        List<CurrentCharacter> visits = [];
        // The child is noted before the scene is left, so the last value, 0, leads to a visit that
        // is not noted. A short absence keeps the child and a long one changes it: 1 keeps first,
        // the next gives other, 1 keeps other, the next brings first back.
        foreach (float away in new[] { 1, TransitionData.REMEMBERED_SECONDS + 1, 1, TransitionData.REMEMBERED_SECONDS + 1, 0 })
        {
            visits.Add(scene.stickerCharacter.currentCharacter);
            // Who is glad is who lies there.
            Assert.Equal((int)scene.stickerCharacter.currentCharacter, Array.FindIndex(scene.beds, bed => bed.Active));
            Assert.Equal(new Vector2(50, -200), ((RectTransform)Assert.Single(Page.StickerContainer.AllInChildren<Sticker>()).Transform).AnchoredPosition);
            scene.HandleTransitionAway();
            game.Run(away);
            scene.HandleTransitionIn();
            scene.HandleTransitionInComplete();
            game.Run(seconds: 2);
        }
        // The subtraction gives the other child because the two values are 0 and 1, the same
        // numbers that index beds.
        var (first, other) = (visits[0], 1 - visits[0]);
        Assert.Equal([first, first, other, other, first], visits);
    }

    [Fact]
    public void The_child_laughs_when_tapped_and_stays_in_bed()
    {
        var patient = scene.stickerCharacter.patients[(int)scene.stickerCharacter.currentCharacter];
        var place = patient.Transform.Position;
        game.Finger.Tap(patient);
        Assert.True(IsGlad);

        game.Finger.Drag(patient, to: new Vector2(1500, 500));
        game.Run(seconds: 1);
        Assert.Equal(place, patient.Transform.Position);
    }

    [Fact]
    public void Only_a_sticker_near_the_child_makes_it_glad()
    {
        game.Finger.Drag(First, to: new Vector2(1600, 300), seconds: .8f);
        game.Run(seconds: .2f);
        Assert.False(IsGlad);

        game.Finger.Drag(First, to: new Vector2(1000, 500), seconds: .8f);
        Assert.True(IsGlad);
    }

    [Fact]
    public void What_is_tapped_in_the_tray_goes_to_the_child_and_makes_it_glad()
    {
        // The silence is checked first, so that the gladness afterwards can come from nothing but
        // the sticker.
        game.Run(seconds: 1);
        Assert.False(IsGlad);
        Page.scrollView.ForceOutFirstSticker();
        game.Run(seconds: .1f);
        Assert.True(IsGlad);
    }
}
