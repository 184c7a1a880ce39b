/*
 * Makes a bunch of balloons from a list of colours and keeps it swaying about the point where the
 * strings meet the ground. Update sets the angle anew from the clock and adds push, which a tap
 * fills for a short while and then returns to 0.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>Balloons that are tied to the ground and sway in the wind. At a tap they bump into each other.</summary>
public sealed class BalloonBunch : AbstractTappable
{
    private const float stringLength = 2.2f, sway = 3, bounceTime = 1.1f, bounce = 14;

    /// <param name="colours">One balloon of each; the first one is the highest.</param>
    public static Template<BalloonBunch> Of(params uint[] colours) => new("Bunch of balloons", (bunch, parts) =>
    {
        bunch.bunch = parts.Spot("Strings");
        parts.Add(Look(colours), under: bunch.bunch);
        parts.With<SphereCollider>(ball => (ball.Radius, ball.Center, ball.IsTrigger) = (1.2f, new(0, stringLength + .8f, 0), true));
    });

    public Transform bunch;

    private float push;
    private Routine? bouncing;

    protected override void HandleTap()
    {
        Sounds.Play(SFX.rem_balloon_on_tap, Transform);
        // Two and a half swings that die away: a tenth of the way through, push is 14 * 1 * .9 =
        // 12.6 degrees. The end action sets it to exactly 0, so no lean stays behind.
        StartRoutine(ref bouncing, Utils.DoActionForDuration(bounceTime, t => push = bounce * MathF.Sin(5 * MathF.PI * t) * (1 - t), () => push = 0));
    }

    /// <summary>
    /// The place along x shifts the phase, so bunches side by side don't sway in step.
    /// </summary>
    protected override void Update() =>
        bunch.LocalEulerAngles = new(sway * .5f * MathF.Sin(Time.Now * .9f + Transform.Position.X), 0,
            push + sway * MathF.Sin(Time.Now * 1.2f + Transform.Position.X));

    private static Model Look(uint[] colours) => new("Balloons", kit =>
    {
        for (int i = 0; i < colours.Length; i++)
        {
            // The first balloon stays in the middle and the others share the circle: of four,
            // three stand 120 degrees apart. Max keeps a single balloon from dividing 0 by 0,
            // which would spoil its position.
            float turn = i * MathF.Tau / MathF.Max(1, colours.Length - 1), out_ = i == 0 ? 0 : .72f;
            Vector3 knot = new(out_ * MathF.Cos(turn), stringLength + (i == 0 ? .62f : .12f * MathF.Sin(i * 2)), out_ * MathF.Sin(turn));
            kit.Paint(Palette.White).At(0, 0, 0).Tube(ModelKit.Curve(default, new(knot.X * .2f, stringLength * .6f, knot.Z * .2f), knot, 5), .022f, 4, 0);
            kit.Paint(colours[i], .8f).At(knot + new Vector3(0, .66f, 0)).Ball(.56f, .66f, .56f, 6).At(knot).Ball(.08f, .06f, .08f, 2);
        }
    });
}
