/*
 * Adds a splash and a sound to the tap handling it inherits, which runs before both.
 */
namespace Mabbo.BoatTrip;

/// <summary>Still has some water in it.</summary>
public class SetSailPropBucket : SetSailProp
{
    public ParticleSystem tapSplashParticleSystem;

    protected override void HandleTap()
    {
        base.HandleTap();
        tapSplashParticleSystem.Play();
        Sounds.Play(SFX.bot_bucket_ontap, Transform);
    }
}
