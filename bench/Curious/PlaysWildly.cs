/*
 * Lets a visit run through a short wait, a minute of random touches and a minute of rest, and
 * returns as text whatever looked wrong. Play drives it step by step: Company and Songs look at
 * every sixth step from the start, Overlaps at every step once the quiet time has begun. Company
 * and Songs carry counters from look to look, so they need their calls at that steady pace.
 * Afterwards the log of the quiet time is searched for sounds repeated too often and for long
 * gaps, and the final picture is pointed at all over.
 */
using System.Numerics;
using Diorama;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Bench;

/// <summary>
/// Presses wildly for a minute, every other child with both hands, then only looks for another: who stands in somebody else, who runs on the spot, who says the same over and
/// over, whose face does nobody see, do two songs sound at once, and does anybody still invite?
/// </summary>
internal sealed class PlaysWildly : ChildsGame
{
    private const int stepsBetweenLooks = 6;
    /// <summary>
    /// At 60 steps a second six steps make .1 s, which each look adds to a counter, so patience
    /// takes about fifteen looks in a row. Keep apart well above passes: otherwise two who merely
    /// stand close would count as parted and as met at the same look.
    /// </summary>
    private const float apart = 1, tooNear = .45f, passes = .3f, secondsBetweenLooks = stepsBetweenLooks / 60f, patience = 1.5f, longestSilence = 25;
    private const int mostRepeats = 20;

    /// <summary>
    /// Compared as parts of the logged text: a sound that contains one of these may repeat without
    /// limit.
    /// </summary>
    private static readonly string[] repeatsByRight = ["footstep", "snoring", "prompt"];

    public override bool IsWild => true;

    public override IEnumerable<string> Play(string scene, int seed)
    {
        using var visit = new Visit(scene, seed);
        visit.Begin("wait 5", seed % 2 == 0 ? "random 60 with 2" : "random 60", "wait 60");
        // The first wait and the touches take 5 + 60 = 65 s; three more pass before the quiet time
        // counts, which leaves about 57 s of the last wait.
        float begun = Time.Now + 68;
        var company = new Company(nobodyPlaysFrom: begun);
        var songs = new Songs();
        var overlaps = new Overlaps(visit);
        while (!visit.IsDone)
        {
            visit.Step();
            // In the hurry before, one is dropped on the other again and again.
            if (Time.Now >= begun) overlaps.Look();
            if (Time.Step % stepsBetweenLooks != 0) continue;
            company.Look();
            songs.Listen();
        }
        var quiet = visit.Notes.Where(note => note.Time >= begun && note.Kind is "sound" or "state" or "attach").ToList();
        // The two ends make silence before the first note and after the last one count as well.
        // They also guarantee one gap even without notes, and Max in Silent needs that, since it
        // throws on an empty sequence.
        float[] times = [begun, .. quiet.Select(note => note.Time), Time.Now];
        // These queries are lazy and some look at the living scene, so they must be run into a
        // list here, before the visit is disposed on return.
        return [.. company.Findings.Concat(songs.Findings).Concat(Repeated(quiet)).Concat(Silent(times)).Concat(PointsAtEverything.Findings(scene))
            .Select(finding => $"{finding} in {visit.Script}").Concat(overlaps.Findings)];
    }

    private static IEnumerable<string> Repeated(List<LogLine> quiet) =>
        from note in quiet
        where note.Kind == "sound" && !Array.Exists(repeatsByRight, note.What.Contains)
        group note by note.What into same
        where same.Count() > mostRepeats
        select $"\"{same.Key}\" is heard {same.Count()} times in a minute in which nobody touches anything |";

    /// <summary>
    /// Takes the widest gap between neighbouring times, which must be in ascending order. With 68,
    /// 80, 100 and 125 the gaps are 12, 20 and 25, and nothing is told, because 25 is not more than
    /// the limit.
    /// </summary>
    private static IEnumerable<string> Silent(float[] times)
    {
        float longest = times.Zip(times.Skip(1), (one, next) => next - one).Max();
        if (longest > longestSilence) yield return $"nobody invites the child for {longest:0} s |";
    }

