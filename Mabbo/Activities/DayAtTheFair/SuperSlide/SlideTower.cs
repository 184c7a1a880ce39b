namespace Mabbo.DayAtTheFair;

/// <summary>
/// The tower of the great slide: striped like a stick of rock, with a door, two windows one above the other and a roofed platform. The slide winds
/// around it down to the lawn. Places count from the middle of its foot.
/// </summary>
internal static class SlideTower
{
    public const float RADIUS = 2.5f, TOP = 12.6f, DOOR = 4.1f, WINDOW = 2.3f, HATCH = 1.1f;
    public static readonly float[] WindowSills = [6.15f, 9.75f];

    private const float slideRadius = 3.95f, slideTop = 12.35f, fall = 4.3f, turns = 2.5f, runOut = 6.2f, halfWidth = 1.05f, rim = .5f;
    private const float spiral = turns * MathF.Tau * slideRadius;
    private const int staves = 20, openStaves = 3;
    private const float roofHeight = 4.9f;

    /// <summary>From the upper end of the slide to the lower one.</summary>
    public const float SLIDE_LENGTH = spiral + runOut;

    /// <summary>
    /// The middle of the slide, so far from its upper end: from the left around the back, twice more around, and at last straight towards the viewer.
    /// </summary>
    public static Vector3 OnSlide(float way)
    {
        float turn = Math.Clamp(way / spiral, 0, 1) * turns, beyond = MathF.Max(0, way - spiral), bend = beyond / runOut * beyond / runOut;
        var (sin, cos) = MathF.SinCos((.75f - turn) * MathF.Tau);
        return new(slideRadius * sin - .3f * bend, slideTop - fall * (turn + beyond / (MathF.Tau * slideRadius)) + .1f * bend, -slideRadius * cos - beyond);
    }

    /// <summary>Points of the slide from one part of its length to another.</summary>
    public static Vector3[] Slide(float from, float to) =>
        ModelKit.Path((int)MathF.Ceiling((to - from) * SLIDE_LENGTH / 1.2f), t => OnSlide((from + (to - from) * t) * SLIDE_LENGTH) + new Vector3(0, .06f, 0));

    public static readonly Model Tower = new("Slide tower", kit =>
    {
        for (int i = 0; i < staves; i++)
        {
            // Broad stripes, one of them in the middle of the front.
            int fromFront = Math.Abs(i < staves / 2 + 1 ? i - 1 : i - 1 - staves);
            uint paint = (fromFront + 2) / 2 % 2 == 1 ? Palette.Coral : Palette.White;
            bool isOpen = i < openStaves;
            float yaw = (i - openStaves / 2) * 360f / staves;
            // Nobody walks around it. On the left it goes on a little, for its shadow.
            if (yaw is > 100 and < 230) continue;
            if (!isOpen) Stave(kit, paint, yaw, 0, TOP - .3f);
            else
            {
                float low = DOOR;
                foreach (float sill in WindowSills)
                {
                    Stave(kit, paint, yaw, low, sill);
                    low = sill + WINDOW;
                }
                // Without a shadow, like the floor above it: it would end on the forehead of whoever looks out.
                kit.AsDetail();
                Stave(kit, paint, yaw, low, TOP - .3f);
                kit.AsDetail(false);
            }
        }
        // Warm light inside, and stairs along the back wall, where they hide nobody's face.
        for (int i = 6; i < staves - 3; i++) kit.Paint(i % 2 == 0 ? 0xFFD68Cu : 0xFFDFA0u, .2f, .72f).At(Around((i - 1) * 360f / staves, RADIUS - .3f, TOP / 2)).Box(.82f, TOP - .8f, .1f, .03f);
        for (int i = 0; i < 44; i++)
            if (i * 24 % 360 is > 100 and < 260) kit.Paint(i % 2 == 0 ? Palette.Tangerine : Palette.Coral, .4f, .45f).At(Around(i * 24, RADIUS - .6f, .1f + i * .26f)).Box(.95f, .46f, .55f, .07f);
        kit.AsDetail().Paint(Palette.Sunflower);
        Frame(kit, -.3f, DOOR);
        foreach (float sill in WindowSills) Frame(kit, sill, sill + WINDOW);

        // The stairs end in a round hatch.
        kit.Paint(Palette.Sunflower).At(0, TOP - .2f, 0).Lathe(36, Outline.Fillet([new(HATCH, -.2f), new(3, -.2f), new(3, .2f), new(HATCH, .2f), new(HATCH, -.2f)], .14f, 3, closed: false));
        kit.Paint(Palette.Wood, .4f).At(0, TOP, 0).Lathe(36, new(2.7f, -.02f), new(2.7f, .02f), new(HATCH, .02f)).AsDetail(false);
        kit.Paint(Palette.Sunflower).At(0, TOP + .03f, 0).Tube(ModelKit.Ring(HATCH, HATCH, 0, 36), .08f, 8, 0);
        // Behind everybody's place: in front, a post would run down through a face.
        kit.Paint(Palette.White);
        foreach (float yaw in new[] { 128f, -128 }) kit.At(Around(yaw, 2.75f, TOP + roofHeight / 2)).Drum(.17f, roofHeight, .05f, 10);
        // The handrail leaves a gap where the slide begins.
        kit.Paint(Palette.Teal).At(0, 0, 0).Tube(ModelKit.Path(36, t => OnRing(-52 + 284 * t, 2.85f, TOP + .75f)), .1f, 8);
        for (int i = 0; i <= 14; i++) kit.Paint(Palette.White).At(OnRing(-52 + 284 * i / 14f, 2.85f, TOP + .37f)).Drum(.06f, .75f, .02f, 6);

        // Without a shadow: whoever stands under the roof is in the sun.
        kit.AsDetail().At(0, TOP + roofHeight, 0);
        Vector2[] edge = [new(3.55f, -.1f), new(3.7f, 0), new(2.9f, .95f)];
        kit.Paint(Palette.Coral).Lathe(36, edge).Paint(Palette.White).Lathe(36, new(2.9f, .95f), new(2.0f, 1.8f)).Paint(Palette.Coral).Lathe(32, new(2.0f, 1.8f), new(1.05f, 2.55f))
            .Paint(Palette.White).Lathe(24, new(1.05f, 2.55f), new(.0f, 3.15f)).Paint(0xFFE2C0, .2f).Lathe(36, new(0, -.05f), new(3.55f, -.1f));
        kit.Paint(Palette.Sunflower).At(0, TOP + roofHeight + 3.2f, 0).Ball(.38f, 6);
        for (int i = 0; i < 18; i++) kit.Paint(i % 2 == 0 ? Palette.Sunflower : Palette.Teal).At(OnRing(i * 20, 3.6f, TOP + roofHeight - .12f)).Ball(.3f, .34f, .3f, 4);
        kit.AsDetail(false);
    });

