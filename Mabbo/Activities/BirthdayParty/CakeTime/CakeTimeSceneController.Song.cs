/*
 * Runs the song from the lighting of the candle to the cheering afterwards. Lighting it darkens
 * the room, takes touch away and starts Celebrate, which casts a guitarist and somebody to blow,
 * waits for the song and has the candle blown out 9 seconds later. The song starts in
 * HandleGuitarPlayingStarted, or in Celebrate if the guitarist takes too long; currentSong, empty
 * until then, tells one from the other. IsInHappyBirthdaySequence falls only when the candle
 * reports that it is blown out.
 */
namespace Mabbo.BirthdayParty;

// The candle burns: everybody sings, and somebody blows.
public sealed partial class CakeTimeSceneController
{
    private const float HappyBirthdaySequenceDuration = 13, beforeCasting = .5f, beforeBlowing = 9, oneAfterAnother = .2f, blowTime = 3.5f;
    /// <summary>So long all wait for the guitar. Then they sing without it.</summary>
    private const float longestWait = 10;
    /// <summary>
    /// The index given to GetOneShotAudioData stays below this number, so it has to agree with the
    /// four tunes each guest gets in CakeTimeSet.
    /// </summary>
    private const int tunes = 4;

    private Routine? guitarPlayingRoutine, sequence;
    private int guitarPlayingIndex;
    private string currentGuitarAudioId = "", currentSong = "";

    public bool IsInHappyBirthdaySequence { get; private set; }

    private void HandleCandleLightingChange(bool isLit)
    {
        if (isLit)
        {
            roomLighting.TurnOffLights();
            roomLighting.ShowCandleLight();
            InitHappyBirthdaySequence();
        }
        else if (IsActiveScene)
        {
            roomLighting.HideCandleLight();
            roomLighting.TurnOnLights();
        }
    }

    private void InitHappyBirthdaySequence()
    {
        // From here on Serve, FetchCake and GoToStool, should they end during the song, leave
        // their guests untouchable.
        IsInHappyBirthdaySequence = true;
        CancelTimeout();
        SetThingsTouchable(false);
        foreach (var guest in tottles)
        {
            guest.CancelDrag();
            guest.IsTouchable = false;
            guest.StopDoing();
            guest.StopPlayingGuitar();
            guest.ClearWhenIdleActions();
            // Who is falling is left to land; Celebrate waits for him.
            if (!guest.IsFalling) guest.TrySetState(new IdleState());
        }
        StartRoutine(ref sequence, Celebrate());
    }

    /// <summary>
    /// Guests are not included: InitHappyBirthdaySequence and LetCelebrate see to them one by one.
    /// </summary>
    private void SetThingsTouchable(bool value)
    {
        foreach (var picture in pictures) picture.IsTouchable = value;
        guitar.IsTouchable = candle.IsTouchable = teddy.IsTouchable = stool.IsTouchable = value;
        cake?.IsTouchable = value;
    }

    /// <summary>Whoever is late or missing, the song comes to its end.</summary>
    private IEnumerator Celebrate()
    {
        yield return Wait.Seconds(beforeCasting);
        // Whoever has just been put down gets up first: once he sways he stays where he is.
        float deadline = Time.Now + longestWait;
        // One guest who never lands holds the song up for ten seconds at most.
        yield return Wait.Until(() => !tottles.Any(singer => singer.IsFalling) || Time.Now > deadline);
        foreach (var singer in tottles) singer.Get<TottleManners>()?.ClearTheView();
        // Cast goes by distance, so it waits until nobody is still stepping aside.
        yield return Wait.While(() => tottles.Any(singer => singer.CurrentState is StepAsideState));
        var (player, blower) = Cast();
        // Must be emptied before the guitarist sets out. The name of the last song would end the
        // wait below at once, and nobody would notice that no music plays.
        currentSong = "";
        var music = StartRoutine(FetchGuitarAndPlay(player));
        StartRoutine(LetSway(tottles.Where(guest => guest != player && guest != blower).ToList()));

        deadline = Time.Now + longestWait;
        yield return Wait.Until(() => currentSong != "" || Time.Now > deadline);
        if (currentSong == "")
        {
            // The guitarist's routine is stopped before the song starts without him, or it would
            // go on and send him to play.
            music.Stop();
            PlaySong(player);
        }
        yield return Wait.Seconds(beforeBlowing);
        // Who sits there now counts, not who was cast: he may not have arrived.
        if (stoolAttachPoint.Attached is CakeTimeTottle guest) guest.BlowOutCandle(candle);
        // Nobody there? Then it was the draught.
        else candle.BlowOut(Vector3.UnitX, blowTime);
    }

