/*
 * Describes a store through the app's bundle id, a name that goes into the campaign address, and
 * two functions that find a product's id and its store page. The static properties make a new
 * instance at each access, with the bundle id read from the configuration, except for Unknown,
 * which leaves all of it blank. SerializedProduct asks the instance while it converts products,
 * and CrossPromoBuilder has it build the address of the campaign.
 */
using Quillamar.Configuration.Local;
using Quillamar.Crosspromo.Serialization;
using Quillamar.RemoteServicesToolkit;

namespace Quillamar.Crosspromo;

public interface ICrosspromoPlatform
{
    /// <summary>The running app.</summary>
    string BundleId { get; }

    string BuildCampaignUrl(string baseUrl, string bundleId);
    string GetCorrectBundleId(SerializedProduct product);
    string GetStoreUrl(SerializedProduct product);
}

/// <summary>A store: under which names it knows apps, and where it shows them.</summary>
public sealed class CrosspromoPlatform(string bundleId, string campaignFlavor, Func<SerializedProduct, string?> idOf, Func<SerializedProduct, string> pageOf)
    : ICrosspromoPlatform
{
    private static string App => ConfigurationService.Instance.BundleId;

    public static CrosspromoPlatform Playstore => new(App, "playstore", product => product.PlaystoreBundleId,
        product => "https://play.google.com/store/apps/details?id=" + Plain(product.PlaystoreBundleId));

    /// <summary>
    /// This store needs two ids: the bundle id to recognise an app, the app id for its page.
    /// </summary>
    public static CrosspromoPlatform Appstore => new(App, "appstore", product => product.AppstoreBundleId,
        product => $"https://apps.apple.com/app/id{Plain(product.AppstoreAppId)}?mt=8");

    public static CrosspromoPlatform Amazonstore => new(App, "amazonstore", product => product.AmazonstoreBundleId,
        product => "https://www.amazon.com/gp/mas/dl/android?p=" + Plain(product.AmazonstoreBundleId));

    public static CrosspromoPlatform Unknown => new("", "", _ => "", _ => "");

    public string BundleId => bundleId;

    /// <summary>
    /// The parameter hides the constructor's bundleId, so the caller decides whose campaign is
    /// meant.
    /// </summary>
    public string BuildCampaignUrl(string baseUrl, string bundleId) =>
        RemoteDocument.AddressOf($"{baseUrl}/media/campaigns/{campaignFlavor}", bundleId, digits: 5);
    /// <summary>
    /// A product without an id for this store gets "" and is not dropped for that; Listed leaves
    /// out only the app's own id.
    /// </summary>
    public string GetCorrectBundleId(SerializedProduct product) => idOf(product) ?? "";
    public string GetStoreUrl(SerializedProduct product) => pageOf(product);

    public override string ToString() => $"[CrosspromoPlatform:{campaignFlavor} - {bundleId}]";

    /// <summary>
    /// Escaping keeps characters such as &amp; or ? in an id from changing the rest of the address.
    /// </summary>
    private static string Plain(string? id) => Uri.EscapeDataString(id ?? "");
}
