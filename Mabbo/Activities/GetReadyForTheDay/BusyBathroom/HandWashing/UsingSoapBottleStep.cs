namespace Mabbo.GetReadyForTheDay;

/// <summary>The child presses the pump, and soap bubbles fly onto both hands.</summary>
public class UsingSoapBottleStep : WashingHandsStep
{
    private const float otherHandLater = 1.3f;
    private static readonly int pump = Animator.Id("Pump");

    public BathroomDispenseSoap bathroomDispenseSoapLeftHand, bathroomDispenseSoapRightHand;
    /// <summary>The pump being pressed.</summary>
    public Animator soapUseAnimation;

    public override void DoStep()
    {
        base.DoStep();
        this.PlayFlat(SFX.rfd_bathroom_bubble_spawn);
        soapUseAnimation.Trigger(pump);
        bathroomDispenseSoapLeftHand.StartDispensingSoap(0);
        bathroomDispenseSoapRightHand.StartDispensingSoap(otherHandLater);
        StartRoutine(Utils.DoAfter(duration, EndStep));
    }
}
