/*
 * Tests the news, icon and campaign services against a server played in memory. The constructor
 * puts FakeServer into Web.Way, each test sets its Answer, and Heard shows which requests were
 * really sent. Requests do nothing by themselves: Finish advances them to their end and returns
 * the result. Read does this for announcements and Campaign for other apps. Both build new
 * services on each call, so what lasts between calls lies in user data, such as the "seen" file.
 * The last two tests check plain display rules without a request.
 */
using System.Net;
using Diorama;
using Quillamar.Announcements;
using Quillamar.AnnouncementsUI;
using Quillamar.Caches;
using Quillamar.Core;
using Quillamar.Crosspromo;
using Quillamar.CrossPromoUI;
using Quillamar.RemoteServicesToolkit;
using SkiaSharp;

namespace Mabbo.Tests;

/// <summary>What the studio's server tells: news, and its other apps.</summary>
public sealed class FeedTests : IDisposable
{
    private const string address = "https://feeds.example";

    private readonly TestGame game = TestGame.Empty();
    private readonly FakeServer server = new();

    public FeedTests() => Web.Way = server;

    public void Dispose()
    {
        // Way is static: if the fake stayed there, later tests would talk to it.
        Web.Way = null;
        game.Dispose();
    }

    private static T? Finish<T>(PollableRequest<T> request) where T : class
    {
        // The sleep gives the answer, which comes on another thread, time to arrive. The limit of
        // 10,000 rounds keeps a request that hangs from blocking the run; Current is then whatever
        // it holds so far, and it is null for a request that failed.
        for (int i = 0; i < 10_000 && request.Advance(); i++) Thread.Sleep(1);
        return request.Current;
    }

    /// <summary>
    /// Eight hex digits and 24 zeros make the 32 digits of a Guid: 201 becomes 000000c9 and zeros.
    /// </summary>
    private static string Id(int number) => $"{number:x8}000000000000000000000000";

    /// <summary>
    /// With $$ a value needs double braces, so the single braces of the JSON stay as they are. The
    /// one headline has the id "h", to which each entry made by News refers.
    /// </summary>
    private static string Feed(params string[] announcements) =>
        $$"""{ "announcements": [{{string.Join(',', announcements)}}], "headlines": [{ "id": "h", "localized_texts": [{ "language": "EN", "text": "Snow!" }, { "language": "fr", "text": "Neige !" }] }] }""";

    /// <summary>
    /// The extra text lands inside the object, right after the priority, so it has to begin with a
    /// comma.
    /// </summary>
    private static string News(int id, float priority = 0, string more = "") =>
        $$"""{ "id": "{{Id(id)}}", "headline": "h", "priority": {{priority}} {{more}} }""";

    private IAnnouncementCollection? Read(string feed, string version = "1.9.9")
    {
        server.Answer = _ => FakeServer.Document(feed, "1");
        // The service is new each time but the file is opened without being emptied. Each call is
        // thus like a new start of the app, to which the ids of earlier calls are old.
        var seen = new StreamGuidCollection(() => new FileStream(UserData.At("seen"), FileMode.OpenOrCreate));
        return Finish(new AnnouncementsService(RemoteContentEndpoint.FromUrl(address, new NullLogger()), seen, new VersionFilter(version)).GetAnnouncements());
    }

    /// <summary>
    /// Undoes Id by reading the first eight digits as a hex number.
    /// </summary>
    private static int[] Numbers(IEnumerable<IAnnouncement> all) => [.. all.Select(one => Convert.ToInt32(one.Id.ToString("N")[..8], 16))];

