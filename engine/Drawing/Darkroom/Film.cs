namespace Diorama;

/// <summary>How a kept picture sees its scene, and how it lies under the present one when the eye shakes, zooms or slides past. Only geometry.</summary>
internal static class Film
{
    /// <summary>It is a little larger than the screen, so that a shake shows no edge.</summary>
    private const float margin = .03f;

    public static (int Width, int Height) SizeFor(Plate canvas) =>
        (canvas.Width + 2 * (int)(canvas.Width * margin), canvas.Height + 2 * (int)(canvas.Height * margin));

    public static bool Fits(Plate plate, Plate canvas) => (plate.Width, plate.Height) == SizeFor(canvas);

    /// <summary>What a kept picture shows that is taken from there: a little beyond the edges of the screen.</summary>
    public static View ViewFrom(Viewpoint eye, Mood light, View seen, Plate canvas)
    {
        var (width, height) = SizeFor(canvas);
        return new(seen.Scene, eye, seen.Near, seen.Far, seen.Aspect, seen.Mask, mood: light)
            { Share = new(canvas.Width / (float)width, canvas.Height / (float)height) };
    }

    /// <summary>How it lies under the present picture, shifted and scaled as the eye has moved since.</summary>
    /// <param name="taken">From where.</param>
    public static Underlay Under(View view, Plate canvas, Plate plate, Viewpoint taken)
    {
        Vector2 size = new(canvas.Width / (float)plate.Width, canvas.Height / (float)plate.Height), corner = (Vector2.One - size) / 2;
        var toPicture = View.PictureFrom(taken, view.Near, view.Far, view.Aspect) * Matrix4x4.CreateScale(size.X, size.Y, 1);
        if (view.Slide == 0 && Gaze.IsSame(view.Eye, taken)) return new(plate, toPicture, corner, new(size.X, 0, 0, size.Y));

        // Three corners of what it shows, as deep as the middle of the scene, and where they are seen now.
        float distance = DistanceOf(view.Scene, taken), half = HalfHeight(taken, distance);
        Vector2 a = Seen(-1, -1), b = Seen(1, -1), c = Seen(-1, 1), ab = b - a, ac = c - a;
        float area = MathF.Max(1e-4f, ab.X * ac.Y - ab.Y * ac.X);
        // From the screen (-1 to 1) to shares of the screen's part of it, then of all of it.
        Vector2 overX = new Vector2(ac.Y, -ab.Y) / area, overY = new Vector2(-ac.X, ab.X) / area;
        return new(plate, toPicture, corner + (overX * (-1 - a.X) + overY * (-1 - a.Y)) * size,
            new(overX * 2 * size, overY.X * 2 * size.X, overY.Y * 2 * size.Y));

        Vector2 Seen(float x, float y)
        {
            var world = taken.Position + Vector3.Transform(new Vector3(x * half * view.Aspect, y * half, distance), taken.Rotation);
            var p = Vector4.Transform(world, view.ToPicture);
            return new Vector2(p.X, p.Y) / MathF.Max(p.W, .01f);
        }
    }

    /// <summary>Draws it with its depth. What is drawn on it then counts depth as it does.</summary>
    public static void Lay(Underlay film, Viewpoint taken, View view, Plate canvas, Painter painter)
    {
        var plate = film.Plate;
        if (Gaze.IsSame(view.Eye, taken))
        {
            int slide = (int)MathF.Round(view.Slide / 2 * canvas.Width), left = Math.Max(0, slide), width = canvas.Width - Math.Abs(slide);
            plate.CopyTo(canvas, Plate.COLOUR | Plate.DEPTH_AND_STENCIL,
                new((plate.Width - canvas.Width) / 2 + left - slide, (plate.Height - canvas.Height) / 2, width, canvas.Height),
                new(left, 0, width, canvas.Height));
            return;
        }
        LayDepth(film, canvas);
        view.MeasureFrom(taken);
        canvas.BindFlat();
        painter.Lay(film);
    }

    /// <summary>Lays what is left of it over a set that is drawn anew, from where the eye is now.</summary>
    /// <param name="shade">The shadows of all toys.</param>
    public static void Fade(Print print, View view, Plate canvas, Painter painter, Plate shade, float left)
    {
        var part = new Vector2(canvas.Width / (float)print.Plate.Width, canvas.Height / (float)print.Plate.Height);
        canvas.BindFlat();
        painter.Dissolve(print.Plate, Parallax.Of(view.Eye, print.Eye, view.Aspect, part), view, DistanceOf(view.Scene, print.Eye), shade, left);
    }

    /// <summary>
    /// Without a card to write depth takes longer than all else. Piece by piece it can be copied as it lies, and no edge is a whole pixel off.
    /// </summary>
    private static void LayDepth(Underlay film, Plate canvas)
    {
        const int pieces = 16;
        var plate = film.Plate;
        for (int row = 0; row < pieces; row++)
        {
            for (int column = 0; column < pieces; column++)
            {
                int left = canvas.Width * column / pieces, low = canvas.Height * row / pieces,
                    width = canvas.Width * (column + 1) / pieces - left, height = canvas.Height * (row + 1) / pieces - low;
                float x = (left + width / 2f) / canvas.Width, y = (low + height / 2f) / canvas.Height;
                var middle = (film.Origin + new Vector2(film.Along.X, film.Along.Y) * x + new Vector2(film.Along.Z, film.Along.W) * y)
                    * new Vector2(plate.Width, plate.Height);
                int fromLeft = Math.Clamp((int)MathF.Round(middle.X - width / 2f), 0, plate.Width - width),
                    fromLow = Math.Clamp((int)MathF.Round(middle.Y - height / 2f), 0, plate.Height - height);
                plate.CopyTo(canvas, Plate.DEPTH_AND_STENCIL, new(fromLeft, fromLow, width, height), new(left, low, width, height));
            }
        }
    }

    /// <summary>
    /// A shake and a zoom stay within a kept picture. An eye that travels sees near things pass before far ones, and soon its edge.
    /// </summary>
    public static bool Reaches(Viewpoint eye, Viewpoint taken, Scene scene)
    {
        const float unseen = .04f, unnoticed = .03f, farthest = 3;
        if (Vector3.Distance(eye.Position, taken.Position) >= (Camera.Main.IsShaken ? farthest : unnoticed) || Motion.Angle(eye.Rotation, taken.Rotation) >= 8
            || eye.FieldOfView / taken.FieldOfView is <= .5f or >= 1.05f) return false;
        var way = Vector3.Transform(eye.Position - taken.Position, Quaternion.Inverse(taken.Rotation));
        float distance = DistanceOf(scene, taken);
        float room = HalfHeight(taken, distance) * (1 + 2 * margin + unseen) - HalfHeight(eye, distance - way.Z);
        return MathF.Abs(way.X) <= room * Screen.Aspect && MathF.Abs(way.Y) <= room;
    }

    private static float DistanceOf(Scene scene, Viewpoint eye) => Vector3.Distance(eye.Position, eye.FocusNear(scene.Origin));

    private static float HalfHeight(Viewpoint eye, float distance) => distance * MathF.Tan(eye.FieldOfView * Motion.DegreesToRadians / 2);
}
