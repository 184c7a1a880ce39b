namespace Diorama;

/// <summary>An eye in the world. It looks along its thing's z; screen points count from the bottom left.</summary>
public sealed partial class Camera : Component
{
    /// <summary>The eye of the player. It lives in the permanent scene and stands where the main scene is best looked at from.</summary>
    public static Camera Main => Game.Current.MainCamera;

    /// <summary>From the lower to the upper edge, in degrees.</summary>
    public float FieldOfView { get; set; } = 32;
    public float Near { get; set; } = 2;
    public float Far { get; set; } = 90;

    /// <summary>Lower ones are drawn first.</summary>
    public int Order { get; set; }

    /// <summary>The layers it sees, as a mask.</summary>
    public int Mask { get; set; } = Layers.All & ~(1 << Layers.Interface);

    public Viewpoint Viewpoint
    {
        get => new(Transform.Position, Transform.Rotation, FieldOfView);
        set
        {
            Transform.SetPlace(value.Position, value.Rotation);
            FieldOfView = value.FieldOfView;
        }
    }

    /// <summary>Where it sees a scene from. While pages slide past each other, each of them shows its scene from a place of its own.</summary>
    public Viewpoint ViewOf(Scene scene) => scene.Slide == 0 ? Viewpoint : scene.LeftFrom ?? scene.SeenFrom;

    /// <summary>From the world to the eye; z is the distance ahead.</summary>
    public Matrix4x4 View
    {
        get
        {
            var inverse = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Transform.Rotation));
            return Matrix4x4.CreateTranslation(-Transform.Position) * inverse;
        }
    }

    /// <summary>Depth runs from 0 near to 1 far.</summary>
    public Matrix4x4 Projection => Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * Motion.DegreesToRadians, Screen.Aspect, Near, Far);

    /// <summary>x and y from 0 to 1 over the picture, z the distance ahead of the eye (negative behind it).</summary>
    public Vector3 WorldToViewport(Vector3 world)
    {
        var eye = Vector3.Transform(world, View);
        float half = HalfHeight(eye.Z);
        if (MathF.Abs(half) < 1e-6f) return new(.5f, .5f, eye.Z);
        return new(eye.X / (half * Screen.Aspect) / 2 + .5f, eye.Y / half / 2 + .5f, eye.Z);
    }

    public Vector3 ViewportToWorld(Vector3 viewport)
    {
        float half = HalfHeight(viewport.Z);
        var eye = new Vector3((viewport.X * 2 - 1) * half * Screen.Aspect, (viewport.Y * 2 - 1) * half, viewport.Z);
        return Transform.Position + Vector3.Transform(eye, Transform.Rotation);
    }

    /// <summary>A point of the screen and the distance ahead of the eye.</summary>
    public Vector3 WorldToScreen(Vector3 world) => WorldToViewport(world) * new Vector3(Screen.Width, Screen.Height, 1);

    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(point / new Vector3(Screen.Width, Screen.Height, 1));

    public Vector3 ScreenToWorld(Vector2 point, float depth) => ScreenToWorld(new Vector3(point, depth));

    public Ray RayThrough(Vector2 screenPoint)
    {
        var away = ScreenToWorld(screenPoint, 1) - Transform.Position;
        return new(Transform.Position, away.Normalised());
    }

    private float HalfHeight(float depth) => MathF.Tan(FieldOfView * Motion.DegreesToRadians / 2) * depth;
}
