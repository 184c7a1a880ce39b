namespace Mabbo.ZindlesStagePlay;

/// <summary>The building side of the stage's bricks and toys. Put back into the chest they are cleared away; lost, they drop onto the stage again.</summary>
public class StagePlayBuildComponentProp : BuildComponentProp, IRespawnable
{
    private const float atRest = .1f, popTime = .3f, deep = -1;

    public StagePlayPouringTarget? pouringTarget;
    /// <summary>Leaves and petals hide whoever stands beside it, though it takes no room there.</summary>
    public Vector2[] crown = [];
    /// <summary>The height from which it comes back, and at which balloons begin.</summary>
    public float spawnHeight = 5;

    private StagePlayReturnable returnable;
    private float respawnOffset = 1;

    public event Action? OnRespawn;

    public StagePlayPouringTarget? PouringTarget => pouringTarget;
    public float SpawnHeight => spawnHeight;

    protected override IEnumerable<Vector2> Silhouette => crown.Length == 0 ? base.Silhouette : crown;

    protected override Vector3 Cloud => returnable.ReturnablePanel?.Position ?? base.Cloud;

    /// <summary>What has fallen off the boards would fall for ever.</summary>
    private bool IsMoving => prop!.Velocity.Length() > atRest && Transform.Position.Y > deep;

    protected override void Awake()
    {
        base.Awake();
        returnable = Get<StagePlayReturnable>()!;
        returnable.OnReturned += HandleReturned;
    }

    protected override void Start()
    {
        base.Start();
        respawnOffset = Utils.GetScreenRatioOffset(mainCam, 2.6f, 4);
    }

    public virtual void HandleReturned() => ForceClearComponent();

    /// <summary>It goes, with all that stands on it; but nothing is cleared away in full flight.</summary>
    public virtual void ForceClearComponent()
    {
        if (IsMoving) return;
        RemoveTottles();
        foreach (var brick in moduleBricks.ToArray())
            if (brick.Exists()) brick.AttemptDestroyBuildComponent();
        AttemptDestroyBuildComponent();
    }

    /// <summary>What is above the picture comes down again.</summary>
    protected override void HandleOffScreen()
    {
        if (Transform.Position.Y < Utils.ScreenTopPosition(mainCam, Transform).Y) base.HandleOffScreen();
    }

    public virtual void Respawn()
    {
        if (IsMoving || !IsTouchable || IsAttached || IsDragging) return;
        RemoveTottles();
        IsTouchable = false;
        Transform.Position = GetSpawnPosition() with { Y = spawnHeight };
        prop!.RBody?.Velocity = Vector3.Zero;
        this.PunchScale(new(.2f), popTime, vibrato: 1, elasticity: .1f).OnComplete(() =>
        {
            IsTouchable = true;
            Transform.LocalScale = Vector3.One;
            brickBuildingController.AddLooseBrick(this);
            OnRespawn?.Invoke();
        });
    }

    /// <summary>Anywhere along the stage, at the depth at which it is dragged.</summary>
    public virtual Vector3 GetSpawnPosition()
    {
        var place = Transform.Position;
        var onPlane = place;
        var plane = prop switch
        {
            StagePlayBrickBuildingHeldProp held => held.BaseDragPlane,
            StagePlayBrickBuildingProp brick => brick.BaseDragPlane,
            _ => GeometryClasses.PlaneFacingViewer(place),
        };
        GeometryClasses.TryGetPlaneAndRayIntersectionPoint(plane, mainCam.RayThrough(mainCam.WorldToScreen(place).XY()), ref onPlane);
        return place with
        {
            X = Dice.Range(Utils.ScreenLeftPosition(mainCam, place).X + respawnOffset, Utils.ScreenRightPosition(mainCam, place).X - respawnOffset),
            Z = onPlane.Z,
        };
    }
}

/// <summary>The building side of the stage's figures.</summary>
public class StagePlayBuildComponentTottle : BuildComponentTottle, IRespawnable
{
    public StagePlayTottlePouringTarget? pouringTarget;

    private StagePlayReturnable? returnable;

    public StagePlayTottlePouringTarget? PouringTarget => pouringTarget;

    protected override void Awake()
    {
        base.Awake();
        returnable = Get<StagePlayReturnable>();
        returnable?.OnReturned += HandleReturned;
    }

    public virtual void HandleReturned() => ForceClearComponent();
    public virtual void ForceClearComponent() => AttemptDestroyBuildComponent();
    public virtual void Respawn() => RunBackOnScreen();

    /// <summary>Toys and figures stand in one line here: on a full stage it comes as near as it can without walking into a house.</summary>
    protected override Vector3 FindPlace()
    {
        ((StagePlayBrickBuildingController)brickBuildingController).TryFindRoomFor(this, Transform.Position, out var place);
        // It stops a little before where it runs to, and there the curtain may still hide an ear.
        return new(place.X + stoppingDistance * MathF.Sign(place.X - Transform.Position.X), tottle.GroundLevel, tottle.DraggingPlane.D);
    }
}
