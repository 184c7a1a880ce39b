/*
 * Lays the plate on a checked cloth in a meadow instead of on the table. The base class's Build
 * still sets camera and light and then calls Lay and Play, and both are replaced here: Lay puts
 * out the picnic, Play does nothing. Camera, plate and scale are therefore the same as indoors,
 * and the plate fills the same place in the picture, but for a slight difference in depth.
 */
namespace Mabbo.KitchenFun;

/// <summary>The same outdoors, on a cloth in the grass. It is only photographed, for the background that the child can choose.</summary>
public sealed class PicnicSet : PlayWithFoodSet
{
    private static readonly Model meadow = new("Meadow from above", kit =>
    {
        kit.Paint(Palette.Lawn, .25f).At(0, 5, -.5f).Box(40, 20, .6f, .1f);
        // 330 tufts on a grid of 1.1. The sum picks one in four for the lighter green and moves on
        // by one place from row to row, so the light ones run in slanting lines.
        for (int i = 0; i < 30; i++)
            for (int row = 0; row < 11; row++) kit.Paint((i * 7 + row * 5) % 4 == 0 ? 0x93D06Fu : 0x8ACA67u, .3f).At((i - 14.5f) * 1.1f, row * 1.1f - .5f, -.18f).Extrude(Outline.Circle(.33f, 18), .22f, .07f, 2);
        foreach (var (x, y, colour,
            size) in new[] { (-8.5f, 3, Palette.White, 1f), (-8.9f, 6.2f, Palette.Pink, .9f), (8.6f, 2.6f, Palette.White, .9f),
                (8.8f, 7.4f, Palette.Sunflower, 1f), (-11.4f, 3.6f, Palette.White, 1.1f), (11.5f, 4.8f, Palette.Pink, 1f) })
            kit.Paint(colour, .5f).At(x, y, .02f, scale: size).Extrude(Outline.Petals(6, .32f, .62f, 8), .16f, .07f, 3).Paint(colour == Palette.Sunflower ? Palette.Tangerine : Palette.Sunflower, .5f).At(x, y, .12f, scale: size).Ball(.22f, .22f, .1f, 5);
    });

    private static readonly Model cloth = new("Picnic cloth", kit =>
    {
        // With odd numbers a tile lies exactly in the middle and all four corners get the same
        // colour. Tiles with both indices even are deep red, with one odd pale, with both odd
        // white. They are 1.005 wide at a distance of 1, so no gap shows between them.
        const int across = 15, up = 9;
        kit.Paint(Palette.White, .15f).At(0, 0, -.03f).Extrude(Outline.RoundRect(across + .7f, up + .7f, .3f, 4), .12f, .05f, 2);
        for (int i = 0; i < across; i++)
            for (int row = 0; row < up; row++)
                kit.Paint(((i & 1) + (row & 1)) switch { 0 => 0xF9685Cu, 1 => 0xFFADA0u, _ => Palette.White }, .15f).At(i - (across - 1) / 2f, row - (up - 1) / 2f, .02f).Box(1.005f, 1.005f, .1f, .015f);
    });

    /// <summary>Somebody has smelled it.</summary>
    private static readonly Model ant = new("Ant from above", kit =>
    {
        kit.Paint(Palette.Chestnut, .7f);
        foreach (var (x, size) in new[] { (-.34f, .25f), (0f, .17f), (.30f, .21f) }) kit.At(x, 0, .1f).Ball(size * 1.15f, size, .16f, 5);
        foreach (int side in new[] { -1, 1 })
        {
            foreach (float x in new[] { -.16f, 0, .16f }) kit.At(0, 0, 0).Tube([new(x * .5f, 0, .1f), new(x * 1.3f, side * .26f, .14f), new(x * 2, side * .42f, .03f)], .03f, 6);
            // The feelers have no At of their own: they count from the origin that the legs' loop
            // set last.
            kit.Tube([new(.42f, side * .08f, .1f), new(.62f, side * .2f, .16f)], .025f, 6);
        }
    });

    protected override void Lay(SetBuilder set)
    {
        // The models face +z but the camera looks from -z, so all are turned by 180 degrees. This
        // also mirrors x: a flower at 8.6 in the model stands at -8.6 in the scene.
        set.Place(meadow, yaw: 180);
        set.Place(cloth, Middle + new Vector3(0, .25f, 0), yaw: 180);
        set.Place(Plate(Palette.Sunflower), Middle - new Vector3(0, 0, .1f), yaw: 180, scale: SIZE);
        // On a squarer screen, too, the first one sits above the arrow.
        foreach (var (x, y, roll) in new[] { (-5.9f, 3.3f, 25f), (-7.9f, .8f, 20f), (5.8f, 2.6f, 160f) })
            set.Place(ant, new(x, y, -.12f), yaw: 180).LocalEulerAngles = new(0, 180, roll);
    }

    /// <summary>
    /// Without this override the base class would add title, sounds, controller and sticker game to
    /// the scene.
    /// </summary>
    protected override void Play(SetBuilder set) { }
}
