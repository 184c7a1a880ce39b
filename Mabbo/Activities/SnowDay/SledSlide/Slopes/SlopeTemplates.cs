/*
 * Describes how the pieces of the hill are built: the list All for the run, the level ground, and
 * the last slope with its great jump. Furnish lays what they share, such as ground, firs, snow to
 * tap and two lanes, and then a filler adds obstacles under the body. The whole piece is pitched,
 * so positions here are measured along the slanting snow, with z downhill and y away from its
 * surface. Fillers that plant upright things need the same pitch as their piece.
 */
using Mabbo.Paths;

namespace Mabbo.SnowDay;

/// <summary>The pieces from which each run is put together.</summary>
internal static class SlopeTemplates
{
    private const float gentle = 15, steep = 22, length = 12;
    /// <summary>A ramp lies on the snow between the lanes.</summary>
    private const float rampHeight = .13f;

    /// <summary>
    /// These must stay above All. Static fields are set in the order written, and All hands the
    /// arrays over while it is being made; further down they would still be null.
    /// </summary>
    private static readonly (float, float, float)[] grove = [(-7.5f, 3, 1.1f), (-12.5f, 8.5f, .9f), (6, 9, 1)],
        clearing = [(-9, 8.5f, 1.2f), (-15, 2, 1), (8, 2.5f, 1.2f)], loneTree = [(-8, 6, 1), (5.5f, 5, .9f)];

    private static readonly Model heap = new("Heap of snow", kit => kit.Paint(Palette.Snow, .3f).At(0, 0, 0).Ball(1.15f, .95f, .95f, 6).At(.7f, 0, .2f).Ball(.62f, .55f, .6f, 5).At(-.7f, 0, -.1f).Ball(.66f, .5f, .6f, 5));

    public static readonly IReadOnlyList<ITemplate<AbstractSledAndSlideSlope>> All =
    [
        Plain(SlopeTypes.Basic, gentle, grove),
        Plain(SlopeTypes.Basic_Steep, steep, loneTree),
        Of<SledAndSlideSlope_Basic>(SlopeTypes.Ice, gentle, clearing, Ice),
        Of<SledAndSlideSlope_Tunnel>(SlopeTypes.Tunnel, gentle, grove, Tunnel),
        Of<SledAndSlideSlope_Basic>(SlopeTypes.Rail, gentle, clearing, Rails),
        Of<SledAndSlideSlope_Basic>(SlopeTypes.SnowMound, gentle, grove, SnowMounds),
        Of<SledAndSlideSlope_Basic>(SlopeTypes.Ramp_Small, gentle, grove, (_, parts, under) =>
        {
            // The two ramps are staggered, and at 2.3 wide each keeps to its own lane of 2.8.
            Ramp(parts, under, SledAndSlideRamp.SlopeTypes.Small, -SnowyHill.Lane, 6, 2.3f, .6f, 1.5f);
            Ramp(parts, under, SledAndSlideRamp.SlopeTypes.Small, SnowyHill.Lane, 8, 2.3f, .6f, 1.5f);
            HillSights.Penguins(parts, under, gentle, 10);
        }),
        Of<SledAndSlideSlope_Basic>(SlopeTypes.Ramp_Medium, gentle, clearing, (_, parts, under) =>
        {
            // Centred and 5 wide, it reaches from -2.5 to 2.5, so it lies across both lanes.
            Ramp(parts, under, SledAndSlideRamp.SlopeTypes.Medium, 0, 6.5f, 5, .8f, 2.1f);
            HillSights.Penguins(parts, under, gentle, 10);
        }),
        Of<SledAndSlideSlope_Basic>(SlopeTypes.Ramp_Large, gentle, grove,
            (_, parts, under) => Ramp(parts, under, SledAndSlideRamp.SlopeTypes.Large, 0, 6.5f, 5, 1.1f, 3)),
        Of<SledAndSlideSlope_Basic>(SlopeTypes.Flag, gentle, clearing, (_, parts, under) => Flags(parts, under, gentle)),
        Of<SledAndSlideSlope_Basic>(SlopeTypes.Flag_Steep, steep, loneTree, (_, parts, under) => Flags(parts, under, steep)),
    ];

