namespace Mabbo.ZindlesStagePlay;

/// <summary>Brings back what rolled off the stage. Balloons may leave it upwards.</summary>
public class StagePlayPropRespawnController : PropRespawnController
{
    /// <summary>So far into the closed curtain its folds hide what stands behind it.</summary>
    private const float folds = .2f;

    /// <summary>How far inside the picture things must stay.</summary>
    public float xEdgeOffset;
    /// <summary>How near and how far, seen from here.</summary>
    public Vector2 zBounds = new(Playhouse.FRONT, 2);
    /// <summary>Behind it goes whatever figures have pushed forwards, as soon as it closes.</summary>
    public StagePlayCurtain? curtain;

    protected override void RespawnProps()
    {
        if (curtain is { IsOpen: false })
            foreach (var prop in respawnableProps)
                if (prop.Exists() && prop is { IsAttached: false, IsDragging: false } && WayBehindCurtain(prop) is > 0 and var way)
                    prop.Transform.Position += way * Vector3.UnitZ;
        base.RespawnProps();
    }

    protected override bool IsOutsideBounds(BaseProp prop) =>
        (prop.Get<Balloon>() != null ? IsOutsideXBounds(prop) : base.IsOutsideBounds(prop)) || IsOutsideZBounds(prop);

    protected override float MarginFor(BaseProp prop) => xEdgeOffset;

    protected virtual bool IsOutsideZBounds(BaseProp prop)
    {
        float z = prop.Transform.Position.Z - Transform.Position.Z;
        return z < zBounds.X || z > zBounds.Y;
    }

    private static float WayBehindCurtain(BaseProp prop) =>
        prop.Get<BuildComponent>()?.visibilityRenderer is { } look ? Playhouse.CURTAIN - folds - look.Bounds.Least.Z : 0;
}

/// <summary>A toy that is heard when it comes onto the stage, the first time and whenever it comes back.</summary>
public class StagePlayPropSpawnSound : Component
{
    public string spawnSound = "";

    private StagePlayBuildComponentProp stagePlayBuildComponentProp;

    protected override void Start()
    {
        stagePlayBuildComponentProp = Get<StagePlayBuildComponentProp>()!;
        stagePlayBuildComponentProp.OnRespawn += PlaySpawnSound;
        PlaySpawnSound();
    }

    public void PlaySpawnSound()
    {
        if (spawnSound != "") Sounds.Play(spawnSound, Transform);
    }
}
