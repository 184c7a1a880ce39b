/*
 * Lists the music of the boat trip as data: each song joins a track with its tempo, key and style,
 * two sections and two instruments. In a section the first string gives the chords and the second
 * the tune.
 */
using Mabbo.Audio.Songs;
using static Diorama.Instruments;

namespace Mabbo.BoatTrip;

internal sealed class BoatTripSongs : SongBook
{
    /// <summary>
    /// Both strings of a section have eight groups, and "2/5" counts as one. A group of the tune
    /// has eight signs, but six in the Lullaby; keep these counts when a tune changes.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new(Music.qvz_02_all_aboard, 116, F, Style.March, new("1 1 4 1 1 6 2/5 1", "5.5.8.8. 7.6.5... 6.6.8.6. 5---3... 5.5.8.8. 9.8.6... 4.6.5.2. 1..1...."),
            new("4 4 1 1 5 5 1 5", "6.6.6.8. 8.9.8... 5.5.5.8. a---8... 7.7.7.9. 9.7.5... 8.9.a.8. 7..5...."), Harmonica, Whistling),
        new(Music.qvz_04_sunny_island, 108, C, Style.Calypso,
            new("1 1 4 5 1 1 4/5 1", "5..5.53. 5..3.1.. 6..6.64. 5..4.2.. 5..5.53. 8..5.3.. 4.6.5.2. 1..1...."),
            new("6 4 1 5 6 4 2 5", "8..6.86. 6..4.6.. 5..8.53. 2..5.... 8..6.8a. 8..6.4.. 4..6.46. 7..5...."), SteelDrum, Flute),
        new(Music.qvz_06_seashell_song, 108, F, Style.Lullaby, new("1 6 4 5 1 6 5 1", "5---3- 8---6- 6-5-4- 5----- 5---3- 8---9- 7-6-5- 8-----"),
            new("4 1 2 6 4 1 2 5", "8---6- 5-3-5- 6---4- 3----- 8-9-8- 5---8- 6-4-2- 5-----"), Recorder, Kalimba),
        new(Music.qvz_08_starry_island, 78, C, Style.Dream, new("1 6 4 5 1 6 4 1", "5---8-7- 6---3--- 4---6-5- 5------- 5---8-9- a---8--- 6---5-4- 3-------"),
            new("4 5 3 6 2 5 1 5", "6---8--- 7---9--- 5---7-8- 6------- 4---6-8- 7---5--- 8-7-5-3- 2-------"), Celesta, Flute),
    ];
}
