/*
 * Holds a body kinematic while a finger drags its prop or a point takes it, and otherwise lets it
 * move. Awake hooks the handlers to the prop's events; during a drag they stamp positions into
 * toss, whose velocity the body takes on if the drag ends unattached.
 */
using Mabbo.QMPhysics;

namespace Mabbo.Props;

/// <summary>Lets a prop with a body fall, roll and be thrown. In a hand or on a point it holds still.</summary>
public class Physics : Component
{
    private readonly Toss toss = new();
    private Body? body;
    private BaseProp? prop;

    public event Action<Contact>? OnCollide;

    protected override void Awake()
    {
        body = Get<Body>();
        prop = Get<BaseProp>();
        // Returning before the hooks are set keeps the handlers from ever running without a body,
        // so they can use body! and prop!.
        if (body == null || prop == null)
        {
            Log.Error("Physics needs a body and a prop on its thing", about: this);
            prop = null;
            return;
        }
        prop.OnDragBegin += HandleDragBegin;
        prop.OnDragUpdate += HandleDragUpdate;
        prop.OnDragEnd += HandleDragEnd;
        prop.OnAttached += HandleAttached;
        prop.OnDetached += HandleDetached;
    }

    /// <summary>It stops where it is.</summary>
    public void ResetPhysics()
    {
        if (body is { IsKinematic: false }) body.Velocity = body.AngularVelocity = Vector3.Zero;
    }

    protected virtual void HandleDragBegin(ITouchable touchable, Finger finger)
    {
        body!.IsKinematic = true;
        prop!.ReturnToOrigin = false;
        toss.Stamp(Transform.Position, Time.Now, isInitalPosition: true);
    }

    protected virtual void HandleDragUpdate(ITouchable touchable, Finger finger) => toss.Stamp(Transform.Position, Time.Now);

    protected virtual void HandleDragEnd(ITouchable touchable, Finger finger)
    {
        // Dropped onto a point, it stays kinematic and gets no throw.
        body!.IsKinematic = prop!.IsAttached;
        if (!body.IsKinematic) body.Velocity = toss.Velocity;
    }

    protected virtual void HandleAttached(IAttachable item, AttachPoint point) => body!.IsKinematic = true;
    /// <summary>
    /// Detaching alone does not free the body; that waits for HandleDragEnd.
    /// </summary>
    protected virtual void HandleDetached(IAttachable item, AttachPoint point) { }

    protected override void HandleContactEnter(Contact contact) => OnCollide?.Invoke(contact);
}
