namespace Mabbo.Scratch;

/// <summary>A merry-go-round that spins on after the finger has left it, and a car whose wheels roll.</summary>
public sealed class WheelsExhibit : Exhibit
{
    private static readonly uint[] ducks = [Palette.Sunflower, Palette.Pink, Palette.Sky, Palette.Tangerine];

    private static readonly Model fair = new("Fairground", kit => kit.Paint(0x7CCB72, .2f).Lawn(40, 26, (x, z) => z < 9).Hills(0x67BC6B, 0x55AE62).Patch(-3.4f, .8f, 4.6f, 3, Palette.Sand));

    private static readonly Model merryGoRound = new("Merry-go-round", kit =>
    {
        kit.Paint(Palette.Cream).At(0, .25f, 0).Drum(3, .4f, .12f, 40).Paint(Palette.Coral).At(0, .5f, 0).Drum(.5f, .3f, .1f, 24);
        kit.Paint(Palette.White).At(0, 2.3f, 0).Drum(.2f, 3.8f, .05f, 18);
        for (int i = 0; i < 4; i++)
        {
            var way = Outline.Angle(i * MathF.PI / 2) * 2.1f;
            kit.Paint(Palette.Sunflower).At(way.X, 2.3f, way.Y).Drum(.07f, 3.7f, .03f, 12);
            kit.Add(Toys.Duck(ducks[i]), way.X, 1.1f, way.Y, yaw: -i * 90, scale: .9f);
        }
        for (int i = 0; i < 12; i++)
        {
            float from = i * MathF.Tau / 12, to = (i + 1) * MathF.Tau / 12;
            Vector2 a = Outline.Angle(from) * 3.1f, b = Outline.Angle(to) * 3.1f;
            kit.Paint(i % 2 == 0 ? Palette.Coral : Palette.White).At(0, 4.1f, 0).Tube([new(a.X * .98f, .1f, a.Y * .98f), new((a.X + b.X) / 2, .12f, (a.Y + b.Y) / 2)], .28f, 8);
        }
        kit.Paint(Palette.Coral).At(0, 4.1f, 0).Lathe(40, new(3.1f, 0), new(3.0f, .16f), new(1.6f, .75f), new(.3f, 1.5f), new(0, 1.55f)).Paint(Palette.Sunflower).At(0, 5.8f, 0).Ball(.3f);
    });

    private static readonly Model carBody = new("Car", kit => kit
        .Paint(Palette.Teal).At(0, .95f, 0).Box(1.7f, .7f, 3.4f, .3f, 3).Paint(Palette.Sky).At(0, 1.6f, -.2f).Box(1.45f, .8f, 1.7f, .32f, 3)
        .Paint(Palette.Butter, .6f, .4f).At(.5f, 1, 1.66f).Ball(.2f, .2f, .1f, 3).At(-.5f, 1, 1.66f).Ball(.2f, .2f, .1f, 3));

    private static readonly Model wheel = new("Wheel", kit =>
    {
        kit.Paint(0x4A4560).At(0, 0, 0, roll: 90).Drum(.46f, .36f, .1f, 24).Paint(Palette.Cream).At(0, 0, 0, roll: 90).Drum(.26f, .4f, .05f, 20);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Coral).At(side * .2f, .15f, 0).Ball(.06f, 2);
    });

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.8f, -17), lookAt: new(0, 2.6f, 0));
        set.Place(fair);
        set.Place(merryGoRound.As<RotatingTouchable>(), new(-3.4f, 0, .8f));
        set.Place(new Template<BaseDraggable>("Car", (car, parts) =>
        {
            parts.Add(carBody);
            var wheels = parts.With<SpinningWheels>();
            wheels.wheelTransforms = [.. new[] { -1, 1 }.SelectMany(side => new[] { -1.05f, 1.05f }.Select(z => parts.Add(wheel, new(side * .85f, .46f, z))))];
            (car.draggingPlane, car.dragRotation, car.shouldReturnToOrigin) = (new(0, 0, -2.6f), new(0, 90, 0), false);
        }), new(4, 0, -2.6f), yaw: 90);
    }
}
