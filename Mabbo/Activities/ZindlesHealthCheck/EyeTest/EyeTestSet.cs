using Mabbo.Audio;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>The corner of the practice where eyes are tested: Dr Gorrel on the left, the chart in the middle, the patients' chair on the right.</summary>
public sealed class EyeTestSet : SceneSet
{
    private const float chairX = 5.65f, chairZ = .9f, lane = -.4f, chartZ = 2.2f;

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.5f, -17.4f), lookAt: new(0, 3.05f, 0));
        set.Light(Practice.Light);
        set.Title("ZindlesHealthCheck/ET_header");
        set.Loops(ambience: SFX.zuk_ambience_scene_03_loop, music: Music.zuk_03_eyecheck, AbstractSceneAudioPlayer.SceneEnvironment.Indoors, loudness: 1)
            .fourToThreeScreenCamOffset = 3.5f;

        var scene = set.Place<EyetestSceneController>();
        Vector3 besideChart = new(-5.4f, 0, .9f);
        scene.drTottle = set.Figure<EyetestTottle>(Friends.DrGorrel, besideChart, yaw: 138);
        scene.doctorsPlace = set.Spot("Beside the chart", besideChart);
        // Behind whoever is carried past it. Those who read it look a little before it: their faces stay in the picture.
        scene.eyetestChart = set.Place(EyetestChart.Template, new(0, 4.85f, chartZ));
        scene.eyetestChart.draggingPlane = new(0, 0, chartZ);
        scene.whereTheyRead = set.Spot("Where they read", new(0, 4.85f, -.1f));
        // Its shadow would hang on the wall far beside it.
        scene.eyetestChart.Transform.CastNoShadow();

        var chair = set.Place(EyetestFurniture.Chair, new(chairX, 0, chairZ));
        scene.chairAttachPoint = set.Place<AttachPoint>("Seat", EyetestFurniture.Seat, yaw: 220, under: chair);
        scene.chairAttachPoint.BecomeSeat();
        // Whoever is not to be touched, because the test goes on, rocks with the chair instead.
        chair.Transform.Add("Whoever sits here", EyetestFurniture.Seat + new Vector3(0, 1.2f, .7f))
            .Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(2, 2.6f, .2f), true));
        scene.tottleSitPoint = set.Spot("Before the chair", new(chairX - .4f, 0, lane));
        scene.tottleLeavePoint = set.Spot("Way out", new(14, 0, lane));
        foreach (var figure in new[] { Hobbins.Zindle, Friends.Fennick, Hobbins.Tobble, Friends.Lomira, Friends.Velka, Friends.Harlo })
        {
            var patient = set.Figure<EyetestTottle>(figure, new(-14, 0, lane), yaw: 90);
            patient.AddAttachPoint(scene.chairAttachPoint);
            patient.Transform.Active = scene.patients.Count == 0;
            scene.patients.Add(patient);
        }
        scene.chairAttachPoint.attachedItem = scene.patients[0];

        var bubble = set.Place(EyetestThoughtBubble.Template, new(chairX + .3f, 6.3f, chairZ), scale: .88f);
        bubble.seat = scene.chairAttachPoint;
        var game = scene.eyetestMinigame = set.Place(EyetestWindow.Template, new(0, 5, 0));
        (scene.thoughtBubble, game.thoughtBubble, game.worldTargetSlot) = (bubble, bubble, bubble.thoughtSlotTransform);
        (game.glass.figures, game.glass.chartOnTheWall) = ([scene.drTottle, .. scene.patients], scene.eyetestChart);
        game.Transform.Active = false;

        scene.confetti = set.Place(ConfettiCelebration.Template);
        // There is but one: a row would wait for more in vain.
        scene.collectableObject = set.Place(CollectableObject.Of(Toys.Star(), Toys.StarPlace, amount: 0));
        (scene.confetti.activeSceneCheckObject, scene.collectableObject.activeSceneCheckObject) = (scene, scene);
        Furnish(set);
    }

    private static void Furnish(SetBuilder set)
    {
        const float chestX = -8.6f, chestZ = 4;
        set.Place(EyetestFurniture.Chest, new(chestX, 0, chestZ), yaw: 180);
        // Beside the doctor, not behind him.
        foreach (var (x, colour, turn) in new[] { (-1.55f, Palette.Coral, 12f), (-.45f, Palette.Navy, -8f), (.65f, Palette.Berry, 10f) })
            set.Place(RockingThing.Of(EyetestFurniture.Spectacles(colour), SFX.emb_clickselect_02, lean: 20, hop: .6f), new(chestX + x, 2.08f, chestZ - .3f),
                yaw: 180 + turn, scale: .66f);
        set.Place(RockingThing.Of(EyetestFurniture.Teddy, SFX.zuk_teddy_ontap, lean: 14, hop: .5f), new(-8.3f, 0, 1.5f), yaw: 160, scale: 1.15f);
        set.Place(RockingThing.Of(PracticeFurniture.PottedPlant(), SFX.emb_swish_small, lean: 6), new(9.6f, 0, 3.2f), yaw: 180, scale: 1.35f);
        // Only wide screens show these.
        set.Place(RockingThing.Of(Furniture.Chair(Palette.Sky), SFX.emb_clickselect_02, lean: 5), new(12.9f, 0, 3.4f), yaw: 196);
        set.Place(Aquarium.Template, new(12.8f, 5.5f, Rooms.Back), yaw: 180);
        set.Place(Rooms.Rug(3.1f, Palette.Coral, Palette.Butter, 0x8FDCC4, Palette.Butter, 0x8FDCC4), new(0, 0, .8f));
        Practice.Walls(set, windowLeft: -10);
    }
}
