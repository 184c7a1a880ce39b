namespace Mabbo.UI;

/// <summary>Whoever looks at a tile may soon tap it: once it has rested in the middle for a moment its playset is built already, unseen.</summary>
public sealed class TileInTheMiddle : Component
{
    private const float restSeconds = 1;

    public CoverFlowView view;

    private float index, restsSince;
    private bool isLookedAt;

    protected override void Update()
    {
        var layout = view.layout;
        if (layout.CurrentIndex != index || layout.Lean != 0) (index, restsSince, isLookedAt) = (layout.CurrentIndex, Time.RealNow, false);
        else if (!isLookedAt && Time.RealNow - restsSince >= restSeconds)
        {
            isLookedAt = true;
            BuildAhead();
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
