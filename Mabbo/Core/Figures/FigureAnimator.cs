namespace Mabbo;

/// <summary>Plays the movements of a toy figure, and the face that goes with each.</summary>
public sealed class FigureAnimator : PoseAnimator<Pose, FigureClip>
{
    private static readonly Pose loose = new() { Head = new(1, 1, 1), Arms = new(1, 1, 1) };

    internal FigureBody Body { get; set; } = null!;

    private Vector3? face;
    private Spring ears = new(stiffness: 240, damping: 9), tail = new(stiffness: 80, damping: 5), tailAside = new(stiffness: 60, damping: 4.5f);
    private float lastHeight, lastYaw;

    private bool HoldsOnlyLeft => Is(AnimationId.LeftArmLiftAmountId) && !Is(AnimationId.RightArmLiftAmountId);
    private Vector3 RestingFace => Body.Face?.DefaultExpression ?? HumanExpression.Smiling;

    protected override Pose Loose => loose;

    /// <summary>Somebody touches it: both ears go up and swing back.</summary>
    public void PrickEars() => ears.Push(-450);

    /// <summary>Stands like this until the next step: one moment of a movement, for pictures.</summary>
    public void PoseAs(FigureClip clip, float t)
    {
        Body.Take(clip.PoseAt(this, t));
        Body.Look(BodyPart.Head).Set("_MainTex_Offset", (clip.FaceAt(t) ?? RestingFace).XY());
    }

    protected override Pose PoseOf(FigureClip clip, float t)
    {
        var pose = clip.PoseAt(this, t);
        return clip.Needs == Limbs.RightArm && HoldsOnlyLeft ? pose.Mirrored : pose;
    }

    protected override Pose MaskOf(FigureClip layer) => layer.Mask;
    protected override bool Adds(FigureClip layer) => layer.Adds;

    protected override float StrengthOf(FigureClip layer)
    {
        // An arm that holds something up is lent to whoever needs it: to eat, to pour, to throw.
        var needed = Playing() is FigureClip busy ? busy.Needs : Limbs.None;
        if (needed == Limbs.RightArm && HoldsOnlyLeft) needed = Limbs.LeftArm;
        if ((needed & layer.Covers) != 0) return 0;
        return layer.FadesInWith == null ? 1 : MathF.Min(1, Get(layer.FadesInWith) * 8);
    }

    /// <summary>Feet do not slide: long legs step less often, and who runs takes longer steps rather than many.</summary>
    protected override float PaceOf(Clip clip) =>
        clip.SpeedBy == null ? 1 : MathF.Pow(MathF.Abs(Get(clip.SpeedBy)), .6f) * .66f / MathF.Max(.4f, Body.Figure.Size.Leg);

    protected override void Shorten(ref Pose way) => way.Spin = Motion.DeltaAngle(0, way.Spin);

    protected override void Move(Clip clip, int layer, float t, float weight)
    {
        base.Move(clip, layer, t, weight);
        if (layer != 0) return;
        // Told at every step, so that it returns when an expression that somebody pushed is over.
        var wanted = ((FigureClip)clip).FaceAt(t);
        if (wanted != null || face != null) Body.FaceTracker.LocalPosition = wanted ?? RestingFace;
        face = wanted;
    }

    /// <summary>Ears, hair and tail are soft: they stay behind when the body moves, and swing on when it stops.</summary>
    protected override void Show(Pose pose)
    {
        var forward = Body.Whole.Forward;
        float height = Body.Hips.Position.Y, yaw = MathF.Atan2(forward.X, forward.Z) * Motion.RadiansToDegrees;
        float rising = Math.Clamp((height - lastHeight) / Time.StepSeconds, -12, 12), turning = Math.Clamp(Motion.DeltaAngle(lastYaw, yaw) / Time.StepSeconds, -500, 500);
        (lastHeight, lastYaw) = (height, yaw);
        float fold = ears.Follow(rising * 5);
        pose.EarRight += fold;
        pose.EarLeft += fold;
        pose.Tail += new Bend(tail.Follow(-rising * 5), tailAside.Follow(-turning * .07f));
        Body.Take(pose);
        Body.Hair.LocalRotation = Motion.Euler(-fold * .45f, 0, pose.Tail.Turn * .25f);
    }

    /// <summary>Something that hangs on a spring and overshoots.</summary>
    private struct Spring(float stiffness, float damping)
    {
        private float at, speed;

        public void Push(float by) => speed += by;

        public float Follow(float target)
        {
            speed += ((target - at) * stiffness - speed * damping) * Time.StepSeconds;
            return at += speed * Time.StepSeconds;
        }
    }
}
