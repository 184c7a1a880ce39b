/*
 * Lists the music of the party: looping tunes, full birthday songs and short ditties for solo
 * guitar. Full and Ditties build the player's name into each song id, so a player finds his tunes
 * by that id. A full song also carries SingAlong as its guest, which lays a voice over the guitar
 * by reading the same cake verse.
 */
using Mabbo.Audio.Songs;
using static Diorama.Instruments;

namespace Mabbo.BirthdayParty;

internal sealed class BirthdaySongs : SongBook
{
    private static readonly Verse cake = new("1 5 5 1 1 4 5 1", "1.1.3-2- 5---4... 2.2.4-3- 5---3... 1.1.5-3- 6-8-6-4- 5.5.7-5- 8..8....");
    private static readonly Verse[] ditties =
    [
        new("1 5", "1.3.5.8. 7-5-...."), new("4 1", "6.6.5.4. 3-5-8..."), new("1 4/5", "5.5.3.5. 6-7-...."), new("5 1", "2.4.5.7. 8..8...."),
    ];

    public override IEnumerable<Song> Songs =>
    [
        new(Music.ywj_zindles_club_intro_loop, 100, F, Style.Stroll, new("1 6 4 5", "........ ..5.3... ........ ..7.5..."), Kalimba) { Form = "AAaA" },
        new(Music.ywj_zindles_club_loop, 112, F, Style.Party, Home,
            new("4 4 1 1 2 2 5 5", "6.6.8.6. 4.6.8... 5.5.8.5. 3.5.8... 4.4.6.4. 2.4.6... 7.7.9.7. 5..5...."), Clarinet, SteelDrum),
        new(Music.ywj_cake_and_candles_loop, 96, F, Style.Stroll, cake,
            new("4 1 4 1 6 2 5 5", "6-8-6.4. 5---3... 6-9-8.6. 5---.... 3.3.6-8- 9-6-4... 7.7.9-7- 5---...."), Kalimba, Flute),
        .. Full("tobble", Ukulele, 1.28f, 315), .. Full("harlo", Guitar, 1.08f, 240), .. Full("zindle", Ukulele, 1.12f, 290),
        .. Full("lomira", Guitar, 1.12f, 262),
        .. Ditties("tobble", 122, Ukulele), .. Ditties("harlo", 104, Guitar), .. Ditties("zindlelomira", 114, Ukulele),
    ];

    // Thirteen seconds, as long as the lights are out: the song is sung by whoever plays it.
    private static IEnumerable<Song> Full(string who, Instrument guitar, float throat, float pitch) =>
    [
        new($"mus_ywj_birthdaysong_full_{who}", 148, F, Style.Campfire, cake, guitar) { Form = "A.",
            Guest = (song, score) => SingAlong(song, score, new Throat(throat, pitch)) },
    ];

    /// <summary>
    /// The place in ditties makes the number, so the first is _01 and the fourth _04; reordering
    /// them changes which tune an id plays.
    /// </summary>
    private static IEnumerable<Song> Ditties(string who, float tempo, Instrument guitar) => ditties.Select((ditty, i) =>
        new Song($"mus_ywj_birthday_oneshot_{who}_0{i + 1}", tempo, F, Style.Alone, ditty, guitar) { Form = "A." });

    private static void SingAlong(Song song, Score score, Throat throat)
    {
        // Without spaces each group is eight characters, so the 4 at index 12 sounds in group 1 at
        // step 4.
        string melody = cake.Melody.Replace(" ", "");
        for (int i = 0; i < melody.Length; i++)
        {
            if (!char.IsDigit(melody[i])) continue;
            // At least .18 seconds keeps the loudness points below in order: 0, .05, .12, .18. The
            // tone is relative to the throat's own pitch, and halving drops it by octaves: 2.4
            // becomes 1.2.
            float seconds = Math.Max(.18f, song.Length(Song.Held(melody, i)) * .95f), tone = song.Pitch(melody[i] - '1' + 7) / throat.Pitch;
            while (tone > 1.9f) tone /= 2;
            score.Play(throat.Utter(seconds, t => tone * (1 + .008f * MathF.Sin(33 * t)),
                Diorama.Sound.Path((0, 0), (.05f, 1), (seconds - .06f, .8f), (seconds, 0)), _ => .03f, [(0, 'm'), (.05f, 'a')]), song.At(i / 8, i % 8), .5f);
        }
    }
}
