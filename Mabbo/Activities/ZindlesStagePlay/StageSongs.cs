/*
 * Lists the stage's songs as data for the song book. Each entry ties a music cue to a number, a
 * key, a style, two verses and two instruments. A verse is two strings that run side by side, and
 * two of the songs share the same pair of verses.
 */
using Mabbo.Audio.Songs;
using static Diorama.Instruments;

namespace Mabbo.ZindlesStagePlay;

internal sealed class StageSongs : SongBook
{
    /// <summary>
    /// Kept outside the list because both under-the-sea songs use them: one at 92 as a calypso, the
    /// other at 80 as a dream, each with its own instruments.
    /// </summary>
    private static readonly Verse
        sea = new("1 6 4 5 1 6 2/5 1", "5--3--1- 6--3--1- 6--4--1- 5------- 5--3--8- 9--8--6- 4--6-5-- 3-------"),
        depths = new("4 3 2 1 4 3 2 5", "8---6--- 7---5--- 6---4--- 5-----3- 8---6-8- 7---5-7- 6-5-4-2- 5-------");

    /// <summary>
    /// In every verse the first string has eight entries and the second eight groups of eight
    /// signs. Keep both counts when changing a tune: a held note fills its group with dashes, as in
    /// "5-------". The list is made anew whenever it is read.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new(Music.qvz_10_bake_a_cake, 118, F, Style.Hop, new("1 5 1 5 1 4 5 1", "3.3.3.5. 4.4.4... 3.3.3.5. 2---.... 3.3.3.5. 6.6.8... 7.5.6.7. 8..8...."),
            new("4 1 2 5 4 1 2 5", "6.6.6.8. 5.3.5... 4.4.4.6. 7---.... 6.6.6.8. 5.8.5... 4.6.9.6. 7..5...."), Clarinet, Marimba),
        new(Music.tqz_04_curtain_up, 122, F, Style.March, new("1 5 1 4 1 5 4/5 1", "1.3.5.8. 7.7.5... 8.5.3.5. 6---.... 1.3.5.8. 9.9.7... 8.6.7.9. 8..8...."),
            new("6 3 4 1 6 3 2 5", "8-6-8.a. 7-5-7... 6-4-6.8. 5---3... 8-6-8.a. 7-5-3... 4.6.9.6. 7..7...."), Clarinet, Glockenspiel),
        new(Music.tqz_05_garden_stroll, 98, G, Style.Stroll, new("1 6 4 5 1 6 5 1", "5-5-3-5- 8---6... 6-6-4-6- 5---.... 5-5-3-5- 8-9-a... 9-8-7-5- 8---...."),
            new("4 1 2 6 4 1 2 5", "6-8-6-4- 5-3-1... 4-6-4-2- 3---.... 4-6-8-6- 5-8-5... 4-2-4-6- 5---...."), Flute, Recorder),
        new(Music.tqz_06_under_the_sea, 92, C, Style.Calypso, sea, depths, SteelDrum, Recorder),
        new(Music.tqz_06_under_the_sea_v2, 80, C, Style.Dream, sea, depths, Celesta, Flute),
        new(Music.tqz_07_pumpkin_tiptoe, 104, C, Style.Tiptoe,
            new("6 3 6 3 2 6 3 6", "6..6.8.6 5..3.... 6..6.8.9 a---.... 9..8.6.4 8..6.3.. 5.4.3.2. x..x...."),
            new("2 6 2 3 2 6 3 6", "4.4.6... 3.1.x... 4.4.6.8. 7---.... 4.6.8... 3.6.8... 7.5.3.5. 6..6...."), Clarinet, Pizzicato),
        new(Music.tqz_10_winter_bells_loop, 100, F, Style.Stroll,
            new("1 4 5 1 6 2 5 1", "8---5--- 6---8--- 7-6-5-4- 3------- 8---a--- 9---6--- 7-8-9-7- 8-------"),
            new("4 3 2 1 4 3 2 5", "8---6-8- 7---5--- 6---4-6- 5---3--- 8-b-8-6- 7-a-7-5- 6-9-6-4- 5-------"), Glockenspiel, Flute),
        // Five tones only, as lantern songs have.
        new(Music.tqz_11_lantern_parade, 108, C, Style.Bounce,
            new("1 1 6 5 1 6 5 1", "5.6.8.9. 8.6.5... 3.5.6.8. 5---.... 5.6.8.9. a.9.8... 6.5.3.2. 1..1...."),
            new("6 1 2 5 6 1 5 1", "8-6-5-6- 5---3... 2-3-5-6- 5---.... 8-9-a-9- 8---5... 6.5.3.2. 1---...."), Pizzicato, Flute),
    ];
}
