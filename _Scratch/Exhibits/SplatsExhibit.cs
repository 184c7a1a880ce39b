/*
 * Offers three toys that throw a coloured splat at the screen when tapped, and a puddle that
 * splashes. Build makes each toy a Thrower with a fitted collider and hands it a splat; the puddle
 * is wired to a TapSplashController instead.
 */
namespace Mabbo.Scratch;

/// <summary>Mud from the bucket, snow from the snowman and jam from the present land on the lens. The puddle splashes where it is tapped.</summary>
public sealed class SplatsExhibit : Exhibit
{
    private static readonly Model pond = new("Pond", kit => kit.Paint(0x6FD0E4, 1).Sheet(Outline.Blob(5, 1.5f, .1f)));

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        foreach (var (toy, x, colour) in new[] { (Toys.Bucket(), -4.5f, Palette.Mud), (Toys.Snowman, 0f, Palette.Snow), (Toys.Present(), 4.5f, Palette.Berry) })
        {
            var thrower = set.Place(toy.As<Thrower>((_, parts) => parts.With<BoxCollider>(box => box.Fit())), new(x, 0, 1));
            // Each toy gets a splat of its own, so setting the colour does not touch the others.
            thrower.splat = set.Place(ScreenSplatEffect.Template);
            thrower.splat.splatColor = colour;
        }
        var puddle = set.Place(pond, new(0, .02f, -4));
        puddle.Add<BoxCollider>().Fit();
        var splashes = set.Place<TapSplashController>();
        (splashes.splashTemplate, splashes.tappables) = (Splashes.Water, [puddle.Add<MabboTouchInput>()]);
    }

    private sealed class Thrower : AbstractTappable
    {
        /// <summary>
        /// Set by Build after the toy is placed; HandleTap uses it without a null check.
        /// </summary>
        public ScreenSplatEffect splat;

        protected override void HandleTap()
        {
            Transform.Hop(height: .6f, seconds: .4f);
            splat.ShowSplat();
        }
    }
}
