using Mabbo.Audio.Recipes;

namespace Mabbo.Audio.Music;

/// <summary>Eight bars or so: the chords as steps of the scale, one a bar ("2/5" shares one), and the melody.</summary>
/// <param name="Melody">
/// One sign for half a beat, a blank between bars: 1 to 7 are the steps of the scale, 8 9 a b c those above, w x y the fifth, sixth and
/// seventh below; "-" holds and "." rests.
/// </param>
internal sealed record Verse(string Chords, string Melody);

/// <summary>
/// A tune and how the band plays it. Small letters in the form are verses without their melody: the ear may rest.
/// All keys lie close to C, in which the game's noises sing.
/// </summary>
internal sealed record Song(string Id, float Tempo, int Key, Style Style, Verse A, Verse B, params Instrument[] Leads)
{
    private const string steps = "wxy123456789abcd";
    private static readonly int[] scale = [0, 2, 4, 5, 7, 9, 11];

    public string Form { get; init; } = "ABAb";

    /// <summary>Half beats that fall on the off-beat come this much later, as a part of a beat.</summary>
    public float Swing { get; init; }
    public float Loudness { get; init; } = .1f;

    /// <summary>What is added to the band, such as somebody who sings along.</summary>
    public Action<Song, Score>? Guest { get; init; }

    public bool Loops => !Form.EndsWith('.');

    private float HalfBeat => 30 / Tempo;
    private int SignsABar => Style.Beats * 2;

    public Recording Play()
    {
        string form = Form.TrimEnd('.');
        int bars = form.Sum(letter => Bars(letter).Length);
        // A song that ends lets its last notes ring.
        var score = new Score(bars * SignsABar * HalfBeat + (Loops ? 0 : .1f), Loops);
        int bar = 0;
        for (int i = 0; i < form.Length; i++)
        {
            var verse = Of(form[i]);
            string[] chords = Bars(form[i]), sung = verse.Melody.Split(' ');
            if (sung.Length != chords.Length || Array.Find(sung, notes => notes.Length != SignsABar) != null)
                throw new FormatException($"{Id}: a verse has {chords.Length} chords and {sung.Length} bars of melody; a bar has {SignsABar} signs");
            for (int k = 0; k < chords.Length; k++)
            {
                string[] shared = chords[k].Split('/');
                for (int part = 0; part < shared.Length; part++)
                    Style.Accompany(this, score, bar + k, int.Parse(shared[part]), part * SignsABar / shared.Length, (part + 1) * SignsABar / shared.Length, isLast: k == chords.Length - 1 && i == form.Length - 1);
            }
            if (char.IsUpper(form[i])) Sing(score, verse.Melody.Replace(" ", ""), bar, Leads[i / 2 % Leads.Length], isLater: i >= 2);
            bar += chords.Length;
        }
        Guest?.Invoke(this, score);
        return score.Mix(loudness: Loudness);
    }

    /// <summary>The pitch of a step of the scale, counted from the song's key note.</summary>
    public float Pitch(int step) => Noises.Semitones(Key + scale[(step % 7 + 7) % 7] + 12 * (int)MathF.Floor(step / 7f));

    /// <summary>When a half beat sounds.</summary>
    public float At(int bar, int half) => (bar * SignsABar + half + (half % 2 == 1 ? Swing * 2 : 0)) * HalfBeat;

    public float Length(int halves) => halves * HalfBeat;

    private void Sing(Score score, string melody, int bar, Instrument lead, bool isLater)
    {
        for (int i = 0; i < melody.Length; i++)
        {
            int step = steps.IndexOf(melody[i]) - 3;
            if (step < -3) continue;
            int held = 1;
            while (i + held < melody.Length && melody[i + held] == '-') held++;
            float at = At(bar + i / SignsABar, i % SignsABar), length = Length(held) * .92f, gain = i % SignsABar == 0 ? .62f : .54f;
            score.Play(lead, Pitch(step + 7), at, length, gain, -.15f);
            // The second time a friend joins in, softly and above.
            if (isLater && held > 1) score.Play(Instruments.Celesta, Pitch(step + 14), at, length, .12f, .4f);
        }
    }

    private Verse Of(char letter) => char.ToUpperInvariant(letter) == 'A' ? A : B;
    private string[] Bars(char letter) => Of(letter).Chords.Split(' ');
}

/// <summary>Tunes that belong together. Books are found by their type.</summary>
internal abstract class SongBook
{
    protected const int C = 60, F = 65 - 12, G = 67 - 12;

    public abstract IEnumerable<Song> Songs { get; }
}
