/*
 * Carries one snowball through its round: it comes into a hand by JumpIntoHand or AppearIn, leaves
 * by Throw, and goes back under its first parent, inactive, to be used again. The flight is a
 * tween, and its OnKill does the clearing up; a hit in HandleTriggerEnter kills the tween and so
 * comes to the same end. The collider is on only between Throw and ResetSnowball.
 */
namespace Mabbo.SnowDay;

/// <summary>Grows in a hand or jumps into it, flies in an arc, and bursts on whatever it meets.</summary>
public class BuildASnowmanSnowball : BaseProp
{
    public const float RADIUS = .34f;

    private const float jumpTime = .5f, growTime = .5f, near = 2.5f, aimHeight = .3f;

    /// <summary>A little bluer than the ground, or one would lose sight of it.</summary>
    private static readonly Model ball = new("Snowball", kit => kit.Paint(0xDCE9FC, .3f).At(0, 0, 0).Ball(RADIUS, 5));

    public static readonly Template<BuildASnowmanSnowball> Template = new("Snowball", (snowball, parts) =>
    {
        snowball.returnToOrigin = false;
        parts.Add(ball);
        snowball.snowballHitParticles = parts.Add(SnowPuffs.Burst);
        // Felt only on its way: in a hand it would catch the fingers that mean the figure.
        parts.With<SphereCollider>(round => (round.Radius, round.IsTrigger, round.Enabled) = (RADIUS, true, false));
        parts.With<Body>(body => body.IsKinematic = true);
    });

    public ParticleSystem snowballHitParticles;
    public float throwSpeed = 5;

    private Vector3 basePosition;
    private Transform? parentTransform;
    private Tween? throwSequence;
    private Collider? throwerCollider;
    private Action<Collider>? onSnowballHitTarget;

    /// <summary>
    /// ResetSnowball brings the ball back to this place, so it has to be noted before a hand takes
    /// the ball.
    /// </summary>
    protected override void Start() => (parentTransform, basePosition) = (Transform.Parent, Transform.LocalPosition);

    public void Throw(Vector3 targetPosition, Collider throwerCollider, Action<Collider> onSnowballHitTarget, Action doAlways)
    {
        (this.onSnowballHitTarget, this.throwerCollider) = (onSnowballHitTarget, throwerCollider);
        Detach();
        Transform.SetParent(null);
        Get<Collider>()!.Enabled = true;
        // Time is the straight distance over throwSpeed: 4 units at 5 make .8 s. The burst must
        // come before the reset, which moves the ball away from where it hit.
        throwSequence = this.MoveAlong(WayTo(targetPosition), Vector3.Distance(targetPosition, Transform.Position) / throwSpeed, Ease.OutQuad).OnKill(() =>
        {
            doAlways();
            PlayParticles();
            ResetSnowball();
            this.onSnowballHitTarget = null;
        });
    }

    /// <summary>Up, down to just above the target's feet, and on into the ground behind it.</summary>
    private Vector3[] WayTo(Vector3 target)
    {
        var from = Transform.Position;
        var direction = (target - from).Normalised();
        float height = Vector3.Distance(target, from) < near ? .3f : Dice.Range(.7f, 1f);
        var aim = target.Add(y: aimHeight);
        // From (0, 0, 0) at a target at (4, 0, 0) with height .8, aim is (4, .3, 0) and the apex
        // (2, .95, 0). The points between are (.8, .78, 0) and (2.8, .85, 0), and the way ends at
        // (5, 0, 0). Nearer than 2.5 the arc is a flat .3.
        var apex = Vector3.Lerp(from, aim, .5f).Add(y: height);
        return
        [
            Vector3.Lerp(from, apex, .4f).Add(y: .5f * height), apex, Vector3.Lerp(apex, aim, .4f).Add(y: .2f * height), aim,
            new(target.X + direction.X, 0, target.Z + direction.Z),
        ];
    }

    public void JumpIntoHand(Vector3 startJumpPosition, SnowballAttachPoint targetAttachPoint)
    {
        // A ball that was thrown before comes back inactive, and perhaps not at full size.
        Transform.Active = true;
        Transform.LocalScale = Vector3.One;
        Transform.Position = startJumpPosition;
        this.JumpTo(targetAttachPoint.Transform.Position, height: 1, count: 1, jumpTime).OnComplete(() =>
        {
            // The jump aimed at where the hand was when it began; the zero puts the ball right
            // into the hand if that has moved since.
            AttachToPoint(targetAttachPoint);
            Transform.LocalPosition = Vector3.Zero;
        }).OnKill(() => targetAttachPoint.CancelReservationFor(this));
    }

    /// <summary>At once, and as large as any other.</summary>
    public void AppearIn(SnowballAttachPoint hand)
    {
        Transform.Active = true;
        AttachToPoint(hand);
        Transform.LocalScale = Vector3.One;
    }

    public void GrowSnowball()
    {
        Transform.LocalScale = Vector3.Zero;
        Transform.LocalPosition = Vector3.Zero;
        this.ScaleTo(1, growTime);
    }

    public void PlayParticles()
    {
        // Set free from the ball, or the burst would vanish with it when ResetSnowball makes it
        // inactive. It no longer follows the ball, so its place is set anew for each burst.
        snowballHitParticles.Transform.SetParent(null);
        snowballHitParticles.Transform.Position = Transform.Position;
        snowballHitParticles.Play();
    }

    public void ResetSnowball()
    {
        Get<Collider>()!.Enabled = false;
        Transform.Active = false;
        Transform.SetParent(parentTransform);
        Transform.LocalPosition = basePosition;
    }

    protected override void HandleTriggerEnter(Collider other)
    {
        // The ball starts in the thrower's own hand and must not burst on him.
        if (other == throwerCollider || throwSequence is not { IsPlaying: true }) return;
        var tellThrower = onSnowballHitTarget;
        // Cleared before the call, so one throw reports one hit at most. The thrower is told
        // first, since Kill sends the ball back.
        onSnowballHitTarget = null;
        tellThrower?.Invoke(other);
        throwSequence.Kill();
    }
}

/// <summary>The hand in which a figure holds its snowball.</summary>
public class SnowballAttachPoint : AttachPoint;
