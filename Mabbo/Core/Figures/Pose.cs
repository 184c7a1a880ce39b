using System.Runtime.InteropServices;

namespace Mabbo;

/// <summary>Degrees of the hips, torso, neck or head: nod forward, turn and tilt to the figure's own right.</summary>
public record struct Bend(float Nod, float Turn = 0, float Tilt = 0)
{
    public static Bend operator +(Bend a, Bend b) => new(a.Nod + b.Nod, a.Turn + b.Turn, a.Tilt + b.Tilt);
    public static Bend operator *(Bend a, float by) => new(a.Nod * by, a.Turn * by, a.Tilt * by);

    internal readonly Quaternion Rotation => Motion.Euler(Nod, Turn, -Tilt);
}

/// <summary>Degrees of a limb that hangs down: forward, away from the body, and around its own length. Left and right mirror each other.</summary>
public record struct Limb(float Forward, float Out = 0, float Twist = 0)
{
    public static Limb operator +(Limb a, Limb b) => new(a.Forward + b.Forward, a.Out + b.Out, a.Twist + b.Twist);
    public static Limb operator *(Limb a, float by) => new(a.Forward * by, a.Out * by, a.Twist * by);

    /// <param name="side">1 for the right, -1 for the left.</param>
    internal readonly Quaternion Rotation(int side)
    {
        const float half = Motion.DegreesToRadians / 2;
        var (sinX, cosX) = MathF.SinCos(-Forward * half);
        var (sinZ, cosZ) = MathF.SinCos(side * Out * half);
        // Around its length first, then out, then forward.
        var swing = new Quaternion(sinX * cosZ, -sinX * sinZ, cosX * sinZ, cosX * cosZ);
        return Twist == 0 ? swing : swing * Quaternion.CreateFromAxisAngle(Vector3.UnitY, side * Twist * Motion.DegreesToRadians);
    }
}

/// <summary>
/// What a hand touches, from 0 (nothing) to 1 (there it is, whatever the body). Arms are short and heads are large, so the arm grows a little on
/// its way.
/// </summary>
public record struct Grasp
{
    /// <summary>The mouth, one's own cheek, the ground before the feet.</summary>
    public float Mouth, Cheek, Ground;
    /// <summary>One's own eye, the forehead, and as high beside the head as sleeves stretch.</summary>
    public float Eye, Brow, High;
    /// <summary>So far below the mouth that what the hand holds comes to the lips.</summary>
    public float Bite;
    /// <summary>So far from the mouth that the rim of what the hand tips comes to the lips.</summary>
    public float Sip;
    /// <summary>One side of a camera that is held before the right eye.</summary>
    public float Lens;
    /// <summary>A guitar: the right hand at its strings, the left one at its neck. Both still follow their arms a little.</summary>
    public float Strings;
    /// <summary>One side of something large that is held before the belly.</summary>
    public float Front;
    /// <summary>Somebody who gets what the hand holds: far enough from the belly for a plate.</summary>
    public float Offer;
    /// <summary>What a figure pushes along: see <see cref="FigureBody.Handlebar"/>.</summary>
    public float Bar;
    /// <summary>The other hand, palm to palm.</summary>
    public float Palm;
    /// <summary>A shaft that both hands hold, the right one above the left.</summary>
    public float Shaft;
}

/// <summary>How a toy figure holds itself. Everything at zero is standing straight with hanging arms. One pose fits every body.</summary>
public record struct Pose
{
    /// <summary>How far the feet are above the ground, in leg lengths.</summary>
    public float Lift;
    /// <summary>How far the body sinks between its legs while the feet stay where they are, in leg lengths; up to about .4.</summary>
    public float Crouch;
    /// <summary>1: the bottom rests on the ground instead of the feet.</summary>
    public float Seat;
    /// <summary>1: the whole body lies on its back, -1: on its belly, the hips above its place.</summary>
    public float Lying;
    /// <summary>Degrees by which the whole figure has turned to its right.</summary>
    public float Spin;
    /// <summary>Steps to the right and ahead, in leg lengths.</summary>
    public float Right, Ahead;

    /// <summary>How high a foot is taken off the ground while the other one carries the figure, in leg lengths; up to about .3.</summary>
    public float RaiseLeft, RaiseRight;

    public Bend Hips, Torso, Neck, Head;
    /// <summary>A hand that goes forward tips the upper end of what it holds towards the figure.</summary>
    public Limb ArmLeft, ArmRight, HandLeft, HandRight, LegLeft, LegRight;
    public Grasp TouchLeft, TouchRight;
    public Bend Tail;
    /// <summary>Ears folded back, in degrees.</summary>
    public float EarLeft, EarRight;

    public Limb Arms { set => ArmLeft = ArmRight = value; }
    public Limb Hands { set => HandLeft = HandRight = value; }
    public Grasp Touches { set => TouchLeft = TouchRight = value; }
    public Limb Legs { set => LegLeft = LegRight = value; }
    public float Ears { set => EarLeft = EarRight = value; }

    /// <summary>The same with left and right exchanged.</summary>
    internal readonly Pose Mirrored
    {
        get
        {
            return this with
            {
                Spin = -Spin, Right = -Right, Hips = Other(Hips), Torso = Other(Torso), Neck = Other(Neck), Head = Other(Head), Tail = Other(Tail),
                ArmLeft = ArmRight, ArmRight = ArmLeft, HandLeft = HandRight, HandRight = HandLeft, TouchLeft = TouchRight, TouchRight = TouchLeft,
                LegLeft = LegRight, LegRight = LegLeft, RaiseLeft = RaiseRight, RaiseRight = RaiseLeft, EarLeft = EarRight, EarRight = EarLeft,
            };

            static Bend Other(Bend bend) => new(bend.Nod, -bend.Turn, -bend.Tilt);
        }
    }

    /// <summary>A pose between this one and another; t runs from 0 to 1.</summary>
    public readonly Pose Towards(Pose other, float t)
    {
        var result = this;
        Span<float> mine = MemoryMarshal.Cast<Pose, float>(new Span<Pose>(ref result)), theirs = MemoryMarshal.Cast<Pose, float>(new Span<Pose>(ref other));
        for (int i = 0; i < mine.Length; i++) mine[i] += (theirs[i] - mine[i]) * t;
        return result;
    }
}
