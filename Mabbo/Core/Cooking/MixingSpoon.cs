namespace Mabbo.Cooking;

/// <summary>Stands in the bowl and stirs in what has been added. The child can stir too: it leans with the finger, and away from the bowl outside.</summary>
public class MixingSpoon : CookingProp
{
    private const string mixAnim = "Mix";
    private const float rotationLerpSpeed = 33, leastStirring = .33f;
    private const int orderInBowl = 1, orderOutside = 2;

    /// <summary>The middle of the bowl's opening.</summary>
    public Transform aboveBowlPoint;
    public float maxXDistanceFromBowl = .21f;
    public SpriteRenderer mixerSprite;
    /// <summary>How it leans, in degrees, from the left edge of the opening (0) to the right (1).</summary>
    public Curve mixingCurve;
    public Animator animator;

    private bool isAwayFromBowl;
    private Quaternion targetRotation = Quaternion.Identity;
    private Routine? mixing;

    /// <summary>The child stirs.</summary>
    public event Action? OnManualMixing;

    /// <summary>It stirs by itself.</summary>
    public bool IsMixing { get; private set; }

    /// <summary>How far it can swing, as a part of what it can in the bowl.</summary>
    public float Room { get; set; } = 1;

    private float MostAside => maxXDistanceFromBowl * Room;

    protected override float HomewardSeconds => .3f;

    // It stirs in the bowl, not before it.
    protected override bool ComesForward => false;

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        DragRotation = Leaning(0);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        base.HandleDragUpdate(finger);
        // On a narrow screen the bowl is smaller.
        float way = aboveBowlPoint.ToLocal(Transform.Position).X;
        if (MathF.Abs(way) <= MostAside)
        {
            SetAway(false);
            if (finger.Moved.Length() > leastStirring) OnManualMixing?.Invoke();
            targetRotation = Leaning(Motion.InverseLerp(-MostAside, MostAside, way));
        }
        else
        {
            SetAway(true);
            targetRotation = Motion.Euler(way <= 0 ? dragRotation : -dragRotation);
        }
        DragRotation = Quaternion.Lerp(DragRotation, targetRotation, MathF.Min(1, Time.StepSeconds * rotationLerpSpeed));
    }

    /// <summary>The bottom of the bowl holds it up: else its head would come out below.</summary>
    protected override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation) =>
        (isAwayFromBowl || originalPoint is not { } bottom ? position : position with { Y = MathF.Max(position.Y, bottom.Transform.Position.Y) }, rotation);

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        // On its way home the bowl does not cut it in two.
        StartRoutine(Utils.DoAfter(HomewardSeconds, () =>
        {
            if (!IsDragging) SetAway(false);
        }));
    }

    /// <summary>Stirs by itself until it is done, or until <paramref name="cancelCondition"/> holds; in either case it then says so.</summary>
    /// <returns>How many seconds it stirs.</returns>
    public float Mix(Action? doOnComplete = null, Func<bool>? cancelCondition = null)
    {
        IsMixing = true;
        IsTouchable = false;
        animator.Trigger(mixAnim);
        float seconds = animator.Repertoire.Clips[0].Length;
        StartRoutine(ref mixing, MixFor(seconds, doOnComplete, cancelCondition));
        return seconds;
    }

    private IEnumerator MixFor(float seconds, Action? doOnComplete, Func<bool>? cancelCondition)
    {
        for (float time = 0; time < seconds && cancelCondition?.Invoke() != true; time += Time.StepSeconds) yield return Wait.NextStep;
        IsTouchable = true;
        doOnComplete?.Invoke();
        IsMixing = false;
    }

    private Quaternion Leaning(float t) => Motion.Euler(DragRotation.ToEuler() with { Z = mixingCurve.At(t) });

    private void SetAway(bool value)
    {
        if (isAwayFromBowl == value) return;
        isAwayFromBowl = value;
        (mixerSprite.Order, mixerSprite.Masking) = value ? (orderOutside, Masking.None) : (orderInBowl, Masking.OutsideMasks);
        if (value) InHand.Come();
        else InHand.GoBack();
    }
}
