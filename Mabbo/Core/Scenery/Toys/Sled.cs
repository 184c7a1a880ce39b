/*
 * Builds a sled from two curled runners, struts, three boards and a front bar.
 */
namespace Mabbo;

public static partial class Toys
{
    /// <summary>A sled that rides along +z; its seat is .5 above the ground.</summary>
    public static Model Sled(uint colour = Palette.Coral) => Model.Shared("Sled", colour, kit =>
    {
        Vector3[] runner = [new(0, .12f, -1.35f), new(0, .09f, -.5f), new(0, .09f, .8f), new(0, .16f, 1.25f), new(0, .45f, 1.62f), new(0, .80f, 1.58f),
            new(0, .88f, 1.32f), new(0, .74f, 1.20f)];
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Sunflower).At(side * .52f, 0, 0).Tube(runner, .10f);
            // The struts link runner and seat: they span y from .08 to .44.
            foreach (float z in new[] { -.9f, .5f }) kit.At(side * .52f, .26f, z).Box(.14f, .36f, .20f, .05f);
        }
        // Boards .40 wide at steps of .42 leave gaps of .02; the middle one is lighter. Their tops
        // are at .51.
        for (int i = -1; i <= 1; i++) kit.Paint(i == 0 ? Palette.Mix(colour, Palette.White, .2f) : colour).At(i * .42f, .44f, -.15f).Box(.40f, .14f, 2.5f, .06f, 2);
        kit.Paint(Palette.Sunflower).At(0, .80f, 1.58f, roll: 90).Box(.16f, 1.2f, .16f, .075f, 2);
    });
}
