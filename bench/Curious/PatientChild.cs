using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Input;
using Mabbo.Jigsaw;
using Mabbo.Props;
using Mabbo.Stickers;
using Mabbo.Tottle;
using Mabbo.UI;

namespace Mabbo.Bench;

/// <summary>
/// Plays on as a child does who has time: takes whoever invites, and else what it has touched least, taps it, or brings it to a place or a
/// person that would take it. Whoever left the scene comes back to it.
/// </summary>
/// <param name="turnsInPanel">A panel hides the scene: it is left after so many touches.</param>
/// <param name="isGentle">Mostly puts down what it drags, instead of letting go at full speed: few things are thrown.</param>
internal sealed class PatientChild(Visit visit, string scene, int seed, int turnsInPanel = 40, bool isGentle = false)
{
    /// <summary>The buttons that lead out of a scene.</summary>
    public static readonly string[] WaysOut = ["button-left", "button-right", "button-home"];

    private const int patience = 2, mostAsked = 3;
    private const float gesture = .7f;

    private readonly Random dice = new(seed);
    private readonly Dictionary<string, int> touched = [];
    private int looked;
    private Transform? justMoved, justTapped, followed;
    private int again, turnsHere;

    public static bool IsAt(string scene) =>
        !TransitionSystem.Instance.Exists() || TransitionSystem.Instance.SceneNames[TransitionSystem.Instance.CurrentTransitionIndex] == scene;

    /// <summary>What a child would reach for; it stays in the playset.</summary>
    public static IEnumerable<Transform> Touchables() =>
        (from named in Aim.Named()
         let touch = named.Thing.InParents<MabboTouchInput>() ?? named.Thing.InChildren<MabboTouchInput>()
         where touch is { FeelsFingers: true } || named.Thing.Get<Button>() != null || GivesThings(named.Thing)
         let whole = touch?.Transform ?? named.Thing
         where Aim.IsOnScreen(named.Thing) && !IsWayOut(Aim.At(whole))
         select whole).Distinct();

    /// <summary>There the home button lies, or an arrow; scripts name whole points.</summary>
    private static bool IsWayOut(Vector2 point) => WaysOut.Contains(Interfaces.At(new(MathF.Round(point.X), MathF.Round(point.Y)))?.Name);

    /// <summary>Where a finger reaches it without leaving the scene.</summary>
    public static Vector2 PointOn(Transform thing) => Aim.For(thing) is var point && IsWayOut(point) ? Aim.At(thing) : point;

    /// <summary>In a tray, and not scrolled out of it.</summary>
    public static bool GivesThings(Transform thing) =>
        (thing.Get<CloudDispenserUIElement>() is { IsUIEnabled: true } || thing.Get<StickerUIElement>() is { IsInteractable: true }) && Interfaces.At(Aim.At(thing))?.IsBelow(thing) == true;

    /// <summary>One touch, and a look at what comes of it.</summary>
    public void TakeTurn()
    {
        if (!IsAt(scene))
        {
            visit.Play("tap button-left", "wait 4");
            return;
        }
        var things = Touchables().ToList();
        var wayOut = things.Find(thing => thing.Name == "button-close");
        turnsHere = wayOut == null ? 0 : turnsHere + 1;
        if (turnsHere <= turnsInPanel) things.Remove(wayOut!);
        else things = [wayOut!];
        // Whoever invites again after he was touched means something else.
        followed = Inviting().Select(name => things.Find(thing => thing.Name == name)).FirstOrDefault(thing => thing != null && thing != followed);
        // What does it do there?
        var chosen = things.Find(thing => thing == justMoved) ?? things.Find(thing => thing == justTapped && GaveSomething(thing)) ?? followed
            ?? things.OrderBy(thing => touched.GetValueOrDefault(thing.Name) / things.Count(other => other.Name == thing.Name)).ThenBy(_ => dice.Next()).FirstOrDefault();
        looked = visit.Notes.Count;
        if (chosen != null) visit.Play([.. Touch(chosen)]);
        visit.Play($"wait {patience + dice.Next(3)}");
    }

    /// <summary>Something came out of it: is there more?</summary>
    private bool GaveSomething(Transform thing)
    {
        bool isGiving = visit.Notes.Skip(looked).Any(note => note.Kind == "attach" && note.What.Contains(" off ") && !note.What.StartsWith(thing.Name));
        again = isGiving ? (again + 1) % mostAsked : 0;
        return again > 0;
    }

