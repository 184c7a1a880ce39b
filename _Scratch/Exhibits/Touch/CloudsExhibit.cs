namespace Mabbo.Scratch;

/// <summary>Clouds that rain when they are tapped.</summary>
public sealed class CloudsExhibit : Exhibit
{
    private static readonly Model meadow = new("Meadow", kit => kit.Paint(0x7CCB72, .2f).Lawn(40, 26, (x, z) => z < 9).Hills(0x67BC6B, 0x55AE62));

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 3.4f, 0));
        set.Place(meadow);
        for (int i = 0; i < 9; i++) set.Place(Plants.Bush(), new(-9 + i * 2.3f, 0, 3.5f + i * 37 % 5 * .6f), yaw: 180, scale: .6f + i * 13 % 4 * .12f);
        foreach (var (x, y, z, size) in new[] { (-5f, 6.6f, 2f, 1f), (1.2f, 7.4f, 3f, .8f), (6.4f, 6.2f, 1f, 1.15f) })
        {
            var cloud = set.Place(QVZCloud.Template, new(x, y, z), scale: size);
            cloud.xMinMax = new(-13, 13);
            cloud.baseRateOverTime = 30;
        }
    }
}