    /// <summary>A shiny gutter with a round rim on both sides. It begins like the end of a bathtub.</summary>
    public static readonly Model SlideTrack = new("Slide", kit =>
    {
        const float cell = .42f, thickness = .14f;
        void Sheet(float roll, float y) => kit.At(0, 0, 0).Deform(Bend, () => kit.At(0, y, 0, roll: roll).Sheet(halfWidth * 2, SLIDE_LENGTH, cell))
            .Deform(Round, () => kit.At(0, y, 0, roll: roll).Sheet(halfWidth * 2, halfWidth, cell / 3));
        kit.Paint(Palette.Sunflower, .8f);
        Sheet(0, 0);
        kit.Paint(Palette.Tangerine, .5f);
        Sheet(180, -thickness);
        kit.Paint(Palette.Teal, .6f);
        foreach (int side in new[] { -1, 1 })
            kit.At(0, 0, 0).Tube(ModelKit.Path(150, t => Bend(new(side * halfWidth, -thickness / 2, (t - .5f) * SLIDE_LENGTH))), .15f, 8);
        kit.Tube(ModelKit.Path(16, t => Round(new((t * 2 - 1) * halfWidth, -thickness / 2, -halfWidth / 2))), .15f, 8);
    });

    /// <summary>From a level strip, its far side the middle, to half a bowl before the upper end of the gutter.</summary>
    private static Vector3 Round(Vector3 p)
    {
        float way = halfWidth / 2 - p.Z, across = way / halfWidth;
        var (sin, cos) = MathF.SinCos(p.X / halfWidth * MathF.PI / 2);
        return OnSlide(0) + new Vector3(way * sin, p.Y + rim * across * across * across * across, -way * cos);
    }

    /// <summary>From a straight level strip to the spiral gutter.</summary>
    private static Vector3 Bend(Vector3 p)
    {
        const float step = .05f;
        float way = p.Z + SLIDE_LENGTH / 2, across = p.X / halfWidth;
        var ahead = OnSlide(way + step) - OnSlide(way - step);
        var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, ahead with { Y = 0 }));
        return OnSlide(way) + side * p.X + Vector3.UnitY * (p.Y + rim * across * across * across * across);
    }

    private static void Stave(ModelKit kit, uint paint, float yaw, float low, float high) =>
        // Its shady side stays as clear as sweets.
        kit.Paint(paint, .5f, glow: .22f).At(Around(yaw, RADIUS, (low + high) / 2)).Box(MathF.Tau * RADIUS / staves + .06f, high - low, .34f, .07f, 2);

    /// <summary>A round bar around an opening at the front.</summary>
    private static void Frame(ModelKit kit, float low, float high)
    {
        const float width = 360f / staves * openStaves;
        var outline = Outline.RoundRect(width, (high - low) * 10, 5, 4);
        Vector3[] bar = [.. outline.Select(p => OnRing(p.X, RADIUS + .12f, (low + high) / 2 + p.Y / 10))];
        kit.At(0, 0, 0).Tube([.. bar, bar[0]], .17f, 9);
    }

    /// <summary>A place on a ring around the tower; 0 degrees look at the viewer, 90 to the right.</summary>
    public static Vector3 OnRing(float degrees, float radius, float y = 0)
    {
        var (sin, cos) = MathF.SinCos(degrees * Motion.DegreesToRadians);
        return new(radius * sin, y, -radius * cos);
    }

    private static Matrix4x4 Around(float degrees, float radius, float y) => ModelKit.PlaceOf(OnRing(degrees, radius, y), yaw: -degrees);
}
