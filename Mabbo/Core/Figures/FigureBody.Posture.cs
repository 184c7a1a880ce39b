namespace Mabbo.Tottle;

// How the body holds itself: the feet stay on the ground, hands lie on a belly or a cheek but never in it, and what they hold stays upright.
public sealed partial class FigureBody
{
    private const float lyingHeight = .46f, handRadius = .10f;

    /// <summary>Puts every joint where the pose wants it.</summary>
    internal void Take(in Pose pose)
    {
        Whole.LocalPosition = new Vector3(pose.Right, 0, pose.Ahead) * Figure.Size.Leg;
        Whole.LocalRotation = Motion.Yaw(pose.Spin);
        Torso.LocalRotation = pose.Torso.Rotation;
        Neck.LocalRotation = pose.Neck.Rotation;
        Head.LocalRotation = pose.Head.Rotation;
        Tail.LocalRotation = pose.Tail.Rotation;
        EarRight.LocalRotation = Motion.Euler(-pose.EarRight, 0, -pose.EarRight * .3f);
        EarLeft.LocalRotation = Motion.Euler(-pose.EarLeft, 0, pose.EarLeft * .3f);
        Stand(pose);
        UseHands(pose);
    }

    private void UseHands(in Pose pose)
    {
        Quaternion armRight = pose.ArmRight.Rotation(1), armLeft = pose.ArmLeft.Rotation(-1), turn = pose.HandRight.Rotation(1);
        var right = Goal(ArmRight, armRight, pose.TouchRight, turn, 1);
        var left = Goal(ArmLeft, armLeft, pose.TouchLeft, pose.HandLeft.Rotation(-1), -1);
        Vector3 middle = Outside((right + left) / 2), palm = new(handRadius, 0, 0), up = Vector3.Transform(Vector3.UnitY, turn) * .22f;
        right = Vector3.Lerp(Vector3.Lerp(right, middle + palm, pose.TouchRight.Palm), middle + up, pose.TouchRight.Shaft);
        left = Vector3.Lerp(Vector3.Lerp(left, middle - palm, pose.TouchLeft.Palm), middle - up, pose.TouchLeft.Shaft);

        Reach(ArmRight, SleeveRight, HandRight, RightHand, right, armRight, turn, 1);
        Reach(ArmLeft, SleeveLeft, HandLeft, LeftHand, left, armLeft, pose.HandLeft.Rotation(-1), -1);
        BothHands.LocalPosition = Vector3.Lerp((right + left) / 2, Guitar, pose.TouchLeft.Strings);
        // The right hand leads.
        BothHands.LocalRotation = turn;
    }

    /// <summary>How both hands reach around what they hold, or held last: until they hang down again they part as they came.</summary>
    public Vector3 Embrace { get; set; }

    /// <summary>Where its sound hole is, as the torso sees it.</summary>
    private Vector3 Guitar => new(.12f, .44f * Figure.Size.Torso, FigureModel.Depth(Figure, 0, .44f * Figure.Size.Torso) + .24f);

