/*
 * Builds the column of five step pictures left of the menu's middle, and the board behind them.
 * The pictures are snapshots of the WashingModels, kept in a static array in the order of the
 * steps. Put picks one by its index, which must lie between 0 and 4, and hands the icon its
 * picture and two numbered discs, one for the inactive and one for the activated state.
 */
using Mabbo.UI;
using SkiaSharp;

namespace Mabbo.GetReadyForTheDay;

/// <summary>The five steps as pictures, from top to bottom.</summary>
internal static class WashingIcons
{
    /// <summary>
    /// Pictures 118 high at 128 apart leave gaps of 10; the board is 5 * 128 + 30 = 670 high.
    /// </summary>
    private const float size = 118, apart = 128, x = -590;

    private static readonly Snapshot[] pictures =
    [
        Snapshot.CutOut("GetReadyForTheDay/step-water", WashingModels.TapHandle, 256, yaw: 180),
        Snapshot.CutOut("GetReadyForTheDay/step-soap", set =>
        {
            set.Place(WashingModels.SoapBottle, yaw: 180);
            set.Place(WashingModels.SoapPump, new(0, 1.5f, 0), yaw: 180);
        }, 256),
        Snapshot.CutOut("GetReadyForTheDay/step-rub", set =>
        {
            set.Place(WashingModels.Hand(1), yaw: 180);
            // The half turn makes the palm face -z, so foam at z -1 lies in front of it.
            set.Place(WashingModels.Foam(1), new(.5f, -.1f, -1), yaw: 180, scale: 1.5f);
            set.Place(WashingModels.Foam(2), new(-.5f, .5f, -1), yaw: 180, scale: 1.2f);
        }, 256),
        Snapshot.CutOut("GetReadyForTheDay/step-rinse", set =>
        {
            set.Place(WashingModels.Hand(1), yaw: 180);
            // The jet hangs 4.2 down from its origin, so at 4.6 it ends at .4, over the palm.
            set.Place(WashingModels.Jet, new(0, 4.6f, -.9f), yaw: 180);
        }, 256),
        Snapshot.CutOut("GetReadyForTheDay/step-dry", WashingModels.Towel, 256, yaw: 180),
    ];

    /// <summary>What they lie on.</summary>
    public static void PutBoard(Transform menu) =>
        menu.Patch(Colour.Hex(0xFFEFDC, .92f), new(196, 5 * apart + 30)).Rect.Pin(Side.Middle, new(x - 12, 0), new(196, 5 * apart + 30));

    public static BusyBathroomMenuIconStep Put(Transform menu, int i)
    {
        var icon = menu.Add($"Step {i + 1}").Add<BusyBathroomMenuIconStep>();
        // Index 0 lands at 256, index 2 in the middle at 0, and index 4 at -256.
        icon.Rect.Pin(Side.Middle, new(x, (2 - i) * apart), new(size));
        icon.menuIcon = Picture("Picture", pictures[i].Picture, new(0, 0), size);
        icon.inactiveNumberIcon = Number(Palette.White, Style.Ink);
        icon.activatedNumberIcon = Number(Palette.Sunflower, Style.Ink);
        return icon;

        Image Picture(string name, Picture picture, Vector2 at, float width)
        {
            var image = icon.Transform.Add(name).Add<Image>();
            (image.Picture, image.KeepsShape, image.CatchesFingers) = (picture, true, false);
            image.Rect.Pin(Side.Middle, at, new(width));
            return image;
        }

        Image Number(uint disc, Colour ink)
        {
            // The centre is at -59 - 12 = -71, so a disc 46 wide overlaps the picture's left edge
            // at -59.
            var image = Picture("Number", round, new(-size / 2 - 12, 26), 46);
            image.Colour = disc;
            image.Transform.Write($"{i + 1}", 34, ink, isBold: true).Rect.Fill();
            return image;
        }
    }

    /// <summary>
    /// White, so that Number can colour it for either state. The radius of 46 leaves 2 pixels free
    /// around the disc for its smooth edge.
    /// </summary>
    private static readonly Picture round = new(96, 96, canvas =>
    {
        using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawCircle(48, 48, 46, white);
    })
    { Name = "disc" };
}
