namespace Mabbo.GetReadyForTheDay;

/// <summary>The quiet street before the Hobbins' house, with a crossing that leads to their door.</summary>
public static class HomeStreet
{
    /// <summary>How far away the middle of the road is.</summary>
    public const float ROAD = 1.4f, CROSSING = -2.6f;

    private const float half = 2, length = 56, kerb = .3f, stone = 1.6f;
    private const uint asphalt = 0xA8A5C4, slab = 0xF3DDB4, joint = 0xDDC08F;

    public static readonly Model Road = new("Road", kit =>
    {
        kit.Paint(asphalt, .2f).At(0, -.02f, ROAD).Box(length, .1f, 2 * half, .03f);
        for (int i = 0; i < (int)(length / stone); i++)
            foreach (int side in new[] { -1, 1 })
                kit.Paint(i % 2 == 0 ? Palette.White : 0xE9E2F2, .3f).At((i + .5f) * stone - length / 2, .02f, ROAD + side * (half + kerb / 2)).Box(stone - .04f, .16f, kerb, .05f, 2);
        for (int i = 0; i < 5; i++) kit.Paint(Palette.White, .3f).At(CROSSING, .02f, ROAD + (i - 2) * .76f).Box(2.7f, .08f, .42f, .03f, 2);
    });

    /// <summary>The front garden, mown in stripes.</summary>
    public static readonly Model MownLawn = new("Mown lawn", kit =>
    {
        kit.AsDetail().Paint(Palette.Mix(Palette.Lawn, Palette.Butter, .22f), .2f);
        for (int i = -8; i <= 8; i++) kit.At(i * 3.2f, -.01f, -7.4f, yaw: 14).Box(1.6f, .04f, 8, .01f);
        kit.AsDetail(false);
    });

    /// <summary>Where the family waits and packs.</summary>
    public static readonly Model Pavement = new("Pavement", kit =>
    {
        const float edge = ROAD - half - kerb;
        kit.Paint(joint, .2f).At(0, 0, edge - 1).Box(length, .07f, 2.04f, .02f);
        for (int row = 0; row < 2; row++)
            for (float x = -length / 2; x < length / 2; x += 2)
                kit.Paint((int)(x / 2 + row + 40) % 2 == 0 ? slab : Palette.Mix(slab, Palette.White, .3f), .25f).At(x + 1 + row, -.01f, edge - .5f - row).Box(1.94f, .1f, .94f, .04f, 2);
    });
}
