namespace Mabbo.ZindlesHealthCheck;

/// <summary>The child's teddy, who wants to be examined too.</summary>
public class LetsTakeALookTeddyProp : AttachPointAdjustedBaseProp
{
    private const float scale = .52f;

    public static Template<LetsTakeALookTeddyProp> Of(Model look) => new("Teddy", (teddy, parts) =>
    {
        parts.Add(look, scale: scale);
        teddy.confettiEffect = parts.Add(SceneEffects.Confetti, new(0, .5f, 0));
        (teddy.tapAudioID, teddy.returnToOriginAudioID) = (SFX.zuk_teddy_ontap, SFX.zuk_teddy_return);
        (teddy.holdPosition, teddy.dragRotation) = (HoldPosition.LeftHand, new(0, 180, 0));
        StethoscopeInteractionTarget.AddTo(parts.Thing, new(0, .4f, .3f));
        parts.With<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, .4f, .1f), new(.8f, .85f, .7f), true));
    });

    public ParticleSystem confettiEffect;
    public float teddyHeight = .4f;

    public override float Height => teddyHeight;

    protected override void Awake()
    {
        base.Awake();
        mass.Value = .15f;
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        this.BlendPunchScale(new(.12f, -.18f, .12f), seconds: .5f, vibrato: 5);
    }

    public override void HandleMeasured() => confettiEffect.Play();
    public void HandleWeighed() => confettiEffect.Play();
}
