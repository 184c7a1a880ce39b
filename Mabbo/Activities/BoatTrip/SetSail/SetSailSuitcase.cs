namespace Mabbo.BoatTrip;

/// <summary>The foot of the tower. It stands open there, and shuts as soon as it is picked up.</summary>
public class SetSailSuitcase : SetSailProp
{
    /// <summary>The lid.</summary>
    public Transform topTransform;
    public Vector3 openRotation = new(0, 0, -172), closedRotaiton;

    private Vector3 resetScale = Vector3.One;

    protected override void Awake()
    {
        base.Awake();
        Open();
    }

    public void Open() => topTransform.LocalEulerAngles = openRotation;
    public void Close() => topTransform.LocalEulerAngles = closedRotaiton;

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        Close();
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        Close();
    }

    public override void AddToTower()
    {
        Transform.Active = true;
        // The tower may be built before it wakes.
        if (rBody == null) FindPhysics();
        base.AddToTower();
        Open();
    }

    public override void TapWobble() { }

    public override void SetResetElement() => resetScale = Transform.LocalScale;

    public override void ResetElement()
    {
        Transform.Active = true;
        Transform.LocalScale = resetScale;
        IsTouchable = true;
    }
}
