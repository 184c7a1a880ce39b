using Mabbo.Audio;

namespace Mabbo.BirthdayParty;

/// <summary>
/// The door to the garden. Now and then it opens by itself and a visitor leans in and waves; whoever taps him invites him to the party.
/// The others wait outside, hidden.
/// </summary>
public class CameoDoor : AbstractTappable
{
    private const float cameoRevealDelay = 8, showDelay = .1f, autoCloseTime = 5;
    private const float swingTime = .6f, closeDelay = .3f, halfOpen = 45;
    private const float leanInTime = .8f, leanOutTime = .3f, jumpTime = .6f;
    /// <summary>So long before the door closes he plays peekaboo.</summary>
    private const float peekabooTime = 1.8f, hidingTime = .35f;

    public Transform doorPivot;
    /// <summary>In the doorway, beside the jamb.</summary>
    public AttachPoint doorAttachPoint;
    /// <summary>How far it opens when nobody waits outside, and when somebody does.</summary>
    public Vector3 openRotation, cameoOpenRotation;
    public Transform cameoExitPosition;
    public List<MabboTottle> cameoTottles = [];
    /// <summary>While a visitor leans in, nobody stands before him.</summary>
    public Transform whoLooksIn;
    public AudioPlayer doorOpenSFX, doorCloseSFX;
    /// <summary>How a visitor stands behind the jamb, and how he leans in.</summary>
    public Vector3 startAttachPointRotation = new(-9.3f, -150, -3.3f), targetAttachPointRotation = new(8.3f, -186.5f, -24.75f);

    private MabboTottle? activeCameo;
    private Routine? cameoRoutine, autoCloseRoutine, doorCameoRoutine;
    private Vector3 closeRotation;
    private bool isOpen;

    public AttachPoint DoorAttachPoint => doorAttachPoint;

    protected override void Awake()
    {
        base.Awake();
        closeRotation = doorPivot.LocalEulerAngles;
    }

    protected override void Start()
    {
        foreach (var cameo in cameoTottles) cameo.Transform.Active = false;
        whoLooksIn.Active = false;
    }

    public void StartCameoTimer() => StartRoutine(ref doorCameoRoutine, DoorCameoRoutine());
    public void StopCameoTimer() => StopRoutine(ref doorCameoRoutine);

    private IEnumerator DoorCameoRoutine()
    {
        while (cameoTottles.Count > 0)
        {
            while (isOpen) yield return Wait.NextStep;
            yield return Wait.Seconds(cameoRevealDelay);
            // The child may have opened it meanwhile, and the last visitor may have come in.
            if (!isOpen && cameoTottles.Count > 0) OpenDoor();
        }
    }

    protected override void HandleTap()
    {
        if (isOpen) CameoJumpOut();
        if (Motion.Angle(doorPivot.LocalRotation, Motion.Euler(closeRotation)) < halfOpen) OpenDoor();
        else CloseDoor();
    }

    public virtual void OpenDoor()
    {
        bool isAwaited = cameoTottles.Count > 0;
        if (isAwaited) ShowCameo();
        isOpen = true;
        StopRoutine(ref autoCloseRoutine);
        Tween.KillAll(doorPivot);
        doorPivot.LocalRotateTo(isAwaited ? cameoOpenRotation : openRotation, swingTime, Ease.OutBack)
            .OnComplete(() => StartRoutine(ref autoCloseRoutine, CloseByItself()));
        doorOpenSFX.PlayAudio3D();
    }

    private IEnumerator CloseByItself()
    {
        yield return Wait.Seconds(autoCloseTime - peekabooTime);
        if (activeCameo is { IsAttached: true } shy) StartRoutine(ref cameoRoutine, Peekaboo(shy));
        yield return Wait.Seconds(peekabooTime);
        // The child may just be giving something to the visitor.
        yield return Wait.While(() => activeCameo?.HeldProps.OfType<BaseProp>().Any(prop => prop.IsDragging) == true);
        // Whoever has been given something comes in with it, and closes the door behind him.
        var cameo = activeCameo;
        if (cameo is { IsHoldingProp: true }) CameoJumpOut();
        if (cameo == activeCameo) CloseDoor();
    }

    public virtual void CloseDoor()
    {
        if (activeCameo != null) HideCameo();
        StopRoutine(ref autoCloseRoutine);
        Tween.KillAll(doorPivot);
        doorPivot.LocalRotateTo(closeRotation, swingTime, Ease.OutBounce).Delay(closeDelay).OnComplete(() => isOpen = false);
        doorCloseSFX.PlayAudio3D();
    }

