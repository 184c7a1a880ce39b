/*
 * Tests the button that fades through a list of icons and can be switched off by a setting. The
 * settings service is registered in the constructor, before a test places a button.
 */
using Diorama;
using Mabbo.Settings;
using Mabbo.UI;
using Quillamar.Core;

namespace Mabbo.Tests;

public sealed class ComingSoonTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public ComingSoonTests() => ServiceContainer.AddService<SettingsService>(MabboSettingsService.Instance);

    public void Dispose() => game.Dispose();

    private static ComingSoonButton Place(int icons)
    {
        var canvas = Scene.Permanent.Create<Canvas>("canvas").Transform;
        // The icons start out transparent, so whatever is seen later was faded in by the button.
        return canvas.Add("button").Add<ComingSoonButton>(button =>
            button.alternativeIcons = [.. Enumerable.Range(0, icons).Select(i => canvas.Patch(Colour.White.Fade(0), new(10)))]);
    }

    [Fact]
    public void The_tile_leafs_through_its_icons_and_begins_again()
    {
        var button = Place(icons: 3);
        var seen = new List<string>();
        game.Run(seconds: .6f);
        for (int i = 0; i < 7; i++)
        {
            // Writes 1 for a shown icon, 0 for a hidden one and ? for one caught in mid-fade,
            // which would fail the test. Samples lie 3 seconds apart and repeat after four: third,
            // none, first, second.
            seen.Add(string.Concat(button.alternativeIcons.Select(icon => icon.Colour.A > .99f ? '1' : icon.Colour.A < .01f ? '0' : '?')));
            game.Run(seconds: 3);
        }
        Assert.Equal(["001", "000", "100", "010", "001", "000", "100"], seen);
    }

    [Fact]
    public void Parents_can_switch_it_off()
    {
        MabboSettingsService.Instance.StoreSetting(PlayerPrefKeys.ShouldShowComingSoon, false);
        Assert.False(Place(icons: 1).Transform.Active);
    }
}
