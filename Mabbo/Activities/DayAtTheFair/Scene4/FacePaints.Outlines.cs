using SkiaSharp;

namespace Mabbo.DayAtTheFair;

// Strings of pearls show where there is something to fill. They lie over the paint, and are gone when the face is done.
public static partial class FacePaints
{
    private const float pearl = .030f, pearlsApart = .088f;

    /// <summary>Light patches over the eyes, and the two cheeks of a big cat.</summary>
    private static void TigerMask(SKCanvas c)
    {
        Pearls(c, "M .12 -.10 C .14 -.42 .42 -.54 .62 -.40 C .78 -.28 .72 .02 .56 .20", 0x8A4B22);
        Pearls(c, "M .04 .24 C .22 .10 .56 .18 .56 .44 C .56 .70 .22 .78 .04 .62", 0x8A4B22);
    }

    /// <summary>Broad and round.</summary>
    private static void Snout(SKCanvas c) => Pearls(c, "M .04 .10 C .34 .06 .66 .22 .64 .46 C .62 .74 .30 .86 .04 .86", 0x1B6B46);

    /// <summary>Its wings lie around the eyes.</summary>
    private static void Butterfly(SKCanvas c)
    {
        Pearls(c, "M .06 -.04 C .12 -.34 .44 -.46 .76 -.40 C 1.00 -.34 .96 .10 .66 .20", 0xB23A7E);
        Pearls(c, "M .72 .24 C .96 .50 .70 .80 .48 .66 C .38 .58 .36 .42 .34 .28", 0xB23A7E);
    }

    /// <param name="line">On the right half of the face; the left one is its mirror image.</param>
    private static void Pearls(SKCanvas c, string line, uint rim)
    {
        using var path = SKPath.ParseSvgPathData(line);
        using var measure = new SKPathMeasure(path);
        int count = (int)(measure.Length / pearlsApart);
        for (int i = 0; i <= count; i++)
        {
            var place = measure.GetPosition(measure.Length * i / count);
            foreach (int side in new[] { -1, 1 })
            {
                Oval(c, side * place.X, place.Y, pearl, pearl, rim);
                Oval(c, side * place.X, place.Y, pearl * .66f, pearl * .66f, 0xFFFFFF);
            }
        }
    }
}
