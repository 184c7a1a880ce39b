/*
 * Tests remote configuration, links into an app store, bug report uploads and archives. While a
 * test runs, the static Web.Way holds the FakeServer, which notes requests in Heard and replies
 * through Answer; Dispose clears it so that it does not leak into other tests. Answers come by way
 * of workers and game frames, so tests start something and let Until step the game until the
 * result shows. Services that the code under test looks up are put into ServiceContainer first.
 */
using System.IO.Compression;
using System.Net;
using Diorama;
using Quillamar.AgeGate;
using Quillamar.AppStore;
using Quillamar.Archiver;
using Quillamar.Configuration.Remote;
using Quillamar.Core;
using Quillamar.Linking;
using Quillamar.Logs;
using R3;

namespace Mabbo.Tests;

/// <summary>What leads out of the machine, with somebody who plays the server.</summary>
public sealed class WebTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly FakeServer server = new();

    public WebTests() => Web.Way = server;

    public void Dispose()
    {
        Web.Way = null;
        game.Dispose();
    }

    /// <summary>
    /// The argument is inserted as raw markup, so callers must pass well-formed ConfigVar elements.
    /// </summary>
    private static string Values(string values) => $"<AppRemoteConfig><ConfigVars>{values}</ConfigVars></AppRemoteConfig>";

    /// <summary>Workers need time of this world, pauses that of the game.</summary>
    private void Until(Func<bool> condition)
    {
        // Sleeping 1 ms in every fourth of 20,000 frames gives workers at least five seconds of
        // real time before the test fails. The condition is evaluated once more after the loop, so
        // it must stay true once met.
        for (int i = 0; i < 20_000 && !condition(); i++)
        {
            game.Run(steps: 1);
            if (i % 4 == 0) Thread.Sleep(1);
        }
        Assert.True(condition());
    }

    private static IRemoteConfig Ask() => RemoteConfigFactory.Create("production", "https://example.org/store/");

    [Fact]
    public void Without_an_address_nobody_is_asked()
    {
        var config = RemoteConfigFactory.Create("production");
        // Three seconds of game time in which a request could have shown itself.
        game.Run(seconds: 3);
        Assert.Empty(server.Heard);
        Assert.Equal("Remote config not ready.", config.ToString());
    }

    [Fact]
    public void Values_have_the_type_that_they_look_like()
    {
        var values = RemoteConfigDocument.Read(Values("<ConfigVar Name='a' Value='TRUE'/><ConfigVar Name='b' Value='42'/><ConfigVar Name='c' Value='1e3'/><ConfigVar Name='d' Value='5.1.0'/><ConfigVar Name='e' Value='12:30;24:01:15'/><ConfigVar Name='f' Value=''/><ConfigVar Name='' Value='1'/>"))!;
        // Seven elements give six values, because the one without a name is dropped. "TRUE" is
        // read regardless of case, "1e3" becomes a float, "5.1.0" fits no number and stays text,
        // and "12:30;24:01:15" is a time followed by year, month and day.
        Assert.Equal<object>([true, 42, 1000f, "5.1.0", new DateTime(2024, 1, 15, 12, 30, 0), ""], values.Values);
        game.ExpectsErrors = true;
        // A repeated name spoils the whole document: the result is null, not the first or last
        // value.
        Assert.Null(RemoteConfigDocument.Read(Values("<ConfigVar Name='a' Value='1'/><ConfigVar Name='a' Value='2'/>")));
    }

    [Fact]
    public void A_document_is_fetched_when_it_has_changed_and_an_empty_copy_is_none()
    {
        // The stored tag equals the one the server will send, so going by the tag alone would skip
        // the download and leave the empty copy in use.
        File.WriteAllText(UserData.At(S3RemoteConfig.remoteConfigFileName), "");
        StoredSettings.SetText(S3RemoteConfig.remoteConfigETagKey, "\"1\"");
        int failures = 1;
        // With failures at 1 the first request gets a 502 and later ones succeed. That makes a
        // failed HEAD, a repeated HEAD and then the GET, as asserted below.
        server.Answer = request => failures-- > 0 ? new(HttpStatusCode.BadGateway)
            : FakeServer.Document(request.Method == HttpMethod.Head ? "" : Values("<ConfigVar Name='size' Value='5'/>"), "1");
        var config = Ask();
        int updates = 0;
        config.RemoteConfigUpdatedEvent += _ => updates++;
        Until(() => updates > 0);
        Assert.True(config.TryGetValue("size", out int size) && size == 5);
        // The type must match: an int is not handed out as a float.
        Assert.False(config.TryGetValue("size", out float _));
        // The copy on disk may be written later than the event is raised, so it is waited for
        // separately.
        Until(() => File.ReadAllText(UserData.At(S3RemoteConfig.remoteConfigFileName)).Contains("size"));
        Assert.Equal(["HEAD", "HEAD", "GET"], server.Heard.Select(line => line.Split(' ')[0]));
        Assert.EndsWith(".production.remoteconfig/app.remoteconfig.xml", server.Heard[0]);
    }

    [Fact]
    public void A_developer_sees_the_values_that_he_writes_into_the_copy()
    {
        game.ExpectsErrors = true;
        string copy = UserData.At(S3RemoteConfig.remoteConfigFileName);
        File.WriteAllText(copy, S3RemoteConfigEditor.sampleRemoteConfig);
        // Sets the copy's time a minute back, so that the rewrite below has a clearly later one.
        File.SetLastWriteTimeUtc(copy, DateTime.UtcNow.AddMinutes(-1));
        // The server refuses throughout, so the values can come from nowhere but the copy.
        server.Answer = _ => new(HttpStatusCode.BadGateway);
        var config = Scene.Permanent.Create<S3RemoteConfigEditor>("config", before: one => one.Storage = "https://example.org/store/");
        string? value = null;
        Until(() => config.TryGetValue("SampleVar", out value));
        game.Run(seconds: 3);
        File.WriteAllText(copy, S3RemoteConfigEditor.sampleRemoteConfig.Replace("SampleValue", "Another"));
        Until(() => config.TryGetValue("SampleVar", out value) && value == "Another");
    }

    private sealed class Gate : IAgeGateService
    {
        public string Result = "";
        public GateProperties Properties { get; set; }
        public void BackButton() { }

        /// <summary>
        /// Calls back before it returns, so the answer is known within Execute and the test needs
        /// no frames.
        /// </summary>
        public bool ShowAgeGate(OnAgeGateClosed closed)
        {
            closed(Result);
            return true;
        }
    }

    private sealed class Store : IAppStoreHandler
    {
        /// <summary>
        /// Null means that the store was not opened, while an empty string means that it was opened
        /// without a product.
        /// </summary>
        public string? Opened;
        public void OnOpenAppInStore(string appId, bool forceOverrideController) => Opened = appId;
        public void OnOpenAppInStore(iOSProductData data, bool forceOverrideController) { }
        public bool IsIOSOnMac() => false;
    }

    /// <summary>
    /// The gate's answer is compared regardless of case. The product is the first segment after the
    /// command, so "/more" and the query are left out. An unknown command or an empty link opens
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData("mabbo://showproduct/puddles?campaign=x&source=y&odd", "Success", "puddles")]
    [InlineData("mabbo://showproduct/puddles/more", "success", "puddles")]
    [InlineData("mabbo://showproduct", "success", "")]
    [InlineData("mabbo://showproduct/puddles", "cancel", null)]
    [InlineData("mabbo://startprogram/calc", "success", null)]
    [InlineData("", "success", null)]
    public void A_link_leads_out_only_through_the_gate(string link, string gate, string? opened)
    {
        var store = new Store();
        ServiceContainer.AddService<IAgeGateService>(new Gate { Result = gate });
        ServiceContainer.AddService<IAppStoreHandler>(store);
        game.ExpectsErrors = true;
        DeepLinkSystem.Instance.Parse(link).Execute();
        Assert.Equal(opened, store.Opened);
    }

    [Fact]
    public void A_report_arrives_whole_and_every_upload_is_answered()
    {
        string? sent = null;
        server.Answer = request =>
        {
            // The configuration is fetched from the same server, so what is not a POST gets the
            // document.
            if (request.Method != HttpMethod.Post)
                return FakeServer.Document(request.Method == HttpMethod.Head ? "" : Values("<ConfigVar Name='other' Value='1'/>"), "1");
            // Single also asserts that the form has exactly one part, the log packed with gzip.
            var form = (MultipartFormDataContent)request.Content!;
            using var log = new StreamReader(new GZipStream(form.Single().ReadAsStream(), CompressionMode.Decompress));
            sent = log.ReadToEnd();
            return new(HttpStatusCode.OK);
        };
        SupportIdentifierService.SetUUID("somebody");
        ServiceContainer.AddService(Ask());
        var service = FileSystemService.Instance;
        Until(() => service.IsEnabled);
        var answers = new List<string>();
        // A success adds two answers, "sent" and then "done", whereas a failure adds just its
        // message.
        void Upload() => service.UploadBugReport().Subscribe(sent => answers.Add("sent"), end => answers.Add(end.Exception?.Message ?? "done"));

        // No address is set yet, so this one fails with "Invalid URL".
        Upload();
        service.baseUri = "reports.example.org";
        Log.Info($"the last words, in {UserData.At("Log.txt")}");
        Upload();
        Upload();
        // One answer from the first upload, one from the third, which is turned away while the
        // second is under way, and two from the second make four.
        Until(() => answers.Count == 4);
        Assert.Equal(["Invalid URL", "Upload in progress", "sent", "done"], answers);
        Assert.Contains("[INFO] - the last words", sent);
        // The logged line held this folder's path, which must be removed from the report before it
        // leaves.
        Assert.DoesNotContain(UserData.Folder, sent);
        Assert.Contains("POST https://reports.example.org/filesys/somebody&PROD", server.Heard);

        server.Answer = _ => new(HttpStatusCode.InternalServerError);
        game.ExpectsErrors = true;
        Upload();
        Until(() => answers.Count == 5);
        Assert.Equal("Internet Error", answers[^1]);
    }

    [Fact]
    public void A_folder_becomes_an_archive_that_can_be_unpacked()
    {
        string folder = Directory.CreateDirectory(UserData.At("some")).FullName, packed = UserData.At("packed.zip"),
            unpacked = Directory.CreateDirectory(UserData.At("again")).FullName;
        File.WriteAllText(Path.Combine(folder, "a.txt"), "hello");
        Archiver.Compress(folder, packed, replaceExisting: true);
        Archiver.Decompress(packed, unpacked);
        Assert.Equal("hello", File.ReadAllText(Path.Combine(unpacked, "a.txt")));
        // An upper-case extension is refused.
        Assert.Throws<ArgumentException>(() => Archiver.Compress(folder, UserData.At("packed.ZIP"), replaceExisting: true));
        Assert.Throws<FileNotFoundException>(() => Archiver.Compress(UserData.At("nothing"), packed, replaceExisting: true));
        // Although replacing was allowed, a missing source must leave the existing archive in
        // place.
        Assert.True(File.Exists(packed));
    }
}