    /// <summary>Who does not answer, though he is asked again and again; and trays that give nothing.</summary>
    public IEnumerable<string> FindSilent()
    {
        var asked = Touchables().Where(thing => thing.Get<MabboTottle>() != null || GivesThings(thing)).ToList();
        return asked.Where(thing => !Answers(thing)).Select(thing => $"{thing.Name} answers no more |").ToList();
    }

    private bool Answers(Transform thing)
    {
        for (int i = 0; i < mostAsked; i++)
        {
            if (!thing.Exists() || !thing.IsActive || !Aim.IsOnScreen(thing)) return true;
            int before = visit.Notes.Count;
            var point = PointOn(thing);
            string word = Visit.WordFor(point);
            // Straight down: a finger that goes sideways scrolls the tray.
            visit.Play(GivesThings(thing) ? $"drag {word} to {Visit.WordFor(point with { Y = 500 })} in 0.5" : $"tap {word}", $"wait {patience}");
            if (visit.Notes.Skip(before).Any(note => note.Kind is "sound" or "state" or "attach")) return true;
        }
        return false;
    }

    private IEnumerable<string> Touch(Transform thing)
    {
        touched[thing.Name] = touched.GetValueOrDefault(thing.Name) + 1;
        string word = Visit.WordFor(PointOn(thing));
        var touch = thing.Get<MabboTouchInput>();
        bool isDragged = thing != justMoved && (touch?.isDraggable ?? GivesThings(thing)) && (dice.Next(3) == 0 || touch is { isTappable: false });
        justMoved = isDragged ? thing : null;
        justTapped = isDragged ? null : thing;
        if (!isDragged) return [$"tap {word}"];
        string goal = Visit.WordFor(GoalOf(thing));
        return (isGentle ? dice.Next(4) : 0) switch
        {
            0 => [$"drag {word} to {goal} in 0.6"],
            // Slowly, and looks whether it is right there.
            1 => [$"press {word}", $"move to {goal} in 1.5", "wait 1.5", "lift"],
            _ => [$"press {word}", $"move to {goal} in 0.6", "wait 0.15", "lift"],
        };
    }

    /// <summary>Whoever moved or called right after the scene had waited long enough; first of all what wobbles.</summary>
    private IEnumerable<string> Inviting()
    {
        var notes = visit.Notes.Skip(looked).ToList();
        if (notes.FindLast(note => note.Kind == "invitation") is not { } invitation) return [];
        return notes.Where(note => note.Time >= invitation.Time && note.Time < invitation.Time + gesture && note.Kind is "invitation" or "wobble" or "state" or "sound")
            .Reverse().OrderBy(note => note.Kind != "wobble").Select(note => note.Kind == "state" ? note.What.Split(':')[0] : note.What.Split(" at ")[^1]).Distinct();
    }

    /// <summary>A free place that takes it, or somewhere in the middle of the picture.</summary>
    private Vector2 GoalOf(Transform toy)
    {
        if (toy.Get<JigsawPiece>() is { } piece) return GoalOf(piece);
        var free = PlacesFor(toy).ToList();
        return free.Count == 0 ? new(dice.Next(700, 1220), dice.Next(350, 750)) : Aim.At(free[dice.Next(free.Count)]);
    }

    /// <summary>The free hands, seats and places on screen that take it.</summary>
    public static IEnumerable<AttachPoint> PlacesFor(Transform toy)
    {
        var places = toy.Get<IAttachable>() switch
        {
            BaseProp prop => prop.AttachPoints.Where(point => point is not PropHoldPoint hand || hand.CanPotentiallyHoldProp(prop)),
            MabboTottle figure => figure.AttachPoints,
            _ => [],
        };
        return places.Where(point => point.Exists() && point.Transform.IsActive && point.IsAvailable && point is not DragPlaneAttachPoint && Aim.IsOnScreen(point.Transform));
    }

    /// <summary>Beside a piece that belongs there.</summary>
    private static Vector2 GoalOf(JigsawPiece piece)
    {
        var neighbour = Scene.FindAllAnywhere<JigsawPiece>()
            .Find(other => other.Holder != piece.Holder && Vector2.Distance(other.Piece.Coordinate, piece.Piece.Coordinate) == 1) ?? piece;
        var way = (piece.Piece.Coordinate - neighbour.Piece.Coordinate) * piece.Renderer.Sprite!.Size;
        return Camera.Main.WorldToScreen(neighbour.Transform.Position + new Vector3(way, 0)).XY();
    }
}
