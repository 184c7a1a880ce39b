/*
 * Answers three named events by fading between two tunes. The ride only turns the waltz down to
 * nothing, so that it can go on from where it is when the wheel rests, while the gallop is faded
 * out. Find hands over the gallop, which is composed here; for the waltz it returns null.
 */
using static Diorama.Instruments;
using Mabbo.Audio.Songs;

namespace Mabbo.DayAtTheFair;

/// <summary>The band beside the wheel: a waltz while it stands, and a gallop as long as it turns. Then the waltz goes on where it was.</summary>
public sealed class FairBand : SoundBank
{
    public const string PLAY_BACKGROUND = "play_rwg_bg_music", PLAY_RIDE = "play_rwg_ferriswheel_music", STOP = "stop_rwg_music";
    public const string WALTZ = Global.daf_playlistcontroller_roundwego, GALLOP = "gallop of the ferris wheel";

    private const float change = .5f, farewell = 1;

    private static readonly Song gallop = new(GALLOP, 160, Key: 60, Style.March,
        new("1 1 4 1 1 6 2 5", "5.5.5.8. 7.6.5.3. 4.4.4.6. 5.3.1.3. 5.5.5.8. a.9.8.6. 7.8.9.7. 5.6.7..."),
        new("4 1 5 1 4 1 5 1", "b.a.9.8. a...8... 9.8.7.6. 8...5... b.a.9.8. a.8.5.3. 4.5.6.7. 8..8...."), Organ, Clarinet);

    private static readonly SoundGroup ride =
        new(GALLOP, [.. gallop.Rounds]) { Bus = "Music", Volume = .38f, YieldsTo = "Voices", Most = 1, Loops = true, IsInParts = true };

    /// <summary>
    /// The group is built once and shared, so each ride uses the same rounds.
    /// </summary>
    protected override SoundGroup? Find(string id) => id == GALLOP ? ride : null;

    protected override void HandleEvent(string name, Transform? from)
    {
        switch (name)
        {
            case PLAY_BACKGROUND:
                Sounds.FadeOut(GALLOP, change);
                // Asked first, so that a waltz which is only turned down is not begun again from
                // its first bar. Only if there is none to keep does a new one start.
                if (!Sounds.KeepPlaying(WALTZ)) Sounds.Play(WALTZ);
                Sounds.FadeTo(WALTZ, 1, change);
                break;
            case PLAY_RIDE:
                Sounds.FadeTo(WALTZ, 0, change);
                if (!Sounds.KeepPlaying(GALLOP)) Sounds.Play(GALLOP);
                break;
            case STOP:
                Sounds.FadeOut(WALTZ, farewell);
                Sounds.FadeOut(GALLOP, farewell);
                break;
        }
    }
}
