namespace Mabbo;

/// <summary>
/// Makes a thing a part of what the child builds: a brick, a base plate, a figure. It knows where others can stand on it and how much
/// room it takes, carries along what stands on it, and tells the board when it clicks into place and when it comes off.
/// </summary>
public partial class BuildComponent : Component, IVisibilityChangeHandler, IDataSetter<BrickBuildingController>
{
    /// <summary>The foot with which a thing stands on others.</summary>
    public enum BaseType { None, Misc, Tottle, One, Two, Three_L, Three_R, Four, Five_L, Five_R, Six, Arch, CenterOnePeg }

    private const float suckUpTime = .5f, heightAbovePicture = 1.5f;
    /// <summary>As small as there it becomes on its way.</summary>
    private const float returnTime = .8f, inCloud = .7f;

    /// <summary>The part whose visibility counts for all of it.</summary>
    public Renderer? visibilityRenderer;
    /// <summary>What one sees of it from the front, around its place. Without it nothing is in its way.</summary>
    public Vector2[] polygonCollider2D = [];
    public BaseType baseTypeID;
    /// <summary>Where others can stand on it.</summary>
    public List<AttachPointVariation> attachPointVariations = [];
    public string brickClick = SFX.emb_brick_click, brickUnclick = SFX.emb_brick_un_click;

    protected Camera mainCam;
    protected AbstractTouchable touchable;
    protected BrickBuildingController brickBuildingController;
    /// <summary>How far up the hoover draws it.</summary>
    protected float offScreenHeight = 5;
    private bool isSuckedUp;

    /// <summary>It has left the board.</summary>
    public event Action<Transform>? OnClearBuildComponent;
    public event Action<bool>? OnVisibilityChanged;

    public BaseType BaseTypeID => baseTypeID;
    public IReadOnlyList<AttachPointVariation> AttachPointVariations => attachPointVariations;
    public BrickBuildingController BuildingController => brickBuildingController;
    public IAttachable Attachable { get; set; }
    /// <summary>Places on which it may be put wherever the board is empty.</summary>
    public List<AttachPoint> BaseAttachPoints { get; set; } = [];

    /// <summary>When a child's finger was on it last.</summary>
    public float LastTouched { get; private set; }

    public virtual bool IsVisible => visibilityRenderer is { IsVisible: true };
    public virtual bool IsDragging => touchable.IsDragging;
    public virtual bool IsAttached => Attachable.IsAttached;
    /// <summary>It stands firmly on the board.</summary>
    public virtual bool IsAnchored => brickBuildingController.IsAnchored(this);
    public virtual bool IsTouchable { get => touchable.IsTouchable; set => touchable.IsTouchable = value; }

    protected override void Awake()
    {
        mainCam = Camera.Main;
        Attachable = Get<IAttachable>()!;
        Attachable.OnAttached += HandleAttachableAttached;
        Attachable.OnDetached += HandleAttachableDetached;
        touchable = Get<AbstractTouchable>()!;
        touchable.OnDragBegin += HandleDragBegin;
        touchable.OnTouchBegin += HandleTouchBegin;
        touchable.OnDragUpdate += HandleDragUpdate;
        touchable.OnDragEnd += SettleRiders;
        touchable.OnDragEnd += (_, _) => LastTouched = Time.Now;
        visibilityRenderer?.Transform.Add<VisibilityChanger>(changer => changer.SetTarget(this));
        OverridePolygonOutline();
        SetWorldOutline();
    }

    protected override void Start() => offScreenHeight = Utils.ScreenTopPosition(mainCam, Transform).Y + heightAbovePicture;

    public virtual void SetData(BrickBuildingController controller)
    {
        brickBuildingController = controller;
        foreach (var point in attachPointVariations.SelectMany(variation => variation.BuildAttachPoints)) point.SetBuildController(controller);
    }

    public virtual void SetBaseAttachPoints<T>(IEnumerable<T> points) where T : AttachPoint => BaseAttachPoints = [.. points];
    public virtual void ClearAttachPoints() => Get<IAttachPointCollection>()?.ClearAttachPoints();

    /// <summary>A tray has just handed it out.</summary>
    public virtual void Initialize() { }

    /// <summary>Clicks onto the nearest place that has room for it.</summary>
    public virtual void TransferAttach() { }

    public virtual void PlayClickSFX() => Sounds.Play(brickClick, Transform);
    public virtual void PlayUnclickSFX() => Sounds.Play(brickUnclick, Transform);

    protected virtual void HandleAttachableAttached(IAttachable item, AttachPoint point) => UpdateAttach(point);
    protected virtual void HandleAttachableDetached(IAttachable item, AttachPoint point) => UpdateDetach(point);

    /// <summary>It clicks into place, with all that it carries. In a hand or on a seat it stays loose.</summary>
    protected virtual void UpdateAttach(AttachPoint? point)
    {
        if (ParentModuleBrick != null || point is not BuildAttachPoint) return;
        PlayClickSFX();
        Anchor(WithModule());
        if (!IsDragging) brickBuildingController.UpdateAllBuildComponentAttachPoints();
        RefreshModule();
    }

