namespace Mabbo.Scratch;

/// <summary>Hold the spade on a heap of earth: it digs, and a flower comes up. Music plays beside it.</summary>
public sealed class GardenBedExhibit : Exhibit
{
    private static readonly Model garden = new("Garden", kit => kit.Paint(0x7CCB72, .2f)
        .Lawn(40, 26, (x, z) => z < 9 && !(MathF.Abs(x) < 7 && MathF.Abs(z) < 2.2f)).Hills(0x67BC6B, 0x55AE62).Paint(Palette.Cocoa, .2f).At(0, .12f, 0).Box(13, .3f, 3.6f, .14f, 2));

    private static readonly Model heap = new("Heap", kit => kit.Paint(Palette.Chestnut, .2f).At(0, 0, 0).Ball(.95f, .42f, .7f, 5));

    private static readonly Model spade = new("Spade", kit => kit
        .Paint(Palette.Coral).At(0, .55f, 0).Extrude(Outline.RoundRect(.8f, 1.05f, .3f, 4), .14f, .06f)
        .Paint(Palette.Wood).At(0, 2, 0).Drum(.11f, 2, .04f, 14).Paint(Palette.Coral).At(0, 3.05f, 0, roll: 90).Drum(.13f, .8f, .06f, 14));

    private static readonly uint[] colours = [Palette.Pink, Palette.Sunflower, Palette.Lavender];

    public override void Build(SetBuilder set)
    {
        set.Place(garden);
        var tool = set.Place(spade.As<DiggingProp>(), new(5.6f, 0, -2.8f));
        var flowers = set.Place<FlowerBed>();
        flowers.spade = tool;
        foreach (float x in new[] { -2.8f, .2f, 3.2f })
        {
            set.Place(heap, new(x, .25f, 0));
            tool.attachPoints.Add(set.Place<DiggingAttachPoint>($"Heap {tool.attachPoints.Count + 1}", new(x, .5f, -.5f)));
            flowers.flowers.Add(set.Place(Flower(colours[flowers.flowers.Count]), new(x, .5f, .2f), scale: 0));
        }
        set.Place(Boombox.Template, new(-5.6f, 0, -3.2f));
    }

    private static Model Flower(uint colour) => Model.Shared("Dug flower", colour, kit =>
    {
        kit.Paint(Palette.Leaf).At(0, 1, 0).Drum(.09f, 2, .03f, 12).At(.3f, .8f, 0, roll: 35).Ball(.4f, .12f, .2f, 4);
        for (int i = 0; i < 6; i++) kit.Paint(colour).At(new Vector3(Outline.Angle(i * MathF.Tau / 6) * .48f, 0) + new Vector3(0, 2.1f, -.1f)).Ball(.32f, .32f, .14f, 4);
        kit.Paint(Palette.Butter).At(0, 2.1f, -.2f).Ball(.28f, .28f, .16f, 4);
    });

    /// <summary>What has been dug comes up.</summary>
    private sealed class FlowerBed : Component
    {
        public DiggingProp spade;
        public List<Transform> flowers = [];

        protected override void Start() => spade.OnEndDiggingIsolated += HandleOnEndDigging;
        protected override void OnDestroy() => spade.OnEndDiggingIsolated -= HandleOnEndDigging;

        private void HandleOnEndDigging(Transform place)
        {
            var flower = DistanceUtils.GetNearestObject(place.Position, flowers);
            flower?.ScaleTo(1, seconds: .8f, Ease.OutElastic);
        }
    }
}
