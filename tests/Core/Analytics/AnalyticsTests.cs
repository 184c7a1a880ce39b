/*
 * Calls the service's logging methods on a subclass that notes down what reaches its two
 * overrides. The notes are compared as one list, so wording, order and number of messages all
 * count.
 */
using Diorama;
using Mabbo.Analytics;
using Quillamar.Analytics;

namespace Mabbo.Tests;

public sealed class AnalyticsTests : IDisposable
{
    /// <summary>
    /// Joins only the values of an event, without their keys, in the order the event holds them.
    /// </summary>
    private sealed class Notebook : AnalyticsService
    {
        public readonly List<string> Lines = [];
        public override void LogScreenView(string screenName, string className) => Lines.Add($"{screenName} of {className}");
        public override void Send(AnalyticsEvent analyticsEvent) => Lines.Add($"{analyticsEvent.Name}: {string.Join(", ", analyticsEvent.Values.Values)}");
    }

    private readonly TestGame game = TestGame.Empty();
    private readonly Notebook service = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_is_counted_is_said_in_fixed_words()
    {
        service.LogPackEntered("BirthdayParty");
        // The service remembers this activity and names it when the pack is left. The blank-padded
        // "N/A" further down counts as no activity and becomes activity_none.
        service.LogActivityEntered("BirthdayParty", "Cake Time");
        service.LogPackExited("BirthdayParty");
        service.LogActivityEntered("BirthdayParty", " N/A ");
        service.LogPackExited("BirthdayParty");
        service.LogFaqItemTapped(" Hello, World! ");
        // Of the 250 letters only the first 100 may be sent.
        service.LogUncaughtException("why", new string('x', 250));
        Assert.Equal(
        [
            "pack_entered: BirthdayParty", "activity_Cake Time of BirthdayParty", "pack_exited: BirthdayParty, Cake Time", "activity_none of BirthdayParty",
            "pack_exited: BirthdayParty, activity_none", "parent_center_help_tap: hello_world", "uncaught_exception: why, " + new string('x', 100),
        ], service.Lines);
    }
}
