namespace Mabbo.Tottle;

/// <summary>Ears that flick now and then.</summary>
public class TottleAnimalEars : Component
{
    private static readonly int flickEar = Animator.Id("FlickEar");

    private Animator animator;
    private Routine? flicking;

    protected override void Awake() => animator = Get<Animator>()!;
    protected override void OnEnable() => StartRoutine(ref flicking, FlickNowAndThen());
    protected override void OnDisable() => StopRoutine(ref flicking);

    public virtual void FlickEar() => animator.Trigger(flickEar);

    private IEnumerator FlickNowAndThen()
    {
        while (true)
        {
            yield return Wait.Seconds(Dice.Range(4f, 10f));
            FlickEar();
        }
    }
}

/// <summary>Eyes that are not printed: they blink now and then.</summary>
public class TottleAnimalFace : Component
{
    private static readonly int EyesOpenId = Animator.Id("EyesOpen"), EyesBlinkTrigger = Animator.Id("EyeBlink");

    public Animator animator;

    private Routine? blinking;

    protected override void Awake() => OpenEyes();
    protected override void OnEnable() => StartRoutine(ref blinking, BlinkNowAndThen());
    protected override void OnDisable() => StopRoutine(ref blinking);

    public void OpenEyes() => animator.Set(EyesOpenId, true);
    public void CloseEyes() => animator.Set(EyesOpenId, false);
    public void BlinkEyes() => animator.Trigger(EyesBlinkTrigger);

    private IEnumerator BlinkNowAndThen()
    {
        while (true)
        {
            yield return Wait.Seconds(Dice.Range(2f, 4f));
            BlinkEyes();
        }
    }
}

/// <summary>A tail that wags now and then, as long as its owner lives.</summary>
public class TottleAnimalTail : Component
{
    private static readonly int tailWag = Animator.Id("TailWag");

    private Animator animator;
    private Routine? waiting;

    protected override void Awake() => animator = Get<Animator>()!;
    protected override void OnEnable() => WagLater();

    public void Wag()
    {
        WagLater();
        animator.Trigger(tailWag);
        StartRoutine(Utils.ResetTrigger(animator, tailWag, .3f));
    }

    public void SetLayerWeight(int layer, float weight) => animator.SetLayerWeight(layer, weight);

    private void WagLater() => StartRoutine(ref waiting, Utils.DoAfter(Dice.Range(4f, 8f), Wag));
}
