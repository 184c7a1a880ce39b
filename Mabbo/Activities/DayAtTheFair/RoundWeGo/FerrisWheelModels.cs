/*
 * Builds the wheel around its axle, which is the origin of the models here. SpokeOf gives the
 * direction for spokes, hinges and bulbs alike, so they stay in line when the number of seats
 * changes. The template puts frame, lights, collider and chairs together and fills the lists of
 * seats, hinges, chairs and resting angles by which the other half of the class turns the wheel.
 * Chair and Roof draw what hangs from each hinge.
 */
namespace Mabbo.DayAtTheFair;

// How the wheel is built: five bright spokes, a white rim full of lights, and at each end a chair under a little striped roof.
public partial class FerrisWheel
{
    /// <summary>How high its axle is above the ground.</summary>
    public const float HubHeight = 7.75f;

    /// <summary>
    /// With the axle at 7.75, the lowest hinge is at 7.75 - 3.6 = 4.15, and its seat, 3.55 further
    /// down, at .6 above the ground. Change one of the three and the others must follow.
    /// </summary>
    private const float radius = 3.6f;
    /// <summary>From the hinge down to the cushion.</summary>
    private const float drop = 3.55f;
    /// <summary>From the hinge up to the roof: Daddy wears his hair high.</summary>
    private const float headroom = .3f;
    private const float chairsAhead = 1.15f;
    /// <summary>
    /// Seven steps from spoke to spoke make 35 places; the five at the spokes are left out, and 30
    /// bulbs remain.
    /// </summary>
    private const int seats = 5, bulbsBetweenSeats = 6;

