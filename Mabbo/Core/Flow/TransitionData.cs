using Mabbo.Audio;

namespace Mabbo;

/// <summary>A scene's place in the carousel: where it is looked at from, and what is heard in it.</summary>
[Order(-900)]
public class TransitionData : Component, IActiveSceneCheck
{
    /// <summary>Whoever is back within so many seconds goes on with the game that it left.</summary>
    public const float REMEMBERED_SECONDS = 60;

    /// <summary>Where the camera stands, and the point that it looks at. Without them the set's own camera counts.</summary>
    public Transform? cameraRef, gyroPivotRef;
    public bool gyroEffectEnabled = true;
    public string ambientLoop = "";
    public string musicLoop = "";
    /// <summary>By how many decibels all that is heard here is turned up or down: no scene is louder than the next.</summary>
    public float loudness;
    /// <summary>How far the camera steps back on a 4:3 screen.</summary>
    public float fourToThreeScreenCamOffset = 2;
    /// <summary>0: that of the set's camera.</summary>
    public float overrideFOV;
    /// <summary>-1: found by the scene's name.</summary>
    public int sceneIndex = -1;
    public AbstractSceneAudioPlayer? audioPlayer;

    private bool isHeard;

    public event Action? OnTransitionAway;
    public event Action? OnTransitionIn;
    public event Action? OnTransitionComplete;

    public virtual bool IsActiveScene => !TransitionSystem.Instance.Exists() || TransitionSystem.Instance.CurrentTransitionIndex == sceneIndex;

    /// <summary>Where the camera rests in this scene.</summary>
    public Viewpoint View
    {
        get
        {
            var place = GetCamRefPosOffsetByScreenRatio(Screen.Aspect);
            return new(place, Motion.LookRotation(Pivot - place), overrideFOV > 0 ? overrideFOV : Scene.Viewpoint.FieldOfView);
        }
    }

    /// <summary>The point that it looks at.</summary>
    public Vector3 Pivot => gyroPivotRef?.Position ?? CameraRig.PivotOf(Scene);

    protected override void Awake() => Register();

    public void Register()
    {
        if (TransitionSystem.Instance.Exists()) TransitionSystem.Instance.RegisterData(this);
    }

    public void HandleTransitionIn()
    {
        Log.Note("scene", $"in {Scene.Name}");
        Scene.FeelsFingers = true;
        Log.Raise(OnTransitionIn, static hear => hear());
        Sounds.Loudness = loudness;
        isHeard = true;
        audioPlayer?.PlayAmbientLoop(ambientLoop);
        audioPlayer?.PlayBackgroundMusic(musicLoop);
    }

    public void HandleTransitionInComplete()
    {
        Log.Note("scene", $"complete {Scene.Name}");
        Log.Raise(OnTransitionComplete, static hear => hear());
    }

    public void HandleTransitionAway()
    {
        Log.Note("scene", $"away {Scene.Name}");
        // Its picture is still there, but new touches mean the scene that comes.
        Scene.FeelsFingers = false;
        Log.Raise(OnTransitionAway, static hear => hear());
        Sounds.Loudness = 0;
        isHeard = false;
        audioPlayer?.StopBackgroundMusic(musicLoop);
        audioPlayer?.StopAmbientLoop(ambientLoop);
    }

    /// <summary>Other music from now on; while the child is elsewhere, from its return on.</summary>
    public void ChangeMusic(string loop)
    {
        if (loop == musicLoop) return;
        if (isHeard) audioPlayer?.StopBackgroundMusic(musicLoop);
        musicLoop = loop;
        if (isHeard) audioPlayer?.PlayBackgroundMusic(loop);
    }

    /// <summary>The same for the sounds of the surroundings.</summary>
    public void ChangeAmbience(string loop)
    {
        if (loop == ambientLoop) return;
        if (isHeard) audioPlayer?.StopAmbientLoop(ambientLoop);
        ambientLoop = loop;
        if (isHeard) audioPlayer?.PlayAmbientLoop(loop);
    }

    /// <summary>Where the camera stands on a screen of this shape: on a squarer one it steps back from the pivot.</summary>
    public Vector3 GetCamRefPosOffsetByScreenRatio(float aspect)
    {
        var place = cameraRef?.Position ?? Scene.Viewpoint.Position;
        float squareness = Math.Clamp((aspect - 16 / 9f) / (4 / 3f - 16 / 9f), 0, 1);
        return place + (place - Pivot).Normalised() * fourToThreeScreenCamOffset * squareness;
    }
}
