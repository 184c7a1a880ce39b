/*
 * Shows a clock that answers taps. Each tap goes through HandleTap to RotateHands, which starts
 * the whirl afresh, and every third one also runs Peep, which brings the chick out and back. Both
 * end in the pose they began with: the hands in the rotation that Start has stored, the chick at
 * scale zero in its hidden place.
 */
using Mabbo.Audio;

namespace Mabbo.GetReadyForTheDay;

/// <summary>The kitchen clock is a fried egg. Its hands whirl back when it is tapped, and every third time its cuckoo looks out: a chick.</summary>
public class BreakfastTimeClock : AbstractTappable
{
    private static readonly Model face = new("Clock", kit =>
    {
        kit.Paint(Palette.White, .7f).At(0, 0, 0).Extrude(Outline.Blob(1.2f, 1.05f, .13f, 44, seed: 3), .2f, .09f, 3);
        kit.Paint(Palette.Sunflower, .8f).At(0, 0, .08f).Ball(.72f, .72f, .16f, 8);
        foreach (var hour in Outline.Circle(.87f, 12)) kit.Paint(Palette.Tangerine).At(hour.X, hour.Y, .10f).Ball(.055f, .055f, .03f, 2);
    });

    private static readonly Model hands = new("Hands", kit => kit.Paint(Palette.Navy)
        .At(-.17f, .26f, 0, roll: 33).Box(.11f, .66f, .06f, .03f).At(.17f, .07f, 0, roll: -68).Box(.11f, .44f, .06f, .03f).At(0, 0, .02f).Ball(.1f, .1f, .05f, 3));

    private static readonly Model chick = new("Chick", kit =>
    {
        kit.Paint(Palette.Butter, .5f).At(0, .32f, 0).Ball(.40f, .42f, .22f, 6).Paint(Palette.Tangerine, .6f).At(0, .34f, .22f).Ball(.11f, .07f, .12f, 3)
            .Paint(Palette.Sunflower, .5f).At(0, .74f, 0, roll: 16).Ball(.05f, .13f, .05f, 3).At(.08f, .72f, 0, roll: -20).Ball(.045f, .11f, .045f, 3);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Cocoa, .8f).At(side * .16f, .46f, .18f).Ball(.055f, .07f, .04f, 3);
    });

    public static readonly Template<BreakfastTimeClock> Template = new("Clock", (clock, parts) =>
    {
        parts.Add(face);
        // The yolk bulges forward to .08 + .16 = .24, so at .27 the hands turn clear of it.
        clock.handsParent = parts.Add(hands, new(0, 0, .27f));
        clock.cuckoo = parts.Add(chick, hidden);
        // Peep grows it from zero to 1 and shrinks it again, so it must start at zero or it would
        // show before the first peep.
        clock.cuckoo.LocalScale = Vector3.Zero;
        clock.clockSound = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.rfd_clock_spin);
    });

    private const float spinSeconds = 1, peep = .3f, peepingTime = 1.1f;
    private const int tapsUntilCuckoo = 3;
    private static readonly Vector3 hidden = new(0, .3f, -.02f), lookingOut = new(0, 1, -.02f);

    /// <summary>Carries both hands.</summary>
    public Transform handsParent;
    /// <summary>Sits behind the face.</summary>
    public Transform cuckoo;
    public AudioPlayer clockSound;
    public int numberOfSpins = 3;

    private Vector3 handsParentBaseRotation;
    private Tween? spin;
    private Routine? peeping;
    private int taps;

    /// <summary>
    /// Read once, before a tap can turn the hands; RotateHands returns to this value every time.
    /// </summary>
    protected override void Start() => handsParentBaseRotation = handsParent.LocalEulerAngles;

    protected override void HandleTap()
    {
        RotateHands();
        // The count goes up first and is not reset, so taps 3, 6 and 9 call the chick.
        if (++taps % tapsUntilCuckoo == 0) StartRoutine(ref peeping, Peep());
    }

    private IEnumerator Peep()
    {
        Sounds.Play(SFX.rfd_clock_cuckoo, Transform);
        cuckoo.ScaleTo(1, peep, Ease.OutBack);
        // Growing and rising start together and both last .3 seconds, so waiting for the move
        // covers both. With the wobble of 1.1 seconds and the way back, a peep takes about 1.7
        // seconds.
        yield return cuckoo.LocalMoveTo(lookingOut, peep, Ease.OutBack);
        cuckoo.PunchRotation(new(0, 0, 14), peepingTime, vibrato: 5);
        yield return Wait.Seconds(peepingTime);
        cuckoo.ScaleTo(0, peep);
        yield return cuckoo.LocalMoveTo(hidden, peep);
    }

    public void RotateHands()
    {
        clockSound.StopAudio3D();
        // The old spin has to end before the rotation is put back, or it would go on turning the
        // hands. Without the reset, a tap in mid-whirl would start from a crooked angle.
        spin?.Kill();
        handsParent.LocalEulerAngles = handsParentBaseRotation;
        clockSound.PlayAudio3D();
        // Three spins make -1080 degrees in one second. Whole turns end where they began, and the
        // last step sets the exact stored rotation, so no rounding adds up over many taps.
        spin = handsParent.SpinBy(new(0, 0, -360 * numberOfSpins), spinSeconds, Ease.OutQuad)
            .OnComplete(() => handsParent.LocalEulerAngles = handsParentBaseRotation);
    }
}
