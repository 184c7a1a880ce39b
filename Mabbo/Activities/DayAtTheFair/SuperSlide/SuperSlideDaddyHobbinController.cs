/*
 * Carries Daddy up the tower on an attachPoint that travels along pathPoints while he walks in
 * place. TryAscendTower checks that he is free to go and starts Ascend, which ends in
 * DaddyHobbinArrive and then the caller's onComplete. pathPoints must run from the foot to the top
 * and must not be empty.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>When Tobble is afraid up there, Daddy runs up all the stairs at once.</summary>
public class SuperSlideDaddyHobbinController : Component
{
    private const float delay = .25f, climbing = 2, pace = .75f, looking = 12;

    public SuperSlideTottle daddy, tobble;
    public AttachPoint attachPoint;
    public List<Transform> pathPoints = [];

    public event Action? OnDaddyHobbinArrived;

    private Vector3[] Path => [.. pathPoints.Select(point => point.Position)];

    /// <summary>
    /// One unit below the last point already counts: with that point at 12, he is on top from 11
    /// upwards.
    /// </summary>
    public bool IsOnTop => daddy.Transform.Position.Y >= pathPoints[^1].Position.Y - 1;

    protected override void Awake() => attachPoint.OnItemDetached += HandleItemDetached;

    /// <summary>
    /// Whoever leaves the point, it goes back to the foot, ready for the next climb.
    /// </summary>
    private void HandleItemDetached(IAttachable item, AttachPoint point) => point.Transform.Position = pathPoints[0].Position;

    public void TryAscendTower(Action? onComplete = null)
    {
        // Nothing takes him out of the child's hand.
        if (!IsOnTop && !daddy.IsDragging && attachPoint.IsAvailable) StartRoutine(Ascend(onComplete));
    }

    private IEnumerator Ascend(Action? onComplete)
    {
        // He gives up his old place and whatever he holds before the point is set to the foot and
        // takes him on.
        daddy.Detach();
        daddy.LetGoOfAll();
        attachPoint.Transform.SetPlace(pathPoints[0].Position, Motion.Yaw(180));
        daddy.AttachToPoint(attachPoint);
        daddy.TrySetState(new WalkingInPlaceState(pace));
        yield return Wait.Seconds(delay);
        yield return RidePoints.Carry(attachPoint, daddy, Path, climbing, Ease.Linear, leans: false);
        // If he was taken off on the way, the climb ends silently: no greeting, no event and no
        // onComplete.
        if (!attachPoint.IsOccupiedBy(daddy)) yield break;
        attachPoint.RotateTo(Motion.Yaw(180), seconds: .3f);
        DaddyHobbinArrive();
        onComplete?.Invoke();
    }

    public void DaddyHobbinArrive()
    {
        daddy.TrySetState(new IdleState());
        daddy.SetTemporaryObjectOfInterest(tobble, looking, overrideCurrent: true);
        daddy.WhenIdle(() => daddy.WaveAt(tobble));
        OnDaddyHobbinArrived?.Invoke();
    }
}
