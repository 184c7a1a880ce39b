namespace Mabbo.ZindlesStagePlay;

/// <summary>Somebody cannot wait: a head comes out between the closed curtains, waves and vanishes.</summary>
public class StagePlayIntroController : Component
{
    private const float revealTime = 1, hideTime = .8f, quickHideTime = .4f, lookTime = 2, smileTime = 1;

    /// <summary>Off the stage unless it peeps out.</summary>
    public MabboTottle introTottle;
    public Transform introHidingTransform, introRevealingTransform;
    public StagePlayCurtain curtainL, curtainR;

    private Routine? peeping;
    private bool isIntroZindleOut;

    private static ZindlesStagePlaySceneController? Director => ZindlesStagePlaySceneController.Instance;

    protected override void Awake()
    {
        foreach (var curtain in new[] { curtainL, curtainR })
        {
            curtain.OnDragBegin += HandleCurtainDragBegin;
            curtain.OnTap += HandleCurtainTapped;
            curtain.OnOpened += HandleCurtainOpened;
        }
        introTottle.OnTouchBegin += HandleTottleTouched;
    }

    protected override void Start() => introTottle.Transform.Active = false;

    public void TottleIntro()
    {
        if (curtainL.IsOpen) return;
        Sounds.Play(SFX.tqz_ambience_audience_quietreaction);
        StartRoutine(ref peeping, PeepOut());
    }

    private IEnumerator PeepOut()
    {
        Director?.ResetTimeout();
        isIntroZindleOut = true;
        var (start, startTurn) = (introHidingTransform.LocalPosition, GeometryClasses.SignedAngles(introHidingTransform.LocalEulerAngles));
        var (target, targetTurn) = (introRevealingTransform.LocalPosition, GeometryClasses.SignedAngles(introRevealingTransform.LocalEulerAngles));
        introTottle.Transform.Active = true;
        introTottle.CanLookAround = false;
        introTottle.SetTemporaryObjectOfInterest(Camera.Main, lookTime, overrideCurrent: true);
        introTottle.PushExpression(HumanExpression.Happy, smileTime, overwritePreviousExpressions: true);
        introTottle.WhenIdle(() => introTottle.WaveAt());
        yield return Utils.DoActionForDuration(revealTime, t =>
        {
            introTottle.Transform.LocalPosition = Vector3.Lerp(start, target, Math.Clamp(Easing.Quadratic.Out(t), 0, 1));
            introTottle.Transform.LocalEulerAngles = startTurn + (targetTurn - startTurn) * Easing.Back.Out(t);
        });
        yield return Wait.Until(() => introTottle.IsIdle);
        Hide(hideTime);
    }

    private IEnumerator Leave(float duration)
    {
        Director?.ResetTimeout();
        isIntroZindleOut = false;
        var (start, turn) = (introTottle.Transform.LocalPosition, introTottle.Transform.LocalRotation);
        yield return Utils.DoActionForDuration(duration, t =>
        {
            // The cloth may be on its way to the side, and whoever hides behind it goes with it.
            var behindCloth = introHidingTransform.LocalPosition.Add(x: curtainR.group.Position.X);
            introTottle.Transform.LocalPosition = Vector3.Lerp(start, behindCloth, Math.Clamp(Easing.Quadratic.Out(t), 0, 1));
            introTottle.Transform.LocalRotation = Quaternion.Lerp(turn, introHidingTransform.LocalRotation, Math.Clamp(Easing.Back.Out(t), 0, 1));
        });
        introTottle.Transform.Active = false;
    }

    private void Hide(float duration) => StartRoutine(ref peeping, Leave(duration));

    private void HandleCurtainDragBegin(ITouchable curtain, Finger finger)
    {
        Director?.CancelTimeout();
        HideQuickly();
    }

    /// <summary>Whoever taps or pulls her accepts her invitation.</summary>
    private void HandleTottleTouched(ITouchable tottle, Finger finger)
    {
        if (!curtainL.IsOpen) curtainL.ForceTap();
    }

    private void HandleCurtainTapped(ITouchable curtain) => Director?.ResetTimeout();

    /// <summary>By a tap, or for a toy out of the chest.</summary>
    private void HandleCurtainOpened(Transform curtain)
    {
        // She is one of those on the stage: as it opens she is still where she was seen, and hops back among them.
        if (introTottle.Transform.Active && Director?.FindOnStage(introTottle.Name)?.TryHopBackFrom(introTottle.Transform.Position) == true)
        {
            StopRoutine(ref peeping);
            (introTottle.Transform.Active, isIntroZindleOut) = (false, false);
        }
        else HideQuickly();
    }

    private void HideQuickly()
    {
        if (isIntroZindleOut) Hide(quickHideTime);
    }
}
