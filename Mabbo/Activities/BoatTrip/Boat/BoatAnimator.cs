namespace Mabbo.BoatTrip;

/// <summary>The boat rocks on the swell; the faster it is, the higher it carries its bow and the harder it bounces.</summary>
public sealed class BoatAnimator : Animator
{
    private const int boost = 1;

    private Vector3 place, lean;

    protected override void Awake()
    {
        Repertoire.Add(new Clip("Rocking", 3.4f, loops: true));
        Repertoire.Add(new Clip("Under way", 2.2f, when: "IsDriving", loops: true));
        Repertoire.Add(new Clip("Spurt", 1.8f, on: "Boost"));
        Repertoire.Add(new Clip("Hurrying", .8f, loops: true, layer: boost));
    }

    protected override void Move(Clip clip, int layer, float t, float weight)
    {
        float turn = t * MathF.Tau;
        if (layer == boost)
        {
            place.Y += weight * (.16f + .07f * MathF.Sin(turn));
            lean.X -= weight * (5 + 1.4f * MathF.Cos(turn));
            return;
        }
        (place, lean) = (new(0, .07f * MathF.Sin(turn), 0), new(1.1f * MathF.Cos(turn), 0, .8f * MathF.Sin(turn + 1)));
    }

    protected override void Finish() => (Transform.LocalPosition, Transform.LocalEulerAngles) = (place, lean);
}
