/*
 * Gathers the flat and blended things of a view as panes of four corners, sorts them and draws
 * them one by one, because blending needs what lies behind to be there first. Draw fills the
 * entries and corners through the Add methods, has some sprites painted to plates, sends the
 * corners in one go and then draws each entry by its range in that buffer. DrawPost reuses the
 * same corners and panes, so it replaces what Draw left in them. DrawInterface keeps separate
 * panes for each canvas and sends them again when the canvas has changed. The lists are shared
 * between calls, so these must not overlap.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Diorama;

/// <summary>All that is flat or seen through: sprites, lines, trails, drops, clear plastic, the interface. Drawn from back to front.</summary>
internal sealed class FlatList(Gpu gpu, Painter painter)
{
    /// <summary>
    /// First and Count are in panes, not corners: the first corner lies at First * 4. An entry with
    /// a Batch has no panes, and both are 0.
    /// </summary>
    private readonly record struct Entry(int Order, float Distance, Renderer Renderer, CastList.Batch? Batch, int First, int Count);

    private readonly GL gl = gpu.Gl;
    private readonly List<Entry> entries = [];
    private readonly List<PaneVertex> corners = [];
    private readonly List<Vector3> places = [];
    private readonly Dictionary<CanvasDrawing, GpuPanes> canvases = [];
    private readonly GpuPanes panes = new(gpu);
    private readonly PaintedSprites painted = new(gpu, painter);
    /// <summary>
    /// A lower order comes first whatever the distance; within one order the farther thing comes
    /// first, so that nearer ones blend over it.
    /// </summary>
    private static readonly Comparison<Entry> fromBack = (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : b.Distance.CompareTo(a.Distance);

    /// <summary>What the player looks through is drawn on: only there something can lie on the lens.</summary>
    private Plate? lens;

    /// <param name="lens">The picture of the main camera, if it has one sample for each pixel.</param>
    public void Draw(View view, List<Renderer> renderers, CastList cast, Func<Renderer, bool> isIn, Plate? lens = null)
    {
        this.lens = lens;
        entries.Clear();
        corners.Clear();
        bool hasMasks = false;
        foreach (var batch in cast.Batches)
            if (batch.Alone is { } thing && batch.Material.Blending != Blending.None) entries.Add(new(0, DistanceOf(thing), thing, batch, 0, 0));
        foreach (var renderer in renderers)
        {
            if (renderer is MeshRenderer or PartRenderer or Overlay || !isIn(renderer)) continue;
            // Taken before anything is added: with 12 corners in the list, this thing's panes
            // begin at 3.
            int first = corners.Count / 4, order = 0;
            switch (renderer)
            {
                case SpriteMask mask:
                    hasMasks = true;
                    Add(mask.Sprite, mask.Transform, Vector4.One);
                    // Sorts masks before the rest, since the stencil must be complete before a
                    // masked sprite is tested against it.
                    order = int.MinValue;
                    break;
                case SpriteRenderer sprite:
                    Add(sprite.Sprite, sprite.Transform, Tint(sprite.Colour), sprite.FlipX, sprite.FlipY, isWhole: sprite.Material != Material.Sprite);
                    order = sprite.Order;
                    // Must follow the Add directly, as LayOnLens changes everything from this
                    // corner to the end of the list.
                    if (IsOnLens(sprite)) LayOnLens(view, first * 4);
                    break;
                case BandRenderer band:
                    Add(view, band);
                    order = band.Order;
                    break;
                case ParticleSystem { Mesh: null } system:
                    Add(view, system);
                    order = system.Order;
                    break;
            }
            // A thing that added no corners, such as a sprite with no cover or a band of one
            // point, gets no entry.
            int count = corners.Count / 4 - first;
            if (count > 0) entries.Add(new(order, DistanceOf(renderer), renderer, null, first, count));
        }
        if (entries.Count == 0) return;

        entries.Sort(fromBack);
        // Needs the finished corners, from which it measures how large each sprite is on the
        // screen.
        PaintSprites(view);
        panes.Send(CollectionsMarshal.AsSpan(corners));
        // Without masks the clearing is saved. With one, the stencil is 0 everywhere until the
        // masks write 1 into it.
        if (hasMasks)
        {
            gl.ClearStencil(0);
            gl.Clear(ClearBufferMask.StencilBufferBit);
        }
        foreach (var entry in entries)
        {
            if (entry.Batch != null)
            {
                gpu.Mix(entry.Batch.Material.Blending);
                painter.DrawBatch(view, entry.Batch);
                continue;
            }
            // Bands and turned sprites may show their backs. It is switched back after each entry,
            // because a batch that follows in the order relies on it.
            gpu.HidesBacks = false;
            if (!hasMasks && IsOnLens(entry.Renderer)) lens!.BindFlat();
            Draw(view, entry);
            gpu.HidesBacks = true;
        }
        gpu.Mix(Blending.None);

        // The depth along the view and not the straight distance, so moving a thing sideways on
        // the screen does not change its order.
        float DistanceOf(Renderer thing) => Vector3.Dot(thing.Transform.Position - view.Eye.Position, view.Ahead);
    }

    private void Draw(View view, Entry entry)
    {
        var renderer = entry.Renderer;
        var picture = renderer.MainPicture;
        // Marked before the picture may first be sent to the card below. If it is not there yet
        // and the painter skips, the entry is left out this time.
        picture?.IsFlat = true;
        // To read a picture and to send it to the card takes time.
        if (picture != null && !gpu.Has(picture) && painter.Skips(isKnown: false)) return;
        if (renderer is SpriteMask own)
        {
            gl.ColorMask(false, false, false, false);
            gl.DepthMask(false);
            // The mask leaves no colour, only a 1 in the stencil wherever its pixels get through.
            Stencil(StencilFunction.Always, StencilOp.Replace);
            panes.Draw(view.ToPicture, picture, entry.First, entry.Count, own.Threshold);
            gl.Disable(EnableCap.StencilTest);
            gl.ColorMask(true, true, true, true);
            return;
        }
        var masking = (renderer as SpriteRenderer)?.Masking ?? Masking.None;
        // Inside masks means where the stencil is 1, otherwise where it is not. Keep leaves the
        // masks as they are for later sprites.
        if (masking != Masking.None) Stencil(masking == Masking.InsideMasks ? StencilFunction.Equal : StencilFunction.Notequal, StencilOp.Keep);
        // A flat thing is blended even if its material asks for no blending, since its picture can
        // have clear parts.
        gpu.Mix(renderer.Material.Blending == Blending.None ? Blending.Cover : renderer.Material.Blending);
        if (PaintedSprites.Holds(renderer))
        {
            // As long as there is no plate for the sprite, nothing is drawn for it.
            if (painted.PlateOf(renderer) is { } plate) panes.Draw(view.ToPicture, plate.Colour, entry.First, entry.Count);
        }
        else if (renderer.Material != Material.Sprite && gpu.CoverShader(renderer.Material, "PaneVertex") is { } shader)
        {
            var text = gpu.TextOf(renderer.Material)!;
            shader.Use().Set("view", view.ToPicture).Set("time", Time.Now).Set("aspect", view.Aspect);
            painter.SetValues(shader, text, renderer.Material, renderer.Values);
            painter.BindPictures(shader, text, renderer, picture);
            panes.Draw(entry.First, entry.Count);
        }
        else
        {
            // One corner is enough to check, since Add gives all four corners of a sprite the same
            // tint.
            var first = corners[entry.First * 4];
            bool isPlain = renderer is SpriteRenderer && first.Tint == Vector4.One;
            // LayOnLens has already put these corners into screen space, so the view must not be
            // applied again. Corners 0 and 2 lie opposite each other, which IsShrunk needs.
            if (IsOnLens(renderer)) panes.Draw(Matrix4x4.Identity, picture, entry.First, entry.Count, isShrunk: false, isPlain: isPlain);
            else panes.Draw(view.ToPicture, picture, entry.First, entry.Count, isShrunk: IsShrunk(picture, Seen(view, first),
                Seen(view, corners[entry.First * 4 + 2])), isPlain: isPlain);
        }
        // Stencil leaves the test on, and the next entry may be one that must not be masked.
        if (masking != Masking.None) gl.Disable(EnableCap.StencilTest);
    }

    /// <summary>Where a corner lies on the screen.</summary>
    private static PaneVertex Seen(View view, PaneVertex corner)
    {
        var place = Vector4.Transform(corner.Place, view.ToPicture);
        // In pixels from the middle of the screen: x = .5 with w = 1 on a screen 1000 wide gives
        // 250. The lower limit for w avoids dividing by zero for corners at the eye or behind it.
        return corner with { Place = new Vector3(place.X * Screen.Width, place.Y * Screen.Height, 0) / (2 * MathF.Max(place.W, .01f)) };
    }

    private bool IsOnLens(Renderer thing) => lens != null && thing is SpriteRenderer { LiesOnLens: true };

    /// <summary>What is parallel to the screen is cut off at its edges: drivers without a card know a faster way for that.</summary>
    private void LayOnLens(View view, int first)
    {
        // A direct view into the list, so nothing may be added to it while this is in use.
        var pane = CollectionsMarshal.AsSpan(corners)[first..];
        if (pane.Length == 0) return;
        PaneVertex low = pane[0], high = pane[2];
        // Texture per unit of screen. A sprite from -2 to 2 with texture 0 to 1 gets .25, so its
        // left corner, moved in to -1, gets texture .25 and the visible part stays where it was.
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

    private void PaintSprites(View view)
    {
        float fineness = 0;
        foreach (var entry in entries)
        {
            if (!PaintedSprites.Holds(entry.Renderer)) continue;
            // Asked for once, and only if there is a painted sprite; 0 means not asked yet.
            if (fineness == 0) fineness = painted.Fineness;
            int at = entry.First * 4;
            // Corners 0 to 1 give the width and 0 to 3 the height, in the order in which Add lays
            // them.
            Vector3 corner = Seen(view, corners[at]).Place, right = Seen(view, corners[at + 1]).Place, up = Seen(view, corners[at + 3]).Place;
            painted.Watch((SpriteRenderer)entry.Renderer, new Vector2(Vector3.Distance(corner, right), Vector3.Distance(corner, up)) * fineness);
        }
        painted.Paint();
    }

    private void Stencil(StencilFunction function, StencilOp passed)
    {
        gl.Enable(EnableCap.StencilTest);
        gl.StencilFunc(function, 1, 255);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, passed);
    }

    /// <summary>The white post between two scenes that slide past.</summary>
    /// <param name="place">Its middle, from 0 at the left edge of the picture to 1 at the right.</param>
    public void DrawPost(float place)
    {
        // Shares of the picture's width: at .5 the post reaches from .489 to .511, and its shades
        // from .459 to .541.
        const float half = .011f, shade = .03f;
        corners.Clear();
        Vector4 dark = new(0, 0, 0, .28f), white = new(1, .975f, .93f, 1), edge = new(.86f, .78f, .74f, 1);
        Band(place - half - shade, place - half, default, dark);
        Band(place + half, place + half + shade, dark, default);
        Band(place - half, place - half * .3f, edge, white);
        Band(place - half * .3f, place + half, white, edge);
        panes.Send(CollectionsMarshal.AsSpan(corners));
        gl.Disable(EnableCap.DepthTest);
        gpu.HidesBacks = false;
        gpu.Mix(Blending.Cover);
        // Takes 0 to 1 to the screen's -1 to 1. The 4 is the number of bands above and must change
        // with them.
        panes.Draw(Matrix4x4.CreateScale(2, 2, 0) * Matrix4x4.CreateTranslation(-1, -1, 0), null, 0, 4);
        gpu.HidesBacks = true;
        gl.Enable(EnableCap.DepthTest);

        void Band(float left, float right, Vector4 from, Vector4 to)
        {
            corners.Add(new(new(left, 0, 0), default, from));
            corners.Add(new(new(right, 0, 0), default, to));
            corners.Add(new(new(right, 1, 0), default, to));
            corners.Add(new(new(left, 1, 0), default, from));
        }
    }

    /// <summary>What the interface has laid over the picture.</summary>
    public void DrawInterface(Interfaces interfaces)
    {
        // Removing from a dictionary does not break the walk through it, as adding would.
        foreach (var (drawing, gone) in canvases)
            if (drawing.IsGone && canvases.Remove(drawing)) gone.Dispose();
        gpu.Mix(Blending.Cover);
        // Corners without a camera are in pixels from the lower left: on a screen 1000 wide, 750
        // becomes .5.
        var overScreen = Matrix4x4.CreateScale(2 / Screen.Width, 2 / Screen.Height, 0) * Matrix4x4.CreateTranslation(-1, -1, 0);
        var drawings = interfaces.Drawings;
        for (int d = 0; d < drawings.Count; d++)
        {
            var drawing = drawings[d];
            // A canvas whose camera draws into a target of its own does not belong on the screen.
            if (drawing.Camera is { Target: not null }) continue;
            if (!canvases.TryGetValue(drawing, out var own)) canvases[drawing] = own = new(gpu);
            if (own.Changes != drawing.Changes) own.Send(drawing.Corners, drawing.Changes);
            var view = drawing.Camera is { } eye ? eye.View * eye.Projection : overScreen;
            // Counted, since walking through an interface leaves garbage behind.
            for (int i = 0; i < drawing.Batches.Count; i++)
            {
                var (picture, first, count, isPlain) = drawing.Batches[i];
                picture?.IsFlat = true;
                // With a camera the corners are not in pixels, so the comparison would mean
                // nothing and the picture counts as shrunk.
                own.Draw(view, picture, first, count, isShrunk: drawing.Camera != null
                    || IsShrunk(picture, drawing.Corners[first * 4], drawing.Corners[first * 4 + 2]), isPlain: isPlain);
            }
        }
        gpu.Mix(Blending.None);
    }

    /// <summary>Whether several pixels of a picture share one of the window, from two corners of a pane that lie opposite on the screen.</summary>
    private static bool IsShrunk(Picture? picture, PaneVertex one, PaneVertex other) => picture != null
        && ((other.Texture - one.Texture) * new Vector2(picture.Width, picture.Height)).Length() > 1.8f * GlyphPages.Fineness * (other.Place
            - one.Place).Length();

    /// <summary>Clear edges are left away, but for materials that may paint on them.</summary>
    private void Add(Sprite? sprite, Transform thing, Vector4 tint, bool flipX = false, bool flipY = false, bool isWhole = false)
    {
        if (sprite == null || tint.W <= 0) return;
        var (picture, part) = (sprite.Picture, sprite.Part);
        // Flipping swaps only the texture edges, not the places. A trimmed part would then be
        // mirrored about its own middle instead of the sprite's, so flipped sprites stay whole.
        if (!isWhole && !flipX && !flipY) part = SKRectI.Intersect(part, picture.Seen);
        if (part.IsEmpty) return;
        var (least, most) = sprite.CornersOf(part);
        float left = part.Left / (float)picture.Width, right = part.Right / (float)picture.Width, top = part.Top / (float)picture.Height,
            low = part.Bottom / (float)picture.Height;
        if (flipX) (left, right) = (right, left);
        if (flipY) (top, low) = (low, top);
        // From the lower left round to the upper left. LayOnLens, PaintSprites and IsShrunk rely
        // on this order.
        corners.Add(new(thing.ToWorld(new(least, 0)), new(left, low), tint));
        corners.Add(new(thing.ToWorld(new(most.X, least.Y, 0)), new(right, low), tint));
        corners.Add(new(thing.ToWorld(new(most, 0)), new(right, top), tint));
        corners.Add(new(thing.ToWorld(new(least.X, most.Y, 0)), new(left, top), tint));
    }

    /// <summary>
    /// All particles of a system share one entry, so they are drawn in their own order and not
    /// sorted by distance among themselves.
    /// </summary>
    private void Add(View view, ParticleSystem system)
    {
        Vector3 right = Vector3.Transform(Vector3.UnitX, view.Eye.Rotation), up = Vector3.Transform(Vector3.UnitY, view.Eye.Rotation);
        foreach (ref readonly var particle in system.Particles)
        {
            var place = system.PlaceOf(particle);
            // Half the width and half the height, turned and scaled by the particle but laid along
            // the eye's axes, so that each pane faces the viewer.
            Vector3 x = (right * place.M11 + up * place.M12) / 2, y = (right * place.M21 + up * place.M22) / 2, middle = place.Translation;
            float cover = particle.Colour.A * (system.AlphaOverLife?.At(particle.Age / particle.Lifetime) ?? 1);
            var tint = Tint(particle.Colour.Fade(cover));
            corners.Add(new(middle - x - y, new(0, 1), tint));
            corners.Add(new(middle + x - y, new(1, 1), tint));
            corners.Add(new(middle + x + y, new(1, 0), tint));
            corners.Add(new(middle - x + y, new(0, 0), tint));
        }
    }

    private void Add(View view, BandRenderer band)
    {
        // The cosine of the sharpest bend that counts as gentle.
        const float gentle = .8f;
        places.Clear();
        foreach (var point in band.Band) places.Add(Vector3.Transform(point, band.ToWorld));
        int count = places.Count;
        if (count < 2) return;
        // The repeated point closes the ring; count stays the number without it, which Across
        // needs to wrap around.
        if (band.IsRing) places.Add(places[0]);
        float length = 0, at = 0;
        for (int i = 1; i < places.Count; i++) length += Vector3.Distance(places[i], places[i - 1]);
        // If all points coincide there is no length to divide by.
        if (length <= 0) return;
        PaneVertex lastLow = default, lastHigh = default;
        for (int i = 0; i < places.Count; i++)
        {
            var here = places[i];
            if (i > 0) at += Vector3.Distance(here, places[i - 1]);
            float t = at / length, half = band.Width.At(t) / 2;
            var tint = Tint(band.ColourAt(t) is var colour && band.Values.TryGet("_Color", out var own) ? (Vector4)colour * own : colour);
            Vector3 ends = Across(i - 1), begins = Across(i);
            // An open band has no piece before its first point or after its last, so the one piece
            // there gives both directions.
            if (ends == Vector3.Zero) ends = begins;
            if (begins == Vector3.Zero) begins = ends;
            // Round a gentle bend two pieces share their corners. At a sharp one each has its own, or both would get thin.
            bool isSharp = Vector3.Dot(ends, begins) < gentle;
            // The mean direction is made one long again, so the band keeps its half width on each
            // side. A bend of 20 degrees has a cosine of .94 and comes here; one of 90 degrees has
            // 0 and does not.
            if (!isSharp) ends = begins = (ends + begins).Normalised();
            PaneVertex low = new(here - ends * half, new(t, 1), tint), high = new(here + ends * half, new(t, 0), tint);
            if (i > 0) Pane(lastLow, low, high, lastHigh);
            (lastLow, lastHigh) = isSharp ? (new(here - begins * half, new(t, 1), tint), new(here + begins * half, new(t, 0), tint)) : (low, high);
            if (!isSharp || i == 0 || i == places.Count - 1) continue;
            // The gap on the outside of the bend.
            PaneVertex middle = new(here, new(t, .5f), tint);
            // If the next piece turns away from the high side, the gap is there, between the old
            // high corner and the new one. The middle is given twice, which makes the pane a
            // triangle.
            if (Vector3.Dot(ends, places[i + 1] - here) < 0) Pane(middle, high, lastHigh, middle);
            else Pane(middle, low, lastLow, middle);
        }

        // Of the piece that begins at a point; zero where there is none.
        Vector3 Across(int i)
        {
            // In a ring, -1 becomes the last piece, which leads back to the first point, and count
            // becomes 0.
            if (band.IsRing) i = (i + count) % count;
            else if (i < 0 || i == count - 1) return Vector3.Zero;
            // At right angles to both the piece and the line of sight, so the band shows its full
            // width to the eye.
            return Vector3.Cross(places[i + 1] - places[i], places[i] - view.Eye.Position).Normalised();
        }

        void Pane(PaneVertex a, PaneVertex b, PaneVertex c, PaneVertex d)
        {
            corners.Add(a);
            corners.Add(b);
            corners.Add(c);
            corners.Add(d);
        }
    }

    /// <summary>
    /// Colour is multiplied by its cover beforehand: (1, .5, 0, .5) becomes (.5, .25, 0, .5).
    /// Corners made without this must already be in that form, as in DrawPost.
    /// </summary>
    private static Vector4 Tint(Vector4 colour) => new(colour.X * colour.W, colour.Y * colour.W, colour.Z * colour.W, colour.W);
}
