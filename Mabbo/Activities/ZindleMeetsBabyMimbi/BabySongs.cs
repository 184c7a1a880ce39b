/*
 * Lists the music of the baby's scenes as written notes: for each loop a tempo, a key, a style,
 * one or two parts of chords with a tune above them, and the instruments. The scenes play these
 * loops by the same names.
 */
using Mabbo.Audio.Songs;
using static Diorama.Instruments;

namespace Mabbo.ZindleMeetsBabyMimbi;

internal sealed class BabySongs : SongBook
{
    // The beat belongs to the child: beneath it lie only soft chords.
    private static readonly Style clouds = new(4, "........", new(Strings, "x-------", .12f, -.2f), new(Harp, "1---5---", .12f, .3f));

    /// <summary>
    /// In each part the tune has as many groups as there are chords: eight and eight, or four and
    /// four in the last song, where "4/5" counts as one chord. A chord added needs a group too.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new(Music.vyb_lullaby_loop, 92, F, Style.Lullaby, new("1 4 1 5 1 4 5 1", "3---5- 6---4- 5---3- 2----- 3---5- 8---6- 5-4-2- 1-----"),
            new("6 3 4 1 2 6 2 5", "8---6- 7---5- 6---4- 5----- 4-6-4- 3---1- 2-4-6- 5-----"), Celesta, Recorder),
        new(Music.vyb_scene01_loop, 104, C, Style.Bounce, new("1 5 6 4 1 5 4/5 1", "1.1.5.5. 4.3.2... 3.3.8.8. 6---.... 1.1.5.5. 7.6.5... 4.6.5.2. 1..1...."),
            new("4 1 2 6 4 1 2 5", "6.6.8.8. 5.8.5... 4.4.6.6. 3.6.3... 6.6.8.8. 5.3.1... 2.4.6.4. 5..5...."), Kalimba, Marimba),
        new(Music.vyb_scene04_loop, 98, G, Style.Stroll, new("1 2 5 1 6 2 5 1", "3-5-3... 4-6-4... 5-7-5... 3---.... 8-6-3... 4-6-8... 7.6.5.2. 1---...."),
            new("4 1 4 1 2 6 2 5", "8---6... 5-6-5... 6---4... 3-4-3... 4-6-9... 8---6... 4.3.2.4. 5---...."), Recorder, Kalimba),
        new(SFX.vyb_soundboard_loop, 60, C, clouds, new("1 6 4 1", "........ ........ ........ ........"), Celesta) { Form = "A" },
    ];
}
