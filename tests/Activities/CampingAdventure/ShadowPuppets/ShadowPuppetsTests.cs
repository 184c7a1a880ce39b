/*
 * Plays the shadow riddle through taps and drags and checks what the scene has become after a
 * stretch of game time. One figure holds the torch and throws a shadow at scene.shadowAttachPoint,
 * and the card in the cloud with the same ID solves it. The constructor lets the scene settle, and
 * each test then acts, runs the clock until a condition holds, and asserts. Player, Cards, Right
 * and Wrong look at the scene anew on each read, so a test that compares before and after has to
 * store the old value first.
 */
using System.Numerics;
using Diorama;
using Mabbo.CampingAdventure;
using Mabbo.SequenceGame;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class ShadowPuppetsTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<ShadowPuppetsSet>(seed: 4);
    private readonly ShadowGameSceneController scene;

    public ShadowPuppetsTests()
    {
        // The tests start right after this and take for granted that somebody sits with the torch
        // and that the cards are out, so the three seconds belong to their preconditions.
        scene = game.Find<ShadowGameSceneController>();
        game.Run(seconds: 3);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Null while the torch hangs on nobody's CupPropHoldPoint, for example on its flight from one
    /// figure to the next.
    /// </summary>
    private ShadowGameTottle? Player => scene.tottles.Find(tottle => tottle.CupPropHoldPoint.Attached == scene.torch);
    /// <summary>
    /// The query is lazy and runs again at each use, so it follows the cloud as cards come and go.
    /// Inactive cards are left out.
    /// </summary>
    private IEnumerable<ShadowGameOptionUIElement> Cards =>
        scene.cloudDispenserController.UIElements.Cast<ShadowGameOptionUIElement>().Where(card => card.Transform.IsActive);
    /// <summary>
    /// Single throws unless exactly one active card has the shadow's ID, so a mere read of Right
    /// also checks that the riddle can be solved. That is what Assert.Contains(Right, Cards) rests
    /// on elsewhere.
    /// </summary>
    private ShadowGameOptionUIElement Right => Cards.Single(card => card.ID == scene.shadowAttachPoint.ID);
    private ShadowGameOptionUIElement Wrong => Cards.First(card => card.ID != scene.shadowAttachPoint.ID);

    [Fact]
    public void The_right_card_is_carried_off_and_the_torch_flies_to_the_next_one_who_throws_another_shadow()
    {
        Assert.True(scene.tottles.TrueForAll(tottle => tottle.IsSitting) && scene.torch.IsTurnedOn);
        Assert.Equal(3, Cards.Count());
        for (int round = 0; round < 3; round++)
        {
            // Both are stored before the card is played, because they are compared with the new
            // holder and the new shape at the end of the round.
            var (player, shape) = (Player, scene.shadowAttachPoint.ID);
            Assert.NotNull(player);
            // The middle round drags the card and the other two tap it, so both ways of answering
            // are covered.
            if (round == 1) game.Finger.Drag(Right, onto: scene.shadowAttachPoint);
            else game.Finger.Tap(Right);
            game.RunUntil(() => scene.IsSequenceClosingDown, within: 2);
            // The null check matters: while the torch is in the air Player is null, which already
            // differs from the old player and would end the wait too early.
            game.RunUntil(() => Player != null && Player != player, within: 12);
            game.Run(seconds: 2);
            Assert.NotEqual(shape, scene.shadowAttachPoint.ID);
            Assert.True(scene.shadowAttachPoint.Transform.IsActive && scene.sequenceController.IsInProgress);
        }
        // After three rounds no card that was carried off may be left behind as a prop in the
        // scene.
        Assert.Null(game.Scene.Find<ShadowOptionProp>());
    }

    [Fact]
    public void The_toy_that_was_found_flies_off_in_its_colours_and_the_next_one_is_a_shadow()
    {
        game.Finger.Tap(Right);
        game.RunUntil(() => scene.IsSequenceClosingDown, within: 2);
        game.Run(seconds: 1.2f);
        // The same renderer is read twice: white while the found toy is leaving, black once the
        // next shape has taken its place. The 1.2 seconds have to fall before that change.
        Assert.Equal(Colour.White, scene.shadowAttachPoint.shadowSpriteRenderer.Colour);
        game.RunUntil(() => scene.shadowAttachPoint.IsAvailable, within: 8);
        game.Run(seconds: 1);
        Assert.Equal(Colour.Black, scene.shadowAttachPoint.shadowSpriteRenderer.Colour);
    }

    [Fact]
    public void The_torch_flies_on_though_the_next_one_is_carried_off_while_he_waves_for_it()
    {
        var player = Player;
        game.Finger.Tap(Right);
        game.RunUntil(() => scene.IsSequenceClosingDown, within: 2);
        // Waiting for the start of the closing down first is necessary. Right after the tap the
        // flag may still be false, and a wait for its end alone would pass at once.
        game.RunUntil(() => !scene.IsSequenceClosingDown, within: 5);
        game.RunUntil(() => scene.tottles.Exists(tottle => tottle.CurrentState is SittingWavingState), within: 4);
        // The one who waves is looked up again without running the clock in between, so the wait
        // above guarantees that Find has a result.
        game.Finger.Drag(scene.tottles.Find(tottle => tottle.CurrentState is SittingWavingState)!, to: new Vector2(900, 400), seconds: .4f);
        game.RunUntil(() => Player != null && Player != player && Player.IsSitting, within: 12);
        game.Run(seconds: 1);
        Assert.Contains(Right, Cards);
    }

    [Fact]
    public void Whoever_has_not_jumped_up_yet_when_the_torch_shines_again_sits_on_his_cushion_as_before()
    {
        game.Finger.Tap(scene.torch);
        // So short a darkness that some may still be on their seats when the light returns.
        // ToggleLight is called directly, so no finger has to reach the button first.
        game.Run(seconds: .2f);
        scene.torch.ToggleLight();
        game.RunUntil(() => scene.tottles.TrueForAll(tottle => tottle.IsSitting), within: 25);
        game.Run(seconds: 1);
        // Each one is measured against the seat he has now, which need not be the one he had
        // before.
        Assert.All(scene.tottles, tottle => Assert.Equal(tottle.AttachPoint!.Seat.Position.Y, tottle.Transform.Position.Y, tolerance: .01f));
    }

    [Fact]
    public void A_wrong_card_goes_back_into_the_cloud_and_puzzles_those_with_free_hands()
    {
        var card = Wrong;
        var shape = scene.shadowAttachPoint.ID;
        game.Finger.Tap(card);
        game.Run(seconds: .3f);
        Assert.False(card.IsUIEnabled);
        // Three are puzzled, and the next line shows that the holder of the torch is not among
        // them.
        game.RunUntil(() => scene.tottles.Count(tottle => tottle.CurrentState is ShadowGameConfusedSittingState) == 3, within: 3);
        Assert.IsNotType<ShadowGameConfusedSittingState>(Player!.CurrentState);
        // The card is disabled while its picture is under way and must become usable again, with
        // shape and riddle unchanged.
        game.RunUntil(() => card.IsUIEnabled, within: 2);
        Assert.Equal(shape, scene.shadowAttachPoint.ID);
        Assert.False(scene.IsSequenceClosingDown);
    }

    [Fact]
    public void A_card_keeps_its_size_on_the_way_to_a_cloud_whose_pictures_only_begin_to_grow()
    {
        var card = Wrong;
        game.Finger.Tap(card);
        var flying = game.Find<ShadowOptionProp>();
        const float grown = ShadowShape.GROWTH - .001f;
        // The first wait sees the card fully grown, the second sees it shrink again on its way
        // back. Without the first, a card that has not grown yet would satisfy the second. The
        // .001 keeps rounding from hiding the moment.
        game.RunUntil(() => flying.Transform.LocalScale.Y > grown, within: 2);
        game.RunUntil(() => flying.Transform.LocalScale.Y < grown, within: 4);
        // A home card of size zero stands for a cloud that is just unfolding. A size reckoned
        // relative to it could collapse or grow beyond bounds, hence the range from .1 to 3.
        card.Transform.LocalScale = Vector3.Zero;
        game.Run(steps: 2);
        Assert.InRange(flying.Transform.LocalScale.Y, .1f, 3);
    }

    [Fact]
    public void In_the_dark_everybody_runs_about_and_with_the_light_they_sit_down_again()
    {
        game.Finger.Tap(scene.torch);
        Assert.True(scene.darknessCamera.Active);
        // Everybody must have left his seat first, otherwise the wait for sitting figures at the
        // end could be met by some who never got up.
        game.RunUntil(() => scene.tottles.TrueForAll(tottle => !tottle.IsAttached), within: 4);
        game.Run(seconds: 2);
        game.Finger.Tap(scene.torch.torchButton);
        Assert.False(scene.darknessCamera.Active || scene.torchButton.Active);
        game.RunUntil(() => scene.tottles.TrueForAll(tottle => tottle.IsSitting), within: 25);
        Assert.Contains(Right, Cards);
    }

    [Fact]
    public void In_the_dark_nobody_has_to_get_past_anybody_who_runs_the_other_way()
    {
        // Relies on the order of scene.tottles, where places 2 and 3 are taken as these two.
        var (mummy, daddy) = (scene.tottles[2], scene.tottles[3]);
        foreach (var (left, right) in new[] { (mummy, daddy), (daddy, mummy) })
        {
            // Both are let go before either is seated, so neither still holds the outer seat that
            // the other is given. The second pass swaps the sides.
            left.Detach();
            right.Detach();
            left.AttachToPoint(scene.sittingAttachPoints[0]);
            right.AttachToPoint(scene.sittingAttachPoints[^1]);
            scene.torch.ToggleLight();
            game.Run(seconds: 5);
            Assert.True(left.Transform.Position.X < right.Transform.Position.X);
            scene.torch.ToggleLight();
            game.RunUntil(() => scene.tottles.TrueForAll(tottle => tottle.IsSitting), within: 25);
        }
    }

    [Fact]
    public void Whoever_is_put_down_before_the_shadow_goes_back_to_a_cushion_and_the_riddle_goes_on()
    {
        var player = Player!;
        // By the head: the torch is before the belly.
        game.Finger.Press(Aim.At(player) + new Vector2(0, 90));
        game.Finger.MoveTo(new Vector2(960, 420), seconds: .8f);
        game.Finger.Lift();
        // Makes sure that he really is off his seat, since the wait for IsSitting would otherwise
        // prove nothing.
        Assert.False(player.IsAttached);
        game.RunUntil(() => player.IsSitting, within: 12);
        game.Run(seconds: 1);
        Assert.True(scene.shadowAttachPoint.Transform.IsActive);
        Assert.Contains(Right, Cards);
    }

    [Fact]
    public void Whoever_is_tapped_with_the_torch_in_his_hand_sits_down_with_it()
    {
        var player = Player!;
        game.Finger.Drag(player, to: new Vector2(960, 300), seconds: .3f);
        game.RunUntil(() => player.IsIdle && !player.IsAttached, within: 2);
        game.Finger.Tap(player);
        game.RunUntil(() => player.IsSitting, within: 8);
        Assert.Equal(player, Player);
    }

    [Fact]
    public void Whoever_sits_down_with_the_torch_in_the_dark_throws_a_shadow_when_it_shines_again()
    {
        var player = Player!;
        game.Finger.Tap(scene.torch);
        game.RunUntil(() => !player.IsAttached, within: 4);
        scene.torch.Release();
        // He has run about, and waits for the light.
        game.Run(seconds: 9);
        // The condition acts as well as asks: it tries to pick up the torch at each check until
        // that succeeds.
        game.RunUntil(() => player.TryPickUp(scene.torch), within: 3);
        player.AttachToPoint(scene.sittingAttachPoints.First(seat => seat.IsAvailable));
        // Or gets it when he sits there.
        scene.torch.Detach();
        scene.torch.AttachToPoint(player.CupPropHoldPoint);
        // No shadow yet in the dark, so the one found at the end must have come with the light.
        Assert.False(scene.shadowAttachPoint.Transform.IsActive);
        game.Finger.Tap(scene.torch.torchButton);
        game.Run(seconds: 1);
        Assert.True(scene.shadowAttachPoint.Transform.IsActive);
        Assert.Contains(Right, Cards);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_cloud_that_was_folded_away_comes_back_when_the_shadow_is_tapped_or_nobody_plays(bool isTapped)
    {
        scene.cloudDispenserController.Minimize();
        game.Run(seconds: 1);
        if (isTapped) game.Finger.Tap(scene.shadowAttachPoint);
        // The limit of the wait tells the cases apart: half a second after a tap, up to twenty
        // when nobody plays.
        game.RunUntil(() => !scene.cloudDispenserController.IsMinimized, within: isTapped ? .5f : 20);
    }

    [Fact]
    public void After_a_wild_minute_the_game_can_go_on()
    {
        var fingers = FingerScript.Parse(["random 60"], out _)!;
        fingers.Play();
        game.RunUntil(() => fingers.IsDone, within: 70);
        // The random fingers may leave the light on or off, and a tap on the button when it is on
        // is avoided.
        if (!scene.torch.IsTurnedOn) game.Finger.Tap(scene.torch.torchButton);
        game.Run(seconds: 15);

        // Whoever is tapped fetches the torch, or catches it, and sits down with it.
        if (Player is not { IsSitting: true }) game.Finger.Tap(scene.tottles.First(tottle => tottle != Player));
        game.RunUntil(() => Player is { IsSitting: true } && scene.sequenceController.IsInProgress && !scene.IsSequenceClosingDown, within: 20);
        // A finger may have pushed the cloud up.
        if (scene.cloudDispenserController.IsMinimized) scene.cloudDispenserController.Toggle();
        game.Run(seconds: 2);
        game.Finger.Tap(Right);
        game.RunUntil(() => scene.IsSequenceClosingDown, within: 3);
    }

    [Fact]
    public void Every_shape_has_its_turn_before_the_order_is_shuffled_anew()
    {
        var provider = new ShadowSequenceProvider { allIDs = [.. Enum.GetValues<SequenceItemID>().Take(5)] };
        // Five shapes are set up, and the first three calls must give those at indexes 1, 2 and 3
        // of allIDs. ToList runs the calls once, before the comparison.
        var first = Enumerable.Range(0, 3).Select(i => i == 0 ? provider.GetFirst() : provider.GetNext()).Select(sequence => sequence.IDs.Single()).ToList();
        Assert.Equal(provider.allIDs[1..4], first);
        for (int i = 0; i < 20; i++)
        {
            // Twenty more calls go well beyond five shapes and so past the point where the order
            // begins anew. The answer has to be the last option, among three different ones.
            var next = provider.GetNext();
            Assert.Equal(next.IDs[0], next.OptionItemIDs[^1]);
            Assert.Equal(3, next.OptionItemIDs.Distinct().Count());
        }
    }
}
