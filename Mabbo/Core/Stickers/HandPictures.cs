namespace Mabbo.Stickers;

/// <summary>A child's big soft hand in a sleeve as long as the picture is high, open and closed. It reaches up from below.</summary>
public static class HandPictures
{
    /// <summary>From the middle of the hand to the end of the sleeve and to the finger tips, in studs.</summary>
    private const float sleeve = 7.7f, openReach = 2.16f, closedReach = 1.5f;
    private const float unitsPerStud = 95;

    private static readonly Snapshot[] zindle = Photograph(Hobbins.Zindle), tobble = Photograph(Hobbins.Tobble);

    public static (Sprite Open, Sprite Closed) Zindle => (Held(zindle[0], openReach), Held(zindle[1], closedReach));
    public static (Sprite Open, Sprite Closed) Tobble => (Held(tobble[0], openReach), Held(tobble[1], closedReach));

    private static Snapshot[] Photograph(Figure figure)
    {
        return [Picture("open", curl: 0), Picture("closed", curl: 1)];

        Snapshot Picture(string name, float curl) =>
            Snapshot.CutOut($"Stickers/{figure.Name.ToLowerInvariant()}-hand-{name}", Hand(figure, curl), size: 1024, yaw: 180);
    }

    private static Sprite Held(Snapshot photo, float reach)
    {
        float length = sleeve + reach;
        return new(photo.Picture, dotsPerUnit: photo.Picture.Height / (length * unitsPerStud), pivot: new(.5f, sleeve / length));
    }

    private static Model Hand(Figure figure, float curl) => new($"{figure.Name}'s hand", kit =>
    {
        kit.Paint(figure.Fur, .35f).At(0, 0, 0).Ball(.95f, .9f, .5f, 8);
        for (int i = -1; i <= 1; i++)
        {
            float length = (i == 0 ? 1.25f : 1.05f) * (1 - .55f * curl);
            kit.At(0, 0, 0).Tube([new(i * .56f, .35f, 0), new(i * .71f, .55f + length, .12f + .5f * curl)], .36f, 16, 6);
        }
        kit.Tube([new(.7f, -.1f, .1f), new(1.35f - .6f * curl, .45f, .2f + .45f * curl)], .34f, 16, 6);
        const float cuff = .7f;
        kit.Paint(figure.Top).At(0, -(cuff + sleeve) / 2, 0).Drum(.82f, sleeve - cuff, .2f, 32, 3).At(0, -cuff - .15f, 0).Drum(.95f, .42f, .2f, 32, 4);
    });
}
