using Mabbo.UI;

namespace Mabbo;

/// <summary>
/// The carousel of a playset: its scenes stand side by side in a ring, the arrows slide the view from one to the next.
/// The scene that the child sees and its two neighbours are there; the others come when they are about to be needed.
/// </summary>
[Order(-1000)]
public sealed partial class TransitionSystem : Component
{
    /// <summary>The scenes of the ring, from left to right.</summary>
    public string[] sceneNames = [];
    public float transitionSmoothTime = .2f;
    /// <summary>How far the scenes stand apart, and how far the view travels beyond the last one on its way to the first.</summary>
    public float loopTransitionDistance = Camera.GapBetweenScenes;
    public bool unloadScenesOnTransitions = true;

    /// <summary>Raised first when an arrow is obeyed.</summary>
    public event Action? OnSceneChanged;
    /// <summary>Raised next: touches end, the camera returns to rest.</summary>
    public event Action? OnTransitionStart;
    /// <summary>Raised when the view sets out for a scene, the first one included.</summary>
    public event Action<int>? OnTransitionTo;
    /// <summary>How near the current scene is: 1 when the view has arrived.</summary>
    public event Action<float>? OnTransitionProgress;
    /// <summary>Raised when the view has arrived, and when the first scene is ready to be played.</summary>
    public event Action? OnSceneChangeCompleted;
    public event Action? OnActivityExited;

    private TransitionData?[] transitions = [];
    private SceneLoading?[] loadHandles = [];
    private bool loadingScenesInProgress;
    private Routine? wish;

    /// <summary>The one of the playset that is being played; none in a playset of one scene.</summary>
    public static TransitionSystem? Instance { get; private set; }

    public int SceneCount => sceneNames.Length;
    public int TransitionsCount => sceneNames.Length;
    public int CurrentTransitionIndex { get; private set; } = -1;
    public int PreviousTransitionIndex { get; private set; } = -1;
    public float FloatTransitionValue { get; private set; }
    public bool IsTransitionInProgress { get; private set; }
    public Transform CameraWraperTransform => CameraRig.Instance.Transform;
    public IReadOnlyList<TransitionData?> Transitions => transitions;
    public IReadOnlyList<string> SceneNames => sceneNames;

    /// <summary>The first scene can be played.</summary>
    public bool HasBegun { get; private set; }

    /// <summary>All that the first scene still needs is a moment of the graphics card; or it will never come.</summary>
    public bool HasNearlyBegun => HasBegun || HasFailed || loadHandles is [{ IsBuilt: true }, ..];

    /// <summary>Its neighbours have come too: the arrows lead somewhere.</summary>
    public bool IsReady { get; private set; }

    /// <summary>The first scene cannot be loaded: there is nothing to play here.</summary>
    public bool HasFailed { get; private set; }

    public bool GyroEffectEnabled => DataOf(CurrentTransitionIndex) is { gyroEffectEnabled: true };

    /// <summary>Whether a thing belongs to the scene that the child sees.</summary>
    public bool IsInTheActiveScene(IPart thing) =>
        CurrentTransitionIndex < 0 || CurrentTransitionIndex >= SceneCount || thing.Transform.Scene.Name == sceneNames[CurrentTransitionIndex];

    protected override void Awake()
    {
        Instance = this;
        transitions = new TransitionData[SceneCount];
        loadHandles = new SceneLoading[SceneCount];
        CurrentTransitionIndex = 0;
        // While scenes slide, each is seen from its own place: a camera that took its time would still be on its way when the next one has arrived.
        OnTransitionStart += CameraEffects.Instance.RestNow;
    }

    protected override void Start()
    {
        // Whoever did not come through the menu finds home there too.
        if (!SceneLoader.Instance.Exists()) MainMenu.LeadBackTo(MainMenu.SceneName);
        StartRoutine(EnterFirstScene());
    }

    protected override void OnDestroy()
    {
        // By whichever door the child goes, the scene hears of it, and its loops end.
        if (HasBegun) DataOf(CurrentTransitionIndex)?.HandleTransitionAway();
        if (Instance == this) Instance = null;
        // What is still on its way must not begin to play on its own.
        foreach (var handle in loadHandles) handle?.Cancel();
    }

    private IEnumerator EnterFirstScene()
    {
        loadingScenesInProgress = true;
        yield return LoadScene(0);
        if (DataOf(0) is not { } first)
        {
            Log.Error($"The playset {Scene.Name} cannot begin: its first scene is missing", about: this);
            HasFailed = true;
            yield break;
        }
        CameraRig.Instance.PlaceAt(first.Scene);
        StandAt(first);
        Log.Raise(OnTransitionTo, static hear => hear(0));
        first.HandleTransitionIn();
        first.HandleTransitionInComplete();
        HasBegun = true;
        Log.Raise(OnSceneChangeCompleted, static hear => hear());
        // Nobody waits for the neighbours: they come while the child begins to play.
        yield return UpdateNeighbours(0);
        IsReady = true;
    }

    public void TransitionLeft() => GoAsSoonAsPossible(() => Transition(LeftOf(CurrentTransitionIndex), wraps: CurrentTransitionIndex == 0));
    public void TransitionRight() => GoAsSoonAsPossible(() => Transition(RightOf(CurrentTransitionIndex), wraps: CurrentTransitionIndex == SceneCount - 1));

    /// <summary>Shortly after arrival the neighbours are still on their way: the arrow remembers its last tap. On the way to a scene it answers none.</summary>
    private void GoAsSoonAsPossible(Action go)
    {
        StopRoutine(ref wish);
        if (IsTransitionInProgress) return;
        if (IsReady && !loadingScenesInProgress) go();
        else StartRoutine(ref wish, GoWhenNeighboursAreThere(go));
    }

    private IEnumerator GoWhenNeighboursAreThere(Action go)
    {
        yield return Wait.Until(() => IsReady && !loadingScenesInProgress);
        go();
    }

    private void Transition(int target, bool wraps)
    {
        int current = CurrentTransitionIndex;
        if (loadingScenesInProgress || IsTransitionInProgress || target == current || !IsReady) return;
        if (DataOf(target) is not { } next)
        {
            // The neighbour has not come: stay here and fetch it again.
            StartRoutine(UpdateNeighbours(current));
            return;
        }
        if (DataOf(current) is { } left) KeepView(left);
        next.Scene.LeftFrom = null;
        // Whoever stumbles on the way must not keep the child between two scenes.
        Log.Raise(OnSceneChanged, static hear => hear());
        Log.Raise(OnTransitionStart, static hear => hear());
        DataOf(current)?.HandleTransitionAway();
        next.HandleTransitionIn();
        Log.Raise(OnTransitionTo, hear => hear(target));
        SetOut(target, wraps);
        PreviousTransitionIndex = current;
    }

    private void SetOut(int target, bool wraps)
    {
        StartRoutine(ref travel, Travel(target, wraps));
        StartRoutine(UpdateNeighbours(target));
    }

    /// <summary>Back to where the current scene is seen from.</summary>
    public void Settle() => StartRoutine(ref travel, Travel(CurrentTransitionIndex, wraps: false));

    // Waits for its first user.
    public void ResetTransition(int target) => SetOut(target, wraps: false);

    /// <summary>The home button: the child leaves the playset.</summary>
    public void NavigateHome()
    {
        OnActivityExited?.Invoke();
        ServiceContainer.GetService<INavigationService>()?.PopNavigationCommand();
    }

    private TransitionData? DataOf(int index) =>
        index >= 0 && index < transitions.Length && transitions[index] is { } data && data.Exists() ? data : null;
}
