/*
 * A tap on the bush creates one bug from the templates, starts its performance and lets it grow
 * from nothing. The field holding that bug blocks further taps until it reports its end; then the
 * bug is destroyed and the field cleared.
 */
using Mabbo.Incidentals;

namespace Mabbo.GardenTreehouse;

/// <summary>Somebody lives in the bush: a tap brings out a bug, and never the same kind twice in a row.</summary>
public class BugIncidentalsController : Component
{
    private const float comesOut = .35f;

    public TappableBush tappableBush;
    /// <summary>Where they come out.</summary>
    public Transform incidentalHolder;
    public List<ITemplate<AbstractTappableIncidental>> bugIncidentalsTemplateList = [];

    private string previousIncidentalName = "";
    private AbstractTappableIncidental? currentTappableIncidental;

    protected override void Start() => tappableBush.OnTap += HandleBushTap;

    private void HandleBushTap(ITouchable touchable)
    {
        if (currentTappableIncidental.Exists()) return;
        var others = bugIncidentalsTemplateList.FindAll(template => template.Name != previousIncidentalName);
        // The list needs at least one template. Of three, the last one shown is left out and two
        // remain to draw from; of a single one nothing remains, so it comes again.
        var chosen = others.Count > 0 ? Dice.Pick(others) : bugIncidentalsTemplateList[0];
        previousIncidentalName = chosen.Name;
        currentTappableIncidental = Scene.Create(chosen, at: incidentalHolder.Position);
        currentTappableIncidental.Transform.SetParent(incidentalHolder);
        // Listened to before Enter, so that no end is missed.
        currentTappableIncidental.OnAnimationFinishedEvent += HandleAnimationFinished;
        currentTappableIncidental.Enter();
        currentTappableIncidental.Transform.LocalScale = Vector3.Zero;
        currentTappableIncidental.ScaleTo(1, comesOut, Ease.OutBack);
    }

    private void HandleAnimationFinished(AbstractTappableIncidental bug)
    {
        bug.OnAnimationFinishedEvent -= HandleAnimationFinished;
        bug.Transform.Destroy();
        currentTappableIncidental = null;
    }
}
