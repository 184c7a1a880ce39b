using Quillamar.RemoteServicesToolkit;

namespace Quillamar.Crosspromo;

/// <summary>Another app of the studio.</summary>
public interface IProduct : IRemoteIconSet
{
    string Name { get; }
    string BundleId { get; }
    bool InPreorder { get; }
    bool HasPromotionalOffer { get; }
    string Url { get; }

    /// <summary>Where it is shown while there is an offer.</summary>
    string PromotionalUrl { get; }
}

/// <param name="Priority">Lower ones come first.</param>
public sealed record Product(string Name, string BundleId, bool InPreorder, bool HasPromotionalOffer, string Url, string PromotionalUrl, RemoteIcon Icon,
    RemoteIcon SmallIcon, int Priority) : IProduct;

/// <param name="CtaCampaign">The apps for the small badge, where others are wanted there.</param>
public sealed record Campaign(int Id, IReadOnlyList<IProduct> Products, Campaign? CtaCampaign = null);
