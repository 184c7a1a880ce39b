using Quillamar.Crosspromo;
using Quillamar.RemoteServicesToolkit;

namespace Quillamar.CrossPromoUI;

/// <summary>Built by whichever view comes first, for all in this run: so a campaign is fetched once.</summary>
internal static class SharedServices
{
    private static (ICrosspromoService Campaigns, IIconTextureDownloadService<IProduct> Icons)? services;

    public static (ICrosspromoService Campaigns, IIconTextureDownloadService<IProduct> Icons) Of(CrossPromoBuilder builder)
    {
        builder.Init();
        if (services is { } built) return built;
        Game.OnClosing += static () => services = null;
        services = (builder.BuildCrossPromoService(), builder.BuildIconDownloadService());
        return services.Value;
    }
}
