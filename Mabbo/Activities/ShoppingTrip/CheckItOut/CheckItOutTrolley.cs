namespace Mabbo.ShoppingTrip;

/// <summary>The family's trolley. The next grocery waits in it.</summary>
public class CheckItOutTrolley : BaseProp
{
    public static readonly Template<CheckItOutTrolley> Template = new("Trolley", (trolley, parts) =>
    {
        var wheels = Trolley.Furnish(parts, under: parts.Thing);
        parts.With<SpinningWheels>(turning => (turning.wheelTransforms, turning.wheelRadius) = (wheels, Trolley.WHEEL_RADIUS));
        trolley.groceryPoint = parts.Add<AttachPoint>("Next grocery", new(0, Trolley.FLOOR + .05f - Trolley.HANDLE, Trolley.MIDDLE), yaw: 90);
        parts.TouchBox(new(0, -.45f, 1.5f), new(.4f, 1.9f, 2.8f));
        trolley.holdPosition = HoldPosition.LeftHand;
    });

    /// <summary>Where the next grocery waits.</summary>
    public AttachPoint groceryPoint;

    protected override void Start()
    {
        base.Start();
        IsDraggable = false;
    }

    protected override void HandleTap() => Transform.Rattle();

    /// <summary>The bars are before the grocery: whoever pulls at them means that.</summary>
    protected override void OnBeginDrag(Finger finger)
    {
        if (groceryPoint.Attached is { } next) finger.HandTo(next.Transform);
    }

    /// <summary>It rolls where anything else would jump.</summary>
    protected override void ReturnToOriginalPosition()
    {
        this.MoveTo(originalPosition, seconds: .4f, Ease.OutSine);
        this.RotateTo(originalRotation, seconds: .4f, Ease.OutSine);
    }
}
