namespace Mabbo.BirthdayParty;

/// <summary>Plays the music of the game: one tune for each parcel, a little higher after every layer.</summary>
public sealed class PassTheParcelBoombox : Boombox
{
    public static new readonly Template<PassTheParcelBoombox> Template = new("Boombox", (box, parts) => Boombox.Template.Begin(box, parts));

    private const float pitchChange = .1f;
    private const string soundGroupName = Music.rem_boombox_loop, busName = "Boombox";

    private string currentAudioName = "";
    private float currentPitch = 1;
    private bool playNewAudio = true;

    /// <summary>Whether a tap may start the music.</summary>
    public bool CanBoomboxPlay { get; set; }
    public bool WasTappedTooEarly { get; private set; }

    public override void ToggleBoombox()
    {
        WasTappedTooEarly = !IsPlaying && !CanBoomboxPlay;
        if (WasTappedTooEarly)
        {
            Jump();
            return;
        }
        if (IsPlaying) Sounds.Stop(soundGroupName);
        else PlayBoomboxStartAudio();
        base.ToggleBoombox();
    }

    /// <summary>As long as the parcel is the same one, so is the tune.</summary>
    private void PlayBoomboxStartAudio()
    {
        var tune = Sounds.Play(soundGroupName, Transform, take: playNewAudio ? null : currentAudioName);
        (currentAudioName, playNewAudio) = (tune.Take, false);
    }

    /// <summary>Not now.</summary>
    private void Jump()
    {
        Tween.CompleteAll(innerTransform);
        innerTransform.Hop(height: .2f, seconds: .5f);
    }

    public void ChangeAudioPitch(float pitch) => Sounds.Bus(busName).Pitch = pitch;
    public void ResetPitch() => ChangeAudioPitch(currentPitch);

    public void IncreaseAudioPitch()
    {
        currentPitch += pitchChange;
        ResetPitch();
    }

    public void ResetAudio()
    {
        currentPitch = 1;
        ResetPitch();
        playNewAudio = true;
    }
}