    public void ShowCameo()
    {
        // Whoever is still in the doorway shows himself again.
        if (activeCameo == null)
        {
            activeCameo = Dice.Pick(cameoTottles);
            activeCameo.OnTap += HandleTottleTapped;
            activeCameo.OnDetached += HandleTottleDetached;
        }
        whoLooksIn.Active = true;
        foreach (var guest in Scene.FindAll<TottleManners>()) guest.ClearTheView();
        StartRoutine(ref cameoRoutine, ShowCameoRoutine(activeCameo));
    }

    private IEnumerator ShowCameoRoutine(MabboTottle cameo)
    {
        yield return Wait.Seconds(showDelay);
        cameo.Transform.Active = true;
        cameo.AttachToPoint(doorAttachPoint);
        yield return Utils.DoActionForDuration(leanInTime, t => Lean(Easing.Back.Out(t)));
        cameo.WaveAt();
    }

    /// <summary>So nobody shuts the door in his face: he hides for fun.</summary>
    private IEnumerator Peekaboo(MabboTottle cameo)
    {
        yield return Utils.DoActionForDuration(leanOutTime, t => Lean(1 - t));
        yield return Wait.Seconds(hidingTime);
        cameo.Laugh();
        yield return Utils.DoActionForDuration(leanOutTime, t => Lean(Easing.Back.Out(t)));
    }

    public void HideCameo() => StartRoutine(ref cameoRoutine, HideCameoRoutine());

    private IEnumerator HideCameoRoutine()
    {
        yield return Utils.DoActionForDuration(leanOutTime, t => Lean(1 - t));
        if (activeCameo is not { } cameo) yield break;
        StopListening(cameo);
        // The presents stay at the party.
        foreach (var prop in cameo.HeldProps.OfType<BaseProp>())
        {
            prop.CancelDrag();
            prop.Release();
        }
        cameo.Detach();
        cameo.Transform.Active = false;
    }

    /// <summary>He comes in, and stays for the party.</summary>
    public void CameoJumpOut()
    {
        if (activeCameo is not { IsAttached: true } cameo || !cameo.JumpTo(cameoExitPosition, jumpTime, Utils.JumpCurve)) return;
        // Behind somebody at the door nobody would see who has come.
        cameo.WhenIdle(() => cameo.Get<TottleManners>()?.ClearTheView());
        cameo.Detach();
        CloseDoor();
    }

    private void HandleTottleTapped(ITouchable _)
    {
        if (isOpen) CameoJumpOut();
    }

    /// <summary>He has jumped into the room, or the child has pulled him in.</summary>
    private void HandleTottleDetached(IAttachable item, AttachPoint point)
    {
        if (item is not MabboTottle cameo) return;
        StopRoutine(ref cameoRoutine);
        StopListening(cameo);
        cameoTottles.Remove(cameo);
        cameo.Transform.Rotation = cameo.GetInAirDragRotation();
    }

    private void StopListening(MabboTottle cameo)
    {
        cameo.OnTap -= HandleTottleTapped;
        cameo.OnDetached -= HandleTottleDetached;
        activeCameo = null;
        whoLooksIn.Active = false;
    }

    private void Lean(float t) =>
        doorAttachPoint.Transform.LocalEulerAngles = startAttachPointRotation + (targetAttachPointRotation - startAttachPointRotation) * t;
}

/// <summary>Whoever stands beside the door greets those who come, and then no longer hides them, unless somebody would hide him.</summary>
public class WelcomePartyCameoDoor : CameoDoor
{
    private const float waveChance = .85f, beside = 1.8f, jumpTime = .4f;

    public AttachPoint attachPoint;

    public override void OpenDoor()
    {
        base.OpenDoor();
        HandleDoorOpen();
    }

    private void HandleDoorOpen()
    {
        if (attachPoint.Attached is not MabboTottle somebody) return;
        if (Dice.Value <= waveChance) somebody.WaveAt();
        else somebody.Cheer();
        somebody.WhenIdle(() =>
        {
            var aside = attachPoint.Transform.Position with { Y = somebody.GroundLevel } + Vector3.UnitX * beside;
            if (somebody.Get<TottleManners>() is { } manners && !manners.IsSeenAt(aside)) return;
            if (attachPoint.IsOccupiedBy(somebody) && somebody.JumpTo(aside, jumpTime, Utils.JumpCurve)) somebody.Detach();
        });
    }
}
