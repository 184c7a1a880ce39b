/*
 * Shows a seed in the air, drops it to its landing place and reports when it is down. Awake stores
 * the place and size that each Drop returns to.
 */
namespace Mabbo.KitchenFun;

/// <summary>Pops up in the air above its mound and drops into the earth.</summary>
public class GrowYourOwnSeed : Component
{
    private static readonly Model seed = new("Seed", kit => kit
        .Paint(Palette.Sunflower, .6f).At(0, 0, 0).Lathe(18, new(0, 0), new(.20f, .05f), new(.32f, .24f), new(.30f, .42f), new(.16f, .66f), new(.04f, .82f), new(0, .84f))
        .Paint(Palette.White, .5f).At(0, .30f, .27f).Ball(.05f, .18f, .05f, 4).At(.16f, .30f, .22f).Ball(.04f, .15f, .05f, 4).At(-.16f, .30f, .22f).Ball(.04f, .15f, .05f, 4));

    public static readonly Template<GrowYourOwnSeed> Template = new("Seed", (_, parts) => parts.Add(seed));

    private const float dropSpeed = .5f, dropHeight = 2.5f;

    private Vector3 groundPosition, baseScale;
    private Sequence? dropSequence;

    /// <summary>
    /// A fixed height, not added to the ground: from 2.5 to a resting place at .42 the seed falls
    /// 2.08.
    /// </summary>
    private Vector3 PositionInAir => groundPosition with { Y = dropHeight };

    protected override void Awake()
    {
        (groundPosition, baseScale) = (Transform.Position, Transform.LocalScale);
        // Only after baseScale is read, or the seed would grow to nothing.
        Transform.LocalScale = Vector3.Zero;
    }

    public void Drop(float delay, Action doOnComplete)
    {
        // Otherwise two sequences would pull at the same seed.
        dropSequence?.Kill();
        Transform.LocalScale = Vector3.Zero;
        Transform.Position = PositionInAir;
        // dropSpeed is a duration, used twice: with a delay of 2 the seed lands after 2 + .5 + .5
        // = 3.
        dropSequence = new Sequence(this).Interval(delay).Append(this.ScaleTo(baseScale, dropSpeed, Ease.OutBounce))
            .Append(this.MoveTo(groundPosition, dropSpeed, Ease.InOutSine));
        dropSequence.OnComplete(doOnComplete);
    }

    public void Hide() => Transform.LocalScale = Vector3.Zero;
}
