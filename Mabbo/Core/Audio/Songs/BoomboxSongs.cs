/*
 * Holds the radio's songs, all under one id. The form "AB" makes each a single looping round: the
 * first instrument leads verse A, the second verse B, and neither decoration nor friend joins in.
 */
using static Diorama.Instruments;

namespace Mabbo.Audio.Songs;

/// <summary>
/// Takes are named by id and tempo, so the tempos must differ to keep these songs' takes apart.
/// </summary>
internal sealed class BoomboxSongs : SongBook
{
    /// <summary>The radio has several songs; each start picks one.</summary>
    public override IEnumerable<Song> Songs =>
    [
        new(Music.rem_boombox_loop, 122, C, Style.Party, new("1 6 4 5 1 6 4/5 1", "8.8.5.6. 8.6.5... 6.6.4.5. 5---.... 8.8.5.6. 8.9.a... 9.8.6.7. 8..8...."),
            new("4 5 1 6 4 5 1 1", "8..8.86. 7..7.75. 8..5.3.. 6---.... 8..8.9.. 7..5.7.. 8.5.3.5. 8..8...."), Organ, SteelDrum) { Form = "AB" },
        new(Music.rem_boombox_loop, 128, F, Style.Party, new("1 4 1 5 1 4 5 1", "5.3.5.8. 6-4-.... 5.3.5.8. 7-5-.... 5.3.5.8. 9.8.6... 5.4.3.2. 1..1...."),
            new("4 1 4 1 4 1 2 5", "4.4.6.8. 5-3-1... 4.4.6.8. 5---.... 6.6.5.4. 3.3.5.3. 2.3.4.6. 5..5...."), Clarinet, Marimba) { Form = "AB" },
        new(Music.rem_boombox_loop, 116, G, Style.Calypso, new("1 5 5 1 1 5 5 1", "3.5.5.3. 4---2... 2.4.4.2. 3---1... 3.5.8.5. 7---5... 4.3.2.y. 1..1...."),
            new("4 1 5 1 4 1 5 5", "6..6.8.. 5..5.3.. 4..4.6.. 5---3... 6..6.8.. 5..8.5.. 4.3.2.4. 5..5...."), SteelDrum, Whistling) { Form = "AB" },
    ];
}
