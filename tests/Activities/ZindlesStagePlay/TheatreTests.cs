/*
 * Acts out a visit to the whole theatre: opening and closing the curtain, the chest that comes out
 * after it, the actor who peeps, the change of worlds and the actors' places. The constructor
 * opens a game for each test case and runs it for half a second, so each begins with a closed
 * curtain. Most tests then open it with a tap on OnCurtain and wait three seconds for the chest
 * before going on. What they check is read from the scene controller, its curtains and chest, and
 * the sounds.
 */
using System.Numerics;
using Diorama;
using Mabbo.ZindlesStagePlay;

namespace Mabbo.Tests.ZindlesStagePlay;

public sealed class TheatreTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<ZindlesStagePlaySet>();
    private readonly ZindlesStagePlaySceneController scene;

    public TheatreTests()
    {
        scene = game.Find<ZindlesStagePlaySceneController>();
        game.Run(seconds: .5f);
    }

    public void Dispose() => game.Dispose();

    private StagePlayDispenserController Chest => scene.stagePlayDispenserController;
    /// <summary>
    /// A screen point that meets the cloth while the curtain is closed; once it is open, tests tap
    /// a curtain half itself instead.
    /// </summary>
    private static Vector2 OnCurtain => new(760, 620);

    /// <summary>Pulls the left half so many parts of its way aside.</summary>
    private void Pull(float share)
    {
        var curtain = scene.curtainL;
        // The way is the screen distance from the cloth's present place to the curtain's own
        // origin, where the cloth hangs when open. It must be measured while the curtain is
        // closed. With a way of 400, a share of .3 moves the finger 120 to the left.
        float way = Camera.Main.WorldToScreen(curtain.group.Position).X - Camera.Main.WorldToScreen(curtain.Transform.Position).X;
        game.Finger.Press(OnCurtain);
        game.Finger.MoveTo(OnCurtain - new Vector2(way * share, 0), seconds: .6f);
        game.Run(seconds: .3f);
        game.Finger.Lift();
    }

    [Fact]
    public void Only_a_curtain_pulled_far_enough_opens_and_begins_the_play()
    {
        // Another world waits behind the curtain as silently as the first one.
        game.Finger.Tap(scene.backgroundUISwapper.Transform);
        Pull(.3f);
        game.Run(seconds: 2);
        Assert.True(scene.IsFirstPlay);
        // The tap on the pile has already changed from world 0 to world 1, so it is the second
        // world's music that has to wait for the curtain.
        Assert.False(Sounds.IsPlaying(scene.stageElements[1].StageMusic));
        Assert.False(scene.curtainL.IsOpen || scene.curtainR.IsOpen);
        // After two seconds the cloth must have slid back to its closed place, not stay where it
        // was let go.
        Assert.Equal(scene.curtainL.closedPosition.X, scene.curtainL.group.LocalPosition.X, tolerance: .01f);

        // A share of .3 was too little and .5 is enough, so the limit lies between them. Only the
        // left half is pulled, yet both must open.
        Pull(.5f);
        Assert.True(scene.curtainL.IsOpen && scene.curtainR.IsOpen);
        Assert.False(scene.IsFirstPlay);
        Assert.True(Sounds.IsPlaying(scene.stageElements[1].StageMusic));
        game.Run(seconds: 3);
        Assert.Equal(0, scene.curtainR.group.LocalPosition.X, tolerance: .01f);
        Assert.Equal(Chest.revealPosition, Chest.cloudDispenserGroup.AnchoredPosition);
        Assert.True(Chest.HasAvailableUIElements);
    }

    [Fact]
    public void Pulled_where_it_cannot_go_the_cloth_follows_the_finger()
    {
        // Gives how far a point one unit below the first section's origin is shifted sideways from
        // it: 0 while the cloth hangs straight, more once it slants.
        float Hem() => scene.curtainL.curtainSections[0].ToWorld(-Vector3.UnitY).X - scene.curtainL.curtainSections[0].Position.X;
        Assert.Equal(0, Hem(), tolerance: .001f);
        game.Finger.Press(OnCurtain);
        // The left half opens to the left, so 200 to the right is a way it cannot go; only the
        // slant of the cloth may answer.
        game.Finger.MoveTo(OnCurtain + new Vector2(200, 0), seconds: .5f);
        Assert.True(Hem() > .02f, $"{Hem()}");
        game.Finger.Lift();
        game.Run(seconds: 2);
        Assert.Equal(0, Hem(), tolerance: .001f);
        Assert.False(scene.curtainL.IsOpen);
    }

    [Fact]
    public void After_a_hand_has_left_the_curtain_closed_a_tap_brings_the_music_in_full()
    {
        // A share of .2 leaves the curtain closed. Music volume must be back at 1 with the next
        // opening, whatever the half-hearted pull did to it.
        Pull(.2f);
        game.Run(seconds: 2);
        game.Finger.Tap(OnCurtain);
        Assert.Equal(1, Sounds.Bus("Music").Volume);
    }

    [Fact]
    public void The_chest_waits_for_a_curtain_that_was_closed_again_at_once()
    {
        game.Finger.Tap(OnCurtain);
        game.Run(seconds: .3f);
        game.Finger.Tap(scene.curtainL);
        // Four seconds is longer than the three in which the chest comes out elsewhere, so a
        // reveal still pending from the first tap would be noticed here.
        game.Run(seconds: 4);
        Assert.NotEqual(Chest.revealPosition, Chest.cloudDispenserGroup.AnchoredPosition);
        game.Finger.Tap(OnCurtain);
        game.Run(seconds: 3);
        Assert.Equal(Chest.revealPosition, Chest.cloudDispenserGroup.AnchoredPosition);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Whoever_peeps_out_is_still_there_when_the_curtain_opens_and_hops_back_among_the_others(bool isTouched)
    {
        var peeping = scene.stagePlayIntroController.introTottle;
        game.RunUntil(() => peeping.Transform.Active, within: 10);
        game.Run(seconds: 1);
        // The peeping figure and the actor on the stage are two objects with the same name. The
        // first vanishes at the opening and the second has to appear where it was seen.
        var (actor, seenAt) = (scene.FindOnStage(peeping.Name)!, peeping.Transform.Position);
        // Must be read before the tap, because the opening moves the actor to the peeping place
        // and it needs up to two seconds to hop home.
        var home = actor.Transform.Position;
        if (isTouched) game.Finger.Tap(peeping);
        else game.Finger.Tap(OnCurtain);
        Assert.False(peeping.Transform.Active);
        Assert.True(scene.curtainL.IsOpen);
        Assert.Equal(seenAt.X, actor.Transform.Position.X, tolerance: .3f);
        game.Run(seconds: 2);
        Assert.Equal(0, Vector3.Distance(home, actor.Transform.Position), tolerance: .1f);
    }

    [Fact]
    public void Each_postcard_brings_the_next_world_with_its_toys_its_light_and_its_sounds()
    {
        game.Finger.Tap(OnCurtain);
        game.Run(seconds: 3);
        var pile = scene.backgroundUISwapper;
        // The remainder wraps the last turn round to the first world: with three worlds the shown
        // ones are 1, 2 and 0.
        for (int turn = 1; turn <= scene.stageElements.Count; turn++)
        {
            var (before, shown) = (scene.stageElements[turn - 1], scene.stageElements[turn % scene.stageElements.Count]);
            game.Finger.Tap(pile.Transform);
            // The second tap comes only .2 seconds later, during the change. Were it obeyed, the
            // world after the expected one would be showing below.
            game.Run(seconds: .2f);
            // An eager finger does not skip a world.
            game.Finger.Tap(pile.Transform);
            game.Run(seconds: 1.5f);
            Assert.True(shown.backgroundGroup.Active && shown.Viewport.Transform.Active);
            Assert.False(before.backgroundGroup.Active || before.Viewport.Transform.Active);
            Assert.Equal(shown.Viewport.UIElements, Chest.UIElements);
            Assert.Equal(shown.light, game.Scene.Mood);
            Assert.True(Sounds.IsPlaying(shown.StageAmbience) && !Sounds.IsPlaying(before.StageMusic));
            Assert.Equal(shown.BackgroundUISprite, pile.backgrounds[0].Picture);
        }
    }

    [Fact]
    public void A_toy_is_dim_as_long_as_all_of_its_kind_are_on_the_stage()
    {
        game.Finger.Tap(OnCurtain);
        game.Run(seconds: 3);
        // A place with a maxCount of 1 is used up by a single toy, so one tap is enough to dim it.
        var place = (StagePlayUIElement)Chest.UIElements.First(element => element is StagePlayUIElement { maxCount: 1 });
        Transform? toy = null;
        // Listens before the tap, since the spawned toy is known only through this event and is
        // needed later to be destroyed.
        place.OnItemSpawned += item => toy = item;
        game.Finger.Tap(place.Transform);
        game.Run(seconds: 2);
        Assert.False(place.IsUIEnabled);
        Assert.Equal(place.disabledAlpha, place.Get<Image>()!.Alpha, tolerance: .01f);

        // It counts in every world.
        scene.NextStage();
        game.Run(seconds: 1.5f);
        // The toy is removed while another world is showing, and the place in the first world must
        // still count it as returned.
        toy!.Get<BuildComponent>()!.AttemptDestroyBuildComponent();
        Assert.True(place.IsUIEnabled);
        Assert.Equal(1, place.Get<Image>()!.Alpha);
    }

    [Theory]
    [InlineData(0), InlineData(1)]
    public void Where_one_is_put_into_another_one_of_them_steps_aside_but_not_into_the_house(int carried)
    {
        game.Finger.Tap(OnCurtain);
        game.Run(seconds: 3);
        // Sorted once from left to right; the array keeps this order even if the actors change
        // sides. Case 0 carries the left one to the right, case 1 the other way.
        StagePlayTottle[] players = [.. game.Scene.FindAll<StagePlayTottle>().OrderBy(player => player.Transform.Position.X)];
        game.Finger.Drag(players[carried], onto: players[1 - carried], seconds: .7f);
        game.Run(seconds: 5);
        // The amount without its sign is compared, as either actor may now be the one on the left.
        Assert.True(MathF.Abs(players[0].Transform.Position.X - players[1].Transform.Position.X) > .9f);
        Assert.DoesNotContain(players, player => scene.brickBuildingController.IsWithinAnchoredBricks(player.Get<BuildComponent>()!));
    }
}
