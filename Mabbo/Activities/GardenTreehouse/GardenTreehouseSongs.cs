/*
 * Lists the garden's songs, each with its music key, tempo, key note, style, verses and
 * instruments. A verse is two strings that run side by side: for each number in the first there is
 * one group in the second.
 */
using Mabbo.Audio.Songs;
using static Diorama.Instruments;

namespace Mabbo.GardenTreehouse;

internal sealed class GardenTreehouseSongs : SongBook
{
    /// <summary>
    /// Sixteen numbers for sixteen groups. In the waltzes a group has six characters, two for each
    /// of three beats; in the other songs it has eight.
    /// </summary>
    private static readonly Verse sunflower = new("1 1 4 4 5 5 1 1 1 1 4 4 5 5 1 1",
        "3-5-3- 5-8--- 6-8-6- 4----- 2-4-2- 7---5- 3----- ...... 3-5-3- 5-8--- 9-8-6- 4----- 5-4-3- 2---y- 1----- ......");

    /// <summary>
    /// The waltz intro and its loop share one tempo, and the moment of the join hangs on it: four
    /// bars of three beats are 12 beats, and 12 * 60 / 152.5 gives 4.72 seconds.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new(Music.emb_muddy_boots_loop, 114, G, Style.Bounce, new("1 1 5 5 1 1 5 1", "1.1.3.5. 5.3.1... 2.2.4.5. 5.4.2... 1.1.3.5. 8.5.3... 5.4.3.2. 1..1...."),
            new("4 4 1 1 4 4 5 5", "6.6.4... 8.8.6... 5.5.3... 8..5.... 6.6.4.6. 8.9.8.6. 7.5.2.5. 7..7...."), Clarinet, Marimba),
        new(Music.emb_build_a_treehouse_loop, 108, F, Style.Work,
            new("1 4 1 5 1 4 5 1", "3.3.5..3 4.6.4... 3.3.5..8 7---5... 3.3.5..3 4.6.8... 7.6.5.2. 1..1...."),
            new("6 4 1 5 6 4 2 5", "8.8.6..8 6.4.6... 5.5.8..5 7---5... 8.8.6..8 6.8.6... 4.4.6..9 7..5...."), Marimba, Whistling),
        // The loop sets in 4.72 seconds after the intro: four bars.
        new(Music.gth_sunflower_waltz_intro, 152.5f, G, Style.Waltz, new("1 4 5 1", "5-3-5- 6-4-6- 7-5-7- 8-----"), Flute) { Form = "A." },
        new(Music.gth_sunflower_waltz_loop, 152.5f, G, Style.Waltz, sunflower, new("6 6 3 3 4 4 1 1 6 6 3 3 4 5 1 1",
            "8---6- 3----- 7---5- 3----- 6---4- 1-3-4- 5----- 3----- 8---6- 3-6-8- 7---5- 3----- 4-6-8- 7-5-7- 8----- ......"), Flute, Kalimba),
        new(Music.gth_tiny_neighbours_loop, 104, C, Style.Tiptoe,
            new("1 1 2 5 1 1 5 1", "1.3.1.5. ..4.3... 2.4.2.6. ..5.4... 1.3.1.5. ..8.5... 4.3.2.y. 1..1...."),
            new("6 3 4 1 2 2 5 5", "8.6.8.3. ..5.3... 6.4.6.1. ..3.5... 4.2.4.6. ..9.6... 7.5.7.2. 5..5...."), Kalimba, Pizzicato),
    ];
}
