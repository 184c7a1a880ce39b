/*
 * Lists the four songs of the garden as data: each has its music cue, a number for the tempo, key,
 * style, two parts and two instruments.
 */
using Mabbo.Audio.Songs;
using static Diorama.Instruments;

namespace Mabbo.GrandpaHobbinsGarden;

internal sealed class GardenSongs : SongBook
{
    /// <summary>
    /// In each part the first string has eight entries and the second eight groups of eight
    /// characters; an entry such as 4/5 counts as one. Keep the two in step when you change a tune.
    /// The list is built anew whenever it is read.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new(Music.tqw_01_build_greenhouse, 106, G, Style.Work,
            new("1 1 4 5 1 1 5 1", "1.5.3.5. 1.5.3... 4.6.4.6. 5---2... 1.5.3.5. 8.5.3... 2.4.3.2. 1..1...."),
            new("6 6 4 1 2 2 5 5", "6.6..6.. 8.6.3... 6.6..6.. 5---3... 4.4..6.. 9.6.4... 7.6.5.7. 5..5...."), Marimba, Clarinet),
        new(Music.tqw_02_zindle_shopkeeper, 112, F, Style.Hop,
            new("1 4 1 5 1 4 5 1", "5.3.1.3. 6.4.1... 5.3.1.3. 2..5.... 5.3.1.3. 6.8.6... 7.5.4.2. 1..1...."),
            new("4 4 1 1 2 5 1 5", "8.6.4.6. 8..6.... 5.3.1.3. 5..3.... 4.6.9.6. 7..5.... 8.5.3.5. 2..5...."), Harmonica, Whistling) { Swing = .08f },
        new(Music.tqw_03_zindle_greenhouse, 96, C, Style.Stroll,
            new("1 3 4 1 2 5 4/5 1", "5---3.5. 7---5... 6---4.6. 5---3... 4---6.4. 5---7... 6.4.5.2. 1---...."),
            new("6 3 4 1 4 3 2 5", "8---6.8. 7---5... 6.5.4.6. 5---3... 8---6.4. 7---3... 4.6.9.8. 7---...."), Flute, Kalimba),
        new(Music.tqw_04_garden, 102, F, Style.Bounce, new("1 6 4 5 1 6 4/5 1", "3.5.3.5. 6---3... 4.6.4.6. 5---2... 3.5.3.5. 8---6... 4.6.5.7. 8---...."),
            new("4 1 2 6 4 1 5 5", "..6.8.6. 5---3... ..4.6.4. 3---1... ..6.8.9. 8.5.3... 2.4.5.7. 5---...."), Recorder, Marimba),
    ];
}
