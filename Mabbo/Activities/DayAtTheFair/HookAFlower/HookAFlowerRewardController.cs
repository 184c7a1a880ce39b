namespace Mabbo.DayAtTheFair;

/// <summary>A toy flies up over the winner's head, sways there and hops into the winner's pocket with a puff; a tap makes it vanish at once.</summary>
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

    private const float revealTime = .7f, arc = .75f, leastSize = .3f, bob = .05f, sway = 14, pocketTime = .8f, pocketSize = .12f;
    private static readonly Vector3 pocket = new(0, 1, -.75f);

    public Transform hiddenTransform;
    public MabboTouchInput reward;
    public MeshRenderer rewardRenderer;
    public ParticleSystem rewardParticleSystem, shineParticleSystem;
    public List<Model> rewardsList = [];
    public float durationBeforeDisappearing = 3;
    public Vector3 offset = new(0, 2.25f, .5f);

    private Transform? winner;
    private Routine? animationRoutine;

    protected override void Start()
    {
        ResetReward();
        reward.OnTouch += HandleTap;
    }

    public void Reveal(Transform target)
    {
        winner = target;
        reward.Transform.Active = true;
        rewardRenderer.Mesh = Dice.Pick(rewardsList).Mesh;
        shineParticleSystem.Play();
        var (start, end) = (hiddenTransform.Position, target.Position + offset);
        StartRoutine(ref animationRoutine, Utils.DoActionForDuration(revealTime, t =>
        {
            var way = Vector3.Lerp(start, end, Math.Clamp(Easing.Sinusoidal.Out(t), 0, 1));
            reward.Transform.Position = way + arc * MathF.Sin(MathF.PI * t) * Vector3.UnitY;
            reward.Transform.LocalScale = new(Motion.LerpUnclamped(leastSize, 1, Easing.Back.Out(t)) + .1f * MathF.Sin(MathF.PI * t));
        }, Floating));
    }

    public void Floating()
    {
        var place = reward.Transform.Position;
        StartRoutine(ref animationRoutine, Utils.DoActionForDuration(durationBeforeDisappearing, t =>
        {
            reward.Transform.Position = place + bob * Utils.Sin(t) * Vector3.UnitY;
            reward.Transform.EulerAngles = new(0, 0, sway * Utils.Sin(t, 1));
        }, HopIntoPocket));
    }

    /// <summary>One sees who keeps it.</summary>
    private void HopIntoPocket()
    {
        var start = reward.Transform.Position;
        StartRoutine(ref animationRoutine, Utils.DoActionForDuration(pocketTime, t =>
        {
            var way = Vector3.Lerp(start, winner!.Position + pocket, t * t);
            reward.Transform.Position = way + arc * MathF.Sin(MathF.PI * t) * new Vector3(0, .5f, -1);
            reward.Transform.LocalScale = new(Motion.LerpUnclamped(1, pocketSize, t * t));
        }, DisappearReward));
    }

    public void DisappearReward()
    {
        rewardParticleSystem.Transform.Position = rewardRenderer.Bounds.Middle;
        shineParticleSystem.Stop();
        rewardParticleSystem.Play();
        this.PlayFlat(SFX.daf_celebration_puff);
        ResetReward();
    }

    public void ResetReward()
    {
        animationRoutine?.Stop();
        reward.Transform.Active = false;
    }

    private void HandleTap(Finger? finger, float value, MabboTouchInputType kind)
    {
        if (kind == MabboTouchInputType.Tap) DisappearReward();
    }
}
