using Diorama;
using Mabbo.Input;
using Mabbo.Stickers;

namespace Mabbo.Bench;

/// <summary>
/// On screens of three shapes, reaches for everything: nothing that answers a finger has its middle under an arrow, the home button or a tray.
/// Nor has anything come to rest below an arrow or the home button after two minutes of play.
/// </summary>
internal sealed class LooksBelowButtons : ChildsGame
{
    /// <summary>Whoever only walks by is seen elsewhere a moment later.</summary>
    private const int looks = 4;
    private const float plays = 120;

    private static readonly (string Name, (int, int) Size)[] shapes = [("4:3", (960, 720)), ("16:9", (1280, 720)), ("21:9", (1680, 720))];

    public override IEnumerable<string> Play(string scene, int seed)
    {
        var found = new List<(string What, string Shape, string Way)>();
        foreach (var (shape, size) in shapes)
        {
            using var visit = new Visit(scene, seed, size, inRing: true);
            if (visit.PlaceInRing < 0) yield break;
            visit.Play("wait 6");
            string walk = string.Concat(Enumerable.Repeat(" / tap button-right / wait 6", visit.PlaceInRing));
            foreach (var (thing, button) in LookBelow(visit))
                found.Add(($"{thing} lies under {button}", shape,
                    $"--scene {Visit.PlaysetOf(scene)} --size {size.Item1}x{size.Item2}: wait 8{walk} / tap {thing}"));

            var child = new PatientChild(visit, scene, seed, turnsInPanel: 8, isGentle: true);
            for (float end = Time.Now + plays; Time.Now < end && !visit.IsOver;) child.TakeTurn();
            if (visit.IsOver || !PatientChild.IsAt(scene)) continue;
            foreach (var (thing, button) in LookBelow(visit))
                if (PatientChild.WaysOut.Contains(button))
                    found.Add(($"{thing} has come to rest under {button}", shape, $"after {visit.Script}"));
        }
        foreach (var same in found.GroupBy(one => one.What))
            yield return $"{same.Key} at {string.Join(", ", same.Select(one => one.Shape))} | {same.First().Way}";
    }

    private static IEnumerable<(string Thing, string Button)> LookBelow(Visit visit)
    {
        IEnumerable<(string, string)>? covered = null;
        for (int i = 0; i < looks; i++)
        {
            visit.Play("wait 2");
            var now = Covered().ToList();
            covered = covered?.Intersect(now).ToList() ?? now;
        }
        return covered!.Distinct();
    }

    private static IEnumerable<(string, string)> Covered()
    {
        foreach (var (name, thing) in Aim.Named())
        {
            if (thing is RectTransform || thing.Get<MabboTouchInput>() is not { } touch) continue;
            if (!touch.isTappable && !touch.isDraggable && !touch.isSwipeable && !touch.isLongPressable) continue;
            // A sticker that lies on the scene is a toy itself.
            if (Interfaces.At(Aim.At(thing)) is { } cover && cover.InParents<Sticker>() == null) yield return (Visit.Quoted(name), cover.Name);
        }
    }
}
