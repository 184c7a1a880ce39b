/*
 * Builds the bedroom and wires it to its WakeUpSceneController: Build places the controller first,
 * then stores what it places in the controller's fields. Child makes one sleeper with bed,
 * blanket, wardrobe and clothes, mirrored by its side, and Between shifts things with the width of
 * the screen. Links between figures come last, since beds and hands can be shared only once both
 * children and both parents stand.
 */
using static Mabbo.Audio.AbstractSceneAudioPlayer;

namespace Mabbo.GetReadyForTheDay;

/// <summary>A bedroom at night: a child asleep on each side, curtains drawn in the middle, and a cuckoo clock that wants to be touched.</summary>
public sealed class WakeUpSet : SceneSet
{
    /// <summary>
    /// Shared by the clock and by the light that shows where to touch, so that both move together.
    /// </summary>
    private static readonly Vector3 clockPlace = new(0, 3.1f, -7.6f);

    protected override void Build(SetBuilder set)
    {
        // At 4:3 the camera stands at z = -17.9, at 16:9 it comes up to -16.4; an aspect of 14/9
        // lies halfway and gives -17.15.
        set.Camera(at: new(0, 6.4f, -Between(17.9f, 16.4f)), lookAt: new(0, 2.6f, 0));
        set.Title("LetsGetReady/WW_header");
        var scene = set.Place<WakeUpSceneController>();
        scene.transitionData = set.Loops(SFX.rfd_ambience_wakey_dark_loop, Music.rfd_02_wakey_wakey, SceneEnvironment.Indoors);
        Sounds.Prepare(SFX.rfd_ambience_wakey_daylight_loop, Music.rem_boombox_loop);
        // The place to touch lies one unit nearer the viewer than the clock, at z = -8.6. The
        // darkness kept for later is a night without such a place.
        set.Light(Bedroom.Night(toTouch: clockPlace - Vector3.UnitZ));
        (scene.darkness, scene.daylight) = (Bedroom.Night(), Bedroom.Morning);
        set.LightLater(scene.daylight);
        set.LightLater(scene.darkness);

        set.Place(Bedroom.Room);
        set.Place(Rooms.Rug(2.7f, Palette.Coral, Palette.White, Palette.Sunflower, Palette.White), new(0, 0, -1.9f));
        var nightLight = set.Place(WakeUpNightLight.Template, Bedroom.NightLight);
        scene.curtains = set.Place(WakeUpCurtains.Template, new(0, Bedroom.ROD_HEIGHT, Rooms.Back - 1));
        scene.curtains.standPoint = set.Spot("Before the curtains", new(0, 0, 2.2f));
        scene.boomBox = set.Place(WakeUpBoombox.Template, new(.75f, Bedroom.CHEST_HEIGHT, 3.9f), scale: .85f);

        scene.parentHelloPoint = set.Spot("Before the window", new(-1.2f, 0, -2.2f));
        // The same place as that of both parents below: move one and the others must follow, or
        // they no longer start at this point.
        scene.parentOffscreenPoint = set.Spot("Beside the picture", new(-15, 0, -3));
        scene.daddyHobbin = set.Figure<WakeUpParent>(Hobbins.Daddy, new(-15, 0, -3), yaw: 90);
        scene.mummyHobbin = set.Figure<WakeUpParent>(Hobbins.Mummy, new(-15, 0, -3), yaw: 90);

        scene.zindle = Child(set, Hobbins.Zindle, MorningClothes.Zindle, side: -1, Palette.Pink, Palette.Berry,
            set.Place(WakeUpToy.Of("Teddy", Toys.Teddy(), .95f, new(1.1f, 1.4f, 1)), new(-Between(1.8f, 2.4f), 0, .2f), yaw: 165),
            VO.emb_zindle_catchphrase_teddy);
        scene.tobble = Child(set, Hobbins.Tobble, MorningClothes.Tobble, side: 1, Palette.Sky, Palette.Teal,
            set.Place(WakeUpToy.Of("Dinosaur", Toys.Dinosaur(Palette.Leaf), .85f, new(1, 1.5f, 1.5f)), new(Between(1.8f, 2.4f), 0, .2f), yaw: 245),
            VO.emb_tobble_catchphrase_dinosaur_a);
        scene.zindle.toy.Transform.Add("In sight", new(0, .6f, 0)).Add<StaysInSight>(toy => toy.half = .6f);
        // Whoever steps to the right on the rug has his tail there.
        scene.tobble.toy.Transform.Add("In sight", new(0, .6f, 0)).Add<StaysInSight>(toy => toy.half = 1.6f);
        set.WalkAround(scene.zindle.bed, scene.tobble.bed);
        // Needs both beds, so it can run only after both calls of Child.
        foreach (var parent in new[] { scene.daddyHobbin, scene.mummyHobbin })
            parent.AddAttachPoints([scene.zindle.bed.attachPoint, scene.tobble.bed.attachPoint]);
        foreach (var child in new[] { scene.zindle, scene.tobble })
        {
            // Both beds for both children, so neither is tied to its own; the toys likewise take
            // the hands of the whole family.
            child.tottle.AddAttachPoints([scene.zindle.bed.attachPoint, scene.tobble.bed.attachPoint]);
            child.toy.AddHandsOf(scene.zindle.tottle, scene.tobble.tottle, scene.daddyHobbin, scene.mummyHobbin);
        }

        scene.cuckooClock = set.Place(WakeUpCuckooClock.Template, clockPlace, scale: .72f);
        scene.inputBlocker = set.Place(WakeUpInputBlocker.Template, new(0, 0, -4));
        // The spread places the three things beside the wardrobes while the list is made. Clock
        // and input blocker are not among the props.
        scene.sceneProps = [scene.curtains, scene.boomBox, nightLight, scene.zindle.wardrobe, scene.tobble.wardrobe, .. BesideWardrobes(set)];
    }