    /// <summary>Where everybody waits. The set adds the places.</summary>
    public static Template<SledAndSlideSlope_Flat> Level(float length, params (float, float, float)[] firs) =>
        new("Level ground", (slope, parts) => Furnish(slope, parts, SlopeTypes.None, 0, length, SnowyHill.Level(length), firs));

    /// <summary>Ends in a jump that leads over all the rest of it.</summary>
    public static readonly Template<SledAndSlideSlope_FinalSlope> Last = new("Last slope", (slope, parts) =>
    {
        const float end = 24, start = 6;
        Furnish(slope, parts, SlopeTypes.None, gentle, end, SnowyHill.Slope(end), [(-8, 4, 1.1f), (-12, 13, 1), (-8.5f, 20, .9f), (9, 3, 1), (6, 15.5f, 1.1f)]);
        parts.Add(Toys.Ramp(5.4f, 5, 2, Palette.Sky), new(0, rampHeight, start + 2.5f), under: slope.body);
        // The ground beyond is level.
        var (sin, cos) = MathF.SinCos(gentle * Motion.DegreesToRadians);
        // Turns a way on level ground into the tilted measure of this piece, where level snow
        // seems to rise. Beyond(1.5f) gives y = .39 and z = 25.45.
        Vector3 Beyond(float way) => new(0, way * sin, end + way * cos);
        slope.jumpingPath = parts.Add<WayPath>("Great jump");
        // Heights count from the falling snow: 7.8 at z = 17 is only about 3.1 above the top of
        // the piece in true height.
        slope.jumpingPath.LeadThrough(new(0, 0, start), new(0, 1.9f, start + 5), new(0, 7.8f, start + 11), new(0, 6.4f, start + 17), Beyond(1.5f));
        var mound = parts.Add<SledAndSlideSnowMoundFinalSlope>("Great heap of snow", new(0, 0, 3), under: slope.body);
        var own = new Parts(mound);
        mound.visual = own.Add(heap, scale: 1.5f);
        mound.snowBurst = own.Add(SnowEffects.Burst, new(0, .6f, 0));
        Area(mound, new(5, 2, 1.6f));
        // Needed before the slope wakes, for Awake hides the heap at once; Clear later draws
        // whether it shows.
        slope.snowMound = mound;
    });

    private static Template<SledAndSlideSlope_Basic> Plain(SlopeTypes type, float pitch, (float, float, float)[] firs) =>
        Of<SledAndSlideSlope_Basic>(type, pitch, firs, (_, _, _) => { });

    private static Template<T> Of<T>(SlopeTypes type, float pitch, (float, float, float)[] firs, Action<T, Parts, Transform> fill)
        where T : AbstractSledAndSlideSlope, new() => new($"Slope {type}", (slope, parts) =>
    {
        // Comes first because it sets slope.body, which the filler gets as its parent.
        Furnish(slope, parts, type, pitch, length, SnowyHill.Slope(length), firs);
        fill(slope, parts, slope.body);
    });

