/*
 * Lends the towel to the child and ends once the water is gone. DoStep sets out the towel and
 * starts the drying routine, which waits for the towel to rub; its event leads to
 * HandleDryingFinished, which celebrates and ends the step.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>The child brings the towel to the hands, and they are clean and dry.</summary>
public class DryingHandsStep : WashingHandsStep
{
    private const float celebrationSeconds = 3;

    public BathroomTowel towel;
    public BathroomWaterOnHands bathroomWaterOnHands;

    private Vector3 originalPosition;

    protected override void Awake()
    {
        originalPosition = towel.Transform.LocalPosition;
        bathroomWaterOnHands.OnDryingFinished += HandleDryingFinished;
        towel.OnDryingStarted += InvokeDoStateAction;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        towel.Transform.Active = false;
    }

    public override void DoStep()
    {
        base.DoStep();
        // Before the towel is switched on, as it then notes this place as its base.
        towel.Transform.LocalPosition = originalPosition;
        towel.Transform.Active = true;
        Prompt();
        bathroomWaterOnHands.DryWaterFromHands(duration);
    }

    public override void Prompt()
    {
        if (towel.IsIdle) Wiggle(towel);
    }

    private void HandleDryingFinished()
    {
        // The water hangs under the hands, not under this step.
        if (!Transform.IsActive) return;
        bathroomController.ResetTimeout();
        ScaleDown(towel);
        handsController.Celebrate();
        StartRoutine(Utils.DoAfter(celebrationSeconds, EndStep));
    }
}
