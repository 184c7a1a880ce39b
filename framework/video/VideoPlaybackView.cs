/*
 * The buttons steer videoPlayer, and starting, pausing, leaping or tapping the picture brings the
 * controls back through SetUiEnabled. That runs Fade, which shows the controls, waits, and then
 * calls SetUiEnabled again to hide them. The mode decides which buttons are there at all, whatever
 * the fade does. The small second class needs none of this: it finds a player on its own thing and
 * starts it with a file of the game.
 */
namespace Quillamar.VideoPlayer;

/// <summary>A video as large as the screen. Its controls come with a tap and leave by themselves.</summary>
public sealed class VideoPlaybackView : InterfacePart
{
    public enum UIMode { Controls, Simple, None }

    private const float hideAfter = 2, leap = 15;

    public UIMode mode;
    public Button playPauseButton, fastForwardButton, rewindButton, backButton, skipButton;
    public Group controlsGroup;
    /// <summary>The two faces of the play button.</summary>
    public Picture playBtnSprite, pauseBtnSprite;
    public Diorama.VideoPlayer videoPlayer;
    /// <summary>What a tap on the picture itself meets.</summary>
    public Button screenButton;
    public float transitionTime = .25f;
    public bool isAutoHideEnabled = true;

    private Routine? transition;

    protected override void Awake()
    {
        playPauseButton.OnClick += PlayPauseVideo;
        rewindButton.OnClick += () => AdvanceVideoTime(-leap);
        fastForwardButton.OnClick += () => AdvanceVideoTime(leap);
        screenButton.OnClick += () => SetUiEnabled(true);
        SetUIMode(mode);
    }

    /// <summary>
    /// The action is added to both buttons and replaces nothing, so a second call lets both actions
    /// run.
    /// </summary>
    public void SetBackButtonAction(Action action)
    {
        backButton.OnClick += action;
        skipButton.OnClick += action;
    }

    public void SetUIMode(UIMode newMode)
    {
        mode = newMode;
        controlsGroup.Transform.Active = mode != UIMode.None;
        // The buttons keep their old state under the hidden group; the next mode sets each of them
        // again.
        if (mode == UIMode.None) return;
        backButton.Transform.Active = mode == UIMode.Controls;
        skipButton.Transform.Active = mode == UIMode.Simple;
        foreach (var button in new[] { playPauseButton, fastForwardButton, rewindButton }) button.Transform.Active = mode == UIMode.Controls;
    }

    public void Begin()
    {
        videoPlayer.Play();
        ShowState();
    }

    public void Play()
    {
        // While the video plays this does nothing, not even show the controls again.
        if (!videoPlayer.IsPlaying) Begin();
    }

    public void Pause()
    {
        if (!videoPlayer.IsPlaying) return;
        videoPlayer.Pause();
        ShowState();
    }

    public void PlayPauseVideo()
    {
        if (videoPlayer.IsPlaying) Pause();
        else Play();
    }

    public void AdvanceVideoTime(float seconds)
    {
        // Leaps stop at the ends: 15 back from second 8 gives 0, and 15 on from second 50 of 60
        // gives 60.
        videoPlayer.Seconds = Math.Clamp(videoPlayer.Seconds + seconds, 0, videoPlayer.Length);
        SetUiEnabled(true);
    }

    public void SetUiEnabled(bool on) => StartRoutine(ref transition, Fade(on));

    private void ShowState()
    {
        // The picture follows IsPlaying, so ShowState has to come after the player was started or
        // paused.
        playPauseButton.Get<Image>()!.Picture = videoPlayer.IsPlaying ? pauseBtnSprite : playBtnSprite;
        SetUiEnabled(true);
    }

    private IEnumerator Fade(bool isShowing)
    {
        // Starts from the present alpha, so a tap during hiding, say at .4, rises from there
        // without a jump. A transitionTime of 0 skips the loop and its division.
        float from = controlsGroup.Alpha, to = isShowing ? 1 : 0;
        // Switched before the fade: controls that are leaving take no more taps, and those that
        // come can be used at once.
        controlsGroup.IsUsable = controlsGroup.CatchesFingers = isShowing;
        for (float elapsed = 0; elapsed < transitionTime; elapsed += Time.StepSeconds)
        {
            controlsGroup.Alpha = Motion.Lerp(from, to, elapsed / transitionTime);
            yield return Wait.NextStep;
        }
        controlsGroup.Alpha = to;
        if (!isShowing || !isAutoHideEnabled) yield break;
        yield return Wait.Seconds(hideAfter);
        // The new fade is a hiding one and ends at the check above, so the round stops there. A
        // paused video loses its controls in the same way.
        SetUiEnabled(false);
    }
}

/// <summary>Plays a video that comes with the game as soon as its thing is there.</summary>
public sealed class VideoPlayerStreamAssetSetter : Component
{
    public StreamingAssets.StreamingAssetReference streamingAsset;
    public Diorama.VideoPlayer? player;

    /// <summary>
    /// A player that was set by hand is kept; otherwise one is looked for on the same thing.
    /// </summary>
    protected override void Awake() => player ??= Get<Diorama.VideoPlayer>();

    protected override void Start()
    {
        if (player == null) return;
        player.Url = streamingAsset.File;
        player.Prepare();
        player.Play();
    }
}
