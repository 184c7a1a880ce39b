/*
 * Turns the pairs that one physics step reports into enter, stay and exit calls on the things
 * involved. PhysicsWorld calls Begin, then See for what it finds, then Tell, once per step. The
 * dictionary of pairs outlives the step, and comparing its step numbers with the current one gives
 * the phase. Tell first collects two mirrored notices per pair, then sorts them and delivers them.
 */
using System.Runtime.InteropServices;

namespace Diorama;

/// <summary>Remembers who touches whom, and tells both sides when it begins, goes on and ends.</summary>
internal sealed class Encounters
{
    /// <summary>
    /// The order counts: Tell sorts by it last, so when a pair turns from trigger to solid, the
    /// exit of the old key comes before the enter of the new one.
    /// </summary>
    private enum Phase { Exit, Stay, Enter }

    private readonly record struct Key(ulong First, ulong Second, bool IsTrigger);

    private struct Pair
    {
        public Collider A, B;
        /// <summary>
        /// Kept here because a released collider forgets its listener, while the exit must still
        /// reach the body that listened last.
        /// </summary>
        public Body? BodyOfA, BodyOfB;
        public Vector3 Point, Normal;
        public int Born, Seen;
    }

    private readonly record struct Notice(Phase Phase, bool IsTrigger, Contact Contact, Body? Body, ulong Self, ulong Other);

    private readonly Dictionary<Key, Pair> pairs = [];
    private readonly List<Notice> notices = [];
    private int step;

    public void Begin() => step++;

    public void See(Form a, Form b, bool isTrigger, Vector3 point, Vector3 normal)
    {
        // Born is read through the ref before the whole entry is replaced, so a known pair keeps
        // its first step.
        ref var pair = ref CollectionsMarshal.GetValueRefOrAddDefault(pairs, new(a.ShapeId, b.ShapeId, isTrigger), out bool isKnown);
        pair = new()
        {
            A = a.Owner, B = b.Owner, BodyOfA = a.Owner.listener, BodyOfB = b.Owner.listener,
            Point = point, Normal = normal, Born = isKnown ? pair.Born : step, Seen = step,
        };
    }

    /// <param name="goesOn">Whether a solid pair that was not seen in this step still touches.</param>
    public void Tell(Func<ulong, ulong, bool> goesOn)
    {
        notices.Clear();
        foreach (var (key, pair) in pairs)
        {
            // A pair born in step 5 enters then and stays if seen in step 6. Unseen in step 7, a
            // trigger pair ends at once, a solid one only if goesOn denies it.
            bool isOver = pair.Seen != step && (key.IsTrigger || !goesOn(key.First, key.Second));
            // A Dictionary allows removal while it is enumerated; adding would break the loop.
            if (isOver) pairs.Remove(key);
            var phase = isOver ? Phase.Exit : pair.Born == step ? Phase.Enter : Phase.Stay;
            notices.Add(new(phase, key.IsTrigger, new(pair.A, pair.B, pair.Point, pair.Normal), pair.BodyOfA, key.First, key.Second));
            notices.Add(new(phase, key.IsTrigger, new(pair.B, pair.A, pair.Point, -pair.Normal), pair.BodyOfB, key.Second, key.First));
        }
        // The library finds pairs in an order that differs from run to run.
        notices.Sort(static (x, y) =>
        {
            int order = x.Self.CompareTo(y.Self);
            if (order == 0) order = x.Other.CompareTo(y.Other);
            return order != 0 ? order : x.Phase.CompareTo(y.Phase);
        });
        foreach (var notice in notices)
        {
            // Whoever heard of it before may have hidden the other one.
            if (notice.Phase != Phase.Exit && !(notice.Contact.Self.isListening && notice.Contact.Other.isListening)) continue;
            var thing = notice.Contact.Self.Transform;
            Tell(thing, notice);
            if (notice.Body != null && notice.Body.Transform != thing) Tell(notice.Body.Transform, notice);
        }
    }

    private static void Tell(Transform thing, in Notice notice)
    {
        var contact = notice.Contact;
        switch (notice.Phase, notice.IsTrigger)
        {
            case (Phase.Enter, true): thing.Tell(Hooks.HandleTriggerEnter, static (c, other) => c.HandleTriggerEnter(other), contact.Other); break;
            case (Phase.Stay, true): thing.Tell(Hooks.HandleTriggerStay, static (c, other) => c.HandleTriggerStay(other), contact.Other); break;
            case (_, true): thing.Tell(Hooks.HandleTriggerExit, static (c, other) => c.HandleTriggerExit(other), contact.Other); break;
            case (Phase.Enter, _): thing.Tell(Hooks.HandleContactEnter, static (c, contact) => c.HandleContactEnter(contact), contact); break;
            case (Phase.Stay, _): thing.Tell(Hooks.HandleContactStay, static (c, contact) => c.HandleContactStay(contact), contact); break;
            default: thing.Tell(Hooks.HandleContactExit, static (c, contact) => c.HandleContactExit(contact), contact); break;
        }
    }
}
