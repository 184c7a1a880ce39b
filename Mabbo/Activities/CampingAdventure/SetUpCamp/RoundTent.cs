/*
 * Builds the tent from twelve equal panels around the y axis, each a wall, a roof strip and a
 * flap. All sizes follow from RADIUS, HEIGHT and the number of panels. The two colours are the key
 * of the shared model.
 */
namespace Mabbo.CampingAdventure;

/// <summary>A round tent like a little circus, its open front towards +z.</summary>
public static class RoundTent
{
    public const float RADIUS = 2.3f, HEIGHT = 4.6f;

    private const int panels = 12;
    private const float wall = 1.55f, eaves = RADIUS + .22f;

    public static Model Model(uint cloth = Palette.Coral, uint stripe = Palette.White) => Diorama.Model.Shared("Round tent", (cloth, stripe), kit =>
    {
        // RADIUS reaches to the middle of a wall, not to a corner: with 15 degrees as half a
        // panel, each wall is about 1.23 wide.
        float half = MathF.PI / panels, wide = 2 * RADIUS * MathF.Tan(half), eavesHalf = eaves * MathF.Tan(half), flat = eaves;
        // A rise of 3.05 over 2.52 gives roof strips about 3.96 long, tipped inwards by some 40
        // degrees to meet at the top.
        float rise = HEIGHT - wall, slope = MathF.Sqrt(rise * rise + flat * flat), lean = MathF.Atan2(flat, rise) * Motion.RadiansToDegrees;
        kit.Paint(Palette.Butter, .2f).At(0, .04f, 0).Cylinder(RADIUS - .1f, .08f, .03f, 24);
        for (int i = 0; i < panels; i++)
        {
            // Colours alternate all round only while the number of panels is even.
            uint colour = i % 2 == 0 ? stripe : cloth;
            kit.Group(0, 0, 0, i * 360f / panels, () =>
            {
                // The first looks at the viewer: the way in.
                if (i != 0) kit.Paint(colour, .25f).At(0, wall / 2, RADIUS - .05f).Box(wide + .03f, wall, .16f, .05f);
                kit.Group(ModelKit.PlaceOf(new(0, wall, flat), pitch: -lean), () => kit.Paint(colour, .25f).At(0, 0, 0)
                    .Extrude(Outline.Fillet([new(-eavesHalf, 0), new(eavesHalf, 0), new(.05f, slope), new(-.05f, slope)], .04f, 1, closed: true), .14f, .05f));
                // A round flap at each edge.
                kit.Paint(i % 2 == 0 ? cloth : stripe, .25f).At(0, wall + .02f, flat + .03f).Extrude(Outline.Oval(eavesHalf * .96f, .34f, 18), .12f, .05f);
            });
        }
        kit.Paint(Palette.Sunflower).At(0, HEIGHT + .05f, 0).Ball(.26f, 4);
        kit.Paint(Palette.White).At(0, HEIGHT + .2f, 0).Cylinder(.05f, 1, .02f, 8);
        kit.Paint(Palette.Teal, .3f).At(.04f, HEIGHT + .92f, 0).Extrude(Outline.Fillet([new(0, -.26f), new(.85f, 0), new(0, .26f)], .07f, 2, closed: true), .08f, .03f, 1);
    });
}
