/*
 * Sets up the second splash: background, the sign with its quill and wave, a cover, and the parts
 * that run them. QuillamarSplashAnimation tints the background and then starts the AnimatedSplash,
 * whose animator has the clip that drives QuillamarSign.Show. SplashScreen fades the group and
 * leads to the main menu.
 */
using Quillamar.UI.Splash;

namespace Mabbo.UI;

/// <summary>The studio's sign on a pale sky.</summary>
[SceneName(SplashScreen.SceneName2)]
public sealed class StudioSplashSet : SceneSet
{
    /// <summary>
    /// The same colour as backgroundColor in QuillamarSplashAnimation, and BrandSplashSet uses it
    /// too; change both values together or the background shifts on the way.
    /// </summary>
    public static readonly Colour Sky = new(.7176471f, .9137255f, .94509804f);

    protected override void Build(SetBuilder set)
    {
        var canvas = set.Place<Canvas>().Transform;
        var background = Sheet(canvas, "Background", Sky);
        var group = canvas.Add("Everything").Add<Group>();
        group.Rect.Fill();

        var sign = group.Transform.Add("Sign").Add<QuillamarSign>(sign =>
        {
            sign.Rect.Pin(Side.Middle, 0, 40, 1200, 500);
            sign.wave = sign.Transform.Piece("wave", new(1100, 200));
            sign.quill = sign.Transform.Piece("quill", new(420, 560));
        });
        var animator = sign.Transform.Add<Animator>();
        // After the .5 seconds of tinting these 2.2 end at about 2.7, which leaves .8 to read the
        // name before the fade at 3.5.
        animator.Repertoire.Add(new Clip("Play", 2.2f, (thing, t) => thing.Get<QuillamarSign>()!.Show(t), on: "Play"));

        var animated = set.Place<AnimatedSplash>();
        (animated.animator, animated.audioClip) = (animator, SFX.splash_quillamar);
        animated.fadeOutRenderer = Sheet(canvas, "Cover", Sky.Fade(0));
        animated.fadeOutRenderer.Transform.Active = false;

        var splash = set.Place<SplashScreen>();
        (splash.splashGroup, splash.nextSceneAddress) = (group, MainMenu.SceneName);
        var beginning = set.Place<QuillamarSplashAnimation>();
        (beginning.splash, beginning.animatedSplash, beginning.backgroundImage) = (splash, animated, background);

        static Image Sheet(Transform on, string name, Colour colour)
        {
            var sheet = on.Add(name).Add<Image>();
            sheet.Colour = colour;
            sheet.Rect.Fill();
            return sheet;
        }
    }
}
