namespace Diorama;

/// <summary>
/// One sound that plays. How long it does is counted in the game's steps, whether somebody hears it or not, so that a run
/// repeats exactly. One that was never heard (an unknown id, one of those played only now and then) has ended from the start.
/// </summary>
public sealed class Voice
{
    // Shorter than a hearable fade, longer than a click.
    private const float stopSeconds = .015f;

    // When the next part of a long piece is made, and when it takes over.
    private const float partAhead = 8, partTurn = .1f;

    // Six decibels.
    private const float roomForOthers = .4f;

    internal static readonly Voice Silent = new(new SoundGroup(""), null, new Bus(""), null) { ended = true };

    private readonly Bus bus;
    private Take? take;
    private int part;
    private bool ended, isLeaving;
    private double played, partBegan;
    private float room = 1, level = 1, levelWanted = 1, levelSpeed;

    internal Voice(SoundGroup group, Take? take, Bus bus, Transform? at)
    {
        Group = group;
        this.take = take;
        this.bus = bus;
        At = at;
        played = -group.Delay;
        if (at != null) Place = at.Position;
    }

    public string Id => Group.Id;

    /// <summary>The name of the take that was chosen; ask for it to hear the same again.</summary>
    public string Take => take?.Name ?? "";

    /// <summary>The thing it sounds at, or null for one that sounds everywhere.</summary>
    public Transform? At { get; }

    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;

    /// <summary>Its own pitch and that of its bus together.</summary>
    public float PitchHeard => Pitch * bus.Pitch;

    /// <summary>What is left of its recording's loudness on the way to the ear: all volumes together.</summary>
    public float VolumeHeard => IsDue && !ended ? Group.Volume * Share * Volume * level * room * bus.Volume * Ear.Nearness : 0;

    /// <summary>How long it plays at its natural pitch; 0 for silence.</summary>
    public float Seconds => take?.Seconds ?? 0;

    public bool Loops => Group.Loops;

    /// <summary>True until its end, also while it fades out.</summary>
    public bool IsPlaying
    {
        get
        {
            // One that is still being made has not ended; only a run that must repeat exactly waits to know its length.
            if (!ended && !Loops && played > 0 && (IsLengthKnown || Game.Current.Options.Repeatable) && played >= Seconds) End();
            return !ended;
        }
    }

    /// <summary>On its way out, but still to be heard.</summary>
    public bool IsFadingOut => isLeaving && IsPlaying;

    internal SoundGroup Group { get; }
    /// <summary>Those that were there when it began.</summary>
    internal Scene[] Scenes { get; init; } = [];
    internal Vector3 Place { get; private set; }
    internal Mixer.Strand? Strand { get; set; }
    internal bool IsLengthKnown => Loops || take is not { IsLengthKnown: false };
    internal Task<Recording>? Recording => take?.Prepare();
    internal bool IsFollowing { get; init; } = true;
    internal bool WasStopped => ended && isLeaving;
    internal bool IsDue => played >= 0;
    internal double Played => played;

    /// <summary>Seconds since somebody has asked for it.</summary>
    internal double Age => played + Group.Delay;
    internal bool IsSilenced => levelWanted == 0;

    /// <summary>Something of it reaches the ear now.</summary>
    internal bool IsHeard => IsDue && IsPlaying && Ear.Nearness > 0;
    private (float Side, float Nearness) Ear => At == null ? (0, 1) : Ears.Hear(Place, At.Layer);
    /// <summary>Less than 1 if others of its kind began with it.</summary>
    internal float Share { get; init; } = 1;

    public void Stop() => FadeOut(0);

    /// <summary>Grows silent, then ends.</summary>
    public void FadeOut(float seconds)
    {
        if (seconds <= 0) End();
        else FadeTo(0, seconds);
        isLeaving = true;
    }

    /// <summary>Moves to another loudness. At 0 it plays on unheard; a voice that was on its way out stays.</summary>
    public void FadeTo(float volume, float seconds)
    {
        isLeaving = false;
        levelWanted = volume;
        levelSpeed = seconds > 0 ? MathF.Abs(volume - level) / seconds : float.MaxValue;
        if (seconds <= 0) level = volume;
    }

    /// <summary>Makes room at once, and comes back without haste.</summary>
    internal void StepBack(bool isOther) => room = isOther ? MathF.Max(roomForOthers, room - .03f) : MathF.Min(1, room + .01f);

    internal void Step()
    {
        const float second = 1 / 60f;
        played += second * PitchHeard;
        float way = levelSpeed * second;
        level = MathF.Abs(levelWanted - level) <= way * 1.001f ? levelWanted : level + MathF.Sign(levelWanted - level) * way;
        if (isLeaving && level == levelWanted) End();

        if (At is { IsDestroyed: false })
        {
            if (IsFollowing) Place = At.Position;
        }
        // What ends by itself sounds on where its thing was last; a loop has nobody left who would stop it.
        else if (At != null && Loops && !isLeaving) FadeOut(.2f);

        if (IsLengthKnown) _ = IsPlaying;
        if (!ended) Tune();
    }

    /// <summary>True when the next part's turn has come. If that is not ready, the present one is heard once more.</summary>
    internal bool ComesToNextPart(bool mayWait)
    {
        if (!Group.IsInParts || Strand is not { SecondsLeft: < partAhead and var left }) return false;
        int next = (part + 1) % Group.Takes.Count;
        var making = Group.Takes[next].Prepare();
        // A part that has just taken over is itself still before its first note.
        if (left > partTurn || played < partBegan + 2 * partTurn || !(making.IsCompleted || mayWait)) return false;
        (part, take, partBegan) = (next, Group.Takes[next], played);
        return true;
    }

    /// <summary>Hands on to the mixer how it sounds now, once there is something to mix.</summary>
    internal void Tune()
    {
        if (Strand == null) return;
        Strand.Set(VolumeHeard, PitchHeard, Ear.Side);
    }

    private void End()
    {
        if (ended) return;
        ended = true;
        // What has run its time falls silent by itself; what is cut short does so without a click.
        if (Strand != null && (Loops || played < Seconds)) Strand.Stop(stopSeconds);
    }
}
