namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// In the child's hand, and as it leaps, a toy passes through all others: it would push them off the stage. In a friend's hand it carries none
/// before his face. Whoever is put down on top of it moves it aside, but only a hand makes it fly.
/// </summary>
public class StagePlayPassingThrough : Component
{
    /// <summary>In studs a second: what is quicker than this from one step to the next was shot out of something.</summary>
    private const float shot = 3, gently = .2f;
    /// <summary>For so many steps the hand is what moved it.</summary>
    private const int swing = 6;
    private const float leap = 2, leapTime = .5f, leapSpeed = 9, falling = .4f, lying = 1;

    private AbstractTouchable touchable;
    private Collider[] solids = [];
    /// <summary>It, and all that stands on it.</summary>
    private StagePlayPassingThrough[] passing = [];
    private Vector2 velocity;
    private int stepsFromHand;
    private Vector3? leapsTo;

    /// <summary>Where it stands, or will stand in a moment.</summary>
    public Vector3 Place => leapsTo ?? Transform.Position;

    protected override bool MovesItsThing => false;

    protected override void Awake()
    {
        touchable = Get<AbstractTouchable>()!;
        touchable.OnDragBegin += HandleDragBegin;
        touchable.OnDragEnd += HandleDragEnd;
        ((IAttachable)touchable).OnDetached += (_, _) =>
        {
            if (!touchable.IsDragging) BecomeSolid();
        };
    }

    /// <summary>What was lost comes back anywhere, behind others too.</summary>
    protected override void Start() =>
        Get<StagePlayBuildComponentProp>()?.OnRespawn += () => StartRoutine(Utils.DoAfter(falling + lying, LetToysBeSeen));

    protected override void FixedUpdate()
    {
        if (Get<Body>() is not { IsKinematic: false } body) return;
        if (stepsFromHand > 0) stepsFromHand--;
        else if (Vector2.Distance(body.Velocity.XZ(), velocity) > shot)
            body.Velocity = new(body.Velocity.X * gently, MathF.Min(body.Velocity.Y, shot), body.Velocity.Z * gently);
        velocity = body.Velocity.XZ();
    }

    /// <summary>Looks for room elsewhere.</summary>
    public void LeapAside()
    {
        if (Get<BuildComponent>() is not { BuildingController: StagePlayBrickBuildingController board } component) return;
        // On its way into the chest it needs no place.
        if (touchable is not BrickBuildingProp { IsTouchable: true } prop) return;
        var ground = Transform.Position with { Y = prop.GroundLevel };
        if (board.FindOrClearRoomFor(component, ground) is { } place) LeapTo(place);
    }

    /// <summary>Clicks onto the boards as if a hand had put it there. Whoever stands right there hops onto it, or out of it.</summary>
    public void FallOntoBoards()
    {
        if (Get<BuildComponent>() is not { BuildingController: StagePlayBrickBuildingController board } component) return;
        LeapTo(Transform.Position with { Y = board.Transform.Position.Y }, whenThere: () =>
        {
            board.LoosenWhoeverStandsIn(component);
            board.SetComponentAttachPoints(component);
            component.TransferAttach();
        });
    }

    private void LeapTo(Vector3 place, Action? whenThere = null)
    {
        if (touchable is not BrickBuildingProp { RBody: { } body } prop) return;
        LoseSubstance();
        leapsTo = place;
        body.IsKinematic = true;
        // Far across the stage it takes its time, so that eyes can follow.
        float time = MathF.Max(leapTime, Vector3.Distance(Transform.Position, place) / leapSpeed);
        new Sequence(this).Append(this.JumpTo(place, leap, count: 1, time)).Join(this.RotateTo(prop.DragRotation, time))
            .While(() => !prop.IsDragging && !prop.IsAttached).OnKill(() =>
            {
                leapsTo = null;
                body.IsKinematic = prop.IsDragging || prop.IsAttached;
                if (!prop.IsDragging) RegainSubstance();
            }).OnComplete(() => whenThere?.Invoke());
    }

    private void HandleDragBegin(ITouchable dragged, Finger finger) => LoseSubstance();

    private void HandleDragEnd(ITouchable dragged, Finger finger)
    {
        RegainSubstance();
        StartRoutine(Utils.DoAfter(falling, TakePlace));
        StartRoutine(Utils.DoAfter(lying, LetToysBeSeen));
    }

    /// <summary>Whatever stood right there leaps aside. In somebody's hand it is in nobody's way.</summary>
    private void TakePlace()
    {
        if (Get<BuildComponent>() is not { BuildingController: StagePlayBrickBuildingController board } component) return;
        if (component.IsDragging || component is { IsAttached: true, IsAnchored: false }) return;
        foreach (var other in board.FindWithin(component)) other.Get<StagePlayPassingThrough>()?.LeapAside();
    }

    /// <summary>What is let go over a toy slides down before it, or behind a higher one: whichever is hidden hops out to where one sees it.</summary>
    private void LetToysBeSeen()
    {
        if (Get<BuildComponent>() is not { BuildingController: StagePlayBrickBuildingController board, IsDragging: false } component) return;
        if (component is { IsAttached: true, IsAnchored: false }) return;
        foreach (var toy in board.IsHidden(component) ? [component] : component.IsAttached ? [] : board.FindHiddenBy(component))
        {
            if (toy is { IsAttached: true, Attachable: BrickBuildingProp standing })
            {
                standing.Detach();
                standing.Drop();
            }
            toy.Get<StagePlayPassingThrough>()?.LeapAside();
        }
    }

    /// <summary>With all that stands on it, until the other hand takes some of that off.</summary>
    private void LoseSubstance()
    {
        RegainSubstance();
        passing = [.. AllInChildren<StagePlayPassingThrough>()];
        foreach (var toy in passing) toy.BecomeAir();
    }

    private void RegainSubstance()
    {
        foreach (var toy in passing)
            if (toy == this || toy.Exists() && !toy.touchable.IsDragging) toy.BecomeSolid();
        passing = [];
        stepsFromHand = swing;
    }

    private void BecomeAir()
    {
        if (solids.Length > 0) return;
        solids = [.. AllInChildren<Collider>().Where(solid => !solid.IsTrigger && solid.InParents<StagePlayPassingThrough>() == this)];
        foreach (var solid in solids) solid.IsTrigger = true;
    }

    private void BecomeSolid()
    {
        if (touchable is IAttachable { AttachPoint: PropHoldPoint or PropWearablePoint }) return;
        foreach (var solid in solids.Where(solid => solid.Exists())) solid.IsTrigger = false;
        solids = [];
    }
}