    private void Stand(in Pose pose)
    {
        var size = Figure.Size;
        float lying = MathF.Abs(pose.Lying), upright = (1 - pose.Seat) * (1 - lying), sink = Math.Clamp(pose.Crouch, -.1f, .5f) * size.Leg;
        var hips = (pose.Hips with { Nod = pose.Hips.Nod - 90 * pose.Lying }).Rotation;
        // Legs that carry the figure stand still while the hips sway above them.
        var steady = Quaternion.Inverse(Quaternion.Lerp(Quaternion.Identity, hips, Math.Clamp(upright * (1 - pose.Lift * 2), 0, 1)));
        // Feet are flat while they carry it, and hang loose while it sits.
        float flat = .6f * upright * Math.Clamp(1 - pose.Lift * 4, 0, 1), loose = 28 * pose.Seat;

        float standing = -MathF.Min(Step(LegRight, FootRight, pose.LegRight, pose.RaiseRight, 1), Step(LegLeft, FootLeft, pose.LegLeft, pose.RaiseLeft, -1));
        float height = Motion.LerpUnclamped(standing, MathF.Max(standing, size.LegRadius * .92f), pose.Seat);
        Renderer.Lift = pose.Lift * size.Leg;
        Hips.LocalPosition = new(0, Motion.LerpUnclamped(height, lyingHeight * size.Girth, lying) + Renderer.Lift, 0);
        Hips.LocalRotation = hips;
        // A skirt gathers on the lap.
        Skirt.LocalScale = new(1, 1 - .5f * pose.Seat, 1);

        // Answers how high the lowest point of the sole is above the hips: less than nothing.
        float Step(Transform leg, Transform foot, Limb way, float raise, int side)
        {
            leg.LocalPosition = Vector3.Transform(new(side * size.LegGap, sink + raise * size.Leg, 0), steady);
            leg.LocalRotation = steady * way.Rotation(side);
            foot.LocalRotation = Motion.Euler(way.Forward * flat + loose, 0, 0);
            var ankle = leg.LocalPosition + Vector3.Transform(foot.LocalPosition, leg.LocalRotation);
            var sole = hips * leg.LocalRotation * foot.LocalRotation;
            float halfLength = .34f * size.Girth - .08f;
            return Vector3.Transform(ankle, hips).Y + Vector3.Transform(new(0, -size.Ankle, .10f), sole).Y
                - halfLength * MathF.Abs(Vector3.Transform(Vector3.UnitZ, sole).Y);
        }
    }

    /// <summary>Where a hand wants to grip, as the torso sees it.</summary>
    private Vector3 Goal(Transform arm, Quaternion armTurn, in Grasp touch, Quaternion handTurn, int side)
    {
        var size = Figure.Size;
        // Arms and what they hold go around the long muzzle of a pony, not through it.
        float muzzle = Figure.MouthDepth - .76f, besideSnout = .6f * muzzle;
        var goal = arm.LocalPosition + Vector3.Transform(size.Wrist * new Vector3(side, 1, 1) + Grip, armTurn);
        if (touch.Front > 0) goal = Vector3.Lerp(goal,
            new Vector3(side * (.16f + .10f * size.Girth), .40f * size.Torso, FigureModel.Depth(Figure, 0, .40f * size.Torso) + .34f + .7f * muzzle)
                + Embrace * new Vector3(side, 1, 1), touch.Front);
        if (touch.Mouth > 0) goal = Vector3.Lerp(goal, OnHead(new(side * (.06f + besideSnout), .33f, Figure.MouthDepth + .17f)), touch.Mouth);
        if (touch.Cheek > 0) goal = Vector3.Lerp(goal, OnHead(new(side * .66f, .34f, .62f)), touch.Cheek);
        if (touch.Eye > 0) goal = Vector3.Lerp(goal, OnHead(new(side * (.27f + besideSnout), .66f, .86f)), touch.Eye);
        if (touch.Brow > 0) goal = Vector3.Lerp(goal, OnHead(new(side * .42f, .92f, .84f)), touch.Brow);
        if (touch.High > 0) goal = Vector3.Lerp(goal, Neck.LocalPosition + new Vector3(side * 1.36f, .9f, .16f) * size.Head, touch.High);
        if (touch.Bite > 0) goal = Vector3.Lerp(goal, OnHead(new(side * .06f, .33f, Figure.MouthDepth)) + BelowLips(), touch.Bite);
        if (touch.Sip > 0) goal = Vector3.Lerp(goal, OnHead(new(0, .33f - .5f * muzzle, Figure.MouthDepth + .04f)) + BehindRim(), touch.Sip);
        if (touch.Lens > 0) goal = Vector3.Lerp(goal, OnHead(new(.62f, .62f, 1.06f)) + new Vector3(side * .66f, side * .06f, 0), touch.Lens);
        if (touch.Strings > 0) goal = Vector3.Lerp(goal, Guitar + (side > 0 ? new(.06f, .06f, .46f) : new(-.92f, .25f, .26f)), .8f * touch.Strings);
        if (touch.Ground > 0) goal = Vector3.Lerp(goal, OnStage(new(side * .30f, .14f, .30f + .62f * size.Girth)), touch.Ground);
        if (touch.Offer > 0) goal = Vector3.Lerp(goal,
            new(side * .42f * size.Girth, .48f * size.Torso, FigureModel.Depth(Figure, 0, .48f * size.Torso) + .62f + .7f * muzzle), touch.Offer);
        if (touch.Bar > 0) goal = Vector3.Lerp(goal, OnStage(Handlebar.LocalPosition + new Vector3(side * .34f, 0, 0)), touch.Bar);
        return Outside(goal);

        // The middle of a berry comes to the mouth, the upper part of a cake: the eyes look over it.
        Vector3 BelowLips() => Held(side) is { IsEmpty: false } food
            ? new(0, MathF.Min(-food.Middle.Y, .30f - food.Most.Y), .04f - food.Least.Z)
            : new(0, -.21f, .17f);
        // The wider the rim, the lower.
        Vector3 BehindRim()
        {
            float height = Held(side) is { IsEmpty: false } cup ? cup.Most.Y : 1, width = Held(side, from: height - .1f).Size.X;
            return new Vector3(0, -.5f * MathF.Max(0, width), 0) - Vector3.Transform(Vector3.UnitY, handTurn) * height;
        }
        Vector3 OnHead(Vector3 place) => Neck.LocalPosition + Vector3.Transform(place * size.Head, Neck.LocalRotation * Head.LocalRotation);
        Vector3 OnStage(Vector3 place) =>
            Vector3.Transform(Vector3.Transform(place - Hips.LocalPosition, Quaternion.Inverse(Hips.LocalRotation)) - Torso.LocalPosition,
                Quaternion.Inverse(Torso.LocalRotation));
    }

