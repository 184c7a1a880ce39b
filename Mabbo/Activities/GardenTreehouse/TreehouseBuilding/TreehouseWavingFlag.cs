using SkiaSharp;

namespace Mabbo.GardenTreehouse;

/// <summary>A flag for the top of the house. Once it stands, a tap makes it wave.</summary>
public class TreehouseWavingFlag : BuildPropWavingFlag
{
    private const float pole = 2.2f;

    public static readonly Template<BrickBuildingProp> Template = new("Waving flag", (prop, parts) =>
    {
        BuildingBrick.One(Palette.Sunflower).Template.Begin(prop, parts);
        BuildingToy.GrowTo(prop, height: Bricks.Height + pole);
        var flag = parts.With<TreehouseWavingFlag>();
        flag.spinGroup = parts.Spot("Flag", new(0, Bricks.Height - .05f, 0));
        parts.Add(Buildings.Flag(Palette.Berry, pole), under: flag.spinGroup);
    });

    /// <summary>What lies in the cloud for it.</summary>
    public static readonly Picture Picture = BuildingToy.Draw(canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new(Palette.Silver | 0xff000000) };
        canvas.DrawRect(-.08f, 1, .16f, 2.4f, paint);
        paint.Color = new(Palette.Sunflower | 0xff000000);
        canvas.DrawRect(-.5f, 0, 1, 1.2f, paint);
        paint.Color = new(Palette.Berry | 0xff000000);
        using var line = new SKPathBuilder();
        line.AddPoly([new(.08f, 3.4f), new(1.25f, 2.9f), new(.08f, 2.4f)], close: true);
        using var cloth = line.Detach();
        canvas.DrawPath(cloth, paint);
    });

    public string soundGroup = SFX.emb_flag_on_tap;

    protected override void PlaySound() => Sounds.Play(soundGroup, Transform);
}
