namespace Mabbo.Props;

/// <summary>Knows how to come back when it is lost.</summary>
public interface IRespawnable : IPart
{
    void Respawn();
}

/// <summary>Looks twice a second for props that were thrown out of the picture, and lets them come back.</summary>
public class PropRespawnController : Component
{
    private const float interval = .5f;
    /// <summary>A prop may lie this much deeper than its ground.</summary>
    private const float depthBelowGround = 1;

    public List<BaseProp> respawnableProps = [];

    private TransitionData? place;
    private bool isActiveScene;
    private Routine? watch;

    protected override void Start()
    {
        // A scene that was opened alone is on screen from the start.
        isActiveScene = !TransitionSystem.Instance.Exists();
        place = Scene.Find<TransitionData>();
        if (place == null) return;
        place.OnTransitionComplete += OnTransitionComplete;
        place.OnTransitionAway += OnTransitionAway;
    }

    protected override void OnEnable() => StartRoutine(ref watch, Watch());

    private IEnumerator Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(interval);
            RespawnProps();
        }
    }

    /// <summary>The scene is the one on screen.</summary>
    public virtual void OnTransitionComplete()
    {
        isActiveScene = true;
        RespawnProps();
    }

    public virtual void OnTransitionAway() => isActiveScene = false;

    /// <summary>Only what knows how to come back is watched.</summary>
    public virtual void AddProp(BaseProp prop)
    {
        if (!respawnableProps.Contains(prop) && prop.TryGetComponent<IRespawnable>(out _)) respawnableProps.Add(prop);
    }

    public virtual void RemoveProp(BaseProp prop) => respawnableProps.Remove(prop);

    protected virtual void RespawnProps()
    {
        if (!isActiveScene) return;
        respawnableProps.RemoveAll(prop => !prop.Exists());
        foreach (var prop in respawnableProps.ToArray())
            if (!prop.IsAttached && !prop.IsDragging && IsOutsideBounds(prop) && prop.TryGetComponent<IRespawnable>(out var lost)) lost.Respawn();
    }

    /// <summary>Nearer than this to the left or right edge of the picture it counts as lost.</summary>
    protected virtual float MarginFor(BaseProp prop) => 0;

    protected virtual bool IsOutsideXBounds(BaseProp prop)
    {
        float x = prop.Transform.Position.X, margin = MarginFor(prop);
        return x < Utils.ScreenLeftPosition(Camera.Main, prop.Transform).X + margin || x > Utils.ScreenRightPosition(Camera.Main, prop.Transform).X - margin;
    }

    protected virtual bool IsOutsideYBounds(BaseProp prop)
    {
        float y = prop.Transform.Position.Y;
        return y > Utils.ScreenTopPosition(Camera.Main, prop.Transform).Y || y < prop.GroundLevel - depthBelowGround;
    }

    protected virtual bool IsOutsideBounds(BaseProp prop) => IsOutsideXBounds(prop) || IsOutsideYBounds(prop);
}
