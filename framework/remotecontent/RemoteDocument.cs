using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Quillamar.Announcements.Serialization;
using Quillamar.Crosspromo.Serialization;

namespace Quillamar.RemoteServicesToolkit;

/// <summary>The documents of the studio's server: JSON with small letters and underscores, in folders named by an app's fingerprint.</summary>
public static partial class RemoteDocument
{
    [JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.SnakeCaseLower)]
    [JsonSerializable(typeof(SerializedFeed)), JsonSerializable(typeof(SerializedCampaign))]
    private sealed partial class DocumentForm : JsonSerializerContext;

    /// <summary>Throws a <see cref="JsonException"/> if it is none.</summary>
    public static T Read<T>(string text) where T : class =>
        (T?)JsonSerializer.Deserialize(text, typeof(T), DocumentForm.Default) ?? throw new JsonException("The document is empty");

    /// <param name="digits">How many of its first digits name the folder.</param>
    public static string AddressOf(string folder, string appId, int digits)
    {
        string fingerprint = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(appId)));
        return $"{folder}/{fingerprint[..digits]}/{fingerprint}.json";
    }

    /// <summary>Whether there is an address at all, and a way to it.</summary>
    public static bool IsReachable(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && Network.Reaches(uri.Host);
}
