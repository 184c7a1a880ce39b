/*
 * Writes the morning's music as text, three songs of two parts each. In each part the first string
 * has eight numbers and the second eight groups of eight characters, one group to a number, so a
 * change to the length of one needs the same change in the other.
 */
using Mabbo.Audio.Songs;
using static Diorama.Instruments;

namespace Mabbo.GetReadyForTheDay;

internal sealed class MorningSongs : SongBook
{
    /// <summary>
    /// Each read builds the songs anew.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new(Music.rfd_02_wakey_wakey, 94, F, Style.Stroll, new("1 4 1 5 1 4 5 1", "..3.5.8. 6---4... ..3.5.8. 7---5... ..3.5.8. a.8.6... 7.5.4.2. 1---...."),
            new("2 5 1 6 4 1 2 5", "..4.6.9. 7---5... ..3.5.8. 6---3... ..4.6.8. 5---3... 4.2.4.6. 5---...."), Flute, Kalimba),
        new(Music.rfd_07_splish_splash, 120, C, Style.Bounce, new("1 1 4 4 5 5 1 1", "5.3.5.3. 5.6.5... 6.4.6.4. 6.8.6... 7.5.7.5. 7.9.7... 8.5.3.5. 8..8...."),
            new("6 6 2 2 5 5 1 5", "8.8.6... 3.3.6... 9.9.6... 4.4.6... 7.7.5... 2.2.5... 3.5.8.5. 7..7...."), Marimba, Whistling),
        new(Music.rfd_08_pancake_hop, 122, F, Style.Hop, new("1 4 5 1 1 4 5 1", "1.3.5.3. 6..4.... 5.7.9.7. 8..5.... 1.3.5.3. 6..8.... 7.6.5.7. 8..8...."),
            new("4 1 4 1 2 5 2 5", "8.6.4.6. 5..8.... 8.6.4.6. 5..3.... 6.4.2.4. 7..5.... 6.4.2.4. 5..7...."), Clarinet, Marimba) { Swing = .08f },
    ];
}
