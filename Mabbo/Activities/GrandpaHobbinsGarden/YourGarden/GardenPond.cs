/*
 * Builds a pond from code and makes it a tappable puddle: the template puts the model in, sets up
 * the splashes and lays a touch box over the water. A tap does what the base class does and adds a
 * sound.
 */
namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A little pond among stones, with lilies on it. It splashes under a finger.</summary>
public class GardenPond : TappablePuddle
{
    /// <summary>
    /// Water, stones and touch box all follow these, but the number of stones does not, so a wider
    /// pond gets wider gaps.
    /// </summary>
    private const float width = 4.4f, depth = 2, level = .14f;

    private static readonly Model look = new("Pond", kit =>
    {
        kit.Paint(0x9FE6EE, .9f, .1f).At(0, 0, 0).Slab(Outline.Blob(width / 2, depth / 2, .04f, 48, seed: 3), level, .03f, 2)
            .Paint(0x5CC3E8, .9f, .1f).At(.1f, .01f, -.04f).Slab(Outline.Blob(width * .41f, depth * .38f, .05f, 44, seed: 3), level, .02f, 2);
        const int stones = 17;
        for (int i = 0; i < stones; i++)
        {
            var at = Outline.Angle(i * MathF.Tau / stones) * new Vector2(width / 2 + .06f, depth / 2 + .05f);
            // Colours repeat every three stones, and the last, 16, is white beside the sand of
            // stone 0, so no neighbours match.
            kit.Paint(i % 3 == 0 ? Palette.Sand : i % 3 == 1 ? Palette.White : Palette.Stone, .4f).At(at.X, .1f, at.Y, yaw: i * 50).Ball(.36f + i % 4 * .03f, .22f + i % 3 * .03f, .27f, 5);
        }
        kit.Group(ModelKit.PlaceOf(new(.75f, level - .02f, -.2f), yaw: 20, scale: .8f), () => kit.Add(Plants.LilyPads));
    });

    public static readonly Template<GardenPond> Template = new("Pond", (pond, parts) =>
    {
        parts.Add(look, yaw: 180);
        (pond.splashTemplate, pond.poolSize, pond.masterMagnitude) = (Splashes.Water, 3, .7f);
        parts.TouchBox(new(0, level, 0), new(width, .2f, depth));
    });

    public override void LargeSplash(Transform target) => SmallSplash(target);

    protected override void HandleTap()
    {
        base.HandleTap();
        Sounds.Play(SFX.emb_water_splash_small, Transform);
    }
}
