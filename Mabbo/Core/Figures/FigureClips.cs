using System.Reflection;
using static Mabbo.Beat;

namespace Mabbo;

/// <summary>
/// A book of movements. Books are found by their type, also those of playsets: a new movement is one entry in one of them.
/// What starts on a trigger ends by itself; what has none lasts as long as the figure is what <c>when</c> says.
/// </summary>
public abstract class FigureClips
{
    /// <summary>Whoever is carried off or walks away stops what he was doing.</summary>
    private const string undisturbed = "!IsDragged !WalkSpeed ";

    private static readonly HashSet<Assembly> read = [];
    private static readonly Lock gate = new();
    private static Repertoire all = new();

    /// <summary>How far the legs of somebody who sits are lifted, so that the boots rest on the ground.</summary>
    protected const float sittingLegs = 94;

    /// <summary>Standing at ease.</summary>
    protected static readonly Pose Stand = new() { Arms = new(4, 9) };

    /// <summary>Flat on the back, the head raised a little, the tail along the legs.</summary>
    protected static readonly Pose OnBack = new() { Lying = 1, Hips = new(9), Torso = new(3), Head = new(18, 0, 12), Arms = new(8, 12), Legs = new(-9, 5), Tail = new(180), Ears = 6 };

    /// <summary>Every movement that figures know, including those of the playsets that have been opened. Any thread may ask.</summary>
    public static Repertoire All
    {
        get
        {
            lock (gate)
            {
                var rooms = AppDomain.CurrentDomain.GetAssemblies().Where(room => read.Add(room) && Knows(room)).ToList();
                if (rooms.Count == 0) return all;
                // Whoever is on the stage keeps the old book while a new one is written.
                var known = all.Clips;
                all = new();
                foreach (var clip in known) all.Add(clip);
                foreach (var room in rooms) ReadBooksOf(room);
                return all;
            }
        }
    }

    protected abstract void Write();

    /// <summary>A movement that answers to a trigger.</summary>
    protected static FigureClip Act(string name, string on, float seconds, Func<float, Pose> pose, Vector3? face = null, string when = "", Limbs needs = Limbs.None, bool loops = false, string? until = null, int rank = 0, (float, Vector3)? then = null, Vector3? atEnds = null) =>
        Keep(new(name, seconds, (_, t) => pose(t), on, undisturbed + when, loops) { Face = face, Then = then, AtEnds = atEnds, Needs = needs, Until = until, Rank = rank });

    /// <summary>A way to be that lasts.</summary>
    protected static FigureClip Stance(string name, string when, float seconds, Func<float, Pose> pose, Vector3? face = null, Limbs needs = Limbs.None, int rank = 0) =>
        Keep(new(name, seconds, (_, t) => pose(t), null, when, loops: true) { Face = face, Needs = needs, Rank = rank });

    /// <summary>The same movement with the lower body of somebody who sits.</summary>
    protected static FigureClip Sitting(FigureClip clip, string? name = null) => Vary(clip, name ?? $"Sitting-{clip.Name}", "IsSitting", Sit);

    /// <summary>The same movement with both hands around something.</summary>
    protected static FigureClip Holding(FigureClip clip, string? name = null) => Vary(clip, name ?? $"{clip.Name}-Holding", "IsHoldingItem", Hold);

    /// <summary>The same movement while the figure pushes something along: one hand stays at the bar.</summary>
    protected static FigureClip Pushing(FigureClip clip) => Vary(clip, $"{clip.Name}-Pushing", "IsHoldingWheelbarrow", Push, Limbs.Arms);

    /// <summary>Standing, sitting, holding something, both, and pushing something.</summary>
    protected static void Everywhere(FigureClip clip, string? sitting = null)
    {
        if ((clip.Needs & Limbs.LeftArm) == 0) Pushing(clip);
        Sitting(clip, sitting);
        Sitting(Holding(clip));
    }

    protected static FigureClip Keep(FigureClip clip)
    {
        all.Add(clip);
        return clip;
    }

