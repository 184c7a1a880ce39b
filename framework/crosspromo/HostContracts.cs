using Quillamar.Crosspromo;
using Quillamar.RemoteServicesToolkit;

namespace Quillamar.CrossPromoUI;

public interface IHostAppServices
{
    /// <summary>Hears true when a grown-up has passed the gate, false when somebody failed.</summary>
    void ShowAgeGate(Action<bool> callback);
}

public interface ILocalizationService
{
    enum LocalizationKey { MoreFrom, Sale, Preorder }

    string GetLocalizedProductName(IProduct product);
    string GetLocalizedText(LocalizationKey key);
}

/// <summary>For apps with one language.</summary>
public sealed class NullLocalizationService : ILocalizationService
{
    public string GetLocalizedProductName(IProduct product) => product.Name;

    public string GetLocalizedText(ILocalizationService.LocalizationKey key) => key switch
    {
        ILocalizationService.LocalizationKey.MoreFrom => "More From",
        ILocalizationService.LocalizationKey.Sale => "SALE!",
        ILocalizationService.LocalizationKey.Preorder => "PRE-ORDER",
        _ => "",
    };
}

/// <summary>Shows one app in the panel.</summary>
public interface ICrosspromoProductView
{
    void Init(IProduct product, IIconTextureDownloadService<IProduct> iconTextureDownloadService);
}
