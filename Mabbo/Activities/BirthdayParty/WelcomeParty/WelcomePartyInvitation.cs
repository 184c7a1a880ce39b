using Mabbo.Audio;

namespace Mabbo.BirthdayParty;

/// <summary>An envelope before the whole picture. A tap opens it: a cake unfolds, confetti flies, and the party can begin.</summary>
public sealed class WelcomePartyInvitation : Component
{
    private const float fadeTime = .5f, fireworksDelay = .2f;
    private static readonly Colour unseen = new(0, 0, 0, 0);
    private static readonly int hidden = Animator.Id("Hidden"), reveal = Animator.Id("Reveal"), open = Animator.Id("Open"), timeout = Animator.Id("Timeout");

    public Animator animator;
    public Transform inviteGroup;
    public SpriteRenderer backgroundSprite;
    public ConfettiCelebration confettiCelebration;
    public WelcomePartyInvitationTappable invitationTappable;
    /// <summary>As large as the picture: nobody plays behind the card.</summary>
    public Collider onTapCollider;

    /// <summary>Its opening has come to an end.</summary>
    public event Action? OnInvitationSequenceComplete;

    /// <summary>It waits for a tap.</summary>
    public bool IsInvitationDisplayed { get; private set; }
    public bool IsInvitationOpened { get; private set; }

    private static bool IsSceneActive => AbstractSceneController<WelcomePartySceneController>.Instance is { IsActiveScene: true };

    protected override void Awake()
    {
        onTapCollider.Enabled = false;
        inviteGroup.Active = false;
        animator.OnEvent += HandleClipEvent;
    }

    // Later than the scene, which asks at the same tap whether the card still waits.
    protected override void Start() => invitationTappable.OnTap += OpenEnvelope;

    public void Reveal()
    {
        onTapCollider.Enabled = true;
        inviteGroup.Active = true;
        animator.Trigger(reveal);
        Sounds.Play(SFX.ywj_invitation_spawn);
        // The room behind it is the surprise: not even its page slides in without the paper.
        backgroundSprite.Colour = Colour.White;
    }

    public void Hide()
    {
        animator.Trigger(hidden);
        inviteGroup.Active = false;
    }

    /// <summary>It has waited for long.</summary>
    public void HandleTimeout()
    {
        if (!IsSceneActive) return;
        animator.Trigger(timeout);
        Sounds.Play(SFX.emb_prompt);
    }

    public void OpenEnvelope(ITouchable _)
    {
        if (!IsInvitationDisplayed) return;
        animator.Trigger(open);
        IsInvitationDisplayed = false;
        confettiCelebration.PlayAllConfetti();
        if (!IsSceneActive) return;
        Sounds.Play(SFX.ywj_invitation_open);
        Sounds.Play(SFX.emb_kids_cheer);
        StartRoutine(Utils.DoAfter(fireworksDelay, () => { if (IsSceneActive) Sounds.Play(SFX.emb_fireworks_mixed); }));
    }

    // What the clips say at their moments.
    private void HandleClipEvent(string name)
    {
        switch (name)
        {
            case nameof(EnableInvitationDisplayed): EnableInvitationDisplayed(); break;
            case nameof(ClearInvitation): ClearInvitation(); break;
            case nameof(InviatationComplete): InviatationComplete(); break;
        }
    }

    public void EnableInvitationDisplayed() => IsInvitationDisplayed = true;

    public void ClearInvitation() => backgroundSprite.ColourTo(unseen, fadeTime).OnComplete(() => onTapCollider.Enabled = false);

    public void InviatationComplete()
    {
        IsInvitationOpened = true;
        OnInvitationSequenceComplete?.Invoke();
    }
}

/// <summary>The card and its scene listen to its taps.</summary>
public sealed class WelcomePartyInvitationTappable : AbstractTappable
{
    protected override bool GivesWay => false;
    protected override void HandleTap() { }
}
