/*
 * Sends one picked visitor past at a time and sees it off again. TryDisplay starts the visit, and
 * its Display routine later calls Exit and silences the wings. IsDisplaying links the two: the
 * first sets it, the second clears it.
 */
namespace Mabbo.CampingAdventure;

/// <summary>While everybody only sails, a bird or a butterfly comes by, or a fish leaps: one of them at a time.</summary>
public class LazyRiverIncidentalsController : Component
{
    private const float wingsAreHeard = 5;

    public List<IncidentalButterfly> birds = [], butterflies = [];
    public LazyRiverIncidentalFish fish;

    private List<IEnterIncidental> incidentals = [];

    public bool IsDisplaying { get; private set; }

    protected override void Awake() => incidentals = [.. birds, .. butterflies, fish];

    // Hidden with its scene, it begins anew.
    protected override void OnDisable() => IsDisplaying = false;

    public (bool IsShown, Transform? Visitor) TryDisplay(float displayDuration)
    {
        if (IsDisplaying) return default;
        IsDisplaying = true;
        var visitor = Dice.Pick(incidentals);
        var body = ((Component)visitor).Transform;
        // Birds share their type with butterflies, so only the list tells the sounds apart; the
        // fish gets null and no loop.
        string? wings = visitor is not IncidentalButterfly flyer ? null
            : butterflies.Contains(flyer) ? SFX.cmp_incidentals_butterfly_flying_loop : SFX.cmp_incidentals_bird_flying_loop;
        if (wings != null) Sounds.Play(wings, body);
        visitor.Enter();
        StartRoutine(Display(visitor, displayDuration, wings, body));
        return (true, body);
    }

    private IEnumerator Display(IEnterIncidental visitor, float seconds, string? wings, Transform body)
    {
        yield return Wait.Seconds(seconds);
        // Cleared before the exit, so the next visitor may come while this one leaves with its
        // wings still sounding.
        IsDisplaying = false;
        visitor.Exit();
        yield return Wait.Seconds(wingsAreHeard);
        if (wings != null) Sounds.Stop(wings, body);
    }
}
