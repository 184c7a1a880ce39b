/*
 * Play starts the animation and the sound together and keeps the voice, so that StopAndFadeOut can
 * quieten it later. The fade runs as a routine: step by step it lowers the voice and makes a cover
 * in backgroundColor more solid. Without an earlier Play only the cover appears.
 */
namespace Quillamar.UI.Splash;

/// <summary>The studio's animated sign with its sound. When it is told to stop, both fade behind a plain colour.</summary>
public class AnimatedSplash : Component
{
    public Colour backgroundColor = new(.7176471f, .9137255f, .94509804f);
    public Animator animator;
    public Image fadeOutRenderer;

    /// <summary>The id of its sound.</summary>
    public string audioClip = "";

    private readonly int playTrigger = Animator.Id("Play");
    private Voice? audioSource;

    public void Play()
    {
        animator.Trigger(playTrigger);
        audioSource = Sounds.Play(audioClip);
    }

    public void StopAndFadeOut(float fadeOutDuration)
    {
        animator.Enabled = false;
        StartRoutine(FadeOut(fadeOutDuration));
    }

    private IEnumerator FadeOut(float duration)
    {
        // The sound falls from its present volume: from .6 it is at .3 halfway.
        float startVolume = audioSource?.Volume ?? 0;
        fadeOutRenderer.Colour = backgroundColor.Fade(0);
        fadeOutRenderer.Transform.Active = true;
        for (float t = 0; t < duration; t += Time.StepSeconds)
        {
            float part = Math.Clamp(t / duration, 0, 1);
            if (audioSource != null) audioSource.Volume = startVolume * (1 - part);
            fadeOutRenderer.Colour = backgroundColor.Fade(part);
            yield return null;
        }
        audioSource?.Stop();
        // Inside the loop part stays below 1, so the full colour is set here. A duration of 0
        // comes straight to this.
        fadeOutRenderer.Colour = backgroundColor;
    }
}