    /// <summary>What only wide screens show.</summary>
    private static List<RockingThing> BesideWardrobes(SetBuilder set) =>
    [
        set.Place(RockingThing.Of(Furniture.Bookcase(), SFX.emb_brick_click, lean: 3), new(-12.6f, 0, 4.1f), yaw: 172),
        set.Place(RockingThing.Of(Furniture.Painting(Palette.Sunflower, Palette.Pink), SFX.emb_sign_post_wobble, lean: 12),
            new(11.9f, 5.6f, Rooms.Back - .05f), yaw: 180),
        set.Place(RockingThing.Of(Toys.Ball(.95f), SFX.emb_jump, lean: 25), new(12.1f, 0, 3.4f), yaw: 180),
    ];

    /// <summary>On a narrow screen all moves together.</summary>
    private static float Between(float narrow, float wide) => Motion.Lerp(narrow, wide, Math.Clamp((Screen.Aspect - 4 / 3f) / (16 / 9f - 4 / 3f), 0, 1));

    private static WakeUpSceneController.Child Child(SetBuilder set, Figure figure, MorningClothes clothes, int side, uint light, uint strong, WakeUpToy toy,
        string toyLine)
    {
        Vector3 at = new(side * Between(4.3f, 4.8f), 0, 2.7f);
        float yaw = 180 + side * 13;
        // Bed, blanket and child share place and yaw, so that the child lies in the one and under
        // the other. With side -1 the yaw is 167, with side 1 it is 193.
        var child = new WakeUpSceneController.Child
        {
            bed = set.Place(WakeUpBed.Of(light), at, yaw),
            blanket = set.Place(WakeUpBlanket.Of(strong), at, yaw),
            wardrobe = set.Place(WakeyWakeyWardrobe.Of(strong, light, figure), new(side * Between(7.3f, 8.5f), 0, 3.9f), yaw: 180 + side * 10, scale: .93f),
            tottle = set.Figure<WakeUpTottle>(figure, at, yaw),
            clothes = clothes, toy = toy, toyLine = toyLine,
        };
        child.blanket.bed = child.bed;
        // Also fills the wardrobe's outfits, without which its Start would find nothing at index 0
        // and throw.
        child.outfitComponent = child.wardrobe.BelongsTo(child.tottle, clothes);
        return child;
    }
}
