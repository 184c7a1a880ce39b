using Mabbo.Audio;

namespace Mabbo.Effects;

/// <summary>Flowers on top of one another: a tap sets them whirling, the upper ones faster and longer.</summary>
public class FlowerStackSpinning : AbstractTappable
{
    /// <summary>From the bottom up.</summary>
    public List<Transform> flowerStack = [];
    public AudioPlayer spinOneshot;

    /// <summary>Grows with each tap: older spins end.</summary>
    private int rotationRoutineID;

    protected override void HandleTap()
    {
        spinOneshot.PlayAudio3D();
        rotationRoutineID++;
        for (int i = 0; i < flowerStack.Count; i++) StartRoutine(Spin(flowerStack[i], 16 + 5 * i, -(440 + 240 * i)));
    }

    private IEnumerator Spin(Transform flower, float duration, float speed)
    {
        int generation = rotationRoutineID;
        for (float time = 0; time <= duration && generation == rotationRoutineID; time += Time.StepSeconds)
        {
            flower.LocalRotation *= Motion.Euler(0, speed * Time.StepSeconds, 0);
            speed *= 1 - Easing.Quadratic.Out(time / duration);
            yield return Wait.NextStep;
        }
    }
}
