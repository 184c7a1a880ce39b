namespace Mabbo.BirthdayParty;

/// <summary>A guitar. Who has it in hand plays it at a tap; lying about, it calls somebody over.</summary>
public sealed class CakeTimeGuitar : BaseProp
{
    public static readonly Template<CakeTimeGuitar> Template = new("Guitar", (guitar, parts) =>
    {
        parts.Add(Toys.Guitar, scale: 1.2f);
        parts.With<Guitar>();
        CakeTimeGrabAndTurnInteraction.Invite(parts);
        (guitar.holdPosition, guitar.dragRotation, guitar.groundLevel) = (HoldPosition.RightHand | HoldPosition.BothHands, new(0, 180, 0), .6f);
        parts.TouchBox(new(-.4f, 0, 0), new(2.6f, 1.2f, .7f));
    });
}

/// <summary>A teddy that makes rude noises.</summary>
public sealed class CakeTimeTeddy : BaseProp
{
    public static readonly Template<CakeTimeTeddy> Template = new("Teddy", (teddy, parts) =>
    {
        parts.Add(Toys.Teddy(), scale: .9f);
        CakeTimeGrabAndTurnInteraction.Invite(parts);
        (teddy.holdPosition, teddy.dragRotation) = (HoldPosition.RightHand, new(0, 180, 0));
        parts.TouchBox(new(0, .65f, 0), new(1.1f, 1.4f, 1));
    });
}

/// <summary>Lets toys call a guest who has time; whoever sits on the stool stays there.</summary>
public sealed class CakeTimeTapPlayTottle : TapPlayTottleBehaviour
{
    public override bool IsActionableState => !Tottle.IsAttached && base.IsActionableState;
}

/// <summary>Picks it up and shows it to the child. In the dark there is music at once.</summary>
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
