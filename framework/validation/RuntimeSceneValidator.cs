namespace Quillamar.AssetValidation;

/// <summary>
/// Looks at every scene that opens, and says what its set has forgotten. It is for whoever builds scenes: a game that is played removes it.
/// </summary>
public sealed class RuntimeSceneValidator : Component
{
    private static RuntimeSceneValidator? instance;

    private readonly List<Component> invalidComponents = [];

    /// <summary>Whether scenes are being built rather than played.</summary>
    public static bool IsWorkshop { get; set; }

    public IReadOnlyList<Component> InvalidComponents => invalidComponents;

    protected override void Awake()
    {
        if (instance.Exists()) Destroy();
        else instance = this;
    }

    protected override void Start()
    {
        if (!IsWorkshop)
        {
            Log.Warning("RuntimeSceneValidator should not be used outside of the editor");
            Destroy();
            return;
        }
        Transform.MoveTo(Scene.Permanent);
        ValidateScene(shouldLogErrors: true);
        Scene.OnLoaded += HandleLoaded;
    }

    protected override void OnDestroy()
    {
        Scene.OnLoaded -= HandleLoaded;
        if (instance == this) instance = null;
    }

    public void ValidateScene(bool shouldLogErrors)
    {
        if (!Utilities.IsActiveSceneValid(invalidComponents, shouldLogErrors) && shouldLogErrors)
            Log.Error($"<color=#FF6666>SCENE CONFIG IS INVALID!</color> {invalidComponents.Count} error(s), see above logs above for details", about: this);
    }

    private void HandleLoaded(Scene scene) => ValidateScene(shouldLogErrors: true);
}
