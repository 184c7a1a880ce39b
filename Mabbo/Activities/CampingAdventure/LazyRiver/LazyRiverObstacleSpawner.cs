namespace Mabbo.CampingAdventure;

/// <summary>Rides on a piece of the river: whenever that comes round again, something else lies in it.</summary>
public class LazyRiverObstacleSpawner : Component
{
    public ParallaxingElement parallaxingParent;
    public ITemplate<BaseLazyRiverObstacle>[] obstacles = [];

    /// <summary>What it has placed last.</summary>
    public BaseLazyRiverObstacle? Current { get; private set; }

    protected override void Awake() => parallaxingParent.OnLoopDown += HandleReposition;

    private void HandleReposition()
    {
        // Also a log that the child has put there.
        foreach (var passed in parallaxingParent.AllInChildren<BaseLazyRiverObstacle>()) passed.Transform.Destroy();
        var template = Dice.Pick(obstacles);
        var kind = template.Sample;
        Current = Create(template, parallaxingParent);
        Current.Transform.Position = Transform.Position with { Z = Dice.Range(kind.SpawnPositionFront, kind.SpawnPositionBack) };
    }
}
