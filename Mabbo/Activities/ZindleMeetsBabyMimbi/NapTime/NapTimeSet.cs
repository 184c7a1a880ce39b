/*
 * Puts together the nursery for the nap and wires up everything that acts in it. The scene
 * controller is placed first, and most of what follows is stored in its fields. Later steps read
 * these fields again: the figures copy baby, wrapper and cradle from it, and the needs controller
 * gets the things that make a baby sleepy. Therefore the order runs from room and furniture to the
 * baby, then the family, then the attach points and hands that connect them.
 */
using static Mabbo.Audio.AbstractSceneAudioPlayer;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby in its cradle under a mobile, in the middle of the nursery; around it all that makes a baby sleepy.</summary>
public sealed class NapTimeSet : SceneSet
{
    /// <summary>The depth at which everybody and everything is carried about.</summary>
    internal const float FRONT = -1.9f;

    /// <summary>
    /// The height of the chest of drawers. Its box is centred at half of this, so whatever is
    /// placed at y = chest stands exactly on top.
    /// </summary>
    private const float chest = 1.24f;

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.2f, -16.4f), lookAt: new(0, 2.6f, 0));
        set.Title("ZindleMeetsBabyMimbi/KN_header");
        var scene = set.Place<NaptimeSceneController>();
        scene.transitionData = set.Loops(SFX.vyb_ambience_scene03_loop, environment: SceneEnvironment.Indoors, loudness: -6);
        scene.transitionData.fourToThreeScreenCamOffset = 4;
        Sounds.Prepare(Music.vyb_lullaby_loop, Music.rem_boombox_loop, SFX.vyb_starlight_projection_loop_01, SFX.vyb_starlight_projection_loop_02);

        // These places serve both the lamps and, further down, the things themselves, so that the
        // light keeps coming from the projector and the moon lamp when they are moved.
        Vector3 projectorPlace = new(-6.25f, chest, 3.8f), moonPlace = new(-2.2f, 0, 3.9f);
        Lamp moon = new(moonPlace + MoonLamp.Light, new(1.3f, .8f, .4f), Reach: 6, Halo: 2.2f),
            faces = new(new(-.6f, 3.4f, -3.4f), new(1.9f, 1.25f, .75f), Reach: 5),
            stars = new(projectorPlace + new Vector3(0, 1, -.8f), new(.5f, .6f, 1.15f), Reach: 5, Halo: 2);
        scene.daylight = Nursery.Day(Nursery.Window);
        var dusk = Nursery.Dusk(Nursery.Window);
        // Each pair holds the same dusk twice, first with the light of the moon lamp and then
        // without it. The weak lamp on the faces is in all of them, and the starlight pair adds
        // the glow of the projector.
        scene.darkness = (dusk with { Lamps = [faces, moon] }, dusk with { Lamps = [faces] });
        scene.starlight = (dusk with { Lamps = [faces, moon, stars] }, dusk with { Lamps = [faces, stars] });
        set.LightLater(scene.darkness.WithLamp);
        set.LightLater(scene.darkness.Without);
        set.Light(scene.daylight);

        // The room, from left to right.
        set.Place(Nursery.Room(Nursery.Window));
        set.Place(Nursery.Rug(3.4f), new(0, 0, -.4f));
        var chestOfDrawers = set.Place(new Model("Chest", kit => kit.Paint(Palette.White).At(0, chest / 2, 0).Box(5.8f, chest, 1.5f, .14f, 2)), new(-5.9f, 0, 3.9f));
        // Whoever waits anywhere else leaves free what stands on it.
        set.Spot("On the chest", new(-6.6f, chest, 3.8f)).Add<StaysInSight>(toys => toys.half = 1.3f);
        set.Place(BabyMobile.Template, new(0, 7, .6f));
        set.Place(RockingThing.Of(Furniture.Bookcase(), SFX.emb_brick_click, lean: 2), new(10.2f, 0, 3.8f), yaw: 190);
        scene.curtains = set.Place(NaptimeCurtains.Template, new(Nursery.Window.Middle.X, Nursery.ROD_HEIGHT, Rooms.Back - 1));
        scene.naptimeBoombox = set.Place(NaptimeBoomboxProp.Template, new(-7.75f, chest, 3.8f), yaw: 180);
        scene.starProjector = set.Place(NaptimeStarProjector.Template, projectorPlace, yaw: 180);
        // The projected stars are an object of their own on the back wall, away from the
        // projector, which therefore needs a reference to them and to the curtains.
        scene.starProjector.stars = set.Place(NaptimeStarProjector.Stars, new(0, 4.6f, Rooms.Back - .25f), yaw: 180);
        scene.starProjector.stars.Still = false;
        scene.starProjector.curtains = scene.curtains;
        scene.cuckooClock = set.Place(NaptimeCuckooClock.Template, new(3.6f, 5.95f, Rooms.Back - .45f), scale: .72f);
        var armchair = set.Place(TappableSeat.Of(Furniture.Sofa(3, Palette.Teal, Palette.Sunflower), new Vector3(0, 1.38f, -.1f)), new(6.1f, 0, 2.5f), yaw: 14);
        armchair.tapSound = SFX.vyb_seat_ontap;
        // Nobody stays before whoever sits there.
        set.Spot("In the armchair", new(6.1f, 3, 2.4f)).Add<StaysInSight>(face => face.half = 1.6f);
        // Daddy is broad: he sits down from before it, whatever holds him up there.
        armchair.Get<BaseSeekTapAction>()!.stoppingDistance = 2.2f;
        var one = set.Place(NaptimeNumberBrick.Of(1, Palette.Coral), new(-7.4f, 0, .8f), yaw: 194);
        var two = set.Place(NaptimeNumberBrick.Of(2, Palette.Sky), new(-6.2f, 0, 1.3f), yaw: 168);

        scene.moonLamp = set.Place(MoonLamp.Template, moonPlace);
        set.Place(RockingThing.Of(Toys.Teddy(), SFX.vyb_couch_ontap, lean: 9), new(-8.6f, 0, 2.2f), yaw: 158, scale: 1.7f);
        set.Place(RockingThing.Of(Furniture.Painting(Palette.Sunflower), SFX.vyb_wall_painting_ontap, lean: 7), new(7.2f, 5.9f, Rooms.Back - .05f), yaw: 180);

        // The baby.
        scene.cradle = set.Place(NaptimeCradle.Template, new(0, 0, .3f));
        set.WalkAround(scene.cradle, armchair, chestOfDrawers, one, two);
        // Nobody stays before a baby that is rocked to sleep.
        set.Spot("In the cradle", new(0, 2.4f, .3f)).Add<StaysInSight>(face => face.half = 2.4f);
        scene.mimbiWrapper = set.Place(NaptimeMimbiWrapperProp.Template, new(0, .88f, .3f), yaw: 180);
        // The baby comes out of the template of its wrapper, so cradle and wrapper must both be
        // there before these references can be set.
        scene.mimbiWrapper.cribAttachPoint = scene.cradle.sittingAttachPoint;
        scene.mimbi = scene.mimbiWrapper.mimbi;
        scene.naptimeBoombox.boombox.listener = scene.mimbi;
        // One sees it past Zindle at the cradle.
        scene.drinkBottle = set.Place(NaptimeBottle.Template, new(-5.4f, chest, 3.7f), yaw: 180);

        // The family.
        // On the other side of the cradle from Daddy, who would look over her head like a totem pole.
        scene.midSeekTransform = set.Spot("Zindle greets from here", new(-3.5f, 0, -1.2f));
        // Tobble and the dinosaur are placed at these same coordinates further down, so he begins
        // the scene in his hiding place. Move all three together.
        scene.hideTransform = set.Spot("Beside the picture", new(-12, 0, -2), yaw: 90);
        scene.peekInTransform = set.Spot("Round the corner", new(-9, 0, -2), yaw: 130);
        scene.jumpingGround = set.Place<NaptimeJumpingGround>("Floor that shakes", new(4.6f, 0, -2));
        scene.jumpingGround.baby = scene.mimbiWrapper.Transform;
        // A flat trigger that detects without blocking anybody. It lies from .04 below the floor
        // to .08 above it and, around the spot at (4.6, -2), covers x from 2.6 to 6.6 and z from
        // -3.5 to -.5.
        scene.jumpingGround.Transform.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, .02f, 0), new(4, .12f, 3), true));
        scene.daddyHobbin = Member(set, scene, Hobbins.Daddy, NaptimeTottle.TottleNames.DaddyHobbin, new(3.6f, 0, -.6f), standsAt: new(2.7f, 0, 1.6f));
        scene.zindle = Member(set, scene, Hobbins.Zindle, NaptimeTottle.TottleNames.Zindle, new(12, 0, -2), standsAt: new(-3, 0, -.4f));
        scene.tobblePeeking = Member(set, scene, Hobbins.Tobble, NaptimeTottle.TottleNames.Tobble, new(-12, 0, -2), standsAt: new(-2.5f, 0, 1.6f));
        scene.dinosaur = set.Place(WithDinosaur, new(-12, 0, -2));
        scene.dinosaur.AddHandsOf(scene.tobblePeeking);
        // Daddy begins as the one who holds the first place of the armchair, although the position
        // he was created at is in front of it.
        armchair.places[0].attachedItem = scene.daddyHobbin;

        // Tobble is left out on purpose of all that follows: he gets no place in the armchair,
        // none of these props in his hands, and does not come when something is tapped. Only the
        // dinosaur knows his hands.
        NaptimeTottle[] family = [scene.zindle, scene.daddyHobbin];
        foreach (var member in family) member.AddAttachPoints(armchair.places);
        // Zindle and the wrapped baby share the one seat in the cradle; Daddy is not given it.
        scene.zindle.AddAttachPoint(scene.cradle.sittingAttachPoint);
        scene.mimbiWrapper.AddAttachPoint(scene.cradle.sittingAttachPoint);
        foreach (var prop in new BaseProp[] { scene.mimbiWrapper, scene.drinkBottle, scene.naptimeBoombox, scene.starProjector })
        {
            prop.AddHandsOf(family);
        }
        // Besides the family, the bottle alone may go into the hands of the baby, which is how the
        // milk gets to it.
        scene.drinkBottle.AddHandsOf(scene.mimbi);
        // Over all faces.
        foreach (var prop in new BaseProp[] { scene.drinkBottle, scene.naptimeBoombox, scene.starProjector }) prop.returnHeight = 2.8f;
        // Each member of the family gets one helper, and the armchair, the bottle and the wrapped
        // baby all call upon the same ones.
        List<TapPlayTottleBehaviour> helpers = [.. family.Select(member => member.Transform.Add<TapPlayTottleBehaviour>())];
        foreach (var calling in new[] { armchair.tapPlay, scene.drinkBottle.Get<BaseTapPlayObject>()!, scene.mimbiWrapper.Get<BaseTapPlayObject>()! })
            calling.tottles = helpers;

        scene.needsController = set.Place<NaptimeNeedsController>();
        (scene.needsController.mimbi, scene.needsController.mimbiWrapperProp) = (scene.mimbi, scene.mimbiWrapper);
        // These five are what the baby can need. The moon lamp and the cuckoo clock belong to the
        // scene but not to this list. All of them must have been placed by now, or the list would
        // hold nulls.
        scene.needsController.needs = [scene.curtains, scene.starProjector, scene.naptimeBoombox, scene.drinkBottle, scene.cradle];
    }

    private static readonly Template<BaseProp> WithDinosaur = new("Dinosaur", (dinosaur, parts) =>
    {
        parts.Add(Toys.Dinosaur(Palette.Leaf), scale: .62f);
        dinosaur.holdPosition = HoldPosition.EitherHand;
    });

    /// <summary>
    /// Creates one of the family and gives it its places around the cradle. Baby, wrapper and
    /// cradle are read from the scene at this moment, so they must be set before the first call.
    /// Only standsAt differs from member to member; the spots behind and before the cradle have the
    /// same coordinates for everybody.
    /// </summary>
    private static NaptimeTottle Member(SetBuilder set, NaptimeSceneController scene, Figure figure, NaptimeTottle.TottleNames name, Vector3 at,
        Vector3 standsAt)
    {
        var member = set.Figure<NaptimeTottle>(figure, at);
        member.figName = name;
        member.mimbi = scene.mimbi;
        member.mimbiWrapperProp = scene.mimbiWrapper;
        member.cradle = scene.cradle;
        member.cribStandingTransform = set.Spot($"{figure.Name}'s place at the cradle", standsAt);
        member.behindCradleTransform = set.Spot("Behind the cradle", new(0, 0, 2.6f));
        member.cradleViewTransform = set.Spot("Before the cradle", new(0, 0, -2.6f));
        return member;
    }
}
