/*
 * Writes down the music of the four health check scenes as short strings, which SongBook is given
 * through Songs. Each song has a piece of music as its key, a tempo, a key note, a style, two
 * parts and two instruments.
 */
using Mabbo.Audio.Songs;
using static Diorama.Instruments;

namespace Mabbo.ZindlesHealthCheck;

internal sealed class HealthCheckSongs : SongBook
{
    /// <summary>
    /// In each part, eight chords stand beside eight groups of eight signs. Keep them level when
    /// changing a tune: a chord such as 4/5 still counts as one.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new(Music.zuk_01_feel, 100, F, Style.Stroll, new("1 4 5 1 6 4 5 1", "5.3.5.3. 4---6... 5.4.5.4. 3---5... 8.6.8.6. 4---6... 5.4.3.2. 1---...."),
            new("4 1 2 6 2 5 1 5", "6.8.6.8. 5---3... 4.6.4.6. 3---1... 2.4.6.4. 7---5... 8.5.3.5. 2---...."), Clarinet, Kalimba),
        new(Music.zuk_02_xray, 98, C, Style.Tiptoe, new("6 2 3 6 6 2 3 6", "3.6.3.6. 4.6.8... 7.5.3.5. 6---.... 3.6.3.6. 4.6.9... 8.7.5.3. 6..6...."),
            new("4 3 2 6 4 3 2 3", "6.8.6.4. 5.7.5... 4.6.4.2. 3---1... 6.8.9.8. 7.5.3... 2.4.6.4. 3..5...."), Kalimba, Clarinet),
        new(Music.zuk_03_eyecheck, 106, G, Style.Bounce, new("1 5 4 1 1 5 4/5 1", "1.2.3... 5.4.2... 6.5.4... 3---.... 1.2.3... 5.7.9... 8.6.5.2. 1..1...."),
            new("4 4 1 1 2 2 5 5", "8.7.6... 4.5.6... 5.4.3... 1.2.3... 6.5.4... 2.3.4... 5.6.7... 7..5...."), Marimba, Flute),
        new(Music.zuk_04_feelbetter, 104, F, Style.Hop, new("1 4 1 5 4 1 5 1", "5.5.5.3. 6.6.4... 5.5.5.8. 7---.... 8.8.6.4. 5.5.3.1. 2.4.3.2. 1..1...."),
            new("6 2 5 1 6 2 5 5", "8.8.8.6. 9.6.4... 7.7.7.5. 8.5.3... 3.3.3.6. 4.6.9... 7.5.7.9. 7..5...."), Whistling, Clarinet) { Swing = .08f },
    ];
}
