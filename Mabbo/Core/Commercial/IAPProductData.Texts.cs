namespace Mabbo.Commercial;

// What the menu shows and tells of a playset, in the language of the moment.
public sealed partial class IAPProductData
{
    public const string ActivityDescriptionsPath = "UI/ActivityDescriptions/";
    public const string MainMenuIconPath = "menu/";

    public string DescriptionPrefab => ActivityDescriptionsPath + iapProductId;
    public string ImagePath => $"{MainMenuIconPath}{iapProductId}.webp";

    public string Title => Text("activity_title");
    public string PlayTip => Text("activity_playtip");
    public string NumScenesString => Text("num_scenes") is { Length: > 0 } number ? number : "1";
    public string NumPacksString => Text("num_packs") is { Length: > 0 } number ? number : "1";
    public string ShortDescriptionString => Text("activity_1-liner");

    /// <summary>Its little set in the frame.</summary>
    public Picture Sprite => Picture.Load(ImagePath);

    /// <summary>The figures and things that lean out of the frame.</summary>
    public Picture Heroes => Picture.Load($"{MainMenuIconPath}{iapProductId}-heroes.webp");

    /// <summary>Whether its first scene has been built yet.</summary>
    public bool CanBePlayed => isRemoteContent || Scene.Has(sceneName);

    private string Text(string term) => Terms.Get($"{iapProductId}/{term}") ?? "";
}
