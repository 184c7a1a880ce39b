/*
 * Leans a third cube on two others, each with a small glint on its front.
 */
namespace Mabbo;

public static partial class Foods
{
    public static readonly Model IceCubes = new("Ice cubes", kit =>
    {
        // The upper cube's underside is near .355, below the others' tops at .395, so they
        // overlap.
        foreach (var (x, y, z, yaw, roll) in new[] { (-.2f, .2f, 0f, 14f, 0f), (.24f, .2f, .08f, -20, 0), (.02f, .55f, .02f, 32, 8) })
            kit.Paint(0xA9E2F6, 1).At(x, y, z, yaw, roll: roll).Box(.39f, .39f, .39f, .09f, 3)
                .Paint(0xE9FAFF, 1, .2f).At(x - .07f, y + .08f, z + .185f, yaw, roll: roll).Ball(.06f, .035f, .03f, 3);
    });
}
