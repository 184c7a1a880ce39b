namespace Mabbo.Commercial;

/// <summary>The playsets by the numbers under which they are stored; their names are keys of texts and settings.</summary>
public enum IAPProductID
{
    Invalid = 0,
    GardenTreehouse = 6,
    BoatTrip = 7,
    BirthdayParty = 8,
    LetsGetReady = 9,
    ZindlesStagePlay = 10,
    FoodFun = 11,
    SnowDay = 12,
    CampingAdventure = 13,
    ShoppingTrip = 14,
    DayattheFair = 15,
    ZindleMeetsBabyMimbi = 16,
    GrandpaHobbinsGarden = 17,
    ZindlesHealthCheck = 19,
}

/// <summary>A playset as the menu knows it: which scene begins it, and what has to be fetched before.</summary>
public sealed partial class IAPProductData
{
    public IAPProductID iapProductId;
    public string sceneName = "";
    /// <summary>Names the content that the playset needs; null if nothing can be missing.</summary>
    public string? labelReference;
    public bool isRemoteContent;

    public IAPProductID IAPProductId => iapProductId;
    public string SceneName => sceneName;
    public string? LabelReference => labelReference;
    public bool IsRemoteContent => isRemoteContent;
}
