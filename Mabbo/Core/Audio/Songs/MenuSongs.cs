using static Diorama.Instruments;
using static Mabbo.Audio.Songs.Verses;

namespace Mabbo.Audio.Songs;

internal sealed class MenuSongs : SongBook
{
    public override IEnumerable<Song> Songs =>
    [
        new(Music.menu_loop, 104, F, Style.Bounce, Home, Swing, Marimba, Whistling),
    ];
}
