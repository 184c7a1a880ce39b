namespace Mabbo;

/// <summary>Moves a toy figure: puts every joint where the pose wants it, keeps the feet on the ground and held things upright.</summary>
public sealed class FigureAnimator : PoseAnimator<Pose>
{
    private const float lyingHeight = .46f, handRadius = .10f;

    private static readonly Pose loose = new() { Head = new(1, 1, 1), Arms = new(1, 1, 1) };

    internal FigureBody Body { get; set; } = null!;

    private Vector3? worn;
    private Spring ears = new(stiffness: 240, damping: 9), tail = new(stiffness: 80, damping: 5), tailAside = new(stiffness: 60, damping: 4.5f);
    private float lastHeight, lastYaw;

    protected override Pose PoseOf(Clip clip, float t)
    {
        if (clip is not FigureClip movement) return default;
        var pose = movement.PoseAt(this, t);
        return movement.Needs == Limbs.RightArm && HoldsOnlyLeft ? Mirror(pose) : pose;
    }

    protected override Pose MaskOf(Clip clip) => clip is FigureClip movement ? movement.Mask : default;

    protected override bool Adds(Clip clip) => clip is FigureClip { Adds: true };

    protected override float StrengthOf(Clip clip)
    {
        if (clip is not FigureClip layer) return 1;
        // An arm that holds something up is lent to whoever needs it: to eat, to pour, to throw.
        if (Playing() is FigureClip { Needs: not Limbs.None } busy)
        {
            var needed = busy.Needs == Limbs.RightArm && HoldsOnlyLeft ? Limbs.LeftArm : busy.Needs;
            if ((needed & layer.Covers) != 0) return 0;
        }
        return layer.FadesInWith == null ? 1 : MathF.Min(1, Get(layer.FadesInWith) * 8);
    }

    /// <summary>Feet do not slide: long legs step less often, and who runs takes longer steps rather than many.</summary>
    protected override float PaceOf(Clip clip) =>
        clip.SpeedBy == null ? 1 : MathF.Pow(MathF.Abs(Get(clip.SpeedBy)), .6f) * .66f / MathF.Max(.4f, Body.Figure.Size.Leg);

    private bool HoldsOnlyLeft => Is(AnimationId.LeftArmLiftAmountId) && !Is(AnimationId.RightArmLiftAmountId);

    private static Pose Mirror(Pose pose)
    {
        (pose.ArmLeft, pose.ArmRight, pose.HandLeft, pose.HandRight) = (pose.ArmRight, pose.ArmLeft, pose.HandRight, pose.HandLeft);
        (pose.LegLeft, pose.LegRight, pose.EarLeft, pose.EarRight) = (pose.LegRight, pose.LegLeft, pose.EarRight, pose.EarLeft);
        (pose.Hips, pose.Torso, pose.Head, pose.Tail) = (Other(pose.Hips), Other(pose.Torso), Other(pose.Head), Other(pose.Tail));
        (pose.Spin, pose.Right) = (-pose.Spin, -pose.Right);
        return pose;

        static Bend Other(Bend bend) => new(bend.Nod, -bend.Turn, -bend.Tilt);
    }

    protected override Pose Loose => loose;

    protected override void Shorten(ref Pose way) => way.Spin = Motion.DeltaAngle(0, way.Spin);

    protected override void Move(Clip clip, int layer, float t, float weight)
    {
        base.Move(clip, layer, t, weight);
        if (layer != 0) return;
        // Told at every step, so that it returns when an expression that somebody pushed is over.
        var face = (clip as FigureClip)?.FaceAt(t);
        if (face != null || worn != null) Body.FaceTracker.LocalPosition = face ?? RestingFace;
        worn = face;
    }

    private Vector3 RestingFace => Body.Face?.DefaultExpression ?? HumanExpression.Smiling;

    /// <summary>Stands like this until the next step: one moment of a movement, for pictures.</summary>
    public void PoseAs(FigureClip clip, float t)
    {
        Place(clip.PoseAt(this, t));
        Body.Look(BodyPart.Head).Set("_MainTex_Offset", (clip.FaceAt(t) ?? RestingFace).XY());
    }

