namespace Diorama;

/// <summary>
/// Plays sounds by their ids: everywhere, or at a thing, from whose place in the picture they are then heard. Every id may play
/// several times at once. An unknown id is silent and said once. Without a loudspeaker all goes on as if there were one.
/// </summary>
public static class Sounds
{
    private const string languageKey = "diorama.sounds.language";

    private static SoundModule Keeper => Game.Current.Module<SoundModule>();

    /// <summary>Plays a sound that comes from everywhere.</summary>
    public static Voice Play(string id) => Keeper.Play(id, null, false, null);

    /// <summary>Plays a sound at a thing.</summary>
    /// <param name="follow">False: it stays where the thing was when it began.</param>
    /// <param name="take">The <see cref="Voice.Take"/> of an earlier play, to hear the same again.</param>
    public static Voice Play(string id, Transform at, bool follow = true, string? take = null) => Keeper.Play(id, at, follow, take);

    /// <summary>It will soon be wanted: long ones are then ready in time. May be called on any thread.</summary>
    public static void Prepare(params string[] ids) => Keeper.Prepare(ids);

    /// <summary>Ends all that plays under this id, or only what plays at one thing.</summary>
    public static void Stop(string id, Transform? at = null) => FadeOut(id, 0, at);

    public static void FadeOut(string id, float seconds, Transform? at = null)
    {
        foreach (var voice in Playing(id, at)) voice.FadeOut(seconds);
    }

    /// <summary>Changes the loudness of what plays; at 0 it plays on unheard. What is fading out goes all the same.</summary>
    public static void FadeTo(string id, float volume, float seconds, Transform? at = null)
    {
        foreach (var voice in Playing(id, at))
            if (!voice.IsFadingOut) voice.FadeTo(volume, seconds);
    }

    /// <summary>True until the last one has ended, also while it fades out.</summary>
    public static bool IsPlaying(string id, Transform? at = null)
    {
        // Counted, since many ask in every step.
        var voices = Keeper.Voices;
        for (int i = 0; i < voices.Count; i++)
            if (voices[i].Id == id && (at == null || voices[i].At == at) && voices[i].IsPlaying) return true;
        return false;
    }

    /// <summary>True if it plays. One that is fading out comes back.</summary>
    public static bool KeepPlaying(string id, float seconds = .3f)
    {
        if (Playing(id).LastOrDefault() is not { } voice) return false;
        if (voice.IsFadingOut) voice.FadeTo(1, seconds);
        return true;
    }

    public static IEnumerable<Voice> Playing(string id, Transform? at = null) =>
        Keeper.Voices.Where(voice => voice.Id == id && (at == null || voice.At == at) && voice.IsPlaying);

    /// <summary>All that plays anywhere.</summary>
    public static IReadOnlyList<Voice> Playing() => Keeper.Voices;

    public static IEnumerable<Voice> PlayingAt(Transform thing) => Keeper.Voices.Where(voice => voice.At == thing && voice.IsPlaying);

    /// <summary>Also those of its parts.</summary>
    public static IEnumerable<Voice> PlayingWithin(Transform thing) => Keeper.Voices.Where(voice => voice.At?.IsBelow(thing) == true && voice.IsPlaying);

    /// <summary>The sounds of a kind, whose volume and pitch may be changed together while they play.</summary>
    public static Bus Bus(string name) => Keeper.Bus(name);

    /// <summary>By how many decibels all that sounds is turned up, or down if it is below 0.</summary>
    public static float Loudness { get => Keeper.Loudness; set => Keeper.Loudness = value; }

    /// <summary>In which language lines are spoken, where a bank has several. It outlives the program.</summary>
    public static string Language
    {
        get => StoredSettings.GetText(languageKey, "English");
        set => StoredSettings.SetText(languageKey, value);
    }

    /// <summary>Tells the sound bank of something by which it may change how all sounds.</summary>
    public static void Announce(string name, Transform? from = null) => Keeper.Announce(name, from);

    /// <summary>Adds sounds of one's own; they come before those of the game.</summary>
    public static void AddBank(SoundBank bank) => Keeper.AddBank(bank);

    /// <summary>Keeps the mix from now on until the tape is disposed of.</summary>
    public static Tape Record() => Keeper.Record();
}
