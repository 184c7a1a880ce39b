using Mabbo.Analytics;
using Mabbo.UI;
using Quillamar.AgeGate;
using Quillamar.Crosspromo;
using Quillamar.CrossPromoUI;

namespace Mabbo.CrossPromo;

public sealed class HostService : IHostAppServices
{
    public void ShowAgeGate(Action<bool> callback) =>
        AgeGateObservable.ShowAgeGate(AnalyticsConstants.LocationNames.cross_promo_to_app_store, () => callback(true), () => callback(false));
}

public sealed class StandardLocalizationService : ILocalizationService
{
    /// <summary>An app whose title has been translated is found by the last word of its identifier; others are called as the campaign calls them.</summary>
    public string GetLocalizedProductName(IProduct product)
    {
        string term = $"CrossPromo/{product.BundleId.Split('.')[^1].ToLowerInvariant()}_title";
        return Terms.Table(Terms.ENGLISH).ContainsKey(term) ? Terms.Get(term) : product.Name;
    }

    public string GetLocalizedText(ILocalizationService.LocalizationKey key) => key switch
    {
        ILocalizationService.LocalizationKey.MoreFrom => ScriptLocalization.CrossPromo.more_from,
        ILocalizationService.LocalizationKey.Sale => ScriptLocalization.CrossPromo.sale_label,
        ILocalizationService.LocalizationKey.Preorder => ScriptLocalization.CrossPromo.preregister_label,
        _ => "",
    };
}

/// <summary>One of the studio's other apps on its tile.</summary>
public sealed class QVZCrossPromoProductView : CrosspromoProductView
{
    protected override void Open(IProduct shown)
    {
        ServiceContainer.GetService<AnalyticsService>()?.LogCrossPromoAppTapped(shown.Name);
        base.Open(shown);
    }
}
