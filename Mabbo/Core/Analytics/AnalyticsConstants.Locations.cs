/*
 * Lists the places for which an age gate can be reported; LogAgeGate takes its location as text,
 * and ToString gives a member's name exactly as spelt here.
 */
namespace Mabbo.Analytics;

public static partial class AnalyticsConstants
{
    /// <summary>Where a gate for grown-ups was shown.</summary>
    public enum LocationNames
    {
        landing_page_to_parent_center,
        AnnouncementFeature,
        landing_page_to_announcement_feature,
        cross_promo_to_app_store,
        Onboarding,
        homescreen_to_parent_center,
        homescreen_to_privacy_policy,
        landing_page_to_privacy_policy,
        HomeScreen,
        LandingPage,
        ParentCenter,
    }
}
