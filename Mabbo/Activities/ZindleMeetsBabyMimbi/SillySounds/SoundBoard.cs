namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The toy board on which everything sits: it stands upright before the viewer, like a piano for a giant baby.</summary>
public static class SoundBoard
{
    public const float FRONT = -.4f, TOP = 5.85f;
    private const float width = 14.6f, bottom = .5f;

    public static readonly Model Body = new("Sound board", kit =>
    {
        float middle = (TOP + bottom) / 2, height = TOP - bottom;
        kit.Paint(Palette.Sky, .6f).At(0, middle, 0).Box(width, height, .8f, .38f, 6);
        kit.Paint(Palette.White, .45f).At(0, middle, FRONT).Extrude(Outline.RoundRect(width - .5f, height - .5f, .45f, 6), .12f, .05f);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Sunflower, .6f).At(side * 5, .32f, -.1f).Box(2.2f, .64f, 2, .3f, 5);
            // The slots of the sliders, with beads that grow.
            kit.Paint(Palette.Lavender, .4f).At(side * 4.32f, SlotHeight, FRONT - .05f).Extrude(Outline.RoundRect(.5f, 2 * SoundBoardSlider.REACH + .7f, .25f, 6), .08f, .03f);
        }
    });

    public const float SlotHeight = 3.15f;
}
