/*
 * Builds a complete hunt in code and returns its controller. Hunt places the daisies, the screen
 * with its dimmer, the row, the presents and the star, and fills the fields that the controller's
 * Awake and Start read. Daisy, Present and star are templates, and their animator clips answer to
 * the triggers that the component classes fire. Index i ties a colour to its daisy, its portrait
 * and its outline in the row.
 */
using Mabbo.Audio;
using Mabbo.UI;

namespace Mabbo.CollectableHunt;

/// <summary>Puts up a whole hunt for daisies.</summary>
public static class HuntWords
{
    private const int boxes = 3;
    private const float starSize = 620, findSize = 300, boxSize = 330;
    /// <summary>Somebody who stands on a roof looks out below the row.</summary>
    private const float largest = 64;

    /// <param name="shownIn">The scenes of the ring in which the row of finds is seen.</param>
    /// <param name="places">Where daisies can hide, in the world of the whole playset; 2.2 studs apart or more.</param>
    public static CollectableHuntController Hunt(this SetBuilder set, string[] shownIn, params IEnumerable<Vector3> places)
    {
        var hunt = set.Place<CollectableHuntController>("Hunt");
        hunt.sceneNames = shownIn;
        hunt.hiddenPositions = [.. places.Select((place, i) => set.Spot($"Hiding place {i + 1}", place))];
        hunt.items = [.. HuntPictures.Colours.Select((colour, i) => set.Place(Daisy(colour, HuntPictures.Daisies[i].Picture)))];
        hunt.endSequenceLoop = Sound(hunt, SFX.emb_minigame_collectable_daisy_counting_loop);

        // Behind the way home, which stays open.
        var canvas = hunt.canvas = set.Place<Canvas>("Hunt's screen");
        canvas.Order = -1;
        // Added first, so that it lies behind the row, the presents and the star.
        var dimmer = hunt.blackoutFade = canvas.Transform.Add("Dimmer").Add<Image>();
        dimmer.Colour = Style.Veil;
        dimmer.Rect.Fill(-2);
        // The counters are made here from the amount as it stands now. Raising collectableAmount
        // afterwards would leave finds without a counter, and more than five would run past the
        // daisy pictures.
        hunt.uiCounterContainer = Row(canvas, hunt.collectableAmount);
        hunt.rewardContainers = [.. Enumerable.Range(0, boxes).Select(i => set.Place(Present(i), under: canvas))];
        hunt.collectableHuntStar = set.Place(star, under: canvas);
        return hunt;
    }

    private static AudioPlayer Sound(IPart at, string id)
    {
        var player = at.Transform.Add<AudioPlayer>();
        player.oneshotSFX = id;
        return player;
    }

    private static Template<CollectableHuntItem> Daisy(uint colour, Picture portrait) => new("Daisy", (daisy, parts) =>
    {
        daisy.group = parts.Add(Model.Shared("Daisy", colour, kit => kit
            .Paint(Palette.Fern, .4f).At(0, 0, 0).Tube([new(0, 0, 0), new(.04f, .4f, 0), new(0, .8f, 0)], .06f, 8, 2)
            .Paint(Palette.Leaf, .4f).At(.2f, .24f, 0, roll: 28).Ball(.22f, .05f, .11f, 3).At(-.2f, .34f, 0, roll: -28).Ball(.22f, .05f, .11f, 3)
            .Group(ModelKit.PlaceOf(new(0, 1.1f, .08f), pitch: -14), () => kit.Daisy(colour))), yaw: 180);
        daisy.collectableCounterSprite = portrait;
        // The star reads one sprite for each of its collectedImages. It has one, so one is enough
        // here; a second image there needs a second sprite here.
        daisy.collectableSprites = [portrait];
        daisy.collectionSFX = Sound(parts.Thing, SFX.emb_minigame_collectable_daisy_collection);
        // Reaches from -.1 to 1.9 in height and is wider than the flower head, so a tap that lands
        // just beside the petals still counts.
        parts.TouchBox(new(0, .9f, 0), new(1.6f, 2, 1));
    });

    private static CollectableHuntUICounterContainer Row(Canvas canvas, int amount)
    {
        var (group, row, size) = canvas.CounterRow(amount, largest);
        // Hidden, the row lies its own height and a margin further up, so that nothing of it hangs
        // into the screen.
        var container = canvas.Transform.Add("Finds").Add<CollectableHuntUICounterContainer>();
        (container.counterContainer, container.hiddenPosition) = (group, new(0, group.Height + Style.MARGIN));
        for (int i = 0; i < amount; i++)
        {
            var place = row.Transform.Add($"Find {i + 1}").Add<Image>();
            // The outline belongs to the place and the find lies on it as a child. Hiding a
            // counter therefore leaves the outline, which shows what is still missing.
            place.Picture = CountCollectableUI.Outlined(HuntPictures.Daisies[i].Picture);
            place.KeepsShape = true;
            // The row must not take taps that are meant for the scene behind it.
            place.CatchesFingers = false;
            place.Rect.Size = new(size);
            var counter = place.Transform.Add<CollectableHuntUICounter>();
            // Has no picture until the star lands and RevealCounter hands one over.
            counter.collectedImage = Picture(place.Transform, null, size);
            container.uiCounters.Add(counter);
        }
        return container;
    }

