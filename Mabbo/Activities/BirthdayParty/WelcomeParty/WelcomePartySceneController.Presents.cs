/*
 * Gives the presents their sounds and decides when Zindle shakes, takes or puts down one of them.
 * ListenTo ties each present to the handlers. Taps and changes of hands lead to WatchPresents,
 * which restarts her patience; when that runs out, she walks to a holder and takes the present.
 * Once one is in her own hands, ShakeIfHeld starts the shaking, and a time-out makes her carry it
 * to the table. Taking and carrying share the field takingStory, while the patience has its own.
 */
namespace Mabbo.BirthdayParty;

// The presents. Zindle shakes whatever she gets, and cannot wait for long while somebody else holds one.
public sealed partial class WelcomePartySceneController
{
    private const float impatientZindleDelay = 5, shakeDelay = .8f, takingDistance = 1.425f, tableDistance = 1.3f;
    /// <summary>So far beside somebody she touches neither his head nor his arm.</summary>
    private const float elbowRoom = 2.3f;

    /// <summary>
    /// Two fields, because a present that leaves a hand calls WatchPresents, which stops the first.
    /// If the taking ran in that same routine, it would be cut off at the moment she takes the
    /// present.
    /// </summary>
    private Routine? impatientZindleRoutine, takingStory;

    private IEnumerable<MabboTottle> Others => tottles.Where(tottle => tottle != zindle);

    /// <summary>
    /// Once for each present: a second call would add the handlers again and double the sounds.
    /// </summary>
    private void ListenTo(BaseProp present)
    {
        present.OnTap += HandlePresentTapped;
        present.OnDragBegin += StartConinuousPresentSFXLoop;
        present.OnDragEnd += EndConinuousPresentSFXLoop;
        present.OnLongPressBegin += StartPresentSFX;
        present.OnLongPressEnd += EndConinuousPresentSFXLoop;
        present.OnAttached += HandlePresentAttached;
        present.OnDetached += HandlePresentDetached;
    }

    private void StartConinuousPresentSFXLoop(ITouchable present, Finger finger) => StartPresentSFX(present);
    private void EndConinuousPresentSFXLoop(ITouchable present, Finger finger) => StopPresentSFX(present);
    /// <summary>
    /// A drag ends with a finger and a long press with a number, so each event picks the overload
    /// that fits.
    /// </summary>
    private void EndConinuousPresentSFXLoop(ITouchable present, float seconds) => StopPresentSFX(present);

    private void StartPresentSFX(ITouchable present) => Sounds.Play(LoopOf(present), present.Transform);
    private void StopPresentSFX(ITouchable present) => Sounds.Stop(LoopOf(present), present.Transform);

    /// <summary>
    /// Start and stop both ask here, so that they name the same loop for the same present.
    /// </summary>
    private static string LoopOf(ITouchable present) => present is PresentBubbles ? SFX.rem_bubble_spawn_loop : SFX.rem_present_confetti_loop;

    private void HandlePresentTapped(ITouchable present)
    {
        Sounds.Play(present is PresentBubbles ? SFX.rem_bubble_spawn_short : SFX.rem_present_confetti_burst, present.Transform);
        WatchPresents();
        // Find gives null for a visitor, who is not among the tottles, and then nobody cheers.
        if (present is BaseProp { AttachPoint: PropHoldPoint } held) tottles.Find(tottle => tottle.HeldProps.Contains(held))?.Cheer();
    }

    /// <summary>
    /// The impatient routine passes over a holder who is being dragged and does not try again, so
    /// her wait has to begin anew once he is let go.
    /// </summary>
    private void HandleTottleDragEnd(ITouchable touchable, Finger finger)
    {
        if (touchable is MabboTottle tottle && tottle != zindle && PresentOf(tottle) != null) WatchPresents();
    }

    private void HandlePresentAttached(IAttachable item, AttachPoint point)
    {
        if (item is not BaseProp present) return;
        if (!zindle.HeldProps.Contains(present))
        {
            if (point is PropHoldPoint) WatchPresents();
        }
        // As long as the child holds it too, there is nothing to shake.
        else if (present.IsDragging) present.OnDragEnd += DragEndForZindleShakePresent;
        else StartRoutine(Utils.DoAfter(shakeDelay, () => ShakeIfHeld(present)));
    }

    private void DragEndForZindleShakePresent(ITouchable touchable, Finger finger)
    {
        // Takes itself off, so that it counts for one drag only and later drags do not start the
        // shaking again.
        touchable.OnDragEnd -= DragEndForZindleShakePresent;
        ShakeIfHeld((BaseProp)touchable);
    }

    private void ShakeIfHeld(BaseProp present)
    {
        // Asked again here, since the present may have left her hands during the delay or the
        // drag.
        if (zindle.HeldProps.Contains(present)) zindle.WhenIdle(() => zindle.TrySetState(new ShakePresentState(new IdleState())));
    }

