using static Diorama.Instruments;

namespace Mabbo.Audio.Songs;

/// <summary>How the band accompanies a tune: who plays what on each half beat of a bar.</summary>
/// <param name="Bass">1 3 5 8 are the tones of the chord. Here and in the parts, bars between blanks take turns: most end a line with a small
/// turn of their own.</param>
public sealed record Style(int Beats, string Bass, params Style.Part[] Parts)
{
    /// <summary>x is the whole chord, a digit one of its tones, - holds; o is a beat of something that has no pitch.</summary>
    public sealed record Part(Instrument Player, string Pattern, float Gain, float Side = 0);

    public static readonly Style
        Bounce = new(4, "1...5... 1...5... 1...5... 1.3.5.3.", new(Ukulele, "..x...x. ..x...xx ..x...x. ..x.x.x.", .4f, .3f),
            new(Shaker, "o.ooo.oo", .08f, -.4f),
            new(Drum, "o...o... o...o... o...o... o...o.oo", .28f)),
        Stroll = new(4, "1.3.5.3. 1.3.5.8.", new(Guitar, "..x...x. ..x...x. ..x...x. ..x.x.x.", .28f, .3f),
            new(Brush, "..o...o. ..o...o. ..o...o. ..o..ooo", .14f, -.3f)),
        Hop = new(4, "1...5... 1...5... 1...5... 1.5.3.5.", new(Accordion, "..x...x. ..x...x. ..x...x. ..x.x.x.", .08f, .35f),
            new(Brush, "..o...oo", .14f, -.3f),
            new(Drum, "o...o... o...o... o...o... o...o.o.", .26f)),
        Calypso = new(4, "1..5..1. 1..5..1. 1..5..1. 1..3..5.", new(Ukulele, "..x.xx.x ..x.xx.x ..x.xx.x ..xx.xx.", .3f, .3f),
            new(Marimba, "1.5.3.5. 1.5.8.5.", .2f, -.35f),
            new(Shaker, "oooooooo", .06f, -.4f), new(Drum, "o..o..o.", .2f)),
        March = new(4, "1...5... 1...5... 1...5... 1.3.5.5.", new(Melodica, "..x...x. ..x...x. ..x...x. ..x.x.x.", .09f, .3f),
            new(Drum, "o...o... o...o... o...o... o...o.o.", .32f),
            new(Brush, "..o.o.oo ..o.o.oo ..o.o.oo o.ooo.oo", .14f, -.3f), new(Block, "......o.", .07f, .5f)),
        Work = new(4, "1.1.5.5. 1.1.5.5. 1.1.5.5. 1.3.5.8.", new(Ukulele, "..x..xx. ..x..xx. ..x..xx. ..x.x.xx", .34f, .3f),
            new(Block, "o..o..o. o..o..o. o..o..o. o.o.o.oo", .07f, -.4f),
            new(Drum, "o...o...", .26f), new(Shaker, ".o.o.o.o", .07f, .4f)),
        Tiptoe = new(4, "1...5... 1...5... 1...5... 1.3.5...", new(Pizzicato, "..x...x. ..x...x. ..x...x. ..5.3.1.", .5f, .3f),
            new(Block, "......o. ......o. ......o. ....o.oo", .06f, -.4f)),
        Party = new(4, "1.1.5.8. 1.1.5.8. 1.1.5.8. 1.3.5.5.", new(Organ, ".x.x.x.x .x.x.x.x .x.x.x.x .x.x.xx.", .06f, .3f), new(Drum, "o.o.o.o.", .32f),
            new(Clap, "..o...o. ..o...o. ..o...o. ..o..oo.", .25f, -.2f), new(Shaker, "oooooooo", .06f, .4f)),
        Dream = new(4, "1-------", new(Harp, "13585358 15358535 13585358 85358535", .3f, .25f), new(Strings, "x-------", .08f, -.2f)),
        Campfire = new(4, "1...5...", new(Guitar, "1.x.5.x. 1.x.5.x. 1.x.5.x. 1.x.5.xx", .3f, .2f), new(Shaker, "..o...o.", .04f, -.4f)),
        Waltz = new(3, "1..... 1..... 1..... 1.3.5.", new(Accordion, "..x.x. ..x.x. ..x.x. ..x...", .075f, .35f),
            new(Brush, "..o.o. ..o.o. ..o.o. ..o.oo", .12f, -.3f)),
        Lullaby = new(3, "1-----", new(Harp, "135853 158535 135853 853135", .28f, .25f), new(Strings, "x-----", .07f, -.2f)),
        Fair = new(3, "1..... 1..... 1..... 1.3.5.", new(Organ, "..x.x. ..x.x. ..x.x. ..x.xx", .075f, .3f), new(Drum, "o.....", .24f),
            new(Jingle, "..o.o. ..o.o. ..o.o. o.o.o.", .04f, -.4f)),
        Alone = new(4, "........", new Part(Guitar, "1.x.5.x. 1.x.5.x. 1.x.5.x. 1.x.5.xx", .22f));

    public void Accompany(Song song, Score score, int bar, int half, int chord, bool withDrums)
    {
        float at = song.At(bar, half);
        if (Tone(Bass[Place(Bass)]) is { } low) score.Play(Instruments.Bass, song.Pitch(chord - 1 + low - (chord > 4 ? 14 : 7)), at, Length(Bass), .36f);
        foreach (var (player, pattern, gain, side) in Parts)
        {
            char sign = pattern[Place(pattern)];
            if (sign == 'o')
            {
                if (withDrums) score.Play(player, 100, at, .1f, gain, side);
            }
            else if (sign == 'x')
            {
                // The hand takes a moment to strike them all.
                for (int tone = 0; tone < 5; tone += 2)
                    score.Play(player, InReach(song.Pitch(chord - 1 + tone)), at + tone * .006f, Length(pattern) * .8f, gain, side);
            }
            else if (Tone(sign) is { } single) score.Play(player, song.Pitch((chord > 6 ? chord - 8 : chord - 1) + single), at, Length(pattern), gain, side);
        }

        int Place(string pattern) => (bar * (Beats * 2 + 1) + half) % (pattern.Length + 1);
        float Length(string pattern) => song.Length(Math.Max(2, Song.Held(pattern, Place(pattern))));
    }

    // All chords lie in the octave about middle C: from one to the next the fingers hardly move.
    private static float InReach(float hertz) => hertz > 370 ? InReach(hertz / 2) : hertz < 185 ? InReach(hertz * 2) : hertz;

    private static int? Tone(char sign) => sign is >= '1' and <= '8' ? sign - '1' : null;
}
