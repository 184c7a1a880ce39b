namespace Mabbo.GetReadyForTheDay;

/// <summary>Lasts until every corner of the mouth is clean, and the teeth have sparkled.</summary>
public class BrushingStep : InterfacePart
{
    private const float promptDelay = .5f, sparkleSeconds = 3;

    public BathroomToothbrush bathroomToothbrush;
    public ParticleSystem sparklesParticleSystem;
    public List<BathroomTeethDirt> dirt = [];
    /// <summary>Of brushing, for each corner.</summary>
    public float duration = 3;

    private Routine? delayRoutine;

    public event Action? OnEndState;

    protected override void Awake()
    {
        foreach (var area in dirt) area.OnCleaningFinished += OnCleaningFinished;
    }

    public void StartStep()
    {
        Transform.Active = bathroomToothbrush.Transform.Active = true;
        DoStep();
    }

    public void DoStep()
    {
        StartRoutine(ref delayRoutine, Utils.DoAfter(promptDelay, Prompt));
        foreach (var area in dirt) area.CleanDirt(duration);
    }

    /// <summary>The last of the film is hardly seen beside clean teeth: the brush shows where it is.</summary>
    public void Prompt() => bathroomToothbrush.Prompt(dirt.Exists(area => area.IsClean) ? dirt.Find(area => !area.IsClean) : null);

    public void EndStep()
    {
        // Nothing is before the clean teeth now.
        bathroomToothbrush.Transform.Active = false;
        OnEndState?.Invoke();
    }

    private void OnCleaningFinished()
    {
        if (!dirt.TrueForAll(area => area.IsClean)) return;
        bathroomToothbrush.FinishBrushing();
        sparklesParticleSystem.Play();
        this.PlayFlat(SFX.rfd_sparkles_clean_02);
        StartRoutine(Utils.DoAfter(sparkleSeconds, () =>
        {
            sparklesParticleSystem.Stop();
            EndStep();
        }));
    }
}
