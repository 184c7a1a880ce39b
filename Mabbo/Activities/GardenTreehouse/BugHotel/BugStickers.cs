/*
 * Pairs bug toys with a sound, a file name and a size, and turns that one table into two things:
 * photographs, and sticker templates that show them. A guest makes its photo as it is built, and
 * both Photos and All read it from there. StickersExhibit puts the templates into its tray behind
 * two stamps, in table order.
 */
using Mabbo.Stickers;

namespace Mabbo.GardenTreehouse;

/// <summary>All that moves into the bug hotel, in the order in which it lies in the tray.</summary>
public static class BugStickers
{
    /// <summary>One toy, photographed onto paper, and what it says.</summary>
    private sealed record Guest(Model Toy, string Sound, string File, float Size = 200)
    {
        /// <summary>
        /// Set once, as the guest is built, so Photos and All share one snapshot per guest.
        /// </summary>
        public Snapshot Photo { get; } = Snapshot.Sticker($"GardenTreehouse/stickers/{File}", Toy);
    }

    /// <summary>
    /// Has to stand above Photos: static fields are set from top to bottom, and Photos reads this
    /// one.
    /// </summary>
    private static readonly Guest[] guests =
    [
        new(Bugs.Ladybird, SFX.gth_sticker_ladybird, "ladybird"),
        new(Bugs.Butterfly(Palette.Pink, Palette.Berry, Palette.Butter), SFX.gth_sticker_butterfly01, "butterfly-pink", 240),
        new(Bugs.Bumblebee, SFX.gth_sticker_bumblebee, "bumblebee"),
        new(Bugs.Snail, SFX.gth_sticker_snail, "snail", 220),
        new(Bugs.Flower, SFX.gth_sticker_flower, "flower", 230),
        new(Bugs.Ant, SFX.gth_sticker_ant, "ant", 180),
        new(Bugs.Grasshopper, SFX.gth_sticker_grasshopper, "grasshopper", 230),
        new(Bugs.Spider, SFX.gth_sticker_spider, "spider", 210),
        new(Bugs.Leaf, SFX.gth_stcker_leaf, "leaf", 210),
        new(Bugs.Butterfly(Palette.Sky, Palette.Navy, Palette.Tangerine), SFX.gth_sticker_butterfly02, "butterfly-blue", 240),
        new(Bugs.Worm, SFX.gth_sticker_worm, "worm", 200),
        new(Bugs.Dragonfly, SFX.gth_sticker_dragonfly, "dragonfly", 250),
        new(Bugs.Beetle, SFX.gth_sticker_beetle, "beetle"),
        new(Bugs.Branch, SFX.gth_sticker_branch, "branch", 270),
        new(Bugs.Firefly, SFX.gth_sticker_firefly, "firefly"),
        new(Bugs.StickInsect, SFX.gth_sticker_stickinsect, "stick-insect", 260),
        new(Bugs.Woodlouse, SFX.gth_sticker_woodlouse, "woodlouse"),
    ];

    public static readonly Snapshot[] Photos = [.. guests.Select(guest => guest.Photo)];

    /// <summary>
    /// Lazy: each pass over it makes new templates, but from the same guests and photos.
    /// </summary>
    public static IEnumerable<ITemplate<Sticker>> All =>
        guests.Select(guest => Sticker.Of<BugHotelSticker>(guest.File, guest.Photo.Picture, sticker => sticker.soundGroup = guest.Sound, guest.Size));
}
