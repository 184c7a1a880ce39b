/*
 * Checks that settings outlive a game, by running several games one after another on the same
 * folder. Each call of Play is one whole run: the game opens, the action reads or writes settings,
 * and closing stores what was changed. Damaged files, a file changed by somebody else and a save
 * that can't be written are laid into the folder by hand.
 */
using Diorama;

namespace Mabbo.Tests;

public sealed class StoredSettingsTests : IDisposable
{
    /// <summary>
    /// Each test gets a new instance and thus an empty folder of its own.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("settings-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private void Play(Action action)
    {
        // Disposing comes after the action and stores the settings, which is why most tests don't
        // call Save.
        using var game = new Game(new() { Headless = true, DataFolder = folder });
        action();
    }

    [Fact]
    public void What_was_stored_is_there_next_time()
    {
        Play(() =>
        {
            StoredSettings.SetInt("a", 3);
            StoredSettings.SetFloat("b", .5f);
            // JSON knows no such number; it must not keep the other values from being stored.
            StoredSettings.SetFloat("no number", float.NaN);
            StoredSettings.SetText("c", "Größe \"1\"");
            StoredSettings.SetInt("gone", 1);
            StoredSettings.Delete("gone");
        });
        Play(() =>
        {
            Assert.Equal((3, .5f, "Größe \"1\"", false),
                (StoredSettings.GetInt("a"), StoredSettings.GetFloat("b"), StoredSettings.GetText("c"), StoredSettings.Has("gone")));
            StoredSettings.SetText("a", "now a text");
            // A value of another kind counts as missing, so the fallback is returned.
            Assert.Equal(7, StoredSettings.GetInt("a", otherwise: 7));
        });
    }

    [Fact]
    public void A_fresh_run_leaves_nothing_to_the_next()
    {
        string kept;
        using (new Game(new() { Headless = true, IsFresh = true }))
        {
            // Read while the game runs, since the folder must be gone once it has closed.
            kept = UserData.Folder;
            StoredSettings.SetInt("a", 1);
        }
        Assert.False(Directory.Exists(kept));
        using (new Game(new() { Headless = true, IsFresh = true })) Assert.False(StoredSettings.Has("a"));
    }

    /// <summary>
    /// Nothing at all, a text cut short, a list instead of an object, and an object without its
    /// three tables all count as damaged.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"Ints\":{\"a\":")]
    [InlineData("[1]")]
    [InlineData("{}")]
    public void A_damaged_file_is_set_aside(string damage)
    {
        File.WriteAllText(Path.Combine(folder, "settings.json"), damage);
        Play(() =>
        {
            Assert.False(StoredSettings.Has("a"));
            StoredSettings.SetInt("a", 1);
            Assert.True(StoredSettings.Save());
        });
        // Exactly one file was set aside, with its content unchanged.
        Assert.Equal(damage, File.ReadAllText(Assert.Single(Directory.GetFiles(folder, "*.damaged-*"))));
        Play(() => Assert.Equal(1, StoredSettings.GetInt("a")));
    }

    [Fact]
    public void Two_games_on_one_folder_keep_what_the_other_has_stored()
    {
        Play(() =>
        {
            StoredSettings.SetInt("ours", 1);
            StoredSettings.SetInt("gone", 1);
        });
        string file = Path.Combine(folder, "settings.json");
        Play(() =>
        {
            StoredSettings.SetInt("ours", 2);
            StoredSettings.Delete("gone");
            // Plays the other game, which writes after our changes but before we close. Closing
            // must lay only our changes over the file: 2 for ours, gone removed, theirs kept.
            File.WriteAllText(file, """{"Ints":{"ours":1,"gone":1,"theirs":5},"Floats":{},"Texts":{}}""");
        });
        Play(() => Assert.Equal((2, 5, false), (StoredSettings.GetInt("ours"), StoredSettings.GetInt("theirs"), StoredSettings.Has("gone"))));
    }

    [Fact]
    public void A_refused_save_keeps_the_old_file()
    {
        Play(() => StoredSettings.SetInt("a", 1));
        // A folder that bears the name of the file written first makes the save fail, also for
        // users with all rights.
        Directory.CreateDirectory(Path.Combine(folder, "settings.json.new"));
        Play(() =>
        {
            StoredSettings.SetInt("a", 2);
            Assert.False(StoredSettings.Save());
        });
        Play(() => Assert.Equal(1, StoredSettings.GetInt("a")));
    }
}
