/*
 * Shows one heart that waits at scale zero, then grows and beats to a patient's sound.
 * PlayHeartbeatAnimation starts the tweens and a separate timer; only the timer raises
 * OnHeartbeatComplete, while Kill ends both without the event. A tap replaces the tweens but
 * leaves the timer alone.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>A big heart in the air that beats while the doctor listens.</summary>
public class HeartBeat : AbstractTappable
{
    private const int beats = 4;
    /// <summary>As long as a check takes.</summary>
    internal const float seconds = 7.5f;

    private static readonly Model look = new("Heart", kit =>
    {
        kit.Paint(Palette.Coral, .8f, glow: .15f).At(0, 0, 0);
        foreach (int side in new[] { -1, 1 }) kit.Tube([new(side * .34f, .26f, 0), new(side * .2f, -.16f, 0), new(0, -.66f, 0)], t => .46f - .36f * t, 28, 8);
        kit.AddFace(.43f, 2);
    });

    public static readonly Template<HeartBeat> Template = new("Heart", (_, parts) =>
    {
        parts.Add(look, yaw: 180).Get<MeshRenderer>()!.CastsShadow = false;
        parts.With<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.8f, true));
    });

    private IAuscultative? currentPatient;
    private Sequence? heartBeatSequence;
    private Tween? vanishing;
    private Routine? ending;

    public event Action? OnHeartbeatComplete;

    protected override void Awake()
    {
        Transform.LocalScale = Vector3.Zero;
        base.Awake();
        IsTouchable = false;
    }

    public void PlayHeartbeatAnimation(IAuscultative? patient)
    {
        if (patient == null) return;
        currentPatient = patient;
        patient.PrepareForAuscultation();
        Sounds.Play(patient.AudioID);
        heartBeatSequence?.Kill();
        // The shrinking from an earlier Kill may still run and would pull the scale down against
        // the growing.
        vanishing?.Kill();
        heartBeatSequence = new Sequence(this).Append(this.ScaleTo(1, 1.15f, Ease.OutElastic)).Append(() => IsTouchable = true);
        // One beat takes .75 + .25 = 1 s; four of them with 1.15 s of growing and 1 s of shrinking
        // make 6.15 s, so an untapped heart is gone before the timer ends at 7.5 s.
        for (int i = 0; i < beats; i++) heartBeatSequence.Append(this.PunchScale(Vector3.One, .75f, vibrato: 1, elasticity: .01f)).Interval(.25f);
        heartBeatSequence.Append(this.ScaleTo(0, 1, Ease.OutQuart));
        StartRoutine(ref ending, Utils.DoAfter(seconds, () =>
        {
            // First Kill, then the event: a listener that starts the next heartbeat would else
            // have it stopped at once.
            Kill();
            OnHeartbeatComplete?.Invoke();
        }));
    }

    public void Kill()
    {
        IsTouchable = false;
        heartBeatSequence?.Kill();
        StopRoutine(ref ending);
        vanishing = this.ScaleTo(0, 1, Ease.OutQuart);
        if (currentPatient != null) Sounds.Stop(currentPatient.AudioID);
    }

    protected override void HandleTap()
    {
        IsTouchable = false;
        bool isBeating = heartBeatSequence is { IsPlaying: true };
        heartBeatSequence?.Kill();
        heartBeatSequence = new Sequence(this);
        // The killed sequence may leave any size, even a nearly vanished heart, so it returns to 1
        // before the punch.
        if (isBeating) heartBeatSequence.Append(this.ScaleTo(1, .25f));
        heartBeatSequence.Append(this.PunchScale(Vector3.One, .25f, vibrato: 1, elasticity: .01f))
            .Join(this.PunchRotation(new(0, 0, Dice.Value < .5f ? -10 : 10), .225f))
            .Append(() => IsTouchable = true);
    }
}
