/*
 * Tries out toys and actors one at a time, mostly on a bare floor and board, and in the whole
 * theatre where the curtain, the chest or the splatter picture is needed. A test first gets its
 * game from Put or opens one itself, and only then may it look anything up. Carry moves one thing
 * onto another by finger, and the stretches of simulated time between the steps let states, falls
 * and timers run before they are checked.
 */
using System.Numerics;
using Diorama;
using Mabbo.Effects;
using Mabbo.Props;
using Mabbo.Tottle.States;
using Mabbo.ZindlesStagePlay;

namespace Mabbo.Tests;

/// <summary>Toys and actors on bare boards, without curtain and chest.</summary>
public sealed class StageToysTests : IDisposable
{
    /// <summary>
    /// Stays null until the test has called Put or opened a set, and Dispose relies on that having
    /// happened. xUnit makes a new instance for each test case, so no game is shared between them.
    /// </summary>
    private TestGame game = null!;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Toys are named by the exact name of their SpawnableTransform in one of the three worlds; an
    /// unknown name makes First throw while the set is being built.
    /// </summary>
    private sealed class Boards((string Toy, Vector2 At)[] toys) : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5.6f, -24), lookAt: new(0, 3.2f, 0));
            // The box is 2 high around Y -1, so its top lies at -1 + 1 = 0 and a toy put at Y 0
            // stands on it.
            set.Place<BoxCollider>("Floor").With(floor => (floor.Center, floor.Size) = (new(0, -1, 0), new(60, 2, 20)));
            var board = set.Place<StagePlayBrickBuildingController>();
            // Flattens worlds into places and places into their turns, so a toy is found whichever
            // world it belongs to.
            var all = new[] { StageToys.Garden, StageToys.Ocean, StageToys.Kitchen }.SelectMany(stage => stage).SelectMany(place => place.Turns).ToArray();
            // Each toy is also entered in the board's looseBricks, which needs a BuildComponent on
            // it.
            foreach (var (toy, at) in toys)
                board.looseBricks.Add(set.Place(all.First(one => one.SpawnableTransform.Name == toy).SpawnableTransform,
                    new(at, 0)).Transform.Get<BuildComponent>()!);
        }
    }

    /// <summary>
    /// Runs one second after building, so the toys have had time to settle before a test touches
    /// them.
    /// </summary>
    private void Put(params (string Toy, float X, float Y)[] toys)
    {
        game = TestGame.Show(new Boards([.. toys.Select(toy => (toy.Toy, new Vector2(toy.X, toy.Y)))]));
        game.Run(seconds: 1);
    }

    /// <summary>
    /// The finger rests half a second over the target before it lifts, and another .3 seconds pass
    /// before the caller checks anything. A test that needs longer, such as for floating up, must
    /// run the game further itself.
    /// </summary>
    private void Carry(IPart thing, IPart to)
    {
        game.Finger.Press(thing);
        game.Finger.MoveTo(to, seconds: .7f);
        game.Run(seconds: .5f);
        game.Finger.Lift();
        game.Run(seconds: .3f);
    }

    [Fact]
    public void Two_balloons_lift_an_actor_and_without_them_it_comes_down_again()
    {
        Put(("Zindle", 0, 0), ("Balloon", -3, 1), ("Balloon", 3, 1));
        var zindle = game.Find<StagePlayTottle>();
        var balloons = zindle.Scene.FindAll<StagePlayBalloon>();
        Carry(balloons[0], zindle);
        // One balloon must be registered as a single one before the second arrives; only with both
        // does the actor go over to the floating state.
        Assert.True(zindle.IsHoldingSingleBalloon);
        Carry(balloons[1], zindle);
        game.Run(seconds: 4);
        Assert.IsType<StagePlayFloatWithBalloon>(zindle.CurrentState);
        Assert.InRange(zindle.Transform.Position.Y, 1.5f, 4);

        foreach (var balloon in balloons) balloon.Get<Balloon>()!.Pop();
        // Stops as soon as the actor is idle and allows 8 seconds for it. The height is compared
        // only then, because a falling actor would still be above its ground level.
        game.RunUntil(() => zindle.IsIdle, within: 8);
        Assert.Equal(zindle.GroundLevel, zindle.Transform.Position.Y, .01f);
    }

    [Theory]
    [InlineData("Shovel", typeof(DiggingState))]
    [InlineData("Garden fork", typeof(DiggingState))]
    [InlineData("Seed box", typeof(ShakeHeldState))]
    [InlineData("Sunscreen", typeof(ShakeHeldState))]
    [InlineData("Watering can", typeof(WateringState))]
    [InlineData("Teddy", typeof(WavingHoldingState))]
    [InlineData("Balloon", typeof(StagePlayLaughingBalloonHoldingState))]
    public void An_actor_plays_with_what_it_was_given_and_meanwhile_keeps_it(string toy, Type play)
    {
        Put(("Zindle", -2, 0), (toy, 3, 0));
        var zindle = game.Find<StagePlayTottle>();
        // Searched by name among all props, since the toys in the data are of different classes.
        var given = zindle.Scene.FindAll<BaseProp>().First(prop => prop.Name == toy);
        Carry(given, zindle);
        Assert.Contains(given, zindle.HeldProps);
        // With a balloon she laughs or waves: this time she laughs.
        Dice.Seed = 1;
        game.Finger.Tap(zindle);
        // No time is run between tap and check, so the play has to begin with the tap itself. The
        // toy is locked against touch until the actor is idle again.
        Assert.IsType(play, zindle.CurrentState);
        Assert.False(given.IsTouchable);
        game.RunUntil(() => zindle.IsIdle, within: 6);
        Assert.True(given.IsTouchable);

        // Pulled out of its play it hangs from the finger as ever.
        game.Finger.Tap(zindle);
        // The tap before has started the play anew, so this drag has to break into a running state
        // rather than pick up an idle actor.
        game.Finger.Press(zindle);
        game.Finger.MoveTo(new Vector2(Screen.Width, Screen.Height) / 2, seconds: .3f);
        Assert.IsType<StagePlayDraggingState>(zindle.CurrentState);
    }

    [Fact]
    public void Whoever_has_one_hand_full_takes_the_next_toy_with_the_other()
    {
        Put(("Zindle", -2, 0), ("Shovel", 3, 0), ("Seed box", 6, 0));
        var zindle = game.Find<StagePlayTottle>();
        Carry(game.Find<StagePlayShovel>(), zindle);
        Carry(game.Find<StagePlaySeedbox>(), zindle);
        // A count of 2 shows that the seed box did not take the shovel's place.
        Assert.Equal(2, zindle.HeldProps.Count);
    }

    [Fact]
    public void Water_makes_a_tulip_grow_until_the_can_is_taken_away()
    {
        Put(("Watering can", -5, .6f), ("Molehill", 3, 0));
        var (can, mound) = (game.Find<StagePlayWateringCan>(), game.Find<StagePlayMound>());
        game.Finger.Press(can);
        // The point (2, 2) lies one unit left of the mound at X 3 and two above its base. The
        // finger stays down during the four seconds, so the can keeps hanging there.
        game.Finger.MoveTo(Camera.Main.WorldToScreen(new(2, 2, 0)).XY(), seconds: 1);
        game.Run(seconds: 4);
        Assert.True(can.IsPouring);
        Assert.True(mound.flower.Active);
        // Now the can is ten units left of the mound and still held, so it is the distance and not
        // the lifting that has to end the pouring.
        game.Finger.MoveTo(Camera.Main.WorldToScreen(new(-7, 5, 0)).XY(), seconds: 1);
        game.Run(seconds: .3f);
        Assert.False(can.IsPouring);
        game.Finger.Lift();
    }

    [Fact]
    public void The_first_tap_on_an_oven_only_rings_and_its_open_door_shuts_by_itself()
    {
        Put(("Oven", 0, 0));
        var oven = game.Find<StagePlayTappableOven>();
        game.Finger.Tap(oven);
        game.Run(seconds: 1);
        Assert.False(oven.IsOpen);
        game.Finger.Tap(oven);
        Assert.True(oven.IsOpen);
        // The door must still be open 4.5 seconds after the tap and shut at 5.5, which leaves one
        // second of play for its timer.
        game.Run(seconds: 4.5f);
        Assert.True(oven.IsOpen);
        game.Run(seconds: 1);
        Assert.False(oven.IsOpen);
    }

    [Fact]
    public void A_toy_that_lies_about_hops_and_is_heard_at_every_tap()
    {
        Put(("Chick", 0, 0));
        var chick = game.Find<StagePlayBuildComponentProp>();
        int heard = 0;
        // Counts only log lines of the kind "sound". As the total must equal the number of taps,
        // each tap has to give exactly one, neither none nor two.
        Log.OnLine += line => heard += line.Kind == "sound" ? 1 : 0;
        for (int tap = 1; tap <= 3; tap++)
        {
            game.Finger.Tap(chick);
            Assert.Equal(tap, heard);
            // The hop is measured early, .1 seconds after the tap, while the chick is above .05.
            // The longer run afterwards lets it land before the next tap.
            game.Run(seconds: .1f);
            Assert.True(chick.Transform.Position.Y > .05f);
            game.Run(seconds: 1.5f);
        }
    }

    [Fact]
    public void A_toy_that_has_been_turned_round_looks_at_the_child_again()
    {
        Put(("Chick", 0, 0));
        var chick = game.Find<StagePlayBuildComponentProp>().Transform;
        chick.Rotation = Motion.Euler(0, 170, 0);
        game.Run(seconds: 4);
        // For a direction of length 1, a Z above .9 means it points within about 26 degrees of the
        // Z axis; after the turn by 170 degrees it began near -.98.
        Assert.True(chick.Forward.Z > .9f);
    }

    [Fact]
    public void With_a_bowl_below_it_the_mixer_splatters_the_whole_picture()
    {
        game = TestGame.Open<ZindlesStagePlaySet>();
        game.Run(seconds: 1);
        game.Finger.Tap(game.Find<StagePlayCurtain>());
        game.Run(seconds: 4);
        var (mixer, bowl) = (Bring("Mixer", -6), Bring("Bowl", -2));
        var splat = game.Find<ScreenSplatEffect>();
        // The first tap is the counter-check: with no bowl attached the picture must stay hidden.
        game.Finger.Tap(mixer);
        Assert.False(splat.imageRect.Active);
        // The bowl is attached by a direct call, so the test does not depend on where a finger
        // would drop it. The call must report success, or the second tap would prove nothing.
        Assert.True(mixer.Get<StagePlayTappableMixer>()!.bowlAttachPoint.Attach(bowl.Get<BaseProp>()!));
        game.Finger.Tap(mixer);
        Assert.True(splat.imageRect.Active);

        // Takes its template from the kitchen only, so other names make First throw. SetData ties
        // the new piece to the board before the game runs on, as nothing here spawns it through
        // the chest.
        Transform Bring(string toy, float x)
        {
            var template = StageToys.Kitchen.SelectMany(place => place.Turns).First(one => one.SpawnableTransform.Name == toy).SpawnableTransform;
            var thing = game.Scene.Create(template, at: new(x, 0, 0)).Transform;
            thing.Get<BuildComponent>()!.SetData(game.Find<StagePlayBrickBuildingController>());
            game.Run(seconds: 1);
            return thing;
        }
    }

    [Fact]
    public void What_is_put_back_onto_the_chest_is_gone_with_all_that_stands_on_it()
    {
        game = TestGame.Open<ZindlesStagePlaySet>();
        game.Run(seconds: 1);
        game.Finger.Tap(game.Find<StagePlayCurtain>());
        game.Run(seconds: 4);
        var (chest, board) = (game.Find<StagePlayDispenserController>(), game.Find<StagePlayBrickBuildingController>());
        var place = chest.UIElements.First(element => element.Name == "Sunflower");
        game.Finger.Press(place);
        game.Finger.MoveTo(Camera.Main.WorldToScreen(new(-6.5f, 3, 0)).XY(), seconds: .6f);
        game.Run(seconds: .4f);
        game.Finger.Lift();
        game.Run(seconds: 1.5f);
        // Dropped by finger, the flower may have ended up anchored or loose, so both lists are
        // searched.
        var flower = board.AnchoredBricks.Concat(board.LooseBricks).First(brick => brick.Name == "Sunflower");
        // The place is switched off while its flower is out, which makes its being enabled at the
        // end a sign that the flower was given back.
        Assert.False(place.IsUIEnabled);

        game.Finger.Press(flower);
        game.Finger.MoveTo(chest.UIPanel.ScreenMiddle, seconds: .8f);
        game.Run(seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: .5f);
        Assert.False(flower.Exists());
        Assert.True(place.IsUIEnabled);
    }
}
