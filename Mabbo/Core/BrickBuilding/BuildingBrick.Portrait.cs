using SkiaSharp;

namespace Mabbo;

public sealed partial record BuildingBrick
{
    private const int studSize = 60;
    private const float brightness = 1.3f;

    /// <summary>In white there would be no room for what is brighter than the front.</summary>
    private static readonly Diorama.Colour grey = Diorama.Colour.Hex(0xA8A8A8);

    /// <summary>One of each kind is photographed in grey; each colour takes its light and shade from that.</summary>
    public static readonly IReadOnlyList<Snapshot> Portraits =
    [
        .. new[] { One(0), Two(0), Four(0), Six(0), Arch(0), SmallRoof(0, true), SmallRoof(0, false), LargeRoof(0, true), LargeRoof(0, false),
            Turret(0) }.Select(brick =>
            Snapshot.CutOut($"Bricks/{brick.Foot}", set => set.Place(brick.Shape.Model, yaw: brick.IsTurned ? 160 : -20).Get<MeshRenderer>()!.Colour = grey,
                size: studSize * Math.Max(brick.Shape.Width, 2))),
    ];

    /// <summary>A picture for the tray of something that is built with, turned a little so that one sees its side.</summary>
    public static Snapshot PortraitOf(string name, Func<ITemplate<BrickBuildingProp>> template, int size) => Snapshot.CutOut(name, set =>
    {
        var brick = set.Place(template());
        brick.dragRotation = new(0, -20, 0);
        brick.Transform.Add<Body>(body => body.IsKinematic = true);
    }, size);

    /// <summary>What lies in a tray for it.</summary>
    public Picture Picture
    {
        get
        {
            if (field != null) return field;
            var photo = Portraits.First(portrait => portrait.Name.EndsWith($"/{Foot}")).Picture;
            return field = new(photo.Width, photo.Height, canvas =>
            {
                var dye = new SKColor(Colour);
                using var dyed = SKColorFilter.CreateColorMatrix([.. Light(dye.Red), .. Light(dye.Green), .. Light(dye.Blue), 0, 0, 0, 1, 0]);
                using var paint = new SKPaint { ColorFilter = dyed };
                photo.Show(pixels => canvas.DrawBitmap(pixels, 0, 0, SKSamplingOptions.Default, paint));
            });
        }
    }

    /// <summary>How much of a colour's channel the grey in the photograph brings out.</summary>
    private static float[] Light(byte channel)
    {
        float share = brightness * channel / 255;
        return [.3f * share, .5f * share, .2f * share, 0, 0];
    }
}
