/*
 * Provides the two ends of the analytics path: HostedAnalyticsService logs each event or screen
 * view and passes it on to the HostedService, while EditorAnalyticsService only logs it. Both
 * inherit the Log methods of AnalyticsService and supply just LogScreenView and Send.
 */
using Quillamar.Analytics;
using Quillamar.Hosted;

namespace Mabbo.Analytics;

/// <summary>Hands what is counted to the studio's service.</summary>
public class HostedAnalyticsService : AnalyticsService
{
    /// <summary>
    /// Read before the constructor's body runs, so HostedService.Instance must be there by then;
    /// the body sets its switches at once and would fail on null.
    /// </summary>
    private readonly HostedService service = HostedService.Instance!;

    public HostedAnalyticsService()
    {
        Log.Info("[AnalyticsService] Using the hosted service");
        (service.IsRemoteConfigEnabled, service.IsAnalyticsEnabled) = (true, true);
        (service.IsMessagingEnabled, service.IsMessagingEnabledOnAppStart, service.IsInAppMessagingEnabled) = (false, false, false);
    }

    public override void LogScreenView(string screenName, string className)
    {
        Log.Info($"[AnalyticsService::LogScreenView] Screen ({screenName}) Class ({className})");
        service.TrackScreenviews(screenName, className);
    }

    public override void Send(AnalyticsEvent analyticsEvent)
    {
        Log.Info($"[AnalyticsService::Send] {analyticsEvent.Name}{Describe(analyticsEvent)}");
        // The pairs are made lazily, as the service walks through them, so leave the event
        // unchanged once it is sent.
        service.LogEvent(analyticsEvent.Name, analyticsEvent.Values.Select(pair => KeyValuePair.Create(pair.Key, (object)pair.Value)));
    }

    /// <summary>
    /// A pack_name of "Beach" gives " [pack_name]=[Beach] ", and an event without values adds
    /// nothing.
    /// </summary>
    internal static string Describe(AnalyticsEvent analyticsEvent) => string.Concat(analyticsEvent.Values.Select(pair => $" [{pair.Key}]=[{pair.Value}] "));
}

/// <summary>Says what would be counted and sends nothing.</summary>
public class EditorAnalyticsService : AnalyticsService
{
    public override void LogScreenView(string screenName, string className) =>
        Log.Info($"[AnalyticsService::LogScreenView] Screen ({screenName}) Class ({className})");

    public override void Send(AnalyticsEvent analyticsEvent) =>
        Log.Info($"[AnalyticsService::Send] Custom Event Name ({analyticsEvent.Name}) Params ({HostedAnalyticsService.Describe(analyticsEvent)})");
}
