using Mabbo.Composable;

namespace Mabbo.DayAtTheFair;

/// <summary>The big wheel far away over the tents. It turns all day, and a tap gives it a push.</summary>
public sealed class FarWheel : AbstractTappable
{
    private const float hub = 4.4f, radius = 3.3f;
    private const float slow = 9, fast = 150, rolls = 2.4f;

    private static readonly uint[] colours =
        [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Pink, Palette.Sky, Palette.Lavender, Palette.Tangerine, Palette.Berry];

    /// <summary>Before the wheel, where the ground is flat: behind it the legs would end in the hill.</summary>
    private static readonly Model frame = new("Frame of the wheel", kit =>
    {
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Navy).At(0, 0, .85f).Tube([new(side * 2.3f, -.4f, 0), new(0, hub, 0)], .2f, 10);
    });

    private static readonly Model rim = new("Big wheel", kit =>
    {
        kit.Paint(Palette.White).At(0, 0, 0).Tube(ModelKit.Path(48, t => radius * new Vector3(MathF.Cos(t * MathF.Tau), MathF.Sin(t * MathF.Tau), 0)), .15f, 8, 0);
        for (int i = 0; i < colours.Length; i++) kit.Paint(colours[i]).At(0, 0, 0).Tube([default, new(radius * Seat(i), 0)], .09f, 8);
        kit.Paint(Palette.Sunflower, .6f).At(0, 0, 1.1f).Extrude(Outline.Star(.8f), .36f, .12f, 3);
    });

    private static readonly Model[] gondolas = [.. colours.Select(colour => new Model("Gondola", kit => kit
        .Paint(colour).At(0, -.62f, 0).Ball(.56f, .44f, .52f, 5)
        .Paint(Palette.White).At(0, -.14f, 0).Cylinder(.58f, .18f, .07f, 16, 2)
        .Paint(colour).At(0, .04f, 0).Ball(.46f, .24f, .46f, 4)))];

    public static readonly Template<FarWheel> Template = new("Wheel far away", (wheel, parts) =>
    {
        parts.Add(frame);
        wheel.turning = parts.Spot("Hub", new(0, hub, 0));
        parts.Add(rim, under: wheel.turning);
        wheel.seats = [.. gondolas.Select((gondola, i) => parts.Add(gondola, new(radius * Seat(i), .2f), under: wheel.turning))];
        // Their shadows would fall behind the hills, and looking for them there takes time in every picture.
        wheel.turning.CastNoShadow();
        parts.With<SphereCollider>(ball => (ball.Radius, ball.Center, ball.IsTrigger) = (radius, new(0, hub, 0), true));
    });

    public Transform turning;
    public Transform[] seats = [];

    private float speed = slow, turn;
    private Routine? rolling;

    protected override void HandleTap()
    {
        Sounds.Play(SFX.daf_ferriswheel_start, Transform);
        StartRoutine(ref rolling, Utils.DoActionForDuration(rolls, t => speed = Motion.Lerp(fast, slow, Easing.Sinusoidal.Out(t)), () => speed = slow));
    }

    protected override void Update()
    {
        turn += speed * Time.StepSeconds;
        turning.LocalEulerAngles = new(0, 0, turn);
        // Who sits in it stays upright.
        foreach (var seat in seats) seat.LocalEulerAngles = new(0, 0, -turn);
    }

    private static Vector2 Seat(int i) => Outline.Angle(i * MathF.Tau / colours.Length);
}
