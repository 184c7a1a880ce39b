/*
 * Makes the two hands act as one. Gestures are only asked for here, by name, from the animator
 * that HandGestures fills; touches of the single hands are gathered and passed on as events of the
 * pair.
 */
using static Mabbo.GetReadyForTheDay.BusyBathroomTottle;

namespace Mabbo.GetReadyForTheDay;

/// <summary>A pair of hands that wave, shrug, rub each other and are proud.</summary>
public class HandsController : InterfacePart
{
    /// <summary>
    /// These must match the on and when names of the clips in HandGestures, or a gesture would not
    /// play.
    /// </summary>
    private static readonly int waveTrigger = Animator.Id("Wave"), shrugTrigger = Animator.Id("Shrug"), rubbingHands = Animator.Id("IsRubbingHands"),
        tapHandsTrigger = Animator.Id("Tap"), celebrateTrigger = Animator.Id("Celebrate");

    public List<IndividualHandController> hands = [];
    public Animator handsAnimator;

    public event Action<Finger?>? OnAnyHandTap;
    public event Action? OnAnyHandDragBegin;
    public event Action? OnBothHandsDragEnd;

    public bool IsAnyHandMoving => hands.Exists(hand => hand.IsDragging);

    protected override void Awake()
    {
        foreach (var hand in hands)
        {
            hand.OnDragBegin += OnHandDragBegin;
            hand.OnDragEnd += OnHandDragEnd;
            hand.OnTapWithEventData += OnHandTap;
        }
    }

    protected override void OnDisable()
    {
        // Otherwise the hands would still be rubbing at the next opening, and rubbing also keeps
        // them from shrugging.
        StopRubbingHands();
        foreach (var hand in hands) hand.StopSparkles();
    }

    public void PutOnSleevesOf(TottleNames character)
    {
        foreach (var hand in hands) hand.sleeve.Colour = Sleeves.Of(character);
    }

    public void Wave() => handsAnimator.Trigger(waveTrigger);
    public void Shrug() => handsAnimator.Trigger(shrugTrigger);
    public void TapHands() => handsAnimator.Trigger(tapHandsTrigger);
    public void RubHands() => handsAnimator.Set(rubbingHands, true);
    public void StopRubbingHands() => handsAnimator.Set(rubbingHands, false);

    public void Celebrate()
    {
        handsAnimator.Trigger(celebrateTrigger);
        foreach (var hand in hands) hand.PlaySparkles();
    }

    private void OnHandDragBegin(ITouchable touchable, Finger finger) => OnAnyHandDragBegin?.Invoke();

    private void OnHandDragEnd(ITouchable touchable, Finger finger)
    {
        // While the other hand is still being dragged, nothing is raised; the last one to let go
        // raises it.
        if (!IsAnyHandMoving) OnBothHandsDragEnd?.Invoke();
    }

    private void OnHandTap(Finger? eventData) => OnAnyHandTap?.Invoke(eventData);
}
