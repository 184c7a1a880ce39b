/*
 * Runs the hunt as a loop. Items are put at chosen places; a tapped one arrives through OnCollect
 * and is handed to the star, and the star's completion event decides whether there is more to find
 * or the presents come. Opening the last present clears the counts and hides the items anew.
 * Events are wired in Awake and the first hiding happens in Start, while scene changes of the
 * carousel slide the row of counters in or out and send a shown star on its way early.
 */
using Mabbo.Audio;

namespace Mabbo.CollectableHunt;

/// <summary>
/// Hides a few things in the scenes of a playset. Each one that is found flies to its place in a row; for all of them there are presents to
/// open, and then the hunt begins anew elsewhere.
/// </summary>
public class CollectableHuntController : Component
{
    private const float counterDelay = 6.2f, dimmed = .5f, unseen = .05f, betweenBoxes = .6f;
    /// <summary>
    /// Items wait here while places are chosen. The item being placed is itself still parked, so a
    /// hiding place within minHiddenRange of this point is not picked.
    /// </summary>
    private static readonly Vector3 parkingPlace = new(0, 8, 0);

    /// <summary>
    /// An upper limit for what is hidden. Finds are numbered into the row of counters, so the row
    /// needs at least this many.
    /// </summary>
    public int collectableAmount = 5;
    /// <summary>The scenes in which the row of finds is shown.</summary>
    public string[] sceneNames = [];
    public Canvas canvas;
    public Image blackoutFade;
    public AudioPlayer endSequenceLoop;
    public CollectableHuntUICounterContainer uiCounterContainer;
    public CollectableHuntStar collectableHuntStar;
    public List<CollectableHuntRewardContainer> rewardContainers;
    /// <summary>Hidden in this order.</summary>
    public List<CollectableHuntItem> items;
    /// <summary>They must not lie in a scene that comes and goes.</summary>
    public List<Transform> hiddenPositions;
    /// <summary>So far must a place be from everything that is hidden already.</summary>
    public float minHiddenRange = 2.2f;

    private SceneLoader? sceneLoader;
    private TransitionSystem? carousel;
    private Vector2 canvasSize;
    private Routine? counterReveal, fading;
    private bool isRewardSequenceActive;
    /// <summary>
    /// Until a find is counted, collectedCount is the index of the counter it will fill, from 0.
    /// </summary>
    private int hiddenCount, collectedCount, openedRewardCount;

    public event Action? OnItemCollected;
    public event Action? OnAllCollected;
    public event Action? OnRewardSequenceFinished;

    public static CollectableHuntController? Instance { get; private set; }

    public bool IsShowingStar => collectableHuntStar.IsStarSequenceActive;

    protected override void Awake()
    {
        Instance = this;
        // Both hide only an inner part of themselves, so their own transforms have to be on.
        uiCounterContainer.Transform.Active = collectableHuntStar.Transform.Active = true;
        foreach (var item in items) item.OnCollect += HandleItemCollected;
        foreach (var box in rewardContainers) box.OnTap += HandleRewardContainerTapped;
        collectableHuntStar.OnStarSequenceComplete += HandleStarSequenceComplete;
        sceneLoader = SceneLoader.Instance.Exists() ? SceneLoader.Instance : null;
        // With a loader the carousel is looked up once loading is complete; without one, Start
        // does it.
        if (sceneLoader != null) sceneLoader.OnComplete += ListenToCarousel;
    }

    protected override void Start()
    {
        if (sceneLoader == null) ListenToCarousel();
        canvasSize = canvas.Rect.Size;
        collectableHuntStar.Initialize(uiCounterContainer, Camera.Main, canvasSize);
        blackoutFade.Transform.Active = false;
        uiCounterContainer.HideCounters();
        SetHiddenPositions();
        StartRoutine(ref counterReveal, Utils.DoAfter(counterDelay, ShowCountersHere));
    }

    protected override void OnDestroy()
    {
        // A newer controller may have taken Instance in its Awake already, and then it must stay.
        if (Instance == this) Instance = null;
        if (sceneLoader.Exists()) sceneLoader.OnComplete -= ListenToCarousel;
        if (carousel.Exists()) carousel.OnTransitionTo -= HandleSceneTransitionTo;
    }

    /// <summary>For hunts that invite the child.</summary>
    public virtual void HandleTimeOut() { }

