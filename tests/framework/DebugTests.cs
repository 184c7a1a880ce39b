/*
 * Checks the developer tools: the log history, reading and changing an object's members, parsing,
 * the debug window, the pages of its web server and the scene validator. xUnit builds a new
 * instance, and with it an empty game, for each test and disposes it afterwards. Kettle is the
 * object under inspection, Member finds one of its members by name, and Service gives the window a
 * history. DebugServiceContainer and RuntimeSceneValidator.IsWorkshop are static and so outlive a
 * single test.
 */
using System.Net;
using System.Numerics;
using Diorama;
using Quillamar.AssetValidation;
using Quillamar.DebugServer;
using Quillamar.DebugUtility;
using Quillamar.DebugWindow;
using Quillamar.DebugWindow.Attributes;
using Quillamar.DebugWindow.DataProviders;
using Quillamar.DebugWindow.Models;
using Quillamar.DebugWindow.UI;
using Quillamar.DebugWindow.UI.InputFields;

namespace Mabbo.Tests;

/// <summary>The window for developers, with a service that really keeps a history.</summary>
public sealed class DebugTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    private sealed class Service : IDebugService
    {
        public IDebugOverlay DebugOverlay => null!;
        /// <summary>
        /// Three places are enough: the window test logs 99 errors and expects the last three as
        /// rows.
        /// </summary>
        public ILogHistory LogHistory { get; } = new LogHistoryService(3);

        public bool TryGetAttributeMapping([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out IDebugAttributeMapping? mapping)
        {
            mapping = null;
            return false;
        }

        public void Dispose() => LogHistory.Dispose();
    }

    private sealed class Kettle
    {
        public int cups = 2;
        [Slider(0, 10)] public int Heat { get; set; } = 4;
        public string Name { get; } = "Polly";
        /// <summary>
        /// More items than the window lists. The test expects a line about 51 left out, so 99 of
        /// the 150 are shown.
        /// </summary>
        public List<int> Sizes { get; } = [.. Enumerable.Range(0, 150)];
        /// <summary>
        /// The parameter hides the field, hence this.cups.
        /// </summary>
        public int Pour(int cups, int spoons = 1) => this.cups -= cups * spoons;
    }

    private static IMemberInstance Member(object owner, string name)
    {
        // Members come in groups, which are flattened here. Single throws if no member or more
        // than one has the name, so a wrong name fails at once.
        Assert.True(new InstanceDataProvider(owner, null).TryGetMembers(out var groups));
        return groups.SelectMany(group => group.MemberInstances).Single(member => member.MemberDescriptor.Name == name);
    }

    [Fact]
    public void The_history_keeps_the_last_lines()
    {
        using var history = new LogHistoryService(3);
        string last = "";
        // The handler reads the history and not its argument, so "d" is seen only if a line is
        // stored before the event is raised.
        history.LogReceived += _ => last = history.Last().Message;
        foreach (string line in new[] { "a", "b", "c", "d" }) Log.Info(line);
        Assert.Equal(["b", "c", "d"], history.Select(message => message.Message));
        Assert.Equal("d", last);
    }

    [Fact]
    public void The_game_ships_with_a_service_that_does_nothing()
    {
        DebugServiceFactory.Create(200, 100);
        var first = DebugServiceContainer.Instance!;
        // A second Create must leave the first instance in place, or references already taken
        // would point to a dead service.
        DebugServiceFactory.Create(200, 100);
        Assert.Same(first, DebugServiceContainer.Instance);
        Log.Info("heard by nobody");
        Assert.Empty(first.LogHistory);
        Assert.False(new AppDetailsMemberProvider().TryGetMembers(out _));
    }

    /// <summary>
    /// A run of capitals stays together, but its last capital begins the next word when small
    /// letters follow: HTMLPage splits before the P.
    /// </summary>
    [Theory]
    [InlineData("beatsPerBar", "Beats Per Bar")]
    [InlineData("OS", "OS")]
    [InlineData("HTMLPage", "HTML Page")]
    [InlineData("DebugServerIp", "Debug Server Ip")]
    public void Names_become_words(string name, string words) => Assert.Equal(words, ParseUtilities.PretifyCamelCase(name));

    [Fact]
    public void Members_are_changed_only_by_what_fits()
    {
        game.ExpectsErrors = true;
        var kettle = new Kettle();
        var cups = (IFieldInstance)Member(kettle, "cups");
        // The 5 fits an int and stays; the text and the null after it are refused and leave it at
        // 5. Name has no setter, so it remains "Polly".
        cups.SetValue(5);
        cups.SetValue("many");
        cups.SetValue(null);
        ((IFieldInstance)Member(kettle, "Name")).SetValue("Molly");
        Assert.Equal((5, "Polly"), (kettle.cups, kettle.Name));
        // Reading an instance field without an owner yields null instead of throwing.
        Assert.Null(cups.FieldDescriptor.GetValue(null));
        ((IMethodInstance)Member(kettle, "Pour")).Invoke([1, 2]);
        // Five cups minus 1 * 2.
        Assert.Equal(3, kettle.cups);
    }

    [Fact]
    public void Typed_numbers_must_be_numbers()
    {
        Assert.False(ParseUtilities.TryParseType("12.5", typeof(int), out object? value));
        // A failed parse still hands out the type's default, here a boxed 0 and not null.
        Assert.Equal(0, value);
        Assert.True(ParseUtilities.TryParseType(" 42 ", typeof(int), out value) && value is 42);
        // The fraction is cut off toward zero; rounding or flooring would give -3.
        Assert.True(ParseUtilities.TryParseFloatAsNumeric(-2.9f, typeof(long), out value) && value is -2L);
    }

    [Fact]
    public void The_window_opens_its_tabs_and_counts_errors()
    {
        DebugServiceContainer.Create(new Service());
        var window = DebugOverlay.Create(100);
        var kettle = new Kettle();
        window.AddObjectInstanceAsTab(kettle);
        game.Run(steps: 2);
        window.Show();
        game.Run(steps: 3);
        // Kettle was added before the window was shown, yet its tab stands second, behind Console.
        Assert.Equal(["Console", "Kettle", "App Info", "Scene Items", "Static Items"],
            window.tabContent.Children.Select(tab => tab.Get<TabButton>()!.titleUi.Content));

        game.ExpectsErrors = true;
        for (int i = 0; i < 98; i++) Log.Error($"mishap {i}");
        // The label shows the exact number up to 98; the 99th error turns it into "+99".
        Assert.Equal("98", window.notificationCountLabel.Content);
        Log.Error("one more");
        Assert.Equal("+99", window.notificationCountLabel.Content);
        game.Run(steps: 3);
        Assert.Equal(["mishap 96", "mishap 97", "one more"], window.AllInChildren<LogMessageUI>().Select(row => row.LogMessage.Message));

        // Index 1 is the Kettle tab in the list asserted above.
        window.tabContent.Children[1].Get<TabButton>()!.button.Press();
        game.Run(steps: 2);
        var heat = window.AllInChildren<SliderField>().Single();
        // The slider works in floats and Heat is an int, so 7.4 arrives as 7.
        heat.sliderField.Value = 7.4f;
        Assert.Equal(7, kettle.Heat);
        Assert.Contains("Sizes (count: 150)", window.AllInChildren<DebugWindowListField>().Select(list => list.label.Content));
        Assert.Contains("51 more item(s) not shown...", window.AllInChildren<DebugWindowLabel>().Select(label => label.label.Content));

        window.SetIsWindowed(true);
        game.Run(steps: 2);
        // The compact view has its own root, and the slider must turn up there exactly once.
        Assert.Single(window.compactViewRoot.AllInChildren<SliderField>());
        window.Hide();
    }

    [Fact]
    public void Pages_show_what_was_asked_for_as_text()
    {
        Assert.Contains("<p>404 - NotFound</p>\n        <p>&lt;script&gt; not found!</p>",
            HtmlUtilities.ErrorPage(HttpStatusCode.NotFound, "<script> not found!"));
        // The indentation is the white space between the last line break and the tag.
        Assert.Equal("\t  ", HtmlUtilities.GetTagIndentation("a\n\t  %%%CONTENT%%%", HtmlUtilities.ContentTag));
        var service = new ContentWebService("files");
        // The service's prefix and the closing slash are dropped, and %20 is decoded to a space.
        Assert.Equal("css/my main.css", service.GetPathFromEndpoint(new("http://x/files/css/my%20main.css/")));
        Assert.Equal("", service.GetPathFromEndpoint(new("http://x/files")));
        Assert.Equal("text/css", ContentWebService.GetMimeType("css/main.CSS"));
        // What stands before the question mark is ignored, as are empty pairs and pairs that lack
        // a name or a value.
        Assert.Equal(new() { ["a"] = "1", ["d"] = "4" }, WebServiceUtilities.ParseQueryString("x?a=1&&b=&=c&d=4"));
    }

    private sealed class Forgetful : Component, IValidatable
    {
        /// <summary>
        /// Left null so that the validator has something to report; null! merely quiets the
        /// compiler.
        /// </summary>
        public Transform friend = null!;

        public bool IsValid(out string[] errorMessages) => Utilities.AreSerializedFieldsValid(this, out errorMessages);
    }

    [Fact]
    public void The_scene_validator_works_only_where_scenes_are_built()
    {
        game.ExpectsErrors = true;
        Scene.Main.Create<Forgetful>("Forgetful");
        Scene.Main.Create<RuntimeSceneValidator>("Validator");
        game.Run(steps: 2);
        // Outside the workshop the validator takes itself out of the scene within two steps.
        Assert.Null(Scene.FindAnywhere<RuntimeSceneValidator>());

        RuntimeSceneValidator.IsWorkshop = true;
        var validator = Scene.Main.Create<RuntimeSceneValidator>("Validator");
        game.Run(steps: 2);
        // Put back before the assertion, so that a failing one does not leave the flag set for
        // other tests.
        RuntimeSceneValidator.IsWorkshop = false;
        Assert.Single(validator.InvalidComponents);
    }
}