    private static void Furnish(AbstractSledAndSlideSlope slope, Parts parts, SlopeTypes type, float pitch, float length, Model ground,
        (float, float, float)[] firs)
    {
        // Tilts all that hangs on the piece, so End needs only the length. At 15 degrees, a length
        // of 12 leads 11.6 forward and 3.1 down.
        parts.Thing.LocalEulerAngles = new(pitch, 0, 0);
        slope.slopeType = type;
        (slope.startPoint, slope.endPoint, slope.body) = (parts.Spot("Start"), parts.Spot("End", new(0, 0, length)), parts.Spot("Body"));
        // Its own walls would shade some pieces and not the others.
        ground.Mesh.IsShaded = true;
        parts.Add(ground, under: slope.body).Get<MeshRenderer>()!.CastsShadow = false;
        SnowyHill.Plant(parts, slope.body, pitch, firs);
        var snow = parts.Spot("Snow", under: slope.body);
        // SnowTappable casts its ray against this layer alone. A touch on a lane thus passes
        // through the lane's box and finds the snow below, where the puff belongs.
        snow.Layer = Layers.Named("Ground");
        // Centred half its thickness down, so that its top is level with the snow at y = 0.
        snow.Add<BoxCollider>(box => (box.Center, box.Size) = (new(0, -.5f, length / 2), new(40, 1, length)));
        snow.Add<SnowTappable>();
        // A positive x, the side nearer to the viewer, is the left lane; obstacles placed by side
        // follow the same rule.
        slope.leftLane = Lane("Left lane", SnowyHill.Lane);
        slope.rightLane = Lane("Right lane", -SnowyHill.Lane);

        SledAndSlideLaneTappable Lane(string name, float x)
        {
            var lane = parts.Add<SledAndSlideLaneTappable>(name, new(x, 0, 0), under: slope.body);
            // Each box is 2.8 wide around x = 1.4 or -1.4, so the two meet in the middle without
            // overlapping.
            lane.Transform.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, 0, length / 2), new(2 * SnowyHill.Lane, .2f, length), true));
            lane.path = lane.Transform.Add<WayPath>(path => path.LeadThrough(Vector3.Zero, new(0, 0, length)));
            return lane;
        }
    }

    /// <summary>
    /// Adds a trigger that stands on the thing's origin: with a height of 2 its centre lies at 1
    /// and it reaches from 0 to 2.
    /// </summary>
    private static void Area(Component thing, Vector3 size) =>
        thing.Transform.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, size.Y / 2, 0), size, true));

    private static readonly Model frozenPuddle = new("Ice", kit => kit.Paint(Palette.Ice, .95f).At(0, 0, 0).Slab(Outline.Blob(2.2f, 2.5f, .05f), .07f, .03f));

    private static void Ice(SledAndSlideSlope_Basic slope, Parts parts, Transform under)
    {
        HillSights.Igloo(parts, under, gentle, 3.1f);
        var patch = parts.Add<SledAndSlideIcePatch>("Ice patch", new(0, 0, 7), under: under);
        new Parts(patch).Add(frozenPuddle);
        Area(patch, new(5, 1, 3));
    }

    private static readonly Model arches = new("Arches of ice", kit =>
    {
        for (int i = 0; i < 4; i++)
            kit.Paint(i % 2 == 0 ? Palette.Ice : Palette.Snow, .5f).At(0, 0, 4.6f + i * 1.8f).Tube(ModelKit.Path(14, t => new(-3.3f * MathF.Cos(t * MathF.PI), 4.7f * MathF.Sin(t * MathF.PI), 0)), .32f, 10);
    });

    private static void Tunnel(SledAndSlideSlope_Tunnel slope, Parts parts, Transform under)
    {
        parts.Add(arches, under: under);
        // Sits on the slope itself, whose trigger handlers tell the sled. It spans z from 4.6 to
        // 10, exactly from the first arch to the last.
        slope.Transform.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, 1.5f, 7.3f), new(5.8f, 3, 5.4f), true));
        Area(parts.Add<SledAndSlideTunnelObstacle>("In the tunnel", new(0, 0, 5), under: under), new(5.8f, 2, .6f));
    }

    private static readonly Model bars = new("Bars", kit =>
    {
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Berry).At(0, 0, 0).Tube([new(side * .52f, -.1f, -.6f), new(side * .52f, .75f, .3f), new(side * .52f, .85f, 1), new(side * .52f, .85f, 6.4f), new(side * .52f, .6f, 7)], .12f, 10);
            foreach (float z in new[] { 1f, 3.7f, 6.2f }) kit.Paint(Palette.White).At(side * .52f, 0, z).Cylinder(.09f, .8f, .03f, 8);
        }
    });

    private static void Rails(SledAndSlideSlope_Basic slope, Parts parts, Transform under)
    {
        foreach (int side in new[] { -1, 1 })
        {
            var rails = parts.Add<SledAndSlideRails>("Rails", new(side * SnowyHill.Lane, 0, 4.5f), under: under);
            new Parts(rails).Add(bars);
            // Only the front end is a trigger, z from 4.1 to 4.9 on the slope, though the bars run
            // on to 11.5.
            Area(rails, new(1.6f, 1, .8f));
        }
    }

    private static void SnowMounds(SledAndSlideSlope_Basic slope, Parts parts, Transform under)
    {
        HillSights.Snowmen(parts, under, gentle, 8.5f);
        foreach (int side in new[] { -1, 1 })
        {
            // The left heap lies at z = 9 and the right one at 5, so the other lane is free beside
            // each.
            var mound = parts.Add<SledAndSlideSnowMound>("Heap of snow", new(side * SnowyHill.Lane, 0, 7 + side * 2), under: under);
            var own = new Parts(mound);
            mound.visual = own.Add(heap);
            mound.snowBurst = own.Add(SnowEffects.Burst, new(0, .5f, 0));
            Area(mound, new(2, 1.4f, 1.2f));
        }
    }

    /// <summary>
    /// The type here is the ramp's own enum, not the SlopeTypes of the pieces. Width, height and
    /// force are given apart from it, so a new size needs all of them chosen together.
    /// </summary>
    private static void Ramp(Parts parts, Transform under, SledAndSlideRamp.SlopeTypes type, float x, float z, float width, float height, float force)
    {
        var ramp = parts.Add<SledAndSlideRamp>($"{type} ramp", new(x, rampHeight, z), under: under);
        (ramp.slopeType, ramp.jumpForce, ramp.slopeAngle) = (type, force, 28);
        var own = new Parts(ramp);
        own.Add(Toys.Ramp(width, 3, height, type == SledAndSlideRamp.SlopeTypes.Large ? Palette.Sky : Palette.Ice));
        ramp.jumpParticle = own.Add(SnowEffects.Burst, new(0, height, 1.5f));
        Area(ramp, new(width, 1.4f, 1.4f));
    }

    private static void Flags(Parts parts, Transform under, float pitch)
    {
        var gate = parts.Add<SledAndSlideFlagObstacle>("Gate of flags", new(0, 0, 7), under: under);
        // Fills the gap between the poles, which stand at 2.9 on either side.
        Area(gate, new(5.6f, 2, 1));
        var own = new Parts(gate);
        foreach (int side in new[] { -1, 1 })
        {
            var pole = own.Spot("Pole", new(side * SnowyHill.Track, .2f, 0));
            // Takes back the tilt of the piece, so the pole is upright; flag and confetti hang
            // under it and follow.
            pole.LocalEulerAngles = new(-pitch, 0, 0);
            var flag = own.Add(Buildings.Flag(side > 0 ? Palette.Coral : Palette.Sunflower, 3.2f), yaw: -SledSlideSet.HEADING, under: pole);
            var confetti = own.Add(Confetti, new(0, 3, 0), under: pole);
            gate.flags.Add(new(flag, confetti));
        }
    }

    private static readonly Template<ParticleSystem> Confetti = new("Confetti of a flag", (confetti, parts) =>
    {
        // The common confetti is set up first, since the lines below overwrite parts of it: it
        // waits to be played, and with no steady rate only the burst remains.
        SceneEffects.Confetti.Begin(confetti, parts);
        confetti.PlaysAtOnce = false;
        confetti.Loops = false;
        confetti.Duration = .2f;
        confetti.RateOverTime = 0;
        confetti.Bursts = [(0, 22)];
    });
}
