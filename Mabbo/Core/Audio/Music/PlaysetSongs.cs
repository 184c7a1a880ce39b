/*
 * Holds the written music of the game as books of songs, each song with its id, tempo, style,
 * verses and instruments. MabboSounds finds the books by their type and files their songs by id,
 * so a new book needs no entry elsewhere, but an id is heard only if the sound lists have it too.
 * A verse is a line of chords, one entry to a bar, and a melody with its bars parted by spaces,
 * each character half a beat. BirthdaySongs also builds songs from parameters and adds a singer to
 * some.
 */
using static Diorama.Instruments;
using static Mabbo.Audio.Music.Verses;

namespace Mabbo.Audio.Music;

internal sealed class MenuSongs : SongBook
{
    /// <summary>
    /// Home and Swing are ready-made verses from Verses, where other songs write out their own.
    /// Home also opens mus_ywj_zindles_club_loop, so a change to it is heard in both.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new("mus_menu_loop", 104, F, Style.Bounce, Home, Swing, Marimba, Whistling),
    ];
}

internal sealed class GardenTreehouseSongs : SongBook
{
    private static readonly Verse sunflower = new("1 1 4 4 5 5 1 1 1 1 4 4 5 5 1 1",
        "3-5-3- 5-8--- 6-8-6- 4----- 2-4-2- 7---5- 3----- ...... 3-5-3- 5-8--- 9-8-6- 4----- 5-4-3- 2---y- 1----- ......");

    /// <summary>
    /// The waltz intro has four bars of three beats: 12 × 60 / 152.5 = 4.72 seconds. Another tempo
    /// or another bar in it would move the moment at which the loop has to follow.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new("mus_emb_muddy_boots_loop", 114, G, Style.Bounce, new("1 1 5 5 1 1 5 1", "1.1.3.5. 5.3.1... 2.2.4.5. 5.4.2... 1.1.3.5. 8.5.3... 5.4.3.2. 1..1...."), Stamp, Clarinet, Marimba),
        new("mus_emb_build_a_treehouse_loop", 108, F, Style.Work, new("1 4 1 5 1 4 5 1", "3.3.5..3 4.6.4... 3.3.5..8 7---5... 3.3.5..3 4.6.8... 7.6.5.2. 1..1...."), Climb, Marimba, Whistling),
        // The loop sets in 4.72 seconds after the intro: four bars.
        new("mus_gth_sunflower_waltz_intro", 152.5f, G, Style.Waltz, new("1 4 5 1", "5-3-5- 6-4-6- 7-5-7- 8-----"), Turn, Flute) { Form = "A." },
        new("mus_gth_sunflower_waltz_loop", 152.5f, G, Style.Waltz, sunflower, new("6 6 3 3 4 4 1 1 6 6 3 3 4 5 1 1",
            "8---6- 3----- 7---5- 3----- 6---4- 1-3-4- 5----- 3----- 8---6- 3-6-8- 7---5- 3----- 4-6-8- 7-5-7- 8----- ......"), Flute, Kalimba),
        new("mus_gth_tiny_neighbours_loop", 104, C, Style.Tiptoe, new("1 1 2 5 1 1 5 1", "1.3.1.5. ..4.3... 2.4.2.6. ..5.4... 1.3.1.5. ..8.5... 4.3.2.y. 1..1...."), Peek, Kalimba, Pizzicato),
    ];
}

