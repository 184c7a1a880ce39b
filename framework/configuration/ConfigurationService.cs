/*
 * Gives access to the configuration that ships with the app, by named properties or by key.
 * OnInitialize replaces the empty store with the loaded one, then registers the console command
 * "about" and runs it once. All properties read the store anew at each call, so they show the
 * loaded values from then on.
 */
using System.Globalization;
using System.Reflection;
using Quillamar.Collections;
using Quillamar.UI;

namespace Quillamar.Configuration.Local;

public interface IConfigurationService : IReadOnlyDataStore
{
    string BundleId { get; }
    string AppStore { get; }
    string Version { get; }
    string BuildNumber { get; }
    string DeploymentTarget { get; }
}

/// <summary>Knows what was settled when the app was built.</summary>
public sealed class ConfigurationService : Singleton<ConfigurationService>, IConfigurationService
{
    /// <summary>
    /// Empty rather than null, so that the properties give their fallbacks before OnInitialize has
    /// run.
    /// </summary>
    private IDataStore store = new DataStore();

    public string BundleId => store["App.BundleId"] ?? "";
    public string AppStore => store["App.AppStore"] ?? "";
    public string Version => store["App.Version"] ?? "";
    public string BuildNumber => store["App.BuildNumber"] ?? "";
    /// <summary>
    /// An empty entry counts as missing here, so both cases give "staging".
    /// </summary>
    public string DeploymentTarget => store["App.Deployment"] is { Length: > 0 } target ? target : "staging";

    public IEnumerable<KeyValuePair<string, string?>> Items => store.Items;
    public bool TryGetValue(string key, [MaybeNullWhen(false)] out string value) => store.TryGetValue(key, out value);

    protected override void OnInitialize()
    {
        store = ConfigurationSerializer.LoadFromResources(ConfigurationSerializer.DefaultReadPath);
        ConsoleView.RegisterCommand("about", _ => Log.Info(About()));
        // Comes after loading and registering, because About lists what is in the store at that
        // moment.
        ConsoleView.ExecuteCommand("about", []);
        base.OnInitialize();
    }

    private string About() => string.Join(Environment.NewLine,
    [
        $" *** {Game.Current.Options.AppName} - {DateTime.Now.ToString("G", CultureInfo.InvariantCulture)} *** ",
        " --- Engine --- ",
        $" - BundleId: {BundleId}",
        $" - Version: {Assembly.GetEntryAssembly()?.GetName().Version}",
        $" - PersistentDataPath: {UserData.Folder}",
        $" - StreamingAssetsPath: {AppContext.BaseDirectory}",
        " --- App Configuration --- ",
        .. store.Items.Select(item => $"{item.Key}: {item.Value}"),
        "",
    ]);
}