    protected virtual void UpdateDetach(AttachPoint? point)
    {
        // Whoever hops down by himself rides no more.
        if (!isTakenAlong && ParentModuleBrick != null) LeaveModule();
        if (ParentModuleBrick != null || point is not BuildAttachPoint) return;
        PlayUnclickSFX();
        foreach (var brick in WithModule())
        {
            brickBuildingController.RemoveAnchoredBrick(brick);
            brickBuildingController.AddLooseBrick(brick);
        }
        brickBuildingController.UpdateAllBuildComponentAttachPoints();
        RefreshModule();
    }

    protected virtual void HandleTouchBegin(ITouchable touched, Finger finger)
    {
        LastTouched = Time.Now;
        brickBuildingController.AddLooseBrick(this);
    }

    protected virtual void HandleDragBegin(ITouchable dragged, Finger finger)
    {
        if (IsAttached) TakeRidersAlong();
        brickBuildingController.SetComponentAttachPoints(this);
        UpdateWorldOutline();
        foreach (var brick in brickBuildingController.AnchoredBricks) brick.UpdateWorldOutline();
    }

    protected virtual void HandleDragUpdate(ITouchable dragged, Finger finger) => UpdatePolymorphWorldOutline();

    protected virtual void HandleDragEnd()
    {
        if (IsAnchored) brickBuildingController.UpdateAllBuildComponentAttachPoints();
    }

    /// <summary>The hoover leaves it where it is.</summary>
    public virtual bool IsRooted => false;

    /// <summary>The hoover draws it up, out of the picture.</summary>
    public virtual void SuckUp() => Leave(RiseAndGo());

    /// <summary>Where it came from.</summary>
    protected virtual Vector3 Cloud => new(mainCam.Transform.Position.X, Utils.ScreenTopPosition(mainCam, Transform).Y, Transform.Position.Z);

    /// <summary>It flies back to where it came from.</summary>
    public void ReturnToCloud() => Leave(FlyIntoCloud());

    private void Leave(IEnumerator way)
    {
        // A tapped brick stands in two lists, but there is only one of it.
        if (!IsVisible || isSuckedUp || IsRooted) return;
        isSuckedUp = true;
        Transform.SetParent(null);
        IsTouchable = false;
        ClearBuildComponent();
        // Nothing is in its way any more.
        foreach (var collider in AllInChildren<Collider>()) collider.Enabled = false;
        if (Get<Body>() is { } body) body.IsKinematic = true;
        StopAllRoutines();
        StartRoutine(way);
    }

    private IEnumerator RiseAndGo()
    {
        var (from, turn) = (Transform.Position, Transform.Rotation);
        float elapsed = 0;
        yield return Utils.DoActionForDuration(suckUpTime, t =>
        {
            float wobble = Utils.Sin(elapsed / .2f, frequency: 8, amplitude: 3);
            Transform.SetPlace(from.Add(y: offScreenHeight * Easing.Quintic.In(t)), turn * Motion.Around(-Vector3.UnitZ, wobble));
            elapsed += Time.StepSeconds;
        });
        AttemptDestroyBuildComponent();
    }

    private IEnumerator FlyIntoCloud()
    {
        var (from, size) = (Transform.Position, Transform.LocalScale);
        var cloud = Cloud;
        yield return Utils.DoActionForDuration(returnTime, t =>
        {
            Transform.Position = Vector3.Lerp(from, cloud, Easing.Quadratic.InOut(t));
            Transform.LocalScale = size * (1 - inCloud * Easing.Quadratic.In(t));
        });
        AttemptDestroyBuildComponent();
    }

    /// <summary>Takes it off the board for good.</summary>
    public virtual void AttemptDestroyBuildComponent()
    {
        ClearBuildComponent();
        Transform.Destroy();
    }

    /// <summary>The board forgets it.</summary>
    public virtual void ClearBuildComponent()
    {
        Transform.SetParent(null);
        if (Attachable is BaseProp { IsAttached: true } prop)
        {
            if (prop.TryGetComponent<Food>(out _) && prop.AttachPoint!.InParents<MabboTottle>() is { CurrentState: EatingState } eater)
                eater.TrySetState(new IdleState());
            prop.Detach();
        }
        RemoveTottles();
        RemoveRiders();
        ClearAttachPoints();
        brickBuildingController.RemoveFromAllModuleBricks(this);
        brickBuildingController.RemoveAnchoredBrick(this);
        brickBuildingController.RemoveLooseBrick(this);
        brickBuildingController.UpdateAllBuildComponentAttachPoints();
        ParentModuleBrick = null;
        OnClearBuildComponent?.Invoke(Transform);
    }

    public virtual void HandleVisibilityChanged(bool isVisible)
    {
        OnVisibilityChanged?.Invoke(isVisible);
        // What is being taken off the stage has not left the picture.
        if (!isVisible && visibilityRenderer is { IsActiveAndEnabled: true } look && !mainCam.Sees(look.Transform.Layer, look.Bounds)) HandleOffScreen();
    }

    /// <summary>It has left the picture.</summary>
    protected virtual void HandleOffScreen() { }
}
