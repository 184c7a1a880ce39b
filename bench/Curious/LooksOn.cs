/*
 * Plays one scene for two minutes with a PatientChild while a Parent, hung on the visit as its
 * watcher, compares what the picture shows from one look to the next. Sudden changes, such as a
 * turn, a leap, or a thing appearing or vanishing, are found against the previous look. Lasting
 * states, such as a hidden face or two bodies in one place, are timed in dictionaries that hold
 * when each began. Both end in Tell, which counts equal findings and keeps the script of the
 * first.
 */
using System.Numerics;
using Diorama;
using Mabbo.Input;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Bench;

/// <summary>
/// A child plays patiently, and a parent looks on: whose face is hidden, who is in somebody or something or faces about at once, what vanishes,
/// appears or leaps before his eyes? Some of it is right, as when a cuckoo calls: look at it with "film", its script and "from".
/// </summary>
internal sealed class LooksOn : ChildsGame
{
    private const float plays = 120;

    public override bool IsPlayedOnlyWhenAsked => true;

    public override IEnumerable<string> Play(string scene, int seed)
    {
        using var visit = new Visit(scene, seed, (1280, 720));
        var parent = new Parent(visit);
        // Set before the first turn, so that the parent sees the child's play from its beginning.
        visit.Watcher = parent.Look;
        var child = new PatientChild(visit, scene, seed, turnsInPanel: 8, isGentle: true);
        for (float end = Time.Now + plays; Time.Now < end && !visit.IsOver;) child.TakeTurn();
        // These are read lazily, perhaps after the visit is disposed; that works because Tell has
        // already turned time and script into text.
        return parent.Findings;
    }

    private sealed class Parent(Visit visit)
    {
        private const int stepsBetweenLooks = 6, halfFace = 3;
        private const float opens = 1, longestHidden = 3, longestWithin = .35f, atOnce = 45;
        /// <summary>Two faces become one when their necks are nearer than this.</summary>
        private const float halfHead = .9f, longestTogether = .3f;
        /// <summary>Studs in one step, for what has stood nearly still; and how large a thing is that everybody sees.</summary>
        private const float leap = 1.2f, still = .3f, smallest = 1, largest = 14;

        private readonly Dictionary<MabboTottle, float> hiddenSince = [];
        private readonly Dictionary<(MabboTottle, MeshRenderer), float> withinSince = [];
        private readonly Dictionary<(MabboTottle, MabboTottle), float> togetherSince = [];
        private readonly Dictionary<MabboTottle, (Vector3 Way, string Doing)> headings = [];
        private readonly Dictionary<string, (int Times, string First)> findings = [];
        private Dictionary<MeshRenderer, View> before = [];

        /// <summary>
        /// Speed is the distance moved since the last look, not studs per second.
        /// </summary>
        private readonly record struct View(Bounds Room, float Speed, bool IsSeen);

        public IEnumerable<string> Findings => findings.Select(finding => $"{finding.Key} | {finding.Value.Times} times, first {finding.Value.First}");

        public void Look()
        {
            if (Time.Now < opens) return;
            var figures = Scene.FindAllAnywhere<MabboTottle>().FindAll(figure => figure.IsActiveAndEnabled && Aim.IsOnScreen(figure.Transform));
            figures.ForEach(LookForTurn);
            LookForMagic();
            // Turns and magic compare neighbouring looks and so come before this line; what
            // follows is measured in seconds and can do with every sixth step.
            if (Time.Step % stepsBetweenLooks != 0) return;
            var things = Scene.FindAllAnywhere<MeshRenderer>().FindAll(look =>
                look is { Mesh: not null, Parts.Count: 0 } && !Hurdles.IsFleeting(look.Transform));
            foreach (var figure in figures.Where(figure => !figure.IsDragging))
            {
                LookForFace(figure);
                LookForTwins(figure, figures);
                // Whoever is attached may well be within his seat, so only those who stand free
                // are tested.
                if (!figure.IsAttached) LookThrough(figure, things);
            }
        }

        private void LookForTurn(MabboTottle figure)
        {
            if (figure.visibilityRenderer is not MeshRenderer { Parts.Count: > 0 } skin) return;
            var way = skin.Parts[(int)BodyPart.Torso].Transform.Forward;
            string doing = Doing(figure);
            // The first look at a figure has nothing to compare with and only stores its heading.
            if (headings.TryGetValue(figure, out var last) && Motion.Angle(last.Way, way) > atOnce && !figure.IsDragging && IsInSight(skin.Bounds))
                Tell($"{figure.Name} faces about at once: {last.Doing}, then {doing}");
            // Stored also while he is dragged or out of sight, so a turn made then is not told
            // afterwards.
            headings[figure] = (way, doing);
        }

        private static string Doing(MabboTottle figure) =>
            $"{figure.CurrentState?.GetType().Name}{(figure.AttachPoint is { } seat ? $" on {seat.Name}" : "")}";

        private void LookForFace(MabboTottle figure)
        {
            // Any look that finds the face free, or a button over the figure, starts the count
            // anew: only an unbroken spell reaches three seconds.
            if (Interfaces.At(Aim.At(figure)) != null || Hurdles.HidesFaceOf(figure, halfFace) is not { } thing) hiddenSince.Remove(figure);
            else if (IsToldAfter(longestHidden, hiddenSince, figure)) Tell($"{figure.Name}'s face is hidden behind {NameOf(thing)}");
        }

