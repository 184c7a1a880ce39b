namespace Mabbo.CampingAdventure;

/// <summary>A large tent from within: a light cloth at the back, on which shadows fall, and sloping walls on both sides.</summary>
internal static class TentInside
{
    public const float BACK = 5;
    private const float ridge = 11.5f, halfWidth = 13.5f, front = -7;

    private const uint cloth = 0xFFC27A, wall = 0xF0803F, stripe = 0xFFA858, ground = 0x4A5AA0;

    /// <summary>The cloth at the back; what moves on it comes and goes beside its corners.</summary>
    public static readonly Model Cloth = new("Cloth", kit =>
    {
        const float cell = .5f;
        kit.Paint(cloth, .1f).At(0, ridge / 2, BACK, pitch: -90).Sheet(2 * halfWidth, ridge, cell);
    });

    public static readonly Model Walls = new("Tent", kit =>
    {
        float slope = MathF.Atan2(ridge, halfWidth) * Motion.RadiansToDegrees, length = MathF.Sqrt(ridge * ridge + halfWidth * halfWidth);
        // So thick that nothing is seen beyond them on the widest screen.
        const float thickness = 8;
        var outside = thickness / 2 * new Vector2(ridge, halfWidth) / length;
        const int panels = 6;
        float wide = (BACK - front) / panels;
        kit.AsDetail();
        foreach (int side in new[] { -1, 1 })
        {
            for (int i = 0; i < panels; i++)
                kit.Paint(i % 2 == 0 ? wall : stripe, .2f, glow: .16f).At(side * (halfWidth / 2 + outside.X), ridge / 2 + outside.Y, BACK - (i + .5f) * wide, roll: -side * slope).Box(length + 6, thickness, wide - .03f, .05f);
            kit.Paint(Palette.Sunflower, .4f).At(0, 0, 0).Tube([new(side * halfWidth, 0, BACK - .1f), new(0, ridge, BACK - .1f)], .16f, 12);
        }
        kit.Paint(ground, .25f).At(0, 0, -4).Sheet(34, 20, 1);
    });

    /// <summary>A star on a thread, around the point from which it hangs.</summary>
    public static Template<RockingThing> HangingStar(float thread, string sound) => RockingThing.Of(Model.Shared("Hanging star", thread, kit =>
    {
        kit.Paint(Palette.White, .2f).AsDetail().At(0, 0, 0).Tube([Vector3.Zero, new(0, -thread, 0)], .025f, 6, 0).AsDetail(false);
        kit.Paint(0xFFF0BE, .3f, glow: .85f).At(0, -thread - .42f, 0).Extrude(Outline.Star(.5f), .3f, .1f);
    }), sound, lean: 24);

    /// <summary>A fat cushion to sit on.</summary>
    public static Model Cushion(uint colour, uint piping) => Model.Shared("Cushion", (colour, piping), kit =>
    {
        kit.Paint(colour, .25f).At(0, .3f, 0).Drum(1.1f, .6f, .27f, 40, 5);
        kit.Paint(piping, .3f).Tube(ModelKit.Ring(1.1f, 1.1f, 0, 36), .07f, 8, 0);
    });
}
