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
        BothHands.LocalPosition = (Reach(ArmRight, HandRight, RightHand, pose.ArmRight.Rotation(1), pose.HandRight.Rotation(1))
            + Reach(ArmLeft, HandLeft, LeftHand, pose.ArmLeft.Rotation(-1), pose.HandLeft.Rotation(-1))) / 2;
        // The right hand leads.
        BothHands.LocalRotation = HandRight.LocalRotation;
    }

    private void Stand(in Pose pose)
    {
        var size = Figure.Size;
        float lying = MathF.Abs(pose.Lying), upright = (1 - pose.Seat) * (1 - lying), sink = Math.Clamp(pose.Crouch, -.1f, .5f) * size.Leg;
        var hips = (pose.Hips with { Nod = pose.Hips.Nod - 90 * pose.Lying }).Rotation;
        // Legs that carry the figure stand still while the hips sway above them.
        var steady = Quaternion.Inverse(Quaternion.Lerp(Quaternion.Identity, hips, Math.Clamp(upright * (1 - pose.Lift * 2), 0, 1)));
        // Feet are flat while they carry it, and hang loose while it sits.
        float flat = .6f * upright * Math.Clamp(1 - pose.Lift * 4, 0, 1), loose = 28 * pose.Seat;

        float standing = -MathF.Min(Step(LegRight, FootRight, pose.LegRight, 1), Step(LegLeft, FootLeft, pose.LegLeft, -1));
        float height = Motion.LerpUnclamped(standing, MathF.Max(standing, size.LegRadius * .92f), pose.Seat);
        Renderer.Lift = pose.Lift * size.Leg;
        Hips.LocalPosition = new(0, Motion.LerpUnclamped(height, lyingHeight * size.Girth, lying) + Renderer.Lift, 0);
        Hips.LocalRotation = hips;
        // A skirt gathers on the lap.
        Skirt.LocalScale = new(1, 1 - .5f * pose.Seat, 1);

        // Answers how high the lowest point of the sole is above the hips: less than nothing.
        float Step(Transform leg, Transform foot, Limb way, int side)
        {
            leg.LocalPosition = Vector3.Transform(new(side * size.LegGap, sink, 0), steady);
            leg.LocalRotation = steady * way.Rotation(side);
            foot.LocalRotation = Motion.Euler(way.Forward * flat + loose, 0, 0);
            var ankle = leg.LocalPosition + Vector3.Transform(foot.LocalPosition, leg.LocalRotation);
            var sole = hips * leg.LocalRotation * foot.LocalRotation;
            float halfLength = .34f * size.Girth - .08f;
            return Vector3.Transform(ankle, hips).Y + Vector3.Transform(new(0, -size.Ankle, .10f), sole).Y - halfLength * MathF.Abs(Vector3.Transform(Vector3.UnitZ, sole).Y);
        }
    }

    /// <summary>Answers where the hand grips, as the torso sees it.</summary>
    private Vector3 Reach(Transform arm, Transform hand, Transform held, Quaternion armTurn, Quaternion handTurn)
    {
        Vector3 reach = Vector3.Transform(hand.LocalPosition + Grip, armTurn), wanted = Outside(arm.LocalPosition + reach) - arm.LocalPosition;
        if (Vector3.DistanceSquared(wanted, reach) > 1e-6f) armTurn = Motion.Between(reach, wanted) * armTurn;
        arm.LocalRotation = armTurn;
        hand.LocalRotation = handTurn;
        // The arm's own turn is taken back, the wrist's is not.
        held.LocalRotation = Quaternion.Inverse(armTurn * handTurn) * handTurn;
        return arm.LocalPosition + Vector3.Transform(hand.LocalPosition + Vector3.Transform(Grip, handTurn), armTurn);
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
