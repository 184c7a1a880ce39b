/*
 * Collects what has to be blended into one sorted list and draws it over what the bound plate
 * already shows. Draw turns sprites, masks, bands and particles into panes of four corners each,
 * while see-through batches of models only get an entry. Painted sprites are then brought up to
 * date, all corners are sent at once, and the private Draw finds its panes by the First and Count
 * of the entry. Entries, corners and lens belong to a single call: the next one replaces them.
 */
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>All that is flat or seen through: sprites, lines, trails, drops, clear plastic. Drawn from back to front.</summary>
internal sealed class FlatList(Gpu gpu, Painter painter, Rehearsal rehearsal)
{
    /// <summary>
    /// First and Count are in panes, so an index into the corners is four times as large. With a
    /// Batch there are no panes, and both stay 0.
    /// </summary>
    private readonly record struct Entry(int Order, float Distance, Renderer Renderer, CastList.Batch? Batch, int First, int Count);

    private readonly GL gl = gpu.Gl;
    private readonly List<Entry> entries = [];
    private readonly PaneCorners corners = new();
    private readonly GpuPanes panes = new(gpu);
    private readonly PaintedSprites painted = new(gpu, painter);
    /// <summary>
    /// The lower Order is drawn first, and within one Order the farther thing. The sort is not
    /// stable: things equal in both may come in either order.
    /// </summary>
    private static readonly Comparison<Entry> fromBack = (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : b.Distance.CompareTo(a.Distance);

    /// <summary>What the player looks through is drawn on: only there something can lie on the lens.</summary>
    private Plate? lens;

    /// <inheritdoc cref="PaintedSprites.AreLate"/>
    public bool AreSpritesLate => painted.AreLate;

    /// <param name="flat">Sprites and all else without a body.</param>
    /// <param name="cast">Some toys may be of clear plastic.</param>
    /// <param name="lens">The picture of the main camera, if it has one sample for each pixel.</param>
    public void Draw(View view, in Lighting light, List<Renderer> flat, CastList cast, Plate? lens = null)
    {
        this.lens = lens;
        entries.Clear();
        corners.Clear();
        bool hasMasks = false;
        // Batches without Alone, or whose material does not blend, are passed over. The others
        // take Order 0 and mix with sprites of that order by distance.
        foreach (var batch in cast.Batches)
            if (batch.Alone is { } thing && batch.Material.Blending != Blending.None) entries.Add(new(0, DistanceOf(thing), thing, batch, 0, 0));
        foreach (var renderer in flat)
        {
            int first = corners.Panes, order = 0;
            switch (renderer)
            {
                case SpriteMask mask:
                    hasMasks = true;
                    corners.Add(mask.Sprite, mask.Transform, Vector4.One);
                    // The least possible Order: masks have to leave their marks in the stencil
                    // before a sprite is tested against them.
                    order = int.MinValue;
                    break;
                case SpriteRenderer sprite:
                    corners.Add(sprite.Sprite, sprite.Transform, PaneCorners.Tint(sprite.Colour), sprite.FlipX, sprite.FlipY, isWhole: sprite.Material != Material.Sprite);
                    order = sprite.Order;
                    if (IsOnLens(sprite)) corners.LayOnLens(view, first * 4);
                    break;
                case BandRenderer band:
                    corners.Add(view, band);
                    order = band.Order;
                    break;
                case ParticleSystem { Mesh: null } system:
                    corners.Add(view, system);
                    order = system.Order;
                    break;
            }
            int count = corners.Panes - first;
            if (count > 0) entries.Add(new(order, DistanceOf(renderer), renderer, null, first, count));
        }
        if (entries.Count == 0) return;

        entries.Sort(fromBack);
        PaintSprites(view);
        panes.Send(corners.All);
        if (hasMasks)
        {
            // Marks left from earlier drawing would count as masks of this one.
            gl.ClearStencil(0);
            gl.Clear(ClearBufferMask.StencilBufferBit);
        }
        foreach (var entry in entries)
        {
            if (entry.Batch != null)
            {
                gpu.Mix(entry.Batch.Material.Blending);
                painter.DrawBatch(view, light, entry.Batch);
                continue;
            }
            // A pane seen from behind would vanish if backs were hidden. This is set back after
            // each entry, since a batch may follow.
            gpu.HidesBacks = false;
            if (!hasMasks && IsOnLens(entry.Renderer)) lens!.BindFlat();
            Draw(view, entry);
            gpu.HidesBacks = true;
        }
        gpu.Mix(Blending.None);

        // Depth along the view, not straight distance: things side by side across the view are
        // equally far.
        float DistanceOf(Renderer thing) => Vector3.Dot(thing.Transform.Position - view.Eye.Position, view.Ahead);
    }

    private void Draw(View view, Entry entry)
    {
        var renderer = entry.Renderer;
        var toPicture = view.ToPictureAt(renderer.Transform.WhollySeenAt);
        var picture = renderer.MainPicture;
        picture?.IsFlat = true;
        // To read a picture and to send it to the card takes time.
        if (picture != null && !gpu.Has(picture) && rehearsal.Skips(isKnown: false)) return;
        if (renderer is SpriteMask own)
        {
            // Only the stencil is written: 1 wherever the mask's pane passes. Colour writing comes
            // back on before the next entry.
            gl.ColorMask(false, false, false, false);
            gl.DepthMask(false);
            Stencil(StencilFunction.Always, StencilOp.Replace);
            panes.Draw(toPicture, picture, entry.First, entry.Count, own.Threshold);
            gl.Disable(EnableCap.StencilTest);
            gl.ColorMask(true, true, true, true);
            return;
        }
        var masking = (renderer as SpriteRenderer)?.Masking ?? Masking.None;
        // Equal lets through only pixels marked 1, Notequal only the others. Keep leaves the marks
        // as they are for later sprites.
        if (masking != Masking.None) Stencil(masking == Masking.InsideMasks ? StencilFunction.Equal : StencilFunction.Notequal, StencilOp.Keep);
        gpu.Mix(renderer.Material.Blending == Blending.None ? Blending.Cover : renderer.Material.Blending);
        if (PaintedSprites.Holds(renderer))
        {
            if (painted.PlateOf(renderer) is { } plate) panes.Draw(toPicture, plate.Colour, entry.First, entry.Count);
        }
        else if (renderer.Material != Material.Sprite && gpu.CoverShader(renderer.Material, "PaneVertex") is { } shader)
        {
            // Where CoverShader gives nothing, the thing is drawn as an ordinary pane in the last
            // branch.
            var text = gpu.TextOf(renderer.Material)!;
            shader.Use().Set("view", toPicture).Set("time", Time.Now).Set("aspect", view.Aspect);
            painter.SetValues(shader, text, renderer.Material, renderer.Values);
            painter.BindPictures(shader, text, renderer, picture);
            panes.Draw(entry.First, entry.Count);
        }
        else
        {
            var first = corners[entry.First * 4];
            bool isPlain = renderer is SpriteRenderer && first.Tint == Vector4.One;
            // On the lens the corners already are places in the picture, hence no matrix.
            // Elsewhere the opposite corners 0 and 2 of the first pane decide for the whole entry
            // whether its picture is shrunk.
            if (IsOnLens(renderer)) panes.Draw(Matrix4x4.Identity, picture, entry.First, entry.Count, isShrunk: false, isPlain: isPlain);
            else panes.Draw(toPicture, picture, entry.First, entry.Count, isShrunk: InterfaceDrawing.IsShrunk(picture, Seen(view, first),
                Seen(view, corners[entry.First * 4 + 2])), isPlain: isPlain);
        }
        if (masking != Masking.None) gl.Disable(EnableCap.StencilTest);
    }

    /// <summary>Where a corner lies on the screen.</summary>
    private static PaneVertex Seen(View view, PaneVertex corner)
    {
        // Divided by W, the picture reaches from -1 to 1, so half the screen's size gives pixels
        // from the middle: .5 at a width of 1600 is 400. W is kept at .01 or more, or a corner
        // level with the eye would divide by zero.
        var place = Vector4.Transform(corner.Place, view.ToPicture);
        return corner with { Place = new Vector3(place.X * Screen.Width, place.Y * Screen.Height, 0) / (2 * MathF.Max(place.W, .01f)) };
    }

    private bool IsOnLens(Renderer thing) => lens != null && thing is SpriteRenderer { LiesOnLens: true };

    private void PaintSprites(View view)
    {
        float fineness = 0;
        foreach (var entry in entries)
        {
            if (!PaintedSprites.Holds(entry.Renderer)) continue;
            if (fineness == 0) fineness = painted.Fineness;
            int at = entry.First * 4;
            // Corners 1 and 3 both adjoin corner 0, so these two distances are the sprite's width
            // and height in pixels.
            Vector3 corner = Seen(view, corners[at]).Place, right = Seen(view, corners[at + 1]).Place, up = Seen(view, corners[at + 3]).Place;
            painted.Watch((SpriteRenderer)entry.Renderer, new Vector2(Vector3.Distance(corner, right), Vector3.Distance(corner, up)) * fineness);
        }
        painted.Paint();
    }

    private void Stencil(StencilFunction function, StencilOp passed)
    {
        // The test stays on after this: the caller has to switch it off.
        gl.Enable(EnableCap.StencilTest);
        gl.StencilFunc(function, 1, 255);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, passed);
    }
}
