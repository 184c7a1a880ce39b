namespace Mabbo.Effects;

/// <summary>
/// The reward for something well done. It pops up in the middle, waits to be admired and tapped, and flies into a row at the upper edge. When
/// the row is full, all come down, dance and leave one after another. This file tells how they are collected, the next one how they dance.
/// </summary>
public partial class CollectableObject : Component
{
    /// <summary>What the child sees.</summary>
    public sealed class Collectables
    {
        public Animator ObjectAnimator;
        public Canvas CollectableObjectCanvas;
        /// <summary>The one in the middle.</summary>
        public Transform CollectableObjectContainer;
        public RectTransform CollectionPositionLayoutGroup;
        public ParticleSystem ParticleGroup;
        /// <summary>How large they are while they leave.</summary>
        public Curve DisappearCurve;
        public Transform[] CollectionPositions;
        /// <summary>Those in the row, each at home on its place.</summary>
        public Transform[] CollectedObjects;
        public ParticleSystem[] CollectedObjectsParticles;
    }

    private const float collectionDelay = 3.2f, travelTime = 1, collectedTransitionScale = .125f, tapPause = .3f;
    private const float minLayoutWidth = 300, layoutHeight = 100;

    public IActiveSceneCheck? activeSceneCheckObject;
    /// <summary>Places in the row. With none, a reward is shown and hidden again.</summary>
    public int collectableAmount = 3;
    /// <summary>Between two that dance beside each other.</summary>
    public float gap = 500;
    /// <summary>After the dance the row is empty; otherwise they return to it and stay.</summary>
    public bool loopedCollectableExperience = true;
    public Collectables collectables;

    private int collectableCount;
    private bool isObjectInteractionReady = true;
    private Routine? travelling, hiding;

    public event Action? OnObjectAppear;
    public event Action? OnObjectTapped;
    public event Action? OnObjectToTopRow;
    public event Action? OnCelebrationEvent;
    public event Action? OnObjectDisappear;
    public event Action? OnCollectionComplete;
    public event Action? OnCelebrationComplete;

    public bool IsCelebrating { get; private set; }
    /// <summary>One is on its way into the row, or all dance: they are large, and hide what stands in the middle.</summary>
    public bool IsInSight => travelling is { IsRunning: true } || IsRowFull;
    public int CollectibleAmount => collectableAmount;

    private bool IsActiveScene => activeSceneCheckObject?.IsActiveScene ?? true;
    private bool IsRowFull => collectableAmount > 0 && collectableCount >= collectableAmount;

    protected override void Awake()
    {
        collectables.CollectableObjectCanvas.Camera = Camera.Main;
        collectables.CollectableObjectCanvas.Transform.Active = false;
    }

    protected override void Start()
    {
        collectables.CollectionPositionLayoutGroup.Size = new(collectableAmount * minLayoutWidth, layoutHeight);
        for (int i = 0; i < collectables.CollectionPositions.Length; i++) collectables.CollectionPositions[i].Active = i < collectableAmount;
        ResetCollectables();
    }

    public void HandleTransitionIn()
    {
        collectables.CollectableObjectCanvas.Transform.Active = true;
        collectables.CollectableObjectContainer.Active = false;
    }

    /// <summary>What was on its way has arrived; what danced is over.</summary>
    public void HandleTransitionAway()
    {
        if (travelling is { IsRunning: true }) EnableCollectedObject();
        if (IsRowFull || hiding is { IsRunning: true }) CompleteCelebration();
        collectables.CollectableObjectCanvas.Transform.Active = false;
    }

    public void RevealCollectableObject()
    {
        if (IsCelebrating || IsRowFull || travelling is { IsRunning: true }) return;
        if (!IsActiveScene)
        {
            if (collectableAmount == 0) OnCelebrationComplete?.Invoke();
            else EnableCollectedObject();
            return;
        }
        // Not every scene has asked for the row before.
        collectables.CollectableObjectCanvas.Transform.Active = true;
        OnObjectAppear?.Invoke();
        ShowObject();
        collectables.ObjectAnimator.Trigger("RevealCollectable");
        collectables.ParticleGroup.Transform.Active = true;
        if (collectableAmount == 0) StartRoutine(ref hiding, HideSingleCollectableObject());
        else StartRoutine(ref travelling, GoToNextCollectionPosition());
    }

