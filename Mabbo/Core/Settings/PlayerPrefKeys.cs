/*
 * Names the stored values and marks each with a type. MabboSettingsService uses its keys both to
 * find the default in its table and to read and write the store, so changing a key's text loses
 * sight of what is already saved. A new setting also needs a default in that table, or GetSetting
 * logs an error and returns -1.
 */
using Quillamar;

/// <summary>The keys under which the game stores what it wants to remember.</summary>
[PlayerPrefKeysSource]
public static class PlayerPrefKeys
{
    [PlayerPrefKey(PlayerPrefKeyType.Boolean, false)] public const string InAppReviewShownAtLeastOncePrefString = "quillamar.in_app_review.shown_at_least_once";
    [PlayerPrefKey(PlayerPrefKeyType.Single, false)] public const string SecondsInAppPrefString = "quillamar.metrics.seconds_in_app";
    [PlayerPrefKey(PlayerPrefKeyType.Single,
        false)] public const string SecondsInAppSinceLastRateRequestPrefString = "quillamar.metrics.seconds_in_app_since_last_rate_request";
    [PlayerPrefKey(PlayerPrefKeyType.Int32, false)] public const string SessionCountPrefString = "quillamar.metrics.session_count";
    [PlayerPrefKey(PlayerPrefKeyType.Boolean, false)] public const string BackgroundMusic = "mabbo.settings.background.music";
    [PlayerPrefKey(PlayerPrefKeyType.Boolean, false)] public const string ShouldUseEnglishVo = "mabbo.settings.english.vo";
    [PlayerPrefKey(PlayerPrefKeyType.Boolean, false)] public const string ShouldShowComingSoon = "mabbo.settings.comingsoon.mainmenu";
    [PlayerPrefKey(PlayerPrefKeyType.Boolean, false)] public const string ShouldShowCrossPromo = "mabbo.settings.crosspromo.mainmenu";
    [PlayerPrefKey(PlayerPrefKeyType.Boolean, false)] public const string BedtimeMode = "mabbo.settings.bedtime.mode";
    /// <summary>
    /// Text, since the service writes the TimeSpan in its constant format: seven in the evening
    /// becomes "19:00:00".
    /// </summary>
    [PlayerPrefKey(PlayerPrefKeyType.String, false)] public const string BedtimeModeStart = "mabbo.settings.bedtime.mode.start";
    [PlayerPrefKey(PlayerPrefKeyType.String, false)] public const string BedtimeModeEnd = "mabbo.settings.bedtime.mode.end";
    /// <summary>
    /// With nothing stored, the service reads this as true from December to February and false from
    /// March to November.
    /// </summary>
    [PlayerPrefKey(PlayerPrefKeyType.Boolean, false)] public const string ShouldShowSeasonalMainMenu = "mabbo.settings.seasonal.mainmenu";
    [PlayerPrefKey(PlayerPrefKeyType.Int32, false)] public const string JigsawPuzzleDifficulty = "mabbo.jigsaw.puzzle.difficulty";
}
