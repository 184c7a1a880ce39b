namespace Mabbo.DayAtTheFair;

/// <summary>Paints on a face. The dark parts of the mask take nothing, and what belongs to the design lies over all paint.</summary>
public sealed class FacePaintingPainter(Picture texture, Pixel[] initialColors) : TexturePainter(texture, initialColors)
{
    private const int darkest = 11;

    private Pixel[] overPaint = [];

    public Picture Texture => texture;

    /// <summary>Each of its pixels hides the paint below it, unless it is clear.</summary>
    public void Cover(params Picture?[] pictures)
    {
        if (overPaint.Length == 0) overPaint = new Pixel[textureColors.Length];
        else Array.Clear(overPaint);
        foreach (var picture in pictures.OfType<Picture>())
        {
            // Row by row, since this happens while the child plays: a whole copy would soon have to be cleared away.
            for (int y = 0; y < picture.Height; y++)
            {
                var row = Row(picture, y);
                for (int x = 0; x < row.Length; x++)
                    if (row[x].A != 0) overPaint[x + y * row.Length] = row[x].ToFull();
            }
        }
        ShowAll();
    }

    protected override bool ShouldChangePixelColor(Pixel currentColor, Pixel newColor) => currentColor.R + currentColor.G + currentColor.B > darkest;

    protected override Pixel SeenAt(int index) => index < overPaint.Length && overPaint[index].A != 0 ? overPaint[index] : base.SeenAt(index);
}