internal sealed class BoatTripSongs : SongBook
{
    /// <summary>
    /// The seashell song counts in three, with six characters to a bar, as do the songs of
    /// Style.Waltz, Style.Lullaby and Style.Fair throughout; the other styles have eight. A verse
    /// cannot move between the two kinds as it stands, and Turn goes only with the first.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new("mus_qvz_02_all_aboard", 116, F, Style.March, new("1 1 4 1 1 6 2/5 1", "5.5.8.8. 7.6.5... 6.6.8.6. 5---3... 5.5.8.8. 9.8.6... 4.6.5.2. 1..1...."), Row, Accordion, Whistling),
        new("mus_qvz_04_sunny_island", 108, C, Style.Calypso, new("1 1 4 5 1 1 4/5 1", "5..5.53. 5..3.1.. 6..6.64. 5..4.2.. 5..5.53. 8..5.3.. 4.6.5.2. 1..1...."), Sunny, SteelDrum, Flute),
        new("mus_qvz_06_seashell_song", 108, F, Style.Lullaby, new("1 6 4 5 1 6 5 1", "5---3- 8---6- 6-5-4- 5----- 5---3- 8---9- 7-6-5- 8-----"), Turn, Ocarina, Kalimba),
        new("mus_qvz_08_starry_island", 78, C, Style.Dream, new("1 6 4 5 1 6 4 1", "5---8-7- 6---3--- 4---6-5- 5------- 5---8-9- a---8--- 6---5-4- 3-------"), Float, Celesta, Flute),
        new("mus_qvz_10_bake_a_cake", 118, F, Style.Hop, new("1 5 1 5 1 4 5 1", "3.3.3.5. 4.4.4... 3.3.3.5. 2---.... 3.3.3.5. 6.6.8... 7.5.6.7. 8..8...."), Skip, Clarinet, Marimba),
    ];
}

internal sealed class BirthdaySongs : SongBook
{
    /// <summary>
    /// Shared by the cake loop and the full songs: eight bars take 20 seconds at 96, and 32 × 60 /
    /// 148 = 13 at 148. SingAlong reads this melody as well and relies on eight characters to a bar
    /// and on digits for its tones.
    /// </summary>
    private static readonly Verse cake = new("1 5 5 1 1 4 5 1", "1.1.3-2- 5---4... 2.2.4-3- 5---3... 1.1.5-3- 6-8-6-4- 5.5.7-5- 8..8....");
    private static readonly Verse[] ditties =
    [
        new("1 5", "1.3.5.8. 7-5-...."), new("4 1", "6.6.5.4. 3-5-8..."), new("1 4/5", "5.5.3.5. 6-7-...."), new("5 1", "2.4.5.7. 8..8...."),
    ];

