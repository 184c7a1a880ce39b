/// <summary>Plays a video that comes with the app as soon as it is ready.</summary>
public class StreamVideo : Component
{
    public VideoPlayer videoPlayer;
    public string videoFile = "FileName.mp4";

    public event Action? OnVideoStarted;

    protected override void Start() => StartRoutine(Play());
    protected override void OnDestroy() => videoPlayer.Stop();

    // Waits for its first user.
    /// <summary>For whoever is about to take it away.</summary>
    public void PrepareToDie()
    {
        if (!videoPlayer.Exists()) return;
        videoPlayer.Pause();
        videoPlayer.Frame = 0;
        videoPlayer.Url = "";
    }

    private IEnumerator Play()
    {
        videoPlayer.Url = GameData.At("videos", videoFile);
        yield return Wait.NextStep;
        videoPlayer.Prepare();
        yield return Wait.Until(() => videoPlayer.IsPrepared);
        videoPlayer.Play();
        OnVideoStarted?.Invoke();
    }
}