    [Fact]
    public void A_text_is_fetched_again_only_when_it_has_changed()
    {
        string text = "one", tag = "1";
        // The lambda captures both variables, so a later change to them changes the server's
        // answers. A HEAD carries the same tag as a GET, which is enough for the comparison.
        server.Answer = request => FakeServer.Document(request.Method == HttpMethod.Head ? "" : text, tag);
        var cache = BaseCaches.PlayerPrefs("feed");
        Assert.Equal("one", Finish(Endpoint().Get())?.Content);

        server.Heard.Clear();
        // A new endpoint over the same cache knows the text but asks for the tag once to be sure
        // of it.
        var sure = Endpoint();
        Assert.Equal("one", Finish(sure.Get())?.Content);
        // Finish is not needed: an endpoint that has already checked answers at once and sends
        // nothing, as the single HEAD below proves.
        Assert.Equal("one", sure.Get().Current?.Content);
        Assert.Equal([$"HEAD {address}/"], server.Heard);

        (text, tag) = ("two", "2");
        Assert.Equal("two", Finish(Endpoint().Get())?.Content);

        // What fails changes nothing, and without a way to the server nobody asks.
        server.Answer = _ => new(HttpStatusCode.BadGateway);
        // The failure comes out as null and not as the old text, while the cache still holds
        // "two".
        Assert.Null(Finish(Endpoint().Get()));
        // When the condition is false, the default is there without a single advance.
        Assert.Equal("{}", RemoteContentEndpoint.WithConditionalDefault(Endpoint(), "{}", () => false).Get().Current?.Content);
        Assert.True(cache.TryGet("content", out string? kept) && kept == "two");

        // Building a new endpoint each time makes the shared cache the one thing that carries
        // over.
        IRemoteContentEndpoint Endpoint() => RemoteContentEndpoint.EtagCached(RemoteContentEndpoint.FromUrl(address, new NullLogger()), cache);
    }

    [Fact]
    public void Announcements_are_new_once_and_the_most_important_come_first()
    {
        string feed = Feed(News(1, 1), News(2, 5), News(3, 5), News(4, more: """, "version_filter": "2.0", "version_op": 4"""),
            News(5, more: """, "version_filter": "soon" """));
        var first = Read(feed)!;
        // Entries 2 and 3 have the same priority and keep the order of the feed. Entry 4 is
        // dropped because 1.9.9 does not meet its version rule, entry 5 because "soon" is no
        // version.
        Assert.Equal([2, 3, 1], Numbers(first.NewAnnouncements));
        Assert.Empty(first.OldAnnouncements);
        // The language is found regardless of case: "FR" matches "fr".
        Assert.True(first.NewAnnouncements[0].TryGetHeadline("FR", out var headline) && headline.Text == "Neige !");
        // The file begins with two bytes, low byte first, that tell where the next id goes; then
        // come 16 bytes for each id. After three ids that place is 2 + 3 * 16 = 50, which is also
        // the file's length.
        Assert.Equal([50, 0], File.ReadAllBytes(UserData.At("seen"))[..2]);
        Assert.Equal(50, new FileInfo(UserData.At("seen")).Length);

        var second = Read(Feed(News(1, 9), News(7, 0)))!;
        // Entry 1 is old despite its higher priority, because its id was stored by the first
        // reading.
        Assert.Equal([7, 1], [.. Numbers(second.NewAnnouncements), .. Numbers(second.OldAnnouncements)]);
        Assert.Null(Read("no feed"));
        // A single id that is no Guid makes the whole collection null.
        Assert.Null(Read(Feed("""{ "id": "none" }""")));
    }

    /// <summary>
    /// Each row gives the version in the feed, the operation, the app's own version and whether the
    /// entry gets through. With operation 3, 1.9.9 passes against 2.0 and 2.0.1 does not; with
    /// operation 4, 1.3 passes against 1.2.
    /// </summary>
    [Theory]
    [InlineData("2.0", 3, "1.9.9", true)]
    [InlineData("2.0", 3, "2.0.1", false)]
    [InlineData("1.2.0", 0, "1.2", false)]
    [InlineData("1.2", 1, "1.2", true)]
    [InlineData("1.2", 2, "1.3", false)]
    [InlineData("1.2", 4, "1.3", true)]
    [InlineData("1.2", 5, "1.2", false)]
    public void An_announcement_can_be_meant_for_some_versions(string named, int operation, string own, bool isMeant) =>
        Assert.Equal(isMeant ? 1
            : 0, Read(Feed(News(1, more: $$""", "version_filter": "{{named}}", "version_op": {{operation}}""")), own)!.NewAnnouncements.Count);

