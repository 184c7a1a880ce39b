/*
 * Builds the kitchen and fills the public fields of the scene controller with what it places. The
 * order in Build matters: the sink comes before the suds and the projectile controller, which are
 * read from it, and the people come last, because Person hands them the centre stage and the sink
 * and adds a target on each head to the projectile controller. CupboardX keeps each cupboard, the
 * thing on top of it and the spot before it in line.
 */
using Mabbo.Audio;
using Mabbo.Tottle.AI;
using static Mabbo.KitchenFun.KitchenCleanupTottle;

namespace Mabbo.KitchenFun;

/// <summary>The kitchen after dinner: four cupboards on the wall, and in front a sink of foam, behind which one sees the face of whoever washes.</summary>
public sealed class KitchenCleanupSet : SceneSet
{
    /// <summary>
    /// The stool stands 1.8 behind the sink and .55 to its left, as the camera looks from the front
    /// at z -16.6. That puts the foam between the child and whoever washes.
    /// </summary>
    private const float sinkX = 2.5f, sinkZ = -2.4f, stoolX = 1.95f, stoolZ = -.6f, stoolTop = 1f, stage = 1.2f, cupboardY = 3.7f;

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(-.4f, 5.9f, -16.6f), lookAt: new(-.4f, 2.9f, 0), fieldOfView: 30);
        set.Light(Moods.Room);
        set.Title("FoodFun/KC_header");
        set.Loops(ambience: SFX.ffn_ambience_kitchen_loop_02, music: Music.ffn_04_bubbles_and_brooms, AbstractSceneAudioPlayer.SceneEnvironment.Indoors);

        var scene = set.Place<KitchenCleanupSceneController>();
        KitchenRoom.Walls(set, windowLeft: 4);
        set.Place(Furniture.Counter(6), new(-1.95f, 0, 4), yaw: 180);
        set.Place(Rooms.Rug(2.3f, Palette.Sky, Palette.White, Palette.Sky, Palette.Butter), new(-2.5f, 0, -.9f));
        set.Place(RockingThing.Of(Furniture.Fridge(), SFX.emb_clickselect_02, lean: 7), new(8.2f, 0, 3.7f), yaw: 180);

        set.Place(RockingThing.Of(Furniture.Oven(), SFX.emb_clickselect_02, lean: 4), new(-8.4f, 0, 3.8f), yaw: 180);

        KitchenCorners.Furnish(set, larder: -12.2f, sideboard: 11.7f);

        scene.centerStagePoint = set.Spot("Middle of the kitchen", new(-1.4f, 0, stage), yaw: 180);
        // Lies 6.4 to the left of the sink, well outside the 3.2 within which the controller takes
        // a carrier for being at the sink. Moved too near, a carrier put down at his own place
        // would start to unload.
        scene.carrierSeekPoint = set.Spot("Dishes are brought here", new(-3.9f, 0, .4f));
        // Needs no position here, since the controller sets it each time before the carrier turns
        // to it.
        scene.carrierLookPoint = set.Spot("Who brings them looks here");
        scene.sinkSidePoint = set.Spot("Beside the sink", new(-.2f, 0, -.5f));
        scene.sinkDishSystem = set.Place(KitchenCleanupSink.Template, new(sinkX, 0, sinkZ));
        scene.suds = scene.sinkDishSystem.suds;
        scene.projectileController = scene.suds.projectileController;
        // The stool is built with .9 and the point on it lies at 1; both come from stoolTop, so
        // they move together.
        set.Place(Furniture.Stool(Palette.Lavender, stoolTop - .1f), new(stoolX, 0, stoolZ));
        scene.sinkAttachPoint = set.Place<AttachPoint>("On the stool", new(stoolX, stoolTop, stoolZ), yaw: 180);

        scene.cupboardSystem = set.Place<KitchenCleanupCupboardSystem>();
        // The number of colours is the number of cupboards and of the spots before them. The
        // dishes of a round have to match it.
        uint[] doors = [Palette.Sunflower, Palette.Coral, Palette.Sunflower, Palette.Coral];
        scene.cupboardSystem.cupboards =
            [.. doors.Select((colour, i) =>
                new KitchenCleanupCupboardSystem.Cupboard(set.Place(KitchenCleanupCupboard.Of(colour), new(CupboardX(i), cupboardY, 4.15f), yaw: 180)))];
        // These indices are written out and do not follow the list of doors: a fifth cupboard
        // would have nothing on top, and with three the bread would hang in the air.
        foreach (var (i, food, size) in new[] { (0, Foods.Pineapple, 1.1f), (1, Foods.MixingBowl(Palette.Berry), 1), (2, Foods.Honey, 1.1f),
            (3, Foods.Bread, 1.15f) })
            set.Place(RockingThing.Of(food, SFX.emb_clickselect_02, lean: 9), new(CupboardX(i), cupboardY + KitchenCleanupCupboard.Height, 4), yaw: 180,
                scale: size);
        // Times .9 draws the spots a little towards the middle: the outer ones lie at -4.635 and
        // 1.305 instead of -5.15 and 1.45.
        scene.cupboardSeekPoints = [.. doors.Select((_, i) => set.Spot("Before a cupboard", new(CupboardX(i) * .9f, 0, 2.2f)))];

        // At z -20 it waits behind the camera, out of the picture, until a carrier takes it.
        scene.stack = set.Place<KitchenCleanupWobblingStack>("Tower of dishes", new(-3, 1, -20));
        // Fingers take dishes, never the whole tower: it must not catch them either.
        scene.stack.Transform.Add<BoxCollider>().Enabled = false;
        // The controller looks for this BaseProp on the tower at its start and when the grip is
        // checked, so the tower can't do without it.
        scene.stack.Transform.Add<BaseProp>(prop => (prop.holdPosition, prop.returnToOrigin) = (HoldPosition.BothHands, false));
        scene.stack.baseAttachPoint = set.Place<AttachPoint>("Lowest dish", under: scene.stack);
        scene.wobblingTemplates = Dishes.All;
        scene.dishColors = [.. new[] { Palette.Sky, Palette.Pink, Palette.Butter, Palette.Lavender,
            Palette.Salmon }.Select(colour => new KitchenCleanupSceneController.DishColor(Colour.Hex(colour)))];
        scene.confetti = set.Place(ConfettiCelebration.Template);
        scene.confetti.activeSceneCheckObject = scene;

        scene.zindle = Person(set, scene, Hobbins.Zindle, FigType.Zindle);
        scene.tobble = Person(set, scene, Hobbins.Tobble, FigType.Tobble);
        scene.mummy = Person(set, scene, Hobbins.Mummy, FigType.Mummy);
        scene.daddy = Person(set, scene, Hobbins.Daddy, FigType.Daddy);
    }

    /// <summary>
    /// From left to right the four stand at -5.15, -2.95, -.75 and 1.45.
    /// </summary>
    private static float CupboardX(int i) => -5.15f + i * 2.2f;

    private static KitchenCleanupTottle Person(SetBuilder set, KitchenCleanupSceneController scene, Figure figure, FigType type)
    {
        // Only a first place at the left: the controller hides all four at its start and puts each
        // where he is needed before showing him.
        var person = set.Figure<KitchenCleanupTottle>(figure, new(-14, 0, stage), yaw: 90);
        person.Transform.Add<SteeredAiAgent>();
        (person.figType, person.centerStage, person.sink) = (type, scene.centerStagePoint, scene.sinkDishSystem);
        // Bubbles stick to an ear: an eye would look through them.
        scene.projectileController.additionalTargets.Add(set.Spot("Bubbles stick here", new(1.05f, 1.35f, .3f), under: person.HeadTransform));
        return person;
    }
}
