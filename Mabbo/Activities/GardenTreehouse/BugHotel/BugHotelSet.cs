/*
 * Composes the garden scene around the hotel and wires its parts together. Build sets up camera,
 * light, house, door and plants, and Play adds the controller, the sticker game and the sounds.
 * Night creates the rooms and the things seen after dark, and returns them for Play to connect
 * with the sticker game. The hotel is modelled facing +z but the camera looks from -z, so its
 * parts are turned by 180 degrees and their positions go through InScene.
 */
using Mabbo.Incidentals;
using Mabbo.Stickers;

namespace Mabbo.GardenTreehouse;

/// <summary>A hotel for bugs in the middle of the lawn, as large as the picture: its rooms wait for guests.</summary>
public sealed class BugHotelSet : SceneSet
{
    /// <summary>
    /// Depths along z: the hotel, then the clouds, the moon behind them and the stars behind the
    /// moon.
    /// </summary>
    private const float front = .6f, clouds = 12.4f, beyondClouds = 14.5f, beyondMoon = 17.2f;

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -18.4f), lookAt: new(0, 3.75f, 0));
        set.Light(Moods.Garden with { Backdrop = Sky.Clear });
        set.Place(BugHotelHouse.Model, new(0, 0, front), yaw: 180);
        // InScene does for a position what yaw 180 does for the model: it flips x and z, then
        // moves by front. The threshold (0, .45, -.45) becomes (0, .45, 1.05).
        set.Place(BugHotelDoor.Template, InScene(BugHotelHouse.Threshold), yaw: 180);
        Plant(set);
        set.Place(GardenLawn.Around(set, (new(0, -3.2f), new(13, 5))));
        set.Place(TappableLawn.Template);
        Play(set);
    }

    /// <summary>The hotel stands with its back to the fence.</summary>
    private static Vector3 InScene(Vector3 inHotel) => inHotel * new Vector3(-1, 1, -1) + new Vector3(0, 0, front);

    private static void Play(SetBuilder set)
    {
        set.Title("GardenTreehouse/BH_header");
        var data = set.Loops(ambience: SFX.emb_ambience_bughotel_loop, music: Music.gth_tiny_neighbours_loop);
        // The controller subscribes to stickerGame in Awake and later uses night and both audio
        // sources, so these must be filled in before it wakes.
        var scene = set.Place<BugHotelSceneController>();
        data.OnTransitionIn += scene.HandleTransitionIn;
        data.OnTransitionComplete += scene.HandleTransitionInComplete;
        data.OnTransitionAway += scene.HandleTransitionAway;
        scene.transitionData = data;
        // Day and night; both are the scene itself.
        scene.stickerGame = set.StickerGame(scene, OriginalStickerHoover.Template, BugStickers.All, null, null);
        scene.night = Night(set);
        // A tapped room first asks the sticker game whether a sticker sits in it. This has to wait
        // until both the game and the rooms exist.
        foreach (var room in scene.night.rooms) room.stickerGame = scene.stickerGame;
        // One spot per room, 1 above its floor, the same height at which the controller brings out
        // the first sticker.
        scene.stickerGame.places = [.. scene.night.rooms.Select(room => set.Spot("In a room", Vector3.UnitY, under: room.Transform))];
        scene.hooverAudio = set.Place<AudioSource>("Hoover");
        scene.hooverAudio.clip = SFX.gth_bumblebee_spawn;
        scene.changeBGAudio = set.Place<AudioSource>("Another background");
        scene.changeBGAudio.clip = SFX.emb_item_transition;
    }

    private static BugHotelNight Night(SetBuilder set)
    {
        var night = set.Place<BugHotelNight>();
        // The room behind the front door has no BugHotelRoom and so no switch; its lamp is added
        // from this point alone.
        night.hall = InScene(BugHotelHouse.Room(0, 0));
        // The order counts: the controller picks the room for the first sticker by index.
        night.rooms =
        [
            Room(0, -1, Bugs.Woodlouse, SFX.gth_sticker_woodlouse), Room(0, 1, Bugs.Worm, SFX.gth_sticker_worm), Room(1, -1, Bugs.Beetle, SFX.gth_sticker_beetle),
            Room(1, 0, Bugs.Ant, SFX.gth_sticker_ant), Room(1, 1, Bugs.Grasshopper, SFX.gth_sticker_grasshopper),
        ];
        night.moth = set.Place(IncidentalButterfly.Of(Palette.Butter, Palette.Lavender, SFX.gth_sticker_firefly), new(-2.5f, 5.8f, -1.6f));
        night.moth.target = set.Spot("Bulbs", new(-1.6f, 5.8f, -1.6f));
        // From the other side of the middle it would come by below the button.
        night.moth.roaming = -1.9f;
        // Show replaces this x each time night falls, measuring from the left edge of the screen;
        // height and depth stay as given here.
        night.moon = set.Place(SpriteMoon2022.Template, new(-15, 6.6f, beyondClouds), scale: .9f).Transform;
        // Show turns these on and off together, so a new thing for the night belongs in this list.
        night.seenAtNight =
        [
            night.moon, night.moth.Transform,
            .. new[] { -1, 1 }.Select(side => set.Place(FairLights.String(2.75f, 4, .3f), new(side * 2.32f, 7, -.75f), yaw: 180)),
            .. new[] { (-11.1f, 9.8f), (-8.0f, 8.0f), (6.7f, 10.6f), (13.4f, 7.7f), (-13.4f, 8.8f) }
                .Select(star => set.Place(NightSky.Star(), new(star.Item1, star.Item2, beyondMoon), yaw: 180, scale: .285f)),
        ];
        // By day nothing of it is in the picture of the set.
        foreach (var thing in night.seenAtNight) thing.Active = false;
        // Reading AllLit builds the mood and keeps it, so hall and rooms must be complete by now.
        // As rooms start lit, it holds seven lamps: five rooms, the hall and the bulbs.
        set.LightLater(night.AllLit);
        return night;

        // Takes floor and side in the hotel's own grid; side 1 on the upper floor ends up at x =
        // -3.25.
        BugHotelRoom Room(int floor, int side, Model lodger, string voice) =>
            set.Place(BugHotelRoom.Of(lodger, voice), InScene(BugHotelHouse.Room(floor, side)), yaw: 180);
    }

    private static void Plant(SetBuilder set)
    {
        foreach (var (x, y, size) in new[] { (-10.5f, 9.2f, .8f), (11.8f, 9, .72f) })
            set.Place(DriftingCloud.Template, new(x, y, clouds), yaw: 180, scale: size);
        set.Place(Buildings.Fence(50), new(20.6f, 0, 5.6f), yaw: 180);
        set.Place(TappableTree.Of(Plants.Sunflower(4.4f), lean: 6), new(-7.4f, 0, 1.8f), yaw: 180);
        set.Place(TappableTree.Of(Plants.Sunflower(3.3f), lean: 8), new(-8.7f, 0, 2.6f), yaw: 180);
        set.Place(TappableTree.Of(Plants.Tree()), new(10.4f, 0, 4.2f), yaw: 180);
        set.Place(TappableBush.Of(Plants.Bush(Palette.Leaf, Palette.Coral)), new(7.6f, 0, 1.6f), yaw: 180, scale: .9f);
        // The hotel's floor boards reach 5.2 to either side, and the plants stand further out,
        // leaving the rooms in view and free to tap.
        foreach (var (x, z, colour) in new[] { (-6.6f, -1.6f, Palette.Pink), (-8.0f, .9f, Palette.White), (6.5f, -1.8f, Palette.White),
            (8.2f, .9f, Palette.Tangerine) })
            set.Place(TappableFlower.Of(Plants.Flower(colour)), new(x, 0, z), yaw: 180);
        foreach (var (x, z) in new[] { (-5.7f, -.4f), (5.8f, -.5f), (-9.4f, -2.6f), (9.4f, -2.4f) }) set.Place(Plants.Grass(), new(x, 0, z), yaw: 180);
    }
}
