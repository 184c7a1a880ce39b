/*
 * Plays the pumpkin patch from seed to harvest with a simulated finger, and checks who does what
 * and where they stand. The constructor lets the opening run before each test, so the tests start
 * with the gardeners settled. Tests that are not about sowing or growing skip those steps by
 * calling PlantSeed, GiveWater or TestGrowPumpkin on a plot. Where a test ends with RunUntil,
 * reaching that condition in time is the check itself.
 */
using System.Numerics;
using Diorama;
using Mabbo.GrandpaHobbinsGarden;
using Mabbo.Tottle.States;
using static Mabbo.GrandpaHobbinsGarden.GrowOffGrowBase;

namespace Mabbo.Tests;

public sealed class GrowOffTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<GrowOffSet>(seed: 4);
    private readonly GrowOffSceneController scene;
    private readonly List<GrowOffGrowBase> plots;

    /// <summary>
    /// xUnit calls this for each test, so no plot or tool carries anything over from another one.
    /// The lists are those of the scene itself, not copies, and the tests rely on their order:
    /// plots are addressed by index.
    /// </summary>
    public GrowOffTests()
    {
        scene = game.Find<GrowOffSceneController>();
        plots = scene.growBases;
        // Zindle comes, waves, and Grandpa shows the seeds.
        game.Run(seconds: 10);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Taps_alone_grow_a_pumpkin_that_knocks_somebody_over_and_is_wheeled_away()
    {
        var plot = plots[0];
        game.Finger.Tap(plot);
        game.RunUntil(() => plot.CurrentStage == PlantStages.Seed, within: 8);
        // Each stage needs both rain and sun, so both buttons are pressed in every round. Waiting
        // for the stage before the next round matters: presses made during growth would not show
        // that one rain and one sun carry the plant exactly one stage on.
        foreach (var next in new[] { PlantStages.SmallSeedling, PlantStages.BigSeedling, PlantStages.Grown })
        {
            // Twice counts once.
            scene.rainController.rainButton.Press();
            scene.rainController.rainButton.Press();
            scene.sunshineController.sunButton.Press();
            game.RunUntil(() => plot.CurrentStage == next, within: 7);
        }
        // Rain and sun reach the whole garden, yet plots without a seed must stay empty.
        Assert.All(plots.Skip(1), other => Assert.Equal(PlantStages.None, other.CurrentStage));
        game.RunUntil(() => scene.tottles.Exists(tottle => tottle.CurrentState is GrowOffFallOverState), within: 3);

        // The plot becomes empty before Tobble has gone, so the puddle is checked first. Only once
        // he has left are the hidden model and the plot's readiness for new seeds checked, which
        // closes the circle back to sowing.
        game.RunUntil(() => plot.CurrentStage == PlantStages.None, within: 20);
        Assert.True(plot.puddle.IsActive);
        game.RunUntil(() => !scene.tobble.Transform.Active, within: 20);
        Assert.False(plot.pumpkinModel.Transform.Active);
        Assert.True(plot.SeedThrowingPouringTarget.IsAvailable);
    }

    [Fact]
    public void Whoever_would_fall_with_the_head_in_the_pumpkin_only_rejoices()
    {
        // Places Zindle a little to the side of the plot and 2.2 before it, turned as Grandpa is,
        // so that a fall would take her head into the pumpkin. Grandpa stays where he is and falls
        // in the same second, which shows that the choice is made for each gardener separately.
        scene.zindle.Transform.Position = plots[2].Transform.Position + new Vector3(.9f, 0, -2.2f);
        scene.zindle.Transform.Rotation = scene.grandpa.Transform.Rotation;
        plots[2].TestGrowPumpkin();
        game.RunUntil(() => scene.grandpa.CurrentState is GrowOffFallOverState && scene.zindle.CurrentState is CelebratingState, within: 1);
    }

    [Fact]
    public void Whoever_would_lie_behind_a_pumpkin_rejoices_where_one_sees_it()
    {
        // With pumpkins on all plots at once, the last gardener in the list has one between
        // himself and the camera, while Grandpa still has room to fall.
        foreach (var plot in plots) plot.TestGrowPumpkin();
        game.RunUntil(() => scene.grandpa.CurrentState is GrowOffFallOverState && scene.tottles[^1].CurrentState is CelebratingState, within: 1);
    }

    [Fact]
    public void Seeds_let_go_at_once_over_a_plot_are_sown()
    {
        game.Finger.Drag(scene.seedBrick, onto: plots[1], seconds: .2f);
        game.Run(seconds: 1);
        Assert.Equal(PlantStages.Seed, plots[1].CurrentStage);
    }

    [Fact]
    public void However_often_Tobble_is_carried_off_he_fetches_one_pumpkin_after_the_other()
    {
        // All the pumpkins ripen together, so Tobble has several trips to make while he is being
        // disturbed.
        foreach (var plot in plots) plot.TestGrowPumpkin();
        var tobble = scene.tobble;
        game.RunUntil(() => tobble.IsVisible, within: 8);
        // Nine rounds of 2.5 seconds disturb him for more than 22 seconds, at whatever point of
        // his work he happens to be. The target alternates between left and right, so he is really
        // moved each time. Rounds in which he is out of sight are skipped, as the finger could not
        // take hold of him.
        for (int i = 0; i < 9; i++)
        {
            game.Run(seconds: 2.5f);
            if (tobble.Transform.IsActive && tobble.IsVisible)
                game.Finger.Drag(tobble.HeadTransform, to: new Vector2(i % 2 == 0 ? 420 : 900, 330), seconds: .4f);
        }
        game.RunUntil(() => !tobble.Transform.Active, within: 100);
        Assert.All(plots, plot => Assert.Equal(PlantStages.None, plot.CurrentStage));
    }

    [Fact]
    public void A_child_behind_Grandpa_steps_out_to_where_one_sees_its_face()
    {
        // In heights of the picture.
        const float halfHead = .07f;
        game.RunUntil(() => scene.zindle.IsIdle && scene.grandpa.IsIdle, within: 5);
        // Same X as Grandpa but farther from the camera, so he covers her.
        scene.zindle.Transform.Position = scene.grandpa.Transform.Position.Add(z: 1.6f);
        game.Run(seconds: 9);
        // The lower bound makes sure the face has come out by at least half a head; the upper one,
        // .28 of the picture's height, that she has not simply walked off. On a screen 1000 pixels
        // high that is 70 to 280 pixels.
        Assert.InRange(MathF.Abs(SeenAt(scene.zindle) - SeenAt(scene.grandpa)), halfHead, 4 * halfHead);

        // X is divided by the height and not the width, so that the result is in the same unit as
        // halfHead and does not depend on the shape of the screen.
        static float SeenAt(GrowOffTottle tottle) => Camera.Main.WorldToScreen(tottle.HeadTransform.Position).X / Screen.Height;
    }

    [Fact]
    public void Nobody_stays_before_the_middle_of_a_plot()
    {
        var plot = plots[0].Transform.Position;
        // Puts her on the line from the camera to the plot, 2.5 nearer than the plot, and sets her
        // on the ground, since that line rises towards the camera.
        scene.zindle.Transform.Position = Utils.InSightLine(plot, plot.Z - 2.5f) with { Y = 0 };
        game.Run(seconds: 4);
        // The line of sight is taken anew at the depth where she now stands. Comparing with the
        // plot's own X would be wrong, because what covers the plot shifts sideways with depth.
        Assert.True(MathF.Abs(Utils.InSightLine(plot, scene.zindle.Transform.Position.Z).X - scene.zindle.Transform.Position.X) > 1);
    }

    [Fact]
    public void Before_a_pumpkin_is_there_nobody_steps_out_from_behind_it()
    {
        // The constructor has already let ten seconds pass, time enough for a gardener to wander
        // off without need.
        Assert.All(scene.tottles, gardener => Assert.InRange(Vector3.Distance(gardener.home.Transform.Position, gardener.Transform.Position), 0, 1));
    }

    [Fact]
    public void The_can_waters_one_plot_and_only_once()
    {
        foreach (var plot in plots) plot.PlantSeed();
        game.Run(seconds: 1);
        game.Finger.Press(scene.wateringCan);
        game.Finger.MoveTo(plots[1]);
        game.RunUntil(() => plots[1].IsWatered, within: 4);
        // The can stays over the plot for three more seconds after the first watering. Had it
        // counted again, or had the can reached a neighbour, the checks below would show it.
        game.Run(seconds: 3);
        game.Finger.Lift();
        Assert.Equal(PlantStages.Seed, plots[1].CurrentStage);
        Assert.False(plots[0].IsWatered || plots[2].IsWatered);
    }

    [Fact]
    public void Over_a_plot_the_can_waters_that_also_if_its_handle_hangs_at_somebodys_hand()
    {
        plots[0].PlantSeed();
        // Zindle gets the seeds so that Grandpa no longer has them in his hands and could take the
        // can.
        game.Finger.Drag(scene.seedBrick, onto: scene.zindle.HeadTransform, seconds: .3f);
        game.Run(seconds: 1);
        // The way on the screen from the can to Grandpa's hand. Added to the point where the
        // finger grips the can, it brings the can itself to his hand: with the hand at (700, 500)
        // and the can at (400, 300), the finger moves by (300, 200).
        var way = Camera.Main.WorldToScreen(scene.grandpa.wateringCanHoldPoint.Transform.Position) - Camera.Main.WorldToScreen(scene.wateringCan.Transform.Position);
        var place = Aim.For(scene.wateringCan) + way.XY();
        game.Finger.Press(scene.wateringCan);
        game.Finger.MoveTo(place, seconds: .8f);
        game.Run(seconds: 2);
        // Plot and hand both want the can here, and the plot must win.
        Assert.Equal((true, false), (plots[0].IsWatered, scene.grandpa.IsHoldingWateringCan));
    }

    [Fact]
    public void Whoever_stands_in_the_way_of_the_can_has_gone_before_it_comes()
    {
        var (zindle, mummy) = (scene.zindle, scene.tottles[^1]);
        plots[0].PlantSeed();
        // The can is given to the mummy directly and Zindle is set where a sower stands, so that
        // she is in the way when the tap sends the mummy to water.
        scene.wateringCan.AttachToPoint(mummy.wateringCanHoldPoint);
        game.RunUntil(() => mummy.IsIdle && zindle.IsIdle, within: 5);
        zindle.Transform.Position = plots[0].SowingSeekTarget.Position;
        game.Finger.Tap(plots[0]);
        float nearest = float.MaxValue;
        // The condition also serves as a measurement: it notes the smallest distance at each check
        // until watering begins. Looking only at the end would miss that the two had brushed past
        // each other.
        game.RunUntil(() =>
        {
            nearest = MathF.Min(nearest, Vector3.Distance(zindle.Transform.Position, mummy.Transform.Position));
            return mummy.CurrentState is WateringState;
        }, within: 12);
        Assert.True(nearest > 2);
    }

    [Fact]
    public void When_a_watered_plot_is_tapped_the_sun_looks_in_and_comes_if_it_is_tapped()
    {
        plots[0].PlantSeed();
        // The plot already has its water, so only sun is missing. Zindle holds the can and would
        // be the one to set off if the tap were taken as a call for water; that she stays idle
        // shows that it was not.
        plots[0].GiveWater();
        GiveZindleTheCan();
        game.Finger.Tap(plots[0]);
        game.Run(seconds: 1);
        Assert.True(scene.zindle.IsIdle);
        game.Finger.Tap(scene.sunshineController.sunTouchInput);
        game.RunUntil(() => plots[0].CurrentStage == PlantStages.SmallSeedling, within: 7);
    }

    [Fact]
    public void Whoever_is_given_the_can_waters_the_plot_that_is_tapped()
    {
        plots[1].PlantSeed();
        GiveZindleTheCan();
        game.Finger.Tap(plots[1]);
        game.RunUntil(() => plots[1].IsWatered, within: 12);
        Assert.True(scene.zindle.IsHoldingWateringCan);
    }

    /// <summary>
    /// The finger lets go only after she has taken the can, so the outcome does not depend on how a
    /// can dropped near her is treated. The second afterwards lets her come to rest before the test
    /// goes on.
    /// </summary>
    private void GiveZindleTheCan()
    {
        game.Finger.Press(scene.wateringCan);
        game.Finger.MoveTo(scene.zindle.wateringCanHoldPoint);
        game.RunUntil(() => scene.zindle.IsHoldingWateringCan, within: 2);
        game.Finger.Lift();
        game.Run(seconds: 1);
    }

    [Fact]
    public void Whoever_is_carried_to_a_plot_with_the_can_waters_it()
    {
        // On her way to another one she would jump into the mud.
        var next = plots.MaxBy(plot => plot.Transform.Position.X)!;
        next.PlantSeed();
        GiveZindleTheCan();
        game.Finger.Drag(scene.zindle.HeadTransform, onto: next, seconds: 1);
        game.RunUntil(() => next.IsWatered, within: 12);
    }

    [Fact]
    public void Whoever_sows_a_plot_does_not_step_before_the_can_that_waters_the_next_one()
    {
        game.Finger.Tap(plots[2]);
        game.RunUntil(() => scene.seedBrick.IsPouring, within: 10);
        // While he sows the third plot he must stand to the right of the spot from which the
        // second is watered, or he would hide the can there.
        Assert.True(scene.grandpa.Transform.Position.X > plots[1].WateringSeekTarget.Position.X);
    }

    [Fact]
    public void For_each_dry_plot_that_is_tapped_somebody_fetches_the_can()
    {
        foreach (var plot in plots) plot.PlantSeed();
        game.Run(seconds: 1);
        // The second tap comes while the first plot is still waiting for its water, so it must
        // neither be lost nor replace the first.
        game.Finger.Tap(plots[1]);
        game.Run(seconds: 1);
        game.Finger.Tap(plots[2]);
        game.RunUntil(() => plots[1].IsWatered && plots[2].IsWatered, within: 25);
        // Grandpa has kept his seeds, so others did the watering. The first plot has a seed too
        // but was not tapped, and must stay dry.
        Assert.True(scene.grandpa.IsHoldingSeedBrick);
        Assert.False(plots[0].IsWatered);
    }

    [Fact]
    public void Whoever_fetches_the_can_that_is_tapped_waters_what_grows()
    {
        plots[2].PlantSeed();
        game.Run(seconds: 1);
        // The can itself is tapped and no plot is named, so whoever fetches it has to find the one
        // plot that needs water.
        game.Finger.Tap(scene.wateringCan);
        game.RunUntil(() => plots[2].IsWatered, within: 15);
    }

    [Fact]
    public void Plots_tapped_in_a_hurry_are_sown_one_after_the_other()
    {
        // The taps follow each other much faster than anybody can sow, so the later ones have to
        // be remembered.
        foreach (var plot in plots)
        {
            game.Finger.Tap(plot);
            game.Run(seconds: .3f);
        }
        game.RunUntil(() => plots.TrueForAll(plot => plot.CurrentStage == PlantStages.Seed), within: 20);
    }

    [Fact]
    public void A_tool_that_a_quick_finger_drops_over_somebody_is_given_to_him()
    {
        // Single throws unless exactly one gardener besides Zindle and Grandpa is in the scene, so
        // a fourth one would break this test and the one with the mud.
        var mummy = scene.tottles.Single(tottle => tottle != scene.zindle && tottle != scene.grandpa);
        game.Finger.Drag(scene.seedBrick, onto: mummy.HeadTransform, seconds: .3f);
        game.Run(seconds: .2f);
        Assert.True(mummy.IsHoldingSeedBrick);
        game.Finger.Drag(scene.wateringCan, onto: scene.zindle.HeadTransform, seconds: .3f);
        game.Run(seconds: .2f);
        Assert.True(scene.zindle.IsHoldingWateringCan);
    }

    /// <summary>
    /// The quick finger arrives after .3 seconds and lets go at once; the slow one holds the can
    /// over him for 1.5 seconds after a way of two. Both must end with the can in his hand and the
    /// seeds out of it.
    /// </summary>
    [Theory]
    [InlineData(.3f, 0)]
    [InlineData(2, 1.5f)] // he gets wet meanwhile
    public void Grandpa_puts_down_his_seeds_for_the_can_be_the_finger_quick_or_slow(float way, float rest)
    {
        game.RunUntil(() => scene.grandpa.IsHoldingSeedBrick && scene.grandpa.IsIdle, within: 5);
        game.Finger.Press(scene.wateringCan);
        game.Finger.MoveTo(scene.grandpa.HeadTransform, seconds: way);
        game.Run(seconds: rest);
        game.Finger.Lift();
        game.Run(seconds: .2f);
        Assert.True(scene.grandpa is { IsHoldingWateringCan: true, IsHoldingSeedBrick: false });
    }

    [Fact]
    public void Who_is_put_into_the_mud_jumps_out_muddy_and_water_is_welcome()
    {
        var mummy = scene.tottles.Single(tottle => tottle != scene.zindle && tottle != scene.grandpa);
        game.Finger.Press(mummy.HeadTransform);
        game.Finger.MoveTo(plots[1].JumpAttachPoint);
        game.Run(seconds: .6f);
        game.Finger.Lift();
        game.RunUntil(() => mummy.IsMuddy, within: 3);
        // She lands beside it and turns to the child.
        game.RunUntil(() => !mummy.IsAttached, within: 3);
        game.Run(seconds: 2);
        // The water is delivered by a direct call, so the test does not depend on aiming the can
        // at her.
        mummy.Transform.InChildren<GrowOffTottlePouringTarget>()!.HandleHitByWater(scene.wateringCan);
        Assert.False(mummy.IsMuddy);
        game.RunUntil(() => mummy.CurrentState is CheeringState, within: 1);

        // A seed in the plot closes it for jumping, or somebody could land on what grows there.
        plots[1].PlantSeed();
        Assert.False(plots[1].JumpAttachPoint.CanAttach(mummy));
    }

    [Fact]
    public void A_pumpkin_that_ripens_while_the_child_is_elsewhere_is_fetched_later()
    {
        // The pumpkin ripens between leaving and coming back, when nobody in the scene can react
        // to it. The calls follow the order of a real visit, with the arrival completed last, and
        // the harvest must then start without any further touch.
        scene.HandleTransitionAway();
        plots[2].TestGrowPumpkin();
        game.Run(seconds: 1);
        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        game.RunUntil(() => plots[2].CurrentStage == PlantStages.None, within: 30);
    }
}
