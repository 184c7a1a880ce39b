/*
 * Checks what can be heard in the game: single sounds, the clatter of falling bricks, spoken
 * lines, a scene's loops and music, a figure's laugh and read numbers. xUnit builds a new instance
 * for each test case, so each begins with an empty game, a fresh Wishes in the ServiceContainer
 * and a new Zindle, and Dispose ends the game. The tests start a sound through the game's own
 * calls, let the game run for a while and then ask Sounds what is playing and where. Settings are
 * changed by writing to the fields of wishes, and when that happens matters, as a scene's player
 * shows.
 */
using System.Numerics;
using Diorama;
using Mabbo.Audio;
using Mabbo.Props;
using Mabbo.Settings;
using Mabbo.Tottle;
using Quillamar.Core;

namespace Mabbo.Tests;

public sealed class AudioTests : IDisposable
{
    private const string line = "vo_emb_zindle_catchphrase_muddypuddles", loop = "sfx_menu_ambience_day_loop", music = "mus_menu_loop";

    private readonly TestGame game = TestGame.Empty();
    private readonly Wishes wishes = new();
    private readonly Transform zindle;

    /// <summary>
    /// Field initialisers run before this body, so the game already exists when the service is
    /// registered and Zindle is created.
    /// </summary>
    public AudioTests()
    {
        ServiceContainer.AddService<SettingsService>(wishes);
        zindle = Scene.Permanent.Create("Zindle");
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("sfx_emb_brick_click")]
    [InlineData("sfx_emb_water_splash_big")]
    [InlineData("sfx_emb_wateringcan_loop")]
    [InlineData("vo_emb_zindle_happy_giggle")]
    [InlineData(line)]
    [InlineData("mus_rem_boombox_loop")]
    public void Each_kind_of_sound_can_be_heard(string id)
    {
        // The tape has to be running before the sound starts. Its loudness has a lower and an
        // upper bound, so silence fails as well as a sound that is far too loud.
        using var tape = Sounds.Record();
        Sounds.Play(id);
        game.Run(seconds: .5f);
        Assert.InRange(tape.Loudness(to: .5f), .005f, .4f);
    }

    /// <summary>
    /// The floor's top lies at -.5 + 1/2 = 0, and a brick one unit high centred at height + .5 has
    /// its underside at height. It therefore drops by 2 or by .02.
    /// </summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(.02f, false)]
    public void What_falls_is_heard_as_it_lands_but_not_what_is_set_down(float height, bool isHeard)
    {
        Scene.Permanent.Create("Floor").Add<BoxCollider>(floor => (floor.Center, floor.Size) = (new(0, -.5f, 0), new(8, 1, 8)));
        var brick = Scene.Permanent.Create("Brick", new(0, height + .5f, 0));
        brick.Add<BoxCollider>(box => box.Size = Vector3.One);
        brick.Add<Body>();
        brick.Add<Clatter>();
        bool wasHeard = false;
        // The brick is asked after each single step, because a short clatter could be over before
        // the 90 steps are.
        for (int i = 0; i < 90; i++)
        {
            game.Run(steps: 1);
            wasHeard |= Sounds.PlayingAt(brick).Any();
        }
        Assert.Equal(isHeard, wasHeard);
    }

    [Fact]
    public void Spoken_lines_wait_for_the_parents_wish_and_all_else_is_always_heard()
    {
        wishes.areVoicesOn = false;
        GlobalAudio.PlayCatchphrase(line, zindle);
        Assert.False(Sounds.IsPlaying(line));
        // The same line played directly ignores the setting. It isn't playing at Zindle, so the
        // last assertion can only be met by the second catchphrase.
        Sounds.Play(line);
        Assert.True(Sounds.IsPlaying(line));
        Assert.False(Sounds.IsPlaying(line, zindle));

        wishes.areVoicesOn = true;
        GlobalAudio.PlayCatchphrase(line, zindle);
        Assert.True(Sounds.IsPlaying(line, zindle));
    }

    [Fact]
    public void A_loop_that_the_next_scene_wants_too_comes_back()
    {
        var here = Scene.Permanent.Create<SoundBankSceneAudioPlayer>("Here");
        var there = Scene.Permanent.Create<SoundBankSceneAudioPlayer>("There");
        here.PlayAmbientLoop(loop);
        here.PlayBackgroundMusic(music);
        game.Run(seconds: 1);

        // The old scene lets go of the loop and the new one asks for it before another step is
        // run. Two seconds later exactly one must be left: none would mean that it faded out
        // regardless, two that it was started twice. Nobody asks for the music again, so it ends.
        here.StopBackgroundMusic(music);
        here.StopAmbientLoop(loop);
        there.PlayAmbientLoop(loop);
        game.Run(seconds: 2);

        Assert.Single(Sounds.Playing(loop));
        Assert.False(Sounds.IsPlaying(music));
    }

    [Fact]
    public void A_scene_asks_only_once_whether_music_is_wanted()
    {
        // The wish is off only while the player is created and on again before music is asked for.
        // Silence therefore shows that the player keeps the answer it got at its creation; the
        // ambient loop doesn't depend on it.
        wishes.isMusicOn = false;
        var player = Scene.Permanent.Create<SoundBankSceneAudioPlayer>("Scene");
        wishes.isMusicOn = true;
        player.PlayBackgroundMusic(music);
        player.PlayAmbientLoop(loop);
        Assert.False(Sounds.IsPlaying(music));
        Assert.True(Sounds.IsPlaying(loop));
    }

    [Fact]
    public void A_figure_is_heard_to_laugh_but_does_not_interrupt_itself()
    {
        var tobble = Scene.Permanent.Create(Hobbins.Tobble.As<MabboTottle>());
        game.Run(steps: 2);
        tobble.Laugh();
        game.Run(seconds: .5f);
        Assert.StartsWith("vo_emb_tobble_happy_laugh", Assert.Single(Sounds.PlayingAt(tobble)).Id);

        game.Run(seconds: 3);
        tobble.Laugh();
        // Laugh and line are asked for in the same step, and only the line may be left at the
        // figure.
        Sounds.Play(line, tobble);
        game.Run(seconds: .5f);
        Assert.Equal(line, Assert.Single(Sounds.PlayingAt(tobble)).Id);
    }

    [Fact]
    public void Numbers_are_read_from_one_to_ten()
    {
        var reader = new NumberReader(zindle.Add<AudioSource>());
        for (int n = 1; n <= 10; n++) Assert.InRange(reader.Read(n), .2f, 1.5f);
        // 0 and 11 are the nearest numbers outside the range; they give 0 and don't throw.
        Assert.Equal(0, reader.Read(0));
        Assert.Equal(0, reader.Read(11));
    }

    private sealed class Wishes : SettingsService
    {
        public bool areVoicesOn = true, isMusicOn = true;

        public void StoreSetting(string key, object value) { }
        /// <summary>
        /// One key answers for the voices and all others for the music, so code that asks for a
        /// further setting here gets isMusicOn. What is stored is dropped.
        /// </summary>
        public object GetSetting(string key) => key == PlayerPrefKeys.ShouldUseEnglishVo ? areVoicesOn : isMusicOn;
        public bool IsInBedtimeMode() => false;
    }
}
