/*
 * Holds the four songs for the kitchen's scenes as written-out notes, each with its music id, key,
 * style, two parts and two instruments.
 */
using Mabbo.Audio.Songs;
using static Diorama.Instruments;

namespace Mabbo.KitchenFun;

internal sealed class KitchenSongs : SongBook
{
    /// <summary>
    /// In each part the first string has eight numbers and the second eight groups of eight signs;
    /// keep these counts in step when changing a tune. The list is built anew whenever it is read,
    /// so songs from two readings are different objects.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new(Music.ffn_04_green_fingers, 98, G, Style.Stroll, new("1 6 2 5 1 6 5 1", "5-3-1.2. 3---1... 4-2-y.1. 2---.... 5-3-1.2. 3-6-8... 7-5-4.2. 1---...."),
            new("4 1 4 1 2 6 5 5", "4-6-8.6. 5---3... 4-6-8.9. 8---5... 6-4-2.4. 3---1... 2-4-5.7. 5---...."), Recorder, Marimba),
        new(Music.ffn_04_bubbles_and_brooms, 120, F, Style.March,
            new("1 1 5 5 4 1 5 1", "8.8.5.5. 6.6.5... 7.7.5.5. 6.6.5... 6.6.8.8. 5.5.8.5. 4.3.2.7. 8..8...."),
            new("4 1 5 1 4 1 2 5", "4.6.86.. 3.5.85.. 2.5.75.. 1.3.53.. 4.6.86.. 3.5.8... 6.8.9.6. 7..5...."), Whistling, Clarinet),
        new(Music.ffn_07_make_and_bake, 112, C, Style.Hop, new("1 2 5 1 1 2 5 1", "3..3.1.3 4..4.2.. 5..5.4.2 3---1... 3..3.1.3 4..6.4.. 5.4.2.y. 1..1...."),
            new("6 2 5 1 4 4 5 5", "8..8.6.8 9..6.... 7..7.5.7 8..5.... 6..6.4.6 8..9.8.. 7.5.2.4. 5..5...."), Marimba, Clarinet) { Swing = .1f },
        new(Music.ffn_09_picnic_time, 106, G, Style.Calypso, new("1 4 5 1 1 4 5 1", "5.6.5.3. 4---6... 7.6.5.4. 3---5... 5.6.5.3. 4.6.8... 7.9.7.5. 8..8...."),
            new("6 3 4 1 6 3 2 5", "8---6..8 7---5... 6---4..6 5---3... 8.6.3.6. 7.5.3.5. 4.6.9.6. 7---...."), Flute, SteelDrum),
    ];
}
