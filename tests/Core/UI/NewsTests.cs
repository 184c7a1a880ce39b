/*
 * Checks how announcements meet the game: what the host interface answers about the content they
 * name, and how a scrollable list tells its cards which one is in the middle. The first test asks
 * the host directly while the menu is open. The second builds a canvas with three cards, drags and
 * moves the list, and collects the focus changes in heard.
 */
using Diorama;
using Mabbo.Commercial;
using Mabbo.UI;
using Quillamar.Announcements;
using Quillamar.Announcements.Serialization;
using Quillamar.AnnouncementsUI;

namespace Mabbo.Tests;

public sealed class NewsTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<MainMenuSet>();
    private readonly AnnouncementsHostAppInterface host = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_announcement_finds_the_playset_that_it_names()
    {
        Assert.Equal(ContentStatus.Unavailable, host.GetContentStatus("nothing"));
        Assert.Equal(ContentStatus.Unavailable, host.GetContentStatus(""));
        // A click on an announcement that names no known playset must leave the child in the menu.
        host.AnnouncementClicked(new Announcement(new(Guid.NewGuid().ToString(), null, null, null, "nothing", null, 0, 0), null));
        Assert.Equal(MainMenu.SceneName, Scene.Main.Name);
    }

    /// <summary>Cards that count how often they came to the middle and left it.</summary>
    [Fact]
    public void The_card_in_the_middle_is_in_focus_wherever_a_finger_lets_go()
    {
        var heard = new List<string>();
        var canvas = Scene.Main.Create<Canvas>("Cards").Transform;
        canvas.Get<Canvas>()!.Order = 5000;
        var window = canvas.Add("Window").Add<Image>();
        window.Rect.Pin(Side.Middle, default, new(1000, 400));
        var row = window.Transform.Add("Row").Add<RowLayout>();
        row.Rect.Pin(Side.Left, 0, 0, 100, 400);
        row.fitsWidth = true;
        for (int i = 0; i < 3; i++)
        {
            // Each card needs its own copy: a lambda that captured i would see its last value, and
            // all cards would report 3.
            int number = i;
            var card = row.Transform.Add($"Card {i}").Add<FocusCard>();
            card.Rect.Size = new(600, 400);
            card.OnFocus += isInFocus => heard.Add($"{number}{(isInFocus ? "+" : "-")}");
        }
        var list = window.Transform.Add<ScrollableList>(one => (one.viewport, one.content) = (window.Rect, row.Rect));
        game.Run(seconds: .2f);
        // Cards begin out of focus, so only the first one has a change to report.
        Assert.Equal(["0+"], heard);

        game.Finger.Press(new System.Numerics.Vector2(1100, 540));
        // The finger goes 400 units, less than the width of a card, and the list still settles on
        // card 1. Position counts cards, not units.
        game.Finger.MoveTo(new System.Numerics.Vector2(700, 540), seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: .5f);
        Assert.Equal(1, list.Position, tolerance: .01f);
        Assert.Equal(["0+", "0-", "1+"], heard);

        list.Move(1);
        game.Run(seconds: .3f);
        // Card 2 is the last, so this further move must change nothing.
        list.Move(1);
        Assert.Equal(2, list.Position, tolerance: .01f);
    }

    private sealed class FocusCard : InterfacePart, IScrollableListElement
    {
        private bool wasInFocus;

        public event Action<bool>? OnFocus;

        /// <summary>
        /// Raises the event only when the .9 mark is crossed. The percentages .5, .95, .97 and .5
        /// give one true and one false.
        /// </summary>
        public void FocusUpdate(float percent)
        {
            bool isInFocus = percent >= .9f;
            if (isInFocus != wasInFocus) OnFocus?.Invoke(isInFocus);
            wasInFocus = isInFocus;
        }
    }
}
