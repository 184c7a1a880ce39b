/*
 * Numbers the messages an app can show and turns each into the term of its text. GetLocalisedKey
 * joins a fixed prefix to the word its switch picks, so Yes gives "Messages/ms_yes". The terms
 * depend on the members, not on their numbers, which are written out and have gaps.
 */
namespace Quillamar.UI;

/// <summary>The messages that any app may have to show.</summary>
public enum DialogString
{
    /// <summary>
    /// Being zero, this is also what a field of this type holds until somebody sets it.
    /// </summary>
    InfoProcessing = 0,
    ErrorDownloading = 3,
    /// <summary>
    /// Has no arm of its own in the switch; the last one, which catches the rest, supplies its
    /// term.
    /// </summary>
    ErrorUnspecified = 4,
    ErrorNoInternetConnection = 5,
    ErrorNoWifi = 6,
    ErrorInsufficientDiskSpace_Download = 7,
    ErrorInsufficientDiskSpace_Save = 8,
    ErrorConnectionTimeout = 9,
    ErrorGenericDownload = 10,
    ErrorParentsOnly = 11,
    WifiWarning = 13,
    AreYouEnjoyingThisApp = 14,
    /// <summary>
    /// Its term is "arcade_download_confirmation", so terms can't be worked out from the names.
    /// </summary>
    RequestUserDownloadPermission = 15,
    WarningAppOutOfDate = 16,
    Yes = 17,
    No = 18,
    WritePermissionRequired = 19,
    PleaseEmailSupport = 20,
    SupportEmailAddress = 21,
}

/// <summary>
/// A new member needs its own arm: without one it gets the text for an unspecified error, with no
/// exception to show it. The same happens to a number without a name, such as 12.
/// </summary>
public static class DialogStringExtensions
{
    // Waits for its first user.
    /// <summary>The term under which its text is found in every language.</summary>
    public static string GetLocalisedKey(this DialogString type) => "Messages/ms_" + type switch
    {
        DialogString.InfoProcessing => "info_processing",
        DialogString.ErrorDownloading => "error_downloading",
        DialogString.ErrorNoInternetConnection => "error_no_internet_connection",
        DialogString.ErrorNoWifi => "error_no_wifi",
        DialogString.ErrorInsufficientDiskSpace_Download => "error_insufficient_disk_space_download",
        DialogString.ErrorInsufficientDiskSpace_Save => "error_insufficient_disk_space_save",
        DialogString.ErrorConnectionTimeout => "error_connection_timeout",
        DialogString.ErrorGenericDownload => "error_generic_download",
        DialogString.ErrorParentsOnly => "error_parents_only",
        DialogString.WifiWarning => "error_wifi_warning",
        DialogString.AreYouEnjoyingThisApp => "are_you_enjoying_this_app",
        DialogString.RequestUserDownloadPermission => "arcade_download_confirmation",
        DialogString.WarningAppOutOfDate => "warning_app_out_of_date",
        DialogString.Yes => "yes",
        DialogString.No => "no",
        DialogString.WritePermissionRequired => "write_permission_required",
        DialogString.PleaseEmailSupport => "please_email_support",
        DialogString.SupportEmailAddress => "support_email_address",
        _ => "error_unspecified",
    };
}
