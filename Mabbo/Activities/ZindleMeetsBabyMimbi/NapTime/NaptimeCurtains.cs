/*
 * Hangs four curtains, a drawn and a gathered one on each side, and reports to the nap what
 * becomes of them. Closing raises OnTapReactionStarted and opening OnTapReactionCancelled, both
 * through HandleCurtainsChanged, which Awake subscribes to the base class's event. They begin
 * open, and only while open can they be used or invite a tap.
 */
using Mabbo.Audio;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Drawn, they make it dark.</summary>
public sealed class NaptimeCurtains : TappableCurtains, INaptimeInteractable
{
    private const float width = 2.75f, height = 4.7f;

    /// <summary>Around the middle of their rod.</summary>
    public static readonly Template<NaptimeCurtains> Template = new("Curtains", (curtains, parts) =>
    {
        (curtains.curtainL_closed, curtains.curtainR_closed) = (Hang(-1, isTied: false), Hang(1, isTied: false));
        (curtains.curtainL_open, curtains.curtainR_open) = (Hang(-1, isTied: true), Hang(1, isTied: true));
        (curtains.leftClosedCurtain, curtains.rightClosedCurtain) = (curtains.curtainL_open, curtains.curtainR_open);
        curtains.isOpenOnStart = true;
        curtains.curtainOpenSFX = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.vyb_curtains_open);
        curtains.curtainsCloseSFX = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.vyb_curtains_close_musical);
        parts.TouchBox(new(0, -height / 2, 0), new(2 * width, height, .6f));

        // Each hangs at its outer edge, to which it is drawn.
        Transform Hang(int side, bool isTied)
        {
            // The hook is at the outer end and the cloth is shifted inwards by half its width, so
            // scaling the hook in X draws the cloth outwards. On the left the drawn cloth reaches
            // from -2.75 to 0, the gathered one from -2.75 to -1.05.
            var hook = parts.Spot(isTied ? "Gathered" : "Drawn", new(side * width, 0, 0));
            float wide = isTied ? 1.7f : width;
            parts.Add(Rooms.Curtain(wide, height, Palette.Pink, 0xFFC4D4, isTied ? side : 0), new(-side * wide / 2, 0, 0), under: hook);
            return hook;
        }
    });

    private const float twitch = .7f, twitchSeconds = .25f;

    /// <summary>What twitches as an invitation to close them.</summary>
    public Transform leftClosedCurtain, rightClosedCurtain;

    public event Action? OnTapReactionStarted;
    public event Action? OnTapReactionCancelled;

    public bool CanBeUsed => IsOpen;

    protected override void Awake()
    {
        base.Awake();
        OnCurtainsChanged += HandleCurtainsChanged;
    }

    public void Reset() => ToggleCurtains(true);

    public void TimeOut()
    {
        if (!IsOpen) return;
        this.PlayFlat(SFX.emb_prompt);
        // Despite their names these two are the gathered curtains, the ones that belong to the
        // open state. Four passes of .25 second, there and back, end at full width after one
        // second.
        foreach (var curtain in new[] { leftClosedCurtain, rightClosedCurtain })
            curtain.ScaleTo(Axis.X, twitch, twitchSeconds, Ease.InOutSine).Loops(4, Loop.ThereAndBack);
    }

    private void HandleCurtainsChanged(bool areOpen) => (areOpen ? OnTapReactionCancelled : OnTapReactionStarted)?.Invoke();
}
