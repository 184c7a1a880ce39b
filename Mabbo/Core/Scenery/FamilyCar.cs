namespace Mabbo;

/// <summary>The Hobbins' open car: four seats, so that everybody sees and is seen, and an open boot. It looks along +z and stands on its wheels.</summary>
public static class FamilyCar
{
    /// <summary>Where somebody sits, turned by so much from straight ahead towards the car's right side.</summary>
    public readonly record struct Seat(Vector3 Place, float Yaw, bool IsDriver = false);

    public const float LENGTH = 8.3f, WIDTH = 3.6f, WHEEL_RADIUS = .8f;

    private const float side = 1.58f, axle = 2.72f, sill = 1.5f, rim = 1.86f, bootFloor = 1.02f, turned = 48;

    /// <summary>The children sit on the right, the parents higher and on the left, so that no head hides another one from the right.</summary>
    public static readonly IReadOnlyList<Seat> ChildrensSeats = [new(new(.72f, .98f, .45f), turned), new(new(.72f, .98f, -1.75f), turned)];
    public static readonly IReadOnlyList<Seat> ParentsSeats = [new(new(-.78f, 1.38f, 1.6f), 62, IsDriver: true), new(new(-.78f, 1.5f, -.65f), turned)];

    /// <summary>On the floor of the boot.</summary>
    public static readonly Vector3 Boot = new(0, bootFloor, -3.25f);

    public static readonly Model Wheel = new("Car wheel", kit =>
    {
        kit.Paint(Palette.Navy, .4f).At(0, 0, 0, roll: 90).Drum(WHEEL_RADIUS, .52f, .17f, 24, 2);
        foreach (int out_ in new[] { -1, 1 })
        {
            kit.Paint(Palette.White).At(out_ * .2f, 0, 0, roll: 90).Drum(.5f, .16f, .05f, 18);
            kit.Paint(Palette.Sunflower).At(out_ * .28f, 0, 0, roll: 90).Drum(.2f, .12f, .04f, 12);
            for (int i = 0; i < 5; i++) kit.Paint(Palette.Navy, .4f).At(out_ * .28f, .34f * MathF.Cos(i * MathF.Tau / 5), .34f * MathF.Sin(i * MathF.Tau / 5)).Ball(.03f, .07f, .07f, 2);
        }
    });

    /// <summary>All but the wheels.</summary>
    public static Model Body(uint paint = Palette.Sky, uint trim = Palette.White) => Model.Shared("Car", (paint, trim), kit =>
    {
        uint light = Palette.Mix(paint, Palette.White, .3f);
        kit.Paint(Palette.Navy, .3f).At(0, .72f, 0).Box(2.7f, .3f, 7.6f, .1f, 2);

        // Bonnet with studs, lamps, and two eyes that look ahead and at whoever stands on its right.
        kit.Paint(paint).At(0, 1.28f, 3.2f).Box(2.95f, 1.12f, 1.66f, .26f, 3);
        foreach (int x in new[] { -1, 0, 1 }) kit.Stud(x, 1.83f, 2.8f);
        foreach (int x in new[] { -1, 1 })
        {
            Vector3 eye = new(x * .74f, 2.12f, 3.42f), gaze = Vector3.Normalize(new(1, .04f, .02f));
            kit.Paint(trim).At(eye).Ball(.5f, .54f, .5f, 5).Paint(Palette.Navy).At(eye + gaze * .36f).Ball(.22f, .26f, .22f, 4).Paint(Palette.White, .7f, .4f).At(eye + gaze * .55f + new Vector3(0, .1f, 0)).Ball(.07f, 2);
            kit.Paint(paint).At(eye + new Vector3(-.03f, .3f, -.04f)).Ball(.5f, .32f, .5f, 5);
            kit.Paint(Palette.Butter, .7f, .35f).At(x * 1.14f, 1.2f, 4.02f).Ball(.24f, .24f, .12f, 3);
            kit.Paint(Palette.Coral, .6f).At(x * 1.25f, 1.3f, -4.06f).Ball(.19f, .19f, .1f, 3);
        }
        // A smiling grille.
        kit.Paint(trim).At(0, 0, 0).Tube(ModelKit.Curve(new(-.85f, 1.42f, 4.02f), new(0, .86f, 4.1f), new(.85f, 1.42f, 4.02f), 12), .085f, 8);
        foreach (int end in new[] { -1, 1 })
            kit.Paint(Palette.Sunflower).At(0, 0, 0).Tube([new(-1.5f, .72f, end * 3.92f), new(-1.2f, .72f, end * 4.12f), new(1.2f, .72f, end * 4.12f), new(1.5f, .72f, end * 3.92f)], .17f, 10);

        foreach (int x in new[] { -1, 1 })
        {
            Flank(kit, x, paint, light, trim);
            foreach (int z in new[] { -1, 1 }) kit.Paint(Palette.Navy, .3f).At(x * 1.2f, .94f, z * axle).Box(.08f, 1.04f, 2, .03f);
        }

        // The boot: an open box with room for everything.
        kit.Paint(Palette.Butter, .3f).At(0, bootFloor - .08f, -3.2f).Box(2.9f, .16f, 1.6f, .05f);
        // Its sides hide the wheels.
        foreach (int x in new[] { -1, 1 }) kit.At(x * 1.28f, 1.3f, -3.2f).Box(.32f, 1.04f, 1.6f, .05f);
        kit.Paint(paint).At(0, 1.3f, -3.98f).Box(2.95f, 1.12f, .26f, .1f, 2).At(0, 1.36f, -2.42f).Box(2.95f, 1, .2f, .08f, 2);
        kit.Paint(trim).At(0, rim, -3.98f).Box(3.2f, .14f, .34f, .06f, 2);

        kit.Paint(Palette.Butter, .3f).At(0, .88f, .1f).Box(2.9f, .08f, 4.9f, .03f);
        foreach (var seat in ChildrensSeats.Concat(ParentsSeats)) Bench(kit, seat.Place);

        // Windscreen and steering wheel.
        kit.Paint(trim).At(0, 0, 0).Tube([new(-1.5f, 1.7f, 2.72f), new(-1.42f, 2.46f, 2.58f), new(1.42f, 2.46f, 2.58f), new(1.5f, 1.7f, 2.72f)], .085f, 8);
        kit.Group(ModelKit.PlaceOf(new(-.88f, 2.4f, 2.42f), pitch: -62), () => kit.Paint(Palette.Navy, .4f).At(0, 0, 0).Tube(ModelKit.Ring(.4f, .4f, 0, 22), .07f, 8, 0).Paint(Palette.Sunflower).At(0, -.03f, 0).Ball(.13f, .07f, .13f, 3));
    });

