namespace Quillamar.StreamingAssets;

/// <summary>A file that comes with the game, by its path below the game's data.</summary>
public sealed record StreamingAssetReference(string RelativePath = "")
{
    public string File => GameData.At(RelativePath);
}
