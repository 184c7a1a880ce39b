/*
 * Turns what happens in the app into named events whose parameters are all text. Most Log methods
 * build an AnalyticsEvent from the fixed words and pass it to the abstract Send, while entering an
 * activity is reported through LogScreenView; the derived class decides where either goes. Calls
 * are linked by the static CurrentActivity and CurrentScene: LogActivityEntered stores them and
 * LogPackExited reads the scene. The exit of a pack must therefore be logged before a scene of the
 * next one is entered, or it carries the wrong scene.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Quillamar.Analytics;
using static Mabbo.Analytics.AnalyticsConstants;

namespace Mabbo.Analytics;

/// <summary>
/// ReportingDataCollector asks the container for the AnalyticsService class, not for this
/// interface.
/// </summary>
public interface IVantroMabboAnalyticsService
{
    void LogScreenView(string screenName, string className);
    void LogPackEntered(string packName);
    void LogPackExited(string packName);
    void LogActivityEntered(string packName, string activityName);
    void LogAgeGate(string result, string location);
    void LogOnboardingVideoPlayed(string videoType);
    void LogOnboardingVideoCompleted(string videoType, string completionStatus, float viewed);
    void LogAnnouncementSidepanelTapped(bool contentAvailable, string contentId, bool contentOwned);
    void LogCrossPromoAppTapped(string appName);
    void LogSettingsToggle(string toggleName, string newValue);
    void LogFaqItemTapped(string itemName);
    void LogUncaughtException(string condition, string stackTrace);
}

/// <summary>The few things that are counted, each in its fixed words. Nothing of it says who plays.</summary>
public abstract partial class AnalyticsService : IVantroMabboAnalyticsService
{
    /// <summary>
    /// Applied by Cut, which only LogUncaughtException uses; the other values go out at full
    /// length.
    /// </summary>
    private const int MaxParameterLength = 100;
    /// <summary>
    /// Keep these in lower case: IsPlaceholder lowers the text before it compares, so an entry with
    /// a capital would never match.
    /// </summary>
    private static readonly string[] placeholders = ["undefined", "unknown", "none", "null", "na", "n/a"];

    public abstract void LogScreenView(string screenName, string className);
    public abstract void Send(AnalyticsEvent analyticsEvent);

    public virtual void LogPackEntered(string packName) => Send(new AnalyticsEvent(EventNames.PackEntered).Add(ParameterNames.PackName, packName));

    /// <summary>
    /// What goes out as the activity name is CurrentScene, not CurrentActivity, which holds the
    /// pack. The scene is read and not cleared.
    /// </summary>
    public virtual void LogPackExited(string packName) => Send(new AnalyticsEvent(EventNames.PackExited)
        .Add(ParameterNames.PackName, packName).Add(ParameterNames.ActivityName, IsPlaceholder(CurrentScene) ? NoActivity : CurrentScene));

    public virtual void LogActivityEntered(string packName, string activityName)
    {
        (CurrentActivity, CurrentScene) = (packName, activityName);
        // The title "Beach_House" is shown as screen "activity_Beach_House" with the pack as its
        // class. The "UNDEFINED" that ReportingDataCollector gives for a missing title is a
        // placeholder and becomes "activity_none".
        LogScreenView(IsPlaceholder(activityName) ? NoActivity : "activity_" + activityName, packName);
    }

    public virtual void LogAgeGate(string result, string location) =>
        Send(new AnalyticsEvent(EventNames.AgeGate).Add(ParameterNames.AgeGateResult, result).Add(ParameterNames.AgeGateLocation, location));

    public virtual void LogOnboardingVideoPlayed(string videoType) =>
        Send(new AnalyticsEvent(EventNames.OnboardingVideoPlayed).Add(ParameterNames.VideoType, videoType));

    /// <summary>
    /// The invariant culture keeps the decimal point whatever language the device speaks: 7.5 is
    /// sent as "7.50", never as "7,50".
    /// </summary>
    public virtual void LogOnboardingVideoCompleted(string videoType, string completionStatus, float viewed) =>
        Send(new AnalyticsEvent(EventNames.OnboardingVideoCompleted)
        .Add(ParameterNames.VideoType, videoType).Add(ParameterNames.VideoCompletion, completionStatus)
        .Add(ParameterNames.VideoViewTime, viewed.ToString("0.00", CultureInfo.InvariantCulture)));

    /// <summary>
    /// The two bools are sent as C# writes them, "True" or "False" with a capital.
    /// </summary>
    public virtual void LogAnnouncementSidepanelTapped(bool contentAvailable, string contentId, bool contentOwned) =>
        Send(new AnalyticsEvent(EventNames.AnnouncementSidePanelTap)
        .Add(ParameterNames.ContentAvailable, $"{contentAvailable}").Add(ParameterNames.ContentID, contentId)
        .Add(ParameterNames.ContentOwned, $"{contentOwned}"));

    public virtual void LogCrossPromoAppTapped(string appName) =>
        Send(new AnalyticsEvent(EventNames.CrossPromoDownloadTap).Add(ParameterNames.CrossPromoAppName, RemovePunctuationAndFormat(appName)));

    public virtual void LogSettingsToggle(string toggleName, string newValue) => Send(new AnalyticsEvent(EventNames.ParentCenterSettingsToggle)
        .Add(ParameterNames.SettingsToggleName, toggleName).Add(ParameterNames.SettingsToggleValue, newValue));

    public virtual void LogFaqItemTapped(string itemName) =>
        Send(new AnalyticsEvent(EventNames.ParentCenterHelpTap).Add(ParameterNames.FaqItemName, RemovePunctuationAndFormat(itemName)));

    public virtual void LogUncaughtException(string condition, string stackTrace) => Send(new AnalyticsEvent(EventNames.UncaughtException)
        .Add(ParameterNames.Condition, Cut(condition)).Add(ParameterNames.StackTrace, Cut(stackTrace)));

    /// <summary>" Hello, World! " becomes "hello_world".</summary>
    public static string RemovePunctuationAndFormat(string? input) => Punctuation().Replace((input ?? "").Trim().ToLowerInvariant(), "").Replace(' ', '_');

    /// <summary>
    /// Compares the whole text, trimmed and in lower case: " None " and "activity_null" are
    /// placeholders, "nonesuch" is not. The text must not be null.
    /// </summary>
    private static bool IsPlaceholder(string text)
    {
        string plain = text.Trim().ToLowerInvariant();
        return plain == "" || placeholders.Any(word => plain == word || plain == "activity_" + word);
    }

    /// <summary>
    /// The smaller of both lengths keeps the range inside the text, since a range past its end
    /// would throw.
    /// </summary>
    private static string Cut(string text) => text[..Math.Min(text.Length, MaxParameterLength)];

    /// <summary>
    /// Matches one character that is neither a word character nor white space, so accented letters,
    /// digits and underscores stay. The spaces around a removed sign stay as well: "Salt &amp;
    /// Pepper" ends as "salt__pepper".
    /// </summary>
    [GeneratedRegex(@"[^\w\s]")]
    private static partial Regex Punctuation();
}
