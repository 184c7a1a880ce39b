/*
 * Writes the music of the camping scenes as short strings: a row of numbers with a line of notes
 * to match. Three loops belong to campfire, river and shadow wall; the guitar pieces are the ones
 * PlayingSongState starts, while CampfireMusic turns the campfire loop down.
 */
using Mabbo.Audio.Songs;
using static Diorama.Instruments;

namespace Mabbo.CampingAdventure;

internal sealed class CampingSongs : SongBook
{
    /// <summary>
    /// Shared by the campfire loop and the first guitar piece, both with 84 and C, so a change here
    /// alters both. Each number has its own group of eight signs: eight numbers, eight groups.
    /// </summary>
    private static readonly Verse
        fire = new("1 4 1 5 1 4 5 1", "5---3-5- 6---4--- 5---3-1- 2------- 5---3-5- 6---8--- 7-6-5-2- 1-------"),
        embers = new("6 4 1 5 6 4 5 5", "8-6-3... 4-6-8... 5-3-1... 2---5... 8-6-3... 4-6-8... 7-9-7... 5---....");

    public override IEnumerable<Song> Songs =>
    [
        new(Music.cmp_cozycampfire_loop, 84, C, Style.Campfire, fire, embers, Whistling, Flute),
        new(Music.cmp_cozycampfire_guitar_playing, 84, C, Style.Alone, fire, embers, Guitar) { Form = "AB" },
        new(Music.cmp_cozycampfire_guitar_tobble_loop, 96, C, Style.Alone, new("1 4 5 1", "1.1.3.5. 6.6.4... 5.5.7.5. 8---...."), Ukulele) { Form = "A" },
        new(Music.cmp_cozycampfire_guitar_tobble_end, 96, C, Style.Alone, new("5 1", "5.4.3.2. 1..1...."), Ukulele) { Form = "A." },
        new(Music.cmp_lazyriver_loop, 90, F, Style.Stroll, new("1 6 4 1 1 6 2/5 1", "3---5-3- 1-----x- 4---6-4- 3------- 3---5-8- 6-----8- 4-6-5-2- 1-------"),
            new("4 1 5 6 4 1 2 5", "6---8-6- 5-----3- 7---5-2- 3------- 6---8-9- 8-----5- 4-2-4-6- 5-------"), Recorder, Guitar),
        new(Music.cmp_shadowpuppets_loop, 96, C, Style.Tiptoe,
            new("6 6 2 3 6 6 3 6", "6.3.6.8. 7.6.3... 4.2.4.6. 3---.... 6.3.6.8. a.8.6... 5.3.2.3. 6..6...."),
            new("4 1 2 3 4 1 3 6", "8-6-4... 5-3-1... 4.6.9.6. 7---5... 8-6-8... a-8-5... 7.5.4.3. 6..6...."), Clarinet, Kalimba),
    ];
}
