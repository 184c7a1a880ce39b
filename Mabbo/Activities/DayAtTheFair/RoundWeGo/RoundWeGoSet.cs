namespace Mabbo.DayAtTheFair;

/// <summary>The ferris wheel in the middle of the fair, the guests before it, and the smoothie stand on the right.</summary>
public sealed class RoundWeGoSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 7, -23.5f), lookAt: new(0, 4.5f, 0));
        set.Light(Moods.Garden with { Backdrop = Sky.Clear });
        set.Title("DayattheFair/RG_header");
        set.Loops(ambience: SFX.daf_ambience_fair_loop_02);

        var scene = set.Place<RoundWeGoSceneController>();
        set.Place(FerrisWheel.Stand, new(-.6f, FerrisWheel.HubHeight, 3.4f), yaw: 180);
        var wheel = set.Place(FerrisWheel.Template, new(-.6f, FerrisWheel.HubHeight, 3.4f), yaw: 180);
        scene.intoFerrisWheelSeat = wheel.seatAttachPoints[0];
        scene.ferrisWheelSeatPrompter = set.Place<FerrisWheelSeatPrompter>();
        scene.ferrisWheelSeatPrompter.seats = [.. wheel.seatAttachPoints.Zip(wheel.additionalDragComponents, (seat, chair) => new FerrisWheelSeat(seat, chair))];
        set.Place<RoundWeGoFerrisWheelReactions>().ferrisWheel = wheel;
        scene.ferrisWheelMusic = set.Place<RoundWeGoFerrisWheelMusic>();
        (scene.ferrisWheelMusic.ferrisWheel, scene.ferrisWheelMusic.sceneCheckObject, scene.ferrisWheelMusic.pitchCurve) = (wheel, scene, new((0, .8f), (.08f, 1.5f), (1, 2)));
        scene.smoothieMachine = set.Place(RoundWeGoSmoothieMachine.Template, new(7.3f, 0, .2f), yaw: 180);
        scene.centralPoint = set.Spot("Middle of the fair", new(0, 0, -16));

        RoundWeGoTottle[] guests =
        [
            scene.zindle = Guest(set, wheel, Hobbins.Zindle, new(-3.9f, 0, -3.2f)),
            scene.tobble = Guest(set, wheel, Hobbins.Tobble, new(3.2f, 0, -3.4f)),
            scene.mummy = Guest(set, wheel, Hobbins.Mummy, new(-5.9f, 0, -1.8f)),
            scene.daddy = Guest(set, wheel, Hobbins.Daddy, new(-8.2f, 0, -2.6f)),
            scene.velka = Guest(set, wheel, Friends.Velka, new(5.2f, 0, -2.6f)),
            scene.fennick = Guest(set, wheel, Friends.Fennick, new(7.4f, 0, -3.4f)),
        ];
        scene.smoothieMachine.tapPlay.tottles = [.. guests.Select(guest => guest.Get<TapPlayTottleBehaviour>()!)];
        scene.smoothieMachine.splashyDrinks =
        [
            set.Place(RoundWeGoSplashyDrink.Of("Strawberry", 0xFF8FAE, Palette.Teal)), set.Place(RoundWeGoSplashyDrink.Of("Blueberry", 0x9D8CF0, Palette.Sunflower)),
            set.Place(RoundWeGoSplashyDrink.Of("Mango", Palette.Tangerine, Palette.Coral)), set.Place(RoundWeGoSplashyDrink.Of("Kiwi", 0x9ADB5E, Palette.Berry)),
            set.Place(RoundWeGoSplashyDrink.Of("Banana", Palette.Butter, Palette.Sky)), set.Place(RoundWeGoSplashyDrink.Of("Raspberry", Palette.Berry, Palette.White)),
        ];
        var respawner = set.Place<PropRespawnController>();
        foreach (var cup in scene.smoothieMachine.splashyDrinks)
        {
            cup.draggingPlane = cup.safeRespawnPosition = new(0, 11, -3.6f);
            cup.AddHandsOf(guests);
            cup.AddAttachPoint(scene.smoothieMachine.drinkSpawnAttachPoint);
            respawner.AddProp(cup);
            cup.Transform.Active = false;
        }

        set.Place<BoxCollider>("Ground").With(ground => (ground.Center, ground.Size) = (new(0, -1, 0), new(60, 2, 30)));
        set.Place(Buildings.Tent(Palette.Berry, Palette.White), new(-10.5f, 0, 3), yaw: 150, scale: 1.5f);
        set.Place(TappableLawn.Template);
        set.Place(GardenLawn.Around(set, (new(0, -3), new(24, 9))));
    }

    private static RoundWeGoTottle Guest(SetBuilder set, FerrisWheel wheel, Figure figure, Vector3 place)
    {
        // From here he comes in, past the corner of the picture.
        var guest = set.Figure<RoundWeGoTottle>(figure, new(MathF.CopySign(6.7f, place.X), 0, place.Z));
        guest.seekPoint = set.Spot($"{figure.Name}'s place", place, yaw: 180);
        guest.sickColor = Colour.Hex(0xB4D86A);
        guest.Transform.Add<TapPlayTottleBehaviour>();
        guest.AddAttachPoints(wheel.seatAttachPoints);
        return guest;
    }
}
