namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby's hand: it shows the child how to play, runs over a row of bricks and switches them on.</summary>
public class SillySoundsMimbiHand : Component
{
    private const float reachSeconds = 1, slideSeconds = 1;
    /// <summary>Behind her back it is as small as her own hand; so far from there it has its full size.</summary>
    private const float restingSize = .3f, growingWay = 2;
    private static readonly Vector3 towardsViewer = new(0, 0, -2);

    /// <summary>0: at rest, 2: pressing.</summary>
    public Sprite[] handSprites = [];
    public SpriteRenderer handSpriteRenderer;

    private Vector3 home;

    protected override void Awake() => home = Transform.Position;
    protected override void Start() => Grow();
    protected override void Update() => Grow();

    private void Grow() => Transform.LocalScale = new(Motion.Lerp(restingSize, 1, MathF.Min(1, Vector3.Distance(home, Transform.Position) / growingWay)));

    /// <summary>Killed at any time, it takes the hand back to where it was.</summary>
    public Sequence MoveAcrossBricks(IReadOnlyList<SequenceBrick> bricks, Action onComplete)
    {
        var origin = Transform.Position;
        Routine? slide = null;
        var way = new Sequence(this)
            .Append(this.MoveTo(bricks[0].Transform.Position + towardsViewer, reachSeconds))
            .Append(() =>
            {
                handSpriteRenderer.Sprite = handSprites[2];
                StartRoutine(ref slide, PressOneByOne(bricks));
            })
            .Append(this.MoveTo(bricks[^1].Transform.Position + towardsViewer, slideSeconds, Ease.Linear))
            .Append(() => handSpriteRenderer.Sprite = handSprites[0])
            .Append(this.MoveTo(origin, reachSeconds));
        way.OnComplete(onComplete);
        way.OnKill(() =>
        {
            StopRoutine(ref slide);
            handSpriteRenderer.Sprite = handSprites[0];
            Transform.Position = origin;
        });
        return way;
    }

    private static IEnumerator PressOneByOne(IReadOnlyList<SequenceBrick> bricks)
    {
        foreach (var brick in bricks)
        {
            brick.ForceActive();
            yield return Wait.Seconds(slideSeconds / (bricks.Count - 1));
        }
    }
}
