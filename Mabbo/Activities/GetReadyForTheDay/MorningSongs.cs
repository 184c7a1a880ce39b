using Mabbo.Audio.Songs;
using static Diorama.Instruments;
using static Mabbo.Audio.Songs.Verses;

namespace Mabbo.GetReadyForTheDay;

internal sealed class MorningSongs : SongBook
{
    public override IEnumerable<Song> Songs =>
    [
        new(Music.rfd_02_wakey_wakey, 94, F, Style.Stroll, new("1 4 1 5 1 4 5 1", "..3.5.8. 6---4... ..3.5.8. 7---5... ..3.5.8. a.8.6... 7.5.4.2. 1---...."), Yawn, Flute, Kalimba),
        new(Music.rfd_07_splish_splash, 120, C, Style.Bounce, new("1 1 4 4 5 5 1 1", "5.3.5.3. 5.6.5... 6.4.6.4. 6.8.6... 7.5.7.5. 7.9.7... 8.5.3.5. 8..8...."), Skip, Marimba, Whistling),
        new(Music.rfd_08_pancake_hop, 122, F, Style.Hop, new("1 4 5 1 1 4 5 1", "1.3.5.3. 6..4.... 5.7.9.7. 8..5.... 1.3.5.3. 6..8.... 7.6.5.7. 8..8...."), Stamp, Clarinet, Marimba) { Swing = .08f },
    ];
}
