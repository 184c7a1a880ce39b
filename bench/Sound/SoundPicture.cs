/*
 * Draws spectrograms of the chosen sounds onto one PNG sheet. Run makes the pictures in parallel
 * but keeps their order, then lays them out in rows and only afterwards creates the sheet, since
 * its height depends on the last row. Draw builds a picture column by column: it cuts a window out
 * of the left ear, sends it through Transform and turns the loudest bin of each pixel row into a
 * colour.
 */
using System.Numerics;
using Diorama;
using Mabbo.Audio;
using SkiaSharp;

namespace Mabbo.Bench;

/// <summary>For eyes that want to hear: time runs to the right, pitch upwards, and what is loud is bright.</summary>
public sealed class SoundPicture : Command
{
    private const int sheetWidth = 1800, height = 220, label = 18, gap = 8, window = 2048;
    /// <summary>
    /// From 50 Hz, 8.3 octaves reach up to about 15,800 Hz; the floor is in decibels and is drawn
    /// black.
    /// </summary>
    private const float lowest = 50, octaves = 8.3f, floor = -75;

    public override string About => "FILE.png PIXELS_A_SECOND ID...  pictures of sounds; a part of an id stands for all ids that have it, with one take each";

    public override int Run(string[] arguments)
    {
        if (arguments.Length < 3) return 2;
        float scale = float.Parse(arguments[1]);
        string[] parts = arguments[2..];
        var sounds = MabboSounds.Ids.Where(id => parts.Any(id.Contains)).Order()
            .SelectMany(id => MabboSounds.GroupOf(id)!.Takes.Take(parts.Contains(id) ? 100 : 1)).AsParallel().AsOrdered()
            .Select(take => (take.Name, Picture: Draw(take.Prepare().Result, scale))).ToList();

        var places = new List<SKPointI>();
        int x = 0, y = 0;
        foreach (var (_, picture) in sounds)
        {
            // A picture that would pass the right edge starts a new row: after one of 1000 dots, x
            // is 1008, so a second of 1000 goes to (0, 246). The test for x > 0 keeps a picture of
            // full width from leaving an empty row.
            if (x > 0 && x + picture.Width > sheetWidth) (x, y) = (0, y + height + label + gap);
            places.Add(new(x, y));
            x += picture.Width + gap;
        }
        using var sheet = new SKBitmap(sheetWidth, y + height + label);
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont(SKTypeface.Default, 12);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear(new SKColor(0xFF303030));
        foreach (var ((name, picture), place) in sounds.Zip(places))
        {
            canvas.DrawBitmap(picture, place.X, place.Y + label, SKSamplingOptions.Default);
            canvas.Save();
            // The clip keeps a long name from running into the next picture's label.
            canvas.ClipRect(SKRect.Create(place.X, place.Y, picture.Width, label));
            canvas.DrawText(name[(name.IndexOf('_') + 1)..], place.X, place.Y + 13, SKTextAlign.Left, font, ink);
            canvas.Restore();
        }
        using var file = File.Create(arguments[0]);
        return sheet.Encode(file, SKEncodedImageFormat.Png, 100) ? 0 : 1;
    }

    private static SKBitmap Draw(Recording recording, float scale)
    {
        // Short sounds get at least 60 columns, the spare ones black; long ones are cut at the
        // width of the sheet.
        var picture = new SKBitmap(Math.Clamp((int)(recording.Seconds * scale), 60, sheetWidth), height);
        var wave = new Complex[window];
        for (int x = 0; x < picture.Width; x++)
        {
            int middle = (int)((x + .5f) / scale * recording.Rate);
            for (int i = 0; i < window; i++)
            {
                int at = middle + i - window / 2;
                float sample = at >= 0 && at < recording.Left.Length ? recording.Left[at] / 32768f : 0;
                // The window fades to zero at its ends, as hard cuts would smear every tone over
                // the other pitches.
                wave[i] = sample * (.5f - .5f * MathF.Cos(MathF.Tau * i / window));
            }
            Transform(wave);
            for (int y = 0; y < height; y++)
            {
                // Low rows are narrower than a bin and high ones span several, so each reads at
                // least one and keeps the loudest, lest a thin tone vanish.
                double from = Bin(y + 1), to = Math.Max(from + 1, Bin(y)), loudest = 0;
                for (int bin = (int)from; bin < to && bin < window / 2; bin++) loudest = Math.Max(loudest, wave[bin].Magnitude);
                // The fade leaves a full sine a magnitude of window / 4, so the factor makes it 1,
                // which is 0 dB and level 1; -75 dB gives level 0. The tiny addend keeps the
                // logarithm of silence finite.
                picture.SetPixel(x, y, Colour((float)(1 - 20 * Math.Log10(loudest * 4 / window + 1e-9) / floor)));
            }
        }
        return picture;

        double Bin(int y) => lowest * Math.Pow(2, octaves * (height - y) / height) * window / recording.Rate;
    }

    // Black, blue, red, yellow, white.
    private static SKColor Colour(float level)
    {
        byte Part(float from, float to) => (byte)(255 * Math.Clamp((level - from) / (to - from), 0, 1));
        // Blue rises until .5, is gone by .7 and returns from .85 to make white: level .7 has full
        // red, some green and no blue.
        return new(Part(.3f, .65f), Part(.55f, .9f), level < .5f ? Part(0, .5f) : (byte)Math.Max(255 - Part(.5f, .7f), Part(.85f, 1)));
    }

    // The usual fast Fourier transform, in place.
    private static void Transform(Complex[] wave)
    {
        // Puts the values in bit-reversed order, which the merging below needs; k counts with its
        // bits mirrored, so of 8 values 1 and 4 change places. Testing i < k swaps each pair once,
        // as a second swap would undo it.
        for (int i = 1, k = 0; i < wave.Length; i++)
        {
            int bit = wave.Length >> 1;
            for (; (k & bit) != 0; bit >>= 1) k ^= bit;
            k ^= bit;
            if (i < k) (wave[i], wave[k]) = (wave[k], wave[i]);
        }
        // Joins transforms of half the size into larger ones, 2, 4, 8 and so on; this works only
        // for a length that is a power of two.
        for (int size = 2; size <= wave.Length; size *= 2)
            for (int i = 0; i < wave.Length; i += size)
            {
                var (turn, step) = (Complex.One, Complex.FromPolarCoordinates(1, -Math.Tau / size));
                for (int k = i; k < i + size / 2; k++, turn *= step)
                {
                    var (a, b) = (wave[k], wave[k + size / 2] * turn);
                    (wave[k], wave[k + size / 2]) = (a + b, a - b);
                }
            }
    }
}