    /// <summary>
    /// The spreads add four full songs and twelve ditties. The names go into the ids as they are
    /// written here, so they must match the sound lists letter by letter.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new("mus_ywj_zindles_club_intro_loop", 100, F, Style.Stroll, new("1 6 4 5", "........ ..5.3... ........ ..7.5..."), Swing, Kalimba) { Form = "AAaA" },
        new("mus_ywj_zindles_club_loop", 112, F, Style.Party, Home, Sunny, Clarinet, SteelDrum),
        new("mus_ywj_cake_and_candles_loop", 96, F, Style.Stroll, cake, Swing, Kalimba, Flute),
        .. Full("tobble", Ukulele, 1.25f, 320), .. Full("harlo", Guitar, 1.1f, 240), .. Full("zindle", Ukulele, 1.18f, 285), .. Full("lomira", Guitar, 1.15f, 262),
        .. Ditties("tobble", 122, Ukulele), .. Ditties("harlo", 104, Guitar), .. Ditties("zindlelomira", 114, Ukulele),
    ];

    // Thirteen seconds, as long as the lights are out: the song is sung by whoever plays it.
    private static IEnumerable<Song> Full(string who, Instrument guitar, float throat, float pitch) =>
    [
        new($"mus_ywj_birthdaysong_full_{who}", 148, F, Style.Campfire, cake, Swing, guitar) { Form = "A.", Guest = (song, score) => SingAlong(song, score, new Throat(throat, pitch)) },
    ];

    /// <summary>
    /// A ditty's place in the array gives its number: i = 0 for tobble makes
    /// mus_ywj_birthday_oneshot_tobble_01. Reordering the array changes what each id plays, and a
    /// tenth ditty would be numbered 010, as the zero is fixed text.
    /// </summary>
    private static IEnumerable<Song> Ditties(string who, float tempo, Instrument guitar) => ditties.Select((ditty, i) =>
        new Song($"mus_ywj_birthday_oneshot_{who}_0{i + 1}", tempo, F, Style.Alone, ditty, Swing, guitar) { Form = "A." });

    /// <summary>
    /// Called as the Guest of a full song, it adds a sung note to the score for each tone of cake.
    /// The song passed in gives only timing and pitch, so one with another verse would be sung to
    /// the wrong tune.
    /// </summary>
    private static void SingAlong(Song song, Score score, Throat throat)
    {
        // Without the spaces each bar fills exactly eight characters, so i / 8 is the bar and i %
        // 8 the place in it: index 12, the 4, falls in bar 1 at place 4, halfway through. A space
        // left in would shift all that follows.
        string melody = cake.Melody.Replace(" ", "");
        for (int i = 0; i < melody.Length; i++)
        {
            // Dashes and dots begin no note. Letters, which stand for tones in other melodies,
            // would be passed over too.
            if (!char.IsDigit(melody[i])) continue;
            // A '4' becomes step 10, seven above its written place. The tone is a ratio to the
            // throat's own pitch, halved by octaves until it is at most 1.9: 600 against 240 gives
            // 2.5, sung at 1.25. The floor of .18 seconds keeps the points of the path below in
            // order, as the one at seconds - .06 must come after .05.
            float seconds = Math.Max(.18f, song.Length(Song.Held(melody, i)) * .95f), tone = song.Pitch(melody[i] - '1' + 7) / throat.Pitch;
            while (tone > 1.9f) tone /= 2;
            // Each note is sung as "ma", the m giving way to the a just as the swell reaches its
            // top. The sine sways the pitch by .8 percent, about five times a second (33 / 2π).
            score.Play(throat.Utter(seconds, t => tone * (1 + .008f * MathF.Sin(33 * t)), Diorama.Sound.Path((0, 0), (.05f, 1), (seconds - .06f, .8f), (seconds, 0)), _ => .03f, [(0, 'm'), (.05f, 'a')]), song.At(i / 8, i % 8), .5f);
        }
    }
}

internal sealed class HomeSongs : SongBook
{
    /// <summary>
    /// Dots at the start of a bar delay the tune: mus_rfd_02_wakey_wakey begins with two, so its
    /// first tone comes one beat in, after 60 / 94 = .64 seconds.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new("mus_rfd_02_wakey_wakey", 94, F, Style.Stroll, new("1 4 1 5 1 4 5 1", "..3.5.8. 6---4... ..3.5.8. 7---5... ..3.5.8. a.8.6... 7.5.4.2. 1---...."), Yawn, Flute, Kalimba),
        new("mus_rfd_07_splish_splash", 120, C, Style.Bounce, new("1 1 4 4 5 5 1 1", "5.3.5.3. 5.6.5... 6.4.6.4. 6.8.6... 7.5.7.5. 7.9.7... 8.5.3.5. 8..8...."), Skip, Marimba, Whistling),
        new("mus_rfd_08_pancake_hop", 122, F, Style.Hop, new("1 4 5 1 1 4 5 1", "1.3.5.3. 6..4.... 5.7.9.7. 8..5.... 1.3.5.3. 6..8.... 7.6.5.7. 8..8...."), Stamp, Clarinet, Marimba) { Swing = .08f },
        new("mus_ffn_04_green_fingers", 98, G, Style.Stroll, new("1 6 2 5 1 6 5 1", "5-3-1.2. 3---1... 4-2-y.1. 2---.... 5-3-1.2. 3-6-8... 7-5-4.2. 1---...."), Yawn, Ocarina, Marimba),
        new("mus_ffn_04_bubbles_and_brooms", 120, F, Style.March, new("1 1 5 5 4 1 5 1", "8.8.5.5. 6.6.5... 7.7.5.5. 6.6.5... 6.6.8.8. 5.5.8.5. 4.3.2.7. 8..8...."), Row, Whistling, Clarinet),
        new("mus_ffn_07_make_and_bake", 112, C, Style.Hop, new("1 2 5 1 1 2 5 1", "3..3.1.3 4..4.2.. 5..5.4.2 3---1... 3..3.1.3 4..6.4.. 5.4.2.y. 1..1...."), Skip, Marimba, Clarinet) { Swing = .1f },
        new("mus_ffn_09_picnic_time", 106, G, Style.Calypso, new("1 4 5 1 1 4 5 1", "5.6.5.3. 4---6... 7.6.5.4. 3---5... 5.6.5.3. 4.6.8... 7.9.7.5. 8..8...."), Sunny, Flute, SteelDrum),
    ];
}

