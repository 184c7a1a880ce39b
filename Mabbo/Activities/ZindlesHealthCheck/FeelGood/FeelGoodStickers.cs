/*
 * Keeps one table of remedies and turns it into what the sticker page needs: photos, and templates
 * of FeelGoodSticker that carry picture, size and sound. Each row takes its own photo when it is
 * created, and Photos and All both hand out that same one. A new row therefore reaches both.
 */
using Mabbo.Stickers;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>All that helps, in the order of the tray.</summary>
public static class FeelGoodStickers
{
    /// <summary>One remedy, photographed onto paper, and how it sounds.</summary>
    private sealed record Remedy(Model Look, string Sound, string File, float Size = 200, float Yaw = 174)
    {
        /// <summary>
        /// Set once per remedy, not at each reading, so the picture in Photos is the one on the
        /// sticker.
        /// </summary>
        public Snapshot Photo { get; } = Snapshot.Sticker($"ZindlesHealthCheck/stickers/{File}", Look, yaw: Yaw);
    }

    private static readonly Remedy[] cabinet =
    [
        new(Remedies.Plaster(Palette.Coral, Remedies.Print.Heart), SFX.zuk_fb_sticker_plaster_small, "plaster-heart", 190),
        new(Toys.Teddy(), SFX.zuk_fb_sticker_teddy, "teddy", 270, Yaw: 165),
        new(Remedies.CrossedPlasters, SFX.zuk_fb_sticker_plaster_big, "plaster-big", 230),
        new(Remedies.Thermometer, SFX.zuk_fb_sticker_thermometer, "thermometer", 250),
        new(Remedies.Medicine, SFX.zuk_fb_sticker_med_bottle, "medicine", 230),
        new(Remedies.Plaster(Palette.Sky, Remedies.Print.Star), SFX.zuk_fb_sticker_plaster_small, "plaster-star", 190),
        new(Remedies.BandageRoll, SFX.zuk_fb_sticker_bandage_roll, "bandage-roll", 210),
        new(Remedies.EyePatch, SFX.zuk_fb_sticker_eye_patch, "eye-patch", 230),
        new(Toys.Dinosaur(Palette.Teal), SFX.zuk_fb_sticker_dinoteddy, "dinosaur", 260, Yaw: 110),
        new(Remedies.Cast, SFX.zuk_fb_sticker_plaster_cast, "cast", 240),
        new(Remedies.Cream, SFX.zuk_fb_sticker_med_cream, "cream", 220),
        new(Remedies.Plaster(Palette.Lavender, Remedies.Print.Dots), SFX.zuk_fb_sticker_plaster_small, "plaster-dots", 190),
        new(Remedies.Spray, SFX.zuk_fb_sticker_med_spray, "spray", 230),
    ];

    /// <summary>
    /// Has to stay below the table: static fields are filled from top to bottom, and above it
    /// cabinet would still be null.
    /// </summary>
    public static readonly Snapshot[] Photos = [.. cabinet.Select(remedy => remedy.Photo)];

    /// <summary>
    /// The query runs anew whenever it is enumerated, so each pass calls Sticker.Of again for every
    /// row.
    /// </summary>
    public static IEnumerable<ITemplate<Sticker>> All =>
        cabinet.Select(remedy => Sticker.Of<FeelGoodSticker>(remedy.File, remedy.Photo.Picture, sticker => sticker.audioID = remedy.Sound, remedy.Size));
}
