namespace Mabbo.Scratch;

/// <summary>A garden hose: take its end and swing it about.</summary>
public sealed class HoseExhibit : Exhibit
{
    private static readonly Model lawn = new("Lawn", kit => kit.Paint(0x7CCB72, .2f).Lawn(40, 26, (x, z) => z < 9).Hills(0x67BC6B, 0x55AE62));

    private static readonly Model post = new("Water post", kit => kit
        .Paint(Palette.Cream).At(0, .18f, 0).Drum(1.1f, .36f, .1f, 28).Paint(Palette.Teal).At(0, 0, 0).Cylinder(.45f, 2.4f, .12f, 24, 2)
        .Paint(Palette.Sunflower).At(0, 2.4f, 0).Drum(.56f, .24f, .1f, 24).At(0, 2.55f, 0).Ball(.46f)
        .Paint(Palette.White).At(.55f, 1.7f, 0, roll: 90).Drum(.24f, .5f, .05f, 18).Paint(Palette.Coral).At(0, 3.05f, 0).Drum(.5f, .16f, .07f, 20));

    private static readonly Model nozzle = new("Nozzle", kit => kit
        .Paint(Palette.Sunflower).At(0, 0, 0, pitch: 90).Drum(.2f, .7f, .06f, 18).Paint(Palette.Coral).At(0, 0, .45f, pitch: 90).Drum(.32f, .28f, .08f, 18));

    public override void Build(SetBuilder set)
    {
        set.Place(lawn);
        set.Place(post, new(-6, 0, 0));
        var hose = set.Place(new Template<BezierHose>("Hose", (end, parts) =>
        {
            parts.Add(nozzle, scale: 1.4f);
            parts.With<BaseProp>(prop => (prop.groundLevel, prop.dragRotation, prop.returnToOrigin) = (.4f, new(-20, 90, 0), false));
            parts.With<LineRenderer>(line => line.Colours = [Colour.Hex(0x3FBF6A)]);
            end.width = .36f;
        }), new(2, 2, 0));
        hose.Transform.LocalEulerAngles = new(-20, 90, 0);
        var tap = set.Spot("Tap", new(-5.2f, 1.7f, 0), yaw: 90);
        hose.hoseAnchor = tap;
    }
}
