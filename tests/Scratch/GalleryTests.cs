/*
 * Steps through the gallery with the right arrow key and checks that each exhibit opens with no
 * field left empty.
 */
using Diorama;
using Mabbo.Scratch;

namespace Mabbo.Tests;

public sealed class GalleryTests
{
    [Fact]
    public void Every_exhibit_opens_and_the_arrow_keys_lead_around()
    {
        using var game = TestGame.Open<GallerySet>();
        var first = GallerySet.Shown;
        // With A, B, C and A shown first, the order is B, C, A.
        foreach (var exhibit in Exhibit.All.Skip(1).Append(first))
        {
            InputFeed.KeyDown("Right");
            game.Run(seconds: .1f);
            InputFeed.KeyUp("Right");
            game.RunUntil(() => Scene.Main.Name == "Gallery" && GallerySet.Shown == exhibit, within: 2);
            Assert.Empty(SetTests.Forgotten(Scene.Main));
            game.Run(seconds: .5f);
        }
    }
}
