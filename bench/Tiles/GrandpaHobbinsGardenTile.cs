using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>A pumpkin that won every prize, and Grandpa beside it.</summary>
public sealed class GrandpaHobbinsGardenTile : PlaysetTile
{
    protected override Mood Mood => Moods.Garden;

    private static readonly Model pumpkin = new("Pumpkin", kit =>
    {
        for (int i = 0; i < 10; i++)
        {
            var spot = .72f * Outline.Angle(i * MathF.Tau / 10);
            kit.Paint(i % 2 == 0 ? Palette.Tangerine : 0xFFA852u).At(spot.X, 1.15f, spot.Y, yaw: -i * 36).Ball(.95f, 1.12f, .62f, 7);
        }
        kit.Paint(Palette.Fern).At(0, 0, 0).Tube([new(0, 2, 0), new(.05f, 2.45f, 0), new(.35f, 2.7f, .05f)], t => .2f - .08f * t, 10);
        kit.Paint(Palette.Leaf).At(-.5f, 2.3f, .3f, roll: 15, pitch: 20).Ball(.5f, .08f, .34f);
    });

    protected override void Fill()
    {
        Ground(Palette.Lawn);
        Behind(Buildings.Shed(), 2.6f, 3.4f);
        Behind(Buildings.Fence(9), 4, 2.2f);
        Behind(Plants.Sunflower(3.4f), -3, 1.6f);
        Behind(Plants.Tulip(), -3, -1.6f);
        Behind(Plants.Tulip(Palette.Sunflower), 3.1f, -1.9f);
        Show(pumpkin, 1.1f, -.2f, scale: 1.15f);
        Show(Toys.WateringCan(), -1.3f, -1.9f, y: .93f, yaw: 100);
        Pose(Hobbins.Grandpa, "Cheer", .8f, -1.75f, -.1f, yaw: 164);
        Pose(Hobbins.Tobble, "Cheer", .8f, 1.1f, .1f, y: 2.45f, yaw: 184);
    }
}
