namespace Mabbo.ZindlesHealthCheck;

/// <summary>
/// The child reads the chart. A bubble shows which toy is looked for; all pictures of it want to be tapped, or the toy dragged onto them. Then comes
/// the next toy, then a larger chart. This file tells how pictures are found, the next one how a round is laid out.
/// </summary>
public sealed partial class EyetestMinigame : Component
{
    private const float WOBBLE_COOLDOWN = .5f;
    private const float chartSlide = 1, chartAbove = 1000, chartAway = 2000, thinkDelay = .2f, nextTargetDelay = .2f;
    private const float meltSeconds = .2f, roundPause = 2, gamePause = 1.5f, beckoning = 55;

    /// <summary>The toys that may be looked for.</summary>
    public ITemplate<EyetestTargetTouchable>[] targetObjects = [];
    /// <summary>A picture for each of them.</summary>
    public ITemplate<EyetestGridTouchable>[] gridObjects = [];
    /// <summary>Seen on the screen where the target rests.</summary>
    public Transform worldTargetSlot;
    public Canvas canvas;
    /// <summary>What slides in and out.</summary>
    public RectTransform chartBackground;
    public EyetestThoughtBubble thoughtBubble;
    public SeeThroughChart glass;

    private readonly List<EyetestGridTouchable> objectsInGrid = [];
    private EyetestTargetTouchable? targetObject;
    private Vector2 chartOriginalPos;
    private Tween? slide;
    private int objectsRemaining;
    private bool startAnimationPlayed, canWobble = true, waitingForNextTarget;

    public event Action? GameWon;
    public event Action? RoundWon;
    public event Action? IncorrectGuess;
    /// <summary>A picture or a target has come, or goes.</summary>
    public event Action<AbstractTouchable>? ObjectSpawned, ObjectDespawned;

    public IReadOnlyList<EyetestGridTouchable> ObjectsInGrid => objectsInGrid;
    public EyetestTargetTouchable? TargetObject => targetObject;

    protected override void Awake()
    {
        maxTargetObjectsPerRound = Math.Min(maxTargetObjectsPerRound, targetObjects.Length);
        totalRounds = RoundsRowsAndCols.Count;
        chartOriginalPos = chartBackground.AnchoredPosition;
    }

    protected override void OnDestroy()
    {
        foreach (var picture in objectsInGrid) StopListening(picture);
    }

    /// <summary>The chart comes down, with the first pictures on it.</summary>
    public void StartGame()
    {
        Transform.Active = true;
        slide?.Kill();
        ResetGame();
        chartBackground.AnchoredPosition = chartOriginalPos + new Vector2(0, chartAbove);
        Sounds.Play(SFX.zuk_eyetest_chart_descends, Transform);
        slide = chartBackground.AnchoredMoveTo(chartOriginalPos, chartSlide).OnComplete(() => StartRoutine(Utils.DoAfter(thinkDelay, ShowTarget)));
        targetObjects.Shuffle();
        StartNextRound();
    }

    /// <summary>The child leaves: nothing can be found any more, but the chart is still seen until the room is out of sight.</summary>
    public void BreakOff()
    {
        slide?.Kill();
        StopAllRoutines();
        canWobble = true;
        thoughtBubble.LetGo();
        RemoveTarget();
    }

    /// <summary>The child is back at a chart that it has not yet read to its end.</summary>
    public bool TryGoOn()
    {
        if (targetObjectsRemaining.Count == 0) return false;
        Transform.Active = true;
        chartBackground.AnchoredPosition = chartOriginalPos;
        startAnimationPlayed = true;
        SelectNextTargetObject();
        return true;
    }

    /// <summary>Ends a game: the chart slides away, or is gone at once.</summary>
    public void CloseGameWindow(bool shouldPlayAnimation)
    {
        slide?.Kill();
        thoughtBubble.HideThoughtBubble();
        if (!shouldPlayAnimation)
        {
            PutAway();
            return;
        }
        targetObject?.Transform.Active = false;
        slide = chartBackground.AnchoredMoveTo(chartOriginalPos + new Vector2(0, chartAway), chartSlide).OnComplete(() =>
        {
            PutAway();
            // Only after a game: whoever leaves before the first one does not know yet where it belongs.
            chartBackground.AnchoredPosition = chartOriginalPos;
        });
    }

    public void ResetGame()
    {
        ResetLists();
        startAnimationPlayed = false;
        objectsRemaining = 0;
    }

