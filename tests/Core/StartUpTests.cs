/*
 * Checks the start-up of the game's services, the settings with their defaults and stored texts,
 * the hours of bedtime, and the mark on updated playsets. The constructor starts the loader before
 * each test, because the settings are fetched from the ServiceContainer that it fills. Time and
 * app version are replaced through static or shared members, so a test can move them without
 * waiting.
 */
using Diorama;
using Mabbo.Commercial;
using Mabbo.Settings;
using Quillamar.Configuration.Local;
using Quillamar.Core;

namespace Mabbo.Tests;

public sealed class StartUpTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public StartUpTests() => QVZ_GameLoader.InitializeGameLoader();

    public void Dispose() => game.Dispose();

    private static SettingsService Settings => ServiceContainer.GetService<SettingsService>()!;

    [Fact]
    public void Start_up_happens_once_and_everybody_can_be_asked()
    {
        var configuration = ServiceContainer.GetService<IConfigurationService>();
        Assert.NotNull(configuration);
        Assert.Equal(configuration.DeploymentTarget, QVZ_GameLoader.DeploymentTarget);
        // A second call must leave the registered services alone; the same configuration object is
        // found afterwards.
        QVZ_GameLoader.InitializeGameLoader();
        Assert.Same(configuration, ServiceContainer.GetService<IConfigurationService>());
        Assert.Equal("(Singleton) GameLoader", QVZ_GameLoader.Instance.Name);
        // The step lies at 1100 megabytes: one less gives level 0, and 1100 itself gives 6.
        Assert.Equal((0, 6), (QVZ_GameLoader.QualityFor(megabytes: 1099), QVZ_GameLoader.QualityFor(megabytes: 1100)));
    }

    [Fact]
    public void Settings_have_their_defaults_and_keep_what_is_stored()
    {
        Assert.Equal(true, Settings.GetSetting(PlayerPrefKeys.BackgroundMusic));
        Assert.Equal(new TimeSpan(19, 0, 0), Settings.GetSetting(PlayerPrefKeys.BedtimeModeStart));
        Settings.StoreSetting(PlayerPrefKeys.BackgroundMusic, false);
        Settings.StoreSetting(PlayerPrefKeys.BedtimeModeStart, new TimeSpan(20, 30, 0));
        Assert.Equal(false, Settings.GetSetting(PlayerPrefKeys.BackgroundMusic));
        // A time is stored as text with hours, minutes and seconds, which the next step replaces
        // with something unreadable.
        Assert.Equal("20:30:00", StoredSettings.GetText(PlayerPrefKeys.BedtimeModeStart));

        // The text below cannot be read as a time. That is reported as an error, and the default
        // of 19:00 is given instead.
        game.ExpectsErrors = true;
        StoredSettings.SetText(PlayerPrefKeys.BedtimeModeStart, "half past eight");
        Assert.Equal(new TimeSpan(19, 0, 0), Settings.GetSetting(PlayerPrefKeys.BedtimeModeStart));
        // A key that has no setting gives -1 and no exception.
        Assert.Equal(-1, Settings.GetSetting("something else"));
    }

    /// <summary>
    /// Both ends belong to bedtime, to the second. A start later than the end runs over midnight,
    /// as from 19 to 7, and equal hours, as 20 and 20, mean the whole day.
    /// </summary>
    [Theory]
    [InlineData(19, 7, "18:59:59 no, 19:00:00 yes, 02:00:00 yes, 07:00:00 yes, 07:00:01 no")]
    [InlineData(13, 15, "12:59:59 no, 13:00:00 yes, 15:00:00 yes, 15:00:01 no")]
    [InlineData(20, 20, "19:59:59 yes, 20:00:00 yes, 08:00:00 yes")]
    public void Bedtime_lasts_from_its_start_to_its_end_also_over_midnight(int start, int end, string expected)
    {
        Settings.StoreSetting(PlayerPrefKeys.BedtimeModeStart, TimeSpan.FromHours(start));
        Settings.StoreSetting(PlayerPrefKeys.BedtimeModeEnd, TimeSpan.FromHours(end));
        foreach (string moment in expected.Split(", "))
        {
            // Only the time of day matters here; the date merely completes the value.
            MabboSettingsService.Instance.clock = () => new DateTime(2026, 5, 1) + TimeSpan.Parse(moment.Split(' ')[0]);
            Assert.True(Settings.IsInBedtimeMode() == moment.EndsWith("yes"), moment);
        }
        // Switched off, the mode wins over the hours. The third row shows it best, since its last
        // moment lies within bedtime.
        Settings.StoreSetting(PlayerPrefKeys.BedtimeMode, false);
        Assert.False(Settings.IsInBedtimeMode());
    }

    [Fact]
    public void An_updated_playset_is_new_until_it_was_opened_in_this_version()
    {
        // A playset that has no update to show counts as played without being opened.
        Assert.True(IAPHelper.HasPlayedUpdatedContent(IAPProductID.SnowDay));
        Assert.False(IAPHelper.HasPlayedUpdatedContent(IAPProductID.GardenTreehouse));
        IAPHelper.MarkUpdatedContentPlayed(IAPProductID.GardenTreehouse);
        Assert.Contains(nameof(IAPProductID.GardenTreehouse), File.ReadAllText(UserData.At("settings.json"))); // a crash would not forget it
        Assert.True(IAPHelper.HasPlayedUpdatedContent(IAPProductID.GardenTreehouse));
        // The mark holds for the version in which it was made, so another version makes the
        // playset new again.
        IAPHelper.appVersion = "next";
        Assert.False(IAPHelper.HasPlayedUpdatedContent(IAPProductID.GardenTreehouse));
    }
}
