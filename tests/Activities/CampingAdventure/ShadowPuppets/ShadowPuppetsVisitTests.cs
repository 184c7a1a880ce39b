/*
 * Checks that the shadow riddle can be played on after the child has gone to the neighbouring
 * scene and come back at an awkward moment. Ring builds a carousel of two scenes, and the
 * constructor waits for its TransitionSystem before it looks up the controller. LeaveAndReturn
 * makes the trip, the theories vary when it begins and how long it lasts, and IsRiddleOpen decides
 * whether the game is playable again.
 */
using System.Numerics;
using Diorama;
using Mabbo.CampingAdventure;

namespace Mabbo.Tests;

public sealed class ShadowPuppetsVisitTests : IDisposable
{
    private readonly TestGame game = TestGame.Show(new Ring(), seed: 5);
    private readonly ShadowGameSceneController scene;

    /// <summary>The tent, and somewhere else to go.</summary>
    private sealed class Ring : SceneSet
    {
        protected override void Build(SetBuilder set) => set.Carousel("CampingAdventure/ShadowPuppets", "CampingAdventure/CozyCampfire");
    }

    public ShadowPuppetsVisitTests()
    {
        game.RunUntil(() => TransitionSystem.Instance!.IsReady, within: 20);
        scene = game.Find<ShadowGameSceneController>();
        game.Run(seconds: 3);
    }

    public void Dispose() => game.Dispose();

    private ShadowGameOptionUIElement Right =>
        scene.cloudDispenserController.UIElements.Cast<ShadowGameOptionUIElement>()
        .Single(card => card.Transform.IsActive && card.ID == scene.shadowAttachPoint.ID);

    /// <summary>Somebody sits and throws a shadow that can be guessed.</summary>
    private bool IsRiddleOpen => scene.torch.AttachPoint is ShadowGameTorchPropHoldPoint { Tottle.IsSitting: true } && scene.sequenceController.IsInProgress
        && !scene.IsSequenceClosingDown && scene.shadowAttachPoint.Transform.IsActive
        && scene.cloudDispenserController.cloudDispenserGroup.AnchoredPosition.Y < 1;

    private void LeaveAndReturn(float after, float away)
    {
        game.Run(after);
        TransitionSystem.Instance!.TransitionRight();
        // Two seconds pass next door even when away is 0, so a value of 6 means eight seconds
        // between the two transitions.
        game.Run(2 + away);
        TransitionSystem.Instance!.TransitionLeft();
        game.Run(seconds: 4);
    }

    /// <summary>
    /// The first number is counted from the tap on the right card, so the trip begins at different
    /// stages of the solved riddle.
    /// </summary>
    [Theory]
    [InlineData(.3f, 0), InlineData(1, 0), InlineData(1, 6), InlineData(4.5f, 0), InlineData(6.2f, 3)]
    public void Whoever_leaves_while_a_riddle_is_solved_finds_the_next_one(float after, float away)
    {
        Assert.True(IsRiddleOpen);
        game.Finger.Tap(Right);
        LeaveAndReturn(after, away);
        game.RunUntil(() => IsRiddleOpen, within: 12);
        game.Finger.Tap(Right);
        game.RunUntil(() => scene.IsSequenceClosingDown, within: 3);
    }

    [Theory]
    [InlineData(1.8f, 0), InlineData(2, 3)]
    public void Whoever_leaves_in_the_dark_comes_back_to_a_family_that_sits_around_the_light(float after, float away)
    {
        game.Finger.Tap(scene.torch);
        // This half second adds to the first number of the case: 1.8 means leaving 2.3 seconds
        // after the light went out.
        game.Run(seconds: .5f);
        Assert.True(scene.darknessCamera.Active);
        LeaveAndReturn(after, away);
        // Nobody has touched the button since, so the light must have come back on through the
        // trip itself.
        Assert.True(scene.torch.IsTurnedOn);
        Assert.False(scene.darknessCamera.Active || scene.torchButton.Active);
        Assert.All(scene.tottles, tottle => Assert.True(tottle.IsSitting
            && Vector3.Distance(tottle.Transform.Position, tottle.AttachPoint!.Transform.Position) < .1f, $"{tottle.Name} is {tottle.CurrentState}"));
        game.RunUntil(() => IsRiddleOpen, within: 12);
    }
}
