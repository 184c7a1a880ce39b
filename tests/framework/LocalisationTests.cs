using Diorama;
using Localisation.ScriptLocalisation;
using Quillamar.Localisation;

namespace Mabbo.Tests;

public sealed class LocalisationTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Texts_and_labels_follow_the_language()
    {
        var folder = Directory.CreateTempSubdirectory();
        File.WriteAllText(Path.Combine(folder.CreateSubdirectory("localisation").FullName, "Toyish.txt"), "[UI]\nui_yes = Toot!\napp-rating_message = Toot\\ntoot?");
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
                    Assert.True(rune.Value < ' ' || Text.CanShow(rune.Value), $"{language}, {term}: {rune} is missing in the fonts");
    }
}
