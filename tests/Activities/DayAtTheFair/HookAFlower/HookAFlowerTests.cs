/*
 * Plays the flower fishing scene with taps and drags on the rod, the flowers and the tower. The
 * one who fishes takes flowers from the water, and the right one fills the next of five places
 * until the tower is done and somebody else has a turn. The constructor waits until there is a
 * fisher with a rod and a choice that can be touched. The helper properties read the scene afresh,
 * so flowers and fishers needed later are stored before the row moves on.
 */
using System.Numerics;
using Diorama;
using Mabbo.DayAtTheFair;
using Mabbo.Props;

namespace Mabbo.Tests.DayAtTheFair;

public sealed class HookAFlowerTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<HookAFlowerSet>(seed: 5);
    private readonly HookAFlowerController scene;
    private readonly HookAFlowerSequenceController row;

    public HookAFlowerTests()
    {
        scene = game.Find<HookAFlowerController>();
        row = scene.sequenceController;
        // The property pattern also covers a fisher who is still null, which the ! on Fisher hides
        // from the type.
        game.RunUntil(() => Fisher is { IsHoldingFishingRod: true } && IsReady, within: 15);
        game.Run(seconds: 3);
    }

    public void Dispose() => game.Dispose();

    private HookAFlowerFishingBehavior Fisher => scene.fishingController.ActiveFishingTottle!;
    private List<HookAFlowerFlowerProp> Choice => row.FlowerSetup.GeneratedOptions;
    /// <summary>
    /// Changes with CurrentSequenceIndex, so a test that fills a place must store the flower first
    /// if it wants to speak of it afterwards.
    /// </summary>
    private HookAFlowerFlowerProp Right => row.FlowerSetup.TryGetCorrectFlowerProp()!;
    /// <summary>
    /// The count is checked because TrueForAll is true for an empty list, which would call a scene
    /// without flowers ready.
    /// </summary>
    private bool IsReady => Choice.Count > 0 && Choice.TrueForAll(flower => flower.IsTouchable && flower.IsAttached);
    private Mabbo.AttachPoints.AttachPoint Place(int i) => row.FlowerSetup.userSequenceAttachPoints[i];

    [Fact]
    public void Tapping_the_rod_alone_fills_the_tower_and_the_next_one_has_a_turn_with_more_to_choose_from()
    {
        var first = Fisher;
        List<int> sizes = [];
        // Notes the size of the choice after each accepted flower, while the line below notes the
        // first by hand. The choice grows 1, 2, 3, 4 and then stays at 4. Take(5) leaves out the
        // note made after the fifth flower.
        row.OnItemAccepted += _ => sizes.Add(Choice.Count);
        sizes.Add(Choice.Count);
        bool isDone = false;
        row.OnSequenceComplete += () => isDone = true;
        // The loop gives up after 200 taps, so a tower that never fills ends in the failed
        // assertion below and not in an endless test.
        for (int i = 0; i < 200 && !isDone; i++)
        {
            game.Finger.Tap(scene.fishingRod);
            game.Run(seconds: 1);
        }
        Assert.True(isDone);
        // For a moment one sees that both towers are alike.
        game.Run(seconds: .5f);
        Assert.NotNull(Place(4).Attached);
        Assert.Equal([1, 2, 3, 4, 4], sizes.Take(5));
        Assert.True(scene.rewardController.reward.Transform.IsActive);

        // Then they burst into petals, and one sees the last ones fall.
        var last = (HookAFlowerFlowerProp)Place(0).Attached!;
        game.RunUntil(() => !last.spinGroup.IsActive, within: 5);
        game.Run(seconds: .5f);
        // The flower itself is hidden by now, but its particles must still be active and in the
        // air.
        Assert.True(last.disappearParticleSystem is { Transform.IsActive: true, Count: > 0 });

        // One of them may hang on the hook already.
        game.RunUntil(() => Fisher != first && Fisher.IsHoldingFishingRod && Choice.TrueForAll(flower => flower.IsTouchable), within: 20);
        // The next turn starts with the four choices reached before, not with one, at the first
        // place of an emptied tower. IsReady would be too strict for the wait, since it demands
        // that each flower is attached.
        Assert.Equal((4, 0, true), (Choice.Count, row.CurrentSequenceIndex, Place(0).IsAvailable));
        game.RunUntil(() => !first.Transform.IsActive, within: 10);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void Whoever_has_won_leaves_the_next_flower_to_others(float seconds)
    {
        var winner = Fisher;
        HookAFlowerFlowerProp left = null!;
        for (int i = 0; i < 5; i++)
        {
            game.RunUntil(() => IsReady && row.CurrentSequenceIndex == i, within: 10);
            // Find gives null on the first pass, when the choice has a single flower. Only the
            // value from the fifth pass is used, when there are four.
            left = Choice.Find(flower => flower != Right)!;
            Put(Right, i);
        }
        game.Run(seconds);
        // Subscribed before the tap, so that even a cast made at once by the winner fails the
        // test.
        winner.OnCast += () => Assert.Fail("Nobody will pull it out.");
        game.Finger.Tap(left);
        game.RunUntil(() => Fisher != winner && !winner.IsHoldingFishingRod, within: 10);
    }

    [Fact]
    public void A_flower_dragged_to_the_tower_sends_the_one_on_the_hook_back()
    {
        // The first choice holds just the right flower, so one place has to be filled before there
        // is a wrong one to take. Other tests begin the same way.
        Put(Right, 0);
        game.RunUntil(() => IsReady && row.CurrentSequenceIndex == 1, within: 10);
        var (right, wrong) = (Right, Choice.Find(flower => flower != Right)!);
        game.Finger.Tap(wrong);
        game.RunUntil(() => scene.fishingController.ActiveFishingItem == wrong, within: 4);
        Put(right, 1);
        game.RunUntil(() => row.CurrentSequenceIndex == 2, within: 2);
        // The row has moved on already, and the half second leaves time for the hook to be emptied
        // and the flower to settle in its place.
        game.Run(seconds: .5f);
        Assert.Null(scene.fishingController.ActiveFishingItem);
        Assert.Equal(right, Place(1).Attached);
        game.RunUntil(() => IsReady, within: 10);
    }

    [Fact]
    public void A_wrong_flower_swims_back_and_can_be_taken_again()
    {
        Put(Right, 0);
        game.RunUntil(() => IsReady && row.CurrentSequenceIndex == 1, within: 10);
        var wrong = Choice.Find(flower => flower != Right)!;
        // The way back must lead to this very attach point, not merely to some free spot on the
        // water.
        var home = wrong.AttachPoint;
        Put(wrong, 1);
        game.RunUntil(() => wrong.AttachPoint == home && wrong.IsTouchable && wrong.IsDraggable, within: 2);
        Assert.Equal((1, true), (row.CurrentSequenceIndex, Place(1).IsAvailable));
    }

    [Fact]
    public void The_flower_on_the_hook_stays_on_the_water()
    {
        var flower = Right;
        float height = flower.Transform.Position.Y;
        game.Finger.Tap(flower);
        game.RunUntil(() => scene.fishingController.ActiveFishingItem == flower, within: 4);
        game.Run(seconds: 2);
        Assert.Equal(height, flower.Transform.Position.Y, tolerance: .1f);
    }

    [Fact]
    public void Whoever_waves_over_the_water_looks_at_the_child()
    {
        var tottle = Fisher.Get<HookAFlowerFishingTottle>()!;
        // Turned sideways first, so that he cannot pass by looking the right way already. A
        // negative Z in the last check points to the viewer.
        tottle.Transform.LocalEulerAngles = new(0, 90, 0);
        Assert.True(tottle.FishingWaveAt(Camera.Main));
        game.Run(seconds: 1);
        Assert.True(tottle.HeadTransform.Forward.Z < -.5f);
    }

    [Fact]
    public void Who_only_drags_lands_the_flower_on_the_hook_too()
    {
        var flower = Right;
        game.Finger.Tap(flower);
        game.RunUntil(() => scene.fishingController.ActiveFishingItem == flower, within: 4);
        // Several short pulls may be needed, up to twelve. The loop stops at the first accepted
        // flower, and the check below demands exactly one.
        for (int i = 0; i < 12 && row.CurrentSequenceIndex == 0; i++)
        {
            game.Finger.Drag(flower, to: new(1300, 700), seconds: .3f);
            game.Run(seconds: 1);
        }
        Assert.Equal(1, row.CurrentSequenceIndex);
    }

    [Theory]
    [InlineData("the rod")]
    [InlineData("the one who fishes")]
    public void A_catch_swims_back_when_the_child_carries_off(string what)
    {
        game.Finger.Tap(Right);
        game.RunUntil(() => scene.fishingController.ActiveFishingItem != null, within: 4);
        var flower = (BaseProp)scene.fishingController.ActiveFishingItem!;
        if (what == "the rod") game.Finger.Press(scene.fishingRod);
        // By the feet: the rod is before the face.
        else game.Finger.Press(Camera.Main.WorldToScreen(Fisher.Transform.Position + .4f * Vector3.UnitY).XY());
        game.Finger.MoveTo(new Vector2(1300, 800));
        game.Finger.Lift();
        // Carrying off the rod takes it out of his hands, while carrying off the fisher leaves it
        // with him. In both cases the catch must be back on the water afterwards.
        Assert.Equal(what == "the rod", !Fisher.IsHoldingFishingRod);
        game.Run(seconds: 2);
        Assert.Null(scene.fishingController.ActiveFishingItem);
        Assert.True(flower.IsAttached);

        // Whoever has no rod fetches it first.
        game.Finger.Tap(Fisher);
        game.RunUntil(() => Fisher.IsHoldingFishingRod, within: 8);
        game.Run(seconds: 3);
        // He may have hooked a flower on his own in those three seconds, so the tap is made only
        // when the hook is empty.
        if (scene.fishingController.ActiveFishingItem == null) game.Finger.Tap(flower);
        game.RunUntil(() => scene.fishingController.ActiveFishingItem == flower, within: 4);
    }

    [Fact]
    public void A_flower_that_reaches_the_tower_while_the_child_is_away_brings_the_next_ones()
    {
        var flower = Right;
        // The finger stays down on the flower while the scene is left and is lifted only
        // afterwards, so the flower arrives while nobody is looking.
        Put(flower, 0, stays: false);
        scene.HandleTransitionAway();
        game.Finger.Lift();
        game.Run(seconds: 9);
        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        // No time runs between the return and this check, so the next flowers must be ready the
        // moment the child is back.
        Assert.Equal((1, true), (row.CurrentSequenceIndex, IsReady));
        game.Finger.Tap(Choice[0]);
        game.RunUntil(() => scene.fishingController.ActiveFishingItem == Choice[0], within: 4);
    }

    /// <summary>
    /// Holds the flower over the place for half a second before letting go. With stays false the
    /// finger remains down, and the caller has to lift it.
    /// </summary>
    private void Put(HookAFlowerFlowerProp flower, int place, bool stays = true)
    {
        game.Finger.Press(flower);
        game.Finger.MoveTo(Place(place), seconds: .4f);
        game.Run(seconds: .5f);
        if (stays) game.Finger.Lift();
    }
}
