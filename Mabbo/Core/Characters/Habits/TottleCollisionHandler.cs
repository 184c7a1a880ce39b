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
    private Transform? danger;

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
        // Meanwhile it may have set out for a better place.
        if (tottle.CurrentState is StepAsideState) return;
        if (!crowdingTottle.Exists() || crowdingTottle == endured || !ShouldFleeOnCollision(crowdingTottle) || !HasRoomToFlee(crowdingTottle)) return;
        var neighbour = crowdingTottle;
        if (WouldBeCutOff(neighbour))
        {
            endured = neighbour;
            return;
        }
        danger ??= Scene.Create($"{Name} makes room for this");
        danger.Position = DangerFrom(neighbour);
        bool doesFlee = tottle.Flee(danger, fleeDistance, shouldRun, doOnComplete: () =>
        {
            endured = null;
            tottle.WhenIdle(TurnBack);
        });
        if (doesFlee) endured = neighbour;
        OnTottleCollision?.Invoke(neighbour);
    }

    /// <summary>Between two others it would run to and fro: its manners find a better place.</summary>
    private bool HasRoomToFlee(MabboTottle neighbour) => Get<TottleManners>() is not { Enabled: true } manners || manners.HasRoomAt(GoalFrom(neighbour));

    /// <summary>Where it would run to, the edge of the picture would cut off a part of it.</summary>
    private bool WouldBeCutOff(MabboTottle neighbour) =>
        Get<TottleManners>() is { Enabled: true } && GoalFrom(neighbour) is var goal && Utils.InsidePicture(tottle, goal) != goal;

    private Vector3 GoalFrom(MabboTottle neighbour)
    {
        var place = DangerFrom(neighbour);
        return place + ((Transform.Position - place) with { Y = 0 }).Normalised() * fleeDistance;
    }

    /// <summary>Out of the way of somebody who walks there one steps sideways: before him it would run on and on.</summary>
    private Vector3 DangerFrom(MabboTottle neighbour)
    {
        var place = neighbour.Transform.Position;
        if (neighbour.Get<TottleManners>() is not { IsWalking: true } walker) return place;
        var way = walker.Pace.Normalised();
        return place + way * MathF.Max(0, Vector3.Dot(Transform.Position - place, way));
    }

    private void TurnBack() => tottle.TurnTo(Camera.Main, doOnComplete: () =>
    {
        // From there it may hide whom it has made room for.
        Get<TottleManners>()?.ClearTheView();
        OnFleeComplete?.Invoke(tottle);
    });
}
