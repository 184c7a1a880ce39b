namespace Mabbo.BoatTrip;

/// <summary>
/// Rows of long waves, as on the stage of a toy theatre: each crest runs through the whole picture and has foam on its peaks. They rise
/// and sink in their own time, and they run past a boat that sails.
/// </summary>
public class RollingSea : TextureScroller
{
    public const float HORIZON = 40;

    /// <summary>From peak to peak; after three of them a row repeats itself.</summary>
    private const float wave = 3.6f, piece = 3 * wave;
    private const float period = 4.2f, halfDepth = 1.35f, foamy = .6f;

    /// <summary>As much as the widest picture shows there, and the way that a row runs before it begins anew.</summary>
    private static float WidthAt(float z) => piece + 1.4f * (z + 22);

    /// <summary>Low in front, so that nothing is hidden.</summary>
    private static Model Row(float z, float height, uint water, uint crest) => Model.Shared("Waves", (z, height, water, crest), kit =>
    {
        // The farther away, the longer are its pieces.
        float width = WidthAt(z), stretch = 1.25f + .035f * (z + 7);
        kit.Paint(water, .6f).Dye = p => Palette.Mix(water, crest, (p.Y / height - .25f) * .85f);
        kit.At(0, 0, 0).Deform(p =>
        {
            // Fine cells at the crest. The front is hollow and steep, the back long and round.
            float across = MathF.Abs(p.Z), rise = 1 - across;
            rise = p.Z < 0 ? MathF.Pow(rise, 2.2f) : rise * rise * (3 - 2 * rise);
            return new(p.X - .3f * rise * Peak(p.X), height * Peak(p.X) * rise - .05f, Line(p.X) + MathF.Sign(p.Z) * MathF.Pow(across, 1.4f) * halfDepth);
        }, () => kit.At(Matrix4x4.CreateScale(stretch, 1, 1)).Sheet(width / stretch, 2, .34f));
        kit.Dye = null;
        kit.Paint(0xFBFFFF, .35f).At(0, 0, 0);
        float step = .25f * stretch;
        for (float x = -width / 2; x < width / 2; x += step)
        {
            if (Peak(x) < foamy) continue;
            float from = x - step, to = x;
            while (Peak(to) > foamy) to += step;
            Foam(kit, height, from, to, (int)MathF.Round((to - from) / step));
            x = to;
        }
    });

    /// <summary>On one peak: its ends are under water.</summary>
    private static void Foam(ModelKit kit, float height, float from, float to, int steps) => kit.Tube(ModelKit.Path(steps, t =>
    {
        float x = float.Lerp(from, to, t), peak = Peak(x);
        return new(x - .3f * peak, height * peak - .07f - .5f * MathF.Max(0, foamy - peak), Line(x) - .05f);
    }), t => .01f + .45f * height * MathF.Max(0, Peak(float.Lerp(from, to, t)) - foamy), 5, 1);

    /// <summary>How high the crest is at a place, up to 1.</summary>
    private static float Peak(float x)
    {
        float turn = x * MathF.Tau / piece, along = .5f + .5f * MathF.Cos(3 * turn + .5f * MathF.Sin(turn));
        return (.42f + .58f * MathF.Pow(along, 1.5f)) * (.86f + .14f * MathF.Cos(turn + 1));
    }

    /// <summary>No crest is straight.</summary>
    private static float Line(float x) => .22f * MathF.Sin(x * 2 * MathF.Tau / piece + 1) + .12f * MathF.Sin(x * 3 * MathF.Tau / piece);

    /// <summary>For water that lies from <paramref name="near"/> to the horizon; the waves take on its colours.</summary>
    /// <param name="rows">Where each row is, and how high.</param>
    public static Template<RollingSea> Of(float near, uint shallow, uint deep, uint crest, params (float Z, float Height)[] rows) =>
        new("Rolling sea", (sea, parts) =>
        {
            sea.rows = [.. rows.Select(row =>
                parts.Add(Row(row.Z, row.Height, Palette.Mix(shallow, deep, (HORIZON - row.Z) / ((HORIZON - near) * .6f)), crest), new(0, 0, row.Z)))];
            // They are so flat that nobody would see their shadows.
            foreach (var row in sea.rows) row.Get<MeshRenderer>()!.CastsShadow = false;
        });

    public Transform[] rows = [];

    private float way;

    protected override void Awake() { }

    protected override void Update()
    {
        way = Motion.Repeat(way + scrollSpeed.X * wave * Time.StepSeconds, piece);
        for (int i = 0; i < rows.Length; i++)
        {
            float turn = Time.Now * MathF.Tau / period + i * 2.1f;
            float shift = Motion.Repeat(.3f * MathF.Sin(turn) + i * .37f * piece - way, piece) - piece / 2;
            rows[i].LocalPosition = new(shift, .07f * MathF.Cos(turn), rows[i].LocalPosition.Z);
        }
    }
}
