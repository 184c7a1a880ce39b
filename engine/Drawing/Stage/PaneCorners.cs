using System.Runtime.InteropServices;
using SkiaSharp;

namespace Diorama;

/// <summary>Works out the corners of all that is flat: four for each sprite and drop, and for each piece of a line or a trail.</summary>
internal sealed class PaneCorners
{
    private readonly List<PaneVertex> all = [];
    private readonly List<Vector3> places = [];

    public ReadOnlySpan<PaneVertex> All => CollectionsMarshal.AsSpan(all);
    public int Panes => all.Count / 4;

    public PaneVertex this[int index] => all[index];

    public void Clear() => all.Clear();

    /// <summary>What is parallel to the screen is cut off at its edges: drivers without a card know a faster way for that.</summary>
    public void LayOnLens(View view, int first)
    {
        var pane = CollectionsMarshal.AsSpan(all)[first..];
        if (pane.Length == 0) return;
        PaneVertex low = pane[0], high = pane[2];
        Vector2 from = Seen(low), to = Seen(high), along = (high.Texture - low.Texture) / (to - from);
        foreach (ref var corner in pane)
        {
            var place = Vector2.Clamp(Seen(corner), -Vector2.One, Vector2.One);
            corner = corner with { Place = new(place, -1), Texture = low.Texture + (place - from) * along };
        }

        Vector2 Seen(PaneVertex corner)
        {
            var place = Vector4.Transform(corner.Place, view.ToPicture);
            return new Vector2(place.X, place.Y) / place.W;
        }
    }

    /// <summary>Clear edges are left away, but for materials that may paint on them.</summary>
    public void Add(Sprite? sprite, Transform thing, Vector4 tint, bool flipX = false, bool flipY = false, bool isWhole = false)
    {
        if (sprite == null || tint.W <= 0) return;
        var (picture, part) = (sprite.Picture, sprite.Part);
        if (!isWhole && !flipX && !flipY) part = SKRectI.Intersect(part, picture.Seen);
        if (part.IsEmpty) return;
        var (least, most) = sprite.CornersOf(part);
        float left = part.Left / (float)picture.Width, right = part.Right / (float)picture.Width, top = part.Top / (float)picture.Height,
            low = part.Bottom / (float)picture.Height;
        if (flipX) (left, right) = (right, left);
        if (flipY) (top, low) = (low, top);
        all.Add(new(thing.ToWorld(new(least, 0)), new(left, low), tint));
        all.Add(new(thing.ToWorld(new(most.X, least.Y, 0)), new(right, low), tint));
        all.Add(new(thing.ToWorld(new(most, 0)), new(right, top), tint));
        all.Add(new(thing.ToWorld(new(least.X, most.Y, 0)), new(left, top), tint));
    }

    public void Add(View view, ParticleSystem system)
    {
        Vector3 right = Vector3.Transform(Vector3.UnitX, view.Eye.Rotation), up = Vector3.Transform(Vector3.UnitY, view.Eye.Rotation);
        foreach (ref readonly var particle in system.Particles)
        {
            var place = system.PlaceOf(particle);
            Vector3 x = (right * place.M11 + up * place.M12) / 2, y = (right * place.M21 + up * place.M22) / 2, middle = place.Translation;
            float cover = particle.Colour.A * (system.AlphaOverLife?.At(particle.Age / particle.Lifetime) ?? 1);
            var tint = Tint(particle.Colour.Fade(cover));
            all.Add(new(middle - x - y, new(0, 1), tint));
            all.Add(new(middle + x - y, new(1, 1), tint));
            all.Add(new(middle + x + y, new(1, 0), tint));
            all.Add(new(middle - x + y, new(0, 0), tint));
        }
    }

    public void Add(View view, BandRenderer band)
    {
        // The cosine of the sharpest bend that counts as gentle.
        const float gentle = .8f;
        places.Clear();
        foreach (var point in band.Band) places.Add(Vector3.Transform(point, band.ToWorld));
        int count = places.Count;
        if (count < 2) return;
        if (band.IsRing) places.Add(places[0]);
        float length = 0, at = 0;
        for (int i = 1; i < places.Count; i++) length += Vector3.Distance(places[i], places[i - 1]);
        if (length <= 0) return;
        PaneVertex lastLow = default, lastHigh = default;
        for (int i = 0; i < places.Count; i++)
        {
            var here = places[i];
            if (i > 0) at += Vector3.Distance(here, places[i - 1]);
            float t = at / length, half = band.Width.At(t) / 2;
            var tint = Tint(band.ColourAt(t) is var colour && band.Values.TryGet("_Color", out var own) ? (Vector4)colour * own : colour);
            Vector3 ends = Across(i - 1), begins = Across(i);
            if (ends == Vector3.Zero) ends = begins;
            if (begins == Vector3.Zero) begins = ends;
            // Round a gentle bend two pieces share their corners. At a sharp one each has its own, or both would get thin.
            bool isSharp = Vector3.Dot(ends, begins) < gentle;
            if (!isSharp) ends = begins = (ends + begins).Normalised();
            PaneVertex low = new(here - ends * half, new(t, 1), tint), high = new(here + ends * half, new(t, 0), tint);
            if (i > 0) Pane(lastLow, low, high, lastHigh);
            (lastLow, lastHigh) = isSharp ? (new(here - begins * half, new(t, 1), tint), new(here + begins * half, new(t, 0), tint)) : (low, high);
            if (!isSharp || i == 0 || i == places.Count - 1) continue;
            // The gap on the outside of the bend.
            PaneVertex middle = new(here, new(t, .5f), tint);
            if (Vector3.Dot(ends, places[i + 1] - here) < 0) Pane(middle, high, lastHigh, middle);
            else Pane(middle, low, lastLow, middle);
        }

        // Of the piece that begins at a point; zero where there is none.
        Vector3 Across(int i)
        {
            if (band.IsRing) i = (i + count) % count;
            else if (i < 0 || i == count - 1) return Vector3.Zero;
            return Vector3.Cross(places[i + 1] - places[i], places[i] - view.Eye.Position).Normalised();
        }

        void Pane(PaneVertex a, PaneVertex b, PaneVertex c, PaneVertex d)
        {
            all.Add(a);
            all.Add(b);
            all.Add(c);
            all.Add(d);
        }
    }

    /// <summary>Colours are mixed with their cover already.</summary>
    public static Vector4 Tint(Vector4 colour) => new(colour.X * colour.W, colour.Y * colour.W, colour.Z * colour.W, colour.W);
}
