/*
 * Shows and hides a rain cloud, with a puff and a sound both times, and lets it bob in between.
 * Start notes the resting place and hides the cloud, so it must have run before ShowCloud.
 * ShowCloud and HideCloud are the way in; a single endless tween does the bobbing.
 */
namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Comes with a puff, bobs while it rains, and goes with a puff.</summary>
public class GrowOffCloud : Component
{
    public static readonly Template<GrowOffCloud> Template = new("Rain cloud", (cloud, parts) =>
    {
        cloud.groupTransform = parts.Add(Toys.RainCloud, yaw: 180);
        cloud.puffParticleSystem = parts.Add(SceneEffects.Smoke(0xDCE3F4, 1.2f), new(0, 0, -.6f));
        // The puff is added beside the cloud's picture and not under it, so it can still be seen
        // when HideCloud switches the picture off.
        var puff = cloud.puffParticleSystem;
        puff.PlaysAtOnce = false;
        puff.Loops = false;
        puff.RateOverTime = 0;
        puff.Bursts = [(0, 9)];
        puff.Duration = .2f;
        puff.Angle = 180;
        puff.Speed = (1.6f, 3);
        puff.Lifetime = (.5f, .8f);
        puff.Drag = 2;
    });

    private const float height = .2f, seconds = 1;

    public ParticleSystem puffParticleSystem;
    /// <summary>What is seen of it.</summary>
    public Transform groupTransform;
    public bool startFloatUpwards = true;

    /// <summary>
    /// A local position, in spite of its name: the resting place from which each bobbing starts.
    /// </summary>
    private Vector3 startTransform;
    private Tween? floatingSequence;

    protected override void Start()
    {
        startTransform = Transform.LocalPosition;
        groupTransform.Active = false;
    }

    public void ShowCloud()
    {
        Sounds.Play(SFX.emb_cloud_puff, Transform);
        // StopFloating leaves the cloud at whatever height it had reached, so it is put back here
        // before it bobs again.
        Transform.LocalPosition = startTransform;
        groupTransform.Active = true;
        puffParticleSystem.Play();
        StartFloating();
    }

    public void HideCloud()
    {
        Sounds.Play(SFX.emb_cloud_puff, Transform);
        groupTransform.Active = false;
        puffParticleSystem.Play();
        StopFloating();
    }

    public void StopFloating() => floatingSequence?.Kill();

    private void StartFloating()
    {
        // Ends an earlier bobbing first; otherwise a second ShowCloud would leave two tweens
        // pulling at the same height.
        StopFloating();
        // From a height of 3 it goes to 3.2 and back, or to 2.8 if it starts downwards.
        float end = startTransform.Y + (startFloatUpwards ? height : -height);
        floatingSequence = Tweens.Run(startTransform.Y, end, seconds, y => Transform.LocalPosition = startTransform with { Y = y }, Ease.Linear, this)
            .Loops(-1, Loop.ThereAndBack);
    }
}
