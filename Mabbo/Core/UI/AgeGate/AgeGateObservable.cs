/*
 * Turns the gate's text answer into an observable. WithAgeGate asks the registered service and
 * ends with a success value or a failure; ShowAgeGate subscribes to it and picks a callback by the
 * message of that failure. The message constants therefore link the two methods and must stay
 * different from one another.
 */
using Mabbo.Analytics;
using Quillamar.UI;
using R3;

namespace Quillamar.AgeGate;

/// <summary>Shows the gate for grown-ups and says how it went.</summary>
public static class AgeGateObservable
{
    private const string error = "Error", cancelled = "Cancelled", invalid = "Invalid AgeGate";

    /// <summary>Publishes success and completes, or ends with the reason.</summary>
    public static Observable<AgeGateResult> WithAgeGate(AnalyticsConstants.LocationNames location)
    {
        // Keeps the result for a late subscriber: without a service, or with a gate already open,
        // the outcome is complete before it is returned.
        var outcome = new ReplaySubject<AgeGateResult>(1);
        if (ServiceContainer.GetService<IAgeGateService>() is not { } gate)
        {
            Log.Error("[AgeGateObservable] No gate for grown-ups is registered");
            outcome.OnCompleted(Result.Failure(new InvalidOperationException(invalid)));
            return outcome;
        }
        // Whoever asks while another gate is open is not left waiting.
        if (!gate.ShowAgeGate(Answer)) outcome.OnCompleted(Result.Failure(new OperationCanceledException(cancelled)));
        return outcome;

        void Answer(string result)
        {
            if (string.Equals(result, "success", StringComparison.OrdinalIgnoreCase))
            {
                outcome.OnNext(AgeGateResult.Success);
                outcome.OnCompleted();
            }
            else
            {
                // Any answer other than success or cancel counts as an error.
                bool isCancelled = string.Equals(result, "cancel", StringComparison.OrdinalIgnoreCase);
                outcome.OnCompleted(Result.Failure(isCancelled ? new OperationCanceledException(cancelled) : new InvalidOperationException(error)));
            }
            // Noted after the subscribers have heard the outcome. A request that the gate refused
            // never gets here.
            Log.Note("gate", $"{result} at {location}");
            ServiceContainer.GetService<AnalyticsService>()?.LogAgeGate(result, location.ToString());
        }
    }

    public static void ShowAgeGate(AnalyticsConstants.LocationNames location, Action? onSuccess, Action? onError = null, Action? onCancel = null) =>
        WithAgeGate(location).Subscribe(
            _ => onSuccess?.Invoke(),
            end =>
            {
                // A gate that was busy also ends as cancelled and calls onCancel. A missing
                // service matches neither message, so no callback runs and no dialog appears.
                if (end.Exception?.Message == cancelled) onCancel?.Invoke();
                else if (end.Exception?.Message == error)
                {
                    onError?.Invoke();
                    ServiceContainer.GetService<IDialogService>()?.ShowError(ScriptLocalization.ParentGate.pg_fail, "", null);
                }
            });
}
