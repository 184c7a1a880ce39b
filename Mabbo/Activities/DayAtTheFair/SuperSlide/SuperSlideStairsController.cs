using System.Diagnostics.CodeAnalysis;

namespace Mabbo.DayAtTheFair;

/// <summary>The stairs in the tower. A climber looks out of each window and waits for a tap; then he climbs on, and the camera goes with him.</summary>
public class SuperSlideStairsController : Component
{
    /// <summary>From one window to the next.</summary>
    public sealed record WindowPath(Transform[] points, Transform cameraPoint)
    {
        public Vector3[] Path => Array.ConvertAll(points, point => point.Position);
        public Vector3 Start => points[0].Position;
        public Vector3 End => points[^1].Position;
        public Vector3 CameraPoint => cameraPoint.Position;
    }

    public sealed record TottleInTower(MabboTottle Fig, AttachPoint AttachPoint)
    {
        /// <summary>The way that he climbs next.</summary>
        public int WindowIndex { get; private set; }

        public void IncreaseWindowIndex() => WindowIndex++;
    }

    private const float breath = .33f, duration = 3, pace = .75f;
    /// <summary>How high above the ground children carry their heads. Who is taller stands lower, so that every face is in the window.</summary>
    private const float neckOfChild = 1.6f;

    public ITemplate<AttachPoint> attachPointTemplate;
    /// <summary>From the door upwards.</summary>
    public WindowPath[] windowPaths = [];
    public SuperSlideCameraController cameraController;
    public SuperSlideSlideController slide;
    public Curve cameraMoveEase = Curve.EaseInOut(0, 0, 1, 1);

    private readonly List<TottleInTower> tottlesInTower = [];
    private RidePoints ridePoints = null!;

    public event Action<MabboTottle>? OnTottleAscendedTower;

    /// <summary>Where the last climber was seen from.</summary>
    public Vector3 CurrentCameraPoint { get; private set; }
    public bool IsAnyoneInTower => tottlesInTower.Count > 0;

    public bool IsTottleAscendingTower(MabboTottle tottle) => TryGetTottleInTower(tottle, out _);

    public bool TryGetTottleInTower(MabboTottle tottle, [NotNullWhen(true)] out TottleInTower? climber) =>
        (climber = tottlesInTower.Find(one => one.Fig == tottle)) != null;

    protected override void Awake() => ridePoints = new(this, attachPointTemplate);

    public void EnterTower(MabboTottle tottle)
    {
        var climber = new TottleInTower(tottle, ridePoints.Take(windowPaths[0].Start));
        tottle.AttachToPoint(climber.AttachPoint);
        if (!climber.AttachPoint.IsOccupiedBy(tottle)) return;
        tottlesInTower.Add(climber);
        tottle.OnTap += HandleTottleTapped;
        tottle.OnDetached += HandleTottleDetached;
        StartRoutine(Ascend(climber));
    }

    private void HandleTottleTapped(ITouchable touchable)
    {
        if (touchable is MabboTottle { IsTouchable: true } tottle && TryGetTottleInTower(tottle, out var climber)) StartRoutine(Ascend(climber));
    }

    private void HandleTottleDetached(IAttachable item, AttachPoint point)
    {
        if (item is MabboTottle tottle) Forget(tottle);
    }

    private void Forget(MabboTottle tottle)
    {
        tottle.OnTap -= HandleTottleTapped;
        tottle.OnDetached -= HandleTottleDetached;
        tottlesInTower.RemoveAll(climber => climber.Fig == tottle);
    }

    private IEnumerator Ascend(TottleInTower climber)
    {
        if (climber.WindowIndex >= windowPaths.Length) yield break;
        var (tottle, point, path) = (climber.Fig, climber.AttachPoint, windowPaths[climber.WindowIndex]);
        bool isLast = climber.WindowIndex == windowPaths.Length - 1;
        tottle.IsTouchable = false;
        tottle.TrySetState(new WalkingInPlaceState(pace));
        CurrentCameraPoint = path.CameraPoint;
        // One first sees how somebody arrives on the lawn.
        if (climber.WindowIndex == 0) yield return Wait.While(() => slide.IsInUse);
        yield return Wait.Seconds(breath);

        cameraController.MoveTo(CurrentCameraPoint, duration, shouldForce: false, cameraMoveEase);
        this.PlayFlat(SFX.daf_slide_goingup);
        yield return Wait.Seconds(duration * .25f);
        Vector3[] way = [point.Transform.Position, .. path.Path[1..]];
        if (!isLast) way[^1].Y -= MathF.Max(0, tottle.head.neckJointTransform.Position.Y - tottle.Transform.Position.Y - neckOfChild);
        yield return RidePoints.Carry(point, tottle, way, duration * .75f, Ease.Linear, leans: false);

        tottle.IsTouchable = true;
        if (!point.IsOccupiedBy(tottle)) yield break;
        // On the stairs nobody can turn by himself.
        point.RotateTo(Motion.Yaw(180), seconds: .3f);
        tottle.TrySetState(new IdleState());
        climber.IncreaseWindowIndex();
        if (!isLast) yield break;
        Forget(tottle);
        OnTottleAscendedTower?.Invoke(tottle);
    }
}