    [Fact]
    public void Only_the_last_two_hundred_announcements_are_remembered()
    {
        for (int i = 1; i <= 201; i++) Read(Feed(News(i)));
        // Two bytes and 200 ids of 16 bytes. The 201st does not lengthen the file but takes the
        // place of the first.
        Assert.Equal(3202, new FileInfo(UserData.At("seen")).Length);
        // The next id goes behind the overwritten one, at 2 + 16.
        Assert.Equal(18, File.ReadAllBytes(UserData.At("seen"))[0]);
        // Id 1 was overwritten and counts as new again, while 3 is still known.
        Assert.Equal([1], Numbers(Read(Feed(News(1), News(3)))!.NewAnnouncements));

        // A file that was cut off keeps what is whole, and later ones find their place.
        using (var file = File.OpenWrite(UserData.At("seen"))) file.SetLength(2 + 16 + 5);
        // The cut leaves the two leading bytes, one whole id and five bytes of another, so the
        // stored place lies beyond the end. That 9 is new now and old in the next reading shows
        // that it was written where it can be found.
        Assert.Equal([9], Numbers(Read(Feed(News(9)))!.NewAnnouncements));
        Assert.Equal([9], Numbers(Read(Feed(News(9)))!.OldAnnouncements));
    }

    [Fact]
    public void The_side_panel_prefers_what_is_new_and_has_a_picture()
    {
        const string picture = """, "side_image": { "url": "a.png" }""";
        // Makes 1 and 2 old before the panel has to choose.
        Read(Feed(News(1), News(2)));
        // Entry 4 is new and has a picture. Entry 1 has a higher priority but is old, 5 has no
        // picture, and 3 has a lower priority than 4.
        Assert.Equal(4, Shown(News(1, 9, picture), News(3, 2, picture), News(4, 7, picture), News(5, 8)));
        // No new entry has a picture here, so the old one that has wins over both a new one and a
        // higher priority.
        Assert.Equal(1, Shown(News(1, 9, picture), News(2, 10), News(6, 8)));
        Assert.Null(Shown(News(1)));

        // Each call goes through Read and so marks its entries as seen for the calls after it.
        int? Shown(params string[] all) => AnnouncementsSidePanel.GetBestAnnouncementToDisplay(Read(Feed(all))!) is { } one ? Numbers([one])[0] : null;
    }

    [Fact]
    public void Pictures_are_fetched_once_and_only_if_they_are_pictures()
    {
        using var painted = new SKBitmap(3, 2);
        // The server sends whatever the variable answer holds at that moment, first HTML and later
        // the painted file.
        byte[] file = painted.Encode(SKEncodedImageFormat.Png, 100).ToArray(), answer = "<html>"u8.ToArray();
        server.Answer = _ => new(HttpStatusCode.OK) { Content = new ByteArrayContent(answer) };
        Assert.Null(Ask("a.png", "1"));
        answer = file;
        // The HTML was not kept under checksum "1", so the same icon is asked for again and now
        // succeeds.
        Assert.Equal(new(3, 2), Ask("a.png", "1")?.Size);
        // The checksum is the key of the cache: another url with a known one brings no request.
        Assert.Equal(new(3, 2), Ask("elsewhere.png", "1")?.Size);
        // A full url is used as it stands; the others are appended to the service's address.
        Assert.NotNull(Ask("https://other.example/b.png", "2"));
        Assert.Null(Ask("c.png", ""));
        Assert.Equal([$"GET {address}/a.png", $"GET {address}/a.png", "GET https://other.example/b.png"], server.Heard);

        // Three cards show it at once; the answer may come before the second has asked, and the third asks when all is over.
        var service = new IconTextureTextureDownloadService<SingleIconSet>(IconTextureCaches.InFolder("icons", 5), address);
        // ToList makes the three requests now. Without it, each pass over the sequence would
        // create new ones.
        var cards = new[] { 1, 2, 3 }.Select(_ => (PollableRequest<Picture>)service.GetIconTexture(new(new("d.png", "4")), preferSmallerVersion: false)).ToList();
        // Asking for an icon starts nothing; the download begins with the first Advance.
        Assert.All(cards, card => Assert.Null(card.Current));
        cards[0].Advance();
        Thread.Sleep(50);
        cards[1].Advance();
        Assert.All(cards, card => Assert.Equal(new(3, 2), Finish(card)?.Size));
        Assert.Single(server.Heard, asked => asked.EndsWith("d.png"));

        // Each call has a service of its own, so a picture is shared through the folder and not
        // through the object.
        static Picture? Ask(string url, string checksum) =>
            Finish((PollableRequest<Picture>)new IconTextureTextureDownloadService<SingleIconSet>(IconTextureCaches.InFolder("icons", 5), address)
            .GetIconTexture(new(new(url, checksum)), preferSmallerVersion: false));
    }

