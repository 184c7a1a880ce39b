/*
 * Hoovers two stickers that hang under one parent, first with the second marked as thrown, when
 * neither may be reported gone, then with the mark cleared, when both must be.
 */
using Mabbo.GrandpaHobbinsGarden;
using Mabbo.Stickers;

namespace Mabbo.Tests.GrandpaHobbinsGarden;

public sealed class YourGardenTests
{
    [Fact]
    public void Wind_takes_all_stickers_but_those_below_one_that_already_flies()
    {
        using var game = TestGame.Open<YourGardenSet>(seed: 2);
        var hoover = game.Find<YourGardenHoover>();
        game.RunUntil(() => game.Scene.FindAll<YourGardenSticker>().Count == 1, within: 5);
        game.Run(seconds: 2);
        var first = game.Scene.FindAll<YourGardenSticker>()[0];
        var second = game.Scene.Create(GardenStickers.All.First(), under: first.Transform.Parent);
        List<Sticker> gone = [];

        second.IsBeingThrown = true;
        hoover.HooverStickers([first, second], gone.Add);
        game.Run(seconds: 3.5f);
        Assert.Empty(gone);

        second.IsBeingThrown = false;
        hoover.HooverStickers([first, second], gone.Add);
        Assert.True(hoover.wind.IsPlaying);
        game.Run(seconds: 3.5f);
        // False sorts before true, so this puts second last whatever order the callbacks came in;
        // a sticker reported twice would still fail.
        Assert.Equal([first, second], gone.OrderBy(sticker => sticker == second));
        Assert.False(hoover.wind.IsPlaying);
    }
}
