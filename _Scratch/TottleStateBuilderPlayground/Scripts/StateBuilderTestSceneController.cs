/*
 * Directs two figures by builders: words played at once, words chained through their callbacks,
 * and sequences that do the chaining. The public fields must be filled from outside before the
 * examples run. Awake finds the camera first, because Start already needs it to build the turn
 * that ComplexSequencerExample says again.
 */
using static Mabbo.ColorLogger.Color;

namespace Mabbo.Scratch;

/// <summary>Four ways to tell figures what to do, from a single word to a whole story.</summary>
public sealed class StateBuilderTestSceneController : Component
{
    public MabboTottle zindle, tobble;
    public Transform centerStage, stageRight, stageLeft;
    public AttachPoint chairAttachPoint;

    private Transform mainCamera;
    /// <summary>
    /// Made once in Start and used at each ComplexSequencerExample, together with its message on
    /// completion.
    /// </summary>
    private ISimpleStateBuilder turnToCamera;

    protected override void Awake() => mainCamera = Camera.Main;

    // A word can be kept and said again.
    protected override void Start() => turnToCamera = zindle.TurnToWithBuilder(mainCamera).DoOnComplete(() => ColorLogger.Log("TURN COMPLETE", Grey));

    public void SimpleBuilderExample()
    {
        // Neither word waits for an idle figure, and the answers of Play are dropped: a word that
        // is not taken on is not tried again.
        tobble.WaveAtWithBuilder().SetTarget(mainCamera).Play();
        zindle.LaughWithBuilder().Play();
    }

    /// <summary>Chained by hand: each one begins when the one before is complete and Tobble has time.</summary>
    public void ComplexBuilderExample()
    {
        // Written from last to first, because each callback needs the builder that comes after it.
        // They are played as turn, seek, jump, wave.
        var wave = tobble.WaveAtWithBuilder().SetTarget(mainCamera);
        var jump = tobble.JumpToPointWithBuilder(chairAttachPoint, .3f, Utils.JumpCurve).SetHeightMultiplier(1.25f)
            .DoOnComplete(() => tobble.WhenIdle(() => wave.Play()));
        var seek = tobble.SeekWithBuilder(chairAttachPoint).SetStoppingDistance(2).DoRun(true).DoOnComplete(() => tobble.WhenIdle(() => jump.Play()));
        var turn = tobble.TurnToWithBuilder(chairAttachPoint).DoOnComplete(() => tobble.WhenIdle(() => seek.Play()));
        // Only the turn is started here. Should one link never complete, those behind it are not
        // played.
        tobble.WhenIdle(() => turn.Play());
    }

    /// <summary>The same as a sequence, which does the chaining.</summary>
    public void ComplexSequencerExample()
    {
        // This only puts the chain together; it begins with story.Play, once Zindle is idle. A
        // builder keeps its own DoOnComplete inside a sequence, so the messages tell how far the
        // story has come.
        var story = zindle.Sequence(zindle.SeekWithBuilder(centerStage).SetStoppingDistance(.2f).DoRun(true)
            .DoOnComplete(() => ColorLogger.Log("SEEK COMPLETE", Grey)))
            .Then(turnToCamera)
            .Then(zindle.WaveAtWithBuilder().SetTarget(mainCamera).DoOnComplete(() => ColorLogger.Log("WAVE COMPLETE", Grey)))
            .Then(zindle.WanderWithBuilder(3).DoOnComplete(() => ColorLogger.Log("WANDER COMPLETE", Grey)))
            .Then(zindle.TurnToWithBuilder(stageLeft))
            .Then(zindle.JumpToWithBuilder(stageLeft, .4f, Utils.JumpCurve).SetHeightMultiplier(2).DoOnComplete(() => ColorLogger.Log("JUMP COMPLETE", Grey)))
            .Then(zindle.LaughWithBuilder().DoOnComplete(() => ColorLogger.Log("LAUGH COMPLETE", Grey)))
            .Then(zindle.TurnToWithBuilder(mainCamera));
        zindle.WhenIdle(() => story.Play());
    }

    /// <summary>With a verb of one's own.</summary>
    public void CustomBuilderExample()
    {
        zindle.SetTemporaryObjectOfInterest(mainCamera, timeOut: 5, overrideCurrent: true);
        // Tobble's laugh hangs on the end of the large blow and is no link of the sequence, so
        // Zindle does not wait for him before laughing too.
        zindle.Sequence(new BlowStateBuilder(zindle).SetBlowSize(CustomStates.BlowSize.Small))
            .Then(new BlowStateBuilder(zindle).SetBlowSize(CustomStates.BlowSize.Large).DoOnComplete(() => tobble.LaughWithBuilder().Play()))
            .Then(zindle.LaughWithBuilder())
            .Play();
    }
}
