/*
 * Lets the garden's wind blow with an empty sticker list and checks that it starts at once and
 * stops again within four seconds.
 */
using Mabbo.GrandpaHobbinsGarden;

namespace Mabbo.Tests;

public sealed class YourGardenTests
{
    [Fact]
    public void The_wind_dies_down_though_it_finds_no_sticker_to_carry_off()
    {
        using var game = TestGame.Open<YourGardenSet>();
        game.Run(seconds: 3);
        var hoover = game.Find<YourGardenHoover>();
        hoover.HooverStickers([], _ => { });
        Assert.True(hoover.wind.IsPlaying);
        game.RunUntil(() => !hoover.wind.IsPlaying, within: 4);
    }
}
