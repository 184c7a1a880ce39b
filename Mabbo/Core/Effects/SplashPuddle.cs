using Mabbo.Audio;
using Mabbo.Composable;

namespace Mabbo.Effects;

/// <summary>Water that splashes wherever something of the chosen layers enters it.</summary>
public class SplashPuddle : Component
{
    /// <summary>Its middle.</summary>
    public Transform group;
    public ParticleSystem splashParticles;
    public AudioPlayer splashAudioPlayer;
    /// <summary>On the volume of the water.</summary>
    public ColliderEvents colliderEvents;
    /// <summary>The layers that splash.</summary>
    public int triggerMask = Layers.All;

    protected override void OnEnable() => colliderEvents.OnTriggerEnterEvent += HandleEntered;
    protected override void OnDisable() => colliderEvents.OnTriggerEnterEvent -= HandleEntered;

    private void HandleEntered(Collider other)
    {
        if ((triggerMask & 1 << other.Transform.Layer) != 0) Splash(other.Transform.Position);
    }

    public void Splash() => Splash(group.Position);

    public void Splash(Vector3 splashPosition)
    {
        splashParticles.Transform.Position = splashPosition;
        splashParticles.Play();
        splashAudioPlayer.PlayAudio3D();
    }
}
