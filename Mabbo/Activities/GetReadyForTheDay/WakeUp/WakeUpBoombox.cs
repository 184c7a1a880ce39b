namespace Mabbo.GetReadyForTheDay;

/// <summary>Plays as long as it is on, and holds its breath while the child is elsewhere.</summary>
public sealed class WakeUpBoombox : Boombox
{
    public static new readonly Template<WakeUpBoombox> Template = new("Boombox", (box, parts) => Boombox.Template.Begin(box, parts));

    private const string music = Music.rem_boombox_loop;

    private bool isHeard;

    public override void ToggleBoombox()
    {
        base.ToggleBoombox();
        Play();
    }

    public void BeHeard(bool value)
    {
        isHeard = value;
        Play();
    }

    private void Play()
    {
        if (!IsPlaying || !isHeard) Sounds.Stop(music, Transform);
        else if (!Sounds.IsPlaying(music, Transform)) Sounds.Play(music, Transform);
    }
}
