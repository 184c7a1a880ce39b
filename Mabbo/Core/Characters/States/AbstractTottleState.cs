namespace Mabbo.Tottle.States;

/// <summary>
/// Hears the touches of its figure, after the figure itself. It is left by choosing a successor; from then on it does
/// nothing more, and offers the successor in each step until the figure takes it.
/// </summary>
public abstract class AbstractTottleState : ITottleState
{
    private const float answerTurnSeconds = .3f;

    protected MabboTottle tottle = null!;
    protected MabboTouchInput input = null!;
    protected BaseTottleAnimator animator = null!;
    protected ITottleState? returnState;

    public void Enter(MabboTottle mabboTottle, MabboTouchInput input, BaseTottleAnimator animator)
    {
        (tottle, this.input, this.animator) = (mabboTottle, input, animator);
        input.OnTouch += HandleTouch;
        HandleEnter();
    }

    public ITottleState? Update(float deltaTime)
    {
        // A drag that is over before it was answered: there is no finger to follow any more.
        if (returnState is DraggingState && input.TouchData == null) returnState = null;
        if (returnState == null) HandleUpdate(deltaTime);
        return returnState;
    }

    public void Exit()
    {
        // It still listens while it ends: what leaves a hand now must lower its arm.
        try
        {
            HandleExit();
        }
        finally
        {
            input.OnTouch -= HandleTouch;
        }
    }

    /// <summary>The last thing that a state does. A mishap in one callback keeps nobody else waiting.</summary>
    protected void TellListeners(bool didComplete, Action? doOnComplete, Action? doAlways)
    {
        if (didComplete && doOnComplete != null) Log.Guard(doOnComplete, tottle);
        if (doAlways != null) Log.Guard(doAlways, tottle);
    }

    /// <summary>Whoever is tapped on his way laughs at the child, eats before it or plays to it, and not over his shoulder.</summary>
    protected void AnswerToChild()
    {
        if (tottle.NextState is not (AbstractJoyState or AbstractMealState or PlayingGuitarState)) return;
        var (body, answer) = (tottle.Transform, tottle.NextState);
        body.RotateTo(Motion.LookRotation(TurnToObjectState.WayTo(Camera.Main.Transform, body)), answerTurnSeconds)
            .While(() => tottle.CurrentState == answer);
    }

    // Waits for its first user.
    public void ExitWith(ITottleState? state) => returnState = state;

    protected abstract void HandleEnter();
    protected abstract void HandleUpdate(float deltaTime);
    protected abstract void HandleExit();

    protected virtual void HandleTap(Finger? touchData) { }
    public virtual void HandleDragBegin(Finger? touchData) { }
    protected virtual void HandleDragEnd(Finger? touchData) { }
    protected virtual void HandleLongPressBegin(Finger? touchData) { }
    protected virtual void HandleLongPressEnd(Finger? touchData, float pressTime) { }
    protected virtual void HandleItemDraggedOn(Finger? touchData, float eventValue) { }

    /// <summary>A hand is empty again: its arm goes down.</summary>
    protected virtual void HandleItemDraggedOff(Finger? touchData, float eventValue)
    {
        var hand = (HoldPosition)(int)eventValue;
        if (hand != HoldPosition.LeftHand) animator.SetRightArmLiftAmount(0);
        if (hand != HoldPosition.RightHand) animator.SetLeftArmLiftAmount(0);
        if (hand is not (HoldPosition.LeftHand or HoldPosition.RightHand)) animator.IsHoldingItem = false;
    }

    /// <summary>A hand has taken something: one arm goes up, or both carry it.</summary>
    protected void LiftArms(float eventValue)
    {
        var (hand, lift) = UnpackHold(eventValue);
        LiftArms(hand, lift);
    }

    protected void LiftArms(HoldPosition hand, float lift)
    {
        if (hand == HoldPosition.LeftHand) animator.SetLeftArmLiftAmount(lift);
        else if (hand == HoldPosition.RightHand) animator.SetRightArmLiftAmount(lift);
        else animator.IsHoldingItem = true;
    }

    protected static (HoldPosition Hand, float Lift) UnpackHold(float eventValue)
    {
        var (hand, lift) = Utils.UnpackTwoFloats(eventValue);
        return ((HoldPosition)(int)MathF.Round(hand), lift);
    }

    private void HandleTouch(Finger? touchData, float value, MabboTouchInputType mabboTouchType)
    {
        switch (mabboTouchType)
        {
            case MabboTouchInputType.Tap: HandleTap(touchData); break;
            case MabboTouchInputType.DragBegin: HandleDragBegin(touchData); break;
            case MabboTouchInputType.DragEnd: HandleDragEnd(touchData); break;
            case MabboTouchInputType.LongPressBegin: HandleLongPressBegin(touchData); break;
            case MabboTouchInputType.LongPressEnd: HandleLongPressEnd(touchData, value); break;
            case MabboTouchInputType.ItemDraggedOn: HandleItemDraggedOn(touchData, value); break;
            case MabboTouchInputType.ItemDraggedOff: HandleItemDraggedOff(touchData, value); break;
        }
    }
}
