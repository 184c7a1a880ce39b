namespace Mabbo.GetReadyForTheDay;

/// <summary>Sparkles and swings on its nail whenever it is tapped.</summary>
public class BathroomMirror : AbstractTappable
{
    public ParticleSystem sparklesParticleSystem;

    protected override void HandleTap()
    {
        sparklesParticleSystem.Stop();
        Sounds.Stop(SFX.rfd_sparkles_clean_01);
        sparklesParticleSystem.Play();
        this.Rock(lean: 14);
        this.PlayFlat(SFX.rfd_sparkles_clean_01);
    }
}
