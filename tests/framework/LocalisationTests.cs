/*
 * Tests the tables of texts and the choice of language. The first test adds a toy language from a
 * folder and switches to it and back, watching a bound label. The next two go through the tables
 * of all languages, looking for characters without a letter and for terms or marks that differ
 * from the other tables. The last one matches the machine's language codes with the languages the
 * app speaks.
 */
using System.Text.RegularExpressions;
using Diorama;
using Localisation.ScriptLocalisation;
using Quillamar.Localisation;

namespace Mabbo.Tests;

public sealed partial class LocalisationTests : IDisposable
{
    /// <summary>Marks where a line may break in Thai.</summary>
    private const int wordEnd = 0x200b;

    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Texts_and_labels_follow_the_language()
    {
        var folder = Directory.CreateTempSubdirectory();
        // The file's name becomes the language's name. The file holds a backslash and an n, which
        // reading turns into a line break, and the dash in the key answers to the underscore in
        // app_rating_message.
        File.WriteAllText(Path.Combine(folder.CreateSubdirectory("localisation").FullName, "Toyish.txt"),
            "[UI]\nui_yes = Toot!\napp-rating_message = Toot\\ntoot?");
        GameData.Add(folder.FullName);
        var label = Scene.Permanent.Create<Text>("label");
        label.Transform.Add<TermLabel>(bound => bound.term = ScriptTerms.UI.ui_yes);
        Assert.Equal("Yes", label.Content);

        Terms.Language = "Toyish";
        // The label was bound before the switch and must change without being touched.
        Assert.Equal("Toot!", label.Content);
        Assert.Equal("Toot\ntoot?", ScriptLocalization.UI.app_rating_message);
        Assert.Equal("No", LocalisationValue.GetLocalization(LocalisationKey.UI.ui_no)); // what it lacks is said in English

        Terms.Language = "Nobody's";
        // An unknown language is ignored and the present one stays.
        Assert.Equal("Toyish", Terms.Language);
        // The language is static, so it has to be English again for whatever runs next.
        Terms.Language = Terms.ENGLISH;
        Assert.Equal("Yes", label.Content);
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Every_character_of_every_text_has_a_letter()
    {
        // Goes by runes, so that a character made of two chars is looked up as one. Control
        // characters and the Thai break mark need no letter.
        foreach (string language in Terms.Languages)
            foreach (var (term, text) in Terms.Table(language))
                foreach (var rune in text.EnumerateRunes())
                    Assert.True(rune.Value is < ' ' or wordEnd || Text.CanShow(rune.Value), $"{language}, {term}: {rune} is missing in the fonts");
    }

    /// <summary>What a language lacks is said in English without a word: each must say all that one of the others says.</summary>
    [Fact]
    public void Every_language_says_everything()
    {
        var english = Terms.Table(Terms.ENGLISH);
        string[] others = [.. Terms.Languages.Except([Terms.ENGLISH])];
        // What is read out of one table must not be forgotten in the others.
        var readOut = english.Keys.Where(term => term.StartsWith("App_Overview_02/app_overview_")
            || term.EndsWith("/activity_playtip_1") && !term.StartsWith("ZindleMeetsMimbi"));
        // A term that one of the other languages has is demanded of all of them. One that is in
        // English alone is noticed only through readOut.
        string[] said = [.. others.SelectMany(language => Terms.Table(language).Keys).Union(readOut)];
        // Faults are collected and reported together, so one run shows all that has to be
        // translated.
        var faults = new List<string>();
        foreach (string language in others)
        {
            var table = Terms.Table(language);
            faults.AddRange(said.Except(table.Keys).Select(term => $"{language} lacks {term}"));
            faults.AddRange(table.Keys.Except(english.Keys).Select(term => $"{language} has {term}, which nobody asks for"));
            // Marks are compared as sets: a translation may move or repeat them but not lose or
            // add one. A term that English lacks counts as having none.
            faults.AddRange(table.Where(term => term.Value.Length == 0 || !Marks(term.Value).SetEquals(Marks(english.GetValueOrDefault(term.Key, ""))))
                .Select(term => $"{language} has other marks in {term.Key}: {term.Value}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.Equal(Languages.All, Terms.Languages);

        // From "<b>{0}</b>" this takes "<b", "{0" and "</b"; a line break is a mark as well.
        static HashSet<string> Marks(string text) => [.. Mark().Matches(text).Select(mark => mark.Value)];
    }

    [GeneratedRegex(@"\{\d|</?\w+|\n")]
    private static partial Regex Mark();

    /// <summary>
    /// The codes stand in order of preference, and the first that fits wins: "xx" is passed over
    /// for "en-GB". Plain "es" means the Latin American Spanish. For Chinese the script counts
    /// before the region, so zh-Hans-HK is Chinese_S, while zh-TW and zh-Hant-HK match nothing and
    /// leave the choice to the next code. Null means that no code fits.
    /// </summary>
    [Theory]
    [InlineData("German", "de-AT", "en")]
    [InlineData("English", "xx", "en-GB", "ja")]
    [InlineData("Spanish_EU", "es-ES")]
    [InlineData("Spanish_LA", "es-MX")]
    [InlineData("Spanish_LA", "es")]
    [InlineData("Portuguese_BR", "pt-PT")]
    [InlineData("Norwegian", "nb-NO")]
    [InlineData("Norwegian", "nn-NO")]
    [InlineData("Norwegian", "no")]
    [InlineData("Chinese_S", "zh-CN")]
    [InlineData("Chinese_S", "zh-SG")]
    [InlineData("Chinese_S", "zh-Hans-HK")]
    [InlineData(null, "zh-TW")]
    [InlineData("Japanese", "zh-Hant-HK", "ja")]
    [InlineData(null, "eo")]
    public void The_machines_language_is_found_among_those_that_the_app_speaks(string? language, params string[] codes) =>
        Assert.Equal(language, Languages.Match(codes));
}
