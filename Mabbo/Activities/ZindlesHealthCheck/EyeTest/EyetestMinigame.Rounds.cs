namespace Mabbo.ZindlesHealthCheck;

// How a round is laid out: a pyramid of pictures, the smallest at the bottom, as on every eye chart.
public sealed partial class EyetestMinigame
{
    /// <summary>The lower left picture of the chart in the first rounds, later, and in the last one.</summary>
    public RectTransform gridInitialStartTransform, gridMiddleStartTransform, gridFinalStartTransform;
    /// <summary>The middle of the chart, around which a pyramid stands however many lines it has.</summary>
    public float gridMiddle;
    public float verticalSpacing = 60, horizontalSpacing = 60;
    public float initialSize = 100, sizeDeltaRowincrease = 20;
    /// <summary>For each round, the pictures in the lowest line and the number of lines.</summary>
    public List<(int X, int Y)> RoundsRowsAndCols = [];

    /// <summary>What is looked for in this round, and what of it is still to be found: first the present one.</summary>
    private readonly List<ITemplate<EyetestTargetTouchable>> targetObjectsInUse = [], targetObjectsRemaining = [];
    /// <summary>Each toy that is looked for is on the chart at least once.</summary>
    private readonly List<EyetestItemID> unspawnedObjectsByID = [];
    private int maxTargetObjectsPerRound = 4;
    private int totalRounds, currentRound;
    private bool isRoundWon;

    public int CurrentRound => currentRound;

    /// <summary>Whoever has won once gets the last chart from then on.</summary>
    private void HandleRounds()
    {
        if (isRoundWon) currentRound++;
        else if (currentRound == 0) currentRound = 1;
        currentRound = Math.Min(currentRound, totalRounds);
    }

    private void StartNextRound()
    {
        HandleRounds();
        SetupTargetObjects();
        var (rows, columns) = RoundsRowsAndCols[currentRound - 1];
        CreatePyramidGrid(rows, columns);
        isRoundWon = false;
        Sounds.Play(SFX.zuk_eyetest_chart_refreshes, Transform);
    }

    private void SetupTargetObjects()
    {
        int count = Math.Min(maxTargetObjectsPerRound, currentRound switch { 1 => 1, 2 => 2, 3 => 4, _ => maxTargetObjectsPerRound });
        while (targetObjectsInUse.Count < count) targetObjectsInUse.Add(targetObjects[targetObjectsInUse.Count]);
        targetObjectsRemaining.Clear();
        unspawnedObjectsByID.Clear();
        foreach (var target in targetObjectsInUse.Take(count))
        {
            targetObjectsRemaining.Add(target);
            unspawnedObjectsByID.Add(target.Sample.ID);
        }
    }

    private void CreatePyramidGrid(int rows, int columns)
    {
        var parent = currentRound <= 2 ? gridInitialStartTransform : currentRound == totalRounds ? gridFinalStartTransform : gridMiddleStartTransform;
        parent.AnchoredPosition = parent.AnchoredPosition with { Y = gridMiddle - parent.LocalScale.Y * verticalSpacing * (columns - 1) / 2 };
        float size = initialSize - sizeDeltaRowincrease * rows, lineOffset = 0;
        for (int i = 0; i < columns; i++)
        {
            for (int j = 0; j < rows; j++)
            {
                var picture = unspawnedObjectsByID.Count > 0 ? SpawnNewObject(parent) : SpawnRandomTouchableObject(parent);
                picture.RectTransform.AnchoredPosition = new(lineOffset + horizontalSpacing * j, verticalSpacing * i);
                picture.Resize(size, size);
                picture.BlendPunchScale(new(.2f), seconds: .2f, elasticity: .4f);
            }
            rows--;
            size += sizeDeltaRowincrease;
            lineOffset += horizontalSpacing * .5f;
        }
        SelectNextTargetObject();
    }

    private EyetestGridTouchable SpawnNewObject(RectTransform spawnPos)
    {
        var template = GetGridObjectByID(unspawnedObjectsByID[0]);
        unspawnedObjectsByID.RemoveAt(0);
        return InstantiateObjectInGrid(template, spawnPos);
    }

    private EyetestGridTouchable SpawnRandomTouchableObject(RectTransform spawnPos) =>
        InstantiateObjectInGrid(GetGridObjectByID(targetObjectsInUse.RandomElement()!.Sample.ID), spawnPos);

    private ITemplate<EyetestGridTouchable> GetGridObjectByID(EyetestItemID id) => gridObjects.First(picture => picture.Sample.ID == id);

    private EyetestGridTouchable InstantiateObjectInGrid(ITemplate<EyetestGridTouchable> touchable, RectTransform spawnPoint)
    {
        var picture = Create(touchable, under: spawnPoint);
        objectsInGrid.Add(picture);
        picture.OnTap += HandleObjectTouched;
        picture.TargetObjectDraggedOver += HandleObjectDragged;
        picture.Init();
        ObjectSpawned?.Invoke(picture);
        return picture;
    }

    private void SelectNextTargetObject()
    {
        RemoveTarget();
        var target = targetObject = Create(targetObjectsRemaining[0], under: canvas);
        target.chart = objectsInGrid;
        target.Transform.Position = new(Camera.Main.WorldToScreen(worldTargetSlot.Position).XY(), 0);
        target.SetResetPosition(target.Transform.Position);
        if (startAnimationPlayed)
        {
            target.Init();
            thoughtBubble.Think(target);
        }
        ObjectSpawned?.Invoke(target);
        objectsRemaining = objectsInGrid.Count(picture => picture.ID == target.ID && !picture.IsSelected);
        waitingForNextTarget = false;
    }

    private void ResetLists()
    {
        for (int i = objectsInGrid.Count - 1; i >= 0; i--)
        {
            var picture = objectsInGrid[i];
            objectsInGrid.RemoveAt(i);
            StopListening(picture);
            ObjectDespawned?.Invoke(picture);
            picture.Transform.Destroy();
        }
        RemoveTarget();
        targetObjectsRemaining.Clear();
        unspawnedObjectsByID.Clear();
        targetObjectsInUse.Clear();
    }

    private void RemoveTarget()
    {
        if (targetObject == null) return;
        ObjectDespawned?.Invoke(targetObject);
        targetObject.Transform.Destroy();
        targetObject = null;
    }
}
