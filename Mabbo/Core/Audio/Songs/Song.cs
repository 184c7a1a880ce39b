using Mabbo.Audio.Recipes;

namespace Mabbo.Audio.Songs;

/// <summary>Eight bars or so: the chords as steps of the scale, one a bar ("2/5" shares one), and the melody.</summary>
/// <param name="Melody">
/// One sign for half a beat, a blank between bars: 1 to 7 are the steps of the scale, 8 9 a b c those above, w x y the fifth, sixth and
/// seventh below; "-" holds and "." rests.
/// </param>
public sealed record Verse(string Chords, string Melody);

/// <summary>A tune and how the band plays it. All keys lie close to C, in which the game's noises sing.</summary>
public sealed record Song(string Id, float Tempo, int Key, Style Style, Verse A, Verse B, params Instrument[] Leads)
{
    /// <summary>A tune of a single verse.</summary>
    public Song(string id, float tempo, int key, Style style, Verse only, Instrument lead) : this(id, tempo, key, style, only, only, lead) { }

    private const string steps = "wxy123456789abcd";
    private const int lowest = -3;
    private static readonly int[] scale = [0, 2, 4, 5, 7, 9, 11];

    /// <summary>
    /// The verses of each round; in small ones melody and drums rest, and so does the ear. Rounds differ: instruments take turns, the tune is
    /// decorated, a friend joins in. After the last the first comes again, unless a dot ends the song.
    /// </summary>
    public string Form { get; init; } = "AB Ab aB AB";

    /// <summary>Half beats that fall on the off-beat come this much later, as a part of a beat.</summary>
    public float Swing { get; init; }

    /// <summary>What is added to the band, such as somebody who sings along.</summary>
    public Action<Song, Score>? Guest { get; init; }

    public bool Loops => !Form.EndsWith('.');

    /// <summary>Each round is made by itself, when its turn comes.</summary>
    public IEnumerable<Take> Rounds =>
        Form.TrimEnd('.').Split(' ').Select((letters, round) => new Take($"{Id} {Tempo}/{round + 1}", () => Play(letters, round)));

    private float HalfBeat => 30 / Tempo;
    private int SignsABar => Style.Beats * 2;

    private Recording Play(string letters, int round)
    {
        var verses = letters.Select(letter => (Verse: letter is 'A' or 'a' ? A : B, IsSung: char.IsUpper(letter))).ToList();
        int halves = verses.Sum(part => ChordsOf(part.Verse).Length), bar = 0;
        // A song that ends lets its last notes ring.
        var score = new Score(Length(halves) + (Loops ? 0 : .1f), Loops);
        for (int i = 0; i < verses.Count; i++)
        {
            var (verse, isSung) = verses[i];
            int[] chords = ChordsOf(verse);
            // A song that ends comes to rest in its last bar.
            int played = chords.Length - (!Loops && i == verses.Count - 1 ? 2 : 0);
            for (int at = 0; at < played; at++) Style.Accompany(this, score, bar + at / SignsABar, at % SignsABar, chords[at], withDrums: isSung);
            if (isSung) Sing(score, round < 2 ? verse.Melody : Decorated(verse.Melody), chords, bar, Leads[(i + round) % Leads.Length], hasFriend: round > 2);
            bar += chords.Length / SignsABar;
        }
        Guest?.Invoke(this, score);
        return score.Mix();
    }

    /// <summary>The pitch of a step of the scale, counted from the song's key note.</summary>
    public float Pitch(int step) => Noises.Semitones(Key + scale[(step % 7 + 7) % 7] + 12 * (int)MathF.Floor(step / 7f));

    /// <summary>When a half beat sounds.</summary>
    public float At(int bar, int half) => (bar * SignsABar + half + (half % 2 == 1 ? Swing * 2 : 0)) * HalfBeat;

    public float Length(int halves) => halves * HalfBeat;

    /// <summary>How many signs a note lasts.</summary>
    public static int Held(string signs, int at)
    {
        int end = at + 1;
        while (end < signs.Length && signs[end] == '-') end++;
        return end - at;
    }

    private void Sing(Score score, string melody, int[] chords, int bar, Instrument lead, bool hasFriend)
    {
        melody = melody.Replace(" ", "");
        var friend = lead == Leads[0] ? Leads[^1] : Leads[0];
        float strength = Strength(lead), friendStrength = Strength(friend) * .45f;
        for (int i = 0; i < melody.Length; i++)
        {
            int step = StepOf(melody[i]);
            if (step < lowest) continue;
            float at = At(bar + i / SignsABar, i % SignsABar), length = Length(Held(melody, i)) * .92f, gain = i % SignsABar == 0 ? 1
                : i % 2 == 0 ? .87f : .68f;
            score.Play(lead, Pitch(step + 7), at, length, gain * strength, -.15f);
            if (!hasFriend) continue;
            // A third below, or a fourth where that lies in the chord.
            int below = (step - 3 - (chords[i] - 1) + 14) % 7 is 0 or 2 or 4 ? 3 : 2;
            score.Play(friend, Pitch(step + 7 - below), at, length, gain * friendStrength, .35f);
        }
    }

    // A ukulele carries a tune as far as a clarinet.
    private float Strength(Instrument lead) => .14f / lead(Pitch(9), .4f).Loudness;

    // Where the tune leaves out a step and has time for it, it takes it.
    private static string Decorated(string melody)
    {
        char[] signs = melody.ToCharArray();
        for (int i = 1; i + 1 < signs.Length; i++)
        {
            int from = StepOf(melody[i - 1]), to = StepOf(melody[i + 1]);
            if (melody[i] == '.' && from >= lowest && to >= lowest && Math.Abs(to - from) == 2) signs[i] = steps[(from + to) / 2 - lowest];
        }
        return new(signs);
    }

    // Below the lowest for signs that are no notes.
    private static int StepOf(char sign) => steps.IndexOf(sign) + lowest;

    // The chord of every half beat.
    private int[] ChordsOf(Verse verse)
    {
        string[] bars = verse.Chords.Split(' ');
        if (!verse.Melody.Split(' ').Select(notes => notes.Length).SequenceEqual(bars.Select(_ => SignsABar)))
            throw new FormatException($"{Id}: a verse needs {bars.Length} bars of melody with {SignsABar} signs each");
        return [.. bars.Select(bar => bar.Split('/'))
            .SelectMany(shared => Enumerable.Range(0, SignsABar).Select(at => int.Parse(shared[at * shared.Length / SignsABar])))];
    }
}

/// <summary>Tunes that belong together. Books are found by their type.</summary>
public abstract class SongBook
{
    protected const int C = 60, F = 65 - 12, G = 67 - 12;

    /// <summary>The family's own tune: Zindle whistles its beginning, the menu plays it, and it comes back where there is a party.</summary>
    protected static readonly Verse Home = new("1 6 4 5 1 6 4/5 1", "1.2.3-5- 5.3.2-3- 4.5.6-8- 7.6.5--- 1.2.3-5- 8.7.6-5- 4.6.5.2. 1---1...");

    public abstract IEnumerable<Song> Songs { get; }
}
