/*
 * Builds the room, the furniture, the guests, the toys and the lighting, and hands them to the
 * controller through its public fields. The order matters, because later steps read earlier ones:
 * table, stool and candle must exist before Guest copies them, and the guests before guitar and
 * teddy collect their hands. No cake is placed here; the controller makes the first one from
 * cakeTemplates when it starts.
 */
using static Mabbo.BirthdayParty.CakeTimeTottle;

namespace Mabbo.BirthdayParty;

/// <summary>A table with a cake in the middle, Zindle on a stool before it, and the guests around them.</summary>
public sealed class CakeTimeSet : SceneSet
{
    private static readonly Opening window = new(-8, 4, 2, 4);

    protected override void Build(SetBuilder set)
    {
        set.Title("BirthdayParty/CT_header");
        var windows = PartyRoom.Build(set, SFX.ywj_ambience_loop_03, music: "", loudness: 3, window);
        set.Place(Rooms.Rug(5, Palette.Pink, Palette.White, Palette.Butter, Palette.White), new(0, 0, .4f));

        var scene = set.Place<CakeTimeSceneController>();
        scene.cakeTemplates = [.. CakeTimeCake.All];
        scene.table = set.Place(CakeTimeTable.Template, new(-.3f, 0, 1.2f));
        scene.stool = set.Place(CakeTimeStool.Template, new(3, 0, 2.8f), yaw: 226);
        // Needed before the guests are made, as Guest adds this seat to the points each of them
        // can be attached to.
        scene.stoolAttachPoint = scene.stool.stoolAttachPoint;
        // At this end, where the stool is, nobody stands before it; at the other one they play the guitar.
        scene.candle = set.Place(CakeTimeCandle.Template, new(1.2f, 1.5f, .7f), yaw: 180);
        // Beside the cake it is small, and without it there is no song. On the stool sits who blows it out.
        foreach (var treat in new Transform[] { scene.candle, scene.stoolAttachPoint }) treat.Add<StaysInSight>();
        scene.table.CakeAttachPoint.Transform.Add<StaysInSight>(cake => cake.half = 1.8f);

        scene.tottles =
        [
            Guest(set, scene, Hobbins.Zindle, FigID.Zindle, new(4.4f, 0, -.6f), 200, VO.ywj_zindle_cake_blow_big, "zindlelomira", 4.9f),
            Guest(set, scene, Hobbins.Tobble, FigID.Tobble, new(-5.3f, 0, -1.2f), 160, VO.ywj_tobble_cake_blow_big, "tobble", 4.6f),
            Guest(set, scene, Friends.Harlo, FigID.Harlo, new(-3.5f, 0, 3), 168, VO.ywj_harlo_cake_blow_big, "harlo", 5.2f),
            Guest(set, scene, Friends.Lomira, FigID.Lomira, new(6.3f, 0, -.4f), 200, VO.ywj_lomira_cake_blow_big, "zindlelomira", 4.9f),
        ];
        set.WalkAround(scene.table, scene.stool);
        // FetchCake brings the cake here. The spot has the table's depth of 1.2 and lies 2.8 from
        // it along x, from -3.1 to -.3, which the cake crosses in its hop.
        scene.besideTable = set.Spot("Beside the table", new(-3.1f, 0, 1.2f));
        // Goes by the order of the array above. With another order the first guitar and the
        // teddy's phrase would fall to other guests.
        var (zindle, tobble) = (scene.tottles[0], scene.tottles[1]);

        // It lies on its back. Also in a square picture all of it is to be seen.
        scene.guitar = set.Place(CakeTimeGuitar.Template, new(-4, .32f, -3.2f));
        scene.guitar.Transform.LocalEulerAngles = new(-70, 180, 0);
        // Only the guests' hands are added. The guitar has no place of its own among its points,
        // unlike the cake, which also gets the table.
        scene.guitar.AddAttachPoints(scene.tottles.Select(guest => guest.guitarHandHoldPoint));
        scene.guitar.draggingPlane = new(0, 0, -1.6f);
        // PlaceEverything puts the guitar into this hand when the scene first comes in; the place
        // on the floor holds only until then.
        scene.initialGuitarHoldPoint = tobble.guitarHandHoldPoint;

        scene.teddy = set.Place(CakeTimeTeddy.Template, new(4.5f, 0, -3), yaw: 200);
        scene.teddy.AddAttachPoints(scene.tottles.Select(guest => guest.teddyHoldPoint));
        // Set here and not in Guest, because the guitar is made after the guests.
        foreach (var guest in scene.tottles) guest.guitar = scene.guitar;
        scene.teddy.draggingPlane = new(0, 0, -1.6f);
        // HandlePropAttached compares with this very point, so the teddy in anybody else's hand
        // brings no phrase.
        scene.zindleTeddyAttachPoint = zindle.teddyHoldPoint;
        // Relies on Guest having added a CakeTimeTapPlayTottle to each figure; a guest made
        // without it would put a null into these lists.
        foreach (BaseProp toy in new BaseProp[] { scene.guitar, scene.teddy })
            toy.Get<TapPlayBaseProp>()!.tottles.AddRange(scene.tottles.Select(guest => guest.Get<CakeTimeTapPlayTottle>()!));

        scene.roomLighting = set.Place<CakeTimeRoomLighting>();
        scene.roomLighting.group = set.Place<Darkness>("Lights out").With(night => night.Colour = new(.12f, .05f, .2f, 0));
        // The lighting sets this glow and the group to 0 in its Start, so both fields must be
        // filled before that runs.
        scene.roomLighting.candleGlow = scene.candle.glow;
        // Blue dusk, and two warm lights for the flame: one on the wall behind it, one on the faces.
        scene.roomLighting.daylight = Moods.Room;
        // A copy of the daylight mood: what is not named here stays as it is by day, and
        // Moods.Room itself does not change.
        scene.roomLighting.candlelight = Moods.Room with
        {
            Key = new(.16f, .16f, .36f), Below = new(.24f, .17f, .30f), Above = new(.14f, .16f, .42f), Fill = new(.24f, .17f, .18f),
                MirrorLow = new(.70f, .42f, .40f), MirrorHigh = new(.45f, .42f, .75f),
            Corners = .5f, Beam = null, Backdrop = Sky.Dusk,
            Lamps = [new(new(-.5f, 3.8f, 2.6f), new(1.9f, .9f, .25f), Reach: 2.6f, Flicker: .05f),
                new(new(0, 3.4f, -3.6f), new(1.9f, 1.13f, .54f), Reach: 14, Flicker: .05f)],
        };
        set.LightLater(scene.roomLighting.candlelight);

        scene.pictures =
        [
            set.Place(CakeTimePicture.Of(Palette.Lavender, Palette.Butter), new(3.2f, 5.1f, Rooms.Back - .05f)),
            set.Place(CakeTimePicture.Of(Palette.Sunflower, Palette.Sky), new(5.9f, 5.6f, Rooms.Back - .05f)),
            set.Place(CakeTimePicture.Of(Palette.Teal, Palette.Pink), new(8.6f, 5.0f, Rooms.Back - .05f)),
        ];
        // These only get timeout handlers, through Touchables. SetThingsTouchable does not name
        // them, so the song does not take their touch away.
        scene.sceneProps.AddRange([.. windows, .. PartyRoom.HangFlags(set), .. PartyRoom.FurnishCorners(set, books: -1)]);
    }

