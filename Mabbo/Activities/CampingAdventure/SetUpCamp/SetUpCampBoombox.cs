namespace Mabbo.CampingAdventure;

/// <summary>Each tap brings another song, to which everybody dances; the fourth switches it off, and so does time.</summary>
public class SetUpCampBoombox : Boombox
{
    private const float playTime = 10;
    private const int tracks = 3;

    public List<string> musicTracks = [];

    private int tapCount;
    private string? playing;
    private Routine? reset;

    public BaseProp BaseProp { get; private set; } = null!;

    protected override void Awake()
    {
        base.Awake();
        BaseProp = Get<BaseProp>()!;
        // It is luggage, too, and goes where the child carries it.
        IsDraggable = true;
    }

    // In the tent it would play for ever.
    protected override void OnDisable() => ResetRadio();

    // The scene decides: packed up it keeps silent.
    protected override void HandleTap() { }

    public void IterateTracks()
    {
        if (tapCount >= tracks)
        {
            ResetRadio();
            return;
        }
        TurnOn();
        StartRoutine(ref reset, Utils.DoAfter(playTime, ResetRadio));
        // One song at a time.
        Mute();
        playing = musicTracks[tapCount++];
        Unmute();
    }

    public void Mute()
    {
        if (playing != null) Sounds.Stop(playing);
    }

    public void Unmute()
    {
        if (playing != null) this.PlayFlat(playing);
    }

    public void ResetRadio()
    {
        StopRoutine(ref reset);
        tapCount = 0;
        Mute();
        playing = null;
        TurnOff();
    }
}
