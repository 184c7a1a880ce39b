namespace Mabbo.Props;

/// <summary>How things that pour move.</summary>
public static class PouringWords
{
    private const float wobbleDuration = .54f, hopHeight = .38f, tilt = 6, swelling = .05f;

    /// <summary>To and fro around a lean, in degrees; time counts in swings.</summary>
    public static Quaternion Rocking(float time, float reach = 5, float lean = -3) => Motion.Euler(reach * MathF.Sin(time * MathF.Tau) + lean, 0, 0);

    /// <summary>A hop and a wobble that say: take me.</summary>
    public static IEnumerator Invite(BaseProp prop)
    {
        var thing = prop.Transform;
        var (position, rotation, scale, home) = (thing.LocalPosition, thing.LocalEulerAngles, thing.LocalScale, prop.AttachPoint);
        float side = Dice.Value >= .5f ? 1 : -1;
        try
        {
            yield return Utils.DoActionForDuration(wobbleDuration, t =>
            {
                thing.LocalPosition = position + new Vector3(0, hopHeight * MathF.Sin(MathF.PI * t * t), 0);
                thing.LocalEulerAngles = rotation + new Vector3(tilt * side * MathF.Sin(3 * MathF.PI * Easing.Sinusoidal.InOut(t)), 0, 0);
                thing.LocalScale = scale + new Vector3(swelling * MathF.Sin(MathF.PI * t));
            });
        }
        finally
        {
            // A finger may cut it short: then only its size is given back.
            thing.LocalScale = scale;
            if (!prop.IsDragging && prop.AttachPoint == home) (thing.LocalPosition, thing.LocalEulerAngles) = (position, rotation);
        }
    }
}
