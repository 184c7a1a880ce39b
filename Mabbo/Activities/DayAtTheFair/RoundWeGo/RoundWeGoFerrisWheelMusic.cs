using R3;

namespace Mabbo.DayAtTheFair;

/// <summary>While the wheel turns, it rattles the faster the higher, and the band plays the music of the ride.</summary>
public class RoundWeGoFerrisWheelMusic : Component
{
    private const float FERRIS_WHEEL_MAX_SPEED = 100;
    private const string PITCH_BUS_NAME = "Ferris_Wheel";

    public IActiveSceneCheck sceneCheckObject;
    public FerrisWheel ferrisWheel;
    /// <summary>The pitch of the rattle for speeds from 0 to 1.</summary>
    public Curve pitchCurve;

    private float targetPitch;
    private Voice? pitchLoopSoundResult;

    private Voice? PitchLoopVariation => pitchLoopSoundResult is { IsPlaying: true } ? pitchLoopSoundResult : null;

    protected override void Awake() => ferrisWheel.OnToggleFerrisWheelRotating += HandleRotatingBegin;

    protected override void Start()
    {
        targetPitch = pitchCurve.At(0);
        ferrisWheel.ReactiveSpeed.Subscribe(speed =>
        {
            if (PitchLoopVariation != null) targetPitch = pitchCurve.At(MathF.Min(MathF.Abs(speed) / FERRIS_WHEEL_MAX_SPEED, 1));
        }).AddTo(this);
    }

    protected override void Update()
    {
        if (PitchLoopVariation is { } voice) Sounds.Bus(PITCH_BUS_NAME).Pitch = Motion.Lerp(voice.PitchHeard, targetPitch, Time.StepSeconds);
    }

    private void HandleRotatingBegin(bool isRotating)
    {
        if (!sceneCheckObject.IsActiveScene) return;
        if (isRotating)
        {
            Announce(FairBand.PLAY_RIDE);
            pitchLoopSoundResult = Sounds.Play(SFX.daf_ferriswheel_spin_loop, ferrisWheel);
            return;
        }
        Stop();
        Announce(FairBand.PLAY_BACKGROUND);
        Sounds.Play(SFX.daf_chair_squeak, ferrisWheel);
    }

    /// <summary>The rattle ends.</summary>
    public void Stop()
    {
        Sounds.Stop(SFX.daf_ferriswheel_spin_loop, ferrisWheel);
        pitchLoopSoundResult = null;
    }

    /// <summary>Tells the band what to play, if the parents want music.</summary>
    public void Announce(string happening)
    {
        if (GlobalAudio.ShouldPlayBackgroundMusic) Sounds.Announce(happening, Transform);
    }
}
