namespace Diorama;

/// <summary>
/// How an eye that has moved sees a picture that was taken from another place: each thing shifts by its own depth, so that what is far away goes
/// along with the eye. Counted in shares of the picture.
/// </summary>
/// <param name="Corner">The ray to the lower left of what is seen now; <paramref name="Right"/> and <paramref name="Up"/> lead along its sides.</param>
/// <param name="Way">How far the eye has moved.</param>
/// <param name="Sky">The painted sky goes along with the eye: its lower left, then its width and height.</param>
internal readonly record struct Parallax(Vector3 Corner, Vector3 Right, Vector3 Up, Vector3 Way, Vector4 Sky)
{
    /// <param name="part">How much of the picture's width and height its eye sees; there is a little more around it.</param>
    public static Parallax Of(Viewpoint now, Viewpoint taken, float aspect, Vector2 part)
    {
        var back = Quaternion.Inverse(taken.Rotation);
        float high = Slope(now), wide = high * aspect;
        var scale = new Vector3(part.X / aspect, part.Y, 2 * Slope(taken)) / (2 * Slope(taken));
        return new(Turn(new(-wide, -high, 1)), Turn(new(2 * wide, 0, 0)), Turn(new(0, 2 * high, 0)),
            Vector3.Transform(now.Position - taken.Position, back) * scale, new(.5f - part.X / 2, .5f - part.Y / 2, part.X, part.Y));

        Vector3 Turn(Vector3 ray) => Vector3.Transform(Vector3.Transform(ray, now.Rotation), back) * scale;
    }

    private static float Slope(Viewpoint eye) => MathF.Tan(eye.FieldOfView * Motion.DegreesToRadians / 2);
}
