using Mabbo.Audio;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Hangs quietly on the wall, until it calls at the worst moment. At a tap the cuckoo looks out.</summary>
public sealed class NaptimeCuckooClock : AbstractTappable
{
    public static readonly Template<NaptimeCuckooClock> Template = new("Cuckoo clock", (clock, parts) =>
    {
        parts.Add(Furniture.CuckooClock, yaw: 180);
        clock.openDoor = parts.Add(Furniture.Cuckoo, new(0, .8f, -.36f), yaw: 180);
        clock.cuckooAudio = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.emb_brick_un_click);
        parts.TouchBox(new(0, 0, 0), new(2.4f, 3.4f, 1.2f));
    });

    private const float rise = .25f, fall = .33f, lookingOut = 1.4f;
    /// <summary>How high it leaps, and how long and how hard it shakes at each call.</summary>
    private static readonly (float Height, float Seconds, float Degrees, int Vibrato)[] calls = [(.33f, .33f, 33, 12), (.5f, .5f, 35, 15)];

    /// <summary>With the bird in it.</summary>
    public Transform openDoor;
    public AudioPlayer cuckooAudio;

    private Routine? look;

    protected override void Start() => ClockClosed();

    protected override void HandleTap()
    {
        // Not on top of its shaking: afterwards it would hang askew.
        Transform.PunchRotation(Transform.Forward * 25, seconds: .5f);
        PlaySound();
        StartRoutine(ref look, LookOut());
    }

    private IEnumerator LookOut()
    {
        ClockOpen();
        yield return Wait.Seconds(lookingOut);
        ClockClosed();
    }

    public IEnumerator PlayClock()
    {
        StopRoutine(ref look);
        float rest = Transform.LocalPosition.Y;
        var story = new Sequence(this);
        foreach (var (height, seconds, degrees, vibrato) in calls)
            story.Append(this.LocalMoveTo(Axis.Y, rest + height, rise, Ease.InQuad)).Append(ClockOpen)
                .Append(this.ShakeRotation(new(degrees * .3f, degrees * .3f, degrees), seconds, vibrato)).Append(PlaySound)
                .Append(this.LocalMoveTo(Axis.Y, rest, fall)).Append(ClockClosed);
        yield return Wait.Until(() => !story.IsPlaying);
    }

    public void ClockOpen()
    {
        openDoor.Active = true;
        openDoor.PunchScale(new(.2f), seconds: .3f);
        if (this.IsShown) cuckooAudio.PlayAudio2D();
    }

    public void ClockClosed() => openDoor.Active = false;

    public void PlaySound() => Sounds.Play(SFX.vyb_clock_cuckoo, this);
}
