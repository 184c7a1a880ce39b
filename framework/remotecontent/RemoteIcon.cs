using Quillamar.Caches;

namespace Quillamar.RemoteServicesToolkit;

/// <summary>A picture of the studio's server. What its checksum says is the same picture, wherever it lies.</summary>
public sealed class RemoteIcon(string? url, string? checksum) : IEquatable<RemoteIcon>
{
    public string Url { get; } = url ?? "";
    public string Checksum { get; } = checksum ?? "";

    public bool Equals(RemoteIcon? other) => other?.Checksum == Checksum;
    public override bool Equals(object? other) => Equals(other as RemoteIcon);
    public override int GetHashCode() => Checksum.GetHashCode();
}

public interface IRemoteIconSet
{
    RemoteIcon Icon { get; }
    RemoteIcon SmallIcon { get; }
}

/// <summary>The same picture in both sizes.</summary>
public sealed record SingleIconSet(RemoteIcon Icon) : IRemoteIconSet
{
    public RemoteIcon SmallIcon => Icon;
}

public static class IconTextureCaches
{
    /// <summary>Keeps pictures in a folder of the player's data, never more than so many.</summary>
    public static ICache<Picture, byte[], RemoteIcon> InFolder(string name, int maximum) =>
        BaseCaches.FileSystem<RemoteIcon>(UserData.At(name), icon => icon.Checksum).AddInMemoryEngineLayer(file => Picture.Of(file)!)
        .AddPruneOnWriteLayer(maximum);
}
