namespace Mabbo.CampingAdventure;

/// <summary>Hides sticks around the camp and counts those that reach the fire.</summary>
public class CozyCampfireCollectSticksController : Component
{
    private const float clatter = .2f;
    private const int clatters = 3;
    private const float besideStick = 1.4f, aboveStick = .5f, behindStick = .5f, beforeStick = 1.6f;

    public List<Transform> hidePlacesTransforms = [];
    public ITemplate<CozyCampfireStick> stickTemplate;
    public List<CozyCampfireTowerActivity> TowerActivities = [];
    /// <summary>Who fetches and throws them.</summary>
    public List<CozyCampfireCollectingTottle> children = [];
    /// <summary>Where they burn.</summary>
    public List<CozyCampfireBaseStickAttachPoint> firePoints = [];
    public IActiveSceneCheck sceneCheckObject;
    public int maxSticksCount = 5;

    private readonly List<CozyCampfireStick> sticksPool = [], hiddenSticks = [], allSticks = [];
    private int collectedSticksCount;

    /// <summary>The last stick of a hunt is in the fire.</summary>
    public event Action? OnAllSticksCollected;
    /// <summary>A stick is in the fire.</summary>
    public event Action? OnStickCollected;

    public bool IsInProgress { get; private set; }
    /// <summary>Out in the camp, not yet in the fire or in somebody's arms.</summary>
    public List<CozyCampfireStick> HiddenSticks => hiddenSticks;
    /// <summary>All that there are, wherever they are.</summary>
    public IReadOnlyList<CozyCampfireStick> AllSticks => allSticks;

    protected override void Awake()
    {
        SpawnSticks();
        foreach (var tower in TowerActivities)
        {
            tower.OnPropAdded += HandlePropAddedToTower;
            tower.OnPropRemoved += HandlePropRemovedFromTower;
        }
    }

    /// <summary>A new hunt begins.</summary>
    public void SpawnSticks()
    {
        IsInProgress = true;
        hidePlacesTransforms.Shuffle();
        if (hidePlacesTransforms.Count < maxSticksCount)
        {
            ColorLogger.Log("Not enough hide places for sticks", ColorLogger.Color.Red);
            return;
        }
        if (sceneCheckObject.IsActiveScene) StartRoutine(Clatter());
        foreach (var place in hidePlacesTransforms.Take(maxSticksCount)) GetStick().SetHidingPlace(place);
    }

    /// <summary>There must be one.</summary>
    public void GetHiddenStick(out CozyCampfireStick stick) => stick = hiddenSticks[0];

    /// <summary>The nearest one that nobody has.</summary>
    public CozyCampfireStick? FindNearest(Vector3 to) =>
        hiddenSticks.Where(stick => stick.IsWaiting).MinBy(stick => Vector3.DistanceSquared(stick.Transform.Position, to));

    /// <summary>Whoever stands there has one through his feet, or hides it.</summary>
    public bool IsStickAt(Vector3 place) => hiddenSticks.Exists(stick => stick.IsWaiting && stick.Transform.Position - place is var way
        && MathF.Abs(way.X) < besideStick && MathF.Abs(way.Y) < aboveStick && way.Z is > -behindStick and < beforeStick);

    /// <summary>One of the sticks hops, or a tower of them.</summary>
    /// <returns>False if there was nothing to show.</returns>
    public bool TimeOut()
    {
        if (hiddenSticks.Count > 0)
        {
            if (hiddenSticks.Where(stick => stick.IsWaiting).RandomElement() is not { } hidden) return false;
            this.PlayFlat(SFX.emb_prompt);
            hidden.Wobble();
            return true;
        }
        if (TowerActivities.Find(tower => tower.Count > 1) is not { } high) return false;
        high.HandleTimeouts();
        return true;
    }

    private IEnumerator Clatter()
    {
        for (int i = 0; i < clatters; i++)
        {
            Sounds.Play(SFX.cmp_campfire_log_reappear, Transform);
            yield return Wait.Seconds(clatter);
        }
    }

    private CozyCampfireStick GetStick()
    {
        var stick = sticksPool.FirstOrDefault() ?? CreateStick();
        sticksPool.Remove(stick);
        stick.OnStickAttached += HandleStickAttached;
        hiddenSticks.Add(stick);
        return stick;
    }

    private CozyCampfireStick CreateStick()
    {
        var stick = Create(stickTemplate, at: Transform.Position);
        stick.CampfireAttachPoint = firePoints[allSticks.Count % firePoints.Count];
        stick.Get<CozyCampfireTapPlayLog>()!.tottles = [.. children.Select(child => child.Get<TapPlayTottleBehaviour>()!)];
        // Any of them can lie on any other.
        foreach (var other in allSticks)
        {
            other.AddAttachPoint(stick.stackPoint);
            stick.AddAttachPoint(other.stackPoint);
        }
        stick.AddAttachPoints(firePoints);
        stick.AddAttachPoints(children.Select(child => child.logHoldPoint));
        allSticks.Add(stick);
        return stick;
    }

    private void HandleStickAttached(CozyCampfireStick stick)
    {
        hiddenSticks.Remove(stick);
        sticksPool.Add(stick);
        stick.OnStickAttached -= HandleStickAttached;
        collectedSticksCount++;
        stick.Transform.Active = false;
        stick.Detach();
        if (collectedSticksCount == maxSticksCount)
        {
            OnAllSticksCollected?.Invoke();
            hiddenSticks.Clear();
            collectedSticksCount = 0;
            IsInProgress = false;
        }
        OnStickCollected?.Invoke();
    }

    private void HandlePropAddedToTower(CozyCampfireStick stick) => hiddenSticks.Remove(stick);

    private void HandlePropRemovedFromTower(CozyCampfireStick stick) => hiddenSticks.Add(stick);
}
