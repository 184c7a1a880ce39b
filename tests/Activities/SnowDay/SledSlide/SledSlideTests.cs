/*
 * Plays the sled scene through simulated finger input and checks what state the sled, the friends,
 * the hill and the music end up in. xUnit builds a new instance for each test case, so each begins
 * with its own game and disposes of it afterwards. Game time advances through the calls on the
 * game, and the tests alternate between a gesture, a wait with a time limit and an assertion.
 * Tests that need a sled already under way go through SetOut, which expects the sled to be
 * waiting.
 */
using System.Numerics;
using Diorama;
using Mabbo.SnowDay;
using static Mabbo.SnowDay.SledAndSlideSled;

namespace Mabbo.Tests;

public sealed class SledSlideTests : IDisposable
{
    /// <summary>
    /// The fixed seed gives each test case the same starting point for chance, so a failure can be
    /// repeated.
    /// </summary>
    private readonly TestGame game = TestGame.Open<SledSlideSet>(seed: 7);
    private readonly SledAndSlideSled sled;
    private readonly SledAndSlideSlopeController run;
    private readonly List<SledAndSlideTottle> friends;

    public SledSlideTests()
    {
        sled = game.Find<SledAndSlideSled>();
        run = game.Find<SledAndSlideSlopeController>();
        friends = game.Find<SledAndSlideSceneController>().tottles;
        game.Run(seconds: 4);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Taps_alone_bring_somebody_down_the_hill_and_back_to_the_others_again_and_again()
    {
        // The second round shows that the first ride left behind a complete hill and a sled that
        // can set out again.
        for (int ride = 0; ride < 2; ride++)
        {
            CheckHill();
            SetOut();
            game.RunUntil(() => sled.IsWaiting && sled.IsAvailable, within: 60);
            game.Run(seconds: 6);

            Assert.All(friends, friend => Assert.True(friend is { IsAttached: true, IsTouchable: true, IsDraggable: true }, friend.Name));
            // The level ground must be back at height zero, or the scene would sink a little
            // further with each ride.
            Assert.Equal(0, run.FirstSlope.Transform.Position.Y, tolerance: .1f);
        }
    }

    [Theory]
    [InlineData(.25f), InlineData(1.2f)]
    public void A_push_sends_the_sled_off_too(float seconds)
    {
        game.Finger.Tap(friends[0]);
        game.RunUntil(() => !sled.IsAvailable, within: 3);
        // The push comes only after the tap has made the sled unavailable and another half second
        // has passed.
        game.Run(seconds: .5f);
        game.Finger.Drag(sled, to: new Vector2(1400, 250), seconds);
        game.RunUntil(() => sled.CurrentSlope is not SledAndSlideSlope_Flat, within: 3);
        Assert.Equal(SledStates.Sledding, sled.SledState);
        game.RunUntil(() => sled.SledState == SledStates.EndSequence, within: 60);
    }

    [Fact]
    public void A_sled_that_is_pulled_back_up_the_hill_still_arrives()
    {
        SetOut();
        game.Finger.Press(sled);
        game.Finger.MoveTo(new Vector2(100, 900), seconds: 1);
        // The finger stays down for these five seconds, so the sled is held back during the ride
        // and not just tugged once.
        game.Run(seconds: 5);
        game.Finger.Lift();

        game.RunUntil(() => sled.SledState == SledStates.EndSequence, within: 60);
    }

    [Fact]
    public void A_stunt_that_ends_during_the_great_jump_does_not_end_the_jump()
    {
        SetOut();
        game.RunUntil(() => sled.SledState == SledStates.EndSequence, within: 60);
        // The stunt lasts half a second and the wait is two, so its closing call to EnableSled is
        // due well before the state is checked.
        sled.TriggerRampJumpAnimation(jumpPower: 1, duration: .5f, slopeAngle: 20, sled.EnableSled);
        game.Run(seconds: 2);

        Assert.Equal(SledStates.EndSequence, sled.SledState);
        game.RunUntil(() => sled.IsWaiting && sled.IsAvailable, within: 20);
    }

    [Fact]
    public void After_the_great_jump_the_sled_glides_home_on_the_snow()
    {
        SetOut();
        game.RunUntil(() => sled.SledState == SledStates.StartSeqeunce, within: 60);
        while (!sled.IsWaiting)
        {
            // Height is sampled every quarter second, beginning with the moment the state changes,
            // so a sled that floats or sinks on the way is caught and not only one that stops at
            // the wrong height.
            Assert.Equal(run.FirstSlope.waitingPosition.Position.Y, sled.Transform.Position.Y, tolerance: .1f);
            game.Run(seconds: .25f);
        }
    }

    [Fact]
    public void The_song_of_the_ride_gives_way_to_the_fanfare_and_comes_back_with_the_next_ride()
    {
        SetOut();
        Assert.True(Sounds.IsPlaying("mus_sno_whoosh_sledslide"));
        game.RunUntil(() => sled.SledState == SledStates.EndSequence, within: 60);
        game.Run(seconds: 1);
        Assert.False(Sounds.IsPlaying("mus_sno_whoosh_sledslide"));
        Assert.True(Sounds.IsPlaying("mus_sno_whoosh_sledslide_outro"));

        game.RunUntil(() => sled.IsWaiting && sled.IsAvailable, within: 20);
        game.Run(seconds: 4);
        SetOut();
        Assert.True(Sounds.IsPlaying("mus_sno_whoosh_sledslide"));
    }

    [Fact]
    public void Whoever_is_let_go_beyond_the_level_ground_lands_on_it_and_not_in_the_air()
    {
        game.Finger.Drag(friends[0], to: new Vector2(1700, 250), seconds: .5f);
        game.Run(seconds: 4);

        var end = run.FirstSlope.EndPoint;
        // The dot product is the distance past the end point along its forward direction. With the
        // end at x = 10 facing +x, a friend at x = 9 gives -1 and passes, while one at 10.5 gives
        // 0.5 and fails.
        Assert.True(Vector3.Dot(friends[0].Transform.Position - end.Position, end.Forward) <= 0);
    }

    [Fact]
    public void Whoever_was_put_down_beside_his_place_is_not_left_behind_when_the_sled_sets_off()
    {
        var driver = friends.Find(friend => friend.TottleName == WhosThatTottle.Lomira)!;
        game.Finger.Tap(driver);
        game.RunUntil(() => sled.Driver == driver, within: 3);
        foreach (var friend in friends.Where(friend => friend != driver)) game.Finger.Drag(friend, to: Aim.At(friend.Transform) + new Vector2(40, 0), seconds: .3f);
        game.Run(seconds: 2);
        // Only the driver may still be attached here; otherwise the final check would pass without
        // anybody having been fetched back.
        Assert.Single(friends, friend => friend.IsAttached);
        game.Finger.Tap(driver);
        game.Run(seconds: 1);

        Assert.All(friends, friend => Assert.True(friend.IsAttached, friend.Name));
    }

    [Fact]
    public void Whoever_comes_home_as_a_snowman_shakes_off_the_snow_and_can_ride_again()
    {
        SetOut();
        var driver = sled.Driver!;
        driver.StartSnowmanEffect();
        game.RunUntil(() => sled.IsWaiting && sled.IsAvailable, within: 60);
        // Being touchable is awaited separately, since the sled can be ready before the driver has
        // shaken off the snow.
        game.RunUntil(() => driver.IsTouchable, within: 8);

        Assert.False(driver.IsSnowmanEnabled);
        Assert.All(driver.snowmanObjects, piece => Assert.False(piece.Active));
        game.Finger.Tap(driver);
        game.RunUntil(() => sled.Driver == driver, within: 3);
    }

    private void SetOut()
    {
        game.Finger.Tap(sled);
        game.RunUntil(() => sled.Driver != null, within: 3);
        game.Run(seconds: .5f);
        game.Finger.Tap(sled.Driver!);
        // No time passes between the tap and this check, so the tap itself must start the ride.
        // Callers get the sled back one second into it.
        Assert.Equal(SledStates.Sledding, sled.SledState);
        game.Run(seconds: 1);
    }

    /// <summary>After the level ground: by turns something to run into and a plain slope, without a gap.</summary>
    private void CheckHill()
    {
        // Pieces ahead of the level ground are dropped, so index 0 is the level ground itself and
        // the pattern starts at index 1.
        var pieces = run.ActiveSlopes.SkipWhile(piece => piece != run.FirstSlope).ToList();
        Assert.All(pieces.Zip(pieces.Skip(1)),
            pair => Assert.True(Vector3.Distance(pair.First.EndPoint.Position, pair.Second.StartPoint.Position) < .02f, pair.Second.Name));
        var isPlain = pieces.Skip(1).Take(14).Select(piece => piece.SlopeType is SlopeTypes.Basic or SlopeTypes.Basic_Steep);
        // Even i means an obstacle and odd i a plain slope: i = 0 is pieces[1], an obstacle, and i
        // = 13 is pieces[14], a plain one. A hill with fewer than 15 pieces fails here, before
        // pieces[14] is read.
        Assert.Equal(Enumerable.Range(0, 14).Select(i => i % 2 == 1), isPlain);
        // The pattern accepts either plain type, but this last piece must be the ordinary one and
        // not the steep one.
        Assert.Equal(SlopeTypes.Basic, pieces[14].SlopeType);
    }
}
