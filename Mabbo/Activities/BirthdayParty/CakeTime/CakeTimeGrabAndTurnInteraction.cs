namespace Mabbo.BirthdayParty;

/// <summary>Whoever comes picks the tapped toy up and shows it to the child. In the dark there is music at once.</summary>
public sealed class CakeTimeGrabAndTurnInteraction : BaseHoldableInteraction
{
    internal static void Invite(Parts parts)
    {
        parts.With<TapPlayBaseProp>();
        parts.With<BaseSeekTapAction>();
        parts.With<CakeTimeGrabAndTurnInteraction>();
    }

    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        base.PerformInteraction(tappedObject, tottle);
        StartRoutine(ShowToChild(tottle.Tottle));
    }

    private static IEnumerator ShowToChild(MabboTottle tottle)
    {
        yield return Wait.NextStep;
        tottle.WhenIdle(() => tottle.TurnTo(Camera.Main, doOnComplete: () =>
        {
            if (CakeTimeSceneController.Instance is { IsRoomLightOn: false } && tottle is CakeTimeTottle guest) guest.WhenIdle(guest.PlayGuitar);
        }));
    }
}

/// <summary>Lets toys call a guest who has time; whoever sits on the stool stays there.</summary>
public sealed class CakeTimeTapPlayTottle : TapPlayTottleBehaviour
{
    public override bool IsActionableState => !Tottle.IsAttached && base.IsActionableState;
}
