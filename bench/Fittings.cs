/*
 * Plays scenes by script and photographs what can be put where. For each scene Run opens a Visit,
 * asks Fits for the first pair of thing and place not yet tried, and hands it to Try, which drags,
 * checks, shows, taps and puts back. A try changes the scene, so the pairs are searched anew each
 * time. The cameraman stays away except inside Show, which also gives him subject and title.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>Puts each thing into every hand and place that takes it, and everybody onto every seat, and shows it from close by.</summary>
public sealed class Fittings : Command
{
    /// <summary>
    /// The limit of tries counts per scene, as each scene starts with an empty set of tried pairs.
    /// </summary>
    private const int mostTried = 150, seed = 1;
    private static readonly (int, int) size = (1920, 1080);

    public override string About => "photographs each thing in every hand and place that takes it, and everybody on every seat: SCENE... FOLDER";

    public override int Run(string[] arguments)
    {
        if (arguments.Length < 2)
        {
            Console.WriteLine("fittings " + About);
            return Performance.WRONG_WORDS;
        }
        foreach (string scene in arguments[..^1])
        {
            if (!IsThere(scene)) return Performance.WRONG_WORDS;
            using var cameraman = new Cameraman(arguments[^1], scene) { IsInHurry = true, IsAway = true };
            using var visit = new Visit(scene, seed, size, cameraman: cameraman);
            visit.Play("wait 9");
            var tried = new HashSet<(string, string)>();
            // Add answers false for a known pair, so this both picks the next new pair and marks
            // it as tried. Pairs count by name: two things named alike are tried once per place.
            // With nothing left the default pair holds null and ends the loop.
            while (tried.Count < mostTried && !visit.IsOver && Fits().FirstOrDefault(fit => tried.Add((fit.Thing.Name, NameOf(fit.Place)))) is (not null, _) fit)
                Try(fit.Thing, fit.Place, visit, cameraman);
        }
        return 0;
    }

    private static IEnumerable<(Transform Thing, Transform Place)> Fits() =>
        from thing in PatientChild.Touchables()
        from place in PlacesFor(thing)
        where Aim.IsOnScreen(place.Transform)
        select (thing, place.Transform);

    /// <summary>What lies in a tray goes to everybody.</summary>
    private static IEnumerable<IPart> PlacesFor(Transform thing) =>
        PatientChild.GivesThings(thing) ? Scene.FindAllAnywhere<MabboTottle>() : PatientChild.PlacesFor(thing);

    /// <summary>Of a row of places alike one is enough.</summary>
    private static string NameOf(Transform place) => (place.InParents<MabboTottle>()?.Transform ?? place.Parent ?? place).Name;

    /// <summary>What stays there is shown, and once more after a tap on whoever has it.</summary>
    private static void Try(Transform thing, Transform place, Visit visit, Cameraman cameraman)
    {
        // Asked before the drag, like the home point and what the owner holds: afterwards the
        // thing may be elsewhere.
        bool isFromTray = PatientChild.GivesThings(thing);
        var home = PatientChild.PointOn(thing);
        // Somebody who is put onto a seat is his own owner; a plain thing in a plain place has
        // none.
        var owner = place.InParents<MabboTottle>() ?? thing.Get<MabboTottle>();
        var had = owner?.HeldProps.ToList() ?? [];
        Drag(home, Aim.At(place));
        var fitted = owner?.HeldProps.Except(had).FirstOrDefault()?.Transform ?? thing;
        if (!IsFitted()) return;
        Show(owner?.Transform ?? fitted, $"{thing.Name}: {NameOf(place)}");
        if (owner == null) return;
        visit.Play($"tap {Visit.WordFor(PatientChild.PointOn(owner.Transform))}", "wait 1");
        if (owner.Exists()) Show(owner.Transform, "   tapped");
        // The next one needs the hand.
        if (fitted == owner.Transform || !IsFitted()) return;
        if (isFromTray) fitted.Destroy();
        else Drag(PatientChild.PointOn(fitted), home);

        // Asked again after the tap, which may have used the thing up or loosened it.
        bool IsFitted() => fitted.Exists() && fitted.Get<IAttachable>() is { IsAttached: true };

        void Drag(Vector2 from, Vector2 to) => visit.Play($"drag {Visit.WordFor(from)} to {Visit.WordFor(to)} in 0.5", "wait 1.6");

        void Show(Transform subject, string title)
        {
            (cameraman.Subject, cameraman.Title, cameraman.IsAway) = (subject, title, false);
            visit.Play("wait 0.02");
            cameraman.IsAway = true;
        }
    }
}
