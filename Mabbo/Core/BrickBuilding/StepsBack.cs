namespace Mabbo;

/// <summary>
/// The higher the child builds, the farther away one looks at it: all of it is seen below the cloud, and there is room for the next bricks.
/// </summary>
public sealed class StepsBack : Component
{
    public const float STEPPING_TIME = 1.6f;

    private const float leastStep = .05f, clearingTime = 1;
    /// <summary>Above this part of the picture hang the cloud and its arrow.</summary>
    private const float belowCloud = .68f;
    private const float hair = .5f;
    /// <summary>On this way the lower edge of the picture stays where it is on the ground: it cuts off nothing that lies there.</summary>
    private static readonly Vector3 farAway = new(0, 2.7f, -9.5f);

    public BrickBuildingController board;
    public float farthest;

    private float steppedBack;

    public event Action<float>? OnStep;

    protected override void Start()
    {
        board.OnBrickAnchored += _ => Look();
        board.OnClearBricks += () => Tweens.After(clearingTime, Look, this);
    }

    public void Look()
    {
        if (board.IsActiveScene) Step(Math.Clamp(board.AnchoredBricks.Max(brick => WayBackFrom(TopOf(brick))), 0, farthest));
    }

    public void Return() => Step(0);

    /// <summary>Seen from farther away it would be below the cloud.</summary>
    public bool CanShow(Vector3 top) => WayBackFrom(top) < farthest;

    private void Step(float way)
    {
        if (MathF.Abs(way - steppedBack) < leastStep) return;
        steppedBack = way;
        CameraEffects.Instance.SetCameraOffset(farAway * way, STEPPING_TIME);
        OnStep?.Invoke(way);
    }

    /// <summary>Whoever stands up there may still be falling to his place, and his hair is higher than what bricks make room for.</summary>
    private static Vector3 TopOf(BuildComponent brick)
    {
        float height = brick.LocalOutline.Max(corner => corner.Y);
        return brick.Get<BrickBuildingTottle>()?.AttachPoint is { } place ? place.Transform.Position.Add(y: height + hair) : brick.Transform.Position.Add(y: height);
    }

    private static float WayBackFrom(Vector3 top)
    {
        var seen = CameraEffects.Instance.Transform.ToLocal(top);
        float slope = MathF.Tan(Camera.Main.FieldOfView / 2 * Motion.DegreesToRadians) * (2 * belowCloud - 1);
        return (seen.Y - slope * seen.Z) / (farAway.Y - slope * farAway.Z);
    }
}
