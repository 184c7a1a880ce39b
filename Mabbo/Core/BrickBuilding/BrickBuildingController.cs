namespace Mabbo;

/// <summary>
/// The board of a scene in which the child builds. It knows what stands firmly and what lies about, tells each brick in the child's
/// hand where it fits, and gives everything to the hoover. It starts last, so that the set's own bricks click into place when all are ready.
/// </summary>
[Order(1000)]
public partial class BrickBuildingController : Component
{
    private const float clearButtonDelay = 5.6f;

    public BrickBuildingClearBricksUI? brickBuildingClearBricksUI;
    public int maxBricks = 300;
    public BasePlate[] basePlates = [];
    /// <summary>Figures of the scene: nothing takes them away for good.</summary>
    public List<BuildComponentTottle> permenentTottles = [];
    /// <summary>What stands firmly, the base plates among it, and what does not.</summary>
    public List<BuildComponent> anchoredBricks = [], looseBricks = [];
    /// <summary>How near a brick must be to a place to count as standing there, as a part of the screen's height.</summary>
    public float snapDistance = .03f;
    /// <summary>Above this part of the picture hangs the cloud: bricks that are only tapped do not pile up behind it.</summary>
    public float belowCloud = .75f;
    /// <summary>As long as it hangs there, nothing is built behind it. Where one steps back from a high house, the board need not know it.</summary>
    public BrickBuildingDispenserController? cloud;
    /// <summary>Who steps back from a high building.</summary>
    public StepsBack? view;
    /// <summary>So far a brick may step forward that would fall behind a heap of others.</summary>
    public int stepsBeforeHeap;
    /// <summary>So far a brick hops to a free place that is let go where others stand. Elsewhere it falls down in front of them.</summary>
    public float farthestHop;

    protected Camera mainCam;
    /// <summary>The same in points of the screen, squared.</summary>
    protected float moduleBricksSnappingDistance;

    public event Action? OnClearBricks;
    public event Action<BuildComponent>? OnBrickAnchored;

    public Camera MainCam => mainCam;
    public int MaxBricks => maxBricks;
    // Waits for its first user.
    public int BasePlateCount => basePlates.Length;
    public bool IsMaxBricks => anchoredBricks.Count + looseBricks.Count > maxBricks;
    public IReadOnlyList<BasePlate> BasePlates => basePlates;
    public IReadOnlyList<BuildComponent> AnchoredBricks => anchoredBricks;
    public IReadOnlyList<BuildComponent> LooseBricks => looseBricks;
    public IReadOnlyList<BuildComponentTottle> PermenentTottles => permenentTottles;

    public bool IsActiveScene { get; set; }
    /// <summary>Tapped bricks: the first is on its way down, the others wait until it stands.</summary>
    internal List<BuildComponent> LandingBricks { get; } = [];
    /// <summary>Beside the board, at the edges of the picture.</summary>
    public Vector3 ScreenLeftPosition { get; set; }
    public Vector3 ScreenRightPosition { get; set; }

    protected override void Awake()
    {
        mainCam = Camera.Main;
        moduleBricksSnappingDistance = MathF.Pow(snapDistance * Screen.Height, 2);
        foreach (var brick in basePlates.Concat(anchoredBricks).Concat(looseBricks).Distinct().ToArray())
        {
            brick.Get<IDataSetter<BrickBuildingController>>()?.SetData(this);
            brick.SetData(this);
        }
        AddAnchoredBricks(basePlates);
        foreach (var figure in permenentTottles) figure.Get<IDataSetter<BrickBuildingController>>()?.SetData(this);
    }

    protected override void Start()
    {
        StartRoutine(Utils.DoAfter(clearButtonDelay, () =>
        {
            if (brickBuildingClearBricksUI != null) brickBuildingClearBricksUI.IsInteractable = true;
        }));
        BeginWithoutCarousel();
        AttachBricksOfTheSet();
    }

    protected void BeginWithoutCarousel()
    {
        if (TransitionSystem.Instance.Exists()) return;
        ToggleIsActiveScene();
        HandleTransitionIn();
        HandleTransitionComplete();
    }

    /// <summary>From the bottom up, so that each finds the one below it in its place.</summary>
    protected void AttachBricksOfTheSet()
    {
        foreach (var brick in anchoredBricks.OrderBy(brick => brick.Transform.Position.Y).ToArray())
        {
            SetComponentAttachPoints(brick);
            brick.TransferAttach();
        }
    }

