using Mabbo.Touchables;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>
/// A sound board for a baby. The family pops up behind it, the baby's hand switches on a row of bricks, and the music begins. Then every
/// brick, slider, button and toy is the child's.
/// </summary>
public sealed partial class SillySoundsSceneController : AbstractSceneController<SillySoundsSceneController>
{
    private const float waveInterval = .1f, waveChance = .65f, bounceSeconds = .3f;
    private static readonly Vector3 bounce = new(.04f, -.07f, .04f);

    public SillySoundsSequencer sequencer;
    /// <summary>Row by row.</summary>
    public List<SequenceBrick> sequenceBricks = [];
    /// <summary>Columns and rows.</summary>
    public (int X, int Y) brickDimensions = (4, 3);
    public MabboTottle mimbiTottle;
    /// <summary>On which the baby sits.</summary>
    public AttachPoint cushion;
    public SillySoundsMimbiHand mimbiHand;
    /// <summary>What else counts as play.</summary>
    public List<AbstractTouchable> timeoutTouchables = [];
    public StrategyTouchable flowerTouchable, tempoTouchable, pitchTouchable;
    /// <summary>Who else may invite an idle child.</summary>
    public List<ITimeOutHandler> timeoutComponents = [];
    public List<SillySoundsWhackamoleTottle> tottles = [];

    private bool goesOn;

    protected override void Listen()
    {
        foreach (var brick in sequenceBricks) brick.OnTap += HandleBrickTap;
        sequencer.OnBeat += HandleBeat;
        AddTimeoutHandlers(sequenceBricks);
        AddTimeoutHandlers(timeoutTouchables);
        timeoutComponents.ForEach(RegisterTimeOutHandler);
    }

    /// <summary>Whoever is back soon hears the same tune; any other visit begins with a silent board.</summary>
    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        goesOn = IsBackSoon && sequenceBricks.Exists(brick => brick.IsActive);
        if (goesOn)
        {
            sequencer.ChangePitch(pitchTouchable.Get<SoundBoardSlider>()!.Value);
            sequencer.Begin();
        }
        else SwitchOff();
    }

    public override void HandleTransitionInComplete()
    {
        if (!goesOn)
        {
            pitchTouchable.GetTopTapStrategy().Execute();
            tempoTouchable.GetTopTapStrategy().Execute();
            InviteToPlay();
        }
        base.HandleTransitionInComplete();
    }

    public override void HandleTransitionAway()
    {
        EndInvitation();
        // What the baby has only begun to show is no tune yet.
        if (!sequencer.IsPlaying) SwitchOff();
        foreach (var tottle in tottles) tottle.Hide();
        sequencer.Stop();
        // The mobile in the nursery sings with the same voice.
        sequencer.ChangePitch(.5f);
        base.HandleTransitionAway();
    }

    public override void HandleTimeOut()
    {
        if (Dice.Value <= waveChance) StartRoutine(CreateBricksCta(waveInterval));
        else flowerTouchable.GetTopTapStrategy().Execute();
    }

    private void SwitchOff() => sequenceBricks.ForEach(brick => brick.ForceInactive());

    private void HandleBrickTap(ITouchable touched) => PlayOrRest(touched);

    /// <summary>There is music as long as any brick is on.</summary>
    /// <param name="touched">This one is about to change.</param>
    private void PlayOrRest(ITouchable? touched = null)
    {
        if (sequenceBricks.Exists(brick => brick.IsActive != (brick == touched))) sequencer.Begin();
        else sequencer.Stop();
    }

    private void HandleBeat(int beat, double beatInterval)
    {
        foreach (var brick in sequenceBricks)
            if (brick.TriggerBeat == beat) brick.Highlight(beatInterval);
        // Who is seen feels the beat.
        cushion.BlendPunchScale(bounce, bounceSeconds, vibrato: 3);
        foreach (var tottle in tottles)
            if (tottle.IsUp) tottle.BlendPunchScale(bounce, bounceSeconds, vibrato: 3);
        if (beat == 1) LetMimbiReact();
    }

    private void LetMimbiReact()
    {
        switch (Dice.Value)
        {
            case < .5f:
                break;
            case < .6f:
                mimbiTottle.TrySetState(new SurpriseState(new IdleState()));
                break;
            case < .7f:
                mimbiTottle.TrySetState(new CuriousState(new IdleState(), pointOfInterest: null));
                break;
            case < .8f:
                mimbiTottle.TrySetState(new NaptimeBabbleState(new IdleState()));
                break;
            case < 1:
                mimbiTottle.Celebrate();
                break;
        }
    }
}
