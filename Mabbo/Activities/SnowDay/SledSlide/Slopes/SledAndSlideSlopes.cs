using Mabbo.Paths;

namespace Mabbo.SnowDay;

/// <summary>A plain slope, or one with something to run into.</summary>
public class SledAndSlideSlope_Basic : AbstractSledAndSlideSlope;

/// <summary>Tells the sled when it is inside.</summary>
public class SledAndSlideSlope_Tunnel : SledAndSlideSlope_Basic
{
    protected override void HandleTriggerEnter(Collider other) => SledAndSlideObstacle.SledOf(other)?.TriggerEnterTunnelSection();
    protected override void HandleTriggerExit(Collider other) => SledAndSlideObstacle.SledOf(other)?.TriggerExitTunnelSection();
}

/// <summary>The level ground on which everybody waits. It is never taken away: after each run it lies below the hill again.</summary>
public class SledAndSlideSlope_Flat : AbstractSledAndSlideSlope
{
    /// <summary>Where the sled stands, and where it lands on the slope below.</summary>
    public Transform waitingPosition, firstPosition;
    public Transform cameraTarget;
    public List<AttachPoint> startupAttachPoints = [];

    public override void Clear()
    {
        IsActive = false;
        CallOnCleared();
    }
}

/// <summary>The end of the hill, with a jump that is larger than all others and sometimes a heap of snow before it.</summary>
public class SledAndSlideSlope_FinalSlope : AbstractSledAndSlideSlope
{
    private const float baseSnowMoundChance = .5f, incrementSnowMoundChance = .125f;

    public WayPath jumpingPath;
    public SledAndSlideObstacle snowMound;

    private float currentSnowMoundChance = baseSnowMoundChance;

    public bool IsSnowMoundActive { get; private set; }
    public WayPath JumpingPath => jumpingPath;

    protected override void Awake()
    {
        base.Awake();
        ShowSnowMound(false);
    }

    /// <summary>The longer there was no heap of snow, the surer there is one next time.</summary>
    public override void Clear()
    {
        IsActive = false;
        bool comes = Dice.Value <= currentSnowMoundChance;
        currentSnowMoundChance = comes ? baseSnowMoundChance : currentSnowMoundChance + incrementSnowMoundChance;
        ShowSnowMound(comes);
        CallOnCleared();
    }

    private void ShowSnowMound(bool isThere) => IsSnowMoundActive = snowMound.IsActive = snowMound.Transform.Active = isThere;
}
