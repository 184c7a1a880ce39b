/*
 * Supplies the portraits for the sunscreen panel, with a mask of the fur and a white rim for each.
 * A SunscreenPictures owns two snapshots of the same SunscreenModel, which poses itself in Start
 * and, for the second, tints its fur blue. FindFur turns the blue of the dyed one into the mask,
 * and DrawRim widens the outline of the plain one. Both wait until they are first asked for and
 * are then kept.
 */
using System.Runtime.InteropServices;
using Mabbo.UI;
using SkiaSharp;

namespace Mabbo.BoatTrip;

/// <summary>
/// The portraits in the panel. Each is photographed twice, the second time with its fur dyed blue: that tells where sunscreen can go.
/// </summary>
public sealed class SunscreenPictures
{
    public static readonly SunscreenPictures ZindleHead = new("zindle-head", BeachFolk.Zindle, isHead: true),
        ZindleTorso = new("zindle-torso", BeachFolk.Zindle, isHead: false);
    public static readonly SunscreenPictures GrandpaHead = new("grandpa-head", BeachFolk.Grandpa, isHead: true),
        GrandpaTorso = new("grandpa-torso", BeachFolk.Grandpa, isHead: false);

    /// <summary>
    /// Static fields are set in the order in which they are written, so this has to stay below the
    /// four portraits, or it would meet null. It holds eight snapshots, the plain one before the
    /// dyed one each time.
    /// </summary>
    internal static readonly Snapshot[] Photographs =
        [.. new[] { ZindleHead, ZindleTorso, GrandpaHead, GrandpaTorso }.SelectMany(pictures => new[] { pictures.photograph, pictures.dyed })];

    private const int size = 560;

    private readonly Snapshot photograph, dyed;
    private readonly Lazy<Picture> mask, rim;

    private SunscreenPictures(string name, Figure figure, bool isHead)
    {
        photograph = Snapshot.CutOut($"BoatTrip/{name}", set => Sit(set, isDyed: false), size);
        dyed = Snapshot.CutOut($"BoatTrip/{name}-fur", set => Sit(set, isDyed: true), size);
        mask = new(FindFur);
        rim = new(DrawRim);

        // The flags are set once the figure exists, and its Start reads them, so Start must not
        // run before this method is done.
        void Sit(SetBuilder set, bool isDyed)
        {
            var model = set.Figure<SunscreenModel>(figure);
            (model.isHead, model.isDyed) = (isHead, isDyed);
        }
    }

    public Picture Picture => photograph.Picture;
    /// <summary>Black where there is fur.</summary>
    public Picture Mask => mask.Value;
    /// <summary>A white rim around the portrait, as wide as <see cref="RIM"/> beyond its edges.</summary>
    public Picture Rim => rim.Value;

    public const int RIM = 16;

    /// <summary>Where the head is in a portrait of the whole figure, in dots from its upper left corner: as wide as what is seen above the arms.</summary>
    public (Vector2 Place, Vector2 Size) Find(SunscreenPictures head)
    {
        // Only the upper 40 percent of the rows are searched, since farther down the arms would
        // widen the result.
        const float aboveArms = .4f;
        var seen = MemoryMarshal.Cast<byte, Pixel>(Picture.Pixels.GetPixelSpan());
        int left = Picture.Width, right = 0;
        // The dots lie row after row, so i % Width is the column. Left is the first column with a
        // dot more than half opaque, right the one after the last.
        for (int i = 0; i < (int)(Picture.Height * aboveArms) * Picture.Width; i++)
            if (seen[i].A > 128) (left, right) = (Math.Min(left, i % Picture.Width), Math.Max(right, i % Picture.Width + 1));
        // Scales the head's picture to the width found, keeping its shape: columns 100 to 300 and
        // a head picture 400 wide give a factor of .5.
        return (new(left, 0), head.Picture.Size * (right - left) / head.Picture.Width);
    }

