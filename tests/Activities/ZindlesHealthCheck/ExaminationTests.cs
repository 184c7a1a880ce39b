/*
 * Runs the examination room with doctor, parent and child, and checks who goes where, who yields
 * to whom and how the props, scales, charts and medicine respond. xUnit makes a new instance for
 * each test case, so the constructor opens a seeded game and waits until both patients have taken
 * their places and all three are idle. Tests then either use the scripted finger, which goes
 * through touch handling, or call methods and set positions directly to reach a situation quickly.
 * After that they let game time pass, mostly with RunUntil and a limit in seconds, and look at
 * states, attach points and positions.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Input;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.Tottle.States;
using Mabbo.Touchables;
using Mabbo.ZindlesHealthCheck;

namespace Mabbo.Tests.ZindlesHealthCheck;

public sealed class ExaminationTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<ExaminationSet>(seed: 3);
    private readonly LetsTakeALookSceneController scene;
    private readonly DrGorrelTottle doctor;
    private readonly PatientTottle parent;
    private readonly ChildPatientTottle child;
    private readonly AuscultationController checkup;

    public ExaminationTests()
    {
        scene = game.Find<LetsTakeALookSceneController>();
        (doctor, checkup) = (scene.drGorrelTottle, scene.auscultationController);
        // Both places must be filled before they are read, and the casts that follow rely on the
        // parent taking the sea place and the child the lounge.
        game.RunUntil(() => scene.seaAttachPoint.Attached != null && scene.loungeAttachPoint.Attached != null, within: 20);
        (parent, child) = ((PatientTottle)scene.seaAttachPoint.Attached!, (ChildPatientTottle)scene.loungeAttachPoint.Attached!);
        // Sitting is not enough: a test that taps at once needs all three idle, or the tap would
        // meet somebody still busy with arriving.
        game.RunUntil(() => parent.IsIdle && child.IsIdle && doctor.IsIdle, within: 5);
    }

    /// <summary>
    /// The one \"Seat\" apart from the parent's. Single throws unless exactly one is left, so
    /// another chair of that name in the set would break the tests that use this.
    /// </summary>
    private AttachPoint FreeChair => scene.Scene.FindAll<AttachPoint>().Single(place => place.Name == "Seat" && place != scene.seaAttachPoint);

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_doctor_listens_until_the_heart_has_beaten_long_enough_and_all_rejoice()
    {
        Assert.Contains(child.toyProp, child.HeldProps);
        game.Finger.Tap(doctor);
        // Both conditions are needed, as the checkup and the doctor's state are kept by different
        // objects.
        game.RunUntil(() => checkup.IsPerforming && doctor.CurrentState is AuscultationState, within: 12);
        Assert.True(Sounds.IsPlaying(child.AudioID));
        game.RunUntil(() => scene.heartBeat.IsTouchable, within: 2);
        // Whoever goes on tapping the heart cannot make it stay.
        for (int i = 0; i < 40 && checkup.IsPerforming; i++)
        {
            if (scene.heartBeat.IsTouchable) game.Finger.Tap(scene.heartBeat);
            game.Run(seconds: .15f);
        }
        Assert.False(checkup.IsPerforming || Sounds.IsPlaying(child.AudioID));
        game.RunUntil(() => doctor.CurrentState is CelebratingState, within: 5);
        game.Run(seconds: 1);
        // The heart has shrunk to nothing once the check is over.
        Assert.Equal(0, scene.heartBeat.Transform.LocalScale.X, tolerance: .01f);
    }

    [Fact]
    public void A_stethoscope_let_go_at_once_over_somebody_calls_the_doctor()
    {
        // The drag lasts just .2 seconds, so the stethoscope is let go almost as soon as it is
        // picked up and must still count as dropped on the child.
        game.Finger.Drag(scene.stethoscopeProp, onto: child, seconds: .2f);
        game.RunUntil(() => checkup.IsPerforming, within: 12);
    }

    [Fact]
    public void A_teddy_on_the_scales_makes_room_for_its_child_and_comes_along()
    {
        game.Finger.Drag(child.toyProp, onto: scene.scaleAttachPoint);
        Assert.True(scene.scaleAttachPoint.IsOccupiedBy(child.toyProp));
        // The teddy still occupies the scales here. The child must take the place from it at once,
        // and gets the toy back into its hands a little later.
        game.Finger.Drag(child, onto: scene.scaleAttachPoint);
        Assert.True(scene.scaleAttachPoint.IsOccupiedBy(child));
        game.RunUntil(() => child.HeldProps.Contains(child.toyProp), within: 6);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_takes_one_of_the_two_away_ends_the_check(bool takesDoctor)
    {
        game.Finger.Tap(doctor);
        game.RunUntil(() => checkup.IsPerforming && doctor.CurrentState is AuscultationState, within: 12);
        MabboTottle taken = takesDoctor ? doctor : child;
        // Press and move without lifting keep the tottle in the air, so the dragging state and the
        // end of the checkup are checked before the finger lets go.
        game.Finger.Press(taken);
        game.Finger.MoveTo(Aim.At(taken) + new Vector2(0, 260));
        Assert.True(taken.IsDragging && taken.CurrentState is DraggingState);
        Assert.False(checkup.IsPerforming);
        game.Finger.Lift();
        // The doctor frets in both cases, whether he or the child was taken.
        game.RunUntil(() => doctor.CurrentState is FrettingState, within: 8);
    }

    [Fact]
    public void A_doctor_who_is_tapped_on_his_way_shows_the_child_his_face_and_then_goes_on()
    {
        game.Finger.Tap(doctor);
        // Waits for a moment when he walks with his face away from the camera; otherwise the turn
        // expected after the next tap would prove nothing.
        game.RunUntil(() => doctor.CurrentState is SeekState && !TurnToObjectState.IsFacing(Camera.Main, doctor), within: 8);
        game.Finger.Tap(doctor);
        game.RunUntil(() => doctor.CurrentState is AbstractJoyState && TurnToObjectState.IsFacing(Camera.Main, doctor), within: 1);
        // The joy is only an interruption: the errand from the first tap must still end in
        // listening.
        game.RunUntil(() => doctor.CurrentState is AuscultationState, within: 12);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_doctor_who_is_called_on_his_way_does_first_what_he_came_for(bool isForMedicine)
    {
        var medicine = game.Find<MedicineBottleAdjustedBaseProp>();
        // The attach point lies below the object that takes touches, so the tap goes to the
        // touchable found among its parents.
        game.Finger.Tap(isForMedicine ? medicine : scene.scaleAttachPoint.InParents<AbstractTouchable>()!);
        game.RunUntil(() => doctor.CurrentState is SeekState, within: 2);
        game.Finger.Tap(doctor);
        // The second call comes while he is walking. He must first hold the medicine or stand on
        // the scales, beyond X = 3, and only then go to listen.
        game.RunUntil(() => isForMedicine ? doctor.HeldProps.Contains(medicine) : scene.scaleAttachPoint.IsOccupiedBy(doctor), within: 6);
        Assert.True(doctor.Transform.Position.X > 3);
        game.RunUntil(() => doctor.CurrentState is AuscultationState, within: 12);
    }

    [Fact]
    public void Nobody_is_called_away_from_an_examination()
    {
        game.Finger.Tap(doctor);
        game.RunUntil(() => doctor.CurrentState is AuscultationState, within: 12);
        // The scales call for somebody while doctor and child are busy with each other, so the
        // parent has to come and the child keeps its place.
        game.Finger.Tap(scene.scaleAttachPoint.InParents<AbstractTouchable>()!);
        game.RunUntil(() => scene.scaleAttachPoint.IsOccupiedBy(parent), within: 12);
        Assert.True(scene.loungeAttachPoint.IsOccupiedBy(child));
    }

    [Fact]
    public void Whoever_goes_to_the_scales_walks_around_a_doctor_who_has_no_time_to_make_room()
    {
        child.Detach();
        // Child and doctor are placed by hand so that he stands in the way to the scales.
        child.Transform.Position = new(.05f, 0, 1.75f);
        doctor.Transform.Position = new(1.7f, 0, .6f);
        var scales = scene.scaleAttachPoint.InParents<BaseSeekTapAction>()!;
        // Called directly with the child's own component, so that it is the child who goes and no
        // choice among the three is involved.
        scales.PerformTapAction(scales.Get<LetsTakeALookTapPlayObject>()!, child.Get<LetsTakeALookTapPlayTottle>()!);
        game.RunUntil(() =>
        {
            // Fretting is renewed whenever he falls idle, which keeps him too busy to step aside.
            // The condition also checks the distance each time it is asked, and only while the
            // child is walking.
            if (doctor.IsIdle) doctor.Fret();
            Assert.True(child.CurrentState is not SeekState || Vector3.Distance(child.Transform.Position, doctor.Transform.Position) > .8f);
            return scene.scaleAttachPoint.IsOccupiedBy(child);
        }, within: 5);
    }

    [Fact]
    public void A_doctor_who_was_carried_off_comes_back_to_listen()
    {
        child.Detach();
        game.Finger.Tap(doctor);
        game.RunUntil(() => doctor.CurrentState is TurnToObjectState, within: 8);
        // He is picked up while turning to his patient and dropped far off. He must find his way
        // back and end within 4 units of the lounge.
        game.Finger.Drag(doctor, to: new Vector2(1700, 200));
        game.RunUntil(() => doctor.CurrentState is AuscultationState, within: 15);
        Assert.InRange(Vector3.Distance(doctor.Transform.Position, scene.loungeAttachPoint.Transform.Position), 0, 4);
    }

    [Fact]
    public void Whoever_is_on_his_way_does_not_stop_to_marvel_at_the_scales()
    {
        child.Detach();
        // Detaching the child has freed the lounge, which gives the parent somewhere to walk to.
        // The doctor gets onto the scales only once that walk has begun.
        parent.GoTo(scene.loungeAttachPoint, doRun: false);
        game.RunUntil(() => parent.CurrentState is SeekState, within: 5);
        doctor.AttachToPoint(scene.scaleAttachPoint);
        game.RunUntil(() => parent.AttachPoint == scene.loungeAttachPoint, within: 12);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_marvels_hidden_behind_whoever_is_weighed(bool isSteppingAside)
    {
        child.Detach();
        child.Transform.Position = new(3.1f, 0, .3f);
        // Covers both ways of being in the wrong place: already walking aside towards X = 5.5, or
        // simply standing at 3.1. After 2 seconds the child must be where it can be seen.
        child.TrySetState(isSteppingAside ? new StepAsideState(new(5.5f, 0, .3f)) : new IdleState());
        doctor.AttachToPoint(scene.scaleAttachPoint);
        game.Run(seconds: 2);
        Assert.True(child.Get<TottleManners>()!.IsSeenAt(child.Transform.Position));
    }

    [Fact]
    public void Whoever_stops_before_the_medicine_cupboard_steps_aside()
    {
        parent.Detach();
        // X = 5.2 is before the cupboard. Left alone for 4 seconds, the parent must have moved to
        // below X = 4 of his own accord.
        parent.Transform.Position = new(5.2f, 0, .3f);
        game.Run(seconds: 4);
        Assert.True(parent.IsIdle && parent.Get<TottleManners>()!.IsSeenAt(parent.Transform.Position));
        Assert.True(parent.Transform.Position.X < 4);
    }

    [Fact]
    public void A_chair_to_which_somebody_is_on_his_way_calls_nobody_else()
    {
        child.GoTo(FreeChair, doRun: false);
        game.RunUntil(() => child.CurrentState is SeekState, within: 3);
        // Taken after the child has set out and before the tap. The exact comparison at the end
        // fails if the doctor has moved even a little.
        var place = doctor.Transform.Position;
        game.Finger.Tap(FreeChair.InParents<AbstractTouchable>()!);
        game.RunUntil(() => FreeChair.IsOccupiedBy(child), within: 8);
        Assert.Equal(place, doctor.Transform.Position);
    }

    [Fact]
    public void Whoever_finds_the_scales_taken_does_not_stop_before_the_patient()
    {
        parent.Detach();
        parent.Transform.Position = new(-3, 0, .9f);
        var scales = scene.scaleAttachPoint.InParents<BaseSeekTapAction>()!;
        scales.PerformTapAction(scales.Get<LetsTakeALookTapPlayObject>()!, parent.Get<LetsTakeALookTapPlayTottle>()!);
        // Lets the parent come from X = -3 nearly to the middle before the teddy takes the scales,
        // so he learns of it on the way and must turn aside within .3 seconds.
        game.RunUntil(() => parent.Transform.Position.X > -.3f, within: 4);
        child.toyProp.AttachToPoint(scene.scaleAttachPoint);
        game.RunUntil(() => parent.CurrentState is StepAsideState, within: .3f);
    }

    [Fact]
    public void Whoever_rejoices_with_the_patient_does_not_do_so_before_him()
    {
        scene.heartBeat.PlayHeartbeatAnimation(child);
        // The heart beats a moment longer.
        game.Run(seconds: 7.3f);
        // Moved only now, shortly before the rejoicing, so that he has to find a visible place
        // before he celebrates.
        doctor.Transform.Position = new(-.2f, 0, .2f);
        game.RunUntil(() => doctor.CurrentState is CelebratingState, within: 6);
        Assert.True(doctor.Get<TottleManners>()!.IsSeenAt(doctor.Transform.Position));
    }

    [Fact]
    public void The_scales_show_everybody_with_all_he_holds()
    {
        var scales = scene.scaleAttachPoint;
        parent.Detach();
        parent.AttachToPoint(scales);
        game.Run(seconds: 1);
        // The parent alone turns the needle to 90 degrees; the later readings are measured against
        // this.
        Assert.Equal(90, scales.needleTransform.LocalEulerAngles.Z, tolerance: .5f);
        game.RunUntil(() => doctor.CurrentState is IdleState && parent.IsIdle, within: 5);

        game.Finger.Tap(parent);
        Assert.IsType<JumpInPlaceState>(parent.CurrentState);
        // .6 seconds after the tap he is in the air and the scales carry nothing. 1.4 seconds
        // later he has landed and the needle is back at 90.
        game.Run(seconds: .6f);
        Assert.Equal(0, scales.needleTransform.LocalEulerAngles.Z, tolerance: .5f);
        game.Run(seconds: 1.4f);
        Assert.Equal(90, scales.needleTransform.LocalEulerAngles.Z, tolerance: .5f);
        game.RunUntil(() => parent.IsIdle, within: 3);

        var medicine = game.Find<MedicineBottleAdjustedBaseProp>();
        Assert.True(parent.TryPickUp(medicine));
        game.Run(seconds: 1);
        // What is held is weighed too: the bottle adds 36 degrees to the parent's 90.
        Assert.Equal(126, scales.needleTransform.LocalEulerAngles.Z, tolerance: .5f);

        // The bottle is let go before the parent leaves, so neither of them weighs on the scales
        // and the needle returns to 0.
        medicine.Release();
        parent.Detach();
        game.Run(seconds: 1);
        Assert.Equal(0, scales.needleTransform.LocalEulerAngles.Z, tolerance: .5f);
    }

    [Fact]
    public void Medicine_makes_sick_on_the_scales_too()
    {
        child.Detach();
        child.AttachToPoint(scene.scaleAttachPoint);
        game.RunUntil(() => child.IsIdle, within: 5);
        // Gives medicine until the call returns true, which is the dose that makes sick. The
        // number of doses is left open, and the loop ends only with that result.
        while (!child.HandleMedicineTaken()) { }
        game.RunUntil(() => child.CurrentState is SickStateVantroPlastic, within: 1);
    }

    [Fact]
    public void Whoever_leaps_with_the_medicine_lands_before_he_drinks()
    {
        parent.Detach();
        parent.Transform.Position = new(0, 0, -2);
        Assert.True(parent.TryPickUp(game.Find<MedicineBottleAdjustedBaseProp>()));
        parent.JumpTo(new Vector3(2, 0, -2), .8f, Utils.JumpCurve);
        // The leap takes .8 seconds, so the tap at .3 meets him in the air with the bottle in
        // hand. He must still be jumping afterwards and not drinking.
        game.Run(seconds: .3f);
        game.Finger.Tap(parent);
        Assert.IsType<JumpingState>(parent.CurrentState);
    }

    [Fact]
    public void Whoever_is_carried_off_after_the_medicine_gets_sick_all_the_same()
    {
        // The dose that makes sick comes just before he is picked up, so the sickness has to
        // outlast the dragging and break out after he is put down.
        while (!doctor.HandleMedicineTaken()) { }
        game.Finger.Press(Aim.At(doctor.HeadTransform));
        game.Finger.MoveTo(new Vector2(700, 700), seconds: .3f);
        Assert.IsType<DraggingState>(doctor.CurrentState);
        game.Finger.Lift();
        game.RunUntil(() => doctor.CurrentState is SickStateVantroPlastic, within: 6);
    }

    [Fact]
    public void Taps_on_the_giraffe_find_how_tall_a_child_is()
    {
        var chart = game.Find<HeightChartAttachPoint>();
        child.Detach();
        child.AttachToPoint(chart);
        game.Run(seconds: 1);
        var taps = chart.InParents<StrategyTouchable>()!.Get<HeightChartTappingStrategy>()!;
        for (int i = 0; i < 3; i++)
        {
            // Checked before each round, so two valid taps must not be enough. If the early taps
            // counted as well, the count would reach 4 in the second round and the child would
            // cheer too soon.
            Assert.False(child.CurrentState is CheeringState);
            taps.Execute();
            // The second one comes too early.
            taps.Execute();
            game.Run(seconds: .4f);
        }
        Assert.IsType<CheeringState>(child.CurrentState);
    }

    [Fact]
    public void The_giraffe_measures_things_as_small_as_they_are()
    {
        var (medicine, marker) = (game.Find<MedicineBottleAdjustedBaseProp>(), game.Find<HeightChartMarker>());
        // Height of the highest mesh above the bottle's own base. Top reads the bounds anew on
        // each call, so it follows the bottle to the chart and later includes the syringe.
        float size = Top() - medicine.Transform.Position.Y;
        medicine.AttachToPoint(game.Find<HeightChartAlternateParentAttachPoint>());
        game.Run(seconds: 1);
        // The top equals the size only when the base stands at height 0, so the chart neither
        // lifts nor stretches the bottle.
        Assert.Equal(size, Top(), tolerance: .01f);
        Assert.True(marker.MoveToHeight(Top(), medicine.Height));

        var syringe = game.Find<MedicineCupboardTapStrategy>().syringe;
        syringe.Transform.Active = true;
        syringe.AttachToPoint(medicine.syringeAttachPoint);
        // With the syringe in it the bottle is taller. The marker refuses the old size and accepts
        // the new top.
        Assert.False(marker.MoveToHeight(size, medicine.Height));
        Assert.True(marker.MoveToHeight(Top(), medicine.Height));

        float Top() => medicine.AllInChildren<MeshRenderer>().Max(part => part.Bounds.Most.Y);
    }

    [Fact]
    public void Whoever_reads_the_shape_chart_does_not_stand_before_the_patient()
    {
        var chart = game.Find<PatientSeekTapAction>();
        chart.PerformTapAction(chart.Get<LetsTakeALookTapPlayObject>()!, parent.Get<LetsTakeALookTapPlayTottle>()!);
        var manners = parent.Get<TottleManners>()!;
        // First wait for the walk to begin, then for its end. The second condition alone would be
        // met at once, before he has set out.
        game.RunUntil(() => manners.IsWalking, within: 4);
        game.RunUntil(() => !manners.IsWalking, within: 8);
        Assert.True(child.IsAttached && manners.IsSeenAt(parent.Transform.Position));
    }

    [Fact]
    public void The_cupboard_hands_out_the_syringe_first_and_medicine_fills_it()
    {
        var drawers = game.Find<MedicineCupboardTapStrategy>();
        Assert.False(drawers.syringe.Transform.Active || drawers.lollipop.Transform.Active);
        for (int i = 0; i < 40 && !drawers.lollipop.Transform.Active; i++)
        {
            drawers.Execute();
            // Reads as: if the lollipop is out, the syringe is out too. It is checked after each
            // pull, for up to 40 pulls.
            Assert.True(drawers.syringe.Transform.Active || !drawers.lollipop.Transform.Active);
            game.Run(seconds: 1);
        }
        Assert.True(drawers.lollipop.Transform.Active);

        var medicine = game.Find<MedicineBottleAdjustedBaseProp>();
        // Noted before the syringe goes in, to compare with the values after it: height grows from
        // .8 to 1 and mass from .2 to .45.
        var (height, weight) = (medicine.Height, medicine.Mass.CurrentValue);
        game.Finger.Drag(drawers.syringe, medicine.syringeAttachPoint);
        game.Run(seconds: .5f);
        Assert.Same(drawers.syringe, medicine.syringeAttachPoint.Attached);
        Assert.Equal((.8f, 1, .2f, .45f), (height, medicine.Height, weight, medicine.Mass.CurrentValue));
        // A bottle with the syringe in it can't be picked up.
        Assert.False(parent.TryPickUp(medicine));
    }

    [Fact]
    public void A_teddy_waits_on_the_window_sill_until_its_child_has_time()
    {
        var teddy = child.toyProp;
        // The sneeze keeps the child busy, and the idle state handed to it is what follows. Until
        // then the released teddy has to wait at its waiting place.
        Assert.True(child.TrySetState(new SneezeState(new IdleState())));
        teddy.Release();
        game.Run(seconds: .5f);
        Assert.Equal(0, Vector3.Distance(teddy.Transform.Position, teddy.waitingPlace.Position), tolerance: .01f);
        game.RunUntil(() => teddy.AttachPoint == child.toyHoldPoint, within: 8);
    }

    [Fact]
    public void A_parent_with_one_hand_full_takes_the_teddy_with_the_other()
    {
        var medicine = game.Find<MedicineBottleAdjustedBaseProp>();
        // The order matters: the medicine fills one hand first, then the teddy has to find the
        // other.
        foreach (BaseProp gift in new BaseProp[] { medicine, child.toyProp })
        {
            game.Finger.Drag(gift, onto: parent, seconds: .6f);
            game.Run(seconds: 1);
        }
        Assert.Equal(2, parent.HeldProps.Count);
    }

    [Fact]
    public void The_third_lollipop_is_one_too_many()
    {
        var lollipop = game.Find<MedicineCupboardTapStrategy>().lollipop;
        for (int eaten = 1; eaten <= 3; eaten++)
        {
            // Asked before each lollipop, so one or two must leave him well. The same lollipop
            // serves three times, switched on again after it has vanished with its third bite.
            Assert.False(parent.CurrentState is SickStateVantroPlastic);
            (lollipop.Transform.Active, lollipop.IsTouchable) = (true, true);
            Assert.True(parent.TryPickUp(lollipop));
            for (int bite = 0; bite < 3; bite++)
            {
                game.Finger.Tap(parent);
                // A short run lets the bite begin; then the wait lasts until he has stopped
                // eating, so the next tap counts as a new bite.
                game.Run(seconds: .1f);
                game.RunUntil(() => parent.CurrentState is not EatingState, within: 4);
            }
            Assert.False(lollipop.Transform.Active);
        }
        game.RunUntil(() => parent.CurrentState is SickStateVantroPlastic, within: 1);
    }

    [Fact]
    public void The_doctor_does_not_stay_behind_a_brave_patients_lollipop()
    {
        game.Finger.Tap(doctor);
        game.RunUntil(() => doctor.CurrentState is CelebratingState, within: 25);
        var lollipop = game.Find<MedicineCupboardTapStrategy>().lollipop;
        (lollipop.Transform.Active, lollipop.IsTouchable) = (true, true);
        game.Finger.Drag(lollipop, onto: child);
        // Puts the doctor in line with the lollipop and remembers the spot in the same step. He
        // must come to rest more than 1.1 units away from it.
        var behindIt = doctor.Transform.Position = doctor.Transform.Position with { X = lollipop.Transform.Position.X };
        game.RunUntil(() => doctor.IsIdle && Vector3.Distance(doctor.Transform.Position, behindIt) > 1.1f, within: 8);
        Assert.Contains(lollipop, child.HeldProps);
    }

    [Fact]
    public void Whoever_is_let_go_over_a_waiting_chair_sits_down_there()
    {
        // Dropped on the chair itself, the parent of the attach point, and seated right after the
        // drag with no further time given.
        game.Finger.Drag(parent, onto: FreeChair.Transform.Parent!);
        Assert.True(FreeChair.IsOccupiedBy(parent));
    }

    [Fact]
    public void Whoever_gets_sick_again_while_still_green_is_healthy_afterwards()
    {
        // Copied before the first sickness, as the materials themselves change colour.
        Colour[] healthy = [.. child.skinMaterials.Select(skin => skin.Color)];
        for (int i = 0; i < 3; i++)
        {
            // Falls sick again every 1.2 seconds, while the skin is still green. A sickness that
            // took the current colour for the healthy one would leave the child green at the end.
            Assert.True(child.TrySetState(new SickStateVantroPlastic(new IdleState(), child.sickColor, child.skinMaterials)));
            game.Run(seconds: 1.2f);
            Assert.NotEqual(healthy[0], child.skinMaterials[0].Color);
        }
        game.RunUntil(() => child.IsIdle, within: 6);
        // Being idle does not yet mean being healthy in colour, so the skin gets 3 more seconds.
        game.Run(seconds: 3);
        Assert.Equal(healthy, child.skinMaterials.Select(skin => skin.Color));
    }

    [Fact]
    public void After_a_wild_minute_everybody_answers()
    {
        var fingers = FingerScript.Parse(["random 60"], out _)!;
        fingers.Play();
        game.RunUntil(() => fingers.IsDone, within: 70);
        foreach (var tottle in new MabboTottle[] { parent, child, doctor })
        {
            // The doctor may be examining somebody when the fingers stop, which counts as being
            // well. Whoever is found must also stand inside the camera's view.
            game.RunUntil(() => tottle.IsIdle || tottle.CurrentState is AuscultationState, within: 12);
            Assert.True(Camera.Main.IsPointInViewport(tottle.Transform.Position), $"{tottle.Name} is at {tottle.Transform.Position}");
        }
    }
}
