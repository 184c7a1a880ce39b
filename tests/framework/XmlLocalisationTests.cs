/*
 * Tests localisation as read from XML: which text a key gives, and what is left when the files are
 * damaged. Tests write their files into a temporary folder through PathOf, add that folder to
 * GameData and only then ask for LocalisationService.Instance, so that the files are there when it
 * loads.
 */
using Diorama;
using Quillamar.Localisation;
using Quillamar.Localisation.Serialization;
using Quillamar.Localisation.Services;
using Quillamar.UI;

namespace Mabbo.Tests;

public sealed class XmlLocalisationTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    public void Dispose()
    {
        game.Dispose();
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// Turns a resource name into a file in the temporary folder: "Data/A/B" becomes "A/B.xml". The
    /// prefix is cut by length without a check, so the name must begin with it.
    /// </summary>
    private string PathOf(string resource)
    {
        string path = Path.Combine(folder.FullName, resource["Data/".Length..] + ".xml");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return path;
    }

    [Fact]
    public void Texts_come_in_the_current_language_then_the_first_then_as_their_key()
    {
        // The space before "de-AT" is deliberate input: the list must come back unchanged,
        // untrimmed and in order.
        LocaleSerializer.Serialize([LocaleDefinition.Default, new("DE", SystemLanguage.German, "Deutsch", ["de-DE", " de-AT"])],
            PathOf(LocalisationService.SupportedLocalesPath));
        StringItemSerializer.Serialize(
        [
            new() { Key = "yes", Translations = { ["EN"] = "Yes", ["DE"] = "Ja & gern" } },
            new() { Key = "no", Translations = { ["EN"] = "No", ["DE"] = "" } },
        ], PathOf(LocalisationService.StringItemsPath));
        GameData.Add(folder.FullName);
        var service = LocalisationService.Instance;
        Assert.Equal("EN", service.CurrentLocale.UniqueIdentifier);
        var heard = new List<string>();
        service.LocaleChanged += locale => heard.Add(locale.ToString());
        ConsoleView.Commands["set_lang"](["DE"]);
        // Choosing the current language again must not raise LocaleChanged, so one entry is
        // expected.
        ConsoleView.Commands["set_lang"](["DE"]);
        Assert.Equal(["Deutsch"], heard);
        Assert.Equal(["de-DE", " de-AT"], service.CurrentLocale.Locales);
        // "yes" has a German text, whose ampersand also survives the XML. The German "no" is empty
        // and falls back to English, and "maybe" is in no file and returns its key.
        Assert.Equal(["Ja & gern", "No", "maybe"], new[] { "yes", "no", "maybe" }.Select(service.GetText));
    }

    /// <summary>
    /// The cases are an item without its fields, a language name that does not exist, and XML that
    /// is never closed. Both files get the same content.
    /// </summary>
    [Theory]
    [InlineData("<Items><Item/></Items>")]
    [InlineData("<Items><Item><UniqueIdentifier>EN</UniqueIdentifier><SystemLanguage>Elvish</SystemLanguage></Item></Items>")]
    [InlineData("<Items>")]
    public void Damaged_files_leave_English_and_no_texts(string content)
    {
        game.ExpectsErrors = true;
        File.WriteAllText(PathOf(LocalisationService.SupportedLocalesPath), content);
        File.WriteAllText(PathOf(LocalisationService.StringItemsPath), content);
        GameData.Add(folder.FullName);
        Assert.Equal("English", Assert.Single(LocalisationService.Instance.SupportedLocales).ToString());
        Assert.Equal("yes", LocalisationService.Instance.GetText("yes"));
    }
}
