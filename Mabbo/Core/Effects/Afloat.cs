namespace Mabbo.Effects;

/// <summary>Rides on small waves, with all that sits in it, and is mirrored in the water.</summary>
public sealed class Afloat : Component
{
    private const float height = .05f, tilt = 1.6f;

    public float mirrorWidth;

    private Vector3 rest, turned;

    protected override void Awake()
    {
        (rest, turned) = (Transform.LocalPosition, Transform.LocalEulerAngles);
        Get<MeshRenderer>()?.MirrorWidth = mirrorWidth;
    }

    protected override void Update()
    {
        float wave = Time.Now * 1.4f + rest.X;
        Transform.LocalPosition = rest + new Vector3(0, height * MathF.Sin(wave), 0);
        Transform.LocalEulerAngles = turned + new Vector3(tilt * MathF.Sin(wave * .7f), 0, tilt * MathF.Sin(wave * .9f + 1));
    }
}