internal sealed class SnowDaySongs : SongBook
{
    private static readonly Verse whoosh = new("1 5 6 4 1 5 4/5 1", "5.5.8.8. 7.7.5... 6.6.8.8. 6---.... 5.5.8.8. 9.9.7... 8.6.7.9. 8..8....");

    /// <summary>
    /// The outro keeps the slide's tempo of 134, so the beat holds if one follows the other; change
    /// both together. Its four bars last 16 × 60 / 134 = 7.2 seconds.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new("mus_sno_whoosh_sledslide", 134, F, Style.Party, whoosh, Row, Clarinet, Glockenspiel),
        new("mus_sno_whoosh_sledslide_outro", 134, F, Style.Bounce, new("4 5 1 1", "8.6.8.6. 7.9.b.9. 8.5.8.a. c..8...."), Row, Clarinet) { Form = "A." },
        new("mus_sno_carrot_nose_buildsnowman_loop", 102, C, Style.Hop, new("1 4 1 5 1 4 5 1", "1...3.5. 6.5.4... 3...5.8. 7---.... 1...3.5. 6.8.6... 5.4.3.2. 1..1...."), Peek, Marimba, Clarinet) { Swing = .1f },
        new("mus_sno_little_prints_snowystamps_loop", 98, G, Style.Tiptoe, new("1 5 1 5 4 1 5 1", "5..3..1. 2---.... 5..3..1. 7---.... 8..6..4. 5..3..1. 4.3.2.5. 1..1...."), Skip, Celesta, Kalimba),
        new("mus_sno_snowflakesequence_loop", 82, C, Style.Dream, new("1 3 4 1 2 6 4 5", "8---a--- 7---9--- 6---8--- 5------- 4---6--- 3---8--- 6-5-4-2- 5-------"), Float, Celesta, Ocarina),
    ];
}

internal sealed class CampingSongs : SongBook
{
    private static readonly Verse fire = new("1 4 1 5 1 4 5 1", "5---3-5- 6---4--- 5---3-1- 2------- 5---3-5- 6---8--- 7-6-5-2- 1-------");

    /// <summary>
    /// The verse fire serves both the band and the lone guitar, at the same tempo of 84. Tobble's
    /// loop and its end share 96: four bars make ten seconds, the closing two make five.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new("mus_cmp_cozycampfire_loop", 84, C, Style.Campfire, fire, Yawn, Whistling, Flute),
        new("mus_cmp_cozycampfire_guitar_playing", 84, C, Style.Alone, fire, Swing, Guitar) { Form = "AB" },
        new("mus_cmp_cozycampfire_guitar_tobble_loop", 96, C, Style.Alone, new("1 4 5 1", "1.1.3.5. 6.6.4... 5.5.7.5. 8---...."), Swing, Ukulele) { Form = "A" },
        new("mus_cmp_cozycampfire_guitar_tobble_end", 96, C, Style.Alone, new("5 1", "5.4.3.2. 1..1...."), Swing, Ukulele) { Form = "A." },
        new("mus_cmp_lazyriver_loop", 90, F, Style.Stroll, new("1 6 4 1 1 6 2/5 1", "3---5-3- 1-----x- 4---6-4- 3------- 3---5-8- 6-----8- 4-6-5-2- 1-------"), Float, Ocarina, Guitar),
        new("mus_cmp_shadowpuppets_loop", 96, C, Style.Tiptoe, new("6 6 2 3 6 6 3 6", "6.3.6.8. 7.6.3... 4.2.4.6. 3---.... 6.3.6.8. a.8.6... 5.3.2.3. 6..6...."), Shade, Clarinet, Kalimba),
    ];
}

