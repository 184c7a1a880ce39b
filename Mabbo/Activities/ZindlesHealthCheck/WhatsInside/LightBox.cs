/*
 * Models two X-ray pictures, a teddy and a duck, each in a lit frame. Both are made alike: Frame
 * lays down the box and its dark pane, Skin adds the soft outlines, Bone the eyes and ribs, and
 * the food comes last. The depths, fixed in these helpers, keep the layers apart.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>Pictures that the machine took of toys, on a lit box on the wall: all bones are there, and something to eat. Their backs are at z = 0.</summary>
public static class LightBox
{
    private const uint bone = 0xC9F6FF, skin = 0x2C6C95;

    /// <summary>He had a biscuit.</summary>
    public static readonly Model Teddy = new("X-ray of a teddy", kit =>
    {
        Frame(kit);
        Skin(kit, 0, .52f, Outline.Circle(.66f, 32));
        Skin(kit, 0, -.62f, Outline.Oval(.6f, .72f));
        foreach (int side in new[] { -1, 1 })
        {
            Skin(kit, side * .6f, 1.02f, Outline.Circle(.28f));
            Skin(kit, side * .72f, -.45f, Outline.Oval(.2f, .42f), roll: side * 35);
            Bone(kit, side * .24f, .58f, Outline.Circle(.09f));
        }
        // Ribs .24 apart, each .12 shorter than the one above: .72, .6 and .48.
        for (int i = 0; i < 3; i++) Bone(kit, 0, -.3f - i * .24f, Outline.RoundRect(.72f - .12f * i, .1f, .05f));
        kit.Paint(0xFFC773, .4f, .5f).At(.05f, -1.02f, .28f).Extrude(Outline.Petals(9, .15f, .18f, 4), .04f, .015f);
    });

    /// <summary>It had a whole apple.</summary>
    public static readonly Model Duck = new("X-ray of a duck", kit =>
    {
        Frame(kit);
        Skin(kit, -.1f, -.5f, Outline.Oval(.98f, .62f));
        Skin(kit, -.95f, -.12f, Outline.Oval(.3f, .2f), roll: -40);
        Skin(kit, .45f, .5f, Outline.Circle(.55f, 32));
        Skin(kit, 1.02f, .42f, Outline.Oval(.26f, .13f));
        Bone(kit, .58f, .62f, Outline.Circle(.09f));
        // The duck lies along x, so its ribs stand upright side by side and shrink towards +x,
        // from .62 to .42.
        for (int i = 0; i < 3; i++) Bone(kit, -.62f + i * .26f, -.42f, Outline.RoundRect(.1f, .62f - .1f * i, .05f));
        kit.Paint(0xFF7262, .4f, .5f).At(.42f, -.5f, .28f).Extrude(Outline.Circle(.24f), .05f, .015f).Paint(0x9BE27A, .4f, .5f).At(.5f, -.2f, .28f, roll: 30).Extrude(Outline.Oval(.12f, .06f), .05f, .015f);
    });

    private static void Frame(ModelKit kit)
    {
        // Centred at .1 and .2 deep, which puts the back exactly on the wall.
        kit.Paint(Palette.White).At(0, 0, .1f).Extrude(Outline.RoundRect(3.1f, 3.5f, .25f), .2f, .08f);
        kit.Paint(0x123A5E, .8f, .2f).At(0, 0, .2f).Extrude(Outline.RoundRect(2.7f, 3.1f, .16f), .06f, .02f);
    }

    /// <summary>
    /// Skin is centred at .24 and bone at .28, both .03 deep, so a gap of .01 remains and they do
    /// not flicker into each other.
    /// </summary>
    private static void Skin(ModelKit kit, float x, float y, Vector2[] shape, float roll = 0) => kit.Paint(skin, .3f, .4f).At(x, y, .24f, roll: roll).Extrude(shape, .03f, .01f);
    private static void Bone(ModelKit kit, float x, float y, Vector2[] shape) => kit.Paint(bone, .3f, .7f).At(x, y, .28f).Extrude(shape, .03f, .01f);
}
