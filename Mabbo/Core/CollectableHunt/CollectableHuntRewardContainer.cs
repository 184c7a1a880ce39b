/*
 * Takes one present through its round: Reveal lets it fly in, landing makes it tappable, Open
 * bursts it, and a timer hides it until the next Reveal. The container marks its place on the
 * screen while the group inside it flies and spins, and animator triggers set the look of each
 * stage.
 */
using Mabbo.Audio;

namespace Mabbo.CollectableHunt;

/// <summary>A present that comes spinning in, and bursts open at a tap.</summary>
public class CollectableHuntRewardContainer : AbstractTappable
{
    /// <summary>
    /// The clips in HuntWords are started by these same names, so both sides have to change
    /// together.
    /// </summary>
    private static readonly int reset = Animator.Id("Reset"), idle = Animator.Id("Idle"), open = Animator.Id("Open");

    private const float openingDuration = 3, flightSeconds = 1.8f, startSpin = -600;

    public Animator animator;
    /// <summary>Its place on the screen.</summary>
    public RectTransform container;
    /// <summary>What flies and spins.</summary>
    public RectTransform group;
    public AudioPlayer confettiBurstSFX;
    public AudioPlayer revealSFX;

    private Routine? hiding;

    // It hangs in the middle of the screen, and what is seen of it beside that.
    protected override bool GivesWay => false;

    protected override void Awake()
    {
        base.Awake();
        Hide();
    }

    public void Hide()
    {
        IsTappable = false;
        animator.Trigger(reset);
        container.Active = false;
    }

    public void SetPosition(Vector2 newPosition) => container.AnchoredPosition = newPosition;

    public void Reveal(Vector2 startPosition, Vector2 targetPosition, float delay)
    {
        IsTappable = false;
        // The timer of an earlier opening may still run, and it would hide the present that is
        // coming in now.
        StopRoutine(ref hiding);
        container.Active = true;
        animator.Trigger(reset);
        group.AnchoredPosition = startPosition;
        StartRoutine(FlyIn(startPosition, targetPosition, delay));
    }

    protected override void HandleTap() => Open();

    public void Open()
    {
        confettiBurstSFX.PlayAudio2D();
        IsTappable = false;
        animator.Trigger(open);
        StartRoutine(ref hiding, Utils.DoAfter(openingDuration, Hide));
    }

    private IEnumerator FlyIn(Vector2 start, Vector2 target, float delay)
    {
        yield return Wait.Seconds(delay);
        // This wait comes on top of the delay: with .6 the swish sounds .132 seconds after the
        // flight begins.
        StartRoutine(Utils.DoAfter(delay * .22f, () => revealSFX.PlayAudio2D()));
        yield return Utils.DoActionForDuration(flightSeconds, t =>
        {
            // Back.Out goes past 1 before it settles, so the box overshoots its place and turns
            // slightly beyond upright.
            float way = Easing.Back.Out(t);
            group.AnchoredPosition = start + (target - start) * way;
            group.LocalEulerAngles = new(0, 0, startSpin * (1 - way));
        });
        IsTappable = true;
        animator.Trigger(idle);
    }
}
