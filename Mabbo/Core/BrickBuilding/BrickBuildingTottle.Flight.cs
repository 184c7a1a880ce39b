using Mabbo.AI;

namespace Mabbo;

// How it flies, and how it gets off a brick.
public partial class BrickBuildingTottle
{
    private const float jumpOffTime = .6f, leastFlight = .1f, elbows = 1.3f, besideOthers = 2.5f, hair = .01f;
    private const float beside = .25f, storey = 1, fallTime = .22f;
    /// <summary>It falls by itself, and the world pulls at it as well.</summary>
    private const float gravity = 39.8f;

    private Collider[] flying = [];
    /// <summary>Where along the board it is coming down.</summary>
    private float? landing;

    public override bool IsFlung => !rBody.IsKinematic;

    /// <summary>Where along the board it needs room: on its way that is where it will arrive.</summary>
    public float RoomNeededAt => landing ?? Get<TottleManners>()!.Place.X;

    public virtual void Toss()
    {
        if (IsInAir) StartRoutine(ref tossRoutine, Fly(toss.Velocity with { Z = 0 }));
    }

    public virtual void ThrowAway()
    {
        if (IsInAir) StartRoutine(ref throwRoutine, FlyAway(toss.Velocity with { Z = 0 }));
    }

    public virtual void LetGo() { }

    protected override void HandleLettingGo(Finger finger)
    {
        base.HandleLettingGo(finger);
        if (!toss.IsTossed) DropOnto(FindPlaceToDrop());
    }

    /// <summary>Let go above a floor or a roof, it lands there.</summary>
    protected virtual AttachPoint? FindPlaceToDrop() => IsAttached ? null : SeatBelow();

    /// <summary>On the uppermost thing right below it, the nearest place: on a roof, however steep, on a mixer. A plate on the ground it passes by.</summary>
    protected AttachPoint? SeatBelow()
    {
        var here = Transform.Position;
        return AttachPoints.Where(point => point.Transform.Position.Y < here.Y && IsOnTop(point) && IsAbove(point.InParents<BuildComponent>()!))
            .OrderByDescending(point => point.Transform.Position.Y).ThenBy(point => MathF.Abs(point.Transform.Position.X - here.X)).FirstOrDefault();

        bool IsAbove(BuildComponent brick) => MathF.Abs(brick.Transform.Position.X - here.X) < brick.LocalOutline.Max(corner => corner.X) + beside;
    }

    protected bool IsOnTop(AttachPoint point) => point is BuildAttachPoint && IsHigh(point) && point.CanAttach(this);
    protected bool IsHigh(AttachPoint point) => point.Transform.Position.Y > GroundLevel + storey;

    protected void DropOnto(AttachPoint? seat)
    {
        if (seat == null) return;
        var from = Transform.Position;
        AttachToPoint(seat);
        if (!IsAttached) return;
        float way = from.Y - Transform.Position.Y;
        Transform.Position = from;
        Transform.LocalMoveTo(Vector3.Zero, MathF.Sqrt(way) * fallTime, Ease.InQuad).While(() => seat.IsOccupiedBy(this) && !IsDragging);
    }

    public virtual void Fall() => animator.IsInAir = TrySetState(new FallingState(GetInAirDragRotation()));

    /// <summary>It hops off its brick to the ground, and runs back to the middle of the picture.</summary>
    public virtual void KickOff(float heightMultiplier)
    {
        // What it stood on may have let it go already, on its own way up.
        if (IsAttached || IsIdle && IsInAir && jumpOffRoutine is not { IsRunning: true })
        {
            Detach();
            Transform.SetParent(null);
            StartRoutine(ref jumpOffRoutine, JumpOff(heightMultiplier));
        }
        else WhenIdle(buildComponent.RunBackOnScreen);

        EndFlight();
        var board = buildComponent.BuildingController;
        board.RemoveFromAllModuleBricks(buildComponent);
        board.RemoveAnchoredBrick(buildComponent);
        board.AddLooseBrick(buildComponent);
        board.UpdateAllBuildComponentAttachPoints();
        buildComponent.ParentModuleBrick = null;
        ClearAttachPoints();
    }

    /// <summary>What happens between its brick and the ground, and until it runs back.</summary>
    protected virtual IEnumerator JumpOff(float heightMultiplier)
    {
        Freak();
        yield return FlyDown(heightMultiplier, jumpOffTime);
        IsTouchable = true;
        WhenIdle(buildComponent.RunBackOnScreen);
    }

    /// <summary>Where along the board it comes down: straight below, or beside whoever stands or lands there and whatever lies there.</summary>
    protected virtual float PlaceToLand => FindRoomNear(Transform.Position.X);

    private float FindRoomNear(float wanted)
    {
        (float Left, float Right)[] taken = [.. Scene.FindAll<BrickBuildingTottle>()
            .Where(other => other != this && !other.IsAttached && !other.IsDragging && MathF.Abs(other.DraggingPlane.D - DraggingPlane.D) < besideOthers)
            .Select(other => (other.RoomNeededAt - besideOthers, other.RoomNeededAt + besideOthers)),
            .. BricksBeforeIt.Select(box => (box.Least.X - elbows, box.Most.X + elbows))];
        return taken.SelectMany(place => new[] { place.Left, place.Right }).Prepend(wanted)
            .Where(x => !Array.Exists(taken, place => x > place.Left + hair && x < place.Right - hair)
                && Utils.InsidePicture(this, Transform.Position with { X = x }).X == x)
            .OrderBy(x => MathF.Abs(x - wanted)).FirstOrDefault(wanted);
    }

