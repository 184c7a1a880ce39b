using Mabbo.Audio.Songs;
using static Diorama.Instruments;
using static Mabbo.Audio.Songs.Verses;

namespace Mabbo.CampingAdventure;

internal sealed class CampingSongs : SongBook
{
    private static readonly Verse fire = new("1 4 1 5 1 4 5 1", "5---3-5- 6---4--- 5---3-1- 2------- 5---3-5- 6---8--- 7-6-5-2- 1-------");

    public override IEnumerable<Song> Songs =>
    [
        new(Music.cmp_cozycampfire_loop, 84, C, Style.Campfire, fire, Yawn, Whistling, Flute),
        new(Music.cmp_cozycampfire_guitar_playing, 84, C, Style.Alone, fire, Swing, Guitar) { Form = "AB" },
        new(Music.cmp_cozycampfire_guitar_tobble_loop, 96, C, Style.Alone, new("1 4 5 1", "1.1.3.5. 6.6.4... 5.5.7.5. 8---...."), Swing, Ukulele) { Form = "A" },
        new(Music.cmp_cozycampfire_guitar_tobble_end, 96, C, Style.Alone, new("5 1", "5.4.3.2. 1..1...."), Swing, Ukulele) { Form = "A." },
        new(Music.cmp_lazyriver_loop, 90, F, Style.Stroll, new("1 6 4 1 1 6 2/5 1", "3---5-3- 1-----x- 4---6-4- 3------- 3---5-8- 6-----8- 4-6-5-2- 1-------"), Float, Ocarina, Guitar),
        new(Music.cmp_shadowpuppets_loop, 96, C, Style.Tiptoe, new("6 6 2 3 6 6 3 6", "6.3.6.8. 7.6.3... 4.2.4.6. 3---.... 6.3.6.8. a.8.6... 5.3.2.3. 6..6...."), Shade, Clarinet, Kalimba),
    ];
}