internal sealed class ShoppingSongs : SongBook
{
    /// <summary>
    /// A slash puts two chords into one bar, so chords and bars still match in number. In the
    /// seventh bar of mus_sho_scene03_loop, 1/5 goes with 5.3.4.2.: 5 and 3 fall to the first
    /// chord, 4 and 2 to the second.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new("mus_sho_scene01_loop", 110, F, Style.Hop, new("1 6 2 5 1 6 5 1", "5..3.5.. 6..3.1.. 4..2.4.. 5---.... 5..3.5.. 8..6.3.. 4.3.2.5. 1..1...."), Skip, Clarinet, Marimba) { Swing = .08f },
        new("mus_sho_scene02_loop", 104, C, Style.Work, new("1 4 5 1 6 4 5 1", "1.3.5... 6.4.1... 2.4.7... 5-3-.... 8.6.3... 4.6.8... 7.5.4.2. 1..1...."), Climb, Marimba, Whistling),
        new("mus_sho_scene03_loop", 118, G, Style.Bounce, new("1 1 4 1 5 4 1/5 1", "3.3.3.1. 5.5.3... 6.6.6.4. 5---.... 7.7.5... 6.6.4... 5.3.4.2. 1..1...."), Stamp, Kalimba, Clarinet),
        new("mus_sho_buildyourown_loop", 100, C, Style.Calypso, new("1 2 5 1 1 2 5 1", "8..5..3. 4..2..4. 7..5..2. 3---.... 8..5..3. 6..4..6. 5.4.2.7. 8..8...."), Sunny, SteelDrum, Ocarina),
    ];
}

internal sealed class FairSongs : SongBook
{
    /// <summary>
    /// The first verse of both songs of Style.Fair. Case matters: the capital Wheel in one of them
    /// is another verse, from Verses.
    /// </summary>
    private static readonly Verse wheel = new("1 1 5 5 5 5 1 1", "5-3-5- 8---5- 4-2-4- 7----- 7-5-7- 9---7- 8-5-3- 1-----");

    public override IEnumerable<Song> Songs =>
    [
        new("mus_daf_helterskelter_loop", 126, F, Style.March, new("1 5 1 5 1 4 5 1", "8.7.8.5. 9.7.5... 8.7.8.a. 9---.... 8.7.8.5. 6.8.6.4. 5.6.7.9. 8..8...."), Row, Organ, Clarinet),
        new("mus_daf_hookaflower_loop", 144, F, Style.Fair, wheel, Wheel, Organ, Flute),
        new("mus_daf_playlistcontroller_roundwego", 132, C, Style.Fair, wheel, Turn, Organ, Glockenspiel),
        new("mus_daf_paintyfaces_loop", 108, C, Style.Bounce, new("1 4 5 1 1 4 5 1", "5.5.6.5. 4..6.... 5.5.4.2. 3..5.... 5.5.6.5. 8..6.... 5.4.3.2. 1..1...."), Peek, Clarinet, Kalimba),
        new("mus_daf_paintyfaces_painting_loop", 92, C, Style.Tiptoe, new("1 4 5 1 6 2 5 1", "3...5... 6...4... 5...2... 3------- 8...6... 4...6... 5.4.2... 1-------"), Peek, Kalimba, Flute),
    ];
}

