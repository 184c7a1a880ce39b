/*
 * Plays the river scene with a simulated finger and checks boarding, sailing, the camera, drifting
 * logs and the way canoes meet obstacles. The constructor opens the scene from a fixed seed and
 * lets three seconds pass, so tests start with empty canoes and the family ashore. The river waits
 * until the fourth seat is taken; tests that need it to flow therefore fill the seats first, by
 * FillSeats or by tapping each of the family. Obstacle tests skip this and use Meet, which moves
 * an obstacle towards a canoe itself.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.CampingAdventure;
using Mabbo.Effects;
using Mabbo.Tottle;
using static Mabbo.CampingAdventure.LazyRiverSceneController.SceneState;

namespace Mabbo.Tests;

public sealed class LazyRiverTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<LazyRiverSet>(seed: 5);
    private readonly LazyRiverSceneController scene;

    public LazyRiverTests()
    {
        scene = game.Find<LazyRiverSceneController>();
        game.Run(seconds: 3);
    }

    public void Dispose() => game.Dispose();

    private LazyRiverCanoe Red => scene.canoes[0];
    private LazyRiverCanoe Teal => scene.canoes[1];
    private MabboTottle[] Family => [scene.zindle, scene.tobble, scene.mummy, scene.daddy];

    [Fact]
    public void Carried_over_the_seats_Daddy_groans_only_where_he_stays()
    {
        int groans = 0;
        // Sounds are observed through the log: a line of kind "sound" that names the groan adds
        // one.
        Log.OnLine += line => groans += line.Kind == "sound" && line.What.Contains("impact_oof") ? 1 : 0;
        game.Finger.Press(scene.daddy);
        foreach (var seat in new[] { Teal.backSeat, Teal.frontSeat, Red.backSeat, Red.frontSeat })
        {
            game.Finger.MoveTo(seat, seconds: .6f);
            game.Run(seconds: .4f);
        }
        // He has rested on each of the four seats for .4 seconds by now. The groan may come only
        // when the finger lifts.
        Assert.Equal(0, groans);
        game.Finger.Lift();
        game.Run(seconds: .5f);
        Assert.Equal(1, groans);
    }

    [Fact]
    public void Whoever_is_let_go_over_somebody_else_gets_a_free_seat()
    {
        // The front seat is filled first, so that Zindle is let go over somebody and has to end up
        // in the back.
        Seat(scene.mummy, Teal.frontSeat);
        // Before her place on the landing stage, where she would be out of sight.
        Teal.Transform.Position += Vector3.UnitX * (scene.zindle.Transform.Position.X - Teal.frontSeat.Transform.Position.X);
        Seat(scene.zindle, Teal.frontSeat);
        Assert.Equal(scene.zindle, Teal.BackPassenger);
        // In a full canoe there is none.
        Seat(scene.tobble, Teal.frontSeat);
        // Both seats of the teal canoe are taken by Mummy and Zindle, so the search must go on to
        // the other canoe.
        Assert.True(Red.IsPassenger(scene.tobble));

        void Seat(MabboTottle tottle, AttachPoint seat)
        {
            game.Finger.Drag(tottle, onto: seat, seconds: .5f);
            game.Run(seconds: 1);
        }
    }

    [Fact]
    public void A_camera_that_is_let_go_over_the_river_lies_before_the_canoes()
    {
        var camera = scene.vodoRiderCamera;
        game.Finger.Drag(camera, to: new Vector2(620, 330), seconds: .8f);
        game.Run(seconds: 2);
        // Somebody may have fished it out by now, which is fine too. Otherwise it must lie at
        // least 1 nearer to the viewer than the red canoe, where the canoe can't cover it.
        Assert.True(camera.IsAttached || camera.Transform.Position.Z < Red.Transform.Position.Z - 1);
    }

    [Fact]
    public void A_photo_lies_on_the_water_beside_the_canoe_in_front()
    {
        var photos = scene.vodoRiderController;
        // One round for each side: with the canoe at 2 the photo must be in the left half of the
        // picture, at -2 in the right half.
        foreach (float side in new[] { 2, -2f })
        {
            Red.Transform.Position = Red.Transform.Position with { X = side };
            photos.TakePhoto(scene.vodoRiderCamera.Transform.Position);
            game.Run(seconds: 1);
            var photo = photos.PhotoEffect.AllInChildren<RenderTexturePhoto>()[0];
            Assert.Equal(side < 0, photo.Rect.ScreenMiddle.X > Screen.Width / 2f);
            game.Run(seconds: 6);
        }
    }

    [Fact]
    public void A_camera_that_flies_to_somebody_who_hops_away_stays_on_the_river()
    {
        // The second tap follows at once, so Zindle hops off while the camera is on its way to
        // her.
        game.Finger.Tap(scene.vodoRiderCamera);
        game.Finger.Tap(scene.zindle);
        game.Run(seconds: 2);
        Assert.True(scene.vodoRiderCamera.Transform.Position.Z < River.BANK - 3);
    }

    [Fact]
    public void A_camera_that_is_laid_on_somebodys_knees_is_taken_in_both_hands()
    {
        var camera = scene.vodoRiderCamera;
        game.Finger.Tap(scene.zindle);
        game.RunUntil(() => scene.zindle.HeldProps.Contains(camera), within: 3);
        // The camera is taken out of her hands first, or the drop on her knees would prove
        // nothing.
        game.Finger.Drag(camera, to: new Vector2(900, 900));
        game.Run(seconds: 3);
        game.Finger.Drag(camera, onto: Red.frontPropPoint, seconds: .5f);
        game.Run(seconds: .5f);
        Assert.Contains(camera, scene.zindle.HeldProps);
    }

    [Fact]
    public void A_log_stays_in_the_hand_while_the_river_runs_on()
    {
        // With logs as the only template, the wait below can't be spoilt by other obstacles coming
        // instead.
        foreach (var spawner in game.Scene.FindAll<LazyRiverObstacleSpawner>()) spawner.obstacles = [LazyRiverLogObstacle.Template];
        // The river runs only with all four aboard, so each of the family is sent to a seat.
        foreach (var tottle in Family)
        {
            game.Finger.Tap(tottle);
            game.Run(seconds: 1);
        }
        LazyRiverLogObstacle? log = null;
        // The condition also stores the log it finds. The range picks one still well to the right,
        // with most of its way before it.
        game.RunUntil(() => (log = game.Scene.FindAll<LazyRiverLogObstacle>().Find(log => log.Transform.Position.X is > 6 and < 12)) != null, within: 40);
        // Nearer to the viewer than all that could push it out of the hand.
        log!.Transform.Position = new(5, 0, -7);
        game.Finger.Press(log);
        game.Finger.MoveTo(new Vector2(1200, 130), seconds: .3f);
        // Long enough for the current to have carried a loose log far along; the held one must
        // still be in the hand.
        game.Run(seconds: 18);
        Assert.True(log.IsDragging);
        // On the river, though the finger points at the hills.
        game.Finger.MoveTo(new Vector2(1850, 700), seconds: .3f);
        Assert.True(log.Transform.Position.Z < River.BANK);
        game.Finger.Lift();
        // Once let go it drifts on and is removed, which shows that holding it hasn't taken it out
        // of the river's care for good.
        game.RunUntil(() => !log.Exists(), within: 20);
    }

    [Fact]
    public void A_hand_that_rests_on_an_empty_canoe_calls_somebody_aboard()
    {
        game.Finger.Press(Red);
        game.Run(seconds: .6f);
        game.Finger.Lift();
        game.RunUntil(() => !Red.IsEmpty, within: 2);
    }

    [Fact]
    public void Whoever_is_tapped_again_and_again_gets_aboard_at_once()
    {
        // The spot is worked out once, so the later taps land where she stood even when she has
        // already left it.
        var spot = Aim.For(scene.zindle);
        for (int i = 0; i < 8; i++) game.Finger.Tap(spot);
        // No time is run between the taps and this check, so the repeated taps themselves must
        // have seated her.
        Assert.True(scene.IsPassenger(scene.zindle));
    }

    [Fact]
    public void The_last_seat_starts_the_river_and_a_finger_on_a_canoe_holds_it()
    {
        game.Finger.Tap(scene.daddy);
        game.RunUntil(() => Red.FrontPassenger == scene.daddy, within: 2);
        // The others are called by taps on canoes; one is carried.
        game.Finger.Tap(Red);
        game.RunUntil(() => !Red.HasSeatAvailable, within: 2);
        game.Finger.Tap(Teal);
        game.RunUntil(() => !Teal.IsEmpty, within: 2);
        // Three are seated here, two in the red canoe and one in the teal. The river must still
        // wait for the fourth.
        Assert.Equal(Waiting, scene.State);
        game.Finger.Press(scene.mummy);
        game.Finger.MoveTo(Teal.backSeat);
        // The finger hasn't lifted yet: reaching the last free seat is enough to set the river
        // going.
        game.RunUntil(() => scene.State == Sailing, within: 2);
        game.Finger.Lift();
        game.Run(seconds: 1);
        Assert.All(Family, tottle => Assert.True(scene.IsPassenger(tottle) && !tottle.IsDraggable));

        game.Finger.Press(Teal);
        // The hold takes effect with a short delay, hence the wait; letting go must set the canoes
        // sailing again within .1 seconds.
        game.Run(seconds: .6f);
        Assert.Equal(IdleOnWater, scene.State);
        game.Finger.Lift();
        game.Run(seconds: .1f);
        Assert.Equal(Sailing, scene.State);
    }

    [Fact]
    public void Whoever_leaves_a_sailing_river_finds_it_waiting_and_sails_on()
    {
        // Two are still in the air when the child leaves.
        FillSeats(wait: .1f);
        scene.HandleTransitionAway();
        game.Run(seconds: 3);
        Assert.False(scene.IsMoving);
        // Those who were still in the air must have landed in their seats, or the return could not
        // go straight on to sailing.
        Assert.All(Family, tottle => Assert.True(scene.IsPassenger(tottle)));
        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        Assert.Equal(Sailing, scene.State);
    }

    [Fact]
    public void The_camera_goes_to_whoever_sits_in_front_and_floats_when_it_falls_into_the_river()
    {
        var camera = scene.vodoRiderCamera;
        FillSeats();
        // Nobody has touched the camera: filling the seats must be enough to bring it to the front
        // passenger.
        game.RunUntil(() => Red.FrontPassenger!.HeldProps.Contains(camera), within: 5);

        game.Finger.Drag(camera, to: new Vector2(960, 60));
        game.Run(seconds: 2);
        float x = camera.Transform.Position.X;
        game.Run(seconds: .5f);
        Assert.Equal(camera.groundLevel, camera.Transform.Position.Y, .01f);
        // A drift of 1.25 in half a second is 2.5 a second towards negative X.
        Assert.Equal(x - 1.25f, camera.Transform.Position.X, .05f);
        // It leaves on the left, and somebody fishes it out on its next round at the latest.
        game.RunUntil(() => camera.Transform.Position.X > x + 3 || camera.IsAttached, within: 12);
    }

    [Theory]
    [InlineData(typeof(LazyRiverLogObstacle), true)]
    [InlineData(typeof(LazyRiverRapidRockObstacle), false)]
    public void A_canoe_that_runs_into_something_gets_out_of_its_way(Type kind, bool spins)
    {
        bool hasSpun = false;
        // Subscribed before the obstacle is made, so that a spin right at the contact is not
        // missed.
        Teal.OnSpin += _ => hasSpun = true;
        var obstacle = Meet(kind);
        game.RunUntil(() => Teal.IsShaking, within: 2);
        game.Run(seconds: 2);
        Assert.Equal(spins, hasSpun);
        Assert.False(Teal.IsShaking || Teal.IsSpinning);
        // The canoe must have moved aside by more than 1.4 in depth and have settled, neither
        // shaking nor spinning.
        Assert.True(MathF.Abs(Teal.Transform.Position.Z - obstacle.Transform.Position.Z) > 1.4f);
        // Evading must not bring it onto the red canoe: it stays more than 1.9 farther from the
        // viewer.
        Assert.True(Teal.Transform.Position.Z - Red.Transform.Position.Z > 1.9f);
    }

    [Fact]
    public void A_canoe_that_is_pushed_back_onto_a_log_evades_it_again()
    {
        var log = Meet(typeof(LazyRiverLogObstacle));
        game.RunUntil(() => Teal.IsShaking, within: 2);
        // For 70 steps the canoe is put back to the log's depth before each step, which undoes its
        // evasion. Once released it must start evading anew instead of taking the matter as
        // settled.
        for (int i = 0; i < 70; i++)
        {
            Teal.Transform.Position = Teal.Transform.Position with { Z = log.Transform.Position.Z };
            game.Run(steps: 1);
        }
        game.Run(seconds: 1.5f);
        Assert.True(MathF.Abs(Teal.Transform.Position.Z - log.Transform.Position.Z) > 1.4f);
    }

    [Fact]
    public void Rapids_shake_a_canoe_only_as_long_as_it_is_in_them()
    {
        var rapids = Meet(typeof(LazyRiverRapidsObstacle));
        game.RunUntil(() => Teal.IsWiggling, within: 2);
        game.Run(seconds: 1);
        // The rapids vanish while the canoe is in them. The wiggle must end, the offset return to
        // exactly zero and the obstacle be forgotten.
        rapids.Transform.Destroy();
        game.Run(seconds: .7f);
        Assert.False(Teal.IsWiggling);
        Assert.Equal(Vector3.Zero, Teal.shakeGroup.LocalPosition);
        Assert.Empty(Teal.UpcomingObstacles);
    }

    /// <summary>Puts something before the bow of the canoe on the right, and lets it drift on.</summary>
    private BaseLazyRiverObstacle Meet(Type kind)
    {
        // The spawner's templates are searched by the type of their sample; First throws if none
        // is of that kind.
        var template = game.Find<LazyRiverObstacleSpawner>().obstacles.First(template => template.Sample.GetType() == kind);
        var obstacle = scene.Create(template, at: Teal.Transform.Position + new Vector3(6.5f, 0, 0));
        // It starts 6.5 to the right of the canoe and moves 3 in 1.5 seconds, so 2 a second,
        // ending 3.5 from the canoe's position if that stays put.
        obstacle.MoveBy(new(-3, 0, 0), seconds: 1.5f, Ease.Linear);
        return obstacle;
    }

    /// <summary>
    /// Each tap on a canoe calls one person, so two on each fill the four seats. A short wait
    /// leaves the last ones in mid-air when it returns.
    /// </summary>
    private void FillSeats(float wait = 1.2f)
    {
        foreach (var canoe in new[] { Red, Red, Teal, Teal })
        {
            game.Finger.Tap(canoe);
            game.Run(seconds: wait);
        }
    }
}
