using R3;

namespace Mabbo.GardenTreehouse;

/// <summary>Crumbs of mud at a finger that wipes, and the squeak of wet glass.</summary>
public class MuddyPuddleFingerMud : Component
{
    private const string wipeLoop = "sfx_emb_muddy_screenwipe_loop";

    public ParticleSystem particles;
    /// <summary>Crumbs for each unit of the way.</summary>
    public float particlesRate = 8;

    private IDisposable? listening;

    protected override void Awake() => listening = Scene1SceneController.SceneChangeObservable.Subscribe(state =>
    {
        if (state != SceneChangeState.Out) return;
        HideParticles();
        StopEmitting();
    });

    protected override void OnDestroy()
    {
        listening?.Dispose();
        StopWipeLoop();
    }

    public void StartEmitting() => particles.Play();
    public void StopEmitting() => particles.Stop();

    public void ShowParticles()
    {
        StartWipeLoop();
        particles.RateOverDistance = particlesRate;
    }

    public void HideParticles()
    {
        StopWipeLoop();
        particles.RateOverDistance = 0;
    }

    private void StartWipeLoop()
    {
        if (!Sounds.IsPlaying(wipeLoop)) Sounds.Play(wipeLoop, Transform);
    }

    private void StopWipeLoop()
    {
        if (Sounds.IsPlaying(wipeLoop)) Sounds.Stop(wipeLoop, Transform);
    }
}
