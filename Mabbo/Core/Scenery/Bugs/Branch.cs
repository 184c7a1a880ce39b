/*
 * Builds a branch whose two twigs carry the leaves and the bud at their tips.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A branch, with a bud and two leaves.</summary>
    public static readonly Model Branch = new("A branch", kit =>
    {
        kit.Paint(Palette.Bark, .3f).At(0, 0, 0).Tube([new(-1.9f, -.25f, 0), new(-.8f, .02f, 0), new(.4f, .0f, 0), new(1.7f, .35f, 0)], t => .24f - .10f * t, 12, 4).Tube([new(.1f, .02f, 0), new(.55f, .75f, .05f)], t => .14f - .05f * t, 9, 3).Tube([new(-.9f, 0, 0), new(-1.15f, .62f, .05f)], t => .13f - .04f * t, 9, 3);
        // Closes the cut end: the branch starts out at about 14 degrees, and 90 more lay the
        // drum's axis along it.
        kit.Paint(Palette.Sand, .3f).At(-1.97f, -.27f, 0, roll: 104).Drum(.185f, .06f, .02f, 20, 2);
        kit.Paint(Palette.Leaf, .5f).At(.95f, 1.05f, .08f, roll: 38).Ball(.52f, .25f, .09f, 6).At(1.98f, .52f, .05f, roll: 20).Ball(.42f, .20f, .08f, 6).Paint(Palette.Fern, .5f).At(-1.35f, 1.0f, .08f, roll: -58).Ball(.46f, .22f, .09f, 6);
        // Sits just above the tip of the upper twig.
        kit.Paint(Palette.Pink, .5f).At(.62f, .92f, .05f).Ball(.16f, .2f, .16f, 5);
    });
}
