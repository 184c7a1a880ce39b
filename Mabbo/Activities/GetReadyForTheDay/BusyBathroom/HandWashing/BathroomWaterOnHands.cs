/*
 * Wets the hands over a given time and dries them again as the towel rubs. Both run through one
 * routine handle, and both show the drops first; drying leaves them hidden and then tells its
 * listeners.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>Drops on the hands. Only the towel takes them away.</summary>
public class BathroomWaterOnHands : InterfacePart
{
    public List<Renderer> waterImages = [];
    public BathroomTowel towel;
    /// <summary>Of hands that are quite wet.</summary>
    public Colour referenceColor = new(1, 1, 1, .3f);

    private Routine? waterHandsRoutine;

    public event Action? OnDryingFinished;

    protected override void OnEnable() => Paint(1);
    protected override void OnDisable() => Show(false);

    public void ShowWaterOnHands(float duration)
    {
        Show(true);
        StartRoutine(ref waterHandsRoutine, Utils.DoActionForDuration(duration, Paint));
    }

    public void DryWaterFromHands(float duration) => StartRoutine(ref waterHandsRoutine, Dry(duration));

    private IEnumerator Dry(float duration)
    {
        Show(true);
        for (float t = 0; t <= duration;)
        {
            // The clock stands still until the towel rubs, so this may wait without end, and the
            // drops keep their look meanwhile.
            if (towel.IsTowelDryingHands)
            {
                Paint(1 - t / duration);
                t += Time.StepSeconds;
            }
            yield return Wait.NextStep;
        }
        Show(false);
        OnDryingFinished?.Invoke();
    }

    private void Show(bool isWet)
    {
        foreach (var drops in waterImages) drops.Transform.Active = isWet;
    }

    private void Paint(float share)
    {
        // Half a share of the alpha .3 gives .15.
        foreach (var drops in waterImages) drops.Colour = referenceColor.Fade(referenceColor.A * Math.Clamp(share, 0, 1));
    }
}
