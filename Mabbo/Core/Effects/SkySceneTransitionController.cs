using Mabbo.Materials;

namespace Mabbo.Effects;

/// <summary>The colour of the sky over a scene, and of the sunlight in it.</summary>
public sealed record SkyColors(Colour skyColor, Colour lightColor)
{
    public SkyColors() : this(0x8FC2EB, Colour.White) { }
}

/// <summary>
/// One plain sky over a whole playset, for a journey through a day: on the way it takes on the colour of the next scene. It stands in the
/// place of the scenes' painted skies. Without a graphics card it costs much: a sky that may change is drawn anew each time.
/// </summary>
public sealed class SkySceneTransitionController : Component
{
    public TransitionSystem transitionSystem;
    /// <summary>One for each scene of the carousel.</summary>
    public List<SkyColors> skyColorsInSceneOrder = [];

    private GradientSkyboxMaterial sky = null!;
    private Colour startSkyColor, endSkyColor;

    private Colour SkyColor { get => sky.TopColor; set => sky.SetColors(value, value); }

    protected override void Awake()
    {
        sky = Transform.Add<GradientSkyboxMaterial>();
        // Until the first scene is there, its sky waits.
        startSkyColor = endSkyColor = SkyColor = skyColorsInSceneOrder[0].skyColor;
        Camera.Main.Sky = sky.SkyMaterial;
        Scene.OnLoaded += HandleOnSceneLoaded;
        transitionSystem.OnTransitionTo += HandleOnTransitionTo;
        transitionSystem.OnTransitionProgress += HandleOnTransitionProgress;
        transitionSystem.OnSceneChangeCompleted += HandleOnSceneChangeCompleted;
    }

    protected override void OnDestroy()
    {
        if (Camera.Main.Sky == sky.SkyMaterial) Camera.Main.Sky = null;
        Scene.OnLoaded -= HandleOnSceneLoaded;
        transitionSystem.OnTransitionTo -= HandleOnTransitionTo;
        transitionSystem.OnTransitionProgress -= HandleOnTransitionProgress;
        transitionSystem.OnSceneChangeCompleted -= HandleOnSceneChangeCompleted;
    }

    // Scenes slide in side by side, each in its own light: it has its colour before it is seen.
    private void HandleOnSceneLoaded(Scene scene)
    {
        int index = transitionSystem.SceneNames.ToList().IndexOf(scene.Name);
        if (index < 0) return;
        var light = skyColorsInSceneOrder[index].lightColor;
        scene.Mood = scene.Mood with { Key = scene.Mood.Key * new Vector3(light.R, light.G, light.B) };
    }

    // Whoever turns round half-way goes on from the colour that is seen.
    private void HandleOnTransitionTo(int index) => (startSkyColor, endSkyColor) = (SkyColor, skyColorsInSceneOrder[index].skyColor);

    private void HandleOnTransitionProgress(float progress) => SkyColor = Colour.Mix(startSkyColor, endSkyColor, Math.Clamp(progress, 0, 1));

    private void HandleOnSceneChangeCompleted() => SkyColor = endSkyColor;
}
