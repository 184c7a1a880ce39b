namespace Mabbo.CampingAdventure;

/// <summary>Something in the river that comes towards the canoes.</summary>
public abstract class BaseLazyRiverObstacle : BaseDraggable
{
    /// <summary>What shakes when a canoe runs into it.</summary>
    public Transform? group;
    /// <summary>Across the river it lies somewhere between these, as depths.</summary>
    public float frontSpawnPositionMax = -2.25f, backSpawnPositionMax = .9f;

    public event Action<BaseLazyRiverObstacle>? OnCollision;

    public float SpawnPositionFront => frontSpawnPositionMax;
    public float SpawnPositionBack => backSpawnPositionMax;

    /// <summary>Where a canoe gets past it.</summary>
    public abstract Vector3 AvoidancePoint { get; }

    protected override void HandleContactEnter(Contact contact) => OnCollision?.Invoke(this);

    public virtual void Shake() => group?.ShakeRotation(new(15), seconds: .33f, vibrato: 5);

    /// <summary>Before it, unless that is too near the viewer's bank.</summary>
    protected static Vector3 Choose(Transform front, Transform back) => front.Position.Z > -2 ? front.Position : back.Position;
}
