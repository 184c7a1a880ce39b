using Mabbo.Audio;

namespace Mabbo.GetReadyForTheDay;

/// <summary>The kitchen clock is a fried egg. Its hands whirl back when it is tapped.</summary>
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

    public static readonly Template<BreakfastTimeClock> Template = new("Clock", (clock, parts) =>
    {
        parts.Add(face);
        clock.handsParent = parts.Add(hands, new(0, 0, .27f));
        clock.clockSound = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.rfd_clock_spin);
    });

    private const float spinSeconds = 1;

    /// <summary>Carries both hands.</summary>
    public Transform handsParent;
    public AudioPlayer clockSound;
    public int numberOfSpins = 3;

    private Vector3 handsParentBaseRotation;
    private Tween? spin;

    protected override void Start() => handsParentBaseRotation = handsParent.LocalEulerAngles;

    protected override void HandleTap() => RotateHands();

    public void RotateHands()
    {
        clockSound.StopAudio3D();
        spin?.Kill();
        handsParent.LocalEulerAngles = handsParentBaseRotation;
        clockSound.PlayAudio3D();
        spin = handsParent.SpinBy(new(0, 0, -360 * numberOfSpins), spinSeconds, Ease.OutQuad).OnComplete(() => handsParent.LocalEulerAngles = handsParentBaseRotation);
    }
}
