/*
 * Plays the menu's tune in the four default rounds, with Home as verse A.
 */
using static Diorama.Instruments;

namespace Mabbo.Audio.Songs;

internal sealed class MenuSongs : SongBook
{
    public override IEnumerable<Song> Songs =>
    [
        new(Music.menu_loop, 104, F, Style.Bounce, Home,
            new("4 1 4 1 4 1 2 5", "6-6.8.6. 5---3... 6-6.8.9. 8---5... 6.8.6.4. 5.8.5.3. 4-3-2-4- 5---5..."), Marimba, Whistling),
    ];
}
