namespace Mabbo.UI;

/// <summary>
/// Whoever looks at a tile may soon tap it: once it has rested in the middle for a moment its playset is built already, unseen. Or he leafs on:
/// the pictures of the next tiles are read before they come.
/// </summary>
public sealed class TileInTheMiddle : Component
{
    private const float restSeconds = 1;

    public CoverFlowView view;

    private float index, restsSince;
    private int? middle;
    private bool isLookedAt;

    protected override void Update()
    {
        var layout = view.layout;
        int nearest = (int)MathF.Round(layout.CurrentIndex);
        if (nearest != middle) ReadPicturesBeside((middle = nearest).Value);
        if (layout.CurrentIndex != index || layout.Lean != 0) (index, restsSince, isLookedAt) = (layout.CurrentIndex, Time.RealNow, false);
        else if (!isLookedAt && Time.RealNow - restsSince >= restSeconds)
        {
            isLookedAt = true;
            BuildAhead();
        }
    }

    private void ReadPicturesBeside(int tile)
    {
        int count = view.data.Count, next = view.layout.TotalCellsNeeded / 2 + 1;
        if (count <= 2 * next) return;
        foreach (int index in new[] { tile - next, tile + next })
        {
            var entry = view.data[(index + count) % count];
            entry.Sprite.Prepare();
            entry.Heroes.Prepare();
        }
    }

    private void BuildAhead()
    {
        // The weakest devices have no room for it.
        if (Quality.Level == Quality.LOWEST || view.data.Count == 0) return;
        var entry = view.data[(int)index];
        Scene.Expect(entry is { IsRemoteContent: false, CanBePlayed: true } ? entry.SceneName : null);
    }
}
