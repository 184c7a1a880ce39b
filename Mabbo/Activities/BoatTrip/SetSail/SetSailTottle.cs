namespace Mabbo.BoatTrip;

/// <summary>One of the crew: throws, catches, and stands on the quay or aboard.</summary>
public class SetSailTottle : HandyTottle, IResetable
{
    private const float looksAtProp = 3, besideTower = 1.4f, beforeTower = .9f;

    /// <summary>The places aboard.</summary>
    public List<AttachPoint> boatAttachPoints = [];

    private Remembered? atFirst;
    private AttachPoint? resetAttachPoint;
    private bool resetIsTouchable;

    public override bool IsAvailableToHoldProp => IsIdle || CurrentState is WavingState or LandingState;

    /// <summary>Whoever fetches what has fallen beyond the tower passes before it.</summary>
    public override float FarthestSeen =>
        !IsAttached && MathF.Abs(Transform.Position.X - Scene.Origin.X - Harbour.Tower) < besideTower ? Harbour.PlayDepth - beforeTower : base.FarthestSeen;

    private MeshRenderer Look => (MeshRenderer)visibilityRenderer;

    /// <summary>In the tower of luggage, or hidden between it and the edge of the picture; or in what lies about.</summary>
    protected override bool IsTaken(Vector3 place) =>
        place.X < Scene.Origin.X + Harbour.Tower + besideTower || SetSailSceneController.Instance?.IsLuggageAt(place) == true;

    public override void HandlePropHeld(IAttachable item, PropHoldPoint point)
    {
        TrySetState(new IdleState());
        SetTemporaryObjectOfInterest(item.Transform, looksAtProp, overrideCurrent: true);
        Sounds.Play(SFX.emb_brick_click, Transform);
        base.HandlePropHeld(item, point);
    }

    // Its shadow would lie on the water.
    public override void HandleAttachedToPoint(AttachPoint point)
    {
        Look.IsOffGround = boatAttachPoints.Contains(point);
        base.HandleAttachedToPoint(point);
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        Look.IsOffGround = false;
        base.HandleDetachedFromPoint(point);
    }

    /// <summary>Let go over the deck it gets aboard. Whoever walks before the boat stays on the quay.</summary>
    protected override void HandleLettingGo(Finger finger)
    {
        base.HandleLettingGo(finger);
        if (IsAttached || !IsInAir || CurrentState is not DraggingState hanging) return;
        if (SetSailSceneController.Instance?.boat.IsUnder(finger) != true) return;
        if (AttachPoints.FirstOrDefault(place => place.CanAttach(this)) is not { } free) return;
        this.AttachInSight(free);
        // It is there; now it also stands.
        hanging.SitDown(free);
    }

    public bool Amazed() => TrySetState(new AmazedState(new IdleState()));

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        ThrowingState => !IsDragging && !IsInAir && IsHoldingProp,
        AmazedState => IsIdle && !IsDragging && !IsInAir && !IsHoldingProp,
        _ => base.CanEnterState(state),
    };

    public void SetResetElement() => (atFirst, resetAttachPoint, resetIsTouchable) = (new(Transform), AttachPoint, IsTouchable);

    public void ResetElement()
    {
        ClearWhenIdleActions();
        foreach (var prop in HeldProps.OfType<BaseProp>()) prop.Release();
        TrySetState(new IdleState());
        Detach();
        atFirst?.Restore();
        if (resetAttachPoint != null) AttachToPoint(resetAttachPoint);
        IsTouchable = resetIsTouchable;
        IsDraggable = true;
    }
}
