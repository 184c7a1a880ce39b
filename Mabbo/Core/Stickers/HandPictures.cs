namespace Mabbo.Stickers;

/// <summary>A big soft hand like those of the Hobbins, open and closed; its fingers point up.</summary>
public static class HandPictures
{
    private const float dotsPerUnit = 1;

    private static readonly Model open = Hand("Open hand", curl: 0), closed = Hand("Closed hand", curl: 1);

    public static readonly Snapshot OpenHand = Snapshot.CutOut("Stickers/hand-open", open, size: 512, yaw: 180), ClosedHand = Snapshot.CutOut("Stickers/hand-closed", closed, size: 512, yaw: 180);

    public static Sprite Open => new(OpenHand.Picture, dotsPerUnit: dotsPerUnit, pivot: new(.5f, .72f));
    public static Sprite Closed => new(ClosedHand.Picture, dotsPerUnit: dotsPerUnit, pivot: new(.5f, .72f));

    private static Model Hand(string name, float curl) => new(name, kit =>
    {
        kit.Paint(Palette.Honey, .35f).At(0, 0, 0).Ball(.95f, .9f, .5f, 8);
        for (int i = 0; i < 3; i++)
        {
            float side = (i - 1) * .62f, length = (i == 1 ? 1.25f : 1.05f) * (1 - .55f * curl);
            kit.At(0, 0, 0).Tube([new(side * .9f, .35f, 0), new(side * 1.15f, .55f + length, .12f + .5f * curl)], .36f, 16, 6);
        }
        kit.Tube([new(.7f, -.1f, .1f), new(1.35f - .6f * curl, .45f, .2f + .45f * curl)], .34f, 16, 6);
        kit.Paint(Palette.Sunflower, .5f).At(0, -1.9f, 0).Drum(.82f, 2.4f, .2f, 32, 3).Paint(Palette.White).At(0, -.85f, 0).Drum(.95f, .42f, .2f, 32, 4);
    });
}
