/*
 * Derives a whole catalog of icons from one large picture. A fixed table holds the file suffix,
 * pixels, points, device and scale of each icon, and the properties reach into it by row number.
 * Texture scales the picture for a row, and Icon wraps that result with the row's points and
 * scale. Nothing is cached, so each reading scales again, and without a source picture the
 * textures and icons are null.
 */
using static Quillamar.AppIcons.AppIcon;

namespace Quillamar.AppIcons;

/// <summary>How icons are fitted when a tool writes them.</summary>
public sealed class IconExportSettings
{
    public string ScaleMode = "ScaleToFit";
    public float FillPercentage = 100;
    public Colour BackgroundColor = Colour.White;
}

/// <summary>All the icons that a telephone's catalog wants, from one large picture. Each is made anew when it is asked for.</summary>
public sealed class AppIconSet
{
    /// <summary>
    /// Pixels are the points times the scale: 83.5 points at Double make 167, and 60 at Triple make
    /// 180. A new row must keep to this.
    /// </summary>
    private readonly record struct Row(string Suffix, int Pixels, float Points, Idiom Idiom, Scale Scale);

    /// <summary>
    /// The order is fixed by the properties below, which name rows by number: row 3 is the 167
    /// icon, row 11 the 180 one. A row put in between would shift all those after it, so a new one
    /// belongs at the end. The suffixes tell apart icons of equal size, such as the three of 40
    /// pixels.
    /// </summary>
    private static readonly Row[] rows =
    [
        new("-Store-1024", 1024, 1024, Idiom.Marketing, Scale.Original),
        new("-iPad-76", 76, 76, Idiom.IPad, Scale.Original),
        new("-iPad-152", 152, 76, Idiom.IPad, Scale.Double),
        new("-iPad-167", 167, 83.5f, Idiom.IPad, Scale.Double),
        new("-iPad-Spotlight-40", 40, 40, Idiom.IPad, Scale.Original),
        new("-iPad-Spotlight-80", 80, 40, Idiom.IPad, Scale.Double),
        new("-iPad-Settings-29", 29, 29, Idiom.IPad, Scale.Original),
        new("-iPad-Settings-58", 58, 29, Idiom.IPad, Scale.Double),
        new("-iPad-Notification-20", 20, 20, Idiom.IPad, Scale.Original),
        new("-iPad-Notification-40", 40, 20, Idiom.IPad, Scale.Double),
        new("-iPhone-120", 120, 60, Idiom.IPhone, Scale.Double),
        new("-iPhone-180", 180, 60, Idiom.IPhone, Scale.Triple),
        new("-iPhone-Spotlight-80", 80, 40, Idiom.IPhone, Scale.Double),
        new("-iPhone-Spotlight-120", 120, 40, Idiom.IPhone, Scale.Triple),
        new("-iPhone-Settings-58", 58, 29, Idiom.IPhone, Scale.Double),
        new("-iPhone-Settings-87", 87, 29, Idiom.IPhone, Scale.Triple),
        new("-iPhone-Notifications-40", 40, 20, Idiom.IPhone, Scale.Double),
        new("-iPhone-Notifications-60", 60, 20, Idiom.IPhone, Scale.Triple),
    ];

    public string name = "";
    public IconExportSettings Settings = new();
    /// <summary>1024 dots wide and high.</summary>
    public Picture? appStore;

    /// <summary>
    /// Each reading makes 18 new pictures, so keep the array rather than reading this in a loop.
    /// Without a source picture it still has 18 entries, all null.
    /// </summary>
    public Picture?[] Textures => [.. Enumerable.Range(0, rows.Length).Select(Texture)];
    /// <summary>
    /// In points and in the order of Textures: entry 3 is 83.5, while the picture there is 167
    /// pixels wide.
    /// </summary>
    public float[] Sizes => [.. rows.Select(row => row.Points)];

    public Picture? AppStoreTexture => Texture(0);
    /// <summary>
    /// The icon scales a picture of its own; it does not share the one that the texture property
    /// returns.
    /// </summary>
    public AppIcon? AppStoreIcon => Icon(0);
    public Picture? IPad76x76Texture => Texture(1);
    public AppIcon? IPad76x76Icon => Icon(1);
    public Picture? IPad152x152Texture => Texture(2);
    public AppIcon? IPad152x152Icon => Icon(2);
    public Picture? IPadPro167x167Texture => Texture(3);
    public AppIcon? IPadPro167x167Icon => Icon(3);
    public Picture? IPadSpotlight40x40Texture => Texture(4);
    public AppIcon? IPadSpotlight40x40Icon => Icon(4);
    public Picture? IPadSpotlight80x80Texture => Texture(5);
    public AppIcon? IPadSpotlight80x80Icon => Icon(5);
    public Picture? IPadSettings29x29Texture => Texture(6);
    public AppIcon? IPadSettings29x29Icon => Icon(6);
    public Picture? IPadSettings58x58Texture => Texture(7);
    public AppIcon? IPadSettings58x58Icon => Icon(7);
    public Picture? IPadNotifications20x20Texture => Texture(8);
    public AppIcon? IPadNotifications20x20Icon => Icon(8);
    public Picture? IPadNotifications40x40Texture => Texture(9);
    public AppIcon? IPadNotifications40x40Icon => Icon(9);
    public Picture? IPhone120x120Texture => Texture(10);
    public AppIcon? IPhone120x120Icon => Icon(10);
    public Picture? IPhone180x180Texture => Texture(11);
    public AppIcon? IPhone180x180Icon => Icon(11);
    public Picture? IPhoneSpotlight80x80Texture => Texture(12);
    public AppIcon? IPhoneSpotlight80x80Icon => Icon(12);
    public Picture? IPhoneSpotlight120x120Texture => Texture(13);
    public AppIcon? IPhoneSpotlight120x120Icon => Icon(13);
    public Picture? IPhoneSettings58x58Texture => Texture(14);
    public AppIcon? IPhoneSettings58x58Icon => Icon(14);
    public Picture? IPhoneSettings87x87Texture => Texture(15);
    public AppIcon? IPhoneSettings87x87Icon => Icon(15);
    public Picture? IPhoneNotifications40x40Texture => Texture(16);
    public AppIcon? IPhoneNotifications40x40Icon => Icon(16);
    public Picture? IPhoneNotifications60x60Texture => Texture(17);
    public AppIcon? IPhoneNotifications60x60Icon => Icon(17);

    /// <summary>
    /// Both sides get the same length, so a source that is not square is stretched. A source named
    /// "Logo" gives "Logo-iPad-76" for row 1.
    /// </summary>
    private Picture? Texture(int i) =>
        appStore == null ? null : TextureScaler.ScaleTexture(appStore, rows[i].Pixels, rows[i].Pixels, appStore.Name + rows[i].Suffix);
    /// <summary>
    /// The icon is given points, not pixels: row 11 becomes 60 by 60 with "3x" and the file name
    /// ends in "-iPhone-180.png".
    /// </summary>
    private AppIcon? Icon(int i) => Texture(i) is { } texture ? new(texture, rows[i].Points, rows[i].Points, rows[i].Idiom, rows[i].Scale) : null;
}

/// <summary>The icon sets of an app.</summary>
public sealed class AppIconCatalogAsset
{
    public AppIconSet[] icons = [];
}
