/*
 * Runs the snowflake pattern game round by round and gives the three friends their reactions.
 * HandleTransitionInComplete or the end of a round calls Setup, which starts the sequence
 * controller; from then on its events drive the game through the handlers bound in Listen.
 * gameplayState goes from Waiting to SettingUp, PLayingSequence, ClosingDown and back to Waiting,
 * and only in PLayingSequence do accepted flakes and timeouts count. Wrong tries and prompts share
 * triedInVain, which decides how much PromptOptions gives away.
 */
using Mabbo.SequenceGame;

namespace Mabbo.SnowDay;

/// <summary>
/// Snowflakes float down into a row, but the row has gaps: how does it go on? The right flake rings and stays, another one hops back. A
/// whole row plays its tune and drifts away, and new ones fall.
/// </summary>
public sealed class SnowflakeSequenceSceneController : AbstractSceneController<SnowflakeSequenceSceneController>
{
    private const float lookTime = 3, snowfallTop = 3, snowfallEnd = -10, snowfallTime = 3, flakeLookTime = 5;
    private const float reactionDelay = 1, wrongDelay = .5f, ignoresWrong = .33f, helpDelay = 1;
    /// <summary>After so many wrong ones, or hints that did not help, only the right one asks to be taken.</summary>
    private const int patience = 2;

    public enum GameplayState { SettingUp = 0, ClosingDown = 1, PLayingSequence = 2, Waiting = 3 }

    public SequenceController sequenceController;
    public SnowflakeSequenceCloseDown closeDown;
    /// <summary>The row, from left to right.</summary>
    public List<SnowflakeSequenceAttachPoint> sequenceAttachPoints = [];
    /// <summary>Where the flakes hang from which the child chooses.</summary>
    public List<AttachPoint> optionAttachPoints = [];
    public MabboTottle zindle, lomira, harlo;
    /// <summary>Falls with the snow, and all eyes follow.</summary>
    public Transform setupLookPoint;
    public List<MabboTottle> tottles = [];
    public GameplayState gameplayState = GameplayState.Waiting;
    public Vector3 promptRotation = new(0, 0, -45);

    private int triedInVain;
    private Routine? help;

    protected override void Awake()
    {
        base.Awake();
        tottles = [zindle, lomira, harlo];
    }

    protected override void Listen()
    {
        sequenceController.OnSequenceSetup += HandleSequnceSetup;
        sequenceController.OnCloseDownComplete += HandleSequnceCloseDown;
        sequenceController.OnItemAccepted += HandleSequenceItemAccepted;
        sequenceController.OnItemRejected += HandleSequenceItemRejected;
        closeDown.OnTuneBegin += HandleTuneBegin;
        closeDown.OnTuneEnd += HandleTuneEnd;
        foreach (var slot in sequenceAttachPoints) slot.OnTap += HandleAttachPointTapped;
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (!sequenceController.IsInProgress) Setup();
        // A flake may have landed in its gap while the child was away.
        else if (gameplayState == GameplayState.PLayingSequence) OpenNextGap();
    }

    public override void HandleTimeOut()
    {
        if (gameplayState == GameplayState.PLayingSequence) PromptOptions();
    }

    private void Setup()
    {
        gameplayState = GameplayState.SettingUp;
        sequenceController.Setup();

        foreach (var tottle in tottles) tottle.SetTemporaryObjectOfInterest(setupLookPoint, lookTime, overrideCurrent: true);
        // An earlier fall still under way would go on moving the point, so it is ended before the
        // point goes back to the top.
        Tween.KillAll(setupLookPoint);
        setupLookPoint.LocalPosition = setupLookPoint.LocalPosition with { Y = snowfallTop };
        setupLookPoint.LocalMoveTo(Axis.Y, snowfallEnd, snowfallTime, Ease.InExpo).OnComplete(() =>
        {
            foreach (var tottle in tottles) ReactSoon(tottle, () => tottle.TrySetState(new ImpressedState(new IdleState())));
        });
    }

    /// <summary>All flakes have landed: the first gap is open.</summary>
    private void HandleSequnceSetup()
    {
        ResetTimeout();
        OpenNextGap();
        // Each round makes new flakes, so each handler is added once per flake. By now the choices
        // hang in their places; an empty place is passed over.
        foreach (var place in optionAttachPoints)
        {
            if (place.Attached is not SnowflakeProp snowflake) continue;
            snowflake.OnDragBegin += HandleSnowflakeDrag;
            snowflake.OnWrong += HandleWrong;
        }
        gameplayState = GameplayState.PLayingSequence;
    }

    private void OpenNextGap()
    {
        var next = sequenceAttachPoints.Find(slot => slot.IsAvailable);
        // Filled slots and the first gap are enabled, later gaps are not, so the row is filled
        // from left to right. With four of six flakes lying, slots 0 to 4 are on and slot 5 is
        // off.
        foreach (var slot in sequenceAttachPoints.Where(slot => slot.Transform.IsActive)) slot.ToggleEnabled(!slot.IsAvailable || slot == next);
    }

