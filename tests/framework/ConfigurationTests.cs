/*
 * Covers the configuration file format, the XML helpers beneath it, the configuration the app
 * ships with, and the developer console. The format tests go from text to values and back again.
 * The console tests first call the view directly and then work it through fed key presses, where
 * game steps have to pass before the view shows the result. Commands are registered on the
 * ConsoleView type, not on one console, and report what they were given through a captured array.
 */
using System.Text;
using System.Xml;
using Diorama;
using Quillamar;
using Quillamar.Collections;
using Quillamar.Configuration.Local;
using Quillamar.UI;

namespace Mabbo.Tests;

public sealed class ConfigurationTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    private static IDataStore Read(string xml) => ConfigurationSerializer.Deserialize(new MemoryStream(Encoding.UTF8.GetBytes(xml)));

    [Theory]
    [InlineData("<Configuration/>", "")]
    [InlineData("<Other><Meta Key='a' Value='1'/></Other>", "")]
    [InlineData("<Configuration><!-- note --><Meta Key='a' Value='1'/><Meta Key='b' Value='2'/><Meta Key='a' Value='3'/></Configuration>", "a3b2")]
    public void Values_are_read_in_order_and_the_later_one_counts(string xml, string expected) =>
        Assert.Equal(expected, string.Concat(Read(xml).Items.Select(item => item.Key + item.Value)));

    [Fact]
    public void What_is_written_is_read_again()
    {
        // One value is full of characters that XML must escape, the other is empty; both have to
        // come back unchanged and in order.
        var store = new DataStore { ["App.Version"] = "2 < 3 & \"so on\"", ["App.AppStore"] = "" };
        string file = UserData.At("config.xml");
        ConfigurationSerializer.Serialize(store, file);
        Assert.Equal(store.Items, Read(File.ReadAllText(file)).Items);
        // Inside the right root the reader is strict: an entry without a key and an unknown
        // element both throw.
        Assert.Throws<XmlException>(() => Read("<Configuration><Meta Value='1'/></Configuration>"));
        Assert.Throws<XmlException>(() => Read("<Configuration><Else/></Configuration>"));
    }

    [Fact]
    public void Elements_of_every_kind_are_read_again()
    {
        var day = new DateTime(2026, 1, 5);
        var text = new StringBuilder();
        // The writer has to be disposed before the text is looked at, since it may still hold back
        // part of its output.
        using (var writer = XmlWriter.Create(text))
            writer.WriteElement("all", () =>
            {
                writer.WriteElement("on", true);
                writer.WriteElement("count", 3);
                writer.WriteElement("size", 1.5f);
                writer.WriteElement("day", day);
                writer.WriteElement("empty", (string?)null);
                writer.WriteElement("name", "a < b");
            });
        Assert.Contains("<day>2026/01/05</day><empty />", text.ToString());
        using var reader = XmlReader.Create(new StringReader(text.ToString()), XmlExtensions.ReaderSettings);
        reader.ReadStartElement("all");
        // The reader only goes forward, so the elements must be asked for in the order they were
        // written. Tuples are evaluated from left to right, which keeps that order.
        Assert.Equal((true, 3, 1.5f, day), (reader.ReadBool("on"), reader.ReadInt("count"), reader.ReadFloat("size"), reader.ReadDate("day")));
        // Null was written as an empty element and comes back as an empty string, so the
        // difference between the two is lost.
        Assert.Equal(("", "a < b"), (reader.ReadElement("empty"), reader.ReadElement("name")));
    }

    [Fact]
    public void The_app_knows_its_own_configuration_and_tells_about_it()
    {
        var lines = new List<string>();
        // Listening starts before the service is first touched here, because the line with the
        // asterisks is searched for among what has been heard since.
        Log.OnLine += line => lines.Add(line.What);
        Assert.Matches(@"^\d+\.\d+", ConfigurationService.Instance.Version);
        Assert.Equal("production", ConfigurationService.Instance.DeploymentTarget);
        Assert.Contains("App.Version: ", lines.First(line => line.Contains("***")));
    }

    [Fact]
    public void The_console_completes_lists_and_obeys_commands()
    {
        ConsoleView.ExecuteCommand("nonsense", []); // nobody asked: there is no console
        var console = Scene.Permanent.Create<ConsoleView>("Console");
        string[] heard = [];
        ConsoleView.RegisterCommand("remote_cfg_info", words => heard = words);
        ConsoleView.RegisterCommand("remote_cfg_add", _ => { });

        // Two commands begin with "rem", so completion goes as far as they agree. Asked again with
        // that common part it has nothing to add and lists the candidates instead, in the order of
        // their registration.
        Assert.Equal("remote_cfg_", ConsoleView.Complete("rem"));
        Assert.Equal("help", ConsoleView.Complete("HELP"));
        ConsoleView.Complete("remote_cfg_");
        Assert.Equal(["<b>remote_cfg_info</b>", "<b>remote_cfg_add</b>"], console.Lines.TakeLast(2));

        console.Execute("  remote_cfg_info a  b ");
        // Spaces at both ends are dropped, but the double space in the middle yields an empty
        // word.
        Assert.Equal(["a", "", "b"], heard);

        // Fifty lines are enough to reach the limit; the oldest are given up and the newest stays
        // last.
        for (int i = 0; i < 50; i++) console.Execute($"echo {i}");
        Assert.Equal(ConsoleView.History, console.Lines.Count);
        Assert.Equal("<b>49</b>", console.Lines[^1]);

        // Has to be set before the unknown command runs, as that is reported as an error.
        game.ExpectsErrors = true;
        console.Execute("ec");
        Assert.Equal("<color=#FBB><b>'ec' is not a recognised command, did you mean echo.</b></color>", console.Lines[^1]);
        Log.Warning("careful");
        Assert.Equal("<color=#FFC>careful</color>", console.Lines[^1]);
        console.Execute("clear");
        Assert.Empty(console.Lines);
    }

    [Fact]
    public void A_developer_opens_the_console_and_types_a_command()
    {
        var console = Scene.Permanent.Create(ConsoleView.Template, before: c => c.HideConsoleView());
        Scene.Permanent.Create<ConsoleOpener>("key");
        string[] heard = [];
        ConsoleView.RegisterCommand("about", words => heard = words);
        console.Transform.Active = false;

        // Ctrl is not released again, so the F12 that closes the console at the end is pressed
        // with it as well.
        InputFeed.KeyDown("Left Ctrl");
        game.Press("F12");
        Assert.True(console.consoleView!.IsActive);
        InputFeed.Write("ab");
        game.Run(steps: 2);
        // The typed part is repeated in a fully transparent colour, so that "out" stands right
        // behind what the input shows.
        Assert.Equal("<color=#0000>ab</color>out", console.autofillPreview!.Content);
        game.Press("Tab");
        // A quick hand writes on before the next picture.
        InputFeed.Write(" me");
        InputFeed.KeyDown("Return");
        InputFeed.KeyUp("Return");
        InputFeed.Write("he");
        game.Run(steps: 3);
        // Tab has made "about" of "ab", and " me" was typed before Return. What came after Return,
        // within the same picture, is not part of the command and stays in the input.
        Assert.Equal(["me"], heard);
        Assert.Equal("he", console.input!.Content);
        game.Press("F12");
        Assert.False(console.consoleView.IsActive);
    }
}