    private static readonly Template<CollectableHuntStar> star = new("Star", (star, parts) =>
    {
        star.group = parts.Add<Group>("Seen").Rect;
        var rays = Picture(star.group, HuntPictures.Rays, starSize * 1.7f);
        var body = Picture(star.group, HuntPictures.Star.Picture, starSize);
        // The find lies on top of the body but lets fingers through, so a tap on it reaches the
        // star as well.
        body.CatchesFingers = true;
        var find = Picture(star.group, null, findSize);
        find.Rect.AnchoredPosition = new(0, -14);
        star.collectedImages = [find];
        (star.tapSFX, star.confettiBurstSFX) = (Sound(parts.Add<AudioPlayer>("Tap"), SFX.emb_minigame_collectable_star_ontap),
            Sound(parts.Add<AudioPlayer>("Confetti"), SFX.emb_present_confetti_burst));

        star.animator = parts.With<Animator>();
        star.animator.Repertoire.Add(new("Rest", .05f, static (_, _) => { }, on: "Reset"));
        // The star is on the screen for .65 + 6 + .8 = 7.45 seconds unless it is hurried, so the
        // clip lasts nearly to the end. Longer times in CollectableHuntStar need a longer clip.
        star.animator.Repertoire.Add(new Clip("Shine", 7.4f, (_, t) =>
        {
            rays.Transform.LocalEulerAngles = new(0, 0, t * 160);
            find.Transform.LocalEulerAngles = new(0, 0, 9 * MathF.Sin(t * 30));
            find.Transform.LocalScale = new(1 + .07f * MathF.Sin(t * 45));
        }, on: "Spawn").At(.1f, "confetti"));
        // Does not look at which event it is, so any further event in a clip would burst confetti
        // too.
        star.animator.OnEvent += _ =>
        {
            star.PlayConfettiBurstSFX();
            Burst(star.group);
        };
    });

    private static Template<CollectableHuntRewardContainer> Present(int number) => new($"Present {number + 1}", (present, parts) =>
    {
        const float lidRest = boxSize * .42f;
        present.container = parts.Add<Group>("Place").Rect;
        present.group = present.container.Add("Flying").Add<Group>().Rect;
        // Added before box and lid, so it lies behind them until it rises. Presents 0, 1 and 2
        // hold daisies 1, 2 and 3; the remainder keeps the index inside the list.
        var gift = Picture(present.group, HuntPictures.Daisies[(number + 1) % HuntPictures.Daisies.Count].Picture, boxSize * .8f);
        var box = Picture(present.group, HuntPictures.Boxes[number].Picture, boxSize);
        var lid = Picture(present.group, HuntPictures.Lids[number].Picture, boxSize * 1.08f);
        box.CatchesFingers = lid.CatchesFingers = true;
        (present.revealSFX, present.confettiBurstSFX) =
            (Sound(parts.Add<AudioPlayer>("Comes"), SFX.emb_swish_small_ui), Sound(parts.Add<AudioPlayer>("Bursts"), SFX.emb_present_confetti_burst));

        present.animator = parts.With<Animator>();
        // Puts lid, box and gift back to rest; after an opening they would otherwise keep their
        // last pose, with the box shrunk to nothing.
        present.animator.Repertoire.Add(new("Closed", .05f, (_, _) => Show(0, 0, 0), on: "Reset"));
        // Only the upper half of the sine counts: the lid hops until t = .5, highest at .25, and
        // then rests until the loop starts over.
        present.animator.Repertoire.Add(new("Waits", 1.5f, (_, t) => Show(0, MathF.Max(0, MathF.Sin(t * MathF.Tau)), 0), on: "Idle", loops: true));
        // The lid is off and the gift is up at t = .25. From .88 to 1 box and gift shrink away,
        // before the container is hidden.
        present.animator.Repertoire.Add(new Clip("Opens", 2.9f, (_, t) => Show(MathF.Min(1, t * 4), 0, Math.Clamp((t - .88f) / .12f, 0, 1)),
            on: "Open").At(.02f, "confetti"));
        // Only the confetti: Open has played the sound already, whereas the star plays its own in
        // the event.
        present.animator.OnEvent += _ => Burst(present.group);

        // How far it is open, how high the lid hops as it waits, and how far all of it is gone.
        void Show(float opened, float hop, float gone)
        {
            float away = opened * opened;
            // Half open, the lid is 65 to the side and 205 above its rest. It climbs to about 229
            // and ends at 260 and 200, by then shrunk to nothing.
            lid.Rect.AnchoredPosition = new(away * 260, lidRest + 26 * hop + 620 * opened - 420 * away);
            lid.Transform.LocalEulerAngles = new(0, 0, 5 * hop - 300 * opened);
            lid.Transform.LocalScale = new(1 - away);
            // A hop stretches the box to 1.05 in width and presses it to .95 in height.
            box.Transform.LocalScale = new Vector3(1 + .05f * hop, 1 - .05f * hop, 1) * (1 - gone);
            gift.Rect.AnchoredPosition = new(0, 190 * Easing.Back.Out(opened));
            // Starts at 0, so nothing of the gift shows while the box is closed.
            gift.Transform.LocalScale = new(opened * (1 - gone));
        }
    });

    /// <summary>
    /// A null picture is for images that get theirs later, such as the find on the star.
    /// </summary>
    private static Image Picture(Transform on, Picture? picture, float size)
    {
        var image = on.Add("Picture").Add<Image>();
        image.Picture = picture;
        image.KeepsShape = true;
        image.CatchesFingers = false;
        image.Rect.Size = new(size);
        return image;
    }

    /// <summary>Confetti from behind something on the screen.</summary>
    private static void Burst(RectTransform from)
    {
        const float depth = 9;
        // The point on the screen is carried into the world at this depth before the camera. The
        // flags are set before the confetti starts, and as it removes itself, nobody has to keep
        // hold of it.
        from.Scene.Create(SceneEffects.Confetti, at: Camera.Main.ScreenToWorld(from.ScreenMiddle, depth),
            before: confetti => (confetti.PlaysAtOnce, confetti.RemovesItself) = (true, true));
    }
}