    private void HandleSequenceItemAccepted(ISequenceItem item)
    {
        // The first ones fall into their places by themselves.
        if (gameplayState != GameplayState.PLayingSequence || !IsActiveScene) return;
        ResetTimeout();
        triedInVain = 0;
        if (sequenceAttachPoints.Find(slot => slot.IsAvailable) is { } next)
        {
            next.ToggleEnabled(false);
            next.ToggleEnabled(true);
        }
        // Slots beyond the end of a short pattern are switched off but may still count as
        // available, so only active ones decide whether the row is full. Once it is, timeouts no
        // longer prompt.
        if (!sequenceAttachPoints.Exists(slot => slot.IsAvailable && slot.Transform.IsActive)) gameplayState = GameplayState.ClosingDown;
        foreach (var tottle in tottles)
        {
            int reaction = Dice.Range(1, 5);
            ReactSoon(tottle, () => React(tottle, reaction));
        }
    }

    private void HandleTuneBegin()
    {
        foreach (var tottle in tottles.Where(tottle => tottle.IsIdle)) tottle.TrySetState(new SwayingState());
    }

    private void HandleTuneEnd()
    {
        // Only those still swaying go back to idle; a friend who has gone into another state
        // meanwhile is left alone.
        foreach (var tottle in tottles.Where(tottle => tottle.CurrentState is SwayingState)) tottle.TrySetState(new IdleState());
    }

    private sealed class SwayingState() : AbstractPoseState("IsSwaying", canBeDragged: true);

    private static bool React(MabboTottle tottle, int reaction) => reaction switch
    {
        1 => tottle.TrySetState(new ImpressedState(new IdleState())),
        2 => tottle.Laugh(),
        3 => tottle.Cheer(),
        _ => tottle.Celebrate(),
    };

    private void HandleSequenceItemRejected(ISequenceItem item)
    {
        if (item is not SnowflakeProp snowflake || !IsActiveScene) return;
        ResetTimeout();
        foreach (var tottle in tottles)
            if (Dice.Value > ignoresWrong)
                StartRoutine(Utils.DoAfter(Dice.Range(0, wrongDelay),
                    () => tottle.SetTemporaryObjectOfInterest(snowflake.Transform, flakeLookTime, overrideCurrent: true)));
    }

    private void HandleWrong()
    {
        // The first wrong try only raises the count to 1; the second reaches patience and, a
        // second later, prompts with the right flake alone. An accepted flake sets the count back
        // to 0.
        if (++triedInVain < patience) return;
        StartRoutine(ref help, Utils.DoAfter(helpDelay, () =>
        {
            // Goes through HandleTimeOut, so nothing is prompted if the row has been filled during
            // the delay.
            if (IsActiveScene) HandleTimeOut();
        }));
    }

    private void HandleSnowflakeDrag(ITouchable touchable, Finger finger)
    {
        if (touchable is not SnowflakeProp snowflake) return;
        ResetTimeout();
        foreach (var tottle in tottles) tottle.SetTemporaryObjectOfInterest(snowflake.Transform, flakeLookTime, overrideCurrent: true);
    }

    private void HandleAttachPointTapped()
    {
        ResetTimeout();
        PromptOptions();
    }

    /// <summary>The flakes to choose from ask to be taken; to whoever has been wrong, only the right one.</summary>
    private void PromptOptions()
    {
        this.PlayFlat(SFX.emb_prompt);
        // Compares before it counts: starting from 0, the first two prompts show all choices and
        // the third only the right one.
        bool isHelpless = triedInVain++ >= patience;
        var gap = sequenceAttachPoints.Find(slot => slot.IsAvailable);
        foreach (var place in optionAttachPoints)
        {
            if (isHelpless)
            {
                if (place.Attached is not SnowflakeProp snowflake || snowflake.ID != gap?.ID) continue;
                snowflake.Beckon();
            }
            // A swing still under way is brought to its end first, so that the new one starts from
            // the resting angle.
            Tween.CompleteAll(place);
            place.PunchRotation(promptRotation, seconds: .45f, vibrato: 6, elasticity: .45f);
        }
    }

    /// <summary>The tune is over and the row has drifted away.</summary>
    private void HandleSequnceCloseDown()
    {
        ResetTimeout();
        gameplayState = GameplayState.Waiting;
        foreach (var tottle in tottles) tottle.WhenIdle(() => tottle.TrySetState(new CelebrationSpinState(new IdleState())));
        sequenceController.Next();
        // Asked after Next, as that may change whether a round is in progress. If the scene is not
        // active or the camera travels, the new round waits for HandleTransitionInComplete.
        if (IsActiveScene && !Camera.Main.IsTravelling && !sequenceController.IsInProgress) Setup();
    }

    /// <summary>
    /// The random delay of up to a second keeps the friends from moving in unison, and WhenIdle
    /// lets each finish what he is doing.
    /// </summary>
    private void ReactSoon(MabboTottle tottle, Action reaction) => StartRoutine(Utils.DoAfter(Dice.Range(0, reactionDelay), () => tottle.WhenIdle(reaction)));
}