    /// <summary>The legs dangle ahead, and what would lift the feet only bounces on the seat.</summary>
    public static Pose Sit(Pose pose) => pose with
    {
        Seat = 1, Lift = pose.Lift * .18f, Crouch = 0, Spin = 0, Right = 0, Ahead = 0, Lying = 0,
        Hips = pose.Hips * .3f,
        Torso = pose.Torso with { Nod = pose.Torso.Nod * .7f },
        Tail = pose.Tail with { Tilt = pose.Tail.Tilt + 16 },
        LegRight = new(sittingLegs + pose.LegRight.Forward * .25f + pose.Lift * 14, 11), LegLeft = new(sittingLegs + pose.LegLeft.Forward * .25f + pose.Lift * 14, 11),
    };

    /// <summary>From the back to the feet, while t runs from 0 to 1: sits up over one side, rocks, and heaves itself up; the knees give once.</summary>
    protected static Pose GetUp(float t)
    {
        float sit = Rise(t, 0, .36f), push = Stay(t, .04f, .22f, .34f, .52f), heave = Stay(t, .36f, .50f, .56f, .76f), seat = 1 - Rise(t, .44f, .62f), air = Throw(t, .50f, .78f), land = Stay(t, .74f, .82f, .86f, 1);
        return OnBack.Towards(Stand with
        {
            Seat = seat, Lift = .20f * air, Crouch = .24f * land, Hips = new(0, 0, 12 * push), Torso = new(12 * push + 26 * heave + 8 * land, -14 * push, 6 * push), Head = new(6 * push - 14 * heave + 6 * land, 0, -10 * push),
            Legs = new(sittingLegs * seat, 14 * seat), ArmRight = new(4 - 30 * push - 34 * heave, 14 + 22 * push + 30 * air), ArmLeft = new(4 + 40 * push - 34 * heave, 14 + 30 * air), Tail = new(0, 0, 18 * seat), Ears = 14 * land,
        }, sit);
    }

    /// <summary>Both hands meet before the belly; what they hold goes up with joy, and follows the body a little.</summary>
    public static Pose Hold(Pose pose)
    {
        float joy = (pose.ArmRight.Out + pose.ArmLeft.Out) / 2 - Stand.ArmRight.Out;
        var arms = new Limb(58 + joy * .25f + pose.Lift * 16 - pose.Crouch * 20 + pose.Torso.Nod * .3f, -24);
        return pose with { Arms = arms, Hands = default, Touches = new() { Front = .8f } };
    }

    /// <summary>Whoever pushes a barrow stays where it is, and on the ground.</summary>
    protected static Pose Push(Pose pose) => pose with
    {
        Lift = pose.Lift * .2f, Right = 0, Ahead = 0, Spin = 0, Hips = pose.Hips * .3f, Torso = pose.Torso * .5f, TouchLeft = new() { Bar = 1 },
    };

    private static FigureClip Vary(FigureClip clip, string name, string when, Func<Pose, Pose> change, Limbs needs = Limbs.None)
    {
        string conditions = string.Join(' ', clip.When.Split(' ').Append(when));
        return Keep(new(name, clip.Seconds, (animator, t) => change(clip.PoseAt(animator, t)), clip.On, conditions, clip.Loops)
        {
            Face = clip.Face, Then = clip.Then, AtEnds = clip.AtEnds, Needs = clip.Needs | needs, SpeedBy = clip.SpeedBy, Until = clip.Until, Rank = clip.Rank, IsVariant = true,
        });
    }

    private static bool Knows(Assembly room) =>
        room == typeof(FigureClips).Assembly || room.GetReferencedAssemblies().Any(other => other.Name == typeof(FigureClips).Assembly.GetName().Name);

    private static void ReadBooksOf(Assembly room)
    {
        foreach (var book in room.GetTypes().Where(type => type.IsSubclassOf(typeof(FigureClips)) && !type.IsAbstract).OrderBy(type => type.FullName))
            ((FigureClips)Activator.CreateInstance(book, nonPublic: true)!).Write();
    }
}