    /// <summary>One song may end while the next begins, but no longer.</summary>
    private sealed class Songs
    {
        private const string song = "mus_";
        private const float hearable = .05f, change = 4;

        private readonly Dictionary<(string, string), float> together = [];
        private readonly Dictionary<string, string> findings = [];

        public IEnumerable<string> Findings => findings.Select(finding => $"{finding.Key} | {finding.Value}");

        public void Listen()
        {
            // Distinct lets two voices of the same song count as one, so a song is not paired with
            // itself.
            string[] heard = [.. Sounds.Playing().Where(voice => voice.Id.StartsWith(song) && voice.IsPlaying && voice.VolumeHeard > hearable)
                .Select(voice => voice.Id).Distinct().Order()];
            (string, string)[] pairs = [.. from one in heard from other in heard where string.CompareOrdinal(one, other) < 0 select (one, other)];
            // A pair that is not heard at this look loses its time, so only an unbroken overlap
            // can grow beyond change.
            foreach (var ended in together.Keys.Except(pairs).ToList()) together.Remove(ended);
            foreach (var pair in pairs)
            {
                together[pair] = together.GetValueOrDefault(pair) + secondsBetweenLooks;
                if (together[pair] > change) findings.TryAdd($"{pair.Item1} and {pair.Item2} sound at once", FormattableString.Invariant($"after {Time.Now:0} s"));
            }
        }
    }

    /// <summary>All figures in the picture: who comes too near to whom on his own feet, and whose face stays hidden when nobody plays any more.</summary>
    private sealed class Company(float nobodyPlaysFrom)
    {
        private const float longestHidden = 30, glance = 1;

        private readonly Dictionary<MabboTottle, float> hidden = [];
        private float nextGlance = nobodyPlaysFrom;
        private readonly Dictionary<(MabboTottle, MabboTottle), (bool WereApart, float Together)> pairs = [];
        /// <summary>
        /// Place is where the figure was when its count last began anew, not where it was at the
        /// last look.
        /// </summary>
        private readonly Dictionary<MabboTottle, (Vector3 Place, float Seconds)> running = [];
        private readonly Dictionary<MabboTottle, (Vector3 Start, Vector3 Last)> walks = [];
        private readonly Dictionary<string, string> findings = [];

        public IEnumerable<string> Findings => findings.Select(finding => $"{finding.Key} | {finding.Value}");

        public void Look()
        {
            // Sorting by name gives two figures of different names the same order at each look,
            // and so the same key in pairs.
            MabboTottle[] seen = [.. Scene.FindAllAnywhere<MabboTottle>().Where(figure => Aim.IsOnScreen(figure.Transform)).OrderBy(figure => figure.Name)];
            foreach (var figure in seen)
            {
                LookAt(figure);
                LookBefore(figure);
            }
            if (Time.Now > nextGlance)
            {
                // Moves on by a fixed second, the same that LookForFaceOf adds, so hidden counts
                // seconds. A figure off the picture or behind a panel is passed over and keeps its
                // count.
                nextGlance += glance;
                // Behind an open panel nobody plays.
                foreach (var figure in seen.Where(figure => Interfaces.At(Aim.At(figure)) == null)) LookForFaceOf(figure);
            }
            for (int i = 0; i < seen.Length; i++)
                for (int j = i + 1; j < seen.Length; j++) LookAt(seen[i], seen[j]);
        }

        private void LookAt(MabboTottle figure)
        {
            var place = figure.Transform.Position;
            bool isRunning = figure.animator.WalkingSpeed > .1f && figure.CurrentState is not WalkingInPlaceState && !figure.IsDragging;
            var (from, before) = running.GetValueOrDefault(figure, (place, 0));
            // Time grows while he stays within .2 of the remembered place; otherwise place and
            // time start afresh. Whoever gets .06 further at each look is .24 away at the fourth
            // and begins again at zero.
            running[figure] = isRunning && Vector3.Distance(from, place) < .2f ? (from, before + secondsBetweenLooks) : (place, 0);
            if (running[figure].Seconds > patience) Tell($"{figure.Name} runs on the spot", figure);
        }

