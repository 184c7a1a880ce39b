/*
 * Start runs Fade once, which waits, fades fadeImage to target and then switches the picture's
 * thing off, even if target leaves it visible.
 */
namespace Mabbo.UI;

/// <summary>Fades a picture once, then puts it away.</summary>
public class FadeUIElement : Component
{
    public float target;
    public float duration = .5f;
    public Image fadeImage;
    public bool withDelay;
    public float delay;

    protected override void Start() => StartRoutine(Fade());

    private IEnumerator Fade()
    {
        yield return Wait.Seconds(withDelay ? delay : 0);
        fadeImage.FadeTo(target, duration).OnComplete(() => fadeImage.Transform.Active = false);
    }
}
