/*
 * Turns the chords of a bar into bass notes, chords and beats in a score. Song.Play calls
 * Accompany once for each chord of a bar; it walks that chord's half beats and reads the same
 * place in the bass line and in each part's pattern. The song turns steps into pitches and half
 * beats into seconds, so a style is bound to no key or tempo.
 */
using static Diorama.Instruments;

namespace Mabbo.Audio.Music;

/// <summary>How the band accompanies a tune: who plays what on each half beat of a bar.</summary>
/// <param name="Bass">1 3 5 8 are the tones of the chord.</param>
internal sealed record Style(int Beats, string Bass, params Style.Part[] Parts)
{
    /// <summary>x is the whole chord, a digit one of its tones, - holds.</summary>
    public sealed record Part(Instrument Player, string Pattern, float Gain, float Side = 0);

    /// <summary>
    /// Patterns are read by half beat, so styles in four need 8 signs and those in three need 6; a
    /// shorter one throws when Accompany runs past its end.
    /// </summary>
    public static readonly Style
        Bounce = new(4, "1...5...", new(Ukulele, "..x...x.", .2f, .3f), new(Shaker, "x.xxx.xx", .045f, -.4f), new(Drum, "x...x...", .22f)),
        Stroll = new(4, "1.3.5.3.", new(Guitar, "..x...x.", .17f, .3f), new(Brush, "..x...x.", .06f, -.3f)),
        Hop = new(4, "1...5...", new(Accordion, "..x...x.", .055f, .35f), new(Brush, "..x...xx", .06f, -.3f), new(Drum, "x...x...", .2f)),
        Calypso = new(4, "1..5..1.", new(Ukulele, "..x.xx.x", .16f, .3f), new(Marimba, "1.5.3.5.", .12f, -.35f), new(Shaker, "xxxxxxxx", .035f, -.4f), new(Drum, "x..x..x.", .16f)),
        March = new(4, "1...5...", new(Melodica, "..x...x.", .06f, .3f), new(Drum, "x...x...", .26f), new(Brush, "..x.x.xx", .06f, -.3f), new(Block, "......x.", .05f, .5f)),
        Work = new(4, "1.1.5.5.", new(Ukulele, "..x..xx.", .17f, .3f), new(Block, "x..x..x.", .06f, -.4f), new(Drum, "x...x...", .2f), new(Shaker, ".x.x.x.x", .04f, .4f)),
        Tiptoe = new(4, "1...5...", new(Pizzicato, "..x...x.", .2f, .3f), new(Block, "......x.", .04f, -.4f)),
        Party = new(4, "1.1.5.8.", new(Organ, ".x.x.x.x", .035f, .3f), new(Drum, "x.x.x.x.", .26f), new(Clap, "..x...x.", .1f, -.2f), new(Shaker, "xxxxxxxx", .035f, .4f)),
        Dream = new(4, "1-------", new(Harp, "13585358", .13f, .25f), new(Strings, "x-------", .028f, -.2f)),
        Campfire = new(4, "1...5...", new(Guitar, "1.x.5.x.", .2f, .2f), new(Shaker, "..x...x.", .02f, -.4f)),
        Waltz = new(3, "1.....", new(Accordion, "..x.x.", .05f, .35f), new(Brush, "..x.x.", .05f, -.3f)),
        Lullaby = new(3, "1-----", new(Harp, "135853", .12f, .25f), new(Strings, "x-----", .022f, -.2f)),
        Fair = new(3, "1.....", new(Organ, "..x.x.", .045f, .3f), new(Drum, "x.....", .18f), new(Jingle, "..x.x.", .02f, -.4f)),
        Alone = new(4, "........", new Part(Guitar, "1.x.5.x.", .22f));

    public void Accompany(Song song, Score score, int bar, int chord, int from, int to, bool isLast)
    {
        for (int half = from; half < to; half++)
        {
            // The last bar comes to rest before all begins anew.
            if (isLast && half >= Beats * 2 - 2) break;
            // Steps count from 0, and chords above 4 go down two octaves instead of one to keep
            // the bass low. Chord 5 with sign 5 gives 4 + 4 - 14 = -6, the second step of the
            // scale in the octave below the key note.
            if (Tone(Bass[half]) is { } tone)
                score.Play(Instruments.Bass, song.Pitch(chord - 1 + tone - (chord > 4 ? 14 : 7)), song.At(bar, half), song.Length(Held(Bass, half, to)), .42f);
            foreach (var part in Parts)
            {
                char sign = part.Pattern[half];
                float at = song.At(bar, half), length = song.Length(Held(part.Pattern, half, to));
                // Percussion is known by the name of its method: an instrument that is missing
                // here has its x played as a chord of three notes.
                if (sign == 'x' && part.Player.Method.Name is nameof(Shaker) or nameof(Brush) or nameof(Drum) or nameof(Block) or nameof(Clap) or nameof(Jingle))
                {
                    if (sign == 'x') score.Play(part.Player, 100, at, .1f, part.Gain, part.Side);
                }
                else if (sign == 'x')
                {
                    // The three tones start .012 seconds apart, like a strum. Near moves each by
                    // itself, so chord 5 with steps 4, 6 and 8 sounds as 4, -1 and 1.
                    for (int i = 0; i < 3; i++) score.Play(part.Player, song.Pitch(Near(chord - 1 + i * 2)), at + i * .012f, length * .8f, part.Gain, part.Side);
                }
                else if (Tone(sign) is { } single) score.Play(part.Player, song.Pitch(Near(chord - 1) + single), at, length, part.Gain, part.Side);
            }
        }
    }

    // Chords stay close together instead of jumping up and down with their roots.
    private static int Near(int step) => step > 5 ? step - 7 : step;

    /// <summary>
    /// 1 becomes 0 and 8 becomes 7, an octave above the root; x, - and . give null.
    /// </summary>
    private static int? Tone(char sign) => sign is >= '1' and <= '8' ? sign - '1' : null;

    /// <summary>
    /// A hold stops at the change of chord, even if more dashes follow: "1-------" lasts 8 half
    /// beats in a whole bar, but 4 in a shared one. A sign without a dash gets 2, a full beat.
    /// </summary>
    private static int Held(string pattern, int half, int end)
    {
        int held = 1;
        while (half + held < end && pattern[half + held] == '-') held++;
        return held == 1 ? 2 : held;
    }
}
