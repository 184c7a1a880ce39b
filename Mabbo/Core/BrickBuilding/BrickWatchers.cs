namespace Mabbo;

/// <summary>Those who watch a building grow count the child's bricks: after every few of them it is time to marvel.</summary>
public sealed class BrickWatchers
{
    private const int fewestBricks = 5, mostBricks = 8;

    private int wanted = Draw(), placed;
    private BuildComponent? previous;

    /// <summary>Ask for each brick that has clicked into place.</summary>
    public bool IsTimeToMarvel(BuildComponent brick)
    {
        // What rides on a lifted brick was there before, and the hoover announces the plates anew.
        if (brick.ParentModuleBrick != null || brick is BasePlate) return false;
        bool isAnother = brick != previous;
        previous = brick;
        if (!isAnother || ++placed < wanted) return false;
        (placed, wanted) = (0, Draw());
        return true;
    }

    private static int Draw() => Dice.Range(fewestBricks, mostBricks + 1);
}
