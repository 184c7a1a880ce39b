namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby drinks the milk, and everybody else brings it to the baby.</summary>
public sealed class MimbiMilkDrinkHolder : DefaultDrinkHolder
{
    /// <summary>The baby drinks at once, whatever else it holds.</summary>
    public override void HandlePropHeld()
    {
        base.HandlePropHeld();
        if (tottle is BaseMimbiTottle) tottle.WhenIdle(() => DidPerformTapReaction());
    }

    public override bool DidPerformTapReaction() => tottle switch
    {
        BaseMimbiTottle => base.DidPerformTapReaction(),
        EntertainingMimbiTottle member => member.TryGivePropToMimbi(),
        _ => false,
    };

    /// <summary>The empty bottle goes home, and is full again.</summary>
    protected override void HandleDrinkConsumed(Drink drunk)
    {
        prop!.IsTouchable = true;
        prop.Release();
        drunk.NumDrinksTaken = 0;
        (tottle as EntertainingMimbiMimbi)?.Happy();
    }
}