    [Fact]
    public void A_server_that_sends_nonsense_harms_nobody()
    {
        // What no screen could show is neither shown nor kept, what fills the memory becomes smaller.
        var pictures = new IconTextureTextureDownloadService<SingleIconSet>(IconTextureCaches.InFolder("icons", 5), address);
        Assert.Null(Ask(5000, 1));
        // The folder may not have been made at all, and GetFiles would throw for a missing one.
        Assert.Empty(Directory.Exists(UserData.At("icons")) ? Directory.GetFiles(UserData.At("icons"), "*", SearchOption.AllDirectories) : []);
        // Both sides are divided by four, which keeps the proportions.
        Assert.Equal(new(1024, 2), Ask(4096, 8)?.Size);

        // A way that leads to a file of this machine, as the system's own client takes it.
        server.Answer = _ => throw new UriFormatException("Invalid URI");
        // An exception from the handler must end the request with null and not escape through
        // Advance.
        Assert.Null(Finish(RemoteContentEndpoint.FromUrl(address, new NullLogger()).Get()));

        // Nor does a text that would make each saving of the settings slow.
        server.Answer = _ => FakeServer.Document("{" + new string(' ', 300 << 10) + "}", "1");
        Assert.Null(Finish(RemoteContentEndpoint.FromUrl(address, new NullLogger()).Get())?.Content);
        StoredSettings.SetInt("visits", 1);
        foreach (string letter in new[] { "\u007f", "\u0001", "😀" })
        {
            server.Answer = _ => FakeServer.Document(string.Concat(Enumerable.Repeat(letter, 60 << 10)), "1");
            var endpoint = RemoteContentEndpoint.EtagCached(RemoteContentEndpoint.FromUrl(address, new NullLogger()), BaseCaches.PlayerPrefs("feed"));
            // The text must reach the caller in any case, even where the saved file has to stay
            // within Web.DOCUMENT.
            Assert.NotNull(Finish(endpoint.Get())?.Content);
            StoredSettings.Save();
            Assert.InRange(new FileInfo(UserData.At("settings.json")).Length, 1, Web.DOCUMENT);
        }

        // A null among the announcements and another among the headlines are skipped, and the rest
        // still counts.
        Assert.Equal([1], Numbers(Read(Feed("null", News(1)).Replace("[{ \"id\": \"h\"", "[null, { \"id\": \"h\""))!.NewAnnouncements));
        Assert.Equal(["a"], Campaign("""{ "version": "1", "products": [null, { "name": "a", "playstore_bundle_id": "s.a" }] }""").Products.Select(one =>
            one.Name));
        // Bad answers are not logged as errors, for they are no fault of the app.
        Assert.Equal(0, Log.Errors);

        Picture? Ask(int width, int height)
        {
            using var painted = new SKBitmap(width, height);
            byte[] file = painted.Encode(SKEncodedImageFormat.Png, 100).ToArray();
            server.Answer = _ => new(HttpStatusCode.OK) { Content = new ByteArrayContent(file) };
            // The width serves as checksum, so pictures of different widths do not answer for each
            // other.
            return Finish((PollableRequest<Picture>)pictures.GetIconTexture(new(new("huge.png", $"{width}")), preferSmallerVersion: false));
        }
    }

