/*
 * Sets up the winter stage, with hills at the back, a sky piece that changes at a tap, a fir and
 * an igloo at the sides, and snow falling at z = 1.4, nearer to the hall than all of them. The
 * static models describe the shapes, and Build places them together with ready-made cards as
 * further looks.
 */
using static Mabbo.ZindlesStagePlay.Carpentry;

namespace Mabbo.ZindlesStagePlay;

/// <summary>It snows from the rafters onto white hills, firs and an igloo.</summary>
internal static class WinterStage
{
    private static readonly Model hills = new("White hills", kit =>
    {
        kit.Hill(0xC6DEF6, 7, .6f, 10, 4.3f).Hill(0xD6E8FA, -7, .4f, 10, 3.4f);
        foreach (var (x, y, size) in new[] { (-6.6f, 3.0f, .42f), (-5.2f, 3.1f, .34f), (-8.3f, 2.9f, .36f), (3.4f, 3.3f, .34f), (4.8f, 3.8f, .42f), (9.4f, 3.7f, .38f) }) kit.Relief(Plants.Fir(snow: true), x, y, .35f, size: size);
        kit.Cottage(0xFFE3DC, Palette.Berry, Palette.Sunflower, -2.2f, 2.2f, .25f, size: .7f);
        kit.Sawn(Palette.Snow, Bumps(19, .7f, .38f, 11), 0, 0, -.1f);
    });

    private static readonly Model igloo = new("Igloo", kit =>
    {
        kit.Sawn(Palette.Ice, Buildings.Arch(2, .1f), 0, 0, 0, gloss: .6f);
        for (int row = 0; row < 4; row++)
        {
            // Half the width of a circle of radius 2 at the height of this row, less a margin of
            // .12: 1.88 at the bottom, 1.2 in the fourth row.
            float half = MathF.Sqrt(4 - row * row * .25f) - .12f;
            // Whole-number division gives 4, 4, 3 and 3 blocks. In the lowest row each is .86
            // wide, with centres at -1.41, -.47, .47 and 1.41.
            for (int i = 0; i < 4 - row / 2; i++)
                kit.Sawn(Palette.Snow, Outline.RoundRect(2 * half / (4 - row / 2) - .08f, .42f, .1f), -half + (i + .5f) * 2 * half / (4 - row / 2), .3f + row * .5f, -.08f);
        }
        kit.Sawn(Palette.Ice, Buildings.Arch(.85f, .3f), 0, 0, -.2f, gloss: .6f).Sawn(Palette.Navy, Buildings.Arch(.55f, .25f), 0, 0, -.3f);
    });

    private static readonly Model brightFir = new("Fir with lights", kit =>
    {
        kit.Relief(Plants.Fir(), 0, size: 1.12f);
        uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Sky, Palette.Pink];
        for (int i = 0; i < 13; i++)
        {
            // The lights hang in rows of 6, 4 and 3, and each row is centred by its own offset:
            // the lowest reaches from -1.2 to 1.2, the highest from -.48 to .48. The square of
            // across lifts the ends, so the chain sags in the middle.
            int row = i < 6 ? 0 : i < 10 ? 1 : 2;
            float across = (i < 6 ? i - 2.5f : i < 10 ? i - 7.5f : i - 11) * .48f;
            kit.Paint(colours[i % 4], .5f, .5f).At(across, 1.3f + row * 1.25f + .12f * across * across, -.52f + .18f * row).Ball(.14f, 3);
        }
        kit.Relief(Toys.Star(), 0, 4.95f, -.1f, size: 1);
    });

    private static readonly Model winterSun = new("Winter sun", kit =>
    {
        kit.Strings(.8f).Paint(0xFFEFC0, .4f, .5f).At(0, 0, 0).Ball(1, 1, .28f, 8);
        // The half turn brings the face round to the side of the hall.
        kit.Group(ModelKit.PlaceOf(default, yaw: 180), () => kit.AddFace(.27f, size: 2.7f, FaceMood.Asleep));
    });

    private static readonly Model flake = new("Snow crystal", kit =>
    {
        kit.Strings(.3f);
        for (int i = 0; i < 6; i++) kit.Paint(Palette.White, .5f, .3f).At(0, 0, 0, roll: i * 60).Tube([new(0, 0, 0), new(0, 1.15f, 0)], .1f, 7, 2).Tube([new(-.36f, .98f, 0), new(0, .62f, 0), new(.36f, .98f, 0)], .08f, 7, 2);
    });

    public static void Build(Scenery scenery)
    {
        scenery.Wall(0x5AA9E8, 0xAED8F7, 0xF3EEF4);
        scenery.Put(hills, z: 3.2f);
        scenery.Fill(SceneEffects.Snowfall(width: 12, depth: 1), new(0, 10, 1.4f));
        scenery.Changing("Winter sky", -.6f, 6.6f, 3.4f, winterSun, flake, Card(Toys.Cloud(), .7f, strings: 1));
        scenery.Aside(ScreenEdges.Left, "Fir with lights", 5.6f, 2.4f, brightFir, Card(Plants.Fir(snow: true), 1.2f), Card(Toys.Snowman, 1.15f));
        scenery.Aside(ScreenEdges.Right, "Igloo", 5.9f, 2.3f, igloo, Card(Toys.Present(), 1.9f), Card(Toys.Sled(), 1.1f, turned: 90));
    }
}
