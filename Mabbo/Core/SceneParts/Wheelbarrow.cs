namespace Mabbo;

/// <summary>
/// What a wheelbarrow looks like, around the middle between its handles and along +z: for somebody's <see cref="Tottle.FigureBody.Handlebar"/>. Its tub
/// is wider at the top, and rocks by itself around the wheel.
/// </summary>
public static class Wheelbarrow
{
    /// <summary>How high the handles are above the ground, for grown-ups and for children.</summary>
    public const float HANDLES = 1.45f, CHILDS_HANDLES = .95f;

    private const float wheelRadius = .62f, length = 3.5f;

    private static Model Tub(uint paint, uint trim) => Model.Shared("Wheelbarrow", (paint, trim), kit =>
    {
        // From its floor at .7 to its rim at 1.35 above the ground.
        kit.Paint(paint).At(0, 0, 0).Deform(p => new(p.X * (1 + .34f * (p.Y + .75f)), p.Y, 2.05f + (p.Z - 2.05f) * (1 + .20f * (p.Y + .75f))), () =>
        {
            kit.At(0, -.75f, 2.05f).Box(1.5f, .16f, 2.9f, .07f, 2);
            foreach (int side in new[] { -1, 1 }) kit.At(side * .75f, -.44f, 2.05f).Box(.16f, .72f, 2.9f, .07f, 2).At(0, -.44f, 2.05f + side * 1.4f).Box(1.5f, .72f, .16f, .07f, 2);
        });
        Vector3[] rim = [.. Outline.RoundRect(1.98f, 3.28f, .2f, 4).Select(p => new Vector3(p.X, -.08f, 2.05f + p.Y))];
        kit.Paint(trim).At(0, 0, 0).Tube([.. rim, rim[0]], .09f, 8);
        var axle = Axle();
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Wood, .4f).At(0, 0, 0).Tube([new(side * .34f, 0, -.25f), new(side * .38f, -.10f, .5f), new(side * .46f, -.80f, 1.2f), new(side * .42f, -.92f, 2.6f), new(side * .26f, axle.Y, axle.Z)], .085f, 9);
            kit.Paint(Palette.Sunflower).At(0, 0, 0).Tube([new(side * .34f, 0, -.34f), new(side * .36f, -.04f, .14f)], .12f, 10);
            kit.Paint(Palette.Wood, .4f).At(0, 0, 0).Tube([new(side * .46f, -.86f, 1.3f), new(side * .56f, .09f - HANDLES, 1.12f)], .085f, 9);
        }
    });

    private static readonly Model wheel = new("Barrow wheel", kit =>
    {
        kit.Paint(Palette.Navy, .4f).At(0, 0, 0, roll: 90).Drum(wheelRadius, .34f, .13f, 28, 3);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Sunflower).At(side * .12f, 0, 0, roll: 90).Drum(.40f, .14f, .05f, 24);
            for (int i = 0; i < 5; i++) kit.Paint(Palette.White).At(ModelKit.PlaceOf(new(side * .20f, .22f * MathF.Cos(i * MathF.Tau / 5), .22f * MathF.Sin(i * MathF.Tau / 5)))).Ball(.05f, .08f, .08f, 3);
        }
    });

    /// <summary>The middle of the wheel.</summary>
    public static Vector3 Axle(float handles = HANDLES) => new(0, (wheelRadius - HANDLES) * handles / HANDLES, length);

    /// <summary>All that is seen of it, and its tub, which hangs at the axle.</summary>
    /// <param name="handles">A lower barrow is as wide and as long.</param>
    public static (Transform Group, Transform Tub) Barrow(this Parts parts, float handles = HANDLES, uint paint = Palette.Coral, uint trim = Palette.Salmon)
    {
        float low = handles / HANDLES;
        var axle = Axle(handles);
        var group = parts.Spot("Barrow");
        var rocking = parts.Spot("Tub", axle, under: group);
        parts.Add(Tub(paint, trim), -axle, under: rocking).LocalScale = new(1, low, 1);
        var turning = parts.Add(wheel, axle, scale: low, under: group);
        parts.With<SpinningWheels>(wheels => (wheels.wheelTransforms, wheels.wheelRadius) = ([turning], wheelRadius * low));
        return (group, rocking);
    }
}
