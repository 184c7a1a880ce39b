namespace Mabbo;

// Where the edges of the picture are. The positions on the screen are for a camera that looks straight ahead. Whoever asks for a thing
// before the view has come to its scene means the edges that the child will see there.
public static partial class Utils
{
    public static bool IsWideScreenDevice => IsDeviceAspectLargerThan(1.5f);
    public static bool IsDeviceAspectLargerThan(float value) => Screen.Aspect > value;

    public static Vector3 ScreenLeftPosition(Camera camera, Vector3 position) => position with { X = EdgeAt(camera, position, 0, 0).X };
    public static Vector3 ScreenRightPosition(Camera camera, Vector3 position) => position with { X = EdgeAt(camera, position, 1, 0).X };
    public static Vector3 ScreenTopPosition(Camera camera, Vector3 position) => position with { Y = EdgeAt(camera, position, 0, 1).Y };
    public static Vector3 ScreenBottomPosition(Camera camera, Vector3 position) => position with { Y = EdgeAt(camera, position, 0, 0).Y };

    public static Vector3 ScreenLeftPosition(Camera camera, Transform thing) => AtRest(camera, thing, () => ScreenLeftPosition(camera, thing.Position));
    public static Vector3 ScreenRightPosition(Camera camera, Transform thing) => AtRest(camera, thing, () => ScreenRightPosition(camera, thing.Position));
    public static Vector3 ScreenTopPosition(Camera camera, Transform thing) => AtRest(camera, thing, () => ScreenTopPosition(camera, thing.Position));
    public static Vector3 ScreenBottomPosition(Camera camera, Transform thing) => AtRest(camera, thing, () => ScreenBottomPosition(camera, thing.Position));

    /// <summary>How far to shift something on a wide screen: the least at 4:3, the most from 21:9 on.</summary>
    public static float GetScreenRatioOffset(Camera camera, float minScreenEdgeOffset = .6f, float maxScreenEdgeOffset = 1.9f) =>
        Motion.Lerp(minScreenEdgeOffset, maxScreenEdgeOffset, (Screen.Aspect - 1.33f) / .97f);

    /// <summary>
    /// Beside the picture, level with a place: the nearest point at which nothing is seen of the thing, whatever its width and the screen's.
    /// Ways in begin and ways out end here.
    /// </summary>
    public static Vector3 LeftOfPicture(Transform thing, Vector3 place) => place with { X = EdgesAtRest(thing, place).Outside.Left };
    public static Vector3 RightOfPicture(Transform thing, Vector3 place) => place with { X = EdgesAtRest(thing, place).Outside.Right };

    /// <summary>Where, at this depth, something hides a place from the child.</summary>
    public static Vector3 InSightLine(Vector3 place, float depth)
    {
        var eye = Camera.Main.Transform.Position;
        return Vector3.Lerp(eye, place, (depth - eye.Z) / (place.Z - eye.Z));
    }

    /// <summary>The nearest point to the left or right at which all of the thing is seen; what it carries may stand out.</summary>
    public static Vector3 InsidePicture(Transform thing, Vector3 place)
    {
        var (left, right) = EdgesAtRest(thing, place).Inside;
        return place with { X = left < right ? Math.Clamp(place.X, left, right) : (left + right) / 2 };
    }

    private static T AtRest<T>(Camera camera, Transform thing, Func<T> ask)
    {
        bool isElsewhere = camera == Camera.Main && TransitionSystem.Instance is { } ring && ring.SceneNames.Contains(thing.Scene.Name)
            && (camera.IsTravelling || !ring.IsInTheActiveScene(thing));
        if (!isElsewhere) return ask();
        var (eye, place, turn, lens) = (camera.Transform, camera.Transform.LocalPosition, camera.Transform.LocalRotation, camera.FieldOfView);
        camera.Viewpoint = thing.Scene.SeenFrom;
        try
        {
            return ask();
        }
        finally
        {
            (eye.LocalPosition, eye.LocalRotation, camera.FieldOfView) = (place, turn, lens);
        }
    }

    private static ((float Left, float Right) Outside, (float Left, float Right) Inside) EdgesAtRest(Transform thing, Vector3 place) =>
        AtRest(Camera.Main, thing, () => Edges(thing, place));

    private static ((float Left, float Right) Outside, (float Left, float Right) Inside) Edges(Transform thing, Vector3 place)
    {
        var parts = thing.AllInChildren<Renderer>(withInactive: true).FindAll(part => part is MeshRenderer or SpriteRenderer);
        var (least, most, reach) = SizeOf(thing, parts);
        float ownReach = SizeOf(thing, parts.FindAll(part => part.InParents<BaseProp>() is not { } prop || thing.IsBelow(prop.Transform))).Reach;

        (float Left, float Right) outside = (float.MaxValue, float.MinValue), inside = (float.MinValue, float.MaxValue);
        foreach (float y in new[] { least.Y, most.Y })
            foreach (float z in new[] { -reach, reach })
            {
                var corner = place + new Vector3(0, y, z);
                float left = GeometryClasses.ScreenLeftPosition(corner, Camera.Main).X, right = GeometryClasses.ScreenRightPosition(corner, Camera.Main).X;
                outside = (MathF.Min(outside.Left, left - reach), MathF.Max(outside.Right, right + reach));
                inside = (MathF.Max(inside.Left, left + ownReach), MathF.Min(inside.Right, right - ownReach));
            }
        return (outside, inside);
    }

    /// <summary>How far it reaches from where it stands; to the sides also when it turns.</summary>
    private static (Vector3 Least, Vector3 Most, float Reach) SizeOf(Transform thing, List<Renderer> parts)
    {
        var box = new Bounds(thing.Position, thing.Position);
        foreach (var part in parts) box = box.With(part.Bounds);
        Vector3 least = box.Least - thing.Position, most = box.Most - thing.Position;
        return (least, most, MathF.Max(MathF.Max(-least.X, most.X), MathF.Max(-least.Z, most.Z)));
    }

    private static Vector3 EdgeAt(Camera camera, Vector3 position, float x, float y) =>
        camera.ViewportToWorld(new(x, y, position.Z - camera.Transform.Position.Z));
}