    /// <summary>Ears and tail are soft: they stay behind when the body moves, and swing on when it stops.</summary>
    protected override void Show(in Pose pose)
    {
        var forward = Body.Whole.Forward;
        float height = Body.Hips.Position.Y, yaw = MathF.Atan2(forward.X, forward.Z) * Motion.RadiansToDegrees;
        float rising = Math.Clamp((height - lastHeight) / Time.StepSeconds, -12, 12), turning = Math.Clamp(Motion.DeltaAngle(lastYaw, yaw) / Time.StepSeconds, -500, 500);
        (lastHeight, lastYaw) = (height, yaw);
        var soft = pose;
        float fold = ears.Follow(rising * 5);
        soft.EarRight += fold;
        soft.EarLeft += fold;
        soft.Tail += new Bend(tail.Follow(-rising * 5), tailAside.Follow(-turning * .07f));
        Place(soft);
        Body.Hair.LocalRotation = Motion.Euler(-fold * .45f, 0, soft.Tail.Turn * .25f);
    }

    private void Place(in Pose pose)
    {
        var (body, size) = (Body, Body.Figure.Size);
        float leg = size.Leg;

        body.Whole.LocalPosition = new(pose.Right * leg, 0, pose.Ahead * leg);
        body.Whole.LocalRotation = Motion.Yaw(pose.Spin);
        var hips = (pose.Hips with { Nod = pose.Hips.Nod - 90 * pose.Lying }).Rotation;
        // Legs that carry the figure stand still while the hips sway above them.
        float lying = MathF.Abs(pose.Lying);
        float carrying = (1 - pose.Seat) * (1 - lying) * Math.Clamp(1 - pose.Lift * 2, 0, 1);
        var steady = Quaternion.Inverse(Quaternion.Lerp(Quaternion.Identity, hips, Math.Clamp(carrying, 0, 1)));
        Quaternion legRight = steady * pose.LegRight.Rotation(1), legLeft = steady * pose.LegLeft.Rotation(-1);
        // Feet stay flat while they carry the figure, and hang loose while it sits.
        float flat = .6f * (1 - pose.Seat) * (1 - lying) * Math.Clamp(1 - pose.Lift * 4, 0, 1), loose = 28 * pose.Seat;
        Quaternion footRight = Motion.Euler(pose.LegRight.Forward * flat + loose, 0, 0), footLeft = Motion.Euler(pose.LegLeft.Forward * flat + loose, 0, 0);

        float sink = Math.Clamp(pose.Crouch, -.1f, .5f) * leg;
        Vector3 hipRight = Vector3.Transform(new(size.LegGap, sink, 0), steady), hipLeft = Vector3.Transform(new(-size.LegGap, sink, 0), steady);
        float standing = -MathF.Min(Sole(legRight, footRight, hipRight), Sole(legLeft, footLeft, hipLeft));
        float height = Motion.LerpUnclamped(standing, MathF.Max(standing, size.LegRadius * .92f), pose.Seat);
        height = Motion.LerpUnclamped(height, lyingHeight * size.Girth, lying) + pose.Lift * leg;

        body.Hips.LocalPosition = new(0, height, 0);
        body.Renderer.Lift = pose.Lift * leg;
        body.Hips.LocalRotation = hips;
        body.Torso.LocalRotation = pose.Torso.Rotation;
        body.Neck.LocalRotation = pose.Neck.Rotation;
        body.Head.LocalRotation = pose.Head.Rotation;
        body.LegRight.LocalPosition = hipRight;
        body.LegLeft.LocalPosition = hipLeft;
        body.LegRight.LocalRotation = legRight;
        body.LegLeft.LocalRotation = legLeft;
        body.FootRight.LocalRotation = footRight;
        body.FootLeft.LocalRotation = footLeft;
        body.Tail.LocalRotation = pose.Tail.Rotation;
        body.EarRight.LocalRotation = Motion.Euler(-pose.EarRight, 0, -pose.EarRight * .3f);
        body.EarLeft.LocalRotation = Motion.Euler(-pose.EarLeft, 0, pose.EarLeft * .3f);

        Hold(body.ArmRight, body.HandRight, body.RightHand, Outside(pose.ArmRight.Rotation(1), 1), pose.HandRight.Rotation(1));
        Hold(body.ArmLeft, body.HandLeft, body.LeftHand, Outside(pose.ArmLeft.Rotation(-1), -1), pose.HandLeft.Rotation(-1));
        var between = (GripOf(body.ArmRight, body.HandRight) + GripOf(body.ArmLeft, body.HandLeft)) / 2;
        body.BothHands.LocalPosition = between;

        // How far below the hips the lowest point of a sole is.
        float Sole(Quaternion leg, Quaternion foot, Vector3 hip)
        {
            float reach = .34f * size.Girth - .08f;
            Vector3 ankle = Vector3.Transform(new(0, size.Ankle - size.Leg, 0), leg) + hip;
            var turn = leg * foot;
            float heel = Vector3.Transform(ankle + Vector3.Transform(new(0, -size.Ankle, .10f - reach), turn), hips).Y;
            float toe = Vector3.Transform(ankle + Vector3.Transform(new(0, -size.Ankle, .10f + reach), turn), hips).Y;
            return MathF.Min(heel, toe);
        }
    }

