namespace Mabbo.Tottle;

/// <summary>Makes room for another figure that bumps into it, then turns back to the child.</summary>
public class TottleCollisionHandler : Component
{
    public bool shouldRun = true;
    public float fleeDistance = 1.5f;

    private MabboTottle tottle = null!;
    private MabboTottle? crowdingTottle;
    /// <summary>It has run from him and not got away, or would leave the picture: as long as he stays it does not try again.</summary>
    private MabboTottle? endured;

    public event Action<MabboTottle>? OnTottleCollision;
    public event Action<MabboTottle>? OnFleeComplete;

    public bool ShouldIgnoreCollisions { get; set; }

    protected override void Awake()
    {
        tottle = Get<MabboTottle>()!;
        tottle.AddFeeler(fleeDistance);
    }

    protected override void HandleTriggerEnter(Collider other) => BeginContact(other);
    protected override void HandleTriggerStay(Collider other) => BeginContact(other);
    protected override void HandleTriggerExit(Collider other) => EndContact(other);
    protected override void HandleContactEnter(Contact contact) => BeginContact(contact.Other);
    protected override void HandleContactStay(Contact contact) => BeginContact(contact.Other);
    protected override void HandleContactExit(Contact contact) => EndContact(contact.Other);

    /// <summary>Stout ones touch each other from farther away than anybody would flee.</summary>
    protected virtual bool ShouldFleeOnCollision(MabboTottle other) => Vector3.Distance(other.Transform.Position, Transform.Position) < fleeDistance;

    private void BeginContact(Collider other)
    {
        if (ShouldIgnoreCollisions || tottle.CurrentState is SeekState or StepAsideState || !other.TryGetComponent<MabboTottle>(out var neighbour)) return;
        crowdingTottle = neighbour;
        tottle.WhenIdle(MakeRoom);
    }

    private void EndContact(Collider other)
    {
        if (!other.TryGetComponent<MabboTottle>(out var neighbour)) return;
        if (neighbour == crowdingTottle) crowdingTottle = null;
        if (neighbour == endured) endured = null;
    }

    private void MakeRoom()
    {
        if (!crowdingTottle.Exists() || crowdingTottle == endured || !ShouldFleeOnCollision(crowdingTottle) || !HasRoomToFlee(crowdingTottle)) return;
        var neighbour = crowdingTottle;
        if (LeadsOutOfPicture(neighbour))
        {
            endured = neighbour;
            return;
        }
        bool doesFlee = tottle.Flee(neighbour, fleeDistance, shouldRun, doOnComplete: () =>
        {
            endured = null;
            tottle.WhenIdle(TurnBack);
        });
        if (doesFlee) endured = neighbour;
        OnTottleCollision?.Invoke(neighbour);
    }

    /// <summary>Between two others it would run to and fro: its manners find a better place.</summary>
    private bool HasRoomToFlee(MabboTottle neighbour) => Get<TottleManners>() is not { Enabled: true } manners || manners.HasRoomAt(GoalFrom(neighbour));

    private bool LeadsOutOfPicture(MabboTottle neighbour) =>
        Get<TottleManners>() is { Enabled: true } && GoalFrom(neighbour) is var goal && Utils.InsidePicture(tottle, goal) != goal;

    private Vector3 GoalFrom(MabboTottle neighbour) =>
        neighbour.Transform.Position + ((Transform.Position - neighbour.Transform.Position) with { Y = 0 }).Normalised() * fleeDistance;

    private void TurnBack() => tottle.TurnTo(Camera.Main, doOnComplete: () => OnFleeComplete?.Invoke(tottle));
}
