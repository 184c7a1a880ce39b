/*
 * Takes a prize through three stages: Reveal flies it in, Floating sways it, and DisappearReward
 * puffs and hands it to the winner. The first two are timed routines kept in animationRoutine,
 * each starting the next stage when its time is up; the last is moved by LateUpdate as long as arm
 * is set. ResetReward ends whichever stage is running and hides the prize. Reveal has to come
 * before the others, because it sets the winner they rely on.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>A toy flies up over the winner's head, sways there and hops with a puff into the winner's arm; a tap sends it there at once.</summary>
public class HookAFlowerRewardController : Component
{
    public static readonly Template<HookAFlowerRewardController> Template = new("Prizes", (prizes, parts) =>
    {
        var prize = parts.Spot("Prize");
        prizes.reward = prize.Add<MabboTouchInput>(touch => touch.isLongPressable = false);
        prize.Add<SphereCollider>(ball => (ball.Radius, ball.Center, ball.IsTrigger) = (1, new(0, .6f, 0), true));
        prizes.rewardRenderer = prize.Add("Toy").Add<MeshRenderer>();
        prizes.rewardRenderer.Transform.LocalEulerAngles = new(0, 180, 0);
        prizes.shineParticleSystem = parts.Add(SceneEffects.Glitter, new(0, .6f, -.4f), under: prize);
        prizes.rewardParticleSystem = parts.Add(FlowerEffects.Puff);
    });

    /// <summary>
    /// Times are in seconds, angles in degrees. arc is used twice: as height on the way up in
    /// Reveal, and as a swing to the side in LateUpdate.
    /// </summary>
    private const float revealTime = .7f, arc = .75f, leastSize = .3f, bob = .05f, sway = 14, hopTime = .6f, sizeInArm = .7f, armLift = .5f;
    /// <summary>Held by its middle, and turned a little to the child when the winner goes.</summary>
    private const float belowHand = .45f, turned = 145;
    /// <summary>In the air one sees a dinosaur half from the side: from the front it is only a ball.</summary>
    private const float halfSide = 40;

    public Transform hiddenTransform;
    public MabboTouchInput reward;
    public MeshRenderer rewardRenderer;
    public ParticleSystem rewardParticleSystem, shineParticleSystem;
    public List<Model> rewardsList = [];
    public float durationBeforeDisappearing = 3;
    public Vector3 offset = new(0, 2.25f, .5f);

    private MabboTottle winner;
    /// <summary>Carries the prize.</summary>
    private Transform? arm;
    private Vector3 hopsFrom;
    private float hop;
    private Routine? animationRoutine;

    protected override void Start()
    {
        ResetReward();
        reward.OnTouch += HandleTap;
    }

    public void Reveal(Transform target)
    {
        ResetReward();
        // The target must carry a MabboTottle, as its animator is used later without a check.
        winner = target.Get<MabboTottle>()!;
        reward.Transform.Active = true;
        reward.Transform.Rotation = Motion.Yaw(halfSide);
        rewardRenderer.Mesh = Dice.Pick(rewardsList).Mesh;
        shineParticleSystem.Play();
        // Both ends are fixed here, so the prize does not follow a winner who walks on during the
        // flight.
        var (start, end) = (hiddenTransform.Position, target.Position + offset);
        StartRoutine(ref animationRoutine, Utils.DoActionForDuration(revealTime, t =>
        {
            var way = Vector3.Lerp(start, end, Math.Clamp(Easing.Sinusoidal.Out(t), 0, 1));
            // The sine is 0 at t = 0 and t = 1, so the arc leaves both ends untouched and adds its
            // full .75 at t = .5.
            reward.Transform.Position = way + arc * MathF.Sin(MathF.PI * t) * Vector3.UnitY;
            // Back.Out runs past 1 before it settles, and a clamped lerp would cut off that
            // swelling. The size goes from .3 to exactly 1.
            reward.Transform.LocalScale = new(Motion.LerpUnclamped(leastSize, 1, Easing.Back.Out(t)) + .1f * MathF.Sin(MathF.PI * t));
        }, Floating));
    }

    public void Floating()
    {
        // The bobbing is added to this fixed place; added to the current position it would pile up
        // from step to step.
        var place = reward.Transform.Position;
        StartRoutine(ref animationRoutine, Utils.DoActionForDuration(durationBeforeDisappearing, t =>
        {
            reward.Transform.Position = place + bob * Utils.Sin(t) * Vector3.UnitY;
            reward.Transform.EulerAngles = new(0, halfSide, sway * Utils.Sin(t, 1));
        }, DisappearReward));
    }

    public void DisappearReward()
    {
        rewardParticleSystem.Transform.Position = rewardRenderer.Bounds.Middle;
        shineParticleSystem.Stop();
        rewardParticleSystem.Play();
        this.PlayFlat(SFX.daf_celebration_puff);
        HopIntoArm();
    }

    /// <summary>One sees who keeps it. The other hand has the rod.</summary>
    private void HopIntoArm()
    {
        // A tap can come in the middle of Reveal or Floating. A routine left running would pull
        // the prize against LateUpdate and later call DisappearReward again.
        animationRoutine?.Stop();
        arm = winner.AllInChildren<PropHoldPoint>().Find(hand => hand.HoldPosition == HoldPosition.LeftHand)?.Transform;
        winner.animator.SetLeftArmLiftAmount(armLift);
        (hop, hopsFrom) = (0, reward.Transform.Position);
    }

    protected override void LateUpdate()
    {
        if (arm == null) return;
        // Grows from 0 to 1 in .6 seconds and stays there. The hand's position is read anew each
        // time, so at 1 the side swing is gone and the prize keeps hanging .45 below the moving
        // hand.
        hop = MathF.Min(hop + Time.StepSeconds / hopTime, 1);
        // Past the winner's face, not over it.
        var way = Vector3.Lerp(hopsFrom, arm.Position - belowHand * Vector3.UnitY, hop) + arc * MathF.Sin(MathF.PI * hop) * Vector3.UnitX;
        reward.Transform.SetPlace(way, Quaternion.Slerp(Motion.Yaw(halfSide), winner.Transform.Rotation * Motion.Euler(new(0, turned, 0)), hop));
        reward.Transform.LocalScale = new(Motion.Lerp(1, sizeInArm, hop));
        // Out of the picture.
        if (!winner.Transform.IsActive) ResetReward();
    }

    public void ResetReward()
    {
        animationRoutine?.Stop();
        reward.Transform.Active = false;
        // At the first call, from Start, there is no winner yet; arm is set only when there is
        // one.
        if (arm != null) winner.animator.SetLeftArmLiftAmount(0);
        arm = null;
    }

    private void HandleTap(Finger? finger, float value, MabboTouchInputType kind)
    {
        // Once the prize is on its way to the arm or lies in it, another tap would start the puff
        // and the hop afresh.
        if (kind == MabboTouchInputType.Tap && arm == null) DisappearReward();
    }
}
