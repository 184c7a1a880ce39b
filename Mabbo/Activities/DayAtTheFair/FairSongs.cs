/*
 * Writes the music of the fair as data: each Song joins a track to a tempo, a key, a style, two
 * verses and two instruments. A verse is two strings that run side by side, eight chords and eight
 * groups of melody.
 */
using Mabbo.Audio.Songs;
using static Diorama.Instruments;

namespace Mabbo.DayAtTheFair;

internal sealed class FairSongs : SongBook
{
    /// <summary>
    /// The groups have six signs here, as in the other song in Style.Fair, while the songs in other
    /// styles have eight. A group that is too short or too long would no longer match its
    /// neighbours.
    /// </summary>
    private static readonly Verse wheel = new("1 1 5 5 5 5 1 1", "5-3-5- 8---5- 4-2-4- 7----- 7-5-7- 9---7- 8-5-3- 1-----");

    /// <summary>
    /// Built anew at each reading, so two readings give different Song objects.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new(Music.daf_helterskelter_loop, 126, F, Style.March,
            new("1 5 1 5 1 4 5 1", "8.7.8.5. 9.7.5... 8.7.8.a. 9---.... 8.7.8.5. 6.8.6.4. 5.6.7.9. 8..8...."),
            new("4 1 5 1 4 1 2 5", "b.8.6.4. a.8.5.3. 9.7.5.2. 8---.... b.8.6.4. a.8.5.3. 9.6.4.2. 5..5...."), Organ, Clarinet),
        new(Music.daf_hookaflower_loop, 144, F, Style.Fair, wheel,
            new("6 3 4 1 6 3 4 5", "8-6-3- 7-5-3- 6-4-1- 5----- 8-6-3- 7-5-3- 4-6-8- 7-----"), Organ, Flute),
        new(Global.daf_playlistcontroller_roundwego, 132, C, Style.Fair, new("1 1 4 1 5 5 1 5", "3---5- 8---5- 6---8- 5----- 4---7- 9---7- 8-7-6- 5-----"),
            new("4 1 4 1 2 6 2 5", "6---8- 5---3- 6---8- 5----- 4---6- 3---6- 2-3-4- 5-----"), Organ, Glockenspiel),
        new(Music.daf_paintyfaces_loop, 108, C, Style.Bounce, new("1 4 5 1 1 4 5 1", "5.5.6.5. 4..6.... 5.5.4.2. 3..5.... 5.5.6.5. 8..6.... 5.4.3.2. 1..1...."),
            new("6 4 2 5 6 4 5 5", "8.8.9.8. 6..4.... 4.4.5.4. 7..5.... 8.8.9.8. 6..8.... 7.5.2.5. 7..7...."), Clarinet, Kalimba),
        new(Music.daf_paintyfaces_painting_loop, 92, C, Style.Tiptoe,
            new("1 4 5 1 6 2 5 1", "3...5... 6...4... 5...2... 3------- 8...6... 4...6... 5.4.2... 1-------"),
            new("4 1 2 6 4 1 2 5", "6...8... 5...3... 4...6... 3------- 6...4... 5...8... 4.2.4... 5-------"), Kalimba, Flute),
    ];
}
