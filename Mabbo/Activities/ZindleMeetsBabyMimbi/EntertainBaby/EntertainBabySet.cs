/*
 * Builds the living room in which the baby is entertained and wires its parts to one scene
 * controller. Build places the controller, the baby and its heart first; then Pram, Furnish,
 * Family, PlaceToys and Photos each place their things and store them in the controller's fields,
 * where the later ones find them. That shared controller is why the order of the calls matters.
 * Between fits places to the width of the screen, while Seat, HidingPlace and Punch make the small
 * parts that recur.
 */
using Mabbo.AI;
using Mabbo.Composable;
using static Mabbo.Audio.AbstractSceneAudioPlayer;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>From left to right: the toy shelf, the sofa below the window, the baby in its pram, and the armchair.</summary>
public sealed class EntertainBabySet : SceneSet
{
    /// <summary>
    /// Depths in the room. The camera stands at z -16.6, so a smaller z is nearer to it: toys are
    /// dragged in front of the pram, and the pram stands in front of the family.
    /// </summary>
    private const float lane = -.5f, pramLane = -2.3f, toyLane = -3.9f;
    /// <summary>
    /// The same on all screens, while shelf, armchair and table move outwards as the screen grows
    /// wider.
    /// </summary>
    private static readonly Vector3 sofaPlace = new(-1.9f, 0, 3.3f);