internal sealed class BabySongs : SongBook
{
    /// <summary>
    /// The soundboard loop has a melody of dots alone, which leaves only its accompaniment, and its
    /// Form "A" does not call for the second verse. The word "soundboard" in its id makes Family.Of
    /// give it the SoundBoard bus.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new("mus_vyb_lullaby_loop", 92, F, Style.Lullaby, new("1 4 1 5 1 4 5 1", "3---5- 6---4- 5---3- 2----- 3---5- 8---6- 5-4-2- 1-----"), Turn, Celesta, Ocarina),
        new("mus_vyb_scene01_loop", 104, C, Style.Bounce, new("1 5 6 4 1 5 4/5 1", "1.1.5.5. 4.3.2... 3.3.8.8. 6---.... 1.1.5.5. 7.6.5... 4.6.5.2. 1..1...."), Stamp, Kalimba, Marimba),
        new("mus_vyb_scene04_loop", 98, G, Style.Stroll, new("1 2 5 1 6 2 5 1", "3-5-3... 4-6-4... 5-7-5... 3---.... 8-6-3... 4-6-8... 7.6.5.2. 1---...."), Yawn, Ocarina, Kalimba),
        new("mus_vyb_soundboard_loop", 104, C, Style.Party, new("1 6 4 5", "........ ........ ........ ........"), Swing, Marimba) { Form = "A" },
    ];
}

internal sealed class GardenSongs : SongBook
{
    /// <summary>
    /// Neither the numbers in the ids nor the order of the list matters, as a song is found by its
    /// whole id. If one is misspelt here, the listed id finds no song and goes on to the recipes.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new("mus_tqw_01_build_greenhouse", 106, G, Style.Work, new("1 1 4 5 1 1 5 1", "1.5.3.5. 1.5.3... 4.6.4.6. 5---2... 1.5.3.5. 8.5.3... 2.4.3.2. 1..1...."), Climb, Marimba, Clarinet),
        new("mus_tqw_02_zindle_shopkeeper", 112, F, Style.Hop, new("1 4 1 5 1 4 5 1", "5.3.1.3. 6.4.1... 5.3.1.3. 2..5.... 5.3.1.3. 6.8.6... 7.5.4.2. 1..1...."), Skip, Accordion, Whistling) { Swing = .08f },
        new("mus_tqw_03_zindle_greenhouse", 96, C, Style.Stroll, new("1 3 4 1 2 5 4/5 1", "5---3.5. 7---5... 6---4.6. 5---3... 4---6.4. 5---7... 6.4.5.2. 1---...."), Yawn, Flute, Kalimba),
        new("mus_tqw_04_garden", 102, F, Style.Bounce, new("1 6 4 5 1 6 4/5 1", "3.5.3.5. 6---3... 4.6.4.6. 5---2... 3.5.3.5. 8---6... 4.6.5.7. 8---...."), Swing, Ocarina, Marimba),
    ];
}

internal sealed class HealthCheckSongs : SongBook
{
    /// <summary>
    /// Swing means two things in the last song: among the arguments it is a verse, in the braces a
    /// number set on the song.
    /// </summary>
    public override IEnumerable<Song> Songs =>
    [
        new("mus_zuk_01_feel", 100, F, Style.Stroll, new("1 4 5 1 6 4 5 1", "5.3.5.3. 4---6... 5.4.5.4. 3---5... 8.6.8.6. 4---6... 5.4.3.2. 1---...."), Yawn, Clarinet, Kalimba),
        new("mus_zuk_02_xray", 98, C, Style.Tiptoe, new("6 2 3 6 6 2 3 6", "3.6.3.6. 4.6.8... 7.5.3.5. 6---.... 3.6.3.6. 4.6.9... 8.7.5.3. 6..6...."), Shade, Kalimba, Clarinet),
        new("mus_zuk_03_eyecheck", 106, G, Style.Bounce, new("1 5 4 1 1 5 4/5 1", "1.2.3... 5.4.2... 6.5.4... 3---.... 1.2.3... 5.7.9... 8.6.5.2. 1..1...."), Peek, Marimba, Flute),
        new("mus_zuk_04_feelbetter", 104, F, Style.Hop, new("1 4 1 5 4 1 5 1", "5.5.5.3. 6.6.4... 5.5.5.8. 7---.... 8.8.6.4. 5.5.3.1. 2.4.3.2. 1..1...."), Swing, Whistling, Clarinet) { Swing = .08f },
    ];
}

