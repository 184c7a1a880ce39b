namespace Mabbo.DayAtTheFair;

// How the wheel is built: five bright spokes around a star, a white rim full of lights, and a chair under a little roof at each end.
public partial class FerrisWheel
{
    public const float Radius = 3.3f;
    /// <summary>From the hinge down to the cushion.</summary>
    private const float drop = 3.3f;
    private const float chairsAhead = .95f;
    private const int seats = 5;

    private static readonly uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Pink, Palette.Sky];

    private static readonly Model frame = new("Wheel", kit =>
    {
        kit.Paint(Palette.White, .6f).At(0, 0, 0).Hoop(Outline.Circle(Radius, 60), .17f, 10).Hoop(Outline.Circle(Radius * .46f, 40), .11f, 8);
        for (int i = 0; i < seats; i++)
        {
            var way = new Vector3(SpokeOf(i), 0);
            kit.Paint(colours[i], .6f).At(0, 0, 0).Tube([way * .3f, way * Radius], .15f, 10);
            // The axle on which the chair hangs.
            kit.Paint(Palette.White, .6f).Tube([way * Radius, way * Radius + Vector3.UnitZ * chairsAhead], .13f, 8);
        }
        kit.AsDetail();
        for (int i = 0; i < seats * 6; i++)
        {
            if (i % 6 == 0) continue;
            var at = Outline.Angle(MathF.Tau * (i / (seats * 6f) - .25f)) * Radius;
            kit.Paint(i % 2 == 0 ? Palette.Butter : Palette.Tangerine, .6f, glow: .45f).At(at.X, at.Y, .2f).Ball(.12f, 3);
        }
    });

    private static readonly Model stand = new("Stand of the wheel", kit =>
    {
        foreach (int side in new[] { -1, 1 })
            kit.Paint(side < 0 ? Palette.Navy : Palette.Lavender, .5f).At(0, 0, 0).Tube([new(0, 0, -.55f), new(side * 3.1f, -HubHeight, -1)], .26f, 12);
        kit.Paint(Palette.White, .6f).Tube([new(0, 0, -.7f), new(0, 0, .5f)], .42f, 14);
    });

    /// <summary>Above the ground.</summary>
    public const float HubHeight = 7.5f;

    public static readonly Template<FerrisWheel> Template = new("Ferris wheel", (wheel, parts) =>
    {
        parts.Add(frame);
        parts.With<ConvexCollider>(disc => (disc.points, disc.IsTrigger) = ([.. Outline.Circle(Radius + .2f, 12).SelectMany(p => new[] { new Vector3(p, -.2f), new Vector3(p, .2f) })], true));
        var chairs = Enumerable.Range(0, seats).Select(i =>
        {
            var hinge = parts.Spot("Hinge", new(SpokeOf(i) * Radius, chairsAhead));
            wheel.seatHinges.Add(hinge);
            wheel.seatAttachPoints.Add(parts.Add<AttachPoint>($"Seat {i + 1}", new(0, -drop, .1f), under: hinge));
            return parts.Add(Chair(colours[i], colours[(i + 2) % seats]), under: hinge);
        }).ToArray();
        foreach (var seat in wheel.seatAttachPoints) seat.shouldTriggerSit = true;
        wheel.additionalDragComponents = chairs;
        wheel.preferredZRotations = [.. Enumerable.Range(0, seats + 1).Select(i => i * 360f / seats)];
    });

    /// <summary>It stands behind the wheel, with a star on its axle.</summary>
    public static readonly Model Stand = stand;

    private static Vector2 SpokeOf(int i) => Outline.Angle(MathF.Tau * (i / (float)seats - .25f));

    private static Template<FerrisWheelSeatTouchable> Chair(uint colour, uint cushion) => new("Chair", (chair, parts) =>
    {
        parts.Add(Model.Shared("Chair of the wheel", (colour, cushion), kit =>
        {
            kit.Paint(colour, .6f).At(0, -.08f, 0).Lathe(26, new(1.25f, 0), new(1.22f, .10f), new(.85f, .36f), new(.3f, .50f), new(0, .52f));
            kit.Paint(Palette.White, .6f).At(0, -.12f, 0).Lathe(26, new(0, 0), new(1.26f, 0), new(1.32f, .05f), new(1.30f, .13f), new(1.2f, .15f));
            kit.Paint(Palette.White, .6f).At(0, 0, 0);
            foreach (int side in new[] { -1, 1 }) kit.Tube([new(side * .95f, -.1f, -.55f), new(side * .95f, -drop, -.55f)], .07f, 8);
            kit.Paint(colour, .6f).At(0, -drop + .55f, -.62f).Extrude(Outline.RoundRect(2.1f, 1.5f, .5f, 4), .24f, .1f);
            kit.At(0, -drop - .22f, .05f).Box(2.15f, .3f, 1.45f, .14f, 3);
            kit.Paint(cushion, .3f).At(0, -drop - .04f, .08f).Box(1.75f, .16f, 1.15f, .08f, 2);
        }));
        parts.With<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, -drop / 2, -.1f), new(2.2f, drop + .8f, 1), true));
    });
}