    public void FadeBlackout(float startValue, float targetValue, float duration)
    {
        blackoutFade.Transform.Active = true;
        // At the end the image stays on only if it can still be seen: a fade to .5 keeps it, a
        // fade to 0 switches it off.
        StartRoutine(ref fading, Utils.DoActionForDuration(duration, t => blackoutFade.Alpha = Motion.Lerp(startValue, targetValue, t),
            () => blackoutFade.Transform.Active = blackoutFade.Alpha > unseen));
    }

    private void ListenToCarousel()
    {
        carousel = TransitionSystem.Instance;
        if (carousel.Exists()) carousel.OnTransitionTo += HandleSceneTransitionTo;
    }

    private void SetHiddenPositions()
    {
        hiddenCount = 0;
        if (hiddenPositions.Count == 0) return;
        // Parking all items first keeps last round's places out of the distance check below.
        foreach (var item in items)
        {
            item.Transform.SetParent(null);
            item.Transform.Position = parkingPlace;
        }
        foreach (var item in items.Take(collectableAmount))
        {
            // With a range of 2.2, a place 2 away from a daisy that was just hidden drops out.
            var free = hiddenPositions.FindAll(place => items.TrueForAll(other => Vector3.Distance(other.Transform.Position, place.Position) > minHiddenRange));
            if (free.Count == 0) return;
            item.SetPosition(Dice.Pick(free));
            hiddenCount++;
        }
    }

    private void HandleItemCollected(CollectableHuntItem item)
    {
        if (IsShowingStar) return;
        // The star gets the count before it rises, so the first find flies to counter 0.
        collectableHuntStar.Reveal(item, collectedCount);
        OnItemCollected?.Invoke();
        collectedCount++;
    }

    private void HandleStarSequenceComplete()
    {
        // Where there were too few places, fewer things are hidden: those are all.
        if (collectedCount < hiddenCount) return;
        OnAllCollected?.Invoke();
        StartRewardSequence();
    }

    private void StartRewardSequence()
    {
        isRewardSequenceActive = true;
        FadeBlackout(0, dimmed, duration: .6f);
        uiCounterContainer.Hide();
        endSequenceLoop.PlayAudio2D();
        float share = 1f / (rewardContainers.Count + 1);
        for (int i = 0; i < rewardContainers.Count; i++)
        {
            // With three boxes share is .25, and the factor 1 + share spreads them to -.3125, 0
            // and .3125 of the canvas width from the middle.
            rewardContainers[i].SetPosition(new((1 + share) * ((i + 1) * share - .5f) * canvasSize.X, 0));
            // They start one canvas width to the right, after 0, .6 and 1.2 seconds.
            rewardContainers[i].Reveal(new(canvasSize.X, 0), Vector2.Zero, delay: i * betweenBoxes);
        }
    }

    private void HandleRewardContainerTapped(ITouchable box)
    {
        // Relies on a box counting once, as Open ends its IsTappable. With three boxes, the third
        // tap gets past this line.
        if (++openedRewardCount < rewardContainers.Count) return;
        endSequenceLoop.StopAudio2D();
        FadeBlackout(dimmed, 0, duration: .4f);
        OnRewardSequenceFinished?.Invoke();
        ResetHunt();
    }

    private void ResetHunt()
    {
        isRewardSequenceActive = false;
        collectedCount = openedRewardCount = 0;
        SetHiddenPositions();
        uiCounterContainer.HideCounters();
        StopRoutine(ref counterReveal);
        ShowCountersHere();
    }

    private void ShowCountersHere()
    {
        // Without a carousel the -1 is not used as an index, because ShowsCounters answers before
        // it looks at it.
        if (ShowsCounters(carousel.Exists() ? carousel.CurrentTransitionIndex : -1)) uiCounterContainer.Reveal();
    }

    private void HandleSceneTransitionTo(int index)
    {
        StopRoutine(ref counterReveal);
        collectableHuntStar.Hurry();
        // While the presents are out the row stays away; ResetHunt brings it back where the scene
        // shows it.
        if (isRewardSequenceActive) return;
        if (ShowsCounters(index)) uiCounterContainer.Reveal();
        else uiCounterContainer.Hide();
    }

    /// <summary>Outside a ring of scenes always.</summary>
    private bool ShowsCounters(int index) => !carousel.Exists() || index >= 0 && sceneNames.Contains(carousel.SceneNames[index]);
}