    private void HandlePresentDetached(IAttachable item, AttachPoint point)
    {
        if (point is PropHoldPoint) WatchPresents();
    }

    /// <summary>Zindle's patience begins anew, if it is needed.</summary>
    private void WatchPresents()
    {
        // Also when nobody else holds a present: then the wait stays off. With a tap after 3
        // seconds she sets out at 8 instead of 5.
        StopRoutine(ref impatientZindleRoutine);
        if (Others.Any(tottle => PresentOf(tottle) != null)) StartRoutine(ref impatientZindleRoutine, ImpatientZindleRoutine());
    }

    private IEnumerator ImpatientZindleRoutine()
    {
        yield return Wait.Seconds(impatientZindleDelay);
        // Null when each holder is seated, otherwise attached or dragged; the routine then ends,
        // and the next event starts a new one.
        var holder = Others.Where(tottle => !tottle.IsAttached && !tottle.IsDragging && PresentOf(tottle) != null).RandomElement();
        if (holder != null) StartRoutine(ref takingStory, TakePresentFromTottle(PresentOf(holder)!));
    }

    private IEnumerator TakePresentFromTottle(BaseProp present)
    {
        yield return Wait.Until(() => zindle.IsIdle);
        ResetTimeout();
        foreach (var held in zindle.HeldProps.OfType<BaseProp>())
        {
            held.Release();
            Sounds.Play(SFX.emb_item_transition, present);
        }
        // Gives up only when the present is attached to nothing. If it merely changes hands on her
        // way, she walks on.
        var way = zindle.SeekWithBuilder(present).SetStoppingDistance(takingDistance).SetCancelCondition(() => !present.IsAttached).AsErrand();
        yield return way;
        if (!way.IsComplete) yield break;
        yield return zindle.TurnToWithBuilder(present);
        yield return Wait.Until(() => zindle.IsIdle);
        // Looked up after the walk, to find who holds it now, and before she picks it up, when he
        // would no longer be found.
        var giver = Others.FirstOrDefault(tottle => PresentOf(tottle) == present);
        // It may have come to her hands, or gone home, by the child's.
        if (present.AttachPoint is PropHoldPoint && !present.IsDragging && zindle.TryPickUp(present)) Sounds.Play(VO.emb_zindle_attention_ehem, zindle);
        zindle.WhenIdle(() => { if (giver == null || !StepsBackFrom(giver)) zindle.TurnTo(mainCam); });
    }

    private bool StepsBackFrom(MabboTottle giver)
    {
        // She stays on her side and moves only along X. From 0, with the giver at 1.4, she aims at
        // 1.4 - 2.3 = -.9; from 2.8 she would aim at 3.7.
        var (here, other) = (zindle.Transform.Position, giver.Transform.Position);
        var place = Utils.InsidePicture(zindle, here with { X = other.X + (here.X < other.X ? -elbowRoom : elbowRoom) });
        // False also when she already stands far enough away, has no TottleManners or cannot
        // change her state; the caller then turns her to the camera.
        return MathF.Abs(here.X - other.X) < elbowRoom && zindle.CanStandAt(place) && zindle.Get<TottleManners>()?.HasRoomAt(place) == true
            && zindle.TrySetState(new StepAsideState(place));
    }

    /// <summary>
    /// Only props from the presents list count, so a camera or another toy in the hand gives null.
    /// </summary>
    private BaseProp? PresentOf(MabboTottle tottle) => tottle.HeldProps.OfType<BaseProp>().FirstOrDefault(presents.Contains);

    public override void HandleTimeOut()
    {
        if (welcomeInvitation.IsInvitationDisplayed)
        {
            welcomeInvitation.HandleTimeout();
            return;
        }
        var present = PresentOf(zindle);
        if (present != null) StartRoutine(ref takingStory, CarryToTable(present));
        // With a present Zindle is left out, because CarryToTable moves her and lets her turn and
        // wave at its end.
        foreach (var tottle in present != null ? Others : tottles) tottle.TurnTo(mainCam);
        if (present == null) zindle.WhenIdle(() => zindle.WaveAt());
        // Who has the camera? Smile!
        if (tottles.Find(tottle => tottle.HeldProps.Contains(vodoRiderCamera)) is { } photographer) photographer.WhenIdle(() => photographer.WaveAt());
    }

    private IEnumerator CarryToTable(BaseProp present)
    {
        var way = zindle.SeekWithBuilder(presentTable).SetStoppingDistance(tableDistance);
        yield return way;
        if (!way.IsComplete) yield break;
        yield return Wait.Until(() => zindle.IsIdle);
        // The child may have taken it from her on the way, and then there is nothing to put down.
        if (PresentOf(zindle) == present)
        {
            present.Release();
            Sounds.Play(SFX.emb_item_transition, present);
        }
        yield return zindle.TurnToWithBuilder(mainCam);
        zindle.WhenIdle(() => zindle.WaveAt());
    }
}
