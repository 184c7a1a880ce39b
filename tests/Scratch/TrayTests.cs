/*
 * Drags a toy out of the scrolling tray and checks that it lies exactly under the finger, then and
 * on a second drag.
 */
using System.Numerics;
using Diorama;
using Mabbo.Scratch;
using Mabbo.UI;

namespace Mabbo.Tests;

public sealed class TrayTests
{
    [Fact]
    public void A_toy_that_is_pulled_down_leaves_the_tray_and_stays_under_the_finger()
    {
        GallerySet.Shown = new TrayExhibit();
        using var game = TestGame.Open<GallerySet>();
        game.Run(steps: 2);
        var first = Aim.Find("item 1")!;
        var scroll = game.Find<MultiEventMultiTouchScrollRect>();
        float before = scroll.content.LocalPosition.X;
        var place = new Vector2(900, 300);
        game.Finger.Drag(first, to: place, seconds: .4f);
        // What was item 1 in the tray is found outside it as letter-2.
        Assert.Equal(place, Aim.Find("letter-2")!.Position.XY());
        Assert.False(scroll.IsDragging);
        game.Run(seconds: 1);
        // The tray may drift a little, but must not have scrolled along with the finger.
        Assert.Equal(before, scroll.content.LocalPosition.X, tolerance: 40);

        game.Finger.Drag(Aim.Find("letter-2")!, to: place + new Vector2(200, 100), seconds: .3f);
        Assert.Equal(place + new Vector2(200, 100), Aim.Find("letter-2")!.Position.XY());
    }
}
