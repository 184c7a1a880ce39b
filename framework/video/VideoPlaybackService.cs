/*
 * One view plays one video at a time, and whether that view is active tells whether a video is
 * under way, playing or paused. PlayFullscreen keeps the callback, shows the view and prepares the
 * player before it begins. The video's own end, the back and skip buttons, a failed preparation
 * and StopVideoPlayback all meet in Finish, which hides the view and reports once. The builder
 * creates the service and calls Init, without which there is no view to work with.
 */
namespace Quillamar.VideoPlayer;

public enum VideoPlaybackEndedState { Stopped, Completed }

/// <summary>How a video ended, and how much of it was seen, from 0 to 1.</summary>
public sealed record VideoPlaybackEndedEventArgs(VideoPlaybackEndedState State, string FileName, float NormalizedPlayBack);

public interface IVideoPlaybackService
{
    void StopVideoPlayback();
    void SetUIMode(VideoPlaybackView.UIMode mode);
    /// <summary>Nothing happens while another video plays; one that pauses is stopped first.</summary>
    void PlayFullscreen(string url, Action<VideoPlaybackEndedEventArgs>? onComplete);
}

/// <summary>Shows videos over everything else and says how each ended, also one that cannot be played.</summary>
public sealed class VideoPlaybackService : Component, IVideoPlaybackService
{
    private VideoPlaybackView view;
    private Action<VideoPlaybackEndedEventArgs>? currentOnCompleteCallback;

    public void Init(ITemplate<VideoPlaybackView> template)
    {
        view = Create(template, under: Transform);
        view.videoPlayer.OnEnd += () => Finish(VideoPlaybackEndedState.Completed, 1);
        view.SetBackButtonAction(StopVideoPlayback);
        view.Transform.Active = false;
    }

    public void SetUIMode(VideoPlaybackView.UIMode mode) => view.SetUIMode(mode);

    /// <summary>
    /// A call that is refused, because a video plays or the url is empty, does not call onComplete.
    /// A video that cannot be prepared does, with Stopped and 0.
    /// </summary>
    public void PlayFullscreen(string url, Action<VideoPlaybackEndedEventArgs>? onComplete)
    {
        if (view.videoPlayer.IsPlaying) return;
        if (string.IsNullOrEmpty(url))
        {
            Log.Error("No video file provided.");
            return;
        }
        // Must come before the new callback is kept: otherwise the end of the paused video would
        // be told to the listener of the new one.
        StopVideoPlayback();
        currentOnCompleteCallback = onComplete;
        view.Transform.Active = true;
        view.videoPlayer.Url = url;
        view.videoPlayer.Prepare();
        if (!view.videoPlayer.IsPrepared)
        {
            Log.Error("Could not load video file.");
            Finish(VideoPlaybackEndedState.Stopped, 0);
            return;
        }
        view.Begin();
    }

    public void StopVideoPlayback()
    {
        // A hidden view has nothing to stop, so a second call reports nothing. Frame 150 of 600
        // gives .25; without a known frame count it is 0.
        if (view.Transform.Active)
            Finish(VideoPlaybackEndedState.Stopped, view.videoPlayer.FrameCount > 0 ? view.videoPlayer.Frame / (float)view.videoPlayer.FrameCount : 0);
    }

    private void Finish(VideoPlaybackEndedState state, float seen)
    {
        // The url goes into the report before the next line empties it.
        var end = new VideoPlaybackEndedEventArgs(state, view.videoPlayer.Url, seen);
        view.videoPlayer.Url = "";
        view.Transform.Active = false;
        var hear = currentOnCompleteCallback;
        // Forgotten first: the answer may begin the next one.
        currentOnCompleteCallback = null;
        hear?.Invoke(end);
    }
}

public interface IVideoPlaybackServiceBuilder
{
    IVideoPlaybackService Build();
}

public sealed class VideoPlaybackServiceBuilder(ITemplate<VideoPlaybackView> videoPlaybackView, bool reuseInstances = true) : IVideoPlaybackServiceBuilder
{
    private static VideoPlaybackService? cachedVideoPlaybackService;

    public IVideoPlaybackService Build()
    {
        // The cache is static, so builders share it: a later one that reuses gets the existing
        // service, and its own template is not used. A destroyed service is built anew.
        if (reuseInstances && cachedVideoPlaybackService.Exists()) return cachedVideoPlaybackService;
        cachedVideoPlaybackService = Scene.Permanent.Create<VideoPlaybackService>("VideoPlaybackService");
        cachedVideoPlaybackService.Init(videoPlaybackView);
        return cachedVideoPlaybackService;
    }
}
