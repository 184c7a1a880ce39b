/*
 * Finds a clip for each number when it is built, then plays them on request through the given
 * audio source. The constructor reads the language and fills numberVOs once, so a later change of
 * language needs a new reader. Read only looks into that table.
 */
namespace Mabbo.Audio;

/// <summary>Reads the numbers one to ten aloud, in the language that the app speaks when it is made.</summary>
public class NumberReader
{
    private const string audioPath = "VO";
    private const string englishAudioPath = "VO/English";
    private static readonly string[] words = ["", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "ten"];

    private readonly AudioSource audioSource;
    /// <summary>
    /// Indexed by the number itself, hence 11 places with 0 unused; null marks a number without a
    /// clip.
    /// </summary>
    private readonly string?[] numberVOs = new string?[11];

    public NumberReader(AudioSource audioSource)
    {
        this.audioSource = audioSource;
        InitializeNumbers();
    }

    /// <summary>Returns how many seconds the word takes; 0 if nothing is heard.</summary>
    public float Read(int number)
    {
        if (number is < 1 or > 10)
        {
            Log.Warning($"[NumberReader::ReadNumber] Number to read is out of 1-10 range ({number})");
            return 0;
        }
        if (numberVOs[number] is { } clip) return audioSource.PlayOneShot(clip).Seconds;
        Log.Warning($"[NumberReader::ReadNumber] No localized AudioClip for number ({number})");
        return 0;
    }

    private void InitializeNumbers()
    {
        string language = Terms.Language;
        var clips = MabboSounds.ClipsIn($"{audioPath}/{language}");
        // English steps in only when the language has no clips at all; a single missing number
        // stays silent.
        if (clips.Count == 0)
        {
            Log.Error($"[NumberReader::InitializeNumbers] No localized VO for ({language}), falling back to English");
            clips = MabboSounds.ClipsIn(englishAudioPath);
        }
        for (int n = 1; n <= 10; n++)
        {
            // File names must hold the English word in whatever language, and the first match
            // wins: "fourteen" would also pass for 4.
            numberVOs[n] = clips.FirstOrDefault(clip => Path.GetFileName(clip).Contains(words[n], StringComparison.OrdinalIgnoreCase));
            if (numberVOs[n] == null) Log.Error($"[NumberReader::InitializeNumbers] No localized audio for the number ({n}) in Language ({language})");
        }
    }
}