    /// <summary>Shows where the toy that is looked for can be found.</summary>
    /// <param name="idleTimeout">Nobody has touched anything for a while; else somebody has touched the wrong picture.</param>
    public void WobbleTargetObjects(bool idleTimeout)
    {
        canWobble = false;
        StartRoutine(Utils.DoAfter(WOBBLE_COOLDOWN, () => canWobble = true));
        foreach (var picture in objectsInGrid.Where(picture => picture.ID == targetObject?.ID))
        {
            picture.Wobble();
            // What is a high hop in the room, nobody sees on the chart.
            picture.Hop(beckoning, WOBBLE_COOLDOWN);
        }
        if (idleTimeout) thoughtBubble.PunchThoughtBubble();
        Sounds.Play(idleTimeout ? SFX.zuk_eyetest_hidden_item_wobbles : SFX.zuk_eyetest_user_selects_incorrect_item_wobble, Transform);
    }

    private void PutAway()
    {
        // What still waited for its time is over.
        StopAllRoutines();
        canWobble = true;
        Transform.Active = false;
        ResetGame();
    }

    private void ShowTarget()
    {
        startAnimationPlayed = true;
        if (targetObject == null) return;
        thoughtBubble.Think(targetObject);
        targetObject.Init();
    }

    private void HandleObjectTouched(ITouchable touchable) => ObjectSelected((EyetestGridTouchable)touchable, wasDragged: false);
    private void HandleObjectDragged(EyetestGridTouchable touchable) => ObjectSelected(touchable, wasDragged: true);

    private void ObjectSelected(EyetestGridTouchable touchable, bool wasDragged)
    {
        if (waitingForNextTarget || targetObject == null) return;
        if (touchable.ID != targetObject.ID)
        {
            if (!canWobble) return;
            touchable.RectTransform.Wobble();
            WobbleTargetObjects(idleTimeout: false);
            IncorrectGuess?.Invoke();
            return;
        }
        StopListening(touchable);
        touchable.Select();
        if (--objectsRemaining == 0) targetObjectsRemaining.RemoveAt(0);
        Sounds.Play(SFX.zuk_eyetest_user_selects_correct_item, Transform);
        if (wasDragged) MeltInto(touchable, targetObject);

        if (objectsRemaining > 0)
        {
            if (wasDragged) StartRoutine(Utils.DoAfter(meltSeconds, ThinkAgain));
        }
        else if (targetObjectsRemaining.Count > 0)
        {
            waitingForNextTarget = true;
            StartRoutine(Utils.DoAfter(nextTargetDelay, SelectNextTargetObject));
        }
        else if (currentRound == totalRounds) WinGame();
        else WinRound();
    }

    private static void MeltInto(EyetestGridTouchable picture, EyetestTargetTouchable target)
    {
        target.DisableReturn();
        target.IsDraggable = false;
        target.MoveTo(picture.Transform.Position, meltSeconds, Ease.OutBack);
        target.ScaleTo(0, meltSeconds, Ease.InBack).OnComplete(() => target.Image.Enabled = false);
    }

    private void ThinkAgain()
    {
        thoughtBubble.RefreshThoughtBubble(withAnimation: true);
        targetObject?.ResetPosition();
    }

    private void WinRound()
    {
        RoundWon?.Invoke();
        isRoundWon = true;
        PulseAllObjects();
        Sounds.Play(SFX.zuk_eyetest_celebration_1, Transform);
        StartRoutine(Utils.DoAfter(roundPause, () =>
        {
            ResetLists();
            StartNextRound();
        }));
    }

    private void WinGame()
    {
        PulseAllObjects();
        Sounds.Play(SFX.zuk_eyetest_celebration_1, Transform);
        StartRoutine(Utils.DoAfter(gamePause, () =>
        {
            Sounds.Play(SFX.zuk_eyetest_celebration_2, Transform);
            CloseGameWindow(shouldPlayAnimation: true);
            GameWon?.Invoke();
        }));
    }

    private void PulseAllObjects()
    {
        for (int i = 0; i < objectsInGrid.Count; i++) objectsInGrid[i].BlendPunchScale(new(.5f), seconds: .2f, elasticity: .4f).Delay(.08f * (i + 1));
    }

    private void StopListening(EyetestGridTouchable picture)
    {
        picture.OnTap -= HandleObjectTouched;
        picture.TargetObjectDraggedOver -= HandleObjectDragged;
    }
}
