using System.Net;
using Quillamar.Collections;
using Quillamar.Configuration.Local;
using Quillamar.Core;

namespace Mabbo.Bench;

/// <summary>Plays the studio's server, so that the menu has news and other apps to show. Nothing leaves the machine.</summary>
internal sealed class StudioServer : HttpMessageHandler
{
    private const string documents = """
        { "announcements": [{ "id": "00000001000000000000000000000000", "related_content_id": "BoatTrip", "side_image": { "url": "a.png" } }],
          "version": "1", "products": [{ "name": "Another app", "playstore_bundle_id": "another.app" }] }
        """;

    /// <summary>From now on, and as long as the game runs, this server is the one that is configured.</summary>
    public static void Open()
    {
        Web.Way = new StudioServer();
        Diorama.Game.OnClosing += static () => Web.Way = null;
        ServiceContainer.AddService<IConfigurationService>(new Settings(ConfigurationService.Instance));
    }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken patience) =>
        Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK) { Content = new StringContent(documents) });

    private sealed class Settings(IConfigurationService usual) : IConfigurationService
    {
        public string BundleId => usual.BundleId;
        public string AppStore => usual.AppStore;
        public string Version => usual.Version;
        public string BuildNumber => usual.BuildNumber;
        public string DeploymentTarget => usual.DeploymentTarget;
        public IEnumerable<KeyValuePair<string, string?>> Items => usual.Items;

        public bool TryGetValue(string key, [System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out string value)
        {
            value = "https://studio.example";
            return key == "App.FeedsAddress" || usual.TryGetValue(key, out value);
        }
    }
}
