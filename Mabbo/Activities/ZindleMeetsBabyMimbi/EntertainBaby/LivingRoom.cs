/*
 * Models the furniture and walls of a living room out of painted shapes, and hangs its curtains.
 * The models are static fields and stand at their own origin, except the walls, which are drawn in
 * the coordinates of the room. The window opening serves the walls, the wallpaper and the curtains
 * alike, and the seat heights are public so that whoever places a figure can use the same numbers
 * as the furniture.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The family's living room: a window over the sofa, a round rug, and a shelf with room for one more among the toys.</summary>
public static class LivingRoom
{
    /// <summary>How high one sits on the sofa, in the armchair and on the shelf.</summary>
    public const float SOFA_SEAT = 1.36f, SHELF_SEAT = 1.0f, SHELF_TOP = 4.68f;
    private const uint wall = 0xD4F0E8, lower = 0x9FDCCF, print = 0xE6F8F2, plank = 0xE9B984, plankToo = 0xE0AC74;

    /// <summary>
    /// The wall, the window, the gap in the wallpaper and the middle of rod and curtains all follow
    /// this opening. The height of the rod is a constant of its own and must be changed with it.
    /// </summary>
    public static readonly Opening Pane = new(-4, 4, 3, 5);
    private const float rod = 7.55f;

    public static readonly Model Walls = new("Living room", kit =>
    {
        kit.Room(new(wall, lower, plank, plankToo), Pane).RoomWindow(Pane).CurtainRod(Pane.Middle.X, rod + .1f, 5.8f);
        // Wallpaper with hearts.
        kit.AsDetail();
        for (int row = 0; row < 5; row++)
            for (int i = 0; i < 21; i++)
            {
                // Columns run from -15 to 15 in steps of 1.5, and odd rows are shifted by half a
                // step, so the hearts stand staggered. Rows start at 3.2, so the columns within .8
                // of the window stay bare at all heights.
                float x = -15 + i * 1.5f + row % 2 * .75f, y = 3.2f + row * 1.3f;
                if (x > Pane.Left - .8f && x < Pane.Left + Pane.Width + .8f && y > 3) continue;
                kit.Paint(print, .2f).At(x, y, Rooms.Back - .01f, yaw: 180).Extrude(Outline.Heart(.17f), .03f, .01f, 1);
            }
        kit.AsDetail(false);
    });

    /// <summary>A toy shelf with a wide place in the middle; it looks along +z.</summary>
    public static readonly Model ToyShelf = new("Toy shelf", kit =>
    {
        const float half = 1.95f, top = 5.1f;
        uint[] spines = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Sky, Palette.Pink, Palette.Tangerine];
        kit.Paint(0xFFC9D8, .2f, .3f).At(0, top / 2 + .1f, -.62f).Box(2 * half, top, .2f, .08f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White).At(side * half, top / 2 + .1f, 0).Box(.26f, top + .1f, 1.5f, .1f, 2);
        // A board is .22 thick about its middle. The second therefore ends at .9 + .11 = 1.01,
        // level with SHELF_SEAT, and the third at 4.55 + .11 = 4.66, level with SHELF_TOP. Change
        // top and SHELF_TOP together.
        foreach (float y in new[] { .14f, SHELF_SEAT - .1f, top - .55f }) kit.At(0, y, 0).Box(2 * half, .22f, 1.5f, .09f, 2);
        // Boxes below, each with its knob.
        for (int i = 0; i < 3; i++) kit.Paint(spines[i * 2]).At((i - 1) * 1.2f, .52f, .1f).Box(1.1f, .6f, 1.3f, .12f, 3).Paint(Palette.White).At((i - 1) * 1.2f, .54f, .78f).Ball(.1f, .1f, .07f, 3);
        // Beside them there is room for somebody.
        for (int i = 3; i < 7; i++)
        {
            // The fraction of i * .618 scatters the heights between .7 and .96 without chance, so
            // the shelf looks the same each time: book 3 gets .7 + .26 * .854 = .92.
            float tall = .7f + .26f * (i * .618f % 1);
            kit.Paint(spines[(i * 5 + 1) % spines.Length], .35f).At(-1.55f + i * .36f, top - .44f + tall / 2, 0, roll: i == 6 ? 12 : 0).Box(.31f, tall, .8f, .05f);
        }
        // The ball has a radius of .4 and so rests on the middle board. Its white band is a little
        // wider, .405, or it would vanish inside the ball.
        kit.Paint(Palette.Coral, .6f).At(1.35f, SHELF_SEAT + .41f, .1f).Ball(.4f, 6).Paint(Palette.White, .6f).At(1.35f, SHELF_SEAT + .41f, .1f, roll: 24).Drum(.405f, .15f, .03f, 24);
    });

    /// <summary>Tulips for the window sill.</summary>
    public static readonly Model FlowerBox = new("Flower box", kit =>
    {
        uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Pink, Palette.Coral, Palette.Sunflower];
        kit.Paint(Palette.Sky).At(0, .24f, 0).Box(2.5f, .48f, .56f, .12f, 3).Paint(Palette.White).At(0, .46f, 0).Box(2.62f, .13f, .66f, .06f, 2).Paint(Palette.Mud, .1f).At(0, .5f, 0).Box(2.3f, .06f, .4f, .02f);
        for (int i = 0; i < colours.Length; i++)
        {
            float stem = .5f + .14f * (i * .618f % 1);
            kit.Add(Plants.Tulip(colours[i], stem), (i - 2) * .47f, .48f);
        }
    });

    /// <summary>A soft toy with long ears.</summary>
    public static readonly Model Bunny = new("Bunny", kit =>
    {
        const uint fur = 0xF6DCEB;
        kit.Paint(fur, .15f).At(0, .42f, 0).Ball(.40f, .44f, .36f, 5).At(0, 1.06f, .02f).Ball(.37f, .34f, .33f, 5);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(fur, .15f).At(side * .17f, 1.66f, -.02f, roll: -side * 9).Ball(.12f, .42f, .08f, 4).At(side * .39f, .52f, .18f).Ball(.12f, .25f, .13f, 4).At(side * .25f, .14f, .38f).Ball(.16f, .15f, .28f, 4);
            kit.Paint(Palette.Pink, .15f).At(side * .17f, 1.68f, .05f, roll: -side * 9).Ball(.06f, .3f, .04f, 3).At(side * .25f, .14f, .64f).Ball(.1f, .09f, .05f, 3);
            kit.Paint(Palette.Cocoa).At(side * .14f, 1.13f, .32f).Ball(.045f, .06f, .03f, 2);
        }
        kit.Paint(Palette.Berry, .3f).At(0, 1.0f, .36f).Ball(.06f, .045f, .03f, 2);
    });

    /// <summary>
    /// The curtains are placed as things of their own, not drawn into Walls, because each rocks and
    /// rustles by itself. They hang .1 below the rod that Walls draws.
    /// </summary>
    public static void Curtains(SetBuilder set)
    {
        foreach (int side in new[] { -1, 1 })
            set.Place(RockingThing.Of(Rooms.Curtain(1.5f, 4.3f, Palette.Sunflower, Palette.Butter, side), SFX.emb_swish_small, lean: 6),
                new(Pane.Middle.X + side * 2.2f, rod, Rooms.Back - 1));
    }
}
