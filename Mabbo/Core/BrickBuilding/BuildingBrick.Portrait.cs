using SkiaSharp;

namespace Mabbo;

public sealed partial record BuildingBrick
{
    private const int studSize = 60;

    /// <summary>One of each kind is photographed in white; their colours are laid over that.</summary>
    public static readonly IReadOnlyList<Snapshot> Portraits =
    [
        .. new[] { One(0), Two(0), Four(0), Six(0), Arch(0), SmallRoof(0, true), SmallRoof(0, false), LargeRoof(0, true), LargeRoof(0, false), Turret(0) }.Select(brick =>
            Snapshot.CutOut($"Bricks/{brick.Foot}", set => set.Place(brick.Shape.Model, yaw: brick.IsTurned ? 160 : -20), size: studSize * Math.Max(brick.Shape.Width, 2))),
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
            var white = Portraits.First(portrait => portrait.Name.EndsWith($"/{Foot}")).Picture;
            return field = new(white.Width, white.Height, canvas =>
            {
                using var dye = SKColorFilter.CreateBlendMode(new(Colour | 0xff000000), SKBlendMode.Modulate);
                using var paint = new SKPaint { ColorFilter = dye };
                canvas.DrawBitmap(white.Pixels, 0, 0, SKSamplingOptions.Default, paint);
            });
        }
    }
}
