/*
 * Taps, events of the sled and the slopes, and the changes of scene all meet here and are turned
 * into jumps, rides, music and prompts. A tap fills the empty sled, and the next one sends it off
 * through HandleSledTapped. The idle timeout is cancelled when a ride starts and set again when
 * the final jump ends. Leaving the scene stops camera and sounds, and coming back during a ride
 * starts the music again.
 */
namespace Mabbo.SnowDay;

/// <summary>
/// Three friends and a sled at the top of a snowy hill. Whoever is tapped jumps on, a second tap sends the sled down, and a great jump brings it back
/// to where the others wait.
/// </summary>
public class SledAndSlideSceneController : AbstractSceneController<SledAndSlideSceneController>
{
    private const float jumpSeconds = .5f, interval = .25f;

    public SledAndSlideSlopeController slopeController;
    public SledAndSlideCameraController cameraController;
    public List<SledAndSlideTottle> tottles = [];
    public SledAndSlideSled sled;
    public ScreenSplatEffect screenSplatEffect;
    public ParticleSystem snowPuff;

    private bool hasInvitationToPlayPlayed, hasTransitionedAway;

    protected override void Awake()
    {
        base.Awake();
        slopeController.OnStartSequence += HandleSlopeStartSequence;
        sled.OnTap += HandleSledTapped;
        sled.OnJumpEnd += HandleEndOfFinalJump;
        sled.OnStartSledding += HandleStartSledding;
        sled.OnStartFinalJump += HandleStartFinalJump;
        foreach (var tottle in tottles) tottle.OnTap += HandleTottleTapped;
    }

    protected override void Start()
    {
        base.Start();
        if (SceneLoader.Instance.Exists()) SceneLoader.Instance.OnComplete += TriggerInvitationToPlay;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The loader is shared, so it would go on calling this controller after its end. It may
        // itself be gone first, hence the check.
        if (SceneLoader.Instance.Exists()) SceneLoader.Instance.OnComplete -= TriggerInvitationToPlay;
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        slopeController.SetCameraState();
        // Without a loader, or on a return to the scene, OnComplete is not relied on. The
        // invitation may then be asked for twice, but its flag lets it play once.
        if (!SceneLoader.Instance.Exists() || hasTransitionedAway) StartRoutine(Utils.DoAfter(.35f, TriggerInvitationToPlay));
        if (!sled.IsSledding) return;
        // Leaving has stopped the song, so a ride still under way starts it again and cancels the
        // timeout.
        if (!sled.IsRunOver) HandleStartSledding();
        sled.PlayParticles();
    }

    public override void HandleTransitionAway()
    {
        hasTransitionedAway = true;
        base.HandleTransitionAway();
        cameraController.HandleTransitionAway();
        Sounds.Stop(Music.sno_whoosh_sledslide);
        Sounds.Stop(Music.sno_whoosh_sledslide_outro);
        Sounds.Stop(SFX.sno_sled_sliding_loop);
    }

    /// <summary>Everybody waves, then the sled hops: sit down!</summary>
    public void TriggerInvitationToPlay()
    {
        if (hasInvitationToPlayPlayed) return;
        hasInvitationToPlayPlayed = true;
        StartRoutine(InTurn(tottles, tottle => tottle.WaveAt()));
        // With three tottles the waves start at 0, .25 and .5 seconds, well before the sled hops.
        StartRoutine(Utils.DoAfter(2, AnimateSled));
    }

    public void AnimateSled()
    {
        // Checked here and not by the callers, since somebody may have sat down during the two
        // seconds before the hop.
        if (!sled.IsAvailable || !sled.IsWaiting) return;
        this.PlayFlat(SFX.emb_prompt);
        sled.sledAnimationRoot.Wobble();
    }

    public override void HandleTimeOut()
    {
        // A taken sled lets its driver wave. Otherwise it is an even chance between the sled and a
        // random idle tottle, and if none is idle nothing happens.
        if (!sled.IsAvailable) sled.Driver?.WaveAt();
        else if (Dice.Value <= .5f) AnimateSled();
        else tottles.FindAll(tottle => tottle.IsIdle).RandomElement()?.WaveAt();
    }

