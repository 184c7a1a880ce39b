namespace Mabbo;

// The hoover empties the board.
public partial class BrickBuildingController
{
    /// <summary>The last brick begins to rise this long after the first.</summary>
    protected const float CLEARING_TIME = .4f;

    /// <summary>Something has been built or lies about that the hoover would take.</summary>
    public bool HasSomethingToClear => anchoredBricks.Exists(static brick => !brick.IsRooted) || looseBricks.Count > permenentTottles.Count;

    public virtual void ClearBricks()
    {
        RemoveAnchoredBricks(basePlates);
        foreach (var plate in basePlates) plate.ClearAttachPoints();
        RemoveLooseBricks(permenentTottles);
        StartRoutine(SuckUpFromTheTop(GetAvailableBricks(anchoredBricks)));
        StartRoutine(SuckUpFromTheTop(GetAvailableBricks([.. looseBricks, .. LandingBricks])));
        OnClearBricks?.Invoke();
        AddAnchoredBricks(basePlates);
        AddLooseBricks(permenentTottles);
        UpdateAllBuildComponentAttachPoints();
    }

    /// <summary>Those that the child does not hold.</summary>
    public virtual List<BuildComponent> GetAvailableBricks(List<BuildComponent> list) =>
        [.. list.Where(brick => !(brick.ParentModuleBrick ?? brick).IsDragging)];

    // Waits for its first user.
    /// <summary>Only plates and figures of the scene are left, without anybody being taken away.</summary>
    public virtual void ResetBrickLists()
    {
        anchoredBricks.Clear();
        looseBricks.Clear();
        AddAnchoredBricks(basePlates);
        AddLooseBricks(permenentTottles);
        UpdateAllBuildComponentAttachPoints();
    }

    private static IEnumerator SuckUpFromTheTop(List<BuildComponent> bricks)
    {
        foreach (var brick in bricks.OrderByDescending(brick => brick.Transform.Position.Y).ToArray())
        {
            if (brick.Exists()) brick.SuckUp();
            yield return Wait.Seconds(CLEARING_TIME / bricks.Count);
        }
    }
}
