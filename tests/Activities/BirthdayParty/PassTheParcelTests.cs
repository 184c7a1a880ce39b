using System.Numerics;
using Diorama;
using Mabbo.BirthdayParty;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

/// <summary>
/// Plays the parcel game through the boombox: a tap starts the music, the guests throw the parcel
/// from stool to stool, and a tap that stops the music makes one of them unwrap a layer. Tests wait
/// on IsReady before they start the music, and on the parcel's IsBeingThrown to catch a throw in
/// the air. Holder and SeatOf turn the parcel's whereabouts into a stool index, so its way round
/// can be followed. Each test has its own game with the same seed.
/// </summary>
public sealed class PassTheParcelTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<PassTheParcelSet>(seed: 4);
    private readonly PassTheParcelController scene;

    public PassTheParcelTests() => scene = game.Find<PassTheParcelController>();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Looked up afresh at each use, and null while no guest has the parcel among his held props,
    /// as when it flies. Conditions that wait for a seat therefore test for null first.
    /// </summary>
    private PassTheParcelTottle? Holder => scene.charactersList.Find(guest => guest.HeldProps.Contains(scene.parcel));
    private bool IsReady => scene.boombox.CanBoomboxPlay && !scene.boombox.IsPlaying;

    [Fact]
    public void The_parcel_goes_round_and_loses_a_paper_when_the_music_stops()
    {
        // With all four stools taken, the seat numbers below cover the whole circle.
        game.RunUntil(() => scene.stoolList.TrueForAll(stool => stool.StoolAttachPoint.Attached != null), within: 25);
        int layers = scene.parcel.wrappingLayers, first = SeatOf(Holder);

        // Music without a throw unwraps nothing.
        game.Finger.Tap(scene.boombox);
        game.Finger.Tap(scene.boombox);
        game.Run(seconds: 4);
        Assert.Equal(layers, scene.parcel.wrappingLayers);

        game.Finger.Tap(scene.boombox);
        // Seats count on in list order and wrap round, so after stool 3 comes stool 0. The first
        // throw must have landed here, so that the next one, which is stopped in the air, ends two
        // seats on from the start.
        game.RunUntil(() => Holder != null && SeatOf(Holder) == (first + 1) % 4, within: 4);
        game.RunUntil(() => scene.parcel.IsBeingThrown, within: 4);
        game.Finger.Tap(scene.boombox);
        // What is in the air lands before there is music again.
        game.Finger.Tap(scene.boombox);
        Assert.False(scene.boombox.IsPlaying);
        game.RunUntil(() => scene.parcel.wrappingLayers == layers - 1, within: 8);
        Assert.Equal((first + 2) % 4, SeatOf(Holder));
        // One paper less raises the pitch from 1 to 1.1. The music then has to come back without a
        // further tap.
        Assert.Equal(1.1f, Sounds.Bus("Boombox").Pitch, .01f);
        game.RunUntil(() => scene.boombox.IsPlaying, within: 2);
    }

    [Fact]
    public void The_boombox_stands_straight_again_although_it_is_tapped_too_early_while_it_invites()
    {
        var body = scene.boombox.innerTransform;
        // Taken before the first wobble, so the end is compared with the true resting pose and not
        // with one caught in the middle of a movement.
        var (place, rotation) = (body.Position, body.Rotation);
        scene.boombox.Wobble();
        game.Run(seconds: .1f);
        game.Finger.Tap(scene.boombox);
        Assert.False(scene.boombox.IsPlaying);
        game.Run(seconds: .1f);
        scene.boombox.Wobble();
        game.Run(seconds: 1);
        Assert.True(Vector3.Distance(place, body.Position) < .01f);
        Assert.True(Motion.Angle(rotation, body.Rotation) < 1);
    }

    [Fact]
    public void Without_music_the_boombox_calls_again_and_again_although_the_child_plays_with_everything_else()
    {
        game.RunUntil(() => IsReady && scene.stoolList.TrueForAll(stool => stool.StoolAttachPoint.Attached != null), within: 25);
        var body = scene.boombox.innerTransform;
        float floor = body.Position.Y;
        var calls = new HashSet<int>();
        // 200 steps of .2 seconds make 40 seconds, and i / 50 sorts them into four stretches of
        // ten; step 120 falls into stretch 2. The set therefore reaches four only if the boombox
        // has hopped in each stretch, although a stool is tapped every four seconds.
        for (int i = 0; i < 200; i++)
        {
            if (i % 20 == 0) game.Finger.Tap(scene.stoolList[0]);
            game.Run(seconds: .2f);
            if (body.Position.Y > floor + .1f) calls.Add(i / 50);
        }
        Assert.Equal(4, calls.Count);
    }

    [Fact]
    public void Whose_stool_the_child_gives_to_somebody_else_takes_the_one_that_is_free()
    {
        game.RunUntil(() => IsReady && scene.stoolList.TrueForAll(stool => stool.StoolAttachPoint.Attached != null), within: 25);
        var seats = scene.stoolList.ConvertAll(stool => stool.StoolAttachPoint);
        var (first, last) = ((PassTheParcelTottle)seats[0].Attached!, (PassTheParcelTottle)seats[3].Attached!);
        game.Finger.Drag(first, to: new Vector2(960, 300), seconds: .5f);
        game.Run(seconds: 2);
        Assert.False(first.IsAttached);
        // The last guest moves from stool 3 to stool 0, whose owner is still on the floor. That
        // leaves stool 3 as the only free one for him.
        game.Finger.Drag(last, onto: seats[0], seconds: .5f);
        game.RunUntil(() => first.AttachPoint == seats[3], within: 6);
        Assert.Equal(last, seats[0].Attached);
    }

    [Fact]
    public void A_tap_makes_the_guest_throw_at_once()
    {
        game.RunUntil(() => IsReady && scene.stoolList.TrueForAll(stool => stool.StoolAttachPoint.Attached != null), within: 25);
        game.Run(seconds: .5f);
        game.Finger.Tap(scene.boombox);
        game.Finger.Tap(Holder!);
        // The tap hurries the music to pitch 1.5 at once; it must be back at 1 within three steps
        // of the landing.
        Assert.Equal(1.5f, Sounds.Bus("Boombox").Pitch);
        game.RunUntil(() => scene.parcel.IsBeingThrown, within: .3f);
        game.RunUntil(() => !scene.parcel.IsBeingThrown, within: 2);
        game.Run(steps: 3);
        Assert.Equal(1, Sounds.Bus("Boombox").Pitch);
    }

    [Fact]
    public void The_gift_comes_twice_although_the_child_grabs_everybody_at_every_stage()
    {
        var gifts = new List<PassTheParcelGift.GiftTypes>();
        for (int round = 0; round < 60 && gifts.Count < 2; round++)
        {
            game.RunUntil(() => IsReady, within: 40);
            // Somebody is carried off his stool, and the parcel is pulled out of the hands.
            game.Finger.Drag(scene.charactersList[round % 4], to: new Vector2(300 + round * 271 % 1300, 250), seconds: .4f);
            if (round % 3 == 1) game.Finger.Drag(scene.parcel, to: new Vector2(960, 600), seconds: .4f);
            // The pause is 0, .4, .8 or 1.2 seconds, so the music starts at different stages of
            // the guests' recovery. If the boombox is not ready by then, the round is given up but
            // still counts towards the 60.
            game.Run(seconds: round % 4 * .4f);
            if (!IsReady) continue;
            game.Finger.Tap(scene.boombox);
            game.RunUntil(() => Holder != null && scene.parcel.IsBeingThrown, within: 40);
            game.Run(seconds: 2);
            game.Finger.Tap(scene.boombox);
            game.Run(seconds: 3.5f);
            // A present may still be there a round later, so one of the same type as the last
            // recorded is not counted again.
            if (game.Scene.FindAll<PassTheParcelGift>().Find(gift => !gift.IsDestroyed) is { } found && gifts.LastOrDefault() != found.GiftType)
                gifts.Add(found.GiftType);
        }
        Assert.Equal(2, gifts.Count);
    }

    [Fact]
    public void Whoever_leaves_in_the_middle_of_a_throw_finds_the_game_ready()
    {
        game.RunUntil(() => IsReady, within: 25);
        game.Finger.Tap(scene.boombox);
        game.RunUntil(() => scene.parcel.IsBeingThrown, within: 15);
        // Leaving while the parcel is in the air must end the throw. After the return the boombox
        // has to be ready at once, with no time run in between.
        scene.HandleTransitionAway();
        game.Run(seconds: 2);
        Assert.False(scene.parcel.IsBeingThrown);
        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        Assert.True(IsReady);
        game.Finger.Tap(scene.boombox);
        game.RunUntil(() => scene.parcel.IsBeingThrown, within: 15);
    }

    [Fact]
    public void A_winner_in_the_childs_hand_stays_there_and_fetches_the_next_parcel_later()
    {
        game.RunUntil(() => IsReady, within: 25);
        // With a single layer left, the next stop of the music unwraps the parcel completely and
        // makes a winner without the earlier rounds.
        scene.parcel.wrappingLayers = 1;
        game.Finger.Tap(scene.boombox);
        game.RunUntil(() => scene.parcel.IsBeingThrown, within: 15);
        game.Finger.Tap(scene.boombox);
        game.RunUntil(() => scene.charactersList.Exists(guest => guest.CurrentState is CelebratingHoldingState), within: 15);
        var winner = scene.charactersList.Find(guest => guest.CurrentState is CelebratingHoldingState)!;
        // By the head, above what it holds.
        game.Finger.Press(Camera.Main.WorldToScreen(winner.HeadTransform.Position + Vector3.UnitY).XY());
        game.Finger.MoveTo(new Vector2(900, 600), seconds: .6f);
        // Six seconds are left for the game to go on around him, yet the winner must still be in
        // the hand. Only after the finger lifts may he go for the new parcel.
        game.Run(seconds: 6);
        Assert.True(winner.IsDragging);
        game.Finger.Lift();
        game.RunUntil(() => Holder == winner, within: 15);
    }

    /// <summary>
    /// Gives -1 when no stool is occupied by the guest.
    /// </summary>
    private int SeatOf(PassTheParcelTottle? guest) => scene.stoolList.FindIndex(stool => stool.StoolAttachPoint.IsOccupiedBy(guest));
}
