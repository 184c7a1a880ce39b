/*
 * Takes a set of flowers on one trip over the water: in from the right, a stop at
 * screenMidTransform, and out to the left. AttachFlowers comes first, then MoveElementToMidPoint,
 * and MoveElementOutOfView ends the trip. FlowerProps keeps the passengers until the group is
 * hidden, which holds IsFree at false all the while.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>Lily pads that float along together, with a flower on each.</summary>
public class HookAFlowerWaterFlowerGroup : ParallaxingElement
{
    private const float speed = 2, beside = 4, latestStart = 1;

    public List<AttachPoint> groupAttachPoints = [];
    /// <summary>Where it stops to be fished from.</summary>
    public Transform screenMidTransform;

    private Tween? way;

    public event Action<HookAFlowerWaterFlowerGroup>? OnGroupHidden;

    /// <summary>It has arrived, and has not yet left again.</summary>
    public bool IsOnScreen { get; set; }
    /// <summary>Nothing sits on it or is on its way out with it.</summary>
    public bool IsFree => !IsOnScreen && FlowerProps.Count == 0;
    public List<HookAFlowerFlowerProp> FlowerProps { get; } = [];

    protected override void Start() => Transform.Active = FlowerProps.Count > 0;

    public void AttachFlowers(List<HookAFlowerFlowerProp> flowers)
    {
        // All or none: five flowers for four places leave the group as it was.
        if (groupAttachPoints.Count < flowers.Count) return;
        // No leaf comes without a flower.
        for (int i = 0; i < groupAttachPoints.Count; i++) groupAttachPoints[i].Transform.Active = i < flowers.Count;
        foreach (var (place, flower) in groupAttachPoints.Zip(flowers))
        {
            flower.Reveal(animate: false, playAudio: true);
            flower.AttachToPoint(place);
            flower.SetOriginPoint(place);
            FlowerProps.Add(flower);
        }
    }

    public void MoveElementToMidPoint()
    {
        Transform.Active = true;
        // Starts 4 beyond the right edge, since the outer flowers sit up to 2.42 from the middle
        // and would otherwise show at once.
        Transform.Position = Utils.ScreenRightPosition(Camera.Main, Transform) + beside * Vector3.UnitX;
        Float(screenMidTransform.Position, () =>
        {
            // Before it arrives, the group does not let its flowers be touched or dragged.
            foreach (var flower in FlowerProps) flower.IsTouchable = flower.IsDraggable = true;
            IsOnScreen = true;
        });
    }

    public void PrepareFlowers()
    {
        // Different delays of up to 1 keep the flowers from bobbing in step.
        foreach (var flower in FlowerProps) flower.StartFloatingAnimationWithDelay(Dice.Range(0, latestStart));
    }

    public void MoveElementOutOfView()
    {
        foreach (var flower in FlowerProps.Where(flower => flower.AttachPoint is not HookAFlowerUserSequenceAttachPoints)) flower.DisableTouchInput();
        this.PlayFlat(SFX.daf_water_flowers_reset);
        Float(Utils.ScreenLeftPosition(Camera.Main, Transform) - beside * Vector3.UnitX, () =>
        {
            IsOnScreen = false;
            // Listeners read FlowerProps to put the flowers back into the pool, so the list may be
            // cleared only afterwards.
            OnGroupHidden?.Invoke(this);
            FlowerProps.Clear();
        });
    }

    private void Float(Vector3 to, Action then)
    {
        // Ends a trip still under way, so that two tweens do not pull at X together.
        way?.Kill();
        way = this.MoveTo(Axis.X, to.X, Tweens.AtSpeed(Transform.Position, to, speed), Ease.InOutQuad).OnComplete(then);
    }
}