    /// <summary>One for the guitar and another one for the stool.</summary>
    private (CakeTimeTottle Player, CakeTimeTottle? Blower) Cast()
    {
        // GoToStool reserves the seat, so somebody on his way there counts as seated.
        var seated = stoolAttachPoint.Attached as CakeTimeTottle ?? tottles.FirstOrDefault(stoolAttachPoint.IsReservedFor);
        // First whoever has the guitar, then the nearest one who is attached to nothing, then
        // anybody not seated. The last step throws if there is no such guest, so the scene needs
        // at least two.
        var player = tottles.FirstOrDefault(guest => guest.IsHoldingGuitar || guest.IsPlayingGuitar)
            ?? DistanceUtils.GetNearestObject(guitar.Transform.Position, tottles.Where(guest => guest != seated && !guest.IsAttached))
            ?? tottles.First(guest => guest != seated);
        // Without the exception the guitarist himself could be sent to the stool. Null comes back
        // if the stool is taken or nobody is free.
        return (player, seated ?? SendZindleOrNearestFigToStool(except: player));
    }

    private IEnumerator FetchGuitarAndPlay(CakeTimeTottle player)
    {
        // A pick-up or a start that fails leads to another round. Who still holds the guitar then
        // skips the walk.
        while (!player.IsPlayingGuitar)
        {
            if (!player.IsHoldingGuitar)
            {
                yield return player.SeekWithBuilder(guitar).SetStoppingDistance(1).AsErrand(withFreeHands: true);
                yield return Wait.Until(() => player.IsIdle);
                player.TryPickUp(guitar);
                yield return Wait.NextStep;
                yield return player.TurnToWithBuilder(Camera.Main);
            }
            yield return Wait.Until(() => player.IsIdle);
            yield return player.PlayGuitarInSight();
            yield return Wait.NextStep;
        }
    }

    private IEnumerator LetSway(List<CakeTimeTottle> audience)
    {
        foreach (var guest in audience)
        {
            // He first finishes what he is doing, then turns, then sways. The flag is asked last
            // because the song may be over by then.
            guest.WhenIdle(() => guest.TurnTo(Camera.Main, doAlways: () => guest.WhenIdle(() =>
            {
                if (IsInHappyBirthdaySequence) guest.Sway();
            })));
            yield return Wait.Seconds(oneAfterAnother);
        }
    }

    private void HandleGuitarPlayingStarted(CakeTimeTottle player)
    {
        float duration = HappyBirthdaySequenceDuration;
        if (IsInHappyBirthdaySequence)
        {
            // With no tune noted, HandleGuitarPlayingEnded finds nothing to stop, and the song
            // outlives the guitar.
            currentGuitarAudioId = "";
            PlaySong(player);
        }
        else
        {
            (currentGuitarAudioId, duration) = player.GetOneShotAudioData(guitarPlayingIndex);
            // Runs 0, 1, 2, 3, 0 and is shared by all guests, so another guitarist goes on with
            // the next tune.
            guitarPlayingIndex = (guitarPlayingIndex + 1) % tunes;
            Sounds.Play(currentGuitarAudioId, player);
        }
        StartRoutine(ref guitarPlayingRoutine, Utils.DoAfter(duration, player.StopPlayingGuitar));
    }

    private void PlaySong(CakeTimeTottle player)
    {
        currentSong = player.FullBirthdaySong;
        Sounds.Play(currentSong, player);
        // A song that starts while the scene is hidden is turned down to 0 in 0 seconds instead of
        // fading.
        if (!this.IsShown) LetMusicBeHeard(false);
    }

    /// <summary>A tune breaks off with the guitar; the song never does.</summary>
    private void HandleGuitarPlayingEnded(CakeTimeTottle player)
    {
        StopRoutine(ref guitarPlayingRoutine);
        if (currentGuitarAudioId != "") Sounds.Stop(currentGuitarAudioId, player);
        currentGuitarAudioId = "";
    }

    /// <summary>The neighbours hear nothing of it, but it plays on: whoever comes back in the middle of the song joins in.</summary>
    private void LetMusicBeHeard(bool value)
    {
        foreach (string music in new[] { currentSong, currentGuitarAudioId }) Sounds.FadeTo(music, value ? 1 : 0, seconds: value || this.IsShown ? .5f : 0);
    }

    private void HandleCandleBlownOut() => DeInitHappyBirthdaySequence();

    private void DeInitHappyBirthdaySequence()
    {
        IsInHappyBirthdaySequence = false;
        // The array itself is replaced, so after a song an index no longer stands for a certain
        // guest. Look them up by ID.
        tottles = [.. tottles.Shuffle()];
        // Whoever lights the candle again at once hears the next song.
        StartRoutine(ref sequence, LetCelebrate([.. tottles]));
        SetThingsTouchable(true);
        ResetTimeout();
    }

    private static IEnumerator LetCelebrate(CakeTimeTottle[] guests)
    {
        foreach (var guest in guests)
        {
            // Who does not celebrate but still sways is set idle, as the song is over.
            if (!guest.Celebrate() && guest.CurrentState is CakeTimeStates.SwayingState) guest.TrySetState(new IdleState());
            // Touch comes back guest by guest: with four of them after 0, .2, .4 and .6 seconds.
            guest.IsTouchable = true;
            yield return Wait.Seconds(oneAfterAnother);
        }
    }
}
