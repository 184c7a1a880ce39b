/*
 * Runs one season's clearing while it is on stage. Coming in registers tree and ball for the
 * timeout and listens to the tree; going away undoes each of these, so that a season out of sight
 * neither invites nor gives rewards. A tap on the tree reveals a reward, and a timeout makes the
 * tree dance.
 */
namespace Mabbo.Scratch;

/// <summary>One season. The tree invites whoever has not touched anything for a while; it gives a star for each tap, and three of them dance.</summary>
public abstract class SeasonSceneController<T> : AbstractSceneController<T> where T : SeasonSceneController<T>
{
    public SeasonTree tree;
    public SeasonBall ball;
    public CollectableObject rewards;

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        AddTimeoutHandlers(tree);
        AddTimeoutHandlers(ball);
        rewards.HandleTransitionIn();
        tree.OnTap += HandleTreeTapped;
    }

    public override void HandleTransitionAway()
    {
        RemoveTimeoutHandlers(tree);
        RemoveTimeoutHandlers(ball);
        rewards.HandleTransitionAway();
        tree.OnTap -= HandleTreeTapped;
        base.HandleTransitionAway();
    }

    public override void HandleTimeOut() => tree.Dance();

    private void HandleTreeTapped(ITouchable touchable) => rewards.RevealCollectableObject();
}

/// <summary>
/// Each names itself as T, as the constraint demands, so static members of the generic bases exist
/// once per season.
/// </summary>
public sealed class SpringSceneController : SeasonSceneController<SpringSceneController>;
public sealed class SummerSceneController : SeasonSceneController<SummerSceneController>;
public sealed class AutumnSceneController : SeasonSceneController<AutumnSceneController>;
public sealed class WinterSceneController : SeasonSceneController<WinterSceneController>;