    public virtual void HandleTransitionIn() { }

    public virtual void HandleTransitionComplete()
    {
        IsActiveScene = true;
        ScreenLeftPosition = Utils.ScreenLeftPosition(mainCam, Transform);
        ScreenRightPosition = Utils.ScreenRightPosition(mainCam, Transform);
    }

    public virtual void HandleTransitionAway() => IsActiveScene = false;
    public virtual void ToggleIsActiveScene() => IsActiveScene = !IsActiveScene;

    /// <summary>Something or somebody has just come to its place: whoever is behind it, or stands before him, goes at once.</summary>
    public void ClearTheView()
    {
        foreach (var figure in permenentTottles) figure.ClearTheView();
    }

    public bool IsAnchored(BuildComponent brick) => anchoredBricks.Contains(brick);

    public virtual void AddAnchoredBrick(BuildComponent brick)
    {
        if (anchoredBricks.Contains(brick)) return;
        anchoredBricks.Add(brick);
        OnBrickAnchored?.Invoke(brick);
    }

    public virtual void RemoveAnchoredBrick(BuildComponent brick) => anchoredBricks.Remove(brick);

    public virtual void AddLooseBrick(BuildComponent brick)
    {
        if (!looseBricks.Contains(brick)) looseBricks.Add(brick);
    }

    public virtual void RemoveLooseBrick(BuildComponent brick) => looseBricks.Remove(brick);

    public virtual void AddTottle(BuildComponentTottle figure)
    {
        if (!permenentTottles.Contains(figure)) permenentTottles.Add(figure);
    }

    public virtual void RemoveTottle(BuildComponentTottle figure) => permenentTottles.Remove(figure);

    public virtual void AddBasePlate(BasePlate plate)
    {
        if (basePlates.Contains(plate)) return;
        AddAnchoredBrick(plate);
        basePlates = [.. basePlates, plate];
    }

    public virtual void RemoveBasePlate(BasePlate plate)
    {
        if (!basePlates.Contains(plate)) return;
        RemoveAnchoredBrick(plate);
        basePlates = [.. basePlates.Where(other => other != plate)];
    }

    // Whoever hands over one of the board's own lists changes it on the way.
    public virtual void AddAnchoredBricks<T>(IEnumerable<T> bricks) where T : BuildComponent => Each(bricks, AddAnchoredBrick);
    public virtual void RemoveAnchoredBricks<T>(IEnumerable<T> bricks) where T : BuildComponent => Each(bricks, RemoveAnchoredBrick);
    public virtual void AddLooseBricks(IEnumerable<BuildComponent> bricks) => Each(bricks, AddLooseBrick);
    public virtual void RemoveLooseBricks(IEnumerable<BuildComponent> bricks) => Each(bricks, RemoveLooseBrick);
    // Waits for its first user.
    public virtual void AddTottles(IEnumerable<BuildComponentTottle> figures) => Each(figures, AddTottle);
    public virtual void RemoveTottles(IEnumerable<BuildComponentTottle> figures) => Each(figures, RemoveTottle);
    public virtual void AddBasePlates(IEnumerable<BasePlate> plates) => Each(plates, AddBasePlate);
    public virtual void RemoveBasePlates(IEnumerable<BasePlate> plates) => Each(plates, RemoveBasePlate);

    /// <summary>Whoever carried it carries it no more.</summary>
    public virtual void RemoveFromAllModuleBricks(BuildComponent brick)
    {
        foreach (var other in AllBricks()) other.RemoveModuleBrick(brick);
    }

    // These wait for their first user.
    public void PlaySound3DAtTransform(string clip, Transform at) { if (IsActiveScene) Sounds.Play(clip, at); }
    public void StopSoundGroupOfTransform(string clip, Transform at) { if (IsActiveScene) Sounds.Stop(clip, at); }
    public void PlaySound2D(string clip) { if (IsActiveScene) Sounds.Play(clip); }
    public void StopSound2D(string clip) { if (IsActiveScene) Sounds.Stop(clip); }

    private BuildComponent[] AllBricks() => [.. anchoredBricks, .. looseBricks];

    private static void Each<T>(IEnumerable<T> all, Action<T> what)
    {
        foreach (var one in all.ToArray()) what(one);
    }
}
