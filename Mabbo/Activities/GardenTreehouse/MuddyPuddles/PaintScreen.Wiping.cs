using System.Runtime.InteropServices;
using SkiaSharp;

namespace Mabbo.GardenTreehouse;

// How a finger wipes the mud away.
public partial class PaintScreen
{
    /// <summary>The rim of a wipe keeps this much of its mud.</summary>
    private const uint most = (uint)(.3f * 255);
    /// <summary>Mud that is pushed aside piles up along the wipe, so many pixels wide, and catches the light.</summary>
    private const int ridge = 13;
    /// <summary>Crumbs fly between the eye and the mud.</summary>
    private const float crumbsNearer = .88f;
    private static readonly Vector2 light = new(-.55f, .83f);

    /// <summary>What the brush leaves behind.</summary>
    public Colour penColour = Colour.Black;
    /// <summary>The brush's radius in pixels of the picture.</summary>
    public int penWidth = 2000;

    /// <summary>How far each pixel is from the nearest wipe, as far as that matters for the mud piled up along it.</summary>
    private float[] untouched = [];
    private Vector2? dragPosPrev;
    private bool isMouseHeldDownPrev, notDrawingOnCurrDrag;

    private void Wipe()
    {
        var finger = Finger.All.Count > 0 ? Finger.All[0] : null;
        if (finger == null) EndStroke();
        else if (!notDrawingOnCurrDrag)
        {
            if (TryGetPointOnScreen(finger.Position, out var point)) Wipe(point);
            else
            {
                dragPosPrev = null;
                // A touch that begins beside the mud never wipes; one that leaves it may come back.
                if (!isMouseHeldDownPrev) notDrawingOnCurrDrag = true;
            }
            splashDrag.Transform.Position = drawCam.RayThrough(finger.Position).At(distance * crumbsNearer);
        }
        isMouseHeldDownPrev = finger != null;
    }

    private void Wipe(Vector3 point)
    {
        if (!PenBrush(point))
        {
            splashDrag.HideParticles();
            return;
        }
        timeSpentWithoutTouch = 0;
        ScreenHasChanged = true;
        splashDrag.StartEmitting();
        splashDrag.ShowParticles();
        splashTouch.Active = true;
        StartRoutine(ref burstRoutine, Utils.DoAfter(burstTime, () => splashTouch.Active = false));
    }

    private void EndStroke()
    {
        if (splashDrag.Exists())
        {
            splashDrag.HideParticles();
            splashDrag.StopEmitting();
        }
        notDrawingOnCurrDrag = false;
        dragPosPrev = null;
    }

    /// <summary>Where the finger meets the mud; false beside its picture.</summary>
    private bool TryGetPointOnScreen(Vector2 screenPoint, out Vector3 point)
    {
        if (!drawCam.RayThrough(screenPoint).Meets(Transform.Position, Transform.Forward, out point)) return false;
        var local = Vector2.Abs(Transform.ToLocal(point).XY());
        return local.X <= screenSprite.Size.X / 2 && local.Y <= screenSprite.Size.Y / 2;
    }

    /// <summary>Draws on from the last point of the stroke. True if that took any mud away.</summary>
    private bool PenBrush(Vector3 worldPoint)
    {
        var pixel = WorldToPixelCoordinates(worldPoint);
        bool hasChanged = ColourBetween(dragPosPrev ?? pixel, pixel, penWidth, penColour);
        dragPosPrev = pixel;
        return hasChanged;
    }

    private Vector2 WorldToPixelCoordinates(Vector3 worldPoint)
    {
        var local = Transform.ToLocal(worldPoint).XY() / screenSprite.Size + new Vector2(.5f);
        return new(MathF.Round(local.X * screenTexture.Width), MathF.Round(local.Y * screenTexture.Height));
    }

    /// <summary>Colours all pixels near the line from start to end; those on the rim only lose most of their cover.</summary>
    private bool ColourBetween(Vector2 start, Vector2 end, int width, Colour colour)
    {
        float reach = (float)width + ridge;
        int left = (int)MathF.Max(0, MathF.Min(start.X, end.X) - reach), right = (int)MathF.Min(screenTexture.Width - 1, MathF.Max(start.X, end.X) + reach);
        int low = (int)MathF.Max(0, MathF.Min(start.Y, end.Y) - reach), high = (int)MathF.Min(screenTexture.Height - 1, MathF.Max(start.Y, end.Y) + reach);
        if (left > right || low > high) return false;

        Span<uint> pixels = MemoryMarshal.Cast<byte, uint>(Pixels), fresh = shownSplatter == null ? pixels
            : MemoryMarshal.Cast<byte, uint>(shownSplatter.Pixels.GetPixelSpan());
        uint ink = Ink(colour);
        Vector2 way = end - start;
        float length2 = MathF.Max(way.LengthSquared(), 1e-6f);
        bool hasChanged = false;
        for (int y = low; y <= high; y++)
            for (int x = left; x <= right; x++)
            {
                // The first row of a picture is on top.
                int at = (screenTexture.Height - 1 - y) * screenTexture.Width + x;
                ref uint pixel = ref pixels[at];
                if (pixel == ink) continue;
                var from = new Vector2(x, y) - start;
                var aside = from - way * Math.Clamp(Vector2.Dot(from, way) / length2, 0, 1);
                float distance = aside.Length();
                if (distance <= width - 1)
                {
                    hasChanged |= pixel >> 24 != ink >> 24;
                    pixel = ink;
                }
                else if (distance <= width) pixel = Fade(pixel);
                else if (distance < reach && pixel >> 24 > most && distance - width < untouched[at])
                {
                    untouched[at] = distance - width;
                    pixel = Heap(fresh[at], (distance - width) / ridge, Vector2.Dot(aside, light) / distance);
                }
            }
        screenTexture.MarkChanged(new SKRectI(left, screenTexture.Height - 1 - high, right + 1, screenTexture.Height - low));
        return hasChanged;
    }

    /// <summary>A ridge has two slopes: the one towards the light is brighter. t runs from its inner to its outer foot.</summary>
    private static uint Heap(uint pixel, float t, float towardsLight)
    {
        return Brighten(pixel, -MathF.Cos(t * MathF.PI) * MathF.Sin(t * MathF.PI) * towardsLight * 120);
    }

    private static uint Brighten(uint pixel, float amount)
    {
        uint alpha = pixel >> 24;
        uint Channel(int shift, float warmth) => (uint)Math.Clamp((int)(pixel >> shift & 255) + (int)(amount * warmth), 0, (int)alpha) << shift;
        return Channel(0, 1) | Channel(8, .8f) | Channel(16, .65f) | alpha << 24;
    }

    private static uint Fade(uint pixel)
    {
        uint alpha = pixel >> 24;
        if (alpha <= most) return pixel;
        uint Channel(int shift) => (pixel >> shift & 255) * most / alpha << shift;
        return Channel(0) | Channel(8) | Channel(16) | most << 24;
    }

    private Span<byte> Pixels => screenTexture.Pixels.GetPixelSpan();

    private void MarkAllChanged() => screenTexture.MarkChanged(SKRectI.Create(screenTexture.Width, screenTexture.Height));

    /// <summary>As it lies in memory: red first, premultiplied.</summary>
    private static uint Ink(Colour colour)
    {
        uint Byte(float value) => (uint)MathF.Round(Math.Clamp(value, 0, 1) * 255);
        return Byte(colour.R * colour.A) | Byte(colour.G * colour.A) << 8 | Byte(colour.B * colour.A) << 16 | Byte(colour.A) << 24;
    }
}
