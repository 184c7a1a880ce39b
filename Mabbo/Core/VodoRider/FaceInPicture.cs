namespace Mabbo.Props;

/// <summary>Tells photos that a family would frame from those with a back, half a head or a pram before the face.</summary>
public static class FaceInPicture
{
    public const float PHOTO_SHAPE = RenderTexturePhoto.WIDTH / (float)RenderTexturePhoto.HEIGHT;
    private const float aboveNeck = .65f, headSize = .85f, turnedAway = .7f, step = .3f;

    public static Vector3 Face(this MabboTottle one) => HeadOf(one).Position + HeadOf(one).Up * aboveNeck;

    /// <summary>Somebody looks out of the picture, nothing stands before the face, and the edge cuts nobody else's head in two.</summary>
    public static bool Shows(this Camera camera, MabboTottle one, IEnumerable<MabboTottle> everybody)
    {
        Vector3 face = one.Face(), toLens = camera.Transform.Position - face;
        return Vector3.Dot(HeadOf(one).Forward, toLens.Normalised()) > turnedAway && !IsHidden(one, face, toLens)
            && !everybody.Any(other => other != one && camera.Halves(other.Face()));
    }

    private static Transform HeadOf(MabboTottle one) => one.Get<TottleHead>()!.HeadTransform;

    private static bool IsHidden(MabboTottle one, Vector3 face, Vector3 toLens)
    {
        // What the face is within is the room, or somebody's arms.
        var inTheWay = one.Scene.FindAll<MeshRenderer>().Where(thing => !thing.Transform.IsBelow(one)).Select(thing => thing.Bounds)
            .Where(thing => !thing.Contains(face)).ToList();
        int steps = (int)(toLens.Length() / step);
        return Enumerable.Range(1, steps).Select(i => face + toLens * i / steps).Any(point => inTheWay.Exists(thing => thing.Contains(point)));
    }

    private static bool Halves(this Camera camera, Vector3 face)
    {
        var seen = Vector3.Transform(face, camera.View);
        float half = seen.Z * MathF.Tan(camera.FieldOfView / 2 * Motion.DegreesToRadians);
        float beyond = MathF.Max(MathF.Abs(seen.X) - half * PHOTO_SHAPE, MathF.Abs(seen.Y) - half);
        return seen.Z > 0 && MathF.Abs(beyond) < headSize;
    }
}
