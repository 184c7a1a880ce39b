using R3;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>The child's teddy, who wants to be examined too.</summary>
public class LetsTakeALookTeddyProp : AttachPointAdjustedBaseProp, IMeasurable, IWeighable, IAuscultative
{
    private const float scale = .52f;

    public static Template<LetsTakeALookTeddyProp> Of(Model look) => new("Teddy", (teddy, parts) =>
    {
        parts.Add(look, scale: scale);
        teddy.confettiEffect = parts.Add(SceneEffects.Confetti, new(0, .5f, 0));
        (teddy.tapAudioID, teddy.returnToOriginAudioID) = (SFX.zuk_teddy_ontap, SFX.zuk_teddy_return);
        (teddy.holdPosition, teddy.dragRotation) = (HoldPosition.LeftHand, new(0, 180, 0));
        parts.With<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, .4f, .1f), new(.8f, .85f, .7f), true));
    });

    public string tapAudioID = "", returnToOriginAudioID = "";
    public ParticleSystem confettiEffect;
    public float teddyHeight = .4f;

    private readonly ReactiveProperty<float> mass = new(.15f);

    public float Height => teddyHeight;
    public ReadOnlyReactiveProperty<float> Mass => mass;
    public string AudioID => SFX.zuk_heartbeat_loop;

    protected override void Start()
    {
        OnReturnedToOriginalPosition += PlayReturnToOriginAudio;
        base.Start();
    }

    protected override void OnDestroy()
    {
        OnReturnedToOriginalPosition -= PlayReturnToOriginAudio;
        base.OnDestroy();
    }

    private void PlayReturnToOriginAudio(IAttachable item) => Audio_ZindlesHealthCheck.PlaySoundOnTransform(returnToOriginAudioID, Transform);

    protected override void HandleTap()
    {
        Audio_ZindlesHealthCheck.PlaySoundOnTransform(tapAudioID, Transform);
        this.BlendPunchScale(new(.12f, -.18f, .12f), seconds: .5f, vibrato: 5);
    }

    public void HandleMeasured() => confettiEffect.Play();
    public void HandleWeighed() => confettiEffect.Play();
    public void PrepareForAuscultation() { }
    public void StartWeighing(Action<float> onTapAction) { }
    public void StopWeighing() { }
}
