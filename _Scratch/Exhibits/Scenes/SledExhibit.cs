/*
 * Builds a sled run across a tilted snowfield. Two vectors govern it: rise is the height gained
 * per unit of x and z, and along is the direction of the run. The slope model and the mood both
 * take rise, On uses it to set things on the surface, and Across measures the distance from the
 * run's middle line to colour the tracks. The start platform has its own height, and the figures
 * on it use that instead of On.
 */
namespace Mabbo.Scratch;

/// <summary>A sled run on a snowy slope.</summary>
public sealed class SledExhibit : Exhibit
{
    /// <summary>The run goes to the viewer's right and forwards.</summary>
    private const float run = 118, start = 2.2f;
    /// <summary>
    /// At 118 degrees along is about (.88, -.47), a unit vector pointing right and towards the
    /// camera.
    /// </summary>
    private static readonly Vector2 rise = new(-.17f, .14f), along = new(MathF.Sin(run * Motion.DegreesToRadians), MathF.Cos(run * Motion.DegreesToRadians));

    private static readonly Model slope = new("Slope", kit => kit.Uphill(rise.X, rise.Y, () =>
    {
        // The weight favours snow in the middle and beyond 2.55 from it. It is below 0 between
        // about .48 and 2.22 on either side, which leaves two bluish tracks.
        kit.Paint(Palette.Snow, .25f).Dye = p => Palette.Mix(0xCFE0F8, Palette.Snow, MathF.Abs(MathF.Abs(Across(p.X, p.Z)) - 1.35f) * 3 - 2.6f);
        kit.At(0, 0, 0).Sheet(46, 32, .25f);
        // Ends the colouring, so that the tubes below take plain snow.
        kit.Dye = null;
        // A thin ridge runs down the middle and a thicker bank on either side, 2.8 away.
        foreach (var (across, radius, high) in new[] { (0f, .20f, 0f), (-2.8f, .40f, .05f), (2.8f, .40f, .05f) })
            kit.Paint(Palette.Snow, .3f).At(0, 0, 0)
                .Tube(ModelKit.Path(30, t => new(along.X * (30 * t - 15) + along.Y * across, high, -1.7f + along.Y * (30 * t - 15) - along.X * across)), radius, 12);
    }));

    public override Mood Mood => Moods.Snow with { Slope = rise };

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6, -18), lookAt: new(0, 2, 0));
        set.Place(slope);
        set.Place(new Model("Start", kit =>
        {
            kit.Group(-4, -2.8f, -2.5f, 0, () => kit.Wall(8, 2, 5, (_, _) => false, (x, row) => (x + row) % 4 == 0 ? Palette.Sky : Palette.Ice));
            kit.Paint(Palette.Snow, .3f).Brick(-4, -.4f, -2.5f, 8, 5, .4f);
        }), new(-7, start, 3.5f));
        // Both lie along the slope; the sled has just taken off.
        set.Place(Toys.Ramp(1.9f, 2.8f, 1.1f), On(-3.0f, -1.5f)).LocalEulerAngles = new(12, run, 6);
        var sled = set.Place(Toys.Sled(), On(.7f, -3.6f) + new Vector3(0, 1.15f, 0));
        // Must be set before ToWorld below, which works from the sled's present pose. The spray is
        // a child of the sled, but Zindle is only placed by world position and would not follow a
        // later move.
        sled.LocalEulerAngles = new(-2, run, 6);
        set.Place(SceneEffects.SnowSpray, new(0, .2f, -1.4f), under: sled);
        set.Extra(Hobbins.Zindle.InWool(Palette.Berry, Palette.White), sled.ToWorld(new(0, .5f, -.35f)), run + 34, "Sitting-Cheering", "IsSitting");
        // The platform's top lies at start, so feet go one stud higher.
        const float onStuds = start + Bricks.StudHeight;
        set.Extra(Hobbins.Tobble.InWool(Palette.Sky, Palette.White), new(-4.0f, onStuds, 2.8f), 164, "Cheering");
        set.Extra(Hobbins.Mummy.InWool(Palette.Lavender, Palette.White), new(-6.3f, onStuds, 4.0f), 160, "Waving");
        set.Extra(Hobbins.Daddy.InWool(Palette.Coral, Palette.Butter), new(-9.0f, onStuds, 3.6f), 156, "Cheering");
        set.Place(Buildings.Flag(), On(6.9f, -1.0f));
        set.Place(Buildings.Flag(), On(-6.6f, -2.6f));
        set.Place(Toys.Snowman, On(5.2f, 4.0f), yaw: 194);
        foreach (var (x, z, size) in new[] { (9.2f, 4.6f, 1.15f), (.4f, 7.2f, 1f), (3.1f, 7.8f, .8f), (8.6f, 9.0f, .9f) })
        {
            set.Place(Grove, On(x, z));
            // The .5 is the thickness of the Grove plate, so the fir stands on it.
            set.Place(Plants.Fir(snow: true), On(x, z) + new Vector3(0, .5f, 0), scale: size);
        }
    }

    private static Model Grove => Model.Shared("Grove", 0, kit => kit.Plate(4, 4, Palette.Snow, .5f));

    /// <summary>
    /// Height on the slope at a point: On(5.2, 4.0) gives -.884 + .56 = -.324.
    /// </summary>
    private static Vector3 On(float x, float z) => new(x, x * rise.X + z * rise.Y, z);

    /// <summary>
    /// Undoes the offset used for the tubes: a point built with across 2.8 gives 2.8 back, wherever
    /// it lies along the run. The 1.7 here must match the -1.7 there.
    /// </summary>
    private static float Across(float x, float z) => (-z - 1.7f) * along.X + x * along.Y;
}
