/*
 * Answers questions about alternate app icons on a device that has none, and shows the answers in
 * a text. Every member of the catalog ends in one helper that logs the refusal and returns an
 * empty text. The demo keeps the last answers in two fields and writes them out at each Update.
 */
namespace Quillamar.AppIcons.iOS
{
    /// <summary>Some telephones let an app change its own icon; a desktop does not.</summary>
    public static class AppIconCatalog
    {
        /// <summary>
        /// The helper returns an empty text, so this is false; each reading also writes a log line.
        /// </summary>
        public static bool SupportsAlternateIcons => Unsupported(nameof(SupportsAlternateIcons)) != "";
        public static string AlternateIconName => Unsupported(nameof(AlternateIconName));
        public static void SetAlternateIconName(string? iconName) => Unsupported(nameof(SetAlternateIconName));

        private static string Unsupported(string what)
        {
            Log.Info($"{what} is not supported on this device.");
            return "";
        }
    }
}

namespace Quillamar.AppIcons
{
    using iOS;

    /// <summary>Shows what the device can do with icons.</summary>
    public sealed class AlternateIconsDemo : Component
    {
        public Text statusText;

        /// <summary>
        /// These stand until somebody asks; the first then becomes "False" and the second empty.
        /// </summary>
        private string supportsAlternateIcons = "(Empty)", alternateIconName = "(Empty)";

        protected override void Update() => statusText.Content = $"supportsAlternateIcons = {supportsAlternateIcons}\nalternateIconName = {alternateIconName}";

        public void GetSupportsAlternateIcons() => supportsAlternateIcons = AppIconCatalog.SupportsAlternateIcons.ToString();
        public void GetAlternateIconName() => alternateIconName = AppIconCatalog.AlternateIconName;
        public void ChangeIcon(string iconName) => AppIconCatalog.SetAlternateIconName(iconName);
        public void ChangeIconToDefault() => AppIconCatalog.SetAlternateIconName(null);
    }
}
