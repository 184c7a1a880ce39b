namespace Mabbo;

/// <summary>Plays the movements of a toy figure, and the face that goes with each.</summary>
public sealed class FigureAnimator : PoseAnimator<Pose, FigureClip>
{
    private const float seatSeconds = .7f;

    private static readonly Pose loose = new() { Head = new(1, 1, 1), Arms = new(1, 1, 1) };

    internal FigureBody Body { get; set; } = null!;

    private Vector3? face;
    private Spring ears = new(stiffness: 240, damping: 9), tail = new(stiffness: 80, damping: 5), tailAside = new(stiffness: 60, damping: 4.5f);
    private Spring attention = new(stiffness: 420, damping: 15), aside = new(stiffness: 62, damping: 4), along = new(stiffness: 62, damping: 4);
    private Vector3 lastPlace;
    private float lastHeight, lastYaw, hanging, sinceSeat = seatSeconds;
    private bool wasSitting;
    private HoldPosition busyHand;

    /// <summary>A finger rests on it: it pricks up its ears.</summary>
    public bool IsPressed { get; set; }

    /// <summary>Which hand does what comes next; none: whichever holds something.</summary>
    public HoldPosition BusyHand { get; set; }

    /// <summary>A movement for one hand is for the left one.</summary>
    private bool UsesLeft => busyHand == HoldPosition.None
        ? Is(AnimationId.LeftArmLiftAmountId) && !Is(AnimationId.RightArmLiftAmountId)
        : busyHand == HoldPosition.LeftHand;
    private Vector3 RestingFace => Body.Face?.DefaultExpression ?? HumanExpression.Smiling;

    protected override Pose Loose => loose;

    /// <summary>Stands like this until the next step: one moment of a movement, for pictures.</summary>
    public void PoseAs(FigureClip clip, float t)
    {
        Body.Take(clip.PoseAt(this, t));
        var face = clip.FaceAt(t) ?? RestingFace;
        Body.Look(BodyPart.Head).Set("_MainTex_Offset", face.XY());
        Body.Look(BodyPart.Head)
            .Set("_MainTex", Body.Figure.HasRoundEyes ? FaceAtlas.WithoutEyes : HasEyesShut(face) ? FaceAtlas.EyesClosed : FaceAtlas.EyesOpen);
    }

    /// <summary>Keeps this pose from now on; only the face lives.</summary>
    public void HoldStill(string clip)
    {
        Body.Take(((FigureClip)Repertoire.Find(clip)!).PoseAt(this, 0));
        Enabled = false;
    }

    private static bool HasEyesShut(Vector3? face) => face is { Z: > 0 };

    /// <summary>The same hand to its end, also when both are full.</summary>
    protected override void HandleChange(int layer)
    {
        base.HandleChange(layer);
        if (layer == 0) busyHand = BusyHand;
    }

    protected override Pose PoseOf(FigureClip clip, float t)
    {
        var pose = clip.PoseAt(this, t);
        return clip.Needs == Limbs.RightArm && UsesLeft ? pose.Mirrored : pose;
    }

    protected override Pose MaskOf(FigureClip layer) => layer.Mask;
    protected override bool Adds(FigureClip layer) => layer.Adds;

    protected override float StrengthOf(FigureClip layer)
    {
        // An arm that holds something up is lent to whoever needs it: to eat, to pour, to throw.
        var needed = Playing() is FigureClip busy ? busy.Needs : Limbs.None;
        if (needed == Limbs.RightArm && UsesLeft) needed = Limbs.LeftArm;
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
        if (wanted != null || face != null) Body.FaceTracker.LocalPosition = new((wanted ?? RestingFace).XY(), 0);
        if (HasEyesShut(wanted) && !HasEyesShut(face)) Body.Face?.CloseEyes();
        else if (HasEyesShut(face) && !HasEyesShut(wanted)) Body.Face?.OpenEyes();
        face = wanted;
    }

