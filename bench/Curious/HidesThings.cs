/*
 * Drags each toy over the buttons that lead out of the scene, and to a second place beside each,
 * then checks whether its middle has stayed below one. All toys share one visit, so what was
 * dropped earlier still lies about, and the script of a finding holds all drags up to then.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Input;

namespace Mabbo.Bench;

/// <summary>
/// Lets go of everything over the buttons at the edges. A while later nothing may have its middle below one, where a tap on it would leave the
/// scene.
/// </summary>
internal sealed class HidesThings : ChildsGame
{
    private const int settles = 9, mostAlike = 2;
    private const float higher = 120;

    public override bool IsWild => true;

    public override IEnumerable<string> Play(string scene, int seed)
    {
        using var visit = new Visit(scene, seed, inRing: true);
        if (visit.PlaceInRing < 0) yield break;
        visit.Play(beginning);
        // Two places for each way out: the button itself and one with a Y less by 120.
        Vector2[] places = [.. Aim.Named().Where(named => PatientChild.WaysOut.Contains(named.Thing.Name)).Select(named => Aim.At(named.Thing))
            .SelectMany(place => new[] { place, place with { Y = place.Y - higher } })];
        var toys = Aim.Named().Select(named => named.Thing).Where(CanBeDragged).GroupBy(toy => toy.Name).SelectMany(alike => alike.Take(mostAlike)).ToList();
        foreach (var toy in toys)
            foreach (var place in places)
            {
                // This leaves only the inner loop: the next toy still gets its chance.
                if (visit.IsOver || !CanBeDragged(toy)) break;
                string drag = $"drag {Visit.WordFor(PatientChild.PointOn(toy))} to {Visit.WordFor(place)} in 0.5";
                visit.Play(drag, $"wait {settles}");
                // A toy below a button after 9 seconds gets 9 more to come out before it is
                // reported.
                if (ButtonBefore(toy) == null) continue;
                visit.Play($"wait {settles}");
                if (ButtonBefore(toy) is { } button) yield return $"{toy.Name} stays under {button.Name} | after {drag} in {visit.Script}";
            }
    }

    private static Transform? ButtonBefore(Transform toy) =>
        toy.Exists() && toy.IsActive && Aim.IsOnScreen(toy) && Interfaces.At(Aim.At(toy)) is { } button && PatientChild.WaysOut.Contains(button.Name) ? button : null;

    private static bool CanBeDragged(Transform toy) => toy.Exists() && toy.IsActive && Aim.IsOnScreen(toy)
        && toy.Get<IAttachable>() != null && toy.Get<MabboTouchInput>() is { FeelsFingers: true, isDraggable: true } && Interfaces.At(Aim.At(toy)) == null;
}
