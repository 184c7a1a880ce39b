namespace Mabbo.GetReadyForTheDay;

/// <summary>Puts a lost thing back before the family, with a little pop.</summary>
public class TimeToGoRespawnable : Component, IRespawnable
{
    private const float respawnOffset = 2.6f;

    /// <summary>How high and how far away it comes back.</summary>
    public Vector3 safeRespawnPosition;

    private TimeToGoProp prop = null!;

    protected override void Awake()
    {
        prop = Get<TimeToGoProp>()!;
        Get<UIBlockingProp>()!.OnBlocked += HandleBlocked;
    }

    /// <summary>It lies under a button.</summary>
    private void HandleBlocked(Transform thing) => Respawn();

    public void Respawn()
    {
        if (prop.IsAttached || prop.IsDragging) return;
        Get<Mabbo.Props.Physics>()!.ResetPhysics();
        Transform.Position = GetSpawnPosition();
        this.PunchScale(new(.2f), .3f, vibrato: 1, elasticity: .1f).OnKill(() => Transform.LocalScale = Vector3.One);
    }

    public Vector3 GetSpawnPosition() => safeRespawnPosition with
    {
        X = Dice.Range(Utils.ScreenLeftPosition(Camera.Main, safeRespawnPosition).X + respawnOffset,
            Utils.ScreenRightPosition(Camera.Main, safeRespawnPosition).X - respawnOffset),
    };
}

/// <summary>Looks for things that have left the picture, and for those that somebody has dropped behind the car.</summary>
public class TimeToGoRespawnPropController : PropRespawnController
{
    /// <summary>Nearer than the car.</summary>
    public float farthestDepth;

    protected override bool IsOutsideBounds(BaseProp prop) =>
        prop.Transform.IsActive && prop is not TimeToGoProp { IsThrowing: true } && (prop.Transform.Position.Z > farthestDepth || base.IsOutsideBounds(prop));

    protected override float MarginFor(BaseProp prop) => Utils.GetScreenRatioOffset(Camera.Main);
}