    /// <summary>Hands lie on a belly or a cheek, never in it.</summary>
    private Quaternion Outside(Quaternion arm, int side)
    {
        var size = Body.Figure.Size;
        Vector3 shoulder = size.Shoulder * new Vector3(side, 1, 1), reach = Vector3.Transform(size.Wrist * new Vector3(side, 1, 1) + FigureBody.Grip, arm);
        Vector3 hand = shoulder + reach, belly = new(FigureModel.RadiusAt(Body.Figure, hand.Y) + handRadius);
        var wanted = PushOut(hand, new(0, hand.Y, 0), belly * new Vector3(1, 1, .84f));

        var turn = Body.Neck.LocalRotation * Body.Head.LocalRotation;
        Vector3 neck = new(0, size.Torso, 0), seen = Vector3.Transform(wanted - neck, Quaternion.Inverse(turn));
        wanted = neck + Vector3.Transform(PushOut(seen, FigureModel.HeadMiddle * size.Head, FigureModel.HeadRadii * size.Head + new Vector3(handRadius)), turn);
        if (Vector3.DistanceSquared(wanted, hand) < 1e-6f) return arm;
        Vector3 from = Vector3.Normalize(reach), to = Vector3.Normalize(wanted - shoulder);
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + Vector3.Dot(from, to))) * arm;
    }

    /// <summary>The nearest way out of an egg.</summary>
    private static Vector3 PushOut(Vector3 point, Vector3 middle, Vector3 radii)
    {
        var inside = (point - middle) / radii;
        float away = inside.Length();
        return away is >= 1 or < .01f ? point : middle + inside / away * radii;
    }

    private static void Hold(Transform arm, Transform hand, Transform held, Quaternion armTurn, Quaternion handTurn)
    {
        arm.LocalRotation = armTurn;
        hand.LocalRotation = handTurn;
        // The arm's own turn is taken back, the wrist's is not.
        held.LocalRotation = Quaternion.Inverse(armTurn * handTurn) * handTurn;
    }

    /// <summary>Where a hand grips, as the torso sees it.</summary>
    private static Vector3 GripOf(Transform arm, Transform hand) =>
        arm.LocalPosition + Vector3.Transform(hand.LocalPosition + Vector3.Transform(FigureBody.Grip, hand.LocalRotation), arm.LocalRotation);

    /// <summary>Something that hangs on a spring and overshoots.</summary>
    private struct Spring(float stiffness, float damping)
    {
        private float at, speed;

        public float Follow(float target)
        {
            speed += ((target - at) * stiffness - speed * damping) * Time.StepSeconds;
            return at += speed * Time.StepSeconds;
        }
    }
}
