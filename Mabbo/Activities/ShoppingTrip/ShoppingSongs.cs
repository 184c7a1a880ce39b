/*
 * Gives four songs, each bound to its own Music entry. Every song has two parts, and each part
 * pairs a string of eight entries with one of eight groups, each group eight characters long. A
 * new or changed part should keep that count, as the two strings run side by side.
 */
using Mabbo.Audio.Songs;
using static Diorama.Instruments;

namespace Mabbo.ShoppingTrip;

internal sealed class ShoppingSongs : SongBook
{
    /// <summary>
    /// The list is built anew at each read, so two reads give different Song objects. Only the
    /// first song sets Swing.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new(Music.sho_scene01_loop, 110, F, Style.Hop, new("1 6 2 5 1 6 5 1", "5..3.5.. 6..3.1.. 4..2.4.. 5---.... 5..3.5.. 8..6.3.. 4.3.2.5. 1..1...."),
            new("4 1 4 1 2 6 2 5", "6..8.6.. 5..3.1.. 6..8.9.. 8---.... 4..6.4.. 3..6.3.. 4.2.4.6. 7..5...."), Clarinet, Marimba) { Swing = .08f },
        new(Music.sho_scene02_loop, 104, C, Style.Work, new("1 4 5 1 6 4 5 1", "1.3.5... 6.4.1... 2.4.7... 5-3-.... 8.6.3... 4.6.8... 7.5.4.2. 1..1...."),
            new("6 3 4 1 6 3 2 5", "3.6.8.6. 7-5-.... 4.6.8.6. 5-3-.... 3.6.8.a. a.7.5... 4.6.9.8. 7---...."), Marimba, Whistling),
        new(Music.sho_scene03_loop, 118, G, Style.Bounce, new("1 1 4 1 5 4 1/5 1", "3.3.3.1. 5.5.3... 6.6.6.4. 5---.... 7.7.5... 6.6.4... 5.3.4.2. 1..1...."),
            new("4 1 5 1 4 1 2 5", "6.6.4.5. 8-5-.... 7.7.5.6. 5-3-.... 6.6.8.9. a-8-5... 9.8.6.4. 5..7...."), Kalimba, Clarinet),
        new(Music.sho_buildyourown_loop, 100, C, Style.Calypso,
            new("1 2 5 1 1 2 5 1", "8..5..3. 4..2..4. 7..5..2. 3---.... 8..5..3. 6..4..6. 5.4.2.7. 8..8...."),
            new("4 5 3 6 4 5 1 5", "6..8..6. 7..9..7. 5..7..5. 6---.... 4..6..8. 7..5..2. 3.5.8.5. 7..5...."), SteelDrum, Recorder),
    ];
}
