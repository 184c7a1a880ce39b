namespace Mabbo.Scratch;

/// <summary>Hold the can over somebody and see him run; a jug pours too.</summary>
public sealed class WateringExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(new Template<BoxCollider>("Wet ground", (box, parts) =>
        {
            (box.Center, box.Size) = (new(0, -.5f, 0), new(40, 1, 20));
            parts.Thing.Layer = Layers.Named(WaterStream.LAYER);
        }));
        var can = set.Place(WateringCan.Template, new(-2.4f, .5f, -4), yaw: 90);
        var jug = set.Place(Jug.Template, new(2, .7f, -4), yaw: 90);
        can.pouringWaterTargets = [Wettable(set, Hobbins.Zindle, new(-5, 0, 0)), Wettable(set, Hobbins.Grandpa, new(5.4f, 0, 0))];
        jug.pouringTargets = [.. can.pouringWaterTargets];
        can.draggingPlane = jug.draggingPlane = new(0, 0, -1.8f);
    }

    private static TottlePouringTarget Wettable(SetBuilder set, Figure figure, Vector3 at)
    {
        var tottle = set.Figure<MabboTottle>(figure, at);
        tottle.Transform.Add<SteeredAiAgent>();
        tottle.Transform.Add<TottleFleeHandler>();
        return set.Place(TottlePouringTarget.Template, new(0, figure.Size.Height - .5f, 0), under: tottle);
    }

    /// <summary>A jug of water.</summary>
    private sealed class Jug : PouringProp
    {
        public static readonly Template<Jug> Template = new("Jug", (jug, parts) =>
        {
            jug.group = parts.Spot("Tips");
            parts.Add(Toys.Jug(), under: jug.group);
            jug.stream = parts.Add(WaterStream.Template);
            jug.stream.startPosition = parts.Spot("Lip", new(0, .75f, 1.55f), under: jug.group);
            (jug.groundLevel, jug.dragRotation) = (.7f, new(0, 90, 0));
            jug.minMaxAngle = new(40, 40);
            parts.TouchBox(new(0, 0, .7f), new(1.2f, 1.5f, 1.8f));
        });

        private WaterStream stream = null!;

        protected override void Start()
        {
            base.Start();
            stream.OnStreamHit += hit => hit.Get<PouringTarget>()?.HandleHitByWater(Transform);
        }

        protected override void LateUpdate()
        {
            stream.SetActive(IsPouring);
            stream.UpdateStream();
        }
    }
}
