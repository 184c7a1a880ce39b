namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// The house itself: boards to play on, footlights at their edge, a golden arch of bricks and a red valance above. Built as one sees it from
/// the hall.
/// </summary>
public static class Playhouse
{
    /// <summary>Where the boards end, towards the hall and at the back; where the arch stands.</summary>
    public const float FRONT = -4.85f, BACK = 4.6f, ARCH = -4.95f;
    /// <summary>Where its farther half hangs: before all that is played with, and before what has fallen down in front of a house.</summary>
    public const float CURTAIN = -3.35f;
    /// <summary>The lower edge of the valance.</summary>
    public const float VALANCE = 8.35f;

    public const uint RED = 0xD93A34, DEEP_RED = 0xBB2A30;

    private const float halfWidth = 19, plank = 1.3f, pit = -7;

    public static readonly Model Boards = new("Stage boards", kit =>
    {
        for (int i = 0; FRONT + i * plank < BACK; i++)
            kit.Paint(i % 2 == 0 ? 0xD9A063u : 0xE3AE74, .4f).At(0, -.2f, FRONT + (i + .5f) * plank).Box(2 * halfWidth, .4f, plank - .05f, .06f);
        kit.Paint(0x6E2440, .3f).At(0, (pit - .4f) / 2, FRONT + .3f).Box(2 * halfWidth, -pit - .4f, .5f, .1f);
        kit.Paint(Palette.Wood).At(0, -.24f, FRONT - .1f).Box(2 * halfWidth, .56f, .7f, .2f, 2);
    });

    /// <summary>Yellow and orange lamps, as warm as a cake with candles.</summary>
    public static readonly Model Footlights = new("Footlights", kit =>
    {
        for (int i = -10; i <= 10; i++)
            kit.Paint(i % 2 == 0 ? Palette.Sunflower : Palette.Tangerine, .6f, .8f).At(i * 1.55f, -.02f, FRONT - .34f).Ball(.42f, .30f, .30f, 4);
    });

    /// <summary>A pillar of the arch, a stud wide, with a star on it.</summary>
    public static readonly Model Pillar = new("Pillar", kit =>
    {
        // Its shadow would lie on the painted sky.
        kit.AsDetail();
        for (int row = 0; row < 12; row++) kit.Paint(row % 2 == 0 ? 0xFFE7B8u : 0xFFDCA0u).Brick(-1, -Bricks.Height + row * Bricks.Height, -.5f, 2, 1, studs: false);
        foreach (float y in new[] { .2f, VALANCE - .3f }) kit.Paint(Palette.Sunflower).At(0, y, 0).Box(2.3f, .6f, 1.4f, .16f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(RED).At(side * .5f, 4.2f, -.52f).Extrude(Outline.Star(.36f), .2f, .06f);
    });

    /// <summary>Red scallops with golden tassels.</summary>
    public static readonly Model Valance = new("Valance", kit =>
    {
        const float width = 2.15f;
        kit.AsDetail();
        kit.Paint(RED, .45f).At(0, VALANCE + 3.4f, 0).Box(2 * halfWidth, 5, .7f, .25f, 3);
        kit.Paint(Palette.Sunflower).At(0, VALANCE + 1.05f, -.12f).Box(2 * halfWidth, .26f, .7f, .12f, 2);
        for (int i = -8; i <= 8; i++)
            kit.Paint(i % 2 == 0 ? RED : 0xE24B40, .45f).At(i * width, VALANCE + .95f, -.05f).Ball(width * .53f, .95f, .4f, 6)
                .Paint(Palette.Sunflower).At(i * width, VALANCE - .08f, -.1f).Ball(.19f, .19f, .19f, 3);
    });
}
