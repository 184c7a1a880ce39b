using Mabbo.UI;

namespace Mabbo;

/// <summary>The very first scene: empty, and gone as soon as the first real one is there.</summary>
public sealed class Bootstrap : Component
{
    public const string SceneName = "SCN_00_Bootstrap";

    public string firstSceneAddress = "";

    protected override void Start() => StartRoutine(LoadRoutine());

    private IEnumerator LoadRoutine()
    {
        yield return Wait.NextStep;
        Log.Info($"[Bootstrap::LoadRoutine]  Loading first scene ({firstSceneAddress})");
        Scene.LoadAlone(firstSceneAddress);
    }
}

[SceneName(Bootstrap.SceneName)]
public sealed class BootstrapSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        // The splash that follows lies on the same sky.
        set.Light(new Mood { Sky = [StudioSplashSet.Sky] });
        set.Place<Bootstrap>().firstSceneAddress = SplashScreen.SceneName1;
    }
}
