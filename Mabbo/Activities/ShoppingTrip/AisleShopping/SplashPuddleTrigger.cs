/*
 * Builds the puddle from flat shapes and lets it splash in two ways. A tap goes through the base
 * class and adds a small sound. LargeSplash, which AisleStyleZindle calls a moment after its jump
 * has begun, splashes where the jumper is and plays a medium sound.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>Somebody has spilled water in the aisle. It splashes at a tap, and when a child jumps in it.</summary>
public class SplashPuddleTrigger : TappablePuddle
{
    private const float width = 3, depth = 1.7f, jump = 1.3f;

    private static readonly Model water = new("Water on the floor", kit => kit
        .Paint(0x8FDCF2, 1).At(0, 0, 0).Slab(Outline.Blob(width / 2, depth / 2, .05f, 44, seed: 2), .06f, .03f, 2)
        .Paint(0xBDEDF8, 1).At(-.2f, .01f, .08f).Slab(Outline.Blob(width * .34f, depth * .3f, .06f, 36, seed: 5), .06f, .02f)
        .Paint(Palette.White, 1).At(-.75f, .06f, .28f, yaw: 20).Ball(.26f, .02f, .06f, 3).At(.8f, .06f, -.3f, yaw: 20).Ball(.14f, .02f, .04f, 3));

    public static readonly Template<SplashPuddleTrigger> Template = new("Puddle", (puddle, parts) =>
    {
        parts.Add(water);
        puddle.splashPoint = parts.Spot("Splash", new(0, .05f, 0));
        (puddle.splashTemplate, puddle.poolSize, puddle.masterMagnitude) = (Splashes.Water, 3, .8f);
        parts.TouchBox(new(0, .1f, 0), new(width, .3f, depth));
    });

    public Transform splashPoint;

    public Transform SplashPoint => splashPoint;

    public override void LargeSplash(Transform target)
    {
        // X and Z come from the target but the height from splashPoint, so a jumper still in the
        // air at Y 1 makes its splash down at the water.
        SplashAt(target.Position with { Y = splashPoint.Position.Y }, jump);
        Sounds.Play(SFX.emb_water_splash_medium, Transform);
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        Sounds.Play(SFX.emb_water_splash_small, Transform);
    }
}
