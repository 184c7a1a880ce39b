namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The board's metronome. One slider sets how fast it beats, the other how high everything sounds.</summary>
public sealed class SillySoundsSequencer : Component
{
    private const string busName = "SoundBoard";

    public int maxTempo = 180, minTempo = 90;
    public float maxPitch = 1.1f, minPitch = .9f;
    [Quillamar.AssetValidation.Attributes.GreaterThanZero(typeof(int))] public int beatsPerBar = 4;
    public SillySoundsSliderDraggingStrategy tempoSlider, pitchSlider;
    public SillySoundsSliderTapStrategy tempoTapSlider, pitchTapSlider;

    private int currentBeatPerMinute = 120;
    private int counter;
    private double accumulated;

    /// <summary>The beat within its bar, from 1, and how many seconds it lasts.</summary>
    public event Action<int, double>? OnBeat;

    public bool IsPlaying { get; private set; }

    protected override void Start()
    {
        tempoSlider.OnDrag += ChangeTempo;
        tempoTapSlider.OnTap += ChangeTempo;
        pitchSlider.OnDrag += ChangePitch;
        pitchTapSlider.OnTap += ChangePitch;
    }

    /// <summary>From the first beat of a bar, at once.</summary>
    public void Begin()
    {
        if (IsPlaying) return;
        IsPlaying = true;
        (counter, accumulated) = (0, 60.0 / currentBeatPerMinute);
    }

    public void Stop() => IsPlaying = false;

    /// <param name="normalizedBpm">0 is slow, 1 is fast.</param>
    public void ChangeTempo(float normalizedBpm) =>
        currentBeatPerMinute = (int)MathF.Round(Math.Clamp(normalizedBpm, 0, 1) * (maxTempo - minTempo) + minTempo);

    /// <param name="normalizedPitch">0 is low, 1 is high.</param>
    public void ChangePitch(float normalizedPitch) =>
        Sounds.Bus(busName).Pitch = minPitch + Math.Clamp(normalizedPitch, 0, 1) * (maxPitch - minPitch);

    /// <summary>What is left of a step counts for the next beat, so that the music never drifts.</summary>
    protected override void Update()
    {
        if (!IsPlaying) return;
        double interval = 60.0 / currentBeatPerMinute;
        accumulated += Time.StepSeconds;
        while (accumulated >= interval && IsPlaying)
        {
            accumulated -= interval;
            OnBeat?.Invoke(counter++ % beatsPerBar + 1, interval);
        }
    }
}
