namespace Mabbo.ZindlesStagePlay;

/// <summary>The house itself: boards to play on, a golden arch of bricks around them, lamps at the edge.</summary>
public static class Playhouse
{
    /// <summary>Where the boards end towards the audience, and at the back.</summary>
    public const float FRONT = -3, BACK = 4.5f;

    private const float halfWidth = 19, plank = 1.4f, pit = -6;

    public static readonly Model Boards = new("Stage boards", kit =>
    {
        for (int i = 0; FRONT + i * plank < BACK; i++)
            kit.Paint(i % 2 == 0 ? Palette.Wood : 0xD8A066, .35f).At(0, -.2f, FRONT + (i + .5f) * plank).Box(2 * halfWidth, .4f, plank - .05f, .06f);
        kit.Paint(0x8E2F3C, .3f).At(0, (pit - .4f) / 2, FRONT + .3f).Box(2 * halfWidth, -pit - .4f, .5f, .1f);
        kit.Paint(Palette.Sunflower).At(0, -.22f, FRONT - .02f).Box(2 * halfWidth, .5f, .5f, .16f, 2);
    });

    public static readonly Model BackWall = new("Back wall", kit => kit.Paint(0x5B6BC0, .2f).At(0, 7, BACK + .2f).Box(2 * halfWidth, 16, .3f, .1f));
}
