namespace Mabbo.ZindlesHealthCheck;

/// <summary>On the lounger: whoever lies here can be listened to.</summary>
public class AuscultationAttachPoint : AttachPoint, ITimeOutHandler
{
    public AuscultationController auscultationController;
    /// <summary>Wobbles as an invitation while nobody lies on it.</summary>
    public Transform lounger;
    /// <summary>Nobody stands before whoever sits here.</summary>
    public Transform? guestInSight;

    public override bool Attach(IAttachable item)
    {
        if (!base.Attach(item)) return false;
        if (guestInSight != null) guestInSight.Active = true;
        // Whoever is still in the child's hand is being played with already.
        if (item is LetsTakeALookTottle { IsDragging: false } tottle) tottle.OnTap += HandleTap;
        return true;
    }

    public override bool Detach(IAttachable item)
    {
        if (!IsOccupiedBy(item)) return false;
        if (item is LetsTakeALookTottle tottle) tottle.OnTap -= HandleTap;
        auscultationController.EndHeartbeatCheck();
        if (guestInSight != null) guestInSight.Active = false;
        return base.Detach(item);
    }

    public void HandleTap(ITouchable touchable) => auscultationController.PerformHeartbeatCheck();

    public void HandleTimeOut()
    {
        if (Group?.GroupAttachPoints.Select(point => point.Attached).FirstOrDefault(item => item != null) is not { } guest) Invite();
        else if (guest is PatientTottle patient) patient.WhenIdle(() => patient.WaveAt(Camera.Main));
        else guest.Transform.Wobble();
    }

    private void Invite()
    {
        this.PlayFlat(SFX.emb_prompt);
        (lounger ?? Transform).Wobble();
    }
}

/// <summary>A tap on the lounger calls patient and doctor.</summary>
public class LoungerTappingStrategy : AbstractTappingStrategy
{
    public AuscultationController auscultationController;

    public override void Execute()
    {
        Transform.BlendPunchScale(new(.03f, -.08f, .03f), seconds: .5f, vibrato: 5);
        auscultationController.PerformHeartbeatCheck();
    }
}

/// <summary>Whoever comes turns to something, and a moment later to the child.</summary>
public class PerformHeartCheckInteraction : AbstractTapPlayInteraction
{
    private const float moment = .8f;

    public Transform target;

    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle) =>
        tottle.Tottle.StartRoutine(LookThere(tottle.Tottle));

    private IEnumerator LookThere(MabboTottle figure)
    {
        yield return figure.TurnToWithBuilder(target).WhenIdle();
        yield return Wait.Seconds(moment);
        yield return figure.TurnToWithBuilder(Camera.Main).WhenIdle();
    }
}
