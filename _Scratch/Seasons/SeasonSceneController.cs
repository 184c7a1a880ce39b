namespace Mabbo.Scratch;

/// <summary>One season: a tree that hops when nobody has touched anything for a while.</summary>
public abstract class SeasonSceneController<T> : AbstractSceneController<T> where T : SeasonSceneController<T>
{
    public Transform tree;

    public override void HandleTimeOut() => tree.JumpTo(tree.Position, height: 1, count: 2, seconds: .8f);
}

public sealed class SpringSceneController : SeasonSceneController<SpringSceneController>;
public sealed class SummerSceneController : SeasonSceneController<SummerSceneController>;
public sealed class AutumnSceneController : SeasonSceneController<AutumnSceneController>;
public sealed class WinterSceneController : SeasonSceneController<WinterSceneController>;

public sealed class SpringSet : SeasonSet<SpringSceneController>;
public sealed class SummerSet : SeasonSet<SummerSceneController>;
public sealed class AutumnSet : SeasonSet<AutumnSceneController>;
public sealed class WinterSet : SeasonSet<WinterSceneController>;

public abstract class SeasonSet<T> : SceneSet where T : SeasonSceneController<T>, new()
{
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.5f, 0));
        set.Place<T>().tree = set.Spot("Tree");
    }
}
