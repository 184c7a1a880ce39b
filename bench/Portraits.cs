/*
 * A small software renderer that draws a figure and all meshes below it onto a Skia canvas. The
 * public Draw clears the buffers, sets the view and hands over each mesh; the private Draw moves
 * and lights its corners, and Fill colours the triangles, with a depth for each sample deciding
 * what is in front. Copy then averages the samples into pixels. All steps share the colour and
 * depth buffers, so one instance draws one figure at a time.
 */
using System.Numerics;
using Diorama;
using SkiaSharp;

namespace Mabbo.Bench;

/// <summary>Draws figures in plain C#, without a graphics card: good enough to judge a pose or a face.</summary>
internal sealed class Portraits
{
    /// <summary>
    /// Samples along each side of a pixel, so four for each pixel. The fields width and height
    /// count samples, not pixels: 300 asked for are 600 here.
    /// </summary>
    private const int fineness = 2;

    private readonly int width, height;
    private readonly float studsHigh, ground;
    private readonly Vector3[] colours;
    private readonly float[] depths;

    /// <param name="studsHigh">How many studs fit between the lower and the upper edge.</param>
    /// <param name="ground">How far the ground is above the lower edge, in studs.</param>
    public Portraits(int width, int height, float studsHigh, float ground)
    {
        this.width = width * fineness;
        this.height = height * fineness;
        this.studsHigh = studsHigh;
        this.ground = ground;
        colours = new Vector3[this.width * this.height];
        depths = new float[this.width * this.height];
    }

    /// <summary>The figure with all that hangs on it.</summary>
    /// <param name="yaw">Where the viewer stands: 0 sees the face, 90 the figure's left side.</param>
    /// <param name="middle">What is in the middle of the picture: whoever lies is beside his place.</param>
    /// <param name="asShape">Black on white: only the outline counts.</param>
    public void Draw(SKCanvas canvas, float left, float top, MeshRenderer figure, float yaw, bool asShape = false, Vector3 middle = default)
    {
        Clear();
        // The matrix on the left acts first: the middle is moved onto the axis, then all is turned
        // around it. Height is left out, so the ground stays where it is.
        var eye = Matrix4x4.CreateTranslation(-middle.X, 0, -middle.Z) * Matrix4x4.CreateFromQuaternion(Motion.Euler(-8, 180 + yaw, 0));
        foreach (var renderer in figure.AllInChildren<MeshRenderer>())
            if (renderer.Mesh != null) Draw(renderer, eye);
        // A depth that is still infinite was never hit by a triangle, so it is background.
        if (asShape) for (int i = 0; i < colours.Length; i++) colours[i] = float.IsFinite(depths[i]) ? Vector3.Zero : Vector3.One;
        Copy(canvas, left, top);
    }

