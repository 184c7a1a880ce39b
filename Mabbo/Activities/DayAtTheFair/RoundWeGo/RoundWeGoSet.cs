namespace Mabbo.DayAtTheFair;

/// <summary>The ferris wheel in the middle of the fair, its guests to both sides, and the smoothie stand on the right.</summary>
public sealed class RoundWeGoSet : SceneSet
{
    /// <summary>Where those stand who are nearest to the wheel.</summary>
    private static float InnermostLeft => OnScreen(-2.6f, square: -2.4f);
    private static float InnermostRight => OnScreen(2.3f, square: 1.9f);
    private const float chairWidth = 1.7f;

    /// <summary>From here their way in begins: the scene's offsets lead past the corner of the picture, but not farther than they must.</summary>
    private static float BesidePicture => MathF.Max(3.4f, 4.3f * Screen.Aspect - 2.9f);

    /// <summary>Nearer to the wheel on a squarer screen, which would cut off the mixer.</summary>
    private static float StandAt => OnScreen(8.9f, square: 7.9f);

    /// <summary>On a squarer screen they stand closer, or the outer ones would be behind the arrows.</summary>
    private static float OnScreen(float wide, float square) => Utils.IsWideScreenDevice ? wide : square;

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 7, -23.5f), lookAt: new(0, 5.1f, 0));
        set.Light(Fairground.Light);
        set.Title("DayattheFair/RG_header");
        set.Loops(ambience: SFX.daf_ambience_fair_loop_02, loudness: -2);

        var scene = set.Place<RoundWeGoSceneController>();
        // Behind the wheel: it flies past no rider's face.
        set.Place(ScreenCrosserHelicopter.With(Friends.DrGorrel), new(0, 8.8f, 7.5f)).activeSceneCheckObject = scene;
        BuildWheel(set, scene);
        scene.smoothieMachine = set.Place(RoundWeGoSmoothieMachine.Template, new(StandAt, 0, .8f), yaw: 188);
        scene.smoothieMachine.way.counter = set.Spot("Before the counter", new(StandAt - OnScreen(3.5f, square: 3.3f), 0, -2.4f));
        set.Spot("Mixer and cup", new(StandAt, 2.9f, .6f)).Add<StaysInSight>(drinks => drinks.half = 1.7f);
        scene.centralPoint = set.Spot("Middle of the fair", new(0, 0, -16));

        RoundWeGoTottle[] guests =
        [
            scene.zindle = Guest(set, scene, Hobbins.Zindle, new(InnermostLeft, 0, -3.3f)),
            scene.tobble = Guest(set, scene, Hobbins.Tobble, new(InnermostRight, 0, -3.1f)),
            scene.mummy = Guest(set, scene, Hobbins.Mummy, new(OnScreen(-4.9f, square: -4.2f), 0, -2)),
            scene.daddy = Guest(set, scene, Hobbins.Daddy, new(OnScreen(-7.2f, square: -6.5f), 0, OnScreen(-3.4f, square: -.5f))),
            scene.velka = Guest(set, scene, Friends.Velka, new(OnScreen(6.1f, square: 5.2f), 0, -3.2f)),
            scene.fennick = Guest(set, scene, Friends.Fennick, new(OnScreen(4.5f, square: 3.8f), 0, -1.4f)),
        ];
        scene.smoothieMachine.tapPlay.tottles = [.. guests.Select(guest => guest.Get<TapPlayTottleBehaviour>()!)];
        PourDrinks(set, scene.smoothieMachine, guests);

        set.Place<BoxCollider>("Ground").With(ground => (ground.Center, ground.Size) = (new(0, -1, 0), new(60, 2, 30)));
        Fairground.Behind(set, wheelAt: null, balloonsAt: -11.5f, balloonsFar: 3.6f);
        set.Place(TappableLawn.Template);
        Fairground.Daisies(set, Utils.IsWideScreenDevice ? 8 : 6, -5);
        set.Place(Fairground.Ground(set, (new(0, -3.4f), new(25, 9))));
    }

    private static void BuildWheel(SetBuilder set, RoundWeGoSceneController scene)
    {
        Vector3 axle = new(0, FerrisWheel.HubHeight, 3.4f);
        set.Place(FerrisWheel.Stand, axle, yaw: 180);
        var wheel = set.Place(FerrisWheel.Template, axle, yaw: 180);
        // A ride is to be enjoyed: one sees who goes up and who comes down.
        (wheel.acceleration, wheel.deceleration) = (1.9f, 30);
        scene.star = set.Place(FerrisWheelStar.Template, axle with { Z = 3.35f });
        scene.star.ferrisWheel = wheel;
        scene.intoFerrisWheelSeat = wheel.seatAttachPoints[0];
        set.Spot("Where one gets in", wheel.seatAttachPoints[0].Transform.Position - set.Scene.Origin).Add<StaysInSight>();
        scene.ferrisWheelSeatPrompter = set.Place<FerrisWheelSeatPrompter>();
        scene.ferrisWheelSeatPrompter.seats =
            [.. wheel.seatAttachPoints.Zip(wheel.additionalDragComponents, (seat, chair) => new FerrisWheelSeat(seat, chair))];
        wheel.additionalDragComponents = [.. wheel.additionalDragComponents, scene.star];
        set.Place<RoundWeGoFerrisWheelReactions>().ferrisWheel = wheel;
        var music = scene.ferrisWheelMusic = set.Place<RoundWeGoFerrisWheelMusic>();
        (music.ferrisWheel, music.sceneCheckObject, music.pitchCurve) = (wheel, scene, new((0, .8f), (.08f, 1.5f), (1, 2)));
    }

    private static RoundWeGoTottle Guest(SetBuilder set, RoundWeGoSceneController scene, Figure figure, Vector3 place)
    {
        // They come side by side: nobody walks within somebody else.
        float aside = place.X < 0 ? -BesidePicture - InnermostLeft : BesidePicture - InnermostRight;
        var guest = set.Figure<RoundWeGoTottle>(figure, place with { X = place.X + aside });
        guest.seekPoint = set.StandPoint(guest, place, () => scene.smoothieMachine.way.IsCrowdedBy(guest) || HidesRiders(guest))
            .With(home => (home.isActiveOnStart, home.stoppingDistance) = (true, .1f)).Transform;
        guest.Get<TottleManners>()!.home = guest.seekPoint;
        guest.sickColor = Colour.Hex(0xB4D86A);
        guest.Transform.Add<TapPlayTottleBehaviour>();
        guest.AddAttachPoints(scene.ferrisWheelMusic.ferrisWheel.seatAttachPoints);
        return guest;
    }

    /// <summary>Before the chair in which one gets in.</summary>
    private static bool HidesRiders(RoundWeGoTottle guest) => MathF.Abs(guest.Transform.Position.X - guest.Scene.Origin.X) < chairWidth;

    private static void PourDrinks(SetBuilder set, RoundWeGoSmoothieMachine machine, RoundWeGoTottle[] guests)
    {
        var respawner = set.Place<PropRespawnController>();
        foreach (var (taste, colour) in new (string, uint)[] { ("Strawberry", 0xFF8FAE), ("Blueberry", 0x9B7FE0), ("Mango", 0xFFB33E), ("Kiwi", 0x8FD25C),
            ("Cherry", Palette.Berry), ("Banana", Palette.Butter) })
        {
            var cup = set.Place(RoundWeGoSplashyDrink.Of(taste, colour));
            cup.draggingPlane = new(0, 0, -3.8f);
            cup.safeRespawnPosition = new(0, 11, -3.8f);
            cup.AddHandsOf(guests);
            cup.AddAttachPoint(machine.drinkSpawnAttachPoint);
            respawner.AddProp(cup);
            cup.Transform.Active = false;
            machine.splashyDrinks.Add(cup);
        }
    }
}
