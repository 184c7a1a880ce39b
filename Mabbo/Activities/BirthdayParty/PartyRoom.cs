using static Mabbo.Audio.AbstractSceneAudioPlayer;

namespace Mabbo.BirthdayParty;

/// <summary>
/// Where the party is: a rosy room with a window to the garden and flags under the ceiling. Every scene of the playset begins with it and
/// brings its own furniture.
/// </summary>
public static class PartyRoom
{
    private const float aboveAll = 4;
    private const uint wall = 0xFFE3E4, lower = 0xF7AFC6, plank = 0xE9BD92, plankToo = 0xE2B286;
    private static readonly uint[] pastels = [0xFFC4D3, 0xFFD98F, 0xB5E4F2, 0xD5C6F4];

    /// <summary>
    /// Light, camera, walls and floor, and what is heard. A hole that begins at the floor is a doorway; any other one gets curtains and one of
    /// the windows that this answers with.
    /// </summary>
    public static List<WelcomePartyWindowOrDoor> Build(SetBuilder set, string ambience, string music, float loudness = 0, params Opening[] openings)
    {
        set.Camera(at: new(0, 6, -17.5f), lookAt: new(0, 2.75f, 0));
        set.Light(Moods.Room);
        set.Loops(ambience, music, SceneEnvironment.Indoors, loudness);
        set.Place(Walls(openings));
        var windows = openings.Where(IsWindow).ToList();
        foreach (var window in windows)
            foreach (int side in new[] { -1, 1 })
                set.Place(Rooms.Curtain(1.5f, window.Height + .9f, Palette.Teal, Palette.White, side),
                    new(window.Middle.X + side * (window.Width / 2f + .15f), TopOf(window) + .6f, Rooms.Back - 1));
        return windows.ConvertAll(window => set.Place(WelcomePartyWindowOrDoor.Of(window), new(window.Left, window.Bottom * Bricks.Height, Rooms.Back)));
    }

    /// <summary>Two strings of flags from corner to corner.</summary>
    public static List<WelcomePartyBunting> HangFlags(SetBuilder set) =>
        [.. new[] { -1, 1 }.Select(side => set.Place(WelcomePartyBunting.Of(11.5f, flags: 9, sag: .9f), new(side * 5.85f, 8.1f, Rooms.Back - 1.3f)))];

    /// <summary>What only wide screens show: a bookcase on one side, a ball on the other.</summary>
    public static List<RockingThing> FurnishCorners(SetBuilder set, int books) =>
    [
        set.Place(RockingThing.Of(Furniture.Bookcase(Palette.Lavender), SFX.emb_brick_click, lean: 3), new(books * 12.9f, 0, 4.1f), yaw: 180 + books * 8),
        set.Place(RockingThing.Of(Toys.Ball(.95f, Palette.Teal), SFX.emb_jump, lean: 25), new(books * -12.6f, 0, 3.2f), yaw: 180),
    ];

    private static bool IsWindow(Opening hole) => hole.Bottom > 0;
    private static float TopOf(Opening hole) => (hole.Top + 1) * Bricks.Height;

    private static Model Walls(Opening[] openings) => Model.Shared("Party room", string.Join(' ', openings), kit =>
    {
        kit.Room(new(wall, lower, plank, plankToo), openings);
        foreach (var window in openings.Where(IsWindow)) kit.RoomWindow(window, hasBars: false).CurtainRod(window.Middle.X, TopOf(window) + .65f, window.Width + 2.2f);
        // Whoever floats on balloons has no sky behind him in a photo.
        kit.Paint(wall, .3f).At(0, Rooms.Top + aboveAll / 2, Rooms.Back, pitch: -90).Sheet(32, aboveAll, aboveAll);
        // Confetti that somebody has painted on the wall.
        kit.AsDetail();
        for (int i = 0; i < 64; i++)
        {
            float x = -15.4f + i * 7.31f % 31, y = 3 + i * 2.57f % 5.8f;
            if (openings.Any(hole => x > hole.Left - 1.4f && x < hole.Left + hole.Width + 1.4f && y < TopOf(hole) + 1)) continue;
            kit.Paint(pastels[i % pastels.Length], .2f).At(x, y, Rooms.Back - .01f).Extrude(Outline.Circle(.15f + i % 3 * .05f, 16), .04f, .015f, 1);
        }
        kit.AsDetail(false);
    });
}
