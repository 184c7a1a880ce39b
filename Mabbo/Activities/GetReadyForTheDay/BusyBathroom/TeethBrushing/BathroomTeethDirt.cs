/*
 * Fades the dirt of one corner of the mouth while the toothbrush scrubs there. Trigger events
 * record whether the brush is present, and CleanDirt starts a routine whose clock runs only while
 * it is present and brushing, so a pause loses no progress. Food, stains and film fade by that one
 * clock. At the end the corner counts as clean and OnCleaningFinished is raised; OnDisable makes
 * it dirty again.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>One corner of the mouth. Food goes first, then the stains, and last the yellow film.</summary>
public class BathroomTeethDirt : AbstractTouchable
{
    /// <summary>
    /// With a duration of 10 seconds the food is gone after 5 and the stains after 8, while the
    /// film thins until the end.
    /// </summary>
    private const float foodShare = .5f, stainShare = .8f, thinnestPlaque = .02f;

    public List<Renderer> dirtImagesFood = [], dirtImagesStains = [];
    public Renderer dirtImagePlaque;
    public BathroomToothbrush toothbrush;
    public ParticleSystem sudsMouthParticleSystem;

    private bool canClean;
    private Colour referenceColor = Colour.White, referencePlaqueColor;
    private Routine? cleanDirtRoutine;
    private Finger? activeEventData;

    public event Action? OnCleaningFinished;

    public bool IsClean { get; private set; }
    /// <summary>The brush is there, and has something to do.</summary>
    public bool IsInReach => canClean && !IsClean;

    protected override void Awake()
    {
        base.Awake();
        IsLongPressable = IsDraggable = false;
        referencePlaqueColor = dirtImagePlaque.Colour;
    }

    protected override void OnDisable()
    {
        dirtImagePlaque.Colour = referencePlaqueColor;
        foreach (var spot in dirtImagesFood.Concat(dirtImagesStains)) spot.Colour = referenceColor;
        sudsMouthParticleSystem.Stop();
        IsClean = canClean = false;
    }

    protected override void HandleTriggerEnter(Collider other) => canClean = true;

    protected override void HandleTriggerStay(Collider other)
    {
        // Checked throughout the contact, because brushing can start or stop while the brush stays
        // in place.
        if (!toothbrush.IsBrushing || IsClean) sudsMouthParticleSystem.Stop();
        else sudsMouthParticleSystem.Play();
    }

    protected override void HandleTriggerExit(Collider other)
    {
        canClean = false;
        sudsMouthParticleSystem.Stop();
    }

    public void CleanDirt(float duration) => StartRoutine(ref cleanDirtRoutine, CleaningRoutine(duration));

    protected override void HandleTouchBegin(Finger finger) => activeEventData ??= finger;

    protected override void HandleTouchEnd(Finger finger)
    {
        if (activeEventData == finger) activeEventData = null;
    }

    protected override void HandleTap() => toothbrush.MoveToothbrush(activeEventData);

    private IEnumerator CleaningRoutine(float durationToCleanDirt)
    {
        // The header has no increment: t grows only in steps that really clean, and the others
        // just wait.
        for (float t = 0; t <= durationToCleanDirt;)
        {
            if (canClean && toothbrush.IsBrushing)
            {
                UpdateAlpha(t, durationToCleanDirt * foodShare, dirtImagesFood);
                UpdateAlpha(t, durationToCleanDirt * stainShare, dirtImagesStains);
                // The cubic easing keeps the film visible for long: halfway through, it has gone
                // only an eighth of the way.
                dirtImagePlaque.Colour =
                    referencePlaqueColor.Fade(Motion.Lerp(referencePlaqueColor.A, thinnestPlaque, Easing.Cubic.In(t / durationToCleanDirt)));
                t += Time.StepSeconds;
            }
            yield return Wait.NextStep;
        }
        // The last step rarely lands exactly on the end of a share, and the film stops near .02,
        // so what remains is cleared here.
        foreach (var spot in dirtImagesFood.Concat(dirtImagesStains).Append(dirtImagePlaque)) spot.Colour = spot.Colour.Fade(0);
        // Set before the event, so listeners already see this corner as clean.
        IsClean = true;
        sudsMouthParticleSystem.Stop();
        OnCleaningFinished?.Invoke();
    }

    private void UpdateAlpha(float timeCleaning, float timeToClean, List<Renderer> imagesList)
    {
        // Past its share the formula would give a negative alpha. Within it, 2 of 5 seconds leave
        // .6 of the full alpha.
        if (timeCleaning > timeToClean) return;
        foreach (var spot in imagesList) spot.Colour = spot.Colour.Fade(referenceColor.A * (1 - timeCleaning / timeToClean));
    }
}
