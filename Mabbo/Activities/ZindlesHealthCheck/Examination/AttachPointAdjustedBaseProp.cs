using R3;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>
/// A thing of the practice that can be examined like a patient. It snaps to what lies under the finger, not under its own middle.
/// </summary>
public abstract class AttachPointAdjustedBaseProp : BaseProp, IAuscultative, IWeighable, IMeasurable
{
    public bool usePartialOffset = true;
    public string tapAudioID = "", returnToOriginAudioID = "";

    protected readonly ReactiveProperty<float> mass = new(0);

    public abstract float Height { get; }
    public ReadOnlyReactiveProperty<float> Mass => mass;
    public virtual string AudioID => SFX.zuk_heartbeat_loop;

    protected override void Awake()
    {
        OnReturnedToOriginalPosition += PlayReturnToOriginAudio;
        base.Awake();
    }

    private void PlayReturnToOriginAudio(IAttachable item) => Play(returnToOriginAudioID);

    protected override void HandleTap() => Play(tapAudioID);

    protected override AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among) =>
        base.FindPlace(finger, usePartialOffset ? target - dragOffset : target, among);

    public abstract void HandleMeasured();
    public virtual void PrepareForAuscultation() { }
    public virtual void StartWeighing(Action<float> onTapAction) { }
    public virtual void StopWeighing() { }

    protected void Play(string id) => Audio_ZindlesHealthCheck.PlaySoundOnTransform(id, Transform);
}
