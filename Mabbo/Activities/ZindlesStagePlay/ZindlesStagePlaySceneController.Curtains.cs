/*
 * Gives the two curtain halves their sound and lets the first opening start the play. Awake in the
 * other half of this class subscribes the handlers to both curtains. A drag runs from begin
 * through updates to end, and activeDragCurtain holds the one half that leads the sound meanwhile.
 * OnDestroy calls ResetBuses, because the buses are shared by name.
 */
namespace Mabbo.ZindlesStagePlay;

// What is heard of the curtain: the further it is open, the brighter its music and that of the stage.
public partial class ZindlesStagePlaySceneController
{
    private const float pitchBuffer = .3f, musicBuffer = .3f, openLoudness = 1, closedLoudness = .3f;
    private const float leastMove = .01f, rustleFade = .2f, musicalFade = .6f;

    private StagePlayCurtain? activeDragCurtain;
    private Vector3 previousPosition;

    private static Bus CurtainBus => Sounds.Bus("Curtains");
    private static Bus MusicBus => Sounds.Bus("Music");

    /// <summary>
    /// Unlike IsClosed this stays true while a hand pulls at a closed half, which is just when the
    /// curtain's tune is needed.
    /// </summary>
    private bool AreBothClosed => !curtainL.IsOpen && !curtainR.IsOpen;

    private void HandleCurtainTapped(ITouchable curtain)
    {
        ResetTimeout();
        if (curtainL.IsOpen != curtainR.IsOpen) return;
        // IsOpen still tells how things stood before the tap: open means that the curtain is about
        // to close.
        if (curtainL.IsOpen)
        {
            Sounds.Play(SFX.tqz_stage_curtains_close);
            stagePlayDispenserController.Minimize();
            return;
        }
        Sounds.Play(SFX.tqz_stage_curtains_open);
        if (IsFirstPlay) FirstPlayIntro();
    }

    private void HandleCurtainDragBegin(ITouchable touchable, Finger finger)
    {
        // A second finger on the other half changes nothing while the first still pulls.
        if (activeDragCurtain != null) return;
        CancelTimeout();
        if (touchable is not StagePlayCurtain curtain) return;
        activeDragCurtain = curtain;
        // The end of a drag only fades this loop to 0 and does not stop it, so it may still be
        // running.
        if (!Sounds.IsPlaying(SFX.tqz_curtains_open_loop)) Sounds.Play(SFX.tqz_curtains_open_loop);
        if (AreBothClosed)
        {
            CurtainBus.Pitch = CurtainBus.Volume = LoudnessOf(curtain, pitchBuffer);
            Sounds.Play(SFX.tqz_curtains_open_musical_loop);
        }
        MusicBus.Volume = LoudnessOf(curtain, musicBuffer);
    }

    private void HandleCurtainDragUpdate(ITouchable touchable, Finger finger)
    {
        if (touchable != activeDragCurtain) return;
        if (AreBothClosed) CurtainBus.Pitch = CurtainBus.Volume = LoudnessOf(activeDragCurtain, pitchBuffer);
        // Cloth rustles only while it moves.
        var place = finger.Point;
        // Only sideways movement counts: from 2.000 to 2.005 is less than leastMove, and the
        // rustle fades away.
        Sounds.FadeTo(SFX.tqz_curtains_open_loop, MathF.Abs(previousPosition.X - place.X) >= leastMove ? 1 : 0, rustleFade);
        MusicBus.Volume = LoudnessOf(activeDragCurtain, musicBuffer);
        previousPosition = place;
    }

    private void HandleCurtainDragEnd(ITouchable touchable, Finger finger)
    {
        // Whichever half was pulled far enough.
        if (IsFirstPlay && touchable is StagePlayCurtain curtain && curtain.ShouldAutomaticallyOpen()) FirstPlayIntro();
        // The half that does not lead may start the play above, but leaves the sound alone.
        if (touchable != activeDragCurtain) return;
        float loudness = activeDragCurtain.ShouldAutomaticallyOpen() ? openLoudness : closedLoudness;
        CurtainBus.Pitch = CurtainBus.Volume = MusicBus.Volume = loudness;
        Sounds.FadeOut(SFX.tqz_curtains_open_musical_loop, musicalFade);
        Sounds.FadeTo(SFX.tqz_curtains_open_loop, 0, rustleFade);
        activeDragCurtain = null;
        ResetTimeout();
    }

    /// <summary>A tap may open what a hand has left closed.</summary>
    private void HandleCurtainOpened(Transform curtain)
    {
        MusicBus.Volume = openLoudness;
        activeStageElement?.Shine(isCurtainOpen: true, lightFade);
    }

    /// <summary>
    /// DragRatio falls as the curtain opens. With a buffer of .3, a ratio of 1 gives .3, the same
    /// as closedLoudness, .7 gives .6, and .3 or less gives 1.
    /// </summary>
    private static float LoudnessOf(StagePlayCurtain curtain, float buffer) => Math.Clamp(1 - curtain.DragRatio + buffer, 0, 1);

    /// <summary>Other scenes have music too.</summary>
    private static void ResetBuses()
    {
        Sounds.Stop(SFX.tqz_curtains_open_loop);
        Sounds.Stop(SFX.tqz_curtains_open_musical_loop);
        CurtainBus.Pitch = CurtainBus.Volume = MusicBus.Volume = 1;
    }
}
