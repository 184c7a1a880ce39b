namespace Mabbo.Effects;

/// <summary>Lets the landscape glide by, the near hills faster than the far ones, and faster still behind a vehicle that hurries.</summary>
[Order(10)]
public class ParallaxingController : Component
{
    /// <summary>The scene: nothing moves while the child is elsewhere.</summary>
    public Component activeSceneCheckObject;
    public float baseSceneMultiplier = .6f;
    public float maxSceneMultiplier = 8;
    /// <summary>How much faster a layer is for each stud that it is nearer.</summary>
    public float zDepthMultiplier = .05f;
    public List<ParallaxingLayer> parallaxingLayers = [];
    public List<ParallaxingVehicle> parallaxingVehicles = [];
    public float distantBuffer = 1;
    /// <summary>-1 moves the land to the left.</summary>
    public float baseDirection = -1;

    private IActiveSceneCheck sceneCheck = null!;
    private float maxZDepth;

    /// <summary>How fast the land passes at this moment, with its direction.</summary>
    public float SceneMultiplier { get; set; }

    protected override void Awake()
    {
        sceneCheck = (IActiveSceneCheck)activeSceneCheckObject;
        foreach (var layer in parallaxingLayers) layer.SetData(this);
        baseSceneMultiplier = MathF.Abs(baseSceneMultiplier);
    }

    protected override void Start()
    {
        foreach (var layer in parallaxingLayers)
        {
            float distance = Vector3.Distance(Transform.Position, layer.Transform.Position);
            if (maxZDepth < distance) maxZDepth = distance + distantBuffer;
        }
        foreach (var layer in parallaxingLayers) layer.ElementMultiplier = zDepthMultiplier * (maxZDepth - layer.Transform.Position.Z);
    }

    protected override void Update()
    {
        if (!sceneCheck.IsActiveScene) return;
        // The slowest of them is in charge.
        float slowest = float.PositiveInfinity;
        foreach (var vehicle in parallaxingVehicles) slowest = MathF.Min(slowest, vehicle.Velocity);
        if (parallaxingVehicles.Count > 0) SceneMultiplier = baseSceneMultiplier + MathF.Abs(slowest);
        SceneMultiplier = Math.Clamp(SceneMultiplier, baseSceneMultiplier, maxSceneMultiplier);
        SceneMultiplier = Motion.Lerp(SceneMultiplier, baseSceneMultiplier, Time.StepSeconds) * GetDirection();
        foreach (var layer in parallaxingLayers) layer.MoveElements();
    }

    protected override void LateUpdate()
    {
        if (!sceneCheck.IsActiveScene) return;
        foreach (var layer in parallaxingLayers) layer.RepositionElements();
    }

    protected virtual float GetDirection() => baseDirection;
}

/// <summary>A journey with stops.</summary>
public class ToggleableParallaxingController : ParallaxingController
{
    public bool isScrolling = true;

    public bool IsScrolling => isScrolling;

    // Waits for its first user.
    public void ToggleScrolling(bool shouldScroll) => isScrolling = shouldScroll;

    protected override void Update()
    {
        if (isScrolling) base.Update();
    }

    protected override void LateUpdate()
    {
        if (isScrolling) base.LateUpdate();
    }
}