        private void LookForFaceOf(MabboTottle figure)
        {
            var thing = Hurdles.HidesFaceOf(figure);
            hidden[figure] = thing == null ? 0 : hidden.GetValueOrDefault(figure) + glance;
            // A count above the limit means that something was found in this very call, since null
            // has just set it to 0; hence thing cannot be null here.
            if (hidden[figure] > longestHidden) Tell($"{figure.Name}'s face is hidden behind {thing!.InParents<MabboTottle>()?.Name ?? thing.Path}", figure);
        }

        private void LookBefore(MabboTottle figure)
        {
            var place = figure.Transform.Position;
            // Checks the stretch covered since the last look, so the first look of a walk has
            // nothing to check and merely stores its start.
            if (IsWalking(figure) && !figure.IsAttached && walks.TryGetValue(figure, out var walk)
                && Hurdles.MetBetween(walk.Last, place, walk.Start, (figure.CurrentState as AbstractWalkingState)?.GoesTo?.Position) is { } thing)
                Tell($"{figure.Name} walks into {thing.Path}", figure);
            // Start stays that of the whole walk while Last moves along. Removing the entry when
            // he stops keeps the next walk from being joined to this one.
            if (IsWalking(figure)) walks[figure] = (walks.TryGetValue(figure, out var before) ? before.Start : place, place);
            else walks.Remove(figure);
        }

        private void LookAt(MabboTottle one, MabboTottle other)
        {
            var way = one.Transform.Position - other.Transform.Position;
            float distance = way.XZ().Length();
            var (wereApart, together) = pairs.GetValueOrDefault((one, other));
            // Whoever is carried there, if only in a sleeping bag, or leaps there does not walk.
            bool isCarriedOrLeaps = one.IsDragging || other.IsDragging || IsInBag(one) || IsInBag(other) || IsLeaping(one) || IsLeaping(other)
                || one.Transform.IsBelow(other) || other.Transform.IsBelow(one);
            // Between passes and apart the old answer stands. Two who walk from 1.2 to .7 to .25
            // are reported at .25; had one been set down at .7, they would first have to part by
            // more than 1.
            if (isCarriedOrLeaps || MathF.Abs(way.Y) > 1) wereApart = false;
            else if (distance > apart) wereApart = true;
            // One of the two being free to step aside is enough for the time to grow; a single
            // look that fails any condition sets it back to 0.
            together = distance < tooNear && MathF.Abs(way.Y) < 1 && (HasTime(one) || HasTime(other)) ? together + secondsBetweenLooks : 0;
            pairs[(one, other)] = (wereApart, together);
            if (together > patience) Tell($"{one.Name} stands in {other.Name}", one, other);
            else if (wereApart && distance < passes && (IsWalking(one) || IsWalking(other))) Tell($"{one.Name} and {other.Name} walk through each other", one, other);
        }

        /// <summary>Whoever has been dropped has to get up before he can make room.</summary>
        private static bool HasTime(MabboTottle figure) => figure.IsIdle && !figure.IsDragging && !figure.IsAttached;

        private static bool IsWalking(MabboTottle figure) => figure.CurrentState is AbstractWalkingState or StepAsideState;

        private static bool IsInBag(MabboTottle figure) => figure.Transform.Parent?.InParents<BaseProp>() != null;

        private static bool IsLeaping(MabboTottle figure) => figure.CurrentState is JumpingState or FallingState;

        /// <summary>
        /// TryAdd keeps the first sighting, so the time and the states told are those of the moment
        /// when it was first noticed.
        /// </summary>
        private void Tell(string finding, params MabboTottle[] who) =>
            findings.TryAdd(finding, FormattableString.Invariant($"after {Time.Now:0} s, {string.Join(" and ", who.Select(Doing))}"));

        /// <summary>What leads there, for whoever wants to mend it.</summary>
        private static string Doing(MabboTottle figure)
        {
            // Measured from the scene's origin, so the figures stay comparable wherever the scene
            // has been placed.
            var place = figure.Transform.Position - figure.Scene.Origin;
            string goal = figure.CurrentState is AbstractWalkingState { GoesTo: { } thing } ? $" to {thing.Name}" : "";
            return FormattableString.Invariant($"{figure.CurrentState?.GetType().Name}{goal} at {place.X:0.0}, {place.Z:0.0}");
        }
    }
}
