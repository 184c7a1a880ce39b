/*
 * Checks single situations at the checkout: repeated taps, figures carried off or put down in each
 * other, and where the basket or a dropped grocery comes to rest. The constructor already lets
 * seven seconds pass, so each test starts with the trolley in place. From there a test moves
 * things by finger or calls props directly, runs the game on, and reads positions, holders and the
 * tower's count. Finger goals given as plain numbers are screen points, while the expected places
 * are in world units.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.ShoppingTrip;

namespace Mabbo.Tests.ShoppingTrip;

public sealed class CheckItOutTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<CheckItOutSet>(seed: 1);
    private readonly CheckItOutSceneController scene;

    public CheckItOutTests()
    {
        scene = game.Find<CheckItOutSceneController>();
        game.Run(seconds: 7); // Daddy has come with the trolley
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void However_often_the_trolley_is_tapped_Daddy_takes_out_one_thing_at_a_time()
    {
        int unpacked = 0;
        scene.unpackPropJob.OnPropUnpacked += _ => unpacked++;

        // The five taps come with no Run between them, so the later ones arrive while the first is
        // still being answered. Counting by the event shows how often something was really taken
        // out.
        for (int tap = 0; tap < 5; tap++) game.Finger.Tap(scene.trolley);
        game.Run(seconds: 8);

        Assert.Equal(1, unpacked);
    }

    [Fact]
    public void What_Mummy_has_taken_out_she_scans_and_packs_without_being_called_again()
    {
        game.Finger.Tap(scene.till);
        // One tap must carry both halves: first the job becomes half done, then that state ends
        // and the goods can be thrown, with no further call in between.
        game.RunUntil(() => scene.tillJobs.IsHalfDone, within: 10);
        game.RunUntil(() => !scene.tillJobs.IsHalfDone && scene.throwJob.CanWork, within: 20);
    }

    [Fact]
    public void Carried_away_from_the_belt_Mummy_goes_back_before_she_packs_what_lies_there()
    {
        var (mummy, grocery) = (scene.mummy.fig, scene.groceries.Find(grocery => !grocery.IsAttached)!);
        game.Finger.Drag(mummy, to: Camera.Main.WorldToScreen(new(-9, 1.2f, CheckItOutParent.Lane)).XY(), seconds: 1);
        // The grocery is laid into the throwing area while she is away, so she has work there but
        // stands at the wrong end.
        grocery.DropFrom(scene.throwJob.propArea.Transform);
        game.RunUntil(() => mummy.HasNothingToDo, within: 4);
        game.Finger.Tap(mummy);
        game.RunUntil(() => mummy.HeldProps.Contains(grocery), within: 10);
        // Checked at the moment she holds it: she has to be past the scanner, so she walked back
        // first and did not take it from afar.
        Assert.True(mummy.Transform.Position.X > CheckItOutConveyor.ScannerAt);
        game.RunUntil(() => scene.tobble.fig.HeldProps.Contains(grocery), within: 4);
    }

    /// <summary>
    /// The first case lets him go at once, the second holds him there for 1.5 seconds, so that
    /// Mummy has time to react before he lands.
    /// </summary>
    [Theory]
    [InlineData(.85f, 0)]
    [InlineData(1.3f, 1.5f)]
    public void Put_down_in_Mummy_Daddy_gets_back_to_the_trolley_without_sticking_in_her(float x, float rest)
    {
        var (mummy, daddy) = (scene.mummy.fig, scene.daddy.fig);
        game.Finger.Press(daddy);
        game.Finger.MoveTo(Camera.Main.WorldToScreen(new(x, 1.2f, CheckItOutParent.Lane)).XY(), seconds: .8f);
        game.Run(rest);
        game.Finger.Lift();
        // Total time the two stood closer than .75, added up by the local function over both of
        // its calls.
        float within = 0;
        RunAndLook(seconds: 2);
        game.Finger.Tap(daddy);
        RunAndLook(seconds: 6);
        Assert.True(daddy.Transform.Position.X < CheckItOutConveyor.ScannerAt);
        Assert.True(within < .8f, $"They stood in each other for {within} s");

        void RunAndLook(float seconds)
        {
            // Samples every .1 seconds and adds .1 for each sample that is too close. Passing each
            // other is allowed: five close samples make about .5, which is under the limit of .8.
            for (float end = Time.Now + seconds; Time.Now < end; game.Run(seconds: .1f))
                if (Vector3.Distance(mummy.Transform.Position, daddy.Transform.Position) < .75f) within += .1f;
        }
    }

    [Fact]
    public void Daddy_does_not_put_down_what_a_child_holds_in_his_hand()
    {
        game.Finger.Tap(scene.trolley);
        game.RunUntil(() => scene.daddy.fig.IsHoldingProp, within: 6);
        var grocery = (CheckItOutProp)scene.daddy.fig.HeldProps.First();
        game.Finger.Press(grocery);
        // Found after the press, so it is the hand that still holds the grocery although a finger
        // is on it.
        var hand = scene.daddy.fig.AllInChildren<PropHoldPoint>().First(point => point.IsOccupiedBy(grocery));
        game.Finger.MoveTo(hand, seconds: 3);
        // The finger has not been lifted yet; the grocery must stay in the hand all the while it
        // is held there.
        Assert.True(hand.IsOccupiedBy(grocery));
    }

    [Fact]
    public void A_finger_on_the_bars_of_the_trolley_takes_out_what_lies_behind_them()
    {
        // The drag starts on the trolley and not on a grocery, so the touch has to be passed on to
        // something inside it.
        game.Finger.Drag(scene.trolley, onto: scene.basket, seconds: .8f);
        game.Run(seconds: 1);
        Assert.Equal(1, scene.wobblingTower.Count);
    }

    [Fact]
    public void What_is_let_go_high_above_the_basket_ends_in_it()
    {
        game.Finger.Drag(scene.trolley, to: new(1560, 800), seconds: .8f);
        game.Run(seconds: 1);
        Assert.Equal(1, scene.wobblingTower.Count);
    }

    /// <summary>
    /// The first three goals are refused and the basket returns to about 5; only the last one has
    /// room, and there it stays near -2.6.
    /// </summary>
    [Theory]
    [InlineData(1915, 5)] // half outside the picture
    [InlineData(1330, 5)] // Tobble stands there
    [InlineData(1000, 5)] // a tower would hide Mummy
    [InlineData(640, -2.6f)]
    public void The_basket_stays_where_it_has_room_and_else_hops_home(float fingerX, float basketX)
    {
        game.Finger.Drag(scene.basket, to: new(fingerX, 250), seconds: .8f);
        game.Run(seconds: 2);
        Assert.Equal(basketX, scene.basket.Transform.Position.X, tolerance: .3f);
    }

    [Fact]
    public void The_basket_keeps_free_the_place_of_a_child_who_has_been_carried_off()
    {
        // Tobble is taken away first, so his place looks free when the basket arrives; it must be
        // refused all the same.
        game.Finger.Drag(scene.tobble.fig, to: new(500, 350), seconds: .5f);
        game.Finger.Drag(scene.basket, to: new(1370, 260), seconds: .6f);
        game.Run(seconds: 2);
        Assert.Equal(5, scene.basket.Transform.Position.X, tolerance: .3f);
    }

    [Fact]
    public void A_child_put_into_the_basket_climbs_out_of_it()
    {
        game.Finger.Drag(scene.tobble.fig, to: new(1550, 460), seconds: .6f);
        game.Run(seconds: 6);
        Assert.True(scene.basket.Transform.Position.X - scene.tobble.fig.Transform.Position.X > 1);
    }

    [Fact]
    public void What_a_child_has_dropped_at_its_place_hops_before_its_feet()
    {
        var melon = scene.groceries.Find(grocery => grocery.Name == "Melon")!;
        melon.DropFrom(scene.tobble.fig.Transform);
        game.Run(seconds: 2);
        // Both his actual place and the place where he is seen must be clear, since the two can
        // differ.
        Assert.False(melon.LiesAt(scene.tobble.fig.Transform.Position, within: 1));
        Assert.False(melon.LiesAt(scene.tobble.fig.SeenPlace, within: 1));
    }

    [Fact]
    public void What_somebody_picks_up_while_it_hops_aside_stays_in_his_hand()
    {
        var (melon, zindle) = (scene.groceries.Find(grocery => grocery.Name == "Melon")!, scene.zindle.fig);
        melon.DropFrom(zindle.Transform);
        // The hop has begun but no time has passed when she takes the melon. Were the hop to go
        // on, it would pull the melon out of her hand, so the distance to its parent must stay
        // near zero.
        melon.HopTo(zindle.Transform.Position - 2 * Vector3.UnitZ);
        Assert.True(zindle.TryPickUp(melon));
        game.Run(seconds: 1);
        Assert.Equal(0, melon.Transform.LocalPosition.Length(), tolerance: .1f);
    }
}
