using Mabbo.UI;
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo;

/// <summary>What sets say about a board on which the child builds.</summary>
public static class BoardWords
{
    /// <summary>A cloud full of bricks for the board, and the hoover that takes them away.</summary>
    public static BrickBuildingDispenserController CloudFor(this SetBuilder set, BrickBuildingController board, IActiveSceneCheck scene,
        TransitionData transition, params IEnumerable<Spawnable[]> toys) =>
        set.CloudFor<BrickBuildingUIElement>(board, scene, transition, toys);

    /// <summary>The same for a board that hands out its bricks in a way of its own.</summary>
    public static BrickBuildingDispenserController CloudFor<T>(this SetBuilder set, BrickBuildingController board, IActiveSceneCheck scene,
        TransitionData transition, params IEnumerable<Spawnable[]> toys)
        where T : BrickBuildingUIElement, new()
    {
        var cloud = set.Cloud<BrickBuildingDispenserController, T>(scene, toys);
        (cloud.brickBuildingController, cloud.zSpawnPlane, board.cloud) = (board, 0, cloud);
        var hoover = board.brickBuildingClearBricksUI = BrickBuildingClearBricksUI.In(cloud.canvasScaler);
        (hoover.sceneCheckObject, hoover.brickBuildingController) = (scene, board);
        // On an empty board there is nothing else to play with.
        board.OnClearBricks += () =>
        {
            if (cloud.IsMinimized) cloud.Reveal(minimizedState: false);
        };
        transition.OnTransitionIn += board.HandleTransitionIn;
        transition.OnTransitionComplete += board.HandleTransitionComplete;
        transition.OnTransitionComplete += cloud.HandleTransitionComplete;
        transition.OnTransitionAway += board.HandleTransitionAway;
        transition.OnTransitionAway += cloud.HandleTransitionAway;
        return cloud;
    }

    /// <summary>From a high building one steps back, but no farther than the scenery reaches.</summary>
    public static StepsBack StepBackFrom(this SetBuilder set, BrickBuildingController board, TransitionData transition, float farthest)
    {
        var view = board.view = set.Place<StepsBack>();
        (view.board, view.farthest) = (board, farthest);
        transition.OnTransitionComplete += view.Look;
        transition.OnTransitionAway += view.Return;
        return view;
    }
}
