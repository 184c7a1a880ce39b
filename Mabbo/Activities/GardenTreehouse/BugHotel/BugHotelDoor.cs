/*
 * Builds the hotel's front door and shows a different bug at each opening, in a fixed round. The
 * template sets up the leaf, the sounds, the touch box and one hidden guest per lodger; Start then
 * listens to the opening and closing events of the base class. Opening pops the next guest up from
 * nothing, and closing shrinks him again.
 */
using Mabbo.Audio;

namespace Mabbo.GardenTreehouse;

/// <summary>The red door of the hotel. Each time that somebody knocks, another guest looks out.</summary>
public class BugHotelDoor : TappableWindowOrDoor
{
    private const float half = .62f, popOut = .45f, goIn = .2f;

    private static readonly (Model Look, float Size, string Voice)[] lodgers =
    [
        (Bugs.Ladybird, .42f, SFX.gth_sticker_ladybird), (Bugs.Bumblebee, .40f, SFX.gth_sticker_bumblebee), (Bugs.Snail, .36f, SFX.gth_sticker_snail),
        (Bugs.Spider, .38f, SFX.gth_sticker_spider),
    ];

    // Around its hinge.
    private static readonly Model leaf = new("Hotel door", kit => kit
        .Paint(Palette.Coral, .5f).At(-half, 0, 0).Extrude(Buildings.Arch(half, 1.25f), .18f, .07f)
        .Paint(Palette.White).At(-half, 1.28f, .09f).Extrude(Outline.Heart(.26f), .08f, .03f, 1).Paint(Palette.Sunflower).At(-half - .40f, .75f, .15f).Ball(.09f, 3));

    /// <summary>Stands on the threshold and faces +z.</summary>
    public static readonly Template<BugHotelDoor> Template = new("Hotel door", (door, parts) =>
    {
        // The leaf is modelled around x = -half so that its hinge lies at its origin; moving it by
        // +half brings its middle back to x = 0.
        door.swingingTransform = parts.Add(leaf, new(half, 0, .10f));
        door.OpenRotation = new(0, 118, 0);
        // Keeps the order of lodgers, because HandleOnOpen reads both lists with the same index.
        door.guests = [.. lodgers.Select(lodger => parts.Add(lodger.Look, new(-.08f, .04f, .35f), scale: lodger.Size))];
        door.openSFX = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.emb_brick_window_open);
        door.closeSFX = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.emb_brick_window_close);
        parts.TouchBox(new(0, .95f, .1f), new(1.5f, 1.9f, .5f));
    });

    public List<Transform> guests = [];

    private int next;

    protected override void Start()
    {
        foreach (var guest in guests) guest.Active = false;
        OnOpen += HandleOnOpen;
        OnClose += HandleOnClose;
    }

    private void HandleOnOpen(TappableWindowOrDoor door)
    {
        var (guest, lodger) = (guests[next], lodgers[next]);
        // With four guests, 3 is followed by (3 + 1) % 4 = 0.
        next = (next + 1) % guests.Count;
        foreach (var other in guests) other.Active = other == guest;
        // A quick knock may find him still shrinking from the last closing, and that tween would
        // fight the new one.
        Tween.KillAll(guest);
        guest.LocalScale = Vector3.Zero;
        guest.ScaleTo(lodger.Size, popOut, Ease.OutBack);
        Sounds.Play(lodger.Voice, Transform);
    }

    private void HandleOnClose(TappableWindowOrDoor door)
    {
        // He stays active at size zero until an opening picks somebody else.
        foreach (var guest in guests.Where(guest => guest.Active)) guest.ScaleTo(0, goIn, Ease.InQuad);
    }
}
