using R3;

namespace Mabbo.GardenTreehouse;

/// <summary>Crumbs of mud at a finger that wipes, and the squeak of wet glass.</summary>
public class MuddyPuddleFingerMud : Component
{
    private static readonly Model crumb = new("Crumb", kit => kit.Paint(Palette.Mud, .8f).At(0, 0, 0).Ball(.5f, 2));

    // They fly right before the lens, so they are tiny.
    private static readonly Template<ParticleSystem> crumbs = new("Crumbs", (system, _) =>
    {
        (system.Mesh, system.PlaysAtOnce, system.RateOverTime) = (crumb.Mesh, false, 0);
        system.Size = (.014f, .038f);
        system.Speed = (.2f, .6f);
        system.Angle = 70;
        system.Gravity = 2.2f;
        system.Lifetime = (.5f, .8f);
    });

    /// <summary>Drops that go on falling from the finger for a while.</summary>
    public static readonly Template<ParticleSystem> Drips = new("Drips", (system, _) =>
    {
        (system.Mesh, system.RateOverTime) = (crumb.Mesh, 7);
        system.Size = (.012f, .026f);
        system.Speed = (.05f, .2f);
        system.Angle = 180;
        system.Gravity = 1.8f;
        system.Lifetime = (.5f, .7f);
    });

    public static readonly Template<MuddyPuddleFingerMud> Template =
        new("Finger mud", (mud, parts) => (mud.particles, mud.particlesRate) = (parts.Add(crumbs), 45));

    private const string wipeLoop = SFX.emb_muddy_screenwipe_loop;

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
        // A finger that halts for a moment does not begin anew.
        if (!Sounds.KeepPlaying(wipeLoop)) Sounds.Play(wipeLoop, Transform);
    }

    private void StopWipeLoop()
    {
        Sounds.FadeOut(wipeLoop, .5f, Transform);
    }
}
