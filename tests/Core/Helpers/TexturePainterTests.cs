/*
 * Checks painting on a picture of 5 by 4 pixels by reading it back as rows of text. A test sets
 * the brush position, applies the brush and compares Seen; the painter's result tells whether any
 * pixel took the colour.
 */
using Diorama;
using SkiaSharp;

namespace Mabbo.Tests;

public sealed class TexturePainterTests
{
    private sealed class Fussy(Picture texture) : TexturePainter(texture, Colour.White)
    {
        /// <summary>
        /// White has G = 255 and takes colour; red has G = 0, so a painted pixel refuses the next
        /// one.
        /// </summary>
        protected override bool ShouldChangePixelColor(Pixel currentColor, Pixel newColor) => currentColor.G == 255;
    }

    private readonly Picture picture = new(5, 4);

    [Fact]
    public void A_pixel_can_be_printed() => Assert.Contains("G = 2", new Pixel(1, 2, 3, 4).ToString());

    /// <summary>What is seen, its uppermost row first: # is painted.</summary>
    private string[] Seen => [.. Enumerable.Range(0, picture.Height).Select(y =>
        string.Concat(Enumerable.Range(0, picture.Width).Select(x => picture.Pixels.GetPixel(x, y) == SKColors.Red ? '#' : '.')))];

    [Fact]
    public void Dabs_and_strokes_stay_on_the_picture_and_can_be_wiped_off()
    {
        var painter = new TexturePainter(picture, Colour.White);
        // The position is cut down to pixel (1, 1). Brush rows count from the bottom and Seen from
        // the top, so y = 1 is the third string.
        painter.SetBrushPosition(new(1.9f, 1.9f));
        Assert.True(painter.TryApplyBrush(0xff0000, brushSize: 1));
        Assert.Equal([".....", ".#...", "###..", ".#..."], Seen);

        painter.Clear();
        // The centre lies one pixel outside, so only the right arm of the cross lands, at (0, 2).
        painter.SetBrushPosition(new(-1, 2));
        Assert.True(painter.TryApplyBrush(0xff0000, brushSize: 1));
        Assert.Equal([".....", "#....", ".....", "....."], Seen);
        painter.SetBrushPosition(new(-9, 2));
        Assert.False(painter.TryApplyBrush(0xff0000, brushSize: 1));

        painter.Clear();
        painter.SetBrushPosition(new(0, 0));
        // A stroke runs from the brush position to the given point; size 0 makes it one pixel
        // wide.
        painter.TryApplyBrush(new(4, 0), 0xff0000, brushSize: 0);
        Assert.Equal([".....", ".....", ".....", "#####"], Seen);

        painter.Clear();
        Assert.DoesNotContain(Seen, row => row.Contains('#'));
    }

    [Fact]
    public void A_subclass_chooses_the_pixels_that_take_colour()
    {
        var painter = new Fussy(picture);
        // Neither call sets a position, so both dabs fall on the same pixels.
        Assert.True(painter.TryApplyBrush(0xff0000, brushSize: 1));
        Assert.False(painter.TryApplyBrush(0x0000ff, brushSize: 1));
    }
}