    /// <summary>The room that things take in a hand, as the hand sees it, or only their upper part.</summary>
    private Bounds Held(int side, float from = float.NegativeInfinity)
    {
        var hand = side > 0 ? RightHand : LeftHand;
        Matrix4x4.Invert(hand.ToWorldMatrix, out var toHand);
        var room = Bounds.None;
        foreach (var look in hand.AllInChildren<MeshRenderer>())
        {
            var place = look.Transform.ToWorldMatrix * toHand;
            foreach (ref readonly var vertex in (look.Mesh?.Vertices).AsSpan())
                if (Vector3.Transform(vertex.Position, place) is var point && point.Y >= from) room = room.With(point);
        }
        return room;
    }

    private void Reach(Transform arm, Transform sleeve, Transform hand, Transform held, Vector3 goal, Quaternion armTurn, Quaternion handTurn, int side)
    {
        Vector3 way = goal - arm.LocalPosition, wrist = Figure.Size.Wrist * new Vector3(side, 1, 1);
        float stretch = Math.Clamp((way.Length() - Grip.Length()) / wrist.Length(), .6f, 3.2f);
        (hand.LocalPosition, sleeve.LocalScale) = (wrist * stretch, new(1, stretch, 1));
        armTurn = Motion.Between(Vector3.Transform(hand.LocalPosition + Grip, armTurn), way) * armTurn;
        arm.LocalRotation = armTurn;
        hand.LocalRotation = handTurn;
        // The arm's own turn is taken back, the wrist's is not.
        held.LocalRotation = Quaternion.Inverse(armTurn * handTurn) * handTurn;
    }

    /// <summary>The nearest place for a hand that is neither in the body nor in the head.</summary>
    private Vector3 Outside(Vector3 hand)
    {
        float belly = FigureModel.RadiusAt(Figure, hand.Y) + handRadius;
        hand = PushOut(hand, new(0, hand.Y, 0), new(belly, belly, belly * FigureModel.Flatness));
        var turn = Neck.LocalRotation * Head.LocalRotation;
        var seen = Vector3.Transform(hand - Neck.LocalPosition, Quaternion.Inverse(turn));
        seen = PushOut(seen, FigureModel.HeadMiddle * Figure.Size.Head, FigureModel.HeadRadii * Figure.Size.Head + new Vector3(handRadius));
        return Neck.LocalPosition + Vector3.Transform(seen, turn);

        static Vector3 PushOut(Vector3 point, Vector3 middle, Vector3 radii)
        {
            var inside = (point - middle) / radii;
            float away = inside.Length();
            return away is >= 1 or < .01f ? point : middle + inside / away * radii;
        }
    }
}
