/*
 * Lets a tottle play the guitar, whether a child hands it over or a tap sends him to fetch it. On
 * release, CozyCampfireGuitarHolder calls LetPlay at once; on a tap, SitDownAndPlay first picks it
 * up and looks for a seat. LetPlay needs PlayingSongState to be accepted before StartPlaying times
 * the song. The state itself makes the music and announces its beginning and end, by which
 * CampfireMusic steps back and returns.
 */
namespace Mabbo.CampingAdventure;

/// <summary>Leans by the fire while the parents are there. Whoever gets it plays a song for the others.</summary>
public class CozyCampfireGuitar : BaseProp
{
    private const float size = 1.25f;

    public static readonly Template<CozyCampfireGuitar> Template = new("Guitar", (guitar, parts) =>
    {
        parts.Add(Toys.Guitar, scale: size);
        parts.With<Guitar>();
        (guitar.holdPosition, guitar.dragRotation, guitar.groundLevel) = (HoldPosition.BothHands, new(0, 180, 0), .6f);
        parts.TouchBox(new(-.5f, 0, 0), new(2.7f, 1.3f, .9f));
        parts.With<BaseSeekTapAction>();
        parts.With<PlayGuitarHoldableInteraction>();
        parts.With<TapPlayBaseProp>();
    });

    private const float songDuration = 6;

    private Routine? song;

    public event Action? OnStartPlaying;
    public event Action? OnSongFinished;

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        // Stopped first, so a guitar taken away in mid-song never reports that song as finished.
        song?.Stop();
        base.HandleDetachedFromPoint(point);
    }

    /// <summary>A song begins, if he can play now.</summary>
    public void LetPlay(MabboTottle player)
    {
        if (player.TrySetState(new PlayingSongState())) StartPlaying();
    }

    /// <summary>
    /// The timer only reports the end after six seconds, and only if somebody still holds the
    /// guitar; it does not take the player out of his state.
    /// </summary>
    public void StartPlaying()
    {
        StartRoutine(ref song, Utils.DoAfter(songDuration, () =>
        {
            if (IsAttached) OnSongFinished?.Invoke();
        }));
        OnStartPlaying?.Invoke();
    }
}

/// <summary>Before the belly, where the guitar sounds.</summary>
public class CozyCampfireGuitarPlayingHoldPoint : PropHoldPoint;

/// <summary>Plays as soon as the child lets go of the guitar.</summary>
public class CozyCampfireGuitarHolder : DefaultGuitarHolder
{
    protected override void HandleGuitarReleased(ITouchable touchable, Finger finger)
    {
        // Unhooks itself, so one release starts one song.
        prop?.OnDragEnd -= HandleGuitarReleased;
        (prop as CozyCampfireGuitar)?.LetPlay(tottle);
    }
}

/// <summary>Fetches the guitar, sits down with it and plays.</summary>
public class PlayGuitarHoldableInteraction : AbstractTapPlayInteraction
{
    private const float jumpDuration = .4f, settling = .4f;

    /// <summary>
    /// May be empty: with no free seat the player stays on his feet.
    /// </summary>
    public List<AttachPoint> seatAttachPoints = [];

    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (tappedObject.Touchable is BaseProp prop) tottle.Tottle.WhenIdle(() => StartRoutine(SitDownAndPlay(tottle.Tottle, prop)));
    }

    private IEnumerator SitDownAndPlay(MabboTottle player, BaseProp prop)
    {
        // Checked here again, since the wait for an idle player gives others time to take the
        // guitar.
        if (prop.IsDragging || prop.IsAttached || !player.TryPickUp(prop)) yield break;
        do
        {
            // Chosen anew on each round, because a seat free at the start of the walk may be taken
            // by the end. MinBy gives null when none is left.
            var seat = seatAttachPoints.Where(seat => seat.IsAvailable).MinBy(seat => Vector3.DistanceSquared(seat.Transform.Position, player.Transform.Position));
            if (seat == null)
            {
                yield return player.TurnToWithBuilder(Camera.Main);
                // He may have lost the guitar while turning.
                if (HasGuitar()) player.TrySetState(new PlayingSongState());
                yield break;
            }
            yield return player.SeekWithBuilder(seat).SetStoppingDistance(1.4f);
            yield return player.JumpToPointWithBuilder(seat, jumpDuration, Utils.JumpCurve);
            yield return Wait.Seconds(settling);
        }
        // Somebody else may have been quicker.
        while (HasGuitar() && !player.IsSitting);
        while (HasGuitar() && !player.IsIdle) yield return Wait.NextStep;
        if (HasGuitar()) (prop as CozyCampfireGuitar)?.LetPlay(player);

        // Being attached is not enough: it must hang on this player, as another may have picked it
        // up during a wait.
        bool HasGuitar() => prop.AttachPoint is { } hand && hand.Transform.IsBelow(player.Transform);
    }
}

/// <summary>The guitar sounds for as long as somebody plays it; Tobble still has to practise.</summary>
public class PlayingSongState : PlayingGuitarState
{
    private string song = "";

    private bool IsBeginner => tottle is CozyCampfireCollectingTottle { Minihobbin: CozyCampfireCollectingTottle.Minihobbins.Tobble };

    protected override void HandleEnter()
    {
        base.HandleEnter();
        // Kept in the field so that HandleExit fades out the very piece that was started here.
        song = IsBeginner ? Music.cmp_cozycampfire_guitar_tobble_loop : Music.cmp_cozycampfire_guitar_playing;
        if (tottle.IsShown) Sounds.Play(song, tottle);
        // Sent even when the player is not shown and no song sounds, so that it pairs with the one
        // in HandleExit.
        Sounds.Announce("campfire_song_begins", tottle);
    }

    protected override void HandleExit()
    {
        Sounds.FadeOut(song, seconds: .3f, tottle);
        // Tobble's loop is followed by a closing phrase; the other piece just fades.
        if (IsBeginner && tottle.IsShown) Sounds.Play(Music.cmp_cozycampfire_guitar_tobble_end, tottle);
        Sounds.Announce("campfire_song_ends", tottle);
        base.HandleExit();
    }

    /// <summary>
    /// Names dragging as the state to go on to, in place of the one set before.
    /// </summary>
    public override void HandleDragBegin(Finger? touchData) => returnState = tottle.NewDraggingState();
}
