namespace Mabbo;

/// <summary>Parts of a figure that a clip can take over, or need for itself.</summary>
[Flags]
public enum Limbs { None = 0, RightArm = 1, LeftArm = 2, Arms = 3, Neck = 4, Ears = 8, Tail = 16 }

/// <summary>A movement of a toy figure: a pose for every moment, which fits every body.</summary>
public sealed class FigureClip(string name, float seconds, Func<Animator, float, Pose> pose, string? on = null, string when = "", bool loops = false,
    int layer = 0)
    : Clip(name, seconds, on, when, loops, layer: layer)
{
    /// <summary>The face that goes with it, while no other is asked for.</summary>
    public Vector3? Face { get; init; }

    /// <summary>The face before and after: sleepers keep their eyes shut.</summary>
    public Vector3? AtEnds { get; init; }

    /// <summary>A second face, from a certain moment on.</summary>
    public (float From, Vector3 Face)? Then { get; init; }

    /// <summary>
    /// The arms that the movement needs even if they hold something. With the right arm alone it is meant for the hand that holds the thing,
    /// and mirrored if that is the left.
    /// </summary>
    public Limbs Needs { get; init; }

    /// <summary>What a clip on a layer moves; the rest is left to those below.</summary>
    public Limbs Covers { get; init => (field, Mask) = (value, MaskOf(value)); }

    /// <summary>A layer that is not there while this float is 0.</summary>
    public string? FadesInWith { get; init; }

    /// <summary>A layer that adds to the pose instead of covering it.</summary>
    public bool Adds { get; init; }

    /// <summary>The face at a moment. A movement that ends by itself begins and ends with the usual one.</summary>
    public Vector3? FaceAt(float t)
    {
        bool isPassing = On != null && !Loops;
        if (isPassing && (t < .04f || t > .92f && Until == null)) return AtEnds;
        return Then is { } then && t >= then.From ? then.Face : Face;
    }

    /// <summary>Made from another clip by changing its arms or legs.</summary>
    public bool IsVariant { get; init; }

    public Pose PoseAt(Animator animator, float t) => pose(animator, t);

    /// <summary>When the feet leave the ground, and when they are back for good, in seconds.</summary>
    public (float TakeOff, float Landing) FlightOf(Animator animator)
    {
        const float step = .02f;
        float takeOff = 0, landing = 0;
        for (float t = 0; t < 1; t += step)
        {
            if (PoseAt(animator, t).Lift <= .005f) continue;
            if (landing == 0) takeOff = t * Seconds;
            landing = (t + step) * Seconds;
        }
        return (takeOff, landing);
    }

    internal Pose Mask { get; private init; }

    private static Pose MaskOf(Limbs limbs)
    {
        Bend body = new(1, 1, 1);
        Limb limb = new(1, 1, 1);
        var mask = new Pose();
        Grasp touch = new()
        {
            Mouth = 1, Cheek = 1, Ground = 1, Eye = 1, Brow = 1, High = 1, Bite = 1, Sip = 1, Lens = 1, Strings = 1, Front = 1, Offer = 1, Bar = 1,
                Palm = 1, Shaft = 1,
        };
        if (limbs.HasFlag(Limbs.RightArm)) (mask.ArmRight, mask.TouchRight) = (limb, touch);
        if (limbs.HasFlag(Limbs.LeftArm)) (mask.ArmLeft, mask.TouchLeft) = (limb, touch);
        if (limbs.HasFlag(Limbs.Neck)) mask.Neck = body;
        if (limbs.HasFlag(Limbs.Ears)) mask.Ears = 1;
        if (limbs.HasFlag(Limbs.Tail)) mask.Tail = body;
        return mask;
    }
}