    /// <summary>After the hill has moved, the ground is where the level ground is.</summary>
    public void ResetTottlesGroundPosition()
    {
        foreach (var tottle in tottles) tottle.StandOn(slopeController.FirstSlope.startupAttachPoints[0].Transform.Position.Y);
    }

    public void ShowSplatScreen() => screenSplatEffect.ShowSplat();

    public void PuffAt(Vector3 place)
    {
        snowPuff.Transform.Position = place;
        snowPuff.Emit(9);
        Sounds.Play(SFX.sno_snow_footstep, snowPuff.Transform);
    }

    private void HandleTottleTapped(ITouchable touchable)
    {
        if (touchable is not SledAndSlideTottle { IsSnowmanEnabled: false } tottle) return;
        if (tottle.AttachPoint is SledAttachPoint)
        {
            // Whoever sits on the sled passes the tap on to it, so a tap on driver or sled has the
            // same effect.
            tottle.IsTapHandled = true;
            sled.ForceTap();
        }
        else if (sled is { IsAvailable: true, IsWaiting: true })
            tottle.IsTapHandled = tottle.JumpToAttachPoint(sled.SeatAttachPoint, jumpSeconds, Utils.JumpCurve);
    }

    private void HandleSledTapped(ITouchable touchable)
    {
        // Three cases: an empty waiting sled calls the nearest idle tottle, a sled on its way
        // makes the driver respond, and a taken one that still waits sets off.
        if (sled.IsAvailable)
        {
            if (!sled.IsWaiting) return;
            tottles.FindAll(tottle => tottle is { IsIdle: true, IsSnowmanEnabled: false })
                .MinBy(tottle => Vector3.Distance(tottle.Transform.Position, sled.Transform.Position))
                ?.JumpToAttachPoint(sled.SeatAttachPoint, jumpSeconds, Utils.JumpCurve);
        }
        else if (sled.SledState == SledAndSlideSled.SledStates.Sledding) sled.Driver?.TapResponse();
        else if (sled.IsWaiting) sled.TriggerSlide();
    }

    private void HandleSlopeStartSequence()
    {
        // Before the invitation nobody has been asked to play, so a start sequence is not cheered.
        if (!hasInvitationToPlayPlayed) return;
        // The list is made after the delay, so it leaves out whoever sits on the sled by then.
        StartRoutine(Utils.DoAfter(.65f,
            () => StartRoutine(InTurn(tottles.FindAll(tottle => tottle.AttachPoint is not SledAttachPoint), tottle => tottle.Celebrate()))));
        // An empty sled has no name to compare and ends here too.
        if (sled.Driver?.TottleName != WhosThatTottle.Zindle) return;
        foreach (var tottle in tottles)
        {
            if (tottle.TottleName == WhosThatTottle.Harlo) Sounds.Play(VO.rem_harlo_catchphrase_callout_zindle, tottle);
            if (tottle.TottleName == WhosThatTottle.Lomira) Sounds.Play(VO.rem_lomira_catchphrase_callout_zindle, tottle);
        }
    }

    private void HandleStartSledding()
    {
        CancelTimeout();
        PlayMusic(Music.sno_whoosh_sledslide);
    }

    /// <summary>The song of the ride gives way to the fanfare of the great jump.</summary>
    private void HandleStartFinalJump()
    {
        Sounds.FadeOut(Music.sno_whoosh_sledslide, seconds: .4f);
        PlayMusic(Music.sno_whoosh_sledslide_outro);
    }

    private void HandleEndOfFinalJump()
    {
        // Once the scene has been left, no prompt may be scheduled for it.
        if (IsActiveScene) ResetTimeout();
    }

    private void PlayMusic(string song)
    {
        // A return to the scene can ask for a song that is already playing. It is then left to run
        // on.
        if (GlobalAudio.ShouldPlayBackgroundMusic && IsActiveScene && !Sounds.IsPlaying(song)) Sounds.Play(song);
    }

    private static IEnumerator InTurn(List<SledAndSlideTottle> tottles, Action<SledAndSlideTottle> act)
    {
        foreach (var tottle in tottles)
        {
            act(tottle);
            yield return Wait.Seconds(interval);
        }
    }
}
