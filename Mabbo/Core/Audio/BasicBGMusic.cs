namespace Mabbo.Audio;

/// <summary>Music for a scene without a carousel: it swells in one second, or is not there at all if the parents want none.</summary>
public class BasicBGMusic : Component
{
    private const float fadeInDuration = 1;

    public AudioSource aSource;

    protected override void Start()
    {
        if (!GlobalAudio.ShouldPlayBackgroundMusic)
        {
            Transform.Destroy();
            return;
        }
        aSource.Volume = 0;
        aSource.Play();
        StartRoutine(Utils.DoActionForDuration(fadeInDuration, amount => aSource.Volume = amount));
    }
}
