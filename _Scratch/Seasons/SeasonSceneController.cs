namespace Mabbo.Scratch;

/// <summary>One season. The tree invites whoever has not touched anything for a while.</summary>
public abstract class SeasonSceneController<T> : AbstractSceneController<T> where T : SeasonSceneController<T>
{
    public SeasonTree tree;
    public SeasonBall ball;

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        AddTimeoutHandlers(tree);
        AddTimeoutHandlers(ball);
    }

    public override void HandleTransitionAway()
    {
        RemoveTimeoutHandlers(tree);
        RemoveTimeoutHandlers(ball);
        base.HandleTransitionAway();
    }

    public override void HandleTimeOut() => tree.Dance();
}

public sealed class SpringSceneController : SeasonSceneController<SpringSceneController>;
public sealed class SummerSceneController : SeasonSceneController<SummerSceneController>;
public sealed class AutumnSceneController : SeasonSceneController<AutumnSceneController>;
public sealed class WinterSceneController : SeasonSceneController<WinterSceneController>;