    /// <summary>Ears, hair and tail are soft: they stay behind when the body moves, and swing on when it stops.</summary>
    protected override void Show(Pose pose)
    {
        var forward = Body.Whole.Forward;
        float height = Body.Hips.Position.Y, yaw = MathF.Atan2(forward.X, forward.Z) * Motion.RadiansToDegrees;
        float rising = Math.Clamp((height - lastHeight) / Time.StepSeconds, -12, 12),
            turning = Math.Clamp(Motion.DeltaAngle(lastYaw, yaw) / Time.StepSeconds, -500, 500);
        (lastHeight, lastYaw) = (height, yaw);
        TakeSeat(ref pose);
        Dangle(ref pose);
        float fold = ears.Follow(rising * 5), up = attention.Follow(IsPressed ? 26 : 0);
        pose.EarRight += fold;
        pose.EarLeft += fold;
        pose.Tail += new Bend(tail.Follow(-rising * 5), Behind(tailAside.Follow(-turning * .07f)));
        Body.Take(pose);
        Body.EarRight.LocalRotation *= Motion.Euler(0, 0, up);
        Body.EarLeft.LocalRotation *= Motion.Euler(0, 0, -up);
        Body.Hair.LocalRotation = Motion.Euler(-fold * .45f, 0, pose.Tail.Turn * .25f);
    }

    /// <summary>Whoever sits down drops and bounces once; whoever gets up leans forward first, and the knees give.</summary>
    private void TakeSeat(ref Pose pose)
    {
        bool isSitting = Is(AnimationId.IsSittingId);
        if (isSitting != wasSitting) sinceSeat = 0;
        wasSitting = isSitting;
        if (sinceSeat >= seatSeconds) return;
        sinceSeat += Time.StepSeconds;
        float t = sinceSeat / seatSeconds;
        if (isSitting)
        {
            pose.Lift += .24f * Beat.Throw(t, .36f, .74f);
            pose.Torso.Nod += 14 * Beat.Stay(t, 0, .14f, .2f, .4f) + 8 * Beat.Settle(t, .36f, 1.5f, .62f);
            pose.Head.Nod += 9 * Beat.Settle(t, .42f, 1.5f, .56f);
        }
        else if (!Is(AnimationId.IsInAirId))
        {
            pose.Torso.Nod += 22 * Beat.Stay(t, 0, .18f, .28f, .56f);
            pose.Crouch += .24f * Beat.Stay(t, .30f, .52f, .58f, .96f);
        }
    }

    /// <summary>Who hangs from a finger trails behind it, and swings on when it stops.</summary>
    private void Dangle(ref Pose pose)
    {
        var speed = (Body.Whole.Position - lastPlace) / Time.StepSeconds;
        lastPlace = Body.Whole.Position;
        hanging = Motion.MoveTowards(hanging, Is(AnimationId.IsInAirId) && !Is(AnimationId.IsIdleId) ? 1 : 0, 5 * Time.StepSeconds);
        // Beyond this it was put somewhere else, not carried.
        if (hanging == 0 || speed.LengthSquared() > 60 * 60) speed = default;
        float side = hanging * aside.Follow(-5 * Math.Clamp(Vector3.Dot(speed, Body.Whole.Right), -9, 9)),
            back = hanging * along.Follow(-5 * Math.Clamp(Vector3.Dot(speed, Body.Whole.Forward), -9, 9));
        if (hanging == 0) return;
        pose.Hips += new Bend(-back * .3f, 0, -side * .35f);
        pose.LegRight += new Limb(back, side);
        pose.LegLeft += new Limb(back, -side);
        pose.ArmRight += new Limb(back * .6f, side * .7f);
        pose.ArmLeft += new Limb(back * .6f, -side * .7f);
        pose.Tail.Turn += Behind(side * .8f);
    }

    /// <summary>Tails hang on the figure's left: the one way they would soon come round to the belly.</summary>
    private static float Behind(float turn) => Math.Clamp(turn, -45, 14);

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
