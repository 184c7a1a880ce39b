namespace Mabbo;

// Whoever lifts a brick lifts all that stands on it: its module.
public partial class BuildComponent
{
    /// <summary>All that rides on it, on whichever level.</summary>
    protected List<BuildComponent> moduleBricks = [];

    public IReadOnlyList<BuildComponent> ModuleBricks => moduleBricks;
    /// <summary>The lifted brick on which it rides.</summary>
    public BuildComponent? ParentModuleBrick { get; set; }
    /// <summary>Its riders are just coming off the board, one after the other. Only then is it clear where all of them fit.</summary>
    internal bool IsTakingRiders { get; private set; }
    /// <summary>It comes off its place only to ride on.</summary>
    private bool isTakenAlong;

    public void AddModuleBrick(BuildComponent brick)
    {
        if (!moduleBricks.Contains(brick)) moduleBricks.Add(brick);
    }

    public void RemoveModuleBrick(BuildComponent brick) => moduleBricks.Remove(brick);

    private void LeaveModule()
    {
        brickBuildingController.RemoveFromAllModuleBricks(this);
        ParentModuleBrick = null;
    }

    /// <summary>From now on it moves with all that stands on it.</summary>
    /// <param name="stays">What has something else to stand on.</param>
    public void TakeRidersAlong(Predicate<BuildComponent>? stays = null)
    {
        moduleBricks.Clear();
        IEnumerable<BuildComponent> possible = IsAnchored ? brickBuildingController.AnchoredBricks.Where(brick => brick != this) : [];
        if (ParentModuleBrick != null) possible = possible.Concat(ParentModuleBrick.ModuleBricks);
        List<BuildComponent> possibleBricks = [.. possible.Distinct().Where(brick => stays?.Invoke(brick) != true)];
        LeaveModule();
        IsTakingRiders = true;
        AttachModuleBricks(this, possibleBricks);
        IsTakingRiders = false;
    }

    /// <summary>Finds what stands on this brick, and on that, and binds all of it to the lifted one.</summary>
    public void AttachModuleBricks(BuildComponent parentModuleBrick, IReadOnlyList<BuildComponent> possibleBricks)
    {
        foreach (var rider in possibleBricks)
        {
            if (rider == this || rider == parentModuleBrick || parentModuleBrick.moduleBricks.Contains(rider) || rider.IsDragging) continue;
            foreach (var variation in attachPointVariations.Where(variation => variation.BaseTypeID == rider.baseTypeID))
            {
                if (!variation.BuildAttachPoints.Exists(place => Vector3.DistanceSquared(place.Transform.Position, rider.Transform.Position) < 1)) continue;
                var point = brickBuildingController.GetModuleBrickNearestAttachPoint(rider.Transform.Position, variation.BuildAttachPoints, mainCam);
                if (point == null) continue;
                rider.isTakenAlong = true;
                rider.Attachable.Detach();
                rider.isTakenAlong = false;
                brickBuildingController.RemoveFromAllModuleBricks(rider);
                rider.ParentModuleBrick = parentModuleBrick;
                parentModuleBrick.AddModuleBrick(rider);
                point.ModuleAttach(rider.Attachable);
                rider.AttachModuleBricks(parentModuleBrick, possibleBricks);
            }
        }
    }

    /// <summary>Lifted a little and let go, it has never left its place: what stands on it stands as firmly as before.</summary>
    private void SettleRiders(ITouchable dragged, Finger finger)
    {
        if (!IsAnchored) return;
        Anchor([.. moduleBricks]);
        foreach (var brick in WithModule()) brickBuildingController.MakeRoomFor(brick);
    }

    private void Anchor(BuildComponent[] bricks)
    {
        foreach (var brick in bricks)
        {
            brickBuildingController.AddAnchoredBrick(brick);
            brickBuildingController.RemoveLooseBrick(brick);
        }
    }

    private BuildComponent[] WithModule() => [this, .. moduleBricks];

    private void RefreshModule()
    {
        UpdateWorldOutline();
        foreach (var brick in moduleBricks)
        {
            brick.UpdateWorldOutline();
            brick.IsTouchable = true;
        }
    }

    protected virtual void RemoveTottles()
    {
        foreach (var figure in moduleBricks.OfType<BuildComponentTottle>().ToArray()) figure.SuckUp();
    }

    /// <summary>What still hangs on it would go with it unheard, and the board would keep its place: it leaves by its own rules.</summary>
    private void RemoveRiders()
    {
        foreach (var rider in AllInChildren<BuildComponent>(withInactive: true))
        {
            if (rider == this || !rider.Transform.IsBelow(Transform)) continue;
            rider.Attachable.Detach();
            rider.Transform.SetParent(null);
            if (rider.IsDragging) continue;
            if (rider.IsVisible) rider.SuckUp();
            else rider.AttemptDestroyBuildComponent();
        }
    }
}