    /// <summary>Wheels that turn as the thing rolls, and the body on a place of its own, so that it can bounce.</summary>
    /// <returns>The place of the body.</returns>
    public static Transform Assemble(Parts parts, uint paint = Palette.Sky)
    {
        var body = parts.Spot("Body");
        parts.Add(Body(paint), under: body);
        Transform[] wheels = [.. new[] { -1, 1 }.SelectMany(x => new[] { -1, 1 }.Select(z => parts.Add(Wheel, new(x * 1.5f, WHEEL_RADIUS, z * axle))))];
        parts.With<SpinningWheels>(rolling => (rolling.wheelTransforms, rolling.wheelRadius) = (wheels, WHEEL_RADIUS));
        return body;
    }

    /// <summary>One side in one piece, low in the middle, with an arch over each wheel, a door and a star.</summary>
    private static void Flank(ModelKit kit, int x, uint paint, uint light, uint trim)
    {
        Vector2[] Arch(float z, float radius) =>
            [.. Enumerable.Range(0, 11).Select(i => new Vector2(z, WHEEL_RADIUS - .02f) + radius * Outline.Angle(MathF.PI * (1 - i / 10f)))];
        Vector2[] outline =
        [
            new(-4.1f, .62f), .. Arch(-axle, 1), .. Arch(axle, 1), new(4.05f, .62f),
            .. Outline.Fillet([new(4.05f, .66f), new(4.05f, 1.84f), new(2.5f, 1.9f), new(2.1f, sill), new(-2.1f, sill), new(-2.5f, rim), new(-4.1f, rim),
                new(-4.1f, .66f)], .3f, 3, closed: false)[1..^1],
        ];
        // Outlines lie before the viewer; this one is turned to the side, its right end to the front.
        kit.Group(ModelKit.PlaceOf(new(x * side, 0, 0), yaw: -90), () =>
        {
            kit.Paint(paint).At(0, 0, 0).Extrude(outline, .34f, .1f);
            foreach (int z in new[] { -1, 1 }) kit.Paint(trim).At(0, 0, 0).Tube([.. Arch(z * axle, 1.03f).Select(p => new Vector3(p, -x * .12f))], .11f, 7, 2);
            kit.Paint(light).At(0, 1.02f, -x * .17f).Extrude(Outline.RoundRect(2.4f, .74f, .18f, 4), .1f, .04f);
            kit.Paint(Palette.Sunflower).At(-.2f, 1.0f, -x * .22f).Extrude(Outline.Star(.32f), .1f, .03f, 1);
            kit.Paint(trim).At(.92f, 1.22f, -x * .24f).Box(.3f, .1f, .1f, .04f, 2);
        });
        foreach (int z in new[] { -3, -4 }) kit.Paint(paint).Stud(x * side, rim - .03f, z + .2f, .5f);
    }

    private static void Bench(ModelKit kit, Vector3 place)
    {
        const float foot = .8f;
        kit.Paint(Palette.Coral, .35f).At(place.X, (place.Y + foot) / 2, place.Z).Box(1.4f, place.Y - foot, 1.15f, .08f, 2).At(place.X, place.Y + .28f, place.Z - .62f).Box(1.4f, .95f, .26f, .12f, 2);
    }
}
