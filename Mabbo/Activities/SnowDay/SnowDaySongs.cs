/*
 * Lists the songs of the snow scenes, each with its music key, tempo, key, style, one or two
 * verses and the instruments for them. A verse pairs a row of chords with a melody written as
 * text, and both must have the same number of bars.
 */
using Mabbo.Audio.Songs;
using static Diorama.Instruments;

namespace Mabbo.SnowDay;

internal sealed class SnowDaySongs : SongBook
{
    /// <summary>
    /// Eight chord entries stand against eight groups of eight signs; 4/5 counts as one entry and
    /// belongs to the group 8.6.7.9.
    /// </summary>
    private static readonly Verse whoosh = new("1 5 6 4 1 5 4/5 1", "5.5.8.8. 7.7.5... 6.6.8.8. 6---.... 5.5.8.8. 9.9.7... 8.6.7.9. 8..8....");

    /// <summary>
    /// Each read builds the songs anew; only whoosh is kept between reads.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new(Music.sno_whoosh_sledslide, 134, F, Style.Party, whoosh,
            new("4 5 3 6 4 5 1 1", "6.8.6... 7.9.7... 5.7.5... 6.8.6... 4.6.4.6. 5.7.5.7. 8---5.6. 8..8...."), Clarinet, Glockenspiel),
        new(Music.sno_whoosh_sledslide_outro, 134, F, Style.Bounce, new("4 5 1 1", "8.6.8.6. 7.9.b.9. 8.5.8.a. c..8...."), Clarinet) { Form = "A." },
        new(Music.sno_carrot_nose_buildsnowman_loop, 102, C, Style.Hop,
            new("1 4 1 5 1 4 5 1", "1...3.5. 6.5.4... 3...5.8. 7---.... 1...3.5. 6.8.6... 5.4.3.2. 1..1...."),
            new("6 2 5 1 4 1 2 5", "8...6.3. 4.6.4... 7...5.2. 3.5.3... 6...8.6. 5.8.5... 4.2.4.6. 7..5...."), Marimba, Clarinet) { Swing = .1f },
        new(Music.sno_little_prints_snowystamps_loop, 98, G, Style.Tiptoe,
            new("1 5 1 5 4 1 5 1", "5..3..1. 2---.... 5..3..1. 7---.... 8..6..4. 5..3..1. 4.3.2.5. 1..1...."),
            new("4 1 2 6 4 1 2 5", "6..4..6. 5..3.... 4..2..4. 3..1.... 6..8..6. 5..8.... 4.6.4.2. 5..5...."), Celesta, Kalimba),
        new(Music.sno_snowflakesequence_loop, 82, C, Style.Dream,
            new("1 3 4 1 2 6 4 5", "8---a--- 7---9--- 6---8--- 5------- 4---6--- 3---8--- 6-5-4-2- 5-------"),
            new("6 5 4 3 2 1 2 5", "8---6--- 7---5--- 6---8--- 7------- 6---4--- 5---8--- 9-8-6-4- 5-------"), Celesta, Recorder),
    ];
}
