/*
 * Checks the caches over stored settings, files, built-in resources and memory, and the layers
 * that can be put on top of them. An empty game is set up for each test and disposed of
 * afterwards. The tests write through a cache and then look at what lies beneath it, a settings
 * text or a folder, or at which keys are still found.
 */
using System.Text;
using Diorama;
using Quillamar.Caches;

namespace Mabbo.Tests;

public sealed class CacheTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Stored_texts_are_found_in_the_next_run_and_the_least_used_go_first()
    {
        var cache = BaseCaches.PlayerPrefs("feed");
        foreach (string key in new[] { "a", "b", "c" }) cache.Add(key, key.ToUpperInvariant());
        Assert.True(cache.TryGet("a", out string? found));
        Assert.Equal("A", found);
        // The list runs from the least to the most recently used key. Reading "a" has moved it
        // from the front to the end, which is why Prune(1) keeps it further down.
        Assert.Equal("""["feed_b","feed_c","feed_a"]""", StoredSettings.GetText("feed__meta"));

        var later = BaseCaches.PlayerPrefs("feed");
        later.Prune(1);
        Assert.Equal((false, false, true), (later.TryGet("b", out _), later.TryGet("c", out _), later.TryGet("a", out _)));
        // The list itself is stored under "feed__meta". A key "_meta" in "feed", or a key "meta"
        // in a cache named "feed_", would come out as that same name, so underscores in these two
        // places are refused.
        Assert.Throws<ArgumentException>(() => later.Add("_a", ""));
        Assert.Throws<ArgumentException>(() => BaseCaches.PlayerPrefs("feed_"));
    }

    [Theory]
    [InlineData("icon.png")]
    [InlineData("../../outside.png")]
    [InlineData("/etc/hostname")]
    [InlineData("https://example.org/a b?c=*&d=%2F")]
    public void A_file_lies_in_its_folder_whatever_its_key_says(string key)
    {
        string folder = UserData.At("icons", "cache");
        var cache = BaseCaches.FileSystem<string>(folder);
        Assert.False(cache.TryGet(key, out _));
        cache.Add(key, [1, 2, 3]);
        // The search starts one folder higher and the file must lie directly in the cache folder.
        // A key with slashes may therefore neither climb out nor make subfolders.
        Assert.Single(Directory.GetFiles(UserData.At("icons"), "*", SearchOption.AllDirectories), file => Path.GetDirectoryName(file) == folder);
        Assert.True(cache.TryGet(key, out byte[]? bytes));
        Assert.Equal([1, 2, 3], bytes);
        cache.Remove(key);
        Assert.False(cache.TryGet(key, out _));
    }

    [Fact]
    public void Only_what_ships_with_the_game_counts_as_built_in()
    {
        var texts = new ResourcesEngineObjectReadCache<string, string>("Data/Config");
        Assert.True(texts.TryGet("AppConfig", out _));
        // The key is passed as the message too, so a failure tells which of the three was found.
        foreach (string key in new[] { "../../README", "*", "Nothing" }) Assert.False(texts.TryGet(key, out _), key);
    }

    [Fact]
    public void Files_are_pruned_by_their_last_use_and_those_of_others_stay()
    {
        string folder = UserData.At("icons");
        var cache = BaseCaches.FileSystem<string>(folder);
        foreach (char key in "abcd") cache.Add($"{key}", [(byte)(key - 'a')]);
        // The files are told apart by their content, one byte from 0 for "a" to 3 for "d". This
        // dates "a" ten hours back and "d" seven; the read that follows makes "a" the newest of
        // the four.
        foreach (string file in Directory.GetFiles(folder)) File.SetLastAccessTimeUtc(file, DateTime.UtcNow.AddHours(File.ReadAllBytes(file)[0] - 10));
        cache.TryGet("a", out _);
        string other = Path.Combine(folder, "notes.txt");
        File.WriteAllText(other, "");

        cache.AddPruneOnWriteLayer(2);
        // Nothing is added after the layer, so "b" and "c" must go without a further write. The
        // foreign file is newer than "d" yet takes up neither of the two places.
        Assert.Equal("ad", string.Concat("abcd".Where(key => cache.TryGet($"{key}", out _))));
        Assert.True(File.Exists(other));
    }

    [Fact]
    public void What_is_read_is_converted_once_until_it_is_written_again()
    {
        int conversions = 0;
        var words = BaseCaches.FileSystem<string>(UserData.At("words"))
            .AddInMemoryEngineLayer(bytes => { conversions++; return Encoding.UTF8.GetString(bytes); });
        words.Add("greeting", "Hello"u8.ToArray());
        Assert.True(words.TryGet("greeting", out string? first));
        Assert.True(words.TryGet("greeting", out string? second));
        Assert.Same(first, second);
        words.Add("greeting", "Bye"u8.ToArray());
        Assert.True(words.TryGet("greeting", out string? third));
        // Two conversions for three reads: one for the first two, which share the same string, and
        // one after Add has replaced the bytes.
        Assert.Equal(("Bye", 2), (third, conversions));

        var things = new InMemoryEngineObjectCache<Transform, int>();
        var thing = Scene.Permanent.Create("thing");
        things.Add(1, thing);
        Assert.True(things.TryGet(1, out _));
        thing.Destroy();
        game.Run(steps: 1);
        // The entry was not removed by hand; a destroyed object counts as not found.
        Assert.False(things.TryGet(1, out _));
    }
}
