/*
 * Decides when the player is asked for a rating, and keeps that schedule in the stored settings so
 * that it outlives a restart. The component at the end registers the singleton as the service if
 * none is there yet, and passes requests on to it. A request that comes in time starts a routine,
 * and the schedule moves on at once; the routine shows the native dialog a step later. The
 * request's number leads back to its routine, so that it can be cancelled until then.
 */
using System.Globalization;
using Quillamar.InAppReview;

namespace Mabbo.InAppReview;

public interface IInAppReviewService
{
    /// <summary>The number of the request; 0 if it is too early to ask again.</summary>
    uint ShowInAppReview(Action? callback);
    void CancelInAppReview(uint id);
}

/// <summary>Asks for a rating three times, two days apart, and then not for a year.</summary>
public sealed class InAppReview : Singleton<InAppReview>, IInAppReviewService
{
    public const int NumViewsInARow = 3;

    private const int shortWaitDays = 2, longWaitDays = 365;

    public InAppReviewConfiguration Configuration = new();

    /// <summary>The time in UTC; tests may set the clock.</summary>
    public Func<DateTime> clock = () => DateTime.UtcNow;

    /// <summary>
    /// Holds the routines still waiting, by number; an entry goes when its routine ends or is
    /// cancelled.
    /// </summary>
    private readonly Dictionary<uint, Routine> inAppReviewRequests = [];
    private InAppReviewProperties properties;
    /// <summary>
    /// Starts at 1 because 0 means refused.
    /// </summary>
    private uint requestIdentifierCounter = 1;

    public static class PrefKeys
    {
        public const string NextView = "Common.Marketing.InAppReview.NextView", NumViews = "Common.Marketing.InAppReview.NumViews";
    }

    /// <summary>
    /// NumViews is the place within the current series and runs 0, 1, 2, then 0 again.
    /// </summary>
    private record struct InAppReviewProperties(DateTime NextViewTime, int NumViews);

    public bool CanShowInAppReview => properties.NextViewTime <= clock();

    protected override void OnInitialize()
    {
        Log.Info("[InAppReview::InitProperties]");
        var tomorrow = clock().AddDays(1);
        string next = StoredSettings.GetText(PrefKeys.NextView, Written(tomorrow));
        properties = new(TryParseDateTime(next) ?? tomorrow, StoredSettings.GetInt(PrefKeys.NumViews));
        // Saved at once, so that a first start fixes its date: otherwise every start would put it
        // off by another day.
        Store();
    }

    public uint ShowInAppReview(Action? callback)
    {
        if (!CanShowInAppReview)
        {
            string days = ((properties.NextViewTime - clock()).TotalHours / 24).ToString("N2", CultureInfo.InvariantCulture);
            Log.Info($"[InAppReview::ShowInAppReview] Cannot show In-App-Review. Must wait at least ({days}) day(s)");
            return 0;
        }
        uint id = requestIdentifierCounter++;
        inAppReviewRequests[id] = StartRoutine(TryShowInAppReview(id, callback));
        // From 0 stored views the requests give 1, 2 and 0, with waits of 2, 2 and 365 days.
        int views = (properties.NumViews + 1) % NumViewsInARow, wait = views == 0 ? longWaitDays : shortWaitDays;
        Log.Info($"[InAppReview::UpdateAndFlushProperties] Num Views = ({views})  Days until next view = ({wait})");
        // Counted from the request, not from the dialog: cancelling does not give the turn back.
        properties = new(clock().AddDays(wait), views);
        Store();
        return id;
    }

    public void CancelInAppReview(uint id)
    {
        Log.Info($"[InAppReview::CancelInAppReview] ID = ({id})");
        // An unknown number, 0 or one already finished, ends here without effect.
        if (!this.Exists() || !inAppReviewRequests.Remove(id, out var request)) return;
        request.Stop();
    }

    private IEnumerator TryShowInAppReview(uint id, Action? callback)
    {
        Log.Info($"[InAppReview::TryShowInAppReview] ID = ({id})");
        // Leaves time to cancel, and lets the caller enter the routine in the dictionary before
        // the last line here removes it.
        yield return Wait.NextStep;
        Log.Info("[InAppReview::ShowNativeInAppReview] Showing native InAppReview");
        InAppReviewFactory.Create(Configuration)?.ShowInAppReview();
        // Runs even if the factory returned null, so it does not prove that a dialog was seen;
        // after a cancel it does not run.
        callback?.Invoke();
        CancelInAppReview(id);
    }

    private void Store()
    {
        StoredSettings.SetText(PrefKeys.NextView, Written(properties.NextViewTime));
        StoredSettings.SetInt(PrefKeys.NumViews, properties.NumViews);
        StoredSettings.Save();
    }

    private static string Written(DateTime time) => time.ToFileTimeUtc().ToString(CultureInfo.InvariantCulture);

    private static DateTime? TryParseDateTime(string text)
    {
        if (!long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long fileTime))
        {
            Log.Info($"[InAppReview::TryParseDateTime] Could not parse a long from stored string ({text})");
            return null;
        }
        try
        {
            // A number can parse and still be out of range, such as -1; null then makes the caller
            // fall back to tomorrow.
            return DateTime.FromFileTimeUtc(fileTime);
        }
        catch (ArgumentOutOfRangeException mistake)
        {
            Log.Info($"[InAppReview::TryParseDateTime] Could not parse DateTime from stored string. Error ({mistake.Message})");
            return null;
        }
    }
}

/// <summary>Lets the menu ask for a rating whenever it is entered; the schedule decides whether it is time.</summary>
public sealed class InAppReviewController : Component
{
    public InAppReviewConfiguration configuration = new();

    private IInAppReviewService? service;
    private uint inAppReviewRequestID;

    protected override void Awake()
    {
        service = ServiceContainer.GetService<IInAppReviewService>();
        // A service already registered keeps its own configuration, and this component's is not
        // used.
        if (service != null) return;
        InAppReview.Instance.Configuration = configuration;
        ServiceContainer.AddService<IInAppReviewService>(service = InAppReview.Instance);
    }

    protected override void OnDestroy() => service?.CancelInAppReview(inAppReviewRequestID);

    public void ShowInAppReview()
    {
        if (service != null) inAppReviewRequestID = service.ShowInAppReview(null);
    }
}