    /// <summary>What lies about where it comes down, or hides that.</summary>
    private IEnumerable<Bounds> BricksBeforeIt =>
        from brick in buildComponent.BuildingController.LooseBricks
        where brick is not BuildComponentTottle && brick is { IsAttached: false, IsDragging: false } && !Transform.IsBelow(brick)
        let box = brick.visibilityRenderer!.Bounds
        where box.Least.Y < groundLevel + besideOthers && box.Least.Z < DraggingPlane.D
        select box;

    /// <summary>In an arc to the ground, where it stands upright again.</summary>
    protected IEnumerator FlyDown(float height, float seconds)
    {
        var (from, turn) = (Transform.Position, Transform.Rotation);
        landing = PlaceToLand;
        var to = new Vector3(landing.Value, groundLevel, DraggingPlane.D);
        var facing = Motion.Euler(buildComponent.BaseRotation);
        try
        {
            yield return Utils.DoActionForDuration(seconds, t =>
                Transform.SetPlace(Vector3.Lerp(from, to, t).Add(y: MathF.Sin(MathF.PI * t) * height), Quaternion.Lerp(turn, facing, t)));
        }
        finally
        {
            landing = null;
            hidden = 0;
        }
        Transform.SetPlace(to, facing);
    }

    /// <summary>With all that it holds it flies past everything: among floors, walls and toys it would get stuck.</summary>
    private void TakeOff(Vector3 velocity)
    {
        flying = [.. AllInChildren<Collider>().Where(solid => !solid.IsTrigger)];
        foreach (var solid in flying) solid.IsTrigger = true;
        rBody.IsKinematic = false;
        rBody.Velocity = velocity;
    }

    /// <summary>However hard it is thrown, it comes down here. Without such a place it may leave the picture.</summary>
    protected virtual AgentBounds? StaysOn => null;

    /// <summary>It leaves the picture or comes down where one sees all of it: neither the edge nor somebody else cuts it in half.</summary>
    private void LandInSight()
    {
        var (here, speed) = (Transform.Position, rBody.Velocity);
        float seconds = (speed.Y + MathF.Sqrt(speed.Y * speed.Y + 2 * gravity * MathF.Max(0, here.Y - groundLevel))) / gravity;
        if (seconds < leastFlight) return;
        float landing = here.X + speed.X * seconds;
        float left = Utils.ScreenLeftPosition(Camera.Main, Transform).X, right = Utils.ScreenRightPosition(Camera.Main, Transform).X;
        if (StaysOn is { } stage) (left, right) = (stage.XMin - elbows, stage.XMax + elbows);
        else if (landing < left - elbows || landing > right + elbows) return;
        landing = Math.Clamp(landing, left + elbows, right - elbows);
        // On a stage the houses leave little room.
        if (StaysOn == null) landing = FindRoomNear(landing);
        var place = FindGroundBelow(here with { X = landing });
        rBody.Velocity = speed with { X = (place.X - here.X) / seconds };
    }

    private void EndFlight()
    {
        rBody.IsKinematic = true;
        BecomeSolid();
        Get<Collider>()!.IsTrigger = !IsSolid;
    }

    private void BecomeSolid()
    {
        foreach (var solid in flying.Where(solid => solid.Exists())) solid.IsTrigger = false;
        flying = [];
    }

    /// <summary>A quick hand may have taken something from it in flight.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        BecomeSolid();
    }

    private IEnumerator Fly(Vector3 velocity)
    {
        TakeOff(velocity * tossShare);
        yield return Wait.NextStep;
        LandInSight();
        while (IsInAir && !IsDragging)
        {
            var before = Transform.Position;
            yield return Wait.NextStep;
            if (!IsDragging && FindFloorBelow(before) is { } place) AttachToPoint(place);
        }
        EndFlight();
        if (!IsDragging) TrySetState(new LandingState());
    }

    /// <summary>It has just come down to a floor that has room for it.</summary>
    private AttachPoint? FindFloorBelow(Vector3 before)
    {
        const float foot = .5f;
        var here = Transform.Position;
        return AttachPoints.FirstOrDefault(place => place.Transform.Position is var floor
            && floor.Y < before.Y && floor.Y >= here.Y && MathF.Abs(floor.X - here.X) <= foot && IsOnTop(place));
    }

    private IEnumerator FlyAway(Vector3 velocity)
    {
        OnThrownAway?.Invoke(Transform);
        SpawnTossAwayParticles();
        IsTouchable = false;
        TakeOff(velocity * throwBoost);
        yield return Wait.NextStep;
        LandInSight();
        while (buildComponent.IsVisible && IsInAir && !IsDragging) yield return Wait.NextStep;
        RemoveTrail();
        IsTouchable = true;
        EndFlight();
        // Who belongs to the scene comes down again before it runs back, but need not sit down and get up where nobody sees it.
        var facing = Motion.Euler(buildComponent.BaseRotation);
        if (IsInAir && buildComponent.IsVisible) TrySetState(new FallingState(facing));
        else if (IsInAir)
        {
            Transform.SetPlace(Transform.Position with { Y = GroundLevel }, facing);
            animator.IsInAir = false;
            TrySetState(new IdleState());
        }
        // Whoever comes down before the child's eyes does not vanish there.
        else if (buildComponent is { IsVisible: true, IsOfTheScene: false })
        {
            TrySetState(new LandingState());
            yield break;
        }
        buildComponent.AttemptDestroyBuildComponent();
    }

    public virtual void SpawnTossAwayParticles()
    {
        RemoveTrail();
        activeDisappearTrail = BrickEffects.ShowFlight(Transform, disapperParticleSystem, disapperTrail);
    }

    private void RemoveTrail()
    {
        activeDisappearTrail?.Transform.Destroy();
        activeDisappearTrail = null;
    }
}