    // On a narrow screen all moves together.
    private static Vector3 ShelfPlace => new(-Between(6.6f, 7.3f), 0, 3.9f);
    private static Vector3 ArmchairPlace => new(Between(4.7f, 5.7f), 0, 2.6f);
    private static Vector3 TablePlace => new(Between(6, 6.9f), 0, -.5f);

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -16.6f), lookAt: new(0, 2.7f, 0));
        set.Light(Moods.Room);
        set.Title("ZindleMeetsBabyMimbi/KQ_header");
        set.Loops(SFX.vyb_ambience_scene01_loop, Music.vyb_scene01_loop, SceneEnvironment.Indoors, loudness: -3).fourToThreeScreenCamOffset = 4;
        set.Place(LivingRoom.Walls);
        set.Place(Rooms.Rug(4.3f, Palette.Pink, Palette.White, Palette.Berry, Palette.Pink), new(0, 0, -1.9f));
        LivingRoom.Curtains(set);

        var scene = set.Place<EntertainingMimbiSceneController>();
        // The nest is what is placed, dragged and attached; the figure inside it is what the
        // family, the pram's helper and the photos refer to. Both are therefore kept.
        var baby = set.Place(MimbiNest.Of(babySize: 1), new(0, 1.3f, pramLane), yaw: 180);
        (scene.mimbiPropWrapper, scene.mimbiTottle) = (baby, baby.baby);
        // Hangs under the baby, so the heart goes wherever the baby is carried. It has to exist
        // before Pram, which hands it to the drag helper.
        scene.mimbiHeartController = set.Place(EntertainingMimbiHeartController.Template, new(0, 1.15f, .6f), under: baby.Transform);
        // Keep this order. Furnish puts obstacles under the pram, Family collects seats and hiding
        // places from the two before it, PlaceToys searches the hands of the figures, and Photos
        // takes the camera from among the toys.
        Pram(set, scene);
        Furnish(set, scene);
        Family(set, scene);
        PlaceToys(set, scene);
        Photos(set, scene);
        // The same plane as that of the toys, in front of the pram.
        baby.draggingPlane = new(0, 0, toyLane);
        // Stands after the helpers because they fill these fields. The hiding places are left out:
        // those are offered to the family.
        baby.AddAttachPoints([scene.pramMimbiPoint, scene.mimbiCouchSitPointLeft, scene.mimbiCouchSitPointRight, scene.armchairSeat]);
        baby.AddHandsOf(scene.mummy);
    }

    private static void Pram(SetBuilder set, EntertainingMimbiSceneController scene)
    {
        var pram = set.Place(EntertainingMimbiPram.Template, new(-.9f, 0, pramLane));
        // On the left it stops before the teddy, and on the right Mummy has room between it and the table.
        pram.reach = new(-Between(2.4f, 3.1f), Between(1, 1.9f));
        // The helper sits on the pram and ties a ride to the baby, its place in the pram and its
        // heart.
        pram.Transform.Add<EntertainingMimbiPramDragHelper>(ride =>
        {
            ride.pramTouchable = pram;
            ride.mimbi = scene.mimbiTottle;
            ride.mimbiPramAttachPoint = pram.babyPlace;
            ride.heartController = scene.mimbiHeartController;
        });
        // The field has a wider type than the pram itself, so Family, PlaceToys and Photos cast it
        // back. Another kind of pram put here would make those casts fail.
        scene.pram = pram;
        scene.pramMimbiPoint = pram.babyPlace;
        scene.pramStandAttachPoint = pram.board;
        scene.pramJumpDetachPoint = pram.landing;
        scene.hidePointReferenceTransform = pram.hidingPlace;
        // Its z is -2.3 + 1.5 = -.8: farther from the camera than the pram, and a little nearer
        // than the family's lane at -.5.
        scene.pramHidePoint = HidingPlace(set, "Hidden behind the pram", new(0, 0, pramLane + 1.5f), yaw: 180);
        // Set only now, because the hiding place must have been made first.
        pram.hood.shelters = [pram.babyPlace, scene.pramHidePoint];
        scene.pramWavePoint = set.Place<AttachPoint>("Over the pram", new(0, 0, pramLane + 1.5f), yaw: 180);
        // Both operators sit on the pram but move its body, so the place of the pram itself, which
        // dragging changes, is left alone.
        scene.pramPrompt = Punch<PunchPosition>(pram, pram.body, new(0, .25f, 0));
        scene.pramTapMovement = Punch<PunchRotation>(pram, pram.body, new(0, 0, 7), seconds: 1.1f, vibrato: 6);
    }

    private static void Furnish(SetBuilder set, EntertainingMimbiSceneController scene)
    {
        // The width is given twice, to the model and to its touch areas. If they differ, a finger
        // meets air or misses the end of the sofa.
        scene.couch = set.Place(EntertainingMimbiFurniture.Of("Sofa", Furniture.Sofa(5.2f, Palette.Lavender), SFX.vyb_couch_ontap, new(.03f, -.08f, .03f),
            SeatAndBack(5.2f)), sofaPlace);
        // The seats come to x -3 and -.8, and both to z 3.05, a little before the middle of the
        // sofa.
        scene.mimbiCouchSitPointLeft = Seat(set, "Left on the sofa", sofaPlace + new Vector3(-1.1f, LivingRoom.SOFA_SEAT, -.25f));
        scene.mimbiCouchSitPointRight = Seat(set, "Right on the sofa", sofaPlace + new Vector3(1.1f, LivingRoom.SOFA_SEAT, -.25f));

        var armchair = set.Place(EntertainingMimbiFurniture.Of("Armchair", Furniture.Sofa(3, Palette.Sunflower, Palette.Coral), SFX.vyb_seat_ontap,
            new(.03f, -.06f, .03f), SeatAndBack(3)), ArmchairPlace, yaw: 14);
        scene.armchair = armchair;
        scene.armchairTapReaction = Punch<PunchRotation>(armchair, armchair, new(0, 0, 3), seconds: .8f, vibrato: 5);
        // 194 is 180 + 14, the armchair's own turn, so whoever sits there looks the way it faces.
        // The offset is added in the room's axes and does not turn with the chair.
        scene.armchairSeat = Seat(set, "In the armchair", ArmchairPlace + new Vector3(-.05f, LivingRoom.SOFA_SEAT, -.25f), yaw: 194);
        scene.armchairHidePoint = HidingPlace(set, "Hidden behind the armchair", ArmchairPlace + new Vector3(.1f, 0, 1.65f), yaw: 190);
        // Close to the hiding place behind the same chair, but .95 higher.
        scene.armChairWavePoint = set.Place<AttachPoint>("Over the armchair", ArmchairPlace + new Vector3(.1f, .95f, 1.5f), yaw: 200);
        // Between merely blends, so its first value may be the larger: here z goes from .9 on a
        // narrow screen to -1.4 on a wide one.
        scene.armchairJumpOutPoint = set.Spot("Beside the armchair", new(Between(4.1f, 4.5f), 0, Between(.9f, -1.4f)));

        // Three touch areas: below the seat, behind it, and above 4. The middle one is only .2
        // deep, at the back, which leaves the space in front of it to whoever hides among the
        // toys.
        scene.shelf = set.Place(EntertainingMimbiFurniture.Of("Toy shelf", LivingRoom.ToyShelf, SFX.emb_brick_click, new(.015f, -.02f, .015f),
            new(new(-2, 0, -.8f), new(2, LivingRoom.SHELF_SEAT, .7f)), new(new(-2, LivingRoom.SHELF_SEAT, .5f), new(2, 4, .7f)),
            new(new(-2, 4, -.8f), new(2, 5.6f, .7f))), ShelfPlace, yaw: -8);
        // 172 is 180 - 8, to match the turn of the shelf.
        scene.shelfhidePoint = HidingPlace(set, "Among the toys", ShelfPlace + new Vector3(.1f, LivingRoom.SHELF_SEAT, -.25f), yaw: 172);
        scene.shelfhidePoint.Transform.Add<StaysInSight>();
        scene.shelfJumpOutPoint = set.Spot("Before the shelf", new(-5.6f, 0, .9f));

        var table = set.Place(Furniture.Table(2.5f, 1.5f, 1.3f, Palette.Sky), TablePlace);
        // Must come before the obstacles that are placed by hand: the next statement looks for one
        // under the pram and counts on finding it, and those added later would be found by the
        // same search.
        set.WalkAround(scene.pram, scene.couch, armchair, scene.shelf, table);
        // One looks over the pram: only its hood hides somebody. And behind its board one sees his feet.
        scene.pram.Transform.InChildren<WalkObstacle>()!.height = EntertainingMimbiPram.BOARD_HEIGHT;
        // This and the next hang under the pram with places relative to it, so they move along
        // when it is pushed.
        set.Place<WalkObstacle>("Behind the pram", default, under: scene.pram.Transform)
            .With(tub => (tub.size, tub.height) = (new(3.6f, 1.7f), EntertainingMimbiPram.HANDLE_HEIGHT));
        set.Place<WalkObstacle>("Behind the hood", new(-1.25f, 0, 0), under: scene.pram.Transform)
            .With(hood => (hood.size, hood.height) = (new(1.8f, 1.7f), 3.5f));
        set.Spot("Milk and camera", TablePlace + new Vector3(0, 2, 0)).Add<StaysInSight>(toys => toys.half = 1.8f);
        set.Place<WalkObstacle>("Behind milk and camera", TablePlace).With(toys => (toys.size, toys.height) = (new(2.3f, 1), 2.8f));
        var bunny = set.Place(RockingThing.Of(LivingRoom.Bunny, SFX.emb_swish_small, lean: 14),
            ShelfPlace + new Vector3(1.2f, LivingRoom.SHELF_TOP, -.3f), yaw: 175, scale: .62f);
        // Beside that of the shelf itself the shadow of its ears would only be a ragged edge.
        bunny.Transform.CastNoShadow();
        // Things that answer a tap by themselves. Sofa, armchair and shelf are not among them, as
        // they have fields of their own.
        scene.backgroundTouchables =
        [
            set.Place(BabyMobile.Template, new(2.6f, 7.2f, 1.5f)),
            set.Place(EntertainingMimbiLamp.Template, new(Between(7.5f, 8.7f), 0, 3.8f)),
            set.Place(RockingThing.Of(Furniture.Painting(Palette.Berry), SFX.vyb_wall_painting_ontap, lean: 9), new(Between(7.9f, 9.2f), 6.5f, Rooms.Back),
                yaw: 180, scale: .85f),
            set.Place(RockingThing.Of(LivingRoom.FlowerBox, SFX.emb_bush_rustle_tap, lean: 4), LivingRoom.Pane.Middle + new Vector3(0, -1.72f, -.5f), yaw: 180),
            // Its weights hang above Mummy's bun.
            set.Place(EntertainingMimbiClock.Template, new(Between(5.6f, 6.3f), 5.95f, Rooms.Back - .35f), scale: .8f),
            // Up there toys sit on nobody's head. The taller one keeps away from the home button.
            bunny,
            set.Place(RockingThing.Of(Toys.Dinosaur(Palette.Leaf), SFX.emb_swish_small, lean: 14),
                ShelfPlace + new Vector3(-1.3f, LivingRoom.SHELF_TOP, -.3f), yaw: 150, scale: .55f),
            // Only wide screens show these.
            set.Place(RockingThing.Of(Toys.Dinosaur(Palette.Lavender), SFX.vyb_seat_ontap, lean: 5), new(-12.7f, 0, 3.2f), yaw: 108, scale: 1.9f),
            set.Place(RockingThing.Of(Furniture.Bookcase(), SFX.emb_brick_click, lean: 2), new(13.2f, 0, 4.1f), yaw: 180),
        ];
    }

    private static void Family(SetBuilder set, EntertainingMimbiSceneController scene)
    {
        scene.mummy = Member(Hobbins.Mummy, new(2.7f, 0, lane), yaw: 186);
        // Both children start where childStartPoint_offScreen lies, at x -14. Move all three
        // together.
        scene.zindle = Member(Hobbins.Zindle, new(-14, 0, lane), yaw: 90);
        scene.tobble = Member(Hobbins.Tobble, new(-14, 0, lane), yaw: 90);
        scene.childStartPoint_offScreen = set.Spot("Beside the picture", new(-14, 0, lane));
        scene.childStartPoint_onScreen = set.Spot("The child's place", new(-4.4f, 0, lane));

        // Ties both ways: the figure knows the pram, and the pram lists the figure in its family.
        // Of the pram's places it gets the board and the one behind; the place inside is the
        // baby's.
        EntertainingMimbiTottle Member(Figure figure, Vector3 at, float yaw)
        {
            var member = set.Figure<EntertainingMimbiTottle>(figure, at, yaw);
            member.mimbi = scene.mimbiTottle;
            member.pram = (EntertainingMimbiPram)scene.pram;
            member.pram.family.Add(member);
            member.AddAttachPoints([scene.mimbiCouchSitPointLeft, scene.mimbiCouchSitPointRight, scene.armchairSeat, scene.pramStandAttachPoint,
                scene.pramHidePoint, scene.armchairHidePoint, scene.shelfhidePoint]);
            return member;
        }
    }

    private static void PlaceToys(SetBuilder set, EntertainingMimbiSceneController scene)
    {
        var teddy = set.Place(EntertainingMimbiTeddy.Template, new(-Between(5.3f, 6), 0, -1.7f), yaw: 165);
        var milk = set.Place(EntertainingMimbiMilk.Template, TablePlace + new Vector3(-.7f, 1.3f, 0), yaw: 180);
        var camera = set.Place(VodoRiderCamera.Template, TablePlace + new Vector3(.45f, 1.78f, 0), yaw: 192);
        (scene.teddyProp, scene.milkProp, scene.cameraProp) = (teddy, milk, camera);
        scene.milkPlace = set.Spot("Beside the milk", TablePlace + new Vector3(-2.4f, 0, -.1f));
        // The bottle has a place in the pram besides the hands. It is both remembered in a field
        // and added as an attach point.
        milk.pramAttachPoint = ((EntertainingMimbiPram)scene.pram).bottlePlace;
        milk.AddAttachPoint(milk.pramAttachPoint);
        foreach (var toy in (BaseProp[])[teddy, milk, camera])
        {
            toy.draggingPlane = new(0, 0, toyLane);
            // Home may be at the other end of the room, beyond the pram.
            (toy.returnDuration, toy.returnHeight) = (.8f, 2.8f);
            // In the other hand the teddy would be behind the hood, and the milk behind the baby.
            MabboTottle[] everybody = [scene.mummy, scene.zindle, scene.tobble, scene.mimbiTottle];
            // Goes through the hands of all four figures and keeps those that can hold the toy.
            // The teddy then gets the baby's left hand and the right hands of the others; the milk
            // gets both hands of the baby and the left ones of the others; the camera has no
            // further condition.
            toy.AddAttachPoints(everybody.SelectMany(figure => figure.AllInChildren<PropHoldPoint>()).Where(hand => hand.CanPotentiallyHoldProp(toy)
                && (toy != teddy || hand.HoldPosition == (hand.Transform.IsBelow(scene.mimbiTottle) ? HoldPosition.LeftHand : HoldPosition.RightHand))
                && (toy != milk || hand.Transform.IsBelow(scene.mimbiTottle) || hand.HoldPosition == HoldPosition.LeftHand)));
        }
        // Teddy and milk hop by their look alone, so their own places stay as they are; the camera
        // swells as a whole.
        scene.teddyPrompt = Punch<PunchPosition>(teddy, teddy.look, new(0, .5f, 0));
        scene.milkPrompt = Punch<PunchPosition>(milk, milk.look, new(0, .5f, 0));
        scene.cameraPrompt = Punch<PunchScale>(camera, camera, new(.25f));
    }

    private static void Photos(SetBuilder set, EntertainingMimbiSceneController scene)
    {
        var camera = (VodoRiderCamera)scene.cameraProp;
        // Everything here is about the baby: the first photo shows it.
        MabboTottle[] everybody = [scene.mimbiTottle, scene.zindle, scene.tobble, scene.mummy];
        // In the order of everybody, so the baby's selfie is the first.
        VodoRiderCameraShot[] selfies = [.. everybody.Select(set.SelfieCamera)];
        Camera family = set.SnapCamera(at: new(0, 4.8f, -14), lookAt: new(0, 2.2f, 0)),
            baby = set.FollowingCamera(scene.mimbiPropWrapper, new(0, 1.8f, -7), lookAtHeight: 1),
            fromBelow = set.SnapCamera(at: new(0, 2, -14), lookAt: new(0, 2.2f, 0));
        fromBelow.Transform.Add<GroupShot>(shot => shot.height = 2);
        // Seven cameras in this order: four selfies, then family, baby and from below.
        var photos = scene.photos = set.Photos<EntertainingMimbiVodoRiderController>([.. selfies.Select(selfie => selfie.Camera!), family, baby, fromBelow]);
        photos.zindle = scene.zindle;
        photos.tobble = scene.tobble;
        photos.mummy = scene.mummy;
        photos.mimbi = scene.mimbiTottle;
        photos.pram = (EntertainingMimbiPram)scene.pram;
        photos.selfieCameras = [.. selfies];
        photos.everybodyTogether = family.Transform.Add<GroupShot>();
        // Zindle and Tobble share one list, so a change to it would reach both. It begins with the
        // baby, while Mummy's begins with the family.
        photos.zindleCameras = photos.tobbleCameras = [baby, family];
        photos.mummyCameras = [family, baby];
        photos.mimbiCameras = [fromBelow];
        // The camera and its helper both need the same controller, which is why it is made first.
        camera.vodoRiderController = photos;
        camera.Transform.Add<EntertainingMimbiVodoRiderHelper>(helper => helper.entertainingMimbiVodoRiderController = photos);
    }

    /// <summary>
    /// One box from the floor to the cushions and one for the back, from z .45. The space above the
    /// cushions stays free, so that a finger there reaches whoever sits at z -.25.
    /// </summary>
    private static Bounds[] SeatAndBack(float width) =>
        [new(new(-width / 2, 0, -1.1f), new(width / 2, LivingRoom.SOFA_SEAT, 1.1f)),
            new(new(-width / 2, LivingRoom.SOFA_SEAT, .45f), new(width / 2, 2.7f, 1.2f))];

    /// <summary>
    /// Gives the narrow value up to 4:3, the wide one from 16:9 on, and a blend in between. At 3:2
    /// the share is .375, so Between(4.7, 5.7) is 5.075.
    /// </summary>
    private static float Between(float narrow, float wide) => Motion.Lerp(narrow, wide, Math.Clamp((Screen.Aspect - 4 / 3f) / (16 / 9f - 4 / 3f), 0, 1));

    private static AttachPoint Seat(SetBuilder set, string name, Vector3 at, float yaw = 180)
    {
        var seat = set.Place<AttachPoint>(name, at, yaw);
        // A baby that is held before the cushions is meant for them.
        (seat.shouldTriggerSit, seat.snapDistance) = (true, .14f);
        return seat;
    }

    /// <summary>Whoever hides makes himself small.</summary>
    private static AttachPoint HidingPlace(SetBuilder set, string name, Vector3 at, float yaw)
    {
        // Remains a seat that makes one sit, but with half the snap distance, .07 in place of .14.
        var place = Seat(set, name, at, yaw);
        (place.snapDistance, place.isBehindThings) = (.07f, true);
        return place;
    }

    /// <summary>
    /// Adds an operator to the owner and returns it for the scene to keep; nothing is played here.
    /// What is moved may be another part than the owner. The kind T decides whether the vector is a
    /// shift, a turn in degrees or a change of scale.
    /// </summary>
    private static T Punch<T>(Component owner, IPart moved, Vector3 by, float seconds = .75f, int vibrato = 7)
        where T : AbstractPunchTransformOperator, new() =>
        owner.Transform.Add<T>(punch =>
        {
            punch.optionalTransform = moved.Transform;
            punch.target = by;
            punch.duration = seconds;
            punch.vibrato = vibrato;
        });
}
