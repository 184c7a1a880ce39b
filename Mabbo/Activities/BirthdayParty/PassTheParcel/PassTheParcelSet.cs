/*
 * Builds the pass-the-parcel scene in a single run of Build: room and rug first, then the
 * controller, whose fields are filled with what is placed after it. The order counts. Guest reads
 * the stools and the boombox from the controller, so both stand there before the first guest
 * arrives. The parcel and the gift activity are given the list of characters only after the four
 * calls of Guest have filled it.
 */
using static Mabbo.BirthdayParty.PassTheParcelGift;

namespace Mabbo.BirthdayParty;

/// <summary>Four stools in a half circle on a round carpet, and the boombox before them.</summary>
public sealed class PassTheParcelSet : SceneSet
{
    private static readonly Opening window = new(-2, 4, 2, 4);

    protected override void Build(SetBuilder set)
    {
        set.Title("BirthdayParty/PTP_header");
        // The windows are kept here because they join the corner furniture in sceneProps near the
        // end.
        var windows = PartyRoom.Build(set, SFX.ywj_ambience_loop_02, music: "", loudness: 2, window);
        Sounds.Prepare(Music.rem_boombox_loop);
        set.Place(Rooms.Rug(5.2f, Palette.Lavender, Palette.White, Palette.Sunflower, Palette.White), new(0, 0, -1.4f));

        var scene = set.Place<PassTheParcelController>();
        // Also whoever watches the parcel at the other end shows his face, and whoever hops off with a gift lands beside the boombox.
        scene.stoolList =
        [
            set.Place(PassTheParcelStool.Of(Palette.Coral), new(-5.2f, 0, -.6f), yaw: -14),
            set.Place(PassTheParcelStool.Of(Palette.Sky), new(-2.5f, 0, .9f), yaw: -8),
            set.Place(PassTheParcelStool.Of(Palette.Sunflower), new(2.5f, 0, .9f), yaw: 8),
            set.Place(PassTheParcelStool.Of(Palette.Teal), new(5.2f, 0, -.6f), yaw: 14),
        ];
        set.WalkAround(scene.stoolList);
        scene.boombox = set.Place(PassTheParcelBoombox.Template, new(-.1f, 0, -4.3f));
        // He alone is also kept in a field of his own. He begins far to the right, at x = 12,
        // while the outermost stool stands at 5.2.
        scene.zindleTottle = Guest(set, scene, Hobbins.Zindle, new(12, 0, -2.6f), GiftTypes.Banana, GiftTypes.Pineapples);
        Guest(set, scene, Friends.Lomira, new(-5.7f, 0, .75f), GiftTypes.LavenderFlower);
        Guest(set, scene, Hobbins.Tobble, new(-3.4f, 0, 2.4f), GiftTypes.Gorrel);
        // Without gift types the params array is empty, so no gift is held back for the sake of
        // his clothes.
        Guest(set, scene, Friends.Harlo, new(3.6f, 0, 2.6f));

        scene.parcel = set.Place(PassTheParcelParcel.Template, new(3.2f, .5f, -3.4f));
        // At the depth of Zindle's place and 1.5 studs further out.
        scene.parcel.entrance = set.Spot("Beside the picture", new(13.5f, .5f, -2.6f));
        scene.parcel.AddHandsOf(scene.charactersList);
        // The same numbers as the place of the rug.
        scene.parcel.draggingPlane = new(0, 0, -1.4f);
        scene.parcel.Transform.Add<StaysInSight>(sight => sight.half = 1.2f);

        scene.passTheParcelActivity = set.Place<PassTheParcelActivity>();
        scene.passTheParcelGiftActivity = set.Place<PassTheParcelGiftActivity>();
        (scene.passTheParcelGiftActivity.gifts, scene.passTheParcelGiftActivity.guests) = (PassTheParcelGift.All, scene.charactersList);
        scene.passTheParcelSweetReward = set.Place(PassTheParcelSweetReward.Template);
        // Reveal reads this position as the start of each flight, so it must be set before the
        // first sweet.
        scene.passTheParcelSweetReward.parcel = scene.parcel;
        scene.confettiCelebration = set.Place(ConfettiCelebration.Template);
        scene.confettiCelebration.activeSceneCheckObject = scene;

        set.Place(PassTheParcelHangingCardController.Of(6.8f, Palette.Coral, Palette.Sky, Palette.Sunflower, Palette.Lavender, Palette.Teal),
            new(6.9f, 7.4f, Rooms.Back - .6f));
        scene.sceneProps.AddRange([.. windows, .. PartyRoom.FurnishCorners(set, books: -1)]);
        scene.sceneProps.Add(set.Place(WelcomePartyBunting.Of(11.5f, flags: 9, sag: .9f), new(-5.85f, 8.1f, Rooms.Back - 1.3f)));
        scene.sceneProps.Add(set.Place(WallBalloons.Template, new(-4.45f, 3.8f, 4.4f)));
    }

    /// <param name="likeItsClothes">Held before the belly, nobody would see them.</param>
    private static PassTheParcelTottle Guest(SetBuilder set, PassTheParcelController scene, Figure figure, Vector3 at, params GiftTypes[] likeItsClothes)
    {
        var guest = set.Figure<PassTheParcelTottle>(figure, at);
        (guest.boombox, guest.likeItsClothes) = (scene.boombox, likeItsClothes);
        PartyHat.PutOn(guest, figure);
        // Reads the seats out of stoolList: the stools must have been placed by now.
        guest.AddAttachPoints(scene.stoolList.Select(stool => stool.StoolAttachPoint));
        scene.charactersList.Add(guest);
        return guest;
    }
}
