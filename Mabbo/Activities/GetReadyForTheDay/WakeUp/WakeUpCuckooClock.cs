using Mabbo.Composable;

namespace Mabbo.GetReadyForTheDay;

/// <summary>Swings and ticks in the foreground until somebody touches it. Then it calls three times, each time higher, and has done its work.</summary>
public sealed class WakeUpCuckooClock : Component
{
    /// <summary>It stands on it, between the weights. The foot is below the picture.</summary>
    private static readonly Model post = new("Post", kit => kit.Paint(Palette.Bark, .4f).At(0, -4.4f, 0).Box(.46f, 7, .4f, .1f, 2));

    public static readonly Template<WakeUpCuckooClock> Template = new("Cuckoo clock", (clock, parts) =>
    {
        parts.Add(Furniture.CuckooClock, yaw: 180);
        parts.Add(post);
        clock.openDoor = parts.Add(Furniture.Cuckoo, new(0, .8f, -.36f), yaw: 180);
        clock.openDoor.Active = false;
        // It hangs before the picture: on the floor far behind it nobody knows what its shadow is.
        clock.Transform.CastNoShadow();
        clock.touchInput = parts.With<MabboTouchInput>();
        parts.TouchBox(new(0, 0, 0), new(2.6f, 3.4f, 1.2f));
        clock.cuckooPingPong = parts.With<PingPongRotation>(swing =>
        {
            swing.useFrom = true;
            swing.from = new(0, 0, -5);
            swing.target = new(0, 0, 5);
            swing.duration = 1;
            swing.ease = Ease.InOutSine;
        });
        clock.cuckooTimer = parts.With<OnTimerEngineEvent>(timer =>
        {
            (timer.defaultDuration, timer.isRepeating) = (2, true);
            timer.onTimeout = () => Sounds.Play(SFX.rfd_clock_ticking, clock);
        });
    });

    private const float rise = .25f, fall = .33f;
    private const float sinkBy = 3, sinkSeconds = 2;
    /// <summary>How high it leaps, and how long and how hard it shakes at each call.</summary>
    private static readonly (float Height, float Seconds, float Degrees, int Vibrato)[] calls =
        [(.15f, .25f, 25, 10), (.33f, .33f, 33, 12), (.5f, .5f, 35, 15)];

    public MabboTouchInput touchInput;
    /// <summary>With the bird in it.</summary>
    public Transform openDoor;
    public PingPongRotation cuckooPingPong;
    public OnTimerEngineEvent cuckooTimer;

    public void Swing()
    {
        cuckooPingPong.Perform();
        cuckooTimer.Perform();
    }

    public void Rest()
    {
        cuckooPingPong.Cancel();
        cuckooTimer.Cancel();
    }

    /// <summary>Touch me!</summary>
    public void Nudge()
    {
        this.PunchPosition(new(0, .3f, 0), seconds: .75f, vibrato: 7, elasticity: .33f);
        this.PunchScale(new(.12f), seconds: .75f, vibrato: 3, elasticity: .33f);
    }

    /// <param name="onLastCall">The clock is still there, and sinks out of the picture by and by.</param>
    public void Cuckoo(Action onLastCall)
    {
        Rest();
        Transform.LocalRotation = Quaternion.Identity;
        float ground = Transform.LocalPosition.Y;
        var story = new Sequence(this);
        foreach (var (height, seconds, degrees, vibrato) in calls)
            story.Append(this.LocalMoveTo(Axis.Y, ground + height, rise, Ease.InQuad)).Append(() => OpenDoor(true))
                .Append(this.ShakeRotation(new(degrees * .3f, degrees * .3f, degrees), seconds, vibrato))
                .Append(this.LocalMoveTo(Axis.Y, ground, fall)).Append(() => OpenDoor(false));
        story.Append(onLastCall).Append(this.LocalMoveTo(Axis.Y, ground - sinkBy, sinkSeconds)).Append(() => Transform.Active = false);
    }

    private void OpenDoor(bool isOpen)
    {
        openDoor.Active = isOpen;
        if (!isOpen) return;
        openDoor.PunchScale(new(.2f), seconds: .3f);
        this.PlayFlat(SFX.rfd_clock_cuckoo);
    }
}