    private static readonly uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Pink, Palette.Sky];

    private static readonly Model frame = new("Wheel", kit =>
    {
        kit.Paint(Palette.White, .6f, glow: .18f).At(0, 0, 0).Hoop(Outline.Circle(radius, 60), .21f, 10).Paint(Palette.Butter, .6f).Hoop(Outline.Circle(radius * .48f, 40), .13f, 8);
        for (int i = 0; i < seats; i++)
        {
            var end = new Vector3(SpokeOf(i) * radius, 0);
            kit.Paint(colours[i], .6f).At(0, 0, 0).Tube([Vector3.Zero, end], .17f, 10);
            // The axle on which the chair hangs.
            kit.Paint(Palette.White, .6f).Tube([end, end + Vector3.UnitZ * chairsAhead], .13f, 8);
        }
    });

    // None where a spoke ends.
    private static readonly Vector3[] bulbs = [.. Enumerable.Range(0, seats * (bulbsBetweenSeats + 1)).Where(i => i % (bulbsBetweenSeats + 1) != 0)
        .Select(i => new Vector3(SpokeOf(i / (bulbsBetweenSeats + 1f)) * radius, .2f))];

    /// <summary>What the wheel hangs on; its place is that of the axle.</summary>
    public static readonly Model Stand = new("Stand of the wheel", kit =>
    {
        foreach (int side in new[] { -1, 1 })
        {
            // Measured from the axle: .1 - 7.75 puts the foot just above the ground if the stand
            // is placed at HubHeight.
            Vector3 foot = new(side * 3.2f, .1f - HubHeight, -1);
            kit.Paint(side < 0 ? Palette.Navy : Palette.Lavender).At(0, 0, 0).Tube([new(0, 0, -.6f), foot], .28f, 12).Paint(Palette.White).At(foot).Ball(.62f, .34f, .62f, 5);
        }
        kit.Paint(Palette.White, .6f).At(0, 0, 0).Tube([new(0, 0, -.7f), new(0, 0, -.1f)], .5f, 16);
    });

    /// <summary>
    /// Awake hangs its handlers on the seats and chairs listed here, so both lists must be filled
    /// before it runs.
    /// </summary>
    public static readonly Template<FerrisWheel> Template = new("Ferris wheel", (wheel, parts) =>
    {
        parts.Add(frame);
        parts.Add(FerrisWheelLights.On(wheel, bulbs));
        parts.With<ConvexCollider>(disc =>
            (disc.points, disc.IsTrigger) = ([.. Outline.Circle(radius + .2f, 12).SelectMany(p => new[] { new Vector3(p, -.2f), new Vector3(p, .2f) })], true));
        var chairs = new FerrisWheelSeatTouchable[seats];
        for (int i = 0; i < seats; i++)
        {
            var hinge = parts.Spot("Hinge", new(SpokeOf(i) * radius, chairsAhead));
            // A joint of its own below the hinge: the wheel turns the hinge to keep the chair
            // upright, and the swing overwrites its own rotation. On one joint they would undo
            // each other. Seat and chair both hang below it, so a rider swings along.
            var swing = hinge.Add("Swing").Add<FerrisWheelSwing>();
            swing.ferrisWheel = wheel;
            var seat = parts.Add<AttachPoint>($"Seat {i + 1}", new(0, -drop, .1f), under: swing);
            (seat.shouldTriggerSit, seat.snapDistance) = (true, .085f);
            wheel.seatHinges.Add(hinge);
            wheel.seatAttachPoints.Add(seat);
            chairs[i] = parts.Add(Chair(i + 1, colours[i], colours[(i + 2) % seats]), under: swing);
        }
        wheel.additionalDragComponents = chairs;
        // Six angles for five seats: 0, 72, 144, 216, 288 and 360. Without the last, a wheel at
        // 350 would glide back to 288 instead of on to 360.
        wheel.preferredZRotations = [.. Enumerable.Range(0, seats + 1).Select(i => i * 360f / seats)];
    });

    /// <summary>
    /// The quarter taken off makes spoke 0 point straight down, so a seat hangs lowest at each
    /// multiple of 72 degrees. Fractions lie between two spokes.
    /// </summary>
    private static Vector2 SpokeOf(float i) => Outline.Angle(MathF.Tau * (i / seats - .25f));

    private static Template<FerrisWheelSeatTouchable> Chair(int number, uint colour, uint cushion) => new($"Chair {number}", (chair, parts) =>
    {
        parts.Add(Model.Shared("Chair of the wheel", (colour, cushion), kit =>
        {
            kit.Group(0, headroom, 0, 0, () => Roof(kit, colour));
            kit.Paint(Palette.White, .6f, glow: .22f).At(0, 0, 0);
            foreach (int side in new[] { -1, 1 }) kit.Tube([new(side * .98f, headroom - .1f, -.55f), new(side * .98f, -drop, -.55f)], .085f, 8);
            kit.Paint(colour, .6f).At(0, -drop + .55f, -.62f).Extrude(Outline.RoundRect(2.2f, 1.5f, .55f, 5), .24f, .1f, 3);
            kit.At(0, -drop - .24f, .05f).Box(2.25f, .34f, 1.5f, .16f, 4);
            kit.Paint(cushion, .3f).At(0, -drop - .05f, .08f).Box(1.8f, .18f, 1.2f, .09f, 3);
        }));
        parts.TouchBox(new(0, -drop / 2, -.1f), new(2.2f, drop + .8f, 1));
    });

    private static void Roof(ModelKit kit, uint colour)
    {
        const int panels = 10;
        // Adding 1 keeps the number positive, so that the remainder is 0 or 1. The half centres a
        // panel on its angle, and the extra .001 keeps points right on a border on one side
        // despite rounding. The number of panels must be even, or two alike would meet at the
        // back.
        kit.Dye = p => (int)MathF.Floor((MathF.Atan2(p.X, p.Z) / MathF.Tau + 1) * panels + .501f) % 2 == 0 ? colour : Palette.White;
        kit.Paint(colour, .6f).At(0, 0, 0).Lathe(panels * 6, new(1.30f, -.04f), new(1.34f, .03f), new(1.22f, .16f), new(.80f, .42f), new(.3f, .58f), new(0, .62f));
        // Chair goes on drawing with the same kit, and its posts and cushion are not striped.
        kit.Dye = null;
        for (int i = 0; i < panels; i++)
        {
            var way = Outline.Angle(MathF.PI / 2 - i * MathF.Tau / panels) * 1.24f;
            kit.Paint(i % 2 == 0 ? colour : Palette.White, .6f).At(way.X, -.03f, way.Y, yaw: i * 360f / panels).Ball(.40f, .22f, .09f, 3);
        }
        kit.Paint(Palette.Sunflower, .6f).At(0, .68f, 0).Ball(.17f, 4);
    }
}
