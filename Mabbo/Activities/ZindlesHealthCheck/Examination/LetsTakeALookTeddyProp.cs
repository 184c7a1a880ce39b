namespace Mabbo.ZindlesHealthCheck;

/// <summary>The child's teddy, who wants to be examined too.</summary>
public class LetsTakeALookTeddyProp : AttachPointAdjustedBaseProp
{
    private const float scale = .52f, patience = 1.5f;

    public static Template<LetsTakeALookTeddyProp> Of(Model look) => new("Teddy", (teddy, parts) =>
    {
        parts.Add(look, scale: scale);
        teddy.confettiEffect = parts.Add(SceneEffects.Confetti, new(0, .5f, 0));
        (teddy.tapAudioID, teddy.returnToOriginAudioID) = (SFX.zuk_teddy_ontap, SFX.zuk_teddy_return);
        (teddy.holdPosition, teddy.dragRotation) = (HoldPosition.EitherHand, new(0, 180, 0));
        StethoscopeInteractionTarget.AddTo(parts.Thing, new(0, .4f, .3f));
        parts.TouchBox(new(0, .4f, .1f), new(.8f, .85f, .7f));
    });

    public ParticleSystem confettiEffect;
    /// <summary>Its child's, and where it waits until that is free.</summary>
    public PropHoldPoint arm;
    public Transform waitingPlace;
    public float teddyHeight = .4f;

    private Routine? longing;
    private bool isInTheWay;

    public override float Height => teddyHeight;

    private bool IsWelcome => !isInTheWay && arm.IsAvailable && arm.CanHoldProp(this);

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

    /// <summary>The arm is wanted for something else, which may still be on its way there.</summary>
    public override void Release()
    {
        isInTheWay = true;
        base.Release();
        isInTheWay = false;
    }

    // On the floor somebody would step on it.
    protected override void ReturnToOriginalPosition()
    {
        SetOriginPoint(IsWelcome ? arm : null);
        SetOrigin(waitingPlace.Position, waitingPlace.EulerAngles);
        base.ReturnToOriginalPosition();
        StartRoutine(ref longing, WaitForArm());
    }

    private IEnumerator WaitForArm()
    {
        yield return Wait.Seconds(patience);
        yield return Wait.Until(() => IsWelcome || IsAttached);
        if (!IsAttached && !IsDragging) ReturnToOriginalPosition();
    }

    public override void HandleMeasured() => confettiEffect.Play();
    // Waits for its first user.
    public void HandleWeighed() => confettiEffect.Play();
}
