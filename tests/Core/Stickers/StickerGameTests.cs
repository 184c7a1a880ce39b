/*
 * Plays the sticker game through simulated fingers: pulling stickers from the tray, dropping them
 * by taps, stacking, throwing, hoovering, changing backgrounds, and leaving and coming back. The
 * constructor opens a page with nine stickers, starts the game without a background and waits
 * until the tray is in, so each test begins with an empty page and a usable tray. Placed lists the
 * stickers on the page in sibling order, where a later one lies above an earlier one. Most checks
 * need some seconds of game time after an action, because landing, sliding and hoovering are
 * animated.
 */
using System.Numerics;
using Diorama;
using Mabbo.Audio;
using Mabbo.Stickers;

namespace Mabbo.Tests;

public sealed class StickerGameTests : IDisposable
{
    private sealed class Spot : Sticker
    {
        protected override string SoundGroup => "";
    }

    /// <summary>
    /// Stands for the scene the game belongs to; a test sets IsActiveScene to false to act as if
    /// the child had left.
    /// </summary>
    private sealed class Page : Component, IActiveSceneCheck
    {
        public bool IsActiveScene { get; set; } = true;
    }

    private sealed class PageSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            var page = set.Place<Page>();
            var stickers = Enumerable.Range(0, 9).Select(i => Sticker.Of<Spot>($"sticker {i}", new(64, 64), _ => { }));
            set.StickerGame(page, OriginalStickerHoover.Template, stickers, new(64, 36), new(64, 36), new(64, 36));
        }
    }

    /// <summary>
    /// A fixed seed keeps the mixed order of the tray the same from run to run.
    /// </summary>
    private readonly TestGame game = TestGame.Open<PageSet>(seed: 3);
    private readonly StickerGame stickers;
    private readonly StickerUIElement first;

    public StickerGameTests()
    {
        stickers = game.Find<StickerGame>();
        stickers.InitGameNoBackground();
        // The tray slides in during this time; touches made earlier would meet moving buttons.
        game.Run(seconds: 1.5f);
        first = stickers.scrollView.content.InChildren<StickerUIElement>()!;
    }

    public void Dispose() => game.Dispose();

    private List<Sticker> Placed => stickers.AllInChildren<Sticker>();

    /// <summary>
    /// Taps the first button directly, without a finger, so it works wherever the tray has
    /// scrolled. The half second afterwards lets the stickers land.
    /// </summary>
    private void Drop(int count)
    {
        for (int i = 0; i < count; i++) first.ForceTap();
        game.Run(seconds: .5f);
    }

    [Fact]
    public void A_finger_that_goes_down_pulls_a_sticker_out_and_keeps_it_and_one_that_goes_sideways_scrolls()
    {
        game.Finger.Press(first);
        // A move of 200 straight to the side scrolls the tray, so no sticker is made.
        game.Finger.MoveTo(Aim.At(first) + new Vector2(200, 0), seconds: .3f);
        Assert.Empty(Placed);
        // The finger has not been lifted since; the same touch can still pull a sticker out once
        // it leaves the tray.
        game.Finger.MoveTo(new Vector2(900, 500), seconds: .3f);
        var sticker = Assert.Single(Placed);
        game.Finger.MoveTo(new Vector2(700, 400), seconds: .3f);
        game.Run(seconds: .2f);
        // The sticker trails the finger a little, so it gets .2 seconds to catch up and 2 units of
        // tolerance.
        Assert.InRange(Vector2.Distance(Aim.At(sticker), new(700, 400)), 0, 2);
        game.Finger.Lift();
        game.Run(seconds: .5f);
        // Once let go, the sticker belongs to the page and has grown to full size.
        Assert.Equal(stickers.StickerContainer, sticker.Transform.Parent);
        Assert.Equal(1, sticker.Transform.LocalScale.X, tolerance: .001f);

        // Taken up again it is before the tray, too.
        game.Finger.Press(sticker);
        game.Finger.MoveTo(new Vector2(700, 1000), seconds: .3f);
        Assert.Equal(stickers.DragContainer, sticker.Transform.Parent);
        game.Finger.Lift();

        // So quick that it has left its button before it counts as a drag.
        game.Finger.Drag(first, to: new(1300, 400), seconds: .05f);
        // One is the sticker from the first drag, the other comes from the quick one.
        Assert.Equal(2, Placed.Count);
    }

    [Fact]
    public void Tapped_on_its_way_out_the_tray_comes_all_the_same()
    {
        game.Finger.Tap(stickers.toggleButton);
        game.Run(seconds: 1);
        Assert.True(stickers.IsMinimized);
        // The tray is on its way in when the tap comes .2 seconds later. That tap must not turn it
        // round or leave it halfway.
        stickers.Reveal(minimizedState: false);
        game.Run(seconds: .2f);
        game.Finger.Tap(stickers.toggleButton);
        game.Run(seconds: 1.5f);
        Assert.Equal(stickers.revealPosition, stickers.dispenserGroup.AnchoredPosition);

        // A tap after the arrival hides the tray as usual, so the earlier one has left no wrong
        // state behind.
        game.Finger.Tap(stickers.toggleButton);
        game.Run(seconds: 1);
        Assert.True(stickers.IsMinimized);
    }

    [Fact]
    public void Nothing_comes_out_of_the_tray_of_a_scene_that_is_being_left()
    {
        game.Finger.Press(first);
        // The press has already been felt; from here on the scene ignores fingers, and the drag
        // that would pull a sticker out does nothing.
        game.Scene.FeelsFingers = false;
        game.Finger.MoveTo(new Vector2(900, 500), seconds: .3f);
        Assert.Empty(Placed);
    }

    [Fact]
    public void What_is_tapped_in_the_tray_falls_into_the_beds_that_are_still_free_and_then_anywhere()
    {
        // Three beds for four stickers: each bed gets one, and the fourth has to go somewhere
        // else.
        stickers.places = [.. new[] { -3, 0, 3 }.Select(x => game.Find<Page>().Transform.Add("Bed").With(bed => bed.LocalPosition = new(x, 2, 0)))];
        Drop(4);
        var landed = Placed.ConvertAll(sticker => Aim.At(sticker));
        Assert.Equal(4, landed.Count);
        // Exactly one sticker within 5 units of each bed means that none was used twice.
        Assert.All(stickers.places, bed => Assert.Single(landed, place => Vector2.Distance(place, Aim.At(bed)) < 5));
    }

    [Fact]
    public void Where_all_beds_are_taken_the_next_one_falls_onto_the_lawn_and_later_ones_between_the_others()
    {
        Transform Spot(float x, float y) => game.Find<Page>().Transform.Add("Spot").With(spot => spot.LocalPosition = new(x, y, 0));
        (stickers.places, stickers.sparePlaces) = ([Spot(-3, 2)], [Spot(3, -1)]);
        Drop(2);
        // Compared in order: the first sticker takes the bed, the second the spare place. Rounding
        // takes away the small remainders of the landing.
        Assert.Equal(stickers.places.Concat(stickers.sparePlaces).Select(spot => Vector2.Round(Aim.At(spot))),
            Placed.ConvertAll(sticker => Vector2.Round(Aim.At(sticker))));
        Drop(4);
        var landed = Placed.ConvertAll(sticker => Aim.At(sticker));
        // Each sticker finds only itself within 50 units, so the six lie apart although both given
        // places were full.
        Assert.All(landed, place => Assert.Single(landed, other => Vector2.Distance(place, other) < 50));
    }

    [Fact]
    public void What_lies_at_the_end_of_the_tray_keeps_its_size_however_often_it_is_tapped()
    {
        // Elements scaled to nothing do not show, so this is the last one that does. It is drawn
        // smaller than full size at the edge of the tray.
        var last = stickers.scrollView.content.AllInChildren<StickerUIElement>().Last(element => element.Transform.LocalScale.X > 0).Transform;
        float size = last.LocalScale.X;
        Assert.InRange(size, .5f, .99f);
        // A tap animates the scale. If it ended at 1 or started from a half-way value, the size
        // would drift with each round.
        for (int i = 0; i < 3; i++)
        {
            game.Finger.Tap(last);
            game.Run(seconds: .6f);
        }
        Assert.Equal(size, last.LocalScale.X, tolerance: .001f);
    }

    [Fact]
    public void A_tap_on_a_pizza_leaves_what_lies_on_it_and_a_hand_that_takes_it_brings_it_out()
    {
        Drop(2);
        Transform pizza = Placed[0].Transform, olive = Placed[1].Transform;
        ((RectTransform)pizza).Size = new(300, 300);
        // Both lie on the same point, with the olive above because it was placed later.
        pizza.LocalPosition = olive.LocalPosition = default;
        // The pizza reaches 150 to each side, so 120 from its middle is on its crust and away from
        // the olive.
        var crust = Aim.At(pizza) + new Vector2(120, 0);
        game.Finger.Tap(crust);
        Assert.True(olive.Index > pizza.Index);
        // The tap has to be over completely before the same spot is pressed for a drag.
        game.Run(seconds: 2);
        game.Finger.Press(crust);
        game.Finger.MoveTo(crust + new Vector2(40, 0), seconds: .4f);
        game.Finger.Lift();
        // Being dragged, unlike being tapped, puts the pizza above the olive.
        Assert.True(pizza.Index > olive.Index);
    }

    [Fact]
    public void A_pizza_tapped_in_the_tray_slides_below_what_the_child_has_laid()
    {
        // A single place makes both stickers meet at the same spot.
        stickers.places = [game.Find<Page>().Transform.Add("Plate").With(plate => plate.LocalPosition = new(0, 2, 0))];
        Drop(1);
        var olive = Placed[0];
        var pizza = Sticker.Of<Spot>("pizza", new(64, 64), _ => { }, size: 600);
        stickers.scrollView.AddAndRandomizeUIElements([StickerUIElement.Of<StickerUIElement>(pizza)]);
        stickers.scrollView.ForceOutFirstSticker();
        // The pizza came later but is listed first, so it slid in below the olive it would have
        // covered.
        Assert.Equal(["pizza", olive.Name], Placed.ConvertAll(sticker => sticker.Name));
    }

    [Fact]
    public void What_is_tapped_in_the_tray_lies_on_a_pizza_and_brings_out_nothing_from_below_it()
    {
        stickers.places = [game.Find<Page>().Transform.Add("Plate").With(plate => plate.LocalPosition = new(0, 2, 0))];
        Drop(2);
        var (olive, pizza) = (Placed[0], Placed[1]);
        ((RectTransform)pizza.Transform).Size = new(600, 600);
        // The olive now lies hidden under the pizza, which was placed after it and is 600 wide.
        olive.Transform.LocalPosition = pizza.Transform.LocalPosition;
        // At 400 the pasta is smaller than the pizza, so it may lie on top of it.
        var pasta = Sticker.Of<Spot>("pasta", new(64, 64), _ => { }, size: 400);
        stickers.scrollView.AddAndRandomizeUIElements([StickerUIElement.Of<StickerUIElement>(pasta)]);
        stickers.scrollView.ForceOutFirstSticker();
        // The two keep their order: the olive stays below the pizza, and the pasta becomes the
        // last and topmost.
        Assert.Equal([olive, pizza], Placed.Take(2));
        Assert.Equal("pasta", Placed[^1].Name);
    }

    [Fact]
    public void A_flicked_sticker_flies_off_and_is_gone_and_one_that_is_put_down_stays()
    {
        Drop(2);
        // A drag that ends at this pace is no throw, so both stickers are still there afterwards.
        game.Finger.Drag(Placed[0], to: new(960, 300), seconds: .4f);
        game.Run(seconds: .5f);
        Assert.Equal(2, Placed.Count);

        var flicked = Placed[1];
        // This brings the sticker to a known starting point for the throw.
        game.Finger.Drag(flicked, to: new(500, 500), seconds: .4f);
        game.Run(seconds: .5f);
        game.Finger.Press(flicked);
        // A slow machine sees the finger only now and then.
        for (int i = 1; i <= 3; i++)
        {
            game.Finger.MoveTo(new Vector2(500 + 400 * i, 500), seconds: 0);
            // Each jump of 400 is followed by only two steps, so the speed has to be judged from
            // three rough samples: x 900, 1300 and 1700.
            game.Run(steps: 2);
        }
        game.Finger.Lift();
        Assert.True(flicked.IsBeingThrown);
        game.Run(seconds: 1);
        Assert.Single(Placed);
    }

    [Fact]
    public void Clearing_the_page_takes_them_all_out_of_reach_at_once_and_the_button_waits_for_the_next_one()
    {
        Drop(5);
        // The stickers are in the middle of their signal when the hoover starts; its end must not
        // make them touchable again.
        foreach (var sticker in Placed) sticker.Signal();
        game.Finger.Tap(stickers.hooverButton);
        game.Run(seconds: .6f);
        // They may still be seen on the page at this time, but no finger can take one back.
        Assert.All(Placed, sticker => Assert.False(sticker.TouchInput.IsTappable || sticker.TouchInput.IsDraggable));
        game.Run(seconds: 2);
        Assert.Empty(Placed);
        // The button has nothing to do on an empty page and becomes usable with the next sticker.
        Assert.False(stickers.hooverButton.IsUsable);
        Drop(1);
        Assert.True(stickers.hooverButton.IsUsable);

        game.Finger.Tap(stickers.hooverButton);
        // When the scene is no longer active the hoover does not play to its end: the page is
        // empty within three steps.
        game.Find<Page>().IsActiveScene = false;
        game.Run(steps: 3);
        Assert.Empty(Placed);
    }

    [Fact]
    public void Whoever_leaves_while_a_background_comes_finds_an_empty_page_and_a_button_that_works()
    {
        var seen = new List<int>();
        stickers.OnBackgroundCycled += seen.Add;
        Drop(2);
        game.Finger.Tap(stickers.swapBGButton);
        // The change is under way and the button is locked, which is the state that leaving must
        // not carry over.
        game.Run(seconds: .2f);
        Assert.False(stickers.swapBGButton.IsUsable);
        stickers.DeinitGame();
        game.Run(seconds: .5f);
        Assert.False(stickers.Transform.Active);

        stickers.InitGameNoBackground();
        game.Run(seconds: 1.5f);
        Assert.Empty(Placed);
        for (int i = 0; i < 3; i++)
        {
            game.Finger.Tap(stickers.swapBGButton);
            game.Run(seconds: 1);
        }
        // The first 1 belongs to the change that was cut short. The new game starts from
        // background 0 again and its three taps give 1, 2 and, past the last one, 0.
        Assert.Equal([1, 1, 2, 0], seen);
    }

    [Fact]
    public void Whoever_is_back_soon_goes_on_with_the_page_and_later_or_on_an_empty_one_begins_anew()
    {
        var background = stickers.backgroundImage;
        Drop(2);
        // The tray is hidden first, to see that it is still hidden when the child comes back.
        game.Finger.Tap(stickers.toggleButton);
        game.Run(seconds: 1);
        // Left while the background comes and a sticker is in the hand.
        game.Finger.Tap(stickers.swapBGButton);
        game.Finger.Press(Placed[0]);
        game.Finger.MoveTo(new Vector2(900, 500), seconds: .3f);
        stickers.DeinitGame();
        game.Run(seconds: 2);
        // The finger lifts only after the game has been left, so the sticker in the hand must
        // already have been put back by then.
        game.Finger.Lift();
        // A copy of what lay there before the return; it is compared sticker by sticker later.
        List<Sticker> left = [.. Placed];

        Assert.True(stickers.TryGoOn());
        // On a page that is taken up again this must add no sticker, so the same two are expected
        // below.
        stickers.ForceOutFirstSticker();
        game.Run(seconds: 1.5f);
        Assert.Equal(2, left.Count);
        Assert.Equal(left, Placed);
        Assert.All(Placed, sticker => Assert.Equal(stickers.StickerContainer, sticker.Transform.Parent));
        // The change that was interrupted is finished: the new picture is in place and fully
        // visible.
        Assert.Equal((Colour.White, stickers.backgrounds[1]), (background.Colour, background.Picture));
        Assert.True(stickers.hooverButton.IsUsable && stickers.swapBGButton.IsUsable && stickers.IsMinimized);

        stickers.DeinitGame();
        // One second beyond the remembered time is enough for the page to be forgotten.
        game.Run(seconds: TransitionData.REMEMBERED_SECONDS + 1);
        Assert.False(stickers.TryGoOn());

        // This page is left at once and has no stickers, so there is nothing to go on with,
        // however short the absence.
        stickers.InitGameNoBackground();
        stickers.DeinitGame();
        Assert.False(stickers.TryGoOn());
    }

    /// <summary>
    /// Six stickers get 2 seconds where three get 4, so the eating hoover must not need much longer
    /// for a fuller page.
    /// </summary>
    [Theory]
    [InlineData(false, 3, 4)]
    [InlineData(true, 3, 4)]
    [InlineData(true, 6, 2)]
    public void Each_hoover_gives_every_sticker_back_once_but_not_those_that_are_flying_off(bool eats, int count, float within)
    {
        var page = stickers.StickerContainer;
        ITemplate<StickerHoover> template = eats ? EatingStickerHoover.Template : ShrinkStickerHoover.Template;
        // The container and the active scene check are set before the hoover starts, as no
        // StickerGame does it here.
        var hoover = game.Scene.Create(template, under: page.Parent,
            before: made => (made.stickerContainer, made.activeSceneCheckObject) = (page, game.Find<Page>()));
        // One more than is counted: the last sticker is marked as thrown and has to be left out.
        Drop(count + 1);
        var flying = Placed[^1];
        flying.IsBeingThrown = true;

        var returned = new List<Sticker>();
        // The list may change as soon as the call is over.
        var list = new List<Sticker>(Placed);
        hoover.HooverStickers(list, returned.Add);
        list.Clear();
        // The stickers are taken over during the call itself, so clearing the list right after it
        // changes nothing.
        Assert.Equal(count, Placed.Count(sticker => sticker.IsBeingHoovered));
        game.Run(within);
        Assert.Equal(count, returned.Count);
        // Distinct catches a sticker that is given back twice while another is forgotten.
        Assert.Equal(count, returned.Distinct().Count());
        Assert.DoesNotContain(flying, returned);
    }

    [Fact]
    public void A_stamp_leaves_a_pale_place_in_the_tray_until_it_is_back_or_gone()
    {
        // The returnable gets its audio player and particles here; the empty puff is enough, since
        // only the way back is checked.
        var stamp = Sticker.Of<Spot>("stamp", new(64, 64), sticker => sticker.Transform.Add<SnowStampsReturnable>(back =>
            (back.returnAudioPlayer, back.returnParticle) = (sticker.Transform.Add<AudioPlayer>(), new Template<ParticleSystem>("Puff", (_, _) => { }))));
        stickers.scrollView.AddAndRandomizeUIElements([SnowStampsStickerUIElement.Of(stamp)]);
        game.Run(seconds: .1f);
        var place = game.Find<SnowStampsStickerUIElement>();

        game.Finger.Drag(place, to: new(900, 400));
        game.Run(seconds: .5f);
        // The button stays in the tray at a quarter of its opacity while its stamp is out.
        Assert.Equal(.25f, place.image.Alpha);
        // A tap on the pale place brings out no second stamp; it makes the one on the page show
        // itself.
        game.Finger.Tap(place);
        var out1 = Assert.Single(Placed);
        // It wiggles: here I am!
        Assert.False(out1.IsTappable);
        // Dragged down to the tray, the stamp is taken back, and its place gets its full colour.
        game.Finger.Drag(out1, to: new(960, 1000), seconds: .8f);
        game.Run(seconds: .1f);
        Assert.Empty(Placed);
        Assert.Equal(1, place.image.Alpha);

        // This time the stamp comes out by a tap and goes by the hoover, which has to free the
        // place as well.
        game.Finger.Tap(place);
        Assert.False(place.IsInteractable);
        game.Finger.Tap(stickers.hooverButton);
        game.Run(seconds: 2.5f);
        Assert.True(place.IsInteractable);
    }
}
