/*
 * Turns a boombox into a prop that helps with the nap or spoils it. Taps arrive here, since the
 * inner boombox cannot be touched, and switch it on or off; its start and stop events then choose
 * the sound and tell listeners whether the baby is being helped. One flag decides between lullaby
 * and party music, and stopping clears it.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Plays a lullaby. Tapped quickly it plays party music, which is no help at all.</summary>
public sealed class NaptimeBoomboxProp : BaseProp, INaptimeInteractable, IVisibilityChangeHandler
{
    public static readonly Template<NaptimeBoomboxProp> Template = new("Boombox", (prop, parts) =>
    {
        var look = parts.Spot("Look");
        parts.With<InHand>(held => (held.look, held.place, held.size) = (look, new(0, -.42f, .1f), .72f));
        prop.embrace = new(.52f, 0, 0);
        prop.boombox = parts.Add(Boombox.Template, yaw: 180, scale: .82f, under: look);
        // A finger touches the whole, not the music inside.
        prop.boombox.IsTouchable = false;
        prop.visibilityRenderer = prop.boombox.innerTransform.InChildren<Renderer>()!;
        (prop.holdPosition, prop.dragRotation, prop.draggingPlane) = (HoldPosition.BothHands, new(0, 180, 0), new(0, 0, NapTimeSet.FRONT));
        parts.TouchBox(new(0, .65f, 0), new(2.2f, 1.5f, .9f));
    });

    private const string lullaby = Music.vyb_lullaby_loop, party = Music.rem_boombox_loop;

    public Boombox boombox;
    public Renderer visibilityRenderer;
    public float spamTapMaxInterval = .5f;
    /// <summary>
    /// The first, slow tap counts too, so two quick ones after it are enough.
    /// </summary>
    public int spamTapThreshold = 3;

    private int consecutiveTapCount;
    private float lastTapTimestamp;
    private bool shouldPlayPartyMusic;

    /// <summary>The party begins.</summary>
    public event Action? OnSpamTapped;
    public event Action? OnTapReactionStarted;
    public event Action? OnTapReactionCancelled;

    public bool IsPlaying => boombox.IsPlaying;
    public bool IsPlayingPartyMusic => shouldPlayPartyMusic && IsPlaying;
    /// <summary>
    /// False only while the lullaby plays. During the party it may be offered again, because then
    /// it does not help.
    /// </summary>
    public bool CanBeUsed => !IsPlaying || shouldPlayPartyMusic;

    protected override void Start()
    {
        base.Start();
        boombox.OnBoomboxStart += HandleOnBoomboxStart;
        boombox.OnBoomboxStop += HandleOnBoomboxStop;
        visibilityRenderer.Transform.Add<VisibilityChanger>(changer => changer.SetTarget(this));
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        Sounds.Play(SFX.emb_brick_click, this);
        // From silence, the first tap sets the count to 1 and switches on, the second makes it 2,
        // and the third makes it 3 and begins the party. If music was on, the first tap stops it,
        // and TurnOn brings it back, where toggling would flicker. A fourth quick tap makes 4,
        // which no longer equals the threshold, so the party does not begin twice.
        if (Time.Now - lastTapTimestamp <= spamTapMaxInterval)
        {
            boombox.TurnOn();
            if (++consecutiveTapCount == spamTapThreshold) BeginParty();
        }
        else
        {
            consecutiveTapCount = 1;
            boombox.ToggleBoombox();
        }
        lastTapTimestamp = Time.Now;
    }

    /// <summary>Somebody has put the lullaby back on.</summary>
    public void SwitchMusic()
    {
        // The count goes back even if the lullaby is already on, so that earlier taps do not add
        // up to a party.
        consecutiveTapCount = 0;
        if (!shouldPlayPartyMusic) return;
        shouldPlayPartyMusic = false;
        this.PlayFlat(SFX.rem_radio_static);
        Sounds.Stop(party, this);
        Sounds.Play(lullaby, this);
    }

    public void Reset()
    {
        boombox.TurnOff();
        if (IsAttached) Release();
    }

    public void TimeOut()
    {
        this.PlayFlat(SFX.emb_prompt);
        this.Wobble();
    }

    /// <summary>Nobody listens any more.</summary>
    public void HandleVisibilityChanged(bool isVisible)
    {
        if (!isVisible) boombox.TurnOff();
    }

    private void BeginParty()
    {
        // Set before the event, so that its listeners already find IsPlayingPartyMusic true.
        shouldPlayPartyMusic = true;
        StopMusic();
        this.PlayFlat(SFX.rem_radio_static);
        Sounds.Play(party, this);
        OnSpamTapped?.Invoke();
    }

    private void HandleOnBoomboxStart()
    {
        (shouldPlayPartyMusic ? OnTapReactionCancelled : OnTapReactionStarted)?.Invoke();
        Sounds.Play(lullaby, this);
    }

    private void HandleOnBoomboxStop()
    {
        OnTapReactionCancelled?.Invoke();
        // Switched on again, it plays the lullaby.
        shouldPlayPartyMusic = false;
        StopMusic();
    }

    /// <summary>
    /// Stops both tracks, so that callers need not know which one is on.
    /// </summary>
    private void StopMusic()
    {
        Sounds.Stop(lullaby, this);
        Sounds.Stop(party, this);
    }
}
