/*
 * Plays the scene in which patients are searched inside a machine, with a viewfinder that the
 * child moves over hidden items. Most tests call Enter first, which brings the first patient into
 * the machine and waits until the viewfinder has an item to look for; they then drag, tap or wait
 * and watch CurrentItem, OnItemRevealed or the patient at the door. Two tests follow the doctor
 * instead, who has to be out of the picture while one sees inside. Waits are written as conditions
 * with a limit in seconds, so that a test does not depend on how long an animation takes.
 */
using System.Numerics;
using Diorama;
using Mabbo.Tottle.States;
using Mabbo.ZindlesHealthCheck;

namespace Mabbo.Tests.ZindlesHealthCheck;

public sealed class WhatsInsideTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<WhatsInsideSet>();
    private readonly WhatsInsideSceneController scene;
    private readonly WhatsInsideViewFinder finder;

    public WhatsInsideTests()
    {
        scene = game.Find<WhatsInsideSceneController>();
        finder = scene.viewFinder;
    }

    public void Dispose() => game.Dispose();

    private WhatsInsideTottle First => scene.patients[0];

    /// <summary>
    /// The tap counts on the patient already waving, hence the first wait. Afterwards the
    /// viewfinder must be active and have an item, and another .6 seconds pass before the test goes
    /// on.
    /// </summary>
    private void Enter()
    {
        game.RunUntil(() => First.CurrentState is WavingState, within: 10);
        game.Finger.Tap(First);
        game.RunUntil(() => finder.Transform.IsActive && finder.CurrentItem != null, within: 10);
        game.Run(seconds: .6f);
    }

    [Fact]
    public void What_the_viewfinder_holds_is_found_and_the_next_patient_comes_by_himself()
    {
        int found = 0;
        finder.OnItemRevealed += () => found++;
        Enter();
        game.Run(seconds: 1);
        // With no finger on the viewfinder nothing may be found, so the one find below is owed to
        // the drag.
        Assert.Equal(0, found);

        game.Finger.Drag(finder, onto: finder.CurrentItem!);
        game.RunUntil(() => found == 1, within: 3);
        game.RunUntil(() => scene.door.CurrentTottle == scene.patients[1] && finder.CurrentItem != null, within: 30);
        // The first patient may either be switched off or have gone to the left of x 0; both count
        // as having left.
        Assert.False(First.Transform.IsActive && First.Transform.Position.X > 0);
    }

    [Fact]
    public void Whoever_is_put_into_the_machine_again_on_the_way_out_is_searched_again()
    {
        Enter();
        game.Finger.Drag(finder, onto: finder.CurrentItem!);
        // Once he is no longer attached he is on his way out. He is dragged back only after he
        // walks, since the test is about catching him then.
        game.RunUntil(() => !First.IsAttached, within: 20);
        game.Run(seconds: .5f);
        game.Finger.Tap(scene.door);
        game.RunUntil(() => First.CurrentState is AbstractWalkingState, within: 10);
        game.Finger.Drag(First, onto: scene.door.tottleAttachPoint);
        game.RunUntil(() => finder.Transform.IsActive && finder.CurrentItem != null, within: 4);
        // Four seconds more show that he stays the current patient and is not passed over for the
        // next one.
        game.Run(seconds: 4);
        Assert.Same(First, scene.door.CurrentTottle);
    }

    [Fact]
    public void A_finger_that_wipes_over_the_patient_takes_the_viewfinder_along()
    {
        Enter();
        // The press lands on the tappable area and not on the viewfinder itself, which has to
        // follow the finger to the item. There is no lift; the item must be found while the finger
        // is still down.
        game.Finger.Press(finder.xrayTappableArea);
        game.Finger.MoveTo(finder.CurrentItem!, seconds: 1);
        game.RunUntil(() => finder.CurrentItem == null, within: 6);
    }

    [Fact]
    public void A_viewfinder_that_swells_to_invite_the_child_finds_nothing_by_itself()
    {
        Enter();
        var item = finder.CurrentItem!;
        finder.PulsateOutline();
        // The item is put right under the viewfinder after the pulse has begun, the place where a
        // drag would find it. That it is still the current item shows that swelling alone reveals
        // nothing.
        item.Transform.Position = finder.Transform.Position;
        game.Run(seconds: 1.4f);
        Assert.Equal(item, finder.CurrentItem);
    }

    [Fact]
    public void A_tap_on_the_viewfinder_leads_it_from_hiding_place_to_hiding_place()
    {
        int found = 0;
        finder.OnItemRevealed += () => found++;
        Enter();
        // Four taps are the most it may take. The loop ends with the first find, and the count
        // must then be exactly 1.
        for (int i = 0; i < 4 && found == 0; i++)
        {
            game.Finger.Tap(finder);
            game.Run(seconds: 1.6f);
        }
        Assert.Equal(1, found);
    }

    /// <summary>The child goes on to the next scene while somebody is searched, and comes back.</summary>
    [Fact]
    public void A_search_goes_on_after_a_visit_elsewhere()
    {
        Enter();
        var item = finder.CurrentItem;
        scene.HandleTransitionAway();
        game.Run(seconds: 2);
        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        game.Run(seconds: 2);
        // The same object is asked for, not merely an equal one: the search must go on with the
        // item it had before. The drag afterwards shows that it can still be found.
        Assert.Same(item, finder.CurrentItem);
        game.Finger.Drag(finder, onto: item!);
        game.RunUntil(() => finder.CurrentItem == null, within: 4);
    }

    [Fact]
    public void The_doctor_leaves_the_picture_of_whoever_is_inside_however_often_he_is_tapped()
    {
        var doctor = scene.doctorGorrel;
        game.RunUntil(() => doctor.IsIdle, within: 8);
        game.Finger.Drag(doctor, onto: scene.doorJumpTransform);
        // The taps come .6 seconds apart, so they meet him while he is still on his way and could
        // hold him up each time. He must nevertheless be idle within half a unit of his standing
        // spot in the end.
        for (int i = 0; i < 4; i++)
        {
            game.Run(seconds: .6f);
            game.Finger.Tap(doctor);
        }
        game.RunUntil(() => doctor.IsIdle && Vector3.Distance(doctor.Transform.Position, doctor.standingSpot.Position) < .5f, within: 15);
    }

    [Fact]
    public void The_doctor_let_go_before_the_machine_is_out_of_the_picture_before_one_sees_inside()
    {
        var doctor = scene.doctorGorrel;
        game.RunUntil(() => First.CurrentState is WavingState && doctor.IsIdle, within: 10);
        game.Finger.Press(doctor);
        game.Finger.MoveTo(scene.door, seconds: .5f);
        // The patient is sent into the machine from the code, because the finger is busy holding
        // the doctor before it.
        First.JumpToAttachPoint(scene.door.tottleAttachPoint, .5f, Utils.JumpCurve);
        game.RunUntil(() => scene.door.CurrentTottle == First, within: 3);
        game.Run(seconds: .8f);
        // The doctor must still be held up here, otherwise letting go below would test nothing.
        Assert.True(doctor.IsInAir);
        game.Finger.Lift();
        game.RunUntil(() => finder.Transform.IsActive, within: 3);
        // As soon as the viewfinder shows, the doctor must be farther to the left of the door than
        // SeenInXRay.Far, and no longer in the air.
        Assert.True(scene.door.Transform.Position.X - doctor.Transform.Position.X > SeenInXRay.Far);
        Assert.False(doctor.animator.IsInAir);
        game.RunUntil(() => doctor.IsIdle && Vector3.Distance(doctor.Transform.Position, doctor.standingSpot.Position) < .5f, within: 8);
    }

    [Fact]
    public void Two_who_make_way_for_whoever_is_inside_do_not_hop_for_ever()
    {
        Enter();
        var others = scene.patients.Skip(1).Take(2).ToList();
        foreach (var other in others)
        {
            other.Transform.Active = true;
            // Both get the very same place before the machine, so they have to make way for each
            // other as well as for the one inside.
            other.Transform.Position = scene.door.Transform.Position + new Vector3(-4, 0, -5.4f);
        }
        game.Run(seconds: 2);
        // After two seconds to sort themselves out, they are looked at every tenth of a second for
        // six seconds, and neither may be jumping.
        for (int i = 0; i < 60; i++)
        {
            game.Run(seconds: .1f);
            Assert.DoesNotContain(others, other => other.CurrentState is JumpingState);
        }
    }

    [Fact]
    public void The_viewfinder_stays_on_the_screen_of_the_machine()
    {
        // An Area is given by its corner and its size. The panel spans 100 to 500 and 100 to 400,
        // and half a lens is 50, so the centre may lie between 150 and 450 across and 150 and 350
        // up: (0, 900) becomes (150, 350), and the 7 is left as it is.
        Area panel = new(new(100, 100), new(400, 300)), lens = new(default, new(100, 100));
        Assert.Equal(new(150, 350, 7), WhatsInsideViewFinder.ClampScreenCenterToPanel(new(0, 900, 7), panel, lens));
        // Here the two are exchanged: a lens larger than the panel cannot fit, and the point comes
        // back unchanged.
        Assert.Equal(new(0, 900, 7), WhatsInsideViewFinder.ClampScreenCenterToPanel(new(0, 900, 7), lens, panel));
        // Touching edges count as inside, since 100 + 400 is just the panel's right edge; one unit
        // too far left, at 99, does not.
        Assert.True(WhatsInsideViewFinder.RectContainsRect(panel, new(new(100, 100), new(400, 10))));
        Assert.False(WhatsInsideViewFinder.RectContainsRect(panel, new(new(99, 100), new(10, 10))));
    }
}
