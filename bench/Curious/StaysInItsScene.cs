using Diorama;
using Mabbo.Props;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>In the ring a scene stands far from where it was built: who or what is then drawn back to the old place, where nobody sees it?</summary>
internal sealed class StaysInItsScene : ChildsGame
{
    private const float plays = 150, farthest = 60;

    public override IEnumerable<string> Play(string scene, int seed)
    {
        var findings = new Dictionary<string, string>();
        using var visit = Visit.Through(scene, seed);
        visit.Watcher = () =>
        {
            foreach (var place in Scene.All.Where(place => place.Origin != default))
                foreach (var thing in place.FindAll<MabboTottle>().ConvertAll(figure => figure.Transform).Concat(place.FindAll<BaseProp>().ConvertAll(prop => prop.Transform)))
                    if (thing.Position - place.Origin is var way && MathF.Abs(way.X) > farthest)
                        findings.TryAdd($"{thing.Name} has left its scene", FormattableString.Invariant($"{way} after {Time.Now:0} s in {visit.Script}"));
        };
        var child = new PatientChild(visit, scene, seed);
        for (float end = Time.Now + plays; Time.Now < end && !visit.IsOver;) child.TakeTurn();
        return findings.Select(finding => $"{finding.Key} | {finding.Value}");
    }
}
