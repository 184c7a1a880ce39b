namespace Mabbo.CampingAdventure;

/// <summary>The toy camera. Dropped into the river it floats, drifts out of the picture on one side and comes back on the other.</summary>
public class LazyRiverVodoRiderProp : BaseProp
{
    public static readonly Template<LazyRiverVodoRiderProp> Template = new("Toy camera", (camera, parts) =>
    {
        parts.Add(Toys.Camera());
        camera.holdPosition = HoldPosition.BothHands;
        camera.dragRotation = new(0, 180, 0);
        camera.groundLevel = .18f;
        camera.returnToOrigin = false;
        parts.TouchBox(new(0, .1f, .1f), new(1.8f, 1.5f, 1.2f));
        parts.With<UIBlockingProp>();
    });

    private const float fallSpeed = 2.5f, flowSpeed = 2.5f;
    private const float hopHeight = 1.5f, hopTime = .25f;

    /// <summary>It gathers speed, dips in and comes up again.</summary>
    public Curve fallCurve = new((0, 0), (.35f, .3f), (.7f, 1), (.85f, 1.12f), (1, 1));

    public event Action<LazyRiverVodoRiderProp>? OnHeld;
    public event Action<LazyRiverVodoRiderProp>? OnLandInWater;

    private Tween? drift;

    /// <summary>Somebody has it, or is about to.</summary>
    public bool IsOwned { get; set; }
    /// <summary>On its way into a hand or a canoe.</summary>
    public bool IsHopping { get; private set; }

    /// <summary>Hops to a hand or a place in a canoe, if that is free.</summary>
    public void PickUp(AttachPoint? point)
    {
        if (point == null) return;
        if (!point.IsAvailable) return;
        Tween.KillAll(this);
        IsOwned = IsHopping = this.TryHopToAttachPoint(point, hopHeight, hopTime, () =>
        {
            IsHopping = false;
            // The hand has been taken away meanwhile.
            if (!IsAttached) FallToGround();
            else if (point is PropHoldPoint) OnHeld?.Invoke(this);
        });
    }

    /// <summary>Drifts with the river, or stops where it is.</summary>
    public void ToggleMovement(bool shouldMove)
    {
        // It may still be falling.
        drift?.Kill();
        if (!shouldMove) return;
        var here = Transform.Position;
        float end = Utils.LeftOfPicture(Transform, here).X;
        drift = this.MoveTo(Axis.X, end, MathF.Max(0, here.X - end) / flowSpeed, Ease.Linear).OnComplete(() =>
        {
            Transform.Position = Utils.RightOfPicture(Transform, Transform.Position);
            ToggleMovement(true);
        });
    }

    /// <summary>Into the river before the canoes, also from the bank.</summary>
    public void FallToGround()
    {
        IsOwned = IsHopping = false;
        float time = MathF.Abs(Transform.Position.Y - groundLevel) / fallSpeed;
        this.MoveTo(Axis.Z, draggingPlane.Z, time);
        this.MoveTo(Axis.Y, groundLevel, time, fallCurve).OnComplete(() => OnLandInWater?.Invoke(this));
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        IsOwned = true;
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        IsOwned = false;
    }

    protected override void HandleDragBegin(Finger finger)
    {
        Tween.KillAll(this);
        IsOwned = IsHopping = false;
        base.HandleDragBegin(finger);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        if (!IsAttached) FallToGround();
    }
}
