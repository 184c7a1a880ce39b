using static Diorama.Instruments;
using static Mabbo.Audio.Songs.Verses;

namespace Mabbo.Audio.Songs;

internal sealed class BoomboxSongs : SongBook
{
    /// <summary>The radio has several songs; each start picks one.</summary>
    public override IEnumerable<Song> Songs =>
    [
        new(Music.rem_boombox_loop, 122, C, Style.Party, new("1 6 4 5 1 6 4/5 1", "8.8.5.6. 8.6.5... 6.6.4.5. 5---.... 8.8.5.6. 8.9.a... 9.8.6.7. 8..8...."), Sunny, Organ, SteelDrum) { Form = "AB" },
        new(Music.rem_boombox_loop, 128, F, Style.Party, new("1 4 1 5 1 4 5 1", "5.3.5.8. 6-4-.... 5.3.5.8. 7-5-.... 5.3.5.8. 9.8.6... 5.4.3.2. 1..1...."), Stamp, Clarinet, Marimba) { Form = "AB" },
        new(Music.rem_boombox_loop, 116, G, Style.Calypso, new("1 5 5 1 1 5 5 1", "3.5.5.3. 4---2... 2.4.4.2. 3---1... 3.5.8.5. 7---5... 4.3.2.y. 1..1...."), Skip, SteelDrum, Whistling) { Form = "AB" },
    ];
}