    [Fact]
    public void A_picture_that_no_disk_keeps_is_shown_all_the_same()
    {
        using var painted = new SKBitmap(3, 2);
        byte[] file = painted.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        server.Answer = _ => new(HttpStatusCode.OK) { Content = new ByteArrayContent(file) };
        // Where its folder should be lies a file.
        File.WriteAllText(UserData.At("icons"), "");
        var pictures = new IconTextureTextureDownloadService<SingleIconSet>(IconTextureCaches.InFolder("icons", 5), address);
        Assert.Equal(new(3, 2), Finish((PollableRequest<Picture>)pictures.GetIconTexture(new(new("a.png", "1")), preferSmallerVersion: false))?.Size);
    }

    /// <summary>
    /// A campaign of version 1.4 is taken with its own id 7. With 2.0 the built-in one steps in,
    /// whose id is 0.
    /// </summary>
    [Theory]
    [InlineData("1.4", 7)]
    [InlineData("2.0", 0)]
    [InlineData("", 0)]
    public void A_campaign_of_another_kind_is_replaced_by_the_built_in_one(string version, int id)
    {
        var campaign = Campaign($$"""{ "campaign_id": 7, "version": "{{version}}" }""");
        Assert.Equal(id, campaign.Id);
    }

    [Fact]
    public void A_campaign_lists_other_apps_in_their_order()
    {
        var products = Campaign("""
            { "version": "1", "products": [
                { "name": "c", "playstore_bundle_id": "s.c", "priority": 3 }, { "name": "a", "playstore_bundle_id": "s.a", "custom_url": "https://a.example" },
                { "name": "d", "playstore_bundle_id": "s.d", "priority": 3, "promotional_url": "https://offer.example" },
                { "name": "off", "is_active": false }, { "name": "own", "playstore_bundle_id": "mabbo.play" } ] }
            """).Products;
        // The app without a priority precedes the two with 3, which keep their listed order. The
        // inactive one is left out, and so is the one with the bundle id mabbo.play.
        Assert.Equal(["a", "c", "d"], products.Select(one => one.Name));
        // Without a promotional url, the custom one serves for both links.
        Assert.Equal(("https://a.example", "https://a.example"), (products[0].Url, products[0].PromotionalUrl));
        // Without a custom url, the link is made from the bundle id, and the promotional url does
        // not replace it.
        Assert.EndsWith("id=s.d", products[2].Url);
        Assert.Equal("https://offer.example", products[2].PromotionalUrl);
    }

    private Campaign Campaign(string text)
    {
        server.Answer = _ => FakeServer.Document(text, text.GetHashCode().ToString());
        // With tag caching off there is no HEAD, so the last request heard is the GET that is
        // checked below.
        var builder = new CrossPromoBuilder { serviceUrl = address, enableEtagCaching = false };
        builder.Init();
        var request = builder.BuildCrossPromoService().GetCampaign();
        // The result is ignored here because the request itself offers the campaign once it has
        // finished.
        Finish((PollableRequest<Campaign>)request);
        Assert.StartsWith($"GET {address}/media/campaigns/playstore/", server.Heard[^1]);
        return request.Campaign!;
    }

    [Fact]
    public void After_each_few_icons_the_studio_shows_its_sign()
    {
        Picture[] icons = [.. Enumerable.Range(0, 7).Select(_ => new Picture(1, 1))];
        var logo = new Picture(2, 2);
        // Digits are places in icons, and L is the studio's sign: it follows the first four and
        // also the incomplete group of three.
        Assert.Equal("0123L456L",
            string.Concat(CrossPromoCTADisplay.Order(icons, 4, logo).Select(one => one.UseMoreFromText ? "L" : Array.IndexOf(icons, one.Icon).ToString())));
    }

    /// <summary>
    /// At width 1100, three cells of 300 with their spacing of 50 fit, and (1100 + 50) / (3 * 350)
    /// is 1.095. Two tiles could grow to 1150 / 700 = 1.64 but stop at 1.2. At 650, two cells fit
    /// exactly and nothing grows.
    /// </summary>
    [Theory]
    [InlineData(5, 1100, 1.095f)]
    [InlineData(2, 1100, 1.2f)]
    [InlineData(5, 650, 1)]
    public void Few_tiles_grow_until_they_fill_their_row(int count, float width, float growth) =>
        Assert.Equal(growth, GridLayoutResizer.GrowthFor(count, width, cell: 300, spacing: 50, most: 1.2f), tolerance: .001f);
}
