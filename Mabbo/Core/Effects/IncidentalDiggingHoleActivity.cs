namespace Mabbo.Effects;

/// <summary>Sends whoever holds a spade to dig somewhere; the others laugh at what comes out.</summary>
public class IncidentalDiggingHoleActivity : Component
{
    private const float longestDelay = .16f;
    /// <summary>From there the fork reaches the edge of the hole: in its middle it would stand in whoever looks out.</summary>
    private const float besideHole = 1.45f;

    public List<MabboTottle> reactiveTottles = [];
    public List<DiggingHole> diggingHoles = [];

    protected override void Awake()
    {
        foreach (var bug in diggingHoles.SelectMany(hole => hole.Bugs))
        {
            bug.OnReveal += TottlesReaction;
            bug.OnTap += HandleBugTapped;
        }
    }

    public virtual void StartActivity(MabboTottle tottle)
    {
        if (HoldsSpade(tottle)) SeekRandomDiggingSpot(tottle);
    }

    public virtual void StopActivity() { }

    public virtual void SeekRandomDiggingSpot(MabboTottle tottle)
    {
        var hole = diggingHoles.Where(hole => hole.CanBeDug).RandomElement();
        if (hole == null) tottle.WaveAt(Camera.Main);
        else tottle.Seek(hole, stoppingDistance: besideHole, doOnComplete: () =>
        {
            if (HoldsSpade(tottle)) StartDiggingHole(tottle, hole);
        });
    }

    protected virtual void StartDiggingHole(MabboTottle tottle, DiggingHole hole) => tottle.Do(Dig(tottle, hole));

    private static IEnumerator Dig(MabboTottle tottle, DiggingHole hole)
    {
        // Whoever has something to cheer about does that first.
        yield return Wait.Until(() => tottle.IsIdle);
        if (tottle.TrySetState(new DiggingState(new IdleState()))) hole.Reveal(tottle);
    }

    protected virtual void TottlesReaction()
    {
        foreach (var tottle in reactiveTottles) StartRoutine(Utils.DoAfter(Dice.Range(0, longestDelay), () => tottle.Laugh()));
    }

    private void HandleBugTapped(ITouchable touchable) => TottlesReaction();

    private static bool HoldsSpade(MabboTottle tottle) => tottle.HeldProps.Any(prop => prop is DiggingProp);
}
