/*
 * Moves a tappable cloud back and forth between two points just outside the picture. SetUp chooses
 * the starting end; FlyAcross makes one crossing and calls itself again on arrival, until a tap
 * during the crossing lets the cloud finish it and vanish. Wobble breaks a crossing off for a
 * moment and then resumes it. SetUp belongs before the first FlyAcross, which counts on the cloud
 * being at the end that isLeft names.
 */
namespace Mabbo.CampingAdventure;

/// <summary>Sails to and fro above the camp until somebody tickles it; then it rains.</summary>
public class CozyCampfireRainCloud : AbstractTappable, IVisibilityChangeHandler
{
    public static readonly Template<CozyCampfireRainCloud> Template = new("Rain cloud", (cloud, parts) =>
    {
        cloud.look = parts.Add(Toys.RainCloud, yaw: 180);
        cloud.visibilityRenderer = cloud.look.Get<MeshRenderer>()!;
        cloud.drops = parts.Add(QVZCloud.Rain, new(0, -.5f, 0));
        parts.TouchBox(new(0, .2f, 0), new(4.2f, 2.4f, 1));
    });

    private const float beyondEdge = 1, secondsPerStud = 2, rest = .5f;
    private const int shower = 14;
    private const float squeezeTime = .8f;

    public IActiveSceneCheck sceneCheckObject;
    public Renderer visibilityRenderer;
    public ParticleSystem drops;
    public Transform look;

    private Vector3 rightScreenPosition, leftScreenPosition;
    /// <summary>
    /// isLeft names the end from which the crossing set out and turns over only on arrival, so a
    /// flight resumed after Wobble still makes for the same end.
    /// </summary>
    private bool isLeft, wasTapped, isFlying;
    private Tween? flySequence;
    private Routine? resting;

    public bool IsVisible { get; private set; }

    protected override void Awake()
    {
        base.Awake();
        visibilityRenderer.Transform.Add<VisibilityChanger>(changer => changer.SetTarget(this));
        Transform.Active = false;
    }

    /// <summary>It waits beside the picture, at one of its ends.</summary>
    public void SetUp()
    {
        if (isFlying) return;
        FindEnds();
        isLeft = Dice.Value < .5f;
        Transform.Position = isLeft ? leftScreenPosition : rightScreenPosition;
    }

    [Quillamar.DebugWindow.ShowInDebugWindow]
    public void FlyAcross()
    {
        if (!sceneCheckObject.IsActiveScene) return;
        // The window may have another shape by now.
        FindEnds();
        Transform.Active = true;
        flySequence?.Kill();
        (wasTapped, isFlying) = (false, true);
        var target = isLeft ? rightScreenPosition : leftScreenPosition;
        // The time comes from the way still to go, so the pace stays at half a unit a second: 16
        // units take 32 seconds, and after a Wobble halfway the other 8 take 16.
        flySequence = this.MoveTo(Axis.X, target.X, secondsPerStud * Vector3.Distance(Transform.Position, target), Ease.Linear).OnComplete(() =>
        {
            isFlying = false;
            isLeft = !isLeft;
            if (!wasTapped) FlyAcross();
            else (wasTapped, Transform.Active) = (false, false);
        });
    }

    /// <summary>It stops for a moment and draws attention.</summary>
    public void Wobble()
    {
        isFlying = false;
        flySequence?.Kill();
        this.PlayFlat(SFX.emb_prompt);
        MotionExtensions.Wobble(this);
        StartRoutine(ref resting, Utils.DoAfter(rest, FlyAcross));
    }

    public void HandleVisibilityChanged(bool isVisible) => IsVisible = isVisible;

    protected override void HandleTap()
    {
        wasTapped = true;
        drops.Emit(shower);
        // A squeeze still running is finished first, else a quick second tap would start from a
        // squashed size.
        Tween.CompleteAll(look);
        look.PunchScale(new(.16f, -.2f, .1f), squeezeTime, vibrato: 5, elasticity: .8f);
    }

    private void FindEnds()
    {
        rightScreenPosition = Utils.RightOfPicture(Transform, Transform.Position).Add(x: beyondEdge);
        leftScreenPosition = Utils.LeftOfPicture(Transform, Transform.Position).Add(x: -beyondEdge);
    }
}
