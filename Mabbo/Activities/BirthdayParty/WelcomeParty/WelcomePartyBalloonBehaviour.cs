namespace Mabbo.BirthdayParty;

/// <summary>Two balloons lift a guest off the floor, but never off a seat.</summary>
public sealed class WelcomePartyBalloonBehaviour : BalloonHoldingBehavior
{
    protected override void UpdateStateBasedOnBalloonCount(int balloonCount)
    {
        if (!tottle.IsAttached) base.UpdateStateBasedOnBalloonCount(balloonCount);
    }
}
