/*
 * Measures use of the app from stored totals plus the time of the running session. Starting counts
 * a session and sets the clock; a pause adds the elapsed time to both stored totals, and a return
 * counts another session and restarts the clock. The properties add the unsaved running time to
 * what is stored.
 */
namespace Quillamar.InAppReview;

public interface IAppMetricsService
{
    int SessionCount { get; }
    float SessionDuration { get; }
    float TimeInApp { get; }
    float TimeSinceLastRateReqeustSeconds { get; }
    void ResetTimeInAppSinceLastRateRequest();
}

/// <summary>How often and how long the app is used. It stays on the device.</summary>
public sealed class AppMetrics : Singleton<AppMetrics>, IAppMetricsService
{
    private const string sessionCount = "quillamar.metrics.session_count", secondsInApp = "quillamar.metrics.seconds_in_app",
        secondsSinceRequest = "quillamar.metrics.seconds_in_app_since_last_rate_request", hasAsked = "quillamar.in_app_review.shown_at_least_once";
    private const float _sBlockPauseTime = 5;

    /// <summary>
    /// Despite its name, _lastSuspendTime holds when the current session began: at the start or at
    /// the last return.
    /// </summary>
    private float _lastSuspendTime, _awakeTime;
    private bool _awakeCalled;

    public int SessionCount => StoredSettings.GetInt(sessionCount);
    public float SessionDuration => Time.RealNow - _lastSuspendTime;
    public float TimeInApp => StoredSettings.GetFloat(secondsInApp) + SessionDuration;
    public float TimeSinceLastRateReqeustSeconds => StoredSettings.GetInt(hasAsked) == 1 ? StoredSettings.GetFloat(secondsSinceRequest) + SessionDuration : 0;

    public void ResetTimeInAppSinceLastRateRequest() => StoredSettings.SetFloat(secondsSinceRequest, 0);

    protected override void OnInitialize()
    {
        StoredSettings.SetInt(sessionCount, SessionCount + 1);
        _lastSuspendTime = _awakeTime = Time.RealNow;
        _awakeCalled = true;
    }

    protected override void OnApplicationPause(bool isPaused)
    {
        // Some systems pause an app while it starts.
        if (!_awakeCalled || Time.RealNow < _awakeTime + _sBlockPauseTime) return;
        if (isPaused)
        {
            // With 120 seconds stored and a session begun at 50, a pause at 80 stores 150.
            foreach (string key in new[] { secondsInApp, secondsSinceRequest }) StoredSettings.SetFloat(key, StoredSettings.GetFloat(key) + SessionDuration);
            return;
        }
        StoredSettings.SetInt(sessionCount, SessionCount + 1);
        // Restarting the clock keeps the time spent in the background out of the totals.
        _lastSuspendTime = Time.RealNow;
    }
}
