using Mabbo.Audio;

namespace Mabbo.CollectableHunt;

/// <summary>
/// Flies from where something was found to the middle of the dimmed screen, shows the find for a while, and carries it to its place in the
/// row of counters. Meanwhile the child can tap it.
/// </summary>
public class CollectableHuntStar : AbstractTappable
{
    private const float smallest = .26f, asCounter = .15f, comingSeconds = .65f, leavingSeconds = .8f, dimmed = .5f;
    private const float staying = 6, dozing = 3.4f;

    public Animator animator;
    /// <summary>What is seen of it.</summary>
    public RectTransform group;
    public List<Image> collectedImages;
    public AudioPlayer tapSFX;
    public AudioPlayer confettiBurstSFX;

    private CollectableHuntUICounterContainer uiCounterContainer;
    private Camera mainCam;
    private Vector2 canvasSize;
    private Quaternion baseRotation = Quaternion.Identity;
    private Vector3 baseScale = Vector3.One;
    private Routine? flight, waking;
    private float leavesAt;

    public event Action? OnStarSequenceComplete;

    public bool IsStarSequenceActive { get; private set; }
    public RectTransform Group => group;

    // It hangs in the middle of the screen, wherever what is seen of it flies.
    protected override bool GivesWay => false;

    protected override void Awake()
    {
        base.Awake();
        (baseRotation, baseScale) = (group.LocalRotation, group.LocalScale);
        Hide();
    }

    public void Initialize(CollectableHuntUICounterContainer uiCounterContainer, Camera mainCam, Vector2 canvasSize) =>
        (this.uiCounterContainer, this.mainCam, this.canvasSize) = (uiCounterContainer, mainCam, canvasSize);

    /// <param name="cPointer">The place in the row that is for this find.</param>
    public void Reveal(CollectableHuntItem item, int cPointer)
    {
        IsTappable = false;
        group.Active = true;
        for (int i = 0; i < collectedImages.Count; i++) collectedImages[i].Picture = item.CollectableSprites[i];
        StartRoutine(ref flight, ShowFind(item, cPointer));
        animator.Trigger("Reset");
        animator.Trigger("Spawn");
    }

    public void Hide()
    {
        StopRoutine(ref waking);
        StopRoutine(ref flight);
        animator.Trigger("Reset");
        group.Active = false;
    }

    /// <summary>Straight to the row with it: the child is on the way to another scene.</summary>
    public void Hurry() => leavesAt = 0;

    public void PlayConfettiBurstSFX() => confettiBurstSFX.PlayAudio2D();

    protected override void HandleTap()
    {
        tapSFX.PlayAudio2D();
        Tween.KillAll(group);
        (group.LocalRotation, group.LocalScale) = (baseRotation, baseScale);
        group.PunchRotation(new(0, 0, 15), seconds: .65f, vibrato: 8);
        group.PunchScale(new(-.12f), seconds: .8f, vibrato: 6);
    }

    private IEnumerator ShowFind(CollectableHuntItem item, int cPointer)
    {
        IsStarSequenceActive = true;
        leavesAt = Time.Now + comingSeconds + staying;
        var middle = new Vector2(0, .025f * canvasSize.Y);
        CollectableHuntController.Instance!.FadeBlackout(0, dimmed, duration: .5f);
        yield return Fly(OnCanvas(mainCam.WorldToViewport(item.Transform.Position + new Vector3(0, .1f, 0)).XY()), middle, smallest, 1, arc: .26f,
            comingSeconds);
        StartRoutine(ref waking, Utils.DoAfter(dozing, () => IsTappable = true));
        yield return Wait.Until(() => Time.Now >= leavesAt);

        StopRoutine(ref waking);
        IsTappable = false;
        CollectableHuntController.Instance!.FadeBlackout(dimmed, 0, duration: .8f);
        yield return Fly(middle, OnCanvas(uiCounterContainer.UICounters[cPointer].Rect.ScreenMiddle / Screen.Size), group.LocalScale.X, asCounter, arc: .18f,
            leavingSeconds);
        IsStarSequenceActive = false;
        uiCounterContainer.RevealCounter(cPointer, item.CollectableCounterSprite);
        Hide();
        OnStarSequenceComplete?.Invoke();
    }

    /// <param name="arc">How high it flies above the straight way, as a part of the screen's height.</param>
    private IEnumerator Fly(Vector2 from, Vector2 to, float size, float newSize, float arc, float seconds) => Utils.DoActionForDuration(seconds, t =>
    {
        group.AnchoredPosition = Vector2.Lerp(from, to, t) + new Vector2(0, Utils.Sin(t, 1, arc * Screen.Height));
        group.LocalScale = new(Motion.Lerp(size, newSize, t));
    });

    /// <summary>Counted from the middle of the canvas.</summary>
    private Vector2 OnCanvas(Vector2 viewport) => (viewport - new Vector2(.5f)) * canvasSize;
}