        private void LookThrough(MabboTottle figure, List<MeshRenderer> things)
        {
            foreach (var thing in things)
                if (thing.Transform.IsBelow(figure) || !Hurdles.Crosses(thing, figure)) withinSince.Remove((figure, thing));
                else if (IsToldAfter(longestWithin, withinSince, (figure, thing))) Tell($"{figure.Name} is in {thing.Transform.Path}: {Doing(figure)}");
        }

        private void LookForTwins(MabboTottle figure, List<MabboTottle> others)
        {
            // The order of names lets each pair through once, as A with B but not B with A, and
            // keeps a figure from being compared with itself.
            foreach (var other in others)
                if (string.CompareOrdinal(figure.Name, other.Name) >= 0 || other.IsDragging
                    || other.Transform.IsBelow(figure) || figure.Transform.IsBelow(other)
                    || Vector3.Distance(figure.HeadTransform.Position, other.HeadTransform.Position) >= halfHead) togetherSince.Remove((figure, other));
                else if (IsToldAfter(longestTogether, togetherSince, (figure, other)))
                    Tell($"{figure.Name} and {other.Name} are in each other: {Doing(figure)}, {Doing(other)}");
        }

        /// <summary>Once, when it has gone on for so long.</summary>
        private static bool IsToldAfter<T>(float seconds, Dictionary<T, float> since, T what) where T : notnull
        {
            // The first look only notes the time. Hidden since 10 s with a limit of 3, it is told
            // at the first look after 13 s.
            if (since.TryAdd(what, Time.Now) || Time.Now - since[what] <= seconds) return false;
            // From now on the difference is hugely negative, which keeps it silent until the
            // caller removes the entry and a new spell can begin.
            since[what] = float.MaxValue;
            return true;
        }

        private void LookForMagic()
        {
            var now = new Dictionary<MeshRenderer, View>();
            foreach (var look in Scene.FindAllAnywhere<MeshRenderer>())
            {
                // What is switched off is left out of the picture, and so counts as vanished.
                if (look.Mesh == null || !look.IsActiveAndEnabled) continue;
                var room = look.Bounds;
                // Kept even when not seen, so that what merely turns invisible or shrinks does not
                // count as vanished.
                bool isSeen = room.Size.Length() is > smallest and < largest && look.IsVisible && !Hurdles.IsFleeting(look.Transform);
                float speed = before.TryGetValue(look, out var last) ? Vector3.Distance(last.Room.Middle, room.Middle) : 0;
                now[look] = new(room, speed, isSeen);
                // Moving .1 and then 1.5 is a leap; .5 and then 1.5 is not, as it was already
                // under way. For a newcomer last is empty, so it cannot leap.
                if (isSeen && speed > leap && last.IsSeen && last.Speed < still && (IsInSight(room) || IsInSight(last.Room))) Tell($"{NameOf(look)} leaps");
            }
            // At the first look everything would seem to appear.
            if (before.Count > 0) Compare(now, before, "appears");
            Compare(before, now, "vanishes");
            before = now;
        }

        /// <summary>What is only in the first picture, unless something else takes its place, as when a hand takes what lay in a bag.</summary>
        private void Compare(Dictionary<MeshRenderer, View> one, Dictionary<MeshRenderer, View> other, string change)
        {
            // The replacement must itself be new in the other picture and touch the old room; a
            // neighbour that was there all along excuses nothing.
            foreach (var (look, view) in one)
                if (view.IsSeen && !other.ContainsKey(look) && IsInSight(view.Room)
                    && !other.Any(next => !one.ContainsKey(next.Key) && Hurdles.Touch(next.Value.Room, view.Room))) Tell($"{NameOf(look)} {change}");
        }

        /// <summary>Nothing stands before its middle.</summary>
        private static bool IsInSight(Bounds room)
        {
            var point = Camera.Main.WorldToScreen(room.Middle);
            if (point.Z <= 0 || point.X < 0 || point.Y < 0 || point.X > Screen.Width || point.Y > Screen.Height || Interfaces.At(point.XY()) != null) return false;
            // What is seen at that point hides the room only if it neither touches it nor has its
            // middle farther from the eye. So a place just left empty, with a wall behind it, is
            // in sight.
            return Aim.SeenAt(point.XY())?.Get<MeshRenderer>() is not { } front || Hurdles.Touch(front.Bounds, room) || FromEye(front.Bounds) > FromEye(room);
        }

        private static float FromEye(Bounds room) => Vector3.Distance(room.Middle, Camera.Main.Transform.Position);

        /// <summary>
        /// A vanished thing may be gone altogether and have no path left. Meshes of one figure
        /// share its name, so their findings merge.
        /// </summary>
        private static string NameOf(Transform thing) => !thing.Exists() ? "Something" : thing.InParents<MabboTottle>() is { } figure ? figure.Name : thing.Path;

        /// <summary>
        /// The whole text is the key: the same figure in another state makes a finding of its own.
        /// </summary>
        private void Tell(string finding) =>
            findings[finding] = findings.TryGetValue(finding, out var known) ? (known.Times + 1, known.First)
                : (1, FormattableString.Invariant($"after {Time.Now:0.0} s in {visit.Script}"));
    }
}
