namespace Mabbo.ShoppingTrip;

/// <summary>The supermarket's trolley: a basket of round bars on four red wheels. It points along +z; its place is the middle of its handle.</summary>
public static class Trolley
{
    /// <summary>How high its handle, the floor and the rim of its basket are above the ground.</summary>
    public const float HANDLE = 1.45f, FLOOR = .82f, RIM = 1.72f;
    public const float WHEEL_RADIUS = .3f;
    /// <summary>The basket: its middle before the handle, and its size.</summary>
    public const float MIDDLE = 1.75f, LENGTH = 2.3f, WIDTH = 1.5f;

    private const float thick = .065f, narrower = .16f, tilt = 7;

    public static readonly Model Look = new("Trolley", kit => kit.Group(0, -HANDLE, 0, 0, () =>
    {
        kit.Paint(Palette.Sunflower, .6f).At(0, FLOOR, MIDDLE).Box(WIDTH - 2 * narrower + .1f, .1f, LENGTH - 2 * narrower + .1f, .045f, 2);
        Hoop(FLOOR + .04f, narrower, Palette.Teal, thick * 1.15f);
        Hoop(RIM, 0, Palette.Teal, thick * 1.5f);
        kit.Paint(Palette.Teal);
        foreach (int side in new[] { -1, 1 })
        {
            for (int i = 0; i < 5; i++) Bar(side * .5f, (i - 2) / 4.6f);
            for (int i = 0; i < 3; i++) Bar((i - 1) / 3f, side * .5f);
            // From the frame up to the handle.
            kit.Paint(Palette.Sunflower).At(0, 0, 0).Tube([new(side * .56f, RIM - .1f, MIDDLE - LENGTH / 2 + .06f), new(side * .56f, HANDLE + .28f, .16f), new(side * .52f, HANDLE, 0)], .075f, 8, 2)
                .Paint(Palette.Coral).At(side * .56f, RIM, MIDDLE - LENGTH / 2).Ball(.13f, 3).Paint(Palette.Teal);
            foreach (int end in new[] { -1, 1 }) kit.Paint(Palette.White, .5f).At(side * .52f, .56f, MIDDLE + end * .8f).Box(.15f, .56f, .15f, .05f, 2).Paint(Palette.Teal);
        }
        kit.Paint(Palette.Sunflower).At(0, 0, 0).Tube([new(-.62f, HANDLE, 0), new(.62f, HANDLE, 0)], .1f, 10, 3);

        void Bar(float x, float z) => kit.At(0, 0, 0).Tube([new(x * (WIDTH - 2 * narrower), FLOOR, MIDDLE + z * (LENGTH - 2 * narrower)), new(x * WIDTH, RIM, MIDDLE + z * LENGTH)], thick, 6, 1);

        void Hoop(float y, float within, uint colour, float thickness)
        {
            Vector3[] rim = [.. Outline.RoundRect(WIDTH - 2 * within, LENGTH - 2 * within, .16f, 3).Select(p => new Vector3(p.X, y, MIDDLE + p.Y))];
            kit.Paint(colour).At(0, 0, 0).Tube([.. rim, rim[0]], thickness, 8);
        }
    }));

    public static readonly Model Wheel = new("Trolley wheel", kit =>
    {
        kit.Paint(Palette.Coral, .6f).At(0, 0, 0, roll: 90).Drum(WHEEL_RADIUS, .2f, .08f, 20, 2).AsDetail();
        foreach (int side in new[] { -1, 1 })
            for (int i = 0; i < 3; i++) kit.Paint(Palette.White, .5f).At(side * .1f, .15f * MathF.Cos(i * 2.094f), .15f * MathF.Sin(i * 2.094f)).Ball(.025f, .05f, .05f, 2);
    });

    /// <summary>Where its wheels turn.</summary>
    public static IEnumerable<Vector3> Axles =>
        from side in new[] { -1, 1 } from end in new[] { -1, 1 } select new Vector3(side * .52f, WHEEL_RADIUS - HANDLE, MIDDLE + end * .8f);

    /// <summary>Its answer to a tap.</summary>
    public static void Rattle(this Transform trolley)
    {
        Sounds.Play(SFX.sho_trolley_wiggle, trolley);
        trolley.BlendPunchRotation(new(tilt, 0, 0), seconds: .6f, vibrato: 5);
    }

    /// <summary>The whole trolley, with wheels that can turn.</summary>
    /// <returns>Its wheels.</returns>
    public static Transform[] Furnish(Parts parts, Transform under)
    {
        parts.Add(Look, under: under);
        return [.. Axles.Select(axle => parts.Add(Wheel, axle, under: under))];
    }
}
