using Diorama;

namespace Mabbo.Bench;

/// <summary>Leaves everybody alone for a while, then plays patiently: nobody may rest with head, body or feet in something else.</summary>
internal sealed class RestsInThings : ChildsGame
{
    private const float plays = 60;

    public override IEnumerable<string> Play(string scene, int seed)
    {
        using var visit = new Visit(scene, seed);
        var overlaps = new Overlaps(visit);
        visit.Watcher = overlaps.Look;
        visit.Play("wait 20");
        var child = new PatientChild(visit, scene, seed);
        for (float end = Time.Now + plays; Time.Now < end && !visit.IsOver;) child.TakeTurn();
        return overlaps.Findings;
    }
}
