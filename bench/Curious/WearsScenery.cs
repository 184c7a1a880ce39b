using System.Numerics;
using Diorama;
using Mabbo.Input;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>A child plays patiently: on whose head does a lamp, a flower or a little tree far behind it sit like a hat, and for how long?</summary>
internal sealed class WearsScenery : ChildsGame
{
    private const float plays = 100;
    private const int longest = 8, stepsInASecond = 60;

    /// <summary>Studs: above hair and hats, beside both ears, higher than any hat, and how far behind the thing all else must be.</summary>
    private const float above = .25f, beside = 1.9f, highest = 3.5f, gap = .4f;

    /// <summary>Where a head ends without hair and hat, and how high and how far beside the neck it can be.</summary>
    private const float headHeight = 1.7f, highestPart = 4, besideNeck = 1;

    public override bool IsPlayedOnlyWhenAsked => true;

    public override IEnumerable<string> Play(string scene, int seed)
    {
        var findings = new Dictionary<string, (int Seconds, string First)>();
        foreach (var (size, shape) in new[] { ((1920, 1080), "16:9"), ((1440, 1080), "4:3") })
        {
            using var visit = new Visit(scene, seed, size);
            visit.Watcher = Look;
            visit.Play("wait 8");
            var child = new PatientChild(visit, scene, seed);
            for (float end = Time.Now + plays; Time.Now < end && !visit.IsOver;) child.TakeTurn();

            void Look()
            {
                if (Time.Step % stepsInASecond != 0) return;
                foreach (var figure in Scene.FindAllAnywhere<MabboTottle>())
                {
                    if (!figure.IsActiveAndEnabled || figure.IsDragging || !Aim.IsOnScreen(figure.Transform) || HatOf(figure) is not { } hat) continue;
                    string what = $"{figure.Name} wears {hat} in {shape}";
                    findings[what] = findings.TryGetValue(what, out var known) ? (known.Seconds + 1, known.First)
                        : (1, FormattableString.Invariant($"after {Time.Now:0} s in {visit.Script}"));
                }
            }
        }
        return findings.Where(finding => finding.Value.Seconds >= longest).OrderByDescending(finding => finding.Value.Seconds)
            .Select(finding => $"{finding.Key} | {finding.Value.Seconds} s, first {finding.Value.First}");
    }

    private static string? HatOf(MabboTottle figure)
    {
        var eye = Camera.Main.Transform.Position;
        var top = figure.HeadTransform.Position.Add(y: above + headHeight);
        foreach (var look in figure.Transform.AllInChildren<MeshRenderer>())
            foreach (var room in look.Parts.Count > 0 ? look.Parts.Select(part => part.Bounds) : [look.Bounds])
                if (MathF.Abs(room.Middle.X - top.X) < besideNeck && room.Size.Y < highestPart) top.Y = MathF.Max(top.Y, room.Most.Y + above);
        if (Hurdles.FirstBehind(eye, top, figure) is not { } hat || Hurdles.FirstBehind(eye, top.Add(y: highest), figure)?.Thing == hat.Thing) return null;
        return new[] { -beside, beside }.Any(side => Hurdles.FirstBehind(eye, top.Add(side), figure)?.Distance < hat.Distance + gap) ? null : hat.Thing.Path;
    }
}
