/*
 * Paints the kitchen scenery. The room is one fixed model with tiles, window, curtains and shelf;
 * Build sets it before the wall and adds the fridge, the tall cake and the clock, each with three
 * looks. Most shapes overlap on purpose, and a smaller z brings a shape nearer to the hall and
 * over the others.
 */
using static Mabbo.ZindlesStagePlay.Carpentry;

namespace Mabbo.ZindlesStagePlay;

/// <summary>A bright kitchen with a window, jars on the shelf and a cake as tall as a child.</summary>
internal static class KitchenStage
{
    private static readonly Model room = new("Painted kitchen", kit =>
    {
        // Tiles as far as one reaches.
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 26; i++)
                kit.Paint((i + row) % 2 == 0 ? 0x8FD9D0u : 0x74C9C0u, .6f).At(-16.25f + i * 1.3f, .62f + row * 1.22f, .5f).Box(1.26f, 1.18f, .2f, .06f);
        kit.Sawn(Palette.Sunflower, Outline.RoundRect(38, .26f, .1f), 0, 3.9f, .4f);

        // The window is built in layers towards the hall: frame at .5, pane at .42, meadow at .35,
        // cloud at .3, bars at .25 and curtains at .15. Change one depth and something may vanish
        // behind its neighbour.
        kit.Sawn(Palette.White, Outline.RoundRect(4.4f, 3.2f, .3f), -1.6f, 6.1f, .5f).Sawn(0x8FD8F8, Outline.RoundRect(3.8f, 2.6f, .16f), -1.6f, 6.1f, .42f, gloss: .8f);
        kit.Sawn(Palette.Lawn, [new(-1.9f, 0), new(1.9f, 0), new(1.9f, .5f), new(.6f, .9f), new(-1.1f, .55f), new(-1.9f, .75f)], -1.6f, 4.85f, .35f).Relief(Toys.Cloud(), -.8f, 6.7f, .3f, size: .3f);
        // The bars are .1 longer than the pane is high or wide, so their ends reach .05 over the
        // frame on each side.
        kit.Sawn(Palette.White, Outline.RoundRect(.16f, 2.7f, .07f), -1.6f, 6.1f, .25f).Sawn(Palette.White, Outline.RoundRect(3.9f, .16f, .07f), -1.6f, 6.1f, .25f);
        // Relief turns the curtain half round, which swaps its sides; hence the minus: the one
        // tied at 1 hangs at x = -3.5, the other at .3.
        foreach (int side in new[] { -1, 1 }) kit.Relief(Rooms.Curtain(1.1f, 2.9f, Palette.Coral, Palette.Salmon, tied: side), -1.6f - side * 1.9f, 7.6f, .15f, depth: .4f);
        kit.Relief(Furniture.Shelf(3.6f, Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Lavender), 5, 5.3f, .2f, size: 1.1f, depth: .5f);
    });

    private static readonly Model cake = new("Tall cake", kit =>
    {
        kit.Paint(Palette.White, .6f).At(0, .1f, 0).Drum(2.0f, .2f, .08f, 28);
        uint[] tiers = [Palette.Pink, Palette.Butter, 0xBFE9E4];
        for (int i = 0; i < 3; i++)
        {
            // Radii shrink from 1.7 over 1.25 to .8. Tiers are 1.1 high but start 1.15 apart, at
            // .2, 1.35 and 2.5, which leaves a slit of .05 between them.
            float radius = 1.7f - i * .45f, y = .2f + i * 1.15f;
            kit.Paint(tiers[i], .4f).At(0, y, 0).Cylinder(radius, 1.1f, .16f, 28, 2);
            for (int k = 0; k < 12; k++) kit.Paint(Palette.White, .4f).At(radius * MathF.Sin(k * MathF.Tau / 12), y + .95f, radius * MathF.Cos(k * MathF.Tau / 12)).Ball(.2f, .26f, .2f, 3);
        }
        // The top tier ends at 3.6 and the cherry reaches down to 3.56, so it sinks in slightly
        // and does not float.
        kit.Paint(Palette.Coral, .7f).At(0, 3.9f, 0).Ball(.34f, 5).Paint(Palette.Fern).At(.06f, 4.3f, 0, roll: -14).Box(.06f, .4f, .06f, .03f);
    });

    public static void Build(Scenery scenery)
    {
        scenery.Wall(0xFFC48E, 0xFFD0A0, 0xFFDDB8);
        scenery.Put(room, z: 3.6f);
        scenery.Aside(ScreenEdges.Left, "Fridge", 5.6f, 2.6f, Card(Furniture.Fridge(), depth: .5f), Card(Furniture.Fridge(Palette.Coral), depth: .5f),
            Card(Furniture.Fridge(Palette.Sunflower), depth: .5f));
        scenery.Aside(ScreenEdges.Right, "Tall cake", 5.8f, 2.2f, Card(cake, 1, depth: .5f), Card(Foods.IceCream(), 3, depth: .5f),
            Card(Foods.Pancakes(4), 2.6f, depth: .5f));
        scenery.Changing("Kitchen clock", 7.35f, 6.6f, 3.3f, Card(Furniture.CuckooClock, .9f), Card(Toys.Star(), 1.8f), Card(Foods.Apple(), 2.4f));
    }
}
