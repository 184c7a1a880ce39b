/*
 * Holds the shape of a campaign's JSON and turns it into the Campaign that the views work with.
 * ToCampaign checks the version first, then sends the product list, and that of the badge campaign
 * if there is one, through SerializedProduct.Listed. There the active entries become Products with
 * the help of the platform, which picks the bundle id and the store address. A missing product
 * list counts as empty, but a missing version is an error.
 */
using System.Globalization;
using Quillamar.RemoteServicesToolkit;

namespace Quillamar.Crosspromo.Serialization;

// A campaign as it is written. Anything may be missing.

public sealed record SerializedCampaign(string? Version, SerializedProduct[]? Products, SerializedCtaCampaign? CtaCampaign, int CampaignId = -1)
{
    private const int supportedVersion = 1;

    /// <summary>Fails for documents of another kind than those that are known here.</summary>
    public Campaign ToCampaign(ICrosspromoPlatform platform)
    {
        // Only what stands before the first dot counts, so "1.0" and "1.7" both give 1. A missing
        // version or one that is no number throws FormatException, one too large for an int
        // OverflowException; CrosspromoService catches both.
        int version = int.Parse((Version ?? "").Split('.')[0], NumberStyles.Integer, CultureInfo.InvariantCulture);
        if (version != supportedVersion)
            throw new FormatException($"Campaign version not supported, campaign version {version} != supported version {supportedVersion}");
        return new(CampaignId, SerializedProduct.Listed(Products, platform), CtaCampaign is { } badge
            ? new(badge.CampaignId, SerializedProduct.Listed(badge.Products, platform)) : null);
    }
}

public sealed record SerializedCtaCampaign(SerializedProduct[]? Products, int CampaignId = -1);

public sealed record SerializedIcon(string? Url, string? Checksum);

/// <summary>
/// Lower Priority comes first and equal ones keep the order of the document, so an entry left at -1
/// stands before one with 0.
/// </summary>
public sealed record SerializedProduct(
    string? Name, string? PlaystoreBundleId, string? AppstoreAppId, string? AppstoreBundleId, string? AmazonstoreBundleId, SerializedIcon? Icon,
    SerializedIcon? SmallIcon,
    bool InPreorder, bool HasPromotionalOffer, string? CustomUrl, string? PromotionalUrl, int Priority = -1, bool IsActive = true)
{
    public Product ToProduct(ICrosspromoPlatform platform)
    {
        // The address chosen here also stands in for a missing PromotionalUrl, so a custom one
        // serves both.
        string url = string.IsNullOrEmpty(CustomUrl) ? platform.GetStoreUrl(this) : CustomUrl;
        return new(Name ?? "", platform.GetCorrectBundleId(this), InPreorder, HasPromotionalOffer, url, string.IsNullOrEmpty(PromotionalUrl) ? url
            : PromotionalUrl,
            new(Icon?.Url, Icon?.Checksum), new(SmallIcon?.Url, SmallIcon?.Checksum), Priority);
    }

    /// <summary>In order, without the app itself.</summary>
    internal static List<IProduct> Listed(SerializedProduct[]? products, ICrosspromoPlatform platform) =>
        [.. (products ?? []).Where(one => one is { IsActive: true }).Select(one => one.ToProduct(platform)).Where(one => one.BundleId != platform.BundleId)
            .OrderBy(one => one.Priority)];
}
