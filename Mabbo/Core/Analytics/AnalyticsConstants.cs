/*
 * Holds the fixed words in which events, parameters and screens are reported, and two static
 * fields that carry where the child is from one report to the next. LogActivityEntered in
 * AnalyticsService writes both fields, and LogPackExited reads the scene. ReportingDataCollector
 * only passes on the CurrentActivity it finds, so the playset must be set there before a scene's
 * transition completes.
 */
namespace Mabbo.Analytics;

public static partial class AnalyticsConstants
{
    /// <summary>
    /// IsPlaceholder takes this word for a placeholder too, since it also compares with "activity_"
    /// put before "none".
    /// </summary>
    public const string NoActivity = "activity_none";

    /// <summary>The playset in play.</summary>
    public static string CurrentActivity = "";
    /// <summary>The scene of it that the child saw last.</summary>
    public static string CurrentScene = "";

    public static class EventNames
    {
        /// <summary>
        /// The values are sent, not the constants' names, and the two can differ:
        /// OnboardingVideoCompleted goes out as "onboarding_video_complete".
        /// </summary>
        public const string AgeGate = "age_gate", OnboardingVideoPlayed = "onboarding_video_played", OnboardingVideoCompleted = "onboarding_video_complete",
            AnnouncementSidePanelTap = "announcement_sidepanel_tap", CrossPromoDownloadTap = "cross_promo_download_tap", PackEntered = "pack_entered",
            PackExited = "pack_exited",
            ParentCenterSettingsToggle = "parent_center_settings_option_toggle", ParentCenterHelpTap = "parent_center_help_tap",
            UncaughtException = "uncaught_exception";
    }

    public static class ParameterNames
    {
        /// <summary>
        /// These become keys of a dictionary in AnalyticsEvent, so a key added twice to one event
        /// keeps only its last value.
        /// </summary>
        public const string VideoType = "video_type", VideoCompletion = "video_completion", VideoViewTime = "video_view_time",
            ContentAvailable = "content_available", ContentID = "content_id", ContentOwned = "content_owned",
            AgeGateResult = "age_gate_result", AgeGateLocation = "age_gate_location", AgeGateAttemptsToPass = "age_gate_attempts_to_pass",
            CrossPromoAppName = "cross_promo_app_name", PackName = "pack_name", ActivityName = "activity_name",
            SettingsToggleName = "settings_toggle_button_name", SettingsToggleValue = "settings_toggle_new_value", FaqItemName = "help_faq_item_name",
            Condition = "condition", StackTrace = "stack_trace";
    }

    /// <summary>
    /// Scenes of a playset are not listed, because LogActivityEntered builds their screen names
    /// itself from "activity_" and the title.
    /// </summary>
    public static class ScreenNames
    {
        public const string CrossPromo = "screen_cross_promo", HomeScreen = "screen_home_screen", LandingPage = "screen_landing_page",
            ParentCenterHome = "screen_parent_center_home", Impressum = "screen_impressum", Help = "screen_parent_center_help",
            Credits = "screen_parent_center_credits", Settings = "screen_parent_center_settings", AppOverview = "screen_parent_center_app_overview",
            PlaypackInfo = "screen_parent_center_playpack_info", Announcements = "screen_announcements";
    }

    /// <summary>
    /// Meant for the second argument of LogScreenView, where LogActivityEntered puts the pack's
    /// name instead.
    /// </summary>
    public static class ClassNames
    {
        public const string Onboarding = "Onboarding", LandingPage = "LandingPage", AnnouncementFeature = "AnnouncementFeature",
            LandingPageCrossPromo = "LandingPageCrossPromo", HomeScreenCrossPromo = "HomeScreenCrossPromo", HomeScreen = "HomeScreen",
            ParentCenter = "ParentCenter";
    }
}
