/*
 * Paints the garden scenery from flat reliefs and sawn shapes. The static models hold the hills,
 * the clouds and two of the things that hang on strings; Build puts up the wall, sets hills and
 * clouds at their depths and adds the pieces that have several looks. A smaller z is nearer to the
 * hall, so depth decides what covers what. Sun and rainbow bring their own strings, while the rain
 * cloud gets its strings from Card.
 */
using static Mabbo.ZindlesStagePlay.Carpentry;

namespace Mabbo.ZindlesStagePlay;

/// <summary>A summer's day: hills with a little house, a tree for every season, and a sun on strings.</summary>
internal static class GardenStage
{
    private static readonly Model hills = new("Summer hills", kit =>
    {
        kit.Hill(0xB4DC84, -6.5f, .5f, 9, 3.5f).Hill(0x9FD36E, 8, .3f, 10, 3.0f);
        kit.Cottage(Palette.White, Palette.Teal, Palette.Coral, 7.3f, 2.5f, .2f, size: .72f);
        // The trees stand between the far hill at z .5 and the lawn hill at 0. Their feet, at 2.5
        // or 2.85, stay above the lawn hill's top of 2.4, so it does not cover them.
        for (int i = 0; i < 4; i++) kit.Relief(Plants.Fir(), -8.6f + i * 1.25f, 2.5f + i % 2 * .35f, .35f, size: .30f + i % 2 * .05f);
        kit.Hill(Palette.Lawn, -12, 0, 8, 2.4f).Hill(0x78C257, 1.5f, -.1f, 8.5f, 1.5f);
        // Sixteen flowers from x = -12 to 12 in three colours by turns. Odd ones are larger, 1
        // against .8, and stand .1 nearer to the hall.
        for (int i = 0; i < 16; i++)
            kit.Relief(Plants.Flower(i % 3 == 0 ? Palette.White : i % 3 == 1 ? Palette.Pink : Palette.Sunflower), -12 + i * 1.6f, .1f, -.45f - i % 2 * .1f, size: .8f + .2f * (i % 2));
    });

    private static readonly Model clouds = new("Painted clouds", kit => kit
        .Relief(Toys.Cloud(), -.6f, 7.1f, 0, size: .62f, depth: .3f).Relief(Toys.Cloud(), 8.8f, 6.2f, 0, size: .75f, depth: .3f));

    private static readonly Model sun = new("Sun", kit =>
    {
        kit.Strings(1);
        kit.Sawn(Palette.Tangerine, Outline.Petals(12, 1.18f, 1.62f, 5), 0, 0, .1f);
        kit.Paint(Palette.Sunflower, .4f, .25f).At(0, 0, -.05f).Ball(1.1f, 1.1f, .32f, 8);
        // Turned half round, since the hall looks from the side of negative z.
        kit.Group(ModelKit.PlaceOf(default, yaw: 180), () => kit.AddFace(.34f, size: 3));
    });

    private static readonly Model rainbow = new("Rainbow", kit =>
    {
        kit.Strings(1.6f, from: 1);
        uint[] colours = [Palette.Coral, Palette.Tangerine, Palette.Sunflower, Palette.Leaf, Palette.Sky, Palette.Lavender];
        for (int i = 0; i < colours.Length; i++)
        {
            // Six arcs, from 1.9 for the outermost down to .9 for the innermost.
            float radius = 1.9f - i * .2f;
            kit.Paint(colours[i], .35f).At(0, -.7f, 0).Tube(ModelKit.Path(16, t => new(radius * MathF.Cos(MathF.PI * t), radius * MathF.Sin(MathF.PI * t), 0)), .12f, 7, 2);
        }
        // The arcs end between .9 and 1.9 on either side; a cloud at 1.45, a little nearer to the
        // hall, covers those ends.
        foreach (int side in new[] { -1, 1 }) kit.Relief(Toys.Cloud(), side * 1.45f, -.75f, -.15f, size: .42f);
    });

    public static void Build(Scenery scenery)
    {
        scenery.Wall(0x5DBBF0, 0x9ADAF7, 0xD8F0DE);
        scenery.Put(hills, z: 3.3f);
        scenery.Put(clouds, z: 3.9f);
        // Beside the tree, on narrow screens too.
        Scenery.KeepTo(ScreenEdges.Left, 8.8f, scenery.Changing("Sun on strings", -4.6f, 6.2f, 3.2f, sun, rainbow, Card(Toys.RainCloud, .9f, strings: 1)));
        scenery.Aside(ScreenEdges.Left, "Painted tree", 5.7f, 2.5f, Card(Plants.Tree(), .78f),
            Card(Plants.Tree(Palette.White, 0xF08DB0, Palette.Pink, 0xFFC4D6), .78f),
            Card(Plants.Tree(Palette.Sunflower, 0xC9682C, Palette.Tangerine, 0xFFB457), .78f));
        scenery.Aside(ScreenEdges.Right, "Painted flower", 4.4f, 2.4f, Card(Plants.Tulip(Palette.Berry), 2.3f), Card(Plants.Toadstool(), 2.2f),
            Card(Plants.Sunflower(), 1.35f));
    }
}
