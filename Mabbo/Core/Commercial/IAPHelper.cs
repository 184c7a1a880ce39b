using Quillamar.Configuration.Local;

namespace Mabbo.Commercial;

/// <summary>Remembers which playsets have something new that the child has not seen in this version of the app.</summary>
public static class IAPHelper
{
    public static readonly IReadOnlyList<IAPProductID> UPDATED_PRODUCT_IDS = [IAPProductID.ZindlesStagePlay, IAPProductID.GardenTreehouse];

    public static string appVersion = "";

    public static void Initialize() => appVersion = ConfigurationService.Instance.Version;

    public static bool HasPlayedUpdatedContent(IAPProductID id) => !UPDATED_PRODUCT_IDS.Contains(id) || StoredSettings.GetInt(KeyOf(id)) == 1;

    public static void MarkUpdatedContentPlayed(IAPProductID id)
    {
        if (!UPDATED_PRODUCT_IDS.Contains(id)) return;
        StoredSettings.SetInt(KeyOf(id), 1);
        StoredSettings.Save();
    }

    private static string KeyOf(IAPProductID id) => $"{id}_{appVersion}";
}
