namespace Mabbo.UI;

/// <summary>The number of what has been found, large before the dimmed scene, while a voice reads it.</summary>
public class CountCollectableNumber : InterfacePart
{
    private const float dimmed = .2f, dimSeconds = .6f, voiceDelay = .4f, growSeconds = 1, staySeconds = 1.2f, shrinkSeconds = .8f;
    /// <summary>The share of its leaving for which it still keeps fingers away.</summary>
    private const float blocking = .6f;

    public CountCollectableController collectableController;
    /// <summary>The first shows one.</summary>
    public List<Picture> numberSprites;
    public Image numberImage;
    public Image backgroundFadeImage;

    private Routine? running;

    protected override void Start() => Hide();

    public virtual void Reveal(int index)
    {
        numberImage.Picture = numberSprites[index];
        numberImage.Transform.LocalScale = Vector3.Zero;
        numberImage.Transform.Active = backgroundFadeImage.Transform.Active = true;
        backgroundFadeImage.CatchesFingers = true;
        backgroundFadeImage.Alpha = 0;
        FadeTo(dimmed);
        StartRoutine(ref running, RevealCoroutine());
    }

    /// <summary>Out of sight at once; whoever waits for the end of the count still hears of it.</summary>
    public virtual void Hide()
    {
        numberImage.Transform.Active = backgroundFadeImage.Transform.Active = false;
        backgroundFadeImage.CatchesFingers = false;
    }

    protected virtual IEnumerator RevealCoroutine()
    {
        StartRoutine(Utils.DoAfter(voiceDelay, collectableController.PlayVONumber));
        yield return Utils.DoActionForDuration(growSeconds, t =>
        {
            float way = Easing.Sinusoidal.InOut(t);
            numberImage.Transform.LocalScale = new(way + .5f * MathF.Sin(MathF.PI * way));
        });
        yield return Wait.Seconds(staySeconds);
        StartRoutine(ref running, DisappearCoroutine());
    }

    protected virtual IEnumerator DisappearCoroutine()
    {
        FadeTo(0);
        return Utils.DoActionForDuration(shrinkSeconds, t =>
        {
            numberImage.Transform.LocalScale = new(1 - t + .3f * MathF.Sin(MathF.PI * t));
            backgroundFadeImage.CatchesFingers = t < blocking;
        }, () =>
        {
            Hide();
            collectableController.HandleDisplayComplete();
        });
    }

    private void FadeTo(float alpha)
    {
        Tween.KillAll(backgroundFadeImage);
        backgroundFadeImage.FadeTo(alpha, dimSeconds);
    }
}
