/*
 * Works the settings page of the parent centre by tapping things by name, and checks the music
 * switch, the bedtime hours and the layout in other languages. The constructor registers the
 * settings and navigation services before it loads the scene, then waits until that scene is the
 * main one. Results are read from the page as well as from the settings behind it, since the two
 * must agree.
 */
using Diorama;
using Mabbo.Settings;
using Mabbo.UI;
using Quillamar.Core;
using Quillamar.Localisation;

namespace Mabbo.Tests;

public sealed class ParentCenterTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public ParentCenterTests()
    {
        ServiceContainer.AddService<SettingsService>(MabboSettingsService.Instance);
        ServiceContainer.AddService<INavigationService>(NavigationService.Instance);
        Scene.LoadAlone("SCN_ParentCenter");
        game.RunUntil(() => Scene.Main.Name == "SCN_ParentCenter", within: 5);
        game.Run(steps: 2);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The .15 s let a number in the time picker finish moving; a tap that came sooner would not be
    /// counted.
    /// </summary>
    private void Tap(string name)
    {
        game.Finger.Tap(Aim.Find(name)!);
        game.Run(seconds: .15f);
    }

    [Fact]
    public void Music_that_a_parent_turns_off_stays_off()
    {
        Assert.True(GlobalAudio.ShouldPlayBackgroundMusic);
        Tap("MusicToggle");
        Assert.False(GlobalAudio.ShouldPlayBackgroundMusic);
        Assert.False(game.Find<MusicToggle>().toggleOnImage.Transform.Active);
        // The fallback passed here is 1, so a 0 can only come from the store.
        Assert.Equal(0, StoredSettings.GetInt(PlayerPrefKeys.BackgroundMusic, 1));
        Tap("MusicToggle");
        Assert.True(GlobalAudio.ShouldPlayBackgroundMusic);
    }

    [Fact]
    public void Bedtime_has_hours_that_are_stored_when_they_are_settled()
    {
        var hours = game.Find<BedtimeModeButton>();
        Assert.Equal("7 PM – 7 AM", hours.displayText.Content);
        Tap("Bedtime hours");
        game.Run(seconds: .4f);
        var (from, to) = (game.Find<BedtimeModeTimePicker>().fromHours, game.Find<BedtimeModeTimePicker>().toHours);
        var shown = new List<string>();
        // Six steps from 7 PM cross midnight, which must read 12 AM and be followed by 1 AM.
        for (int i = 0; i < 6; i++)
        {
            Tap("From plus");
            shown.Add(from.displayText.Content);
        }
        Assert.Equal(["8 PM", "9 PM", "10 PM", "11 PM", "12 AM", "1 AM"], shown);
        // From goes back from 1 AM to 12 AM. To goes from 7 to 8 with the tap and to 9 with the
        // first OnChange, while the second is ignored.
        Tap("From minus");
        Tap("To plus");
        to.OnChange(1);
        to.OnChange(1); // while the number still moves nothing is added
        game.Run(seconds: .2f);
        // The button keeps the old hours until Done settles the new ones.
        Assert.Equal("7 PM – 7 AM", hours.displayText.Content);
        Tap("Done");
        Assert.Equal("12 AM – 9 AM", hours.displayText.Content);

        Tap("Bedtime hours");
        game.Run(seconds: .4f);
        Tap("From plus");
        game.Press("Escape");
        Assert.False(hours.timePicker.Active);
        // Escape must drop the step to 1 AM. The text is written anew, so that a wrongly stored
        // hour would show.
        hours.UpdateDisplay();
        Assert.Equal("12 AM – 9 AM", hours.displayText.Content);

        // 8 AM lies within 12 AM to 9 AM but outside the initial 7 PM to 7 AM, so this holds only
        // if the new hours are used.
        MabboSettingsService.Instance.clock = () => DateTime.Today.AddHours(8);
        Assert.True(MabboSettingsService.Instance.IsInBedtimeMode());
        Tap("BedtimeModeToggle");
        Assert.False(MabboSettingsService.Instance.IsInBedtimeMode());
        Assert.False(hours.Transform.Active);
    }
    [Theory]
    [InlineData("German", "19 Uhr – 7 Uhr")]
    [InlineData("Thai", "19.00 น. – 07.00 น.")]
    [InlineData("Chinese_S", "晚上7点 – 早上7点")]
    public void Hours_are_written_as_in_the_language_that_is_chosen(string language, string written)
    {
        // The page is already built, so its text must follow the change of language by itself.
        Terms.Language = language;
        Assert.Equal(written, game.Find<BedtimeModeButton>().displayText.Content);
    }

    [Fact]
    public void Rows_and_hours_change_sides_where_people_read_to_the_left()
    {
        float Across(string name) => Aim.Find(name)!.Position.X;
        float toggle = Across("MusicToggle");
        Terms.Language = "Arabic";
        Assert.True(Across("MusicToggle") < toggle);
        Tap("Bedtime hours");
        Assert.True(Across("From plus") > Across("To plus"));
        // The picker is still open here, so its columns must change sides while they are shown.
        // The toggle must return exactly to where it was.
        Terms.Language = Terms.ENGLISH;
        Assert.True(Across("From plus") < Across("To plus"));
        Assert.Equal(toggle, Across("MusicToggle"));
    }
}
