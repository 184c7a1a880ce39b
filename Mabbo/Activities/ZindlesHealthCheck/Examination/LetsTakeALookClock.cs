/*
 * Builds a wall clock and spins its hands when it is tapped. The template hangs the hands under a
 * spot of their own, so turning that spot turns both while the face stays still. Start notes the
 * resting rotation, and RotateHands begins and ends each spin there.
 */
using Mabbo.Audio;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>The clock on the wall: a tap, and the hours fly.</summary>
public class LetsTakeALookClock : AbstractTappable
{
    private const float face = .95f, seconds = 1;

    private static readonly Model look = new("Clock", kit =>
    {
        kit.Paint(Palette.Berry).At(0, 0, .16f).Extrude(Outline.Circle(face + .2f, 40), .32f, .13f, 4);
        kit.Paint(Palette.White).At(0, 0, .33f).Extrude(Outline.Circle(face, 40), .08f, .03f);
        for (int hour = 0; hour < 12; hour++)
        {
            // Twelve dots 30 degrees apart at radius .76; those at the quarters are bigger and
            // orange.
            var at = face * .8f * Outline.Angle(hour * MathF.Tau / 12);
            kit.Paint(hour % 3 == 0 ? Palette.Tangerine : Palette.Sky).At(at.X, at.Y, .38f).Ball(hour % 3 == 0 ? .1f : .06f, hour % 3 == 0 ? .1f : .06f, .04f, 3);
        }
    });

    /// <summary>
    /// Each hand is shifted by about half its length along its own tilt, so the inner ends meet at
    /// the origin, round which they turn. The ball covers the joint.
    /// </summary>
    private static readonly Model hands = new("Hands", kit => kit.Paint(Palette.Navy)
        .At(-.17f, .15f, 0, roll: 48).Box(.11f, .48f, .06f, .03f, 2).At(.2f, .2f, 0, roll: -45).Box(.09f, .62f, .06f, .03f, 2).Paint(Palette.Sunflower).At(0, 0, .03f).Ball(.1f, .1f, .06f, 3));

    public static readonly Template<LetsTakeALookClock> Template = new("Clock", (clock, parts) =>
    {
        parts.Add(look);
        clock.handsParent = parts.Spot("Hands", new(0, 0, .46f));
        parts.Add(hands, under: clock.handsParent);
        clock.clockSound = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.zuk_clock_ontap);
        parts.With<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (face + .25f, true));
    });

    public Transform handsParent;
    public AudioPlayer clockSound;
    public int numberOfSpins = 3;

    private Tween? rotateSequence;
    private Quaternion handsParentBaseRotation = Quaternion.Identity;

    protected override void Start() => handsParentBaseRotation = handsParent.LocalRotation;

    protected override void HandleTap() => RotateHands();

    public void RotateHands()
    {
        clockSound.StopAudio3D();
        rotateSequence?.Kill();
        // A tap in the middle of a spin would otherwise start from a slanting position.
        handsParent.LocalRotation = handsParentBaseRotation;
        clockSound.PlayAudio3D();
        // Three spins are -1080 degrees within one second; minus is clockwise, as a positive roll
        // leans to the left.
        rotateSequence = handsParent.SpinBy(new(0, 0, -360 * numberOfSpins), seconds, Ease.OutQuad)
            .OnComplete(() => handsParent.LocalRotation = handsParentBaseRotation);
    }
}