internal sealed class StageSongs : SongBook
{
    /// <summary>
    /// One tune in two guises: eight bars take 21 seconds as a calypso at 92 and 24 as a dream at
    /// 80. Both also have Float as their second verse.
    /// </summary>
    private static readonly Verse sea = new("1 6 4 5 1 6 2/5 1", "5--3--1- 6--3--1- 6--4--1- 5------- 5--3--8- 9--8--6- 4--6-5-- 3-------");

    public override IEnumerable<Song> Songs =>
    [
        new("mus_tqz_04_curtain_up", 122, F, Style.March, new("1 5 1 4 1 5 4/5 1", "1.3.5.8. 7.7.5... 8.5.3.5. 6---.... 1.3.5.8. 9.9.7... 8.6.7.9. 8..8...."), Row, Clarinet, Glockenspiel),
        new("mus_tqz_05_garden_stroll", 98, G, Style.Stroll, new("1 6 4 5 1 6 5 1", "5-5-3-5- 8---6... 6-6-4-6- 5---.... 5-5-3-5- 8-9-a... 9-8-7-5- 8---...."), Yawn, Flute, Ocarina),
        new("mus_tqz_06_under_the_sea", 92, C, Style.Calypso, sea, Float, SteelDrum, Ocarina),
        new("mus_tqz_06_under_the_sea_v2", 80, C, Style.Dream, sea, Float, Celesta, Flute),
        new("mus_tqz_07_pumpkin_tiptoe", 104, C, Style.Tiptoe, new("6 3 6 3 2 6 3 6", "6..6.8.6 5..3.... 6..6.8.9 a---.... 9..8.6.4 8..6.3.. 5.4.3.2. x..x...."), Shade, Clarinet, Pizzicato),
        new("mus_tqz_10_winter_bells_loop", 100, F, Style.Stroll, new("1 4 5 1 6 2 5 1", "8---5--- 6---8--- 7-6-5-4- 3------- 8---a--- 9---6--- 7-8-9-7- 8-------"), Swing, Glockenspiel, Flute),
        // Five tones only, as lantern songs have.
        new("mus_tqz_11_lantern_parade", 108, C, Style.Bounce, new("1 1 6 5 1 6 5 1", "5.6.8.9. 8.6.5... 3.5.6.8. 5---.... 5.6.8.9. a.9.8... 6.5.3.2. 1..1...."), new("6 1 2 5 6 1 5 1", "8-6-5-6- 5---3... 2-3-5-6- 5---.... 8-9-a-9- 8---5... 6.5.3.2. 1---...."), Pizzicato, Flute),
    ];
}

/// <summary>
/// Three songs share one id, and MabboSounds puts their rounds into one group. With more than one
/// song the rounds no longer count as parts of a single piece, and the first song listed decides
/// for all whether the sound repeats.
/// </summary>
internal sealed class BoomboxSongs : SongBook
{
    /// <summary>The radio has several songs; each start picks one.</summary>
    public override IEnumerable<Song> Songs =>
    [
        new("mus_rem_boombox_loop", 122, C, Style.Party, new("1 6 4 5 1 6 4/5 1", "8.8.5.6. 8.6.5... 6.6.4.5. 5---.... 8.8.5.6. 8.9.a... 9.8.6.7. 8..8...."), Sunny, Organ, SteelDrum) { Form = "AB" },
        new("mus_rem_boombox_loop", 128, F, Style.Party, new("1 4 1 5 1 4 5 1", "5.3.5.8. 6-4-.... 5.3.5.8. 7-5-.... 5.3.5.8. 9.8.6... 5.4.3.2. 1..1...."), Stamp, Clarinet, Marimba) { Form = "AB" },
        new("mus_rem_boombox_loop", 116, G, Style.Calypso, new("1 5 5 1 1 5 5 1", "3.5.5.3. 4---2... 2.4.4.2. 3---1... 3.5.8.5. 7---5... 4.3.2.y. 1..1...."), Skip, SteelDrum, Whistling) { Form = "AB" },
    ];
}
