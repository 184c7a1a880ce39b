/*
 * Follows the wheel's turning with a damped spring, whose angle it writes to its own joint below
 * the hinge.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>A chair lags a little behind its wheel, and swings until it hangs still.</summary>
public sealed class FerrisWheelSwing : Component
{
    private const float lag = .045f, most = 16, stiffness = 34, friction = 2.6f;

    public FerrisWheel ferrisWheel;

    private float angle, speed, lastTurn;

    protected override void Start() => lastTurn = ferrisWheel.Transform.LocalEulerAngles.Z;

    protected override void Update()
    {
        // The difference is taken around the circle, so passing 360 makes no jump. At 100 degrees
        // a second the chair aims for 4.5 degrees, and never for more than 16.
        float turn = ferrisWheel.Transform.LocalEulerAngles.Z, wanted = Math.Clamp(Motion.DeltaAngle(lastTurn, turn) / Time.StepSeconds * lag, -most, most);
        lastTurn = turn;
        if (wanted == 0 && MathF.Abs(angle) + MathF.Abs(speed) < .05f) return;
        speed += ((wanted - angle) * stiffness - speed * friction) * Time.StepSeconds;
        angle += speed * Time.StepSeconds;
        Transform.LocalRotation = Motion.Euler(0, 0, angle);
    }
}
