using Diorama;
using Localisation.ScriptLocalisation;
using Quillamar.Localisation;

namespace Mabbo.Tests;

public sealed class LocalisationTests : IDisposable
{
    /// <summary>Marks where a line may break in Thai.</summary>
    private const int wordEnd = 0x200b;

    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Texts_and_labels_follow_the_language()
    {
        var folder = Directory.CreateTempSubdirectory();
        File.WriteAllText(Path.Combine(folder.CreateSubdirectory("localisation").FullName, "Toyish.txt"),
            "[UI]\nui_yes = Toot!\napp-rating_message = Toot\\ntoot?");
        GameData.Add(folder.FullName);
        var label = Scene.Permanent.Create<Text>("label");
        label.Transform.Add<TermLabel>(bound => bound.term = ScriptTerms.UI.ui_yes);
        Assert.Equal("Yes", label.Content);

        Terms.Language = "Toyish";
        Assert.Equal("Toot!", label.Content);
        Assert.Equal("Toot\ntoot?", ScriptLocalization.UI.app_rating_message);
        Assert.Equal("No", LocalisationValue.GetLocalization(LocalisationKey.UI.ui_no)); // what it lacks is said in English

        Terms.Language = "Nobody's";
        Assert.Equal("Toyish", Terms.Language);
        Terms.Language = Terms.ENGLISH;
        Assert.Equal("Yes", label.Content);
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Every_character_of_every_text_has_a_letter()
    {
        foreach (string language in Terms.Languages)
            foreach (var (term, text) in Terms.Table(language))
                foreach (var rune in text.EnumerateRunes())
                    Assert.True(rune.Value is < ' ' or wordEnd || Text.CanShow(rune.Value), $"{language}, {term}: {rune} is missing in the fonts");
    }

    /// <summary>A language is offered as soon as it has a file: it must say all that the others say, with the same gaps and marks.</summary>
    [Fact]
    public void Every_language_says_everything()
    {
        string[] said = [.. Terms.Table("German").Keys];
        foreach (string language in Terms.Languages.Except([Terms.ENGLISH]))
        {
            Assert.Contains(language, Languages.All);
            Assert.Equal(said, Terms.Table(language).Keys.OrderBy(term => Array.IndexOf(said, term)));
            foreach (var (term, text) in Terms.Table(language))
            {
                Assert.True(text.Length > 0 && Terms.Table(Terms.ENGLISH).ContainsKey(term), $"{language}, {term}");
                Assert.Equal(text.Split("<b>").Length, text.Split("</b>").Length);
            }
        }
        // What is read out of one table must not be forgotten in the others.
        foreach (string term in Terms.Table(Terms.ENGLISH).Keys.Where(term => term.StartsWith("App_Overview_02/app_overview_")
            || term.EndsWith("/activity_playtip_1") && !term.StartsWith("ZindleMeetsMimbi")))
            Assert.Contains(term, said);
    }

    [Fact]
    public void The_machines_language_is_found_among_those_that_the_app_speaks()
    {
        Assert.Equal("German", Languages.Match(["de-AT", "en"]));
        Assert.Equal("English", Languages.Match(["xx", "en-GB", "ja"]));
        Assert.Null(Languages.Match(["eo"]));
    }
}
