using Quillamar.UI.Splash;

namespace Mabbo.UI;

/// <summary>Gives the background the colour of the studio's sign, then lets that begin. Once it is written and read, the splash goes on.</summary>
public class QuillamarSplashAnimation : Component
{
    private const float signSeconds = 3.5f;

    public Colour backgroundColor = new(.7176471f, .9137255f, .94509804f);
    public Image backgroundImage;
    public SplashScreen splash;
    public AnimatedSplash animatedSplash;

    protected override void Start()
    {
        splash.OnFadeOut += animatedSplash.StopAndFadeOut;
        StartRoutine(Utils.DoAfter(signSeconds, splash.FadeOutAndLoadNextScene));
        backgroundImage.ColourTo(backgroundColor, .5f).OnComplete(() => StartRoutine(Utils.DoNextFrame(animatedSplash.Play)));
    }

    protected override void OnDestroy() => splash.OnFadeOut -= animatedSplash.StopAndFadeOut;
}
