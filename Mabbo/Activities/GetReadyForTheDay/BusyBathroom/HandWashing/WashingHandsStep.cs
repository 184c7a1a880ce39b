/*
 * Takes one step of the washing from StartStep through DoStep to EndStep, and reports it with
 * OnDoState and OnEndState. StartStep hooks the hands' events and then either runs DoStep at once
 * or shows the button after startDelay and waits for its click. The base class never calls
 * EndStep, so a derived step has to do so when its work is done. Derived steps also override the
 * hand handlers to decide what a drag or tap means.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>One step of the washing. With a button it waits for the child to press it; without one, the child has to lay hands on it.</summary>
public abstract class WashingHandsStep : InterfacePart
{
    private const float shrinkSeconds = .5f;

    public Button? button;
    public float duration = 3;
    public HandsController handsController;
    public BathroomController bathroomController;
    /// <summary>Before the button appears.</summary>
    public float startDelay = .5f;

    private Tween? wiggleSequence;
    private Vector3 buttonBasePosition;

    /// <summary>The child begins.</summary>
    public event Action? OnDoState;
    public event Action? OnEndState;

    /// <summary>
    /// Runs after a normal ending too, since Finish deactivates the object. Removing a handler that
    /// is already gone does nothing, so unhooking twice has no effect.
    /// </summary>
    protected override void OnDisable()
    {
        // Closed in the middle: the next time it begins anew.
        UnhookEvents();
        if (button == null) return;
        button.OnClick -= DoStep;
        Tween.KillAll(button);
        button.Transform.Active = false;
    }

    public virtual void Prompt()
    {
        if (button is { IsUsable: true, Transform.IsActive: true }) Wiggle(button);
    }

    public virtual void StartStep()
    {
        bathroomController.ResetTimeout();
        Transform.Active = true;
        HookEvents();
        if (button == null)
        {
            DoStep();
            return;
        }
        buttonBasePosition = button.Transform.LocalPosition;
        button.Transform.LocalScale = Vector3.One;
        StartRoutine(Utils.DoAfter(startDelay, () =>
        {
            button.Transform.Active = true;
            Wiggle(button);
            button.OnClick += DoStep;
            button.IsUsable = true;
        }));
    }

    public virtual void DoStep()
    {
        bathroomController.ResetTimeout();
        // Without a button DoStep runs by itself, so OnDoState is not raised here;
        // SoapingHandsStep raises it at the first touch instead.
        if (button == null) return;
        InvokeDoStateAction();
        // Taken off at once, so a second click cannot run the step twice.
        button.OnClick -= DoStep;
        button.IsUsable = false;
    }

    public void EndStep()
    {
        // Unhooked before the button shrinks, so that hands touched in that half second no longer
        // set anything off.
        UnhookEvents();
        if (button == null) Finish();
        else ScaleDown(button, () =>
        {
            ResetButton();
            Finish();
        });
    }

    public void Wiggle(Transform transformToWiggle)
    {
        this.PlayFlat(SFX.emb_prompt);
        // A wiggle cut short leaves the button tilted or stretched; the next one has to start from
        // rest.
        wiggleSequence?.Kill();
        (transformToWiggle.LocalRotation, transformToWiggle.LocalScale) = (Quaternion.Identity, Vector3.One);
        wiggleSequence = CloseUp.Wiggle(transformToWiggle);
    }

    public void ScaleDown(Transform scaleDownTransform, Action? onComplete = null)
    {
        wiggleSequence?.Kill();
        scaleDownTransform.LocalScale = Vector3.One;
        scaleDownTransform.ScaleTo(0, shrinkSeconds).OnComplete(() => onComplete?.Invoke());
    }

    public void ResetButton()
    {
        // Needs a button: EndStep calls this only where there is one. The position is the one
        // StartStep recorded.
        button!.Transform.LocalPosition = buttonBasePosition;
        button.Transform.Active = false;
    }

    public void InvokeDoStateAction() => OnDoState?.Invoke();

    protected virtual void HookEvents()
    {
        handsController.OnAnyHandDragBegin += OnAnyHandDragBegin;
        handsController.OnAnyHandTap += HandleAnyHandTap;
    }

    protected virtual void UnhookEvents()
    {
        handsController.OnAnyHandDragBegin -= OnAnyHandDragBegin;
        handsController.OnAnyHandTap -= HandleAnyHandTap;
    }

    /// <summary>The hands wait for something else.</summary>
    protected virtual void OnAnyHandDragBegin() => handsController.Shrug();

    protected virtual void HandleAnyHandTap(Finger? eventData)
    {
        handsController.Shrug();
        Prompt();
    }

    private void Finish()
    {
        // Deactivated first, so whoever hears OnEndState finds this step already closed.
        Transform.Active = false;
        OnEndState?.Invoke();
    }
}
