/*
 * Keeps the paint on the hands and fades it by washing. Clean looks at the hands in each step, and
 * its clock runs only while one is dragged or a tap still counts, so that rubbing time, not
 * elapsed time, takes the paint off. Listeners get a beat at intervals and one last event at the
 * end. The look changes through Paint alone.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>Paint on the hands. It goes while the child pulls at a hand, and for a moment after each tap.</summary>
public class BathroomHandsDirt : InterfacePart
{
    private const float tapCounts = .5f, interval = .15f, splashSeconds = .12f;
    private const int splashes = 34;

    /// <summary>It is printed on them.</summary>
    public List<Renderer> dirtImages = [];
    /// <summary>So long must one rub.</summary>
    public float durationToCleanDirt = 3;
    public HandsController hands;
    /// <summary>Paint that flies about.</summary>
    public ParticleSystem splash;
    /// <summary>Of fresh paint.</summary>
    public Colour referenceColor = Colour.White;

    /// <summary>
    /// Runs with the cleaning clock and starts anew with each tap; at tapCounts the tap is used up.
    /// </summary>
    private float handTimer;
    private bool handTapped;
    private Routine? cleaningRoutine;

    public event Action? OnCleaningFinished;
    public event Action? OnCleaningIntervalReached;

    public bool IsAnyHandDragging => hands.IsAnyHandMoving;

    protected override void Awake() => hands.OnAnyHandTap += OnHandTap;
    protected override void OnEnable() => ResetDirt();

    public void ResetDirt() => Paint(1);

    /// <summary>Clean hands clap into paint: one sees why they are washed once more.</summary>
    public void GetDirtyInSight(float delay)
    {
        // Enabling has just painted them in full, so this has to come after the part is switched
        // on.
        Paint(0);
        StartRoutine(Utils.DoAfter(delay, () =>
        {
            hands.TapHands();
            StartRoutine(Utils.DoAfter(HandGestures.ClapSeconds / 2, () =>
            {
                this.PlayFlat(SFX.emb_screensplash);
                splash.Emit(splashes);
                StartRoutine(Utils.DoActionForDuration(splashSeconds, Paint));
            }));
        }));
    }

    public void CleanDirt()
    {
        // A tap from before does not count.
        handTapped = false;
        StartRoutine(ref cleaningRoutine, Clean());
    }

    private IEnumerator Clean()
    {
        for (float t = 0, sinceInterval = 0; t <= durationToCleanDirt;)
        {
            if (IsAnyHandDragging || handTapped)
            {
                Paint(1 - t / durationToCleanDirt);
                // One tap earns about .5 of the 3 seconds, so six well-spaced taps wash as much as
                // one long pull.
                if (handTimer >= tapCounts) (handTapped, handTimer) = (false, 0);
                if (sinceInterval >= interval)
                {
                    OnCleaningIntervalReached?.Invoke();
                    sinceInterval = 0;
                }
                t += Time.StepSeconds;
                sinceInterval += Time.StepSeconds;
                handTimer += Time.StepSeconds;
            }
            yield return Wait.NextStep;
        }
        // The last step in the loop can stop just short of nothing.
        Paint(0);
        OnCleaningFinished?.Invoke();
    }

    private void Paint(float share)
    {
        foreach (var spot in dirtImages) spot.Set("_SecondaryTexColor", referenceColor.Fade(referenceColor.A * Math.Clamp(share, 0, 1)));
    }

    private void OnHandTap(Finger? eventData) => (handTimer, handTapped) = (0, true);
}