    /// <summary>
    /// Makes one figure and gives it what each guest needs: a hat, the seat on the stool, the
    /// shared furniture and its own sounds. The name of the full song comes from the id in lower
    /// case, so Tobble gets mus_ywj_birthdaysong_full_tobble. Guitar and teddy are linked later, in
    /// Build.
    /// </summary>
    private static CakeTimeTottle Guest(SetBuilder set, CakeTimeSceneController scene, Figure figure, FigID id, Vector3 at, float yaw, string blow,
        string tunes, float tuneLength)
    {
        var guest = set.Figure<CakeTimeTottle>(figure, at, yaw);
        PartyHat.PutOn(guest, figure);
        guest.Transform.Add<CakeTimeTapPlayTottle>();
        guest.AddAttachPoint(scene.stoolAttachPoint);
        (guest.table, guest.stool, guest.candle) = (scene.table, scene.stool, scene.candle);
        (guest.figID, guest.blowSound, guest.fullBirthdaySong) = (id, blow, $"mus_ywj_birthdaysong_full_{id.ToString().ToLowerInvariant()}");
        // For "tobble" the names end in tobble_01 to tobble_04, all with the same length.
        // HandleGuitarPlayingStarted stops the guitar after the length it is given, so one that is
        // too short cuts the tune off.
        guest.oneShotAudios = [.. Enumerable.Range(1, 4).Select(i => new OneShotAudio($"mus_ywj_birthday_oneshot_{tunes}_0{i}", tuneLength))];
        return guest;
    }
}
