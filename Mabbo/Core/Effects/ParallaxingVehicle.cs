/*
 * Turns the pace of a drag or a tap boost into the Velocity that ParallaxingController reads on
 * its Update, and lets it fade towards 0 in between.
 */
namespace Mabbo.Effects;

/// <summary>A vehicle behind which the land speeds up.</summary>
public class ParallaxingVehicle : DraggableVehicle
{
    private const float boostTime = 1.8f, margin = 1;

    public float parallaxingMultiplier = 40;

    protected float velocity;

    public float Velocity => velocity * parallaxingMultiplier;

    protected override void HandleDragUpdate(Finger finger)
    {
        base.HandleDragUpdate(finger);
        // A negative speed counts as 0. At .1, Velocity is .1 * 40 = 4 and the controller reaches
        // .6 + 4 = 4.6 before it eases; from about .19 on, its default limit of 8 holds.
        velocity = Math.Clamp(speed, 0, 1);
    }

    protected override void Update() => velocity = Motion.Lerp(velocity, 0, Time.StepSeconds);

    protected override IEnumerator BoostRoutine()
    {
        var (start, turn) = (Transform.Position, Transform.Rotation);
        float time = Math.Clamp(velocity, 0, 1);
        return Boost(boostTime, t =>
        {
            Transform.SetPlace(Within(start + new Vector3(tapAnimationCurve.At(t), 0, 0), margin), TowardsIdle(turn, Easing.Quadratic.Out(t)));
            speed = Easing.Sinusoidal.In(tapAnimationCurve.At(time));
            velocity = parallaxingMultiplier * Math.Clamp(speed, 0, 1);
            time += Time.StepSeconds;
        });
    }
}
