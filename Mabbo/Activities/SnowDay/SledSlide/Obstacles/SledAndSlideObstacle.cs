namespace Mabbo.SnowDay;

/// <summary>Something on the hill that the sled runs into.</summary>
public abstract class SledAndSlideObstacle : Component
{
    public bool IsActive { get; set; } = true;

    protected virtual void HandleObstacleHit(SledAndSlideSled sled) { }
    protected virtual void HandleObstacleExit(SledAndSlideSled sled) { }

    /// <summary>A sled that is in the air already flies over it.</summary>
    protected override void HandleTriggerEnter(Collider other)
    {
        if (IsActive && SledOf(other) is { SledState: not SledAndSlideSled.SledStates.Override } sled) HandleObstacleHit(sled);
    }

    protected override void HandleTriggerExit(Collider other)
    {
        if (IsActive && SledOf(other) is { } sled) HandleObstacleExit(sled);
    }

    /// <summary>The area in which fingers find the sled is larger and does not count.</summary>
    internal static SledAndSlideSled? SledOf(Collider other) => other.Get<SledAndSlideSled>() is { } sled && sled.sleddingCollider == other ? sled : null;
}
