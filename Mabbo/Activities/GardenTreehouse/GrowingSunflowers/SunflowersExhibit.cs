using static Mabbo.GardenTreehouse.GrowingItemBaseSunflower;

namespace Mabbo.GardenTreehouse;

/// <summary>
/// Three beds with a seed in each. The flower in the middle grows by itself; the others want water from the can. All of them wither when nobody
/// looks after them.
/// </summary>
public sealed class SunflowersExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.2f, -16.5f), lookAt: new(0, 3.2f, 0));
        set.Place(Meadow.Ground);
        GrowingItemBaseSunflower[] plots = [.. new[] { -5f, 0, 5 }.Select(x => set.Place(GrowingItemBaseSunflower.Template, new(x, 0, .4f), yaw: 180))];
        set.Place<Spring>().plots = plots;

        var can = set.Place(WateringCan.Template, new(-2.4f, .5f, -3.4f), yaw: 90);
        (can.pouringWaterTargets, can.draggingPlane) = ([.. plots.SelectMany(plot => plot.pouringWaterTargets)], new(0, 0, -1.2f));
    }

    private sealed class Spring : Component
    {
        private const float dig = 1, grow = 2.5f;

        public GrowingItemBaseSunflower[] plots;

        protected override void Start() => StartRoutine(Grow());

        private IEnumerator Grow()
        {
            yield return Wait.Seconds(dig);
            foreach (var plot in plots)
            {
                plot.FinishedDiggingGround();
                plot.SetGrowingStage(GrowingStages.Stage3);
                plot.IsAvailable = true;
            }
            while (true)
            {
                yield return Wait.Seconds(grow);
                plots[1].Grow();
            }
        }
    }
}
