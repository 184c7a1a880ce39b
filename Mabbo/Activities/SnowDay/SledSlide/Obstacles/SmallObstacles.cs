namespace Mabbo.SnowDay;

/// <summary>Smooth ice: once around.</summary>
public class SledAndSlideIcePatch : SledAndSlideObstacle
{
    protected override void HandleObstacleHit(SledAndSlideSled sled) => sled.TriggerIceSpin();
}

/// <summary>Two bars to grind along.</summary>
public class SledAndSlideRails : SledAndSlideObstacle
{
    protected override void HandleObstacleHit(SledAndSlideSled sled)
    {
        sled.DisableSled();
        sled.TriggerRailAnimation();
    }
}

/// <summary>A heap of snow that bursts all over the driver and the picture.</summary>
public class SledAndSlideSnowMound : SledAndSlideObstacle
{
    public ParticleSystem snowBurst;
    public Transform visual;

    protected override void HandleObstacleHit(SledAndSlideSled sled)
    {
        snowBurst.Play();
        visual.Active = false;
        sled.Driver?.SleddingImpactState();
        SledAndSlideSceneController.Instance?.ShowSplatScreen();
        this.PlayFlat(SFX.sno_snow_puff);
    }
}

/// <summary>The heap before the great jump: whoever drives through it comes out as a snowman.</summary>
public class SledAndSlideSnowMoundFinalSlope : SledAndSlideObstacle
{
    public ParticleSystem snowBurst;
    public Transform visual;

    /// <summary>For each run it has been piled up again.</summary>
    protected override void OnEnable() => visual.Active = true;

    protected override void HandleObstacleHit(SledAndSlideSled sled)
    {
        snowBurst.Play();
        visual.Active = false;
        sled.Driver?.StartSnowmanEffect();
        SledAndSlideSceneController.Instance?.ShowSplatScreen();
        Sounds.Play(SFX.sno_snow_land, Transform);
        Sounds.Play(SFX.sno_snow_drop_jump_heavy, Transform);
    }
}

/// <summary>Waits in the tunnel and turns the sled round.</summary>
public class SledAndSlideTunnelObstacle : SledAndSlideObstacle
{
    protected override void HandleObstacleHit(SledAndSlideSled sled) => sled.TriggerEnterTunnelObstacle();
}
