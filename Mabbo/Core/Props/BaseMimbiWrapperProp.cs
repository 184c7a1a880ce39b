namespace Mabbo.Props;

/// <summary>Carries the baby: let go in the air it sinks gently to the ground.</summary>
public class BaseMimbiWrapperProp : BaseProp
{
    public float fallDuration = 3;
    public Curve fallCurve = Curve.Linear(0, 0, 1, 1);

    public event Action? OnFallBegin;
    public event Action? OnFallComplete;

    protected override void Start()
    {
        base.Start();
        ReturnToOrigin = false;
    }

    protected override void HandleDragEnd(Finger finger)
    {
        if (!IsAttached) Fall();
    }

    /// <summary>
    /// A finger that catches it ends the fall, and so does a place that takes it. Beside the picture whoever fetches it would be hardly seen.
    /// </summary>
    public virtual void Fall()
    {
        OnFallBegin?.Invoke();
        new Sequence(this)
            .Append(this.MoveTo(Utils.InsidePicture(Transform, Transform.Position with { Y = groundLevel }), fallDuration, fallCurve))
            .Join(this.LocalRotateTo(Transform.LocalEulerAngles with { Z = 0 }, fallDuration / 2))
            .While(() => !IsDragging && !IsAttached)
            .OnComplete(() => OnFallComplete?.Invoke());
    }
}