    private void Draw(MeshRenderer thing, Matrix4x4 eye)
    {
        var mesh = thing.Mesh!;
        // One matrix for each part, picked by the vertex's part number. A mesh without parts gets
        // its own matrix as the only one, so its vertices must all have part 0.
        var places = thing.Parts.Select(part => part.Transform.ToWorldMatrix * eye).DefaultIfEmpty(thing.Transform.ToWorldMatrix * eye).ToArray();
        var face = thing.Parts.Count > (int)BodyPart.Head ? thing.Parts[(int)BodyPart.Head] : null;
        var atlas = face?.GetPicture("_MainTex");
        var offset = face?.GetVector("_MainTex_Offset") ?? default;
        var points = new Vector3[mesh.Vertices.Length];
        var shades = new Vector3[mesh.Vertices.Length];
        for (int i = 0; i < points.Length; i++)
        {
            ref readonly var vertex = ref mesh.Vertices[i];
            var place = places[vertex.Part];
            var p = Vector3.Transform(vertex.Position, place);
            float scale = height / studsHigh;
            // There is no perspective: Z serves only as depth. Rows count downwards, hence the
            // subtraction. With 400 samples for 8 studs and the ground at 1, a stud is 50 samples,
            // height 0 lands in row 350 and height 3 in row 200.
            points[i] = new(width / 2f + p.X * scale, height - (p.Y + ground) * scale, p.Z);
            var n = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, place));
            // Facing the light gives 1, standing edge-on .15, and from a cosine of about -.18
            // downwards 0. The shade made of it can reach 1.12 in red, which is why Copy has to
            // clamp.
            float key = Math.Clamp(Vector3.Dot(n, Vector3.Normalize(new(-.48f, .74f, -.62f))) * .85f + .15f, 0, 1);
            shades[i] = new Vector3(.66f, .58f, .55f) + new Vector3(.46f, .44f, .38f) * key;
        }
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            int a = (int)mesh.Indices[i], b = (int)mesh.Indices[i + 1], c = (int)mesh.Indices[i + 2];
            var vertex = mesh.Vertices[a];
            // The first corner speaks for the whole triangle, for its part as well as for paint
            // and surface.
            if (thing.Parts.Count > 0 && !thing.Parts[vertex.Part].Enabled) continue;
            // The face's picture goes only onto printed surfaces at the front of the head; without
            // the test of the normal it would show on the back, too.
            bool printed = atlas != null && vertex.Part == (int)BodyPart.Head && vertex.Surface.HasFlag(Surface.Printed) && vertex.Normal.Z > .05f;
            Fill(points[a], points[b], points[c], shades[a], shades[b], shades[c], Paint(vertex.Paint), printed ? atlas!.Pixels
                : null, mesh.Vertices[a].Uv, mesh.Vertices[b].Uv, mesh.Vertices[c].Uv, new(offset.X, offset.Y));
        }
    }

    private void Clear()
    {
        Array.Fill(depths, float.PositiveInfinity);
        // The same formula as for the points at height 0, so that feet at that height meet the
        // edge of the ground.
        int floor = (int)(height - ground * height / studsHigh);
        for (int y = 0; y < height; y++)
            Array.Fill(colours, y < floor ? new(.82f, .92f, .97f) : new Vector3(.66f, .82f, .52f), y * width, width);
    }

    /// <summary>
    /// Red is in the lowest byte: 0x0000FF gives (1, 0, 0).
    /// </summary>
    private static Vector3 Paint(uint paint) => new Vector3(paint & 255, paint >> 8 & 255, paint >> 16 & 255) / 255;

    private void Fill(Vector3 a, Vector3 b, Vector3 c, Vector3 shadeA, Vector3 shadeB, Vector3 shadeC, Vector3 paint, SKBitmap? atlas, Vector2 uvA,
        Vector2 uvB, Vector2 uvC, Vector2 offset)
    {
        // Twice the area, with a sign for the direction of the corners. A triangle seen from its
        // edge has none and would divide by zero below.
        float area = (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);
        if (area == 0) return;
        // Only the box around the triangle is searched, cut to the picture so that no index leaves
        // the buffers. A triangle wholly outside leaves an empty range.
        int left = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))), right = Math.Min(width - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)) + 1);
        int top = Math.Max(0, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))), bottom = Math.Min(height - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) + 1);
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++)
            {
                // The weights of the three corners, which add up to 1. For corners (0, 0), (10,
                // 0), (0, 10) the sample (2, 3) gets .5, .2 and .3. Dividing by the signed area
                // makes them positive inside for either direction, so back faces are filled as
                // well and the depth sorts them out.
                float u = ((b.X - x) * (c.Y - y) - (c.X - x) * (b.Y - y)) / area, v = ((c.X - x) * (a.Y - y) - (a.X - x) * (c.Y - y)) / area, w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0) continue;
                float depth = u * a.Z + v * b.Z + w * c.Z;
                ref float known = ref depths[y * width + x];
                // Smaller is nearer. At equal depth the triangle drawn first stays.
                if (depth >= known) continue;
                known = depth;
                var colour = paint;
                if (atlas != null)
                {
                    var uv = uvA * u + uvB * v + uvC * w;
                    if (uv is { X: > 0 and < 1, Y: > 0 and < 1 })
                    {
                        // A print covers a quarter of the atlas each way, and the offset chooses
                        // which. Uv (.5, .5) with offset (.25, 0) in an atlas of 1024 reads column
                        // 384 and, since rows count from the top, row 896.
                        var print = atlas.GetPixel((int)((uv.X * .25f + offset.X) * atlas.Width), (int)((1 - uv.Y * .25f - offset.Y) * atlas.Height));
                        // Where the print is transparent the paint shows through.
                        colour = Vector3.Lerp(paint, new Vector3(print.Red, print.Green, print.Blue) / 255, print.Alpha / 255f);
                    }
                }
                colours[y * width + x] = colour * (shadeA * u + shadeB * v + shadeC * w);
            }
    }

    private void Copy(SKCanvas canvas, float left, float top)
    {
        using var picture = new SKBitmap(new SKImageInfo(width / fineness, height / fineness, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var pixels = picture.GetPixelSpan();
        for (int y = 0; y < height / fineness; y++)
            for (int x = 0; x < width / fineness; x++)
            {
                var sum = Vector3.Zero;
                // i runs over the block of 2 by 2 samples: the quotient is the row, the remainder
                // the column.
                for (int i = 0; i < fineness * fineness; i++) sum += colours[(y * fineness + i / fineness) * width + x * fineness + i % fineness];
                // Without the clamp a bright colour over 255 would not fit its byte.
                sum = Vector3.Clamp(sum / (fineness * fineness), Vector3.Zero, Vector3.One) * 255;
                int at = (y * (width / fineness) + x) * 4;
                pixels[at] = (byte)sum.X;
                pixels[at + 1] = (byte)sum.Y;
                pixels[at + 2] = (byte)sum.Z;
                pixels[at + 3] = 255;
            }
        canvas.DrawBitmap(picture, left, top, SKSamplingOptions.Default);
    }
}
