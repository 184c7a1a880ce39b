using Quillamar.AssetValidation;

namespace Mabbo.Tottle;

/// <summary>
/// A printed face. It blinks now and then, and wears the newest of the expressions that it was given; when that one's time is over the one
/// before it returns. Clips may move the expression too.
/// </summary>
public class TottleHumanFace : Component, IValidatable
{
    private const float blinkIntervalMin = 2, blinkIntervalMax = 4;
    private static readonly object blinkDelay = Wait.Seconds(.15f);

    public Picture eyesOpenTexture = FaceAtlas.EyesOpen;
    public Picture eyesClosedTexture = FaceAtlas.EyesClosed;
    public Renderer faceRenderer;
    /// <summary>Its local place is the expression's place in the atlas.</summary>
    public Transform faceExpressionTracker;

    private readonly List<ExpressionData> expressionStack = [];
    private MabboTottle? tottle;
    protected VantroPlasticMaterial? plasticMaterial;
    private Vector3 defaultExpression = HumanExpression.Smiling, prevFaceExpressionTrackerPos;
    private Vector2 newOffset;
    private Routine? expressionRoutine, occasionalBlinkRoutine, blinkRoutine;
    private bool areEyesClosed;
    private ITottleState? stateWithClosedEyes;

    /// <summary>What it looks like when nothing else is asked for.</summary>
    public Vector3 DefaultExpression
    {
        get => defaultExpression;
        set => faceExpressionTracker.LocalPosition = prevFaceExpressionTrackerPos = defaultExpression = value;
    }

    protected override void Awake()
    {
        tottle = Get<MabboTottle>();
        plasticMaterial = faceRenderer.Get<VantroPlasticMaterial>()
            ?? faceRenderer.Transform.Add<VantroPlasticMaterial>(material => material.preset = MaterialPreset.TottleFace);
    }

    protected override void OnEnable()
    {
        DefaultExpression = defaultExpression;
        if (!areEyesClosed) OpenEyes();
        // An expression whose time ran out while the figure was away gets its time again.
        if (expressionStack.Count > 0) StartRoutine(ref expressionRoutine, Expire(expressionStack[^1].Duration));
    }

    protected override void OnDisable()
    {
        StopRoutine(ref occasionalBlinkRoutine);
        StopRoutine(ref blinkRoutine);
    }

    protected override void LateUpdate()
    {
        if (areEyesClosed && tottle?.CurrentState != stateWithClosedEyes) OpenEyes();
        if (expressionStack.Count > 0) faceExpressionTracker.LocalPosition = expressionStack[^1].Expression;
        // The face changes only where the tracker rests: on its way it would pass through others.
        if (faceExpressionTracker.LocalPosition.IsSame(prevFaceExpressionTrackerPos))
        {
            newOffset = new(Snap(faceExpressionTracker.LocalPosition.X), Snap(faceExpressionTracker.LocalPosition.Y));
            faceExpressionTracker.LocalPosition = new(newOffset, 0);
            UpdateFaceDecalOffset(newOffset);
        }
        prevFaceExpressionTrackerPos = faceExpressionTracker.LocalPosition;

        static float Snap(float value) => MathF.Truncate(value * 100 / 25) * 25 / 100;
    }

    public void PushExpression(Vector3 humanExpression, float duration, bool overwriteAllPrevious = false)
    {
        if (overwriteAllPrevious) expressionStack.Clear();
        expressionStack.Add(new(humanExpression, duration));
        WaitForTop();
    }

    public void PopExpression()
    {
        if (expressionStack.Count > 0) expressionStack.RemoveAt(expressionStack.Count - 1);
        WaitForTop();
        if (expressionStack.Count == 0) faceExpressionTracker.LocalPosition = defaultExpression;
    }

    public void ClearExpressions()
    {
        expressionStack.Clear();
        WaitForTop();
        faceExpressionTracker.LocalPosition = defaultExpression;
    }

    public void SetAnimatedExpression(Vector3 expression) => PushExpression(expression, 1, overwriteAllPrevious: true);
    // These wait for their first user.
    public void Ex_Smiling() => SetAnimatedExpression(HumanExpression.Smiling);
    public void Ex_Happy() => SetAnimatedExpression(HumanExpression.Happy);
    public void Ex_Laughing() => SetAnimatedExpression(HumanExpression.Laughing);
    public void Ex_Confused() => SetAnimatedExpression(HumanExpression.Confused);
    public void Ex_Curious() => SetAnimatedExpression(HumanExpression.Curious);
    public void Ex_Shocked() => SetAnimatedExpression(HumanExpression.Shocked);
    public void Ex_Disappointed() => SetAnimatedExpression(HumanExpression.Disappointed);
    public void Ex_Sad() => SetAnimatedExpression(HumanExpression.Sad);
    public void Ex_Dizzy() => SetAnimatedExpression(HumanExpression.Dizzy);
    public void Ex_Crying() => SetAnimatedExpression(HumanExpression.Crying);
    public void Ex_Unhappy() => SetAnimatedExpression(HumanExpression.Unhappy);
    public void Ex_Huh() => SetAnimatedExpression(HumanExpression.Huh);

    public void OpenEyes()
    {
        areEyesClosed = false;
        StopRoutine(ref blinkRoutine);
        if (IsActiveAndEnabled) StartRoutine(ref occasionalBlinkRoutine, BlinkNowAndThen());
        SetEyesOpenTexture();
    }

    /// <summary>They stay closed until the character does something else.</summary>
    public void CloseEyes()
    {
        StopRoutine(ref blinkRoutine);
        StopRoutine(ref occasionalBlinkRoutine);
        (areEyesClosed, stateWithClosedEyes) = (true, tottle?.CurrentState);
        SetEyesClosedTexture();
    }

    public void BlinkEyes() => StartRoutine(ref blinkRoutine, Blink());

    protected virtual void UpdateFaceDecalOffset(Vector2 offset) => plasticMaterial?.DecalOffset = offset;
    protected virtual void SetEyesOpenTexture() => plasticMaterial?.Decal = eyesOpenTexture;
    protected virtual void SetEyesClosedTexture() => plasticMaterial?.Decal = eyesClosedTexture;

    public virtual bool IsValid(out string[] errorMessages) => Utilities.AreSerializedFieldsValid(this, out errorMessages);

    private void WaitForTop()
    {
        StopRoutine(ref expressionRoutine);
        // Whoever is out of sight waits for its return.
        if (expressionStack.Count > 0 && IsActiveAndEnabled) StartRoutine(ref expressionRoutine, Expire(expressionStack[^1].Duration));
    }

    private IEnumerator Expire(float duration)
    {
        yield return Wait.Seconds(duration);
        PopExpression();
    }

    private IEnumerator BlinkNowAndThen()
    {
        while (true)
        {
            yield return Wait.Seconds(Dice.Range(blinkIntervalMin, blinkIntervalMax));
            BlinkEyes();
        }
    }

    private IEnumerator Blink()
    {
        SetEyesClosedTexture();
        yield return blinkDelay;
        SetEyesOpenTexture();
    }

    private readonly record struct ExpressionData(Vector3 Expression, float Duration);
}
