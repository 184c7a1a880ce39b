namespace Mabbo.Effects;

/// <summary>The top of a house: its chimney puffs as soon as a finger touches the roof, and more when that was a tap.</summary>
public class TappableChimney : AbstractTappable
{
    /// <param name="mouth">Where the smoke comes out.</param>
    /// <param name="roof">What can be touched, around the middle of the house.</param>
    public static Template<TappableChimney> Of(Vector3 mouth, Bounds roof) => new("Roof", (chimney, parts) =>
    {
        float ridge = roof.Middle.X;
        parts.With<ConvexCollider>(gable => gable.points = [.. new[] { roof.Least.Z, roof.Most.Z }
            .SelectMany(z => new Vector3[] { new(roof.Least.X, roof.Least.Y, z), new(roof.Most.X, roof.Least.Y, z), new(ridge, roof.Most.Y, z) })]);
        parts.SolidBox(mouth - Vector3.UnitY * chimneyHeight / 2, new(chimneyWidth, chimneyHeight, chimneyWidth));
        chimney.smoke = parts.Add(SceneEffects.Smoke(0xF4F0FF), mouth);
        chimney.smoke.PlaysAtOnce = false;
        chimney.smoke.Angle = 24;
        chimney.smoke.Speed = (1.2f, 2);
        chimney.smoke.Lifetime = (1.4f, 2);
    });

    private const int puffs = 4;
    private const float chimneyWidth = 1, chimneyHeight = 1.8f;

    public ParticleSystem smoke;

    protected override bool GivesWay => false;

    public void Puff() => smoke.Emit(1);

    protected override void HandleTouchBegin(Finger finger) => Puff();

    protected override void HandleTap()
    {
        smoke.Emit(puffs);
        Sounds.Play(SFX.emb_cloud_puff, Transform);
    }
}