    private Picture FindFur()
    {
        var seen = MemoryMarshal.Cast<byte, Pixel>(dyed.Picture.Pixels.GetPixelSpan());
        var found = new Picture(dyed.Picture.Width, dyed.Picture.Height) { Name = "where fur is" };
        // A view of the new picture's own memory: what is written to marks is in the picture at
        // once.
        var marks = MemoryMarshal.Cast<byte, Pixel>(found.Pixels.GetPixelSpan());
        // Blue has to exceed the stronger of red and green by more than 24: with red 60 and green
        // 70, a blue of 95 is fur and 94 is not. Whatever is transparent becomes white as well.
        for (int i = 0; i < seen.Length; i++) marks[i] = seen[i].A > 128 && seen[i].B > Math.Max(seen[i].R, seen[i].G) + 24 ? Colour.Black : Colour.White;
        return found;
    }

    /// <summary>
    /// The picture gains 16 dots on each side, but the outline grows by only 12, so 4 dots stay
    /// free at the edge.
    /// </summary>
    private Picture DrawRim() => new(Picture.Width + 2 * RIM, Picture.Height + 2 * RIM, canvas =>
        Picture.Show(portrait => canvas.DrawGrown(portrait, SKRect.Create(RIM, RIM, portrait.Width, portrait.Height), SKColors.White, RIM - 4)))
    { Name = "white rim" };
}

/// <summary>Holds still for its portrait.</summary>
internal sealed class SunscreenModel : Component, IFigureRole
{
    private static readonly BodyPart[] head = [BodyPart.Head, BodyPart.EarLeft, BodyPart.EarRight];
    private static readonly BodyPart[] limbs = [BodyPart.ArmLeft, BodyPart.ArmRight, BodyPart.HandLeft, BodyPart.HandRight, BodyPart.LegLeft,
        BodyPart.LegRight, BodyPart.FootLeft, BodyPart.FootRight];

    public bool isHead, isDyed;

    private FigureBody body;

    public void TakeBody(FigureBody given) => body = given;

    protected override void Start()
    {
        // Both photographs need the same pose, since the mask is laid over the portrait dot for
        // dot.
        body.Puppet.Enabled = false;
        body.Renderer.ContactShade = 0;
        foreach (var (arm, side) in new[] { (body.ArmRight, 1), (body.ArmLeft, -1) }) arm.LocalEulerAngles = new(-8, 0, side * 62);
        // A bright spot on the forehead would bleach a brow.
        body.Look(BodyPart.Head).Set("_Smoothness", .1f);
        // The torso counts as fur only if its colour is that of the fur; otherwise it is a
        // swimsuit. Hair is shown with the head but is not in the list, so it is not dyed.
        BodyPart[] fur = isHead ? head : body.Figure.Top == body.Figure.Fur ? [BodyPart.Torso, .. limbs] : limbs;
        if (isHead)
            for (int i = 0; i < body.Renderer.Parts.Count; i++) body.Renderer.Parts[i].Enabled = head.Contains((BodyPart)i) || (BodyPart)i == BodyPart.Hair;
        // Pose and visible parts are settled above this line, so that the two photographs differ
        // in nothing but the dye.
        if (!isDyed) return;
        foreach (var part in fur)
        {
            var look = body.Look(part);
            look.Set("_SecondaryTex", part == BodyPart.Head ? faceWithoutFeatures : plain);
            look.Set("_SecondaryTex_Scale", Vector2.One);
            look.Set("_SecondaryTexColor", Colour.Hex(0x0000FF));
        }
    }

    private static readonly Picture plain = new(8, 8, canvas => canvas.Clear(SKColors.White));

    /// <summary>Eyes, brows and mouth stay as they are.</summary>
    private static readonly Picture faceWithoutFeatures = new(512, 512, canvas =>
    {
        canvas.Clear(SKColors.White);
        canvas.Translate(256, 256);
        // From here on the picture runs from -1 to 1 both ways, with y downwards: an eye at (.40,
        // -.04) is centred on about dot (358, 246).
        canvas.Scale(256);
        // Clear cuts transparent holes. The dye does not show there, so FindFur leaves eyes, brows
        // and mouth out of the mask.
        using var hole = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Clear };
        foreach (int side in new[] { -1, 1 })
        {
            canvas.DrawOval(side * .40f, -.04f, .17f, .215f, hole);
            canvas.DrawOval(side * .41f, -.36f, .13f, .055f, hole);
        }
        canvas.DrawOval(0, .475f, .27f, .10f, hole);
    });
}