    /// <summary>The child taps the one in the middle.</summary>
    public void ObjectTapTrigger()
    {
        if (!isObjectInteractionReady) return;
        OnObjectTapped?.Invoke();
        isObjectInteractionReady = false;
        StartRoutine(Utils.DoAfter(tapPause, () => isObjectInteractionReady = true));
        collectables.ObjectAnimator.Trigger("TapObject");
    }

    /// <summary>For something large the row makes way, out of the picture.</summary>
    public void SlideRow(bool isShown) =>
        collectables.CollectionPositionLayoutGroup.AnchoredMoveTo(new(0, isShown ? -edge : layoutHeight), seconds: .35f, Ease.OutQuad);

    /// <summary>Ends whatever goes on, and empties the row.</summary>
    public void ResetCollectables()
    {
        StopAllRoutines();
        IsCelebrating = false;
        isObjectInteractionReady = true;
        bool staysShown = !loopedCollectableExperience && IsRowFull;
        for (int i = 0; i < collectables.CollectedObjects.Length; i++)
        {
            PutHome(collectables.CollectedObjects[i], isShown: staysShown && i < collectableAmount);
            collectables.CollectedObjectsParticles[i].Transform.Active = false;
        }
        collectableCount = 0;
        collectables.CollectableObjectContainer.Active = false;
        collectables.ParticleGroup.Transform.Active = false;
        centerPoint?.Destroy();
        centerPoint = null;
    }

    private void ShowObject() => PutHome(collectables.CollectableObjectContainer, isShown: true);

    private static void PutHome(Transform item, bool isShown)
    {
        (item.LocalPosition, item.LocalRotation, item.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        item.Active = isShown;
    }

    private IEnumerator GoToNextCollectionPosition()
    {
        yield return Wait.Seconds(collectionDelay);
        if (IsActiveScene)
        {
            OnObjectToTopRow?.Invoke();
            collectables.ObjectAnimator.Trigger("StaticIdle");
            ShowObject();
            var item = collectables.CollectableObjectContainer;
            Vector3 start = item.Position, target = collectables.CollectionPositions[collectableCount].Position;
            // As large as those in the row, also where it was shown smaller.
            float endScale = collectedTransitionScale / item.Parent!.LocalScale.X;
            for (float time = 0; time <= travelTime && IsActiveScene; time += Time.StepSeconds)
            {
                item.Position = Vector3.Lerp(start, target, time / travelTime);
                item.LocalScale = new(1 + (endScale - 1) * time / travelTime);
                yield return Wait.NextStep;
            }
        }
        EnableCollectedObject();
    }

    /// <summary>It sits in the row; with the last one the dance begins.</summary>
    private void EnableCollectedObject()
    {
        StopRoutine(ref travelling);
        collectables.ObjectAnimator.Trigger("InactiveIdle");
        collectables.CollectableObjectContainer.Active = false;
        collectables.ParticleGroup.Transform.Active = false;
        collectables.CollectedObjects[collectableCount].Active = true;
        collectableCount++;
        if (collectableAmount == 1 || !IsRowFull)
        {
            OnCollectionComplete?.Invoke();
            return;
        }
        IsCelebrating = true;
        OnCelebrationEvent?.Invoke();
        StartRoutine(Celebrate());
    }

    private IEnumerator HideSingleCollectableObject()
    {
        yield return Wait.Seconds(collectionDelay);
        collectables.ObjectAnimator.Trigger("HideObject");
        var clip = collectables.ObjectAnimator.Repertoire.Clips.FirstOrDefault(clip => clip.Name.Contains("HideObject"));
        if (clip != null) yield return Wait.Seconds(clip.Length);
        CompleteCelebration();
    }

    private void CompleteCelebration()
    {
        StopAllRoutines();
        OnCelebrationComplete?.Invoke();
        ResetCollectables();
    }
}
