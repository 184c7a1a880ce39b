using Mabbo.SequenceGame;

namespace Mabbo.ShoppingTrip;

/// <summary>Something on a shelf. A tap lets a child fetch it, or a finger drags it into the trolley.</summary>
public class AisleStyleSequenceItem : BaseProp, ISequenceItem
{
    public static Template<AisleStyleSequenceItem> Of(Model look, SequenceItemID id, float size) => new(look.Name, (item, parts) =>
    {
        item.sequenceID = id;
        Furnish(item, parts, look, size);
    });

    protected static void Furnish(AisleStyleSequenceItem item, Parts parts, Model look, float size)
    {
        (item.shape, item.size) = (look, size);
        var spot = parts.Spot("Look");
        parts.Add(look, yaw: 180, scale: size, under: spot);
        // What is tall is gripped higher up: it stays below the face.
        parts.With<InHand>(held => (held.look, held.place) = (spot, new(0, MathF.Min(0, low - look.Mesh.Bounds.Most.Y * size), 0)));
        (item.holdPosition, item.armLiftAmount, item.draggingPlane) = (HoldPosition.EitherHand, .55f, new(0, 0, dragDepth));
        // Small fingers hit beside it as often as not.
        parts.TouchBox(new(0, .6f, 0), new(1.5f, 1.4f, 1));
    }

    private const float dragDepth = -2.4f, low = 1;
    private const float hopHeight = .4f, hopTime = .25f, flightHeight = 1.6f, flightTime = .8f, sinkTime = .5f, sinkDepth = .5f, tapLean = 12;

    public SequenceItemID sequenceID;
    public Model shape;
    public float size;
    /// <summary>In the trolley.</summary>
    public AttachPoint trolleyAttachPoint;

    private bool isCollecting;

    /// <summary>It has sunk into the trolley and is no more.</summary>
    public event Action<AisleStyleSequenceItem>? OnCollect;

    public SequenceItemID ID => sequenceID;

    // Nothing gives a collected thing back to the fingers.
    public override bool IsTouchable { get => base.IsTouchable; set => base.IsTouchable = value && !isCollecting; }

    protected override void Start()
    {
        base.Start();
        AddAttachPoint(trolleyAttachPoint);
    }

    protected override void OnDestroy()
    {
        LeavePlace();
        base.OnDestroy();
    }

    /// <summary>Whether anybody has time to fetch it or not.</summary>
    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_swish_small, Transform);
        Transform.BlendPunchRotation(new(0, 0, tapLean), seconds: .6f, vibrato: 5);
    }

    // Into the trolley it hops.
    protected override bool SitsDownInHaste(AttachPoint place) => place != trolleyAttachPoint;

    /// <summary>Let go over the trolley on the fly, it still lands there.</summary>
    protected override void HandleDragEnd(Finger finger)
    {
        bool isOverTrolley = !IsAttached && trolleyAttachPoint.CanAttach(this) && finger.FindPlaceFor(Transform.Position, attachPoints) == trolleyAttachPoint;
        if (!isOverTrolley || !this.TryHopToAttachPoint(trolleyAttachPoint, hopHeight, hopTime)) base.HandleDragEnd(finger);
    }

    /// <summary>Its place on the shelf is kept for it while it is away.</summary>
    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        if (point == originalPoint && !isCollecting) point.ReserveFor(this);
    }

    /// <summary>High and slowly enough for all eyes to follow: the shelf may be passing by meanwhile.</summary>
    public void FlyHome()
    {
        Detach();
        var from = Transform.Position;
        Tweens.Run(0, 1, flightTime, t => Transform.Position =
            Vector3.Lerp(from, originalPoint!.Seat.Position, t).Add(y: Utils.Sin(t, frequency: 1) * flightHeight), Ease.Linear, this)
            .While(() => !IsDragging && !IsAttached && originalPoint.Exists())
            .OnComplete(() =>
            {
                AttachToPoint(originalPoint);
                if (!IsAttached) Release();
            });
    }

    public void Collect()
    {
        if (isCollecting) return;
        isCollecting = true;
        IsTouchable = false;
        LeavePlace();
        new Sequence(this).Append(this.MoveTo(Transform.Position - sinkDepth * Vector3.UnitY, sinkTime, Ease.OutBounce)).Join(this.ScaleTo(0, sinkTime))
            .OnComplete(() =>
            {
                OnCollect?.Invoke(this);
                Transform.Destroy();
            });
    }

    /// <summary>Makes room for something else, which may come at once.</summary>
    public void Discard()
    {
        isCollecting = true;
        LeavePlace();
        Detach();
        Transform.Destroy();
    }

    private void LeavePlace()
    {
        if (originalPoint.Exists()) originalPoint.CancelReservationFor(this);
    }
}
