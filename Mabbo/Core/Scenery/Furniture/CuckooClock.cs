/*
 * Builds a cuckoo clock and, as a separate model, the bird in its open door. The clock is laid out
 * around its own middle with its front at z = .35, while Cuckoo is laid out around the middle of
 * the door. To fit, Cuckoo therefore belongs at the clock's door, at (0, .80, .36); move that door
 * and the bird's place has to follow.
 */
namespace Mabbo;

public static partial class Furniture
{
    /// <summary>A cuckoo clock, built around the middle of its face; the face shines a little at night.</summary>
    public static readonly Model CuckooClock = new("Cuckoo clock", kit =>
    {
        Vector2[] house = Outline.Fillet([new(-.85f, -.95f), new(.85f, -.95f), new(.85f, .65f), new(0, 1.5f), new(-.85f, .65f)], .1f, 2, closed: true);
        kit.Paint(Palette.Wood).At(0, 0, 0).Extrude(house, .7f, .08f);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Coral).At(side * .52f, 1.16f, .06f, roll: -side * 45).Box(1.65f, .24f, 1.0f, .1f, 2);
            kit.Paint(Palette.Leaf).At(side * .72f, -.82f, .38f, roll: side * 40).Ball(.34f, .13f, .08f, 3);
            // Adding side * .2 makes the chains uneven, 0.75 long on the right and 0.35 on the
            // left.
            kit.Paint(Palette.Sunflower).At(0, 0, 0).Tube([new(side * .4f, -.95f, 0), new(side * .4f, -1.5f - side * .2f, 0)], .03f, 5, 1)
                .Paint(Palette.Chestnut).At(side * .4f, -1.65f - side * .2f, 0).Ball(.14f, .24f, .14f, 3);
        }
        kit.Paint(Palette.Teal).At(0, .80f, .36f).Extrude(Outline.RoundRect(.46f, .52f, .2f, 4), .08f, .03f, 1);
        kit.Paint(Palette.White, .4f, .35f).At(0, -.08f, .38f).Extrude(Outline.Circle(.60f, 28), .12f, .05f);
        foreach (var hour in Outline.Circle(.48f, 12)) kit.Paint(Palette.Berry).At(hour.X, hour.Y - .08f, .45f).Ball(.04f, .04f, .02f, 2);
        // Each hand's place is its middle, offset from (0, -.08) in the direction of its roll, so
        // both must change together.
        kit.Paint(Palette.Navy).At(-.08f, .06f, .47f, roll: 28).Box(.09f, .42f, .05f, .02f)
            .At(.12f, -.10f, .47f, roll: -97).Box(.09f, .32f, .05f, .02f).At(0, -.08f, .48f).Ball(.08f, .08f, .05f, 3);
    });

    /// <summary>The bird in its open door, in place of the closed one of a <see cref="CuckooClock"/>.</summary>
    public static readonly Model Cuckoo = new("Cuckoo", kit =>
    {
        // Larger than the closed door by .04 each way and further forward, so it hides that door
        // completely.
        kit.Paint(Palette.Cocoa).At(0, 0, .05f).Extrude(Outline.RoundRect(.50f, .56f, .2f, 4), .1f, .03f, 1);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Teal).At(side * .36f, 0, .22f, yaw: side * 65).Extrude(Outline.RoundRect(.26f, .52f, .1f, 4), .06f, .02f, 1);
        // The rod runs forward from the door to z = .6, where the bird's body begins to cover its
        // end.
        kit.Paint(Palette.Wood).At(0, 0, 0).Tube([new(0, -.1f, 0), new(0, -.1f, .6f)], .05f, 6, 1);
        kit.Paint(Palette.Sunflower, .4f, .3f).At(0, .02f, .62f).Ball(.24f, .23f, .25f, 4).At(0, .28f, .70f).Ball(.18f, 4);
        kit.Paint(Palette.Coral).At(0, .25f, .92f).Ball(.07f, .05f, .12f, 3);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Cocoa).At(side * .09f, .32f, .85f).Ball(.03f, .04f, .02f, 2).Paint(Palette.Tangerine).At(side * .24f, .02f, .60f, roll: side * 30).Ball(.07f, .16f, .17f, 3);
    });
}
