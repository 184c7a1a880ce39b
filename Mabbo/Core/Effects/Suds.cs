namespace Mabbo.Effects;

/// <summary>Foam that bubbles up along a row of places, one after the other like a wave.</summary>
public class Suds : Component
{
    private const float raiseSpeedMultiplier = .1f, bobSpeedMultiplier = .67f, ripple = .2f;

    /// <summary>In the order of the wave.</summary>
    public SudsEmitter[] sudsEmitters = [];

    private Speed raise = new(calming: .3f), bob = new(calming: .75f);

    public bool IsRunning { get; private set; }

    /// <summary>Makes the foam; once before the first start.</summary>
    public void Init()
    {
        foreach (var emitter in sudsEmitters) emitter.Init();
    }

    public void StartSuds(float raiseSpeed, float wobbleSpeed)
    {
        IsRunning = true;
        SetSudsRaisingSpeed(raiseSpeed);
        SetSudsBobbingSpeed(wobbleSpeed);
        for (int i = 0; i < sudsEmitters.Length; i++)
        {
            sudsEmitters[i].StartEmitting();
            sudsEmitters[i].Bob(i * ripple);
        }
    }

    public void SetSudsRaisingSpeed(float speed) => raise.Ask(speed * raiseSpeedMultiplier);
    public void SetSudsBobbingSpeed(float speed) => bob.Ask(speed * bobSpeedMultiplier);

    // Waits for its first user.
    /// <param name="disposeSuds">The foam goes too; it has to be made again before the next start.</param>
    public void StopSuds(bool disposeSuds)
    {
        IsRunning = false;
        foreach (var emitter in sudsEmitters) emitter.StopEmitting(disposeSuds);
    }

    protected override void Update()
    {
        if (!IsRunning) return;
        foreach (var emitter in sudsEmitters) (emitter.RaiseSpeed, emitter.BobSpeed) = (raise.Now, bob.Now);
        raise.Step();
        bob.Step();
    }

    /// <summary>Rises at once, and calms down slowly.</summary>
    private struct Speed(float calming)
    {
        private float target, change;

        public float Now { get; private set; }

        public void Ask(float speed)
        {
            if (speed > target) (Now, change) = (speed, 0);
            target = speed;
        }

        public void Step() => Now = Motion.SmoothDamp(Now, target, ref change, calming);
    }
}
