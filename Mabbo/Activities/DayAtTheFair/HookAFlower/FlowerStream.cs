/*
 * Sets up the water of the game: a model of the basin, ripples above it and a trigger box that
 * turns touches into splashes. Place adds all three to a set and returns the splash controller.
 * They share one level and one middle line, so they stay aligned if either constant changes.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>A long basin with striped boards, through which the water runs from right to left.</summary>
public static class FlowerStream
{
    public const float LEVEL = .42f, MIDDLE = -5.1f;
    public const uint SPRAY = 0xC9F3F8;

    private const float width = 3.7f, boards = 24;

    /// <summary>It splashes wherever a finger slaps it.</summary>
    public static SplashController Place(SetBuilder set)
    {
        set.Place(basin);
        set.Place(SceneEffects.Ripples(30, 2.6f, speed: 1.1f), new(0, LEVEL + .07f, MIDDLE), yaw: 180);
        // The box is .4 high and its centre lies .2 below the level, so its top is exactly the
        // surface: .42 - .2 + .2 = .42.
        var water = set.Place<BoxCollider>("Water", new(0, LEVEL - .2f, MIDDLE));
        (water.Size, water.IsTrigger) = (new(40, .4f, width), true);
        var splashes = set.Place<TapSplashController>();
        splashes.splashTemplate = Splashes.Water;
        splashes.tappables.Add(water.Transform.Add<MabboTouchInput>(touch => touch.isDraggable = touch.isLongPressable = false));
        return splashes;
    }

    private static readonly Model basin = new("Stream", kit =>
    {
        kit.Water(-boards, boards, MIDDLE - width / 2, MIDDLE + width / 2, LEVEL);
        foreach (int side in new[] { -1, 1 })
        {
            float z = MIDDLE + side * (width / 2 + .1f);
            // Boards stand 2 apart and are 1.98 wide, which leaves a thin gap. Half of x + 24
            // counts them from 0 to 23, and its parity picks the colour: x = -24 gives coral, x =
            // -22 white.
            for (float x = -boards; x < boards; x += 2) kit.Paint((int)(x + boards) / 2 % 2 == 0 ? Palette.Coral : Palette.White, .5f).At(x + 1, .32f, z).Box(1.98f, .66f, .34f, .12f, 3);
        }
    });

    /// <summary>A leaf for each flower.</summary>
    public static readonly Model Pad = new("Lily pad", kit => kit.Paint(Palette.Leaf, .45f).At(0, 0, 0, yaw: 70)
        .Slab([Vector2.Zero, .. Enumerable.Range(0, 19).Select(i => .82f * Outline.Angle(.24f + i * (MathF.Tau - .48f) / 18))], .09f, .035f, 2));
}
